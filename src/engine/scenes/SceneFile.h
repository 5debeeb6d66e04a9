#pragma once

#include "engine/Object.h"

namespace engine {

// Reads the objects of a scene or template file into the tree.
//
//     <Object name="PlayButton" size="300 92" anchor="bottom right" position="-180 76">
//       <Image sprite="ui/button_green" sliced="true"/>
//       <PlayMetaScreenButton popup="PlayMeta"/>
//       <Object name="Label" stretch="true"> <Text key="LevelLabel" size="44"/> </Object>
//       <Use template="ui/Badge" name="Count"> <Text size="20"/> </Use>
//     </Object>
//
// Attributes of an object: name, tag, layer, active, position, rotation, scale; and for interface elements size, anchor
// (two of bottom/middle/top and left/center/right, or "0.5 1"), pivot (the same), stretch (true, x or y) with margin
// (one number, or "left bottom right top"). Every other element is a component; its attributes are its fields, and
// "#Name" points to an object or component of the same file, the nearest of that name.
//
// `Use` copies a template. Its body changes what the template has by that name and adds the rest.
class SceneFile {
public:
    // Adds everything below the root element to `parent`. Throws DataError naming file and line.
    static void Read(const std::string& text, const std::string& fileName, Object& parent);
};

} // namespace engine

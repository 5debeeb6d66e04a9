#pragma once

#include "engine/scenes/Templates.h"

namespace game {

// Brings the tools of developers into the game, in builds for developers only: the console at once, the others with the
// scene that they belong to. No scene knows of them.
//
//     <DeveloperAids everywhere="tools/Console"> <Scene name="MetaScene" under="Hud" aids="tools/MapAids"/>
//     </DeveloperAids>
class DeveloperAids : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) {
        v("everywhere", &DeveloperAids::everywhere);
        v("Scene", &DeveloperAids::scenes);
    }

private:
    struct SceneAids {
        std::string name;
        std::string under; // the object that takes them
        engine::Template aids;

        template <class V> static void Fields(V& v) {
            v("name", &SceneAids::name);
            v("under", &SceneAids::under);
            v("aids", &SceneAids::aids);
        }
    };

    engine::Template everywhere;
    std::vector<SceneAids> scenes;
};

} // namespace game

/*
 * Holds pairs of looks as data, each tied to the image or text it applies to, and switches them
 * all with one flag. Both looks stay stored, so a panel can change back and forth as often as
 * needed.
 */
#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"

namespace game {

// Gives a panel its look for hard levels, and back:
//
//     <LevelTypeImageChanger hardOnly="#HardLabel">
//       <Image image="#Panel" default="ui/panel_purple" hard="ui/panel_red"/>
//       <Style text="#Label" default="outline" hard="red"/>
//     </LevelTypeImageChanger>
class LevelTypeImageChanger : public engine::Component {
public:
    void ChangeImages(bool hard);
    void SetDefault() { ChangeImages(false); }
    void SetHard() { ChangeImages(true); }

    template <class V> static void Fields(V& v) {
        // These names match the child elements in the example above: each Image element adds one
        // entry to images.
        v("Image", &LevelTypeImageChanger::images);
        v("Text", &LevelTypeImageChanger::texts);
        v("Style", &LevelTypeImageChanger::styles);
        v("defaultOnly", &LevelTypeImageChanger::defaultOnly);
        v("hardOnly", &LevelTypeImageChanger::hardOnly);
    }
    template <class V> static void Operations(V& v) {
        v("SetDefault", &LevelTypeImageChanger::SetDefault);
        v("SetHard", &LevelTypeImageChanger::SetHard);
    }

private:
    // How something looks in most levels, and in hard ones.
    template <class Shown, class Look> struct TwoLooks {
        engine::Ref<Shown> shown;
        Look defaultLook;
        Look hardLook;

        // Returns a reference into the entry, valid as long as the list isn't changed.
        const Look& For(bool hard) const { return hard ? hardLook : defaultLook; }

        template <class V> static void Fields(V& v) {
            // Colours and styles both apply to a Text, so only sprites use the name "image".
            v(std::is_same_v<Shown, engine::Image> ? "image" : "text", &TwoLooks::shown);
            v("default", &TwoLooks::defaultLook);
            v("hard", &TwoLooks::hardLook);
        }
    };
    std::vector<TwoLooks<engine::Image, engine::Sprite>> images;
    std::vector<TwoLooks<engine::Text, engine::Color>> texts;
    std::vector<TwoLooks<engine::Text, std::string>> styles;
    // Either may be left out; ChangeImages tests both.
    engine::Ref<engine::Object> defaultOnly;
    engine::Ref<engine::Object> hardOnly;
};

} // namespace game

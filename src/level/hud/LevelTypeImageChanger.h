#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"

namespace game {

// Gives a panel its look for hard levels, and back:
//
//     <LevelTypeImageChanger hardOnly="#HardLabel">
//       <Image image="#Panel" default="ui/panel_purple" hard="ui/panel_red"/>
//     </LevelTypeImageChanger>
class LevelTypeImageChanger : public engine::Component {
public:
    void ChangeImages(bool hard);
    void SetDefault() { ChangeImages(false); }
    void SetHard() { ChangeImages(true); }

    template <class V> static void Fields(V& v) {
        v("Image", &LevelTypeImageChanger::images);
        v("Text", &LevelTypeImageChanger::texts);
        v("defaultOnly", &LevelTypeImageChanger::defaultOnly);
        v("hardOnly", &LevelTypeImageChanger::hardOnly);
    }
    template <class V> static void Operations(V& v) {
        v("SetDefault", &LevelTypeImageChanger::SetDefault);
        v("SetHard", &LevelTypeImageChanger::SetHard);
    }

private:
    struct TwoSprites {
        engine::Ref<engine::Image> image;
        engine::Sprite defaultSprite;
        engine::Sprite hardSprite;

        template <class V> static void Fields(V& v) {
            v("image", &TwoSprites::image);
            v("default", &TwoSprites::defaultSprite);
            v("hard", &TwoSprites::hardSprite);
        }
    };
    struct TwoColors {
        engine::Ref<engine::Text> text;
        engine::Color defaultColor;
        engine::Color hardColor;

        template <class V> static void Fields(V& v) {
            v("text", &TwoColors::text);
            v("default", &TwoColors::defaultColor);
            v("hard", &TwoColors::hardColor);
        }
    };
    std::vector<TwoSprites> images;
    std::vector<TwoColors> texts;
    engine::Ref<engine::Object> defaultOnly;
    engine::Ref<engine::Object> hardOnly;
};

} // namespace game

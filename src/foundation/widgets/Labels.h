#pragma once

#include "engine/text/Text.h"
#include "foundation/localization/ILocalizer.h"

// Labels that know what to say.
namespace game {

// The number by which the support finds the player.
class UserIdText : public engine::Component, public ILocalizer {
public:
    void Localize() override;
    void OnEnable() { Localize(); }
};

// "1.4.2(57)": the version and, where it has one, the number of the build.
class VersionText : public engine::Component, public ILocalizer {
public:
    void Localize() override;
    void OnEnable() { Localize(); }
};

// Keeps a short text large and a long one small.
class FontSizeChanger : public engine::Component {
public:
    void Update();

    template <class V> static void Fields(V& v) { v("text", &FontSizeChanger::text); }

private:
    engine::Ref<engine::Text> text;
};

// The number on a thing in the level editor.
class ItemIndexViewer : public engine::Component {
public:
    int Index() const { return index; }
    bool Active() const { return active; }
    void SetIndex(int to);

    template <class V> static void Fields(V& v) { v("indexText", &ItemIndexViewer::indexText); }

private:
    engine::Ref<engine::Text> indexText;
    int index = 0;
    bool active = false;
};

} // namespace game

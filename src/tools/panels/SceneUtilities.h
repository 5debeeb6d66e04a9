#pragma once

#include <array>

#include "engine/World.h"
#include "engine/graphics/LineRenderer.h"
#include "engine/graphics/Sprite.h"
#include "engine/text/Text.h"

// What artists and developers put into a scene while they build it. No scene of the game has them.
namespace game {

// Shows the way that something flies from one place to another: off to one side, around a circle, then straight there.
// The line follows its markers while they are moved.
class PathDebuger : public engine::Component {
public:
    // Start, where the circle begins, its far side, where it is left, target.
    struct Path {
        std::array<engine::Vec2, 5> points;
        float angle = 0; // that is flown on the first half of the circle
    };
    // Takes another side or start where the turn would be too short, and stays with it.
    Path CalculatePath(engine::Vec2 startPosition, engine::Vec2 targetPosition);

    void Update();

    template <class V> static void Fields(V& v) {
        v("defaultStartPoint", &PathDebuger::defaultStartPoint);
        v("alternativeStartPoint", &PathDebuger::alternativeStartPoint);
        v("circleRadius", &PathDebuger::circleRadius);
        v("minAngle", &PathDebuger::minAngle);
        v("maxAngle", &PathDebuger::maxAngle);
        v("minControlsLength", &PathDebuger::minControlsLength);
        v("maxControlsLength", &PathDebuger::maxControlsLength);
        v("left", &PathDebuger::left);
        v("start", &PathDebuger::cube1);
        v("target", &PathDebuger::cube2);
        v("line", &PathDebuger::line);
    }

private:
    Path TryPath(engine::Vec2 startPosition, engine::Vec2 targetPosition) const;
    // Four curves, each with two handles between its ends.
    std::array<engine::Vec2, 13> CreateSpline(const Path& path) const;

    engine::Vec2 defaultStartPoint{1, 1};
    engine::Vec2 alternativeStartPoint{1, 0.5f};
    float circleRadius = 1;
    float minAngle = 45;
    float maxAngle = 135;
    float minControlsLength = 0.2f;
    float maxControlsLength = 2;
    bool left = true;
    bool defaultStart = true;
    engine::Ref<engine::Object> cube1;
    engine::Ref<engine::Object> cube2;
    engine::Ref<engine::LineRenderer> line;
    std::pair<engine::Vec2, engine::Vec2> last; // places of the markers
};

// Puts the buildings below it in rows of three, in the order of their names.
class LevelBuildings : public engine::Component {
public:
    void Update();

    template <class V> static void Fields(V& v) { v("buildingW", &LevelBuildings::buildingW); }

private:
    float buildingW = 6.6f;
};

// Shows where an object without a picture is, in builds for developers.
class GizmoDrawer : public engine::Drawable {
public:
    GizmoDrawer() { color = {0, 1, 1, 1}; }

    void Start();
    void Draw(engine::Batch& batch) override;
    engine::Rect WorldBounds() const override {
        return {Owner().Position() - engine::Vec2{size, size}, Owner().Position() + engine::Vec2{size, size}};
    }

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("size", &GizmoDrawer::size);
    }

private:
    float size = 0.2f; // from its middle to its rim
};

// Pictures that artists try out before they are baked: PNG files in the folder "Sprites" beside the game's own files.
struct SpriteReplaceManager {
    // None, and a line in the log, where there is no such file or it is no picture.
    static engine::Sprite LoadSprite(const engine::Sprite& originSprite, const std::string& folder);
};

// Shows such a picture in place of the one that its object has.
class SpriteReplacer : public engine::Component {
public:
    void Start();

    template <class V> static void Fields(V& v) { v("folder", &SpriteReplacer::folder); }

private:
    std::string folder;
};

// Says what the last frames cost.
class ProfilerText : public engine::Component {
public:
    void Update();

    template <class V> static void Fields(V& v) { v("statsText", &ProfilerText::statsText); }

private:
    engine::Ref<engine::Text> statsText;
    float timer = 0;
    float longest = 0; // frame since the last line
};

// Logs in again and again, to see how the server bears it.
class LoginTest : public engine::Component {
public:
    void SendLoginRequest(float delay) { Invoke<&LoginTest::Login>(delay); }

    template <class V> static void Operations(V& v) { v("SendLoginRequest", &LoginTest::SendLoginRequest); }

private:
    void Login();
};

} // namespace game

/*
 * Plans a flight path and draws it, and holds small independent components for layout, marking,
 * sprite swapping, frame times and repeated logins. For the path, TryPath finds five points around
 * a circle, CalculatePath repeats that with another side or start, CreateSpline adds the handles,
 * and PointAt samples the curves into the line renderer. The components share no state with one
 * another.
 */
#include "tools/panels/SceneUtilities.h"

#include "engine/Platform.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/PictureFile.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Stroke.h"
#include "engine/platform/Log.h"
#include "engine/storage/Files.h"
#include "engine/ui/Image.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

using engine::Vec2;

static const engine::Register<PathDebuger, LevelBuildings, GizmoDrawer, SpriteReplacer, ProfilerText, LoginTest> known;

// --- path

static float AngleBetween(Vec2 one, Vec2 other) {
    // Unsigned, 0 to 180 degrees. Rounding can push the quotient just past 1, where acos would
    // return NaN, hence the clamp.
    float lengths = one.Length() * other.Length();
    return lengths > 0 ? std::acos(std::clamp(Dot(one, other) / lengths, -1.f, 1.f)) * 180 / engine::Pi : 0;
}

PathDebuger::Path PathDebuger::TryPath(Vec2 startPosition, Vec2 targetPosition) const {
    Vec2 offset = defaultStart ? defaultStartPoint : alternativeStartPoint;
    float side = left ? 90 : -90;
    Vec2 first = startPosition + offset;
    Vec2 center = first + offset.Rotated(side).Normalized() * circleRadius;

    // The straight line to the target leaves the circle where it touches it. There is none from inside.
    float distance = Distance(targetPosition, center);
    float length = std::sqrt(std::max(distance * distance - circleRadius * circleRadius, 0.f));
    // For a radius of 1 and a target 2 away from the center, length is 1.73, height 0.87 and along
    // 1.5 long. From inside, the max makes length and height 0 instead of NaN.
    float height = distance > 0 ? circleRadius * length / distance : 0;
    Vec2 along = (center - targetPosition).Normalized() * std::sqrt(std::max(length * length - height * height, 0.f));
    Vec2 tangent = targetPosition + along + along.Rotated(side).Normalized() * height;

    // The chord from first to tangent, turned by a right angle, points to the middle of the arc,
    // so the angle is half of the whole turn: a quarter circle gives 45.
    Vec2 middle = center + (tangent - first).Rotated(-side).Normalized() * circleRadius;
    return {{startPosition, first, middle, tangent, targetPosition}, AngleBetween(first - center, middle - center)};
}

PathDebuger::Path PathDebuger::CalculatePath(Vec2 startPosition, Vec2 targetPosition) {
    // Compared with half of the turn, so it asks for at least 160 degrees around the circle.
    constexpr float WideEnough = 80;
    Path path;
    for (int attempt = 0; attempt < 4; ++attempt) {
        path = TryPath(startPosition, targetPosition);
        if (path.angle >= WideEnough) break;
        bool& other = attempt == 0 ? left : defaultStart;
        other = !other;
    }
    return path;
}

std::array<Vec2, 13> PathDebuger::CreateSpline(const Path& path) const {
    const auto& p = path.points;
    float part = engine::Clamp01((path.angle - minAngle) / (maxAngle - minAngle));
    // With the default fields an angle of 90 gives part 0.5 and handles of 1.1; beyond minAngle
    // and maxAngle the length stays at its limit.
    float k = circleRadius * engine::Lerp(minControlsLength, maxControlsLength, part);
    auto towards = [](Vec2 from, Vec2 to) { return (to - from).Normalized(); };
    Vec2 back = towards(p[3], p[1]); // along the middle of the circle
    // Neighboring curves share an end, hence 4 * 3 + 1 points. At p[1], p[2] and p[3] the two
    // handles are equally long and point opposite ways, which keeps the joints smooth.
    return {p[0],
            p[0] + towards(p[0], p[1]),
            p[1] + towards(p[1], p[0]) * k,
            p[1],
            p[1] + towards(p[0], p[1]) * k,
            p[2] + back * k,
            p[2],
            p[2] - back * k,
            p[3] + towards(p[4], p[3]) * k,
            p[3],
            p[3] + towards(p[3], p[4]) * k,
            p[4] + towards(p[4], p[3]),
            p[4]};
}

static Vec2 PointAt(const std::array<Vec2, 13>& spline, float t) {
    // 0.6 becomes curve 2 with u = 0.4, on points 6 to 9. The min keeps t = 1 on the last curve,
    // as a fifth would read past the array.
    int curve = std::min(static_cast<int>(t * 4), 3);
    float u = t * 4 - static_cast<float>(curve), v = 1 - u;
    const Vec2* p = &spline[curve * 3];
    return p[0] * (v * v * v) + p[1] * (3 * v * v * u) + p[2] * (3 * v * u * u) + p[3] * (u * u * u);
}

void PathDebuger::Update() {
    if (!cube1 || !cube2 || !line) return;
    std::pair places{cube1->Position(), cube2->Position()};
    // While both markers rest nothing is computed, so a changed radius or angle shows only after
    // one of them moves.
    if (!line->points.empty() && places == last) return;
    last = places;
    auto spline = CreateSpline(CalculatePath(places.first, places.second));
    line->points.clear();
    for (int i = 0; i < 100; ++i) line->points.push_back(PointAt(spline, static_cast<float>(i) / 100));
}

// --- buildings

void LevelBuildings::Update() {
    std::vector<engine::Object*> buildings;
    for (const auto& child : Owner().Children()) buildings.push_back(child.get());
    std::ranges::stable_sort(buildings, {}, [](const auto* building) { return building->name; });
    for (int i = 0; i < std::ssize(buildings); ++i) {
        auto column = static_cast<float>(i % 3 - 1), row = static_cast<float>(i / 3);
        // Index 4 is column 0 of row 1, at 0, -9.9 for a width of 6.6. Every update sets this
        // again, so a position set by hand does not last.
        buildings[i]->SetLocalPosition({buildingW * column, -buildingW * row - buildingW / 2});
    }
}

// --- pictures

void GizmoDrawer::Start() { visible = BuildConfiguration::Instance().buildMode == BuildMode::DEVELOPER; }

void GizmoDrawer::Draw(engine::Batch& batch) {
    constexpr int Corners = 24;
    std::array<Vec2, Corners> rim;
    for (int i = 0; i < Corners; ++i) rim[i] = Owner().Position() + Vec2{size, 0}.Rotated(i * 360.f / Corners);
    engine::Stroke{
        .points = rim, .startWidth = 0.04f, .endWidth = 0.04f, .startColor = color, .endColor = color, .closed = true}
        .AddTo(batch);
}

engine::Sprite SpriteReplaceManager::LoadSprite(const engine::Sprite& originSprite, const std::string& folder) {
    const engine::Path& shipped = engine::World::Current().Get<engine::Platform>().folders.shipped;
    engine::Path file = shipped / "Sprites" / folder / (originSprite->name + ".png");
    auto bytes = engine::ReadFile(file);
    auto picture = bytes ? engine::DecodePicture(*bytes) : std::nullopt;
    // Keeps the original's pixels per unit, so a picture with as many pixels covers the same
    // space.
    if (picture) return engine::Sprites().Make(originSprite->name, *picture, originSprite->pixelsPerUnit);
    engine::LogError(file.string(), " is no picture");
    return {};
}

void SpriteReplacer::Start() {
    auto replace = [this](engine::Sprite& shown) {
        if (!shown) return;
        if (auto sprite = SpriteReplaceManager::LoadSprite(shown, folder)) shown = sprite;
    };
    if (auto* picture = Get<engine::SpriteRenderer>()) replace(picture->sprite);
    if (auto* picture = Get<engine::Image>()) replace(picture->sprite);
}

// --- speed

void ProfilerText::Update() {
    constexpr float Interval = 0.5f;
    const engine::Clock& clock = GetWorld().clock;
    // Takes the clock's scale out again: a delta of 0.01 at scale 0.5 counts as 0.02. At scale 0
    // the timer stands still.
    float frame = clock.scale > 0 ? clock.delta / clock.scale : 0;
    longest = std::max(longest, frame);
    if ((timer += frame) < Interval) return;
    statsText->text = std::to_string(GetWorld().Get<engine::Graphics>().DrawCalls()) + " draw calls, longest frame " +
                      std::to_string(std::lround(longest * 1000)) + " ms";
    timer = longest = 0;
}

// --- server

void LoginTest::Login() {
    // Only a successful reply plans the next login; an error is logged and ends the chain until
    // SendLoginRequest is called again.
    auto again = [this](const APIMessage&) { SendLoginRequest(GetWorld().random.Range(5.f, 20.f)); };
    Ask<APIMessage>({APIPaths::LOGIN}, *this, again, [this](const APIReply& reply) {
        engine::LogError("User ", Owner().name, " login error: ", reply.ToString());
    });
}

} // namespace game

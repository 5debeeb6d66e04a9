/*
 * Moves a picture to its target by means of a carrier object that it is hung into. Send and
 * SendToPlaid both let Make build the carrier and schedule Fly, and then fill in what differs,
 * such as the path. Nothing moves until Fly sets the flag; from then on Update advances the timer
 * and Place turns the elapsed share into position, turn, height and, for a plaid, size. The
 * carrier is destroyed when that share reaches 1.
 */
#include "items/flights/MoveToGoalEffectComponent.h"

#include "board/Tuning.h"
#include "engine/graphics/Drawable.h"
#include "foundation/sound/SoundSheduler.h"
#include "items/config/GameConfiguration.h"

namespace game {

using engine::Object;
using engine::Vec2;

namespace {

// Through a place beside the first part of the way, or behind its start.
engine::Spline BowPath(const MoveToGoalEffectComponent::Way& way, engine::Random& random) {
    float width = way.up ? random.Range(1.5f, 2.f) : random.Range(0.5f, 1.f);
    float forward = random.Range(0.05f, 0.3f);
    Vec2 along = way.target - way.start;
    // Normalized, so that the width of the bow is in units and does not grow with the distance,
    // whereas `forward` is a fraction of the whole way.
    Vec2 side = along.Normalized().Rotated(-90) * (way.up ? width : -width);
    // The middle point moves behind the start: with 0.2 and a way of 10 units it lies 2 units
    // back.
    if (way.bow == MoveToGoalEffectComponent::Bow::Back) forward = -forward;
    return engine::Spline({way.start, way.start + along * forward + side, way.target});
}

engine::Spline PlaidPath(const MoveToGoalEffectComponent::Way& way) {
    const GameParameters& tuning = Tuning();
    // A positive offset puts the middle point on the side the picture comes from: start x 5,
    // target x 2 and offset 1 give x 3.
    Vec2 offset{way.target.x < way.start.x ? tuning.plaidGoalXOffset : -tuning.plaidGoalXOffset,
                way.target.y < way.start.y ? tuning.plaidGoalYOffset : -tuning.plaidGoalYOffset};
    return engine::Spline({way.start, way.target + offset, way.target});
}

} // namespace

MoveToGoalEffectComponent& MoveToGoalEffectComponent::Make(Object& picture, const Way& way) {
    Object& object = picture.GetWorld().Create("MoveToGoalEffect");
    object.SetPosition(way.start);
    picture.SetParent(&object, engine::KeepPlace::Local);
    // Place and size within the old parent are dropped, so that the carrier alone decides both.
    picture.SetLocalPosition({});
    picture.SetLocalScale(1);
    // Comes after the picture is attached, because this and the loop reach the drawables through
    // the carrier.
    object.SetLayerBelow(engine::ObjectLayer::OverUIEffects);
    for (auto* drawable : object.GetAllBelow<engine::Drawable>(true))
        drawable->SetSortingLayer(engine::SortingLayer::OverUIEffects);
    auto& flight = object.Add<MoveToGoalEffectComponent>();
    flight.way = way;
    flight.view = picture.GetBelow<ShadowView>();
    // The usual time; SendToPlaid replaces it once Make has returned.
    flight.flyTime = Tuning().chipFlyToGoalTime;
    object.SetActive(way.delay <= 0); // it isn't there before its turn comes
    flight.After(way.delay, [&flight] { flight.Fly(); });
    return flight;
}

void MoveToGoalEffectComponent::Send(Object& picture, const Way& way) {
    auto& flight = Make(picture, way);
    // Without a bow the path stays empty, and Place takes the straight line with its offset
    // curves.
    if (way.bow != Bow::None) flight.path = BowPath(way, picture.GetWorld().random);
}

void MoveToGoalEffectComponent::SendToPlaid(Object& picture, PlaidGoal& plaid, Way way) {
    // `way` is a copy of the caller's, so the target can be filled in here before Make stores it.
    way.target = plaid.GetGoalPosition();
    auto& flight = Make(picture, way);
    flight.plaid = plaid;
    flight.path = PlaidPath(way);
    flight.flyTime = Tuning().chipFlyToPlaidGoalTime;
    plaid.UpdateForceDirectionBalance(way.target.x < way.start.x ? -1 : 1,
                                      flight.flyTime - Tuning().chipAddForceToPlaidGoalDelay);
}

void MoveToGoalEffectComponent::Fly() {
    Owner().SetActive(true);
    flying = true;
    SoundSheduler::Play("r_m3_chip_fly_snd");
}

void MoveToGoalEffectComponent::Update() {
    if (!flying) return;
    timer += GetWorld().clock.delta;
    // Capped at 1, so the last step lands exactly on the end of the curves before the carrier
    // goes.
    float t = std::min(timer / flyTime, 1.f);
    Place(t);
    if (t >= 1) Owner().Destroy();
}

void MoveToGoalEffectComponent::Place(float t) {
    const GameConfiguration& look = Look();
    float progress = look.flyToGoalAnimationCurve.At(t);
    float height = (way.heavy ? look.flyToGoalZAnimationCurveIdol : look.flyToGoalZAnimationCurve).At(t);
    Vec2 place;
    if (plaid) {
        // The pendant swings, so the end of the path is moved to it before the place is read. A
        // path exists here because SendToPlaid sets it together with the plaid.
        path->MoveEnd(plaid->GetGoalPosition());
        float shrunk = engine::Clamp01(look.flyToPlaidGoalScaleAnimationCurve.At(t));
        // Goes from full size to the tuned scale: with 0.4 and a curve value of 0.5 the picture is
        // at 0.7.
        Owner().SetLocalScale(engine::Lerp(1, Tuning().chipFlyToPlaidGoalScale, shrunk));
        height = look.flyToPlaidGoalAnimationCurve.At(t);
    }
    if (path) {
        place = path->At(progress);
    } else {
        // The progress is clamped, so any swing beyond the line comes from the two offset curves.
        place = Lerp(way.start, way.target, engine::Clamp01(progress)) +
                Vec2{look.flyToGoalOffsetXCurve.At(t), look.flyToGoalOffsetYCurve.At(t)};
    }
    Owner().SetPosition(place);
    Owner().SetLocalRotation(-look.flyToGoalAnimationRotationCurve.At(t));
    if (view) view->SetZ(height);
}

} // namespace game

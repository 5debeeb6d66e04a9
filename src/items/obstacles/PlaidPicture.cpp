/*
 * Draws a blanket as a cloth of copied pieces with a pendant on a chain of hinged bodies, built by
 * Init from the plaid's data. Arriving chips change directionBalance and totalForce; Push turns
 * these into one impulse, and ResetForce clears them after a pause. PlaidDieAnimation sets
 * rollsUp, after which Update leaves the colours alone while the cloth shrinks and the pendant
 * falls.
 */
#include "items/obstacles/PlaidPicture.h"

#include "engine/fields/Values.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/physics/Hinge.h"
#include "engine/scenes/Cloner.h"
#include "foundation/sound/AnySound.h"
#include "foundation/sound/SoundSheduler.h"
#include "items/config/GameConfiguration.h"

namespace game {

using engine::Body;
using engine::Object;
using engine::Vec2;

static const engine::Register<PlaidPicture> known;

void PlaidPicture::Init(PlaidData& plaid) {
    data = &plaid;
    views = Owner().GetInParents<ItemViews>();
    // The object sits on the cell at x1, y1, so the pieces and the chain can be placed relative to
    // it.
    Owner().SetLocalPosition(views->Field().Data().GetCellByCoords(plaid.x1, plaid.y1)->position);
    chip->sprite = GameConfiguration::GetChipSprite(plaid.goalColor);
    count->text = std::to_string(plaid.count);
    SpreadCloth();
    HangGoal();
    Update();
}

// --- set-up

void PlaidPicture::SpreadCloth() {
    constexpr const char* rows[] = {"top", "center", "bottom"};
    constexpr const char* columns[] = {"left", "middle", "right"};
    // A size of 4 gives 0, 1, 1, 2. With a size of 1 the first test wins, so a single row counts
    // as "top" and a single column as "left".
    auto part = [](int at, int size) { return at == 0 ? 0 : at == size - 1 ? 2 : 1; };
    for (int y = 0; y < data->Height(); ++y) {
        for (int x = 0; x < data->Width(); ++x) {
            Object& made = engine::Cloner::Copy(*piece, piece->Parent());
            made.SetActive(true);
            made.SetLocalPosition({static_cast<float>(x), static_cast<float>(-y)});
            auto* cloth = made.Get<engine::SpriteRenderer>();
            cloth->sprite = engine::Sprites().Find(std::string("items/plaid_") + rows[part(y, data->Height())] + "_" +
                                                   columns[part(x, data->Width())]);
            // Remembered by cell, because each piece appears together with the cell under it.
            plaidPartCells[views->Field().Data().GetCellByCoords(data->x1 + x, data->y1 + y)] = cloth;
        }
    }
}

void PlaidPicture::Hang(Body& body, Body& from, Vec2 anchor) {
    auto& hinge = body.Owner().GetOrAdd<engine::Hinge>();
    hinge.connected = from;
    hinge.anchor = anchor;
}

// From the first row down to the middle. A blanket of a single row has no chain, and its pendant hangs from the edge.
void PlaidPicture::HangGoal() {
    const GameParameters& tuning = Tuning();
    float spacing = tuning.plaidChainSpacing;
    float chainHeight = static_cast<float>(data->Height() - 1) / 2;
    // Rounded up so that the chain reaches the middle: three rows make a height of 1, and a
    // spacing of 0.3 then needs 4 links.
    int links = static_cast<int>(std::ceil(chainHeight / spacing));
    chain->Owner().SetLocalPosition({static_cast<float>(data->Width() - 1) / 2, 0});

    // The first link hangs on the chain's own body; without links the pendant does.
    Body* above = chain.Get();
    for (int i = 0; i < links; ++i) {
        Object& made = engine::Cloner::Copy(*link, &chain->Owner());
        made.SetActive(true);
        made.SetLocalPosition({0, tuning.plaidChainOffset - spacing * static_cast<float>(i)});
        auto* body = made.Get<Body>();
        Hang(*body, *above, {0, spacing / 2});
        chainParts.emplace_back(body);
        above = body;
    }
    Vec2 place{0, -chainHeight - tuning.plaidGoalVisualOffset};
    // The lower end of the last link, half a spacing below its middle: offset 0, spacing 0.4 and 3
    // links give -1. Without links it is where the first link would have been hung.
    float chainEnd = tuning.plaidChainOffset - spacing * (static_cast<float>(links) - 0.5f);
    goal->Owner().SetLocalPosition(place);
    // The anchor counts from the pendant, so its own place is taken off.
    Hang(*goal, *above, {0, chainEnd - place.y});
    ConstraintGoal(true);
}

void PlaidPicture::ConstraintGoal(bool fixate) {
    for (const auto& body : chainParts) body->frozen = fixate;
    goal->frozen = fixate;
}

// --- as the level appears

void PlaidPicture::Update() {
    if (!data || rollsUp) return;
    for (const auto& [cell, cloth] : plaidPartCells) cloth->color.a = views->Appearance(*cell);
    const CellData* middle =
        views->Field().Data().GetCellByCoords(data->x1 + data->Width() / 2, data->y1 + data->Height() / 2);
    float appearance = views->Appearance(*middle);
    // The drawables of the chain are walked through only when the value has changed.
    if (std::exchange(alpha, appearance) == appearance) return;
    for (auto* drawable : chain->Owner().GetAllBelow<engine::Drawable>()) drawable->color.a = appearance;
}

// --- chips arrive

void PlaidPicture::UpdateCount(float delay, int taken) {
    After(delay, [this, taken] {
        // The label itself holds the running number, so delayed calls add up in whatever order
        // they end: 12 less 3 and less 2 shows 7.
        int shown = 0;
        engine::ParseNumber(count->text, shown);
        count->text = std::to_string(shown - taken);
    });
}

void PlaidPicture::UpdateForceDirectionBalance(int direction, float delay) {
    After(delay, [this, direction] { directionBalance += direction; });
}

// All that arrive within a moment push it once, together.
void PlaidPicture::ApplyForce(float delay) {
    After(delay, [this] {
        totalForce += Tuning().plaidGoalForce;
        // The second wait lets the force of other chips join before the push.
        After(Tuning().chipAddForceToPlaidGoalDelay, [this] { Push(); });
    });
}

void PlaidPicture::Push() {
    // Each chip brings its own Push. The first spends the sum, and the rest do nothing until
    // ResetForce lowers the flag.
    if (std::exchange(forceApplied, true)) return;
    const GameParameters& tuning = Tuning();
    PlayAnySound("m3_obstacle_plaid_hit_0{0}_snd", 4);
    // Many chips together can't push harder than the maximum: three of force 2 with a maximum of 5
    // give 5.
    float force = std::clamp(totalForce, tuning.plaidGoalMinForce, tuning.plaidGoalMaxForce);
    // A balance of zero pushes to the left.
    goal->AddImpulse({directionBalance > 0 ? force : -force, 0});
    views->CreateEffect(Look().plaidGoalSparkleEffect, GetGoalPosition(), 1);
    Invoke<&PlaidPicture::ResetForce>(tuning.chipAddForceToPlaidGoalDelay);
}

void PlaidPicture::ResetForce() {
    forceApplied = false;
    directionBalance = 0;
    totalForce = 0;
}

// --- the end

// Up, and then tumbling down past the board.
void PlaidPicture::ThrowGoalOff() {
    constexpr float Heavy = 2.2f, Sideways = 12, Spin = 8;
    const GameParameters& tuning = Tuning();
    for (const auto& body : chainParts) body->gravityScale = Heavy;
    goal->gravityScale = Heavy;
    goal->AddForce({0, tuning.plaidGoalForce * tuning.plaidGoalForceDieMultiplier});
    float side = directionBalance > 0 ? 1 : -1;
    goal->AddImpulse({side * Sideways, 0});
    goal->AddTorqueImpulse(-side * Spin);
}

float PlaidPicture::PlaidDieAnimation() {
    const GameParameters& tuning = Tuning();
    // A second call changes nothing and has no time to wait for.
    if (std::exchange(rollsUp, true)) return 0;
    SoundSheduler::Play("m3_obstacle_plaid_dead_snd");
    // The bodies were frozen when they were hung, and have to be released before they are thrown.
    ConstraintGoal(false);
    // Cuts the uppermost joint, so that the chain and the pendant fall in one piece. Without links
    // that joint is the pendant's own.
    engine::DestroyNow(*(chainParts.empty() ? goal : chainParts.front())->Get<engine::Hinge>());
    ThrowGoalOff();

    Object& cloth = *piece->Parent();
    Animate(tuning.plaidScaleAnimTime, [this, &cloth](float t) {
        constexpr float Edge = 0.5f; // it rolls up towards its upper edge
        cloth.SetLocalScale({1, 1 - t});
        // The upper edge lies 0.5 above the origin and must stay there: at half time the scale
        // brings it to 0.25, and the shift adds the other 0.25.
        cloth.SetLocalPosition({0, Edge * t});
        count->color.a = 1 - t;
    });
    for (const auto& [cell, part] : plaidPartCells) views->CreateEffect(tearEffect, part->Owner().Position(), 2);
    // The object outlasts the returned time by destroyPlaidDelay, during which the pendant can go
    // on falling.
    Owner().Destroy(tuning.plaidScaleAnimTime + tuning.destroyPlaidDelay);
    return tuning.plaidScaleAnimTime;
}

} // namespace game

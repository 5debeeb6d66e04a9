/*
 * Turns a collected item into pictures that travel to its goal. Fly chooses the way from the
 * item's data, asking first for a coin, then for a prill, then for a colour chip, and treats
 * whatever is left as a plain flight to the counter. Apart from coins, the flights are handed to
 * MoveToGoalEffectComponent, which runs them from there. The object holds a mere reference to the
 * picture, so the picture must outlive it.
 */
#include "items/flights/GoalFlights.h"

#include "items/config/GameConfiguration.h"

namespace game {

using engine::Object;
using engine::Vec2;
using enum GameItem;
using Way = MoveToGoalEffectComponent::Way;
using Bow = MoveToGoalEffectComponent::Bow;

bool GoalFlights::Flies(GameItem kind) { return KindOf(kind).fliesToGoal; }

Object* GoalFlights::CopyPicture() const {
    if (!picture.Picture()) return nullptr;
    Object& copy = picture.Picture()->Copy(nullptr);
    // It may be leaving already and half gone; what flies is whole.
    for (auto* drawable : copy.GetAllBelow<engine::Drawable>(true)) {
        bool shadow = drawable->Owner().tag == "Shadow";
        drawable->color.a = shadow ? Tuning().shadowAlpha : 1;
    }
    return &copy;
}

Vec2 GoalFlights::GoalPosition() const {
    // This value stands unless the screen writes another place into it.
    Vec2 goal{0, 12}; // off the board
    const ItemData& item = picture.Data();
    // An item with a prill asks for the prill's counter, whatever kind the item itself is.
    picture.Views().Screen().GetGoalPosition(item.prill ? Prill : item.gameItem, item.itemColor, goal);
    return goal;
}

void GoalFlights::Fly(Vec2 start, float delay) const {
    const ItemData& item = picture.Data();
    // The purse gets the start alone; the delay plays no part for coins.
    if (item.Is(Coin)) return picture.Views().Screen().CollectCoin(start);
    if (item.prill) return FlyInPieces(start, delay);
    // A chip whose colour no plaid wants falls through to the plain flight below.
    if (item.Is(ColorChip) && FlyToPlaids(start, delay)) return;
    // The place of a large item is that of its top left cell.
    CellSize size = KindOf(item.gameItem).size;
    // Cells are one unit wide and y grows upwards, so a 2 by 2 item starts at (0.5, -0.5) from its
    // cell and a single cell has no shift.
    Vec2 middle{static_cast<float>(size.width - 1) / 2, -static_cast<float>(size.height - 1) / 2};
    Object* copy = CopyPicture();
    if (copy)
        MoveToGoalEffectComponent::Send(
            *copy, {.start = start + middle, .target = GoalPosition(), .delay = delay, .heavy = item.Is(kinds::Idols)});
}

void GoalFlights::FlyAs(const engine::Template& flying, Vec2 start, float delay) const {
    Object* made = flying.Make(picture.GetWorld());
    if (made) MoveToGoalEffectComponent::Send(*made, {.start = start, .target = GoalPosition(), .delay = delay});
}

bool GoalFlights::FlyToPlaids(Vec2 start, float delay) const {
    bool found = false;
    for (const PlaidData* plaid : picture.Field().Data().plaidsData) {
        auto* goal = dynamic_cast<PlaidGoal*>(plaid->view.Get());
        if (!goal || plaid->goalColor != picture.Data().itemColor) continue;
        // Set before the copy is made: a matching plaid counts even if there is no picture to
        // send, and Fly then doesn't try the counter. With two matching plaids, two copies leave.
        found = true;
        if (Object* copy = CopyPicture())
            MoveToGoalEffectComponent::SendToPlaid(*copy, *goal, {.start = start, .delay = delay});
    }
    return found;
}

void GoalFlights::FlyInPieces(Vec2 start, float delay) const {
    struct Piece {
        const engine::Template& flying;
        Vec2 offset;
        float delay;
        Bow bow;
    };
    const GameConfiguration& look = Look();
    // The first piece bows forward on the wide side; the other two start a little later, swing
    // back and take the other side.
    const Piece pieces[] = {{look.prillGoal, {}, 0, Bow::Forward},
                            {look.prillGoal1, {0.3f, 0.1f}, 0.02f, Bow::Back},
                            {look.prillGoal2, {-0.2f, -0.2f}, 0.05f, Bow::Back}};
    Vec2 goal = GoalPosition();
    for (const Piece& piece : pieces) {
        Object* made = piece.flying.Make(picture.GetWorld());
        if (!made) continue;
        // The same offset at both ends keeps the pieces as far apart on arrival as they were at
        // the start.
        MoveToGoalEffectComponent::Send(*made, {.start = start + piece.offset,
                                                .target = goal + piece.offset,
                                                .delay = delay + piece.delay,
                                                .bow = piece.bow,
                                                .up = piece.bow == Bow::Forward});
    }
}

} // namespace game

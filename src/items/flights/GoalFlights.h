#pragma once

#include "engine/scenes/Templates.h"
#include "items/flights/MoveToGoalEffectComponent.h"
#include "items/pictures/ItemPicture.h"

namespace game {

// Sends what was collected on its way: to the counter of its goal, a chip to the blankets that want its colour, a coin
// to the purse, a chestnut in three pieces.
class GoalFlights {
public:
    explicit GoalFlights(const ItemPicture& picture) : picture(picture) {}

    // These fly when they are collected; everything else breaks where it is.
    static bool Flies(GameItem kind);
    // Sends copies of the item's picture, so that the item itself may go or stay. `start` is a place in the world.
    void Fly(engine::Vec2 start, float delay) const;
    // Another picture in place of the item's own, such as the photo of a camera.
    void FlyAs(const engine::Template& flying, engine::Vec2 start, float delay) const;

private:
    engine::Object* CopyPicture() const;
    engine::Vec2 GoalPosition() const;
    bool FlyToPlaids(engine::Vec2 start, float delay) const;
    void FlyInPieces(engine::Vec2 start, float delay) const;

    const ItemPicture& picture;
};

} // namespace game

#pragma once

#include "board/model/ItemData.h"

namespace game {

// What the board tells the picture of an item.
//
// The record of the item says at any time where it is and how it looks: `position`, `height`, `scale`, `alpha`,
// `shownLives`, `gravity`. A picture reads that every frame. The calls here are the moments that a player should see or
// hear. The rules never wait for a picture and ask it nothing, so a board without pictures plays the same; each call
// does nothing by itself.
//
// A picture is a component that is also an ItemView; `FieldViews::CreateItem` makes it and sets `ItemData::view`.
class ItemView {
public:
    virtual ~ItemView() = default;

    // The player touches it, and lets go.
    virtual void Select() {}
    virtual void Unselect() {}

    // A swap moves it, over the other item or under it.
    virtual void StartSwipe([[maybe_unused]] bool topChip) {}
    virtual void EndSwipe() {}

    // Every step of a fall, and its end; 1 is the greatest speed.
    virtual void Fall([[maybe_unused]] float speedFactor) {}
    virtual void StopFalling([[maybe_unused]] float speedFactor) {}
    virtual void StartDiagonalFall() {}
    virtual void StopDiagonalFall() {}
    // It sank into the portal of `entrance` and now falls out of its own cell.
    virtual void Teleport([[maybe_unused]] const CellData& entrance) {}

    // The pieces and the sound of the life that a hit takes `delay` seconds from now. `shownLives` still has it.
    virtual void CreateBrokenEffect([[maybe_unused]] float delay) {}
    // The hit lands: `shownLives` has changed.
    virtual void Hit() {}
    // Its look depends on the ice and chains around it, and those changed.
    virtual void CheckIceAndChain() {}
    // An explosion passes after `delay` and pushes it.
    virtual void ExplosionWave([[maybe_unused]] float force, [[maybe_unused]] float rotateAngle,
                               [[maybe_unused]] engine::Vec2 direction, [[maybe_unused]] float delay) {}

    // It was just put on the board in the middle of play.
    virtual void Appear() {}
    // A reshuffle gave it another cell; its `position` is already there.
    virtual void MoveToCell() {}
    virtual void ShowHelpAnimation() {}
    virtual void ShowHelpSwipeAnimation([[maybe_unused]] engine::Vec2 towards) {}
    virtual void ShowHelpRotationAnimation() {}
    virtual void StopHelpAnimation() {}

    // A copy of it flies to its counter, from a place on the board.
    virtual void CreateFlyToGoalEffect([[maybe_unused]] engine::Vec2 start, [[maybe_unused]] float delay) {}
    // The end: with `flyToGoal` set it flies to its counter, else it breaks. The picture removes itself when it is
    // done.
    virtual void Die() {}
    // The end without a show: something else took its place.
    virtual void Vanish() {}
};

} // namespace game

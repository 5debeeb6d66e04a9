#pragma once

#include "board/views/ItemView.h"

// The items that show more than all others can. A picture of one of these kinds is the view named after it.
namespace game {

// How an airplane was set off.
ENUM(AirplaneMode, Default, NoHitAround, FromColorBomb, BigExplosion, WithBomb, WithHorizontalLine, WithVerticalLine)

class BonusView : public virtual ItemView {
public:
    // It goes off now.
    virtual void Activate() {}
    // A line turns; `gameItem` has the new direction.
    virtual void ChangeDirection() {}
    // Two bombs swapped: this one grows before it goes off.
    virtual void SetBigBombAnimation() {}
    // A colour bomb starts to spin, alone or with a second one.
    virtual void SetActivateAnimation() {}
    virtual void SetMergeAnimation() {}
};

// The airplane's way to its target is its picture's: it moves `plane.position` and says when it is there.
class AirplaneView : public virtual BonusView {
public:
    virtual void TakeOff([[maybe_unused]] const ItemData& plane, AirplaneMode,
                         [[maybe_unused]] engine::Vec2 direction) {}
    // One frame of the flight. Without a picture it flies straight, faster and faster.
    virtual bool Fly(ItemData& plane, engine::Vec2 target, AirplaneMode mode, float timeInAir, float deltaTime);
};

class FlaskView : public virtual ItemView {
public:
    virtual void SetColorWithDelay([[maybe_unused]] float delay) {}
};

class PolaroidView : public virtual ItemView {
public:
    // A photo is taken after `delay` and flies to its counter.
    virtual void CreateFlyToGaolEffect([[maybe_unused]] float delay, [[maybe_unused]] bool lastPhoto) {}
    // No more photos are wanted.
    virtual void SetView([[maybe_unused]] float delay) {}
};

class ColumnView : public virtual ItemView {
public:
    using ItemView::Select;
    // Touched at the head (0) or so many cells below it.
    virtual void Select([[maybe_unused]] int part) {}
    // One segment breaks and the head drops; with no lives left the whole column goes.
    virtual void UpdateView() {}
};

class BulbsView : public virtual ItemView {
public:
    // A lamp goes out and flies to its counter.
    virtual void ShowHitAnimationWithDelay([[maybe_unused]] int index, ItemColor, [[maybe_unused]] float delay) {}
};

class JellyView : public virtual ItemView {
public:
    // It has just spread here from a neighbour.
    virtual void Grow([[maybe_unused]] const CellData& from) {}
    // Spilled honey shows only when the barrel has burst.
    virtual void SetHidden([[maybe_unused]] bool hidden) {}
};

class CarpetView : public virtual ItemView {
public:
    virtual void Spread([[maybe_unused]] Side from) {}
};

class SnailView : public virtual ItemView {
public:
    virtual void SetRecieveDamageAnimation() {}
    // It hides in its shell, and comes out.
    virtual void SetCloseAnimation() {}
    virtual void SetOpenAnimation() {}
    // It crawls to the next cell of its path, or drinks when that is the last.
    virtual void Crawl() {}
    // It is collected.
    virtual void DestroySnail() {}
};

class PlaidView : public virtual ItemView {
public:
    // `count` chips reach it after `delay`, and push it.
    virtual void UpdateCount([[maybe_unused]] float delay, [[maybe_unused]] int count) {}
    virtual void ApplyForce([[maybe_unused]] float delay) {}
    // Its goal hangs still until the level is there.
    virtual void ConstraintGoal([[maybe_unused]] bool fixate) {}
    // Returns how long it takes to roll up.
    virtual float PlaidDieAnimation() { return 0; }
};

} // namespace game

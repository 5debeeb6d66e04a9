#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "meta/map/TreeView.h"
#include "playerdata/UserDataUpdateListener.h"

namespace game {

// The hero of the map. As many balloons carry it as the player has lives. It flies up beside the tree with every level
// won; without balloons it falls onto the ledge of the last checkpoint, where it is given new ones.
class CharacterView : public UserDataUpdateListener {
public:
    void SetModel(const MetaGameModel& model, const TreeView& tree);
    void Play();
    // Lives that were bought are seen at once.
    void UserDataUpdated(const UserData& userData) override;

    // Whether whatever follows on the map may begin. The hero may still be in the air.
    bool AnimationComplete() const { return animationComplete; }

    template <class V> static void Fields(V& v) {
        v("skeleton", &CharacterView::skeletonAnimation);
        v("groundPoint", &CharacterView::groundPoint);
    }

private:
    void ShowLives();
    void Fall();
    void FlyUp();
    engine::Tween& Move(engine::Vec2 to, float duration, float delay);
    void CharacterAnimationCompleteInvoke();

    engine::Ref<engine::SkeletonAnimation> skeletonAnimation;
    engine::Vec2 groundPoint; // before the first level is won

    MetaGameModel model;
    int shownLives = 0;
    engine::Vec2 currentPosition;
    engine::Vec2 targetPosition;
    engine::Vec2 landingPoint;
    bool animationComplete = false;
};

} // namespace game

#pragma once

#include "board/views/SpecialViews.h"
#include "engine/animation/SkeletonAnimation.h"
#include "items/pictures/ItemPicture.h"

namespace game {

class TileRenderer;

// A snail on its trail of grass, with a drop at the end that it is after. It crawls cell by cell, hides in its shell
// while the way is blocked, drinks the drop, and then flies off while the grass goes after it from the far end.
class SnailPicture : public ItemPicture, public SnailView {
public:
    void Init(ItemData& item) override;
    void Select() override;
    void SetRecieveDamageAnimation() override;
    void SetCloseAnimation() override;
    void SetOpenAnimation() override;
    void Crawl() override;
    void DestroySnail() override;

    void Update();
    void OnDestroy() { UncoverChips(); }

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("part", &SnailPicture::part);
        v("body", &SnailPicture::body);
        v("snail", &SnailPicture::snail);
        v("droplet", &SnailPicture::droplet);
        v("brokenEffect", &SnailPicture::brokenEffect);
        v("goalPrefab", &SnailPicture::goalPrefab);
    }

private:
    // It looks to the right, turned; to the left it would lie on its back, so it is mirrored then.
    struct Heading {
        float angle = 0;
        float upright = 1;
    };

    SnailData& Snail() const { return static_cast<SnailData&>(Data()); }
    engine::Vec2 PlaceOf(int pathIndex) const;
    void LayTrail();
    void UpdateTileViews();
    Heading HeadingAt(int pathIndex) const;
    void RotateSnail(const Heading& to, float duration);
    void Play(const char* animation, const char* sound);
    void SetIdleAnimation();
    void MoveShell(float forward);
    void Drink();
    engine::Routine TakeDown();
    void CoverChips();
    void UncoverChips();

    engine::Ref<engine::Object> part; // what all pieces of the trail are copied from
    engine::Ref<engine::Object> body;
    engine::Ref<engine::SkeletonAnimation> snail;
    engine::Ref<engine::SkeletonAnimation> droplet;
    engine::Template brokenEffect;
    engine::Template goalPrefab;

    std::vector<engine::Ref<TileRenderer>> parts;  // one for each cell of the path
    std::vector<engine::Ref<ItemPicture>> covered; // chips under the body
    Heading heading;
    engine::Ref<engine::Tween> move;
    engine::Ref<engine::Tween> turn;
};

} // namespace game

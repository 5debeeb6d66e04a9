#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "items/pictures/ItemPicture.h"

namespace game {

// A bonus: a figure that forms where a match was, then idles until it goes off. Under ice or a chain it holds still.
//
// The template names the animations by their first word: with "tnt" it plays "tnt_form", "tnt_idle" and "tnt_default".
// What the bonus does to the board is not its business; the blast and the beams are effects of the board.
class BonusPicture : public ItemPicture, public virtual BonusView {
public:
    void Init(ItemData& item) override;

    void CheckIceAndChain() override;
    void ChangeDirection() override;
    void SetBigBombAnimation() override;

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("animations", &BonusPicture::animations);
    }

protected:
    float PlayDeath() override;
    // Plays one of its animations by the last word.
    void Play(std::string_view name, engine::SkeletonAnimation::Repeat repeat);
    // It is on its way out of its cell: no more forming or idling.
    void StopForming();
    engine::SkeletonAnimation& Figure() const { return *figure; }

private:
    void Form();
    void Formed();

    std::string animations;
    bool swells = false;
    engine::Ref<engine::SkeletonAnimation> figure;
};

} // namespace game

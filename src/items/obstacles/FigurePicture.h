#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "items/pictures/ItemPicture.h"

namespace game {

// How a figure looks with one number of lives.
struct FigureLife {
    std::string skin;
    std::string hit;    // played when the life before this one is lost
    std::string regrow; // played when it comes back from fewer lives
    std::string idle;   // after that, for as long as it has these lives
    bool still = false; // the idle stands on its first frame
    std::string fidget; // when a sweep of light passes

    template <class V> static void Fields(V& v) {
        v("skin", &FigureLife::skin);
        v("hit", &FigureLife::hit);
        v("regrow", &FigureLife::regrow);
        v("idle", &FigureLife::idle);
        v("still", &FigureLife::still);
        v("fidget", &FigureLife::fidget);
    }
};

// An item that is a figure of bones. What it plays for each of its lives, for a touch and at its end are names in the
// template, so candles, presents, mushrooms and idols need no code of their own:
//
//     <FigurePicture figure="#Figure" tap="Variant_1"> <Life skin="Box_1"/> <Life skin="Box_2"/> </FigurePicture>
//
// The first `Life` is the last one left.
class FigurePicture : public ItemPicture {
public:
    void Init(ItemData& item) override;
    void Select() override;
    void Shine() override;
    void Hit() override;
    void Fall(float speedFactor) override;

    void Update();

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("figure", &FigurePicture::figure);
        v("tap", &FigurePicture::tap);
        v("stir", &FigurePicture::stir);
        v("end", &FigurePicture::end);
        v("endSpeed", &FigurePicture::endSpeed);
        v("lives", &FigurePicture::looks).Xml("Life");
    }

protected:
    engine::SkeletonAnimation& Figure() const { return *figure; }
    float PlayDeath() override;

private:
    const FigureLife* LookOf(int lives) const;
    void PlayIdle(const FigureLife& look, bool afterwards);

    engine::Ref<engine::SkeletonAnimation> figure;
    std::string tap;
    std::string stir; // when something falls away below it
    std::string end;
    float endSpeed = 1;
    std::vector<FigureLife> looks;
    int lives = 0;
};

} // namespace game

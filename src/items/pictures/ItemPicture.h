#pragma once

#include <vector>

#include "board/GameField.h"
#include "engine/graphics/Drawable.h"
#include "items/ItemViews.h"
#include "items/pictures/LivesComponent.h"
#include "items/pictures/PictureOf.h"
#include "items/pictures/ShadowView.h"

namespace game {

class ViewDeformationController;

// The picture of one thing on the board. Every frame it goes where the record of the item says and looks as it says;
// what the board calls are the moments to show and to hear.
//
// Most kinds need nothing else: their template has this component beside a `LivesComponent` and a
// `ViewDeformationController`, and says in fields what a touch does. A kind with a life of its own derives from it:
//
//     class JellyPicture : public ItemPicture, public JellyView { ... };
//
// with `Init` for its set-up (call the one here first) and the calls of `ItemView` that it answers in its own way.
//
// Drawables below it are sorted as the template has them. In front of each other from the back: Cells (tiles 0, moss 5,
// snail trail 8, paving 10, portals 14), Chips (items 10 with their shadows at 9, chain 30, ice 40, jelly 50, snail 56,
// cloud 60, shutter 70, blanket 80), Swipe (what is swapped or forms), Effects.
class ItemPicture : public engine::Component, public PictureOf<ItemData> {
public:
    void Init(ItemData& item) override;

    bool HasData() const { return data; }
    ItemData& Data() const { return *data; }
    GameField& Field() const { return *field; }
    ItemViews& Views() const { return *views; }
    ViewDeformationController* Deformation() const { return deformation; }
    LivesComponent* Lives() const { return lives; }
    ShadowView* Picture() const { return shadowView; }
    // The item rests and nothing holds it.
    bool IsAtEase() const;

    // What its drawables are tinted by; the parts that the record, the level's entrance and the generator have in it
    // are multiplied.
    float Alpha() const { return alpha; }
    // A sweep of light passes.
    virtual void Shine();

    // Something else fades it too: its own death, a show.
    void SetFade(float value) { fade = value; }

    // A show makes it larger than the rules know.
    void SetSize(float value) { size = value; }

    // Lifts all drawables to another layer, keeping their order among each other, and puts them back.
    void SetSpritesLayer(engine::Sorting to);
    void ResetSpritesLayer();
    // After drawables were added below it.
    void GatherDrawables();

    void Update();
    void FixedUpdate();

    // --- ItemView
    void Select() override;
    void Unselect() override;
    void StartSwipe(bool topChip) override;
    void EndSwipe() override { ResetSpritesLayer(); }
    void Fall(float speedFactor) override;
    void StopFalling(float speedFactor) override;
    void StartDiagonalFall() override;
    void StopDiagonalFall() override { ResetSpritesLayer(); }
    void Teleport(const CellData& entrance) override;
    void CreateBrokenEffect(float delay) override;
    void Hit() override;
    void ExplosionWave(float force, float rotateAngle, engine::Vec2 direction, float delay) override;
    void Appear() override;
    void MoveToCell() override;
    void ShowHelpAnimation() override;
    void ShowHelpSwipeAnimation(engine::Vec2 towards) override;
    void ShowHelpRotationAnimation() override;
    void StopHelpAnimation() override;
    void CreateFlyToGoalEffect(engine::Vec2 start, float delay) override;
    void Die() override;
    void Vanish() override { Owner().Destroy(); }

    template <class V> static void Fields(V& v) {
        v("selectSound", &ItemPicture::selectSound);
        v("selectEffect", &ItemPicture::selectEffect);
        v("shineEffect", &ItemPicture::shineEffect);
        v("dieEffect", &ItemPicture::dieEffect);
        v("dieSound", &ItemPicture::dieSound);
    }

protected:
    virtual void SetAlpha(float value);
    // How much of it the level's entrance shows: that of its cell.
    virtual float Appearance() const { return views->Appearance(*data->cellData); }
    // It has another colour now, or never had one shown.
    virtual void Recolor() {}
    // Its last pieces and the sound of them.
    void Break();
    // It leaves the board. Returns the seconds that its show takes.
    virtual float PlayDeath();

private:
    struct Part {
        engine::Ref<engine::Drawable> drawable;
        engine::Color color;
        engine::Sorting home;
        bool isShadow;
    };

    void FollowRecord();
    engine::Vec2 Place() const;
    // 0 above a generator or the exit of a portal, 1 once inside its cell.
    float Entry(float y) const;

    ItemData* data = nullptr;
    GameField* field = nullptr;
    ItemViews* views = nullptr;
    LivesComponent* lives = nullptr;
    ViewDeformationController* deformation = nullptr;
    ShadowView* shadowView = nullptr;
    std::vector<Part> parts;

    float alpha = -1;
    float fade = 1;
    float size = 1;
    engine::Vec2 stepBefore; // where the last two fixed steps left it
    engine::Vec2 stepAfter;
    bool dying = false;
    bool reshuffles = false;

    std::string selectSound;       // a {0} stands for a digit from 1 to 3
    engine::Template selectEffect; // what a touch shakes off it
    engine::Template shineEffect;
    engine::Template dieEffect;
    std::string dieSound;
};

} // namespace game

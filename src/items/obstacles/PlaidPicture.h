#pragma once

#include <map>

#include "board/views/SpecialViews.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/text/Text.h"
#include "items/ItemViews.h"
#include "items/flights/PlaidGoal.h"
#include "items/pictures/PictureOf.h"

namespace game {

// A blanket over a rectangle of cells. In its middle a pendant swings on a chain: the chip that it wants, and how many.
// Chips that fly into it knock it aside. When it has them all, the blanket rolls up and throws the pendant off.
class PlaidPicture : public engine::Component, public PictureOf<PlaidData>, public PlaidView, public PlaidGoal {
public:
    void Init(PlaidData& plaid) override;

    // --- PlaidView
    void UpdateCount(float delay, int count) override;
    void ApplyForce(float delay) override;
    void ConstraintGoal(bool fixate) override;
    float PlaidDieAnimation() override;

    // --- PlaidGoal
    engine::Vec2 GetGoalPosition() const override { return goal->Owner().Position(); }
    void UpdateForceDirectionBalance(int direction, float delay) override;

    void Update();

    template <class V> static void Fields(V& v) {
        v("piece", &PlaidPicture::piece);
        v("chain", &PlaidPicture::chain);
        v("link", &PlaidPicture::link);
        v("goal", &PlaidPicture::goal);
        v("chip", &PlaidPicture::chip);
        v("count", &PlaidPicture::count);
        v("tearEffect", &PlaidPicture::tearEffect);
    }

private:
    void SpreadCloth();
    void HangGoal();
    void Hang(engine::Body& body, engine::Body& from, engine::Vec2 anchor);
    void Push();
    void ResetForce();
    void ThrowGoalOff();

    engine::Ref<engine::Object> piece; // what all pieces of cloth are copied from
    engine::Ref<engine::Body> chain;   // it hangs from here
    engine::Ref<engine::Object> link;
    engine::Ref<engine::Body> goal;
    engine::Ref<engine::SpriteRenderer> chip;
    engine::Ref<engine::Text> count;
    engine::Template tearEffect;

    PlaidData* data = nullptr;
    ItemViews* views = nullptr;
    std::map<const CellData*, engine::Ref<engine::Drawable>> plaidPartCells;
    std::vector<engine::Ref<engine::Body>> chainParts; // from the top
    float alpha = -1;                                  // of the pendant

    int directionBalance = 0;
    float totalForce = 0;
    bool forceApplied = false;
    bool rollsUp = false;
};

} // namespace game

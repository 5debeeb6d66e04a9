#pragma once

#include "board/GameField.h"
#include "engine/graphics/SpriteRenderer.h"
#include "items/ItemViews.h"

namespace game {

// The picture of a cell: its tile, its part of the board's rim, the frame while it is chosen, and the glow when a hit
// or a hint comes to it.
class CellPicture : public engine::Component, public CellView {
public:
    void Init(CellData& cell);

    // The wish of a booster or a tutorial to have this cell.
    void StartTargetCellHighlight() { ShowTarget(true); }
    void StopTargetCellHighlight() { ShowTarget(false); }

    void Update();

    // --- CellView
    void Select() override;
    void Unselect() override;
    void Highlight(float delay) override { StartHighlight(false, delay); }
    void HelpHighlight() override { StartHighlight(true, 0); }
    void StopHelpHighlight() override;
    void ItemFallingOnCellView() override;

    template <class V> static void Fields(V& v) {
        v("sprite1", &CellPicture::sprite1);
        v("sprite2", &CellPicture::sprite2);
        v("tile", &CellPicture::tile);
        v("rim", &CellPicture::rim);
        v("selection", &CellPicture::selection);
        v("highlight", &CellPicture::highlight);
        v("target", &CellPicture::target);
    }

private:
    void StartHighlight(bool help, float delay);
    void EndHighlight();
    void StepHighlight(float deltaTime);
    void ShowTarget(bool on);
    void SetAlpha(float value);

    engine::Sprite sprite1; // of even and odd cells
    engine::Sprite sprite2;
    engine::Ref<engine::SpriteRenderer> tile;
    engine::Ref<engine::Object> rim; // its four children are the quarters
    engine::Ref<engine::Object> selection;
    engine::Ref<engine::SpriteRenderer> highlight;
    engine::Ref<engine::Object> target;

    CellData* data = nullptr;
    ItemViews* views = nullptr;
    float alpha = -1;

    float highlightAlpha = 1; // at its brightest
    bool glows = false;
    bool helps = false;
    float glowTime = 0;
    float glowAlpha = 0;
    float glowScale = 1;
};

} // namespace game

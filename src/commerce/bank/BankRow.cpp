/*
 * Places the packs anew in every update by setting the row's left and right padding, so a new pack
 * or another window size needs no call. The value slid blends between the centred place at 0 and
 * the edge at 1: SlideToEdge moves it, Center sets it back, and a press jumps to the end.
 */
#include "commerce/bank/BankRow.h"

#include "engine/input/Input.h"

namespace game {

static const engine::Register<BankRow> known;

void BankRow::Center() {
    if (slide) slide->Stop();
    slid = 0;
    slideStart.reset();
    Get<engine::ScrollView>()->SetNormalizedPosition({0, 0});
}

void BankRow::SlideToEdge() {
    Get<engine::ScrollView>()->Stop();
    slideStart = packs->padding.left; // not the centre, which moves as soon as packs come and go
    slide = Animate(0.5f, [this](float t) { slid = t; }).Delay(0.5f).By(engine::Ease::CubicInOut);
}

void BankRow::Update() {
    bool pressed = GetWorld().Get<engine::Input>().Primary().Button().pressed;
    if (slide && pressed) { // the player wants to drag it
        slide->Stop();
        slid = 1;
    }
    Place();
}

void BankRow::Place() {
    engine::Edges& padding = packs->padding;
    float room = Owner().Size().x;
    float length = packs->AskedRoom(engine::Axis::X).preferred - padding.left - padding.right;
    bool fits = length + 2 * edge <= room;
    float middle = length;
    if (!fits && packs->Owner().ChildCount()) middle = packs->Owner().Child(0).Size().x;
    // With a room of 800, an edge of 30 and a first pack 200 wide in a row of 1000, this gives
    // (800 - 200) / 2 = 300.
    float centred = std::max((room - middle) / 2, edge);
    padding.left = engine::Lerp(slideStart.value_or(centred), edge, slid);
    padding.right = fits ? padding.left : edge;
    Get<engine::ScrollView>()->horizontal = !fits;
}

} // namespace game

/*
 * Draws a head on a stack of pots and lets it sink as the pots are crushed. UpdateView counts a
 * hit and starts Drop unless one is running; Drop works off the counted hits in turn and calls End
 * when the stack is empty. Both look at the length of `pots` to tell the last pot from the others.
 */
#include "items/obstacles/ColumnPicture.h"

#include "engine/scenes/Cloner.h"
#include "foundation/sound/AnySound.h"
#include "foundation/sound/SoundSheduler.h"
#include "items/flights/GoalFlights.h"

namespace game {

using engine::Object;
using engine::Vec2;

static const engine::Register<ColumnPicture> known;

void ColumnPicture::Init(ItemData& item) {
    top = item.position;
    for (int i = 0; i < item.shownLives; ++i) {
        Object& made = engine::Cloner::Copy(*pot, stack.Get());
        made.SetActive(true);
        made.SetSiblingIndex(0); // lower pots stand behind
        // The head stands at 0, so the first pot is at -1 and the third at -3.
        made.SetLocalPosition({0, static_cast<float>(-1 - i)});
        pots.push_back(made.Get<engine::SkeletonAnimation>());
    }
    ItemPicture::Init(item);
}

// For the rules the column is one cell shorter at once; what is seen of it stays where it stands.
void ColumnPicture::Update() {
    ItemPicture::Update();
    if (!HasData()) return;
    // Cancels the item's own movement: if it goes from y 5 to y 4, the stack is shifted up by 1.
    stack->SetLocalPosition(top - Owner().LocalPosition());
    // Pots come with their own cells when the level appears.
    for (size_t i = 0; i < pots.size(); ++i) {
        // The item's cell belongs to the head, so pot 0 takes the cell below it.
        const CellData* cell = Field().Data().Neighbour(*Data().cellData, 0, static_cast<int>(i) + 1);
        if (cell && pots[i]) pots[i]->color.a = Views().Appearance(*cell);
    }
}

void ColumnPicture::Select(int part) {
    PlayAnySound("m3_tap_stone_0{0}_snd", 3);
    Views().CreateEffect(touchEffect, head->Owner().Position() - Vec2{0, static_cast<float>(part)}, 3);
}

void ColumnPicture::UpdateView() {
    // Counted before the return, so that a hit during a drop is picked up by the loop in Drop.
    ++waitingHits;
    if (drops || pots.empty()) return;
    bool last = pots.size() == 1;
    SoundSheduler::Play(last ? "r_m3_obstacle_flower_dead_snd" : "r_m3_obstacle_flower_damage_snd");
    head->Set(last ? "End_Head" : "Hit");
    if (!last) head->Add("Idle", head->Loop);
    Run(Drop());
}

engine::Routine ColumnPicture::Drop() {
    drops = true;
    // The count goes down after a pot is gone. A second hit during the first drop makes it 2, and
    // the loop runs once more.
    for (; waitingHits > 0 && !pots.empty(); --waitingHits) {
        bool last = pots.size() == 1;
        float time = last ? 0.7f : 0.4f;
        auto crushed = pots.front();
        crushed->Set(last ? "End_pot" : "Crush");
        Views().CreateEffect(breakEffect, crushed->Owner().Position(), 2);

        Object& vase = head->Owner();
        // Kept by value, so that the vase sinks exactly one unit from where it stood when this
        // drop began.
        Vec2 start = vase.LocalPosition();
        Animate(time, [&vase, start](float t) { vase.SetLocalPosition(start - Vec2{0, t}); }).By(engine::Ease::QuadIn);
        co_await engine::Seconds(time);
        // Removed once the vase has come down, and taken from the list so that the next pot is in
        // front.
        crushed->Owner().Destroy();
        pots.erase(pots.begin());
    }
    drops = false;
    if (pots.empty()) End();
}

void ColumnPicture::End() {
    Vec2 place = head->Owner().Position();
    Views().CreateEffect(breakEffect, place, 2);
    if (Data().flyToGoal) GoalFlights(*this).FlyAs(goalPrefab, place, 0);
    Owner().Destroy();
}

} // namespace game

#include "items/obstacles/ShutterPicture.h"

#include "engine/scenes/Cloner.h"

namespace game {

using engine::Vec2;

static const engine::Register<ShutterPicture> known;

static constexpr float RollTime = 0.45f;
static constexpr float Edge = 0.5f; // from the middle of the first cell to its upper edge

void ShutterPicture::Init(ItemData& item) {
    for (int i = 0; i < item.shownLives; ++i) {
        engine::Object& made = engine::Cloner::Copy(*slat, slat->Parent());
        made.SetActive(true);
        slats.push_back(made);
    }
    length = static_cast<float>(item.shownLives);
    cordPlace = cord->LocalPosition();
    ItemPicture::Init(item);
    Hang();
}

// The slats hang from the bar upwards; what would stand out above the first cell folds into the box.
void ShutterPicture::Hang() {
    float low = Edge - length;
    for (size_t i = 0; i < slats.size(); ++i) {
        float bottom = low + static_cast<float>(slats.size() - 1 - i);
        float height = engine::Clamp01(Edge - bottom);
        slats[i]->SetLocalPosition({0, bottom + height / 2});
        slats[i]->SetLocalScale({1, height});
    }
    bar->SetLocalPosition({0, low});
    constexpr float Thickness = 0.05f; // that a rolled slat adds to the box
    float rolled = static_cast<float>(slats.size()) - length;
    box->SetLocalScale({1, 1 + Thickness * std::max(rolled, 0.f)});
}

// Its parts come with their own cells when the level appears.
void ShutterPicture::Update() {
    ItemPicture::Update();
    if (!HasData()) return;
    for (int i = 0; i < static_cast<int>(slats.size()); ++i) {
        const CellData* cell = Field().Data().Neighbour(*Data().cellData, 0, i);
        if (cell) slats[i]->Get<engine::SpriteRenderer>()->color.a = Views().Appearance(*cell);
    }
}

void ShutterPicture::RollTo(float wanted) {
    static const engine::Curve rolls("0:0:-0.6 0.2:-0.1 0.7:1.08 0.88:0.97 1:1");
    if (roll) roll->Stop();
    float from = length;
    roll = Animate(RollTime, [this, from, wanted](float t) {
               length = engine::Lerp(from, wanted, t);
               Hang();
           }).By(rolls);
}

void ShutterPicture::PullCord() {
    static const engine::Curve pulls("0:0 0.2:1 0.45:-0.25 0.7:0.1 1:0");
    constexpr float Time = 0.7f, Depth = 0.22f;
    if (pull) pull->Stop();
    pull = Animate(Time, [this](float t) { cord->SetLocalPosition(cordPlace - Vec2{0, Depth * t}); }).By(pulls);
}

void ShutterPicture::Select() {
    if (roll) return;
    ItemPicture::Select();
    PullCord();
    RollTo(length);
}

void ShutterPicture::Hit() {
    ItemPicture::Hit();
    PullCord();
    RollTo(static_cast<float>(Data().shownLives));
}

float ShutterPicture::PlayDeath() {
    After(RollTime, [this] { ItemPicture::PlayDeath(); });
    return RollTime + 0.4f;
}

} // namespace game

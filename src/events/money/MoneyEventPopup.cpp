/*
 * Shows a treasure chain as a row of packs, one for each point, and moves the row on when the
 * first pack is taken. Init builds the row from the player's record. Later a pack calls MoveItems,
 * which hides it at once and starts a routine that unlocks the next pack, moves the others up by a
 * point and adds a new one at the end. Meanwhile emptyPoints, which PlaceAt uses for every pack,
 * glides so that a row running short stays centred.
 */
#include "events/money/MoneyEventPopup.h"

#include "foundation/ports/StorePort.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/AnySound.h"
#include "foundation/sound/SoundSheduler.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/MoneyEventsUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

static const engine::Register<MoneyEventPopup> known;

const MoneyEventData* MoneyEventPopup::Event() const {
    return MoneyEventsUtil::GetMoneyEvent(MoneyEventsDataLoader::MoneyEventsData(), eventId);
}

// --- it opens and closes

void MoneyEventPopup::Show() {
    ScreenBase::Show();
    UserData& player = UserDataManager::UserData();
    auto record = player.GetUserMoneyEvent(eventId);
    // The flag is set in the local data before the request goes out, so showing the popup again
    // doesn't send it twice.
    if (record && record->screenShowed == 0) {
        record->screenShowed = 1;
        player.SetUserMoneyEvent(*record);
        SendShowedRequest();
    }
    Init();
}

// Nobody reads the answer.
void MoneyEventPopup::SendShowedRequest() {
    Ask<APIReply>({APIPaths::MONEY_EVENT_SCREEN_SHOWED, {{"eventId", eventId}}}, {}, IgnoreFailure);
}

void MoneyEventPopup::Init() {
    interactable = true;
    // A routine still waiting in MoveItemsContinue would otherwise go on with packs that are about
    // to be destroyed.
    StopRoutines();
    auto record = UserDataManager::UserData().GetUserMoneyEvent(eventId);
    if (!record) return;
    CreateItems(record->currentRewardIndex);
    timer->SetEndTime(record->endTime);
}

void MoneyEventPopup::Hide() {
    if (!StorePort::Instance().isPaying()) ScreenBase::Hide();
}

void MoneyEventPopup::ClosePopup() {
    if (interactable && !StorePort::Instance().isPaying()) Screens::Instance().ClosePopup();
}

// --- the packs

void MoneyEventPopup::CreateItems(int startDataIndex) {
    itemsContainer->DestroyChildrenNow();
    emptyPoints = EmptyPoints(startDataIndex);
    for (size_t point = 0; point < pointRects.size(); ++point)
        if (!CreateItem(startDataIndex + static_cast<int>(point), point)) return;
}

float MoneyEventPopup::EmptyPoints(int firstDataIndex) const {
    const MoneyEventData* event = Event();
    // With 4 points and 10 steps, a row that begins at step 8 has 2 packs left and 2 empty points;
    // one that begins at step 3 has 7 left and none empty.
    float left = event ? static_cast<float>(std::ssize(event->eventRewards) - firstDataIndex) : 0;
    return std::max(static_cast<float>(pointRects.size()) - left, 0.0f);
}

engine::Vec2 MoneyEventPopup::Shift(const engine::Object& point) const {
    const engine::Vec2 last = pointRects.back()->LocalPosition();
    // Needs at least two points, the last two of them side by side.
    const float gap = last.x - pointRects[pointRects.size() - 2]->LocalPosition().x;
    const bool isInRow = std::abs(point.LocalPosition().y - last.y) < gap; // in a tall window the first stands above it
    // Packs fill the points from the first on, so half of the empty width centres them: a gap of
    // 200 and 2 empty points move the row by 200.
    return {isInRow ? gap * emptyPoints / 2 : 0, 0};
}

// Null behind the last step.
MoneyEventItemUI* MoneyEventPopup::CreateItem(int dataIndex, size_t point) {
    const MoneyEventData* event = Event();
    if (!event || dataIndex >= std::ssize(event->eventRewards)) return nullptr;
    engine::Object* made = itemPrefab.Make(GetWorld(), itemsContainer.Get());
    auto* item = made ? made->Get<MoneyEventItemUI>() : nullptr;
    if (!item) return nullptr;
    item->PutAt(*pointRects[point], itemScale);
    item->Init(dataIndex, point == 0);
    if (auto* color = item->Get<TreasureColor>()) color->SetColor(point);
    return item;
}

void MoneyEventPopup::MoveItems() {
    // Lifts the lock that taking a free pack has put on closing.
    interactable = true;
    const auto items = Items();
    if (items.empty()) return;
    items.front()->Hide();
    Run(MoveItemsContinue());
}

engine::Routine MoneyEventPopup::MoveItemsContinue() {
    constexpr float HideTime = 0.25f;
    co_await engine::Seconds(HideTime);
    const auto items = Items();
    // After the last pack nothing is left to move, and its Hide closes the popup.
    if (items.empty()) co_return;
    items.front()->AnimateUnlockWithDelay(moveTime);
    auto close = [this, from = emptyPoints, to = EmptyPoints(items.front()->DataIndex())](float t) {
        emptyPoints = engine::Lerp(from, to, t);
    };
    Animate(moveTime, close).By(engine::Ease::QuadInOut);
    std::vector<engine::Ref<MoneyEventItemUI>> moving(items.begin(), items.end());
    for (size_t i = 0; i < moving.size(); ++i) {
        moving[i]->MoveTo(*pointRects[i], moveTime, moveEase);
        if (auto* color = moving[i]->Get<TreasureColor>()) color->ChangeColor(i);
        SoundSheduler::Play("m3_swap_snd");
        if (movePause > 0) co_await engine::Seconds(movePause * static_cast<float>(i));
    }
    if (newItemDelay > 0) co_await engine::Seconds(newItemDelay);
    CreateNewItem();
}

void MoneyEventPopup::CreateNewItem() {
    constexpr int Sounds = 4;
    const auto items = Items();
    if (items.empty()) return;
    // Behind packs 4, 5 and 6 comes pack 7, at the last point. At the end of the chain CreateItem
    // returns null and the point stays empty.
    MoneyEventItemUI* item = CreateItem(items.back()->DataIndex() + 1, pointRects.size() - 1);
    if (!item) return;
    item->Show();
    PlayAnySound("m3_item_fly_out_0{0}_snd", Sounds);
}

// The places move when the window is turned.
void MoneyEventPopup::Update() {
    for (MoneyEventItemUI* item : Items()) item->FollowPlace();
    // The light gets the same shift as the first pack, so it stays behind it while the row glides.
    light->SetLocalPosition(Shift(*pointRects.front()));
}

} // namespace game

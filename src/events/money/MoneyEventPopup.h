#pragma once

#include "engine/scenes/Templates.h"
#include "events/live/EventTimerText.h"
#include "events/money/MoneyEventItemUI.h"
#include "foundation/screens/ScreenBase.h"
#include "playerdata/apicore/files/MoneyEventsData.h"

namespace game {

// A treasure chain: packs side by side, of which only the first is open. It is taken or bought, shrinks away, the
// others move up by one place and the next one opens. The two chains differ in their looks and in how the packs move.
class MoneyEventPopup : public ScreenBase {
public:
    const std::string& EventId() const { return eventId; }
    // Null for an event that the rules don't have.
    const MoneyEventData* Event() const;

    using ScreenBase::Show;
    void Show() override;
    // Not during a purchase.
    void Hide() override;
    void ClosePopup();

    // While a free pack is being taken it stays open.
    void SetInteractable(bool on) { interactable = on; }
    // The first pack has been taken.
    void MoveItems();
    // The player has come further than by the first pack.
    void Init();
    // Where a pack stands that belongs to this point. The last packs of a chain move together to the middle.
    engine::Vec2 PlaceAt(const engine::Object& point) const { return point.LocalPosition() + Shift(point); }

    void Update();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("eventId", &MoneyEventPopup::eventId);
        v("itemsContainer", &MoneyEventPopup::itemsContainer);
        v("pointRects", &MoneyEventPopup::pointRects);
        v("light", &MoneyEventPopup::light);
        v("itemPrefab", &MoneyEventPopup::itemPrefab);
        v("timer", &MoneyEventPopup::timer);
        v("itemScale", &MoneyEventPopup::itemScale);
        v("moveTime", &MoneyEventPopup::moveTime);
        v("moveEase", &MoneyEventPopup::moveEase);
        v("movePause", &MoneyEventPopup::movePause);
        v("newItemDelay", &MoneyEventPopup::newItemDelay);
    }
    template <class V> static void Operations(V& v) { v("ClosePopup", &MoneyEventPopup::ClosePopup); }

private:
    void SendShowedRequest();
    void CreateItems(int startDataIndex);
    MoneyEventItemUI* CreateItem(int dataIndex, size_t point);
    void CreateNewItem();
    engine::Vec2 Shift(const engine::Object& point) const;
    // Points that stay empty when the first pack is this one.
    float EmptyPoints(int firstDataIndex) const;
    engine::Routine MoveItemsContinue();
    std::vector<MoneyEventItemUI*> Items() const { return itemsContainer->GetAllBelow<MoneyEventItemUI>(true); }

    std::string eventId;
    engine::Ref<engine::Object> itemsContainer;
    std::vector<engine::Ref<engine::Object>> pointRects; // the first is that of the open pack
    engine::Ref<engine::Object> light;                   // behind the open pack
    engine::Template itemPrefab;
    engine::Ref<EventTimerText> timer;
    float itemScale = 1;
    float moveTime = 0.5f;
    engine::Ease moveEase = engine::Ease::Linear;
    float movePause = 0;    // the second pack waits so long for the first, the third twice as long for the second ...
    float newItemDelay = 0; // after the last one has set off
    float emptyPoints = 0;  // glides to its next value
    bool interactable = true;
};

} // namespace game

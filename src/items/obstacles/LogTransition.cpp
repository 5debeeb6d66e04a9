/*
 * Checks in each frame whether the neighbouring cell holds the same kind of log with a view, and
 * shows the rope accordingly.
 */
#include "items/obstacles/LogTransition.h"

#include "items/pictures/ItemPicture.h"

namespace game {

static const engine::Register<LogTransition> known;

void LogTransition::Start() {
    log = Owner().GetInParents<ItemPicture>();
    rope = Get<engine::Drawable>();
}

void LogTransition::Update() {
    if (!log || !log->HasData()) return;
    const ItemData& item = log->Data();
    bool lies = item.Is(GameItem::LogHorizontal);
    // With no cell there, the rope is hidden too.
    const CellData* previous = log->Field().Data().Neighbour(*item.cellData, lies ? -1 : 0, lies ? 0 : 1);
    rope->visible = previous && previous->Holds(item.gameItem) && previous->itemData->view;
}

} // namespace game

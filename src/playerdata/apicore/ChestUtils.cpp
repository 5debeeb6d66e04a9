#include "playerdata/apicore/ChestUtils.h"

#include "playerdata/apicore/XMLUtil.h"

namespace game {

const ChestData* ChestUtils::GetChest(std::string_view id) {
    const auto& chests = XMLUtil::LoadXmlData<ChestsData>("chestsData").chests;
    auto found = std::ranges::find(chests, id, &ChestData::chestId);
    return found == chests.end() ? nullptr : &*found;
}

} // namespace game

/*
 * Finds a chest by its id in the loaded chestsData and returns a pointer to the entry, not a copy.
 */
#include "playerdata/apicore/ChestUtils.h"

#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

const ChestData* ChestUtils::GetChest(std::string_view id) {
    const auto& chests = XMLUtil::LoadXmlData<ChestsData>("chestsData").chests;
    return FindRecord(chests, id, &ChestData::chestId);
}

} // namespace game

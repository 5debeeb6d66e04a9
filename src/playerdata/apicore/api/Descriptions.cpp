/*
 * Gathers the reply records of the API in one list of DESCRIBED_HERE entries. APIMessage.h and
 * EventRewardsData.h close with DESCRIBED_ELSEWHERE lines, and each type named there has its
 * counterpart here. A record that is marked that way in its header needs an entry in this list as
 * well.
 */
#include "playerdata/apicore/api/APIMessage.h"
#include "playerdata/apicore/api/EventRewardsData.h"
#include "playerdata/apicore/api/LevelReplies.h"
#include "playerdata/apicore/api/RewardReplies.h"
#include "playerdata/apicore/api/SessionReplies.h"
#include "playerdata/apicore/api/ShopReplies.h"

// The names carry `game::` because the list stands outside the namespace. Each type is entered
// once, also where one builds on another, as APIMessage does on APIReply.
DESCRIBED_HERE(game::APIReply)
DESCRIBED_HERE(game::APIMessage)
DESCRIBED_HERE(game::EventEntitiesData)
DESCRIBED_HERE(game::EventRewardsDataItem)
DESCRIBED_HERE(game::EventRewardsData)
DESCRIBED_HERE(game::APIStartLevelMessage)
DESCRIBED_HERE(game::APILevelCompleteMessage)
DESCRIBED_HERE(game::APILevelDowngradeMessage)
DESCRIBED_HERE(game::APIMetaSeenMessage)
DESCRIBED_HERE(game::APICompetitionData)
DESCRIBED_HERE(game::APILoadCompetitionDataMessage)
DESCRIBED_HERE(game::APITakeDailyBonusMessage)
DESCRIBED_HERE(game::APIRollFortuneWheelMessage)
DESCRIBED_HERE(game::APITakeCupsRewardMessage)
DESCRIBED_HERE(game::APITakeEventRewardMessage)
DESCRIBED_HERE(game::APITakeMoneyEventRewardMessage)
DESCRIBED_HERE(game::APITakeSeasonPassRewardMessage)
DESCRIBED_HERE(game::APIChestLevelsUnlockMessage)
DESCRIBED_HERE(game::APIRewardMessage)
DESCRIBED_HERE(game::APIWheelRewardMessage)
DESCRIBED_HERE(game::APILoginMessage)
DESCRIBED_HERE(game::APISaveStateMessage)
DESCRIBED_HERE(game::APIEventActivateMessage)
DESCRIBED_HERE(game::APIEventLeaderboardDataMessage)
DESCRIBED_HERE(game::APIUpdateSettingsMessage)
DESCRIBED_HERE(game::APIFacebookDataRemoveMessage)
DESCRIBED_HERE(game::APIOffersUpdateMessage)
DESCRIBED_HERE(game::APIPurchaseMessage)
DESCRIBED_HERE(game::APIBuyBoostersMessage)
DESCRIBED_HERE(game::APIBuyLiveMessage)

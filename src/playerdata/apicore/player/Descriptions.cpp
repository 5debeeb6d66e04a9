/*
 * Gathers the headers of the player's records and gives each record named below its DESCRIBED_HERE
 * line, the counterpart of the DESCRIBED_ELSEWHERE that a record's header puts after its
 * namespace. It holds no logic of its own.
 */
#include "playerdata/apicore/player/LeaderBoardRows.h"
#include "playerdata/apicore/player/OldRecords.h"
#include "playerdata/apicore/player/UserBoosters.h"
#include "playerdata/apicore/player/UserChestLevels.h"
#include "playerdata/apicore/player/UserCupsData.h"
#include "playerdata/apicore/player/UserDailyBonus.h"
#include "playerdata/apicore/player/UserData.h"
#include "playerdata/apicore/player/UserEventData.h"
#include "playerdata/apicore/player/UserEvents.h"
#include "playerdata/apicore/player/UserFortuneWheel.h"
#include "playerdata/apicore/player/UserLive.h"
#include "playerdata/apicore/player/UserMetaGameData.h"
#include "playerdata/apicore/player/UserMoneyEventData.h"
#include "playerdata/apicore/player/UserOffer.h"
#include "playerdata/apicore/player/UserPaymentData.h"
#include "playerdata/apicore/player/UserSeasonPass.h"
#include "playerdata/apicore/player/UserSettings.h"
#include "playerdata/apicore/player/UserStat.h"
#include "playerdata/apicore/player/UserWallet.h"

// The names are written in full because these lines stand outside namespace game. A record that
// gets a DESCRIBED_ELSEWHERE line in one of the headers above belongs in this list too, once. The
// records of OldRecords.h are listed like the current ones, so removing one of them there means
// removing its line here as well.
DESCRIBED_HERE(game::UserDataEventLeaderBoard)
DESCRIBED_HERE(game::UserDataLeaderBoard)
DESCRIBED_HERE(game::UserSettingsOldFormat)
DESCRIBED_HERE(game::UserSleepTimersData)
DESCRIBED_HERE(game::LevelHistoryData)
DESCRIBED_HERE(game::UserBoosters)
DESCRIBED_HERE(game::ChestsRewardsData)
DESCRIBED_HERE(game::UserChestLevels)
DESCRIBED_HERE(game::UserCupsData)
DESCRIBED_HERE(game::UserDailyBonus)
DESCRIBED_HERE(game::UserData)
DESCRIBED_HERE(game::UserEventOpponentData)
DESCRIBED_HERE(game::UserEventData)
DESCRIBED_HERE(game::UserEvents)
DESCRIBED_HERE(game::UserMoneyEvents)
DESCRIBED_HERE(game::UserFortuneWheel)
DESCRIBED_HERE(game::UserLive)
DESCRIBED_HERE(game::UserMetaGameData)
DESCRIBED_HERE(game::UserMoneyEventData)
DESCRIBED_HERE(game::UserOffer)
DESCRIBED_HERE(game::UserPaymentData)
DESCRIBED_HERE(game::UserSeasonPass)
DESCRIBED_HERE(game::UserSettings)
DESCRIBED_HERE(game::UserStat)
DESCRIBED_HERE(game::UserWallet)

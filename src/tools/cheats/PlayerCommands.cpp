/*
 * Gives the console its commands for preferences, boosters, levels, ads and popups. There are two
 * ways to change the player: through CheatController, where the server's answer brings the new
 * values, or straight in the record on the device, where SaveAndTell usually follows to keep the
 * change and refresh whoever listens. The table at the end adds the commands to the console's list
 * when it is built. Wrong words end a command either by an answer that explains or by a
 * CommandError that the console prints.
 */
#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/AdsPort.h"
#include "foundation/screens/Screens.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "level/tutorial/TutorialManager.h"
#include "meta/flow/MetaController.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "server/client/NetworkHelper.h"
#include "server/loading/LoadingPort.h"
#include "tools/cheats/CheatController.h"
#include "tools/cheats/Console.h"
#include "tools/cheats/ConsoleCommands.h"
#include "tools/cheats/EnterLevel.h"

// Commands for the player, the boosters, levels and screens.
namespace game {

using Words = CommandWords;

static CheatController& Cheats() { return CheatController::Instance(); }
static UserData& Player() { return UserDataManager::UserData(); }
static engine::Platform& Machine() { return engine::World::Current().Get<engine::Platform>(); }

// Saved before it is announced, so listeners act on a record that is already stored. Meant for
// changes made directly in Player(); those made through CheatController don't pass here.
static void SaveAndTell() {
    NetworkHelper::Instance().SaveLocalUserData(Player());
    UserDataManager::Instance().SendDataUpdatedEvent();
}

// --- the device

static std::string Reset(const Words&) {
    auto& preferences = *Machine().preferences;
    // The tutorial key is written after everything is deleted, or it would be wiped with the rest.
    // Saving comes before the request to quit, so that the new state is there at the next start.
    preferences.DeleteAll();
    preferences.SetInt(TutorialManager::TutorialIsOffKey, 1);
    preferences.Save();
    Machine().quitAsked();
    return "Prefs deleted, tutorial turned off";
}

static std::string ClearPlayerPrefs(const Words&) {
    // Unlike Reset, this leaves the tutorial key deleted as well and the game running.
    Machine().preferences->DeleteAll();
    Machine().preferences->Save();
    return "done";
}

static std::string SetTimeLapse(const Words& words) {
    UserDataManager::Instance().Settings().timeLapse = words.Int(0);
    UserDataManager::Instance().SendUserSettings();
    return "done";
}

static std::string SetLang(const Words& words) {
    std::string language = words.Text(0);
    // The letter is taken as unsigned char because toupper is undefined for negative values, which
    // a plain char can have. The word is copied first, as the words are const: "en" is set as
    // "EN".
    std::ranges::transform(language, language.begin(), [](unsigned char letter) { return std::toupper(letter); });
    LocalizationService::Instance().SetCurrentLanguage(language);
    return {};
}

static std::string TryShowAd(const Words&) {
    // Whether the ad was shown goes to the log; the console says "Ok" in both cases.
    bool shown = LoadingPort::Instance().showInterstitial([] {});
    engine::Log("TryShowAd ", shown);
    return "Ok";
}

static std::string TryShowRewardAd(const Words&) {
    auto& ads = AdsPort::Instance();
    engine::Log("TryShowRewardAd ", ads.rewardedAvailable(VideoAdPlacement::General));
    // Availability is logged but doesn't decide whether to ask. The callback ignores the result,
    // so watching the ad gives nothing here.
    ads.showRewarded(VideoAdPlacement::General, [](bool) {});
    return "Ok";
}

// --- boosters

static std::string SetStartBonuses(const Words& words) {
    // The table lets one word through, so the missing second one is answered here.
    if (words.Count() < 2) return "Bonuses value (true/false) is required!";
    int number = words.Int(0);
    if (number < 1 || number > 3) return "Bonuses number is wrong (1-3 needed)";
    auto& handover = LevelHandover::Instance();
    // Typed numbers are 1 to 3, indices 0 to 2. The flag is read before the call, so a bad word
    // leaves the selection as it was. With nothing else selected, "2 true" answers "1:False 2:True
    // 3:False".
    handover.SetStartBoosterSelected(number - 1, words.Flag(1));
    auto selected = [&](int index) { return handover.IsStartBoosterSelected(index) ? "True" : "False"; };
    return std::string("1:") + selected(0) + " 2:" + selected(1) + " 3:" + selected(2);
}

static std::string SetStartBonusesAll(const Words&) {
    for (int i = 0; i < 3; ++i) LevelHandover::Instance().SetStartBoosterSelected(i, true);
    return "Done";
}

// The number is a template argument because run is a plain function pointer and can't carry a
// value; the table has one entry for each of the three boosters.
template <int Number> static std::string GiveEndlessStartBooster(const Words& words) {
    Cheats().GiveEndlessStartBooster(Number - 1, words.Int(0));
    return "Endless start booster " + std::to_string(Number) + " given";
}

static std::string RemoveEndlessStartBooster(const Words& words) {
    // Typed from 1, sent from 0: booster 3 goes out as index 2.
    int index = words.Int(0) - 1;
    Cheats().RemoveEndlessStartBooster(index);
    return "Endless start booster " + std::to_string(index) + " removed";
}

static std::string GiveBooster(const Words& words) {
    // As throws for a type it can't read, before anything is given. Without a second word one
    // booster is added.
    auto type = words.As<BoosterType>(0);
    int count = words.Int(1, 1);
    UserDataManager::Instance().boosters.GiveBooster(type, count);
    SaveAndTell();
    return std::to_string(count) + " " + std::string(engine::EnumName(type)) + " added";
}

static std::string GiveStartBooster(const Words& words) {
    int number = words.Int(0), count = words.Int(1, 1);
    // Points at the amount inside the record, so adding through it changes the record itself. A
    // null means that no start booster has this number: 2 leads to index 1.
    int* amount = Player().boosters->StartBonusAmount(number - 1);
    if (!amount) return "Index (1/2/3) is required!";
    *amount += count;
    SaveAndTell();
    return std::to_string(count) + " of start booster " + std::to_string(number) + " added";
}

static std::string ResetAllBooster(const Words&) {
    UserBoosters& boosters = *Player().boosters;
    // Start boosters are reached by index, the other four by name. Endless boosters are not among
    // what is cleared here.
    for (int i = 0; i < 3; ++i) *boosters.StartBonusAmount(i) = 0;
    boosters.hammerBooster = boosters.handBooster = 0;
    boosters.horizontalLineBooster = boosters.verticalLineBooster = 0;
    SaveAndTell();
    return "Boosters resetting";
}

template <bool Unlocked> static std::string ForceBoosters(const Words&) {
    // Listeners are told, but the record isn't saved as in SaveAndTell.
    UserDataManager::Instance().boosters.SetBoostersForceUnlocked(Unlocked);
    UserDataManager::Instance().SendDataUpdatedEvent();
    return Unlocked ? "Boosters unlocked" : "Boosters locked";
}

// --- what the player has

static std::string SetSpinPoints(const Words& words) {
    // A negative number is raised to 0. This sets the spins on the device, while
    // CheatController::AddSpins asks the server.
    Player().fortuneWheel->spinsAmount = std::max(words.Int(0), 0);
    SaveAndTell();
    return {};
}

static std::string AddMoves(const Words& words) {
    int amount = words.Int(0);
    // Moves belong to the running level, so without a GameController there is nothing to raise.
    // Listeners are told either way.
    if (auto* level = GameController::Instance()) level->progress.IncreaseMovesCount(amount);
    UserDataManager::Instance().SendDataUpdatedEvent();
    return words.Text(0) + " moves added";
}

// --- levels

static int LevelCount() { return static_cast<int>(LevelsUtils::MovesData().moves.size()); }

static std::string SetUserGameLevel(const Words& words) {
    // A level beyond the table of moves is dropped without a request or a message: with 500
    // levels, 501 does nothing and 500 is sent.
    if (int level = words.Int(0); level <= LevelCount()) Cheats().SetUserGameLevel(level);
    return {};
}

static std::string OpenLevel(const Words& words) {
    int level = words.Int(0);
    // Runs when the level has been prepared and before its scene loads, so a level that can't be
    // prepared leaves gameLevel alone. The level is set on the device and not saved here.
    auto ready = [level] {
        Player().gameLevel = level;
        if (auto* map = MetaController::Instance()) map->DisableMetaMusic();
    };
    // A failure goes to the log, not to the console: the answer below is returned without hearing
    // from either callback.
    EnterLevel(level, ready, [](const std::string& reason) { engine::LogError(reason); });
    return "Level " + words.Text(0) + " is opened";
}

// --- screens

static std::string ShowPopup(const Words& words) {
    auto type = words.Member<ScreenType>(0);
    // None is a real member of the enum and has to be refused apart from unknown names. The
    // console stays open then, so that the answer can be read.
    if (!type || *type == ScreenType::None) return "Тип попапа " + words.Text(0) + " не действительный!";
    Screens::Instance().ShowPopup(*type);
    // Closed so that it doesn't stay over the popup.
    Console::Instance().Close();
    return {};
}

// The second field is what "help" prints, the third how many words a command needs before it is
// run. SetUserGameMaxLevel counts back from the last level: with 500 levels, 1 leads to 500 and 3
// to 498.
static const ConsoleCommands commands{
    {"Reset", "", 0, "", Reset},
    {"ClearPlayerPrefs", "", 0, "", ClearPlayerPrefs},
    {"ClearCache", "", 0, "", [](const Words&) -> std::string { return "done"; }},
    {"SetTimeLapse", "", 1, "SetTimeLapse - seconds required!", SetTimeLapse},
    {"ShowTutorial", "", 1, "Tutorial id is required!",
     [](const Words& words) -> std::string {
         TutorialManager::Instance().ShowTutorial(words.Int(0), false);
         return "done";
     }},
    {"SetSpinPoints", "", 1, "Spins amount is required!", SetSpinPoints},
    {"SetWinStack", "", 1, "Stack is required!",
     [](const Words& words) -> std::string { return Cheats().SetWinStack(words.Int(0)), "Done"; }},
    {"SetStartBonuses", "Выбор стартовых бустеров [Номер бустера] [Вкл/Выкл]", 1, "Bonuses number is required!",
     SetStartBonuses},
    {"SetStartBonusesAll", "Выбор всех стартовых бустеров", 0, "", SetStartBonusesAll},
    {"SetLang", "Set language", 1, "Lang name is required!", SetLang},
    {"GiveEndlessStartBooster1", "", 1, "Minutes amount is required!", GiveEndlessStartBooster<1>},
    {"GiveEndlessStartBooster2", "", 1, "Minutes amount is required!", GiveEndlessStartBooster<2>},
    {"GiveEndlessStartBooster3", "", 1, "Minutes amount is required!", GiveEndlessStartBooster<3>},
    {"RemoveEndlessStartBooster", "", 1, "Booster number (1/2/3) is required!", RemoveEndlessStartBooster},
    {"GiveEndlessX2", "", 1, "Minutes amount is required!",
     [](const Words& words) -> std::string {
         return Cheats().GiveEndlessMultiplierX2(words.Int(0)), "Endless X2 given";
     }},
    {"RemoveEndlessX2", "", 0, "",
     [](const Words&) -> std::string { return Cheats().RemoveEndlessMultiplierX2(), "Endless X2 removed"; }},
    {"AddGold", "Add money to user", 1, "Amount is required!",
     [](const Words& words) { return Cheats().AddMoney(words.Int(0)), words.Text(0) + " gold added"; }},
    {"TryShowAd", "Try Show Web Gl Ad", 0, "", TryShowAd},
    {"TryShowRewardAd", "Try Show Reward Web Gl Ad", 0, "", TryShowRewardAd},
    {"AddMoves", "Add moves to user", 1, "Amount is required!", AddMoves},
    {"AddLive", "Add lives to user", 1, "Amount is required!",
     [](const Words&) -> std::string { return "Lives can't be added"; }},
    {"GiveBooster", "Add booster to user", 1, "Type is required!", GiveBooster},
    {"GiveStartBooster", "Add booster to user", 1, "Index (1/2/3) is required!", GiveStartBooster},
    {"ResetAllBooster", "Reset boosters", 0, "", ResetAllBooster},
    {"SetUserGameLevel", "Установить номер м3 уровня игрока", 1, "Требуется номер уровня!", SetUserGameLevel},
    {"SetUserGameMaxLevel", "SetUserMaxLevel", 0, "",
     [](const Words& words) { return Cheats().SetUserGameLevel(LevelCount() - words.Int(0) + 1), std::string(); }},
    {"SetLastGameLevel", "Установить последний уровень", 0, "",
     [](const Words&) { return Cheats().SetUserGameLevel(LevelCount()), std::string(); }},
    {"OpenLevel", "Open level with number", 1, "Level number is required!", OpenLevel},
    {"UnlockBoosters", "Unlocked boosters", 0, "", ForceBoosters<true>},
    {"LockBoosters", "Locked boosters", 0, "", ForceBoosters<false>},
    {"Copy", "", 0, "",
     [](const Words&) {
         // The console prints a line before running it, so the copied text ends with the Copy
         // command itself.
         Machine().device->SetClipboard(Console::Instance().WholeText());
         return std::string();
     }},
    {"Close", "", 0, "", [](const Words&) { return Console::Instance().Toggle(), std::string(); }},
    {"ShowPopup", "Показать попап [Тип_попапа]", 1, "Требуется тип попапа!", ShowPopup},
};

} // namespace game

/*
 * Runs the developer windows that change the player's goods, level, clock, offers and map fields,
 * or wipe the account. The work is passed on to `CheatController`, `ConsoleCommands`,
 * `OffersManager` or the server. The level and clock windows close themselves once their change is
 * accepted; a `CommandError` is logged and leaves them open. The map window and its step buttons
 * meet in the `ended` signal of the text fields, through which a stepped number is brought back
 * into range.
 */
#include "tools/panels/PlayerWindows.h"

#include "commerce/offers/OffersManager.h"
#include "engine/Platform.h"
#include "engine/platform/Log.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "level/tutorial/TutorialManager.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"
#include "tools/cheats/CheatController.h"
#include "tools/cheats/ConsoleCommands.h"
#include "tools/panels/TimeLapse.h"

namespace game {

static const engine::Register<AddEntitiesCheatButton, OffersDataWindow, CheatStartOfferButton, ResetDataWindow,
                              SelectLevelWindow, TimeCorrectionWindow, CompareServerTimeButton, MetaEditWindow,
                              NumberStepButton>
    known;

static void CloseWindow(const CheatWindow& window) {
    window.Owner().GetInParents<DeveloperTools>()->ToggleWindowTool(window.Name());
}

// --- what the player has

void AddEntitiesCheatButton::OnClick() {
    using enum EntitiesType;
    auto& cheats = CheatController::Instance();
    auto run = [](const char* command, const CommandWords& words) { ConsoleCommands::Run(command, words); };
    switch (entity) {
        case Gold50:
            return cheats.AddMoney(50000);
        case Cups5:
            return cheats.AddCups(5);
        case ResetGold:
            return cheats.SetMoney(0);
        case ResetStars:
            return cheats.SetStars(0);
        case StartBooster1:
            return run("GiveStartBooster", {"1", "10"});
        case StartBooster2:
            return run("GiveStartBooster", {"2", "10"});
        case StartBooster3:
            return run("GiveStartBooster", {"3", "10"});
        case Hammer:
            return run("GiveBooster", {"Hammer", "10"});
        case Hand:
            return run("GiveBooster", {"Hand", "10"});
        case Rake:
            return run("GiveBooster", {"HorizontalLine", "10"});
        case Chainsaw:
            return run("GiveBooster", {"VerticalLine", "10"});
        case ResetBoosters:
            return run("ResetAllBooster", {});
        case UnlockBoosters:
            // Raises the level to 7 and never lowers it: a player at 5 goes to 7, one at 9 stays.
            if (UserDataManager::UserData().gameLevel < 7) run("SetUserGameLevel", {"7"});
            return;
        default:
            engine::LogError("Nothing is known to do for ", engine::EnumName(entity));
    }
}

// --- offers

void OffersDataWindow::Awake() {
    for (const Offer& offer : XMLUtil::LoadXmlData<OffersData>("offersData").offers)
        if (auto* made = button.Make(GetWorld(), buttonsContainer.Get()))
            made->Get<CheatStartOfferButton>()->Init(offer);
}

void OffersDataWindow::OnEnable() {
    CheatWindow::OnEnable();
    const auto& payments = UserDataManager::UserData().paymentsData;
    float sum = 0;
    int64_t last = 0;
    // The latest payment is sought, whatever their order: 1.5 paid at time 100 and 2.5 at time 50
    // give a sum of 4 and a last time of 100.
    for (const UserPaymentData& payment : payments) {
        sum += payment.paymentAmount;
        last = std::max(last, payment.paymentTime);
    }
    paymentAmountTf->text.clear();
    if (!payments.empty()) engine::PrintNumber(sum, paymentAmountTf->text);
    paymentCountTf->text = payments.empty() ? "" : std::to_string(payments.size());
    lastPaymentDateTf->text = TimeUtil::TimeToString(last);

    std::string pending;
    for (const Offer& offer : OffersManager::Instance().PendingOffers())
        pending += (pending.empty() ? "" : ", ") + offer.offerID;
    pendingOffersTf->text = pending;
}

void CheatStartOfferButton::Init(const Offer& from) {
    // A copy, so the button does not depend on the list that `Awake` walks.
    offer = from;
    buttonText->text = from.offerID + "\n(" + from.sceneName + ")";
    Owner().SetActive(true);
}

void CheatStartOfferButton::OnClick() { OffersManager::Instance().StartOffer(offer); }

// --- fresh start

void ResetDataWindow::Close() { CloseWindow(*this); }

static void ForgetEverything() {
    auto& world = engine::World::Current();
    InfoWindow::Instance().Show(Localize("Готово"), "Данные удалены. Обновите страницу.");
    world.Get<engine::Templates>().Forget();
    auto& preferences = *world.Get<engine::Platform>().preferences;
    // The tutorial key has to follow `DeleteAll`, which would wipe it, and precede `Save`. The
    // player's data in memory is not cleared here, hence the request to reload the page.
    preferences.DeleteAll();
    preferences.SetInt(TutorialManager::TutorialIsOffKey, 1);
    preferences.Save();
}

void ResetDataWindow::DeletePlayerAccount() {
    Ask<APIMessage>({APIPaths::DELETE_PLAYER_ACCOUNT}, [](const APIMessage&) { ForgetEverything(); });
}

// --- level

void SelectLevelWindow::Select() {
    const std::string& level = textField->Text();
    try {
        ConsoleCommands::Run("SetUserGameLevel", {level.empty() ? "0" : level});
        CloseWindow(*this);
    } catch (const CommandError& error) {
        engine::LogError(error.what());
    }
}

// --- clock

static constexpr int Year = 0, Month = 1, Day = 2, Hour = 3, Minute = 4;

void TimeCorrectionWindow::OnEnable() {
    CheatWindow::OnEnable();
    // 2025-03-05T12:00:00
    std::string now = TimeUtil::TimeNowString(UserDataManager::UserData());
    // Start and length of each part in that text: {5, 2} cuts out `03`, {11, 2} cuts out `12`. The
    // order is that of the fields in `date`.
    constexpr std::pair<int, int> Parts[] = {{0, 4}, {5, 2}, {8, 2}, {11, 2}, {14, 2}};
    for (size_t i = 0; i < date.size(); ++i) {
        date[i]->SetText("");
        date[i]->placeholder->text = now.substr(Parts[i].first, Parts[i].second);
    }
}

void TimeCorrectionWindow::Update() {
    int timeLapse = UserDataManager::UserData().settings->timeLapse;
    UtcTime now = TimeUtil::TimeWithoutTimeLapse();
    timeWithoutLapse->text = TimeUtil::TimeToString(now);
    timeWithLapse->text = TimeUtil::TimeToString(now + std::chrono::seconds(timeLapse));
    timeInformation->text = "Current timeLapse: " + std::to_string(timeLapse);
}

void TimeCorrectionWindow::SetDate() {
    // `date` has to hold exactly five fields: fewer would leave parts unset, more would run past
    // the array.
    int parts[5];
    for (size_t i = 0; i < date.size(); ++i) {
        const std::string& text = date[i]->Text().empty() ? date[i]->placeholder->text : date[i]->Text();
        if (!engine::ParseNumber(text, parts[i])) return engine::LogError("\"", text, "\" is no part of a date");
    }
    using namespace std::chrono;
    year_month_day day{year(parts[Year]), month(parts[Month]), std::chrono::day(parts[Day])};
    // `ok` knows the calendar: 2024-02-29 passes, 2025-02-30 does not.
    if (!day.ok() || parts[Hour] < 0 || parts[Hour] > 23 || parts[Minute] < 0 || parts[Minute] > 59)
        return engine::LogError("There is no such day or time");
    // The seconds stay those of the real clock.
    auto now = floor<minutes>(TimeUtil::TimeWithoutTimeLapse());
    // Measured from the real clock, so the result replaces the old shift instead of adding to it.
    // At 12:00:40, a wish for 13:30 on the same day gives 5400 seconds, and the game's clock then
    // reads 13:30:40.
    Correct(duration_cast<seconds>(sys_days(day) + hours(parts[Hour]) + minutes(parts[Minute]) - now).count());
}

void TimeCorrectionWindow::Add(int seconds) {
    // Added in 64 bits, so that a sum too big for an int reaches `SetTimeLapse` intact: 2147483000
    // + 3600 gives 2147486600.
    Correct(int64_t{UserDataManager::UserData().settings->timeLapse} + seconds);
}

void TimeCorrectionWindow::Correct(int64_t timeLapse) {
    try {
        SetTimeLapse(timeLapse);
        CloseWindow(*this);
    } catch (const CommandError& error) {
        engine::LogError(error.what()); // more than the clock can be moved
    }
}

void CompareServerTimeButton::OnClick() {
    Ask<APIMessage>({APIPaths::CHEAT_GET_SERVER_TIME}, *this, [this](const APIMessage& reply) {
        int64_t server = 0;
        // A reply that is no number leaves the text as it was. The local time is read when the
        // reply comes, not at the press.
        if (!engine::ParseNumber(reply.ContentText(), server)) return;
        text->text = "Local time: " + TimeUtil::TimeNowString(UserDataManager::UserData()) +
                     "\nServer time: " + TimeUtil::TimeToString(server);
        text->Owner().SetActive(true);
    });
}

// --- map

static void Keep(engine::TextField& field, int lowest, int highest) {
    int number = 0;
    // Text that is no number stays as it is. Between 0 and 3, `5` becomes `3`.
    if (engine::ParseNumber(field.Text(), number)) field.SetText(std::to_string(std::clamp(number, lowest, highest)));
}

void MetaEditWindow::Start() {
    for (auto* field : Owner().GetAllBelow<engine::TextField>(true)) {
        // The field that `GetBelow` finds is the place; the others are building levels. Moving the
        // fields about in the scene can therefore swap their ranges.
        bool isPlace = field == Owner().GetBelow<engine::TextField>(true);
        field->ended.Connect(*this, [field, isPlace](const std::string&) {
            // Read at each edit, so a later `maxMetaLevel` counts. It is at least 1 because
            // `std::clamp` needs a highest no lower than its lowest.
            int places = std::max(UserDataManager::Instance().maxMetaLevel, 1);
            Keep(*field, isPlace ? 1 : 0, isPlace ? places : HighestBuildingLevel);
        });
    }
}

void NumberStepButton::OnClick() {
    int number = 0;
    if (!engine::ParseNumber(input->Text(), number)) return;
    input->SetText(std::to_string(number + step));
    // Raised by hand so that `MetaEditWindow` checks the range: in a building field, 3 with a step
    // of 1 is written as 4 and comes back as 3.
    input->ended(input->Text());
}

} // namespace game

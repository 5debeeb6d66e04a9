/*
 * Plays one sitting of a simulated player: starts an unseen game, works through it turn by turn
 * with the pointer, and closes it again. Play repeats Turn, which waits, follows a tutorial, plays
 * the board or presses the button with the greatest urge. NoticeScreen keeps the name of what is
 * in front; presses counted since it came lower the urges, so that other buttons get their turn,
 * and too long a stay ends the sitting. Findings go to the watch, while calendar and books are
 * opened and closed with the game.
 */
#include "Sitting.h"

#include "../drive/Buttons.h"
#include "../drive/LevelHands.h"
#include "Glance.h"
#include "engine/Platform.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/Graphics.h"
#include "engine/platform/FakeDevice.h"
#include "engine/scenes/Scenes.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/dialogs/ConfirmDialogue.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "level/boosters/GameBoostersController.h"
#include "level/popups/StartBoosterButton.h"
#include "level/tutorial/TutorialManager.h"
#include "meta/flow/MetaStateMachine.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/LevelsUtils.h"
#include "playerdata/apicore/PaymentsUtils.h"
#include "playerdata/apicore/UserDataUtil.h"
#include "playerdata/rewards/PendingRewards.h"
#include "server/loading/SceneLoaderCanvas.h"

namespace life {

using namespace game;
using engine::Button;

// Who has fewer keeps them, who has more buys what helps.
static constexpr int FewCoins = 1800, ManyCoins = 5000;
static int Coins() { return UserDataManager::UserData().wallet->moneyAmount; }

// Seed, device, build mode and calendar are all set before the launcher loads, so that the game
// has them, and the life's time, from its first scene on.
Sitting::Sitting(const Person& person, engine::Random& chance, Calendar& calendar, Books& books, Watch& watch)
    : person(person),
      chance(chance),
      calendar(calendar),
      books(books),
      watch(watch),
      program("Mirefold", engine::Program::Unseen) {
    engine::World& world = program.GetWorld();
    world.random.Seed(chance.Range(0, 1'000'000));
    world.Get<engine::Graphics>().drawsFrames = false;
    world.Get<engine::Platform>().device = std::make_unique<engine::FakeDevice>(); // opens no pages
    world.Get<BuildConfiguration>().buildMode = BuildMode::RELEASE;
    calendar.Open(world.clock);
    world.Get<engine::Scenes>().Load("Launcher");
    driver.Frame();
    books.Open();
    watch.Open(driver);
}

// This body runs while program and driver still exist, which the closing needs: the watch saves
// its last pictures through the driver, and the calendar reads the clock of the world.
Sitting::~Sitting() {
    books.Close();
    watch.Close();
    calendar.Close();
}

void Sitting::Play(int levels) {
    constexpr double Look = 60, Longest = 3600;
    const int begun = books.Today().levelsBegun;
    const engine::Clock& clock = program.GetWorld().clock;
    // One sitting in twenty breaks off after 1 to 100 seconds of the game's clock; the others have
    // an hour.
    const double interrupted = chance.Value() < 0.05f ? chance.Range(1, 100) : Longest;
    // Levels are counted from where the day stood at the start: with 3 begun before and 2 asked
    // for, the sitting ends on the map once 5 are begun. With no level to run, a minute is enough.
    auto isEnough = [&] {
        if (screen != "MainMeta" || SceneLoaderCanvas::Instance().IsClosed()) return false;
        bool playedAll = !UserDataManager::LevelCanBeRun(UserDataManager::UserData());
        return playedAll ? clock.now > Look : books.Today().levelsBegun - begun >= levels;
    };
    while (!fedUp && !isEnough() && clock.now < interrupted) Turn();
    if (clock.now >= Longest) watch.Found("An hour went by without a way to the next level");
    // Asked again because the loop may have ended by the clock, with the player somewhere else
    // than on the map.
    if (!fedUp && isEnough()) CountRewards();
}

// On the map everything that was won has to land in the end.
void Sitting::CountRewards() {
    driver.Wait(15);
    int waiting = PendingRewards::Instance().RewardsAmount();
    if (waiting > 0 && MetaStateMachine::MapIsSeen())
        watch.Found(std::to_string(waiting) + " rewards never reach their counters");
    for (const auto& what : FindStaleTexts(driver)) watch.Found(what);
}

void Sitting::ChangeLanguage() {
    auto languages = LocalizationService::availableLanguages;
    LocalizationService::Instance().SetCurrentLanguage(std::string(chance.Pick(languages)));
}

void Sitting::Turn() {
    if (SceneLoaderCanvas::Instance().IsClosed()) return driver.Wait(0.1f);
    if (FollowTutorial()) return;
    if (IsAtBoard()) return PlayOn();
    auto choices = Choices();
    if (choices.empty()) return TapAnywhere();
    const Choice* best = nullptr;
    float most = 0;
    // Of equal urges the first wins, and one of 0 is never taken, so best may stay null although
    // there are choices. Asking for an urge has effects of its own: it may draw from chance and
    // add to tried.
    for (const Choice& choice : choices)
        if (float urge = Urge(choice); urge > most) most = urge, best = &choice;
    // A new screen is only read in this turn; reading makes it the current one, so that a later
    // turn can press.
    if (best && best->screen != screen)
        Read(best->screen);
    else if (best)
        Press(*best);
    else
        TapAnywhere();
}

// At first, before anything is pressed.
void Sitting::Read(const std::string& newScreen) {
    NoticeScreen(newScreen);
    driver.Wait(1.5f);
    for (const auto& what : FindMisplaced(driver)) watch.Found(what);
}

// --- in a level

bool Sitting::IsAtBoard() const {
    return GameController::ActiveGameField() && Screens::Instance().CurrentScreen() == ScreenType::MainGame &&
           Screens::Instance().ActivePopupsCount() == 0;
}

void Sitting::PlayOn() {
    NoticeScreen("Board");
    if (GameBoostersController::Instance()->SelectedBooster() != BoosterType::None) return AimBooster();
    quiet = drive::Rests() ? quiet + 1 : 0;
    if (quiet < drive::QuietFrames) return driver.Frame();
    quiet = 0;
    // Each rest restarts the patience of NoticeScreen, so a long level isn't taken for a screen
    // that can't be left.
    screenSince = driver.GetWorld().clock.now;
    if (drive::Level().progress.MovesDone() == 0) {
        for (const auto& what : FindMisplaced(driver)) watch.Found(what);
        for (const auto& what : FindHiddenCells(driver)) watch.Found(what);
    }
    if (UseBooster()) return;
    if (!drive::PlayMove(driver, person.skill)) driver.Wait(1);
}

// With few moves left, and not always.
bool Sitting::UseBooster() {
    constexpr int FewMoves = 3;
    // Find goes by these names letter for letter. The first letter of the last one is Cyrillic, so
    // typing it anew in Latin would make it a different name.
    constexpr std::pair<BoosterType, std::string_view> buttons[] = {{BoosterType::Hammer, "Hummer"},
                                                                    {BoosterType::Hand, "Hand"},
                                                                    {BoosterType::HorizontalLine, "Rake"},
                                                                    {BoosterType::VerticalLine, "Сhainsaw"}};
    if (drive::Level().progress.MovesLeft() > FewMoves || chance.Value() < 0.5f) return false;
    auto [type, name] = buttons[chance.Range(0, 4)];
    const BoosterStock& stock = UserDataManager::Instance().boosters;
    if (!stock.BoosterUnlocked(type) || stock.GetBoosterAmount(type) <= 0) return false;
    // This only selects the booster; the next turn at the board finds it selected and aims it.
    driver.Click(driver.OnScreen(driver.Find(std::string(name))));
    driver.Wait(0.5f);
    return true;
}

void Sitting::AimBooster() {
    if (GameBoostersController::Instance()->SelectedBooster() == BoosterType::Hand) {
        driver.Click(driver.OnScreen(driver.Find("ReshuffleButton")));
        return driver.Wait(1);
    }
    const LevelProgress& progress = drive::Level().progress;
    std::vector<const CellData*> targets, wanted;
    for (const CellData& cell : drive::Field().Data().cellsData) {
        if (!cell.exist || !cell.itemData || cell.Holds(GameItem::Snail)) continue; // a snail fears no hammer
        targets.push_back(&cell);
        if (progress.ContainsGoal(cell.itemData->gameItem, cell.itemData->itemColor)) wanted.push_back(&cell);
    }
    // Cells that count for a goal go first; without one, the pick is among all the targets.
    if (!wanted.empty()) targets = wanted;
    driver.Click(drive::PixelOf(driver, *chance.Pick(targets)));
    driver.Wait(0.5f);
}

// --- elsewhere

bool Sitting::FollowTutorial() {
    const auto& tutorials = TutorialManager::Instance();
    const auto& machine = tutorials.Machine();
    if (!tutorials.TutorialIsActive()) return false;
    if (!machine.TutorialIsShow()) {
        driver.Wait(0.1f);
        return true;
    }
    // The step's text is part of the name, so a step with a new text starts its own 90 seconds.
    NoticeScreen("Tutorial " + std::to_string(machine.ActiveTutorial()->id) + " " + machine.Step()->text);
    const std::string& next = machine.Step()->uiContinue;
    if (!next.empty() && driver.GetWorld().FindByName(next))
        driver.Click(driver.OnScreen(driver.Find(next)));
    else if (!drive::Obey(driver))
        TapAnywhere();
    driver.Wait(0.5f);
    return true;
}

// What can be pressed and isn't covered.
std::vector<Sitting::Choice> Sitting::Choices() {
    std::vector<Choice> choices;
    auto& pointer = driver.GetWorld().Get<engine::PointerEvents>();
    for (Button* button : drive::ButtonsInSight(driver)) {
        engine::Object* touched = pointer.ElementAt(driver.OnScreen(button->Owner()));
        if (!button->IsUsable() || !touched || touched->GetInParents<Button>() != button) continue;
        auto* above = button->Owner().GetInParents<ScreenBase>();
        std::string place = above ? std::string(engine::EnumName(above->Type())) : button->Owner().Top().name;
        choices.push_back({button, place, button->Owner().name});
        watch.Saw(choices.back().FullName());
    }
    return choices;
}

// The more, the sooner it is pressed. Each press makes the next one less likely, so that nobody goes in circles.
float Sitting::Urge(const Choice& choice) {
    static const std::map<std::string_view, float> urges = {{"Accept", 9},
                                                            {"TakeButton", 9},
                                                            {"TakeGoal", 9},
                                                            {"TakeSafeButton", 9},
                                                            {"SeasonPassTakeFreeButton", 9},
                                                            {"Spin", 9},
                                                            {"ContinueButton", 7},
                                                            {"PlayButton", 7},
                                                            {"OkButton", 6},
                                                            {"MetaPlayButton", 4},
                                                            {"LeaveButton", 3},
                                                            {"CloseButton", 2},
                                                            {"DeclineButton", 1},
                                                            {"DeleteButton", 0}};
    float urge = 0.1f;
    // The order of the cases matters: bonuses and ConfirmButton are settled before curiosity has a
    // say, so it can't override what the player wants to use or can pay.
    if (auto* bonus = choice.button->Owner().Get<StartBoosterButton>())
        urge = !bonus->IsSelected() && WantsBonus(bonus->Index()) ? 8 : 0;
    else if (choice.name == "ConfirmButton")
        urge = CanPay(choice) ? 9 : 0;
    else if (choice.name == "BuyButton" && !choice.screen.starts_with("Default"))
        urge = Coins() >= (choice.screen == "GameOver" ? FewCoins : ManyCoins) ? 8 : 0;
    else if (IsCuriousAbout(choice, urges.contains(choice.name)))
        urge = 10;
    else if (auto known = urges.find(choice.name); known != urges.end())
        urge = known->second;
    // TakeButton falls from 9 to 2.25 after one press and to 1.29 after two, which lets
    // CloseButton with its 2 go first. The count goes by the name alone and starts anew with the
    // screen.
    return urge / static_cast<float>(1 + 3 * pressed[choice.name]);
}

// What nobody has pressed yet, and once in a while what isn't known for anything.
bool Sitting::IsCuriousAbout(const Choice& choice, bool isKnown) {
    if (choice.name == "DeleteButton" || chance.Value() >= person.curiosity) return false;
    // The watch keeps its presses beyond this sitting, while tried ends with it: a button without
    // a known urge can get one more go in each sitting. That go is used up by asking, even if
    // another button wins the turn.
    return !watch.WasPressed(choice.FullName()) || (!isKnown && tried.insert(choice.FullName()).second);
}

// Some are kept for the levels that are known to be hard.
bool Sitting::WantsBonus(int index) const {
    constexpr int Many = 6;
    const UserData& player = UserDataManager::UserData();
    int has = *player.boosters->StartBonusAmount(index);
    bool isHard = LevelsUtils::LevelIsHard(UserDataUtil::GetLevelIdToRun(player), LevelsUtils::MovesData());
    // With 7 in stock one is used on any level; with 1 to 6 only on a hard one, where 5000 coins
    // will do even with none.
    return isHard ? has > 0 || Coins() >= ManyCoins : has > Many;
}

// The store has named a price, and asks.
bool Sitting::CanPay(const Choice& question) const {
    constexpr int64_t Week = 7LL * 24 * 3600 * 1000;
    auto* dialogue = question.button->Owner().GetInParents<ConfirmDialogue>();
    auto* text = dialogue ? dialogue->Owner().GetBelow<engine::Text>() : nullptr;
    size_t price = text ? text->text.find('$') : std::string::npos;
    if (price == std::string::npos) return false;
    float paid = PaymentsUtils::HasPaymentsByPeriod(UserDataManager::UserData(), Week);
    // With 5 a week and 2.99 already paid, a price of 1.99 makes 4.98 and passes; another 1.99
    // would make 6.97 and doesn't.
    return paid + std::stof(text->text.substr(price + 1)) <= person.moneyAWeek;
}

// Multiplying first makes the order count: the same texts in another sequence give another value.
static size_t With(size_t seen, const std::string& more) { return seen * 31 + std::hash<std::string>()(more); }

// Some buttons only shake a lock.
static size_t HowItStands(const engine::Object& object) {
    size_t seen = 0;
    for (const auto& part : object.Children())
        seen = With(seen + HowItStands(*part),
                    std::to_string(part->LocalRotation()) + std::to_string(part->LocalScale().x));
    return seen;
}

// What is written and drawn, but for numbers: clocks run by themselves.
static size_t WhatIsSeen(engine::World& world) {
    size_t seen = 0;
    for (auto* text : world.FindAll<engine::Text>()) {
        // Both "10:25" and "10:24" leave ":", so a clock that ticks is no change.
        std::string letters = text->text;
        std::erase_if(letters, [](unsigned char letter) { return std::isdigit(letter); });
        seen = With(seen, letters);
    }
    for (auto* image : world.FindAll<engine::Image>()) seen = With(seen, image->Owner().name);
    return seen;
}

void Sitting::Press(const Choice& choice) {
    NoticeScreen(choice.screen);
    ++pressed[choice.name];
    engine::World& world = driver.GetWorld();
    const std::string name = choice.FullName();
    const bool leaves = choice.name == "CloseButton";
    // After CloseButton the last popup stays remembered, so that the same one coming up again is
    // reported as coming twice.
    if (!leaves) watch.PlayerMovedOn();
    auto& device = static_cast<engine::FakeDevice&>(*world.Get<engine::Platform>().device);
    // The press may remove the button, so it is held by a reference that can be tested afterwards.
    const engine::Ref<Button> button = *choice.button;
    auto whatIs = [&] {
        return WhatIsSeen(world) + (button ? HowItStands(button->Owner()) : 0) + device.openedAddresses.size();
    };
    const size_t before = whatIs();
    // The watch notes nothing then, but the count in pressed has already grown, so the urge drops
    // all the same.
    if (!drive::Answers(driver, *choice.button)) return;
    constexpr float ForAnimations = 0.3f, Patience = 1.5f;
    bool changed = false;
    // Waits up to 1.5 seconds for a first change. Once there is one, the limit is 0.3 seconds from
    // the start: a change at 0.1 is followed by two more steps, one at 0.8 ends the loop at once.
    for (float waited = 0; waited < (changed ? ForAnimations : Patience); waited += 0.1f) {
        driver.Wait(0.1f);
        changed |= whatIs() != before;
    }
    watch.Pressed(name, changed);
}

void Sitting::TapAnywhere() {
    engine::Vec2 window = driver.GetWorld().Get<engine::Display>().Size();
    const engine::Vec2 place = window * engine::Vec2{0.5f, chance.Range(0.05f, 0.95f)};
    const engine::Object* touched = driver.GetWorld().Get<engine::PointerEvents>().ElementAt(place);
    if (touched && touched->GetInParents<Button>()) watch.PlayerMovedOn(); // a locked map answers it later
    driver.Click(place);
    driver.Wait(0.3f);
    // The same name again starts nothing anew, so taps in vain use up the patience for the screen.
    NoticeScreen(screen);
}

void Sitting::NoticeScreen(const std::string& now) {
    constexpr double Patience = 90;
    double time = driver.GetWorld().clock.now;
    if (now != screen) {
        screen = now;
        screenSince = time;
        pressed.clear();
    }
    // A screen first noticed at second 100 is reported from second 190 on; fedUp then ends the
    // loop in Play.
    if (time - screenSince < Patience) return;
    watch.Found(screen + " can't be left");
    fedUp = true;
}

} // namespace life

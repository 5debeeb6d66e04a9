/*
 * Carries the board's reports and booster requests to the objects that handle them, and keeps no
 * state of its own. Points go to the score controller, item counts to live events, and made
 * bonuses and killed chips straight into the player's counters. Booster calls look up the
 * GameBoostersController singleton anew. Where it is missing, the queries answer None or false and
 * a cancel does nothing, but the started, used, hammer and line calls need it to exist.
 */
#include "items/deformations/ViewDeformationController.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "level/boosters/GameBoostersController.h"
#include "playerdata/UserDataManager.h"

// What the board reports while it plays, passed on to whoever counts it, and what it asks of the boosters.
namespace game {

using engine::Vec2;

void GameController::ShowPoints(int points, ItemColor color, Vec2 position, float delay) {
    score->ShowPoints(points, color, position, delay);
}

void GameController::CountGameItemInit(GameItem kind, Vec2, int amount) { events->CountGameItemInit(kind, amount); }
// Position and delay end here, so a kill is passed on at once even when its delay is above zero.
void GameController::CountGameItemKill(GameItem kind, ItemColor color, Vec2, int amount, float) {
    events->CountGameItemKill(kind, color, amount);
}
void GameController::CountGameItemAffectedByRainbow(Vec2, int amount) {
    events->CountGameItemAffectedByRainbow(amount);
}

void GameController::CountBonusMade(GameItem kind) {
    GameCounters& counters = UserDataManager::Instance().gameCounters;
    switch (kind) {
        case GameItem::LineHorizontal:
            ++counters.matchHorizontal;
            break;
        case GameItem::LineVertical:
            ++counters.matchVertical;
            break;
        case GameItem::Bomb:
            ++counters.match5;
            break;
        case GameItem::BigBomb:
            ++counters.match6;
            break;
        case GameItem::MegaBomb:
            ++counters.match7;
            break;
        // Kinds without a counter of their own change nothing.
        default:
            break;
    }
}

void GameController::CountChipKill(ItemColor color) {
    // Indexed by the numeric value of the colour, so the order must follow ItemColor: value 2
    // raises chipRed.
    static constexpr int GameCounters::*chips[] = {&GameCounters::chipBlue,   &GameCounters::chipGreen,
                                                   &GameCounters::chipRed,    &GameCounters::chipViolet,
                                                   &GameCounters::chipYellow, &GameCounters::chipOrange};
    // None has no entry and is skipped. Any other value is used as an index unchecked, so a new
    // colour needs an entry too.
    if (color != ItemColor::None) ++(UserDataManager::Instance().gameCounters.*chips[static_cast<int>(color)]);
}

// --- boosters

static GameBoostersController* Boosters() { return GameBoostersController::Instance(); }

GameItem GameController::TakeSelectedItem() { return LevelHandover::Instance().takePickedBonus(); }

BoosterType GameController::SelectedBooster() const {
    return Boosters() ? Boosters()->SelectedBooster() : BoosterType::None;
}
bool GameController::BoosterActivated() const { return Boosters() && Boosters()->BoosterActivated(); }
void GameController::BoosterStarted() { Boosters()->BoosterStarted(); }
void GameController::BoosterUsed() { Boosters()->BoosterUsed(); }
void GameController::BoosterCancel() {
    // During a tutorial a cancel is ignored, so the chosen booster stays chosen.
    if (Boosters() && !TutorialIsActive()) Boosters()->BoosterCancel();
}
void GameController::CreateHammerAnimation(Vec2 position, std::function<void()> onHit) {
    Boosters()->CreateHammerAnimation(position, std::move(onHit));
}
float GameController::ActivateLineBooster(CellData& cell, bool horizontal) {
    return Boosters()->ActivateLineBooster(cell, horizontal);
}

void GameController::ShowHand(ItemData& item, float time) {
    // An empty view, or one that isn't a component, gives null, and then no hand appears.
    auto* picture = dynamic_cast<engine::Component*>(item.view.Get());
    if (!picture || !Boosters()) return;
    auto* deformations = picture->Owner().GetBelow<ViewDeformationController>();
    Boosters()->CreateHandBooster(deformations ? deformations->View() : picture->Owner(), time);
}

} // namespace game

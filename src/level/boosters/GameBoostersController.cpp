/*
 * Runs a booster from the press to the bill. ActivateBooster selects one, disables the buttons
 * and, outside a tutorial, lays a mask over the field; the hand goes on to its window, the others
 * to the hammer or line methods. From there the way leads either through BoosterCancel, which
 * costs nothing, or through BoosterUsed, which clears the selection and charges the player. Both
 * have to undo what ActivateBooster set up. Beside that, one missing booster is kept on offer for
 * an advert.
 */
#include "level/boosters/GameBoostersController.h"

#include "board/Tuning.h"
#include "board/input/InputManager.h"
#include "engine/input/Input.h"
#include "engine/platform/Log.h"
#include "engine/text/Text.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/widgets/PortraitPlace.h"
#include "items/config/GameConfiguration.h"
#include "level/GameController.h"
#include "level/LevelHandover.h"
#include "level/boosters/BoosterEffects.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/apicore/PaymentsUtils.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

using engine::Vec2;

static const engine::Register<GameBoostersController> known;

static constexpr BoosterType allBoosters[] = {BoosterType::Hammer, BoosterType::Hand, BoosterType::HorizontalLine,
                                              BoosterType::VerticalLine};

// May be asked before a level or field exists; the answer is then no. Three things stand in the
// way: a level already decided, which includes being out of moves, an entrance that still plays,
// and a busy board.
bool GameBoostersController::CanUseBoosters() {
    const GameController* level = GameController::Instance();
    GameField* field = GameController::ActiveGameField();
    if (!level || !field) return false;
    const LevelProgress& progress = level->progress;
    bool decided = progress.GameOver() || progress.CurrentGoalsComplete() || progress.MovesOut();
    bool enters = !level->LevelAppearanceComplete() || !level->FieldAppearanceComplete();
    bool boardWaits = level->FieldPartChangeInProcess() || field->shuffle.shuffleInProcess ||
                      field->startBonuses.startBonusesInProcess || field->colorBombs.ColorBombActivated();
    return !decided && !enters && !boardWaits && field->calm.FieldIsCalm(false);
}

void GameBoostersController::Awake() {
    SceneController::Awake();
    AdsPort::Instance().rewardedChanged.Connect(*this, [this](VideoAdPlacement placement) {
        UpdateRewardButtonState(placement, AdsPort::Instance().rewardedAvailable(placement), true);
    });
}

void GameBoostersController::Start() {
    constexpr auto placement = VideoAdPlacement::Meta;
    // Awake subscribes to changes; the state at the beginning is fetched here, without the sound.
    UpdateRewardButtonState(placement, AdsPort::Instance().rewardedAvailable(placement), false);
}

void GameBoostersController::Update() {
    // After a cancel the buttons stay off until the pointer is let go; BoosterUsed switches them
    // on by itself at once.
    if (!enableButtonsOnMouseUp || !GetWorld().Get<engine::Input>().Primary().Button().released) return;
    enableButtonsOnMouseUp = false;
    SetButtonsInteractable(true);
    SetDeactivateObjectsActive(true);
}

// --- choosing

void GameBoostersController::ActivateBooster(GameBoosterActivationButton& newButton) {
    if (boosterActivated) return;
    if (selectedBooster == newButton.BoosterType()) return BoosterCancel();
    const GameController* level = GameController::Instance();
    if (!level || level->progress.CurrentGoalsComplete() || level->progress.GameOver()) return;
    GameController::ActiveGameField()->hints.BreakMoveHelp();
    if (auto* input = GetWorld().Find<InputManager>()) input->UnselectCell();

    Select(newButton.BoosterType(), &newButton);
    SetButtonsInteractable(false);
    SetDeactivateObjectsActive(false);
    if (selectedBooster == BoosterType::Hand) AskForReshuffle();
    if (!TutorialPort::Instance().isActive()) SetMask(true);
}

void GameBoostersController::Select(BoosterType type, GameBoosterActivationButton* newButton) {
    // The old button goes first: it gets its resting tint back before the new one stores its own,
    // even if both are the same. Passing None with a null button just clears the choice.
    if (button) button->SetSelected(false);
    selectedBooster = type;
    button = newButton;
    if (button) button->SetSelected(true);
}

void GameBoostersController::BoosterCancel() {
    // A tutorial step can't be backed out of, and without a selection there is nothing to undo, so
    // a stray call doesn't touch the buttons.
    if (TutorialPort::Instance().isActive() || selectedBooster == BoosterType::None || boosterActivated) return;
    Select(BoosterType::None, nullptr);
    HideHandConfirmationWindow();
    SetMask(false);
    enableButtonsOnMouseUp = true;
}

void GameBoostersController::SetButtonsInteractable(bool on) {
    for (const auto& each : boostersButtons) each->SetInteractable(on);
}

void GameBoostersController::SetDeactivateObjectsActive(bool on) {
    for (const auto& object : objectsDeactivateOnConfirm) object->SetActive(on);
}

void GameBoostersController::SetMask(bool on) {
    constexpr float FadeTime = 0.3f;
    if (on && !mask) mask = fieldMask.Make(GetWorld());
    if (on || !mask) return;
    mask->Get<engine::Animator>()->SetTrigger("Hide");
    mask->Destroy(FadeTime);
    // Forgotten at once although it fades for another 0.3 seconds, so a booster chosen meanwhile
    // gets a mask of its own.
    mask = nullptr;
}

// --- the hand

void GameBoostersController::AskForReshuffle() {
    confirmationWindow->Owner().SetActive(true);
    auto accept = [this] {
        // The order of charging matters little to the picture, but BoosterUsed needs
        // selectedBooster still set to know that it was the hand. The mixing is left to MixBoard's
        // callback.
        HandBoosterAppearance();
        BoosterUsed();
    };
    confirmationWindow->Init(accept, [this] { BoosterCancel(); });
}

void GameBoostersController::HideHandConfirmationWindow() {
    confirmationWindow->DeInit();
    confirmationWindow->Owner().SetActive(false);
}

void GameBoostersController::HandBoosterAppearance() {
    engine::Object* hand = boosterHandPrefab.Make(GetWorld());
    if (!hand) return;
    hand->Get<GameBoosterHand>()->MixBoard([] {
        SoundSheduler::Play("r_m3_booster_magicStick_snd");
        // Looked up when the callback runs, since the field may be gone by then.
        if (GameField* field = GameController::ActiveGameField()) field->shuffle.BonusShuffle();
    });
}

void GameBoostersController::CreateHandBooster(engine::Object& piece, float disappearTime) {
    engine::Object* hand = boosterHandPrefab.Make(GetWorld(), &piece);
    if (!hand) return;
    hand->SetLocalPosition({-0.1f, 0});
    hand->Get<GameBoosterHand>()->HoldFor(disappearTime);
}

// --- the hammer and the lines

void GameBoostersController::CreateHammerAnimation(Vec2 position, std::function<void()> onHitAction) {
    constexpr Vec2 BesideTheAim{0.2f, -1.2f};
    SoundSheduler::Play("r_m3_booster_hammer_snd");
    engine::Object* hammer = boosterHammerPrefab.Make(GetWorld());
    // Without a hammer to swing, the hit is carried out at once instead of being lost.
    if (!hammer) return onHitAction();
    hammer->SetPosition(position + BesideTheAim);
    hammer->Get<GameBoosterHammer>()->Init(std::move(onHitAction));
}

static LineFlight FlightAlong(Vec2 firstCell, bool horizontal) {
    // In world units. A row whose first cell lies at y 2 is flown along y 1.75, from x -6 to 5.9;
    // a column keeps the cell's x and is flown upward from -5.5 to 7.
    constexpr float Left = -6, Right = 5.9f, Bottom = -5.5f, Top = 7, BelowMiddle = 0.25f;
    const GameParameters& tuning = Tuning();
    if (horizontal)
        return {{Left, firstCell.y - BelowMiddle},
                {Right, firstCell.y - BelowMiddle},
                tuning.lineHorizontalBoosterActivationDelay,
                tuning.lineHorizontalBoosterMoveTime,
                Look().horizontalBonusVelocityCurve};
    return {{firstCell.x, Bottom},
            {firstCell.x, Top},
            tuning.lineVerticalBoosterActivationDelay,
            tuning.lineVerticalBoosterMoveTime,
            Look().verticalBonusVelocityCurve};
}

float GameBoostersController::ActivateLineBooster(CellData& selectedCell, bool horizontal) {
    if (!selectedCell.exist) return 0;
    GameField& field = *GameController::ActiveGameField();
    const CellList cells = GetWholeLine(field.Data(), selectedCell, horizontal);
    // The front cell is the left or lower end of the line, so the flight is the same whichever
    // cell of it was tapped.
    const LineFlight flight = FlightAlong(field.ToWorld(cells.front()->position), horizontal);

    SoundSheduler::Play(horizontal ? "r_m3_booster_bow_snd" : "r_m3_booster_canon_snd");
    engine::Object* flying = (horizontal ? boosterHorizontalLine : boosterVerticalLine).Make(GetWorld());
    engine::Object* atTheEnd =
        (horizontal ? boosterHorizontalLineDownPart : boosterVerticalLineDownPart).Make(GetWorld());
    // This block is for the pictures: if either template makes nothing, the hits below still
    // happen at the same times.
    if (flying && atTheEnd) {
        auto& arrow = *flying->Get<GameBoosterLine>();
        arrow.Init(flight);
        // The extra part stands where the arrow ends in a row, but where it starts in a column.
        // The horizontal one is also told the moment of arrival: a delay of 0.2 and a move time of
        // 0.5 give 0.7.
        atTheEnd->SetPosition(horizontal ? flight.target : flight.start);
        if (horizontal)
            atTheEnd->Get<GameBoosterHorizontalPart>()->Init(arrow, flight.delay + flight.moveTime);
        else
            atTheEnd->Get<GameBoosterVerticalPart>()->Init();
    }
    return HitLine(field, cells, horizontal, flight);
}

// --- spent

void GameBoostersController::BoosterUsed() {
    if (selectedBooster == BoosterType::None) return;
    // Copied first, because Select wipes selectedBooster and UseBooster needs the type at the end.
    // A second call finds None and returns, so one use is charged once.
    BoosterType used = selectedBooster;
    Select(BoosterType::None, nullptr);
    HideHandConfirmationWindow();
    SetMask(false);
    SetButtonsInteractable(true);
    SetDeactivateObjectsActive(true);
    boosterActivated = false;
    UseBooster(used);
}

static int& UseCounter(GameCounters& counters, BoosterType type) {
    switch (type) {
        case BoosterType::Hand:
            return counters.useHand;
        case BoosterType::HorizontalLine:
            return counters.useHorizontalLine;
        case BoosterType::VerticalLine:
            return counters.useVerticalLine;
        default:
            return counters.useHammer;
    }
}

void GameBoostersController::UseBooster(BoosterType type) {
    if (LevelHandover::Instance().editorPlayMode) return; // trying a level out costs nothing
    constexpr auto placement = VideoAdPlacement::Meta;
    auto& player = UserDataManager::Instance();
    // Recorded here before the server is asked. A good answer just refreshes the advert offer,
    // since this may have been the last booster of its kind.
    player.UseBooster(type);
    ++UseCounter(player.gameCounters, type);
    Ask<APIMessage>(
        {APIPaths::USE_BOOSTER, {{"used_booster", static_cast<int>(type)}}}, *this,
        [this](const APIMessage&) {
            UpdateRewardButtonState(placement, AdsPort::Instance().rewardedAvailable(placement), true);
        },
        // It has been used all the same; the next answer that brings the boosters puts the number right.
        [](const APIReply& reply) { engine::LogError("The server didn't take the booster: ", reply.ToString()); });
}

// --- one for a film

bool GameBoostersController::CanWatchAd() {
    const auto& player = UserDataManager::Instance();
    if (LevelHandover::Instance().editorPlayMode || PaymentsUtils::HasPayments(player.userData)) return false;
    return std::ranges::any_of(allBoosters,
                               [&](BoosterType type) { return player.boosters.GetBoosterAmount(type) == 0; });
}

BoosterType GameBoostersController::GetRandomBoosterForReward() {
    std::vector<BoosterType> missing;
    for (BoosterType type : allBoosters)
        if (UserDataManager::Instance().boosters.GetBoosterAmount(type) == 0) missing.push_back(type);
    // Not empty here: the single caller has just had CanWatchAd confirm a kind with 0 left.
    // Amounts of 0, 2, 0 and 1, in the order of allBoosters, leave the hammer and the horizontal
    // line to pick from.
    return GetWorld().random.Pick(missing);
}

void GameBoostersController::UpdateRewardButtonState(VideoAdPlacement placement, bool ready, bool soundNeed) {
    if (placement != VideoAdPlacement::Meta) return;
    engine::Object& offer = gameRewardedBoosterButton->Owner();
    if (!ready || !CanWatchAd()) return offer.SetActive(false);
    // Kept from one refresh to the next, so the offer doesn't switch to another booster while it
    // stands; RewardedVideoEnded clears it.
    if (boosterForReward == BoosterType::None) boosterForReward = GetRandomBoosterForReward();
    gameRewardedBoosterButton->SelectBooster(boosterForReward);
    offer.SetActive(true);
    if (soundNeed) SoundSheduler::Play("b_bubble_tap_snd");
}

void GameBoostersController::RewardedVideoEnded() {
    // Passing false hides the offer and returns before the sound, whatever the last argument says.
    UpdateRewardButtonState(VideoAdPlacement::Meta, false, true);
    boosterForReward = BoosterType::None;
}

void GameBoostersController::ShowBoosterUnavailableHint(int openLevel, const engine::Object& tapped) {
    Say(*unavailableHint->GetBelow<engine::Text>(true), "BoosterUnavailableHint116", openLevel);
    unavailableHint->SetActive(false);
    // In a tall window they stand in a row, and it has its place above them.
    if (!PortraitPlace::IsPortrait(GetWorld()))
        unavailableHint->SetPosition({unavailableHint->Position().x, tapped.Center().y});
    unavailableHint->SetActive(true);
}

} // namespace game

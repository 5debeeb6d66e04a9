/*
 * Runs the search for an opponent while the curtain is closed. The roll needs both the half second
 * before ReadyForScroll and the loaded data, and whichever comes last calls Scroll. The scroller
 * then leads to CompetitorFound and, after a short pause, to SetShowComplete. If there are no data
 * after five seconds, GiveUpWaiting completes the show without a roll.
 */
#include "level/race/SceneLoaderCompetitionBar.h"

#include "engine/input/Input.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/sound/SoundSheduler.h"
#include "level/race/LevelRace.h"
#include "server/client/CompetitionDataLoader.h"

namespace game {

static const engine::Register<SceneLoaderCompetitionBar, CompetitionBarScroller> known;

static CompetitionDataLoader& Loader() { return CompetitionDataLoader::Instance(); }

void SceneLoaderCompetitionBar::Show() {
    constexpr float CloudsMeet = 0.5f, Patience = 5;
    SetShowInProcess();
    // Drops timers of an earlier run, such as a pending SetHideComplete, which would otherwise
    // fire during this one.
    CancelInvokes();
    readyForScroll = false;
    Say(*textField, "SearchText1");
    opponentNameText->text = "...";
    opponentFrame->sprite = silverFrame;
    Invoke<&SceneLoaderCompetitionBar::ReadyForScroll>(CloudsMeet);
    if (Loader().dataLoaded) return;
    // Connected before the loading starts, so that a completion that comes at once isn't missed.
    Loader().dataLoadingComplete.Connect(*this, [this] {
        Loader().dataLoadingComplete.Disconnect(*this);
        // Data that arrive after 0.2 seconds start nothing here; ReadyForScroll finds them at 0.5.
        if (readyForScroll) Scroll();
    });
    Invoke<&SceneLoaderCompetitionBar::GiveUpWaiting>(Patience);
    Loader().LoadOpponentsData();
}

void SceneLoaderCompetitionBar::ReadyForScroll() {
    baseContainer->SetActive(true);
    baseContainer->Get<engine::Animator>()->SetBool("Show", true);
    readyForScroll = true;
    if (Loader().dataLoaded) Scroll();
}

void SceneLoaderCompetitionBar::GiveUpWaiting() {
    // Keeps late data from starting a roll after the show has been reported complete.
    Loader().dataLoadingComplete.Disconnect(*this);
    if (!Loader().dataLoaded) SetShowComplete();
}

void SceneLoaderCompetitionBar::Scroll() {
    constexpr float Delay = 0.5f, SoundDelay = 0.45f;
    // From here the scroller's callback ends the show, after 0.5 + 0.5 + 2 = 3 seconds unless a
    // tap hurries it.
    CancelInvoke<&SceneLoaderCompetitionBar::GiveUpWaiting>();
    scroller->Scroll(Delay, [this] { CompetitorFound(); });
    SoundSheduler::Play("r_map_opponent_sellection_snd", SoundDelay);
}

void SceneLoaderCompetitionBar::Update() {
    if (scroller->IsRolling() && GetWorld().Get<engine::Input>().Primary().Button().pressed) scroller->Hurry();
}

void SceneLoaderCompetitionBar::CompetitorFound() {
    constexpr float ReadingTime = 0.25f;
    const APICompetitionData opponent = LevelRace::Opponent();
    Say(*textField, "SearchText");
    opponentNameText->text = opponent.opponentName;
    opponentFrame->sprite = opponent.opponentGold ? goldFrame : silverFrame;
    Invoke<&SceneLoaderCompetitionBar::SetShowComplete>(ReadingTime);
}

void SceneLoaderCompetitionBar::Hide() {
    constexpr float HidingTime = 0.5f;
    SetHideInProcess();
    baseContainer->Get<engine::Animator>()->SetBool("Show", false);
    // Completion follows a fixed time and not the animator, so a longer hiding animation needs a
    // longer HidingTime.
    Invoke<&SceneLoaderCompetitionBar::SetHideComplete>(HidingTime);
}

} // namespace game

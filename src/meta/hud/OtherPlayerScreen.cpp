/*
 * Plays a visit to another player, from the garden to the result. Fill resets the screen and
 * starts one of two routines: an attack throws its balloons and finishes by itself, while a theft
 * shows crosses and waits for the player. Each dig goes through BeginDigging and EndDigging, which
 * hands out the next find. Both ways end in Finish, which shows the result, and a press closes the
 * screen once the hint to tap is visible.
 */
#include "meta/hud/OtherPlayerScreen.h"

#include <numeric>

#include "engine/input/Input.h"
#include "engine/text/RichText.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "foundation/sound/SoundSheduler.h"
#include "foundation/tweens/UIAnimations.h"

namespace game {

static const engine::Register<OtherPlayerScreen, AttackStealScreenAvatarPanel> known;

// --- the face

void AttackStealScreenAvatarPanel::DefaultView(const OtherPlayerData& player) {
    // Remembered only once, because Update moves the panel away and later visits must begin at the
    // same place.
    if (!startPosition) startPosition = Owner().AnchoredPosition();
    Owner().SetAnchoredPosition(*startPosition);
    animate = false;
    picture->sprite = player.avatar;
    name->text = engine::RichText::Literal(player.username);
}

void AttackStealScreenAvatarPanel::Update() {
    constexpr float Haste = 10;
    if (!animate) return;
    // Covers a share of the remaining distance: a fifth in a frame of 0.02 seconds. The clamp
    // keeps a frame longer than 0.1 seconds from overshooting the target.
    float part = engine::Clamp01(Haste * GetWorld().clock.delta);
    Owner().SetAnchoredPosition(engine::Lerp(Owner().AnchoredPosition(), targetPosition, part));
}

// --- the visit

static void Restart(engine::Object& object) {
    // Switching off first makes whatever starts on activation play again, even if the object was
    // already visible.
    object.SetActive(false);
    object.SetActive(true);
}

void OtherPlayerScreen::Fill(const OtherPlayerData& data) {
    // The screen may still hold the state of an earlier visit, so the progress and all visible
    // parts are reset before a routine starts.
    visit = data;
    found = 0;
    digging = false;
    for (auto& part : {coinsRewardContainer, bigWinContainer, resultBand, tapToOpen}) part->SetActive(false);
    for (auto& splash : splashes) splash->SetActive(false);
    for (auto& cross : crosses) cross->Owner().SetActive(false);
    avatarPanel->DefaultView(data);
    Owner().SetActive(true); // the garden can only be prepared where it is
    Run(visit.attack ? ThrowBalloons() : ShowShovels());
}

engine::Routine OtherPlayerScreen::ShowShovels() {
    constexpr float Before = 0.5f, Between = 0.25f;
    co_await engine::Seconds(Before);
    for (auto& cross : crosses) {
        cross->Owner().SetActive(true);
        co_await engine::Seconds(Between);
    }
    for (auto& cross : crosses) cross->Show();
    // With nothing to find, no dig would ever lead to Finish, so the result comes at once.
    if (visit.finds.empty()) Finish();
}

engine::Routine OtherPlayerScreen::ThrowBalloons() {
    constexpr float Before = 0.8f, Between = 0.6f;
    co_await engine::Seconds(Before);
    for (auto& splash : splashes) {
        splash->SetActive(true);
        Get<AttackShakeAnimation>()->Shake();
        SoundSheduler::Play("m3_swap_snd");
        co_await engine::Seconds(Between);
    }
    Finish();
}

bool OtherPlayerScreen::BeginDigging() {
    if (digging || found >= visit.finds.size()) return false;
    // Sets the flag and returns true. It blocks the other crosses until EndDigging clears it.
    return digging = true;
}

void OtherPlayerScreen::EndDigging(const engine::Object& place) {
    constexpr float Pause = 1.6f;
    digging = false;
    coinsRewardContainer->SetPosition(place.Center());
    // Finds follow the order of digging, not the place: whichever cross is dug first yields
    // finds[0].
    ShowCoinsReward(visit.finds[found++]);
    if (found < visit.finds.size()) return;
    for (auto& cross : crosses) cross->Hide();
    // Finish hides the reward, so the last one gets this pause to be seen.
    Invoke<&OtherPlayerScreen::Finish>(Pause);
}

void OtherPlayerScreen::ShowCoinsReward(int reward) {
    if (reward > 0) coinsReward->text = "+" + std::to_string(reward);
    coinsReward->Owner().SetActive(reward > 0);
    coinsRewardHighlight->SetActive(reward > 0);
    // An empty place has a picture of its own instead of a "+0".
    noCoinsReward->SetActive(reward == 0);
    Restart(*coinsRewardContainer);
}

void OtherPlayerScreen::ShowBigWinReward() { Restart(*bigWinContainer); }

void OtherPlayerScreen::Finish() {
    coinsRewardContainer->SetActive(false);
    if (visit.bigWin) ShowBigWinReward();
    // The result names the sum of all finds: 100, 0 and 50 give 150.
    ShowResult(visit.username, std::accumulate(visit.finds.begin(), visit.finds.end(), 0), visit.attack);
}

// --- the result

static std::string In(const char* color, const std::string& text) {
    return std::string("<color=") + color + ">" + text + "</color>";
}

static std::string Replaced(std::string text, std::string_view place, const std::string& value) {
    // Only the first occurrence is replaced, and a text without the placeholder stays as it is.
    size_t at = text.find(place);
    return at == std::string::npos ? text : text.replace(at, place.size(), value);
}

void OtherPlayerScreen::ShowResult(const std::string& username, int rewardAmount, bool attack) {
    constexpr float ReadingTime = 2;
    // A name is shown as it was written, whatever is in it.
    std::string name = In("#00D0FF", engine::RichText::Literal(username));
    std::string amount = std::to_string(rewardAmount);
    if (attack)
        resultText->text = Localize("AttackedLabel", name) + "\n" +
                           Localize("AndWonLabel", In("#f85cfa", amount) + "<sprite name=crysIcon>");
    else
        resultText->text =
            Replaced(Localize("StoleLabel", In("#FFCF0D", amount) + "<sprite name=coinIcon>"), "{username}", name);
    resultBand->SetActive(true);
    avatarPanel->ResultView();
    SoundSheduler::Play("r_m3_end_lvl_snd");
    Invoke<&OtherPlayerScreen::ShowTapToOpen>(ReadingTime);
}

void OtherPlayerScreen::Update() {
    // The hint appears two seconds after the result, so presses made while digging or reading
    // don't close the screen.
    if (IsShow() && tapToOpen->IsActiveSelf() && GetWorld().Get<engine::Input>().Primary().Button().pressed)
        Screens::Instance().CloseCurrentScreen();
}

} // namespace game

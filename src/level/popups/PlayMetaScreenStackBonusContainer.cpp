/*
 * Draws the gift strip from the player's win stack, either the current one or the last one as the
 * flag says, and redraws it on each enabling. A separate button opens the explaining screen if the
 * tutorial allows the click.
 */
#include "level/popups/PlayMetaScreenStackBonusContainer.h"

#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/Screens.h"
#include "playerdata/UserDataManager.h"

namespace game {

static const engine::Register<PlayMetaScreenStackBonusContainer, ShowStackBonusScreenButton> known;

static float FilledTo(int wins) {
    // 2 wins give 0.69; a count outside 0 to 2 gives a full bar.
    constexpr float gifts[] = {0, 0.36f, 0.69f};
    return wins >= 0 && wins < 3 ? gifts[wins] : 1;
}

void PlayMetaScreenStackBonusContainer::UpdateStateContainer() {
    const UserBoosters& boosters = *UserDataManager::UserData().boosters;
    int wins = useLastWinStack ? boosters.lastWinStack : boosters.winStack;
    if (particles) particles->SetActive(wins > 0);
    if (fillLine1) fillLine1->SetActive(wins > 1);
    if (fillLine2) fillLine2->SetActive(wins > 2);
    winStackSlider->SetValue(FilledTo(wins));
    // At most one icon is on: 2 wins light icons[2], a count past the end lights none.
    for (size_t i = 0; i < icons.size(); ++i) icons[i]->SetActive(static_cast<int>(i) == wins);
}

void ShowStackBonusScreenButton::OnClick() {
    if (TutorialPort::Instance().AllowsContinue(Owner()))
        Screens::Instance().ShowScreen(ScreenType::StackBonusScreen, true);
}

} // namespace game

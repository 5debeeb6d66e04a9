#pragma once

#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "level/race/CompetitionBarScroller.h"
#include "server/loading/SceneLoaderAdditionalBase.h"

namespace game {

// On the closed curtain before a level: finds whom the player races against. Faces roll by and stop at the one. A tap
// ends the rolling. Where nobody can be found the level opens all the same, against a score.
class SceneLoaderCompetitionBar : public SceneLoaderAdditionalBase {
public:
    void Show() override;
    void Hide() override;

    void Update();

    template <class V> static void Fields(V& v) {
        v("baseContainer", &SceneLoaderCompetitionBar::baseContainer);
        v("textField", &SceneLoaderCompetitionBar::textField);
        v("scroller", &SceneLoaderCompetitionBar::scroller);
        v("opponentFrame", &SceneLoaderCompetitionBar::opponentFrame);
        v("goldFrame", &SceneLoaderCompetitionBar::goldFrame);
        v("silverFrame", &SceneLoaderCompetitionBar::silverFrame);
        v("opponentNameText", &SceneLoaderCompetitionBar::opponentNameText);
    }

private:
    void ReadyForScroll();
    void GiveUpWaiting();
    void Scroll();
    void CompetitorFound();

    engine::Ref<engine::Object> baseContainer;
    engine::Ref<engine::Text> textField;
    engine::Ref<CompetitionBarScroller> scroller;
    engine::Ref<engine::Image> opponentFrame;
    engine::Sprite goldFrame, silverFrame;
    engine::Ref<engine::Text> opponentNameText;
    bool readyForScroll = false;
};

} // namespace game

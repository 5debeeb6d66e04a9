#pragma once

#include "engine/ui/widgets/ListView.h"
#include "events/seasonpass/SeasonPassProgressBar.h"

namespace game {

// The steps of the season pass as a band, from its header to the safe. It opens where the player stands, and can be
// dragged once the bar above it has come to rest.
class SeasonPassEnhancedScroller : public engine::Component, public engine::ListSource {
public:
    void Initiate();
    // Lets the steps in sight show what has changed.
    void Refresh() { scroller->Refresh(); }

    int CellCount(engine::ListView& list) override;
    float CellSize(engine::ListView& list, int index) override;
    engine::ListCell& MakeCell(engine::ListView& list, int index) override;

    void Awake() { scroller->SetSource(*this); }

    template <class V> static void Fields(V& v) {
        v("scrollRect", &SeasonPassEnhancedScroller::scrollRect);
        v("scroller", &SeasonPassEnhancedScroller::scroller);
        v("ticketsItem", &SeasonPassEnhancedScroller::ticketsItem);
        v("rewardsItem", &SeasonPassEnhancedScroller::rewardsItem);
        v("safeItem", &SeasonPassEnhancedScroller::safeItem);
        v("progressBar", &SeasonPassEnhancedScroller::progressBar);
    }

private:
    engine::Routine Scroll();
    void ShowForTutorial();

    engine::Ref<engine::ScrollView> scrollRect;
    engine::Ref<engine::ListView> scroller;
    engine::Template ticketsItem; // what the two rows are
    engine::Template rewardsItem; // one step
    engine::Template safeItem;
    engine::Ref<SeasonPassProgressBar> progressBar;
    engine::Ref<engine::Tween> tour;
};

} // namespace game

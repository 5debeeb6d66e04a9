#pragma once

#include "engine/Component.h"

namespace game {

ENUM(HintsState, Hidden, ShowInProcess, Showed, HideInProcess)

// What the player looks at on the closed curtain: a hint, or the search for an opponent. The next scene opens only
// after the panel was `Showed`, and the curtain only after it is `Hidden` again, so a panel takes the time it needs:
//
//     void Show() override { SetShowInProcess(); ... Invoke<&OpponentPanel::SetShowComplete>(2); }
//     void Hide() override { SetHideInProcess(); ... Invoke<&OpponentPanel::SetHideComplete>(0.5f); }
class SceneLoaderAdditionalBase : public engine::Component {
public:
    HintsState State() const { return state; }

    virtual void Show() {}
    virtual void Hide() {}

    void SetShowInProcess() { state = HintsState::ShowInProcess; }
    void SetShowComplete() { state = HintsState::Showed; }
    void SetHideInProcess() { state = HintsState::HideInProcess; }
    void SetHideComplete() { state = HintsState::Hidden; }

private:
    HintsState state = HintsState::Hidden;
};

} // namespace game

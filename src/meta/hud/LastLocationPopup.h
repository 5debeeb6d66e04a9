#pragma once

#include "foundation/effects/RandomObjectsCreator.h"
#include "foundation/screens/ScreenBase.h"

namespace game {

// Tells a player who has won every level that more are being built. A press closes it, but not before it can be read.
class LastLocationPopup : public ScreenBase {
public:
    void Show() override;
    void EnableInterectable();

    void Update();

    template <class V> static void Fields(V& v) {
        ScreenBase::Fields(v);
        v("tapToContinue", &LastLocationPopup::tapToContinue);
        v("fireworks", &LastLocationPopup::fireworks);
    }

private:
    engine::Ref<engine::Object> tapToContinue;
    engine::Ref<RandomFireworks> fireworks;
    bool interectable = false;
};

} // namespace game

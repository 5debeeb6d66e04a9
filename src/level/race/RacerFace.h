#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Image.h"

namespace game {

// One of the two who race for the cup of a level: <Image/> <RacerFace opponent="true" nameText="#Name"/>
class RacerFace : public engine::Component {
public:
    void OnEnable();
    // The other's face may still be on its way.
    void Update();

    template <class V> static void Fields(V& v) {
        v("opponent", &RacerFace::opponent);
        v("nameText", &RacerFace::nameText);
    }

private:
    void ShowPlayer();

    bool opponent = false; // or the player
    engine::Ref<engine::Text> nameText;
};

} // namespace game

#pragma once

#include "engine/ui/Image.h"
#include "playerdata/apicore/player/UserBoosters.h"

namespace game {

// The picture of whichever booster is meant.
class BoosterPicture : public engine::Component {
public:
    void Show(BoosterType type) { Get<engine::Image>()->sprite = icons.at(static_cast<size_t>(type)); }

    template <class V> static void Fields(V& v) { v("icons", &BoosterPicture::icons); }

private:
    std::vector<engine::Sprite> icons; // in the order of the boosters
};

} // namespace game

#pragma once

#include "items/pictures/ItemPicture.h"

namespace game {

// The light under what a bolt of the colour bomb has reached. It stays with the item until all that is marked goes.
class ColorBombLight : public engine::Component {
public:
    void Init(ItemPicture& picture, const ItemData& item);
    void Update();

private:
    engine::Ref<ItemPicture> marked;
    const ItemData* data = nullptr; // good as long as the picture
};

} // namespace game

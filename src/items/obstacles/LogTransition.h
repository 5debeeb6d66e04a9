#pragma once

#include "engine/graphics/Drawable.h"

namespace game {

class ItemPicture;

// The rope that ties a log to the one before it, left of or below it. It shows while both are there.
class LogTransition : public engine::Component {
public:
    void Start();
    void Update();

private:
    const ItemPicture* log = nullptr;
    engine::Drawable* rope = nullptr;
};

} // namespace game

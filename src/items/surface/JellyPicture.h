#pragma once

#include "board/views/SpecialViews.h"
#include "items/pictures/ItemPicture.h"

namespace game {

// Jelly trembles. It pushes into its new cell from the jelly that it grew out of; honey comes up from below once its
// barrel has burst.
class JellyPicture : public ItemPicture, public JellyView {
public:
    void Grow(const CellData& from) override;
    void SetHidden(bool hidden) override;
    void Select() override;

protected:
    float PlayDeath() override;

private:
    void Tremble() const;
};

} // namespace game

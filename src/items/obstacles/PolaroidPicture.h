#pragma once

#include "board/views/SpecialViews.h"
#include "items/obstacles/FigurePicture.h"

namespace game {

// A camera. Each hit takes a photo, which flies to its counter; when the level has enough of them, the lens closes.
class PolaroidPicture : public FigurePicture, public PolaroidView {
public:
    void Init(ItemData& item) override;
    void Select() override;
    void CreateFlyToGaolEffect(float delay, bool lastPhoto) override;
    void SetView(float delay) override;

private:
    void Shoot(bool lastPhoto);
    void Close();

    bool photoCreating = false;
    bool closed = false;
};

} // namespace game

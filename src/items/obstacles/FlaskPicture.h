#pragma once

#include "board/views/SpecialViews.h"
#include "items/obstacles/FigurePicture.h"

namespace game {

// A test tube. Its figure has each animation once for every colour and once for an empty glass: "Tap/Tap_blue".
class FlaskPicture : public FigurePicture, public FlaskView {
public:
    void Init(ItemData& item) override;
    void Select() override;
    void StartSwipe(bool topChip) override;
    void SetColorWithDelay(float delay) override;

protected:
    void Recolor() override { PlayIdle(); }

private:
    std::string Named(const char* animation) const;
    void Play(const char* animation);
    void PlayIdle();
    void SetColor();
    bool IsEmpty() const { return Data().itemColor == ItemColor::None; }
};

} // namespace game

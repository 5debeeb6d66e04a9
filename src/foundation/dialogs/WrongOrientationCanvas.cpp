#include "foundation/dialogs/WrongOrientationCanvas.h"

#include "engine/graphics/Display.h"
#include "foundation/BuildConfiguration.h"

namespace game {

static const engine::Register<WrongOrientationCanvas> known;

void WrongOrientationCanvas::Start() {
    if (BuildConfiguration::Instance().platformMode == PlatformMode::OK) {
        GetWorld().Persist(Owner());
        return;
    }
    Owner().SetActive(false); // or it would be seen for this one frame
    Owner().Destroy();
}

void WrongOrientationCanvas::Update() {
    engine::Vec2 window = GetWorld().Get<engine::Display>().Size();
    infoInstance->SetActive(window.x < window.y);
}

} // namespace game

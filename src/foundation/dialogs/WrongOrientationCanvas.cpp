#include "foundation/dialogs/WrongOrientationCanvas.h"

#include "foundation/BuildConfiguration.h"
#include "foundation/widgets/PortraitPlace.h"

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

void WrongOrientationCanvas::Update() { infoInstance->SetActive(PortraitPlace::IsPortrait(GetWorld())); }

} // namespace game

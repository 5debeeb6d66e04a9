/*
 * Hands the button's address to the platform's device whenever it is clicked.
 */
#include "foundation/widgets/OpenUrlButton.h"

#include "engine/Platform.h"

namespace game {

static const engine::Register<OpenUrlButton> known;

void OpenUrlButton::OpenUrlLink() { GetWorld().Get<engine::Platform>().device->OpenAddress(url); }

} // namespace game

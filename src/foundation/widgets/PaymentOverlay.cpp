/*
 * Copies the store's paying state to the first child on each update.
 */
#include "foundation/widgets/PaymentOverlay.h"

#include "foundation/ports/StorePort.h"

namespace game {

static const engine::Register<PaymentOverlay> known;

void PaymentOverlay::Update() { Owner().Child(0).SetActive(StorePort::Instance().isPaying()); }

} // namespace game

/*
 * Starts an offer by its id, opens its popup from the callback of the start, and waits up to 5
 * seconds for an object that bears the offer's scene name.
 */
#include "Driver.h"
#include "commerce/offers/OffersManager.h"
#include "playerdata/apicore/OffersUtil.h"

// The steps that look at offers.
namespace drive {

using namespace game;
using Words = Driver::Words;

static const Command offer(
    "offer", "OFFERID: starts an offer and opens its popup", 1, [](Driver& driver, const Words& words) {
        const Offer* data = OffersUtil::GetOfferData(words[0]);
        // Checked first because everything below follows this pointer, the callback included.
        if (!data) throw Failure("there is no such offer");
        OffersManager::Instance().StartOffer(*data, [data] { OffersManager::Instance().ShowOfferScreen(*data); });
        driver.WaitUntil([&] { return driver.GetWorld().FindByName(data->sceneName); }, 5, "its popup didn't open");
    });

} // namespace drive

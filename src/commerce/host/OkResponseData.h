#pragma once

#include <string>

#include "engine/fields/Values.h"

namespace game {

// The OK page's answer to a payment ("showPayment") or an advert ("showAd", "loadAd", "showLoadedAd").
struct OkResponseData {
    std::string method;
    std::string result;

    bool IsOk() const { return result == "ok"; }

    template <class V> static void Fields(V& v) {
        v("method", &OkResponseData::method);
        v("result", &OkResponseData::result);
    }
};

} // namespace game

#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace game {

using AnalyticsValue = std::variant<int32_t, int64_t, double, float, std::string>;
// In the order in which the services get them.
using AnalyticsData = std::vector<std::pair<std::string_view, AnalyticsValue>>;

struct RealPaymentData {
    std::string transactionId;
    float inAppPrice = 0;
    std::string inAppName;
    std::string inAppCurrencyISOCode;
    std::string itemId;
};

// Takes the game's events to one analytics service, in the form that its library wants.
class IAnalyticsService {
public:
    virtual ~IAnalyticsService() = default;
    virtual void SendEvent(std::string_view eventName, const AnalyticsData& data) = 0;
    virtual void RealPayment(const RealPaymentData& payment) = 0;
};

} // namespace game

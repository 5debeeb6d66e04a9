#pragma once

#include "commerce/analytics/IAnalyticsService.h"

// One sender for each analytics service. They differ in the kinds of values that the services take.
namespace game {

class AnalyticsServiceDevToDev : public IAnalyticsService {
public:
    // Starts it for this player, in every build that has a key; a later player takes the place of the one before.
    static void Init(const std::string& userId, const std::string& applicationKey);

    void SendEvent(std::string_view eventName, const AnalyticsData& data) override;
    void RealPayment(const RealPaymentData& payment) override;
};

class AnalyticsServiceAppmetrica : public IAnalyticsService {
public:
    void SendEvent(std::string_view eventName, const AnalyticsData& data) override;
    void RealPayment(const RealPaymentData& payment) override;
};

class AnalyticsServiceFirebase : public IAnalyticsService {
public:
    void SendEvent(std::string_view eventName, const AnalyticsData& data) override;
    void RealPayment(const RealPaymentData&) override {} // the shop tells it
};

} // namespace game

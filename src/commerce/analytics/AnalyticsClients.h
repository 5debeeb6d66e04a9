#pragma once

#include <memory>

#include "commerce/analytics/IAnalyticsService.h"
#include "engine/World.h"

// The libraries of the analytics services, as far as the game uses them. They come with the phone or page that the game
// is built for, which puts them into `AnalyticsClients`.
namespace game {

class DevToDevClient {
public:
    struct Configuration {
        std::string userId;
        std::string applicationVersion;
        bool logs = false;
        bool trackingAvailable = true;
    };

    virtual ~DevToDevClient() = default;
    virtual void Initialize(const std::string& applicationKey, const Configuration& configuration) = 0;
    virtual void SetApplicationVersion(const std::string& version) = 0;
    virtual void CustomEvent(std::string_view name, const AnalyticsData& parameters) = 0;
    virtual void RealCurrencyPayment(const std::string& orderId, float price, const std::string& productName,
                                     const std::string& currency) = 0;
};

class AppMetricaClient {
public:
    virtual ~AppMetricaClient() = default;
    virtual void ReportEvent(std::string_view name, const AnalyticsData& values) = 0;
    virtual void ReportRevenue(double price, const std::string& currency) = 0;
};

class FirebaseClient {
public:
    virtual ~FirebaseClient() = default;
    virtual bool IsAvailable() const = 0;
    virtual void LogEvent(std::string_view name, const AnalyticsData& parameters) = 0;
};

struct AnalyticsClients : engine::Service {
    static AnalyticsClients& Instance() { return engine::World::Current().Get<AnalyticsClients>(); }

    // Null where there is none: then nothing is sent.
    std::unique_ptr<DevToDevClient> devToDev;
    std::unique_ptr<AppMetricaClient> appMetrica;
    std::unique_ptr<FirebaseClient> firebase;
};

} // namespace game

/*
 * Hands events and payments to the client libraries. Each sender looks up its client at every call
 * and does nothing if there is none. The devtodev and Firebase senders pass their values through
 * Widened first, while AppMetrica gets them unchanged.
 */
#include "commerce/analytics/AnalyticsServices.h"

#include "commerce/analytics/AnalyticsClients.h"
#include "engine/fields/Text.h"
#include "foundation/BuildConfiguration.h"

namespace game {

// Whole numbers are long ones there, and a short fraction is a text, as the reports have always had it.
static AnalyticsValue Widened(const AnalyticsValue& value) {
    // An int32_t 7 leaves as an int64_t 7. Values that are int64_t, double or text already fall
    // through to the last return as they are.
    if (const auto* number = std::get_if<int32_t>(&value)) return int64_t{*number};
    if (const auto* number = std::get_if<float>(&value)) {
        std::string text;
        engine::PrintNumber(*number, text);
        return text;
    }
    return value;
}

// Works on its own copy, because the next service gets the caller's list too and must find the
// original types in it. Keys and order stay.
static AnalyticsData Widened(AnalyticsData data) {
    for (auto& [key, value] : data) value = Widened(value);
    return data;
}

// --- devtodev

// "1.4.2(37)"
static std::string ApplicationVersion() {
    const auto& build = BuildConfiguration::Instance();
    // A build number of 0 or less gives the bare version, "1.4.2".
    return build.gameVersion + (build.buildNumber > 0 ? "(" + std::to_string(build.buildNumber) + ")" : "");
}

void AnalyticsServiceDevToDev::Init(const std::string& userId, const std::string& applicationKey) {
    auto& client = AnalyticsClients::Instance().devToDev;
    // A player id of "0" counts as none. If anything is missing, a client that was started earlier
    // keeps its former player.
    if (!client || applicationKey.empty() || userId.empty() || userId == "0") return;
    std::string version = ApplicationVersion();
    client->Initialize(applicationKey, {.userId = userId, .applicationVersion = version});
    client->SetApplicationVersion(version);
}

void AnalyticsServiceDevToDev::SendEvent(std::string_view eventName, const AnalyticsData& data) {
    if (auto& client = AnalyticsClients::Instance().devToDev) client->CustomEvent(eventName, Widened(data));
}

void AnalyticsServiceDevToDev::RealPayment(const RealPaymentData& payment) {
    if (auto& client = AnalyticsClients::Instance().devToDev)
        client->RealCurrencyPayment(payment.transactionId, payment.inAppPrice, payment.inAppName,
                                    payment.inAppCurrencyISOCode);
}

// --- AppMetrica

void AnalyticsServiceAppmetrica::SendEvent(std::string_view eventName, const AnalyticsData& data) {
    if (auto& client = AnalyticsClients::Instance().appMetrica) client->ReportEvent(eventName, data);
}

void AnalyticsServiceAppmetrica::RealPayment(const RealPaymentData& payment) {
    // Only the price and the currency go out, and the float price becomes a double on the way.
    if (auto& client = AnalyticsClients::Instance().appMetrica)
        client->ReportRevenue(payment.inAppPrice, payment.inAppCurrencyISOCode);
}

// --- Firebase

void AnalyticsServiceFirebase::SendEvent(std::string_view eventName, const AnalyticsData& data) {
    auto& client = AnalyticsClients::Instance().firebase;
    // Availability is asked for every event. One that comes while the library isn't available is
    // dropped, not kept for later.
    if (client && client->IsAvailable()) client->LogEvent(eventName, Widened(data));
}

} // namespace game

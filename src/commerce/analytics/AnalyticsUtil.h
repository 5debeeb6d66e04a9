#pragma once

#include <memory>

#include "commerce/analytics/IAnalyticsService.h"
#include "engine/World.h"

namespace game {

// The one place where the game reports what happened in it. Each event has an operation; its name, its keys and their
// order are what the analysts' reports are built on. Nobody waits for anything, and a service that fails disturbs
// nobody.
//
// Only players' builds against the real server report anything: in all others no service is registered.
class AnalyticsUtil : public engine::Service {
public:
    static AnalyticsUtil& Instance() { return engine::World::Current().Get<AnalyticsUtil>(); }

    void Add(std::unique_ptr<IAnalyticsService> service) { services.push_back(std::move(service)); }

    // --- the player comes
    void FirstStart();
    void GameLaunch();
    void StartScreenPlay();
    void ScreenShown(std::string_view screenType);

    // "tutorial_start", "tutorial_step" or "tutorial_complete"
    void Tutorial(std::string_view eventName, int tutorialId, int stepIndex);

    // --- levels
    void LevelStart();
    // "complete" or "fail"
    void LevelFinish(std::string_view result);

    // --- coins, presents
    void GetGold(int count, int totalCount, std::string_view from);
    void BuyForGold(std::string_view entity);
    void WheelActivate(int totalCount, std::string_view reward);
    void AdWatched(std::string_view origin);

    // --- money
    // The next purchase with coins follows one with money.
    void SetAfterPurchase();
    void PaymentSucceed(const std::string& sku, const std::string& currency, float price, bool first);
    void RealPayment(const RealPaymentData& payment);

    // --- the map
    void BuildUp(int buildingIndex, int buildingLevel, int locationIndex);
    void BuildFix(int buildingIndex, int buildingLevel, int locationIndex);
    void Attack(std::string_view userIdTarget, int buildingIndex, int buildingLevel, int locationIndex, int amount);
    void Raid(std::string_view userIdTarget, int raidAmount);
    void StageComplete(int locationIndex);
    void GetCard(std::string_view collectionId, std::string_view cardId);
    void CollectionComplete(std::string_view collectionId);
    void GetSpin(int count, int totalCount, int location, int objectId, int mastering);
    void ShareButtonPress(int location);
    void InviteButtonPress();

private:
    // With who the player is and where they play in front.
    void Send(std::string_view eventName, AnalyticsData data);
    void SendAsIs(std::string_view eventName, const AnalyticsData& data);
    void ToAll(const std::function<void(IAnalyticsService&)>& tell);

    std::vector<std::unique_ptr<IAnalyticsService>> services; // in the order in which they hear of each event
};

} // namespace game

/*
 * Compares a round trip of a player's record, from JSON text to UserData and back, with nlohmann's
 * parse and dump of the same text. The text is written once, before the clock runs, and both sides
 * go over it equally often in a call, so the ratio is that of a single trip.
 */
#include <nlohmann/json.hpp>

#include "Bench.h"
#include "engine/fields/JsonFields.h"
#include "playerdata/apicore/player/UserData.h"

// Reading and writing the record of a long-time player, against parsing and printing the same text without a record.
namespace {

using namespace game;

UserData LongTimePlayer() {
    UserData player{.userHash = std::string(32, 'a'), .userName = "Игрок Вася", .metaLevel = 12, .gameLevel = 640};
    std::vector<UserEventData> events(8);
    for (UserEventData& event : events) {
        // The place in the vector gives the number: PirateRace0 to PirateRace7.
        event.id = "PirateRace" + std::to_string(&event - events.data());
        event.endTime = 1'741'176'000'000;
        // Eight events with four opponents make 32 entries, each with JSON inside a string, whose
        // quotes have to be escaped and read back.
        event.eventOpponentsData.assign(4, {.userId = -1, .counter = 70, .botPlayerData = R"({"Id":-1})"});
    }
    player.SetUserEvents(events);
    player.userSeasonPass = UserSeasonPass{.magicSticks = 120};
    player.userOffers.assign(12, {.offerId = "goldPack", .startTime = 1'741'176'000'000, .type = "GoldPack"});
    player.paymentsData.assign(10, {.itemId = "moneypack1", .paymentAmount = 1.99f});
    return player;
}

bench::Result Measure() {
    constexpr int Times = 20;
    std::string text = engine::WriteJson(LongTimePlayer());
    size_t written = 0; // keeps the work from being left out
    auto record = [&] {
        for (int i = 0; i < Times; ++i) written += engine::WriteJson(engine::ReadJson<UserData>(text, "player")).size();
    };
    auto plainJson = [&] {
        for (int i = 0; i < Times; ++i) written += nlohmann::json::parse(text).dump().size();
    };
    return bench::Ratio(record, plainJson, 2);
}

const bench::Line line("record", Measure);

} // namespace

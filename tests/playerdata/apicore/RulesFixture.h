/*
 * Gives rule tests a player, a settable UTC clock, a fixed random seed and a list of reported
 * troubles. The constructor installs these in process-wide hooks and the destructor takes them
 * back.
 */
#pragma once

#include <gmock/gmock.h>

#include "playerdata/apicore/RandomExtension.h"
#include "playerdata/apicore/Report.h"
#include "playerdata/apicore/TimeUtil.h"
#include "playerdata/apicore/XMLUtil.h"

namespace game {

constexpr int64_t minute = 60'000;
constexpr int64_t hour = 60 * minute;
constexpr int64_t day = 24 * hour;

// A player, files of the test's own, and a clock that stands where the test puts it: At("2025-03-05T12:00:00").
class RulesFixture : public testing::Test {
protected:
    RulesFixture() {
        // Reads the member at each call, so assigning now moves the clock at once.
        TimeUtil::SetUtcSource([this] { return now; });
        RandomExtension::Seed(1);
        SetReportTarget([this](const std::string& trouble) { reports.push_back(trouble); });
        At("2025-03-05T12:00:00");
    }
    ~RulesFixture() override {
        // The clock and report hooks hold this object's address and must not outlive it.
        TimeUtil::SetUtcSource({});
        SetReportTarget([](const std::string&) {});
        XMLUtil::ClearCache();
    }

    static int64_t Time(const std::string& text) {
        // Zeroed because strptime sets only the fields it parses; timegm then reads them as UTC,
        // whatever the machine's time zone.
        std::tm parts{};
        EXPECT_TRUE(strptime(text.c_str(), "%Y-%m-%dT%H:%M:%S", &parts)) << text;
        return int64_t{timegm(&parts)} * 1000;
    }
    void At(const std::string& text) { now = Time(text); }

    int64_t now = 0;
    UserData player;
    std::vector<std::string> reports;
};

} // namespace game

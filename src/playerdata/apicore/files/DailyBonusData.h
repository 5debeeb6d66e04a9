/*
 * Holds the daily bonus as nested lists: days, then the things given on each day.
 */
#pragma once

#include "playerdata/apicore/RewardData.h"

namespace game {

struct DailyBonusItemContent {
    // An entry with nothing filled in is Gold with an amount of 0.
    RewardType type = RewardType::Gold;
    int amount = 0;

    template <class V> static void Fields(V& v) {
        v("type", &DailyBonusItemContent::type).Xml("Type");
        v("amount", &DailyBonusItemContent::amount).Xml("Amount");
    }
};

struct DailyBonusItem {
    std::vector<DailyBonusItemContent> content;

    template <class V> static void Fields(V& v) { v("content", &DailyBonusItem::content).Xml("Content"); }
};

// The seven days of the daily bonus, in order ("dailyBonusData").
struct DailyBonusData {
    static constexpr const char* rootName = "DailyBonusData";
    // A day has no number of its own, its position is the day: day 3 is items[2]. Reordering the
    // items reorders the bonus.
    std::vector<DailyBonusItem> items;

    template <class V> static void Fields(V& v) { v("items", &DailyBonusData::items).Xml("Item"); }
};

} // namespace game

DESCRIBED_ELSEWHERE(game::DailyBonusItemContent)
DESCRIBED_ELSEWHERE(game::DailyBonusItem)
DESCRIBED_ELSEWHERE(game::DailyBonusData)

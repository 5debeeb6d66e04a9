#pragma once

#include <algorithm>
#include <vector>

namespace game {

// The first record whose field has this value; null when there is none.
template <class Record, class Field, class Value>
const Record* FindRecord(const std::vector<Record>& records, const Value& value, Field Record::*field) {
    auto found = std::ranges::find(records, value, field);
    return found == records.end() ? nullptr : &*found;
}

} // namespace game

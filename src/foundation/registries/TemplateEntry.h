#pragma once

#include "engine/platform/Log.h"
#include "engine/scenes/Templates.h"

namespace game {

// One line of a registry: the template that designers made for a thing of the game's data.
template <class Id> struct TemplateEntry {
    Id id{};
    engine::Template templateObject;

    template <class V> static void Fields(V& v) {
        v("id", &TemplateEntry::id);
        v("template", &TemplateEntry::templateObject);
    }
};

template <class Id> using TemplateEntries = std::vector<TemplateEntry<Id>>;

// Things that mostly look alike: one template serves all that have none of their own, and finds its picture by their
// id.
//
//     <chest template="rewards/Chest"> <own id="Safe" template="rewards/Safe"/> </chest>
template <class Id> struct TemplateTable {
    engine::Template usual;
    TemplateEntries<Id> own;

    template <class V> static void Fields(V& v) {
        v("template", &TemplateTable::usual);
        v("own", &TemplateTable::own);
    }
};

// The first entry of this id. One that is missing is logged, and its place on the screen stays empty.
template <class Id>
engine::Template FindTemplate(const TemplateEntries<Id>& entries, const Id& id, std::string_view what,
                              std::string_view name) {
    for (const auto& entry : entries)
        if (entry.id == id) return entry.templateObject;
    engine::LogError("No ", what, " for ", name);
    return {};
}

template <class Id>
engine::Template FindTemplate(const TemplateTable<Id>& table, const Id& id, std::string_view what,
                              std::string_view name) {
    for (const auto& entry : table.own)
        if (entry.id == id) return entry.templateObject;
    if (!table.usual.IsSet()) engine::LogError("No ", what, " for ", name);
    return table.usual;
}

inline engine::Template FindTemplate(const TemplateEntries<std::string>& entries, const std::string& id,
                                     std::string_view what) {
    return FindTemplate(entries, id, what, id);
}

} // namespace game

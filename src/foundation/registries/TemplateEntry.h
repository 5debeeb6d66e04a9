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

// The first entry of this id. One that is missing is logged, and its place on the screen stays empty.
template <class Id>
engine::Template FindTemplate(const TemplateEntries<Id>& entries, const Id& id, std::string_view what,
                              std::string_view name) {
    for (const auto& entry : entries)
        if (entry.id == id) return entry.templateObject;
    engine::LogError("No ", what, " for ", name);
    return {};
}

inline engine::Template FindTemplate(const TemplateEntries<std::string>& entries, const std::string& id,
                                     std::string_view what) {
    return FindTemplate(entries, id, what, id);
}

} // namespace game

/*
 * Passes each distinct message to a replaceable target once, remembering the exact text.
 */
#include "playerdata/apicore/Report.h"

#include <iostream>
#include <set>

namespace game {

struct Reports {
    std::function<void(const std::string&)> target = [](const std::string& trouble) { std::cerr << trouble << '\n'; };
    std::set<std::string> told;
};

static Reports& Told() {
    static Reports reports;
    return reports;
}

void ReportOnce(const std::string& trouble) {
    if (Told().told.insert(trouble).second) Told().target(trouble);
}

// Replaces the target and the remembered messages together; an empty function here would make the
// next report throw.
void SetReportTarget(std::function<void(const std::string&)> target) { Told() = {std::move(target), {}}; }

} // namespace game

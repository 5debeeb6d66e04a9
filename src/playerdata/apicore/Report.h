#pragma once

#include <functional>
#include <string>

namespace game {

// Tells developers of an entry in a configuration file that the rules can't work with. The rules go on without it, for
// a won level must not be lost over one bad line; since they pass it again and again, each trouble is told once.
void ReportOnce(const std::string& trouble);

// Where the reports go (at first the error output). Starts anew: what was told before is told again.
void SetReportTarget(std::function<void(const std::string&)> target);

} // namespace game

#pragma once

#include <set>
#include <string>

#include "../drive/Driver.h"

// What anybody sees at a glance is wrong on a screen that has come to rest.
namespace life {

// Texts beyond the edge of the window or on one another, and buttons under something else.
std::set<std::string> FindMisplaced(drive::Driver& driver);
// Cells of the board that can't be touched for a panel above them, or aren't in the window.
std::set<std::string> FindHiddenCells(drive::Driver& driver);
// Texts that change when they are told once more what the player has.
std::set<std::string> FindStaleTexts(drive::Driver& driver);

} // namespace life

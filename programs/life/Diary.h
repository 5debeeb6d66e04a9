#pragma once

#include "Books.h"

// How the books are written down for a reader.
namespace life {

void PrintHeader();
void Print(const Day& day);
void PrintWeeks(const std::vector<Day>& days);

} // namespace life

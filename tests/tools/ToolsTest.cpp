/*
 * A single empty test that passes whenever the program runs.
 */
#include <gmock/gmock.h>
TEST(X, Y) {}

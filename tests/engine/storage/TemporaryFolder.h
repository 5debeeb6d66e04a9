#pragma once

#include <gtest/gtest.h>
#include <stdlib.h>

#include "engine/storage/Files.h"

namespace engine {

// An empty folder that goes away with its test.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = testing::TempDir() + "mirefold-XXXXXX";
        path = mkdtemp(name.data());
    }
    ~TemporaryFolder() { Remove(path); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    Path operator/(std::string_view name) const { return path / name; }

    Path path;
};

} // namespace engine

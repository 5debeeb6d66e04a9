#pragma once

#include "engine/storage/Files.h"

namespace engine {

// Tells a running game that another one uses the same folder, so that they don't write over each other. The first one
// holds it until it ends, in whatever way it ends.
class FolderLock {
public:
    explicit FolderLock(const Path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    bool IsHeldByAnother() const { return heldByAnother; }

private:
    int handle;
    bool heldByAnother = false;
};

} // namespace engine

#pragma once

#include <functional>
#include <mutex>
#include <set>

#include "Bytes.h"

namespace bake {

// What earlier runs have made, kept by the fingerprint of what it was made of. An artist who changes one picture waits
// for one picture; one who changes it back waits for none until the next `Prune`.
class Store {
public:
    explicit Store(std::filesystem::path folder) : folder(std::move(folder)) {}

    // May be called from several threads at once.
    Bytes Get(const Fingerprint& madeOf, const std::function<Bytes()>& make);
    // Forgets what this run has not asked for.
    void Prune();

private:
    std::filesystem::path folder;
    std::mutex mutex;
    std::set<std::string> used;
};

} // namespace bake

/*
 * Keeps results as files named by their fingerprints: `Get` reads the file if it exists and
 * otherwise makes and saves it. Each name asked for is noted, and `Prune`, which takes no lock,
 * must wait until all calls of `Get` are done.
 */
#include "Store.h"

namespace bake {

Bytes Store::Get(const Fingerprint& madeOf, const std::function<Bytes()>& make) {
    std::string name = madeOf.Text();
    {
        std::lock_guard lock(mutex);
        // Only the set is guarded, so several threads can run `make` at once.
        used.insert(name);
    }
    std::filesystem::path file = folder / name;
    if (std::filesystem::exists(file)) {
        std::string bytes = ReadFile(file);
        return {bytes.begin(), bytes.end()};
    }
    Bytes made = make();
    // Renamed when whole: a run that is stopped half-way leaves no broken result behind.
    std::filesystem::path part = folder / (name + ".part");
    WriteFile(part, TextOf(made));
    std::filesystem::rename(part, file);
    return made;
}

void Store::Prune() {
    if (!std::filesystem::exists(folder)) return;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (!used.contains(file.path().filename())) std::filesystem::remove(file);
    }
}

} // namespace bake

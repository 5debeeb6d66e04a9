/*
 * Bakes the rows of sounds into Ogg files, several at a time. Names are checked before any work
 * starts, then each row is fetched from the store under a fingerprint of the tool and the row,
 * with Record to make it. At the end, files that belong to no row are removed from the folder.
 */
#include "BakeSounds.h"

#include <set>
#include <stdexcept>

#include "Orchestra.h"
#include "Parallel.h"
#include "Rows.h"

namespace bake {

namespace {

// Each call has its own Orchestra, so the threads share no synthesiser.
Bytes Record(const SoundRow& row) {
    try {
        Audio audio = Orchestra(SOUNDFONT).Play(row);
        Level(audio, row.volume, row.music ? LevelBy::Average : LevelBy::LoudestMoment);
        // A loop must keep its exact length and its full volume at the seam, so only sounds that
        // end are trimmed and faded. Trimming comes first, or the fade would be spent on silence.
        if (row.loop == 0) {
            TrimSilence(audio);
            FadeOut(audio, row.fade);
        }
        return Encode(audio);
    } catch (const std::exception& trouble) {
        throw std::runtime_error(row.name + ": " + trouble.what());
    }
}

} // namespace

void BakeSounds(const std::filesystem::path& from, Store& store, const std::filesystem::path& content,
                const std::string& tool) {
    std::vector<SoundRow> rows = ReadRows<SoundRow>(from);
    // The longest first, so that no core waits for it at the end.
    std::ranges::stable_partition(rows, &SoundRow::music);

    std::set<std::filesystem::path> files;
    for (const SoundRow& row : rows) {
        auto file = content / "Sounds" / (row.name + ".ogg");
        // Two rows of one name would write the same file from two threads.
        if (!files.insert(file).second) throw std::runtime_error("two sounds are called " + row.name);
    }
    ForEachInParallel(rows.size(), [&](size_t i) {
        const SoundRow& row = rows[i];
        Fingerprint madeOf = Fingerprint().Add(tool).Add(engine::WriteJson(row));
        WriteFile(content / "Sounds" / (row.name + ".ogg"), TextOf(store.Get(madeOf, [&] { return Record(row); })));
    });
    for (const auto& file : std::filesystem::directory_iterator(content / "Sounds")) {
        if (!files.contains(file.path())) std::filesystem::remove(file);
    }
}

} // namespace bake

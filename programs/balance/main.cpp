// Plays the levels of the game many times, as a good player and as a beginner, and prints how hard they are beside how
// hard the plan wants them. To see a game that went wrong again, name its level and seed with --games 1.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "Report.h"
#include "board/level/LevelFile.h"
#include "board/level/LevelsDataManager.h"
#include "engine/fields/Xml.h"
#include "engine/scenes/Content.h"
#include "engine/storage/Files.h"

namespace {

using namespace game;

// Both paths are relative, so the program has to start in the project's folder. The plan is read
// here and not written; the table is read and, with --write, written back.
constexpr const char* Table = "content/rules/movesData.xml";
constexpr const char* Plan = "programs/balance/plan.txt";

struct Options {
    int games = 50;
    // hardware_concurrency may give 0 where the number of cores isn't known, and 0 jobs would play
    // nothing, hence at least 1.
    int jobs = static_cast<int>(std::max(std::thread::hardware_concurrency(), 1u));
    int seed = 1;
    bool write = false;
    std::vector<std::string> levels;
};

constexpr const char* Usage = R"(balance [options] [level...] plays all levels, or those whose numbers are named
  --games 50    so many times, as a good player and as a beginner
  --jobs 8      on so many cores
  --seed 1      of the first game
  --write       gives the levels the moves with which programs/balance/plan.txt comes true
)";

// Nothing for what can't be understood.
std::optional<Options> ReadOptions(int count, char** words) {
    Options options;
    for (int i = 1; i < count; ++i) {
        std::string word = words[i];
        // Runs parallel to `names`: the place at which a word is found there picks the number to
        // set here, so a new option needs an entry at the same place in both.
        int* numbers[] = {&options.games, &options.jobs, &options.seed};
        const char* names[] = {"--games", "--jobs", "--seed"};
        auto name = std::ranges::find(names, word);
        // "--jobs 8" is found at place 1 and sets options.jobs, and ++i skips the 8. atoi makes 0
        // of a word that isn't a number, which becomes 1, as do 0 and negative numbers. As the
        // last word such an option has no value, falls through to the test for '-' and ends in the
        // usage text.
        if (name != std::end(names) && i + 1 < count)
            *numbers[name - names] = std::max(std::atoi(words[++i]), 1);
        else if (word == "--write")
            options.write = true;
        else if (word.starts_with('-'))
            return std::nullopt;
        else
            options.levels.push_back(word);
    }
    return options;
}

// The world is needed just to read the content and ends with this function; the runs keep the
// levels themselves.
std::vector<LevelRun> LoadLevels(const Options& options, const MovesData& table) {
    engine::World world(engine::Headless);
    auto& content = world.Get<engine::Content>();
    content.AddFolder("content");
    std::vector<LevelRun> runs;
    auto load = [&](const std::string& id) {
        std::string address = LevelsDataManager::GetLevelPath(id);
        if (!content.Has(address)) return false;
        runs.push_back({.name = id,
                        .level = ReadLevel(content.ReadText(address), address),
                        .moves = LevelsDataManager::GetMovesAmount(id, table),
                        .firstSeed = static_cast<uint64_t>(options.seed),
                        .games = options.games});
        return true;
    };
    for (const std::string& id : options.levels)
        if (!load(id)) std::printf("There is no level %s.\n", id.c_str());
    // Counts up until a number has no level, so a gap ends the list: with levels 1, 2 and 4, the
    // last isn't played.
    if (options.levels.empty())
        for (int id = 1; load(std::to_string(id)); ++id) {
        }
    return runs;
}

MovesData ReadTable() {
    auto text = engine::ReadTextFile(Table);
    if (!text) throw std::runtime_error("Start it in the folder of the project, where " + std::string(Table) + " is");
    return engine::ReadXml<MovesData>(*text, Table, MovesData::rootName);
}

void Enter(MovesData& table, const LevelRun& run, const Report& report) {
    auto entry = std::ranges::find(table.moves, run.name, &MoveData::levelId);
    // Here `entry` is the end, so the new one is appended. The iterator must be taken from insert,
    // as the vector may have moved its elements.
    if (entry == table.moves.end()) entry = table.moves.insert(entry, {.levelId = run.name});
    entry->movesCount = report.FairMoves();
    entry->hard = run.level.levelGoals.hard;
    entry->score = std::max(report.TypicalScore(), 1000);
}

// The level's own file repeats the moves for who tries it out in the editor. One that was laid out by hand stays so.
void WriteLevel(const LevelRun& run, int moves) {
    std::string path = "content/" + LevelsDataManager::GetLevelPath(run.name) + ".xml";
    std::string text = engine::ReadTextFile(path).value();
    constexpr std::string_view Tag = "<movesCount>";
    size_t start = text.find(Tag);
    if (start == std::string::npos) { // the editor saves in another encoding
        // Without the tag in plain bytes the text can't be patched, so the whole record is saved
        // anew, from a copy because the run is const.
        GameFieldSaveData level = run.level;
        level.levelGoals.movesCount = moves;
        if (!SaveLevel(level, path)) throw std::runtime_error("Can't write " + path);
        return;
    }
    start += Tag.size();
    // Replaces what stands between the tag and the next '<': in <movesCount>25</movesCount> that
    // is two characters, and 30 takes their place. The rest of the text isn't touched.
    text.replace(start, text.find('<', start) - start, std::to_string(moves));
    std::ofstream(path) << text;
}

void WriteTable(const MovesData& table) {
    // Opening empties the file, so the leading comment is written again each time, and `table` has
    // to hold every entry that should remain.
    std::ofstream file(Table);
    file << "<!-- One entry for each level, without gaps: their number is the number of levels. Hard marks a hard "
            "level with 1."
            " -->\n"
         << engine::WriteXml(table, MovesData::rootName);
}

// False when something went wrong that no level may do.
bool Balance(const Options& options) {
    MovesData table = ReadTable();
    std::map<std::string, Wished> plan = ReadPlan(Plan);
    std::vector<LevelRun> runs = LoadLevels(options, table);
    if (runs.empty()) return false;
    bool sound = true;
    Report::PrintHeader();
    PlayAll(runs, options.jobs, [&](LevelRun& run) {
        Report report(run, plan[run.name]);
        // With &= Print runs for each level, even after one has failed; && with `sound` in front
        // would skip it.
        sound &= report.Print(options.write ? report.FairMoves() : run.moves);
    });
    // One failed level leaves the table and all level files as they were, which is why writing
    // waits until PlayAll is through.
    if (options.write && sound) {
        for (const LevelRun& run : runs) {
            Report report(run, plan[run.name]);
            Enter(table, run, report);
            WriteLevel(run, report.FairMoves());
        }
        // When levels were named, `runs` holds just those, and this would throw the entries of all
        // others out of the table.
        if (options.levels.empty())
            std::erase_if(table.moves, [&](const MoveData& entry) {
                return std::ranges::find(runs, entry.levelId, &LevelRun::name) == runs.end();
            });
        WriteTable(table);
    }
    return sound;
}

} // namespace

int main(int count, char** words) {
    const std::optional<Options> options = ReadOptions(count, words);
    // Exit codes: 2 for options that can't be read, 1 for a failed level, no levels or an
    // exception, 0 otherwise.
    if (!options) {
        std::fputs(Usage, stdout);
        return 2;
    }
    try {
        return Balance(*options) ? 0 : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}

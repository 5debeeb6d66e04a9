/*
 * Turns a line of written notes into a Score of keys with start, length and strength. ReadScore
 * hands the text to a Reader, which splits it at spaces and sends each word either to ReadPattern,
 * which calls Read again with the pattern's text, or to ReadNotes, which appends to the score. The
 * end of the score so far is where the next word starts, and the current length and strength carry
 * over from word to word, into patterns and out of them again. A word that can't be read ends the
 * reading with an exception.
 */
#include "Score.h"

#include <array>
#include <optional>
#include <stdexcept>

#include "engine/fields/Text.h"

namespace bake {

namespace {

// What the keys of a drum kit sound like.
const std::map<std::string_view, int> Drums{
    {"kick", 36},    {"stick", 37},    {"snare", 38},      {"clap", 39},    {"hat", 42},   {"tom", 45},
    {"openhat", 46}, {"cymbal", 49},   {"tambourine", 54}, {"splash", 55},  {"bongo", 60}, {"lowbongo", 61},
    {"conga", 63},   {"lowconga", 64}, {"cabasa", 69},     {"maracas", 70}, {"guiro", 73}, {"claves", 75},
    {"wood", 76},    {"lowwood", 77},  {"triangle", 81},   {"shaker", 82},  {"bells", 83}, {"chimes", 84},
};

// Drum names go first and start in lower case, so they can't clash with the letters A to G.
// Otherwise the key is the letter's step, plus or minus one, plus twelve for each octave from -1
// on: C4 is 0 + 5 * 12 = 60, Bb3 is 11 - 1 + 4 * 12 = 58.
std::optional<int> KeyOf(std::string_view name) {
    if (auto drum = Drums.find(name); drum != Drums.end()) return drum->second;
    constexpr std::array<int, 7> Steps{9, 11, 0, 2, 4, 5, 7}; // A to G above C
    if (name.size() < 2 || name[0] < 'A' || name[0] > 'G') return std::nullopt;
    int key = Steps[size_t(name[0] - 'A')];
    name.remove_prefix(1);
    if (name[0] == '#' || name[0] == 'b') {
        key += name[0] == '#' ? 1 : -1;
        name.remove_prefix(1);
    }
    int octave = 0;
    if (!engine::ParseNumber(name, octave)) return std::nullopt;
    return key + (octave + 1) * 12;
}

class Reader {
public:
    explicit Reader(const std::map<std::string, std::string>& patterns) : patterns(patterns) {}

    void Read(std::string_view text, int transpose, int depth = 0) {
        // The text itself has depth 0, so patterns may nest eight deep; without this limit one
        // that names itself would recurse until the stack is full.
        if (depth > 8) throw std::runtime_error("patterns that hold themselves");
        for (std::string_view word : engine::Split(text, ' ')) {
            if (word.empty() || word == "|") continue;
            if (word.front() == '(' && word.back() == ')') {
                ReadPattern(word.substr(1, word.size() - 2), transpose, depth);
            } else {
                ReadNotes(word, transpose);
            }
        }
    }

    Score score;

private:
    void ReadPattern(std::string_view word, int transpose, int depth) {
        size_t sign = word.find_first_of("+-");
        int steps = 0;
        // The sign stays in the number, so that "-" lowers the pattern. The steps add to the
        // transposition around it, and so nested patterns sum theirs.
        if (sign != std::string_view::npos && !engine::ParseNumber(word.substr(sign), steps)) Refuse(word);
        auto pattern = patterns.find(std::string(word.substr(0, sign)));
        if (pattern == patterns.end()) Refuse(word);
        Read(pattern->second, transpose + steps, depth + 1);
    }

    void ReadNotes(std::string_view word, int transpose) {
        std::string_view names = word.substr(0, word.find_first_of("*!"));
        // Taken before the notes are stored, so a sign already counts for its own word. A rest
        // takes them too: "-*2" also makes the notes after it two beats long.
        Take(word, '*', length);
        Take(word, '!', strength);
        if (names != "-") {
            for (std::string_view name : engine::Split(names, '+')) {
                auto key = KeyOf(name);
                if (!key) Refuse(word);
                // All names of a chord start at the same beat, as the score only grows after the
                // loop. In "C5*0.5 E5 G5+C6" the chord starts at 1 and the score ends at 1.5.
                score.notes.push_back({score.length, length, *key + transpose, int(strength)});
            }
        }
        score.length += length;
    }

    // Length and strength stay as they are until they are written again.
    static void Take(std::string_view word, char sign, float& value) {
        size_t at = word.find(sign);
        if (at == std::string_view::npos) return;
        std::string_view number = word.substr(at + 1);
        // The number ends at the next sign, so length and strength can come in either order.
        if (!engine::ParseNumber(number.substr(0, number.find_first_of("*!")), value)) Refuse(word);
    }

    [[noreturn]] static void Refuse(std::string_view word) {
        throw std::runtime_error("can't read the note \"" + std::string(word) + "\"");
    }

    const std::map<std::string, std::string>& patterns;
    float length = 1;
    float strength = 90;
};

} // namespace

Score ReadScore(std::string_view notes, const std::map<std::string, std::string>& patterns) {
    Reader reader(patterns);
    reader.Read(notes, 0);
    // A member of a local object isn't moved by itself on return; without the move the notes would
    // be copied.
    return std::move(reader.score);
}

} // namespace bake

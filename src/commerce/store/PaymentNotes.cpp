/*
 * Keeps the notes as one JSON list under one key of the game's memory. `Add` and `Remove` read the
 * whole list, change it and write it back. The objects hold nothing themselves, so every
 * `PaymentNotes` sees the same list.
 */
#include "commerce/store/PaymentNotes.h"

#include <random>

#include "engine/Platform.h"
#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"

namespace game {

static constexpr const char* NotesKey = "UnfinishedPayments";

std::vector<PaymentNotes::Note> PaymentNotes::Read() const {
    try {
        // Without anything saved, "[]" gives an empty list. Text that can't be read is logged and
        // counts as empty too, so the store can still connect.
        return engine::ReadJson<std::vector<Note>>(engine::Memory().GetText(NotesKey, "[]"), NotesKey);
    } catch (const engine::DataError& error) {
        engine::LogError(error.what());
        return {};
    }
}

void PaymentNotes::Add(const Note& note) const {
    auto notes = Read();
    notes.push_back(note);
    Write(notes);
}

void PaymentNotes::Remove(const std::string& paymentId) const {
    auto notes = Read();
    // Takes every note with this id; an unknown id leaves the list as it was.
    std::erase_if(notes, [&](const Note& note) { return note.paymentId == paymentId; });
    Write(notes);
}

// Money is at stake: on with the game only when the disk has it.
void PaymentNotes::Write(const std::vector<Note>& notes) const {
    engine::Memory().SetText(NotesKey, engine::WriteJson(notes));
    engine::Memory().SaveAndWait();
}

std::string PaymentNotes::NewPaymentId() {
    std::random_device chance;
    char text[32];
    // Three numbers of eight hex digits make 24 characters, which with the closing zero fit into
    // the 32.
    std::snprintf(text, sizeof text, "%08x%08x%08x", chance(), chance(), chance());
    return text;
}

} // namespace game

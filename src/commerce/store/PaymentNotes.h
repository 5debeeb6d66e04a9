#pragma once

#include <string>
#include <vector>

namespace game {

// Payments that nobody but this device remembers, until the player has what was paid for. They last from one start of
// the game to the next.
class PaymentNotes {
public:
    struct Note {
        std::string productId;
        std::string paymentId;

        template <class V> static void Fields(V& v) {
            v("productId", &Note::productId);
            v("paymentId", &Note::paymentId);
        }
    };

    std::vector<Note> Read() const;
    void Add(const Note& note) const;
    void Remove(const std::string& paymentId) const;

    // For payments without an id of their own. Never twice the same.
    static std::string NewPaymentId();

private:
    void Write(const std::vector<Note>& notes) const;
};

} // namespace game

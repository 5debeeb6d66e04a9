/*
 * Brings the answer to a request into the player's record. Ask, in the header, takes the text
 * through ReadReply, TakeParts and, for replies with offers, TakeOffers, then calls the asker and
 * ends with TellListeners. The same parts go into two records, the live one of UserDataManager and
 * the one kept on the device, so PutParts is given its target. Sending, offers and the offline
 * notice go out through PlayerDataPorts.
 */
#include "playerdata/requests/Ask.h"

#include "engine/platform/Log.h"
#include "foundation/dialogs/InfoWindow.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/UserDataManager.h"

namespace game {

void ShowFailure(const APIReply& reply) {
    if (reply.code == APIMessageCodes::NO_INTERNET_CONNECTION)
        return PlayerDataPorts::Instance().showNoInternetConnection();
    InfoWindow::Instance().Show(Localize("Error"), reply.ToString());
}

void ReadReply(const engine::RecordType& type, APIReply& reply, void* record, const std::string& text,
               const std::string& request) {
    try {
        engine::ReadJsonText(type, record, text, request);
    } catch (const engine::DataError& error) {
        engine::LogError("Unreadable reply: ", error.what());
        // Replaces whatever code was read before the error, so that Ask, which checks Succeeded
        // next, takes no parts from a half-read reply.
        reply.code = APIMessageCodes::BAD_REQUEST;
    }
}

// Both tables name a part's type, and no two parts of the record share one.
static void PutParts(const engine::RecordType& type, const void* reply, UserData& player) {
    for (const engine::Field& received : type.Fields()) {
        const engine::ValueType& part = received.type();
        if (received.name == "GameLevel")
            if (int level = *static_cast<const int*>(received.In(reply)); level > 0) player.gameLevel = level;
        if (part.shape != engine::ValueType::Shape::Optional) continue;
        const auto& optional = static_cast<const engine::OptionalType&>(part);
        const void* value = optional.Get(received.In(reply));
        // An optional left empty did not come along, and the player keeps what was there.
        if (!value) continue;
        // Parts are matched by the address of their type, not by name. A member that is itself
        // optional takes the whole optional, a plain one only the value inside.
        for (const engine::Field& own : engine::RecordOf<UserData>().Fields()) {
            if (&own.type() == &part) part.Copy(own.In(&player), received.In(reply));
            if (&own.type() == &optional.Inner()) own.type().Copy(own.In(&player), value); // a list
        }
    }
}

static bool HasEvents(const engine::RecordType& type, const void* reply) {
    const engine::ValueType& events = engine::TypeOf<std::optional<UserEvents>>();
    return std::ranges::any_of(type.Fields(), [&](const engine::Field& field) {
        return &field.type() == &events && static_cast<const engine::OptionalType&>(events).Get(field.In(reply));
    });
}

void TakeParts(const engine::RecordType& type, const void* reply) {
    auto& manager = UserDataManager::Instance();
    PutParts(type, reply, manager.userData);
    // Must follow PutParts: the cache is reset once the new events are in the record.
    if (HasEvents(type, reply)) manager.UserEventResetCache();
    PlayerDataPorts::Instance().keepOnDevice([&](UserData& stored) { PutParts(type, reply, stored); });
}

void TakeOffers(const std::optional<std::vector<Offer>>& readyToStart,
                const std::optional<std::vector<Offer>>& pending) {
    PlayerDataPorts::Instance().offersReceived(readyToStart, pending);
}

void Post(const Request& request, std::function<void(const std::string& json)> answer) {
    PlayerDataPorts::Instance().post(request, std::move(answer));
}

void TellListeners() { UserDataManager::Instance().SendDataUpdatedEvent(); }

} // namespace game

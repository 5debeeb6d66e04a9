#pragma once

#include "engine/Ref.h"
#include "playerdata/apicore/api/APIMessage.h"
#include "playerdata/apicore/files/OffersData.h"
#include "playerdata/requests/Request.h"

// The only way to the server. Whether the answer comes from far away or from this device, the asker never learns.
//
//     Ask<APIBuyBoostersMessage>({APIPaths::BUY_BOOSTER, {{"booster", 1}}}, *this,
//                                [this](const APIBuyBoostersMessage&) { Bought(); });
//
// Of a good reply, the parts that belong to the player's record are put there first, then `done` is called, then
// everything that shows the player redraws: what `done` lets fly to a counter is not counted before it lands.
namespace game {

using Failed = std::function<void(const APIReply& reply)>;

// Says it in the game's message box: what becomes of most failures.
void ShowFailure(const APIReply& reply);
inline void IgnoreFailure(const APIReply&) {}

// --- the steps of an answer, for whoever needs them apart

// One that can't be read is a BAD_REQUEST; the log names the request, never the text.
void ReadReply(const engine::RecordType& type, APIReply& reply, void* record, const std::string& text,
               const std::string& request);
// Each part that came along replaces the player's own.
void TakeParts(const engine::RecordType& type, const void* reply);
void TakeOffers(const std::optional<std::vector<Offer>>& readyToStart,
                const std::optional<std::vector<Offer>>& pending);
void Post(const Request& request, std::function<void(const std::string& json)> answer);
void TellListeners();

// For a request whose answer must have its effect whatever has been closed meanwhile: `done` touches only what lives as
// long as the game.
template <std::derived_from<APIReply> Reply>
void Ask(const Request& request, std::function<void(const Reply&)> done = {}, Failed failed = ShowFailure) {
    Post(request, [name = request.name, done = std::move(done), failed = std::move(failed)](const std::string& text) {
        const engine::RecordType& type = engine::RecordOf<Reply>();
        Reply reply;
        ReadReply(type, reply, &reply, text, name);
        if (!reply.Succeeded()) return failed(reply);
        TakeParts(type, &reply);
        if constexpr (requires { reply.pendingOffers; }) TakeOffers(reply.readyToStartOffers, reply.pendingOffers);
        if (done) done(reply);
        TellListeners();
    });
}

// For a screen or another component: once it is gone nobody is called, and what came is kept all the same.
template <std::derived_from<APIReply> Reply>
void Ask(const Request& request, engine::Living& asker, std::function<void(const Reply&)> done,
         Failed failed = ShowFailure) {
    engine::Ref<engine::Living> self(asker);
    Ask<Reply>(
        request,
        [self, done = std::move(done)](const Reply& reply) {
            if (self && done) done(reply);
        },
        [self, failed = std::move(failed)](const APIReply& reply) {
            if (self) failed(reply);
        });
}

} // namespace game

/*
 * Plays the network without leaving the process: `Send` asks `server` for the reply at once and
 * queues it with a due time, and `Pump` moves the clock and delivers what has fallen due.
 */
#include "engine/net/FakeHttp.h"

namespace engine {

std::shared_ptr<HttpRequest> FakeHttp::Send(HttpCall call) {
    auto request = std::make_shared<HttpRequest>(std::move(call));
    sent.push_back(request);
    Reply reply = server ? server(request->call) : Reply{.code = 0};
    float limit = request->call.timeLimit;
    // With a limit of 5 and a delay of 8 the call fails at 5 seconds; a delay equal to the limit
    // still gets through.
    if (limit > 0 && reply.delay > limit) reply = {.code = 0, .delay = limit, .error = "Timeout was reached"};
    waiting.push_back({request, reply, now + reply.delay});
    return request;
}

void FakeHttp::Pump(float seconds) {
    now += seconds;
    std::erase_if(waiting, [this](const Waiting& call) {
        if (call.due > now) return false;
        Deliver(call);
        return true;
    });
}

void FakeHttp::Deliver(const Waiting& waiting) {
    HttpRequest& request = *waiting.request;
    if (request.IsDone()) return;
    if (waiting.reply.code == 0) return Fail(request, waiting.reply.error);
    if (!AddToBody(request, waiting.reply.body)) return Fail(request, "The answer is too long");
    Answer(request, waiting.reply.code);
}

} // namespace engine

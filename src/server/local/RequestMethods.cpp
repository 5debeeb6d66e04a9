#include "server/local/RequestMethods.h"

#include "playerdata/apicore/FindRecord.h"
#include "playerdata/apicore/api/APIPaths.h"

namespace game {

static constexpr RequestFlags OnlyFar{.internetConnectionNeed = true};
static constexpr RequestFlags FarIfPossible{.internetConnectionPrefer = true, .useLocalRequestIfResponseError = true};
static constexpr RequestFlags OnlyFarOnce{.internetConnectionNeed = true, .resendNoNeed = true};

static std::string LoadXml(RequestCall& call) {
    APIMessage reply;
    auto text = call.readFile(call.request.Text("file_name"));
    reply.code = text ? APIMessageCodes::OK : APIMessageCodes::USER_NOT_EXIST;
    if (text) reply.SetContent(*text);
    return engine::WriteJson(reply);
}

const std::vector<RequestMethod>& RequestMethods() {
    using P = APIPaths;
    static const std::vector<RequestMethod> methods = {
        {P::DELETE_PLAYER_ACCOUNT, nullptr, OnlyFar},
        {P::EVENT_ACTIVATION, nullptr, FarIfPossible},
        {P::EVENTS_UPDATE, nullptr, FarIfPossible},
        {P::EVENT_TAKE_REWARD, nullptr, OnlyFar},
        {P::GET_EVENT_LEADERBOARD,
         nullptr,
         {.internetConnectionNeed = true,
          .useLocalRequestIfResponseError = true,
          .resendNoNeed = true,
          .skipRequestQueueCheck = true,
          .webRequestTimeLimit = 5}},
        {P::LOAD_XML, LoadXml, OnlyFar},
        {P::LOAD_COMPETITION_USER, nullptr, FarIfPossible},
        {P::LOAD_SERVER_PARAMETERS, nullptr, FarIfPossible},
        {P::LOAD_LAUNCH_CONFIGURATION, nullptr, OnlyFarOnce},
        {P::PAY, nullptr, OnlyFar},
        {P::SEND_USER_STATE,
         nullptr,
         {.internetConnectionNeed = true,
          .resendNoNeed = true,
          .skipRequestQueueCheck = true,
          .webRequestTimeLimit = 5}},
        {P::BUY_LIVES, nullptr, OnlyFar},
        {P::AMAZON_ANDROID_PAY, nullptr, OnlyFar},
    };
    return methods;
}

const RequestMethod* FindRequestMethod(std::string_view name) {
    return FindRecord(RequestMethods(), name, &RequestMethod::name);
}

std::string Execute(RequestCall& call) {
    const RequestMethod* method = FindRequestMethod(call.request.name);
    if (method && method->execute) return method->execute(call);
    return engine::WriteJson(APIReply{.code = APIMessageCodes::BAD_REQUEST});
}

} // namespace game

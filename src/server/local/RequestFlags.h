#pragma once

namespace game {

// How a request may travel in a build that has both a server of its own and a far one. Without any flag it is answered
// on this device.
struct RequestFlags {
    bool internetConnectionPrefer = false; // by the far server while there is a network
    bool internetConnectionNeed = false;   // by the far server or not at all
    bool useLocalRequestIfResponseError = false;
    bool resendNoNeed = false;          // a failure is answered with NO_INTERNET_CONNECTION, not tried again
    bool skipRequestQueueCheck = false; // at once, beside those that wait
    int webRequestTimeLimit = 0;        // seconds, 0 for none
};

} // namespace game

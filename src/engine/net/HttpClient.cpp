/*
 * Writes an answer into a request: the status decides between success and HTTP error.
 */
#include "engine/net/HttpClient.h"

namespace engine {

void HttpClient::Answer(HttpRequest& request, int responseCode) {
    if (request.IsDone()) return;
    request.responseCode = responseCode;
    request.progress = 1;
    if (responseCode < 400) {
        request.result = HttpRequest::Result::Success;
        return;
    }
    request.result = HttpRequest::Result::HttpError;
    request.error = "HTTP error " + std::to_string(responseCode);
}

bool HttpClient::AddToBody(HttpRequest& request, std::string_view bytes) {
    // Subtracting avoids an overflow in the sum, and can't wrap around itself, since the body
    // never grows past the limit.
    if (bytes.size() > request.call.sizeLimit - request.body.size()) return false;
    request.body += bytes;
    return true;
}

} // namespace engine

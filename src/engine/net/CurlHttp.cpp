/*
 * Sends HTTP requests through one libcurl multi handle without blocking the caller. Send wraps a
 * request in a Transfer and hands the request back; the data moves only while Pump runs, so it has
 * to be called again and again. libcurl calls Receive and Watch from within it to fill the body
 * and the progress, and Finish then settles the request. Each Transfer owns its easy handle and
 * must go before the multi handle does.
 */
#include "engine/net/CurlHttp.h"

#include <algorithm>
#include <curl/curl.h>
#include <ifaddrs.h>
#include <net/if.h>

#include "engine/platform/Log.h"

namespace engine {

// One request with what libcurl needs for it.
class CurlHttp::Transfer {
public:
    Transfer(CURLM* multi, std::shared_ptr<HttpRequest> request);
    ~Transfer();
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    void Finish(CURLcode code);

    // Shared with whoever sent it, so the result outlives the transfer.
    const std::shared_ptr<HttpRequest> request;
    CURL* const easy;

private:
    void SetUpConnection();
    void SetUpForm(const std::vector<HttpPart>& form);
    // libcurl is a C library and takes plain functions; the transfer itself comes back through the
    // last or first pointer, as set in SetUpConnection.
    static size_t Receive(char* bytes, size_t size, size_t count, void* transfer);
    static int Watch(void* transfer, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t);

    CURLM* multi;
    curl_slist* headers = nullptr;
    curl_mime* form = nullptr;
    // libcurl writes here for as long as the handle lives. Empty means that it had no details to
    // give.
    char error[CURL_ERROR_SIZE] = "";
    // Set by Receive so that Finish can tell an answer over the limit from other failed writes.
    bool tooLong = false;
};

CurlHttp::Transfer::Transfer(CURLM* multi, std::shared_ptr<HttpRequest> sent)
    : request(std::move(sent)), easy(curl_easy_init()), multi(multi) {
    const HttpCall& call = request->call;
    SetUpConnection();
    curl_easy_setopt(easy, CURLOPT_URL, call.url.c_str());
    // From seconds to milliseconds: 2.5 becomes 2500. For libcurl, 0 means no limit.
    curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(call.timeLimit * 1000));
    for (const auto& [name, value] : call.headers) {
        std::string line = name + ": " + value;
        // A line break would smuggle in another header.
        if (line.find_first_of("\r\n") == std::string::npos) headers = curl_slist_append(headers, line.c_str());
    }
    // libcurl keeps the pointer and doesn't copy the list, which therefore lives until the
    // destructor.
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
    if (call.form) SetUpForm(*call.form);
    // Only registers the handle; the work begins with the next Pump.
    curl_multi_add_handle(multi, easy);
}

CurlHttp::Transfer::~Transfer() {
    // The handle leaves the multi handle before it is cleaned up, and the form and headers that it
    // points to are freed last.
    curl_multi_remove_handle(multi, easy);
    curl_easy_cleanup(easy);
    curl_mime_free(form);
    curl_slist_free_all(headers);
}

void CurlHttp::Transfer::SetUpConnection() {
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    // Redirects are limited as well, or an answer could lead on to another protocol.
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "");
    // Keeps libcurl from using signals for its timeouts, which would disturb a program with
    // several threads.
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    // Without it an aborted request waits for the name look-up that it began.
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);
    // A dead line ends on its own, also for calls without a time limit.
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, 30L);
    // Ends a transfer that stays below one byte per second for 60 seconds.
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, 60L);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, error);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &Transfer::Receive);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    // libcurl leaves progress calls off by default; without this Watch would never run.
    curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, &Transfer::Watch);
    curl_easy_setopt(easy, CURLOPT_XFERINFODATA, this);
}

void CurlHttp::Transfer::SetUpForm(const std::vector<HttpPart>& parts) {
    form = curl_mime_init(easy);
    for (const HttpPart& part : parts) {
        curl_mimepart* mime = curl_mime_addpart(form);
        curl_mime_name(mime, part.name.c_str());
        // The bytes are copied, and the explicit size lets them contain zeros.
        curl_mime_data(mime, part.value.data(), part.value.size());
        if (!part.isFile) continue;
        // The file name is what makes the part an upload rather than a plain field.
        curl_mime_filename(mime, part.name.c_str());
        curl_mime_type(mime, "image/jpeg");
    }
    curl_easy_setopt(easy, CURLOPT_MIMEPOST, form);
}

size_t CurlHttp::Transfer::Receive(char* bytes, size_t size, size_t count, void* transfer) {
    auto& self = *static_cast<Transfer*>(transfer);
    self.tooLong = !AddToBody(*self.request, {bytes, size * count});
    // Returning less than was received makes libcurl stop the transfer with an error, which Pump
    // hands to Finish.
    return self.tooLong ? 0 : size * count;
}

int CurlHttp::Transfer::Watch(void* transfer, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
    // The total is 0 while the length is unknown, and the progress then stays as it was.
    if (total > 0) SetProgress(*static_cast<Transfer*>(transfer)->request, static_cast<float>(now) / total);
    return 0;
}

void CurlHttp::Transfer::Finish(CURLcode code) {
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    // A status such as 404 is still an answer: only a broken transfer counts as a failure.
    if (code == CURLE_OK) return Answer(*request, static_cast<int>(status));
    // Keeps the status of an answer that broke off midway; it is 0 when none came.
    SetResponseCode(*request, static_cast<int>(status));
    if (tooLong) return Fail(*request, "The answer is too long");
    Fail(*request, *error ? error : curl_easy_strerror(code));
}

CurlHttp::CurlHttp() {
    // The library is started once per process, however many of these objects are made.
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (started != CURLE_OK) LogError("Can't start the network: ", curl_easy_strerror(started));
    multi = curl_multi_init();
}

CurlHttp::~CurlHttp() {
    // Aborting comes first, so that holders of a request aren't left waiting for an answer. The
    // transfers must then go before the multi handle that they remove themselves from.
    for (const auto& transfer : transfers) transfer->request->Abort();
    transfers.clear();
    curl_multi_cleanup(multi);
}

std::shared_ptr<HttpRequest> CurlHttp::Send(HttpCall call) {
    auto request = std::make_shared<HttpRequest>(std::move(call));
    transfers.push_back(std::make_unique<Transfer>(multi, request));
    return request;
}

void CurlHttp::Pump(float) {
    // Drops requests that were ended from outside, such as by Abort, before libcurl works on them
    // again.
    std::erase_if(transfers, [](const auto& transfer) { return transfer->request->IsDone(); });
    if (transfers.empty()) return;
    int running = 0;
    curl_multi_perform(multi, &running);
    int left = 0;
    while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        auto found = std::find_if(transfers.begin(), transfers.end(),
                                  [&](const auto& transfer) { return transfer->easy == message->easy_handle; });
        CURLcode result = message->data.result; // gone with the transfer
        (*found)->Finish(result);
        transfers.erase(found);
    }
}

// Tells whether a network interface is ready, not whether any server can be reached. A failed
// query counts as no network.
Reachability CurlHttp::GetReachability() const {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return Reachability::None;
    Reachability found = Reachability::None;
    for (const ifaddrs* each = all; each; each = each->ifa_next) {
        constexpr unsigned Working = IFF_UP | IFF_RUNNING;
        // An interface can come without an address, so the pointer is tested before its family is
        // read.
        bool hasAddress =
            each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
        // Both flags have to be set, and the loopback is left out because it works without any
        // network.
        if (hasAddress && (each->ifa_flags & Working) == Working && !(each->ifa_flags & IFF_LOOPBACK))
            found = Reachability::LocalNetwork;
    }
    freeifaddrs(all);
    return found;
}

} // namespace engine

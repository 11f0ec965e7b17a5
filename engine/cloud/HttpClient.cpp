/*
 * Downloads a file on a background thread while the calling task waits. Get joins the caller's
 * token and the end of the game into one atomic flag and hands Download to the client's line.
 * Download makes a new Exchange for each address, follows redirects itself and checks every
 * address before it connects. Cancellation reaches the thread through that flag alone, which Run
 * reads between its steps.
 */
#include "engine/cloud/HttpClient.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <algorithm>
#include <atomic>

#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/device/Device.h"
#include "engine/scene/Application.h"

namespace Engine::Cloud {
namespace {

using Clock = std::chrono::steady_clock;

constexpr int MostRedirects = 5;
constexpr std::size_t LargestBody = 32 * 1024 * 1024;  // bytes
constexpr int PollTime = 50;                           // milliseconds until a cancellation is seen

struct CloseHandle {
    void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    void operator()(CURLU* address) const { curl_url_cleanup(address); }
};

std::string Part(CURLU* address, CURLUPart part) {
    char* text = nullptr;
    if (curl_url_get(address, part, &text, 0) != CURLUE_OK) return "";
    // The text belongs to curl and must go back through curl_free, hence the copy.
    std::string copy = text;
    curl_free(text);
    return copy;
}

/// Anybody on the way could change what comes by plain HTTP.
void CheckAddress(const std::string& address) {
    const std::unique_ptr<CURLU, CloseHandle> parts(curl_url());
    const bool isRead = curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), 0) == CURLUE_OK;
    const std::string scheme = isRead ? Part(parts.get(), CURLUPART_SCHEME) : "";
    const std::string host = isRead ? Part(parts.get(), CURLUPART_HOST) : "";
    // curl gives an IPv6 host with its brackets, so they belong to the comparison.
    const bool isHere = host == "localhost" || host == "127.0.0.1" || host == "[::1]";
    if (scheme == "https" || (scheme == "http" && isHere)) return;
    throw Error(address + " is no address of a safe server");
}

/// One answer of one server, on a thread of its own.
class Exchange {
public:
    Exchange(const std::string& address, std::chrono::milliseconds limit)
        : _address(address), _handle(curl_easy_init()), _all(curl_multi_init()) {
        Set(CURLOPT_URL, address.c_str());
        // curl takes 0 as no limit at all. With -20 ms left after a slow redirect this sets 1 ms,
        // and the request times out.
        Set(CURLOPT_TIMEOUT_MS, std::max<long>(1, limit.count()));
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L);
        Set(CURLOPT_ACCEPT_ENCODING, "");
        Set(CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(LargestBody));
        Set(CURLOPT_ERRORBUFFER, _error);
        Set(CURLOPT_WRITEDATA, &Body);
        Set(CURLOPT_WRITEFUNCTION, &Keep);
        curl_multi_add_handle(_all, _handle.get());
    }
    // curl holds pointers to Body and _error, so the object must stay where it is.
    Exchange(const Exchange&) = delete;
    ~Exchange() {
        // The handle has to leave the multi handle before either is cleaned up; _handle frees
        // itself after this body.
        curl_multi_remove_handle(_all, _handle.get());
        curl_multi_cleanup(_all);
    }

    void Run(const std::atomic<bool>& isCancelled) {
        int running = 1;
        while (running > 0) {
            if (isCancelled) throw Cancelled();
            curl_multi_perform(_all, &running);
            // Waits for the network, but no longer than PollTime, so that the loop soon reads the
            // flag again.
            if (running > 0) curl_multi_poll(_all, nullptr, 0, PollTime, nullptr);
        }
        int left = 0;
        const CURLMsg* end = curl_multi_info_read(_all, &left);
        // CURLE_OK means only that an answer came through. A 404 gets here too; Download looks at
        // the status.
        if (end && end->data.result == CURLE_OK) return;
        const char* reason = end ? curl_easy_strerror(end->data.result) : "no answer";
        throw Error(fmt::format("can't get {}: {}", _address, *_error ? _error : reason));
    }

    /// Empty when the answer is final.
    std::string RedirectAddress() const {
        // curl isn't told to follow redirects, so it reports the next address here and Download
        // can check it first. The text is curl's own and is copied.
        char* next = nullptr;
        curl_easy_getinfo(_handle.get(), CURLINFO_REDIRECT_URL, &next);
        return next ? next : "";
    }
    long Status() const {
        long status = 0;
        curl_easy_getinfo(_handle.get(), CURLINFO_RESPONSE_CODE, &status);
        return status;
    }

    std::string Body;

private:
    template <class T>
    void Set(CURLoption option, T value) {
        curl_easy_setopt(_handle.get(), option, value);
    }
    // Unpacked data may be larger than the server has said.
    static std::size_t Keep(const char* data, std::size_t, std::size_t size, std::string* body) {
        // Taking fewer bytes than offered makes curl break off, and Run then throws. With
        // 33,554,400 bytes kept, 100 more would pass the limit of 33,554,432.
        if (body->size() + size > LargestBody) return 0;
        body->append(data, size);
        return size;
    }

    const std::string& _address;
    std::unique_ptr<CURL, CloseHandle> _handle;
    CURLM* _all;
    char _error[CURL_ERROR_SIZE] = "";
};

std::string Download(std::string address, std::chrono::milliseconds limit,
                     const std::atomic<bool>& isCancelled) {
    // One deadline for the whole chain: of 30 s, a redirect that took 20 s leaves 10 s. It starts
    // on the background thread, so time spent queued doesn't count.
    const auto end = Clock::now() + limit;
    // Counts from 0 to 5, so at most six requests; a redirect in the sixth answer leads to the
    // error below.
    for (int redirects = 0; redirects <= MostRedirects; ++redirects) {
        CheckAddress(address);
        Exchange exchange(
            address, std::chrono::duration_cast<std::chrono::milliseconds>(end - Clock::now()));
        exchange.Run(isCancelled);
        const std::string next = exchange.RedirectAddress();
        if (next.empty()) {
            if (exchange.Status() >= 400)
                throw Error(fmt::format("can't get {}: status {}", address, exchange.Status()));
            return std::move(exchange.Body);
        }
        address = next;
    }
    throw Error(fmt::format("can't get {}: it is redirected again and again", address));
}

}  // namespace

Share<IHttpClient>& IHttpClient::Current() {
    static auto& current = *new Share<IHttpClient>();
    return current;
}

HttpClient::HttpClient() {
    Application::Quitting().Add(*this, [this] { _end.Cancel(); });
}

Task<std::string> HttpClient::Get(std::string address, CancellationToken token,
                                  std::chrono::milliseconds limit) {
    if (Device::Current().Network == Network::None) {
        // Suspends once, so that the failure comes in a later turn and not inside the call.
        co_await NextTurn();
        throw Error("there is no network");
    }
    const CancellationSource either({token, _end.Token()});
    // Shared, because the main thread sets it while the download reads it. It starts with the
    // present state, so a token cancelled beforehand stops Run before it sends anything.
    const auto isCancelled = std::make_shared<std::atomic<bool>>(either.IsCancelled());
    either.Token().WhenCancelled([isCancelled] { *isCancelled = true; });
    co_return co_await Background::Run([=] { return Download(address, limit, *isCancelled); },
                                       _line);
}

}  // namespace Engine::Cloud

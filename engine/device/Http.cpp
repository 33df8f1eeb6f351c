/*
 * Sends HTTP requests with libcurl on one thread of its own while the game goes on. Send checks
 * the request, fills a Transfer and gives it to the worker; there Begin sets up a handle, the
 * callbacks gather the body and the counts, and End posts `finished` to the loop, which brings the
 * answer back to the main thread. A State finishes at most once, by answer, refusal, timeout or
 * abort, and raises `aborted` so that the worker lets the transfer go. Both sides share ownership
 * of the Transfer, so either may be done with it first.
 */
#include "engine/device/Http.h"

#include <algorithm>
#include <condition_variable>
#include <cstring>
#include <curl/curl.h>
#include <mutex>
#include <thread>

#include "engine/core/Log.h"

namespace engine {

namespace {

// What the two threads share. The answer belongs to the worker until it has posted `finished`.
struct Transfer {
    HttpRequest request;
    HttpAnswer answer;
    std::function<void()> finished;
    std::atomic<std::int64_t> received{0}, total{0};
    std::atomic<bool> aborted{false};
    bool late = false;  // longer than a stepped clock waits for
};
using Shared = std::shared_ptr<Transfer>;

bool IsThisMachine(std::string_view host) {
    return host == "localhost" || host == "::1" || host == "[::1]" || host.starts_with("127.");
}

// Empty when the address cannot be parsed or lacks the part, so Refusal turns such an address
// down.
std::string Part(const std::string& url, CURLUPart part) {
    std::string text;
    CURLU* parsed = curl_url();
    char* found = nullptr;
    if (curl_url_set(parsed, CURLUPART_URL, url.c_str(), 0) == CURLUE_OK &&
        curl_url_get(parsed, part, &found, 0) == CURLUE_OK)
        text = found;
    curl_free(found);
    curl_url_cleanup(parsed);
    return text;
}

// Empty when the request may be sent.
std::string Refusal(const HttpRequest& request) {
    const std::string scheme = Part(request.url, CURLUPART_SCHEME);
    if (scheme != "https" && !(scheme == "http" && IsThisMachine(Part(request.url, CURLUPART_HOST))))
        return "not a safe address";
    // A line break would let one header begin another, and a colon in a name would move the place
    // where its value begins.
    for (auto& [name, value] : request.headers)
        if (name.empty() || name.find_first_of(":\r\n") != name.npos || value.find_first_of("\r\n") != value.npos)
            return "not a header: " + name.substr(0, name.find_first_of("\r\n"));
    return {};
}

std::string Form(const HttpRequest::Pairs& fields) {
    std::string form;
    for (auto& [name, value] : fields) form += (form.empty() ? "" : "&") + UrlEncode(name) + '=' + UrlEncode(value);
    return form;
}

// Called with each piece of the body. Returning less than was given makes the library fail the
// transfer, and End then keeps the message set here. With a limit of 100 and 90 bytes held, 10
// more fit and 11 do not.
std::size_t OnBody(char* data, std::size_t, std::size_t size, void* of) {
    auto& transfer = *static_cast<Transfer*>(of);
    auto& body = transfer.answer.body;
    if (std::int64_t(body.size() + size) > transfer.request.limit) {
        transfer.answer.error = "the answer is too long";
        return 0;
    }
    body.append(data, size);
    return size;
}

int OnProgress(void* of, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t) {
    auto& transfer = *static_cast<Transfer*>(of);
    transfer.total = total;
    transfer.received = received;
    return transfer.aborted;
}

struct Connecting {
    CURL* curl = nullptr;
    bool onlyOnce = false, began = false;
};

// The last word on plain http: a name or a redirect may have led elsewhere. And when a connection that was used before
// breaks, the library begins anew by itself; the server might then do twice what the player did once.
int OnConnected(void* of, char* address, char*, int, int) {
    auto& connecting = *static_cast<Connecting*>(of);
    CURL* curl = connecting.curl;
    if (std::exchange(connecting.began, true) && connecting.onlyOnce) return CURL_PREREQFUNC_ABORT;
    const char* scheme = nullptr;
    curl_easy_getinfo(curl, CURLINFO_SCHEME, &scheme);
    const bool secure = scheme && curl_strequal(scheme, "https");
    // `address` is the number that was reached, not the name, so a name that leads off this
    // machine fails here without https.
    return secure || IsThisMachine(address) ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
}

}  // namespace

std::string UrlEncode(std::string_view text) {
    static const char digits[] = "0123456789ABCDEF";
    std::string encoded;
    // Unsigned, so that both digits lie between 0 and 15: the byte 0xC3 becomes %C3. The test for
    // 0 is needed because strchr also finds the end of its own text.
    for (const unsigned char c : text)
        if ((c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c && std::strchr("-._~", c)))
            encoded += char(c);
        else
            encoded += {'%', digits[c >> 4], digits[c & 15]};
    return encoded;
}

// ---- the worker ----

struct HttpWorker::Thread {
    explicit Thread(Loop& l) : loop(l), multi(curl_multi_init()), runner([this] { Run(); }) {}
    ~Thread() {
        // The flag comes before the wake, so that a sleeping Run sees it, and `multi` is cleaned
        // up only when the thread that uses it has ended.
        stopping = true;
        Wake();
        runner.join();
        curl_multi_cleanup(multi);
    }

    void Add(const Shared& transfer) {
        {
            std::lock_guard hold(lock);
            added.push_back(transfer);
            unanswered.push_back(transfer);
        }
        Wake();
    }

    // The one call on `multi` that other threads may make. When nobody is polling, the next poll
    // returns at once, so a wake between two steps of Run is not lost.
    void Wake() { curl_multi_wakeup(multi); }

    // Blocks the caller until each request is answered, dropped, aborted or late. `late` marks
    // what has outlasted the patience, so later frames no longer wait for it, though its answer
    // still counts when it comes.
    void WaitForAnswers(double patience) {
        auto done = [this] {
            return std::all_of(unanswered.begin(), unanswered.end(), [](auto& t) { return t->late || t->aborted; });
        };
        std::unique_lock hold(lock);
        if (!answered.wait_for(hold, std::chrono::duration<double>(patience), done))
            for (auto& transfer : unanswered) transfer->late = true;
    }

  private:
    // Lives on the heap, because the library keeps pointers to `form`, `connecting` and `error`
    // while the handle is in use.
    struct Running {
        Shared transfer;
        std::string form;
        Connecting connecting;
        curl_slist* headers = nullptr;
        char error[CURL_ERROR_SIZE] = "";
    };

    void Run() {
        while (!stopping) {
            std::vector<Shared> now;
            {
                std::lock_guard hold(lock);
                now.swap(added);
            }
            for (auto& transfer : now) Begin(transfer);
            int count = 0;
            curl_multi_perform(multi, &count);
            while (CURLMsg* message = curl_multi_info_read(multi, &count))
                if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
            DropAborted();
            if (!stopping) curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
        }
        while (!running.empty()) Release(running.begin()->first);
    }

    void Begin(const Shared& transfer) {
        CURL* curl = curl_easy_init();
        auto& run = running[curl];
        run = std::make_unique<Running>();
        run->transfer = transfer;
        const HttpRequest& request = transfer->request;
        for (auto& [name, value] : request.headers)  // the semicolon is how an empty header is told from a removed one
            run->headers = curl_slist_append(run->headers, (name + (value.empty() ? ";" : ": " + value)).c_str());
        // Keeps the library from announcing a larger body first and waiting for the server's
        // consent.
        run->headers = curl_slist_append(run->headers, "Expect:");
        curl_easy_setopt(curl, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(curl, CURLOPT_HTTPHEADER, run->headers);
        curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, run->error);
        curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(curl, CURLOPT_ACCEPT_ENCODING, "");
        if (request.method == HttpMethod::Post) {
            run->form = Form(request.fields);
            curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(run->form.size()));
            // Only the pointer is taken, so the text has to stay in `run`.
            curl_easy_setopt(curl, CURLOPT_POSTFIELDS, run->form.c_str());
        }
        if (request.method == HttpMethod::Head) {  // its header lines take the body's place
            curl_easy_setopt(curl, CURLOPT_NOBODY, 1L);
            curl_easy_setopt(curl, CURLOPT_HEADER, 1L);
        }
        // Each redirect brings a further call of OnConnected, so the rule of a single one can hold
        // only for posts without them.
        run->connecting = {curl, request.method == HttpMethod::Post && !request.redirects};
        // Our own server closes a quiet connection after two seconds, and a request that meets that moment would be
        // lost. So on this machine none is used again that has been quiet for a whole second.
        if (request.url.starts_with("http:")) curl_easy_setopt(curl, CURLOPT_MAXAGE_CONN, 0L);
        curl_easy_setopt(curl, CURLOPT_PREREQFUNCTION, OnConnected);
        curl_easy_setopt(curl, CURLOPT_PREREQDATA, &run->connecting);
        Protect(curl, request);
        curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, OnBody);
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, transfer.get());
        curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, OnProgress);
        curl_easy_setopt(curl, CURLOPT_XFERINFODATA, transfer.get());
        curl_multi_add_handle(multi, curl);
    }

    static void Protect(CURL* curl, const HttpRequest& request) {
        curl_easy_setopt(curl, CURLOPT_SSL_VERIFYPEER, 1L);
        curl_easy_setopt(curl, CURLOPT_SSL_VERIFYHOST, 2L);
        curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "https,http");
        // A request that began with https may not be led to plain http.
        curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, request.url.starts_with("http:") ? "https,http" : "https");
        curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, long(request.redirects));
        curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 5L);
        // With a proxy in between, OnConnected would be given the proxy's address instead of the
        // server's.
        if (request.url.starts_with("http:")) curl_easy_setopt(curl, CURLOPT_NOPROXY, "*");
    }

    // A status such as 404 sets the error but keeps the body; a failed transfer loses what had
    // come and leaves the status untouched.
    void End(CURL* curl, CURLcode result) {
        auto& run = *running[curl];
        HttpAnswer& answer = run.transfer->answer;
        if (result == CURLE_OK) {
            long status = 0;
            curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
            answer.status = int(status);
            if (status >= 400) answer.error = "HTTP status " + std::to_string(status);
        } else {
            answer.body.clear();
            if (answer.error.empty()) answer.error = *run.error ? run.error : curl_easy_strerror(result);
        }
        // Posted before Release, which wakes WaitForAnswers: by then the ending is already with
        // the loop. After this line the worker must not touch the answer.
        loop.Post(std::move(run.transfer->finished));
        Release(curl);
    }

    void DropAborted() {
        std::vector<CURL*> dropped;
        for (auto& [curl, run] : running)
            if (run->transfer->aborted) dropped.push_back(curl);
        for (CURL* curl : dropped) Release(curl);
    }

    void Release(CURL* curl) {
        // The entry leaves the map but lives to the end of this method, since the headers and
        // buffers must outlast the handle.
        auto run = running.extract(curl);
        curl_multi_remove_handle(multi, curl);
        curl_easy_cleanup(curl);
        curl_slist_free_all(run.mapped()->headers);
        std::lock_guard hold(lock);
        std::erase(unanswered, run.mapped()->transfer);
        answered.notify_all();
    }

    Loop& loop;
    CURLM* multi;
    std::atomic<bool> stopping{false};
    std::mutex lock;
    std::condition_variable answered;
    std::vector<Shared> added, unanswered;
    std::unordered_map<CURL*, std::unique_ptr<Running>> running;  // of the worker alone
    // Declared last, because the thread starts in the constructor and uses the members above at
    // once.
    std::thread runner;
};

HttpWorker::HttpWorker() {
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (ready != CURLE_OK) Report(Severity::Error, "no exchange with servers is possible");
    auto& loop = The<Loop>();  // made first, so it outlives the thread
    thread = std::make_unique<Thread>(loop);
    loop.end.Connect(scope, [this] {
        if (The<Clock>().IsStepped()) thread->WaitForAnswers(patience);
    });
}

HttpWorker::~HttpWorker() = default;

// ---- the exchange, on the main thread ----

struct HttpExchange::State {
    ~State() {
        if (!done) Drop();
    }
    void Finish(HttpAnswer with) {
        if (std::exchange(done, true)) return;
        Drop();  // nothing that comes later counts
        limit.Disconnect();
        answer = std::move(with);
        // The list is emptied before anyone resumes, so a waiter that runs on may change
        // `waiting`. The answer is in place by then.
        for (auto& wait : std::exchange(waiting, {})) wait->Resume();
    }
    void Drop() {
        transfer->aborted = true;
        if (!App::Exists()) return;
        if (auto* worker = App::Current().services.Find<HttpWorker>()) worker->thread->Wake();
    }
    Shared transfer = std::make_shared<Transfer>();
    HttpAnswer answer;
    std::vector<Waiting> waiting;
    Connection limit;
    bool done = false;
};

// Both come by value, as the coroutine goes on after its caller has returned.
static Task<> FinishAfter(int frames, std::function<void()> finish) {
    co_await Frames{frames};
    finish();
}

HttpExchange Send(HttpRequest request) {
    HttpExchange exchange;
    auto state = exchange.state = std::make_shared<HttpExchange::State>();
    // A strong pointer would close a ring through `transfer` and `finished`, and ~State would not
    // run when the caller lets go.
    std::weak_ptr<HttpExchange::State> weak = state;  // so that it can end before its answer
    auto finish = [weak](std::string error) {
        return [weak, error] {
            // With an error the transfer's answer is left alone, since the worker may still be
            // writing to it.
            if (auto s = weak.lock()) s->Finish(error.empty() ? std::move(s->transfer->answer) : HttpAnswer{0, error});
        };
    };
    auto& loop = The<Loop>();
    std::string refusal = The<Network>().reachable.Value() ? Refusal(request) : "no network";
    if (!refusal.empty()) {
        loop.Post(finish(refusal));
        return exchange;
    }
    state->limit = After(loop.scope, request.timeout, finish("took too long"));
    state->transfer->request = std::move(request);
    auto& worker = The<HttpWorker>();
    state->transfer->finished = [&loop, frames = worker.delay ? worker.delay() : 0, answer = finish({})] {
        if (frames == 0) return answer();
        InScope in(loop.scope);
        Go(FinishAfter(frames, answer));
    };
    // From here on the worker reads the request and `finished`, so both must be filled in before.
    worker.thread->Add(state->transfer);
    return exchange;
}

void HttpExchange::Abort() {
    // A resumed waiter may let go of this exchange, and the state must last until Finish returns.
    auto held = state;
    held->Finish({0, "aborted"});
}
bool HttpExchange::Done() const { return state->done; }
std::int64_t HttpExchange::Received() const { return state->transfer->received; }
float HttpExchange::Progress() const {
    // 50 of 200 bytes give 0.25, and an unknown total gives 0.
    const std::int64_t total = state->transfer->total;
    return total > 0 ? float(double(state->transfer->received) / double(total)) : 0;
}
// Finish resumes the list once, so Done is to be asked first; a waiter added later would not be
// resumed.
void HttpExchange::Start(const Waiting& w) { state->waiting.push_back(w); }
HttpAnswer HttpExchange::Result() { return std::move(state->answer); }

}  // namespace engine

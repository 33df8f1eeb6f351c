// Exchanges with servers. They run on a thread of their own; answers come on the main thread.
//
//     HttpAnswer answer = co_await Send({.url = address, .fields = {{"mId", "5"}}});
#pragma once
#include <atomic>
#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Loop.h"

namespace engine {

enum class HttpMethod { Post, Get, Head };

struct HttpRequest {
    using Pairs = std::vector<std::pair<std::string, std::string>>;
    HttpMethod method = HttpMethod::Post;
    std::string url;    // https; plain http only to this machine
    Pairs fields = {};  // of a post: sent as a form in this order, also when there are none
    Pairs headers = {};
    double timeout = 10;                           // seconds for the whole exchange
    std::int64_t limit = std::int64_t(256) << 20;  // bytes of the body
    bool redirects = false;                        // followed with all headers, so never ask for it with a secret one
};

struct HttpAnswer {
    int status = 0;          // 0 when no answer came
    std::string error = {};  // what went wrong on the way, or the status from 400 on; otherwise empty
    std::string body = {};
    bool IsGood() const { return status == 200 && error.empty(); }
};

// A running exchange. Copies mean the same one; it is aborted when the last of them goes, so it ends with the task or
// the object that holds it.
class [[nodiscard]] HttpExchange {
  public:
    void Abort();  // whoever awaits it gets an answer with status 0
    bool Done() const;
    std::int64_t Received() const;  // bytes so far
    float Progress() const;         // 0 to 1; 0 as long as the length is unknown

    // co_await: the answer, which is given once.
    bool Ready() const { return Done(); }
    void Start(const Waiting& w);
    HttpAnswer Result();

  private:
    friend HttpExchange Send(HttpRequest request);
    struct State;
    std::shared_ptr<State> state;
};

HttpExchange Send(HttpRequest request);

// Whether there is a way to any server. A test switches it off; then nothing is sent.
struct Network {
    Observable<bool> reachable{true};
};

// For forms and addresses: everything but letters, digits and "-._~" becomes %XX.
std::string UrlEncode(std::string_view text);

// Runs the exchanges. On a stepped clock each frame ends only when the answers are there, so that a test sees them in
// the next frame however fast it steps; an exchange longer than `patience` real seconds is no longer waited for.
class HttpWorker {
  public:
    HttpWorker();
    HttpWorker(const HttpWorker&) = delete;
    ~HttpWorker();

    double patience = 5;
    // When set, it is asked for each exchange by how many frames its answer is to be kept back.
    std::function<int()> delay;

  private:
    friend class HttpExchange;
    friend HttpExchange Send(HttpRequest request);
    struct Thread;
    Scope scope;
    std::unique_ptr<Thread> thread;
};

}  // namespace engine

/*
 * Runs the HTTP server on its own thread and passes requests to the game, the content stores or
 * the control commands. Play and SendContent each take a fault for their path, and Deliver turns
 * it into what the client sees. Waiting answers sleep on a condition that the destructor wakes, so
 * that stopping does not have to sit them out. The port is known only after Listen has bound it,
 * and the addresses given to the game are set after that.
 */
#include "standin/server/Server.h"

#include <condition_variable>
#include <cstdio>
#include <httplib.h>
#include <sstream>
#include <stdexcept>
#include <thread>

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "standin/server/Content.h"
#include "standin/server/Faults.h"
#include "standin/server/Secret.h"

namespace standin {

// A body is taken only as it is and with its length told beforehand: the limit would not hold for any other. Of what is
// asked for, one range at a time: each takes memory of its own.
static httplib::Server::HandlerResponse RefuseUnmeasured(const httplib::Request& request, httplib::Response& response) {
    if (request.has_header("Content-Encoding"))
        response.status = 415;
    else if (request.has_header("Transfer-Encoding") ||
             (request.method != "GET" && request.method != "HEAD" && !request.has_header("Content-Length")))
        response.status = 411;
    else if (request.ranges.size() > 1)
        response.status = 416;
    else
        return httplib::Server::HandlerResponse::Unhandled;
    // Handled ends the request with the status set above; Unhandled lets it go on to its route.
    return httplib::Server::HandlerResponse::Handled;
}

// The connection ends before the first byte of the body.
static void HangUp(httplib::Response& response) {
    // One byte is promised and none is sent, so the client sees a broken answer and not an empty
    // one.
    response.set_content_provider(1, "application/json",
                                  [](std::size_t, std::size_t, httplib::DataSink&) { return false; });
}

struct Server::Parts {
    explicit Parts(const Settings& settings)
        : game(settings),
          content(settings.content),
          scenarios(settings.tables + "/../Adv/Served"),
          secret(settings.controlSecret) {}

    void Listen(int wanted);
    void Play(const httplib::Request& request, httplib::Response& response, const httplib::ContentReader& read);
    void Deliver(const httplib::Request& request, httplib::Response& response, const Fault& fault, std::string answer);
    std::string Command(const std::string& line);
    void Control(const httplib::Request& request, httplib::Response& response);
    void SendContent(const httplib::Request& request, httplib::Response& response);
    void Wait(double seconds);

    Game game;
    Faults faults;
    Content content;
    Content scenarios;  // they go with the tables that name them
    const std::string secret;
    httplib::Server http;
    int port = 0;
    std::thread thread;
    // Guards stopped, which Wait reads and the destructor sets.
    std::mutex mutex;
    std::condition_variable stopping;
    bool stopped = false;
};

// Options and handlers are set before the port is bound and the thread starts, so no request meets
// a server that is half set up.
void Server::Parts::Listen(int wanted) {
    http.new_task_queue = [] {
        return new httplib::ThreadPool(32);
    };  // held answers and open connections take one each
    http.set_tcp_nodelay(true);
    http.set_socket_options([](int socket) {  // the library's own let two servers share a port, and the requests
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    http.set_keep_alive_max_count(1'000'000);
    http.set_keep_alive_timeout(2);  // longer than the game keeps a quiet connection
    // 4 << 20 is 4,194,304 bytes, or 4 MiB.
    http.set_payload_max_length(4 << 20);
    http.set_pre_routing_handler(RefuseUnmeasured);
    http.Post("/api/(.+)", [this](const httplib::Request& request, httplib::Response& response,
                                  const httplib::ContentReader& read) { Play(request, response, read); });
    if (!secret.empty())
        http.Post("/control",
                  [this](const httplib::Request& request, httplib::Response& response) { Control(request, response); });
    http.Get("/content/(.+)",
             [this](const httplib::Request& request, httplib::Response& response) { SendContent(request, response); });
    http.set_exception_handler(
        [](const httplib::Request& request, httplib::Response& response, std::exception_ptr fault) {
            std::fprintf(stderr, "%s: %s\n", request.path.c_str(), engine::Describe(fault).c_str());
            response.status = 500;
        });
    // Port 0 lets the system choose a free one. Either way of binding gives -1 when it fails,
    // which the next line turns into an exception.
    port = wanted == 0 ? http.bind_to_any_port("127.0.0.1") : http.bind_to_port("127.0.0.1", wanted) ? wanted : -1;
    if (port <= 0) throw std::runtime_error("cannot listen on port " + std::to_string(wanted));
    // listen_after_bind blocks until the server is stopped, hence the thread. The loop below
    // returns only once it runs, since stop has no effect on a server that is not running yet.
    thread = std::thread([this] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::yield();
}

void Server::Parts::Play(const httplib::Request& request, httplib::Response& response,
                         const httplib::ContentReader& read) {
    std::string body;
    const bool isWhole = read([&](const char* data, std::size_t length) {
        body.append(data, length);
        return true;
    });
    if (!isWhole) return;  // the library has set the status
    GameRequest asked{
        request.matches[1], {}, request.get_header_value("Uuid"), request.get_header_value("OneTimeToken")};
    httplib::Params fields;
    httplib::detail::parse_query_text(body, fields);
    for (const auto& [name, value] : fields) asked.fields.emplace(name, value);

    // Checked before Take, so that a request to an unknown path does not use up a planned fault.
    if (!game.Knows(asked.path)) {
        response.status = 404;
        return;
    }
    const Fault fault = faults.Take(asked.path);
    // The error code travels inside an ordinary answer from the game, so Deliver gets an empty
    // fault and sends it unharmed.
    if (fault.kind == Fault::Error)
        return Deliver(request, response, {}, game.Refusal(asked, int(fault.number), "as ordered"));
    // An empty fault has done as false, so None must be named here or ordinary requests would not
    // be played. After "late 12 undone" the client waits 12 seconds and gets an empty body.
    const bool carriedOut = fault.kind == Fault::None || fault.done;
    Deliver(request, response, fault, carriedOut ? game.Answer(asked) : "");
}

void Server::Parts::Deliver(const httplib::Request& request, httplib::Response& response, const Fault& fault,
                            std::string answer) {
    if (fault.kind == Fault::Late) Wait(fault.number);
    // Without a number the silence lasts an hour; "silent 30" hangs up after 30 seconds.
    if (fault.kind == Fault::Silent) Wait(fault.number ? fault.number : 3600);
    if (fault.kind == Fault::Silent || fault.kind == Fault::Drop) return HangUp(response);
    // Of 300 bytes 200 are sent, and the length is told as 200: the HTTP answer is whole, and only
    // its content is cut off.
    if (fault.kind == Fault::Broken) answer.resize(answer.size() * 2 / 3);
    if (fault.kind == Fault::Status) {
        response.status = int(fault.number);
        answer = "<html>" + std::to_string(response.status) + "</html>";
    }
    const bool played = request.path.starts_with("/api/");
    response.set_content(answer, played ? "application/json" : "application/octet-stream");
}

void Server::Parts::SendContent(const httplib::Request& request, httplib::Response& response) {
    const std::string path = request.matches[1];
    // The content store goes first. Only when it lacks the file is "adv/x" looked up as "x" among
    // the scenarios.
    std::optional<std::string> file = content.Read(path);
    if (constexpr std::string_view adv = "adv/"; !file && path.starts_with(adv))
        file = scenarios.Read(path.substr(adv.size()));
    if (!file) {
        response.status = 404;
        return;
    }
    // Plans for files name the path with "content/" before it, as in "next content/adv/x drop". A
    // missing file has returned above and uses up no fault.
    Deliver(request, response, faults.Take("content/" + path), std::move(*file));
}

// One command a line; the answer has a line for each.
void Server::Parts::Control(const httplib::Request& request, httplib::Response& response) {
    if (!IsSameSecret(request.get_header_value("Authorization"), "Bearer " + secret)) {
        response.status = 403;
        return;
    }
    std::istringstream lines(request.body);
    std::string answer;
    // The first bad line ends the run. Commands before it stay in force, and their answers stand
    // above the message.
    try {
        for (std::string line; std::getline(lines, line);)
            if (!line.empty()) answer += Command(line) + "\n";
    } catch (const std::exception& fault) {
        response.status = 400;
        answer += std::string(fault.what()) + "\n";
    }
    response.set_content(answer, "text/plain");
}

std::string Server::Parts::Command(const std::string& line) {
    // Without a space both positions are held to the line's length, so "calm" gives the verb
    // "calm" and an empty rest, and substr does not throw.
    const std::size_t space = std::min(line.find(' '), line.size());
    const std::string verb = line.substr(0, space), rest = line.substr(std::min(space + 1, line.size()));
    if (verb == "next")
        faults.Add(rest);
    else if (verb == "random")
        faults.AtRandom(rest);
    else if (verb == "calm")
        faults.Clear();
    else
        return game.Command(line);
    // The fault commands have no result of their own; other verbs went to the game with the whole
    // line, verb included.
    return "ok";
}

void Server::Parts::Wait(double seconds) {
    std::unique_lock lock(mutex);
    if (const auto from = game.Held()) {  // whoever moves the clock sees the answer come by it
        // Moving the clock does not notify the condition, so it is polled every millisecond. Held
        // at 100, a wait of 12 ends once the clock shows 112. If the clock is released meanwhile,
        // value_or yields the end time and the wait is over.
        while (!stopped && game.Held().value_or(*from + seconds) < *from + seconds)
            stopping.wait_for(lock, std::chrono::milliseconds(1));
        return;
    }
    // The clock runs by itself, so real seconds count; the predicate keeps a stray wakeup from
    // ending the wait early.
    stopping.wait_for(lock, std::chrono::duration<double>(seconds), [this] { return stopped; });
}

Server::Server(const Settings& settings) : parts(std::make_unique<Parts>(settings)) {
    parts->Listen(settings.port);
    parts->game.SetParameter("AssetBundleUrl", Address() + "/content");
    parts->game.SetParameter("AdvUrl", Address() + "/content/adv");
}

Server::~Server() {
    {
        // Set under the lock, so that a waiter cannot test stopped just before the change and then
        // sleep through the notification.
        std::lock_guard lock(parts->mutex);
        parts->stopped = true;
    }
    parts->stopping.notify_all();
    parts->http.stop();
    // The thread uses parts, so it must end before they are destroyed. Held answers were woken
    // first, or this could last as long as their waits.
    parts->thread.join();
}

int Server::Port() const { return parts->port; }

std::string Server::Address() const { return "http://127.0.0.1:" + std::to_string(parts->port); }

std::string Server::Command(const std::string& line) { return parts->Command(line); }

void Server::Advance(double seconds) { parts->game.Advance(seconds); }

}  // namespace standin

// Exchanges against a real server on this machine.
#include <condition_variable>
#include <httplib.h>
#include <openssl/x509.h>
#include <thread>

#include "engine/device/Http.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// A key and a certificate that nobody has signed but itself.
struct Identity {
    // The key and the empty certificate already exist here, as members are initialised before the
    // body runs. Signing comes last because the signature covers the dates, names and public key
    // set before it.
    Identity() {
        // Valid from a minute ago for the next hour, so the dates give no reason to refuse it.
        X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
        X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
        X509_set_pubkey(certificate, key);
        X509_NAME* name = X509_get_subject_name(certificate);
        const auto* host = reinterpret_cast<const unsigned char*>("127.0.0.1");
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, host, -1, -1, 0);
        // Issuer and subject are the same, which is what makes it self-signed.
        X509_set_issuer_name(certificate, name);
        X509_sign(certificate, key, EVP_sha256());
    }
    ~Identity() {
        X509_free(certificate);
        EVP_PKEY_free(key);
    }
    EVP_PKEY* key = EVP_EC_gen("P-256");
    X509* certificate = X509_new();
};

// Tells what it was asked; "/never" answers only when the server ends.
struct Server {
    // Takes a ready-made server so that a test can pass one with TLS and still get the same
    // routes.
    explicit Server(std::unique_ptr<httplib::Server> made = std::make_unique<httplib::Server>())
        : own(std::move(made)), http(*own) {
        // Answers with method, content type, Uuid and body, separated by spaces. A missing header
        // leaves its place empty, so a bare GET gives "GET" and three spaces.
        auto echo = [](const httplib::Request& q, httplib::Response& r) {
            r.body =
                q.method + ' ' + q.get_header_value("Content-Type") + ' ' + q.get_header_value("Uuid") + ' ' + q.body;
        };
        http.Post("/echo", echo);
        http.Get("/echo", echo);
        http.Get("/long", [](auto&, auto& r) { r.body.assign(100'000, 'x'); });
        http.Get("/broken", [](auto&, auto& r) { r.status = 500, r.body = "oh"; });
        http.Get("/moved", [](auto&, auto& r) { r.set_redirect("/echo"); });
        http.Get("/away", [](auto&, auto& r) { r.set_redirect("http://192.0.2.1/"); });
        http.Get("/never", [this](auto&, auto&) { Hold(); });
        // Announces 1000 bytes, sends 500, and holds when asked for the rest, so a client stays at
        // exactly half.
        http.Get("/half", [this](auto&, auto& r) {
            r.set_content_provider(1000, "text/plain", [this](std::size_t at, std::size_t, httplib::DataSink& sink) {
                if (at > 0) Hold();
                return sink.write(std::string(500, 'x').data(), 500);
            });
        });
        port = http.bind_to_any_port("127.0.0.1");
        // Listening blocks until the server is stopped, hence a thread of its own.
        runner = std::thread([this] { http.listen_after_bind(); });
        while (!http.is_running()) std::this_thread::yield();  // stopping it earlier has no effect
    }
    // The held handlers must be released before stopping and joining, or the thread would wait for
    // handlers that wait for the flag. The flag is set under the lock so that a handler about to
    // wait can't miss it.
    ~Server() {
        {
            std::lock_guard hold(lock);
            over = true;
        }
        ended.notify_all();
        http.stop();
        runner.join();
    }
    // Blocks the handler's thread until the server ends. One condition variable serves both
    // directions: the notification here wakes AwaitWaiting, the one in the destructor wakes the
    // handlers.
    void Hold() {
        std::unique_lock hold(lock);
        ++waiting;
        ended.notify_all();
        ended.wait(hold, [this] { return over; });
    }
    std::string At(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }
    // The count doesn't go down again, so this returns at once if a request has been held before.
    void AwaitWaiting() {
        std::unique_lock hold(lock);
        ended.wait(hold, [this] { return waiting > 0; });
    }

    // Has to stand before the reference below, which is bound to what it points to.
    std::unique_ptr<httplib::Server> own;
    httplib::Server& http;
    int port = 0;
    std::thread runner;
    std::mutex lock;
    std::condition_variable ended;
    int waiting = 0;
    bool over = false;
};

// Sends from within a component, so that a request has an owner that can be destroyed. The counter
// tells a new answer from the one left by the request before.
struct Client : Component {
    Task<> Ask(HttpRequest request) {
        answer = co_await Send(std::move(request));
        ++answers;
    }
    HttpAnswer answer;
    int answers = 0;
};

struct Http : testing::Test {
    // Declared before the app and so destroyed after it: requests still running when the app ends
    // find their server alive.
    Server server;
    TestApp app;
    Ref<Client> client = The<World>().Root().AddChild("client").Add<Client>();
};

TEST_F(Http, AnswersAsAsked) {
    // Without a method a request is a POST with form fields, which keep their order and are
    // percent-encoded as UTF-8, é becoming %C3%A9. The body of /long is one byte over its limit. A
    // redirect is followed when the request asks for it and otherwise comes back as 302.
    const struct {
        HttpRequest request;
        int status;
        std::string text;  // the body, or the error when there is none
    } cases[] = {
        {{.url = server.At("/echo"), .fields = {{"z", "1 & 2"}, {"a", "é="}}, .headers = {{"Uuid", "u1"}}},
         200,
         "POST application/x-www-form-urlencoded u1 z=1%20%26%202&a=%C3%A9%3D"},
        {{.url = server.At("/echo")}, 200, "POST application/x-www-form-urlencoded  "},
        {{HttpMethod::Get, server.At("/echo?x=1")}, 200, "GET   "},
        {{HttpMethod::Get, server.At("/broken")}, 500, "oh"},
        {{HttpMethod::Get, server.At("/missing")}, 404, "HTTP status 404"},
        {{.method = HttpMethod::Get, .url = server.At("/long"), .limit = 99'999}, 0, "the answer is too long"},
        {{HttpMethod::Get, server.At("/moved")}, 302, ""},
        {{.method = HttpMethod::Get, .url = server.At("/moved"), .redirects = true}, 200, "GET   "},
        {{HttpMethod::Get, "http://192.0.2.1/"}, 0, "not a safe address"},
        {{HttpMethod::Get, "http://127.0.0.1@192.0.2.1/"}, 0, "not a safe address"},
        {{HttpMethod::Get, "file:///etc/passwd"}, 0, "not a safe address"},
        {{.url = server.At("/echo"), .headers = {{"Uuid", "u\r\nHost: x"}}}, 0, "not a header: Uuid"},
    };
    int count = 0;
    for (auto& c : cases) {
        SCOPED_TRACE(c.request.url);
        Go(client->Ask(c.request));
        app.Frames(2);
        // Exactly one more answer than before, so a request that answers twice or not at all is
        // noticed here.
        ASSERT_EQ(client->answers, ++count);
        EXPECT_EQ(client->answer.status, c.status);
        EXPECT_EQ(client->answer.body.empty() ? client->answer.error : client->answer.body, c.text);
        EXPECT_EQ(client->answer.IsGood(), c.status == 200);
    }
}

TEST_F(Http, EndsInTimeWithItsOwnerOrByHand) {
    The<HttpWorker>().patience = 0;
    // The timeout lies between the two steps below: no answer at 2.9 seconds, the error by 3.1.
    const HttpRequest never{.method = HttpMethod::Get, .url = server.At("/never"), .timeout = 3};
    Go(client->Ask(never));
    app.Seconds(2.9);
    EXPECT_EQ(client->answers, 0);
    app.Seconds(0.2);
    EXPECT_EQ(client->answer.error, "took too long");

    auto exchange = Send(never);
    // The result is there right after aborting, without a frame in between.
    exchange.Abort();
    EXPECT_EQ(exchange.Result().error, "aborted");

    Go(client->Ask(never));
    server.AwaitWaiting();
    client->node->Destroy();
    app.Frames();
    // The reference turns false with its node, and the unfinished request leaves no report.
    EXPECT_FALSE(client);
    EXPECT_TRUE(app.reports.empty());

    auto left = Send(never);  // still running when the app ends
}

TEST_F(Http, TellsHowFarItIs) {
    The<HttpWorker>().patience = 0;
    auto exchange = Send({HttpMethod::Get, server.At("/half")});
    EXPECT_EQ(exchange.Progress(), 0);
    // The server holds after handing over its first half, but those bytes may still be on their
    // way, so the received count is awaited too.
    server.AwaitWaiting();
    while (exchange.Received() < 500) std::this_thread::yield();
    EXPECT_EQ(exchange.Progress(), 0.5f);
}

TEST_F(Http, RefusesAServerThatNobodyVouchesFor) {
    const Identity identity;
    Server secure(std::make_unique<httplib::SSLServer>(identity.certificate, identity.key));
    // Cuts "http" off the address and puts "https" in its place; the port is that of the second
    // server.
    Go(client->Ask({.url = "https" + secure.At("/echo").substr(4), .headers = {{"Uuid", "u1"}}}));
    app.Frames(2);
    // Status 0 means that no HTTP answer came. The rest of the message may vary, so one word is
    // looked for.
    EXPECT_EQ(client->answer.status, 0);
    EXPECT_NE(client->answer.error.find("certificate"), std::string::npos) << client->answer.error;
}

TEST_F(Http, SendsNothingWithoutNetwork) {
    // The server is still running, so the error can come from nothing but this flag.
    The<Network>().reachable.Set(false);
    Go(client->Ask({.url = server.At("/echo")}));
    app.Frames();
    EXPECT_EQ(client->answer.error, "no network");
}

}  // namespace

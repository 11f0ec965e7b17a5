/*
 * Checks the HTTP client against a small server that runs on its own thread within this process.
 * The path of a request chooses the answer: a chain of redirects, a body of a given size, a way to
 * a foreign host, or silence. The tests take the server's Address, add a path and look at the body
 * or the failure. The server handles one connection at a time, so a silent one holds it until the
 * client hangs up.
 */
#include "engine/cloud/HttpClient.h"

#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "engine/base/Waits.h"
#include "engine/device/Device.h"
#include "support/CloudTest.h"

namespace Engine::Cloud {
namespace {

/// Answers each request by its path, on this machine.
class TestServer {
public:
    TestServer() : _listener(socket(AF_INET, SOCK_STREAM, 0)) {
        // The port stays 0, so the system chooses a free one, and getsockname below tells which.
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof(address);
        bind(_listener, reinterpret_cast<sockaddr*>(&address), size);
        listen(_listener, 5);
        getsockname(_listener, reinterpret_cast<sockaddr*>(&address), &size);
        Address = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        // Started last, when the listener and the address are ready.
        _thread = std::thread([this] { Serve(); });
    }
    ~TestServer() {
        // Makes the blocked accept fail, which ends Serve. The listener is closed only after the
        // join, so that the thread never uses a descriptor that is already closed.
        shutdown(_listener, SHUT_RDWR);
        _thread.join();
        close(_listener);
    }

    std::string Address;

private:
    void Serve() {
        while (true) {
            const int client = accept(_listener, nullptr, nullptr);
            if (client < 0) return;
            // Filled with zeros and read one byte short of its size, so the text always has an
            // end.
            char request[4096] = "";
            if (read(client, request, sizeof(request) - 1) > 0) Answer(client, request);
            close(client);
        }
    }
    static void Answer(int client, const std::string& request) {
        // Skips "GET " and stops at the next blank: "GET /hop/5 HTTP/1.1" gives "/hop/5", and the
        // number after the last slash is 5. A path without a number gives 0.
        const std::string path = request.substr(4, request.find(' ', 4) - 4);
        const int number = std::atoi(path.substr(path.find_last_of('/') + 1).c_str());
        std::string answer = "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\ngone";
        if (path.starts_with("/hop/")) {
            // The number says how many redirects are still to come: 2 leads to 1, 1 to 0, and 0
            // answers.
            answer = number == 0 ? "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nthere"
                                 : "HTTP/1.1 302 Found\r\nContent-Length: 0\r\nLocation: /hop/" +
                                       std::to_string(number - 1) + "\r\n\r\n";
        } else if (path == "/outside") {
            answer =
                "HTTP/1.1 302 Found\r\nContent-Length: 0\r\n"
                "Location: http://example.invalid/\r\n\r\n";
        } else if (path.starts_with("/megabytes/")) {
            // No length is announced, so the body ends when the connection is closed, and the
            // client can't know the size beforehand. The shift by 20 turns megabytes into bytes.
            answer = "HTTP/1.1 200 OK\r\n\r\n" +
                     std::string(static_cast<std::size_t>(number) << 20, 'x');
        } else if (path == "/silence") {
            char nothing = 0;
            // Until the client gives up.
            if (read(client, &nothing, 1) <= 0) return;
        }
        const char* rest = answer.data();
        for (std::size_t left = answer.size(); left > 0;) {
            // One call may take only part of a large answer, hence the loop. Without the flag, a
            // client that hangs up early would end the whole process with SIGPIPE.
            const ssize_t sent = send(client, rest, left, MSG_NOSIGNAL);
            if (sent <= 0) return;
            rest += sent;
            left -= static_cast<std::size_t>(sent);
        }
    }

    int _listener;
    std::thread _thread;
};

using HttpClientTest = CloudTest;

TEST_F(HttpClientTest, GetsWholeFilesFromSafeServersAlone) {
    const TestServer server;
    IHttpClient& client = *IHttpClient::Current();
    // The cases lie on both sides of each limit: five redirects pass and six don't, 31 megabytes
    // pass and 33 don't. A host whose name merely begins like this machine's address is refused,
    // and so is a foreign one reached by a redirect.
    const struct {
        std::string Address;
        const char* Problem;  // none: it succeeds
    } cases[] = {
        {server.Address + "/hop/0", nullptr},
        {server.Address + "/hop/5", nullptr},
        {server.Address + "/hop/6", "again and again"},
        {server.Address + "/missing", "status 404"},
        {server.Address + "/megabytes/31", nullptr},
        {server.Address + "/megabytes/33", "can't get"},
        {server.Address + "/outside", "no address of a safe server"},
        {"http://example.invalid/", "no address of a safe server"},
        {"http://127.0.0.1.example.invalid/", "no address of a safe server"},
        {"file:///etc/hostname", "no address of a safe server"},
        {"", "no address of a safe server"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Address);
        const Task<std::string> body = client.Get(c.Address);
        // The failure is awaited as a value, so a failing case doesn't end the loop.
        const std::exception_ptr failure = Wait(FailureOf(body));
        EXPECT_EQ(failure == nullptr, c.Problem == nullptr);
        if (c.Problem && failure) EXPECT_THAT(Describe(failure), testing::HasSubstr(c.Problem));
    }
    EXPECT_EQ(Wait(client.Get(server.Address + "/hop/1")), "there");
    Engine::Device::Current().Network = Network::None;
    EXPECT_THROW(Wait(client.Get(server.Address + "/hop/1")), Error);
    Engine::Device::Current().Network = Network::Local;
}

TEST_F(HttpClientTest, ASilentServerHoldsNobodyUp) {
    using namespace std::chrono_literals;
    // Its destructor joins a thread that may still be reading from a silent connection. The test
    // can therefore only end when the client has really closed its connections.
    const TestServer server;
    IHttpClient& client = *IHttpClient::Current();
    EXPECT_THROW(Wait(client.Get(server.Address + "/silence", {}, 20ms)), Error);

    TaskLoop::Main().SetWaitsForBackground(false);
    CancellationSource source;
    const Task<std::string> unwanted = client.Get(server.Address + "/silence", source.Token());
    source.Cancel();
    // Giving up on request is told apart from running out of time, which throws Error above.
    EXPECT_THROW(Wait(unwanted), Cancelled);

    const Task<std::string> last = client.Get(server.Address + "/silence");
    // Nobody waits for this request: it is left open so that the end of the application has
    // something to break off.
    last.IgnoreFailure();
    const auto start = std::chrono::steady_clock::now();
    Application::End();
    EXPECT_LT(std::chrono::steady_clock::now() - start, 5s);
}

}  // namespace
}  // namespace Engine::Cloud

/*
 * Checks that a sound server which accepts connections but never replies blocks neither the
 * opening of the sound card nor the end of the process. SilentServer listens on the local machine,
 * and PlayBesides, run in a process of its own, points the library at it and reports through its
 * exit code.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>

#include "engine/audio/OpenAlOutput.h"

namespace Engine {
namespace {

/// Takes calls and never answers.
class SilentServer {
public:
    // Port 0 lets the system choose a free port, which getsockname then reads back. The system
    // completes connections to a listening socket by itself, so callers get through although
    // nothing here accepts them.
    SilentServer() {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof(address);
        auto* const any = reinterpret_cast<sockaddr*>(&address);
        EXPECT_EQ(bind(_socket, any, size) | listen(_socket, 8), 0);
        getsockname(_socket, any, &size);
        _port = ntohs(address.sin_port);
    }
    ~SilentServer() { close(_socket); }
    std::string Address() const { return fmt::format("tcp:127.0.0.1:{}", _port); }

private:
    int _socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    int _port = 0;
};

// Exits with 0 if there was an answer after all.
void PlayBesides(const SilentServer& server) {
    setenv("ALSOFT_DRIVERS", "pulse", 1);
    setenv("PULSE_SERVER", server.Address().c_str(), 1);
    // If the process hangs, this signal ends it after 10 seconds, and the test fails because it
    // did not exit with 7.
    alarm(10);
    const auto card = OpenAlOutput::OpenSoundCard();
    const bool isSilent =
        card.wait_for(std::chrono::milliseconds(200)) == std::future_status::timeout;
    // std::exit does not destroy card, but it does run the exit handlers and static destructors,
    // so these must not wait for the server either.
    std::exit(isSilent ? 7 : 0);
}

TEST(SoundServer, OneThatHangsHoldsUpNeitherTheGameNorTheEndOfItsProcess) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // the library looks for servers once a process
    const SilentServer server;
    EXPECT_EXIT(PlayBesides(server), testing::ExitedWithCode(7), "");
}

}  // namespace
}  // namespace Engine

#include "engine/audio/SoundOutputs.h"

#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>

#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

namespace sod::engine {
namespace {

bool IsSet(const char* variable) {
    const char* value = std::getenv(variable);
    return value != nullptr && *value != '\0';
}

bool HasCard() {
    std::ifstream cards("/proc/asound/cards");
    std::string line;
    const bool listsOne = std::getline(cards, line) && line.find("no soundcards") == std::string::npos;
    return listsOne || std::filesystem::exists("/dev/dsp");
}

/// The socket outlives a server that has crashed, so it is called.
bool Answers(const std::string& socketPath) {
    sockaddr_un address{};
    address.sun_family = AF_UNIX;
    if (socketPath.size() >= sizeof(address.sun_path)) {
        return true;
    }
    std::memcpy(address.sun_path, socketPath.c_str(), socketPath.size() + 1);
    const int caller = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
    const bool answers = connect(caller, reinterpret_cast<const sockaddr*>(&address), sizeof(address)) == 0;
    close(caller);
    return answers;
}

bool HasServer() {
    std::vector<std::string> places{"/run/pulse/native"};
    if (IsSet("PULSE_RUNTIME_PATH")) {
        places.push_back(std::string(std::getenv("PULSE_RUNTIME_PATH")) + "/native");
    }
    if (IsSet("XDG_RUNTIME_DIR")) {
        places.push_back(std::string(std::getenv("XDG_RUNTIME_DIR")) + "/pulse/native");
    }
    return std::ranges::any_of(places, Answers);
}

} // namespace

bool HasSoundOutput() {
    // Whoever names a driver or a distant server knows better.
    return IsSet("ALSOFT_DRIVERS") || IsSet("PULSE_SERVER") || HasCard() || HasServer();
}

} // namespace sod::engine

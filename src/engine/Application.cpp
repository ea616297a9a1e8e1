/*
 * Answers questions about the program and its machine, carries the request to quit, and runs the
 * body of one frame. The request is a flag that is only ever set here, so whoever drives the
 * frames has to poll it.
 */
#include "engine/Application.h"

#include <atomic>
#include <filesystem>
#include <fstream>

#include <SDL.h>
#include <unistd.h>

#include "engine/Folders.h"
#include "engine/Screen.h"
#include "engine/WindowMode.h"
#include "engine/graphics/Graphics.h"
#include "engine/input/Input.h"

namespace sod::engine::Application {
namespace {

// Atomic because the handler in EndSignals.cpp sets it from within a signal, and other threads may
// set it too.
std::atomic<bool> quitRequested = false;

bool HasDesktop() {
    return SDL_WasInit(SDL_INIT_VIDEO) != 0;
}

/// What a container or a service manager grants this program, in bytes. Each group is bound by those above it too.
std::uint64_t MemoryLimitOfGroup() {
    std::uint64_t lowest = std::numeric_limits<std::uint64_t>::max();
    std::string group;
    for (std::ifstream groups("/proc/self/cgroup"); std::getline(groups, group);) {
        const bool isUnified = group.starts_with("0::/");
        if (!isUnified && group.find(":memory:/") == std::string::npos) {
            continue;
        }
        const std::filesystem::path root = isUnified ? "/sys/fs/cgroup" : "/sys/fs/cgroup/memory";
        const char* const limitFile = isUnified ? "memory.max" : "memory.limit_in_bytes";
        // The leading slash has to go, because joining an absolute path would discard the root.
        // "0::/a/b" is read at a/b, then a, then the root itself, where the empty path ends the
        // loop.
        for (auto path = std::filesystem::path(group.substr(group.find('/') + 1));; path = path.parent_path()) {
            std::uint64_t limit = 0;
            // Without a limit, it is a word or a very large number.
            if (std::ifstream(root / path / limitFile) >> limit) {
                lowest = std::min(lowest, limit);
            }
            if (path.empty()) {
                break;
            }
        }
    }
    return lowest;
}

} // namespace

void RequestQuit() {
    quitRequested = true;
}

bool IsQuitRequested() {
    return quitRequested;
}

std::string Identifier() {
    return "sodhaven";
}

std::string DeviceModel() {
    return std::string(SDL_GetPlatform()) + " desktop";
}

std::string DeviceName() {
    // Zeroed and one byte longer than the size passed on, so a name that is cut short still ends
    // in a null.
    char name[256] = {};
    return gethostname(name, sizeof(name) - 1) == 0 ? name : DeviceModel();
}

int SystemMemoryMegabytes() {
    constexpr std::uint64_t kMegabyte = 1 << 20;
    // Without a group limit the second value is about 2^44, so the installed memory wins.
    return static_cast<int>(
        std::min<std::uint64_t>(static_cast<std::uint64_t>(SDL_GetSystemRAM()), MemoryLimitOfGroup() / kMegabyte));
}

std::int64_t FreeDiskBytes() {
    // The folder may not exist yet, so the nearest existing parent is measured. The path must be
    // absolute: a relative one could shrink to an empty path, and the loop would never end.
    std::filesystem::path folder = std::filesystem::absolute(Folders::UserData());
    while (!std::filesystem::exists(folder)) {
        folder = folder.parent_path();
    }
    return static_cast<std::int64_t>(std::filesystem::space(folder).available);
}

bool HasSystemFeature(const std::string&) {
    return false;
}

void OpenUrl(const std::string& url) {
    if (!HasDesktop() || SDL_OpenURL(url.c_str()) != 0) {
        Log::Warning("Could not open " + url);
    }
}

void RunFrame(ApplicationListener& listener, float secondsSinceLastFrame) {
    Input::BeginFrame();
    try {
        listener.OnFrame(secondsSinceLastFrame);
    } catch (const std::exception& failure) {
        Log::Error(failure.what());
    }
    const bool isSeen = WindowMode::isInSight;
    // Runs even after a failure in the listener, and with a size of zero while the window is out
    // of sight.
    Graphics::RenderFrame(isSeen ? Screen::width : 0, isSeen ? Screen::height : 0);
}

} // namespace sod::engine::Application

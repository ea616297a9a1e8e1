#include "engine/Application.h"

#include <atomic>
#include <filesystem>

#include <SDL.h>
#include <unistd.h>

#include "engine/Folders.h"
#include "engine/Screen.h"
#include "engine/WindowMode.h"
#include "engine/graphics/Graphics.h"
#include "engine/input/Input.h"

namespace sod::engine::Application {
namespace {

std::atomic<bool> quitRequested = false;

bool HasDesktop() {
    return SDL_WasInit(SDL_INIT_VIDEO) != 0;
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
    char name[256] = {};
    return gethostname(name, sizeof(name) - 1) == 0 ? name : DeviceModel();
}

int SystemMemoryMegabytes() {
    return SDL_GetSystemRAM();
}

std::int64_t FreeDiskBytes() {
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
    Graphics::RenderFrame(isSeen ? Screen::width : 0, isSeen ? Screen::height : 0);
}

} // namespace sod::engine::Application

#include "engine/Folders.h"

#include <cstdlib>
#include <filesystem>
#include <mutex>

#include <pwd.h>
#include <unistd.h>

namespace sod::engine::Folders {
namespace {

namespace fs = std::filesystem;

std::mutex overrideLock;
std::string contentOverride;
std::string userDataOverride;

std::string ReadOverride(const std::string& path) {
    const std::lock_guard lock(overrideLock);
    return path;
}

/// The desktop conventions treat a relative path in these variables as unset.
fs::path AbsolutePathVariable(const char* name) {
    const char* value = std::getenv(name);
    return value != nullptr && value[0] == '/' ? value : "";
}

/// Services and bare shells may run without the variable.
fs::path Home() {
    if (fs::path home = AbsolutePathVariable("HOME"); !home.empty()) {
        return home;
    }
    passwd account{};
    passwd* found = nullptr;
    std::vector<char> names(16384);
    if (getpwuid_r(getuid(), &account, names.data(), names.size(), &found) != 0 || found == nullptr) {
        throw IOException("There is no home folder to keep saves in. Set HOME or XDG_DATA_HOME.");
    }
    return found->pw_dir;
}

std::string FindContent() {
    const fs::path beside = fs::path(Program()) / "Content";
    const fs::path above = fs::path(Program()).parent_path() / "Content";
    return fs::is_directory(above) && !fs::is_directory(beside) ? above : beside;
}

} // namespace

std::string Program() {
    return fs::read_symlink("/proc/self/exe").parent_path();
}

std::string Content() {
    if (std::string path = ReadOverride(contentOverride); !path.empty()) {
        return path;
    }
    static const std::string found = FindContent();
    return found;
}

std::string UserData() {
    if (std::string path = ReadOverride(userDataOverride); !path.empty()) {
        return path;
    }
    if (const fs::path data = AbsolutePathVariable("XDG_DATA_HOME"); !data.empty()) {
        return data / "sodhaven";
    }
    return Home() / ".local/share/sodhaven";
}

std::string PersistentData() {
    return UserData() + "/Device";
}

void OverrideContent(std::string path) {
    const std::lock_guard lock(overrideLock);
    contentOverride = std::move(path);
}

void OverrideUserData(std::string path) {
    const std::lock_guard lock(overrideLock);
    userDataOverride = std::move(path);
}

} // namespace sod::engine::Folders

#include "framework/platform/files/OpenSaves.h"

#include <filesystem>
#include <map>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

#include "engine/Files.h"
#include "engine/Folders.h"

namespace sod {
namespace {

/// One file in each folder of saves, in which every save has a byte that can be locked. The saves themselves are
/// replaced whenever they are written, which a lock would not outlive.
class [[nodiscard]] Lock {
public:
    explicit Lock(const std::string& save) {
        // Whatever name it is opened by.
        const std::string path = engine::Files::FollowLinks(save);
        const std::size_t nameStart = path.rfind('/') + 1;
        const std::string file = path.substr(0, nameStart) + ".open-saves";
        _file = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0666);
        if (_file < 0) {
            // It may belong to somebody else, such as root, who played here first. What can be read can still be
            // shared.
            _file = open(file.c_str(), O_RDONLY | O_CLOEXEC);
            _kind = F_RDLCK;
        }
        // Whoever made it may keep new files to themselves, but the others have to see what is open.
        fchmod(_file, 0644);
        const std::string name = path.substr(nameStart);
        _byte.l_whence = SEEK_SET;
        _byte.l_start = static_cast<off_t>(crc32_z(0, reinterpret_cast<const Bytef*>(name.data()), name.size()));
        _byte.l_len = 1;
    }
    Lock(const Lock&) = delete;
    Lock& operator=(const Lock&) = delete;
    ~Lock() {
        if (_file >= 0) {
            close(_file);
        }
    }

    /// Where nothing can be locked, a game is played without.
    bool TryTaking() {
        if (Ask(F_OFD_SETLK, _kind)) {
            return _kind == F_WRLCK || !IsTaken();
        }
        return _file < 0 || (errno != EAGAIN && errno != EACCES);
    }
    bool IsTaken() { return Ask(F_OFD_GETLK, F_WRLCK) && _byte.l_type != F_UNLCK; }

private:
    bool Ask(int command, short kind) {
        _byte.l_type = kind;
        return _file >= 0 && fcntl(_file, command, &_byte) == 0;
    }

    int _file = -1;
    short _kind = F_WRLCK;
    struct flock _byte{};
};

std::map<std::string, Lock> taken;
std::optional<Lock> ownFolder;

} // namespace

bool OpenSaves::TryTakingFolder() {
    const std::string folder = engine::Folders::UserData() + "/";
    std::error_code saidOnceSomethingIsSaved;
    std::filesystem::create_directories(folder, saidOnceSomethingIsSaved);
    return ownFolder.emplace(folder).TryTaking();
}

bool OpenSaves::KeepOnly(std::span<const std::string> paths) {
    std::erase_if(taken, [&](const auto& entry) { return std::ranges::count(paths, entry.first) == 0; });
    bool all = true;
    for (const std::string& path : paths) {
        all &= TryOpening(path);
    }
    return all;
}

bool OpenSaves::TryOpening(const std::string& path) {
    const bool isOpen = taken.contains(path) || taken.try_emplace(path, path).first->second.TryTaking();
    if (!isOpen) {
        taken.erase(path);
    }
    return isOpen;
}

bool OpenSaves::IsOpenElsewhere(const std::string& path) {
    return !taken.contains(path) && Lock(path).IsTaken();
}

} // namespace sod

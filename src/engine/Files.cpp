#include "engine/Files.h"

#include <atomic>
#include <cerrno>
#include <charconv>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <system_error>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace sod::engine::Files {
namespace {

namespace fs = std::filesystem;

[[noreturn]] void Fail(const char* action, const std::string& path) {
    const int cause = errno;
    const std::string message = fmt::format("{} {}: {}", action, path, std::generic_category().message(cause));
    if (cause == ENOENT) {
        throw FileNotFoundException(message);
    }
    throw IOException(message);
}

class Descriptor {
public:
    Descriptor(const std::string& path, int flags, mode_t mode = 0666)
        : _handle(open(path.c_str(), flags | O_CLOEXEC, mode)) {}
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;
    ~Descriptor() {
        if (IsOpen()) {
            close(_handle);
        }
    }

    bool IsOpen() const { return _handle >= 0; }
    int Handle() const { return _handle; }

private:
    int _handle;
};

template <class Buffer>
Buffer ReadInto(const std::string& path) {
    const Descriptor file(path, O_RDONLY);
    struct stat status{};
    if (!file.IsOpen() || fstat(file.Handle(), &status) != 0) {
        Fail("Could not read", path);
    }
    // One spare byte lets the read that finds the end happen without growing the buffer.
    Buffer content(static_cast<std::size_t>(status.st_size) + 1, 0);
    std::size_t filled = 0;
    while (const ssize_t count = read(file.Handle(), content.data() + filled, content.size() - filled)) {
        if (count > 0) {
            filled += static_cast<std::size_t>(count);
        } else if (errno != EINTR) {
            Fail("Could not read", path);
        }
        if (filled == content.size()) {
            content.resize(filled * 2);
        }
    }
    content.resize(filled);
    return content;
}

/// The new file belongs to whom the old one did, and is as private. Only root can give a file to others.
void TakeAfter(int file, const struct stat& old) {
    [[maybe_unused]] const bool isGiven = fchown(file, old.st_uid, old.st_gid) == 0;
    fchmod(file, old.st_mode & 0777);
}

bool WriteAndFlush(const std::string& path, std::span<const std::uint8_t> bytes, const std::string& replaced) {
    struct stat old{};
    const bool isNew = stat(replaced.c_str(), &old) != 0;
    const Descriptor file(path, O_WRONLY | O_CREAT | O_TRUNC, isNew ? 0666 : 0600);
    if (!file.IsOpen()) {
        return false;
    }
    if (!isNew) {
        TakeAfter(file.Handle(), old);
    }
    while (!bytes.empty()) {
        const ssize_t count = write(file.Handle(), bytes.data(), bytes.size());
        if (count >= 0) {
            bytes = bytes.subspan(static_cast<std::size_t>(count));
        } else if (errno != EINTR) {
            return false;
        }
    }
    return fsync(file.Handle()) == 0;
}

/// Unique, so that two threads or programs saving the same file cannot write into each other's copy.
std::string TemporaryName(const std::string& path) {
    static std::atomic<unsigned> counter = 0;
    return path + "." + std::to_string(getpid()) + "-" + std::to_string(counter++) + ".tmp";
}

/// The process that `TemporaryName` gave the name to; 0 if it is no such name for `target`.
pid_t OwnerOfTemporary(std::string_view name, const std::string& target) {
    if (!name.starts_with(target + ".") || !name.ends_with(".tmp")) {
        return 0;
    }
    name.remove_prefix(target.size() + 1);
    pid_t owner = 0;
    const char* const end = std::from_chars(name.data(), name.data() + name.size(), owner).ptr;
    return *end == '-' ? owner : 0;
}

/// A program that is killed while it writes leaves its copy behind, which can be as large as a world.
void RemoveAbandonedCopies(const fs::path& folder, const std::string& target) {
    std::error_code ignored;
    for (fs::directory_iterator entry(folder, ignored); entry != fs::directory_iterator(); entry.increment(ignored)) {
        const pid_t owner = OwnerOfTemporary(entry->path().filename().string(), target);
        if (owner > 0 && kill(owner, 0) != 0 && errno == ESRCH) {
            unlink(entry->path().c_str());
        }
    }
}

thread_local PlacedWithin::Step stepOfPlacing;

/// Sets `errno` if that fails.
bool Place(const std::string& temporary, const std::string& path) {
    int cause = 0;
    const auto place = [&] {
        cause = rename(temporary.c_str(), path.c_str()) == 0 ? 0 : errno;
        return cause == 0;
    };
    stepOfPlacing ? stepOfPlacing(place) : static_cast<void>(place());
    errno = cause;
    return cause == 0;
}

std::string MakeFolderOf(const std::string& path) {
    const fs::path folder = fs::absolute(path).parent_path();
    std::error_code failure;
    fs::create_directories(folder, failure);
    if (failure) {
        throw IOException(fmt::format("Could not write {}: {}", path, failure.message()));
    }
    return folder;
}

} // namespace

bool Exists(const std::string& path) {
    std::error_code ignored;
    return fs::is_regular_file(path, ignored);
}

std::vector<std::uint8_t> Read(const std::string& path) {
    return ReadInto<std::vector<std::uint8_t>>(path);
}

std::string ReadText(const std::string& path) {
    return ReadInto<std::string>(path);
}

DateTime CreationTime(const std::string& path) {
    struct statx status = {};
    if (statx(AT_FDCWD, path.c_str(), 0, STATX_BTIME | STATX_MTIME, &status) != 0) {
        return DateTime::MinValue;
    }
    // Not every file system records a birth.
    const statx_timestamp& time = (status.stx_mask & STATX_BTIME) != 0 ? status.stx_btime : status.stx_mtime;
    return DateTime::FromUnixSeconds(time.tv_sec).ToLocalTime();
}

void AppendText(const std::string& path, std::string_view text) {
    std::ofstream file(path, std::ios::app | std::ios::binary);
    if (!(file << text << std::flush)) {
        Fail("Could not write", path);
    }
}

std::string FollowLinks(const std::string& path) {
    constexpr int kMostLinks = 40;
    fs::path target = path;
    std::error_code failure;
    for (int links = 0; links < kMostLinks && fs::is_symlink(fs::symlink_status(target, failure)); links++) {
        target = target.parent_path() / fs::read_symlink(target, failure);
    }
    return target;
}

void Replace(const std::string& name, std::span<const std::uint8_t> bytes) {
    const std::string path = FollowLinks(name);
    const std::string folder = MakeFolderOf(path);
    RemoveAbandonedCopies(folder, fs::path(path).filename());
    const std::string temporary = TemporaryName(path);
    if (!WriteAndFlush(temporary, bytes, path) || !Place(temporary, path)) {
        const int cause = errno;
        unlink(temporary.c_str());
        errno = cause;
        Fail("Could not write", path);
    }
    // The new name survives a power cut only once its folder is flushed too.
    if (const Descriptor entry(folder, O_RDONLY | O_DIRECTORY); entry.IsOpen()) {
        fsync(entry.Handle());
    }
}

PlacedWithin::PlacedWithin(Step step) {
    stepOfPlacing = std::move(step);
}

PlacedWithin::~PlacedWithin() {
    stepOfPlacing = nullptr;
}

void ReplaceText(const std::string& path, std::string_view text) {
    Replace(path, {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

void CheckReplaceable(const std::string& path) {
    if (Exists(path)) {
        // Rights, the room on the disk, a mount in its place: only doing it tells.
        const fs::file_time_type time = fs::last_write_time(path);
        Replace(path, Read(path));
        fs::last_write_time(path, time);
        return;
    }
    const std::string target = FollowLinks(path);
    MakeFolderOf(target);
    const std::string temporary = TemporaryName(target);
    if (!WriteAndFlush(temporary, {}, target)) {
        Fail("Could not write", path);
    }
    unlink(temporary.c_str());
}

} // namespace sod::engine::Files

#include "game/saves/SavedTogether.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"
#include "game/saves/Agreement.h"
#include "game/saves/UnsavedFiles.h"

#include <filesystem>

namespace sod::SavedTogether {
namespace {

/// A copy of the new files stands beside the world while they are being replaced.
constexpr std::string_view kCopyExtension = ".together";

/// In the save folder, which may lie elsewhere the next time. Empty for a file outside it.
std::string PathWithin(const std::string& path) {
    const std::string folder = Main::SavePath() + "/";
    return path.starts_with(folder) ? path.substr(folder.size()) : "";
}

/// Whether a copy may replace that file. Nobody else's copy may reach out of the saves' folders.
bool IsSavePath(std::string_view path) {
    const bool isSave = path.ends_with(".plr") || path.ends_with(".wld");
    return isSave && !path.starts_with('/') && path.find("..") == path.npos;
}

BinaryWriter Encode(const std::vector<File>& files) {
    BinaryWriter writer;
    // All the room at once.
    constexpr std::int64_t kRoomForName = 512;
    std::int64_t size = 0;
    for (const File& file : files) {
        size += kRoomForName + std::ssize(file.bytes);
    }
    writer.SetLength(size);
    writer.SetLength(0);
    writer.WriteInt32(ToInt(files.size()));
    for (const File& file : files) {
        writer.WriteString(PathWithin(file.path));
        writer.WriteInt32(ToInt(file.bytes.size()));
        writer.WriteBytes(file.bytes);
    }
    return writer;
}

std::vector<File> Decode(std::span<const std::uint8_t> copy) {
    BinaryReader reader(copy);
    std::vector<File> files;
    for (int left = reader.ReadInt32(); left > 0; left--) {
        const std::string path = reader.ReadString();
        if (!IsSavePath(path)) {
            throw FileFormatException("It names a file that is no save: " + path);
        }
        files.push_back({Main::SavePath() + "/" + path, reader.ReadSpan(reader.ReadInt32())});
    }
    return files;
}

void Drop(const std::string& copyPath) {
    if (FileUtilities::Exists(copyPath, false)) {
        FileUtilities::Delete(copyPath, false);
    }
}

/// Whether somebody has since put back an earlier save.
bool IsPutBack(const File& file, const std::string& copyPath) {
    std::error_code isGone;
    return std::filesystem::last_write_time(file.path, isGone) > std::filesystem::last_write_time(copyPath) &&
           !std::ranges::equal(FileUtilities::ReadAllBytes(file.path, false), file.bytes);
}

void Finish(const std::string& copyPath) {
    const std::vector<std::uint8_t> copy = FileUtilities::ReadAllBytes(copyPath, false);
    std::vector<File> files = Decode(copy);
    // Who has died for good or was deleted since does not come back.
    std::erase_if(files, [](const File& file) {
        return file.path.ends_with(".plr") && !FileUtilities::Exists(file.path, false);
    });
    if (std::ranges::any_of(files, OpenSaves::IsOpenElsewhere, &File::path)) {
        return;
    }
    if (std::ranges::any_of(files, [&](const File& file) { return IsPutBack(file, copyPath); })) {
        return Drop(copyPath);
    }
    for (const File& file : files) {
        FileUtilities::WriteAllBytes(file.path, file.bytes, false);
    }
    Drop(copyPath);
    Log::Message("Finished the interrupted save of {}", files.front().path);
}

} // namespace

void Replace(const std::vector<File>& files, const std::function<void()>& write) {
    const bool areSaves =
        std::ranges::all_of(files, IsSavePath, [](const File& file) { return PathWithin(file.path); });
    if (files.size() < 2 || !areSaves) {
        write();
        return;
    }
    const std::string copyPath =
        Main::WorldPath() + "/" + FileUtilities::GetFileName(files.front().path) + std::string(kCopyExtension);
    try {
        Agreement::TellOnceSaved([&] { FileUtilities::WriteAllBytes(copyPath, Encode(files).Bytes(), false); });
    } catch (const std::exception& failure) {
        // There is no room for two. Those who leave would rather have one than none.
        if (!UnsavedFiles::keepsFailures) {
            throw;
        }
        Log::Warning("What belongs together is saved one by one: {}", failure.what());
    }
    try {
        write();
    } catch (const std::exception&) {
        // In a game that goes on, the next save may complete what this one has begun; until then the copy can.
        if (UnsavedFiles::keepsFailures) {
            Drop(copyPath);
        }
        throw;
    }
    Drop(copyPath);
}

void FinishInterrupted() {
    for (const std::string& path : FileUtilities::GetFiles(Main::WorldPath(), "*" + std::string(kCopyExtension))) {
        try {
            Finish(path);
        } catch (const std::exception& failure) {
            Log::Error("Could not finish the save in {}: {}", path, failure.what());
        }
    }
}

} // namespace sod::SavedTogether

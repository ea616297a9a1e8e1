#include "game/saves/legacy/OldSaveSynchronise.h"

#include "engine/InternalStorage.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"

namespace sod::OldSaveSynchronise {
namespace {

/// False if any file could not be copied. Those already there count as copied.
bool CopyMissing(const std::string& from, const std::string& pattern, const std::string& to) {
    bool copiedAll = true;
    for (const std::string& source : FileUtilities::GetFiles(from, pattern)) {
        try {
            const std::string target = to + "/" + FileUtilities::GetFileName(source);
            if (!FileUtilities::Exists(target, false)) {
                FileUtilities::Copy(source, target, false, false);
            }
        } catch (const std::exception& failure) {
            Log::Warning("{} could not be copied: {}", source, failure.what());
            copiedAll = false;
        }
    }
    return copiedAll;
}

} // namespace

const std::string& OldSaveRoot() {
    static const std::string root = engine::InternalStorage();
    return root;
}

void CopyOldSaves() {
    CopyOldSaves(OldSaveRoot());
}

void CopyOldSaves(const std::string& root) {
    const std::string marker = Main::SavePath() + "/oldSavesExposed.dat";
    if (root.empty() || FileUtilities::Exists(marker, false)) {
        return;
    }
    for (const std::string& folder :
         {Main::OldPlayerPath(), Main::OldWorldPath(), Main::PlayerPath(), Main::WorldPath()}) {
        FileUtilities::CreateDirectory(folder);
    }
    bool copiedAll = true;
    for (const char* pattern : {"*.player", "*.cs"}) {
        copiedAll &= CopyMissing(root, pattern, Main::OldPlayerPath());
    }
    for (const char* pattern : {"*.world", "*.csworld"}) {
        copiedAll &= CopyMissing(root, pattern, Main::OldWorldPath());
    }
    if (copiedAll) {
        FileUtilities::WriteAllBytes(marker, std::array<std::uint8_t, 1>{}, false);
    }
}

} // namespace sod::OldSaveSynchronise

/*
 * Declines to load worlds in older formats. The byte spans and reader are left unread, so the
 * reader's position does not move.
 */
#include "game/saves/legacy/LegacyWorlds.h"

namespace sod {

int WorldFile::LoadWorld_Version1_Old_BeforeRelease88(BinaryReader&) {
    Pending();
    // Nonzero, while the bool loaders below signal their result with false.
    return 1;
}

bool WorldFile_OldConsole::LoadSaveData(std::span<const std::uint8_t>) {
    Pending();
    return {};
}

bool WorldFile_OldSwitch::LoadSaveData(std::span<const std::uint8_t>) {
    Pending();
    return {};
}

bool WorldFile_OldMobile::LoadSaveData(std::span<const std::uint8_t>) {
    Pending();
    return {};
}

std::shared_ptr<WorldFileData> WorldFile_OldSwitch::GetAllMetadata(const std::string&, bool) {
    Pending();
    // A null shared_ptr, to be tested before use.
    return {};
}

} // namespace sod

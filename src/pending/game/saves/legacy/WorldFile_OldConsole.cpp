/*
 * Returns a null shared_ptr as the console world's metadata, so callers must test it first.
 */
#include "game/saves/legacy/WorldFile_OldConsole.h"

namespace sod {

std::shared_ptr<WorldFileData> WorldFile_OldConsole::GetAllMetadata(const std::string&, bool) {
    Pending();
    return {};
}

} // namespace sod

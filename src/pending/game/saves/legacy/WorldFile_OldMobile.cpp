/*
 * Returns a null shared_ptr for a mobile world's metadata, whatever path is given.
 */
#include "game/saves/legacy/WorldFile_OldMobile.h"

namespace sod {

std::shared_ptr<WorldFileData> WorldFile_OldMobile::GetAllMetadata(const std::string&, bool) {
    Pending();
    return {};
}

} // namespace sod

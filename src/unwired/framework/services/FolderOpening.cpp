/*
 * Small helpers around folders and packaged text. They report failure differently:
 * TryCreatingDirectory by its result, ReadEmbeddedResource by an exception.
 */
#include "unwired/framework/services/FolderOpening.h"

#include "base/core/Exceptions.h"
#include "engine/Resources.h"
#include "framework/services/ExternalProgram.h"
#include "framework/services/FileUtilities.h"

#include <filesystem>

namespace sod::Utils {

bool TryCreatingDirectory(const std::string& folderPath) {
    std::error_code failure;
    // The error code overload keeps a failure from throwing. Its result is not used, since it is
    // also false for a folder that was already there; the check below answers for both cases.
    std::filesystem::create_directories(folderPath, failure);
    return std::filesystem::is_directory(folderPath, failure);
}

void OpenFolder(const std::string& folderPath) {
    if (!FileUtilities::Exists(folderPath, false)) {
        FileUtilities::CreateDirectory(folderPath);
    }
    // An absolute path cannot be mistaken for an option or a web address.
    ExternalProgram::Launch({"xdg-open", std::filesystem::absolute(folderPath).string()});
}

std::string ReadEmbeddedResource(const std::string& path) {
    if (std::optional<std::string> text = engine::Resources::LoadText(path)) {
        return std::move(*text);
    }
    throw FileNotFoundException("There is no packaged resource " + path);
}

} // namespace sod::Utils

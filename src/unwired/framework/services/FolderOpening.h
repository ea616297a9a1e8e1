#pragma once

#include <string>

namespace sod::Utils {

/// True when the folder exists afterwards.
bool TryCreatingDirectory(const std::string& folderPath);

/// Shows the folder in the desktop's file manager, creating it first if need be.
void OpenFolder(const std::string& folderPath);

/// The text of a packaged resource; throws when there is none.
std::string ReadEmbeddedResource(const std::string& path);

} // namespace sod::Utils

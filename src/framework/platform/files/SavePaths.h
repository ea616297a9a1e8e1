#pragma once

namespace sod::Main {

/// The current user's save folder. The first call is what makes that user's files available for writing.
const std::string& SavePath();
std::string WorldPath();
std::string PlayerPath();
// Where the saves of earlier releases are.
std::string OldSavePath();
std::string OldWorldPath();
std::string OldPlayerPath();
/// False while a file cache is still fetching the current user's settings.
bool UserFilesReadable();

// A path for a world or a character of that name which no file has yet.
std::string GetWorldPathFromName(const std::string& worldName, bool cloudSave);
std::string GetPlayerPathFromName(const std::string& playerName, bool cloudSave);

/// A command-line option with the path in quotes.
std::string SanitizePathArgument(std::string_view name, std::string_view path);

/// The file of the current user's character.
std::string playerPathName();
} // namespace sod::Main

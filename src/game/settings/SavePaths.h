#pragma once

namespace sod::Main {

/// The current user's save folder. The first call is what makes that user's files available for writing.
const std::string& SavePath();
/// Where the saves of earlier releases are.
std::string OldSavePath();
/// The folder of the current user's world files.
std::string WorldPath();
/// The folder of the worlds of earlier releases.
std::string OldWorldPath();
/// A path for a world of that name which no file has yet.
std::string GetWorldPathFromName(const std::string& worldName, bool cloudSave);

std::string PlayerPath();
std::string OldPlayerPath();
std::string GetPlayerPathFromName(const std::string& playerName, bool cloudSave);
/// The file of the current user's character.
std::string playerPathName();
} // namespace sod::Main

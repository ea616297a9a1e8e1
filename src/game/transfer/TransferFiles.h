// Which files may go to another device, and how those that come from one are stored. Paths are relative to the save
// folder and begin with a slash.
#pragma once

namespace sod::TransferFiles {

/// A character, a world, a character's map or one of the two old files of achievements, by its name. No other file
/// is ever stored.
bool IsSavePath(const std::string& path);
/// Such a file that is also listed on this device.
bool IsOffered(const std::string& path);
/// The file itself, then those that go with it.
std::vector<std::string> WithCompanions(const std::string& path);

std::vector<std::uint8_t> Read(const std::string& path);
/// Replaces the file of that name at once and in whole, and keeps it as a backup. Throws for what the game could not
/// load, and then leaves everything as it was.
void Store(const std::string& path, std::span<const std::uint8_t> bytes);

} // namespace sod::TransferFiles

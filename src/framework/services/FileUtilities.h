#pragma once

#include "framework/platform/files/FileAPI.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace sod::FileUtilities {

// The way to every file of game data. With `cloud` set an operation goes to the cloud store in place of the device's;
// without a cloud store it then finds nothing and does nothing. Failures of either store are thrown.

bool Exists(const std::string& path, bool cloud);
void Delete(const std::string& path, bool cloud);
std::vector<std::uint8_t> ReadAllBytes(const std::string& path, bool cloud);
/// Nothing if there is no such file.
std::vector<std::uint8_t> ReadIfThere(const std::string& path, bool cloud);
/// Creates the file's folder if need be.
void WriteAllBytes(const std::string& path, std::span<const std::uint8_t> data, bool cloud);
/// Writes the first `length` bytes.
void Write(const std::string& path, std::span<const std::uint8_t> data, int length, bool cloud);

// UTF-8, on the device.
void WriteAllText(const std::string& path, std::string_view text);
std::string ReadAllText(const std::string& path);

/// False when nothing was copied.
bool Copy(const std::string& source, const std::string& destination, bool cloud, bool overwrite = true);

// A move deletes its source only once the copy is written.
void Move(const std::string& source, const std::string& destination, bool cloud, bool overwrite = true);
bool MoveToCloud(const std::string& localPath, const std::string& cloudPath);
bool MoveToLocal(const std::string& cloudPath, const std::string& localPath);

std::vector<std::string> GetFiles(const std::string& path, const std::string& searchPattern);
void SetAttributes(const std::string& path, FileAttributes attributes);
void CreateDirectory(const std::string& path);

// Paths as text. Either slash separates folders.
std::string GetFullPath(const std::string& path, bool cloud);
/// The extension starts at the last dot, unless that is the name's first character.
std::string GetFileName(std::string_view path, bool includeExtension = true);
/// With its trailing separator; empty when the path has none.
std::string GetParentFolderPath(std::string_view path);
/// Makes every separator a double slash.
std::string CleanSwitchPath(std::string_view path);
/// The regular expression that matches what a pattern of * and ? does.
std::string WildcardToRegex(const std::string& pattern);

} // namespace sod::FileUtilities

#pragma once

#include <string>
#include <vector>

/// Beside a file lies the save before it, NAME.bak. Where more are kept, NAME.bak2 is the one before that, and so on.
namespace sod::Backups {

inline constexpr int kMost = 9;

std::string PathOf(const std::string& path, int number);
/// Those that exist, the latest first.
std::vector<std::string> Of(const std::string& path, bool cloud);

/// Before a save replaces the file. Keeps so many of the saves before.
void Make(const std::string& path, bool cloud, int count = 1);

} // namespace sod::Backups

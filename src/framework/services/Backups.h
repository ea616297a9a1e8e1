#pragma once

#include <string>
#include <vector>

/// Beside a file lies the save before it, NAME.bak. Where more are kept, NAME.bak2 is the one before that, and so on.
namespace sod::Backups {

inline constexpr int kMost = 9;

std::string PathOf(const std::string& path, int number);
/// Those that exist, the latest first. Earlier releases kept more.
std::vector<std::string> Of(const std::string& path, bool cloud);

/// Before a save replaces the file. Keeps so many of the saves before. If they are to reach back, kMost are kept, and
/// each of the others is about twice as old as the one before it.
void Make(const std::string& path, bool cloud, int count = 1, bool reachesBack = false);

} // namespace sod::Backups

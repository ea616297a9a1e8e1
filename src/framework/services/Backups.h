#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

/// Beside a file lie earlier ones: NAME.bak is the save before, and NAME.bak2, NAME.bak3 and so on are each about twice
/// as old as the one before, up to some weeks. However often others have the file saved, what was there before stays.
namespace sod::Backups {

inline constexpr int kLastNumber = 51;

std::string PathOf(const std::string& path, int number);
/// Those that exist up to that number, the latest first.
std::vector<std::string> Of(const std::string& path, bool cloud, int last = kLastNumber);

/// Before a save replaces the file. The first few may be just the saves before.
void Make(const std::string& path, bool cloud, int savesBefore = 1);

/// What a character was like just before a death, which may have been others' doing. These have numbers of their own.
void KeepBeforeDeath(const std::string& path, bool cloud, std::span<const std::uint8_t> character);

} // namespace sod::Backups

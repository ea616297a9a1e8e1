#pragma once

#include <chrono>
#include <string>

/// Beside a world's or a character's file lie older ones: NAME.bak, then NAME.bak2, NAME.bak3 and so on.
namespace sod::Backups {

inline constexpr std::chrono::minutes kApart{10};

std::string PathOf(const std::string& path, int number);
/// Whether one of two saves was made so soon after the other that a backup of it may not push out earlier ones: whoever
/// comes and goes, or has others do so, would soon have only backups of what they have spoilt.
bool IsSoonAfter(const std::string& save, const std::string& earlier, std::chrono::minutes least = kApart);
/// Gives each backup from that number on the next one. If there are all up to `last`, that one goes.
void MakeRoom(const std::string& path, int number, int last, bool cloud);

/// The same with backups that reach back for a day or more, whoever has others save again and again: each takes the
/// place of the next once it is so much later, first by ten minutes and then by three times as long at each step.
void Spread(const std::string& path, int last);

/// Before the current user's character plays with others, and before it dies there for good: whatever they do to it,
/// its player can go back to what its file holds now. No save replaces that, and no death erases it.
void KeepCharacter();
/// While it plays with others, every ten minutes: what it has won since it came is in no other backup.
void KeepInCompany(const std::string& path);
/// Whether there are older backups under that name, though the file itself may be gone: a character that has died for
/// good can come back, and no other one gets its name.
bool KeepName(const std::string& path, bool cloud);

} // namespace sod::Backups

#pragma once

#include <string>

/// Beside a world's or a character's file lie older ones: NAME.bak, then NAME.bak2, NAME.bak3 and so on.
namespace sod::Backups {

inline constexpr int kLastNumber = 14;

std::string PathOf(const std::string& path, int number);

/// Before a save replaces the file. The backups up to `last` are the saves before, and go with the next ones. Those
/// after them, up to `most`, are from games with others, and no save in another game replaces them. The last few are
/// from games alone, where a machine that others have left behind may still go off.
void Make(const std::string& path, bool cloud, int last, int most);

/// Tells the player where to find them.
void TellWhere();

/// As the current user's character meets others, and as it dies for good where they have been. Whatever they do to it,
/// its player can go back to what its file holds now.
void KeepCharacter();
/// Whether there are older backups under that name, though the file itself may be gone: a character that has died for
/// good can come back, and no other one gets its name.
bool KeepName(const std::string& path, bool cloud);

} // namespace sod::Backups

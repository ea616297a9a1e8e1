#pragma once

#include <string>

/// Beside a world's or a character's file lie older ones: NAME.bak, then NAME.bak2, NAME.bak3 and so on.
namespace sod::Backups {

std::string PathOf(const std::string& path, int number);
/// Gives each backup from that number on the next one. If there are all up to `last`, that one goes.
void MakeRoom(const std::string& path, int number, int last, bool cloud);
/// Of those from that number on, leaves fewer than so many, without those that will be missed least. They reach back to
/// the day before, however often others have the file saved: the older, the farther apart.
void Thin(const std::string& path, int number, int most);

/// Tells the player where to find them.
void TellWhere();

/// As the current user's character meets others, and as it dies for good where they have been.
void KeepCharacter();
/// Whatever others do to a character, its player can go back to what its file holds now. No save in another game
/// replaces that, and no death erases it.
void KeepCharacter(const std::string& path, bool cloud);
/// Whether there are older backups under that name, though the file itself may be gone: a character that has died for
/// good can come back, and no other one gets its name.
bool KeepName(const std::string& path, bool cloud);

} // namespace sod::Backups

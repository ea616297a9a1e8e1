// The file "achievements.dat": an enciphered BSON document of what each condition has come to.
#pragma once

#include "base/core/List.h"

namespace sod {

class Achievement;
class AchievementManager;
class ControllerDevice;

namespace AchievementStore {

/// No file was found, and nobody has come into a world since. Whoever does may have earned things before.
inline bool isNew = true;

/// Any thread. What another game has added to the file stays in it, and the last one is kept as a backup. A failure is
/// logged.
void Write(const List<Achievement*>& achievements);

/// Without a file, looks for the one of an earlier release. One that cannot be read is logged and kept as ".bad", and
/// its backup is read instead.
void Read(AchievementManager& achievements);

/// Keeps what a guest on a split screen has come to for as long as the game runs. Any thread.
void KeepForGuest(const ControllerDevice* controller, const List<Achievement*>& achievements);

/// Gives a guest what was kept with that gamepad.
void ResumeForGuest(const ControllerDevice* controller, AchievementManager& achievements);

/// Deletes the file and its backup.
void Clear();

} // namespace AchievementStore
} // namespace sod

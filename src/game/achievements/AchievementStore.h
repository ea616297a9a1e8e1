// The file "achievements.dat": an enciphered BSON document of what each condition has come to.
#pragma once

#include "base/core/List.h"

namespace sod {

class Achievement;
class AchievementManager;
class ControllerDevice;

namespace AchievementStore {

/// Any thread. A failure is logged.
void Write(const List<Achievement*>& achievements);

/// Without a file, looks for the one of an earlier release. One that cannot be read is logged and kept as ".bad".
void Read(AchievementManager& achievements);

/// Keeps what a guest on a split screen has come to for as long as the game runs. Any thread.
void KeepForGuest(const ControllerDevice* controller, const List<Achievement*>& achievements);

/// Gives a guest what was kept with that gamepad.
void ResumeForGuest(const ControllerDevice* controller, AchievementManager& achievements);

} // namespace AchievementStore
} // namespace sod

#pragma once

#include "content/ids/MountID.h"
#include "game/state/MountData.h"

namespace sod {

void FillSteeds(Array<MountData, MountID::Count>& mounts);
void FillHorses(Array<MountData, MountID::Count>& mounts);
void FillMinecarts(Array<MountData, MountID::Count>& mounts);

} // namespace sod

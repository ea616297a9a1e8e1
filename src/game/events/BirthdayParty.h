// The town's parties.
#pragma once

#include "base/core/List.h"

namespace sod::BirthdayParty {

inline bool ManualParty = false;  ///< Switched on by hand.
inline bool GenuineParty = false; ///< Started by itself.
inline int PartyDaysOnCooldown = 0;
/// The slots of those the party is for.
inline List<int> CelebratingNPCs;

inline bool PartyIsUp() {
    return GenuineParty || ManualParty;
}

void CheckMorning();
void CheckNight();
void UpdateTime();
void ToggleManualParty();
void WorldClear();

} // namespace sod::BirthdayParty

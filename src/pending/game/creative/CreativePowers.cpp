/*
 * Answers power queries with fixed values: toggles are off, spawns are not disabled and the powers
 * asked about are unlocked.
 */
#include "game/creative/CreativePowers.h"

#include "base/core/Pending.h"

namespace sod {

bool CreativePowers::APerPlayerTogglePower::IsEnabledForPlayer(int) const {
    Pending();
    return false;
}

// Returns false without writing the float, so the caller's earlier value stands and must not be
// taken for a slider result.
bool CreativePowers::APerPlayerSliderPower::GetRemappedSliderValueFor(int, float&) const {
    Pending();
    return false;
}

bool CreativePowers::SpawnRateSliderPerPlayerPower::GetShouldDisableSpawnsFor(int) const {
    Pending();
    return false;
}

bool CreativePowers::SpawnRateSliderPerPlayerPower::GetIsUnlocked() const {
    Pending();
    return true;
}

bool CreativePowers::StopBiomeSpreadPower::GetIsUnlocked() const {
    Pending();
    return true;
}

bool CreativePowers::DifficultySliderPower::GetIsUnlocked() const {
    Pending();
    return true;
}

} // namespace sod

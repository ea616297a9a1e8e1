/*
 * The steps of the lunar event, from impending doom to its messages; each only calls Pending.
 */
#include "features/events/LunarTowers.h"

namespace sod {

void WorldGen::StartImpendingDoom(int) {
    Pending();
}

void WorldGen::TriggerLunarApocalypse() {
    Pending();
}

void WorldGen::UpdateLunarApocalypse() {
    Pending();
}

void WorldGen::MessageLunarApocalypse() {
    Pending();
}

} // namespace sod

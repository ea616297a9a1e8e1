/*
 * Creates the award notifier and takes in award triggers and statistics. The trigger methods call
 * Pending() without reading their arguments or reaching the notifier made by the factory.
 */
#include "game/achievements/PlatformAwardNotifier.h"

namespace sod {

void IPlatformAwardNotifier::Initialize(LocalUser&) {
    Pending();
}

std::unique_ptr<IPlatformAwardNotifier> PlatformAwardNotifierFactory::CreateForActivePlatform() {
    Pending();
    // The base type itself is instantiated, so it must stay non-abstract; the caller becomes the
    // sole owner.
    return std::make_unique<IPlatformAwardNotifier>();
}

void PlatformAwardNotifierUtility::NoteTriggerForAllLocalUsers(eTrigger) {
    Pending();
}

void PlatformAwardNotifierUtility::NoteTriggerForPlayer(const Player&, eTrigger) {
    Pending();
}

void PlatformAwardNotifierUtility::NoteCraftingStationUsed(const Player&, int) {
    Pending();
}

void PlatformAwardNotifierUtility::RegisterKillTileStatistic(const Player&, int) {
    Pending();
}

void PlatformAwardNotifierUtility::NoteTraveledForPlayer(const Player&, eDistanceStatistics) {
    Pending();
}

void PlatformAwardNotifierUtility::NoteBossKillForAllLocalUsers(int) {
    Pending();
}

// Every net ID maps to 0, so the result does not distinguish bosses.
int PlatformAwardNotifierUtility::GetBossStatIDFromNetID(int) {
    Pending();
    return 0;
}

} // namespace sod

/*
 * Receives gameplay notices such as pickups, crafts, kills and equipment changes. Each handler
 * calls Pending() and returns without reading its arguments, so none keeps a reference to the
 * player, item or NPC it was given.
 */
#include "game/achievements/AchievementsHelper.h"

#include "base/core/Pending.h"

namespace sod {

void AchievementsHelper::Initialize() {
    Pending();
}

void AchievementsHelper::NotifyTileDestroyed(Player&, int) {
    Pending();
}

void AchievementsHelper::NotifyItemPickup(Player&, const Item&) {
    Pending();
}

// This overload differs from the one above by its trailing int; a call with two arguments selects
// the other one.
void AchievementsHelper::NotifyItemPickup(Player&, const Item&, int) {
    Pending();
}

void AchievementsHelper::NotifyItemCraft(const Recipe&) {
    Pending();
}

void AchievementsHelper::NotifyNPCKilled(NPC&) {
    Pending();
}

void AchievementsHelper::NotifyNPCKilledDirect(Player&, int) {
    Pending();
}

void AchievementsHelper::NotifyProgressionEvent(int) {
    Pending();
}

void AchievementsHelper::HandleSpecialEvent(Player&, int) {
    Pending();
}

void AchievementsHelper::HandleOnEquip(Player&, const Item&, int) {
    Pending();
}

void AchievementsHelper::HandleNurseService(int) {
    Pending();
}

void AchievementsHelper::HandleAnglerService() {
    Pending();
}

void AchievementsHelper::HandleRunning(Player&, float) {
    Pending();
}

void AchievementsHelper::HandleMining() {
    Pending();
}

void AchievementsHelper::CheckMechaMayhem(int) {
    Pending();
}

} // namespace sod

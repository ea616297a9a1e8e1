/*
 * Defines the shared RevengeManager object, whose Update calls Pending().
 */
#include "npc/NPC.h"
#include "items/shops/CoinLossRevengeSystem.h"

namespace sod {

void CoinLossRevengeSystem::Update() {
    Pending();
}

CoinLossRevengeSystem NPCWorldState::RevengeManager;

} // namespace sod

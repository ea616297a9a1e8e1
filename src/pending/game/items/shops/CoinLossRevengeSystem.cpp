/*
 * Defines the shared revenge manager and its marker operations. Caching, respawning and syncing
 * call Pending() without storing or sending a marker.
 */
#include "game/items/shops/CoinLossRevengeSystem.h"
#include "game/npc/NPC.h"

namespace sod {

void CoinLossRevengeSystem::Update() {
    Pending();
}

// The static member needs exactly one definition in the program; a second would break linking.
CoinLossRevengeSystem NPCWorldState::RevengeManager;

void CoinLossRevengeSystem::CheckRespawns() {
    Pending();
}

void CoinLossRevengeSystem::Reset() {
    Pending();
}

void CoinLossRevengeSystem::CacheEnemy(const NPC&) {
    Pending();
}

void RevengeMarker::WriteSelfTo(BinaryWriter&) const {
    Pending();
}

// Takes nothing from the reader, just as WriteSelfTo puts nothing in the writer.
void CoinLossRevengeSystem::AddMarkerFromReader(BinaryReader&) {
    Pending();
}

void CoinLossRevengeSystem::DestroyMarker(int) {
    Pending();
}

void CoinLossRevengeSystem::SendAllMarkersToPlayer(int) {
    Pending();
}

// A null result means that no marker is hovered, and the text reference stays unchanged.
const RevengeMarker* CoinLossRevengeSystem::DrawMapIcons(SpriteBatch&, Vector2, Vector2, std::optional<Rectangle>,
                                                         float, float, std::string&) {
    Pending();
    return nullptr;
}

void RevengeMarker::UseMouseOver(SpriteBatch&, std::string&, float) const {
    Pending();
}

} // namespace sod

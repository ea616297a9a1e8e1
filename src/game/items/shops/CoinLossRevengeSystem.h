#pragma once

namespace sod {

class NPC;

class CoinLossRevengeSystem {
public:
    void Reset();
    void Update();
    /// Brings back the remembered creatures that a player has come near.
    void CheckRespawns();
    /// Remembers a creature that despawns with stolen coins, so that it can come back.
    void CacheEnemy(const NPC& npc);
};

} // namespace sod

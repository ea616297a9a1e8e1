#pragma once

namespace sod {

class NPC;

class CoinLossRevengeSystem {
public:
    void Reset();
    void Update();
    /// Remembers a creature that despawns with stolen coins, so that it can come back.
    void CacheEnemy(const NPC& npc);
};

} // namespace sod

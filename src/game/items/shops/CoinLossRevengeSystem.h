#pragma once

namespace sod {

class BinaryReader;
class BinaryWriter;
class NPC;

/// Where a creature with stolen coins was last seen.
class RevengeMarker {
public:
    void WriteSelfTo(BinaryWriter& writer) const;
};

class CoinLossRevengeSystem {
public:
    void Reset();
    void Update();
    /// Brings back the remembered creatures that a player has come near.
    void CheckRespawns();
    /// Remembers a creature that despawns with stolen coins, so that it can come back.
    void CacheEnemy(const NPC& npc);
    void AddMarkerFromReader(BinaryReader& reader);
    void DestroyMarker(int markerUniqueID);
    void SendAllMarkersToPlayer(int plr);
};

} // namespace sod

#pragma once

namespace sod {

class BinaryReader;
class BinaryWriter;
class NPC;
class SpriteBatch;

/// Where a creature with stolen coins was last seen.
class RevengeMarker {
public:
    void WriteSelfTo(BinaryWriter& writer) const;
    /// Shows the coins beside the pointer, in place of the text.
    void UseMouseOver(SpriteBatch& spriteBatch, std::string& mouseTextString, float drawScale = 1) const;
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
    /// Draws the markers on the map and returns the one under the pointer, if any. Tile `mapTopLeft` lies at
    /// `mapX2Y2AndOff` on the screen; icons outside `mapRect` are left out.
    const RevengeMarker* DrawMapIcons(SpriteBatch& spriteBatch, Vector2 mapTopLeft, Vector2 mapX2Y2AndOff,
                                      std::optional<Rectangle> mapRect, float mapScale, float drawScale,
                                      std::string& mouseTextString);
};

} // namespace sod

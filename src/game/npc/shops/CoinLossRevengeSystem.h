#pragma once

#include "base/core/List.h"
#include "base/math/Rectangle.h"
#include "base/math/Vector2.h"

#include <mutex>

namespace sod {

class BinaryReader;
class BinaryWriter;
class NPC;
class SpriteBatch;

/// Where a creature with stolen coins was last seen.
struct RevengeMarker {
    /// The same on every machine.
    int uniqueID = 0;
    Vector2 location;
    /// What comes back, which for some creatures is another.
    int npcNetID = 0;
    float npcHPPercent = 1;
    // What left, for the rules that would drive it away again.
    int npcType = 0;
    int npcAIStyle = 0;
    int coinsValue = 0;
    /// What the creature is worth without them.
    float baseValue = 0;
    bool spawnedFromStatue = false;

    // These differ between machines and are not sent.
    int expirationTime = 0;
    /// Its creature would not stay: it goes at the next clearing.
    bool forceExpire = false;
    /// Its creature has been called for the player who is still near.
    bool attemptedRespawn = false;

    void WriteSelfTo(BinaryWriter& writer) const;
    /// Shows the coins beside the pointer, in place of the text.
    void UseMouseOver(SpriteBatch& spriteBatch, std::string& mouseTextString, float drawScale = 1) const;
};

/// The marks of the creatures that got away with coins. The host brings them back; the map shows them everywhere.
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

private:
    void RemoveExpiredOrInvalidMarkers();

    List<RevengeMarker> _markers;
    /// A world is cleared on a worker's thread.
    std::mutex _markersLock;
    /// In ticks since the world was entered.
    int _gameTime = 0;
};

} // namespace sod

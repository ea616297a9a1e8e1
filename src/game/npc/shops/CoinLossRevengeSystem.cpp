/*
 * Remembers creatures that vanish with a good sum of a player's coins, and brings them back when a
 * player comes near the place. CacheEnemy turns such a creature into a marker; CheckRespawns first
 * drops the stale markers and then tries the rest through TryRespawn and SpawnEnemy. A host
 * announces added and removed markers, and the receiving side keeps its copy through
 * AddMarkerFromReader and DestroyMarker. The markers are shared under _markersLock, and their ages
 * are measured by _gameTime, which advances by one in each Update.
 */
#include "game/npc/shops/CoinLossRevengeSystem.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/utils/AnyOf.h"
#include "base/utils/Geometry.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/InvasionGroups.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Creatures.h"

namespace sod {
namespace {

constexpr int kOneMinute = 3600;
// A creature carrying less than this is let go without a marker.
constexpr int MinimumCoinsForCaching = Item::buyPrice(0, 0, 10, 0);
/// More than all who ever died in a world leave, and few enough to look through in each tick.
constexpr int kMostMarkers = 1000;
// The two boxes are tested against each other, so their halves add up: a marker wakes when a
// player's centre is within (2160 + 2608) / 2 = 2384 units sideways and (1440 + 1840) / 2 = 1640
// up or down.
constexpr Vector2 kEnemyBox{2160, 1440};
constexpr Vector2 kPlayerBox{2608, 1840};

// Reset leaves this running, so a new world in the same run does not start again from the ids of
// the last one.
int nextUniqueID = 0;

/// The more coins, the longer the creature waits.
int CalculateExpirationTime(int now, int coins) {
    // One stretch of coin values: the wait starts at minutes and grows evenly by up to moreMinutes
    // as the sum nears nextCoins.
    struct Tier {
        int coins;
        int nextCoins;
        int minutes;
        int moreMinutes;
    };
    constexpr int kLeastMinutes = 5;
    constexpr int kMostMinutes = 125;
    // Worked through for 5050 coins: the share is 4950 / 9900 = 0.5, so 10 + 20 * 0.5 = 20
    // minutes, plus the least 5, makes 25. The wait jumps from about 6 to 15 minutes at 100 coins,
    // and from about 65 to 125 at a million; at 10'000 the tiers meet at 35.
    constexpr Tier kTiers[] = {{1, 100, 0, 1}, {100, 10'000, 10, 20}, {10'000, 1'000'000, 30, 30}};
    for (const Tier& tier : kTiers) {
        if (coins < tier.nextCoins) {
            const float share = ToFloat(coins - tier.coins) / ToFloat(tier.nextCoins - tier.coins);
            return now + kLeastMinutes * kOneMinute +
                   ToInt((ToFloat(tier.minutes) + ToFloat(tier.moreMinutes) * share) * kOneMinute);
        }
    }
    return now + kMostMinutes * kOneMinute;
}

// The ranges rely on the numeric order of the ids, so an id moved or added between two ends
// changes who counts as an eclipse enemy.
bool IsEclipseEnemy(int type) {
    return IsAnyOf(type, {NPCID::VampireBat, NPCID::Vampire, NPCID::Frankenstein, NPCID::SwampThing, NPCID::Eyezor,
                          NPCID::Reaper}) ||
           IsBetween(type, NPCID::Butcher, NPCID::Nailhead) || IsBetween(type, NPCID::Psycho, NPCID::ThePossessed) ||
           IsBetween(type, NPCID::Vuvazaz, NPCID::VuvazazSpawn);
}

/// An event's enemies are forgotten with their event.
bool IsInvalid(const RevengeMarker& marker) {
    const int group = NPC::GetNPCInvasionGroup(marker.npcType);
    // Positive groups are compared directly with the running invasion; the moons and the siege
    // have group constants of their own below.
    if (group > 0) {
        return Main::invasionType != group;
    }
    switch (group) {
    case kSiegeGroup:
        return !SiegeEvent::Ongoing;
    case kPumpkinMoonGroup:
        return !Main::pumpkinMoon || Main::dayTime;
    case kFrostMoonGroup:
        return !Main::snowMoon || Main::dayTime;
    default:
        // Ordinary creatures land here too. They are not eclipse enemies, so the result is false
        // and just their time limit can remove them.
        return IsEclipseEnemy(marker.npcType) && !(Main::eclipse && Main::dayTime);
    }
}

/// Whether it would turn away as soon as it came.
bool WouldNPCBeDiscouraged(const RevengeMarker& marker, const Player& player) {
    switch (marker.npcAIStyle) {
    case NPCAIStyleID::Worm: {
        // The surface is kept in tiles and the player's place in world units, hence the factor. Y
        // grows downwards, so a smaller Y is higher up.
        const bool isAboveGround = Main::worldSurface * kTileSize > ToDouble(player.position.Y);
        if (marker.npcType == NPCID::TombCrawlerHead) {
            return isAboveGround && !player.ZoneUndergroundDesert();
        }
        return isAboveGround && IsAnyOf(marker.npcType, {NPCID::GiantWormHead, NPCID::BoneSerpentHead,
                                                         NPCID::DiggerHead, NPCID::LeechHead, NPCID::DuneSplicerHead});
    }
    case NPCAIStyleID::Fighter:
        return !NPC::DespawnEncouragement_AIStyle3_Fighters_NotDiscouraged(marker.npcType, player.position, nullptr);
    case NPCAIStyleID::FloatingEye:
        return NPC::DespawnEncouragement_AIStyle2_FloatingEye_IsDiscouraged(marker.npcType, player.position);
    default:
        return (marker.npcNetID == NPCID::Drippler && Main::dayTime) ||
               (marker.npcNetID == NPCID::Reaper && !Main::eclipse);
    }
}

/// False when there is no room for it.
bool SpawnEnemy(const RevengeMarker& marker) {
    const Point spot = marker.location.ToPoint();
    const int slot = NPC::NewNPC(EntitySource_RevengeSystem(), spot.X, spot.Y, marker.npcNetID);
    // An index at or past the end of the pool means that no slot was free, and Main::npc must not
    // be read with it.
    if (slot >= Main::maxNPCs) {
        return false;
    }
    NPC& npc = Main::npc[slot];
    // Negative net ids are variants that need their own defaults. This has to come before the
    // fields below, which the defaults could overwrite.
    if (marker.npcNetID < 0) {
        npc.SetDefaults(marker.npcNetID);
    }
    if (const auto rule = NPCID::Sets::SpecialSpawningRules.find(marker.npcNetID);
        rule != NPCID::Sets::SpecialSpawningRules.end() && rule->second == 0) {
        // It is rooted to the cell where it stands.
        const Point cell = npc.position.ToTileCoordinates();
        RootedPlantView{npc}.tileX() = ToFloat(cell.X);
        RootedPlantView{npc}.tileY() = ToFloat(cell.Y);
        npc.netUpdate = true;
    }
    npc.timeLeft += kOneMinute;
    npc.extraValue = marker.coinsValue;
    npc.value = marker.baseValue;
    npc.SpawnedFromStatue = marker.spawnedFromStatue;
    // It returns with at least half its life: one that left with 20% of 400 comes back with 200,
    // one with 80% keeps 320.
    npc.life = ToInt(Max(0.5f, marker.npcHPPercent) * ToFloat(npc.lifeMax));
    if (Main::LogicClient()) {
        npc.moneyPing(marker.location);
    }
    // Sent after all the fields are set, so that the others receive the restored creature and not
    // a fresh one. The pocketed coins follow in a message of their own.
    NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
    Send(NetMessage::PocketedCoins{.creature = slot, .value = marker.coinsValue, .place = marker.location});
    return true;
}

void AnnounceRemoval(const RevengeMarker& marker) {
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::RemoveRevengeMarker, -1, -1, {}, marker.uniqueID);
    }
}

bool IsTooNearEdge(const NPC& npc) {
    constexpr float kNearMargin = 656;
    constexpr float kFarMargin = 672;
    return npc.position.X < Main::leftWorld + kNearMargin ||
           npc.position.X + ToFloat(npc.width) > Main::rightWorld - kFarMargin ||
           npc.position.Y < Main::topWorld + kNearMargin ||
           npc.position.Y > Main::bottomWorld - kFarMargin - ToFloat(npc.height);
}

/// The player who wakes the marker, or null.
const Player* FindPlayerNear(const RevengeMarker& marker) {
    const Rectangle box = Utils::CenteredRectangle(marker.location, kEnemyBox);
    // The first fitting player in slot order is taken, not the nearest, and TryRespawn judges the
    // surroundings by that player alone.
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        if (player.active && !player.dead && box.Intersects(Utils::CenteredRectangle(player.Center(), kPlayerBox))) {
            return &player;
        }
    }
    return nullptr;
}

/// Once for each time that a player comes near. True when the creature is back.
bool TryRespawn(RevengeMarker& marker) {
    const Player* player = FindPlayerNear(marker);
    // The flag clears once nobody is near. While someone stays, a marker already tried is left
    // alone until all have gone and one returns.
    if (player == nullptr || marker.attemptedRespawn) {
        marker.attemptedRespawn = player != nullptr;
        return false;
    }
    if (WouldNPCBeDiscouraged(marker, *player)) {
        marker.attemptedRespawn = true;
        // The marker is not removed on the spot, as the caller is walking through the list; the
        // next clearing takes it.
        marker.forceExpire = true;
        return false;
    }
    // Without room for it the coins are not lost: it tries again.
    return SpawnEnemy(marker);
}

} // namespace

CoinLossRevengeSystem NPCWorldState::RevengeManager;

// The order and the types must match AddMarkerFromReader exactly, as nothing in the stream names
// the fields. The expiry time is left out because the reader works out its own.
void RevengeMarker::WriteSelfTo(BinaryWriter& writer) const {
    writer.WriteInt32(uniqueID);
    writer.WriteSingle(location.X);
    writer.WriteSingle(location.Y);
    writer.WriteInt32(npcNetID);
    writer.WriteSingle(npcHPPercent);
    writer.WriteInt32(npcType);
    writer.WriteInt32(npcAIStyle);
    writer.WriteInt32(coinsValue);
    writer.WriteSingle(baseValue);
    writer.WriteBoolean(spawnedFromStatue);
}

void CoinLossRevengeSystem::Reset() {
    const std::scoped_lock lock(_markersLock);
    _markers.Clear();
    // Expiry times are counted on this clock, so it may go back to zero only together with the
    // markers that were measured by it.
    _gameTime = 0;
}

void CoinLossRevengeSystem::Update() {
    constexpr int kClearingInterval = 60;
    _gameTime++;
    // A client clears its own copy once in 60 ticks; otherwise the clearing happens in
    // CheckRespawns.
    if (Main::NetClient() && _gameTime % kClearingInterval == 0) {
        const std::scoped_lock lock(_markersLock);
        RemoveExpiredOrInvalidMarkers();
    }
}

void CoinLossRevengeSystem::CacheEnemy(const NPC& npc) {
    // A segment of a longer creature points to another through realLife; -1 or its own index marks
    // one that stands for itself.
    const bool isPartOfAnother = npc.realLife != -1 && npc.realLife != npc.whoAmI;
    if (npc.boss || isPartOfAnother || npc.rarity > 0 || npc.extraValue < MinimumCoinsForCaching ||
        IsTooNearEdge(npc)) {
        return;
    }
    // Some creatures come back as another kind, and a successor of None means that they do not
    // come back at all.
    const auto successor = NPCID::Sets::RespawnEnemyID.find(npc.netID);
    const int comesBackAs = successor != NPCID::Sets::RespawnEnemyID.end() ? successor->second : npc.netID;
    if (comesBackAs == NPCID::None) {
        return;
    }
    const RevengeMarker marker{
        .uniqueID = nextUniqueID++,
        .location = npc.Center(),
        .npcNetID = comesBackAs,
        .npcHPPercent = npc.GetLifePercent(),
        .npcType = npc.type,
        .npcAIStyle = npc.aiStyle,
        .coinsValue = npc.extraValue,
        .baseValue = npc.value,
        .spawnedFromStatue = npc.SpawnedFromStatue,
        .expirationTime = CalculateExpirationTime(_gameTime, npc.extraValue),
    };
    {
        const std::scoped_lock lock(_markersLock);
        // With a full list the newcomer has to be worth more than the poorest marker. On a tie the
        // old one stays and the new one is dropped.
        if (_markers.Count() >= kMostMarkers) {
            const auto poorest = std::ranges::min_element(_markers, {}, &RevengeMarker::coinsValue);
            if (poorest->coinsValue >= marker.coinsValue) {
                return;
            }
            // Announced before the removal, since poorest points into the list and is not valid
            // afterwards.
            AnnounceRemoval(*poorest);
            _markers.RemoveAt(ToInt(poorest - _markers.begin()));
        }
        _markers.Add(marker);
    }
    if (Main::NetHost()) {
        NetMessage::SendCoinLossRevengeMarker(marker);
    }
}

void CoinLossRevengeSystem::CheckRespawns() {
    const std::scoped_lock lock(_markersLock);
    if (_markers.empty()) {
        return;
    }
    RemoveExpiredOrInvalidMarkers();
    // After a removal the next marker slides into the same index, so the index moves on just when
    // nothing was removed.
    for (int index = 0; index < _markers.Count();) {
        if (TryRespawn(_markers[index])) {
            AnnounceRemoval(_markers[index]);
            _markers.RemoveAt(index);
        } else {
            index++;
        }
    }
}

// Takes no lock itself: both callers, Update and CheckRespawns, already hold _markersLock, and a
// new caller must do the same.
void CoinLossRevengeSystem::RemoveExpiredOrInvalidMarkers() {
    _markers.RemoveAll([this](const RevengeMarker& marker) {
        const bool goes = marker.forceExpire || _gameTime >= marker.expirationTime || IsInvalid(marker);
        if (goes) {
            AnnounceRemoval(marker);
        }
        return goes;
    });
}

void CoinLossRevengeSystem::AddMarkerFromReader(BinaryReader& reader) {
    RevengeMarker marker;
    marker.uniqueID = reader.ReadInt32();
    marker.location.X = reader.ReadSingle();
    marker.location.Y = reader.ReadSingle();
    marker.npcNetID = reader.ReadInt32();
    marker.npcHPPercent = reader.ReadSingle();
    marker.npcType = reader.ReadInt32();
    marker.npcAIStyle = reader.ReadInt32();
    marker.coinsValue = reader.ReadInt32();
    marker.baseValue = reader.ReadSingle();
    marker.spawnedFromStatue = reader.ReadBoolean();
    // Counted from the reader's own clock at arrival, so a player who gets an old marker starts
    // its wait afresh. The host's announcement still removes it in time.
    marker.expirationTime = CalculateExpirationTime(_gameTime, marker.coinsValue);
    const std::scoped_lock lock(_markersLock);
    _markers.Add(marker);
}

// An id that is not in the list changes nothing, so a removal may arrive for a marker already
// cleared here.
void CoinLossRevengeSystem::DestroyMarker(int markerUniqueID) {
    const std::scoped_lock lock(_markersLock);
    _markers.RemoveAll([=](const RevengeMarker& marker) { return marker.uniqueID == markerUniqueID; });
}

void CoinLossRevengeSystem::SendAllMarkersToPlayer(int plr) {
    const std::scoped_lock lock(_markersLock);
    for (const RevengeMarker& marker : _markers) {
        NetMessage::SendCoinLossRevengeMarker(marker, plr);
    }
}

} // namespace sod

/*
 * Keeps the list of pylons in the world and decides whether a player may travel between two of
 * them. Machines other than pure network clients rebuild the list from the table of tile entities,
 * and a host then broadcasts what was added or removed, which clients apply to their copies. A
 * journey begins in `RequestTeleportation`, which either handles it on the spot or, after a check
 * of nearness, sends it to the server. `HandleTeleportRequest` then asks `FindRefusal` for a
 * reason against it, and either puts that in the chat or moves the player.
 */
#include "game/world/tileentities/TeleportPylonsSystem.h"

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/camera/DroneCameraTracker.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/DustPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RemoteClient.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Teleports.h"
#include "game/world/tileentities/NetTeleportPylonModule.h"
#include "game/world/tileentities/TETeleportationPylon.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using NetTeleportPylonModule::SubPacketType;
using Type = TeleportPylonType;

constexpr std::string_view kNotNear = "Net.CannotTeleportToPylonBecausePlayerIsNotNearAPylon";
constexpr std::string_view kLonelyDestination = "Net.CannotTeleportToPylonBecauseNotEnoughNPCs";
constexpr std::string_view kLonelySource = "Net.CannotTeleportToPylonBecauseNotEnoughNPCsAtCurrentPylon";
constexpr std::string_view kDanger = "Net.CannotTeleportToPylonBecauseThereIsDanger";
constexpr std::string_view kSealedTemple = "Net.CannotTeleportToPylonBecauseAccessingLihzahrdTempleEarly";
constexpr std::string_view kWrongBiome = "Net.CannotTeleportToPylonBecauseNotMeetingBiomeRequirements";

constexpr int kBeachWidth = 380;
constexpr int kPylonTeleportStyle = 9;

int HowManyNPCsDoesPylonNeed(TeleportPylonInfo info) {
    return info.TypeOfPylon == Type::Victory ? 0 : 2;
}

bool DoesPylonHaveEnoughNPCsAroundIt(TeleportPylonInfo info) {
    const int needed = HowManyNPCsDoesPylonNeed(info);
    // The first test is needed because `DoesPositionHaveEnoughNPCs` answers yes only when its
    // count drops to exactly 0. A need of 0 would become -1 at the first resident and never match.
    return needed < 1 || TeleportPylonsSystem::DoesPositionHaveEnoughNPCs(needed, info.PositionInTiles);
}

// Looks at the wall behind the one given cell, and stops applying once `downedPlantBoss` is set.
// `FindRefusal` asks it of the destination, not of the pylon the player leaves from.
bool IsInSealedTemple(Point16 cell) {
    return !NPC::downedPlantBoss && cell.Y > Main::worldSurface &&
           Main::tile(cell.X, cell.Y).wall() == WallID::LihzahrdBrickUnsafe;
}

/// The rows that stand in for the surface in a remixed world.
bool IsRemixSurface(int y) {
    return y > Main::rockLayer && y < Main::maxTilesY - 350;
}

// Both ends are included: in a world 4200 columns wide, columns up to 380 and from 3820 on are
// near the edge.
bool IsNearEdge(int x) {
    return x <= kBeachWidth || x >= Main::maxTilesX - kBeachWidth;
}

bool IsBeach(int x, int y) {
    // With the surface at row 410 the band starts below 143.5, so rows 144 to 410 count.
    const bool atSeaLevel = y > Main::worldSurface * ToDouble(0.35f) && y <= Main::worldSurface;
    if (!Main::remixWorld) {
        return atSeaLevel && IsNearEdge(x);
    }
    // In a remixed world just the middle strip is left out: at 4200 columns, roughly columns 1806
    // to 2394.
    return (atSeaLevel || IsRemixSurface(y)) &&
           (IsNearEdge(x) || x < 0.43 * Main::maxTilesX || x > 0.57 * Main::maxTilesX);
}

// Reaching the threshold of a single one of these seven biomes is enough to fail.
bool IsPlainLand(const SceneMetrics& scene) {
    return !scene.EnoughTilesForJungle() && !scene.EnoughTilesForSnow() && !scene.EnoughTilesForDesert() &&
           !scene.EnoughTilesForGlowingMushroom() && !scene.EnoughTilesForHallow() && !scene.EnoughTilesForCrimson() &&
           !scene.EnoughTilesForCorruption();
}

// `FindRefusal` asks this of the destination and of the pylons in reach, so both ends of a journey
// must still stand in their biome. A false for any cause is reported as `kWrongBiome`.
bool DoesPylonAcceptTeleportation(TeleportPylonInfo info, const Player& player) {
    if (Main::LogicClient() && player.whoAmI == Main::myPlayer() && Main::droneCameraTracker().IsInUse()) {
        return false;
    }

    SceneMetrics scene;
    // The scan is centred on the pylon, not on the player, so a distant destination is judged by
    // its own surroundings.
    scene.ScanAndExportToMain({.BiomeScanCenterPositionInWorld = info.PositionInTiles.ToWorldCoordinates()});
    const int x = info.PositionInTiles.X;
    const int y = info.PositionInTiles.Y;
    switch (info.TypeOfPylon) {
    case Type::SurfacePurity:
        return !IsNearEdge(x) && (Main::remixWorld ? IsRemixSurface(y) : y <= Main::worldSurface) && IsPlainLand(scene);
    case Type::Jungle:
        return scene.EnoughTilesForJungle();
    case Type::Hallow:
        return scene.EnoughTilesForHallow();
    case Type::Underground:
        return y >= Main::worldSurface;
    case Type::Beach:
        return IsBeach(x, y);
    case Type::Desert:
        return scene.EnoughTilesForDesert();
    case Type::Snow:
        return scene.EnoughTilesForSnow();
    case Type::GlowingMushroom:
        // In a remixed world 1200 rows high, mushrooms from row 1000 down do not count.
        return scene.EnoughTilesForGlowingMushroom() && !(Main::remixWorld && y >= Main::maxTilesY - 200);
    default:
        return true;
    }
}

// The reason is a text key, not finished text; it is wrapped in a `NetworkText` before it goes
// out.
void Refuse(std::string_view reason, int playerIndex) {
    ChatHelper::SendChatMessageToClient(NetworkText::FromKey(std::string(reason)), Color(255, 240, 20), playerIndex);
}

// Announces what is in the first list but not in the second, so swapping the lists turns additions
// into removals. Whole records are compared: a pylon that changed type in place gives one addition
// and one removal.
void BroadcastDifference(const List<TeleportPylonInfo>& pylons, const List<TeleportPylonInfo>& others,
                         SubPacketType news) {
    for (const TeleportPylonInfo info : pylons) {
        if (!others.Contains(info)) {
            NetTeleportPylonModule::Broadcast(news, info);
        }
    }
}

} // namespace

bool TeleportPylonsSystem::HasPylonOfType(TeleportPylonType pylonType) const {
    return std::ranges::count(_pylons, pylonType, &TeleportPylonInfo::TypeOfPylon) > 0;
}

void TeleportPylonsSystem::Reset() {
    _pylons.Clear();
    _cooldownForUpdatingPylonsList = 0;
}

void TeleportPylonsSystem::Update() {
    // The cooldown starts at the largest int, which lasts over a year even at 60 updates a second.
    // After the first scan the list therefore relies on calls to `RequestImmediateUpdate` to stay
    // current.
    if (_cooldownForUpdatingPylonsList < 1) {
        RequestImmediateUpdate();
    } else {
        _cooldownForUpdatingPylonsList--;
    }
}

void TeleportPylonsSystem::RequestImmediateUpdate() {
    // A client leaves before the cooldown is set, so its `Update` comes here each time and its
    // list is changed by the host's messages instead.
    if (Main::NetClientOnly()) {
        return;
    }

    _cooldownForUpdatingPylonsList = CooldownTimePerPylonsListUpdate;
    // Empties the list for the rebuild while keeping the old one, which the comparison below
    // needs.
    const List<TeleportPylonInfo> _pylonsOld = std::exchange(_pylons, {});
    for (const auto& [key, entity] : TileEntity::ByPosition) {
        const auto* pylon = dynamic_cast<const TETeleportationPylon*>(entity.get());
        // An entity that is no pylon, or that cannot name its type, is passed over.
        if (Type pylonType{}; pylon != nullptr && pylon->TryGetPylonType(pylonType)) {
            _pylons.Add({pylon->Position, pylonType});
        }
    }
    if (Main::NetHost()) {
        BroadcastDifference(_pylons, _pylonsOld, SubPacketType::PylonWasAdded);
        BroadcastDifference(_pylonsOld, _pylons, SubPacketType::PylonWasRemoved);
    }
}

void TeleportPylonsSystem::AddForClient(TeleportPylonInfo info) {
    // A pylon announced twice must not be listed twice.
    if (!_pylons.Contains(info)) {
        _pylons.Add(info);
    }
}

void TeleportPylonsSystem::RemoveForClient(TeleportPylonInfo info) {
    _pylons.RemoveAll([&](TeleportPylonInfo listed) { return listed == info; });
}

void TeleportPylonsSystem::OnPlayerJoining(int playerIndex) const {
    for (const TeleportPylonInfo info : _pylons) {
        NetTeleportPylonModule::SendToClient(SubPacketType::PylonWasAdded, info, playerIndex);
    }
}

void TeleportPylonsSystem::RequestTeleportation(TeleportPylonInfo info, Player& player) const {
    // This branch acts for the local player whatever `player` is. The client's branch tests
    // nearness itself, because `FindRefusal` makes that first test just for the machine's own
    // player.
    if (Main::LogicHost()) {
        HandleTeleportRequest(info, Main::myPlayer());
    } else if (IsPlayerNearAPylon(player)) {
        NetTeleportPylonModule::SendToServer(SubPacketType::PlayerRequestsTeleport, info);
    } else {
        Refuse(kNotNear, player.whoAmI);
    }
}

std::string_view TeleportPylonsSystem::FindRefusal(TeleportPylonInfo destination, const Player& player) const {
    // How far guests reach, their own machine has seen to.
    if (player.whoAmI == Main::myPlayer() && !IsPlayerNearAPylon(player)) {
        return kNotNear;
    }
    // The destination is judged before the pylons in reach, so its faults are the ones reported
    // when both ends fail. Whether it is in the list at all is left to `HandleTeleportRequest`.
    if (!DoesPylonHaveEnoughNPCsAroundIt(destination)) {
        return kLonelyDestination;
    }
    if (NPC::AnyDanger(false, true)) {
        return kDanger;
    }
    if (IsInSealedTemple(destination.PositionInTiles)) {
        return kSealedTemple;
    }
    if (!DoesPylonAcceptTeleportation(destination, player)) {
        return kWrongBiome;
    }

    // Any pylon in range may be the one to leave from. The answer is that of the one that came closest to working.
    std::string_view refusal = kNotNear;
    for (const TeleportPylonInfo source : _pylons) {
        const Point16 cell = source.PositionInTiles;
        if (!player.InInteractionRange(cell.X, cell.Y, TileReachCheckSettings::Pylons())) {
            continue;
        }
        if (!DoesPylonHaveEnoughNPCsAroundIt(source)) {
            // A lonely source replaces only `kNotNear`, while a wrong biome replaces either. With
            // a lonely pylon, one in the wrong biome and another lonely one in reach, the answer
            // is `kWrongBiome`; a single working pylon makes it empty.
            refusal = refusal == kNotNear ? kLonelySource : refusal;
        } else if (DoesPylonAcceptTeleportation(source, player)) {
            return {};
        } else {
            refusal = kWrongBiome;
        }
    }
    return refusal;
}

void TeleportPylonsSystem::HandleTeleportRequest(TeleportPylonInfo info, int playerIndex) const {
    Player& player = Main::player[playerIndex];
    if (const std::string_view refusal = FindRefusal(info, player); !refusal.empty()) {
        return Refuse(refusal, playerIndex);
    }
    // It may have been broken since the player chose it, and a client can name any place.
    if (!_pylons.Contains(info)) {
        return;
    }

    const int pylonType = static_cast<int>(info.TypeOfPylon);
    // Rows grow downwards, so subtracting the boost places a taller player higher.
    const Vector2 arrival = info.PositionInTiles.ToWorldCoordinates() - Vector2(0, player.HeightOffsetBoost());
    player.Teleport(arrival, kPylonTeleportStyle, pylonType);
    // Speed from before the journey must not carry the player on at the arrival.
    player.velocity = {};
    if (Main::NetHost()) {
        // Reads the position that `Teleport` has just set, so it must stay after the move.
        RemoteClient::CheckSection(playerIndex, player.position);
        Send(NetMessage::Teleport{
            .index = playerIndex, .place = arrival, .style = kPylonTeleportStyle, .extra = pylonType});
    }
}

// Builds a box of cells around the player's feet and tests whether it meets the footprint of a
// listed pylon. The reach is the player's own, capped at 20 cells, and the box is cut off at the
// borders of the world.
bool TeleportPylonsSystem::IsPlayerNearAPylon(const Player& player) {
    constexpr int kLongestReach = 20;
    // With cells of 16 pixels, a player 20 wide at X 1600 stands in column (1600 + 10) / 16 = 100.
    const int x = ToInt((player.position.X + ToFloat(player.width / 2)) / kTileSize);
    const int y = ToInt((player.position.Y + ToFloat(player.height)) / kTileSize);
    const int reachX = Min(Player::tileRangeX(), kLongestReach);
    const int reachY = Min(Player::tileRangeY(), kLongestReach);
    const int left = Clamp(x - reachX, 0, Main::maxTilesX - 1);
    const int top = Clamp(y - reachY, 0, Main::maxTilesY - 1);
    const Rectangle reach(left, top, Clamp(x + reachX, 0, Main::maxTilesX - 1) - left,
                          Clamp(y + reachY, 0, Main::maxTilesY - 1) - top);

    return std::ranges::any_of(Main::PylonSystem.Pylons(), [&](TeleportPylonInfo info) {
        constexpr EntityObject pylon = TETeleportationPylon::kObject;
        return reach.Intersects({info.PositionInTiles.X, info.PositionInTiles.Y, pylon.width, pylon.height});
    });
}

// The count must be at least 1, since success is the moment it reaches 0.
bool TeleportPylonsSystem::DoesPositionHaveEnoughNPCs(int necessaryNPCCount, Point16 centerPoint) {
    constexpr float kFarFromHome = 100;
    const Rectangle town(centerPoint.X - Main::buffScanAreaWidth / 2, centerPoint.Y - Main::buffScanAreaHeight / 2,
                         Main::buffScanAreaWidth, Main::buffScanAreaHeight);
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // The decrement stands last in the chain, so it runs only for residents that pass the
        // other tests. The distance from home is in cells: 60 columns and 80 rows away is exactly
        // 100 and no longer counts.
        if (npc.active && npc.isLikeATownNPC() && !npc.homeless && town.Contains(npc.homeTileX, npc.homeTileY) &&
            Vector2::Distance(Vector2(npc.homeTileX, npc.homeTileY), npc.Center() / kTileSize) < kFarFromHome &&
            --necessaryNPCCount == 0) {
            return true;
        }
    }
    return false;
}

void TeleportPylonsSystem::SpawnInWorldDust(int tileStyle, Rectangle dustBox) {
    // One colour for each type, in the order of `TeleportPylonType`; later styles fall back to
    // white.
    constexpr Array kColorByStyle{Color(0.05f, 0.8f, 0.3f), Color(0.7f, 0.8f, 0.05f), Color(0.5f, 0.3f, 0.7f),
                                  Color(0.4f, 0.4f, 0.6f),  Color(0.2f, 0.2f, 0.95f), Color(0.85f, 0.45f, 0.1f),
                                  Color(1.0f, 1.0f, 1.2f),  Color(0.4f, 0.7f, 1.2f),  Color(0.7f, 0.7f, 0.7f)};
    // A byte cannot be negative, so the one upper bound below is enough to guard the index.
    const int style = ToByte(tileStyle);
    const Color color = style < kColorByStyle.Length() ? kColorByStyle[style] : Color::White;
    Dust& mote = Main::dust[Dust::NewDust(Vector2(dustBox.X, dustBox.Y), dustBox.Width, dustBox.Height,
                                          DustID::TintableDustLighted, 0, 0, 254, color, 0.5f)];
    // Most of the random speed is taken away before the lift is added, which leaves a slow upward
    // drift.
    mote.velocity *= 0.1f;
    mote.velocity.Y -= 0.2f;
}

} // namespace sod

/*
 * Weighs what a guest asks for against what the host itself knows: the hour, the progress of the
 * world, the guest's surroundings and the guest's bobber. `CanFishOut` and `CanCall` both turn to
 * `IsTooEarly` first, and then to conditions that depend on the creature or event. The answer is a
 * plain yes or no; only `OverrunsNobody` also sends the guest a reason.
 */
#include "game/net/Summons.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/net/Reach.h"
#include "game/player/actions/EventItems.h"
#include "game/player/surroundings/Biomes.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/texts/EventTexts.h"
#include "game/world/WorldEvents.h"
#include "game/world/tiles/Tile.h"

namespace sod::Netplay {
namespace {

/// Whether no world can hold yet what calls that. Whatever is not named here answers guests only in hard mode.
bool IsTooEarly(int typeOrCode) {
    using enum WorldRequest;
    constexpr Array kEarlyRequests{Goblins,         BloodMoon, CombatBook, CombatBookVolumeTwo,
                                   PeddlersSatchel, Cat,       Dog,        Bunny};
    const bool isEarlyFoe = IsAnyOf(typeOrCode, {NPCID::VazarUdivora, NPCID::EaterofWorldsHead, NPCID::ZezavorEzavovi,
                                                 NPCID::KingSlime, NPCID::QueenBee, NPCID::Ruruzediv,
                                                 NPCID::ZombieMerman, NPCID::EyeballFlyingFish, NPCID::TownSlimeRed});
    // Creature types and event codes share one number, so both lists are asked. Before hard mode
    // `DukeFishron`, being in neither, is refused.
    return !Main::hardMode && !isEarlyFoe && !kEarlyRequests.Contains(static_cast<WorldRequest>(typeOrCode));
}

/// The sea's width, and a little more than the bobber may have drifted.
constexpr int kCoast = 390;

bool IsBobber(const Projectile& shot) {
    return shot.bobber;
}

bool IsAtCoast(float x) {
    // The position is in world units, not cells. In a world 4200 tiles wide, the coasts are what
    // lies left of column 390 and right of column 3810.
    return x < kCoast * kTileSize || x > ToFloat((Main::maxTilesX - kCoast) * kTileSize);
}

/// The water may be a little lower here than the guest sees it.
bool IsWaterAround(Point cell) {
    constexpr int kMargin = 8;
    // The bounds are cut off at the world's edge, as `Main::tile` is asked for every cell between
    // them: for a cell at X = 3 the columns run from 0 to 11. A cell far outside leaves the loop
    // empty and counts as dry.
    for (int x = Max(cell.X - kMargin, 0); x <= Min(cell.X + kMargin, Main::maxTilesX - 1); x++) {
        for (int y = Max(cell.Y - kMargin, 0); y <= Min(cell.Y + kMargin, Main::maxTilesY - 1); y++) {
            if (const Tile tile = Main::tile(x, y); tile.liquid() > 0 && !tile.lava() && !tile.honey()) {
                return true;
            }
        }
    }
    return false;
}

/// What bites at the end of such a night is landed a little later.
bool IsBloodMoonOrJustOver() {
    constexpr int kTicksToLand = 15 * 60;
    // At sixty ticks a second this grants fifteen seconds, as long as the day's clock is below
    // 900.
    return Main::bloodMoon || (Main::dayTime && Main::time < kTicksToLand);
}

} // namespace

bool CanFishOut(int client, int npcType, Point cell) {
    if (IsTooEarly(npcType) || !HasShotBeside(client, cell.ToWorldCoordinates(), IsBobber) || !IsWaterAround(cell)) {
        return false;
    }
    // `DukeFishron` depends on the place alone; whatever else is fished out depends on the night.
    return npcType == NPCID::DukeFishron ? IsAtCoast(ToFloat(cell.X * kTileSize)) : IsBloodMoonOrJustOver();
}

bool OverrunsNobody(int client) {
    const Player* weak = Main::FindWhomItOverruns(client);
    if (weak != nullptr) {
        ChatHelper::SendChatMessageToClient(NetworkText::FromKey("Game.TooWeak", Lang::NameInNews(weak->name)),
                                            {255, 240, 20}, client);
    }
    return weak == nullptr;
}

bool CanCall(int client, int typeOrCode) {
    // They follow a probe that has got away.
    constexpr int kMartians = -7;
    if (IsTooEarly(typeOrCode)) {
        return false;
    }
    Player& player = Main::player[client];
    // The biome cases below read the zones, so they are brought up to date first.
    UpdateGuestZones(player);
    switch (typeOrCode) {
    case NPCID::EaterofWorldsHead:
        return player.ZoneCorrupt();
    case NPCID::ZezavorEzavovi:
        return player.ZoneCrimson();
    case NPCID::QueenBee:
        return player.ZoneJungle();
    case NPCID::QueenSlimeBoss:
        return player.ZoneHallow();
    case NPCID::Ruruzediv:
        return player.ZoneSnow();
    case NPCID::VazarUdivora:
    case NPCID::Zazirurad:
    case NPCID::Doderevudi:
    case NPCID::TheDestroyer:
    case NPCID::ZirarozodUdore:
        return !Main::IsItDay();
    case NPCID::Golem:
        return NPC::downedPlantBoss;
    case NPCID::DukeFishron:
        // One bobber of the guest's own at either coast is enough. Its own position counts, as no
        // cell comes with this request.
        return std::ranges::any_of(Main::projectile, [client](const Projectile& shot) {
            return shot.owner == client && shot.bobber && IsAtCoast(shot.position.X);
        });
    case kMartians:
        return false;
    default:
        // Codes from `BloodMoon` up to -1 fall upon everybody and so must overrun nobody. Other
        // types and codes that got this far are granted.
        return !IsBetween(typeOrCode, static_cast<int>(WorldRequest::BloodMoon), -1) || OverrunsNobody(client);
    }
}

} // namespace sod::Netplay

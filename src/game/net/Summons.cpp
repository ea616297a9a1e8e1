#include "game/net/Summons.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/net/Reach.h"
#include "game/player/actions/EventItems.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/Tile.h"

namespace sod::Netplay {
namespace {

/// The sea's width, and a little more than the bobber may have drifted.
constexpr int kCoast = 390;

bool IsBobber(const Projectile& shot) {
    return shot.bobber;
}

bool IsAtCoast(float x) {
    return x < kCoast * kTileSize || x > ToFloat((Main::maxTilesX - kCoast) * kTileSize);
}

/// The water may be a little lower here than the guest sees it.
bool IsWaterAround(Point cell) {
    constexpr int kMargin = 8;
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
    return Main::bloodMoon || (Main::dayTime && Main::time < kTicksToLand);
}

} // namespace

bool CanFishOut(int client, int npcType, Point cell) {
    if (!HasShotBeside(client, cell.ToWorldCoordinates(), IsBobber) || !IsWaterAround(cell)) {
        return false;
    }
    if (npcType == NPCID::DukeFishron) {
        return IsAtCoast(ToFloat(cell.X * kTileSize));
    }
    const bool isLateFoe = IsAnyOf(npcType, {NPCID::GoblinShark, NPCID::BloodEelHead, NPCID::BloodNautilus});
    return IsBloodMoonOrJustOver() && (Main::hardMode || !isLateFoe);
}

bool CanCall(int client, int typeOrCode) {
    // They follow a probe that has got away.
    constexpr int kMartians = -7;
    switch (typeOrCode) {
    case NPCID::VazarUdivora:
    case NPCID::Zazirurad:
    case NPCID::Doderevudi:
    case NPCID::TheDestroyer:
    case NPCID::ZirarozodUdore:
        return !Main::IsItDay();
    case NPCID::Golem:
        return Main::hardMode && NPC::downedPlantBoss;
    case NPCID::DukeFishron:
        return std::ranges::any_of(Main::projectile, [client](const Projectile& shot) {
            return shot.owner == client && shot.bobber && IsAtCoast(shot.position.X);
        });
    case NPCID::HallowBoss:
        // By day she kills at a touch, and not only whoever called her.
        return Main::hardMode && !Main::IsItDay();
    case static_cast<int>(WorldRequest::Eclipse):
    case static_cast<int>(WorldRequest::PumpkinMoon):
    case static_cast<int>(WorldRequest::FrostMoon):
    case static_cast<int>(WorldRequest::Pirates):
        // They come for everybody, and nobody finds what calls them before.
        return Main::hardMode;
    case kMartians:
        return false;
    default:
        return true;
    }
}

} // namespace sod::Netplay

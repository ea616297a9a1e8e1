/*
 * Carries out accessory effects that go beyond plain stats: particles, planted tiles, rain,
 * projectiles, an item that changes type, and the look of boots and bobbers. The two trail
 * functions share Footstep, which decides whether there is a step and in which cell. The three
 * projectile spawners return early unless the player is the local one, so a single machine creates
 * each projectile. Their pace comes from counters on the Player or from random rolls made per
 * call, so it depends on how often the callers run them.
 */
#include "game/player/equipment/SideEffects.h"

#include "base/random/UnifiedRandom.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/particles/Rain.h"
#include "game/player/LocalOwner.h"
#include "game/player/OwnedProjectiles.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// The cell that a walking player's feet are in, on every second tick.
std::optional<Point> Footstep(const Player& player) {
    // Standing on ground is read from a vertical speed of exactly 0, and a first grappling entry
    // of -1 means no hook is holding the player.
    if (player.miscCounter % 2 != 0 || player.velocity.Y != 0 || player.grappling[0] != -1 || player.velocity.X == 0) {
        return std::nullopt;
    }
    // Bottom() lies on the border to the ground cell, so one pixel is taken off: with cells of 16,
    // a bottom of 160 gives row 9 rather than 10. Callers find the ground at Y + 1.
    return Point(ToInt(player.Center().X / kTileSize), ToInt((player.Bottom().Y - 1) / kTileSize));
}

// A tile type with a column in its sprite sheet; LeaveFlowerTrail turns the style into a frame
// offset.
struct Flower {
    int type;
    int style;
};

Flower ChooseHallowedFlower() {
    constexpr int kSkippedStyle = 5;
    const bool tall = Main::rand().Next(2) == 0;
    // Starting at the skipped value forces the first draw, and a 5 is drawn again. Tall plants
    // therefore end up with 2, 3, 4, 6 or 7, short ones with 4 or 6.
    int style = kSkippedStyle;
    while (style == kSkippedStyle) {
        style = tall ? Main::rand().Next(2, 8) : Main::rand().Next(4, 7);
    }
    return {tall ? TileID::HallowedPlants2 : TileID::HallowedPlants, style};
}

std::optional<Flower> ChooseFlower(int ground) {
    switch (ground) {
    case TileID::Grass:
    case TileID::GolfGrass: {
        const int style = Main::rand().NextFromList(
            {6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 24, 27, 30, 33, 36, 39, 42});
        // The later flowers come in three variants each.
        return Flower{TileID::Plants, style >= 21 ? style + Main::rand().Next(3) : style};
    }
    case TileID::HallowedGrass:
    case TileID::GolfGrassHallowed:
        return ChooseHallowedFlower();
    case TileID::JungleGrass:
        return Flower{TileID::JunglePlants2, Main::rand().Next(9, 17)};
    case TileID::AshGrass:
        return Flower{TileID::AshPlants, Main::rand().Next(6, 11)};
    // Other ground grows nothing, and the caller then leaves the cell untouched.
    default:
        return std::nullopt;
    }
}

/// Spores settle in sight of the player, near something to cling to.
std::optional<Vector2> TrySporeSpot(const Player& player, int attempt) {
    UnifiedRandom& rand = Main::rand();
    // The search widens with each failure: attempt 0 draws a reach from 200 to 399, attempt 49 one
    // from 102 to 497.
    const int reach = rand.Next(200 - 2 * attempt, 400 + 2 * attempt);
    Vector2 spot = player.Center();
    spot.X += rand.Next(-reach, reach + 1);
    spot.Y += rand.Next(-reach, reach + 1);
    if (Collision::SolidCollision(spot, 24, 24) || Collision::WetCollision(spot, 24, 24)) {
        return std::nullopt;
    }
    // Until here the spot was the corner of a 24 by 24 box that had to be dry and free; from now
    // on it is the centre of that box.
    spot += Vector2(12, 12);
    // A clear line from the head or from 50 above it is enough, so a low obstacle does not rule a
    // spot out.
    if (!Collision::CanHit(player.Top(), 1, 1, spot, 1, 1) &&
        !Collision::CanHit(player.Top() - Vector2(0, 50), 1, 1, spot, 1, 1)) {
        return std::nullopt;
    }

    const Tile tile = Main::tile(ToInt(spot.X / kTileSize), ToInt(spot.Y / kTileSize));
    const Vector2 corner = spot - Vector2(45, 45);
    // A background wall counts only one time in three, whereas solid ground within the 90 by 90
    // box around the spot always does.
    if ((rand.Next(3) == 0 && tile.wall() != 0) || Collision::SolidCollision(corner, 90, 90)) {
        return spot;
    }
    return tile.active() && tile.type() == TileID::Platforms ? std::optional(corner) : std::nullopt;
}

// Matches by aiStyle rather than type, so a nearby projectile of either spore type that uses this
// style blocks the spot.
bool IsNearSpore(const Player& player, Vector2 spot) {
    constexpr int kSporeStyle = 105;
    bool near = false;
    ForEachOwnedProjectile(
        player, [&](const Projectile& other) { near |= other.aiStyle == kSporeStyle && other.Distance(spot) < 48; });
    return near;
}

} // namespace

void LeaveFlameTrail(const Player& player) {
    const std::optional<Point> feet = Footstep(player);
    if (!feet) {
        return;
    }
    const Tile ground = Main::tile(feet->X, feet->Y + 1);
    if (ground.active() && ground.liquid() == 0 && WorldGen::SolidTileAllowBottomSlope(feet->X, feet->Y + 1)) {
        ParticleOrchestrator::RequestParticleSpawn(
            true, ParticleOrchestraType::FlameWaders,
            {.PositionInWorld = Vector2(feet->X * kTileSize + 8, feet->Y * kTileSize + 16), .MovementVector = {}},
            player.whoAmI);
    }
}

void LeaveFlowerTrail(const Player& player) {
    const std::optional<Point> feet = Footstep(player);
    if (!feet) {
        return;
    }
    const Tile tile = Main::tile(feet->X, feet->Y);
    const Tile ground = Main::tile(feet->X, feet->Y + 1);
    // Plants only into a loaded, empty and dry cell above solid ground, so existing tiles are not
    // overwritten.
    if (!tile.IsLoaded() || tile.active() || tile.liquid() != 0 || !WorldGen::SolidTile(feet->X, feet->Y + 1)) {
        return;
    }
    const std::optional<Flower> flower = ChooseFlower(ground.type());
    if (!flower) {
        return;
    }
    // An inactive cell may still hold the shape of an earlier block, so slope and half brick are
    // reset before the flower is put in.
    tile.slope(0);
    tile.halfBrick(false);
    tile.active(true);
    tile.type(flower->type);
    // Columns are 18 wide, so style 7 starts at 126.
    tile.SetFrameXY(flower->style * 18, 0);
    tile.CopyPaintAndCoating(ground);
    ReportCell(feet->X, feet->Y);
}

void Player::DoEyebrellaRainEffect() {
    // Skipped where nothing is drawn; elsewhere one call in four makes a drop.
    if (Main::NetHostOnly() || Main::dedServ || Main::rand().Next(4) != 0) {
        return;
    }
    // Somewhere above the head: for a player 20 wide and 42 high, up to 19 to either side and 51
    // above the mounted centre.
    const Vector2 spot =
        MountedCenter() + Vector2((Main::rand().NextFloat() - 0.5f) * (width + 18), ToFloat(-height / 2 - 30));
    const int x = ToInt(spot.X / kTileSize);
    const int y = ToInt(spot.Y / kTileSize);
    // The bounds check has to stay first, since the other two look up the cell.
    if (WorldGen::InWorld(x, y) && !WorldGen::SolidTile3(x, y) && Main::tile(x, y).liquid() == 0) {
        Rain::NewRainForced(spot, Vector2(Main::windSpeedCurrent * 3, 9.0f));
    }
}

void Player::SpawnHallucination(const Item& item) {
    if (!IsLocalPlayer(*this)) {
        return;
    }
    insanityShadowCooldown = Clamp(insanityShadowCooldown - 1, 0, 100);
    if (insanityShadowCooldown > 0) {
        return;
    }
    // The new wait of 20 to 100 calls is set before looking for targets, so a search that finds
    // none has to wait as well.
    insanityShadowCooldown = Main::rand().Next(20, 101);

    List<const NPC*> hallucinationCandidates;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (npc.CanBeChasedBy(this) && Distance(npc.Center()) <= 500 &&
            Collision::CanHitLine(position, width, height, npc.position, npc.width, npc.height)) {
            hallucinationCandidates.Add(&npc);
        }
    }
    if (hallucinationCandidates.empty()) {
        return;
    }
    // Filled in by RandomizeInsanityShadowFor for a randomly picked candidate, not the nearest
    // one.
    Vector2 start;
    Vector2 speed;
    float ai0 = 0;
    float ai1 = 0;
    Projectile::RandomizeInsanityShadowFor(*Main::rand().NextFromList(hallucinationCandidates), false, start, speed,
                                           ai0, ai1);
    Projectile::NewProjectile(EntitySource_ItemUse(*this, item), start, speed, ProjectileID::InsanityShadowFriendly, 18,
                              0, whoAmI, ai0, ai1);
}

void SporeSac(const Player& player, const Item& item) {
    if (!IsLocalPlayer(player) || Main::rand().Next(15) != 0) {
        return;
    }
    int spores = 0;
    ForEachOwnedProjectile(player, [&](const Projectile& other) {
        spores += other.type == ProjectileID::SporeTrap || other.type == ProjectileID::SporeTrap2;
    });
    // Ten spores are the limit, and fewer already slow the growth: with 5 out, a third of the
    // remaining rolls stop here.
    if (spores > 9 || Main::rand().Next(15) < spores) {
        return;
    }
    // Places at most one spore per call and gives up after 50 failed spots.
    for (int attempt = 0; attempt < 50; attempt++) {
        if (const std::optional<Vector2> spot = TrySporeSpot(player, attempt); spot && !IsNearSpore(player, *spot)) {
            const int type = Main::rand().NextFromList({ProjectileID::SporeTrap, ProjectileID::SporeTrap2});
            Projectile::NewProjectile(player.GetProjectileSource_Accessory(item), *spot, Vector2::Zero, type, 70, 1.5f,
                                      player.whoAmI);
            return;
        }
    }
}

void VolatileGelatin(Player& player, const Item& item) {
    // The local check comes first, so the counter advances only for the local player. The 41st
    // call gets through, and the counter restarts even if no target is found.
    if (!IsLocalPlayer(player) || ++player.volatileGelatinCounter <= 40) {
        return;
    }
    player.volatileGelatinCounter = 0;

    const NPC* target = nullptr;
    // Doubles as the maximum range; each hit lowers it, so the loop ends with the closest valid
    // target.
    float nearest = 640;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        const float distance = player.Distance(npc.Center());
        if (npc.active && distance < nearest && npc.CanBeChasedBy(&player) && Collision::CanHit(player, npc)) {
            target = &npc;
            nearest = distance;
        }
    }
    if (target != nullptr) {
        // Speed 12 toward the target with a slight lift: a target straight to the right gives (12,
        // -1.3). If both centres coincide, the zero fallback leaves just the lift.
        const Vector2 velocity =
            (target->Center() - player.Center()).SafeNormalize(Vector2::Zero) * 12 - Vector2(0.0f, 1.3f);
        Projectile::NewProjectile(player.GetProjectileSource_Accessory(item), player.Center(), velocity,
                                  ProjectileID::VolatileGelatinBall, 65, 7, player.whoAmI);
    }
}

void ApplyWilsonBeard(Player& player, Item& item) {
    // The roll is made only once the timer has reached 43200; from then on each call has a chance
    // of 1 in 540.
    if (++player.beardGrowthTimer >= 43200 && Main::rand().Next(540) == 0) {
        player.beardGrowthTimer = 0;
        SoundEngine::PlaySound(SoundID::Item60, player.Center());
        // Any type other than WilsonBeardLong turns into WilsonBeardLong, so the caller decides
        // which items may grow.
        item.SetDefaults(item.type == ItemID::WilsonBeardLong ? ItemID::WilsonBeardMagnificent
                                                              : ItemID::WilsonBeardLong);
    }
}

void UpdateBootVisualEffects(Player& player, const Item& item) {
    // The defaults mean no change: 0 keeps the current rocket look, and a null trail raises no
    // flag.
    struct BootLook {
        int type;
        int rocketBoots = 0;
        bool Player::* trail = nullptr;
    };
    static constexpr BootLook kLooks[] = {
        {ItemID::HermesBoots},
        {ItemID::RocketBoots, 1},
        {ItemID::SpectreBoots, 2},
        {ItemID::LightningBoots, 2},
        {ItemID::FlurryBoots, 0, &Player::coldDash},
        {ItemID::FrostsparkBoots, 3},
        {ItemID::SailfishBoots, 0, &Player::sailDash},
        {ItemID::AmphibianBoots, 0, &Player::sailDash},
        {ItemID::FairyBoots, 2, &Player::fairyBoots},
        {ItemID::SandBoots, 0, &Player::desertDash},
        {ItemID::HellfireTreads, 5, &Player::hellfireTreads},
        {ItemID::HavensparkBoots, 4},
    };
    const BootLook* look = std::ranges::find(kLooks, item.type, &BootLook::type);
    if (look == std::end(kLooks)) {
        return;
    }
    // Plain rocket boots do not run, so they leave other boots their trail.
    if (item.type != ItemID::RocketBoots) {
        // Clears the trail flags named in kLooks so that the last boots applied win; a new trail
        // in the table has to be added here too. HermesBoots only clear them.
        player.coldDash = player.sailDash = player.desertDash = player.fairyBoots = player.hellfireTreads = false;
    }
    if (look->trail != nullptr) {
        player.*look->trail = true;
    }
    if (look->rocketBoots != 0) {
        player.vanityRocketBoots = look->rocketBoots;
    }
}

void UpdateFishingBobber(Player& player, const Item& item) {
    if (item.type >= ItemID::FishingBobber && item.type <= ItemID::FishingBobberGlowingRainbow) {
        // Maps by offset, so both id ranges must run in the same order: the third bobber item
        // gives ProjectileID::FishingBobber + 2.
        player.overrideFishingBobber = ProjectileID::FishingBobber + item.type - ItemID::FishingBobber;
    }
}

} // namespace sod

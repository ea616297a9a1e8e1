/*
 * Finds the tile that the player stands on and derives the footing from it: flags for sand,
 * stickiness, slipperiness and asphalt, a buff, and dust. `FloorVisuals` does the lookup through
 * `GetFloorTile`; without a floor it clears the flags and stops, otherwise it sets them afresh
 * from the tile type. Dust comes last and depends on whether the player is landing or walking.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/audio/SoundEngine.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/TileProperties.h"
#include "game/world/tiles/Tile.h"

namespace sod::Motion {
namespace {

struct FloorDust {
    int tile;
    int dust;
    Color color{};
};

// A tile that is not listed here raises no dust and makes no landing sound.
constexpr FloorDust kFloorDusts[] = {
    {TileID::Dirt, DustID::Dirt},
    {TileID::Ebonstone, DustID::Obsidian},
    {TileID::Sand, DustID::Sand},
    {TileID::Ash, DustID::Ash},
    {TileID::Ebonsand, DustID::Corruption},
    {TileID::Pearlsand, DustID::Pearlsand},
    {TileID::Silt, DustID::Silt},
    {TileID::SnowBlock, DustID::Snow},
    {TileID::Cloud, DustID::Cloud},
    {TileID::SlimeBlock, DustID::TintableDust, {30, 100, 255, 100}},
    {TileID::FleshBlock, DustID::Blood},
    {TileID::RainCloud, DustID::RainCloud},
    {TileID::FrozenSlimeBlock, DustID::TintableDust, {97, 200, 255, 100}},
    {TileID::CrimsonGrass, DustID::Blood},
    {TileID::HoneyBlock, DustID::HoneyDrop},
    {TileID::Crimsand, DustID::BorealTree},
    {TileID::PinkSlimeBlock, DustID::PinkSlime},
    {TileID::SnowCloud, DustID::RainCloud, {100, 150, 130, 100}},
    {TileID::PoopBlock, DustID::Poop},
};

void StirShimmerBlock(const Player& player, bool falling) {
    // Landing always gives a particle. Otherwise the chance grows with speed: at 3 the left side
    // is 50, so about half the calls go through.
    if (!falling && Abs(player.velocity.X) / 3 * 50 < Main::rand().Next(100)) {
        return;
    }
    const Vector2 place{Main::rand().NextFloat() * player.width, Main::rand().NextFloat() * 6 - 2};
    const Vector2 drift = Main::rand().NextVector2Circular(0.8f, 0.8f);
    ParticleOrchestrator::RequestParticleSpawn(
        true, ParticleOrchestraType::ShimmerBlock,
        {.PositionInWorld = player.BottomLeft() + place, .MovementVector = {drift.X, -Abs(drift.Y)}}, player.whoAmI);
}

// The first two tests thin out common dusts, on landing as well: of the 20 tries for dirt, about 7
// succeed. Walking then adds a chance by speed, about half at 1.5 and certain from 3 on. The test
// for zero is needed because 0 >= 0 would let a standing player through now and then.
bool RaisesDust(const Player& player, int dust, bool falling) {
    if (IsAnyOf(dust, {DustID::Dirt, DustID::Silt}) && !OneIn(3)) {
        return false;
    }
    if (IsAnyOf(dust, {DustID::Corruption, DustID::Sand, DustID::Ash, DustID::Pearlsand}) && !OneIn(2)) {
        return false;
    }
    return falling || (Abs(player.velocity.X) / 3 * 100 >= Main::rand().Next(100) && player.velocity.X != 0);
}

void ShapeFloorDust(Dust& dust, int type) {
    dust.noGravity = true;
    switch (type) {
    case DustID::Blood:
        dust.scale += Jitter(2, 8, 0.1f);
        break;
    case DustID::Cloud:
    case DustID::RainCloud:
    case DustID::HoneyDrop:
        dust.scale += Jitter(0, 6, 0.1f);
        break;
    case DustID::Obsidian:
        dust.scale += 0.25f;
        break;
    case DustID::Snow:
        dust.scale += Jitter(0, 3, 0.1f);
        dust.noLight = true;
        break;
    case DustID::Poop:
        // One in four falls to the ground, and the size depends on which kind it became.
        dust.noGravity = !OneIn(4);
        dust.scale *= dust.noGravity ? 1.2f : 1.1f;
        break;
    default:
        break;
    }
}

void KickUp(const Player& player, const FloorDust& floor, bool falling) {
    Dust& dust = Emit({player.BottomLeft() - Vector2(0, 2), player.width, 6}, floor.dust, 50, 1, {}, floor.color);
    ShapeFloorDust(dust, floor.dust);
    const float speed = Clamp(player.velocity.X, -6, 6);
    if (falling) {
        dust.scale += Jitter(0, 3, 0.1f);
        // Landing throws dust outwards from the middle of the body: 10 pixels to the right of it
        // gives 2 to the right, plus a share of the walking speed. The negated absolute value
        // makes it go up whatever its first velocity was.
        dust.velocity = {(dust.position.X - player.Center().X) * 0.2f + speed * 0.3f,
                         -Abs((dust.velocity.Y * 0.8f - 1) * 0.8f)};
    } else {
        dust.velocity *= 0.2f;
    }

    // Sets the dust back by one tick of movement, at most 6 pixels, so it appears behind the
    // runner.
    dust.position.X -= speed;
    if (player.gravDir == -1) {
        // With gravity flipped the feet are at the top edge, so the dust moves there and its
        // vertical motion is mirrored away from the ceiling.
        dust.position.Y -= player.height + 4;
        dust.velocity.Y *= -1;
    }
}

void MakeFloorDust(const Player& player, bool falling, int tileType, int paint) {
    if (tileType == TileID::ShimmerBlock || tileType == TileID::ShimmerBrick) {
        StirShimmerBlock(player, falling);
        return;
    }
    const auto floor = std::ranges::find(kFloorDusts, tileType, &FloorDust::tile);
    // Paint silences the block completely, as this return also comes before the landing sound.
    if (floor == std::end(kFloorDusts) || (tileType == TileID::PoopBlock && paint != PaintID::None)) {
        return;
    }
    if (falling && tileType == TileID::PoopBlock) {
        SoundEngine::PlaySound(SoundID::Item177, player.Bottom());
    }
    for (int i = 0; i < (falling ? 20 : 1); i++) {
        if (RaisesDust(player, floor->dust, falling)) {
            KickUp(player, *floor, falling);
        }
    }
}

} // namespace

std::optional<Tile> GetFloorTile(int x, int y) {
    // The middle column goes first, so the neighbours matter only to a player who stands on an
    // edge.
    for (const int column : {x, x - 1, x + 1}) {
        if (const Tile tile = Main::tile(column, y); tile.nactive() && Main::tileSolid[tile.type()]) {
            return tile;
        }
    }
    return std::nullopt;
}

// -1 stands for no floor, so check for it before using the result as an index.
int GetFloorTileType(int x, int y) {
    const std::optional<Tile> floor = GetFloorTile(x, y);
    return floor ? floor->type() : -1;
}

// Without this, ice or honey would go on acting after the player has left it. A new flag set from
// the floor type in `FloorVisuals` belongs in this list too.
void LeaveFloor(Player& player) {
    for (bool* state : {&player.runningOnSand, &player.sticky, &player.slippy, &player.slippy2, &player.powerrun}) {
        *state = false;
    }
}

} // namespace sod::Motion

namespace sod {

void Player::FloorVisuals(bool falling) {
    const int x = Motion::CellOf(Center().X);
    // A bottom edge at 160 already falls in row 10, the row below the body. A top edge at 160
    // would also give row 10, which is the body's own, so 0.1 is taken off to reach row 9.
    const int y = Motion::CellOf(gravDir == -1 ? position.Y - 0.1f : Bottom().Y);
    const std::optional<Tile> floor = Motion::GetFloorTile(x, y);
    if (!floor) {
        Motion::LeaveFloor(*this);
        return;
    }

    namespace Conversion = TileID::Sets::Conversion;
    const int type = floor->type();
    holdUpJump = false;
    sticky = type == TileID::HoneyBlock;
    slippy = TileID::Sets::IceSkateSlippery[type];
    slippy2 = type == TileID::FrozenSlimeBlock;
    powerrun = type == TileID::Asphalt;
    runningOnSand = Conversion::Sand[type] || Conversion::Sandstone[type] || Conversion::HardenedSand[type];
    // Renewed on each call, so the 180 ticks start to run out once the player steps off.
    if (type == TileID::PoopBlock && IsLocalPlayer(*this)) {
        AddBuff(BuffID::Stinky, 180);
    }

    // Slopes, water and carts suppress just the dust; the footing flags above are set regardless.
    const bool sloped =
        Main::tile(x - 1, y).slope() != 0 || Main::tile(x, y).slope() != 0 || Main::tile(x + 1, y).slope() != 0;
    if (!sloped && !wet && !Motion::RidesCart(*this)) {
        Motion::MakeFloorDust(*this, falling, type, floor->color());
    }
}

} // namespace sod

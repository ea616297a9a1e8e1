// The dust that a struck tile throws.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/TileSets.h"
#include "content/ids/TorchID.h"
#include "game/entities/DustPool.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/OrdinaryDust.h"
#include "game/world/editing/PlainTileDust.h"
#include "game/world/editing/StyleTables.h"
#include "game/world/light/TorchLight.h"

namespace sod::WorldGen {
namespace {

// The fourth number is the alpha, 100 for both slimes.
constexpr Color kBlueSlime(0, 80, 255, 100);
constexpr Color kFrozenSlime(97, 200, 255, 100);
// Styles are frames divided by the style's size: work benches from frameX 288 to 323, platforms
// from frameY 360 to 377, and long moss from frameX 220 to 241.
constexpr int kSlimeWorkBenchStyle = 8;
constexpr int kSlimePlatformStyle = 20;
constexpr int kRainbowMossStyle = 10;

// These get an amount of 0 from KillTile_GetTileDustAmount, which keeps a loop such as
// ReplaceTile's from throwing anything. KillTile_MakeTileDust doesn't look at the set.
constexpr auto kDustless = TileID::Sets::Factory.CreateBoolSet({TileID::CrystalBall,
                                                                TileID::Boulder,
                                                                TileID::Sinks,
                                                                TileID::AmmoBox,
                                                                TileID::BoneWelder,
                                                                TileID::FleshCloningVat,
                                                                TileID::GlassKiln,
                                                                TileID::LihzahrdFurnace,
                                                                TileID::LivingLoom,
                                                                TileID::SkyMill,
                                                                TileID::IceMachine,
                                                                TileID::SteampunkBoiler,
                                                                TileID::HoneyDispenser,
                                                                TileID::BewitchingTable,
                                                                TileID::AlchemyTable,
                                                                TileID::WaterDrip,
                                                                TileID::LavaDrip,
                                                                TileID::HoneyDrip,
                                                                TileID::FishingCrate,
                                                                TileID::SandDrip,
                                                                TileID::RollingCactus,
                                                                TileID::LesionStation,
                                                                TileID::PlasmaLamp,
                                                                TileID::FogMachine,
                                                                TileID::VolcanoSmall,
                                                                TileID::VolcanoLarge,
                                                                TileID::MasterTrophyBase,
                                                                TileID::StinkbugHousingBlocker,
                                                                TileID::StinkbugHousingBlockerEcho,
                                                                TileID::TNTBarrel,
                                                                TileID::BouncyBoulder,
                                                                TileID::LifeCrystalBoulder});

// Keeps the search for the ground away from the edges, with room for a TrunkOffset of up to 2
// columns. In a world 4200 wide, columns 0 to 5 and 4195 to 4199 count as near.
bool IsNearSideOfWorld(int x) {
    return x < 6 || x >= Main::maxTilesX - 5;
}

/// How far the column that decides a tree's wood lies from one of its roots or branches.
int TrunkOffset(int frameX, int frameY) {
    // Tree frames come in rows of 22, so these are rows 6 to 8.
    const bool isRoot = frameY >= 132 && frameY <= 176;
    // A negative offset means that the trunk stands to the left.
    if ((frameX == 22 && isRoot) || (frameX == 66 && frameY >= 198) ||
        (frameX == 88 && frameY >= 66 && frameY <= 110)) {
        return -1;
    }
    if ((frameX == 66 && frameY >= 0 && frameY <= 45) || (frameX == 44 && frameY >= 198)) {
        return 1;
    }
    // A frameX of 44 with a frameY of 154 lies in the root rows and is two columns from the trunk.
    // Whatever matches nothing is taken for the trunk itself, with offset 0.
    return frameX == 44 && isRoot ? 2 : 0;
}

int TreeDust(int i, int j, Tile tile) {
    // No tile has type -1, so a tree near the edge, like one with no ground found below it, throws
    // plain Wood dust.
    switch (IsNearSideOfWorld(i) ? -1 : GroundTypeUnder(i + TrunkOffset(tile.frameX(), tile.frameY()), j)) {
    case TileID::CorruptGrass:
    case TileID::CorruptJungleGrass:
        return DustID::Ebonwood;
    case TileID::JungleGrass:
        return DustID::t_PearlWood;
    case TileID::MushroomGrass:
        return DustID::Bone;
    case TileID::HallowedGrass:
        return DustID::HallowedTree;
    case TileID::CrimsonGrass:
    case TileID::CrimsonJungleGrass:
        return DustID::CrimsonTree;
    case TileID::SnowBlock:
        return DustID::BorealTree;
    default:
        return DustID::Wood;
    }
}

int PalmDust(int i, int j) {
    // The ground is sought straight below, without a TrunkOffset. The same three sands choose the
    // wood in PalmDrops.
    switch (IsNearSideOfWorld(i) ? -1 : GroundTypeUnder(i, j)) {
    case TileID::Crimsand:
        return DustID::CrimsonTree;
    case TileID::Pearlsand:
        return DustID::HallowedTree;
    case TileID::Ebonsand:
        return DustID::Ebonwood;
    default:
        return DustID::PalmWood;
    }
}

// Turns kNoDust into Main::maxDust, so the caller gets the index that means no dust here and not
// -1.
int Throw(int i, int j, int dust) {
    return dust == kNoDust ? Main::maxDust : DustInCell(i, j, dust);
}

int ThrowGem(int i, int j, int dust) {
    // Has to come before the pool is touched, since an empty gem lock passes kNoDust.
    if (dust == kNoDust) {
        return Main::maxDust;
    }
    const int slot = DustInCell(i, j, dust, 75, {}, 0.75f);
    Main::dust[slot].noLight = true;
    return slot;
}

int ThrowSlime(int i, int j, Color color) {
    // TintableDust takes the colour it is given, so one dust serves both slimes.
    return DustInCell(i, j, DustID::TintableDust, 75, color, 0.75f);
}

int ThrowRainbow(int i, int j, int dust, int alpha = 0, float scale = 1) {
    // A world in the making gets no dust, and the colours change under its worker's hands.
    const Color hue = gen ? Color::White : Color(Main::DiscoR, Main::DiscoG, Main::DiscoB);
    // The hue is read when the dust is thrown, so pieces thrown at different moments differ in
    // colour.
    const int slot = DustInCell(i, j, dust, alpha, hue, scale);
    Main::dust[slot].noGravity = true;
    return slot;
}

int ThrowRainbowMoss(int i, int j, int dust) {
    const int slot = ThrowRainbow(i, j, dust);
    // The moss keeps the rainbow's hue but gives off no light.
    Main::dust[slot].noLightEmittence = true;
    return slot;
}

int ThrowTorchFlame(int i, int j, Tile torch) {
    // The style is an index into the dust table, so it is clamped: a frame past the last torch
    // uses the last one's dust.
    const int dust = TorchID::Dust[Clamp(torch.frameY() / 22, 0, TorchID::Count - 1)];
    // Only the rainbow torch needs a hue; the other flames bring their own colour.
    const int slot = dust == DustID::RainbowTorch ? ThrowRainbow(i, j, dust) : Throw(i, j, dust);
    Main::dust[slot].noLightEmittence = true;
    return slot;
}

int ThrowSpark(int i, int j) {
    // Whole speeds from -2 to 2, rolled apart for each axis.
    const float speedX = ToFloat(genRand().Next(-2, 3));
    const float speedY = ToFloat(genRand().Next(-2, 3));
    const int slot = Dust::NewDust(Vector2(i * 16, j * 16), 16, 16, DustID::YellowSpark, speedX, speedY);
    Dust& spark = Main::dust[slot];
    spark.noGravity = true;
    // Lands 1 to 1.5 above the scale that NewDust has just given, so it can't be set before the
    // spark exists.
    spark.fadeIn = spark.scale + 1 + ToFloat(genRand().Next(0, 51)) * 0.01f;
    return slot;
}

int ThrowThornBurst(int i, int j) {
    const int slot = DustInCell(i, j, DustID::Blood, 100);
    // Larger and faster than the blood dust that DustInCell makes; fadeIn lies just above the
    // scale.
    Dust& burst = Main::dust[slot];
    burst.scale = 1.5f;
    burst.noGravity = true;
    burst.velocity *= 1.65f;
    burst.fadeIn = 1.6f;
    return slot;
}

/// The pad floats on the water, so its dust starts at the surface.
int ThrowLilyPad(int i, int j, Tile pad) {
    // Rows 0, 1 and 2 choose the dust; a later row, or a frameY between rows, gives Dirt.
    const int dust = pad.frameY() % 18 == 0
                         ? ByStyle(pad.frameY() / 18,
                                   {DustID::GrassBlades, DustID::HallowedPlants, DustID::JunglePlants}, DustID::Dirt)
                         : DustID::Dirt;
    // The fuller the cell, the higher the dust: liquid 255 gives 255 / 16 - 3 = 12 pixels up, and
    // 128 gives 5. Below 48 the result is zero or less. Under a solid tile, levels above 191,
    // which would give 9 or more, are held at 8.
    const int rise = SolidTile(i, j - 1) && pad.liquid() > 191 ? 8 : pad.liquid() / 16 - 3;
    return Dust::NewDust(Vector2(i * kTileSize, j * kTileSize - rise), 16, 16, dust);
}

} // namespace

int KillTile_GetTileDustAmount(bool fail, Tile tileCache) {
    // A tile that withstands the blow throws 3 pieces and one that breaks throws 10, unless its
    // type has a case of its own.
    const int usual = fail ? 3 : 10;
    switch (tileCache.type()) {
    case TileID::LongMoss:
        // From style 5 on, as 110 / 22 = 5, the moss throws 5 pieces whether it breaks or not.
        return tileCache.frameX() < 110 ? usual : 5;
    case TileID::Larva:
        return fail ? 3 : 6;
    case TileID::CrackedBlueDungeonBrick:
    case TileID::CrackedGreenDungeonBrick:
    case TileID::CrackedPinkDungeonBrick:
        return 3;
    case TileID::KryptonMoss:
    case TileID::XenonMoss:
    case TileID::ArgonMoss:
    case TileID::VioletMoss:
    case TileID::RainbowMoss:
        return fail ? 3 : 5;
    case TileID::EchoBlock:
        return 1;
    case TileID::Seaweed:
        return 2;
    default:
        // The set is asked only here, so a type with a case above would not be silenced by adding
        // it to kDustless.
        return kDustless[tileCache.type()] ? 0 : usual;
    }
}

// Throws at most one piece and returns its index, or Main::maxDust for none. A caller that wants
// more repeats the call, as ReplaceTile does with the amount from KillTile_GetTileDustAmount.
int KillTile_MakeTileDust(int i, int j, Tile tileCache) {
    const int frameX = tileCache.frameX();
    const int frameY = tileCache.frameY();
    const int type = tileCache.type();
    // Single styles are picked out before the switch, because the other styles of these types go
    // on to the dust of their type.
    if ((type == TileID::WorkBenches && frameX / 36 == kSlimeWorkBenchStyle) ||
        (type == TileID::Platforms && frameY / 18 == kSlimePlatformStyle)) {
        return ThrowSlime(i, j, kBlueSlime);
    }
    if (type == TileID::LongMoss && frameX / 22 == kRainbowMossStyle) {
        return ThrowRainbowMoss(i, j, DustID::RainbowMk2);
    }
    switch (type) {
    case TileID::Torches:
        return ThrowTorchFlame(i, j, tileCache);
    case TileID::RainbowBrick:
    case TileID::RainbowMossBlock:
        return ThrowRainbow(i, j, DustID::RainbowTorch, 100, 0.75f);
    case TileID::RainbowMoss:
        return ThrowRainbowMoss(i, j, DustID::RainbowMk2);
    case TileID::RainbowMossBrick:
        return ThrowRainbowMoss(i, j, DustID::Dirt);
    case TileID::SlimeBlock:
        return ThrowSlime(i, j, kBlueSlime);
    case TileID::FrozenSlimeBlock:
        return ThrowSlime(i, j, kFrozenSlime);
    case TileID::TeamBlockRed:
    case TileID::TeamBlockRedPlatform:
        return ThrowGem(i, j, DustID::GemRuby);
    case TileID::TeamBlockGreen:
    case TileID::TeamBlockBlue:
    case TileID::TeamBlockYellow:
    case TileID::TeamBlockPink:
    case TileID::TeamBlockWhite:
    case TileID::TeamBlockGreenPlatform:
    case TileID::TeamBlockBluePlatform:
    case TileID::TeamBlockYellowPlatform:
    case TileID::TeamBlockPinkPlatform:
    case TileID::TeamBlockWhitePlatform:
        // The five platforms fold onto the colours of the five blocks. This needs both runs of ids
        // in the order green, blue, yellow, pink, white, and a multiple of 5 between their starts.
        // Red lies outside the runs and has its own case.
        return ThrowGem(i, j,
                        Array{DustID::GemEmerald, DustID::GemSapphire, DustID::GemTopaz, DustID::GemAmethyst,
                              DustID::GemDiamond}[(type - TileID::TeamBlockGreen) % 5]);
    case TileID::ExposedGems:
        // Columns 0 to 5 follow the dust ids from GemAmethyst, so a frameX of 36 gives the second
        // after it. Amber, column 6, isn't part of that run.
        return ThrowGem(i, j, frameX / 18 == 6 ? DustID::GemAmber : DustID::GemAmethyst + frameX / 18);
    case TileID::GemLocks:
        // A frameY below 54 throws nothing. From 54 on, the column chooses the gem: a frameX of
        // 108 gives 108 / 54 = 2, GemEmerald. A column past the list gives kNoDust again.
        return ThrowGem(i, j,
                        frameY < 54
                            ? kNoDust
                            : ByStyle(frameX / 54,
                                      {DustID::GemRuby, DustID::GemSapphire, DustID::GemEmerald, DustID::GemTopaz,
                                       DustID::GemAmethyst, DustID::GemDiamond, DustID::GemAmber},
                                      kNoDust));
    case TileID::MinecartTrack:
        return ThrowSpark(i, j);
    case TileID::CrimsonThorns:
        // One piece in three is a large blood burst, the others are plain plant dust.
        return genRand().Next(3) == 0 ? ThrowThornBurst(i, j) : Throw(i, j, DustID::CrimsonPlants);
    case TileID::Trees:
        return Throw(i, j, TreeDust(i, j, tileCache));
    case TileID::PalmTree:
        // A palm keeps its bend where other tiles have their frame's row.
        return Dust::NewDust(Vector2(i * kTileSize + frameY, j * kTileSize), 16, 16, PalmDust(i, j));
    case TileID::LilyPad:
        return ThrowLilyPad(i, j, tileCache);
    default:
        // Should the type have no dust at all, Throw turns kNoDust into Main::maxDust.
        return Throw(i, j, OrdinaryDust(tileCache));
    }
}

} // namespace sod::WorldGen

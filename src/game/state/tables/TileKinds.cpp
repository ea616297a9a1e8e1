// Families of tiles, and their worth to the ore finder.
#include "content/ids/TileID.h"
#include "game/state/TileProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

using namespace TileID;

// clang-format off
constexpr int kContainer[] = {
    Containers, Dressers, Containers2, DisplayDoll, HatRack,
};

constexpr int kSign[] = {
    Signs, Tombstones, AnnouncementBox, TatteredWoodSign,
};

constexpr int kDungeon[] = {
    BlueDungeonBrick, GreenDungeonBrick, PinkDungeonBrick,
};

constexpr int kCracked[] = {
    CrackedBlueDungeonBrick, CrackedGreenDungeonBrick, CrackedPinkDungeonBrick,
};

constexpr int kMoss[] = {
    GreenMoss, BrownMoss, RedMoss, BlueMoss, PurpleMoss, LavaMoss, KryptonMoss, XenonMoss, ArgonMoss, VioletMoss,
    RainbowMoss,
};

constexpr int kSand[] = {
    Sand, Ebonsand, Pearlsand, Crimsand,
};

constexpr int kAlch[] = {
    ImmatureHerbs, MatureHerbs, BloomingHerbs,
};

/// By rank, lowest first.
constexpr Group kOreFinderRanks[] = {
    {100, {Pots}},
    {150, {DesertFossil, FossilOre}},
    {200, {Copper}},
    {210, {Tin}},
    {220, {Iron}},
    {230, {Lead}},
    {240, {Silver}},
    {250, {Tungsten}},
    {260, {Gold}},
    {270, {Platinum}},
    {300, {Demonite}},
    {310, {Crimtane}},
    {400, {Meteorite}},
    {500, {Containers, FakeContainers, Containers2, FakeContainers2}},
    {550, {Heart, ManaCrystal, LifeCrystalBoulder}},
    {600, {Cobalt}},
    {610, {Palladium}},
    {620, {Mythril}},
    {630, {Orichalcum}},
    {640, {Adamantite}},
    {650, {Titanium}},
    {675, {Crystals}},
    {700, {Chlorophyte}},
    {750, {DyePlants}},
    {760, {GlowTulip}},
    {810, {LifeFruit}},
};
// clang-format on

} // namespace

void FillTileKinds() {
    Mark(tileContainer, kContainer);
    Mark(tileSign, kSign);
    Mark(tileDungeon, kDungeon);
    Mark(tileCracked, kCracked);
    Mark(tileMoss, kMoss);
    Mark(tileSand, kSand);
    Mark(tileAlch, kAlch);
}

void SetTileValue() {
    Assign(tileOreFinderPriority, kOreFinderRanks);
}

} // namespace sod::Main

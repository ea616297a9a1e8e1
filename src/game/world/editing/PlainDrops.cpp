/*
 * Tells which item a broken tile gives back when its type alone decides. PlainTileDrop asks in a
 * fixed order: the table of exceptions, then the types that give nothing and the objects of
 * several cells, and last the item that places the type in style 0.
 */
#include "game/world/editing/PlainDrops.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/Placers.h"
#include "game/world/editing/StyleTables.h"
#include "game/world/objects/TileObjectData.h"

namespace sod::WorldGen {
namespace {

/// The tiles that give back another item than the one that places them, or that none places.
constexpr auto kExceptions = TableOfGroups<TileID::Room>({
    {ItemID::DirtBlock,
     {TileID::Grass, TileID::CorruptGrass, TileID::HallowedGrass, TileID::CrimsonGrass, TileID::GolfGrass,
      TileID::GolfGrassHallowed}},
    {ItemID::StoneBlock,
     {TileID::GreenMoss, TileID::BrownMoss, TileID::RedMoss, TileID::BlueMoss, TileID::PurpleMoss, TileID::LavaMoss,
      TileID::KryptonMoss, TileID::XenonMoss, TileID::ArgonMoss, TileID::VioletMoss, TileID::RainbowMoss}},
    {ItemID::GrayBrick,
     {TileID::GreenMossBrick, TileID::BrownMossBrick, TileID::RedMossBrick, TileID::BlueMossBrick,
      TileID::PurpleMossBrick, TileID::LavaMossBrick, TileID::KryptonMossBrick, TileID::XenonMossBrick,
      TileID::ArgonMossBrick, TileID::VioletMossBrick, TileID::RainbowMossBrick}},
    {ItemID::MudBlock,
     {TileID::JungleGrass, TileID::MushroomGrass, TileID::CorruptJungleGrass, TileID::CrimsonJungleGrass}},
    {ItemID::AshBlock, {TileID::AshGrass}},
    {ItemID::Wood, {TileID::LivingWood}},
    {ItemID::RichMahogany, {TileID::LivingMahogany}},
    {ItemID::Bone, {TileID::BoneBlock}},
    {ItemID::Cactus, {TileID::Cactus}},
    {ItemID::Grate, {TileID::GrateClosed}},
    {ItemID::Sapphire, {TileID::Sapphire}},
    {ItemID::Ruby, {TileID::Ruby}},
    {ItemID::Emerald, {TileID::Emerald}},
    {ItemID::Topaz, {TileID::Topaz}},
    {ItemID::Amethyst, {TileID::Amethyst}},
    {ItemID::Diamond, {TileID::Diamond}},
    {ItemID::Amber, {TileID::AmberStoneBlock}},
    {ItemID::AmethystGemsparkBlock, {TileID::AmethystGemsparkOff}},
    {ItemID::TopazGemsparkBlock, {TileID::TopazGemsparkOff}},
    {ItemID::SapphireGemsparkBlock, {TileID::SapphireGemsparkOff}},
    {ItemID::EmeraldGemsparkBlock, {TileID::EmeraldGemsparkOff}},
    {ItemID::RubyGemsparkBlock, {TileID::RubyGemsparkOff}},
    {ItemID::DiamondGemsparkBlock, {TileID::DiamondGemsparkOff}},
    {ItemID::AmberGemsparkBlock, {TileID::AmberGemsparkOff}},
    {ItemID::ZavuzezsFlower, {TileID::ZavuzezsFlower}},
    {ItemID::GlowTulip, {TileID::GlowTulip}},
    {ItemID::DirtiestBlock, {TileID::DirtiestBlock}},
});

/// Placed by something, and gone for good when they break.
constexpr Array kWithoutDrop{
    TileID::LeafBlock,
    TileID::LivingMahoganyLeaves,
    TileID::BreakableIce,
    TileID::ImmatureHerbs,
    TileID::WaterDrip,
    TileID::LavaDrip,
    TileID::HoneyDrip,
    TileID::SandDrip,
    TileID::CrackedBlueDungeonBrick,
    TileID::CrackedGreenDungeonBrick,
    TileID::CrackedPinkDungeonBrick,
};

/// Such an object is given back once, and not by each of its cells.
bool IsOfSeveralCells(int type) {
    // The size is that of style 0, whatever style stands in the world. A type without object data
    // counts as a single cell. An object of 1 by 2 gives 2 and is held back here, while one of 1
    // by 1 goes on to its placer.
    const TileObjectData* object = TileObjectData::GetTileData(type, 0);
    return object != nullptr && object->Width * object->Height > 1;
}

} // namespace

// The type is used as an index without a test, so it must be a valid tile id. ItemID::None as the
// result means that nothing is dropped.
int PlainTileDrop(int type) {
    // None in the table means that there is no exception, so the table cannot say that a tile
    // drops nothing; that is what kWithoutDrop is for. Exceptions win over the later tests: Grass
    // gives DirtBlock at once, and a listed object would be given back even if it had several
    // cells.
    if (kExceptions[type] != ItemID::None) {
        return kExceptions[type];
    }
    // The two tests are joined before the choice is made: LeafBlock gives None although something
    // places it.
    return kWithoutDrop.Contains(type) || IsOfSeveralCells(type) ? ItemID::None : Placers::OfStyle(type, 0);
}

} // namespace sod::WorldGen

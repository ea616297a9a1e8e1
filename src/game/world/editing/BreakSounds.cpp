/*
 * Picks and plays the sounds of a tile being hit or broken. KillTile_PlaySounds is the way in: it
 * stays silent during generation and on the conversion thread, then has PlayHitSound choose the
 * sound of the blow, and finally adds a shatter if the tile really broke. Tiles with a sound of
 * their own are cases of a switch, and the rest fall through to lookup tables indexed by tile
 * type. The tile's type picks the case or table entry, and for a few types the frame or the fail
 * flag decides further.
 */
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/hardmode/ConversionThread.h"

namespace sod::WorldGen {
namespace {

// Tiles that sound like grass when hit, on top of those that Main::tileAlch already marks. The
// table is built at compile time and indexed by tile type. It is read only in the default case of
// PlayHitSound, so adding a type that has a case of its own there changes nothing.
constexpr auto kRustling = TileID::Sets::Factory.CreateBoolSet(
    {TileID::Plants,          TileID::CorruptPlants,  TileID::CorruptThorns, TileID::Cobweb,
     TileID::Vines,           TileID::JunglePlants,   TileID::JungleVines,   TileID::JungleThorns,
     TileID::MushroomPlants,  TileID::Plants2,        TileID::JunglePlants2, TileID::HallowedPlants,
     TileID::HallowedPlants2, TileID::HallowedVines,  TileID::LongMoss,      TileID::LeafBlock,
     TileID::CrimsonPlants,   TileID::CrimsonVines,   TileID::DyePlants,     TileID::PlantDetritus,
     TileID::Pumpkins,        TileID::CrimsonThorns,  TileID::VineFlowers,   TileID::LivingMahoganyLeaves,
     TileID::LilyPad,         TileID::Cattail,        TileID::MushroomVines, TileID::SeaOats,
     TileID::Seaweed,         TileID::ZavuzezsFlower, TileID::CorruptVines,  TileID::AshPlants,
     TileID::AshVines,        TileID::DezazudiThorns, TileID::GlowTulip});
// Tiles that answer a blow with Tink, whether or not they break. A type that is in neither this
// table nor the rustling ones ends up with Dig, so a new ore or brick sounds like dirt until it is
// added here. The cracked dungeon bricks are left out because the switch gives them a different
// sound, while the ordinary dungeon bricks belong here.
constexpr auto kRinging = TileID::Sets::Factory.CreateBoolSet({TileID::Stone,
                                                               TileID::Iron,
                                                               TileID::Copper,
                                                               TileID::Gold,
                                                               TileID::Silver,
                                                               TileID::Demonite,
                                                               TileID::Ebonstone,
                                                               TileID::Meteorite,
                                                               TileID::GrayBrick,
                                                               TileID::RedBrick,
                                                               TileID::BlueDungeonBrick,
                                                               TileID::GreenDungeonBrick,
                                                               TileID::PinkDungeonBrick,
                                                               TileID::GoldBrick,
                                                               TileID::SilverBrick,
                                                               TileID::CopperBrick,
                                                               TileID::Spikes,
                                                               TileID::Obsidian,
                                                               TileID::Hellstone,
                                                               TileID::Sapphire,
                                                               TileID::Ruby,
                                                               TileID::Emerald,
                                                               TileID::Topaz,
                                                               TileID::Amethyst,
                                                               TileID::Diamond,
                                                               TileID::ObsidianBrick,
                                                               TileID::HellstoneBrick,
                                                               TileID::Cobalt,
                                                               TileID::Mythril,
                                                               TileID::Adamantite,
                                                               TileID::Pearlstone,
                                                               TileID::PearlstoneBrick,
                                                               TileID::IridescentBrick,
                                                               TileID::Mudstone,
                                                               TileID::CobaltBrick,
                                                               TileID::MythrilBrick,
                                                               TileID::DemoniteBrick,
                                                               TileID::AdamantiteBeam,
                                                               TileID::SandstoneBrick,
                                                               TileID::EbonstoneBrick,
                                                               TileID::RedStucco,
                                                               TileID::YellowStucco,
                                                               TileID::GreenStucco,
                                                               TileID::GrayStucco,
                                                               TileID::RainbowBrick,
                                                               TileID::Tin,
                                                               TileID::Lead,
                                                               TileID::Tungsten,
                                                               TileID::Platinum,
                                                               TileID::TinBrick,
                                                               TileID::TungstenBrick,
                                                               TileID::PlatinumBrick,
                                                               TileID::Sunplate,
                                                               TileID::Crimstone,
                                                               TileID::Crimtane,
                                                               TileID::IceBrick,
                                                               TileID::Chlorophyte,
                                                               TileID::Palladium,
                                                               TileID::Orichalcum,
                                                               TileID::Titanium,
                                                               TileID::LihzahrdBrick,
                                                               TileID::PalladiumColumn,
                                                               TileID::BubblegumBlock,
                                                               TileID::Titanstone,
                                                               TileID::Cog,
                                                               TileID::StoneSlab,
                                                               TileID::SandStoneSlab,
                                                               TileID::CopperPlating,
                                                               TileID::TinPlating,
                                                               TileID::ChlorophyteBrick,
                                                               TileID::CrimtaneBrick,
                                                               TileID::ShroomitePlating,
                                                               TileID::MartianConduitPlating,
                                                               TileID::MarbleBlock,
                                                               TileID::Marble,
                                                               TileID::Granite,
                                                               TileID::GraniteBlock,
                                                               TileID::MeteoriteBrick,
                                                               TileID::FossilOre,
                                                               TileID::LunarOre,
                                                               TileID::LunarBrick,
                                                               TileID::IronBrick,
                                                               TileID::LeadBrick,
                                                               TileID::CrimstoneBrick,
                                                               TileID::SolarBrick,
                                                               TileID::VortexBrick,
                                                               TileID::NebulaBrick,
                                                               TileID::StardustBrick,
                                                               TileID::Grate,
                                                               TileID::GrateClosed,
                                                               TileID::AmberStoneBlock,
                                                               TileID::AccentSlab,
                                                               TileID::LunarRustBrick,
                                                               TileID::DarkCelestialBrick,
                                                               TileID::AstraBrick,
                                                               TileID::CosmicEmberBrick,
                                                               TileID::CryocoreBrick,
                                                               TileID::MercuryBrick,
                                                               TileID::StarRoyaleBrick,
                                                               TileID::HeavenforgeBrick,
                                                               TileID::AncientBlueBrick,
                                                               TileID::AncientGreenBrick,
                                                               TileID::AncientPinkBrick,
                                                               TileID::AncientGoldBrick,
                                                               TileID::AncientSilverBrick,
                                                               TileID::AncientCopperBrick,
                                                               TileID::AncientObsidianBrick,
                                                               TileID::AncientHellstoneBrick,
                                                               TileID::AncientCobaltBrick,
                                                               TileID::AncientMythrilBrick,
                                                               TileID::LavaMossBlock,
                                                               TileID::ArgonMossBlock,
                                                               TileID::KryptonMossBlock,
                                                               TileID::XenonMossBlock,
                                                               TileID::VioletMossBlock,
                                                               TileID::RainbowMossBlock});
// Tiles that add a Shatter when they break. Unlike the two tables above, this one does not replace
// the sound of the blow but is consulted after it, and it applies even to types that have a case
// in the switch. Glass, for instance, is in neither of the other tables, so unless tileAlch marks
// it, a failed hit gives Dig alone and a break gives Dig followed by Shatter.
constexpr auto kShattering = TileID::Sets::Factory.CreateBoolSet(
    {TileID::Bottles, TileID::Glass, TileID::Waterfall, TileID::Lavafall, TileID::Confetti, TileID::ConfettiBlack,
     TileID::Honeyfall, TileID::SandFallBlock, TileID::SnowFallBlock, TileID::GoldStarryGlassBlock,
     TileID::BlueStarryGlassBlock});

// Chooses the sound of the blow itself, which is heard on failed hits too; fail matters only to
// the crystal, breakable ice and stalactite cases. The tile must still carry the type and frame it
// had when it was hit, since both are read here. Cases in the switch take precedence over the
// tables, which are reached only through default.
void PlayHitSound(int i, int j, bool fail, Tile tile) {
    constexpr int kLarvaDeathStyle = 11;
    // Generic over the sound, so that constants of different types can go through the same call.
    // It returns nothing, which is what lets the cases below write return play(...) in a void
    // function.
    const auto play = [&](const auto& sound) { PlayAtCell(sound, i, j); };
    switch (const int type = tile.type()) {
    case TileID::MagicalIceBlock:
    case TileID::PottedCrystalPlants:
        return play(SoundID::Item27);
    case TileID::SnowBlock:
    case TileID::Slush:
        // Either sound is equally likely. The draw comes from the generator's random numbers, so
        // each hit on snow or slush advances that sequence by one.
        return play(genRand().Next(2) == 0 ? SoundID::Item48 : SoundID::Item49);
    case TileID::IceBlock:
    case TileID::CorruptIce:
    case TileID::HallowedIce:
    case TileID::FleshIce:
    case TileID::EchoBlock:
        return play(SoundID::Item50);
    case TileID::OasisPlants:
        // The frame tells apart the variants that share this tile type: a frameX of 252 rustles,
        // while 270 and above thuds.
        return play(tile.frameX() < 270 ? SoundID::Grass : SoundID::Dig);
    case TileID::FleshBlock:
    case TileID::LesionBlock:
        return play(SoundID::NPCKilled);
    case TileID::DemonAltar:
        // Here too the frame separates variants of one type: a frameX of 36 gives Dig, and 54 or
        // more gives the fleshy sound.
        return play(tile.frameX() >= 54 ? SoundID::NPCKilled : SoundID::Dig);
    case TileID::Larva:
        // The only case with two sounds for one hit, so the first call must not return.
        play(SoundID::NPCKilled);
        return play(SoundID::Item173);
    case TileID::AntlionLarva:
        // Calls PlayAtCell directly because this sound needs a particular style, and play passes
        // on only the sound and the cell.
        return PlayAtCell(SoundID::NPCKilled, i, j, kLarvaDeathStyle);
    case TileID::CopperCoinPile:
    case TileID::SilverCoinPile:
    case TileID::GoldCoinPile:
    case TileID::PlatinumCoinPile:
        return play(SoundID::Coins);
    case TileID::Crystals:
    case TileID::BreakableIce:
    case TileID::CrystalBlock:
        // A hit that does not break the tile only thuds, and the breaking sound is kept for the
        // real break. The condition selects between two calls and not between two arguments,
        // because both arms of a conditional need a common type and the two sounds may not have
        // one.
        return fail ? play(SoundID::Dig) : play(SoundID::Item27);
    case TileID::Stalactite:
        // From frame 54 on, the tile thuds even when it breaks. Below that it behaves like the
        // crystals above: Dig on a failed hit, Item27 on a break.
        return fail || tile.frameX() >= 54 ? play(SoundID::Dig) : play(SoundID::Item27);
    case TileID::MinecartTrack:
        return play(SoundID::Item52);
    case TileID::CrackedBlueDungeonBrick:
    case TileID::CrackedGreenDungeonBrick:
    case TileID::CrackedPinkDungeonBrick:
        return play(SoundID::Item127);
    case TileID::PoopBlock:
        return play(SoundID::Item177);
    case TileID::Boulder:
        // Makes no sound here at all: it returns before default could give it Dig, and it is not
        // in kShattering either.
        return;
    default:
        // The order decides for a type that matches more than once: grass wins over ringing, and
        // Dig is what remains. Stone is in kRinging, so it gives Tink unless tileAlch marks it.
        return play(Main::tileAlch[type] || kRustling[type] ? SoundID::Grass
                    : kRinging[type]                        ? SoundID::Tink
                                                            : SoundID::Dig);
    }
}

} // namespace

// Call it for failed hits as well as breaks, with fail telling them apart. At most this gives the
// sound of the blow followed by a shatter.
void KillTile_PlaySounds(int i, int j, bool fail, Tile tileCache) {
    // Leaving before PlayHitSound also avoids its random draw for snow and slush, which would
    // otherwise shift the numbers that generation takes from the same source. The thread
    // comparison silences only calls made on the conversion thread itself, so tiles broken on
    // other threads in the meantime are still heard.
    if (gen || ConversionThread.load() == std::this_thread::get_id()) {
        return;
    }
    PlayHitSound(i, j, fail, tileCache);
    // Needs a real break, as a tile that withstood the hit has not shattered.
    if (!fail && kShattering[tileCache.type()]) {
        PlayAtCell(SoundID::Shatter, i, j);
    }
}

} // namespace sod::WorldGen

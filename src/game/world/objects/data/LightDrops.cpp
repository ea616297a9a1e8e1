/*
 * Gives the drop items of light sources by tile type and style. Each list is indexed by style
 * number, and the row table pairs it with its tile type before one accessor returns the whole
 * table as a read-only view. Chandeliers and campfires carry a third value in their rows, which in
 * both cases equals entry 0 of their own list. The style numbers here are the same ones the
 * placement records use for per-style exceptions, so the two must agree.
 */
#include "game/world/objects/data/ObjectDrops.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::ObjectData {
namespace {

using namespace ItemID;

// clang-format off
constexpr int kHangingLanterns[] = {
    /*   0 */ ChainLantern, BrassLantern, CagedLantern, CarriageLantern, AlchemyLantern, DiablostLamp, OilRagSconse,
    /*   7 */ StarinaBottle, HangingJackOLantern, HeartLantern, CactusLantern, EbonwoodLantern, FleshLantern,
    /*  13 */ HoneyLantern, SteampunkLantern, GlassLantern, RichMahoganyLantern, PearlwoodLantern, FrozenLantern,
    /*  19 */ LihzahrdLantern, SkywareLantern, SpookyLantern, LivingWoodLantern, ShadewoodLantern, GoldenLantern,
    /*  25 */ BoneLantern, DynastyLantern, PalmWoodLantern, MushroomLantern, BorealWoodLantern, SlimeLantern,
    /*  31 */ PumpkinLantern, ObsidianLantern, MartianLantern, MeteoriteLantern, GraniteLantern, MarbleLantern,
    /*  37 */ CrystalLantern, SpiderLantern, LesionLantern, SolarLantern, VortexLantern, NebulaLantern,
    /*  43 */ StardustLantern, SandstoneLantern, BambooLantern, CoralLantern, BalloonLantern, AshWoodLantern,
};

// A material has no common index across the lists: glass is 4 here, 15 for lanterns, 6 for
// candelabras and 17 for chandeliers. Don't carry a style number from one kind of furniture to
// another.
constexpr int kLamps[] = {
    /*   0 */ TikiTorch, CactusLamp, EbonwoodLamp, FleshLamp, GlassLamp, FrozenLamp, RichMahoganyLamp, PearlwoodLamp,
    /*   8 */ LihzahrdLamp, SkywareLamp, SpookyLamp, HoneyLamp, SteampunkLamp, LivingWoodLamp, ShadewoodLamp,
    /*  15 */ GoldenLamp, BoneLamp, DynastyLamp, PalmWoodLamp, MushroomLamp, BorealWoodLamp, SlimeLamp, PumpkinLamp,
    /*  23 */ ObsidianLamp, BlueDungeonLamp, GreenDungeonLamp, PinkDungeonLamp, MartianLamppost, MeteoriteLamp,
    /*  29 */ GraniteLamp, MarbleLamp, CrystalLamp, SpiderLamp, LesionLamp, SolarLamp, VortexLamp, NebulaLamp,
    /*  37 */ StardustLamp, SandstoneLamp, BambooLamp, CoralLamp, BalloonLamp, AshWoodLamp,
};

// Matches the lamp list at 1 to 3 and again from 27 to 42, but not between: index 4 is honey here
// and glass there. The partial match is no ground for sharing one list.
constexpr int kCandelabras[] = {
    /*   0 */ Candelabra, CactusCandelabra, EbonwoodCandelabra, FleshCandelabra, HoneyCandelabra, SteampunkCandelabra,
    /*   6 */ GlassCandelabra, RichMahoganyCandelabra, PearlwoodCandelabra, FrozenCandelabra, LihzahrdCandelabra,
    /*  11 */ SkywareCandelabra, SpookyCandelabra, LivingWoodCandelabra, ShadewoodCandelabra, GoldenCandelabra,
    /*  16 */ BoneCandelabra, DynastyCandelabra, PalmWoodCandelabra, MushroomCandelabra, BorealWoodCandelabra,
    /*  21 */ SlimeCandelabra, BlueDungeonCandelabra, GreenDungeonCandelabra, PinkDungeonCandelabra,
    /*  25 */ ObsidianCandelabra, PumpkinCandelabra, MartianTableLamp, MeteoriteCandelabra, GraniteCandelabra,
    /*  30 */ MarbleCandelabra, CrystalCandelabra, SpiderCandelabra, LesionCandelabra, SolarCandelabra,
    /*  35 */ VortexCandelabra, NebulaCandelabra, StardustCandelabra, SandstoneCandelabra, BambooCandelabra,
    /*  40 */ CoralCandelabra, BalloonCandelabra, AshWoodCandelabra,
};

// The first six entries are metals and index 6 is Jackelier, so cactus starts at 7, not 1. From 31
// to 48 the materials run in step with the lanterns.
constexpr int kChandeliers[] = {
    /*   0 */ CopperChandelier, SilverChandelier, GoldChandelier, TinChandelier, TungstenChandelier,
    /*   5 */ PlatinumChandelier, Jackelier, CactusChandelier, EbonwoodChandelier, FleshChandelier, HoneyChandelier,
    /*  11 */ FrozenChandelier, RichMahoganyChandelier, PearlwoodChandelier, LihzahrdChandelier, SkywareChandelier,
    /*  16 */ SpookyChandelier, GlassChandelier, LivingWoodChandelier, ShadewoodChandelier, GoldenChandelier,
    /*  21 */ BoneChandelier, DynastyChandelier, PalmWoodChandelier, MushroomChandelier, BorealWoodChandelier,
    /*  26 */ SlimeChandelier, BlueDungeonChandelier, GreenDungeonChandelier, PinkDungeonChandelier,
    /*  30 */ SteampunkChandelier, PumpkinChandelier, ObsidianChandelier, MartianChandelier, MeteoriteChandelier,
    /*  35 */ GraniteChandelier, MarbleChandelier, CrystalChandelier, SpiderChandelier, LesionChandelier,
    /*  40 */ SolarChandelier, VortexChandelier, NebulaChandelier, StardustChandelier, SandstoneChandelier,
    /*  45 */ BambooChandelier, CoralChandelier, BalloonChandelier, AshWoodChandelier,
};

// The bare Campfire is an item ID, whereas the row below needs TileID::Campfire for the tile. Both
// are constants, so mixing them up may compile unnoticed.
constexpr int kCampfire[] = {
    /*   0 */ Campfire, CursedCampfire, DemonCampfire, FrozenCampfire, IchorCampfire, RainbowCampfire,
    /*   6 */ UltraBrightCampfire, BoneCampfire, DesertCampfire, CoralCampfire, CorruptCampfire, CrimsonCampfire,
    /*  12 */ HallowedCampfire, JungleCampfire, MushroomCampfire, ShimmerCampfire,
};

// Six entries, styles 0 to 5 from left to right. The placement record for this tile wraps its
// styles at six, which puts the whole set on one line.
constexpr int kSoulBottles[] = {
    SoulBottleLight, SoulBottleNight, SoulBottleFlight, SoulBottleSight, SoulBottleMight, SoulBottleFright,
};
// clang-format on

constexpr StyledDrop kRows[] = {
    {TileID::HangingLanterns, kHangingLanterns}, {TileID::Lamps, kLamps},
    {TileID::Candelabras, kCandelabras},         {TileID::Chandeliers, kChandeliers, CopperChandelier},
    {TileID::Campfire, kCampfire, Campfire},     {TileID::SoulBottles, kSoulBottles},
};

} // namespace

// The rows have static storage duration, so the returned view never dangles. If entry 0 of the
// chandelier or campfire list changes, the third value in its row must be looked at too, as it is
// written out separately.
std::span<const StyledDrop> LightDrops() {
    return kRows;
}

} // namespace sod::ObjectData

#pragma once

namespace sod {

// The textures of what a player wears, one numbering per kind. A visual slot holds -1 when nothing is worn there.

/// Helmets and hats.
namespace ArmorIDs::Head {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/ArmorHeads.inc"
#undef SOD_ID
inline constexpr int Count = 282;
} // namespace ArmorIDs::Head

/// Body armour and shirts.
namespace ArmorIDs::Body {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/ArmorBodies.inc"
#undef SOD_ID
inline constexpr int Count = 248;
} // namespace ArmorIDs::Body

/// Leggings, and the parts of long garments that hang over them.
namespace ArmorIDs::Legs {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/ArmorLegs.inc"
#undef SOD_ID
inline constexpr int Count = 236;
} // namespace ArmorIDs::Legs

/// Worn on the hand in front of the body.
namespace ArmorIDs::HandOn {
inline constexpr int ManaRegenerationBand = 1;
inline constexpr int BandofRegeneration = 2;
inline constexpr int BandofStarpower = 3;
inline constexpr int CharmofMyths = 4;
inline constexpr int FeralClaws = 5;
inline constexpr int FireGauntlet = 6;
inline constexpr int HandWarmer = 7;
inline constexpr int MagicCuffs = 8;
inline constexpr int MechanicalGlove = 9;
inline constexpr int PowerGlove = 10;
inline constexpr int MasterNinjaGear = 11;
inline constexpr int TigerClimbingGear = 11;
inline constexpr int ClimbingClaws = 11;
inline constexpr int Shackle = 12;
inline constexpr int SunStone = 13;
inline constexpr int MoonStone = 14;
inline constexpr int TitanGlove = 15;
inline constexpr int DiamondRing = 16;
inline constexpr int CelestialCuffs = 17;
inline constexpr int YoyoGlove = 18;
inline constexpr int HuntressBuckler = 19;
inline constexpr int BersekerGlove = 20;
inline constexpr int FrogWebbing = 21;
inline constexpr int BoneGlove = 22;
inline constexpr int HandOfCreation = 23;
inline constexpr int LavaCharm = 24;
inline constexpr int Count = 25;
} // namespace ArmorIDs::HandOn

/// Worn on the hand behind the body.
namespace ArmorIDs::HandOff {
inline constexpr int FireGauntlet = 1;
inline constexpr int HandWarmer = 2;
inline constexpr int MagicCuffs = 3;
inline constexpr int MechanicalGlove = 4;
inline constexpr int PowerGlove = 5;
inline constexpr int MasterNinjaGear = 6;
inline constexpr int TigerClimbingGear = 6;
inline constexpr int ClimbingClaws = 6;
inline constexpr int Shackle = 7;
inline constexpr int TitanGlove = 8;
inline constexpr int FeralClaws = 9;
inline constexpr int CelestialCuffs = 10;
inline constexpr int YoyoGlove = 11;
inline constexpr int BersekerGlove = 12;
inline constexpr int FrogWebbing = 13;
inline constexpr int BoneGlove = 14;
inline constexpr int HandOfCreation = 15;
inline constexpr int Count = 16;
} // namespace ArmorIDs::HandOff

/// Capes, packs and tails.
namespace ArmorIDs::Back {
inline constexpr int BeeCloak = 1;
inline constexpr int StarCloak = 2;
inline constexpr int CrimsonCloak = 3;
inline constexpr int MysteriousCape = 4;
inline constexpr int RedCape = 5;
inline constexpr int WinterCape = 6;
inline constexpr int MagicQuiver = 7;
inline constexpr int ArchitectGizmoPack = 8;
inline constexpr int HivePack = 9;
inline constexpr int AnglerTackleBag = 10;
inline constexpr int ApprenticeDark = 11;
inline constexpr int RedRidingHuntress = 12;
inline constexpr int ShinobiInfiltrator = 13;
inline constexpr int ManaCloak = 14;
inline constexpr int MoltenQuiver = 15;
inline constexpr int StalkersQuiver = 16;
inline constexpr int ClothiersJacket = 17;
inline constexpr int SpaceCreatureShirt = 18;
inline constexpr int FoxShirt = 19;
inline constexpr int VampireShirt = 20;
inline constexpr int CatShirt = 21;
inline constexpr int SuperHeroCostumeMale = 22;
inline constexpr int SuperHeroCostumeFemale = 23;
inline constexpr int HunterCloak = 24;
inline constexpr int DogTail = 25;
inline constexpr int FoxTail = 26;
inline constexpr int LizardTail = 27;
inline constexpr int BunnyTail = 28;
inline constexpr int HallowedCape = 29;
inline constexpr int PlaguebringerCloak = 30;
inline constexpr int RoninCloak = 31;
inline constexpr int FloretProtecterChestplate = 32;
inline constexpr int LavaproofTackleBag = 33;
inline constexpr int PrinceCape = 34;
inline constexpr int HandOfCreation = 35;
inline constexpr int ShimmerCloak = 36;
inline constexpr int Count = 37;
} // namespace ArmorIDs::Back

/// The front halves of capes.
namespace ArmorIDs::Front {
inline constexpr int CrimsonCloak = 1;
inline constexpr int MysteriousCape = 2;
inline constexpr int RedCape = 3;
inline constexpr int WinterCape = 4;
inline constexpr int ManaCloak = 5;
inline constexpr int TaxCollectorsSuit = 6;
inline constexpr int VampireShirt = 7;
inline constexpr int HunterCloak = 8;
inline constexpr int PlaguebringerCloak = 9;
inline constexpr int RoninCloak = 10;
inline constexpr int PrinceCape = 11;
inline constexpr int ShimmerCloak = 12;
inline constexpr int Count = 13;
} // namespace ArmorIDs::Front

/// Footwear.
namespace ArmorIDs::Shoe {
inline constexpr int Flipper = 1;
inline constexpr int WaterWalkingBoots = 2;
inline constexpr int Tabi = 3;
inline constexpr int TigerClimbingGear = 4;
inline constexpr int ShoeSpikes = 4;
inline constexpr int FlurryBoots = 5;
inline constexpr int HermesBoots = 6;
inline constexpr int IceSkates = 7;
inline constexpr int LavaWaders = 8;
inline constexpr int FrostsparkBoots = 9;
inline constexpr int LightningBoots = 10;
inline constexpr int ObsidianWaterWalkingBoots = 11;
inline constexpr int RocketBoots = 12;
inline constexpr int SpectreBoots = 13;
inline constexpr int MasterNinjaGear = 14;
inline constexpr int FrogLeg = 15;
inline constexpr int FlowerBoots = 16;
inline constexpr int SailfishBoots = 17;
inline constexpr int AmphibianBoots = 18;
inline constexpr int FairyBoots = 19;
inline constexpr int FrogFlipper = 20;
inline constexpr int SandBoots = 21;
inline constexpr int FlameWakerBoots = 22;
inline constexpr int HellfireTreads = 23;
inline constexpr int HavensparkBoots = 24;
inline constexpr int GlassSlipperMale = 25;
inline constexpr int GlassSlipperFemale = 26;
inline constexpr int Count = 27;
} // namespace ArmorIDs::Shoe

/// Belts and what hangs from them.
namespace ArmorIDs::Waist {
inline constexpr int CloudinaBottle = 1;
inline constexpr int CopperWatch = 2;
inline constexpr int GoldWatch = 3;
inline constexpr int PlatinumWatch = 4;
inline constexpr int Toolbelt = 5;
inline constexpr int ManaFlower = 6;
inline constexpr int SilverWatch = 7;
inline constexpr int TinWatch = 8;
inline constexpr int TungstenWatch = 9;
inline constexpr int MasterNinjaGear = 10;
inline constexpr int BlackBelt = 10;
inline constexpr int TsunamiinaBottle = 11;
inline constexpr int MonkBelt = 12;
inline constexpr int BlizzardinaBottle = 13;
inline constexpr int FartinaJar = 14;
inline constexpr int SandstorminaBottle = 15;
inline constexpr int TreasureMagnet = 16;
inline constexpr int Count = 17;
} // namespace ArmorIDs::Waist

/// Wings.
namespace ArmorIDs::Wing {
inline constexpr int DemonWings = 1;
inline constexpr int AngelWings = 2;
inline constexpr int TolvanesWings = 3;
inline constexpr int Jetpack = 4;
inline constexpr int ButterflyWings = 5;
inline constexpr int FairyWings = 6;
inline constexpr int HarpyWings = 7;
inline constexpr int BoneWings = 8;
inline constexpr int FlameWings = 9;
inline constexpr int FrozenWings = 10;
inline constexpr int SpectreWings = 11;
inline constexpr int SteampunkWings = 12;
inline constexpr int LeafWings = 13;
inline constexpr int BatWings = 14;
inline constexpr int BeeWings = 15;
inline constexpr int QuillansWings = 16;
inline constexpr int GarricksWings = 17;
inline constexpr int TessalsWings = 18;
inline constexpr int PellamsWings = 19;
inline constexpr int TatteredFairyWings = 20;
inline constexpr int SpookyWings = 21;
inline constexpr int Hoverboard = 22;
inline constexpr int FestiveWings = 23;
inline constexpr int BeetleWings = 24;
inline constexpr int FinWings = 25;
inline constexpr int FishronWings = 26;
inline constexpr int VuvazazWings = 27;
inline constexpr int BrevinsBarrierPlatform = 28;
inline constexpr int SolarWings = 29;
inline constexpr int VortexBooster = 30;
inline constexpr int NebulaMantle = 31;
inline constexpr int StardustWings = 32;
inline constexpr int QuenmarsSpell = 33;
inline constexpr int VaskelsWings = 34;
inline constexpr int FennickssPaws = 35;
inline constexpr int VarnsWings = 36;
inline constexpr int ZedidWings = 37;
inline constexpr int OstrelWings = 38;
inline constexpr int DabbetWings = 39;
inline constexpr int OrvellsWings = 40;
inline constexpr int DravinWings = 41;
inline constexpr int BrumholdWings = 42;
inline constexpr int VoskTheGreatWings = 43;
inline constexpr int RainbowWings = 44;
inline constexpr int LongTrailRainbowWings = 45;
inline constexpr int CreativeWings = 46;
inline constexpr int Count = 47;
} // namespace ArmorIDs::Wing

/// Shields.
namespace ArmorIDs::Shield {
inline constexpr int CobaltShield = 1;
inline constexpr int PaladinsShield = 2;
inline constexpr int ObsidianShield = 3;
inline constexpr int AnkhShield = 4;
inline constexpr int ShieldofVivivur = 5;
inline constexpr int SquireShield = 6;
inline constexpr int Frozen = 7;
inline constexpr int Hero = 8;
inline constexpr int BouncingShield = 9;
inline constexpr int Count = 10;
} // namespace ArmorIDs::Shield

/// Necklaces and scarves.
namespace ArmorIDs::Neck {
inline constexpr int JellyfishNecklace = 1;
inline constexpr int CrossNecklace = 2;
inline constexpr int PanicNecklace = 3;
inline constexpr int PygmyNecklace = 4;
inline constexpr int StarVeil = 5;
inline constexpr int SweetheartNecklace = 6;
inline constexpr int SharkToothNecklace = 7;
inline constexpr int WormScarf = 8;
inline constexpr int ApprenticeScarf = 9;
inline constexpr int Stinger = 10;
inline constexpr int Magiluminescence = 11;
inline constexpr int MoltenCharm = 12;
inline constexpr int Count = 13;
} // namespace ArmorIDs::Neck

/// Worn on the face.
namespace ArmorIDs::Face {
inline constexpr int NaturesGift = 1;
inline constexpr int ArcticDivingGear = 2;
inline constexpr int JellyfishDivingGear = 3;
inline constexpr int DivingGear = 4;
inline constexpr int Blindfold = 5;
inline constexpr int ObsidianRose = 6;
inline constexpr int AngelHalo = 7;
inline constexpr int JungleRose = 8;
inline constexpr int ArcaneFlower = 9;
inline constexpr int LavaSkull = 10;
inline constexpr int MoltenSkullRose = 11;
inline constexpr int ObsidianSkull = 12;
inline constexpr int ObsidianSkullRose = 13;
inline constexpr int SpectreGoggles = 14;
inline constexpr int LavaSkullAlt = 15;
inline constexpr int MoltenSkullRoseAlt = 16;
inline constexpr int ObsidianSkullAlt = 17;
inline constexpr int ObsidianSkullRoseAlt = 18;
inline constexpr int BoneHelm = 19;
inline constexpr int ReflectiveShades = 20;
inline constexpr int VaskelsDroneVisor = 21;
inline constexpr int Count = 22;
} // namespace ArmorIDs::Face

/// Balloons.
namespace ArmorIDs::Balloon {
inline constexpr int BlizzardinaBalloon = 1;
inline constexpr int BlueHorseshoeBalloon = 2;
inline constexpr int BundleofBalloons = 3;
inline constexpr int CloudinaBalloon = 4;
inline constexpr int FartinaBalloon = 5;
inline constexpr int SandstorminaBalloon = 6;
inline constexpr int HoneyBalloon = 7;
inline constexpr int ShinyRedBalloon = 8;
inline constexpr int WhiteHorseshoeBalloon = 9;
inline constexpr int YellowHorseshoeBalloon = 10;
inline constexpr int BalloonPufferfish = 11;
inline constexpr int SharkronBalloon = 12;
inline constexpr int GreenHorseshoeBalloon = 13;
inline constexpr int AmberHorseshoeBalloon = 14;
inline constexpr int PinkHorseshoeBalloon = 15;
inline constexpr int BundledPartyBalloons = 16;
inline constexpr int BalloonAnimal = 17;
inline constexpr int RoyalScepter = 18;
inline constexpr int HorseshoeBundle = 19;
inline constexpr int Count = 20;
} // namespace ArmorIDs::Balloon

/// The flame styles of rocket boots; these have no textures.
namespace ArmorIDs::RocketBoots {
inline constexpr int None = 0;
inline constexpr int SimpleRocketBoots = 1;
inline constexpr int SpectreBoots = 2;
inline constexpr int FrostsparkBoots = 3;
inline constexpr int HavensparkBoots = 4;
inline constexpr int HellfireTreads = 5;
} // namespace ArmorIDs::RocketBoots

/// Beards.
namespace ArmorIDs::Beard {
inline constexpr int GingerBeard = 1;
inline constexpr int WilsonBeardShort = 2;
inline constexpr int WilsonBeardLong = 3;
inline constexpr int WilsonBeardMagnificent = 4;
inline constexpr int Count = 5;
} // namespace ArmorIDs::Beard

} // namespace sod

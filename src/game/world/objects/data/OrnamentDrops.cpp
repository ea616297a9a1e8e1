#include "game/world/objects/data/ObjectDrops.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::ObjectData {
namespace {

using namespace ItemID;

// clang-format off
constexpr int kStatues[] = {
    /*   0 */ ArmorStatue, AngelStatue, StarStatue, SwordStatue, SlimeStatue, GoblinStatue, ShieldStatue, BatStatue,
    /*   8 */ FishStatue, BunnyStatue, SkeletonStatue, ReaperStatue, WomanStatue, ImpStatue, GargoyleStatue,
    /*  15 */ GloomStatue, HornetStatue, BombStatue, CrabStatue, HammerStatue, PotionStatue, SpearStatue, CrossStatue,
    /*  23 */ JellyfishStatue, BowStatue, BoomerangStatue, BootStatue, ChestStatue, BirdStatue, AxeStatue,
    /*  30 */ CorruptStatue, TreeStatue, AnvilStatue, PickaxeStatue, MushroomStatue, EyeballStatue, PillarStatue,
    /*  37 */ HeartStatue, PotStatue, SunflowerStatue, KingStatue, QueenStatue, PiranhaStatue, LihzahrdStatue,
    /*  44 */ LihzahrdWatcherStatue, LihzahrdGuardianStatue, BlueDungeonVase, GreenDungeonVase, PinkDungeonVase,
    /*  49 */ ObsidianVase, SharkStatue, SquirrelStatue, ButterflyStatue, WormStatue, FireflyStatue, ScorpionStatue,
    /*  56 */ SnailStatue, GrasshopperStatue, MouseStatue, DuckStatue, PenguinStatue, FrogStatue, BuggyStatue,
    /*  63 */ WallCreeperStatue, UnicornStatue, DripplerStatue, WraithStatue, BoneSkeletonStatue, UndeadVikingStatue,
    /*  69 */ MedusaStatue, HarpyStatue, PigronStatue, HopliteStatue, GraniteGolemStatue, ZombieArmStatue,
    /*  75 */ BloodZombieStatue, OwlStatue, SeagullStatue, DragonflyStatue, TurtleStatue, MacawStatue, ToucanStatue,
    /*  82 */ CockatielStatue,
};

constexpr int kAlphabetStatues[] = {
    /*   0 */ AlphabetStatue0, AlphabetStatue1, AlphabetStatue2, AlphabetStatue3, AlphabetStatue4, AlphabetStatue5,
    /*   6 */ AlphabetStatue6, AlphabetStatue7, AlphabetStatue8, AlphabetStatue9, AlphabetStatueA, AlphabetStatueB,
    /*  12 */ AlphabetStatueC, AlphabetStatueD, AlphabetStatueE, AlphabetStatueF, AlphabetStatueG, AlphabetStatueH,
    /*  18 */ AlphabetStatueI, AlphabetStatueJ, AlphabetStatueK, AlphabetStatueL, AlphabetStatueM, AlphabetStatueN,
    /*  24 */ AlphabetStatueO, AlphabetStatueP, AlphabetStatueQ, AlphabetStatueR, AlphabetStatueS, AlphabetStatueT,
    /*  30 */ AlphabetStatueU, AlphabetStatueV, AlphabetStatueW, AlphabetStatueX, AlphabetStatueY, AlphabetStatueZ,
};

constexpr int kWaterFountain[] = {
    /*   0 */ PureWaterFountain, DesertWaterFountain, JungleWaterFountain, IcyWaterFountain, CorruptWaterFountain,
    /*   5 */ CrimsonWaterFountain, HallowedWaterFountain, BloodWaterFountain, CavernFountain, OasisFountain,
};

constexpr int kLunarMonolith[] = {
    VortexMonolith, NebulaMonolith, StardustMonolith, SolarMonolith,
};

constexpr int kGolfTrophies[] = {
    GolfTrophyBronze, GolfTrophySilver, GolfTrophyGold,
};

constexpr int kMusicBoxes[] = {
    /*   0 */ MusicBoxOverworldDay, MusicBoxEerie, MusicBoxNight, MusicBoxTitle, MusicBoxUnderground, MusicBoxBoss1,
    /*   6 */ MusicBoxJungle, MusicBoxCorruption, MusicBoxUndergroundCorruption, MusicBoxTheHallow, MusicBoxBoss2,
    /*  11 */ MusicBoxUndergroundHallow, MusicBoxBoss3, MusicBoxSnow, MusicBoxSpace, MusicBoxCrimson, MusicBoxBoss4,
    /*  17 */ MusicBoxAltOverworldDay, MusicBoxRain, MusicBoxIce, MusicBoxDesert, MusicBoxOcean, MusicBoxDungeon,
    /*  23 */ MusicBoxDezazudi, MusicBoxBoss5, MusicBoxTemple, MusicBoxEclipse, MusicBoxMushrooms, MusicBoxPumpkinMoon,
    /*  29 */ MusicBoxAltUnderground, MusicBoxFrostMoon, MusicBoxUndergroundCrimson, MusicBoxLunarBoss,
    /*  33 */ MusicBoxMartians, MusicBoxPirates, MusicBoxHell, MusicBoxTowers, MusicBoxGoblins, MusicBoxSandstorm,
    /*  39 */ MusicBoxSiege, MusicBoxWindyDay, MusicBoxSlimeRain, MusicBoxSpaceAlt, MusicBoxOceanAlt, MusicBoxTownDay,
    /*  45 */ MusicBoxTownNight, MusicBoxDayRemix, MusicBoxTitleAlt, MusicBoxStorm, MusicBoxGraveyard,
    /*  50 */ MusicBoxUndergroundJungle, MusicBoxJungleNight, MusicBoxQueenSlime, MusicBoxEmpressOfLight,
    /*  54 */ MusicBoxDukeFishron, MusicBoxMorningRain, MusicBoxConsoleTitle, MusicBoxUndergroundDesert,
    /*  58 */ MusicBoxOWRain, MusicBoxOWDay, MusicBoxOWNight, MusicBoxOWUnderground, MusicBoxOWDesert, MusicBoxOWOcean,
    /*  64 */ MusicBoxOWMushroom, MusicBoxOWDungeon, MusicBoxOWSpace, MusicBoxOWUnderworld, MusicBoxOWSnow,
    /*  69 */ MusicBoxOWCorruption, MusicBoxOWUndergroundCorruption, MusicBoxOWCrimson, MusicBoxOWUndergroundCrimson,
    /*  73 */ MusicBoxOWUndergroundSnow, MusicBoxOWUndergroundHallow, MusicBoxOWBloodMoon, MusicBoxOWBoss2,
    /*  77 */ MusicBoxOWBoss1, MusicBoxOWInvasion, MusicBoxOWTowers, MusicBoxOWMoonLord, MusicBoxOWDezazudi,
    /*  82 */ MusicBoxOWJungle, MusicBoxOWWallOfFlesh, MusicBoxOWHallow, MusicBoxCredits, MusicBoxRuruzediv,
    /*  87 */ MusicBoxShimmer,
};

constexpr int kMasterTrophyBase[] = {
    /*   0 */ VazarUdivoraMasterTrophy, EaterofWorldsMasterTrophy, ZezavorEzavoviMasterTrophy, SkeletronMasterTrophy,
    /*   4 */ QueenBeeMasterTrophy, KingSlimeMasterTrophy, WallofFleshMasterTrophy, TwinsMasterTrophy,
    /*   8 */ DestroyerMasterTrophy, ZirarozodUdoreMasterTrophy, DezazudiMasterTrophy, GolemMasterTrophy,
    /*  12 */ DukeFishronMasterTrophy, LunaticCultistMasterTrophy, MoonLordMasterTrophy, UFOMasterTrophy,
    /*  16 */ FlyingDutchmanMasterTrophy, MourningWoodMasterTrophy, DurezozuMasterTrophy, IceQueenMasterTrophy,
    /*  20 */ EverscreamMasterTrophy, SantankMasterTrophy, DarkMageMasterTrophy, OgreMasterTrophy, ZedidMasterTrophy,
    /*  25 */ FairyQueenMasterTrophy, QueenSlimeMasterTrophy, RuruzedivMasterTrophy,
};

constexpr int kPottedCrystalPlants[] = {
    PottedCrystalPlantFern, PottedCrystalPlantSpiral, PottedCrystalPlantTeardrop, PottedCrystalPlantTree,
};

constexpr int kPottedPlants1[] = {
    PottedForestCedar, PottedJungleCedar, PottedHallowCedar, PottedForestTree, PottedJungleTree,
};

constexpr int kPottedLavaPlants[] = {
    PottedLavaPlantBramble, PottedLavaPlantBulb,
};

constexpr int kPottedPlants2[] = {
    /*   0 */ PottedHallowTree, PottedForestPalm, PottedJunglePalm, PottedHallowPalm, PottedForestBamboo,
    /*   5 */ PottedJungleBamboo, PottedHallowBamboo, PottedLavaPlantPalm, PottedLavaPlantBush,
};

constexpr int kFirework[] = {
    RedRocket, GreenRocket, BlueRocket, YellowRocket,
};

constexpr int kGolfCupFlag[] = {
    /*   0 */ GolfCupFlagWhite, GolfCupFlagRed, GolfCupFlagGreen, GolfCupFlagBlue, GolfCupFlagYellow,
    /*   5 */ GolfCupFlagPurple,
};

constexpr int kSillyBalloonTile[] = {
    /*   0 */ SillyBalloonTiedPurple, SillyBalloonTiedPurple, SillyBalloonTiedGreen, SillyBalloonTiedGreen,
    /*   4 */ SillyBalloonTiedPink, SillyBalloonTiedPink,
};

constexpr int kTombstones[] = {
    /*   0 */ Tombstone, GraveMarker, CrossGraveMarker, Headstone, Gravestone, Obelisk, RichGravestone1,
    /*   7 */ RichGravestone2, RichGravestone3, RichGravestone4, RichGravestone5,
};

constexpr int kCannon[] = {
    Cannon, BunnyCannon, ConfettiCannon, PortalGunStation, PortalGunStation,
};

constexpr int kFishingCrate[] = {
    /*   0 */ WoodenCrate, IronCrate, GoldenCrate, CorruptFishingCrate, CrimsonFishingCrate, DungeonFishingCrate,
    /*   6 */ FloatingIslandFishingCrate, HallowedFishingCrate, JungleFishingCrate, WoodenCrateHard, IronCrateHard,
    /*  11 */ GoldenCrateHard, CorruptFishingCrateHard, CrimsonFishingCrateHard, DungeonFishingCrateHard,
    /*  15 */ FloatingIslandFishingCrateHard, HallowedFishingCrateHard, JungleFishingCrateHard, FrozenCrate,
    /*  19 */ FrozenCrateHard, OasisCrate, OasisCrateHard, LavaCrate, LavaCrateHard, OceanCrate, OceanCrateHard,
};
// clang-format on

constexpr StyledDrop kRows[] = {
    {TileID::Statues, kStatues},
    {TileID::AlphabetStatues, kAlphabetStatues},
    {TileID::WaterFountain, kWaterFountain},
    {TileID::LunarMonolith, kLunarMonolith},
    {TileID::GolfTrophies, kGolfTrophies},
    {TileID::MusicBoxes, kMusicBoxes},
    {TileID::MasterTrophyBase, kMasterTrophyBase},
    {TileID::PottedCrystalPlants, kPottedCrystalPlants},
    {TileID::PottedPlants1, kPottedPlants1},
    {TileID::PottedLavaPlants, kPottedLavaPlants},
    {TileID::PottedPlants2, kPottedPlants2},
    {TileID::Firework, kFirework},
    {TileID::GolfCupFlag, kGolfCupFlag},
    {TileID::SillyBalloonTile, kSillyBalloonTile, SillyBalloonTiedPink},
    {TileID::Tombstones, kTombstones, Tombstone},
    {TileID::Cannon, kCannon, Cannon},
    {TileID::FishingCrate, kFishingCrate},
};

} // namespace

std::span<const StyledDrop> OrnamentDrops() {
    return kRows;
}

} // namespace sod::ObjectData

// Gardens, paintings, animals and games.
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/bestiary/BestiaryDatabase.h"
#include "game/npc/shops/stock/Stock.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/time/TownArrivals.h"

namespace sod {

using namespace ItemID;

namespace {

// Exactly one of three branches runs: the pure wares outside a blood moon, or those of the world's
// own evil during one. A remix world loses the powder in each branch but keeps the seeds.
void StockSeasonalSeeds(Stock& stock) {
    if (!Main::bloodMoon) {
        stock.AddIf(!Main::remixWorld, {PurificationPowder});
        stock.Add({GrassSeeds, Sunflower, GrassWall});
    } else if (WorldGen::crimson) {
        stock.AddIf(!Main::remixWorld, {ViciousPowder});
        stock.Add({CrimsonSeeds, CrimsonGrassEcho});
    } else {
        stock.AddIf(!Main::remixWorld, {VilePowder});
        stock.Add({CorruptSeeds, CorruptGrassEcho});
    }
}

void StockPottedTrees(Stock& stock) {
    constexpr Array<Array<int, 3>, 4> kByMoon{{{PottedForestCedar, PottedJungleCedar, PottedHallowCedar},
                                               {PottedForestTree, PottedJungleTree, PottedHallowTree},
                                               {PottedForestPalm, PottedJunglePalm, PottedHallowPalm},
                                               {PottedForestBamboo, PottedJungleBamboo, PottedHallowBamboo}}};
    // Eight phases share four rows, two in turn: phases 0 and 1 give cedars, and phase 5 gives row
    // 5 / 2 = 2, the palms. The phase must stay within 0 to 7.
    for (const int plant : kByMoon[Main::moonPhase / 2]) {
        stock.Add({plant});
    }
}

/// The view reaches the sea, above the ground.
bool IsOceanInView() {
    constexpr int kShore = 380;
    // Judged by the column in the middle of the screen rather than by the player's position.
    const int column = ToInt((Main::screenPosition().X + Main::screenWidth() / 2) / kTileSize);
    // The top edge of the view may lie up to ten tiles below the surface line. In a world 4200
    // tiles wide, columns below 380 or above 3820 count as shore.
    return ToDouble(Main::screenPosition().Y / kTileSize) < Main::worldSurface + 10 &&
           (column < kShore || column > Main::maxTilesX - kShore);
}

// Without a bestiary database nothing counts as discovered, so the wares that depend on it stay
// hidden.
bool DidDiscoverBestiaryEntry(int npcType) {
    return Main::BestiaryDB && Main::BestiaryDB->IsKnown(npcType);
}

// All three colours must be known; one or two unlock nothing.
bool BestiaryGirl_IsFairyTorchAvailable() {
    return DidDiscoverBestiaryEntry(NPCID::FairyCritterBlue) && DidDiscoverBestiaryEntry(NPCID::FairyCritterGreen) &&
           DidDiscoverBestiaryEntry(NPCID::FairyCritterPink);
}

} // namespace

void StockDryad(Stock& stock) {
    StockSeasonalSeeds(stock);
    // The graveyard sells the seeds of the evil this world doesn't have: a crimson world offers
    // corrupt ones. During a blood moon they join the native seeds from StockSeasonalSeeds.
    stock.AddIf(Main::hardMode && stock.IsInGraveyard(), {WorldGen::crimson ? CorruptSeeds : CrimsonSeeds});
    stock.Add({Acorn, DontHurtNatureBook, DirtRod, PumpkinSeed, FlowerWall});
    stock.AddIf(Main::hardMode, {JungleWall, HallowedSeeds, HallowedGrassEcho});
    // The underworld takes precedence, so mushroom seeds are not even considered there.
    if (stock.player.ZoneUnderworldHeight()) {
        stock.Add({AshGrassSeeds});
    } else {
        stock.AddIf(stock.player.ZoneGlowshroom(), {MushroomGrassSeeds});
    }
    stock.AddIf(Main::halloween, {DryadCoverings, DryadLoincloth});
    stock.AddIf(NPC::downedSlimeKing, {DayBloomPlanterBox});
    stock.AddIf(NPC::downedQueenBee, {MoonglowPlanterBox});
    stock.AddIf(NPC::downedBoss1, {BlinkrootPlanterBox});
    // Follows the world's own evil, unlike the graveyard seeds above.
    stock.AddIf(NPC::downedBoss2, {WorldGen::crimson ? CrimsonPlanterBox : CorruptPlanterBox});
    stock.AddIf(NPC::downedBoss3, {WaterleafPlanterBox, ShiverthornPlanterBox});
    stock.AddIf(Main::hardMode, {FireBlossomPlanterBox});
    stock.Add({FlowerPacketWhite, FlowerPacketYellow, FlowerPacketRed, FlowerPacketPink, FlowerPacketMagenta,
               FlowerPacketViolet, FlowerPacketBlue, FlowerPacketWild, FlowerPacketTallGrass});
    if (Main::hardMode) {
        StockPottedTrees(stock);
    }
}

void StockPainter(Stock& stock) {
    stock.Add({Paintbrush, PaintRoller, PaintScraper});
    // Takes the paints by id from red through pink, so the numbering decides which colours are
    // included. Those outside the run are added by name.
    stock.AddRange(RedPaint, PinkPaint);
    stock.Add({BlackPaint, GrayPaint, WhitePaint, BrownPaint});
    stock.AddIf(Main::hardMode, {ShadowPaint, NegativePaint});
    if (stock.IsInGraveyard()) {
        stock.Add({GlowPaint});
        // Nested, so the coating needs the graveyard as well as the beaten boss.
        stock.AddIf(NPC::downedPlantBoss, {EchoCoating});
    }
}

void StockPaintersDecorations(Stock& stock) {
    const Player& player = stock.player;
    if (Main::xMas) {
        stock.AddRange(ChristmasTreeWallpaper, GrinchFingerWallpaper);
    }
    stock.Add({BubbleWallpaper, CopperPipeWallpaper, DuckyWallpaper, FancyGreyWallpaper, IceFloeWallpaper,
               MusicWallpaper, PurpleRainWallpaper, RainbowWallpaper, SparkleStoneWallpaper, StarlitHeavenWallpaper});
    // Outside a graveyard the moon picks one of four paintings to go with Daylight. Inside, these
    // give way to the graveyard's own set at the end.
    if (!stock.IsInGraveyard()) {
        stock.Add({Daylight});
        stock.AddByMoon({FirstEncounter, GoodMorning, UndergroundReward, ThroughtheWindow});
    }
    // The zone tests are independent of each other, so a player standing where zones overlap is
    // offered each matching painting.
    stock.AddIf(player.ShoppingZone_Forest(), {Purity});
    stock.AddIf(player.ZoneCrimson(), {DeadlandComesAlive});
    stock.AddIf(player.ZoneCorrupt(), {LightlessChasms});
    stock.AddIf(player.ZoneHallow(), {TheLandofDeceivingLooks});
    stock.AddIf(player.ZoneJungle(), {DoNotStepontheGrass});
    stock.AddIf(player.ZoneSnow(), {ColdWatersintheWhiteLand});
    stock.AddIf(player.ZoneDesert(), {SecretoftheSands});
    stock.AddIf(Main::bloodMoon, {EvilPresence});
    // A graveyard hides the sky paintings too, however high it lies.
    if (!stock.IsInGraveyard() && stock.IsHighUp()) {
        stock.Add({PlaceAbovetheClouds});
        stock.AddIf(Main::hardMode, {SkyGuardian});
    }
    stock.AddIf(Main::_shouldUseStormMusic, {Thunderbolt});
    stock.AddIf(stock.IsInGraveyard(), {Nevermore, Reborn, Graveyard, GhostManifestation, WickedUndead, HailtotheKing,
                                        BloodyGoblet, StillLife});
}

void StockPirate(Stock& stock) {
    stock.Add({Cannon, Cannonball, PirateHat, PirateShirt, PiratePants, Sail});
    stock.AddIf(IsOceanInView(), {ParrotCracker});
    // Three conditions together: hard mode, a beaten machine, and the party girl present in the
    // world.
    stock.AddIf(Main::hardMode && NPC::downedMechBossAny && NPC::AnyNPCs(NPCID::PartyGirl), {BunnyCannon});
}

void StockGolfer(Stock& stock) {
    // The limits below differ at round numbers. A score of exactly 1000 earns the silver trophy
    // but not the mythril club set, and exactly 2000 earns the gold trophy but not the titanium
    // set.
    const int score = stock.player.golferScoreAccumulated;
    stock.Add({GolfClubStoneIron, GolfClubWoodDriver, GolfClubBronzeWedge, GolfClubRustyPutter, GolfCupFlagWhite,
               GolfCupFlagRed, GolfCupFlagGreen, GolfCupFlagBlue, GolfCupFlagYellow, GolfCupFlagPurple});
    stock.AddIf(score > 500, {GolfClubIron, GolfClubDriver, GolfClubWedge, GolfClubPutter});
    stock.Add({GolfTee, GolfBall, GolfWhistle, GolfCup, ArrowSign, PaintedArrowSign});
    stock.AddIf(score > 1000, {GolfClubMythrilIron, GolfClubPearlwoodDriver, GolfClubGoldWedge, GolfClubLeadPutter});
    stock.Add({GolfHat, GolfVisor, GolfShirt, GolfPants, LawnMower});
    // Everything below needs a score of at least 501, including the chest and the bronze trophy,
    // which have no test of their own.
    if (score <= 500) {
        return;
    }
    stock.Add({GolfChest});
    if (score > 2000) {
        stock.Add({GolfClubTitaniumIron, GolfClubChlorophyteDriver, GolfClubDiamondWedge, GolfClubShroomitePutter});
        // The cart needs more than 2000 points as well as the beaten boss.
        stock.AddIf(NPC::downedBoss3, {GolfCart});
    }
    stock.Add({GolfTrophyBronze});
    stock.AddIf(score >= 1000, {GolfTrophySilver});
    if (score >= 2000) {
        stock.Add({GolfTrophyGold});
        stock.AddByMoon({GolfPainting1, GolfPainting2, GolfPainting3, GolfPainting4});
    }
}

void StockZoologist(Stock& stock) {
    // A share from 0 to 1, read once so that all the tests below agree: 0.25 stands for a quarter
    // of the bestiary.
    const float known = Main::GetBestiaryProgressReport().CompletionPercent();
    // Depends on three particular entries, not on the overall share, so it can appear very early.
    stock.AddIf(BestiaryGirl_IsFairyTorchAvailable(), {FairyGlowstick});
    stock.Add({DontHurtCrittersBook, SquirrelHook});
    stock.AddIf(Main::moonPhase == 0 && IsNight(), {TheWerewolf});
    stock.AddIf(known >= 0.1f, {BlandWhip});
    // No condition here: the cat licence is on sale from the start, while the dog needs 25 percent
    // and the bunny 45.
    stock.Add({LicenseCat});
    stock.AddIf(known >= 0.25f, {LicenseDog});
    stock.AddIf(known >= 0.45f, {LicenseBunny});
    // The thresholds don't rise from line to line, because the sequence sets the order of the
    // wares and not the order in which they unlock.
    stock.AddIf(known >= 0.3f, {VanityTreeSakuraSeed, VanityTreeYellowWillowSeed});
    stock.AddIf(NPC::downedTowerSolar, {KiteCrawltipede});
    stock.AddIf(known >= 0.1f, {KiteKoi});
    stock.AddIf(known >= 0.3f, {CritterShampoo});
    stock.AddIf(known >= 0.25f, {MolluskWhistle});
    stock.AddIf(known >= 0.3f, {PaintedHorseSaddle, MajesticHorseSaddle, DarkHorseSaddle});
    stock.AddIf(known >= 0.3f && Main::hardMode, {JoustingLance});
    stock.AddIf(known >= 0.35f, {DiggingMoleMinecart});
    stock.AddIf(known >= 0.4f, {RabbitOrder});
    stock.AddIf(Main::hardMode && Main::bloodMoon, {FullMoonSqueakyToy});
    stock.AddIf(NPC::downedPlantBoss, {MudBud});
    stock.AddIf(known >= 0.5f, {TreeGlobe, WorldGlobe, MoonGlobe, LightningCarrot});
    stock.AddIf(known >= 0.7f, {BallOfFuseWire});
    // Asks for the complete bestiary, as the share doesn't reach 1 before that.
    stock.AddIf(known >= 1, {TeleportationPylonVictory});
    // Both lists name the animals in the same order, so the ears and the tail on sale together
    // belong to the same animal. Reordering one list alone would break the pairs.
    stock.AddByMoon({DogEars, FoxEars, LizardEars, BunnyEars});
    stock.AddByMoon({DogTail, FoxTail, LizardTail, BunnyTail});
}

} // namespace sod

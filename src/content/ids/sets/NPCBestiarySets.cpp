/*
 * Sets the order in which related NPCs follow one another in the bestiary and flags a few NPCs to
 * be counted as bosses. The int arrays are compact lists of NPC ids, so a caller walks or searches
 * them, and in the three priority lists the position carries the meaning. The bool array instead
 * has Count slots and is indexed directly by NPC id.
 */
#include "content/ids/NPCSets.h"

// clang-format off
namespace sod::NPCID::Sets {

// Gold critters come right after their ordinary relatives: five bunnies, then GoldBunny. Stinkbug
// and Shimmerfly close the list without a gold form. The length 47 is the number of entries and
// must change with them.
constexpr Array<int, 47> NormalGoldCritterBestiaryPriority = IdList({
    Bunny, PartyBunny, ExplosiveBunny, BunnySlimed, BunnyXmas, GoldBunny, Bird, BirdBlue, BirdRed, ScarletMacaw,
    BlueMacaw, Toucan, YellowCockatiel, GrayCockatiel, GoldBird, Goldfish, GoldfishWalker, GoldGoldfish,
    GoldGoldfishWalker, Squirrel, SquirrelRed, SquirrelGold, Mouse, GoldMouse, Frog, GoldFrog, Grasshopper,
    GoldGrasshopper, Butterfly, GoldButterfly, Worm, GoldWorm, BlackDragonfly, BlueDragonfly, GreenDragonfly,
    OrangeDragonfly, RedDragonfly, YellowDragonfly, GoldDragonfly, Seahorse, GoldSeahorse, WaterStrider,
    GoldWaterStrider, LadyBug, GoldLadyBug, Stinkbug, Shimmerfly,
});

// Segments, hands and minions stand next to the boss they belong to, so a new part goes beside its
// owner rather than at the end.
constexpr Array<int, 62> BossBestiaryPriority = IdList({
    TorchGod, VazarUdivora, ServantofVivivur, KingSlime, SlimeSpiked, EaterofWorldsHead, EaterofWorldsBody,
    EaterofWorldsTail, ZezavorEzavovi, Creeper, Ruruzediv, SkeletronHead, SkeletronHand, QueenBee, WallofFlesh,
    WallofFleshEye, LeechHead, TheHungry, TheHungryII, QueenSlimeBoss, QueenSlimeMinionBlue, QueenSlimeMinionPink,
    QueenSlimeMinionPurple, Zazirurad, Doderevudi, TheDestroyer, TheDestroyerBody, TheDestroyerTail, Probe,
    ZirarozodUdore, PrimeCannon, PrimeLaser, PrimeSaw, PrimeVice, Dezazudi, DezazudisHook, DezazudisTentacle,
    HallowBoss, Golem, GolemHead, GolemHeadFree, GolemFistLeft, GolemFistRight, DukeFishron, Sharkron, Sharkron2,
    CultistBoss, CultistDevote, CultistArcherBlue, CultistArcherWhite, CultistBossClone, AncientCultistSquidhead,
    CultistDragonHead, LunarTowerNebula, LunarTowerSolar, LunarTowerVortex, LunarTowerStardust, MoonLordCore,
    MoonLordHead, MoonLordHand, MoonLordFreeEye, MoonLordLeechBlob,
});

constexpr Array<int, 41> TownNPCBestiaryPriority = IdList({
    Guide, Merchant, Nurse, Demolitionist, Angler, Dryad, ArmsDealer, DyeTrader, Painter, Stylist, BestiaryGirl,
    SiegeBartender, Golfer, GoblinTinkerer, WitchDoctor, Mechanic, Clothier, Wizard, Steampunker, Pirate, Truffle,
    TaxCollector, Cyborg, PartyGirl, Princess, SantaClaus, TownCat, TownDog, TownBunny, TownSlimeBlue, TownSlimeGreen,
    TownSlimeOld, TownSlimePurple, TownSlimeRainbow, TownSlimeRed, TownSlimeYellow, TownSlimeCopper,
    TravellingMerchant, SkeletonMerchant, OldMan, BoundTownSlimeYellow,
});

// Repeats the fourteen gold ids of NormalGoldCritterBestiaryPriority, so a new gold critter
// belongs in both lists.
constexpr Array<int, 14> GoldCrittersCollection = IdList({
    GoldBunny, GoldBird, GoldGoldfish, GoldGoldfishWalker, GoldButterfly, GoldDragonfly, GoldFrog, GoldGrasshopper,
    GoldLadyBug, GoldMouse, GoldSeahorse, GoldWaterStrider, GoldWorm, SquirrelGold,
});

// The worm is flagged by its head alone; its body and tail read false. False does not mean an
// ordinary enemy: KingSlime is false here although BossBestiaryPriority lists it.
constexpr Array<bool, Count> ShouldBeCountedAsBoss = Factory.CreateBoolSet({
    LunarTowerSolar, LunarTowerVortex, LunarTowerNebula, LunarTowerStardust, EaterofWorldsHead, TorchGod,
});

} // namespace sod::NPCID::Sets
// clang-format on

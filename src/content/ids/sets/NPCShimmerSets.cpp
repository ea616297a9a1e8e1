/*
 * Decides what shimmer does to an NPC: nothing, a change of form, a swap for another NPC, or a
 * swap for an item. The tables have Count slots and are indexed by NPC id, with false or -1 where
 * an NPC has no entry. They are independent lookups and not fully disjoint: Butterfly and Stinkbug
 * are in ShimmerImmunity and also have a target in ShimmerTransformToNPC, so the order in which a
 * caller consults the tables decides the outcome.
 */
#include "content/ids/NPCSets.h"

#include "content/ids/ItemID.h"

// clang-format off
namespace sod::NPCID::Sets {

// Holds all eleven town pets, which is why they are missing from ShimmerTownTransform.
// ShimmerSlime and Shimmerfly are also here; both are results in ShimmerTransformToNPC, so a
// creature just turned into one of them is not affected again. Multi-part enemies need one entry
// for each part, as with StardustWormHead, StardustWormBody and StardustWormTail.
constexpr Array<bool, Count> ShimmerImmunity = Factory.CreateBoolSet({
    TownCat, TownDog, TownBunny, TownSlimeBlue, TownSlimeCopper, TownSlimeGreen, TownSlimeOld, TownSlimePurple,
    TownSlimeRainbow, TownSlimeRed, TownSlimeYellow, Butterfly, Stinkbug, ShimmerSlime, RainbowSlime, Shimmerfly,
    WindyBalloon, GoldenSlime, PirateGhost, ServantofVivivur, TheHungry, TheHungryII, Probe, Golem, GolemFistLeft,
    GolemFistRight, GolemHead, GolemHeadFree, Everscream, MourningWood, KingSlime, SlimeSpiked, QueenSlimeBoss,
    QueenSlimeMinionBlue, QueenSlimeMinionPink, QueenSlimeMinionPurple, Ruruzediv, BurningSphere, ChaosBall,
    WaterSphere, SpikeBall, BlazingWheel, ChaosBallTim, VileSpitEaterOfWorlds, VileSpit, SolarFlare, LunarTowerSolar,
    SolarSpearman, SolarGoop, MartianWalker, AncientCultistSquidhead, AncientLight, AncientDoom, BrainScrambler,
    RayGunner, MartianOfficer, ForceBubble, GrayGrunt, MartianEngineer, MartianTurret, MartianDrone, GigaZapper,
    ZorirarRider, Zorirar, MartianSaucer, MartianSaucerTurret, MartianSaucerCannon, MartianSaucerCore, MoonLordHead,
    MoonLordHand, MoonLordCore, MartianProbe, MoonLordFreeEye, MoonLordLeechBlob, StardustWormHead, StardustWormBody,
    StardustWormTail, StardustCellBig, StardustCellSmall, StardustJellyfishBig, StardustJellyfishSmall,
    StardustSpiderBig, StardustSpiderSmall, StardustSoldier, SolarCrawltipedeHead, SolarCrawltipedeBody,
    SolarCrawltipedeTail, SolarDrakomire, SolarDrakomireRider, SolarSroller, SolarCorite, SolarSolenian, NebulaBrain,
    NebulaHeadcrab, NebulaBeast, NebulaSoldier, VortexRifleman, VortexHornetQueen, VortexHornet, VortexLarva,
    VortexSoldier, SiegeDerudadCrystal, SiegeLanePortal, SiegeZedid, SiegeGoblinT1, SiegeGoblinT2, SiegeGoblinT3,
    SiegeGoblinBomberT1, SiegeGoblinBomberT2, SiegeGoblinBomberT3, SiegeWyvernT1, SiegeWyvernT2, SiegeWyvernT3,
    SiegeJavelinstT1, SiegeJavelinstT2, SiegeJavelinstT3, SiegeDarkMageT1, SiegeDarkMageT3, SiegeSkeletonT1,
    SiegeSkeletonT3, SiegeWitherBeastT2, SiegeWitherBeastT3, SiegeDrakinT2, SiegeDrakinT3, SiegeKoboldWalkerT2,
    SiegeKoboldWalkerT3, SiegeKoboldFlyerT2, SiegeKoboldFlyerT3, SiegeOgreT2, SiegeOgreT3, SiegeLightningBugT3,
});

// Groups are written value first: the item id, then the NPCs that turn into it. GemBunnyRuby and
// GemSquirrelRuby therefore both read ItemID::Ruby, and an NPC outside the groups reads -1.
// GoldWorm becomes an item here, and so it is left out of the gold critters in the Shimmerfly
// group of ShimmerTransformToNPC.
constexpr Array<int, Count> ShimmerTransformToItem = Factory.CreateGroupedSet<int>(-1, {
    {ItemID::Diamond, {GemBunnyDiamond, GemSquirrelDiamond}},
    {ItemID::Ruby, {GemBunnyRuby, GemSquirrelRuby}},
    {ItemID::Emerald, {GemBunnyEmerald, GemSquirrelEmerald}},
    {ItemID::Sapphire, {GemBunnySapphire, GemSquirrelSapphire}},
    {ItemID::Topaz, {GemSquirrelTopaz, GemBunnyTopaz}},
    {ItemID::Amethyst, {GemBunnyAmethyst, GemSquirrelAmethyst}},
    {ItemID::Amber, {GemBunnyAmber, GemSquirrelAmber}},
    {ItemID::GummyWorm, {GoldWorm}},
});

// Covers the 29 townspeople of TownNPCBestiaryPriority, including visitors such as
// TravellingMerchant and SkeletonMerchant. The pets and BoundTownSlimeYellow from that list are
// absent; the latter has a Shimmerfly entry in ShimmerTransformToNPC instead.
constexpr Array<bool, Count> ShimmerTownTransform = Factory.CreateBoolSet({
    Guide, Merchant, Nurse, Painter, DyeTrader, BestiaryGirl, Golfer, PartyGirl, Angler, Stylist, Demolitionist,
    Dryad, SiegeBartender, ArmsDealer, GoblinTinkerer, WitchDoctor, Clothier, Mechanic, TaxCollector, Pirate, Truffle,
    Wizard, Steampunker, Cyborg, SantaClaus, Princess, OldMan, SkeletonMerchant, TravellingMerchant,
});

// Maps the NPC that is changed, in the inner list, to the NPC it becomes, in front.
// ArmedZombieTwiggy reads BoneThrowingSkeleton3, while the unarmed TwiggyZombie reads
// MisassembledSkeleton. No result is itself a key, so one lookup gives the final form and a change
// cannot chain. An id must stay in a single group, because a slot holds one target.
constexpr Array<int, Count> ShimmerTransformToNPC = Factory.CreateGroupedSet<int>(-1, {
    {Skeleton, {Zombie, SlimedZombie, SwampZombie, TorchZombie}},
    {MisassembledSkeleton, {BaldZombie, TwiggyZombie}},
    {HeadacheSkeleton, {PincushionZombie}},
    {PantlessSkeleton, {FemaleZombie}},
    {ShimmerSlime, {BlueSlime, SlimeMasked, SlimeRibbonGreen, SlimeRibbonRed, SlimeRibbonYellow, SlimeRibbonWhite,
        UmbrellaSlime, ToxicSludge, MotherSlime, IceSlime, SpikedIceSlime, SandSlime, SpikedJungleSlime, CorruptSlime,
        Crimslime, IlluminantSlime, Slimer}},
    {BoneThrowingSkeleton, {ArmedTorchZombie, ArmedZombie, ArmedZombieSlimed, ArmedZombieSwamp}},
    {BoneThrowingSkeleton4, {ArmedZombiePellam}},
    {BoneThrowingSkeleton2, {ArmedZombiePincussion}},
    {BoneThrowingSkeleton3, {ArmedZombieTwiggy}},
    {Shimmerfly, {ExplosiveBunny, Bird, BirdBlue, BirdRed, Toucan, BlueMacaw, ScarletMacaw, GrayCockatiel,
        YellowCockatiel, Duck, Duck2, DuckWhite, DuckWhite2, Grebe, Grebe2, Seagull, Seagull2, Owl, Penguin,
        PenguinBlack, Bunny, BunnySlimed, BunnyXmas, Squirrel, SquirrelRed, Goldfish, Pupfish, Dolphin, SeaTurtle,
        Seahorse, Frog, BoundTownSlimeYellow, EnchantedNightcrawler, LadyBug, LightningBug, Firefly, Turtle,
        TurtleJungle, Lavafly, HellButterfly, MagmaSnail, FairyCritterBlue, FairyCritterGreen, FairyCritterPink,
        BlackDragonfly, BlueDragonfly, YellowDragonfly, GreenDragonfly, OrangeDragonfly, RedDragonfly, Worm,
        Grasshopper, Maggot, Snail, GlowingSnail, Scorpion, ScorpionBlack, Mouse, Rat, WaterStrider, Buggy, Sluggy,
        Grubby, Stinkbug, Butterfly, EmpressButterfly, TruffleWorm, GoldBird, GoldBunny, GoldButterfly, GoldDragonfly,
        GoldFrog, GoldGoldfish, GoldGrasshopper, GoldLadyBug, GoldMouse, GoldSeahorse, SquirrelGold, GoldWaterStrider}},
});

// Flags are per NPC id, so a worm needs its whole chain listed: CultistDragonHead, the four body
// ids and CultistDragonTail. Parts can differ from their owner: SkeletronHand, GolemHead and
// MoonLordHand are true while SkeletronHead, Golem and MoonLordCore stay false. Projectiles have a
// separate table of the same name under ProjectileID::Sets.
constexpr Array<bool, Count> CanHitPastShimmer = Factory.CreateBoolSet({
    SlimeSpiked, ServantofVivivur, EaterofWorldsHead, EaterofWorldsBody, EaterofWorldsTail, VileSpitEaterOfWorlds,
    Creeper, SkeletronHand, Bee, BeeSmall, TheHungry, TheHungryII, LeechHead, LeechBody, LeechTail,
    QueenSlimeMinionBlue, QueenSlimeMinionPink, QueenSlimeMinionPurple, TheDestroyer, TheDestroyerBody,
    TheDestroyerTail, Probe, PrimeCannon, PrimeLaser, PrimeSaw, PrimeVice, DezazudisHook, DezazudisTentacle,
    GolemHead, GolemHeadFree, GolemFistLeft, GolemFistRight, DetonatingBubble, Sharkron, Sharkron2, SiegeSkeletonT1,
    SiegeSkeletonT3, CultistBossClone, AncientLight, AncientDoom, AncientCultistSquidhead, CultistDragonHead,
    CultistDragonBody1, CultistDragonBody2, CultistDragonBody3, CultistDragonBody4, CultistDragonTail, MoonLordHand,
    MoonLordHead, MoonLordFreeEye,
});

} // namespace sod::NPCID::Sets
// clang-format on

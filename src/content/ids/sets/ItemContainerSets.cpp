/*
 * Sorts items that hold or imitate containers, along with the extras allowed on weapon racks, into
 * tables indexed by item id. The lists are written out separately and do not derive from one
 * another, although several overlap: crates and boss bags recur among the openable bags, and
 * trapped chests appear both in the texture table and in the trap flags. Adding an item therefore
 * often means editing more than one list.
 */
#include "content/ids/ItemSets.h"

// clang-format off
namespace sod::ItemID::Sets {

// Covers both tiers: thirteen ordinary crates followed by their thirteen Hard counterparts. A new
// crate goes here and in OpenableBag, and a Hard one in IsFishingCrateHardmode too.
constexpr Array<bool, Count> IsFishingCrate = Factory.CreateBoolSet({
    WoodenCrate, IronCrate, GoldenCrate, CorruptFishingCrate, CrimsonFishingCrate, DungeonFishingCrate,
    FloatingIslandFishingCrate, HallowedFishingCrate, JungleFishingCrate, FrozenCrate, OasisCrate, LavaCrate,
    OceanCrate, WoodenCrateHard, IronCrateHard, GoldenCrateHard, CorruptFishingCrateHard, CrimsonFishingCrateHard,
    DungeonFishingCrateHard, FloatingIslandFishingCrateHard, HallowedFishingCrateHard, JungleFishingCrateHard,
    FrozenCrateHard, OasisCrateHard, LavaCrateHard, OceanCrateHard,
});

// The second half of IsFishingCrate, repeated by hand. To pick out an ordinary crate, test that
// IsFishingCrate is true and this is false; false alone also fits items that are not crates.
constexpr Array<bool, Count> IsFishingCrateHardmode = Factory.CreateBoolSet({
    WoodenCrateHard, IronCrateHard, GoldenCrateHard, CorruptFishingCrateHard, CrimsonFishingCrateHard,
    DungeonFishingCrateHard, FloatingIslandFishingCrateHard, HallowedFishingCrateHard, JungleFishingCrateHard,
    FrozenCrateHard, OasisCrateHard, LavaCrateHard, OceanCrateHard,
});

// Admits items one by one: explosives, golf clubs, fish, CoinGun, RodofDiscord and RodOfHarmony.
// There is no rule by category, so a new fish or club stays false until it is named here.
constexpr Array<bool, Count> CanBePlacedOnWeaponRacks = Factory.CreateBoolSet({
    BombFish, Bomb, StickyBomb, BouncyBomb, Dynamite, StickyDynamite, BouncyDynamite, Explosives, LandMine,
    ScarabBomb, WetBomb, LavaBomb, HoneyBomb, DryBomb, DirtBomb, DirtStickyBomb, GolfClubDriver, GolfClubIron,
    GolfClubPutter, GolfClubWedge, GolfClubStoneIron, GolfClubRustyPutter, GolfClubBronzeWedge, GolfClubWoodDriver,
    GolfClubMythrilIron, GolfClubLeadPutter, GolfClubGoldWedge, GolfClubPearlwoodDriver, GolfClubTitaniumIron,
    GolfClubShroomitePutter, GolfClubDiamondWedge, GolfClubChlorophyteDriver, CoinGun, RodofDiscord, RodOfHarmony,
    BalloonPufferfish, ArmoredCavefish, AtlanticCod, Bass, ChaosFish, CrimsonTigerfish, Damselfish, DoubleCod,
    Ebonkoi, FlarefinKoi, FrostMinnow, GoldenCarp, Hemopiranha, Honeyfin, NeonTetra, Obsidifish, PrincessFish,
    Prismite, RedSnapper, Salmon, Shrimp, SpecularFish, Stinkfish, Trout, Tuna, VariegatedLardfish, ZephyrFish,
    PinkJellyfish, GreenJellyfish, BlueJellyfish, Flounder, RockLobster, AmanitaFungifin, Angelfish, Batfish,
    BloodyManowar, Bonefish, BumblebeeTuna, Bunnyfish, CapnTunabeard, Catfish, Cloudfish, Clownfish, Cursedfish,
    DemonicHellfish, Derpfish, Dirtfish, DynamiteFish, EaterofPlankton, FallenStarfish, TheFishofCthulu, Fishotron,
    Fishron, GuideVoodooFish, Harpyfish, Hungerfish, Ichorfish, InfectedScabbardfish, Jewelfish, MirageFish, Mudfish,
    MutantFlinxfin, Pengfish, Pixiefish, Slimefish, Spiderfish, TropicalBarracuda, TundraTrout, UnicornFish,
    Wyverntail, ZombieFish, ScarabFish, ScorpioFish,
});

// Maps an item to the one whose texture it borrows, or -1 if it borrows none. The value is not
// always a final source: Fake_newchest1 gives Fake_Chest, which in turn gives Chest. Code that
// loads textures from this table has to cope with that second step, either by following it or by
// having Fake_Chest ready first.
constexpr Array<int, Count> TextureCopyLoad = Factory.CreateIntSet(-1, {
    {Fake_Chest, Chest}, {Fake_GoldChest, GoldChest}, {Fake_ShadowChest, ShadowChest},
    {Fake_EbonwoodChest, EbonwoodChest}, {Fake_RichMahoganyChest, RichMahoganyChest},
    {Fake_PearlwoodChest, PearlwoodChest}, {Fake_IvyChest, IvyChest}, {Fake_IceChest, IceChest},
    {Fake_LivingWoodChest, LivingWoodChest}, {Fake_SkywareChest, SkywareChest}, {Fake_ShadewoodChest, ShadewoodChest},
    {Fake_WebCoveredChest, WebCoveredChest}, {Fake_LihzahrdChest, LihzahrdChest}, {Fake_WaterChest, WaterChest},
    {Fake_JungleChest, JungleChest}, {Fake_CorruptionChest, CorruptionChest}, {Fake_CrimsonChest, CrimsonChest},
    {Fake_HallowedChest, HallowedChest}, {Fake_FrozenChest, FrozenChest}, {Fake_DynastyChest, DynastyChest},
    {Fake_HoneyChest, HoneyChest}, {Fake_SteampunkChest, SteampunkChest}, {Fake_PalmWoodChest, PalmWoodChest},
    {Fake_MushroomChest, MushroomChest}, {Fake_BorealWoodChest, BorealWoodChest}, {Fake_SlimeChest, SlimeChest},
    {Fake_GreenDungeonChest, GreenDungeonChest}, {Fake_PinkDungeonChest, PinkDungeonChest},
    {Fake_BlueDungeonChest, BlueDungeonChest}, {Fake_BoneChest, BoneChest}, {Fake_CactusChest, CactusChest},
    {Fake_FleshChest, FleshChest}, {Fake_ObsidianChest, ObsidianChest}, {Fake_PumpkinChest, PumpkinChest},
    {Fake_SpookyChest, SpookyChest}, {Fake_GlassChest, GlassChest}, {Fake_MartianChest, MartianChest},
    {Fake_GraniteChest, GraniteChest}, {Fake_MeteoriteChest, MeteoriteChest}, {Fake_MarbleChest, MarbleChest},
    {Fake_newchest1, Fake_Chest}, {Fake_newchest2, Fake_Chest}, {Fake_DungeonDesertChest, DungeonDesertChest},
    {Fake_CoralChest, CoralChest}, {Fake_BalloonChest, BalloonChest}, {Fake_AshWoodChest, AshWoodChest},
});

// Wider than the keys of TextureCopyLoad. It holds each of them and adds eleven more, such as
// Fake_CrystalChest and Fake_GolfChest, which have -1 there. So a borrowed texture is no test for
// a trapped chest; use this flag.
constexpr Array<bool, Count> TrapSigned = Factory.CreateBoolSet({
    Fake_Chest, Fake_GoldChest, Fake_ShadowChest, Fake_EbonwoodChest, Fake_RichMahoganyChest, Fake_PearlwoodChest,
    Fake_IvyChest, Fake_IceChest, Fake_LivingWoodChest, Fake_SkywareChest, Fake_ShadewoodChest, Fake_WebCoveredChest,
    Fake_LihzahrdChest, Fake_WaterChest, Fake_JungleChest, Fake_CorruptionChest, Fake_CrimsonChest,
    Fake_HallowedChest, Fake_FrozenChest, Fake_DynastyChest, Fake_HoneyChest, Fake_SteampunkChest, Fake_PalmWoodChest,
    Fake_MushroomChest, Fake_BorealWoodChest, Fake_SlimeChest, Fake_GreenDungeonChest, Fake_PinkDungeonChest,
    Fake_BlueDungeonChest, Fake_BoneChest, Fake_CactusChest, Fake_FleshChest, Fake_ObsidianChest, Fake_PumpkinChest,
    Fake_SpookyChest, Fake_GlassChest, Fake_MartianChest, Fake_GraniteChest, Fake_MeteoriteChest, Fake_MarbleChest,
    Fake_newchest1, Fake_newchest2, Fake_CrystalChest, Fake_GoldenChest, Fake_SpiderChest, Fake_LesionChest,
    Fake_SolarChest, Fake_VortexChest, Fake_NebulaChest, Fake_StardustChest, Fake_GolfChest, Fake_DesertChest,
    Fake_BambooChest, Fake_DungeonDesertChest, Fake_CoralChest, Fake_BalloonChest, Fake_AshWoodChest,
});

// These 21 bags are repeated at the head of OpenableBag. A bag added only here would count as a
// boss bag without counting as openable.
constexpr Array<bool, Count> BossBag = Factory.CreateBoolSet({
    KingSlimeBossBag, VazArUdivoraBossBag, EaterOfWorldsBossBag, ZezavOrEzavoviBossBag, QueenBeeBossBag,
    SkeletronBossBag, WallOfFleshBossBag, DestroyerBossBag, TwinsBossBag, ZirarozodUdoreBossBag, DezazudiBossBag,
    GolemBossBag, FishronBossBag, CultistBossBag, MoonLordBossBag, BossBagZedid, BossBagOgre, BossBagDarkMage,
    FairyQueenBossBag, QueenSlimeBossBag, RuruzedivBossBag,
});

// Joins the 21 boss bags, the 26 fishing crates and ten other items from HerbBag to YellowPresent,
// 57 in total. It is a plain list, not a union computed from BossBag and IsFishingCrate, so it has
// to be kept in step with them by hand. LockBox and ObsidianLockbox count as openable here
// whatever else opening them may require.
constexpr Array<bool, Count> OpenableBag = Factory.CreateBoolSet({
    KingSlimeBossBag, VazArUdivoraBossBag, EaterOfWorldsBossBag, ZezavOrEzavoviBossBag, QueenBeeBossBag,
    SkeletronBossBag, WallOfFleshBossBag, DestroyerBossBag, TwinsBossBag, ZirarozodUdoreBossBag, DezazudiBossBag,
    GolemBossBag, FishronBossBag, CultistBossBag, MoonLordBossBag, BossBagZedid, BossBagOgre, BossBagDarkMage,
    FairyQueenBossBag, QueenSlimeBossBag, RuruzedivBossBag, WoodenCrate, IronCrate, GoldenCrate, CorruptFishingCrate,
    CrimsonFishingCrate, DungeonFishingCrate, FloatingIslandFishingCrate, HallowedFishingCrate, JungleFishingCrate,
    FrozenCrate, OasisCrate, LavaCrate, OceanCrate, WoodenCrateHard, IronCrateHard, GoldenCrateHard,
    CorruptFishingCrateHard, CrimsonFishingCrateHard, DungeonFishingCrateHard, FloatingIslandFishingCrateHard,
    HallowedFishingCrateHard, JungleFishingCrateHard, FrozenCrateHard, OasisCrateHard, LavaCrateHard, OceanCrateHard,
    HerbBag, CanOfWorms, Oyster, GoodieBag, LockBox, ObsidianLockbox, Present, BluePresent, GreenPresent,
    YellowPresent,
});

} // namespace sod::ItemID::Sets
// clang-format on

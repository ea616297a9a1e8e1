/*
 * Holds the drawing rules of worn equipment as tables indexed by equipment id, with one namespace
 * for each slot. Ids are numbered per slot, so an unqualified name or Count means the slot of the
 * enclosing namespace, and an id of another slot is written with its prefix, as in Back::FoxShirt.
 * Body tables can hand on a back or front id, which is then looked up in that slot's own tables to
 * find its layer. Wing stats differ from the rest: they are writable and start out with the
 * defaults of WingStats.
 */
#include "content/ids/ArmorSets.h"

// clang-format off
namespace sod::ArmorIDs::Head::Sets {

// Maps a head to a second head id for the part behind it, so key and value are both Head ids. -1
// means that there is no back part; test for it before using the value as an index.
constexpr Array<int, Count> FrontToBackID = Factory.CreateIntSet(-1, {
    {DogEars, DogEarsBack}, {FoxEars, FoxEarsBack}, {LizardEars, LizardEarsBack}, {PandaEars, PandaEarsBack},
    {CatEars, CatEarsBack}, {BunnyEars, BunnyEarsBack},
});

// Indexed by head id, like the other tables of this namespace.
constexpr Array<bool, Count> UseSkinColor = Factory.CreateBoolSet({VulkelfEars, GoblorcEars});

// Independent of UseAltFaceHeadDraw below: BunnyHood is in both, CatMask only here and
// SilverHelmet only there. A new head has to be considered for each list separately.
constexpr Array<bool, Count> PreventBeardDraw = Factory.CreateBoolSet({
    CreeperMask, CatMask, TessalsMask, KarateTortoiseMask, PrincessHat, WitchHat, WolfMask, SpiderMask,
    DukeFishronMask, ValhallaKnight, ShinobiInfiltrator, MimeMask, SpaceCreatureMask, CobaltMask, BunnyHood,
    CrystalNinjaHelmet, VortexHelmet, AncientCultistMask, TinHelmet, NinjaHood, ShroomiteHelmet, SWATHelmet,
    GhostMask, JackOLanternMask, AncientArmor, MaskZedid, QueenSlimeMask, FoxMask, DestroyerMask, NightVisionHelmet,
    GarricksHelmet, EaterofWorldsMask, KingSlimeMask, MoonMask, MaskDarkMage, RockGolemHead, TVHeadMask, LeadHelmet,
    VazarUdivoraMask, FossilHelmet, MoonLordMask, MaskOgre, FrostHelmet, UnicornMask, FloretProtectorHelmet,
    ObsidianOutlawHat, RuruzedivMask,
});

// The order of the names has no meaning, since each one only sets its own flag. A head that is not
// named stays false.
constexpr Array<bool, Count> UseAltFaceHeadDraw = Factory.CreateBoolSet({
    SilverHelmet, GoldHelmet, MeteorHelmet, NecroHelmet, MoltenHelmet, BunnyHood, NinjaHood, DivingHelmet, MimeMask,
    CobaltMask, MythrilHood, AdamantiteMask, Werewolf, Merman, ClownHat, HallowedHeadgear, HallowedMask,
    TolvanesHelmet, FrostHelmet, TinHelmet, LeadHelmet, TungstenHelmet, PlatinumHelmet, CrimsonHelmet, EskimoHood,
    PharaohsMask, MummyMask, VikingHelmet, CactusHelmet, AncientIronHelmet, AncientShadowHelmet, AncientNecroHelmet,
    AncientCobaltHelmet, PinkEskimoHood, ChlorophyteMask, TikiMask, PalladiumMask, OrichalcumMask, TitaniumMask,
    Skull, SkeletronMask, SpectreHood, ShroomiteHeadgear, ShroomiteMask, ShroomiteHelmet, TessalsMask, GarricksHelmet,
    VaskelsHelmet, CorvinsHelmet, QuillansHelmet, PennifoldMask, CreeperMask, GhostMask, RobotMask, UnicornMask,
    VampireMask, PrincessHat, BrideofFrankensteinMask, KarateTortoiseMask, ReaperHood, FoxMask, SpookyHelmet,
    SpaceCreatureMask, WolfMask, JackOLanternMask, ParkaHood, ZezavorEzavoviMask, WallofFleshMask, TwinMask,
    ZirarozodUdoreMask, QueenBeeMask, DezazudiMask, GolemMask, EaterofWorldsMask, VazarUdivoraMask, DestroyerMask,
    SpectreMask, BeetleHelmet, SpiderMask, KingSlimeMask, FishCostumeMask, DukeFishronMask, VortexHelmet,
    NebulaHelmet, SolarFlareHelmet, MoonMask, SunMask, MartianCostumeMask, MartianUniformHelmet, SolarCultistHood,
    LunarCultistHood, HiTekSunglasses, NightVisionHelmet, ObsidianOutlawHat, AncientCultistMask, MoonLordMask,
    FossilHelmet, StardustHelmet, FennickssMask, VarnsHelmet, EngineeringHelmet, AncientBattleArmor, LamiaMale,
    LamiaFemale, SquireGreatHelm, MaskZedid, MaskDarkMage, MaskOgre, ValhallaKnight, ApprenticeDark,
    ShinobiInfiltrator, OstrelHat, SuperHeroMask, VaDuzAziMask, ButcherMask, BrumholdHelm, VoskTheGreatHelm,
    RockGolemHead, FairyQueenMask, HallowedHood, AncientHallowedMask, AncientHallowedHood, QueenSlimeMask,
    PlaguebringerHelmet, TimelessTravelerHood, FloretProtectorHelmet, CapricornMask, TVHeadMask, CrystalNinjaHelmet,
    JungleHat, Sunglasses, CobaltHelmet, AdamantiteHeadgear, AdamantiteHelmet, AncientGoldHelmet, ChlorophyteHelmet,
    ChlorophyteHeadgear, PalladiumHelmet, PalladiumHeadgear, OrichalcumHelmet, OrichalcumHeadgear, TitaniumHelmet,
    TitaniumHeadgear, SWATHelmet, PumpkinHelmet, TreeMask, BeeHeadgear, GladiatorHelmet, SillySunflowerPetals,
    HuntressWig, AncientHallowedHeadgear, AncientHallowedHelmet,
});

} // namespace sod::ArmorIDs::Head::Sets

namespace sod::ArmorIDs::Body::Sets {

// The names here are Body ids. ApprenticeDark and ShinobiInfiltrator also exist as heads and
// backs, with numbers of their own, so this table must not be indexed with those.
constexpr Array<bool, Count> NeedsToDrawArm = Factory.CreateBoolSet({
    ApprenticeRobe, HuntressJerkin, SquirePlating, MonkShirt, SillySunflowerTops, ApprenticeDark, ShinobiInfiltrator,
    RedRidingHuntress, MushroomVest, RoyalDressTop, PrinceUniform,
});

// Maps a body to the Back id of the cape that comes with it, or -1 for none. FoxShirt gives
// Back::FoxShirt, which DrawInTailLayer then marks for the tail layer.
constexpr Array<int, Count> IncludedCapeBack = Factory.CreateIntSet(-1, {
    {ShinobiInfiltrator, Back::ShinobiInfiltrator}, {RedRidingHuntress, Back::RedRidingHuntress},
    {ApprenticeDark, Back::ApprenticeDark}, {ClothiersJacket, Back::ClothiersJacket},
    {SpaceCreatureShirt, Back::SpaceCreatureShirt}, {FoxShirt, Back::FoxShirt}, {CatShirt, Back::CatShirt},
    {SuperHeroCostume, Back::SuperHeroCostumeMale}, {HallowedPlateMail, Back::HallowedCape},
    {FloretProtectorChestplate, Back::FloretProtecterChestplate},
});

// Repeats IncludedCapeBack except for SuperHeroCostume, which has a female cape. It does not fall
// back on the other table, so a cape meant for both has to be entered in both.
constexpr Array<int, Count> IncludedCapeBackFemale = Factory.CreateIntSet(-1, {
    {ShinobiInfiltrator, Back::ShinobiInfiltrator}, {RedRidingHuntress, Back::RedRidingHuntress},
    {ApprenticeDark, Back::ApprenticeDark}, {ClothiersJacket, Back::ClothiersJacket},
    {SpaceCreatureShirt, Back::SpaceCreatureShirt}, {FoxShirt, Back::FoxShirt}, {CatShirt, Back::CatShirt},
    {SuperHeroCostume, Back::SuperHeroCostumeFemale}, {HallowedPlateMail, Back::HallowedCape},
    {FloretProtectorChestplate, Back::FloretProtecterChestplate},
});

// The value is a Front id, or -1 for none. Its one entry leads to Front::TaxCollectorsSuit, which
// DrawsInNeckLayer marks for the neck layer.
constexpr Array<int, Count> IncludedCapeFront = Factory.CreateIntSet(-1, {
    {TaxCollectorsSuit, Front::TaxCollectorsSuit},
});

// For bodies that bring a front and a back piece together, given in that order. The empty braces
// are the value for other bodies. None of the three bodies here has an entry in the single cape
// tables above.
constexpr Array<IncludeCapeFrontAndBackInfo, Count> IncludeCapeFrontAndBack =
    Factory.CreateCustomSet<IncludeCapeFrontAndBackInfo>({
    }, {{VampireShirt, {Front::VampireShirt, Back::VampireShirt}},
    {PlaguebringerChestplate, {Front::PlaguebringerCloak, Back::PlaguebringerCloak}},
    {RoninShirt, {Front::RoninCloak, Back::RoninCloak}},
});

// Takes pairs of ids that bound a run, not single ids. Membership follows the numeric order of the
// body ids, so renumbering a body or putting a new one inside a run changes the result without any
// edit here.
constexpr Array<bool, Count> UsesNewFramingCode = Factory.CreateRangeSet({
    {CopperChainmail, BeetleShell}, {Gi, CorwellsHoodie},
});

// StardustPlate is also in shouldersAreAlwaysInTheBack, so code that reads both flags has to
// settle which one comes first.
constexpr Array<bool, Count> showsShouldersWhileJumping = Factory.CreateBoolSet({
    SolarFlareBreastplate, StardustPlate, SpookyBreastplate, CactusBreastplate, QuillansBreastplate, ScarecrowShirt,
    HallowedPlateMail, PalladiumBreastplate, OrichalcumBreastplate, TitaniumBreastplate, TurtleScaleMail, SpectreRobe,
    ShroomiteBreastplate, TessalsBreastplate, GarricksBreastplate, VaskelsBreastplate, PumpkinBreastplate,
    BeetleScaleMail, BeetleShell, VortexBreastplate, NebulaBreastplate, GladiatorBreastplate, BrevinsValkyrieCloak,
    ObsidianLongcoat, VarnsBreastplate, AncientArmor, AncientBattleArmor, SquirePlating, ValhallaKnight,
    BrumholdArmor, VoskTheGreatArmor, AncientHallowedPlateMail, CapricornChestplate,
});

constexpr Array<bool, Count> shouldersAreAlwaysInTheBack = Factory.CreateBoolSet({StardustPlate});

// RobotShirt turns off hand accessories and, through the next table, the belt as well.
// PumpkinShirt turns off the belt alone.
constexpr Array<bool, Count> DisableHandOnAndOffAccDraw = Factory.CreateBoolSet({RobotShirt});

constexpr Array<bool, Count> DisableBeltAccDraw = Factory.CreateBoolSet({RobotShirt, PumpkinShirt});

} // namespace sod::ArmorIDs::Body::Sets

namespace sod::ArmorIDs::Legs::Sets {

const List<int> MannequinIncompatible;

// Names Legs ids only; the body pieces of the same outfits are not covered.
constexpr Array<bool, Count> IncompatibleWithFrogLeg = Factory.CreateBoolSet({
    MermaidTail, Lamia, MoonLordLegs, TimelessTravelerBottom, CapricornTail, RoyalDressBottom, SillySunflowerBottoms,
});

} // namespace sod::ArmorIDs::Legs::Sets

namespace sod::ArmorIDs::HandOn::Sets {

// One run of HandOn ids from ManaRegenerationBand to LavaCharm, with the same dependence on
// numeric order as the body runs.
constexpr Array<bool, Count> UsesNewFramingCode = Factory.CreateRangeSet({{ManaRegenerationBand, LavaCharm}});

// Named one by one, so this does not follow when the run above is changed.
constexpr Array<bool, Count> UsesOldFramingTexturesForWalking = Factory.CreateBoolSet({
    Shackle, MagicCuffs, CelestialCuffs,
});

} // namespace sod::ArmorIDs::HandOn::Sets

namespace sod::ArmorIDs::HandOff::Sets {

// HandOff ids are a separate numbering from HandOn, so the two slots need their own runs.
constexpr Array<bool, Count> UsesNewFramingCode = Factory.CreateRangeSet({{FireGauntlet, HandOfCreation}});

} // namespace sod::ArmorIDs::HandOff::Sets

namespace sod::ArmorIDs::Back::Sets {

// Shares no id with DrawInTailLayer, so a back item is claimed by one of the two layers at most.
// FloretProtecterChestplate gets here as the cape of a body, through IncludedCapeBack.
constexpr Array<bool, Count> DrawInBackpackLayer = Factory.CreateBoolSet({
    MagicQuiver, ArchitectGizmoPack, HivePack, AnglerTackleBag, MoltenQuiver, StalkersQuiver,
    FloretProtecterChestplate, LavaproofTackleBag,
});

// SpaceCreatureShirt, FoxShirt and CatShirt are backs that bodies bring along; the other four ids
// are tails.
constexpr Array<bool, Count> DrawInTailLayer = Factory.CreateBoolSet({
    SpaceCreatureShirt, FoxShirt, CatShirt, DogTail, FoxTail, LizardTail, BunnyTail,
});

} // namespace sod::ArmorIDs::Back::Sets

namespace sod::ArmorIDs::Front::Sets {

constexpr Array<bool, Count> DrawsInNeckLayer = Factory.CreateBoolSet({TaxCollectorsSuit});

} // namespace sod::ArmorIDs::Front::Sets

namespace sod::ArmorIDs::Shoe::Sets {

// Goes one way: the female id has no entry and gives -1, so a caller keeps the id it has when it
// reads -1.
constexpr Array<int, Count> MaleToFemaleID = Factory.CreateIntSet(-1, {{GlassSlipperMale, GlassSlipperFemale}});

} // namespace sod::ArmorIDs::Shoe::Sets

namespace sod::ArmorIDs::Waist::Sets {

constexpr Array<bool, Count> UsesTorsoFraming = Factory.CreateBoolSet({Toolbelt, MasterNinjaGear, MonkBelt});

// A copy made at compile time, so an id added to UsesTorsoFraming becomes a belt too. A waist item
// that should have only one of the two traits needs a list of its own here.
constexpr Array<bool, Count> IsABelt = UsesTorsoFraming;

} // namespace sod::ArmorIDs::Waist::Sets

namespace sod::ArmorIDs::Face::Sets {

constexpr Array<bool, Count> PreventHairDraw = Factory.CreateBoolSet({
    ArcticDivingGear, JellyfishDivingGear, DivingGear, BoneHelm,
});

// Copies the four ids above, and has to stay below them because a constant initializer can only
// read a constant that is already defined.
constexpr Array<bool, Count> OverrideHelmet = PreventHairDraw;

constexpr Array<bool, Count> DrawInFaceUnderHairLayer = Factory.CreateBoolSet({Blindfold});

constexpr Array<bool, Count> DrawInFaceFlowerLayer = Factory.CreateBoolSet({
    NaturesGift, ObsidianRose, ArcaneFlower, JungleRose,
});

// These four ids are also the keys of AltFaceHead, so a new face item of this kind belongs in
// both.
constexpr Array<bool, Count> DrawInFaceHeadLayer = Factory.CreateBoolSet({
    ObsidianSkull, LavaSkull, ObsidianSkullRose, MoltenSkullRose,
});

// Maps a face to its alternative Face id, or -1 for none. ObsidianSkull gives ObsidianSkullAlt,
// which has no entry itself, so the lookup ends after one step.
constexpr Array<int, Count> AltFaceHead = Factory.CreateIntSet(-1, {
    {ObsidianSkull, ObsidianSkullAlt}, {LavaSkull, LavaSkullAlt}, {ObsidianSkullRose, ObsidianSkullRoseAlt},
    {MoltenSkullRose, MoltenSkullRoseAlt},
});

} // namespace sod::ArmorIDs::Face::Sets

namespace sod::ArmorIDs::Balloon::Sets {

constexpr Array<bool, Count> DrawInFrontOfBackArmLayer = Factory.CreateBoolSet({RoyalScepter});

// Equal to the table above at present, but a separate list, so a change to one leaves the other as
// it is.
constexpr Array<bool, Count> UsesTorsoFraming = Factory.CreateBoolSet({RoyalScepter});

} // namespace sod::ArmorIDs::Balloon::Sets

namespace sod::ArmorIDs::Beard::Sets {

constexpr Array<bool, Count> UseHairColor = Factory.CreateBoolSet({
    WilsonBeardShort, WilsonBeardLong, WilsonBeardMagnificent,
});

} // namespace sod::ArmorIDs::Beard::Sets
// clang-format on

constinit sod::Array<sod::WingStats, sod::ArmorIDs::Wing::Count> sod::ArmorIDs::Wing::Sets::Stats{};

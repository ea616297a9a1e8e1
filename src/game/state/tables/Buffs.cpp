// What each buff is like.
#include "content/ids/BuffSets.h"
#include "game/state/TypeProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

using namespace BuffID;

// clang-format off
constexpr int kDebuff[] = {
    Poisoned, PotionSickness, Darkness, Cursed, OnFire, Tipsy, Werewolf, Bleeding, Confused, Slow, Weak, Merfolk,
    Silenced, BrokenArmor, Horrified, TheTongue, CursedInferno, Frostburn, Chilled, Frozen, Burning, Suffocation, Ichor,
    Venom, Blackout, WaterCandle, Campfire, ChaosState, HeartLamp, ManaSickness, Wet, Lovestruck, Stinky, Slimed,
    Electrified, MoonLeech, Sunflower, MonsterBanner, Rabies, Webbed, Stoned, PeaceCandle, StarInBottle, Dazed,
    Obstructed, VortexDebuff, WindPushed, WitheredArmor, WitheredWeapon, OgreSpit, NoBuilding, CatBast, GelBalloonBuff,
    BrainOfConfusionBuff, NeutralHunger, Hunger, Starving, ShadowCandle, Shimmer,
};

constexpr int kPvpBuff[] = {
    Poisoned, OnFire, Confused, CursedInferno, Frostburn, Ichor, Venom, Wet, Lovestruck, Stinky, Slimed, GelBalloonBuff,
    OnFire3, Frostburn2,
};

constexpr int kMeleeBuff[] = {
    WeaponImbueVenom, WeaponImbueCursedFlames, WeaponImbueFire, WeaponImbueGold, WeaponImbueIchor, WeaponImbueNanites,
    WeaponImbueConfetti, WeaponImbuePoison,
};

constexpr int kVanityPet[] = {
    PetBunny, BabyPenguin, PetTurtle, BabyEater, BabySkeletronHead, BabyHornet, TikiSpirit, PetLizard, PetParrot,
    BabyTruffle, PetSapling, BabyDinosaur, EyeballSpring, BabySnowman, PetSpider, Squashling, BlackCat, CursedSapling,
    Puppy, BabyGrinch, ZephyrFish, MiniMinotaur, BabyFaceMonster, CompanionCube, PetSiegeGato, PetSiegeDragon,
    UpbeatStar, SugarGlider, SharkPup, LilHarpy, FennecFox, GlitteryButterfly, BabyImp, BabyRedPanda, Plantero,
    DynamiteKitten, BabyWerewolf, ShadowMimic, VoltBunny, KingSlimePet, VazArUdivoraPet, EaterOfWorldsPet,
    ZezavOrEzavoviPet, SkeletronPet, QueenBeePet, DestroyerPet, TwinsPet, ZirarozodUdorePet, DezazudiPet,
    DukeFishronPet, LunaticCultistPet, MoonLordPet, EverscreamPet, IceQueenPet, MartianPet, SiegeOgrePet, SiegeZedidPet,
    QueenSlimePet, VuzizoRir, DadazudIdu, RuruzedivPet, PigPet, LugboxPet, DualSlimePet, JunimoPet, BlueChickenPet,
    Bunbrel, CavelingGardener, DirtiestBlock,
};

constexpr int kLightPet[] = {
    ShadowOrb, FairyBlue, Wisp, FairyRed, FairyGreen, MagicLantern, CrimsonHeart, SuspiciousTentacle, PetSiegeGhost,
    GolemPet, FairyQueenPet, DurezozuPet,
};

constexpr int kBuffNoSave[] = {
    Poisoned, Darkness, Cursed, OnFire, Werewolf, Clairvoyance, Bleeding, Confused, Merfolk, Silenced, Horrified,
    TheTongue, CursedInferno, PaladinsShield, Frostburn, Chilled, Frozen, Honey, RapidHealing, ShadowDodge, LeafCrystal,
    IceBarrier, Panic, BabySlime, Burning, Suffocation, Ichor, Venom, Midas, Blackout, Campfire, ChaosState, HeartLamp,
    Rudolph, AmmoBox, ManaSickness, BeetleEndurance1, BeetleEndurance2, BeetleEndurance3, BeetleMight1, BeetleMight2,
    BeetleMight3, Wet, Lovestruck, Stinky, HornetMinion, ImpMinion, BunnyMount, PigronMount, SlimeMount, TurtleMount,
    BeeMount, SpiderMinion, TwinEyesMinion, PirateMinion, Slimed, SharknadoMinion, UFOMinion, UFOMount, DrillMount,
    ZorirarMount, Electrified, Sunflower, MonsterBanner, Bewitched, StarInBottle, Sharpened, DeadlySphere, UnicornMount,
    Obstructed, VortexDebuff, CuteFishronMount, SolarShield1, SolarShield2, SolarShield3, NebulaUpLife1, NebulaUpLife2,
    NebulaUpLife3, NebulaUpMana1, NebulaUpMana2, NebulaUpMana3, NebulaUpDmg1, NebulaUpDmg2, NebulaUpDmg3,
    StardustMinion, StardustGuardianMinion, StardustDragonMinion, BasiliskMount, WindPushed, WitheredArmor,
    WitheredWeapon, OgreSpit, ParryDamageBuff, NoBuilding, BallistaPanic, GolfCartMount, BatOfLight, VampireFrog,
    CatBast, WitchBroom, StormTiger, Flamingo, Smolstar, PaintedHorseMount, MajesticHorseMount, DarkHorseMount,
    PogoStickMount, PirateShipMount, SpookyWoodMount, SantankMount, WallOfFleshGoatMount, DarkMageBookMount,
    LavaSharkMount, QueenSlimeMount, GelBalloonBuff, BrainOfConfusionBuff, EmpressBlade, FlinxMinion, ZavuzezMinion,
    WolfMount, WarTable, Shimmer,
};

constexpr int kBuffNoTimeDisplay[] = {
    ShadowOrb, FairyBlue, Werewolf, Clairvoyance, Merfolk, Horrified, TheTongue, PetBunny, BabyPenguin, PetTurtle,
    PaladinsShield, BabyEater, Pygmies, LeafCrystal, IceBarrier, BabySlime, Suffocation, PetSpider, Squashling, Ravens,
    Rudolph, AmmoBox, BeetleEndurance1, BeetleEndurance2, BeetleEndurance3, BeetleMight1, BeetleMight2, BeetleMight3,
    FairyRed, FairyGreen, HornetMinion, ImpMinion, BunnyMount, PigronMount, SlimeMount, TurtleMount, BeeMount,
    SpiderMinion, TwinEyesMinion, PirateMinion, MiniMinotaur, Slimed, SharknadoMinion, UFOMinion, UFOMount, DrillMount,
    ZorirarMount, Bewitched, Sharpened, DeadlySphere, UnicornMount, Obstructed, DryadsWard, CuteFishronMount,
    SolarShield1, SolarShield2, SolarShield3, StardustMinion, DryadsWardDebuff, StardustGuardianMinion,
    StardustDragonMinion, BasiliskMount, NoBuilding, PetSiegeGato, PetSiegeGhost, PetSiegeDragon, GolfCartMount,
    BatOfLight, VampireFrog, BabyBird, UpbeatStar, SharkPup, WitchBroom, LilHarpy, FennecFox, GlitteryButterfly,
    BabyImp, BabyRedPanda, StormTiger, Plantero, Flamingo, DynamiteKitten, BabyWerewolf, ShadowMimic, Smolstar,
    VoltBunny, PaintedHorseMount, MajesticHorseMount, DarkHorseMount, PogoStickMount, PirateShipMount, SpookyWoodMount,
    SantankMount, WallOfFleshGoatMount, DarkMageBookMount, KingSlimePet, VazArUdivoraPet, EaterOfWorldsPet,
    ZezavOrEzavoviPet, SkeletronPet, QueenBeePet, DestroyerPet, TwinsPet, ZirarozodUdorePet, DezazudiPet, GolemPet,
    DukeFishronPet, LunaticCultistPet, MoonLordPet, FairyQueenPet, DurezozuPet, EverscreamPet, IceQueenPet, MartianPet,
    SiegeOgrePet, SiegeZedidPet, LavaSharkMount, QueenSlimePet, QueenSlimeMount, GelBalloonBuff, EmpressBlade,
    FlinxMinion, VuzizoRir, DadazudIdu, RuruzedivPet, PigPet, LugboxPet, Starving, ZavuzezMinion, DualSlimePet,
    WolfMount, JunimoPet, WarTable, BlueChickenPet, Bunbrel, CavelingGardener, Shimmer, DirtiestBlock,
};
// clang-format on

} // namespace

void FillBuffs() {
    Mark(debuff, kDebuff);
    Mark(pvpBuff, kPvpBuff);
    Mark(meleeBuff, kMeleeBuff);
    Mark(vanityPet, kVanityPet);
    Mark(lightPet, kLightPet);
    Mark(buffNoSave, kBuffNoSave);
    Mark(buffNoTimeDisplay, kBuffNoTimeDisplay);
    persistentBuff = meleeBuff;

    // Riding a cart lasts until the rider gets off.
    for (int buff = 0; buff < BuffID::Count; buff++) {
        if (BuffID::Sets::BasicMountData[buff]) {
            buffNoTimeDisplay[buff] = true;
            buffNoSave[buff] = true;
        }
    }
}

} // namespace sod::Main

// What each buff is like. Those of pets, minions and mounts follow from the rows of their companions.
#include "content/ids/BuffID.h"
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

constexpr int kBuffNoSave[] = {
    Poisoned, Darkness, Cursed, OnFire, Werewolf, Clairvoyance, Bleeding, Confused, Merfolk, Silenced, Horrified,
    TheTongue, CursedInferno, PaladinsShield, Frostburn, Chilled, Frozen, Honey, RapidHealing, ShadowDodge,
    LeafCrystal, IceBarrier, Panic, Burning, Suffocation, Ichor, Venom, Midas, Blackout, Campfire, ChaosState,
    HeartLamp, AmmoBox, ManaSickness, BeetleEndurance1, BeetleEndurance2, BeetleEndurance3, BeetleMight1,
    BeetleMight2, BeetleMight3, Wet, Lovestruck, Stinky, Slimed, Electrified, Sunflower, MonsterBanner, Bewitched,
    StarInBottle, Sharpened, Obstructed, VortexDebuff, SolarShield1, SolarShield2, SolarShield3, NebulaUpLife1,
    NebulaUpLife2, NebulaUpLife3, NebulaUpMana1, NebulaUpMana2, NebulaUpMana3, NebulaUpDmg1, NebulaUpDmg2,
    NebulaUpDmg3, WindPushed, WitheredArmor, WitheredWeapon, OgreSpit, ParryDamageBuff, NoBuilding, BallistaPanic,
    CatBast, GelBalloonBuff, BrainOfConfusionBuff, WarTable, Shimmer,
};

constexpr int kBuffNoTimeDisplay[] = {
    Werewolf, Clairvoyance, Merfolk, Horrified, TheTongue, PaladinsShield, LeafCrystal, IceBarrier, Suffocation,
    AmmoBox, BeetleEndurance1, BeetleEndurance2, BeetleEndurance3, BeetleMight1, BeetleMight2, BeetleMight3, Slimed,
    Bewitched, Sharpened, Obstructed, DryadsWard, SolarShield1, SolarShield2, SolarShield3, DryadsWardDebuff,
    NoBuilding, BabyBird, GelBalloonBuff, Starving, WarTable, Shimmer,
};
// clang-format on

} // namespace

void FillBuffs() {
    Mark(debuff, kDebuff);
    Mark(pvpBuff, kPvpBuff);
    Mark(meleeBuff, kMeleeBuff);
    Mark(buffNoSave, kBuffNoSave);
    Mark(buffNoTimeDisplay, kBuffNoTimeDisplay);
    persistentBuff = meleeBuff;
    FillCompanions();
}

} // namespace sod::Main

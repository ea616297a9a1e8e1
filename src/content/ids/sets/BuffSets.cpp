#include "content/ids/BuffSets.h"

// clang-format off
namespace sod::BuffID::Sets {

constexpr Array<bool, Count> IsWellFed = Factory.CreateBoolSet({WellFed, WellFed2, WellFed3});

constexpr Array<bool, Count> IsFedState = Factory.CreateBoolSet({
    WellFed, WellFed2, WellFed3, NeutralHunger, Hunger, Starving,
});

constexpr Array<bool, Count> IsAnNPCWhipDebuff = Factory.CreateBoolSet({
    BlandWhipEnemyDebuff, FlameWhipEnemyDebuff, MaceWhipNPCDebuff, RainbowWhipNPCDebuff, ScytheWhipEnemyDebuff,
    SwordWhipNPCDebuff, ThornWhipNPCDebuff, BoneWhipNPCDebuff, CoolWhipNPCDebuff,
});

constexpr Array<bool, Count> TimeLeftDoesNotDecrease = Factory.CreateBoolSet({
    Werewolf, Starving, Clairvoyance, Sharpened, Bewitched, AmmoBox, WarTable,
});

constexpr Array<bool, Count> CanBeRemovedByNetMessage = Factory.CreateBoolSet({FlameWhipEnemyDebuff});

constexpr Array<bool, Count> IsAFlaskBuff = Factory.CreateBoolSet({
    WeaponImbueVenom, Midas, WeaponImbueCursedFlames, WeaponImbueFire, WeaponImbueGold, WeaponImbueIchor,
    WeaponImbueNanites, WeaponImbueConfetti, WeaponImbuePoison,
});

constexpr Array<bool, Count> NurseCannotRemoveDebuff = Factory.CreateBoolSet({
    Werewolf, Merfolk, Campfire, HeartLamp, PotionSickness, WaterCandle, NoBuilding, NeutralHunger, Hunger, Starving,
    DryadsWard, Sunflower, Honey, StarInBottle, PeaceCandle, ShadowCandle, CatBast, MonsterBanner,
});

constexpr Array<std::optional<BuffMountData>, Count> BasicMountData =
    Factory.CreateCustomSet<std::optional<BuffMountData>>(std::nullopt, {
    {MinecartLeft, BuffMountData{MountID::Minecart, true}}, {MinecartRight, BuffMountData{MountID::Minecart, false}},
    {MinecartLeftMech, BuffMountData{MountID::MinecartMech, true}},
    {MinecartRightMech, BuffMountData{MountID::MinecartMech, false}},
    {MinecartLeftWood, BuffMountData{MountID::MinecartWood, true}},
    {MinecartRightWood, BuffMountData{MountID::MinecartWood, false}},
    {DesertMinecartLeft, BuffMountData{MountID::DesertMinecart, true}},
    {DesertMinecartRight, BuffMountData{MountID::DesertMinecart, false}},
    {FishMinecartLeft, BuffMountData{MountID::FishMinecart, true}},
    {FishMinecartRight, BuffMountData{MountID::FishMinecart, false}},
    {BeeMinecartLeft, BuffMountData{MountID::BeeMinecart, true}},
    {BeeMinecartRight, BuffMountData{MountID::BeeMinecart, false}},
    {LadybugMinecartLeft, BuffMountData{MountID::LadybugMinecart, true}},
    {LadybugMinecartRight, BuffMountData{MountID::LadybugMinecart, false}},
    {PigronMinecartLeft, BuffMountData{MountID::PigronMinecart, true}},
    {PigronMinecartRight, BuffMountData{MountID::PigronMinecart, false}},
    {SunflowerMinecartLeft, BuffMountData{MountID::SunflowerMinecart, true}},
    {SunflowerMinecartRight, BuffMountData{MountID::SunflowerMinecart, false}},
    {HellMinecartLeft, BuffMountData{MountID::HellMinecart, true}},
    {HellMinecartRight, BuffMountData{MountID::HellMinecart, false}},
    {ShroomMinecartLeft, BuffMountData{MountID::ShroomMinecart, true}},
    {ShroomMinecartRight, BuffMountData{MountID::ShroomMinecart, false}},
    {AmethystMinecartLeft, BuffMountData{MountID::AmethystMinecart, true}},
    {AmethystMinecartRight, BuffMountData{MountID::AmethystMinecart, false}},
    {TopazMinecartLeft, BuffMountData{MountID::TopazMinecart, true}},
    {TopazMinecartRight, BuffMountData{MountID::TopazMinecart, false}},
    {SapphireMinecartLeft, BuffMountData{MountID::SapphireMinecart, true}},
    {SapphireMinecartRight, BuffMountData{MountID::SapphireMinecart, false}},
    {EmeraldMinecartLeft, BuffMountData{MountID::EmeraldMinecart, true}},
    {EmeraldMinecartRight, BuffMountData{MountID::EmeraldMinecart, false}},
    {RubyMinecartLeft, BuffMountData{MountID::RubyMinecart, true}},
    {RubyMinecartRight, BuffMountData{MountID::RubyMinecart, false}},
    {DiamondMinecartLeft, BuffMountData{MountID::DiamondMinecart, true}},
    {DiamondMinecartRight, BuffMountData{MountID::DiamondMinecart, false}},
    {AmberMinecartLeft, BuffMountData{MountID::AmberMinecart, true}},
    {AmberMinecartRight, BuffMountData{MountID::AmberMinecart, false}},
    {BeetleMinecartLeft, BuffMountData{MountID::BeetleMinecart, true}},
    {BeetleMinecartRight, BuffMountData{MountID::BeetleMinecart, false}},
    {MeowmereMinecartLeft, BuffMountData{MountID::MeowmereMinecart, true}},
    {MeowmereMinecartRight, BuffMountData{MountID::MeowmereMinecart, false}},
    {PartyMinecartLeft, BuffMountData{MountID::PartyMinecart, true}},
    {PartyMinecartRight, BuffMountData{MountID::PartyMinecart, false}},
    {PirateMinecartLeft, BuffMountData{MountID::PirateMinecart, true}},
    {PirateMinecartRight, BuffMountData{MountID::PirateMinecart, false}},
    {SteampunkMinecartLeft, BuffMountData{MountID::SteampunkMinecart, true}},
    {SteampunkMinecartRight, BuffMountData{MountID::SteampunkMinecart, false}},
    {CoffinMinecartLeft, BuffMountData{MountID::CoffinMinecart, true}},
    {CoffinMinecartRight, BuffMountData{MountID::CoffinMinecart, false}},
    {DiggingMoleMinecartLeft, BuffMountData{MountID::DiggingMoleMinecart, true}},
    {DiggingMoleMinecartRight, BuffMountData{MountID::DiggingMoleMinecart, false}},
    {FartMinecartLeft, BuffMountData{MountID::FartMinecart, true}},
    {FartMinecartRight, BuffMountData{MountID::FartMinecart, false}},
    {HavenFartMinecartLeft, BuffMountData{MountID::HavenFartMinecart, true}},
    {HavenFartMinecartRight, BuffMountData{MountID::HavenFartMinecart, false}},
});

} // namespace sod::BuffID::Sets
// clang-format on

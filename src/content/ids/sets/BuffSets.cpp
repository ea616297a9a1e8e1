/*
 * Classifies buffs through flag tables indexed by buff id, and ties minecart buffs to their
 * mounts. The flags are independent, and one buff can carry several: Starving is a fed state,
 * keeps its time and cannot be removed by the nurse.
 */
#include "content/ids/BuffSets.h"

#include "content/ids/MinecartKinds.h"

// clang-format off
namespace sod::BuffID::Sets {

constexpr Array<bool, Count> IsWellFed = Factory.CreateBoolSet({WellFed, WellFed2, WellFed3});

// Contains the three IsWellFed buffs plus the hunger stages, so a new food buff belongs in both
// lists.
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

// Derived from kMinecartKinds, so a new cart needs no edit here. Buffs of other kinds keep an
// empty optional, which must be checked before it is read.
constexpr Array<std::optional<BuffMountData>, Count> BasicMountData = [] {
    Array<std::optional<BuffMountData>, Count> set;
    for (const MinecartKind& cart : kMinecartKinds) {
        // Each cart fills two entries with the same mount; only the flag tells left from right.
        set[cart.buffToLeft] = BuffMountData{cart.mount, true};
        set[cart.buffToRight] = BuffMountData{cart.mount, false};
    }
    return set;
}();

} // namespace sod::BuffID::Sets
// clang-format on

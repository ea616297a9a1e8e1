// Rebuilds a player's stats from what is carried and worn, every tick.

#include "base/core/DateTime.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/PrefixID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/UnderWay.h"
#include "game/player/LocalOwner.h"
#include "game/player/equipment/Benefits.h"
#include "game/player/equipment/StatBonus.h"
#include "game/state/AudioState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

constexpr int kFirstAccessorySlot = Player::SupportedSlotsArmor;
constexpr int kFirstSocialSlot = Player::SupportedSlotSets;

constexpr BonusRow kAccessoryPrefixes[] = {
    {PrefixID::Hard, {.statDefense = 1}},       {PrefixID::Guarding, {.statDefense = 2}},
    {PrefixID::Armored, {.statDefense = 3}},    {PrefixID::Warding, {.statDefense = 4}},
    {PrefixID::Arcane, {.statManaMax2 = 20}},   {PrefixID::Precise, {.allCrit = 2}},
    {PrefixID::Lucky, {.allCrit = 4}},          {PrefixID::Jagged, {.allDamage = 0.01f}},
    {PrefixID::Spiked, {.allDamage = 0.02f}},   {PrefixID::Angry, {.allDamage = 0.03f}},
    {PrefixID::Menacing, {.allDamage = 0.04f}}, {PrefixID::Brisk, {.moveSpeed = 0.01f}},
    {PrefixID::Fleeting, {.moveSpeed = 0.02f}}, {PrefixID::Hasty2, {.moveSpeed = 0.03f}},
    {PrefixID::Quick2, {.moveSpeed = 0.04f}},   {PrefixID::Wild, {.meleeSpeed = 0.01f}},
    {PrefixID::Rash, {.meleeSpeed = 0.02f}},    {PrefixID::Intrepid, {.meleeSpeed = 0.03f}},
    {PrefixID::Violent, {.meleeSpeed = 0.04f}},
};

constexpr BonusTable<PrefixID::Count> kPrefixes{kAccessoryPrefixes};

constexpr StatBonus kSkyStone{.statDefense = 4,
                              .lifeRegen = 2,
                              .allCrit = 2,
                              .allDamage = 0.1f,
                              .minionKB = 0.5f,
                              .meleeSpeed = 0.1f,
                              .pickSpeed = -0.15f};

bool UpdateEquips_CanItemGrantBenefits(int slot, const Item& item) {
    switch (slot) {
    case 0:
        return item.headSlot >= 0;
    case 1:
        return item.bodySlot >= 0;
    case 2:
        return item.legSlot >= 0;
    default:
        return item.accessory;
    }
}

void ScanInventory(Player& player) {
    player.trident |= player.HeldItem().type == ItemID::Trident && !(player.mount.Active() && player.mount.Cart());
    for (int slot = 0; slot < Main::InventorySlotsTotal; slot++) {
        RefreshCarriedAccessory(player, player.inventory[slot].type);
    }
    if (IsLocalPlayer(player)) {
        for (const auto& [slot, item] : UnderWay::Mine().stacks) {
            RefreshCarriedAccessory(player, item.type);
        }
    }
    player.hasFootball |= std::ranges::count(player.inventory, ItemID::Football, &Item::type) > 0;
}

void GrantWornBenefits(Player& player) {
    for (int slot = 0; slot < kFirstSocialSlot; slot++) {
        const Item& item = player.armor[slot];
        if (item.IsAir() || !player.IsItemSlotUnlockedAndUsable(slot) || (item.expertOnly && !Main::expertMode()) ||
            !UpdateEquips_CanItemGrantBenefits(slot, item)) {
            continue;
        }
        if (item.accessory) {
            kPrefixes.Apply(item.prefix, player);
        }
        GrantArmorBenefits(player, item);
    }
}

void ApplyAccessories(Player& player) {
    player.equippedAnyTileRangeAcc = player.equippedAnyTileSpeedAcc = player.equippedAnyWallSpeedAcc = false;
    if (IsLocalPlayer(player)) {
        Main::musicBoxNotModifiedByVolume = -1;
    }
    for (int slot = kFirstAccessorySlot; slot < kFirstSocialSlot; slot++) {
        if (player.IsItemSlotUnlockedAndUsable(slot)) {
            player.ApplyEquipFunctional(slot, player.armor[slot]);
        }
    }

    // These count once, however many accessories give them.
    if (player.accFishingBobber) {
        player.fishingSkill += 10;
    }
    if (player.skyStoneEffects) {
        kSkyStone.ApplyTo(player);
    }
    if (player.siegeAccessory) {
        player.minionDamage += 0.1f;
        player.maxTurrets++;
    }
}

void ChooseWings(Player& player) {
    const bool airborne = player.velocity.Y != 0 && !player.mount.Active();
    for (int slot = kFirstAccessorySlot; slot < kFirstSocialSlot; slot++) {
        const int wings = player.armor[slot].wingSlot;
        if (wings > 0 && player.IsItemSlotUnlockedAndUsable(slot)) {
            player.wingsLogic = wings;
            if (!player.hideVisibleAccessory[slot] || airborne) {
                player.wings = wings;
            }
        }
    }
}

void ApplyBuildingAids(Player& player) {
    if (player.equippedAnyTileSpeedAcc && player.HeldItem().createTile != TileID::Torches) {
        player.tileSpeed += 0.5f;
    }
    if (player.chiselSpeed) {
        player.pickSpeed -= 0.25f;
    }
    if (player.equippedAnyWallSpeedAcc) {
        player.wallSpeed += 0.5f;
    }
    if (player.equippedAnyTileRangeAcc && IsLocalPlayer(player)) {
        Player::tileRangeX() += 3;
        Player::tileRangeY() += 2;
    }
}

void UpdateInstruments(Player& player) {
    if (IsLocalPlayer(player) && Main::sceneMetrics().HasClock && player.accWatch < 3) {
        player.accWatch++;
    }
    if (!player.accThirdEye) {
        player.accThirdEyeCounter = 0;
    }
    RefreshInfoAccsFromTeamPlayers(player);
    if (!player.accDreamCatcher && player.dpsStarted) {
        player.dpsStarted = false;
        player.dpsEnd = DateTime::Now();
    }
}

void UpdateEquipmentLuck(Player& player) {
    if (IsLocalPlayer(player)) {
        player.equipmentBasedLuckBonus += 0.05f * (player.hasLuck_LuckyHorseshoe + player.hasLuck_LuckyCoin);
    }
    if (player.equipmentBasedLuckBonus != player.lastEquipmentBasedLuckBonus) {
        player.lastEquipmentBasedLuckBonus = player.equipmentBasedLuckBonus;
        player.luckNeedsSync = true;
    }
}

} // namespace

void Player::UpdateEquips(int) {
    ScanInventory(*this);
    GrantWornBenefits(*this);
    RefreshAccessoriesInVoidBag(*this);
    ApplyAccessories(*this);
    ChooseWings(*this);
    for (int slot = kFirstSocialSlot + kFirstAccessorySlot; slot < armor.Length(); slot++) {
        if (IsItemSlotUnlockedAndUsable(slot)) {
            ApplyEquipVanity(slot, armor[slot]);
        }
    }

    accFlipper |= wet && ShouldFloatInWater();
    ApplyBuildingAids(*this);
    UpdateInstruments(*this);
    UpdateEquipmentLuck(*this);
    hasRaisableShield |=
        HeldItem().type == ItemID::BouncingShield && ownedProjectileCounts[ProjectileID::BouncingShield] < 1;
    if (armor[0].type == ItemID::Eyebrella || armor[kFirstSocialSlot].type == ItemID::Eyebrella) {
        DoEyebrellaRainEffect();
        eyebrellaCloud = true;
    }
}

void Player::UpdatePermanentBoosters() {
    if (usedAegisFruit) {
        statDefense += 4;
    }
    if (usedGummyWorm) {
        fishingSkill += 3;
    }
    if (usedAmbrosia) {
        tileSpeed += 0.05f;
        pickSpeed -= 0.05f;
        wallSpeed += 0.05f;
    }
}

WingStats Player::GetWingStats(int wingID) const {
    const auto& stats = ArmorIDs::Wing::Sets::Stats;
    return wingID > 0 && wingID < stats.Length() ? stats[wingID] : WingStats{};
}

} // namespace sod

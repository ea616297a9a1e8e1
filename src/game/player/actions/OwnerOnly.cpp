// What a use does on the machine of the player who makes it; the others only see the results.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/GolfState.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/player/actions/EventItems.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Melee.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/player/actions/Shooting.h"
#include "game/player/actions/SpecialTools.h"
#include "game/player/actions/Upgrades.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"

namespace sod {
namespace {

/// Some weapons shoot during only a part of their swing.
bool IsShotGateOpen(const Player& player, const Item& item) {
    // The animation counter runs down, so elapsed rises from 0 at the start of the swing.
    const int elapsed = player.itemAnimationMax - player.itemAnimation;
    if (IsAnyOf(item.type, {ItemID::Starfury, ItemID::TrueExcalibur, ItemID::TrueNightsEdge, ItemID::Frostbrand,
                            ItemID::BeamSword, ItemID::IceBlade, ItemID::HavenBlade, ItemID::EnchantedSword,
                            ItemID::ChlorophyteClaymore, ItemID::ChlorophyteSaber})) {
        return ItemAnimationJustStarted(player);
    }
    switch (item.type) {
    case ItemID::BookStaff:
        // The alternative use fires on the first tick only; the normal one may fire on ticks 0 to
        // 12.
        return player.altFunctionUse == ItemAlternativeFunctionID::ActivatedAndUsed ? ItemAnimationJustStarted(player)
                                                                                    : elapsed <= 12;
    case ItemID::FairyQueenMagicItem:
        return elapsed <= 8;
    case ItemID::FairyQueenRangedItem:
        return elapsed <= 10;
    case ItemID::Zenith:
        // The window follows the item's own speed: a useTime of 10 keeps it open for elapsed 0 to
        // 30.
        return elapsed <= 3 * item.useTime;
    case ItemID::VaskelsDrone:
        // A new drone has to wait until the player's last one is gone.
        return player.ownedProjectileCounts[ProjectileID::VaskelsDrone] == 0;
    default:
        return true;
    }
}

void ArmOncePerSwingEffects(Player& player, const Item& item) {
    if (!ItemAnimationJustStarted(player)) {
        return;
    }
    // The flags are only ever raised here, so one that is still pending survives the start of a
    // swing with another weapon.
    player._spawnVolcanoExplosion |= item.type == ItemID::FieryGreatsword;
    player._spawnMuramasaCut |= item.type == ItemID::Muramasa;
    player._spawnBloodButcherer |= item.type == ItemID::BloodButcherer;
    player._spawnTentacleSpikes |= item.type == ItemID::TentacleSpike;
    player._batbatCanHeal |= item.type == ItemID::BatBat;
}

// An order needs the alternative use and an idle item timer. Both callers start that timer at
// once, which keeps one press from giving the order on each tick.
bool IsGivingOrders(const Player& player, const Item& item, bool gateOpen) {
    return item.shoot > 0 && player.altFunctionUse == ItemAlternativeFunctionID::ActivatedAndUsed && gateOpen &&
           player.ItemTimeIsZero();
}

void ItemCheck_TurretAltFeatureUse(Player& player, const Item& item, bool gateOpen) {
    if (!IsGivingOrders(player, item, gateOpen) || !ProjectileID::Sets::TurretFeature[item.shoot]) {
        return;
    }
    ApplyItemTime(player, item);
    // Removes all of the player's turrets, not just the kind that this item summons.
    ForEachProjectileOf(player, [](Projectile& projectile) {
        if (ProjectileID::Sets::TurretFeature[projectile.type]) {
            projectile.Kill();
        }
    });
}

void ItemCheck_MinionAltFeatureUse(Player& player, const Item& item, bool gateOpen) {
    if (IsGivingOrders(player, item, gateOpen) && ProjectileID::Sets::MinionTargettingFeature[item.shoot]) {
        ApplyItemTime(player, item);
        // Passing false lets a second order on the same target cancel it.
        MinionNPCTargetAim(player, false);
    }
}

// The item's type is not tested here: each call is handed whatever item is in use. The item is
// passed by mutable reference.
void UseUpgradesAndSummons(Player& player, Item& item) {
    ItemCheck_UseLifeCrystal(player, item);
    ItemCheck_UseLifeFruit(player, item);
    ItemCheck_UseManaCrystal(player, item);
    ItemCheck_UseDemonHeart(player, item);
    ItemCheck_UseMinecartPowerUp(player, item);
    ItemCheck_UseTorchGodsFavor(player, item);
    ItemCheck_UseArtisanLoaf(player, item);
    ItemCheck_UseEventItems(player, item);
    ItemCheck_UseBossSpawners(player, player.whoAmI, item);
    ItemCheck_UseCombatBook(player, item);
    ItemCheck_UsePeddlersSatchel(player, item);
    ItemCheck_UsePetLicenses(player, item);
    ItemCheck_UseShimmerPermanentItems(player, item);
}

void ThrowBone(Player& player, const Item& item) {
    // The glove throws only during the use of an item that deals damage, and only after its own
    // timer has run out.
    if (player.boneGloveItem == nullptr || player.boneGloveItem->IsAir() || player.boneGloveTimer != 0 ||
        player.itemAnimation <= 0 || item.damage <= 0) {
        return;
    }
    // Set before the throw, this keeps a long animation from throwing a bone on each tick.
    player.boneGloveTimer = 60;
    const Vector2 start = player.Center();
    const Vector2 aim = player.ApplyRangeCompensation(0.2f, start, Main::MouseWorld());
    // Damage and knockback are fixed at 25 and 5, whatever weapon is in hand. A cursor exactly on
    // the player's centre gives a bone without speed.
    Projectile::NewProjectile(player.GetProjectileSource_Accessory(*player.boneGloveItem), start,
                              (aim - start).SafeNormalize(Vector2::Zero) * 10, ProjectileID::BoneGloveProj, 25, 5,
                              player.whoAmI);
}

float MeleeKnockback(const Player& player, const Item& item) {
    // The bonuses add to one factor: a knockback of 4 with both glove and buff becomes 4 * 2.5 =
    // 10.
    const float knockback = item.knockBack * ((player.kbGlove ? 2.0f : 1.0f) + (player.kbBuff ? 0.5f : 0.0f));
    // The lower the stealth value, the harder the blow: 1 adds nothing, 0.5 adds half and 0
    // doubles it.
    return player.HeldItem().type == ItemID::PsychoKnife ? knockback + knockback * (1 - player.stealth) : knockback;
}

void Swing(Player& player, Item& item, int weaponDamage, Rectangle frame) {
    const bool isNet = IsAnyOf(item.type, {ItemID::BugNet, ItemID::GoldenBugNet, ItemID::FireproofBugNet});
    // Zero damage is enough for a hitbox, as harmless items still have visuals to show. Nets and
    // the three items named last qualify even when they are marked noMelee.
    const bool hasHitbox = (item.damage >= 0 && item.type > 0 && !item.noMelee) || isNet ||
                           IsAnyOf(item.type, {ItemID::BubbleWand, ItemID::NebulaBlaze, ItemID::SpiritFlame});
    if (player.itemAnimation <= 0 || !hasHitbox) {
        return;
    }
    bool dontAttack = false;
    Rectangle hitbox;
    ItemCheck_GetMeleeHitbox(player, item, frame, dontAttack, hitbox);
    if (dontAttack) {
        return;
    }

    // Visuals come before the damage test below, and may change the hitbox that the later steps
    // use.
    hitbox = ItemCheck_EmitUseVisuals(player, item, hitbox);
    if (isNet) {
        hitbox = ItemCheck_CatchCritters(player, item, hitbox);
        // The plain net catches critters but cuts no plants.
        if (item.type != ItemID::BugNet) {
            ItemCheck_CutTiles(player, item, hitbox, player.GetTileCutIgnorance(false, false));
        }
    }
    // Harmless items end here, having shown their visuals and, for nets, made their catch.
    if (item.damage <= 0) {
        return;
    }

    // Cooldowns are brought up to date before the hit tests that follow.
    UpdateMeleeHitCooldowns(player);
    const float knockback = MeleeKnockback(player, item);
    ItemCheck_CutTiles(player, item, hitbox, ItemCheck_GetTileCutIgnoreList(player, item));
    ItemCheck_MeleeHitNPCs(player, item, hitbox, weaponDamage, knockback);
    ItemCheck_MeleeHitPVP(player, item, hitbox, weaponDamage, knockback);
    ItemCheck_EmitHammushProjectiles(player, player.whoAmI, item, hitbox, weaponDamage);
}

} // namespace

void ItemCheck_OwnerOnlyCode(Player& player, ItemCheckContext& context, Item& sItem, int weaponDamage,
                             Rectangle heldItemFrame) {
    // The gate is read once, before the orders and the shot, so that all of them judge the same
    // moment of the swing.
    const bool gateOpen = IsShotGateOpen(player, sItem);
    ArmOncePerSwingEffects(player, sItem);
    // Orders come before the shot. They start the item timer, so an ordinary weapon does not also
    // fire on the tick on which it gives an order.
    ItemCheck_TurretAltFeatureUse(player, sItem, gateOpen);
    ItemCheck_MinionAltFeatureUse(player, sItem, gateOpen);
    // An item that shoots on every use fires as its animation starts, whatever the timer and the
    // gate say. Others need a running animation, an idle timer and an open gate.
    const bool shotDue = sItem.shootsEveryUse ? ItemAnimationJustStarted(player)
                                              : player.itemAnimation > 0 && player.ItemTimeIsZero() && gateOpen;
    if (sItem.shoot > 0 && shotDue) {
        ItemCheck_Shoot(player, player.whoAmI, sItem, weaponDamage);
    }

    ItemCheck_UseWiringTools(player, sItem);
    ItemCheck_UseLawnMower(player, sItem);
    ItemCheck_PlayInstruments(player, sItem);
    ItemCheck_UseBuckets(player, sItem);
    // A drill's projectile keeps the action timer armed, so a channelled tool counts for itself.
    if (!player.channel) {
        // Outside channelling the tool timer simply mirrors the item timer, so channelling starts
        // from a current value.
        player.toolTime = player.itemTime;
    } else if (--player.toolTime < 0) {
        // Reloading only below zero makes a cycle one tick longer than useTime: with 6 the timer
        // shows 6 down to 0, which is seven ticks.
        player.toolTime = sItem.useTime;
    }
    ItemCheck_TryDestroyingDrones(player, sItem);
    ItemCheck_UseMiningTools(player, sItem);
    ItemCheck_UseTeleportRod(player, sItem);
    UseUpgradesAndSummons(player, sItem);
    // The animation passes 2 once on its way down, so the ball is reset once per use, near its
    // end.
    if (sItem.type == ItemID::GolfWhistle && player.itemAnimation == 2) {
        Main::LocalGolfState().ResetGolfBall();
    }

    PlaceThing(player, context);
    if (sItem.makeNPC > 0) {
        // The preview needs only reach and is shown on each tick; the release below also waits
        // until the player is ready to act.
        if (IsTargetTileInItemRange(player, sItem)) {
            ShowHeldItemAtCursor(player, sItem);
        }
        if (IsReadyToAct(player)) {
            ItemCheck_ReleaseCritter(player, sItem);
        }
    }
    ThrowBone(player, sItem);
    // The swing comes last, after placing and shooting, and uses the weapon damage that the caller
    // worked out.
    Swing(player, sItem, weaponDamage, heldItemFrame);
}

} // namespace sod

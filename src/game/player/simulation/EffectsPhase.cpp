/*
 * Rebuilds a player's effects and stats on every tick. UpdateEffectsAndStats first finishes what
 * depends on the last tick, then resets the effects and adds buffs, equipment and armor sets in
 * that order. Caps and penalties come afterwards so that they act on the totals, and regeneration
 * and run speed then use the limited values. Moving a step across the reset or across the caps
 * changes its result. The tile under the cursor is also worked out here, before anything else.
 */
#include "content/ids/BuffID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/Item.h"
#include "game/events/SiegeEvent.h"
#include "game/player/LocalOwner.h"
#include "game/player/ReturnGate.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Placing.h"
#include "game/player/combat/Immunity.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/player/simulation/Appearance.h"
#include "game/player/simulation/Tick.h"
#include "game/player/smartcursor/SmartCursorHelper.h"
#include "game/state/AudioState.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/tiles/Tile.h"

namespace sod::Motion {
namespace {

void LookAround(Player& player) {
    // With the mouse over the interface, a click must not use the held item as well.
    if (player.mouseInterface) {
        player.delayUseItem = true;
    }
    UpdateTileTarget(player);
    if (!IsLocalPlayer(player)) {
        return;
    }
    player.UpdateNearbyInteractibleProjectilesList();
    if (!Main::gameInactive) {
        SmartCursorHelper::SmartCursorLookup(player);
        player.SmartInteractLookup();
        ReturnGatePlayerRenderer::OverReturnGateInWorld(player);
    }
}

/// What still needs the effects of the last tick.
void FinishOldEffects(Player& player) {
    UpdateImmunity(player);
    for (int* timer :
         {&player.petalTimer, &player.shadowDodgeTimer, &player.boneGloveTimer, &player.crystalLeafCooldown}) {
        CountDown(*timer);
    }
    if (player.jump > 0 || IsAirborne(player)) {
        LeaveFloor(player);
    }

    // This runs before the reset, so pStone still tells whether the stone was worn on the last
    // tick. A multiplier of 0.75 would turn a delay of 3600 into 2700.
    const float delayShare = player.pStone ? Player::PhilosopherStoneDurationMultiplier : 1;
    player.potionDelayTime = ToInt(Item::potionDelay * delayShare);
    player.restorationDelayTime = ToInt(Item::restorationDelay * delayShare);
    player.mushroomDelayTime = ToInt(Item::mushroomDelay * delayShare);
    if (player.quenmarEye > 0) {
        player.QuenmarEye();
    }
}

void StartAfresh(Player& player) {
    player.ResetEffects();
    player.UpdateDyes();
    if (CreativePowerManager::Instance().GetPower<CreativePowers::GodmodePower>().IsEnabledForPlayer(player.whoAmI)) {
        player.creativeGodMode = true;
    }
    // Counts ticks of complete idleness; moving or using an item puts it back to 0.
    player.afkCounter =
        player.IsStandingStillForSpecialEffects() && player.itemAnimation == 0 ? player.afkCounter + 1 : 0;

    // The held item's bonus goes to all three kinds of damage. It is added after the reset, so it
    // doesn't pile up from tick to tick.
    const int crit = player.HeldItem().crit;
    player.meleeCrit += crit;
    player.magicCrit += crit;
    player.rangedCrit += crit;
}

void AddSceneBuffs(Player& player) {
    const SceneMetrics& scene = Main::sceneMetrics();
    // Each buff is granted for 2 ticks and renewed while its cause lasts, so it runs out almost at
    // once when the player leaves the scene or the wind.
    const std::pair<bool, int> buffs[] = {
        {scene.WaterCandleCount > 0, BuffID::WaterCandle},
        {scene.PeaceCandleCount > 0, BuffID::PeaceCandle},
        {scene.ShadowCandleCount > 0, BuffID::ShadowCandle},
        {scene.HasCampfire, BuffID::Campfire},
        {scene.HasCatBast, BuffID::CatBast},
        {scene.HasStarInBottle, BuffID::StarInBottle},
        {scene.HasHeartLantern, BuffID::HeartLamp},
        {scene.HasSunflower, BuffID::Sunflower},
        {scene.hasBanner, BuffID::MonsterBanner},
        {player.ZoneSandstorm() && !player.behindBackWall, BuffID::WindPushed},
    };
    for (const auto& [applies, buff] : buffs) {
        if (applies) {
            player.AddBuff(buff, 2, false);
        }
    }
}

void Transform(Player& player) {
    const bool swims = SwimsAsMerfolk(player);
    player.merman = player.accMerman && swims;
    if (player.merman) {
        player.releaseJump = true;
        player.accFlipper = true;
        player.AddBuff(BuffID::Merfolk, 2);
    }
    // The wolf form needs night and gives way to the merman form decided just above.
    if (player.wolfAcc && !Main::dayTime && !player.merman && !player.wereWolf) {
        player.AddBuff(BuffID::Werewolf, 60);
    }
    // The requests are cleared once they have been read, so each one lasts a single tick unless
    // something raises it again.
    for (bool* request : {&player.accMerman, &player.hideMerman, &player.forceMerman, &player.wolfAcc, &player.hideWolf,
                          &player.forceWerewolf}) {
        *request = false;
    }
}

// The predicate receives the slot and not the buff type, and is asked only about slots in use.
template <class Predicate>
void RemoveBuffs(Player& player, Predicate unwanted) {
    // Backwards, because removing a buff moves the later ones up.
    for (int slot = Player::maxBuffs - 1; slot >= 0; slot--) {
        if (player.buffType[slot] > 0 && unwanted(slot)) {
            player.DelBuff(slot);
        }
    }
}

void ApplyBuffs(Player& player) {
    const bool local = IsLocalPlayer(player);
    if (local) {
        Main::musicBox2 = -1;
        AddSceneBuffs(player);
    }
    // Immunities are collected anew on each tick, so they are complete only after buffs, equipment
    // and sets have been applied.
    player.buffImmune.Fill(false);
    player.UpdateProjectileCaches(player.whoAmI);
    player.UpdateBuffs(player.whoAmI);
    if (!local) {
        return;
    }
    // The mark stays as long as either of the two debuffs is left.
    if (!player.onFire && !player.poisoned) {
        player.trapDebuffSource = false;
    }
    player.UpdatePet(player.whoAmI);
    player.UpdatePetLight(player.whoAmI);
    player.isOperatingAnotherEntity = player.ownedProjectileCounts[ProjectileID::VaskelsDrone] > 0;
}

void ApplyEquipment(Player& player, bool hadPhilosophersStone) {
    player.beetleDefense = false;
    player.beetleOffense = false;
    player.setSolar = false;
    // The first three armor slots are head, body and legs. These looks are set before UpdateEquips
    // runs, and the visible accessories are cleared along with them.
    player.head = player.armor[0].headSlot;
    player.body = player.armor[1].bodySlot;
    player.legs = player.armor[2].legSlot;
    player.ResetVisibleAccessories();
    if (player.MountFishronSpecialCounter > 0) {
        player.MountFishronSpecialCounter--;
    }
    CountDown(player._portalPhysicsTime);

    player.UpdateEquips(player.whoAmI);
    // While a shop is open the discount keeps its earlier value, so changing equipment in the
    // middle of a purchase doesn't alter it.
    if (Main::npcShop() < 1) {
        player.discountAvailable = player.discountEquipped;
    }
    // Catches the stone being put on as well as taken off, since a delay that is already running
    // was worked out with the other multiplier.
    if (player.pStone != hadPhilosophersStone) {
        player.AdjustRemainingPotionSickness();
    }
    player.UpdatePermanentBoosters();
    player.UpdateLuck();
    player.shimmerUnstuckHelper.Update(player);
    player.UpdatePortableStoolUsage();

    if (OnGround(player) || player.controlJump) {
        player.portalPhysicsFlag = false;
    }
    // Landing or jumping clears the flag just above. The timer is kept at 30 while the gun is held
    // or the flag is set, and starts to run down only when neither is true.
    if (player.HeldItem().type == ItemID::PortalGun || player.portalPhysicsFlag) {
        player._portalPhysicsTime = 30;
    }
    if (player.mount.Active()) {
        player.mount.UpdateEffects(player);
    }
}

void CountLargeGems(Player& player) {
    // The inventory is searched on every tenth call only, and in between the earlier result
    // stands. The search also clears out empty stacks. If several large gems are carried, all are
    // marked as owned, and gem holds the last one found.
    if (++player.gemCount < 10) {
        return;
    }
    player.gemCount = 0;
    player.gem = -1;
    player.ownedLargeGems = {};
    for (Item& item : player.inventory) {
        if (item.type == ItemID::None || item.stack == 0) {
            item.TurnToAir();
        } else if (const int gem = LargeGemIndex(item.type); gem >= 0) {
            player.gem = gem;
            player.ownedLargeGems[gem] = true;
        }
    }
}

void ApplyArmorSets(Player& player) {
    UpdateArmorLights(player);
    player.UpdateArmorSets(player.whoAmI);
    // A dodge left over from equipment that no longer grants it is taken away.
    if (player.shadowDodge && !player.onHitDodge) {
        player.ClearBuff(BuffID::ShadowDodge);
    }
    // Compared with the last known limit, so that the turrets are revised only when it changes.
    if (player.maxTurrets != player.maxTurretsOld) {
        player.UpdateMaxTurrets();
        player.maxTurretsOld = player.maxTurrets;
    }
    if (player.shieldRaised) {
        player.statDefense += 20;
    }
}

void LimitStats(Player& player) {
    if (player.manaSick) {
        player.magicDamage *= 1 - player.manaSickReduction;
    }
    // Scales only the part above 1. With a multiplier of 0.5, a melee speed of 1.3 becomes 1.15,
    // and a speed of 1 stays as it is.
    player.meleeSpeed = (player.meleeSpeed - 1) * ItemID::Sets::BonusMeleeSpeedMultiplier[player.HeldItem().type] + 1;
    CapAttackSpeeds(player);
    player.tileSpeed = TurnAttackSpeedToUseTimeMultiplier(player.tileSpeed);
    player.wallSpeed = TurnAttackSpeedToUseTimeMultiplier(player.wallSpeed);
    player.pickSpeed = Max(player.pickSpeed, 0.3f);
    // The cap has to come before regeneration, which limits the current mana to this value.
    player.statManaMax2 = Min(player.statManaMax2, 400);
    player.statDefense = Max(player.statDefense, 0);
}

// Slows down the stat, and on the ground also halves any sideways speed above the given limit. In
// the air the momentum is kept.
void Hobble(Player& player, float brakingAbove) {
    player.moveSpeed /= 3;
    if (OnGround(player) && Abs(player.velocity.X) > brakingAbove) {
        player.velocity.X /= 2;
    }
}

void ApplyMovementPenalties(Player& player) {
    // Only the first that applies counts, so being slowed and chilled together gives 0.5 and not
    // 0.375. The raised shield is separate and does stack: a slowed player behind it keeps a sixth
    // of the speed.
    if (player.slowOgreSpit) {
        Hobble(player, 1);
    } else if (player.dazed) {
        player.moveSpeed /= 3;
    } else if (player.slow) {
        player.moveSpeed *= 0.5f;
    } else if (player.chilled) {
        player.moveSpeed *= 0.75f;
    }
    if (player.shieldRaised) {
        Hobble(player, 3);
    }
}

void ForbidBuildingInArena(Player& player) {
    SiegeEvent::FindArenaHitbox();
    if (SiegeEvent::ShouldBlockBuilding(player.Center())) {
        // The buffs of this tick have already been applied, so the flag is set directly, and the
        // buff of 3 ticks carries the ban on.
        player.noBuilding = true;
        player.AddBuff(BuffID::NoBuilding, 3);
    }
}

void Regenerate(Player& player) {
    player.UpdateLifeRegen();
    player.soulDrain = 0;
    player.UpdateManaRegen();
    player.manaRegenCount = Max(player.manaRegenCount, 0);
    player.statMana = Min(player.statMana, player.statManaMax2);
}

// The two armor debuffs stack: a defense of 40 falls to 20 with one and to 10 with both.
void Wither(Player& player) {
    if (player.brokenArmor) {
        player.statDefense /= 2;
    }
    if (player.witheredArmor) {
        player.statDefense /= 2;
    }
    if (player.witheredWeapon) {
        for (float* damage : {&player.minionDamage, &player.meleeDamage, &player.magicDamage, &player.rangedDamage,
                              &player.rangedMultDamage}) {
            *damage *= 0.5f;
        }
    }
}

// Touching the ground or sliding makes the carpet ready again. In the air neither branch applies,
// so a flight in progress keeps its time and frame. Reversed gravity rules the carpet out whatever
// came before.
void PrepareCarpet(Player& player) {
    if (!player.carpet) {
        player.canCarpet = false;
        player.carpetFrame = -1;
    } else if (OnGround(player) || player.sliding) {
        player.carpetTime = 0;
        player.canCarpet = true;
        player.carpetFrame = -1;
        player.carpetFrameCounter = 0;
    }
    if (player.gravDir == -1) {
        player.canCarpet = false;
    }
}

void PrepareAbilities(Player& player) {
    if (player.mount.Active()) {
        player.movementAbilitiesCache.CopyFrom(player);
    } else {
        player.movementAbilitiesCache.PasteInto(player);
    }
    UpdateExtraJumps(player);
    PrepareCarpet(player);

    CountDown(player.ropeCount);
    // A player grabs a rope only when free to do so: not already on one, not held by a hook or
    // tongue, not mounted, not jumping and not under reversed gravity. The countdown above has to
    // reach 0 first.
    if (!player.pulley && !player.CCed() && player.gravDir == 1 && !player.controlJump && player.ropeCount == 0 &&
        !IsHooked(player) && !player.tongued && !player.mount.Active()) {
        FindPulley(player);
    }
}

// The side is 1 for a trunk leaning right and -1 for one leaning left. With -1, a frameY of -6
// gives 6 and passes, while 6 gives -6 and doesn't.
bool IsPalmTrunkLeaning(int x, int y, int side) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && tile.type() == TileID::PalmTree && tile.frameY() * side > 4;
}

} // namespace

int LargeGemIndex(int itemType) {
    // The ids in this range are consecutive, so the distance from the first is the index. Amber
    // lies outside the range and gets its index by hand; -1 stands for any other item.
    if (itemType >= ItemID::LargeAmethyst && itemType <= ItemID::LargeDiamond) {
        return itemType - ItemID::LargeAmethyst;
    }
    return itemType == ItemID::LargeAmber ? 6 : -1;
}

void UpdateTileTarget(const Player& player) {
    const Vector2 cursor = CursorInWorld(player);
    // Keeps the target 5 cells away from the edges of the world, so the neighbours looked up below
    // exist.
    int x = Clamp(CellOf(cursor.X), 5, Main::maxTilesX - 5);
    const int y = Clamp(CellOf(cursor.Y), 5, Main::maxTilesY - 5);

    // A palm's trunk is drawn up to a tile away from the cells it stands in.
    const Item& held = player.HeldItem();
    // Only an axe that places no wall is redirected, and only from an empty cell, so a tile
    // directly under the cursor always wins. If trunks lean in from both sides, the left one is
    // taken.
    if (held.axe > 0 && held.createWall <= 0 && !Main::tile(x, y).active()) {
        if (IsPalmTrunkLeaning(x - 1, y, 1)) {
            x--;
        } else if (IsPalmTrunkLeaning(x + 1, y, -1)) {
            x++;
        }
    }
    Player::tileTargetX() = x;
    Player::tileTargetY() = y;
    // A stick or a finger does not point as finely as a mouse.
    if (IsLocalPlayer(player) && !GUI::IsKeyboardEnabled()) {
        SettleObjectInHand(player);
    }
}

void UpdateEffectsAndStats(Player& player) {
    LookAround(player);
    FinishOldEffects(player);
    // Has to be read before the reset, because ApplyEquipment compares it with the value that this
    // tick's equipment gives.
    const bool hadPhilosophersStone = player.pStone;
    StartAfresh(player);

    ApplyBuffs(player);
    // Has to be worked out before Transform, which clears both requests. The wings are removed
    // only after equipment and sets, which could otherwise put them back.
    const bool hasFins = (player.accMerman || player.forceMerman) && SwimsAsMerfolk(player);
    Transform(player);
    if (IsLocalPlayer(player)) {
        // Expired buffs are removed by the player's own side only; for other players they stay
        // until something else removes them.
        RemoveBuffs(player, [&player](int slot) { return player.buffTime[slot] <= 0; });
    }
    ApplyEquipment(player, hadPhilosophersStone);
    CountLargeGems(player);
    ApplyArmorSets(player);
    if (hasFins) {
        player.wings = 0;
    }

    UpdateStealth(player);
    LimitStats(player);
    ApplyMovementPenalties(player);
    if (SiegeEvent::Ongoing) {
        ForbidBuildingInArena(player);
    }
    Regenerate(player);
    // Run speed takes in moveSpeed only now, when the penalties have been applied to it.
    player.maxRunSpeed *= player.moveSpeed;
    player.runAcceleration *= player.moveSpeed;
    player.UpdateJumpHeight();
    // Drops running buffs to which this tick's equipment has made the player immune. Earlier in
    // the tick the immunities would be incomplete.
    RemoveBuffs(player,
                [&player](int slot) { return player.buffTime[slot] > 0 && player.buffImmune[player.buffType[slot]]; });
    // Comes after LimitStats, so the halving starts from a defense that is not negative.
    Wither(player);
    player.lastTileRangeX = Player::tileRangeX();
    player.lastTileRangeY = Player::tileRangeY();

    PrepareAbilities(player);
    player.UpdatePettingAnimal();
    player.sitting.UpdateSitting(player);
    player.sleeping.UpdateState(player);
    player.eyeHelper.Update(player);
}

} // namespace sod::Motion

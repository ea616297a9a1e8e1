// Turns the buff row into this tick's effects, and holds the buffs that follow a rule of their own.

#include "content/ids/BuffSets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/player/LocalOwner.h"
#include "game/player/buffs/BuffBonuses.h"
#include "game/player/buffs/Buffs.h"
#include "game/player/buffs/CompanionBuffs.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/equipment/StatBonus.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Walks the buff row and turns it into this tick's stats, light, damage and flags. For a live
// slot, UpdateBuffs takes a tick off the time on the owner's machine, applies the fixed bonus,
// then the effect that depends on time or state, and last asks whether the buff may stay; a false
// answer deletes the slot. Level counters such as beetleOrbs are shared by the buffs of a family
// and must be 0 when the walk begins, or the first of them would be turned away. Buffs without a
// rule here go on to KeepCompanion.
constexpr float kInfernoRadius = 200;
constexpr int kInfernoDamage = 20;
constexpr int kKilledByInferno = 16;
// NebulaLevelup gives a fresh booster the same 480 as a literal, so the two have to change
// together.
constexpr int kNebulaStepTime = 480;

void Glow(const Player& player, float red, float green, float blue) {
    Lighting::AddLight(player.Center(), red, green, blue);
}

// The fire is lit again as soon as it is gone, while the direct damage waits for dealsDamage, so
// an enemy in range keeps burning between hits.
void BurnEnemiesAround(Player& player, bool dealsDamage) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        // Immunity to OnFire3 spares the enemy from the direct damage as well, because the whole
        // step is skipped. So does a contact damage of 0 or less.
        if (!npc.active || npc.friendly || npc.damage <= 0 || npc.dontTakeDamage || npc.buffImmune[BuffID::OnFire3] ||
            !player.CanNPCBeHitByPlayerOrPlayerProjectile(npc) || player.Distance(npc.Center()) > kInfernoRadius) {
            continue;
        }
        if (npc.FindBuffIndex(BuffID::OnFire3) == -1) {
            npc.AddBuff(BuffID::OnFire3, 120);
        }
        if (dealsDamage) {
            player.ApplyDamageToNPC(npc, kInfernoDamage, 0, 0, false);
        }
    }
}

void BurnRivalsAround(const Player& player, bool dealsDamage) {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        Player& rival = Main::player[slot];
        // The owner is told apart by address, so `player` must be the entry in Main::player itself
        // and not a copy.
        if (&rival == &player || !rival.active || rival.dead || !player.InOpposingTeam(rival) ||
            rival.buffImmune[BuffID::OnFire3] || player.Distance(rival.Center()) > kInfernoRadius) {
            continue;
        }
        if (rival.FindBuffIndex(BuffID::OnFire3) == -1) {
            rival.AddBuff(BuffID::OnFire3, 120);
        }
        if (dealsDamage) {
            rival.Hurt(PlayerDeathReason::LegacyEmpty(), kInfernoDamage, 0, true);
            // Outside single player the hit is sent as well as applied here. The message names the
            // cause of death, which the local call leaves empty.
            if (Main::netMode != Main::kSinglePlayer) {
                NetMessage::SendPlayerHurt(slot, PlayerDeathReason::ByOther(kKilledByInferno), kInfernoDamage, 0, false,
                                           true, -1);
            }
        }
    }
}

void UpdateInferno(Player& player) {
    Glow(player, 0.65f, 0.4f, 0.1f);
    // The light is for whichever machine runs this player, but burning is left to the owner's, or
    // several machines would deal the same hit. The remainder is 0 on one count in 60, which sets
    // the pace of the damage.
    if (IsLocalPlayer(player)) {
        BurnEnemiesAround(player, player.infernoCounter % 60 == 0);
        BurnRivalsAround(player, player.infernoCounter % 60 == 0);
    }
}

void MaybeSufferFit(Player& player) {
    static constexpr std::pair<int, float> kFits[] = {{BuffID::Darkness, 3},    {BuffID::Cursed, 0.75f},
                                                      {BuffID::Confused, 1.5f}, {BuffID::Slow, 3.5f},
                                                      {BuffID::Weak, 5},        {BuffID::Silenced, 1}};
    if (Main::rand().Next(1200) == 0) {
        const auto [debuff, length] = Main::rand().NextFromList(kFits);
        // The roll is in hundredths of 60 ticks, stretched by the debuff's own length. A roll of
        // 80 for Slow gives 80 * 0.01 * 60 * 3.5 = 168 ticks.
        player.AddBuff(debuff, ToInt(Main::rand().Next(60, 100) * 0.01f * 60 * length));
    }
}

void HoldInWeb(Player& player) {
    // A trace of speed keeps a player who was in the air from counting as landed.
    player.velocity = {0, player.velocity.Y != 0 ? 0.000001f : 0};
    Player::jumpHeight() = 0;
    // Gravity has to go along with the speed, or the held player would start to fall again.
    player.gravity = 0;
    player.moveSpeed = 0;
    player.dashType = 0;
    player.RemoveAllGrapplingHooks();
}

bool IsInsideBlocks(const Player& player) {
    // Both loops include the tile that holds the far edge, so a body that only reaches into a tile
    // still counts it.
    for (int x = ToInt(player.position.X / kTileSize); x <= ToInt(player.Right().X / kTileSize); x++) {
        for (int y = ToInt(player.position.Y / kTileSize); y <= ToInt(player.Bottom().Y / kTileSize); y++) {
            if (WorldGen::SolidTile3(x, y)) {
                return true;
            }
        }
    }
    return false;
}

/// A shimmering player sinks through blocks until there is room to stand.
bool KeepShimmering(Player& player, int& time) {
    // The start of the fall moves along with the body, so the distance sunk does not add up to a
    // fall.
    player.fallStart = ToInt(player.position.Y / kTileSize);
    // Other machines neither set the time nor end the buff; that is decided where the player is
    // controlled.
    if (!IsLocalPlayer(player)) {
        return true;
    }
    // The time is written anew on each pass, so the test below ends the buff and not the clock.
    time = player.shimmerWet ? 60 : 6;
    // Past the top of the underworld the buff ends even inside blocks, which puts a floor under
    // the sinking.
    return player.position.Y / kTileSize <= Main::UnderworldLayer() && (player.shimmerWet || IsInsideBlocks(player));
}

bool KeepIceBarrier(Player& player) {
    // The barrier needs half life or less: at 200 of 400 it stays, at 201 the doubled 402 is over
    // 400 and it goes.
    if (player.statLife * 2 > player.statLifeMax2) {
        return false;
    }
    Glow(player, 0.1f, 0.2f, 0.45f);
    player.iceBarrier = true;
    player.endurance += 0.25f;
    // The counter reaches 3 on every third pass, which moves the picture on by one; the remainder
    // wraps it from 11 back to 0.
    if (++player.iceBarrierFrameCounter > 2) {
        player.iceBarrierFrameCounter = 0;
        player.iceBarrierFrame = (player.iceBarrierFrame + 1) % 12;
    }
    return true;
}

bool KeepWerewolf(Player& player) {
    static constexpr StatBonus kWolfForm{.statDefense = 3,
                                         .lifeRegen = 1,
                                         .meleeCrit = 2,
                                         .meleeDamage = 0.051f,
                                         .meleeSpeed = 0.051f,
                                         .moveSpeed = 0.05f,
                                         .flags = {&Player::wereWolf}};
    if (Main::dayTime || !player.wolfAcc || player.merman) {
        return false;
    }
    kWolfForm.ApplyTo(player);
    return true;
}

/// A buff of an armor set lasts while the set is worn. Of two levels, the first in the row stays.
bool KeepSetLevel(int& counter, int level, bool setIsWorn) {
    // With BeetleMight2 ahead of BeetleMight1, the first sets the counter to 2 and the second
    // finds it above 0 and is refused, whatever its level.
    if (counter > 0 || !setIsWorn) {
        return false;
    }
    counter = level;
    return true;
}

bool KeepBeetles(Player& player, int slot) {
    const int type = player.buffType[slot];
    // Only the six beetle types get here, so one comparison splits them, provided the endurance
    // ids come before the might ids. Both kinds share beetleOrbs, so an endurance buff and a might
    // buff cannot both stay.
    if (type <= BuffID::BeetleEndurance3) {
        player.buffTime[slot] = 5;
        if (!KeepSetLevel(player.beetleOrbs, type - BuffID::BeetleEndurance1 + 1, player.beetleDefense)) {
            return false;
        }
    } else {
        const int level = type - BuffID::BeetleMight1 + 1;
        player.meleeDamage += 0.1f * level;
        player.meleeSpeed += 0.1f * level;
        if (!KeepSetLevel(player.beetleOrbs, level, player.beetleOffense)) {
            return false;
        }
    }
    player.beetleBuff = true;
    return true;
}

/// A booster that runs out drops to its next lower level.
bool KeepNebulaBooster(Player& player, int slot, int firstType, int& counter) {
    // This is a reference into the row, so stepping down rewrites the slot and the level below is
    // worked out from the new type.
    int& type = player.buffType[slot];
    // The step is taken at 2 ticks, before the buff can run out. NebulaUpDmg3 becomes NebulaUpDmg2
    // with 480 ticks, and this same pass counts level 2, worth 0.3 of damage. The lowest level is
    // not renewed.
    if (type > firstType && player.buffTime[slot] == 2) {
        type--;
        player.buffTime[slot] = kNebulaStepTime;
    }
    // No armor is asked for here, so only a second booster of the same kind is refused.
    if (!KeepSetLevel(counter, type - firstType + 1, true)) {
        return false;
    }
    if (firstType == BuffID::NebulaUpLife1) {
        player.lifeRegen += 6 * counter;
    } else if (firstType == BuffID::NebulaUpDmg1) {
        StatBonus{.allDamage = 0.15f * counter}.ApplyTo(player);
    }
    return true;
}

void ApplyVariableEffect(Player& player, int type, int& time) {
    switch (type) {
    case BuffID::Thorns:
        player.thorns = Max(player.thorns, 1.0f);
        break;
    case BuffID::DryadsWard:
        player.thorns += player.thorns < 1 ? 0.5f : 0;
        break;
    case BuffID::Lifeforce:
        // Whole hundreds of the base maximum count: 460 gives 4 * 20 = 80, not 92.
        player.statLifeMax2 += player.statLifeMax / 100 * 20;
        break;
    case BuffID::Sunflower:
        // The sum comes before the product, so speed bonuses already added are raised too: 1.0
        // becomes 1.1 * 1.1 = 1.21.
        player.moveSpeed = (player.moveSpeed + 0.1f) * 1.1f;
        break;
    case BuffID::Sharpened:
        player.armorPenetration += player.HeldItem().melee ? 12 : 0;
        break;
    case BuffID::PotionSickness:
        player.potionDelay = time;
        break;
    case BuffID::ManaSickness:
        // The penalty fades in step with the time left and reaches manaSickLessDmg at
        // manaSickTime. AddBuff can stack the time up to manaSickTimeMax.
        player.manaSickReduction = ToFloat(time) / Player::manaSickTime * Player::manaSickLessDmg;
        break;
    case BuffID::Lucky:
        if (IsLocalPlayer(player)) {
            // The level follows the time left, so a long potion weakens by itself: 3 above 36000
            // ticks, 2 above 18000, then 1.
            player.luckPotion = time > 36000 ? 3 : time > 18000 ? 2 : 1;
        }
        break;
    case BuffID::Shine:
        Glow(player, 0.8f, 0.95f, 1);
        break;
    case BuffID::Electrified:
        Glow(player, 0.3f, 0.8f, 1.1f);
        break;
    case BuffID::TheTongue:
        time = 10;
        break;
    case BuffID::Inferno:
        UpdateInferno(player);
        break;
    case BuffID::Rabies:
        MaybeSufferFit(player);
        break;
    case BuffID::Webbed:
        HoldInWeb(player);
        break;
    }
}

/// Applies a buff that lasts only while its cause does. False when that is gone.
bool KeepConditionalBuff(Player& player, int slot) {
    const int type = player.buffType[slot];
    int& time = player.buffTime[slot];
    switch (type) {
    case BuffID::Werewolf:
        return KeepWerewolf(player);
    case BuffID::IceBarrier:
        return KeepIceBarrier(player);
    case BuffID::Shimmer:
        return KeepShimmering(player, time);
    case BuffID::Horrified:
        time = 10;
        // The index is negative when there is no such NPC, so it is tested before the array is
        // read.
        player.gross = Main::wofNPCIndex >= 0 && Main::npc[Main::wofNPCIndex].type == NPCID::WallofFlesh;
        return player.gross;
    case BuffID::BeetleEndurance1:
    case BuffID::BeetleEndurance2:
    case BuffID::BeetleEndurance3:
    case BuffID::BeetleMight1:
    case BuffID::BeetleMight2:
    case BuffID::BeetleMight3:
        return KeepBeetles(player, slot);
    case BuffID::SolarShield1:
    case BuffID::SolarShield2:
    case BuffID::SolarShield3:
        time = 5;
        return KeepSetLevel(player.solarShields, type - BuffID::SolarShield1 + 1, player.setSolar);
    case BuffID::NebulaUpLife1:
    case BuffID::NebulaUpLife2:
    case BuffID::NebulaUpLife3:
        return KeepNebulaBooster(player, slot, BuffID::NebulaUpLife1, player.nebulaLevelLife);
    case BuffID::NebulaUpMana1:
    case BuffID::NebulaUpMana2:
    case BuffID::NebulaUpMana3:
        return KeepNebulaBooster(player, slot, BuffID::NebulaUpMana1, player.nebulaLevelMana);
    case BuffID::NebulaUpDmg1:
    case BuffID::NebulaUpDmg2:
    case BuffID::NebulaUpDmg3:
        return KeepNebulaBooster(player, slot, BuffID::NebulaUpDmg1, player.nebulaLevelDamage);
    default:
        // Ordinary buffs end up here too, and KeepCompanion answers true for a type it does not
        // know.
        return KeepCompanion(player, slot);
    }
}

} // namespace

void Player::UpdateBuffs(int) {
    const bool local = IsLocalPlayer(*this);
    // Two ticks, renewed on each call, let the buff lapse soon after soulDrain is back at 0.
    if (soulDrain > 0 && local) {
        AddBuff(BuffID::SoulDrain, 2);
    }
    if (Main::hungerwildWorld) {
        UpdateStarvingState(true);
    }

    int boons = 0;
    for (int slot = 0; slot < maxBuffs; slot++) {
        const int type = buffType[slot];
        if (type <= 0 || buffTime[slot] <= 0) {
            continue;
        }
        // The time goes down before the effects, so a buff with 1 tick left still works on this
        // pass and is skipped on the next.
        if (local && !BuffID::Sets::TimeLeftDoesNotDecrease[type]) {
            buffTime[slot]--;
            // Buffs whose time stands still are not counted, and testing for exactly 5 notes the
            // trigger at most once in a walk.
            if (!Main::debuff[type] && ++boons == 5) {
                PlatformAwardNotifierUtility::NoteTriggerForPlayer(*this, eTrigger::Has5Buffs);
            }
        }
        ApplyBuffBonus(*this, type);
        ApplyVariableEffect(*this, type, buffTime[slot]);
        if (!KeepConditionalBuff(*this, slot)) {
            // The next buff moves into this slot.
            DelBuff(slot--);
        }
    }

    UpdateHungerBuffs(*this);
    // The walk above may have changed luckPotion through the Lucky buff, so the comparison has to
    // follow it.
    if (local && luckPotion != oldLuckPotion) {
        luckNeedsSync = true;
        oldLuckPotion = luckPotion;
    }
}

} // namespace sod

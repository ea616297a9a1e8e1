#pragma once

#include "base/core/DateTime.h"
#include "content/ids/IdCounts.h"
#include "game/entities/PlayerRecords.h"

namespace sod {

/// The share of a `Player` that item use, fighting and recovery keep.
struct PlayerCombat {
    // The maxima with this tick's bonuses.
    int statLifeMax2 = 100;
    int statManaMax2 = 0;

    // Using the held item.
    int itemAnimation = 0;
    int itemAnimationMax = 0;
    int itemTime = 0;
    int itemTimeMax = 0;
    int toolTime = 0;
    int reuseDelay = 0;
    int attackCD = 0;
    /// The projectile that draws the held item, or -1.
    int heldProj = -1;
    bool channel = false;
    ChannelCancelKey _channelShotCache{};
    bool wasScopeActionActive = false;
    bool makeStrongBee = false;
    Array<int, 200> meleeNPCHitCooldown{};
    // On-hit effects still allowed in this swing.
    bool _batbatCanHeal = false;
    bool _spawnTentacleSpikes = false;
    bool _spawnBloodButcherer = false;
    bool _spawnVolcanoExplosion = false;
    bool _spawnMuramasaCut = false;

    // Immunity.
    bool immune = false;
    bool immuneNoBlink = false;
    int immuneTime = 0;
    int _timeSinceLastImmuneGet = 0;
    int _immuneStrikes = 0;
    /// Ticks of immunity left, by `ImmunityCooldownID`.
    Array<int, 5> hurtCooldowns{};
    List<bool> buffImmune = List<bool>(IdCounts::Buffs());
    int environmentBuffImmunityTimer = 0;
    bool trapDebuffSource = false;
    bool lastStoned = false;
    bool shieldRaised = false;
    int shieldParryTimeLeft = 0;
    int shield_parry_cooldown = 0;

    // Recovery.
    int lifeRegenCount = 0;
    float lifeRegenTime = 0;
    int manaRegen = 0;
    int manaRegenCount = 0;
    float manaRegenDelay = 0;
    float maxRegenDelay = 0;
    int potionDelay = 0;
    // As `Item` has them, unless an accessory shortens them.
    int potionDelayTime = 0;
    int restorationDelayTime = 0;
    int mushroomDelayTime = 0;
    float manaSickReduction = 0;
    /// The allowance that life-stealing hits spend and time refills.
    float lifeSteal = 99999;
    float ghostDmg = 0;
    int soulDrain = 0;
    float drainBoost = 0;

    // Minions and sentries.
    int numMinions = 0;
    float slotsMinions = 0;
    int nextCycledSpiderMinionType = 0;
    /// Zero for none.
    Vector2 MinionRestTargetPoint{};
    int MinionAttackTargetNPC = -1;
    int maxTurretsOld = 1;
    /// The pet projectile that draws the enemies' attention, or -1.
    int tankPet = -1;
    bool tankPetReset = false;

    // Armour and accessories.
    std::string setBonus;
    int extraAccessorySlots = 2;
    int extraAccessorySlotsUse = 2;
    int crystalLeafCooldown = 0;
    int titaniumStormCooldown = 0;
    int petalTimer = 0;
    int shadowDodgeTimer = 0;
    float shadowDodgeCount = 0;
    int boneGloveTimer = 0;
    int phantomPhoneixCounter = 0;
    int starCloakCooldown = 0;
    int insanityShadowCooldown = 0;
    int infernoCounter = 0;
    int nebulaCD = 0;
    int nebulaManaCounter = 0;
    int phantasmTime = 0;
    int brainOfConfusionDodgeAnimationCounter = 0;
    int volatileGelatinCounter = 0;
    float basiliskCharge = 0;
    float beetleCounter = 0;
    int beetleCountdown = 0;
    int solarCounter = 0;
    bool beetleDefense = false;
    bool beetleOffense = false;
    bool setSolar = false;
    bool vortexStealthActive = false;

    // Fighting other players.
    int team = 0;
    bool hostile = false;
    bool pvpDeath = false;
    int gem = -1;
    int gemCount = 0;
    BitsByte ownedLargeGems{};

    // The damage read-out.
    int lastCreatureHit = -1;
    DateTime dpsStart{};
    DateTime dpsEnd{};
    DateTime dpsLastHit{};
    int dpsDamage = 0;
    bool dpsStarted = false;

    // The last death.
    Vector2 lastDeathPostion{};
    DateTime lastDeathTime{};
    bool showLastDeath = false;
    int64_t lostCoins = 0;
    std::string lostCoinString;
};

} // namespace sod

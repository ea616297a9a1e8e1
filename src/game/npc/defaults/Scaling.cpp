// How the game mode, journey mode's strength and the number of players change a creature's numbers.
#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/creative/CreativePowerManager.h"
#include "game/npc/defaults/Adjustments.h"
#include "game/state/FrameState.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

/// What more players mean: `balance` multiplies a boss's life, and `boost` is what one more player would add to it.
struct Crowd {
    int players = 1;
    float balance = 1;
    float boost = 0.35f;
};

Crowd GetStatScalingFactors(int numPlayers) {
    Crowd crowd{numPlayers};
    for (int player = 1; player < numPlayers; player++) {
        crowd.balance += crowd.boost;
        crowd.boost += (1 - crowd.boost) / 3;
    }
    if (crowd.balance > 8) {
        crowd.balance = (crowd.balance * 2 + 8) / 3;
    }
    crowd.balance = Min(crowd.balance, 1000);
    return crowd;
}

/// Missiles that are creatures keep their one point of life and have no coins.
bool IsMissile(const NPC& npc) {
    return NPCID::Sets::ProjectileNPC[npc.type];
}

/// In the harder world some bosses call up ordinary enemies, which then scale as their minions.
bool ServesABoss(int type) {
    if (!Main::getGoodWorld) {
        return false;
    }
    switch (type) {
    case NPCID::FireImp:
    case NPCID::BurningSphere:
        return NPC::AnyNPCs(NPCID::WallofFlesh);
    case NPCID::DarkCaster:
    case NPCID::WaterSphere:
        return NPC::AnyNPCs(NPCID::SkeletronHead);
    case NPCID::EaterofSouls:
        return NPC::AnyNPCs(NPCID::EaterofWorldsHead);
    default:
        return false;
    }
}

/// Keeps the enemies of the first days dangerous in hard mode.
void BoostWeakling(NPC& npc) {
    int might = npc.damage + npc.lifeMax / 4 + npc.defense;
    if (might == 0) {
        might = 1;
    }
    const int threshold = NPC::downedPlantBoss ? 100 : 80;
    if (might >= threshold) {
        return;
    }

    const float factor = ToFloat(threshold / might);
    npc.damage = ToInt(ToDouble(factor * npc.damage) * 0.9);
    if (!IsMissile(npc)) {
        npc.defense = ToInt(factor * npc.defense);
        npc.lifeMax = ToInt(ToDouble(factor * npc.lifeMax) * 1.1);
        npc.value = ToFloat(ToInt(ToDouble(npc.value * factor) * 0.8));
    }
}

void ScaleStats_ApplyExpertTweaks(NPC& npc) {
    if (Main::hardMode && !npc.boss && npc.lifeMax < 1000 && !NPCID::Sets::DontDoHardmodeScaling[npc.type] &&
        !ServesABoss(npc.type)) {
        BoostWeakling(npc);
    }
    if (npc.type == NPCID::Bee || npc.type == NPCID::BeeSmall) {
        npc.lifeMax = ToInt(npc.lifeMax * 0.8f);
        npc.damage = ToInt(npc.damage * 0.6f);
        npc.defense = ToInt(npc.defense * 0.8f);
    }
}

void ScaleStats_ApplyGameMode(NPC& npc, const GameModeData& mode) {
    const float extra = Main::getGoodWorld && !mode.IsJourneyMode ? 1 : 0;
    if (!IsMissile(npc)) {
        npc.value = ToFloat(ToInt(npc.value * (extra + mode.EnemyMoneyDropMultiplier)));
        npc.lifeMax = ToInt((extra + mode.EnemyMaxLifeMultiplier) * npc.lifeMax);
    }
    npc.damage = ToInt((extra + mode.EnemyDamageMultiplier) * npc.damage);
    npc.knockBackResist *= mode.KnockbackToEnemiesMultiplier;
}

void ScaleStats_UseStrengthMultiplier(NPC& npc, float strength) {
    if (strength == 1) {
        return;
    }
    const GameModeData& normal = GameModeData::NormalMode;
    const float extra = Main::getGoodWorld ? 1 : 0;
    if (!IsMissile(npc)) {
        npc.lifeMax = ToInt(npc.lifeMax * strength);
        const float coins = Utils::Remap(strength, 1 + extra, 2 + extra, normal.EnemyMoneyDropMultiplier + extra,
                                         GameModeData::ExpertMode.EnemyMoneyDropMultiplier + extra);
        npc.value = ToFloat(ToInt(coins * npc.value));
    }
    npc.damage = ToInt(npc.damage * strength);
    npc.knockBackResist *= Utils::Remap(strength, 1 + extra, 3 + extra, normal.KnockbackToEnemiesMultiplier,
                                        GameModeData::MasterMode.KnockbackToEnemiesMultiplier);
}

/// How the number of players and master mode's discount enter a creature's life.
enum class Growth {
    None,
    /// Master mode's discount alone.
    Servant,
    /// The balance alone.
    Crowd,
    TwoThirdsCrowd,
    HalfCrowd,
    /// Both.
    Boss,
    /// Both, worked out in single precision.
    BossSingle,
};

/// The expert rule of a run of types.
struct ExpertRule {
    int first;
    int last;
    Growth growth;
    double life;
    double damage = 1;
    int defense = 0;
    float scale = 1;
};

constexpr ExpertRule kExpertRules[] = {
    {NPCID::VazarUdivora, NPCID::VazarUdivora, Growth::Boss, 0.65},
    {NPCID::ServantofVivivur, NPCID::ServantofVivivur, Growth::Servant, 0.75},
    {NPCID::EaterofWorldsHead, NPCID::EaterofWorldsHead, Growth::Boss, 0.7, 1.1, 2, 1.2f},
    {NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail, Growth::Boss, 0.7, 0.8, 2, 1.2f},
    {NPCID::SkeletronHead, NPCID::SkeletronHead, Growth::BossSingle, 1, 1.1},
    {NPCID::SkeletronHand, NPCID::SkeletronHand, Growth::Boss, 1.3, 1.1},
    {NPCID::KingSlime, NPCID::KingSlime, Growth::Boss, 0.7, 0.8},
    {NPCID::WallofFlesh, NPCID::WallofFleshEye, Growth::Boss, 0.7, 1.5, 6},
    {NPCID::TheHungry, NPCID::TheHungry, Growth::Crowd, 0.7, 1, 6},
    {NPCID::TheHungryII, NPCID::TheHungryII, Growth::Crowd, 0.7},
    {NPCID::LeechHead, NPCID::LeechTail, Growth::None, 0.8},
    {NPCID::Zazirurad, NPCID::PrimeLaser, Growth::Boss, 0.75, 0.85},
    {NPCID::TheDestroyer, NPCID::TheDestroyer, Growth::Boss, 0.75, 2, 0, 1.05f},
    {NPCID::TheDestroyerBody, NPCID::TheDestroyerTail, Growth::Boss, 0.75, 0.85, 0, 1.05f},
    {NPCID::Probe, NPCID::Probe, Growth::TwoThirdsCrowd, 0.75, 0.8, 0, 1.05f},
    {NPCID::Bee, NPCID::BeeSmall, Growth::None, 0.75},
    {NPCID::QueenBee, NPCID::QueenBee, Growth::Boss, 0.7, 0.9},
    {NPCID::Golem, NPCID::GolemHeadFree, Growth::Boss, 0.75, 0.8},
    {NPCID::Dezazudi, NPCID::Dezazudi, Growth::Boss, 0.7, 1.15},
    {NPCID::DezazudisTentacle, NPCID::DezazudisTentacle, Growth::BossSingle, 1, 1.15},
    {NPCID::ZezavorEzavovi, NPCID::Creeper, Growth::Boss, 0.85, 0.9, 0, 1.05f},
    {NPCID::DukeFishron, NPCID::DukeFishron, Growth::Boss, 0.65, 0.7},
    {NPCID::DetonatingBubble, NPCID::DetonatingBubble, Growth::None, 1, 0.75},
    {NPCID::Sharkron, NPCID::Sharkron2, Growth::None, 0.75, 0.75},
    {NPCID::MoonLordHead, NPCID::MoonLordCore, Growth::Boss, 0.75, 0.75},
    {NPCID::CultistBoss, NPCID::CultistBossClone, Growth::BossSingle, 0.75, 0.75},
    {NPCID::CultistDragonHead, NPCID::CultistDragonTail, Growth::BossSingle, 0.75, 0.75},
    {NPCID::GoblinSummoner, NPCID::GoblinSummoner, Growth::TwoThirdsCrowd, 0.85},
    {NPCID::ShadowFlameApparition, NPCID::ShadowFlameApparition, Growth::HalfCrowd, 0.85, 0.8},
    {NPCID::AncientLight, NPCID::AncientLight, Growth::None, 1, 0.75},
    {NPCID::AncientDoom, NPCID::AncientDoom, Growth::BossSingle, 0.75, 0.75},
    {NPCID::SiegeZedid, NPCID::SiegeZedid, Growth::Boss, 0.75, 0.65},
    {NPCID::HallowBoss, NPCID::HallowBoss, Growth::Boss, 0.7, 1.15},
    {NPCID::QueenSlimeBoss, NPCID::QueenSlimeBoss, Growth::BossSingle, 0.8},
    {NPCID::QueenSlimeMinionBlue, NPCID::QueenSlimeMinionPurple, Growth::BossSingle, 0.75},
    {NPCID::Ruruzediv, NPCID::Ruruzediv, Growth::Boss, 0.85},
};

int GrownLife(int lifeMax, const ExpertRule& rule, float balance, float bossAdjustment) {
    const double life = lifeMax * rule.life;
    switch (rule.growth) {
    case Growth::None:
        break;
    case Growth::Servant:
        return ToInt(lifeMax * ToFloat(rule.life) * bossAdjustment);
    case Growth::Crowd:
        return ToInt(life * ToDouble(balance));
    case Growth::TwoThirdsCrowd:
        return ToInt(life * ToDouble(2 * balance + 1) / 3);
    case Growth::HalfCrowd:
        return ToInt(life * ToDouble(balance + 1) * 0.5);
    case Growth::Boss:
        return ToInt(life * ToDouble(balance) * ToDouble(bossAdjustment));
    case Growth::BossSingle:
        return ToInt(lifeMax * ToFloat(rule.life) * balance * bossAdjustment);
    }
    return ToInt(life);
}

/// Minions that a crowd could bat about forever stand firmer against one.
void SteadyAgainstCrowd(NPC& npc, const Crowd& crowd) {
    if (IsAnyOf(npc.type, {NPCID::TheHungry, NPCID::TheHungryII}) && crowd.players > 1) {
        npc.knockBackResist *= crowd.players > 4 ? 0 : 1 - crowd.boost;
    } else if (IsAnyOf(npc.type, {NPCID::ZezavorEzavovi, NPCID::Creeper})) {
        for (float covered = 1; covered < crowd.balance; covered += 0.34f) {
            if (npc.knockBackResist < 0.1f) {
                npc.knockBackResist = 0;
                break;
            }
            npc.knockBackResist *= 0.8f;
        }
    }
}

void ScaleMoonEventCreature(NPC& npc, int players, float bossAdjustment) {
    const int type = npc.type;
    // The seasons' costumes lie among the moon events' types but are ordinary enemies.
    if (!IsBetween(type, NPCID::Scarecrow1, NPCID::Flocko) || IsBetween(type, NPCID::Ghost, NPCID::SkeletonAlien) ||
        type == NPCID::DurezozuBlade || IsBetween(type, NPCID::ZombieXmas, NPCID::BunnyXmas)) {
        return;
    }
    if (IsAnyOf(type, {NPCID::HeadlessHorseman, NPCID::MourningWood, NPCID::Durezozu, NPCID::Everscream,
                       NPCID::IceQueen, NPCID::SantaNK1})) {
        npc.lifeMax = ToInt(npc.lifeMax * 0.65 * ToDouble(bossAdjustment));
    } else {
        npc.lifeMax = ToInt(npc.lifeMax * 0.75 * ToDouble((players - 1) * 0.2f + 1));
    }
    npc.damage = ToInt(npc.damage * 0.75);
}

void ScaleServantOfABoss(NPC& npc, float bossAdjustment) {
    if (IsAnyOf(npc.type, {NPCID::EaterofSouls, NPCID::DarkCaster, NPCID::FireImp}) && ServesABoss(npc.type)) {
        npc.lifeMax = ToInt(npc.lifeMax * 1.5 * ToDouble(bossAdjustment));
        npc.defense += npc.type == NPCID::EaterofSouls ? 2 : (npc.type == NPCID::DarkCaster ? 6 : 10);
    }
}

void ScaleStats_ApplyMultiplayerStats(NPC& npc, const Crowd& crowd, float bossAdjustment) {
    for (const ExpertRule& rule : kExpertRules) {
        if (IsBetween(npc.type, rule.first, rule.last)) {
            npc.lifeMax = GrownLife(npc.lifeMax, rule, crowd.balance, bossAdjustment);
            npc.damage = ToInt(npc.damage * rule.damage);
            npc.defense += rule.defense;
            npc.scale *= rule.scale;
        }
    }
    SteadyAgainstCrowd(npc, crowd);

    if (NPCID::Sets::BelongsToInvasionOldOnesArmy[npc.type] && npc.type != NPCID::SiegeZedid) {
        npc.lifeMax = ToInt((crowd.balance * 6 + 1) / 7 * npc.lifeMax * bossAdjustment);
    }
    ScaleMoonEventCreature(npc, crowd.players, bossAdjustment);
    ScaleServantOfABoss(npc, bossAdjustment);
}

float JourneyStrength() {
    const auto& slider = CreativePowerManager::Instance().GetPower<CreativePowers::DifficultySliderPower>();
    return slider.GetIsUnlocked() ? slider.StrengthMultiplierToGiveNPCs : 1;
}

} // namespace

void NPCDefaults::ScaleStats(NPC& npc, std::optional<int> activePlayersCount, const GameModeData& gameModeData,
                             std::optional<float> strengthOverride) {
    const bool harmless = npc.lifeMax <= 5 || npc.damage == 0 || npc.friendly || npc.townNPC;
    if (harmless && !NPCID::Sets::NeedsExpertScaling[npc.type]) {
        return;
    }

    const bool journey = gameModeData.IsJourneyMode;
    const float chosenStrength = strengthOverride ? *strengthOverride : (journey ? JourneyStrength() : 1);
    const float strength = journey && Main::getGoodWorld ? chosenStrength + 1 : chosenStrength;
    const NPCStrengthHelper difficulty(gameModeData, strength, Main::getGoodWorld);

    if (difficulty.IsExpertMode()) {
        ScaleStats_ApplyExpertTweaks(npc);
    }
    ScaleStats_ApplyGameMode(npc, gameModeData);
    if (Main::getGoodWorld && difficulty.ExtraDamageForGetGoodWorld()) {
        npc.damage += npc.damage / 3;
    }
    if (difficulty.IsExpertMode()) {
        npc.statsAreScaledForThisManyPlayers = activePlayersCount.value_or(NPC::GetActivePlayerCount());
        ScaleStats_ApplyMultiplayerStats(npc, GetStatScalingFactors(npc.statsAreScaledForThisManyPlayers),
                                         difficulty.IsMasterMode() ? 0.85f : 1);
    }
    ScaleStats_UseStrengthMultiplier(npc, strength);
    npc.strengthMultiplier = chosenStrength;

    // Five life or less would make it a critter.
    if (!IsMissile(npc)) {
        npc.lifeMax = Max(npc.lifeMax, 6);
    }
    npc.life = npc.lifeMax;
    npc.defDamage = npc.damage;
    npc.defDefense = npc.defense;
}

int NPC::GetActivePlayerCount() {
    return Main::netMode == Main::kSinglePlayer ? 1 : Main::activePlayerCount;
}

float NPC::GetBalance() {
    return GetStatScalingFactors(GetActivePlayerCount()).balance;
}

float NPC::GetMyBalance() const {
    return GetStatScalingFactors(statsAreScaledForThisManyPlayers).balance;
}

NPCSpawnParams NPC::GetMatchingSpawnParams() const {
    return {.sizeScaleOverride = -1,
            .playerCountForMultiplayerDifficultyOverride = statsAreScaledForThisManyPlayers,
            .strengthMultiplierOverride = strengthMultiplier};
}

int NPC::GetAttackDamage_ScaledByStrength(float normalDamage) const {
    return ToInt(Main::GameModeInfo.EnemyDamageMultiplier * normalDamage * strengthMultiplier);
}

float NPC::GetAttackDamage_LerpBetweenFinalValuesFloat(float normalDamage, float expertDamage) const {
    const float expertness =
        Main::GameModeInfo.IsJourneyMode ? Clamp(strengthMultiplier - 1, 0, 1) : (Main::expertMode() ? 1 : 0);
    return normalDamage + (expertDamage - normalDamage) * expertness;
}

int NPC::GetAttackDamage_LerpBetweenFinalValues(float normalDamage, float expertDamage) const {
    return ToInt(GetAttackDamage_LerpBetweenFinalValuesFloat(normalDamage, expertDamage));
}

int NPC::GetAttackDamage_ForProjectiles(float normalDamage, float expertDamage) const {
    return GetAttackDamage_LerpBetweenFinalValues(normalDamage, expertDamage);
}

int NPC::GetAttackDamage_ForProjectiles_MultiLerp(float normalDamage, float expertDamage, float masterDamage) const {
    float difficulty = Main::masterMode() ? 1 : (Main::expertMode() ? 0.5f : 0);
    if (Main::GameModeInfo.IsJourneyMode) {
        difficulty = Clamp(strengthMultiplier - 1, 0, 2) * 0.5f;
    }
    return ToInt(Utils::MultiLerp(difficulty, {normalDamage, expertDamage, masterDamage}));
}

} // namespace sod

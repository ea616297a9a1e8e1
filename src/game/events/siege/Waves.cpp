// What each wave asks for, what a kill is worth, and what the army leaves behind.
#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/localization/NetworkText.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Events.h"
#include "game/events/Invasions.h"
#include "game/events/siege/SiegeRun.h"
#include "game/state/WorldModes.h"
#include "game/world/WorldEvents.h"

namespace sod::SiegeEvent {
namespace {

using namespace NPCID;

constexpr int kHoldBetweenWaves = 1800;
// Also sets the width of the medal and quota tables below, so a longer tier would need both
// widened.
constexpr int kDragonWave = 7;

// One wave: the score that ends it, the pace of the gates and up to eight kinds of enemy. Places
// left unfilled are 0, and GetEnemiesForWave leaves out entries equal to None.
struct WaveInfo {
    int points;
    int laneSpawnRate;
    std::array<int, 8> enemies;
};

/// A tier whose last wave ends with the death of a champion, which comes once the rest of the points are scored.
struct Finale {
    // Must match the points of the tier's last wave, since the scoring and the display both hold
    // back the final point by this number.
    int points;
    std::array<int, 2> champions;
    // Points at the flag in Run that the champion's death sets. Null marks a tier without such a
    // champion, which is how tier 3 is told apart.
    bool Run::* downed;
};

struct Tier {
    std::span<const WaveInfo> waves;
    Finale finale;

    int LastWave() const { return ToInt(waves.size()); }
};

constexpr WaveInfo kTier1[] = {
    {60, 90, {SiegeGoblinT1}},
    {80, 60, {SiegeGoblinT1, SiegeGoblinBomberT1}},
    {100, 55, {SiegeGoblinT1, SiegeGoblinBomberT1, SiegeJavelinstT1}},
    {120, 50, {SiegeGoblinT1, SiegeGoblinBomberT1, SiegeJavelinstT1, SiegeWyvernT1}},
    {140, 40, {SiegeGoblinT1, SiegeGoblinBomberT1, SiegeJavelinstT1, SiegeWyvernT1, SiegeDarkMageT1}},
};

constexpr WaveInfo kTier2[] = {
    {60, 90, {SiegeGoblinT2, SiegeJavelinstT2}},
    {80, 70, {SiegeGoblinT2, SiegeJavelinstT2, SiegeKoboldWalkerT2}},
    {100, 60, {SiegeGoblinT2, SiegeGoblinBomberT2, SiegeJavelinstT2, SiegeWyvernT2, SiegeKoboldWalkerT2}},
    {120, 55, {SiegeGoblinT2, SiegeWyvernT2, SiegeDrakinT2, SiegeKoboldWalkerT2, SiegeJavelinstT2}},
    {140,
     50,
     {SiegeGoblinT2, SiegeGoblinBomberT2, SiegeWyvernT2, SiegeKoboldWalkerT2, SiegeKoboldFlyerT2, SiegeDrakinT2}},
    {180,
     45,
     {SiegeGoblinT2, SiegeGoblinBomberT2, SiegeJavelinstT2, SiegeWyvernT2, SiegeWitherBeastT2, SiegeDrakinT2,
      SiegeKoboldWalkerT2, SiegeKoboldFlyerT2}},
    {220,
     42,
     {SiegeGoblinT2, SiegeGoblinBomberT2, SiegeKoboldWalkerT2, SiegeWyvernT2, SiegeWitherBeastT2, SiegeKoboldFlyerT2,
      SiegeDrakinT2, SiegeOgreT2}},
};

constexpr WaveInfo kTier3[] = {
    {60, 85, {SiegeGoblinT3, SiegeGoblinBomberT3, SiegeJavelinstT3}},
    {80, 75, {SiegeGoblinT3, SiegeGoblinBomberT3, SiegeJavelinstT3, SiegeKoboldWalkerT3, SiegeLightningBugT3}},
    {100, 60, {SiegeGoblinT3, SiegeJavelinstT3, SiegeWyvernT3, SiegeKoboldWalkerT3, SiegeDrakinT3}},
    {120,
     60,
     {SiegeGoblinT3, SiegeWyvernT3, SiegeDrakinT3, SiegeKoboldWalkerT3, SiegeJavelinstT3, SiegeKoboldFlyerT3,
      SiegeDarkMageT3}},
    {140,
     55,
     {SiegeGoblinT3, SiegeGoblinBomberT3, SiegeKoboldWalkerT3, SiegeKoboldFlyerT3, SiegeDrakinT3, SiegeWitherBeastT3,
      SiegeOgreT3}},
    {180,
     60,
     {SiegeGoblinT3, SiegeGoblinBomberT3, SiegeJavelinstT3, SiegeLightningBugT3, SiegeWitherBeastT3, SiegeDrakinT3,
      SiegeOgreT3, SiegeDarkMageT3}},
    {1, 90, {SiegeGoblinT3, SiegeGoblinBomberT3, SiegeJavelinstT3, SiegeWitherBeastT3, SiegeDrakinT3, SiegeZedid}},
};

// Ordered by difficulty, with difficulty 1 at index 0. Tier 3 has an empty finale because its last
// wave hangs on the dragon alone.
constexpr Tier kTiers[] = {
    {kTier1, {140, {SiegeDarkMageT1, SiegeDarkMageT3}, &Run::darkMageDowned}},
    {kTier2, {220, {SiegeOgreT2, SiegeOgreT3}, &Run::ogreDowned}},
    {kTier3, {}},
};

// Returns a reference into kTiers and not a copy: the medal and quota tables find their row by
// subtracting addresses. A difficulty other than 2 or 3 is treated as tier 1.
const Tier& CurrentTier() {
    return kTiers[IsAnyOf(OngoingDifficulty, {2, 3}) ? OngoingDifficulty - 1 : 0];
}

// Relies on the siege's types lying in two unbroken ranges of ids; a type outside them scores
// nothing.
bool IsInvasionEnemy(int type) {
    return IsBetween(type, SiegeZedid, SiegeDarkMageT3) || IsBetween(type, SiegeWitherBeastT2, SiegeLightningBugT3);
}

// Reads waveKills as it stood before this kill, so CheckProgress must call it before adding the
// points. In a last wave it holds back the final point for a champion, or in tier 3 counts only
// the dragon.
int GetMonsterPointsWorth(int type) {
    const Tier& tier = CurrentTier();
    const bool lastWave = NPC::waveNumber == tier.LastWave();
    if (lastWave && tier.finale.downed == nullptr) {
        return type == SiegeZedid ? 1 : 0;
    }
    const float missing = ToFloat(tier.finale.points) - NPC::waveKills;
    // In tier 1's last wave, at 139 of 140 points, common enemies are worth nothing and only a
    // dark mage gives the last point.
    if (lastWave && missing <= 1) {
        if (std::ranges::find(tier.finale.champions, type) == tier.finale.champions.end()) {
            return 0;
        }
        run.*tier.finale.downed = true;
        return 1;
    }
    if (!IsInvasionEnemy(type)) {
        return 0;
    }
    // Expert mode pays two points a kill, but just one when two are missing. Otherwise 138 would
    // jump to 140 and end the wave without its champion; this way it stops at 139.
    return Main::expertMode() && !(lastWave && missing == 2) ? 2 : 1;
}

// Looked up by the wave being reached, not the one just finished: in tier 2, reaching wave 6 pays
// 3 medals and wave 7 pays 6. The final win is paid by WinInvasionInternal instead.
int MedalsForReaching(int wave) {
    constexpr int kMedals[][kDragonWave + 1] = {
        {0, 0, 0, 0, 1, 1},
        {0, 0, 0, 0, 0, 1, 3, 6},
        {0, 0, 0, 0, 1, 3, 11, 25},
    };
    return IsBetween(wave, 0, kDragonWave) ? kMedals[&CurrentTier() - kTiers][wave] : 0;
}

void BeginNextWave(int wave) {
    // The argument is the wave about to start, so 2 means that the first one has just been
    // completed.
    const bool first = wave == 2;
    Main::Announce(NetworkText::FromKey(first ? "SiegeWarden.WaveCompleteFirst" : "SiegeWarden.WaveComplete"),
                   INFO_NEW_WAVE_COLOR);
    SetEnemySpawningOnHold(kHoldBetweenWaves);
    if (const int medals = MedalsForReaching(wave)) {
        DropMedals(medals);
    }
}

/// The crystals that a wave leaves in all.
int CrystalQuota(int wave) {
    constexpr int kQuotas[][kDragonWave] = {
        {20, 20, 30, 30, 40},
        {20, 20, 20, 20, 20, 30, 30},
        {20, 20, 20, 20, 30, 30, 30},
    };
    // Waves count from 1 and columns from 0: wave 5 of tier 1 reads column 4 and gives 40. Its
    // waves 6 and 7 do not exist and read as 0.
    return IsBetween(wave, 1, kDragonWave) ? kQuotas[&CurrentTier() - kTiers][wave - 1] : 0;
}

} // namespace

bool IsDragonWave() {
    return OngoingDifficulty == 3 && NPC::waveNumber == kDragonWave;
}

List<int> GetEnemiesForWave(int wave) {
    const Tier& tier = CurrentTier();
    LaneSpawnRate = 60;
    if (!IsBetween(wave, 1, tier.LastWave())) {
        // Outside the tier's waves there is still an answer: the first enemy of wave 1, at the
        // default rate of 60 set above.
        return {tier.waves[0].enemies[0]};
    }
    const WaveInfo& info = tier.waves[wave - 1];
    LaneSpawnRate = info.laneSpawnRate;
    List<int> enemies;
    for (const int type : info.enemies) {
        if (type != None) {
            enemies.Add(type);
        }
    }
    return enemies;
}

// Works out the display values from the wave number and score. It is not a pure query: it can
// clear the goblin spots and, with the argument true, start the victory scene.
InvasionStatus GetInvasionStatus(bool currentlyInCheckProgress) {
    const Tier& tier = CurrentTier();
    InvasionStatus status{NPC::waveNumber, 10, ToInt(NPC::waveKills)};
    if (status.wave == -1) {
        status.required = 0;
    } else if (status.wave == tier.LastWave() + 1) {
        // The wave number goes one past the last when the siege is won, so the last wave is shown
        // as full, 1 of 1.
        status = {tier.LastWave(), 1, 1};
        if (currentlyInCheckProgress) {
            StartVictoryScene();
        }
    } else if (IsBetween(status.wave, 1, tier.LastWave())) {
        status.required = tier.waves[status.wave - 1].points;
    }

    if (&tier == &kTiers[0] && status.wave == 4) {
        // From now on the mages find no goblins to raise.
        run.deadGoblinSpots.Clear();
    }
    if (NPC::waveNumber != tier.LastWave()) {
        return status;
    }
    if (tier.finale.downed != nullptr) {
        if (!(run.*tier.finale.downed)) {
            // Without its champion down, the last wave never shows full: tier 1 stops at 139 of
            // 140.
            status.current = Min(status.current, tier.finale.points - 1);
        }
    } else if (const int dragon = NPC::FindFirstNPC(SiegeZedid); dragon >= 0) {
        const NPC& npc = Main::npc[dragon];
        status.required = 100;
        // Shows damage dealt as a percentage: a dragon with a quarter of its life left reads 75 of
        // 100.
        status.current = 100 - ToInt(ToFloat(npc.life) / ToFloat(npc.lifeMax) * 100);
    }
    return status;
}

// Scores one kill and moves to the next wave when the goal is met. The host does this alone, and
// kills during a hold or after the outcome is settled count for nothing.
void CheckProgress(int slainMonsterID) {
    if (Main::NetClientOnly() || !Ongoing || LostThisRun || WonThisRun || EnemySpawningIsOnHold()) {
        return;
    }
    InvasionStatus status = GetInvasionStatus();
    const int points = GetMonsterPointsWorth(slainMonsterID);
    const float before = NPC::waveKills;
    NPC::waveKills += ToFloat(points);
    NPC::totalInvasionPoints += ToFloat(points);
    status.current += points;

    const int finishedWave = status.wave;
    // Wounds count for the display, but only the dragon's death ends its wave.
    const bool complete = IsDragonWave() ? slainMonsterID == SiegeZedid && !NPC::AnyNPCs(SiegeZedid)
                                         : status.required != 0 && NPC::waveKills >= ToFloat(status.required);
    if (complete) {
        NPC::waveKills = 0;
        NPC::waveNumber++;
        // Asked again after the wave number went up. Past the last wave this call starts the
        // victory scene, which sets WonThisRun for the test below.
        status = GetInvasionStatus(true);
        if (!WonThisRun) {
            BeginNextWave(status.wave);
            // The finished wave is shown full.
            if (before != ToFloat(status.current)) {
                Main::ShareInvasionProgress(1, 1, INVASION_ID, finishedWave);
            }
            return;
        }
        if (points == 0) {
            return;
        }
    }
    if (before != ToFloat(status.current)) {
        Main::ShareInvasionProgress(status.current, status.required, INVASION_ID, status.wave);
    }
}

void StartVictoryScene() {
    // Set before the crystal is looked for, so the siege counts as won even if there is none to
    // play the scene on.
    WonThisRun = true;
    const int crystal = NPC::FindFirstNPC(SiegeDerudadCrystal);
    if (crystal < 0) {
        return;
    }
    const auto play = [](NPC& npc, float tick, float scene) {
        SiegeCrystalView{npc}.timer() = tick;
        SiegeCrystalView{npc}.scene() = scene;
        // The timer and scene were changed directly, so the NPC is marked for sending to the
        // guests.
        npc.netUpdate = true;
    };
    play(Main::npc[crystal], 2, 2);
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (NPC& npc = Main::npc[slot]; npc.active && npc.type == SiegeLanePortal) {
            play(npc, 0, 1);
        }
    }
}

bool ShouldDropCrystals() {
    const InvasionStatus status = GetInvasionStatus();
    if (run.crystalsWave < status.wave) {
        run.crystalsWave++;
        // Carries the difference into the next wave: 18 dropped of 20 leaves -2, so two more fall
        // later, while a full 20 leaves 0.
        run.crystalsDropped -= run.crystalsDropped > 0 ? run.crystalsToDrop : 0;
        if (const int quota = CrystalQuota(status.wave)) {
            run.crystalsToDrop = quota;
        }
    }
    // More defenders need more crystals, and more with every kill.
    if (Main::netMode != Main::kSinglePlayer && Main::expertMode()) {
        run.crystalsToDrop = ToInt(ToFloat(run.crystalsToDrop) * NPC::GetBalance());
    }
    const float share = ToFloat(status.current) / ToFloat(status.required);
    // Spreads the drops over the wave by its progress: with a quota of 20 and 60 points to score,
    // one falls about every three points.
    if (share * ToFloat(run.crystalsToDrop) > ToFloat(run.crystalsDropped)) {
        run.crystalsDropped++;
        return true;
    }
    return false;
}

} // namespace sod::SiegeEvent

/*
 * Chooses one boss to follow and keeps the totals that the boss bar shows for it. While nothing is
 * tracked, Update searches the creatures near the screen, and BarFor gives each candidate a
 * function that adds up the life of its fight. From then on Update calls that function once per
 * pass. It takes the aimed slot by reference, so it can move the aim to another piece when one
 * dies, and an empty result ends the tracking. Draw only reads the cached totals, so it depends on
 * Update having run before.
 */
#include "interface/overlays/BigProgressBarSystem.h"

#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIBossBar.h"

namespace sod {
namespace {

using Totals = std::optional<BigProgressBarCache>;

// Makes a test that accepts a creature of any of the given types. The types are captured by value,
// so the test can be stored and passed on.
auto OfTypes(std::same_as<int> auto... types) {
    return [=](const NPC& npc) { return ((npc.type == types) || ...); };
}

// Returns the lowest matching slot, or -1 when there is none, so callers must check before
// indexing.
int FindFirst(auto matches) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (Main::npc[slot].active && matches(Main::npc[slot])) {
            return slot;
        }
    }
    return -1;
}

/// Leaves the aim on a living piece of the boss; false when none is left.
bool Reaim(int& aim, auto isPiece) {
    // A piece that still qualifies is kept, so the aim doesn't jump between slots. On failure aim
    // is left at -1, and the caller must return before using it as an index.
    if (!Main::npc[aim].active || !isPiece(Main::npc[aim])) {
        aim = FindFirst(isPiece);
    }
    return aim >= 0;
}

int SumLife(auto counts) {
    int life = 0;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        life += Main::npc[slot].active && counts(Main::npc[slot]) ? Main::npc[slot].life : 0;
    }
    return life;
}

/// The life that a piece starts with in the fight of the creature aimed at.
int FullLife(int type, int aim) {
    // The maximum comes from a fresh creature because dead pieces can no longer be asked for
    // theirs. The spawn parameters are taken from the aimed creature, so aim must be a valid slot
    // here.
    NPC reference;
    reference.SetDefaults(type, Main::npc[aim].GetMatchingSpawnParams());
    return reference.lifeMax;
}

Totals Fight(int life, int lifeMax, int pictured) {
    // The shield values are not set, so they keep their defaults. The pictured type decides only
    // which head is drawn and need not be the one aimed at.
    return BigProgressBarCache{.LifeCurrent = ToFloat(life),
                               .LifeMax = ToFloat(lifeMax),
                               .headIndex = NPCID::Sets::BossHeadTextures[pictured]};
}

Totals CommonBoss(int& aim) {
    const NPC& npc = Main::npc[aim];
    // An inactive creature is treated like one without a boss head: both give -1 and no totals.
    const int head = npc.active ? npc.GetBossHeadTextureIndex() : -1;
    return head == -1 ? Totals()
                      : BigProgressBarCache{
                            .LifeCurrent = ToFloat(npc.life), .LifeMax = ToFloat(npc.lifeMax), .headIndex = head};
}

Totals Ruruzediv(int& aim) {
    return NPC::IsRuruzedivHostile() ? CommonBoss(aim) : Totals();
}

Totals Twins(int& aim) {
    Totals totals = CommonBoss(aim);
    // Looks for the other of the pair, whichever one is aimed at.
    const int twin =
        FindFirst(OfTypes(Main::npc[aim].type == NPCID::Doderevudi ? NPCID::Zazirurad : NPCID::Doderevudi));
    if (totals && twin >= 0) {
        // Life and maximum are added only while the other one is active. With 100 of 200 and 50 of
        // 150 the bar reads 150 of 350, then 100 of 200 once the second is gone. If the aimed one
        // goes, tracking ends and the next search can find the survivor.
        totals->LifeCurrent += Main::npc[twin].life;
        totals->LifeMax += Main::npc[twin].lifeMax;
    }
    return totals;
}

Totals EaterOfWorlds(int& aim) {
    const auto segment = OfTypes(NPCID::EaterofWorldsHead, NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail);
    if (!Reaim(aim, segment)) {
        return {};
    }
    // The maximum values every segment at a body's full life, for two segments more than the
    // count: a count of 10 and a body life of 100 give 1200. It doesn't shrink as segments die, so
    // each loss shows on the bar.
    return Fight(SumLife(segment), FullLife(NPCID::EaterofWorldsBody, aim) * (NPC::GetEaterOfWorldsSegmentsCount() + 2),
                 NPCID::EaterofWorldsHead);
}

Totals Brain(int& aim) {
    const NPC& brain = Main::npc[aim];
    // The aim is never moved to a creeper, so the bar ends with the brain even if creepers remain.
    if (!brain.active) {
        return {};
    }
    return Fight(brain.life + SumLife(OfTypes(NPCID::Creeper)),
                 brain.lifeMax + NPC::GetBrainOfCthuluCreepersCount() * FullLife(NPCID::Creeper, aim),
                 NPCID::ZezavorEzavovi);
}

Totals Golem(int& aim) {
    const auto piece = OfTypes(NPCID::Golem, NPCID::GolemHead);
    if (!Reaim(aim, piece)) {
        return {};
    }
    // The maximum always includes the head, so after its loss the bar goes on with the body's life
    // against the same total.
    return Fight(SumLife(piece), FullLife(NPCID::Golem, aim) + FullLife(NPCID::GolemHead, aim), NPCID::GolemHead);
}

/// A piece does not count while it arrives, dies or leaves.
bool IsFightingMoonLordPiece(const NPC& npc) {
    // Read before the type is checked, but the result counts only for the three types below.
    const bool leaving = MoonPartView{npc}.state() == -2 || MoonPartView{npc}.state() == -3;
    if (npc.type == NPCID::MoonLordCore) {
        // The core has to meet more conditions than head and hands: it must have started, and two
        // further states rule it out.
        return !leaving && MoonPartView{npc}.state() != 2 && MoonPartView{npc}.state() != -1 &&
               MoonPartView{npc}.hasStarted() != 0;
    }
    return !leaving && (npc.type == NPCID::MoonLordHead || npc.type == NPCID::MoonLordHand);
}

Totals MoonLord(int& aim) {
    if (!Reaim(aim, IsFightingMoonLordPiece)) {
        return {};
    }
    // The maximum is that of one core, one head and two hands, however many take part at the
    // moment. A piece that stops counting therefore lowers the bar instead of rescaling it.
    return Fight(SumLife(IsFightingMoonLordPiece),
                 FullLife(NPCID::MoonLordCore, aim) + FullLife(NPCID::MoonLordHead, aim) +
                     2 * FullLife(NPCID::MoonLordHand, aim),
                 NPCID::MoonLordHead);
}

Totals Pillar(int& aim, int shield, bool playerIsNear) {
    const bool collapsing = PillarView{Main::npc[aim]}.isCrumbling() == 1;
    // Walking out of the pillar's zone or its collapse yields no totals, which ends the tracking.
    // Coming back lets the search pick it up again.
    Totals totals = playerIsNear && !collapsing ? CommonBoss(aim) : Totals();
    if (totals) {
        totals->ShieldCurrent = ToFloat(shield);
        totals->ShieldMax = ToFloat(NPC::ShieldStrengthTowerMax());
    }
    return totals;
}

Totals PirateShip(int& aim) {
    constexpr int kCannons = 4;
    // The search may have started from a cannon. The aim has to move to the ship, since the
    // cannons' slots are read from it.
    if (!Reaim(aim, OfTypes(NPCID::PirateShip))) {
        return {};
    }

    int life = 0;
    for (int cannon = 0; cannon < kCannons; cannon++) {
        const int slot = ToInt(PirateShipView{Main::npc[aim]}.cannonSlot(cannon));
        // The type is checked as well, because a slot alone doesn't prove that the cannon is still
        // in it.
        if (slot >= 0 && slot <= Main::maxNPCs && Main::npc[slot].active &&
            Main::npc[slot].type == NPCID::PirateShipCannon) {
            life += Main::npc[slot].life;
        }
    }
    // Only the cannons make up the bar; the ship's own life isn't part of it.
    return Fight(life, kCannons * FullLife(NPCID::PirateShipCannon, aim), NPCID::PirateShip);
}

Totals MartianSaucer(int& aim) {
    // As with the ship, a turret or cannon only leads to the core, which carries the aim.
    if (!Reaim(aim, OfTypes(NPCID::MartianSaucerCore))) {
        return {};
    }

    int life = SumLife(OfTypes(NPCID::MartianSaucerTurret, NPCID::MartianSaucerCannon));
    // Stands for two cannons and two turrets. In expert mode the core is added to both sums, so
    // that life and maximum cover the same pieces.
    int lifeMax = 2 * (FullLife(NPCID::MartianSaucerCannon, aim) + FullLife(NPCID::MartianSaucerTurret, aim));
    if (Main::expertMode()) {
        life += SumLife(OfTypes(NPCID::MartianSaucerCore));
        lifeMax += FullLife(NPCID::MartianSaucerCore, aim);
    }
    return Fight(life, lifeMax, NPCID::MartianSaucerCore);
}

/// Null for the creatures that have a boss's icon but never a bar.
BigProgressBarSystem::Validator BarFor(int netID) {
    // Every piece of a boss maps to the same function, so it doesn't matter which piece the search
    // meets first.
    switch (netID) {
    case NPCID::Zazirurad:
    case NPCID::Doderevudi:
        return Twins;
    case NPCID::EaterofWorldsHead:
    case NPCID::EaterofWorldsBody:
    case NPCID::EaterofWorldsTail:
        return EaterOfWorlds;
    case NPCID::ZezavorEzavovi:
        return Brain;
    case NPCID::Golem:
    case NPCID::GolemHead:
        return Golem;
    case NPCID::LunarTowerSolar:
        return
            [](int& aim) { return Pillar(aim, NPC::ShieldStrengthTowerSolar, Main::LocalPlayer().ZoneTowerSolar()); };
    case NPCID::LunarTowerVortex:
        return
            [](int& aim) { return Pillar(aim, NPC::ShieldStrengthTowerVortex, Main::LocalPlayer().ZoneTowerVortex()); };
    case NPCID::LunarTowerNebula:
        return
            [](int& aim) { return Pillar(aim, NPC::ShieldStrengthTowerNebula, Main::LocalPlayer().ZoneTowerNebula()); };
    case NPCID::LunarTowerStardust:
        return [](int& aim) {
            return Pillar(aim, NPC::ShieldStrengthTowerStardust, Main::LocalPlayer().ZoneTowerStardust());
        };
    case NPCID::MoonLordCore:
    case NPCID::MoonLordHead:
    case NPCID::MoonLordHand:
        return MoonLord;
    case NPCID::PirateShip:
    case NPCID::PirateShipCannon:
        return PirateShip;
    case NPCID::MartianSaucerCore:
    case NPCID::MartianSaucerTurret:
    case NPCID::MartianSaucerCannon:
        return MartianSaucer;
    case NPCID::Ruruzediv:
        return Ruruzediv;
    default:
        return IsAnyOf(netID, {NPCID::GolemHeadFree, NPCID::SiegeDerudadCrystal, NPCID::SiegeLanePortal,
                               NPCID::CultistBossClone, NPCID::DungeonGuardian})
                   ? nullptr
                   : CommonBoss;
    }
}

} // namespace

void BigProgressBarSystem::Update() {
    if (Main::gameMenu()) {
        // A worker may be replacing the creatures.
        _currentBar = nullptr;
    } else if (!IsTracking()) {
        TryFindingNPCToTrack();
    } else if (const auto totals = _currentBar(npcIndexToAimAt)) {
        _cache = *totals;
    } else {
        // The search for another boss waits until the next update.
        _currentBar = nullptr;
    }
}

void BigProgressBarSystem::TryFindingNPCToTrack() {
    Rectangle area(ToInt(Main::screenPosition().X), ToInt(Main::screenPosition().Y), Main::screenWidth(),
                   Main::screenHeight());
    // Reaches well past the screen, so a boss gets its bar before it comes into view.
    area.Inflate(5000, 5000);

    float best = std::numeric_limits<float>::infinity();
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (!npc.active || !npc.Hitbox().Intersects(area)) {
            continue;
        }
        // The distance must be tested first, because a successful TryTracking already replaces the
        // tracked boss. A creature without a bar doesn't set best: with a boss at 900, a barless
        // creature at 300 and a boss at 600, the one at 600 ends up tracked.
        if (const float distance = npc.Distance(Main::LocalPlayer().Center()); distance < best && TryTracking(slot)) {
            best = distance;
        }
    }
}

bool BigProgressBarSystem::TryTracking(int npcIndex) {
    if (npcIndex < 0 || npcIndex > Main::maxNPCs || !Main::npc[npcIndex].active) {
        return false;
    }

    const Validator bar = BarFor(Main::npc[npcIndex].netID);
    // The bar may change npcIndex, the local copy, so the slot stored below is the corrected one:
    // a cannon's slot becomes that of its ship.
    const auto totals = bar != nullptr ? bar(npcIndex) : std::nullopt;
    if (totals) {
        _currentBar = bar;
        npcIndexToAimAt = npcIndex;
        // The whole cache is replaced, so a pillar's shield doesn't carry over to the next boss.
        _cache = *totals;
    }
    return totals.has_value();
}

void BigProgressBarSystem::Draw(SpriteBatch& /*spriteBatch*/) const {
    // Without a tracked boss the cache may still hold the last one's totals, so nothing may be
    // drawn from it.
    if (!IsTracking()) {
        return;
    }
    const auto& head = TextureAssets::NpcHeadBoss[_cache.headIndex];
    GUIInstance::Active->GUIBossBar->Draw(_cache.LifeCurrent, _cache.LifeMax, head.Value(), Utils::Frame(head),
                                          _cache.ShieldCurrent, _cache.ShieldMax);
}

} // namespace sod

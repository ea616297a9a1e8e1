// The crystal that a siege is fought for, and the gates that its enemies come through.
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/KeptLoop.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Events.h"
#include "game/events/MoonlordDeathDrama.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/sky/SceneRequests.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/light/Lighting.h"
#include "game/worldgen/toolkit/StrayMethods.h"

namespace sod {
namespace {

// Drives the siege's crystal and its gates, and switches off a third kind of NPC on its first
// tick. While it guards, the crystal counts down between refreshes and sets up two gates once. In
// a lost or won scene the same timer counts up to kSceneLength: the gates are closed near the
// start, dust and light play around the crystal, and at the end the invasion is stopped and the
// crystal dies. An open gate sends enemies by its clock, and Close turns that clock into the
// countdown of its shrinking. Crystal and Gate only wrap the NPC, so all of this state lives in
// its ai and localAI slots.
constexpr float kSceneLength = 600;
// Less than the 600 at which the shrinking would be complete, so a gate vanishes at about half its
// size.
constexpr float kGateClosing = 550;
constexpr float kRefresh = 180;
constexpr float kGateOpened = 180;

enum class Scene { Guarding, Lost, Won };

struct Crystal : SiegeCrystalView<NPC> {
    Scene scene() const { return static_cast<Scene>(ToInt(npc.ai[1])); }
    float& hasGates() const { return npc.localAI[0]; }
};

struct Gate : SiegeGateView<NPC> {
    bool isClosing() const { return npc.ai[1] != 0; }
    float& humSlot() const { return npc.localAI[3]; }

    // The clock also times the enemies, so it has to start again from 0 for ShrinkAway. Closing a
    // gate twice would begin its shrinking anew.
    void Close() const {
        npc.ai[1] = 1;
        clock() = 0;
    }
};

/// How thickly dust flies during a scene: from each tick on, a draw must reach the threshold.
struct DustPhase {
    float from;
    float threshold;
};

// Must be sorted by tick, because ThresholdAt keeps the last phase that has begun. A threshold of
// 1 ends the dust, as no draw reaches it.
constexpr DustPhase kImplosion[] = {{0, 0.99f},  {60, 0.79f},  {120, 0.58f},  {180, 0.23f}, {240, 0.35f},
                                    {300, 0.6f}, {360, 0.98f}, {420, 0.995f}, {450, 1}};
constexpr DustPhase kSparkles[] = {{0, 0.99f}, {60, 0.79f}, {120, 0.58f}, {180, 0.43f}, {240, 0.33f}, {540, 1}};

float ThresholdAt(std::span<const DustPhase> phases, float tick) {
    // Before the first phase nothing passes.
    float threshold = 1;
    for (const DustPhase& phase : phases) {
        if (tick >= phase.from) {
            threshold = phase.threshold;
        }
    }
    return threshold;
}

Vector2 Heading(float angle) {
    return {std::cos(angle), std::sin(angle)};
}

/// Dust that keeps its course and sheds no light of its own.
Dust& FreeDust(Vector2 place, int type, Vector2 velocity, float scale, float fadeIn) {
    Dust& dust = Dust::NewDustPerfect(place, type, velocity);
    dust.scale = scale;
    dust.fadeIn = fadeIn;
    dust.noGravity = true;
    return dust;
}

void CreateGates(const Crystal& crystal) {
    // Set before the host check, so clients note it too, and a gate that can't be summoned is not
    // tried again.
    crystal.hasGates() = 1;
    if (!Main::LogicHost()) {
        return;
    }
    Point left;
    Point right;
    StrayMethods::CheckArenaScore(crystal.npc.Bottom(), left, right);
    // Two tiles in from each end of the arena.
    for (const Point end : {Point(left.X + 2, left.Y), Point(right.X - 2, right.Y)}) {
        const Vector2 floor(end.X * kTileSize + 8, end.Y * kTileSize + 16);
        if (NPC* gate = Summon(crystal.npc, floor, NPCID::SiegeLanePortal)) {
            // Put on the floor before it is sent, so that clients receive the final place.
            gate->SetBottom(floor);
            SendToClients(*gate);
        }
    }
    SiegeEvent::FindArenaHitbox();
}

void CloseGates() {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (npc.active && npc.type == NPCID::SiegeLanePortal) {
            Gate{npc}.Close();
            npc.netUpdate = true;
        }
    }
}

/// The scene that the crystal leaves hanging in the air above itself.
void Stage(const NPC& crystal, int projectileType) {
    if (Main::LogicHost()) {
        Projectile::NewProjectile(crystal.GetSpawnSource_ForProjectile(), crystal.Center() - Vector2(0, 40), {},
                                  projectileType, 0, 0, Main::myPlayer());
    }
}

/// The white light in which a scene ends.
void Dazzle(const Crystal& crystal, float from, float to) {
    // Runs from 0 to 1 between the two ticks and stays at 1 afterwards; before that no light is
    // asked for.
    const float light = Utils::GetLerpValue(from, to, crystal.timer(), true);
    if (light != 0) {
        MoonlordDeathDrama::RequestLight(light, crystal.npc.Center());
    }
}

// Lets the NPC die through checkDead instead of just switching it off. The protection is lifted
// first, since an opened gate carries it.
void Vanish(NPC& npc) {
    npc.dontTakeDamage = false;
    npc.life = 0;
    npc.checkDead();
    npc.netUpdate = true;
}

void Guard(const Crystal& crystal) {
    // A timer of 0 falls through to the refresh, so a new crystal sets up its gates on its first
    // tick and then refreshes every 180.
    if (crystal.timer() > 0) {
        crystal.timer()--;
    }
    if (crystal.timer() != 0) {
        return;
    }
    crystal.timer() = kRefresh;
    crystal.npc.netUpdate = true;
    if (crystal.hasGates() == 0) {
        CreateGates(crystal);
    }
}

void SuckInDust(const Crystal& crystal) {
    // The point that draws the dust climbs 70 units in 300 ticks, so at tick 150 it is 35 up.
    const float rise = Utils::GetLerpValue(0.0f, 300.0f, crystal.timer(), true) * -70;
    const Vector2 middle = crystal.npc.Center() + Vector2(0, rise);
    const float threshold = ThresholdAt(kImplosion, crystal.timer());
    for (int attempt = 0; attempt < 12; attempt++) {
        // At the densest phase the threshold is 0.23, so about nine of the twelve attempts give
        // dust.
        if (Main::rand().NextFloat() < threshold) {
            continue;
        }
        const float angle = MathHelper::TwoPi * Main::rand().NextFloat();
        const float distance = Main::rand().NextFloat();
        const float speed = 12 + 9 * Main::rand().NextFloat() + 4 * distance;
        // Turned 112.5 degrees from the outward direction: mostly sideways and a little inwards,
        // so the dust spirals in.
        const float inward = angle - MathHelper::PiOver2 - MathHelper::Pi / 8;
        FreeDust(middle + Heading(angle) * (70 + 600 * distance), DustID::Granite, Heading(inward) * speed, 0.8f,
                 0.95f + 0.3f * distance);
    }
}

void PlayDefeat(const Crystal& crystal) {
    NPC& npc = crystal.npc;
    float& tick = crystal.timer();
    npc.dontTakeDamageFromHostiles = true;
    // Refilled each tick, so that the crystal lasts until the scene itself ends it.
    npc.life = npc.lifeMax;
    // Compared before the count goes up, so the gates close and the loss is reported once.
    if (tick == 0) {
        CloseGates();
        if (Main::LogicHost()) {
            SiegeEvent::ReportLoss();
        }
        Stage(npc, ProjectileID::SiegeElderWins);
    }
    tick++;
    Dazzle(crystal, 480, 600);
    if (tick < 96) {
        // Rises faster and faster, up to almost 1 per tick. From tick 96 it fades instead, in six
        // ticks if it was fully visible.
        npc.velocity.Y = -tick / 96;
    } else {
        npc.alpha = Min(npc.alpha + 50, 255);
    }
    SuckInDust(crystal);
    if (tick >= kSceneLength) {
        SiegeEvent::StopInvasion(false);
        for (const char* filter : {"CrystalDestructionVortex", "CrystalDestructionColor", "CrystalWin"}) {
            SceneRequests::EndFilter(filter);
        }
        Vanish(npc);
    }
}

void GatherSparkles(const Crystal& crystal, Vector2 middle) {
    const float threshold = ThresholdAt(kSparkles, crystal.timer());
    // The thicker the sparkles come, the stronger their colour: at a threshold of 0.33 it keeps
    // about two thirds, at 0.99 next to nothing.
    const Color color = Color(255, 255, 255, ToInt(threshold * 255)) * (1 - threshold);
    for (int attempt = 0; attempt < 9; attempt++) {
        if (Main::rand().NextFloat() < threshold) {
            continue;
        }
        const float angle = MathHelper::TwoPi * Main::rand().NextFloat();
        const float distance = Main::rand().NextFloat();
        // Unlike the dust of the defeat these fly straight at the middle, and those from further
        // out fly faster.
        Dust& dust = FreeDust(middle + Heading(angle) * (110 + 600 * distance), DustID::PortalBoltTrail,
                              Heading(angle - MathHelper::Pi) * (14 + 8 * distance), 0.9f, 1.15f + 0.3f * distance);
        dust.color = color;
        dust.noLight = true;
    }
}

/// Rings of light close in on the crystal, ever faster.
void CloseRing(const Crystal& crystal, Vector2 middle) {
    // The ticks on which a ring starts. The gaps shrink from 60 at first to 20 at the end.
    constexpr std::array kRings{540, 520, 500, 460, 430, 400, 370, 340, 280, 220, 160, 100};
    constexpr int kMotes = 120;
    const float tick = crystal.timer();
    if (std::ranges::find(kRings, ToInt(tick)) == kRings.end()) {
        return;
    }
    for (int mote = 0; mote < kMotes; mote++) {
        const float angle = MathHelper::TwoPi * ToFloat(mote) / kMotes;
        const float stray = Main::rand().NextFloat();
        // Later rings start closer and move faster: the radius is 710 at tick 100 and 270 at tick
        // 540.
        Dust& dust = FreeDust(middle + Heading(angle) * (810 - tick), DustID::PortalBoltTrail,
                              Heading(angle - MathHelper::Pi) * (5 * tick / kSceneLength + 14 + 8 * stray), 0.9f,
                              1.15f + 0.3f * stray);
        dust.color = Color(255, 255, 255, 0);
        dust.noLight = true;
    }
}

void PlayVictory(const Crystal& crystal) {
    NPC& npc = crystal.npc;
    float& tick = crystal.timer();
    npc.dontTakeDamageFromHostiles = true;
    npc.life = npc.lifeMax;
    // Met by one tick only. A scene whose timer began beyond 3 would leave the gates open and
    // stage nothing.
    if (tick == 3) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_WinScene, npc.Center());
        CloseGates();
        Stage(npc, ProjectileID::SiegeWin);
    }
    tick++;
    npc.noGravity = true;
    // A soft lift: the speed goes from 0 to half a unit upwards at tick 60 and back to 0 at tick
    // 120, about 30 units in all.
    npc.velocity.Y = tick <= 120 ? std::cos(MathHelper::TwoPi * tick / 120) * 0.25f - 0.25f : 0;
    Dazzle(crystal, 480, 570);
    if (tick >= kSceneLength) {
        SiegeEvent::StopInvasion(true);
        Vanish(npc);
    }
    const Vector2 middle = npc.Center() + Vector2(0, -20);
    GatherSparkles(crystal, middle);
    CloseRing(crystal, middle);
}

/// Keeps the gate's hum alive, and gives it while it sounds.
ActiveSound* Hum(const Gate& gate) {
    SlotId slot = SlotId::FromFloat(gate.humSlot());
    ActiveSound* hum = KeepLoop(slot, SoundID::Siege_VaduviduPortalIdleLoop, gate.npc.Center());
    // KeepLoop may have put another sound in the slot, so it is written back for the next tick.
    gate.humSlot() = slot.ToFloat();
    return hum;
}

void SendEnemies(const Gate& gate) {
    const float rate = ToFloat(SiegeEvent::LaneSpawnRate);
    // On hold the clock stands still, and with it the enemies.
    if (!SiegeEvent::EnemySpawningIsOnHold()) {
        gate.clock()++;
    }
    if (gate.clock() < rate) {
        return;
    }
    // The third wave falls on the reset, as 0 is a multiple too. With a rate of 60 they come at
    // 60, 120 and 180, and then 60 ticks later again.
    if (gate.clock() >= rate * 3) {
        gate.clock() = 0;
    }
    gate.npc.netUpdate = true;
    if (Main::LogicHost() && ToInt(gate.clock()) % SiegeEvent::LaneSpawnRate == 0) {
        SiegeEvent::SpawnMonsterFromGate(gate.npc.Bottom());
        if (SiegeEvent::EnemySpawningIsOnHold()) {
            // Or the clock, which now stands still, would send one every tick.
            gate.clock()++;
        }
    }
}

void StandOpen(const Gate& gate) {
    constexpr float kHumBegins = 150;
    if (gate.sinceOpened() == 0) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_VaduviduPortalOpen, gate.npc.Center());
        // Marks that no hum is playing yet, before Hum first reads the slot.
        gate.humSlot() = SlotId::Invalid.ToFloat();
    }
    if (gate.sinceOpened() > kHumBegins) {
        Hum(gate);
    }
    SendEnemies(gate);
    // Stops at kGateOpened, so the check below holds on each later tick and the gate notices
    // whenever the crystal is gone.
    gate.sinceOpened() = Min(gate.sinceOpened() + 1, kGateOpened);
    if (Main::LogicHost() && gate.sinceOpened() >= kGateOpened) {
        gate.npc.dontTakeDamage = true;
        if (!NPC::AnyNPCs(NPCID::SiegeDerudadCrystal)) {
            gate.Close();
        }
    }
}

void ShrinkAway(const Gate& gate) {
    gate.clock()++;
    // Full size until 500 on the clock, then smaller; the hum's volume follows.
    gate.npc.scale = MathHelper::Lerp(1, 0.05f, Utils::GetLerpValue(500.0f, 600.0f, gate.clock(), true));
    ActiveSound* hum = Hum(gate);
    if (hum != nullptr) {
        hum->Volume = gate.npc.scale;
    }
    if (gate.clock() >= kGateClosing) {
        Vanish(gate.npc);
        if (hum != nullptr) {
            // No later tick will tend the loop, so it has to be stopped here.
            hum->Stop();
        }
    }
}

} // namespace

void AI_104_SiegeAttackerTest(NPC& npc) {
    npc.active = false;
}

void AI_105_SiegeCrystal(NPC& npc) {
    // Lit only while fully visible, so the glow goes out as soon as the crystal begins to fade.
    if (npc.alpha == 0) {
        Lighting::AddLight(npc.Center(), 1.3f, 0.5f, 1.5f);
    }
    const Crystal crystal{npc};
    switch (crystal.scene()) {
    case Scene::Guarding:
        Guard(crystal);
        break;
    case Scene::Lost:
        PlayDefeat(crystal);
        break;
    case Scene::Won:
        PlayVictory(crystal);
        break;
    }
}

void AI_106_SiegePortal(NPC& npc) {
    if (npc.alpha == 0) {
        Lighting::AddLight(npc.Center(), 0.5f, 0.1f, 0.3f);
    }
    const Gate gate{npc};
    if (gate.isClosing()) {
        ShrinkAway(gate);
    } else {
        StandOpen(gate);
    }
}

} // namespace sod

// The crimson's brain. It hides behind a swarm of eyes and drifts in and out of sight; without them it bursts open and
// hunts. The creepers of the swarm are here too.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "content/ids/RemainsID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/GiantEyes.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

// Runs a boss and its swarm as two linked routines. The boss calls the swarm once and then loops
// through waiting, fading out, jumping and fading in; when no creeper is left it switches to the
// phases below 0, which have a loop of their own. The cell of a jump is stored in npc.ai before
// the fade begins, so a client can make the same jump. Sink runs last in the tick and may overrule
// the phase. The swarm finds the boss through NPC::crimsonBoss, which the boss writes each tick.
constexpr int kSkullGores[] = {GoreID::ZezavorEzavoviSkin1, GoreID::ZezavorEzavoviSkin2, GoreID::ZezavorEzavoviSkin3,
                               GoreID::ZezavorEzavoviSkin4};

/// The phases below 0 belong to the open brain.
enum class Phase { Emerging = -3, Vanishing = -2, Hunt = -1, Drift = 0, FadeOut = 1, FadeIn = 2 };

struct Brain {
    NPC& npc;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    bool IsOpen() const { return npc.ai[0] < 0; }
    /// What it shows of itself while open, from 0 for all to 255 for nothing.
    float& fading() const { return npc.ai[3]; }
    // The localAI slots are not sent with the NPC, so each machine keeps its own.
    float& hasSwarm() const { return npc.localAI[0]; }
    float& timer() const { return npc.localAI[1]; }
    float& hasBurst() const { return npc.localAI[2]; }
    /// Ticks since its prey left the crimson, up to two seconds.
    float& lostTicks() const { return npc.localAI[3]; }

    void SetPhase(Phase next) const { npc.ai[0] = static_cast<float>(next); }
    // Clearing netSpam lifts the limit on how often an NPC is sent, so that the change is not held
    // back.
    void Announce() const {
        npc.netUpdate = true;
        npc.netSpam = 0;
    }
    void SetOut(Phase next, Point cell) const {
        SetPhase(next);
        npc.ai[1] = static_cast<float>(cell.X);
        npc.ai[2] = static_cast<float>(cell.Y);
        npc.netUpdate = true;
    }
    void Jump() const { npc.SetCenter(Vector2(npc.ai[1], npc.ai[2]) * kTileSize); }
};

void CallSwarm(Brain brain) {
    NPC& npc = brain.npc;
    if (!Main::LogicHost() || brain.hasSwarm() != 0) {
        return;
    }
    // Marked before the loop, so a summon that fails is not tried again. The swarm has to be
    // called before Drift runs, or the lack of creepers would open the brain on its first tick.
    brain.hasSwarm() = 1;
    for (int left = NPC::GetBrainOfCthuluCreepersCount(); left > 0; --left) {
        const int x = RandomBetween(-npc.width, npc.width - 1);
        const int y = RandomBetween(-npc.height, npc.height - 1);
        if (NPC* creeper = Summon(npc, npc.Center() + Vector2(x, y), NPCID::Creeper)) {
            creeper->velocity = RandomOffset(30) * 0.1f;
            creeper->netUpdate = true;
        }
    }
}

/// Gives up a target that is too far away. Tells whether it did.
bool LosePrey(NPC& npc) {
    if (!Main::LogicHost()) {
        return false;
    }
    npc.TargetClosest();
    const Vector2 offset = ToTarget(npc);
    if (Abs(offset.X) + Abs(offset.Y) <= 6000) {
        return false;
    }
    npc.active = false;
    npc.life = 0;
    SendToClients(npc);
    return true;
}

/// A cell near the target; ahead of one that runs, it is the farther away the faster the target.
Point PickCellNearTarget(const NPC& npc, int nearest, int farthest) {
    const Player& target = npc.TargetPlayer();
    const int x = RandomBetween(nearest, farthest);
    const int y = RandomBetween(nearest, farthest);
    const bool isLeft = OneIn(2);
    const bool isAbove = OneIn(2);
    Vector2 offset = Vector2(isLeft ? -x : x, isAbove ? -y : y) * kTileSize;
    // A target at rest gets a downward heading here, but its speed of 0 then adds nothing. At a
    // speed of 5, a cell on the side it runs towards moves 80 pixels, or 5 tiles, farther out.
    const Vector2 heading = target.velocity.SafeNormalize(Vector2::UnitY);
    if (Vector2::Dot(heading, offset.SafeNormalize(Vector2::UnitY)) > 0) {
        offset += offset.SafeNormalize(Vector2::Zero) * (16 * target.velocity.Length());
    }
    const Point cell = CenterTile(target);
    return {cell.X + ToInt(offset.X / kTileSize), cell.Y + ToInt(offset.Y / kTileSize)};
}

/// At first only a cell that sees the target will do, and in the end any.
Point PickHiddenCell(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    // Tries 0 to 74 ask for a free cell with a clear line to the target and 75 to 99 just for a
    // free one. The next takes what comes, so the loop is bound to end.
    for (int attempt = 0;; ++attempt) {
        const Point cell = PickCellNearTarget(npc, 12, 40);
        if (attempt == 100) {
            return cell;
        }
        if (!WorldGen::SolidTile(cell.X, cell.Y) &&
            (attempt > 74 ||
             Collision::CanHit(cell.ToVector2() * kTileSize, 1, 1, target.position, target.width, target.height))) {
            return cell;
        }
    }
}

std::optional<Point> PickOpenCell(const NPC& npc) {
    // Unlike the search above, this one may come back empty. Hunt has cleared its timer by then
    // and simply waits anew.
    for (int attempt = 0; attempt <= 100; ++attempt) {
        const Point cell = PickCellNearTarget(npc, 10, 12);
        if (!WorldGen::SolidTile(cell.X, cell.Y)) {
            return cell;
        }
    }
    return std::nullopt;
}

void Drift(Brain brain) {
    NPC& npc = brain.npc;
    if (!Main::LogicHost()) {
        return;
    }
    if (!NPC::AnyNPCs(NPCID::Creeper)) {
        brain.SetPhase(Phase::Hunt);
        // With the timer at 0 the test further down cannot pass in this tick, so FadeOut does not
        // overwrite Hunt.
        brain.timer() = 0;
        npc.alpha = 0;
        npc.netUpdate = true;
    }
    // The limit is redrawn on each tick, so a wait rarely comes near 419: half of them are over by
    // about 140.
    if (++brain.timer() >= RandomBetween(120, 419)) {
        brain.timer() = 0;
        npc.TargetClosest();
        brain.SetOut(Phase::FadeOut, PickHiddenCell(npc));
    }
}

void Hide(Brain brain) {
    NPC& npc = brain.npc;
    npc.TargetClosest();
    const float topSpeed = Main::getGoodWorld ? 3 : 1;
    const Vector2 offset = ToTarget(npc);
    npc.velocity = offset.Length() < topSpeed ? offset : WithLength(offset, topSpeed);

    switch (brain.phase()) {
    case Phase::FadeOut:
        npc.alpha += 5;
        if (npc.alpha > 254) {
            npc.alpha = 255;
            SoundEngine::PlaySound(SoundID::Item8, npc.Center());
            brain.Jump();
            brain.SetPhase(Phase::FadeIn);
        }
        break;
    case Phase::FadeIn:
        npc.alpha -= 5;
        if (npc.alpha < 1) {
            npc.alpha = 0;
            brain.SetPhase(Phase::Drift);
        }
        break;
    default:
        Drift(brain);
        break;
    }
}

void BurstSkull(Brain brain) {
    NPC& npc = brain.npc;
    // The flag outlives the phases, so a brain that Sink has closed does not burst a second time
    // when it opens again.
    if (brain.hasBurst() != 0) {
        return;
    }
    brain.hasBurst() = 1;
    SoundEngine::PlaySound(SoundID::NPCHit, npc.position, 1);
    for (const int gore : kSkullGores) {
        Gore::NewGore(npc.position, RandomOffset(30) * 0.2f, gore);
    }
    for (int drop = 0; drop < 20; ++drop) {
        SpatterBlood(npc);
    }
    Roar(npc);
}

void Hunt(Brain brain) {
    NPC& npc = brain.npc;
    if (!Main::LogicHost()) {
        return;
    }
    brain.timer() += 1;
    if (npc.justHit) {
        // A hit sets the timer back by up to 4 ticks, so steady blows put off the next jump.
        brain.timer() -= RandomBetween(0, 4);
    }
    int patience = RandomBetween(60, 179);
    if (Main::netMode != Main::kSinglePlayer) {
        patience += RandomBetween(30, 89);
    }
    if (brain.timer() < patience) {
        return;
    }
    brain.timer() = 0;
    npc.TargetClosest();
    if (const std::optional<Point> cell = PickOpenCell(npc)) {
        brain.fading() = 0;
        brain.SetOut(Phase::Vanishing, *cell);
        brain.Announce();
    }
}

void HuntOpen(Brain brain) {
    NPC& npc = brain.npc;
    if (Main::getGoodWorld) {
        NPC::brainOfGravity = npc.whoAmI;
    }
    BurstSkull(brain);
    npc.dontTakeDamage = false;
    npc.TargetClosest();
    Blend(npc, WithLength(ToTarget(npc), 8), 50);

    // A fade takes 11 ticks in single player and 17 over a network, each way.
    const float step = Main::netMode == Main::kSinglePlayer ? 25 : 15;
    switch (brain.phase()) {
    case Phase::Vanishing:
        npc.velocity *= 0.9f;
        brain.fading() += step;
        if (brain.fading() >= 255) {
            brain.fading() = 255;
            brain.Jump();
            SoundEngine::PlaySound(SoundID::Item8, npc.Center());
            brain.SetPhase(Phase::Emerging);
            brain.Announce();
        }
        npc.alpha = ToInt(brain.fading());
        break;
    case Phase::Emerging:
        brain.fading() -= step;
        if (brain.fading() <= 0) {
            brain.fading() = 0;
            brain.SetPhase(Phase::Hunt);
            brain.Announce();
        }
        npc.alpha = ToInt(brain.fading());
        break;
    default:
        Hunt(brain);
        break;
    }
}

/// Without its prey it shows itself and sinks away, faster and faster.
void Sink(Brain brain) {
    NPC& npc = brain.npc;
    const Player& target = npc.TargetPlayer();
    if (!target.dead && target.ZoneCrimson()) {
        brain.lostTicks() = Max(brain.lostTicks() - 1, 0);
        return;
    }
    brain.lostTicks() = Min(brain.lostTicks() + 1, 120);
    // After a second the push begins at 0.25, and it grows to 15 at 120 ticks. Hide sets the speed
    // afresh each tick, so the pushes do not pile up.
    if (brain.lostTicks() > 60) {
        npc.velocity.Y += (brain.lostTicks() - 60) * 0.25f;
    }
    // This also closes an open brain, as the phase is no longer below 0. It is held in FadeIn
    // while the prey is gone. Once the prey is back, two ticks finish the fade, and Drift opens
    // the brain again if no creeper lives.
    brain.SetPhase(Phase::FadeIn);
    npc.alpha = 10;
}

// A creeper circles the brain and now and then darts at the target.

struct Creeper {
    NPC& npc;

    float& isDarting() const { return npc.ai[0]; }
    float& hits() const { return npc.ai[1]; }
};

// Beyond 90 pixels it is drawn back to the brain. Within them it gains a twentieth of its speed
// each tick while slow, so it swings out again and does not settle.
void Circle(Creeper creeper, Vector2 toBrain) {
    NPC& npc = creeper.npc;
    creeper.hits() = 0;
    if (toBrain.Length() > 90) {
        Blend(npc, WithLength(toBrain, 8), 15);
        return;
    }
    if (Abs(npc.velocity.X) + Abs(npc.velocity.Y) < 8) {
        npc.velocity *= 1.05f;
    }
    // Outside expert worlds the odds are 1 in 200 a tick. In them a failed first draw is followed
    // by the second, about 1.5 in 100 together.
    if (Main::LogicHost() && ((Main::expertMode() && OneIn(100)) || OneIn(200))) {
        npc.TargetClosest();
        npc.velocity = WithLength(ToTarget(npc), 8);
        creeper.isDarting() = 1;
        npc.netUpdate = true;
    }
}

// Outside expert worlds it keeps the line it was launched on; in them it bends towards the target
// as it flies. Being over 700 pixels from the brain ends the dart whether or not it was hit.
void Dart(Creeper creeper, Vector2 toBrain) {
    NPC& npc = creeper.npc;
    if (Main::expertMode()) {
        if (Main::getGoodWorld) {
            Blend(npc, WithLength(ToTarget(npc), 12), 49);
        } else {
            Blend(npc, WithLength(ToTarget(npc), 9), 99);
        }
    }
    if (toBrain.Length() > 700) {
        creeper.isDarting() = 0;
    } else if (npc.justHit) {
        const bool isSteadfast = npc.knockBackResist == 0;
        // One that knockback cannot move goes on until the sixth hit, while others turn back at
        // the first. Circle clears the count for the next dart.
        if (!isSteadfast || ++creeper.hits() > 5) {
            creeper.isDarting() = 0;
        }
    }
}

} // namespace

int NPC::GetBrainOfCthuluCreepersCount() {
    return Main::getGoodWorld ? 40 : 20;
}

void AI_054_BrainBoss(NPC& npc) {
    const Brain brain{npc};
    NPC::crimsonBoss = npc.whoAmI;
    CallSwarm(brain);
    if (LosePrey(npc)) {
        return;
    }
    if (brain.IsOpen()) {
        HuntOpen(brain);
    } else {
        Hide(brain);
    }
    Sink(brain);
}

void AI_055_Creepers(NPC& npc) {
    // Below 0 there is no brain to index, so the creeper goes before the array is read.
    if (NPC::crimsonBoss < 0) {
        npc.active = false;
        npc.netUpdate = true;
        return;
    }
    const Creeper creeper{npc};
    const Vector2 toBrain = Main::npc[NPC::crimsonBoss].Center() - npc.Center();
    if (creeper.isDarting() == 0) {
        Circle(creeper, toBrain);
    } else {
        Dart(creeper, toBrain);
    }
}

} // namespace sod

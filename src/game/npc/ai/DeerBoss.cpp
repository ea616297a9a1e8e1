// The winter's deer: walks up to its target and stamps, hurls and howls. Nothing far away can hurt it, and it never
// strays far from its home for long.
#include "game/npc/ai/DeerBoss.h"

#include "base/utils/Geometry.h"
#include "base/utils/Interpolation.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/View.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {
namespace {

using State = DeerBoss::State;

// Runs the deer as a state machine whose state sits in ai[0] and whose tick count restarts at
// every change. Each tick first judges the distance to the target and the home, then lets the
// current state act, and last moves the body as the state's Walk asks. Chasing picks the attacks,
// and each attack falls back to chasing after a fixed time. When nobody is worth fighting it
// leaves for its home, from where it can return to the chase, jump home or vanish.
constexpr float kFarAway = 450;
constexpr float kRemote = 30;
constexpr float kGiveUpDistance = 2400;
constexpr float kHomeRange = 480;
constexpr int kStay = 86400;

// What a state asks of Move. With both false the deer walks to its target; halts brakes it, and
// goesHome puts its home in the target's place.
struct Walk {
    bool halts = false;
    bool goesHome = false;
};

float SideOf(float distance) {
    return ToFloat(SignOf(distance));
}

Vector2 HomePoint(DeerBoss deer) {
    return deer.home().ToWorldCoordinates(0, 0);
}

void Scream(const NPC& npc) {
    SoundEngine::PlaySound(SoundID::RuruzedivScream, npc.Center());
}

void SettleHere(DeerBoss deer) {
    NPC& npc = deer.npc;
    // Only before the first home is set. ai[2] and ai[3] hold the home from then on, and the tile
    // fields are copied from them every tick below, so a change to the tile fields alone would be
    // lost.
    if (npc.homeTileX == -1 && npc.homeTileY == -1) {
        const Point home = npc.Bottom().ToTileCoordinates();
        npc.ai[2] = home.X;
        npc.ai[3] = home.Y;
        npc.timeLeft = kStay;
        npc.netUpdate = true;
    }
    // Runs down faster when the day does. Leave takes 0 as the sign to vanish, so the clamp keeps
    // it from going below.
    npc.timeLeft = Max(npc.timeLeft - Main::dayRate, 0);
    npc.homeTileX = ToInt(npc.ai[2]);
    npc.homeTileY = ToInt(npc.ai[3]);
}

/// Fades into its own shadow while its target keeps away.
void JudgeDistance(DeerBoss deer) {
    NPC& npc = deer.npc;
    const bool isFar = npc.Distance(npc.GetTargetData().Center()) >= kFarAway;
    // Thirty far ticks in a row make it invulnerable, and a single near one brings the count to 29
    // and lets it be hurt again. A target that hovers around the limit therefore flips it quickly.
    deer.remoteness() = Clamp(deer.remoteness() + (isFar ? 1 : -1), 0, kRemote);
    npc.dontTakeDamage = deer.remoteness() >= kRemote;

    // Up to three motes a tick, growing with the remoteness. At 0 the product is 0 and none
    // appear.
    const float motes = deer.remoteness() / kRemote * Main::rand().NextFloat() * 3;
    for (int left = ToInt(std::ceil(motes)); left > 0; --left) {
        Dust& mote =
            Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::ObsidianBrick, 0, -3, 0, {}, 1.4f);
        mote.noGravity = true;
    }
}

bool ShouldRunAway(DeerBoss deer, const NPCAimedTarget& target, bool isChasing) {
    const NPC& npc = deer.npc;
    if (target.Type != NPCTargetType::Player) {
        return target.Invalid();
    }
    const Player& player = npc.TargetPlayer();
    const Vector2 at = target.Center();
    // A chase is not broken off because the player walks out of the snow. A deer that is already
    // leaving is harder to win back: outside the snow the player has to be within 480 of its home.
    // This gap keeps it from switching to and fro.
    return player.dead || npc.Distance(at) >= kGiveUpDistance ||
           (!isChasing && !player.ZoneSnow() && HomePoint(deer).Distance(at) > kHomeRange);
}

void Enter(DeerBoss deer, State next) {
    deer.Enter(next);
    deer.stamps() = 0;
}

void Attack(DeerBoss deer, State attack) {
    deer.npc.velocity.X = 0;
    // Stamping ahead goes through the member Enter, which leaves the stamps alone, and then counts
    // itself. Any other attack goes through the free Enter, which sets them back to 0.
    if (attack == State::SpikingAhead) {
        deer.Enter(attack);
        ++deer.stamps();
    } else {
        Enter(deer, attack);
    }
}

void Chase(DeerBoss deer) {
    NPC& npc = deer.npc;
    npc.TargetClosest();
    const NPCAimedTarget target = npc.GetTargetData();
    if (ShouldRunAway(deer, target, true)) {
        Enter(deer, State::Leaving);
        return;
    }

    // Counts in the air too, although attacks wait for the ground. One that has come due can start
    // right on landing.
    const float ticks = ++deer.ticks();
    const Vector2 hoof = npc.Bottom() - Vector2(0, 32);
    const Vector2 gap = Utils::ClosestPointInRect(target.Hitbox, hoof) - hoof;
    // A gap of 60 across and 80 up counts as ahead, since 60 is at least 48. With 30 across it
    // does not, unless the whole gap is shorter than 48.
    const bool isAhead = Abs(gap.X) >= Abs(gap.Y) * 0.6f || gap.Length() < 48;
    const bool isNear = Abs(gap.X) < 120 && gap.Y <= target.Height + 100 && gap.Y >= -200;
    const bool canBeSlowed = target.Type == NPCTargetType::Player && !npc.TargetPlayer().buffImmune[BuffID::Slow] &&
                             npc.TargetPlayer().FindBuffIndex(BuffID::Slow) == -1;
    if (!IsOnGround(npc)) {
        return;
    }
    // The order is the priority. Two stamps ahead make the next near attack go all around. After
    // those come the waits: 240 ticks while walking, 90 while standing still, and 120 for a howl
    // at a distant player who can be slowed. A player already slowed is passed over, which leaves
    // room for the rubble.
    if (isNear && deer.stamps() >= 2) {
        Attack(deer, State::SpikingAround);
    } else if (isNear && isAhead) {
        Attack(deer, State::SpikingAhead);
    } else if (ticks >= 240 && npc.velocity.X != 0) {
        Attack(deer, State::HurlingRubble);
    } else if (ticks >= 90 && npc.velocity.X == 0) {
        Attack(deer, State::CallingHands);
    } else if (canBeSlowed && ticks >= 120 && Abs(gap.X) > 100) {
        Attack(deer, State::Howling);
    }
}

void EndAttackAfter(DeerBoss deer, float ticks) {
    // Uses the member Enter on purpose of the count: the stamps have to survive the return to the
    // chase, or Chase would never see two of them.
    if (deer.ticks() >= ticks) {
        deer.Enter(State::Chasing);
    }
}

void StampAhead(DeerBoss deer) {
    ++deer.ticks();
    SpikeAhead(deer);
    EndAttackAfter(deer, 80);
}

void StampAround(DeerBoss deer) {
    ++deer.ticks();
    deer.npc.TargetClosest();
    SpikeAround(deer);
    EndAttackAfter(deer, 90);
}

void Hurl(DeerBoss deer) {
    const float ticks = ++deer.ticks();
    if (ticks == 12) {
        Scream(deer.npc);
    } else if (ticks == 32) {
        // Falls in the same tick as the first stone in HurlRubble, so the two numbers belong
        // together.
        SoundEngine::PlaySound(SoundID::RuruzedivRubbleAttack, deer.npc.Center());
    }
    HurlRubble(deer);
    EndAttackAfter(deer, 60);
}

/// Counts one tick of a howl. Tells whether the air shakes in it.
bool Howl(DeerBoss deer) {
    // Reads the count before raising it, while the callers compare it afterwards. What they do at
    // 30 therefore comes one tick before the scream.
    if (deer.ticks() == 30) {
        Scream(deer.npc);
    }
    const int ticks = ToInt(++deer.ticks());
    // In a howl of 60 ticks this holds at 28, 32 and so on to 60, nine times.
    const bool shakes = ticks >= 28 && ticks % 4 == 0;
    if (shakes) {
        ShakeGround(deer, Vector2(1, 0).RotatedBy(Main::rand().NextDouble() * std::numbers::pi * 2), 20);
    }
    return shakes;
}

/// Each machine sees to its own player.
void SlowLocalPlayer(const NPC& npc) {
    ForEachOwnPlayer([&](Player& player) {
        // Asked again at each shake, so a player who comes within 800 during the howl is still
        // caught. The buff test keeps a running Slow from being renewed.
        if (!Main::dedServ && player.active && !player.dead && !player.creativeGodMode &&
            player.FindBuffIndex(BuffID::Slow) == -1 && player.Distance(npc.Center()) < 800) {
            player.AddBuff(BuffID::Slow, 720);
        }
    });
}

void HowlAtPlayers(DeerBoss deer) {
    if (Howl(deer)) {
        SlowLocalPlayer(deer.npc);
    }
    if (deer.ticks() == 30) {
        deer.npc.TargetClosest();
    }
    EndAttackAfter(deer, 60);
}

void HowlForHands(DeerBoss deer) {
    Howl(deer);
    if (deer.ticks() == 30) {
        deer.npc.TargetClosest();
        if (Main::LogicHost()) {
            CallShadowHands(deer);
        }
    }
    EndAttackAfter(deer, 60);
}

void HowlForHome(DeerBoss deer) {
    Howl(deer);
    if (deer.ticks() == 40) {
        deer.npc.TargetClosest();
        if (Main::LogicHost()) {
            // The home tile was taken from the deer's bottom, so it is the bottom that is put back
            // there. Only the logic host moves it, and netUpdate passes the new place on.
            deer.npc.SetBottom(HomePoint(deer));
            deer.npc.netUpdate = true;
        }
    }
    EndAttackAfter(deer, 60);
}

Walk Leave(DeerBoss deer) {
    constexpr float kFarFromHome = 1020;
    NPC& npc = deer.npc;
    npc.TargetClosest(false);
    if (Main::LogicHost()) {
        if (!ShouldRunAway(deer, npc.GetTargetData(), false)) {
            Enter(deer, State::Chasing);
            return {};
        }
        if (npc.timeLeft <= 0) {
            // Enter sets the ticks to 0, so neither way to GoingHome further down can be met in
            // this tick and replace the vanishing.
            Enter(deer, State::Vanishing);
        }
    }
    npc.netUpdate |= npc.oldDirection != npc.direction;

    const float ticks = ++deer.ticks();
    const bool isFar = npc.Distance(HomePoint(deer)) >= kFarFromHome;
    const bool hasFallen = npc.Top().Y > HomePoint(deer).Y + 1600 && ticks >= 300;
    // Near its home it stands for 420 ticks of every 600 and walks for 180. Far from home it does
    // not rest.
    const bool halts = !isFar && ToInt(ticks) % 600 < 420;
    // Walking home gets 1500 ticks before it is given up for a jump. Having dropped more than 1600
    // below the home shortens that to 300.
    if ((isFar && ticks >= 1500) || hasFallen) {
        Enter(deer, State::GoingHome);
    }
    return {.halts = halts, .goesHome = true};
}

/// Tells whether it is gone.
bool Vanish(DeerBoss deer) {
    NPC& npc = deer.npc;
    Howl(deer);
    // Howl does the counting here, so it has to run in every tick of this state.
    if (deer.ticks() < 40) {
        return false;
    }
    npc.life = -1;
    npc.HitEffect(0, 10);
    npc.active = false;
    NPCMessages::ShareVanishing(npc);
    return true;
}

Rectangle Destination(DeerBoss deer, bool goesHome) {
    const NPC& npc = deer.npc;
    if (!goesHome) {
        return npc.GetTargetData().Hitbox;
    }
    const Vector2 corner = HomePoint(deer);
    Rectangle home(ToInt(corner.X), ToInt(corner.Y), 16, 16);
    if (npc.Distance(home.Center().ToVector2()) < 240) {
        // Once there, it strolls on to and fro.
        home.X = ToInt(npc.Center().X + 160 * npc.direction);
    }
    return home;
}

void MoveX(DeerBoss deer, float way, const Walk& walk) {
    NPC& npc = deer.npc;
    if (deer.state() == State::Strolling) {
        npc.velocity.X = MathHelper::Lerp(npc.velocity.X, 5.35f, 0.25f);
    } else if (walk.halts || Abs(way) < 80) {
        Brake(npc.velocity.X, 0.9f);
    } else {
        // From 3.5 at full life to 4.5 near death; at half life it is 4.
        const float speed = 3.5f + (1 - npc.GetLifePercent());
        npc.velocity.X = MathHelper::Lerp(npc.velocity.X, speed * SideOf(way), 0.25f);
    }
}

/// It drops through platforms to a target below it, climbs out of the ground and leaps off ledges.
void MoveY(DeerBoss deer, float way, const Rectangle& goal) {
    NPC& npc = deer.npc;
    const float feet = npc.Bottom().Y;
    const Vector2 hooves{npc.Center().X - 20, feet - 20};
    // Platforms carry the deer only when its feet are level with the target's top or lower. With
    // the target further down they do not count, and it falls through.
    const bool mindsPlatforms = feet >= goal.Top();
    const bool isGrounded = Collision::SolidCollision(hooves, 40, 20, mindsPlatforms);
    // The same box without its lowest 4 pixels. Touching ground with the full box alone means
    // standing on the surface, and touching it with this one means being too deep.
    const bool isBuried = Collision::SolidCollision(hooves, 40, 16, mindsPlatforms);
    const bool hasGroundAhead =
        Collision::SolidCollision(hooves + Vector2(40 * npc.direction, 0), 16, 80, mindsPlatforms);
    if (isGrounded || isBuried) {
        deer.isLeaping() = 0;
    }

    const bool isOver = Abs(way) < 80 || (hooves.X < goal.X && hooves.X + npc.width > goal.Right());
    float& speed = npc.velocity.Y;
    if (isOver && feet < goal.Bottom() - 16) {
        // The lower bound ends any rise at once and keeps the speed off 0, which the leap below
        // takes for standing.
        speed = Clamp(speed + 0.8f, 0.001f, 16);
    } else if (isGrounded && !isBuried) {
        speed = 0;
    } else if (isGrounded) {
        speed = Clamp(speed - 0.4f, -8, 0);
    } else if (speed == 0 && !hasGroundAhead) {
        speed = -8;
        deer.isLeaping() = 1;
    } else {
        speed = Clamp(speed + 0.4f, -8, 16);
    }
}

void Move(DeerBoss deer, const Walk& walk) {
    NPC& npc = deer.npc;
    const Rectangle goal = Destination(deer, walk.goesHome);
    const float way = goal.Center().X - npc.Center().X;
    if (walk.goesHome && way != 0) {
        npc.direction = npc.spriteDirection = SignOf(way);
    }
    MoveX(deer, way, walk);
    MoveY(deer, way, goal);
}

} // namespace

bool NPC::IsRuruzedivHostile() {
    constexpr int kMargin = 960;
    if (ruruzedivBoss < 0 || ruruzedivBoss >= Main::maxNPCs) {
        return false;
    }
    NPC& npc = Main::npc[ruruzedivBoss];
    if (!npc.active || npc.type != NPCID::Ruruzediv) {
        return false;
    }
    // Relies on the order of the states: Leaving, GoingHome and Vanishing have to stay last. In
    // those three it counts as hostile only within 960 pixels of the screen.
    if (DeerBoss{npc}.state() < State::Leaving) {
        return true;
    }
    Rectangle view(ToInt(Main::screenPosition().X), ToInt(Main::screenPosition().Y), Main::screenWidth(),
                   Main::screenHeight());
    view.Inflate(kMargin, kMargin);
    return view.Intersects(npc.Hitbox());
}

bool NPC::IsARuruzedivNearScreen() {
    return npcsFoundForCheckActive[NPCID::Ruruzediv];
}

void AI_123_Ruruzediv(NPC& npc) {
    constexpr int kHandDamage = 10;
    const DeerBoss deer{npc};
    // Noted anew each tick. IsRuruzedivHostile checks the slot's type and activity itself, as the
    // number stays behind when the deer is gone.
    NPC::ruruzedivBoss = npc.whoAmI;
    JudgeDistance(deer);
    SettleHere(deer);
    if (!Main::expertMode()) {
        deer.handTicks() = 0;
    } else if (Main::LogicHost()) {
        npc.SpawnPassiveShadowHands(npc.GetLifePercent(), kHandDamage);
    }

    Walk walk;
    switch (deer.state()) {
    case State::Strolling:
        // JudgeDistance lifts this to 0 in the next tick, so a strolling deer never gathers the 30
        // that would make it invulnerable.
        deer.remoteness() = -10;
        break;
    case State::Chasing:
        Chase(deer);
        break;
    case State::SpikingAhead:
        StampAhead(deer);
        walk.halts = true;
        break;
    case State::HurlingRubble:
        Hurl(deer);
        walk.halts = true;
        break;
    case State::Howling:
        HowlAtPlayers(deer);
        walk.halts = true;
        break;
    case State::SpikingAround:
        StampAround(deer);
        walk.halts = true;
        break;
    case State::CallingHands:
        HowlForHands(deer);
        walk.halts = true;
        break;
    case State::Leaving:
        walk = Leave(deer);
        break;
    case State::GoingHome:
        HowlForHome(deer);
        walk.halts = true;
        break;
    case State::Vanishing:
        if (Vanish(deer)) {
            // Skips Move, as the NPC is no longer active.
            return;
        }
        walk.halts = true;
        break;
    }
    Move(deer, walk);
}

} // namespace sod

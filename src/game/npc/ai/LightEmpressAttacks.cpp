// The seven spells of the empress of light, each cast on a fixed schedule from a place above her target.
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/ExtraTargets.h"
#include "game/npc/ai/LightEmpress.h"
#include "game/npc/ai/Steering.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using State = LightEmpress::State;

// Bounds both the search for extra targets and the lance volleys: when she is farther than this
// from her target, CastLances and CastChasingLances skip the shot while she goes on flying and
// counting ticks.
constexpr float kSpellRange = 2400;
// Offsets from her centre. Y grows downward, so -30 lies above it.
constexpr Vector2 kLeftHand{-55, -30};
constexpr Vector2 kRightHand{55, -30};

void Sound(const NPC& npc, const LegacySoundStyle& sound) {
    SoundEngine::PlaySound(sound, npc.Center());
}

// The defaults hold her 350 above the target. A caller names just the fields that differ, so
// {.speed = 4.8f} keeps the default offset and step.
struct Hover {
    Vector2 offset{0, -350};
    float speed = 12;
    float step = 0.5f;
};

// Within 40 of the goal her velocity is left as it is, so she drifts past on her momentum instead
// of jerking back and forth around one point.
void HoverOver(NPC& npc, Vector2 target, const Hover& hover) {
    const Vector2 goal = target + hover.offset;
    if (npc.Distance(goal) > 40) {
        npc.SimpleFlyMovement(WithLength(goal - npc.Center(), hover.speed), hover.step);
    }
}

/// Every third of her other enemies gets a copy of each spell in turn.
template <class Action>
void ForEachExtraTarget(const NPC& npc, int volley, Action action) {
    // Callers pass a running volley number and its remainder picks the group: volleys 0, 3 and 6
    // ask for group 0, volleys 1, 4 and 7 for group 1.
    constexpr int kGroups = 3;
    // The logic host alone creates projectiles. The check sits here so that callers need no guard
    // around their extra shots.
    if (!Main::LogicHost()) {
        return;
    }
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        if (Boss_CanShootExtraAt(npc, slot, volley % kGroups, kGroups, kSpellRange)) {
            action(Main::player[slot]);
        }
    }
}

// The copies for extra targets share the start, velocity and hue of the main shot. They differ
// just in ai0, which carries the slot of the player that the streak is meant for.
void FireStreak(const NPC& npc, Vector2 velocity, int damage, float hue, int volley) {
    const auto fireAt = [&](int slot) {
        Shoot(npc, npc.Center() + kLeftHand, velocity,
              {.type = ProjectileID::HallowBossRainbowStreak, .damage = damage, .ai1 = hue, .ai0 = ToFloat(slot)});
    };
    if (Main::LogicHost()) {
        fireAt(npc.target);
    }
    ForEachExtraTarget(npc, volley, [&](const Player& player) { fireAt(player.whoAmI); });
}

// The lance is created without velocity and gets its direction as an angle in ai0. The length of
// `heading` therefore has no effect, and callers may pass a plain difference of two points.
void FireLance(const NPC& npc, Vector2 from, Vector2 heading, int damage, float hue) {
    if (Main::LogicHost()) {
        Shoot(npc, from, {},
              {.type = ProjectileID::FairyQueenLance, .damage = damage, .ai1 = hue, .ai0 = heading.ToRotation()});
    }
}

// Streaks leave during the first 60 ticks; for the rest of the time that kSpells grants she merely
// hovers. An interval of 2 gives 30 volleys, an interval of 3 gives 20.
void CastStreaks(LightEmpress empress, const EmpressTemper& temper) {
    constexpr float kCasting = 60;
    NPC& npc = empress.npc;
    const float ticks = empress.ticks();
    const int interval = temper.isHard ? 2 : 3;
    if (ticks == 0) {
        Sound(npc, SoundID::Item164);
    }
    HoverOver(npc, EmpressTargetCenter(npc), {.offset = {-150, -250}});
    if (ticks >= kCasting) {
        return;
    }
    ShowEmpressMagic(npc, npc.Center() + kLeftHand, EmpressMagic::Streaks, ticks / kCasting);
    if (ToInt(ticks) % interval != 0) {
        return;
    }
    // The angle lies within a quarter turn either way of straight up, so streaks fan out over the
    // upper half. In the second phase of expert mode a faster streak in a direction from the full
    // circle replaces this one.
    Vector2 velocity = Vector2(0, -6).RotatedBy(ToDouble(Main::rand().NextFloatDirection()) * std::numbers::pi / 2);
    if (temper.isInPhase2 && Main::expertMode()) {
        velocity = Vector2(0, -10).RotatedBy(ToDouble(Main::rand().NextFloat() * MathHelper::TwoPi));
    }
    // The share of casting time serves as the hue, so the colours run once around the wheel: tick
    // 30 gives 0.5.
    FireStreak(npc, velocity, temper.streakDamage, ticks / kCasting, ToInt(ticks) / interval);
}

void ShowLanceMagic(LightEmpress empress) {
    const NPC& npc = empress.npc;
    const float ticks = empress.ticks();
    // Progress is measured against the 100 ticks of lances, not against this window, so the motes
    // see values from 0.06 to 0.53.
    if (ticks >= 6 && ticks < 54) {
        ShowEmpressMagic(npc, npc.Center() + Vector2(-55, -20), EmpressMagic::LeftLances, ticks / 100);
        ShowEmpressMagic(npc, npc.Center() + Vector2(55, -20), EmpressMagic::RightLances, ticks / 100);
    }
}

/// Lances appear on all sides of the target, in front of where it is going.
void CastLances(LightEmpress empress, const EmpressTemper& temper) {
    NPC& npc = empress.npc;
    const float ticks = empress.ticks();
    const int spokes = temper.isHard ? 5 : 4;
    const float reach = temper.isHard ? 450 : 300;
    if (ticks == 0) {
        Sound(npc, SoundID::Item162);
    }
    ShowLanceMagic(empress);
    const NPCAimedTarget target = npc.GetTargetData();
    const Vector2 center = EmpressTargetCenter(npc);
    HoverOver(npc, center, {});
    // Whole division numbers the volleys: tick 8 is volley 2. The number turns the spoke and also
    // selects the group of extra targets.
    const int volley = ToInt(ticks) / 4;
    if (ticks >= 100 || ToInt(ticks) % 4 != 0 || npc.Distance(center) > kSpellRange) {
        return;
    }

    // `spokes` divides half a circle. With 4, the first spoke is at 22.5 degrees and each volley
    // turns it by 45; with 5, it starts at 18 and turns by 36.
    Vector2 spoke = Vector2(1, 0).RotatedBy(std::numbers::pi / (2 * spokes) + volley * std::numbers::pi / spokes);
    // Leans the spokes toward the horizontal: 67.5 degrees becomes about 46 once the length is
    // restored below. With 4 spokes X is never zero, so the sign is well defined.
    if (!temper.isHard) {
        spoke.X += spoke.X > 0 ? 0.5f : -0.5f;
    }
    spoke = WithLength(spoke, 1);
    const auto lanceAt = [&](Vector2 at, Vector2 velocity) {
        // Flips the spoke until it points against the motion, so the lance starts on the side that
        // the target is leaving. A target at rest counts as moving down and gets its lances from
        // above. The spoke is captured by reference, so a flip carries over to the next target,
        // where this test is made again.
        if (Vector2::Dot(velocity.SafeNormalize(Vector2::UnitY), spoke) > 0) {
            spoke = -spoke;
        }
        // Thirty ticks of the target's motion are added to the distance. At speed 5, straight away
        // from a reach of 450, the lance starts 600 behind. It is then aimed at where the target
        // will be in ninety ticks.
        Vector2 from = at + spoke * reach - velocity * 30;
        if (from.Distance(at) < reach) {
            from = at - (at - from).SafeNormalize(spoke) * reach;
        }
        FireLance(npc, from, at + velocity * 90 - from, temper.lanceDamage, ticks / 100);
    };
    lanceAt(center, target.Velocity);
    ForEachExtraTarget(npc, volley, [&](const Player& player) { lanceAt(player.Center(), player.velocity); });
}

void CastRainbow(LightEmpress empress, const EmpressTemper& temper) {
    constexpr float kCasting = 42;
    NPC& npc = empress.npc;
    const float ticks = empress.ticks();
    const Vector2 hand = npc.Center() + kRightHand;
    if (ticks == 0) {
        Sound(npc, SoundID::Item163);
    }
    if (ticks < kCasting) {
        ShowEmpressMagic(npc, hand, EmpressMagic::Rainbow, ticks / kCasting);
    }
    HoverOver(npc, EmpressTargetCenter(npc), {});
    // The whole ring leaves on the first tick. The motes that go on for 42 ticks accompany it and
    // do not announce it.
    if (ticks != 0) {
        return;
    }
    // A new random turn for each cast, so the gaps between the rays are not at the same angles
    // every time.
    const float first = Main::rand().NextFloat() * MathHelper::TwoPi;
    for (float hue = 0; hue < 1; hue += 1 / 13.0f) {
        // The hue is also the share of the circle, so neighbouring rays have neighbouring colours.
        // Each ray starts 30 to the side of the hand, at a right angle to its flight, which makes
        // the ring open like a pinwheel.
        const Vector2 ray = Vector2(0, 1).RotatedBy(ToDouble(MathHelper::PiOver2 + MathHelper::TwoPi * hue + first));
        if (Main::LogicHost()) {
            Shoot(npc, hand + ray.RotatedBy(-std::numbers::pi / 2) * 30, ray * 8,
                  {.type = ProjectileID::HallowBossLastingRainbow, .damage = temper.rainbowDamage, .ai1 = hue});
        }
    }
}

/// Three wheels of sunbeams, each turned half a spoke on from the last.
void CastSunDance(LightEmpress empress, const EmpressTemper& temper) {
    NPC& npc = empress.npc;
    const float ticks = empress.ticks();
    const Vector2 origin = npc.Center() + Vector2(0, -100);
    const float targetX = npc.GetTargetData().Center().X;
    HoverOver(npc, EmpressTargetCenter(npc), {.offset = {-80, -500}, .speed = 3.6f, .step = 0.35f});
    // Wheels start at ticks 0, 60 and 120. She spends the remaining ticks of the spell hovering.
    if (ToInt(ticks) % 60 != 0 || ticks >= 180 || !Main::LogicHost()) {
        return;
    }
    const float step = temper.isHard ? 1 / 8.0f : 1 / 6.0f;
    const float side = targetX > npc.Center().X ? 1 : 0;
    // With a step of 1/8 the leads are 1/16, 1/8 and 3/16 of a turn. The second wheel fills the
    // gaps of the first, and the third covers the first one's angles again.
    const float lead = step / 2 + step * (ticks / 60) / 2;
    for (float spoke = 0; spoke < 1; spoke += step) {
        // A whole turn is added when the target is to her right. It leaves the direction unchanged
        // but lets ai0 carry the side too: below one turn for left, from one turn up for right.
        // Mod keeps the angle's own share under 1, so the two cannot mix.
        const float turn = side + Mod(spoke + lead, 1.0f);
        Shoot(npc, origin, {},
              {.type = ProjectileID::FairyQueenSunDance,
               .damage = temper.sunDamage,
               .ai1 = ToFloat(npc.whoAmI),
               .ai0 = turn * MathHelper::TwoPi});
    }
}

/// A row of lances that all fly the same way, unless they aim at the target.
struct LanceWall {
    Vector2 middle;
    // The row is centred on `middle` and reaches half of this vector to either side. A negative
    // span reverses the order in which hues and target lead run along it.
    Vector2 span;
    Vector2 heading;
};

// Normally a wall's lances are 1950 / 13 = 150 apart, so the shift by gap / 2 = 75 puts those of
// the right wall midway between those of the left. Diagonal rows are 1.4 times as long, about the
// root of two, which keeps the distance between slanted flight paths close to that of the straight
// walls.
LanceWall WallAround(Vector2 target, int index, bool isHard) {
    const float length = isHard ? 975 : 1950;
    const float gap = isHard ? 200 : 150;
    const float far = length * 0.4f;
    const Vector2 across{length * 1.4f, 0};
    switch (index) {
    case 0:
        return {target + Vector2(-length / 2, 0), {0, length}, {1, 0}};
    case 1:
        return {target + Vector2(length / 2, gap / 2), {0, length}, {-1, 0}};
    case 2:
        return {target + Vector2(-far, -far), across, {1, 1}};
    case 3:
        return {target + Vector2(far + gap / 2, -far), -across, {-1, 1}};
    // Walls 4 and 5 rise from the lower left and lower right, heading from their middle to the
    // target. They occur just at the hard interval: 240 / 40 gives six walls, 240 / 60 gives four.
    default: {
        const Vector2 middle = target + Vector2(index == 4 ? -far : far + gap / 2, far);
        return {middle, index == 4 ? across : -across, WithLength(target - middle, 1)};
    }
    }
}

void CastLanceWalls(LightEmpress empress, const EmpressTemper& temper) {
    NPC& npc = empress.npc;
    const int ticks = ToInt(empress.ticks());
    const int interval = temper.isHard ? 40 : 60;
    const NPCAimedTarget target = npc.GetTargetData();
    const Vector2 center = EmpressTargetCenter(npc);
    HoverOver(npc, center, {.speed = 4.8f});
    if (ticks % interval != 0 || ticks >= 240) {
        return;
    }
    // Played before the distance check, so the cast is heard even when the wall is left out.
    Sound(npc, SoundID::Item162);
    if (npc.Distance(center) > 3200) {
        return;
    }

    const LanceWall wall = WallAround(center, ticks / interval, temper.isHard);
    const float step = temper.isHard ? 1 / 18.0f : 1 / 13.0f;
    for (float along = 0; along <= 1; along += step) {
        const Vector2 from = wall.middle + wall.span * (along - 0.5f);
        Vector2 heading = wall.heading;
        if (temper.isHard) {
            // The lead grows along the row, from none at its start to twenty ticks of motion at
            // its end. Three quarters of this aim is mixed into the wall's heading, so the lances
            // converge without all meeting in one point.
            const Vector2 aim = center + target.Velocity * 20 * along - from;
            heading = Vector2::Lerp(heading, WithLength(aim, 1), 0.75f).SafeNormalize(Vector2::UnitY);
        }
        FireLance(npc, from, heading, temper.wallDamage, along);
    }
}

/// Lances appear close behind the target.
void CastChasingLances(LightEmpress empress, const EmpressTemper& temper) {
    NPC& npc = empress.npc;
    const float ticks = empress.ticks();
    if (ticks == 0) {
        Sound(npc, SoundID::Item162);
    }
    ShowLanceMagic(empress);
    const NPCAimedTarget target = npc.GetTargetData();
    const Vector2 center = EmpressTargetCenter(npc);
    HoverOver(npc, center, {});
    if (ticks >= 100 || ToInt(ticks) % 3 != 0 || npc.Distance(center) > kSpellRange) {
        return;
    }
    const auto lanceAt = [&](Vector2 at, Vector2 velocity) {
        // A target at rest has no direction, so the fallback puts the lance 100 above it.
        // Otherwise it starts 100 behind and flies along the target's path.
        const Vector2 from = at + (-velocity).SafeNormalize(-Vector2::UnitY) * 100;
        FireLance(npc, from, at + velocity * 90 - from, temper.lanceDamage, ticks / 100);
    };
    lanceAt(center, target.Velocity);
    ForEachExtraTarget(npc, ToInt(ticks) / 3, [&](const Player& player) { lanceAt(player.Center(), player.velocity); });
}

void CastStreakBurst(LightEmpress empress, const EmpressTemper& temper) {
    constexpr float kBegin = 10;
    constexpr float kEnd = 60;
    NPC& npc = empress.npc;
    const float ticks = empress.ticks();
    const int interval = temper.isHard ? 4 : 6;
    if (ticks == 0) {
        Sound(npc, SoundID::Item165);
        // One upward push replaces hovering in this spell. The damping below applies on the same
        // tick, so she starts at 11.4 and slows by a twentieth per tick.
        npc.velocity = {0, -12};
    }
    npc.velocity *= 0.95f;
    if (ticks < kBegin || ticks >= kEnd) {
        return;
    }
    ShowEmpressMagic(npc, npc.Center() + kLeftHand, EmpressMagic::Streaks, ticks / kEnd);
    if (ToInt(ticks) % interval == 0) {
        // The burst makes one turn between ticks 10 and 60. At the hard interval of 4 the first
        // streak comes at tick 12, turned by 2 / 50 or 14.4 degrees, and the last of the twelve at
        // tick 56.
        const float turn = (ticks - kBegin) / (kEnd - kBegin);
        FireStreak(npc, Vector2(0, -20).RotatedBy(ToDouble(MathHelper::TwoPi * turn)), temper.streakDamage, turn,
                   ToInt(ticks) / interval);
    }
}

struct Spell {
    State state;
    float ticks;
    void (*cast)(LightEmpress, const EmpressTemper&);
};

// The ticks cover the whole spell, including the rest after its last shot. A state without an
// entry gets no cast and no counting from UseEmpressAttack, so it has to be driven elsewhere.
constexpr Spell kSpells[] = {
    {State::Streaks, 150, CastStreaks},         {State::LanceVolley, 120, CastLances},
    {State::LastingRainbow, 72, CastRainbow},   {State::SunDance, 300, CastSunDance},
    {State::LanceWalls, 260, CastLanceWalls},   {State::ChasingLances, 120, CastChasingLances},
    {State::StreakBurst, 150, CastStreakBurst},
};

struct MagicLook {
    int motes;
    float radius;
    float scale;
    float fadeIn;
};

MagicLook LookOf(EmpressMagic magic) {
    switch (magic) {
    case EmpressMagic::Streaks:
        return {2, 4, 0.5f, 2};
    case EmpressMagic::Rainbow:
        return {2, 30, 0.1f, 2.5f};
    case EmpressMagic::Dash:
        return {5, 4, 1, 1.3f};
    // Both lance magics land here. Their four motes match the division by 4 in the ring's angle,
    // so the two numbers must change together.
    default:
        return {4, 50, 0.5f, 0};
    }
}

} // namespace

void UseEmpressAttack(LightEmpress empress, const EmpressTemper& temper) {
    for (const Spell& spell : kSpells) {
        if (spell.state != empress.state()) {
            continue;
        }
        spell.cast(empress, temper);
        const float bonus = spell.state == State::LanceWalls && temper.isHard ? 20 : 0;
        // Counting after the cast lets a spell see tick 0, on which sounds and single shots
        // depend. Haste cuts the end: with a haste of 20, Streaks ends after 130 ticks instead of
        // 150.
        if (++empress.ticks() >= spell.ticks + bonus - temper.haste) {
            empress.Enter(State::Choosing);
        }
        return;
    }
}

void ShowEmpressMagic(const NPC& npc, Vector2 spot, EmpressMagic magic, float progress) {
    const bool isDash = magic == EmpressMagic::Dash;
    const bool isRing = magic == EmpressMagic::LeftLances || magic == EmpressMagic::RightLances;
    if (isDash && (progress == 0 || progress >= 1)) {
        return;
    }
    const MagicLook look = LookOf(magic);
    const int type = isDash ? Main::rand().Next(DustID::GemAmethyst, DustID::GemDiamond + 1) : DustID::RainbowMk2;
    for (int index = 0; index < look.motes; ++index) {
        const float inner = isDash ? 0.5f : 0;
        const Vector2 offset = Main::rand().NextVector2CircularEdge(look.radius, look.radius) *
                               (inner + (1 - inner) * Main::rand().NextFloat());
        const Color color = Main::hslToRgb(Main::rand().NextFloat(), 1, 0.5f);
        // The offset is passed as the mote's velocity: motes start at the same spot and fly apart.
        // Dash motes get at least half the radius as speed, others may get almost none.
        Dust& mote = Dust::NewDustPerfect(spot, type, offset, 0, color);
        mote.scale = look.scale * (2 + Main::rand().NextFloat() * 2);
        mote.fadeIn = look.fadeIn;
        mote.noGravity = true;
        if (isRing) {
            const float angle = MathHelper::TwoPi * index / 4 + MathHelper::PiOver4;
            const float hue = progress / 2 + index / 5.0f + (magic == EmpressMagic::RightLances ? 0.5f : 0);
            // The size grows until progress 0.3, where it peaks at about 1.7, then shrinks to
            // nothing at 0.7. The four motes leave along the diagonals and slow down as progress
            // rises.
            mote.scale = Clamp(1 - progress / 0.7f, 0, 1) * 3 * Clamp(progress / 0.3f, 0, 1);
            mote.velocity = Vector2(std::cos(angle), std::sin(angle)) * (8 * (1 - progress)) + npc.velocity * 0.3f;
            mote.color = Color(Main::hslToRgb(Mod(hue, 1.0f), 1, 0.5f), 127);
        } else if (isDash) {
            mote.color = Main::hslToRgb(Mod(2 * progress, 1.0f), 1, 0.5f, 0);
            mote.scale = 1;
            mote.velocity = offset * Vector2(0.3f, 3) + npc.velocity;
        }
    }
}

} // namespace sod

// The empress of light: hovers over her target, chooses her attacks from a fixed round of them and dashes. Whoever
// calls her by day has little chance.
#include "game/npc/ai/LightEmpress.h"

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/Steering.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

using State = LightEmpress::State;

// Replaces both contact and projectile damage while she is enraged.
constexpr int kOverwhelming = 9999;
constexpr float kGiveUpDistance = 6400;
/// Shortly before dusk.
constexpr double kTimeToLeave = 53400;

constexpr Array<State, 10> kRound{State::Streaks,        State::DashLeft,      State::SunDance, State::DashLeft,
                                  State::LastingRainbow, State::Streaks,       State::DashLeft, State::LanceVolley,
                                  State::DashLeft,       State::LastingRainbow};
constexpr Array<State, 9> kSecondRound{State::LanceWalls,     State::Streaks,  State::DashLeft,
                                       State::LastingRainbow, State::Streaks,  State::SunDance,
                                       State::LanceVolley,    State::DashLeft, State::StreakBurst};
constexpr Array<State, 10> kHardRound{State::LanceWalls,     State::Streaks,    State::DashLeft, State::ChasingLances,
                                      State::LastingRainbow, State::Streaks,    State::SunDance, State::LanceVolley,
                                      State::DashLeft,       State::StreakBurst};

/// What a state says about her body.
struct Presence {
    // The defaults suit an ordinary attack; a state names only what differs.
    bool isVulnerable = true;
    // Off for the states that set the transparency themselves, since the general fade would work
    // against them.
    bool fadesIn = true;
    float contactFactor = 1;
};

void Sound(const NPC& npc, const LegacySoundStyle& sound) {
    SoundEngine::PlaySound(sound, npc.Center());
}

// Worked out once a tick before she acts, so a change of form takes effect on damage, defence and
// haste in the next tick.
EmpressTemper FormTemper(const NPC& npc) {
    const bool isInPhase2 = npc.AI_120_HallowBoss_IsInPhase2();
    const bool isEnraged = NPC::ShouldEmpressBeEnraged();
    const bool isHard = Main::expertMode() || isEnraged;
    const auto damage = [&](float normal, float expert) {
        return isEnraged ? kOverwhelming : npc.GetAttackDamage_ForProjectiles(normal, expert);
    };
    // The haste is 0, 5, 15 or 20 ticks, which dashes and the transformation take off their
    // length.
    return {.isInPhase2 = isInPhase2,
            .isEnraged = isEnraged,
            .isHard = isHard,
            .haste = ToFloat((isInPhase2 ? 15 : 0) + (isHard ? 5 : 0)),
            .lanceDamage = isInPhase2 ? damage(60, 35) : damage(50, 30),
            .streakDamage = isInPhase2 ? damage(50, 35) : damage(45, 30),
            .rainbowDamage = isInPhase2 ? damage(50, 35) : damage(45, 30),
            .sunDamage = isInPhase2 ? damage(60, 40) : damage(50, 35),
            .wallDamage = damage(65, 30)};
}

void BecomeEnraged(LightEmpress empress) {
    // The test keeps the 2 from being added twice. Adding 2 turns form 0 into 2 and 1 into 3, so
    // the phase survives.
    if (!empress.npc.AI_120_HallowBoss_IsGenuinelyEnraged()) {
        empress.form() += 2;
    }
}

bool IsTimeToLeave(const NPC& npc) {
    // One who is only enraged for the moment, without the lasting mark in her form, does not leave
    // because of the hour.
    return npc.AI_120_HallowBoss_IsGenuinelyEnraged() && (!Main::dayTime || Main::time >= kTimeToLeave);
}

bool HasLostTarget(const NPC& npc, const NPCAimedTarget& target) {
    return target.Invalid() || npc.Distance(target.Center()) > kGiveUpDistance;
}

/// A mote somewhere in an ellipse around her, with a small white one inside it.
void Glitter(const NPC& npc, Vector2 middle, float reach, float hue, Vector2 drift, float fadeIn) {
    const Vector2 offset = Main::rand().NextVector2Circular(npc.width * reach, npc.height * reach);
    Dust& mote = Dust::NewDustPerfect(middle + offset, DustID::RainbowMk2, drift, 0, Main::hslToRgb(hue, 1, 0.5f));
    mote.noGravity = true;
    mote.fadeIn = fadeIn;
    mote.scale = 0.35f;
    // Cloned after the mote is set up, so the core shares its place, drift and lack of gravity,
    // and only then shrinks to half.
    Dust& core = Dust::CloneDust(mote);
    core.scale /= 2;
    core.fadeIn *= 0.85f;
    core.color = Color::White;
}

Presence Arrive(LightEmpress empress, const EmpressTemper& temper) {
    constexpr float kTicks = 180;
    NPC& npc = empress.npc;
    if (empress.ticks() == 0) {
        npc.velocity = {0, 5};
        if (Main::LogicHost()) {
            Shoot(npc, npc.Center() + Vector2(0, -80), {}, {.type = ProjectileID::HallowBossDeathAurora, .damage = 0});
        }
    } else if (empress.ticks() == 10) {
        Sound(npc, SoundID::Item161);
    }
    npc.velocity *= 0.95f;
    if (empress.ticks() > 10 && empress.ticks() < 150) {
        for (int left = 2; left > 0; --left) {
            Glitter(npc, npc.Center() + Vector2(0, -150), 3, empress.ticks() / kTicks,
                    Vector2(0, 3) * (0.8f + Main::rand().NextFloat() * 0.4f),
                    Utils::Remap(empress.ticks(), 0, 120, 0.4f, 2));
        }
    }

    ++empress.ticks();
    // Fades in along with the count: after 90 of 180 ticks alpha is 127, and at the end it is 0.
    npc.alpha = ToInt((1 - Min(empress.ticks() / kTicks, 1)) * 255);
    if (empress.ticks() >= kTicks) {
        // She may already carry the mark from the check at full life; BecomeEnraged does nothing
        // then.
        if (temper.isEnraged) {
            BecomeEnraged(empress);
        }
        empress.Enter(State::Choosing);
        npc.TargetClosest();
    }
    return {.isVulnerable = false, .fadesIn = false};
}

/// Rushes to a place above the target, and slows down as she comes near it.
void DashTo(NPC& npc, Vector2 target) {
    Vector2 goal = target + Vector2(0, -300);
    // From afar she aims 100 pixels short of the place, so that she does not overshoot it.
    if (npc.Distance(goal) > 200) {
        goal -= WithLength(goal - npc.Center(), 100);
    }
    const Vector2 offset = goal - npc.Center();
    const float distance = offset.Length();
    // Blends two speeds by distance: up to 100 pixels she flies at no more than 18, from 600 on
    // she covers a sixth of the way each tick. At 350 it is half of each, 18 and 58, so about 38.
    npc.velocity =
        Vector2::Lerp(WithLength(offset, Min(distance, 18)), offset / 6, Utils::GetLerpValue(100, 600, distance, true));
}

State NextInRound(LightEmpress empress, const EmpressTemper& temper) {
    const int choices = ToInt(empress.choices());
    // In the first phase half life is noticed only here, between attacks, so a running attack is
    // finished before she transforms.
    if (!temper.isInPhase2) {
        return empress.npc.GetLifePercent() <= 0.5f ? State::Transforming : kRound[choices % 10];
    }
    // The divisors must equal the lengths of the rounds. At 12 choices the hard round gives entry
    // 2 and the other one entry 3.
    return temper.isHard ? kHardRound[choices % 10] : kSecondRound[choices % 9];
}

void ChooseAttack(LightEmpress empress, const EmpressTemper& temper) {
    NPC& npc = empress.npc;
    State next = NextInRound(empress, temper);
    npc.TargetClosest();
    const NPCAimedTarget target = npc.GetTargetData();
    // Leaving overrides everything, even a transformation that is due.
    if (IsTimeToLeave(npc) || HasLostTarget(npc, target)) {
        next = State::Leaving;
    }
    const bool isLeftOfTarget = target.Center().X > npc.Center().X;
    // The rounds name only the dash to the left. If she is left of the target she must dash right,
    // or she would first have to cross over to the other side.
    if (next == State::DashLeft && isLeftOfTarget) {
        next = State::DashRight;
    }
    if (temper.isHard && next != State::LastingRainbow && next != State::StreakBurst) {
        const float quarterTurn = isLeftOfTarget ? MathHelper::PiOver2 : -MathHelper::PiOver2;
        // A push of 20 at right angles to the line between them. The sign depends on the side, so
        // at equal height she swings upward on both.
        npc.velocity = WithLength(npc.Center() - target.Center(), 20).RotatedBy(ToDouble(quarterTurn));
    }
    empress.Enter(next);
    // Counts departures as well, so if she comes back she goes on with the next entry of the
    // round.
    ++empress.choices();
}

Presence Choose(LightEmpress empress, const EmpressTemper& temper) {
    NPC& npc = empress.npc;
    // 45 ticks in the first phase and 20 in the second, halved in getGoodWorld worlds. The
    // shortest wait, 10, ends before the slowing part below is reached.
    const float wait = (temper.isInPhase2 ? 20 : 45) / (Main::getGoodWorld ? 2.0f : 1.0f);
    if (empress.ticks() <= 10) {
        if (empress.ticks() == 0) {
            npc.TargetClosest();
        }
        const NPCAimedTarget target = npc.GetTargetData();
        if (target.Invalid()) {
            empress.Enter(State::Leaving);
            ++empress.choices();
            npc.velocity /= 4;
            return {};
        }
        DashTo(npc, target.Center());
        // Her course is set anew in each of these first ticks, so clients need each one.
        npc.netUpdate = true;
    } else if (npc.velocity.Length() > 16) {
        npc.velocity /= 2;
    }
    npc.velocity *= 0.92f;
    if (++empress.ticks() >= wait) {
        ChooseAttack(empress, temper);
    }
    return {};
}

/// Lines up beside her target and charges across it.
Presence Dash(LightEmpress empress, const EmpressTemper& temper) {
    constexpr float kCharge = 40;
    constexpr float kEnd = 90;
    NPC& npc = empress.npc;
    // The side is the direction of the charge, so she lines up on the opposite one: for a dash to
    // the left she starts 550 pixels to the right of the target.
    const float side = empress.state() == State::DashLeft ? -1 : 1;
    const float ticks = empress.ticks();
    // She cannot be hurt from tick 6 to 40, while she lines up, but can be during the charge.
    Presence presence{.isVulnerable = ticks < 6 || ticks > kCharge};
    ShowEmpressMagic(npc, npc.Center(), EmpressMagic::Dash, Utils::GetLerpValue(kCharge, kEnd, ticks, true));
    if (ticks <= kCharge) {
        if (ticks == 20) {
            Sound(npc, SoundID::Item160);
        }
        const Vector2 start = EmpressTargetCenter(npc) + Vector2(-550 * side, 0);
        npc.SimpleFlyMovement(WithLength(start - npc.Center(), 12), 1);
        if (ticks == kCharge) {
            npc.velocity *= 0.3f;
        }
    } else if (ticks <= kEnd) {
        // Closes 5% of the gap to speed 50 each tick, so from rest she reaches about 46 after the
        // 50 ticks of the charge.
        npc.velocity = Vector2::Lerp(npc.velocity, {50 * side, 0}, 0.05f);
        if (ticks == kEnd) {
            npc.velocity *= 0.7f;
        }
        presence.contactFactor = 1.5f;
    } else {
        npc.velocity *= 0.92f;
    }
    // Without haste the state lasts 110 ticks. With the full 20 it lasts 90, so its last tick is
    // 89 and the recovery after the charge falls away.
    if (++empress.ticks() >= 110 - temper.haste) {
        empress.Enter(State::Choosing);
    }
    return presence;
}

Presence Transform(LightEmpress empress, const EmpressTemper& temper) {
    NPC& npc = empress.npc;
    const float ticks = empress.ticks();
    if (ticks == 0) {
        Sound(npc, SoundID::Item161);
    }
    npc.velocity *= 0.95f;
    // The form changes halfway, hidden by her invulnerability from tick 30 to 170. From the next
    // tick on the haste of the second phase applies and shortens the rest.
    if (ticks == 90) {
        if (!npc.AI_120_HallowBoss_IsInPhase2()) {
            ++empress.form();
        }
        // Without a valid target she transforms where she is.
        if (const NPCAimedTarget target = npc.GetTargetData(); !target.Invalid()) {
            npc.SetCenter(target.Center() + Vector2(0, -250));
        }
        npc.netUpdate = true;
    }
    if (++empress.ticks() >= 200 - temper.haste) {
        empress.Enter(State::Choosing);
        // The second phase begins at the top of its own round.
        empress.choices() = 0;
    }
    return {.isVulnerable = ticks < 30 || ticks > 170};
}

Presence Leave(LightEmpress empress) {
    NPC& npc = empress.npc;
    if (empress.ticks() == 0) {
        Sound(npc, SoundID::Item165);
        npc.velocity = {0, -7};
    }
    npc.velocity *= 0.95f;
    npc.TargetClosest();
    // Judged anew each tick, so she fades back in if a target returns or comes near again. From
    // fully visible to gone takes 51 ticks.
    const bool leaves = IsTimeToLeave(npc) || HasLostTarget(npc, npc.GetTargetData());
    npc.alpha = Clamp(npc.alpha + (leaves ? 5 : -5), 0, 255);
    for (int left = 5; left > 0; --left) {
        Glitter(npc, npc.Center(), 1, Main::rand().NextFloat(), {0, -2}, 1 + Main::rand().NextFloat());
    }
    // She decides nothing in the first 19 ticks. Otherwise a fully visible one whose target has
    // just returned would go back to choosing at once.
    if (++empress.ticks() < 20) {
        return {.fadesIn = false};
    }
    if (npc.alpha == 255) {
        // Clients are told after the flag is cleared, so that they drop her too. The caller then
        // stops before it touches her again.
        npc.active = false;
        SendToClients(npc);
    } else if (npc.alpha == 0) {
        empress.Enter(State::Choosing);
    }
    return {.fadesIn = false};
}

Presence Act(LightEmpress empress, const EmpressTemper& temper) {
    switch (empress.state()) {
    case State::Arriving:
        return Arrive(empress, temper);
    case State::Choosing:
        return Choose(empress, temper);
    case State::DashLeft:
    case State::DashRight:
        return Dash(empress, temper);
    case State::Transforming:
        return Transform(empress, temper);
    case State::Leaving:
        return Leave(empress);
    default:
        UseEmpressAttack(empress, temper);
        return {};
    }
}

} // namespace

bool NPC::ShouldEmpressBeEnraged() {
    // Outside remix worlds this simply follows the daylight and can change in the middle of a
    // fight.
    if (!Main::remixWorld) {
        return Main::dayTime;
    }
    // In remix worlds depth decides instead: an empress above the surface line turns the rage on,
    // and this function never turns it off. The surface is in tiles, hence the factor.
    if (!empressRageMode) {
        const int slot = FindFirstNPC(NPCID::HallowBoss);
        empressRageMode = slot != -1 && ToDouble(Main::npc[slot].Center().Y) < Main::worldSurface * kTileSize;
    }
    return empressRageMode;
}

bool NPC::AI_120_HallowBoss_IsInPhase2() const {
    // The form holds two facts: 1 and 3 mean the second phase, 2 and 3 a lasting rage.
    return ai[3] == 1 || ai[3] == 3;
}

bool NPC::AI_120_HallowBoss_IsGenuinelyEnraged() const {
    return ai[3] == 2 || ai[3] == 3;
}

Vector2 EmpressTargetCenter(const NPC& npc) {
    const NPCAimedTarget target = npc.GetTargetData();
    // Falls back on her own centre, so attacks can always aim somewhere.
    return target.Invalid() ? npc.Center() : target.Center();
}

void AI_120_HallowBoss(NPC& npc) {
    constexpr int kWingTicks = 44;
    const LightEmpress empress{npc};
    const EmpressTemper temper = FormTemper(npc);
    // Only an unhurt empress takes the lasting mark here. One who is already wounded when the day
    // breaks still hits with the overwhelming damage, but keeps her form.
    if (temper.isEnraged && npc.life == npc.lifeMax) {
        BecomeEnraged(empress);
    }
    const Presence presence = Act(empress, temper);
    if (!npc.active) {
        return;
    }

    npc.dontTakeDamage = !presence.isVulnerable;
    // The factors multiply: a hard empress in mid-charge has 0.3 * 1.5 = 0.45. Rage ignores them.
    const float contactFactor = (temper.isHard ? 0.3f : 1) * presence.contactFactor;
    npc.damage = temper.isEnraged ? kOverwhelming : npc.GetAttackDamage_ScaledByStrength(npc.defDamage * contactFactor);
    npc.defense = temper.isInPhase2 ? ToInt(npc.defDefense * 1.2f) : npc.defDefense;
    if (++empress.wingTicks() >= kWingTicks) {
        empress.wingTicks() = 0;
    }
    if (presence.fadesIn) {
        // Undoes transparency that a state has left behind, at 5 a tick.
        npc.alpha = Clamp(npc.alpha - 5, 0, 255);
    }
    Lighting::AddLight(npc.Center(), Vector3(npc.Opacity()));
}

} // namespace sod

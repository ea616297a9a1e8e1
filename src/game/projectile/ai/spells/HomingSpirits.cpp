// Spirits and flames that lean towards one target: lost souls, healing orbs, jack-o'-lanterns and spectres.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"

namespace sod::ProjectileAI {
namespace {

// Aims a velocity of the given length at the goal and blends it into the current one, so a spirit
// curves towards its target rather than snapping round. Callers range from a speed of 3 with an
// inertia of 101 to 8 with 15.
void LeanTowards(Projectile& spirit, Vector2 goal, float speed, float inertia) {
    BlendVelocity(spirit, WithLength(goal - spirit.Center(), speed), inertia);
}

/// Still motes, strung out behind the spirit.
void TrailMotes(const Projectile& spirit, int count, int type, float scale, float spacing) {
    for (int i = 0; i < count; i++) {
        // The first mote is not shifted. Five motes at a spacing of 0.2 reach 0.8 of a step on
        // each axis, and three at 0.334 reach about 0.67, so the string fills most of the gap
        // between steps.
        Emit(spirit, {.type = type, .alpha = 100, .scale = scale, .pace = 0, .noGravity = true}).position +=
            spirit.velocity * Vector2(-spacing, spacing) * ToFloat(i);
    }
}

const Player* FindVictim(const Projectile& soul) {
    const Player* nearest = nullptr;
    // The range shrinks to each closer player found, and on a tie the lower slot wins. Distance is
    // the sum of both axes: a player 150 across and 100 down counts as 250 and is out of reach,
    // though the straight line is about 180.
    float range = 200;
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        const Player& player = Main::player[slot];
        const float distance = ManhattanLength(player.Center() - soul.Center());
        if (player.active && !player.dead && distance < range) {
            nearest = &player;
            range = distance;
        }
    }
    return nearest;
}

void HealOnArrival(const Projectile& orb, Player& target) {
    // ai[1] carries the amount to heal. Life stops at statLifeMax2, but the number shown and the
    // message sent carry the full amount: 95 + 20 with a maximum of 100 leaves 100 and still
    // reports 20.
    const int heal = ToInt(orb.ai[1]);
    target.HealEffect(heal, /*broadcast=*/false);
    target.statLife = Min(target.statLife + heal, target.statLifeMax2);
    NetMessage::SendData(MessageID::HealOther, -1, -1, {}, target.whoAmI, heal);
}

/// Any creature within about 50 tiles, sight or no sight.
int PickPrey(const Projectile& spectre) {
    // There is room for every creature slot, so the count can't run past the end. Each candidate
    // is equally likely, and -1 comes back when there is none.
    Array<int, Main::maxNPCs> choices{};
    int count = 0;
    const Vector2 corner = spectre.position - Vector2(spectre.width / 2, spectre.height / 2);
    ForEachPrey(spectre, [&](const NPC& npc) {
        if (ManhattanLength(npc.Center() - corner) < 800) {
            choices[count++] = npc.whoAmI;
        }
    });
    return count == 0 ? -1 : choices[Main::rand().Next(count)];
}

bool MayChase(const Projectile& hunter, const NPC* prey) {
    return prey != nullptr && prey->CanBeChasedBy(&hunter);
}

} // namespace

/// Lost souls.
void AI_051(Projectile& projectile) {
    // The hostile soul uses this slot as a flag for its sound, the friendly one as a count of
    // steps.
    float& age = projectile.localAI[0];
    DustLook wisp{.type = DustID::SpiritHeal, .alpha = 100, .scale = 1.3f, .pace = 0, .noGravity = true};
    if (projectile.type == ProjectileID::LostSoulHostile) {
        if (FirstTime(age)) {
            SoundEngine::PlaySound(SoundID::Item8, projectile.position);
        }
        Emit(9, projectile, wisp);
        // With nobody in range the soul keeps its present course.
        if (const Player* victim = FindVictim(projectile)) {
            LeanTowards(projectile, victim->Center(), 3, 101);
        }
        return;
    }

    // The wisps start on the fifth step, but the search for prey below runs from the first.
    if (++age > 4) {
        wisp.scale = 2;
        Emit(5, projectile, wisp);
    }
    const int prey = FindPrey(projectile, {.range = 400, .measure = Measure::Manhattan, .sight = Sight::CentreToBox});
    if (prey >= 0) {
        LeanTowards(projectile, Main::npc[prey].Center(), 6, 21);
    }
}

/// Life on its way back to a player.
void AI_052(Projectile& projectile) {
    const int slot = ToInt(projectile.ai[0]);
    // The slot must be checked before it is used as an index into the players.
    if (slot < 0 || slot >= Main::maxPlayers) {
        projectile.Kill();
        return;
    }

    Player& target = Main::player[slot];
    if (projectile.Distance(target.Center()) < 50 && projectile.Hitbox().Intersects(target.Hitbox())) {
        // Healing happens on the owner's machine alone, so it is applied once. When that player
        // has moonLeech, the orb is used up without healing anyone.
        if (IsOwnedHere(projectile) && !Main::LocalPlayer().moonLeech) {
            HealOnArrival(projectile, target);
        }
        projectile.Kill();
    }
    LeanTowards(projectile, target.Center(), 4, 16);
    if (projectile.type == ProjectileID::VampireHeal) {
        TrailMotes(projectile, 3, DustID::VampireHeal, 1.1f, 0.334f);
    } else {
        TrailMotes(projectile, 5, DustID::SpiritHeal, 1.3f, 0.2f);
    }
}

/// Flaming jack-o'-lanterns, which give every creature that is no critter its turn.
void AI_055(Projectile& projectile) {
    float& target = projectile.ai[0];
    Animate(projectile, 1, 3);
    FaceFlightMirrored(projectile);
    // A negative target means none. The lantern dies when it has no target or its slot yields no
    // creature; one that is there but can't be chased leads to a new search instead.
    const NPC* prey = target < 0 ? nullptr : CreatureInSlot(target);
    if (prey == nullptr) {
        projectile.Kill();
        return;
    }

    if (prey->CanBeChasedBy(&projectile) && !NPCID::Sets::CountsAsCritter[prey->type]) {
        LeanTowards(projectile, prey->Center(), 8, 15);
    } else {
        const int next = FindPrey(projectile, {.range = 1000, .measure = Measure::Manhattan, .skipCritters = true});
        // If the search finds nothing, the old target stays and the search is repeated next step.
        // A newly found one is steered towards from the next step on.
        target = next >= 0 ? ToFloat(next) : target;
    }

    Emit(DustArea(projectile).Grown(-8), {.type = DustID::Torch,
                                          .pace = 0.5f,
                                          .push = projectile.velocity * 0.5f,
                                          .size = 1.4f,
                                          .noGravity = true,
                                          .noLight = true});
}

/// The wrath of a spectre: harmless at first, it then picks its victim by chance.
void AI_059(Projectile& projectile) {
    float& target = projectile.ai[0];
    float& age = projectile.ai[1];
    // For the first 59 steps the spectre isn't steered and friendly is left as it was.
    if (++age >= 60) {
        projectile.friendly = true;
        // The pick is random, so the owner's machine makes it and netUpdate passes it on; separate
        // rolls would send the spectre after different victims. It picks again whenever the
        // current target can no longer be chased, and dies if nobody is near.
        if (IsOwnedHere(projectile) && !(target >= 0 && MayChase(projectile, CreatureInSlot(target)))) {
            const int prey = PickPrey(projectile);
            if (prey < 0) {
                projectile.Kill();
                return;
            }
            target = ToFloat(prey);
            projectile.netUpdate = true;
        }
        // Machines that don't own the spectre may get here with no target yet, so both the slot
        // and the creature are checked again before steering.
        const NPC* prey = target >= 0 ? CreatureInSlot(target) : nullptr;
        if (prey != nullptr) {
            LeanTowards(projectile, prey->Center(), 4, 30);
        }
    }
    TrailMotes(projectile, 5, DustID::SpiritHeal, 1.3f, 0.2f);
}

} // namespace sod::ProjectileAI

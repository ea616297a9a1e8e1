// Magic and fire that stay near their owner: the soul drain, a puff of flame, and a note on a curve.

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/RandomUtils.h"

namespace sod::ProjectileAI {
namespace {

// Drives three effects that share only the file. The drain scans creatures and then players for a
// hitbox it touches, and charges its owner once. The flamethrower puff ages in `localAI[0]`, which
// decides when it slows down, when it sheds fire and when smoke. The note ignores ordinary flight:
// its centre is computed on each step from its owner, its target in the `ai` slots and its
// unchanged velocity.
bool IsDrainable(const NPC& npc) {
    return npc.active && !npc.townNPC && !npc.dontTakeDamage && !npc.friendly;
}

bool IsFoe(const Projectile& drain, const Player& player) {
    // The owner is left out by slot, and a player with the owner's team value does not count as a
    // foe.
    return player.active && player.whoAmI != drain.owner && player.hostile && !player.immune && !player.dead &&
           player.team != OwnerOf(drain).team;
}

// Walks the whole slot arrays, since the two predicates skip inactive entries, and stops at the
// first hit.
bool TouchesVictim(const Projectile& drain) {
    const Rectangle area = drain.Hitbox();
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (const NPC& npc = Main::npc[slot]; IsDrainable(npc) && npc.Hitbox().Intersects(area)) {
            return true;
        }
    }
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (const Player& player = Main::player[slot]; IsFoe(drain, player) && player.Hitbox().Intersects(area)) {
            return true;
        }
    }
    return false;
}

struct Puff {
    static constexpr float kLife = 72;
    Projectile& flame;

    bool IsFrost() const { return flame.ai[0] == 1; }
    float& age() const { return flame.localAI[0]; }
};

void ShedFire(Puff puff) {
    const Projectile& flame = puff.flame;
    // The puff widens with age: grains land within a radius of 30 at first, 45 at age 36 and 60 at
    // the end.
    const float spread = Utils::Remap(puff.age(), 0, Puff::kLife, 0.5f, 1);
    const Vector2 place = flame.Center() + Main::rand().NextVector2Circular(60, 60) * spread;
    Dust& fire =
        Emit({place - Vector2(4, 4), 4, 4},
             {.type = puff.IsFrost() ? DustID::IceTorch : DustID::Torch, .speed = flame.velocity * 0.2f, .alpha = 100});
    // With the factors after the branch, a quarter of the grains end at 4.5 times their size and
    // the rest at 2.25 times.
    if (OneIn(4)) {
        fire.noGravity = true;
        fire.scale *= 3;
        fire.velocity *= 2;
    } else {
        fire.scale *= 1.5f;
    }
    fire.scale *= 1.5f;
    fire.velocity *= 1.2f;
    // Two ramps multiplied: the second rises from 0.1 to 1 over the first 6 ticks, the first falls
    // from 1 to 0.1 by tick 45. At tick 6 the fire takes on 0.88 of the puff's velocity.
    fire.velocity += flame.velocity * (Utils::Remap(puff.age(), 0, Puff::kLife * 0.625f, 1, 0.1f) *
                                       Utils::Remap(puff.age(), 0, Puff::kLife / 12, 0.1f, 1));
    fire.customData = 1;
}

void ShedSmoke(const Projectile& flame) {
    const Vector2 away = WithLength(flame.Center() - OwnerOf(flame).Center(), 1);
    const Vector2 drift = Utils::RotatedByRandom(away, ToDouble(MathHelper::Pi / 16)) * 7;
    // Starts two steps of drift back towards the owner, so that the smoke passes through the
    // flame.
    const Vector2 place = flame.Center() + Main::rand().NextVector2Circular(50, 50) - drift * 2;
    Dust& smoke = Emit(place, {.type = DustID::Smoke,
                               .alpha = 150,
                               .color = {80, 80, 80},
                               .pace = 0,
                               .push = drift,
                               .place = place,
                               .noGravity = true});
    smoke.scale *= 1.1f + 0.2f * Main::rand().NextFloat();
    smoke.customData = -0.3f - 0.15f * Main::rand().NextFloat();
}

} // namespace

/// The drain costs mana only once it has found something.
void AI_185_LifeDrain(Projectile& projectile) {
    float& isPaid = projectile.localAI[0];
    // The flag and the ownership test come first, so the scan over all slots stops once the mana
    // was charged.
    if (IsOwnedHere(projectile) && isPaid == 0 && TouchesVictim(projectile)) {
        Player& owner = OwnerOf(projectile);
        owner.CheckMana(owner.HeldItem().mana, /*pay=*/true);
        isPaid = 1;
    }
}

/// A puff of a flamethrower.
void AI_193_Flamethrower(Projectile& projectile) {
    const Puff puff{projectile};
    if (++puff.age() >= Puff::kLife) {
        projectile.Kill();
    }
    if (puff.age() >= 60) {
        projectile.velocity *= 0.95f;
    }
    // Frost sheds ice for longer, until 60 instead of 50, and then nothing; only ordinary fire
    // ends in smoke.
    if (puff.age() < (puff.IsFrost() ? 60 : 50)) {
        if (OneIn(4)) {
            ShedFire(puff);
        }
    } else if (!puff.IsFrost() && OneIn(2)) {
        ShedSmoke(projectile);
    }
}

/// A note, which bows out on its way from the player to the target.
void AI_167_SparkleGuitar(Projectile& projectile) {
    constexpr float kLife = 90;
    float& age = projectile.localAI[0];
    if (++age >= kLife - 1) {
        projectile.Kill();
    }
    const float progress = age / kLife;
    const Vector2 start = OwnerOf(projectile).Center();
    const Vector2 end(projectile.ai[0], projectile.ai[1]);
    // The velocity only shapes the curve here. Changing it in flight would make the note jump to
    // another curve.
    const Vector2 bow = -projectile.velocity;
    // The curve runs from the second point to the third; the outer two only bend it. The last one
    // slides from end + bow to nearly end - 2 * bow as progress nears 1. The start is read anew,
    // so it moves with the owner.
    projectile.SetCenter(Vector2::CatmullRom(start + bow * 2, start, end, end + bow * (1 - 3 * progress), progress));
    if (projectile.type == ProjectileID::SparkleGuitar) {
        Glow(projectile, Color::HotPink.ToVector3() * 0.3f);
        projectile.rotation = progress * MathHelper::TwoPi;
    }
}

} // namespace sod::ProjectileAI

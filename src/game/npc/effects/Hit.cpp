/*
 * Turns one blow on a creature into dust, gore and newly spawned creatures. Splash and Spray make
 * their motes through Shed, which hands the dust back so that they can still scale its velocity,
 * and Splash asks Share how many a wound deserves. Whether the blow is a death is read from the
 * creature's life each time, so that life must be lowered before any of this runs.
 */
#include "game/npc/effects/Hit.h"

#include "content/ids/Limits.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/RandomValues.h"

namespace sod::HitEffects {

// A hit of 30 on a lifeMax of 200 with a count of 100 gives 15, and a hit of 1 gives 0.5, rounded
// up to 1. A lifeMax of 0 is taken as 1 to avoid dividing by zero.
int Hit::Share(int count) const {
    // Damage far beyond the creature's life must not ask for more dust than there can be.
    return Min(ToInt(std::ceil(damage / Max(npc.lifeMax, 1) * count)), Dust::Refused);
}

Dust& Hit::Shed(const Mote& mote, Vector2 push, std::optional<int> height) const {
    // The direction mirrors only the horizontal part: a push of (2, -2) with direction -1 becomes
    // (-2, -2).
    const Vector2 speed = push * Vector2(direction, 1) + npc.velocity * mote.carry;
    Dust& dust = Dust::NewDustDirect(npc.position, npc.width, height.value_or(npc.height), mote.type, speed.X, speed.Y,
                                     mote.inherits & kAlpha ? npc.alpha : mote.alpha,
                                     mote.inherits & kColor ? npc.color : mote.color,
                                     mote.inherits & kScale ? npc.scale : mote.scale);
    // This only ever sets the flag, so a dust that was made weightless stays so.
    if (mote.noGravity && (mote.fallOdds == 0 || !OneIn(mote.fallOdds))) {
        dust.noGravity = true;
    }
    dust.noLight |= mote.noLight;
    dust.scale = mote.size > 0 ? mote.size : dust.scale;
    dust.fadeIn = mote.fadeIn > 0 ? mote.fadeIn : dust.fadeIn;
    if (mote.inward > 0) {
        dust.position = Vector2::Lerp(dust.position, npc.Center(), mote.inward);
    }
    return dust;
}

void Hit::Spray(const Mote& mote, const Burst& burst) const {
    for (int left = burst.count; left > 0; --left) {
        Shed(mote, burst.push).velocity *= burst.boost;
    }
}

void Hit::Splash(const Splatter& splatter) const {
    const Burst& burst = IsFatal() ? splatter.death : splatter.wound;
    const Mote& mote = IsFatal() && splatter.lastMote ? *splatter.lastMote : splatter.mote;
    const Spark& spark = splatter.spark;
    const int sparkOdds = IsFatal() ? spark.onDeath : spark.onWound;
    const float sparkBoost = IsFatal() ? spark.lastBoost.value_or(spark.boost) : spark.boost;
    for (int left = IsFatal() || burst.isFixed ? burst.count : Share(burst.count); left > 0; --left) {
        Shed(mote, burst.push).velocity *= burst.boost;
        if (splatter.companion) {
            Shed(*splatter.companion, burst.push).velocity *= burst.boost;
        }
        if (sparkOdds > 0 && OneIn(sparkOdds)) {
            // Sparks get no push, only what their mote carries of the creature's velocity.
            Shed(spark.mote).velocity *= sparkBoost;
        }
    }
}

void Hit::Scatter(const Remains& remains) const {
    for (const Piece& piece : remains.pieces) {
        if (piece.wearsHat && npc.altTexture != 0) {
            continue;
        }
        // A piece with no shimmered gore of its own has both numbers equal and keeps its usual
        // look.
        const int type = piece.shimmered != piece.gore && npc.IsShimmerVariant() ? piece.shimmered : piece.gore;
        const Vector2 place = npc.position + piece.anchor * Vector2(npc.width, npc.height) + piece.offset;
        Gore& gore = Gore::NewGoreDirect(place, npc.velocity * (remains.carry * piece.carry), type,
                                         remains.inherits & kScale ? npc.scale : 1);
        if (remains.inherits & kAlpha) {
            gore.alpha = npc.alpha;
        }
    }
}

void Hit::Puff(int gore, int drop, float drift) const {
    Gore::NewGoreDirect(npc.position + Vector2(0, drop), {direction, 0}, gore, npc.scale).velocity *= drift;
}

NPC* Hit::Release(int type, Vector2 feet, int firstSlot) const {
    const int slot = NPC::NewNPC(npc.GetSpawnSource_NPCHurt(), ToInt(feet.X), ToInt(feet.Y), type, firstSlot);
    return slot < Main::maxNPCs ? &Main::npc[slot] : nullptr;
}

} // namespace sod::HitEffects

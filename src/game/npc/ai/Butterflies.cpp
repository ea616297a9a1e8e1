// Butterflies. The empress butterfly fades away unless a player in the hallow is near it.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/Drifting.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/WorldModes.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Steers butterflies in a drifting flight: the host draws a size and, from time to time, a new
// wish, the velocity is blended toward that wish, and then ground, monsters and walls correct it.
// The empress butterfly first runs a counter that both hides and removes it, and once it is gone
// the rest of the tick is skipped.
constexpr float kGoneAt = 60;
// Lies below kGoneAt, so an empress that is merely too far from its target dims but cannot reach
// the count that removes it.
constexpr float kFarthestFade = 50;

struct Butterfly : ButterflyView<NPC> {
    float& ticksToLook() const { return npc.localAI[1]; }
};

int DrawVariant() {
    struct Share {
        int below;
        int variant;
    };
    // Running totals in rising order: a roll of 0 gives variant 5, 1 and 2 give variant 1, and 75
    // to 99 give variant 0. The last total must stay at 100, since the search result is read
    // without a check for the end.
    constexpr Share kShares[] = {{1, 5}, {3, 1}, {9, 2}, {19, 7}, {34, 3}, {53, 6}, {75, 4}, {100, 0}};
    const int roll = Main::rand().Next(100);
    return std::ranges::find_if(kShares, [&](const Share& share) { return roll < share.below; })->variant;
}

float Fraction(float value) {
    return value - std::floor(value);
}

void Sparkle(const NPC& npc) {
    const float hue = Fraction(Main::GlobalTimeWrappedHourly * 0.3f);
    const Vector2 place = npc.Center() + npc.netOffset + Main::rand().NextVector2Circular(npc.width, npc.height);
    Dust& sparkle =
        Dust::NewDustPerfect(place, DustID::RainbowMk2, std::nullopt, 0, Main::hslToRgb(hue, 1, 0.5f) * 0.5f);
    sparkle.velocity = sparkle.velocity * (Main::rand().NextFloat() * 0.8f) + npc.velocity * 0.6f;
    sparkle.noGravity = true;
    sparkle.fadeIn = 0.6f + MathHelper::Lerp(0.9f, 0.6f, npc.Opacity()) * Main::rand().NextFloat() * 0.7f;
    sparkle.scale = 0.35f;
    if (sparkle.dustIndex != Dust::Refused) {
        Dust& core = Dust::CloneDust(sparkle);
        core.scale /= 2;
        core.fadeIn *= 0.85f;
        core.color = Color::White * 0.5f;
    }
}

/// Returns whether it is still there.
bool GlowAsEmpress(Butterfly butterfly) {
    NPC& npc = butterfly.npc;
    const Vector3 color = Main::hslToRgb(Fraction(Main::GlobalTimeWrappedHourly * 0.33f), 1, 0.5f).ToVector3();
    Lighting::AddLight(npc.Center(), color * 0.3f + Vector3(0.1f, 0.1f, 0.1f));

    const NPCAimedTarget target = npc.GetTargetData();
    float limit = kFarthestFade;
    bool isAlone = target.Invalid() || npc.Distance(target.Center()) >= 300;
    // Outside remix worlds, a player beyond the hallow counts as absent however near, and only
    // this case raises the limit to the count that removes the butterfly.
    if (!Main::remixWorld && target.Type == NPCTargetType::Player && !npc.TargetPlayer().ZoneHallow()) {
        limit = kGoneAt;
        isAlone = true;
    }
    butterfly.fading() = Clamp(butterfly.fading() + (isAlone ? 1 : -1), 0, limit);
    if (butterfly.fading() >= kGoneAt) {
        npc.active = false;
        SendToClients(npc);
        return false;
    }

    // Full up to half the limit, then falling. With a limit of 50, a count of 50 gives -10 / -35,
    // about 0.29, so it stays faintly visible.
    const float visible = Clamp((butterfly.fading() - kGoneAt) / (limit / 2 - kGoneAt), 0, 1);
    npc.alpha = Clamp(ToInt(255 * (1 - visible)), 0, 255);
    if (butterfly.fading() > 0 && OneIn(5)) {
        Sparkle(npc);
    }
    npc.dontTakeDamage = butterfly.fading() >= limit / 2;
    return true;
}

void KeepHeight(Drifter drifter) {
    NPC& npc = drifter.npc;
    float& wish = npc.ai[1];
    const Point here = CenterTile(npc);
    if (npc.velocity.Y > 0) {
        for (int row = here.Y; row < here.Y + 3; ++row) {
            if (IsSurface(here.X, row)) {
                wish = -wish;
                npc.velocity.Y *= npc.velocity.Y > 0 ? 0.9f : 1;
            }
        }
    }
    // Y grows downward, so this is a climb. With no floor in the 30 rows below, the vertical wish
    // flips and a tenth of the climb is lost.
    if (npc.velocity.Y < 0 && !HasFloorBelow(here.X, here.Y, 30)) {
        wish = -wish;
        npc.velocity.Y *= 0.9f;
    }
}

void AvoidMonsters(Butterfly butterfly) {
    NPC& npc = butterfly.npc;
    if (butterfly.ticksToLook() > 0) {
        --butterfly.ticksToLook();
        return;
    }
    // Counted down to 0 before the next look, so the empress looks every 11th tick and the others
    // every 16th.
    butterfly.ticksToLook() = npc.type == NPCID::EmpressButterfly ? 10 : 15;
    FleeDanger(npc, false, 16);
}

void GlowInHell(const NPC& npc) {
    Lighting::AddLight(npc.Center() + npc.netOffset, 0.6f, 0.3f, 0.1f);
    if (OneIn(60)) {
        BodyDust(npc, DustID::Torch, {}, 254).velocity = {};
    }
}

} // namespace

void AI_065_Butterflies(NPC& npc) {
    const Butterfly butterfly{npc};
    const Drifter drifter{npc};
    const bool isEmpress = npc.type == NPCID::EmpressButterfly;
    if (isEmpress && !GlowAsEmpress(butterfly)) {
        return;
    }
    if (Main::LogicHost()) {
        // 0 means not drawn yet, which is why 1 is added to the draw and why it happens only once.
        if (!isEmpress && butterfly.variant() == 0) {
            butterfly.variant() = ToFloat(DrawVariant() + 1);
        }
        drifter.ChooseSize();
        if (--drifter.ticksToChoice() <= 0) {
            // Next leaves out its upper end, so a wish lasts 90 to 239 ticks.
            drifter.ticksToChoice() = ToFloat(Main::rand().Next(90, 240));
            npc.TargetClosest();
            drifter.ChooseWish({26, 300});
        }
    }
    npc.scale = drifter.size();
    Blend(npc, drifter.wish(), 59);
    KeepHeight(drifter);
    AvoidMonsters(butterfly);
    drifter.TurnAtWalls();
    FaceMotionX(npc);

    if (npc.type == NPCID::HellButterfly) {
        GlowInHell(npc);
    } else if (npc.type == NPCID::Butterfly) {
        // A stored variant of 1 gives the monarch itself and 6 the fifth id after it, so the item
        // ids must follow the order of the variants.
        npc.catchItem = ToShort(ItemID::MonarchButterfly - 1 + ToInt(butterfly.variant()));
    }
}

} // namespace sod

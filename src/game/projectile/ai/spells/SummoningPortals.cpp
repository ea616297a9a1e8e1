// Portals that open in the air, let something through at their widest, and close again.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/LocalUserGameState.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// Upper ends of the four phases. The age is raised before it is compared, so from 0 the portal
// gathers in steps 1 to 50, opens in 51 to 90, stays wide in 91 to 120 and closes in 121 to 180.
constexpr float kGathered = 50;
constexpr float kOpened = 90;
constexpr float kCloses = 120;
constexpr float kGone = 180;

// A view that names the projectile's number slots. It holds no state of its own, and its const
// methods still give writable references because the projectile is held by reference. aim and
// released are the same slot, so check isLightning before using either.
struct Portal {
    Projectile& projectile;

    float& age() const { return projectile.ai[0]; }
    /// Of the lightning's portal: where it will strike.
    float& aim() const { return projectile.ai[1]; }
    /// Of the hornets' portal: set by the host so that every machine shows the burst.
    float& released() const { return projectile.ai[1]; }
    float& hasAimed() const { return projectile.localAI[0]; }
    float& hasSounded() const { return projectile.localAI[1]; }

    bool isLightning() const { return projectile.type == VortexVortexLightning; }
    bool isTears() const { return projectile.type == BloodNautilusTears; }
};

// The difference of two even draws lies between -1 and 1 turns and favours small values, but
// wrapped round the circle it comes out even, so no direction is preferred.
Vector2 RandomHeading() {
    float turn = Main::rand().NextFloat();
    turn -= Main::rand().NextFloat();
    return Vector2(0, 1).RotatedBy(ToDouble(turn * MathHelper::TwoPi));
}

float RandomSize() {
    return Main::rand().NextFloat() + 0.5f;
}

/// Dust that circles the rim, the bright one inside and the dark one outside, each its own way.
void Swirl(const Portal& portal, bool isRim, float speed, bool drawnIn, float spread = 1) {
    const Vector2 middle = portal.projectile.Center();
    const Vector2 heading = RandomHeading() * spread;
    // The upper bound of Next is excluded, so the inner dust starts 10 to 20 pixels from the
    // middle and the rim dust 30.
    const float distance = isRim ? 30 : ToFloat(Main::rand().Next(10, 21));
    const int bright = portal.isTears() ? DustID::Blood : DustID::Vortex;
    // The push is at a right angle to the line from the middle, which makes the dust circle; the
    // opposite signs turn rim and inner dust against each other. Since spread is already in
    // heading, it shrinks both the distance and the speed.
    Dust& dust = Emit(middle, {.type = isRim ? DustID::Granite : bright,
                               .pace = 0,
                               .push = heading.RotatedBy(isRim ? -std::numbers::pi / 2 : std::numbers::pi / 2) * speed,
                               .place = middle - heading * distance,
                               .size = RandomSize(),
                               .fadeIn = 0.5f,
                               .noGravity = true});
    if (drawnIn) {
        // Gives the dust the point it belongs to. Gather doesn't ask for this, while the later
        // phases do.
        dust.customData = middle;
    }
}

/// The lightning's portal crackles along the line that it will strike.
void Crackle(const Portal& portal, bool twice) {
    const Vector2 middle = portal.projectile.Center();
    const Vector2 forward = Utils::ToRotationVector2(portal.aim());
    // Picks one side of the line at random, 10 to 20 pixels away from it.
    const float side = (OneIn(2) ? 1.0f : -1.0f) * ToFloat(Main::rand().Next(10, 21));
    const Vector2 across = forward.RotatedBy(std::numbers::pi / 2) * side;
    const auto spark = [&](Vector2 offset, int from, float size, float fadeIn) {
        // Subtracting the offset and dividing by 10 aims the spark at a point on the line, to be
        // reached in ten steps at constant speed. A spark 20 pixels to the side moves back by 2 a
        // step. That point lies -80 to 80 pixels along the line when from is -80, and 40 to 120
        // when it is 40.
        Emit(middle, {.type = DustID::Vortex,
                      .pace = 0,
                      .push = (forward * ToFloat(Main::rand().Next(from, from < 0 ? 81 : 121)) - offset) / 10,
                      .place = middle + offset,
                      .size = size + Main::rand().NextFloat(),
                      .fadeIn = fadeIn,
                      .noGravity = true});
    };
    spark(across, -80, 0.5f, 0.5f);
    if (twice) {
        spark(across / 2, 40, 1, 0);
    }
}

void ShowRelease(const Portal& portal) {
    // Cleared first, so that one signal from the host gives one burst and not one in each later
    // step.
    portal.released() = 0;
    for (int i = 0; i < 25; i++) {
        const int type = Main::rand().NextFromList({DustID::Vortex, DustID::Vortex, DustID::Acid});
        Emit(portal.projectile, {.type = type,
                                 .pace = Main::rand().NextFloat() * 0.5f + 3.5f,
                                 .size = Main::rand().NextFloat() * 1.25f + 1.75f,
                                 .fadeIn = 0.25f,
                                 .noGravity = true,
                                 .noLight = true});
    }
}

NPC* LetThrough(const Projectile& portal, int type) {
    const Point middle = portal.Center().ToPoint();
    const int slot = NPC::NewNPC(portal.GetNPCSource_FromThis(), middle.X, middle.Y, type, portal.whoAmI);
    // A slot at or past the maximum means that no creature was made, so callers must expect null.
    if (slot >= Main::maxNPCs) {
        return nullptr;
    }
    Main::npc[slot].netUpdate = true;
    return &Main::npc[slot];
}

void ActAtPeak(const Portal& portal) {
    Projectile& projectile = portal.projectile;
    if (portal.isLightning()) {
        // The bolt starts one step of 8 pixels behind the centre, so its first move brings it to
        // the middle of the portal.
        const Vector2 strike = Utils::ToRotationVector2(portal.aim()) * 8;
        const float seed = ToFloat(Main::rand().Next(80));
        Projectile::NewProjectile(projectile.GetProjectileSource_FromThis(), projectile.Center() - strike, strike,
                                  VortexLightning, 50, 1, Main::myPlayer(), portal.aim(), seed);
        return;
    }
    if (portal.isTears()) {
        LetThrough(projectile, NPCID::BloodSquid);
        return;
    }
    // Reached by the hornets' portal alone. For the lightning this write would destroy the aim,
    // hence the earlier return.
    portal.released() = 1;
    projectile.netUpdate = true;
    for (int i = 0; i < 2; i++) {
        if (NPC* hornet = LetThrough(projectile, NPCID::VortexHornet)) {
            const Vector2 heading = RandomHeading();
            // Throws the hornet out at 4 to 8 pixels a step in a random direction, with 2 more
            // upwards.
            hornet->velocity = -heading * ToFloat(Main::rand().Next(4, 9)) - Vector2(0, 2);
        }
    }
}

void Gather(const Portal& portal) {
    if (portal.isLightning()) {
        if (OneIn(2)) {
            Crackle(portal, true);
        }
        return;
    }
    if (OneIn(4)) {
        Swirl(portal, false, 4, false);
    }
    if (OneIn(4)) {
        Swirl(portal, true, 2, false);
    }
}

// Size runs from 0 to 1 and ties the two together: 0 is alpha 255, 1 is alpha 0.
void SetSize(Projectile& projectile, float size) {
    projectile.scale = size;
    projectile.alpha = 255 - ToInt(size * 255);
}

void Open(const Portal& portal) {
    Projectile& projectile = portal.projectile;
    // At age 70 this is (70 - 50) / 40, so half size.
    SetSize(projectile, (portal.age() - kGathered) / (kOpened - kGathered));
    projectile.rotation -= MathHelper::Pi / 20;
    if (portal.isLightning()) {
        Crackle(portal, false);
    } else {
        if (OneIn(2)) {
            Swirl(portal, false, 6, true);
        }
        if (OneIn(2)) {
            Swirl(portal, true, 3, true);
        }
    }
    // An exact comparison holds for a single step because the age grows by whole ones. Keep it
    // whole, or the portal would open and let nothing through. The sound plays on any machine, but
    // the spawning is left to the host so that it happens once.
    if (portal.age() == kOpened) {
        SoundEngine::PlaySound(portal.isTears() ? SoundID::Item8 : SoundID::Item113, projectile.position);
        if (Main::LogicHost()) {
            ActAtPeak(portal);
        }
    }
}

void Close(const Portal& portal) {
    Projectile& projectile = portal.projectile;
    // At age 150 this is 1 - 30 / 60, half size again. It comes to 0 at age 180, where the alpha
    // ends the portal.
    SetSize(projectile, 1 - (portal.age() - kCloses) / (kGone - kCloses));
    projectile.rotation -= MathHelper::Pi / 30;
    if (projectile.alpha >= kInvisible) {
        projectile.Kill();
    }
    for (int i = 0; i < 2; i++) {
        // Of three equal draws, 0 gives inner dust, 1 gives rim dust and 2 gives none. Passing the
        // scale as spread pulls the swirl in along with the portal.
        const int draw = Main::rand().Next(3);
        if (draw < 2) {
            Swirl(portal, draw == 1, draw == 1 ? 3 : 6, true, projectile.scale);
        }
    }
}

void Weep(const Projectile& portal) {
    // The chance of a tear equals the portal's opacity, so none fall while it is fully invisible.
    if (Main::rand().NextFloat() < 1 - ToFloat(portal.alpha) / 255) {
        const Vector2 place = portal.Center() + Main::rand().NextVector2Circular(3, 20);
        Dust& tear = Dust::NewDustPerfect(place, DustID::GemRuby, Vector2(0, 1));
        tear.noGravity = true;
        tear.scale = portal.scale;
    }
}

} // namespace

void AI_108_SummoningPortal(Projectile& projectile) {
    const Portal portal{projectile};
    if (!portal.isTears()) {
        // The lightning must be ruled out, since its slot holds an angle that could happen to be
        // 1.
        if (!portal.isLightning() && portal.released() == 1 && Main::LogicClient()) {
            ShowRelease(portal);
        }
        if (FirstTime(portal.hasSounded())) {
            SoundEngine::PlaySound(SoundID::Item117, projectile.position);
        }
    }
    // The aim is taken once, at the nearest player, and stays fixed while the portal opens, so a
    // player can step out of the line.
    if (portal.isLightning() && FirstTime(portal.hasAimed())) {
        const Vector2 way = Main::player[Player::FindClosest(projectile.Center(), 0, 0)].Center() - projectile.Center();
        // A player exactly at the centre gives no direction, so the portal then aims straight
        // down.
        portal.aim() = (way == Vector2::Zero ? Vector2::UnitY : way).ToRotation();
        projectile.netUpdate = true;
    }

    portal.age()++;
    if (portal.age() <= kGathered) {
        Gather(portal);
    } else if (portal.age() <= kOpened) {
        Open(portal);
    } else if (portal.age() <= kCloses) {
        SetSize(projectile, 1);
        projectile.rotation -= MathHelper::Pi / 60;
        const bool isRim = !OneIn(2);
        Swirl(portal, isRim, isRim ? 3 : 6, true);
    } else {
        Close(portal);
    }
    if (portal.isTears()) {
        Weep(projectile);
    }
}

} // namespace sod::ProjectileAI

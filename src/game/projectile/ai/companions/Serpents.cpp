// The stardust dragon, a chain of projectiles behind a head that hunts, and the pets that are drawn as such a chain.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// The clamp works on the top left corner, which stays at least 160 from each edge of the world.
void StayInWorld(Projectile& serpent) {
    constexpr float kMargin = 160;
    serpent.position =
        Vector2::Clamp(serpent.position, Vector2(kMargin),
                       Vector2(Main::maxTilesX * kTileSize - kMargin, Main::maxTilesY * kTileSize - kMargin));
}

/// Points the head along its flight.
void FaceAhead(Projectile& head) {
    // The direction must be saved before FaceFlight changes it, since a turn is what asks for a
    // network update here. The quarter turn fits a sprite that is drawn pointing up.
    const int before = head.direction;
    head.rotation = head.velocity.ToRotation() + MathHelper::PiOver2;
    FaceFlight(head);
    head.netUpdate |= head.direction != before;
}

/// A dragon's segment. Each links to the one ahead by its identity, and writes its own slot there.
struct Segment {
    // The link forward is a projUUID, while the link back is a slot number. Trail refreshes both
    // sides as long as the leader can be found.
    Projectile& body;

    float& aheadIdentity() const { return body.ai[0]; }
    float& needsSync() const { return body.ai[1]; }
    /// How many follow it.
    float& followers() const { return body.localAI[0]; }
    float& behindSlot() const { return body.localAI[1]; }

    bool IsHead() const { return body.type == StardustDragon1; }
    bool IsTail() const { return body.type == StardustDragon4; }
};

/// Keeps the middle in place.
void Grow(Projectile& segment, float scale) {
    segment.scale = scale;
    // The hitbox grows with the sprite: a scale of 1.5 makes it 45 wide and high.
    const int size = ToInt(30 * scale);
    segment.Resize(size, size);
}

void FadeInWithGlitter(Projectile& segment) {
    if (segment.alpha > 0) {
        Emit(2, segment, {.type = DustID::IceTorch, .scale = 2, .noGravity = true});
        FadeIn(segment, 42);
    }
}

void Glitter(const Projectile& segment) {
    if (!OneIn(30)) {
        return;
    }
    Dust& dust = Emit(segment, {.type = DustID::IceTorch, .size = 2, .fadeIn = 2, .noGravity = true});
    const Point cell = dust.position.ToTileCoordinates();
    // InWorld comes first so that SolidTile isn't asked about a cell outside the world. A spark
    // within a solid tile gives no light.
    dust.noLight |= WorldGen::InWorld(cell.X, cell.Y, 5) && WorldGen::SolidTile(cell);
}

/// The marked enemy, or the last of those near both it and its owner.
const NPC* FindPreyOf(const Projectile& head, const Player& owner) {
    // The marked enemy may be up to 1400 from the head, wherever the owner is. Others must be
    // within 1000 of the owner and 700 of the head, and each match replaces the one before.
    const NPC* marked = head.OwnerMinionAttackTargetNPC();
    if (marked != nullptr && marked->CanBeChasedBy(&head) && head.Distance(marked->Center()) < 1400) {
        return marked;
    }
    const NPC* found = nullptr;
    ForEachPrey(head, [&](const NPC& npc) {
        if (npc.Distance(owner.Center()) < 1000 && npc.Distance(head.Center()) < 700) {
            found = &npc;
        }
    });
    return found;
}

// The pull grows as the head closes in: 0.6 a step from far off, 0.9 below 600 and 1.2 below 300.
// When it flies away from its prey or across its path it also loses a fifth of its speed, which
// tightens the turn.
void Hunt(Projectile& head, const NPC& prey) {
    const Vector2 way = prey.Center() - head.Center();
    const float distance = way.Length();
    // Close by it goes straight through.
    if (distance > prey.Size().Length() * 0.75f) {
        const float acceleration = distance < 300 ? 0.8f : distance < 600 ? 0.6f : 0.4f;
        head.velocity += WithLength(way, acceleration * 1.5f);
        head.velocity *= Vector2::Dot(head.velocity, way) < 0.25f ? 0.8f : 1;
    }
    head.velocity = Capped(head.velocity, 30);
}

/// Neither the head of a dragon nor that of a pet ever hangs still.
void KeepRising(Projectile& head) {
    head.velocity.Y -= Abs(head.velocity.Y) < 1 ? 0.1f : 0;
}

// Outside 100 the head is pushed towards the owner on each axis separately, with a dead zone of 20
// sideways and 10 up and down. Inside it only slows, down to a speed of 2, so it swings past and
// comes round again.
void CircleOwner(Projectile& head, const Player& owner) {
    const Vector2 way = owner.Center() - head.Center();
    const float distance = way.Length();
    if (distance > 100) {
        const float acceleration = distance < 140 ? 0.06f : distance < 200 ? 0.12f : 0.2f;
        head.velocity.X += Abs(way.X) > 20 ? acceleration * SignOf(way.X) : 0;
        head.velocity.Y += Abs(way.Y) > 10 ? acceleration * SignOf(way.Y) : 0;
    } else if (head.velocity.Length() > 2) {
        head.velocity *= 0.96f;
    }
    KeepRising(head);
    head.velocity = Capped(head.velocity, 15);
}

// The jump comes first, so the search for prey measures from the new place. The followers were
// counted by the segments themselves: 20 of them give a scale of 1.2, and from 50 on it stays at
// 1.5.
void Lead(const Segment& head, const Player& owner) {
    Projectile& body = head.body;
    if (body.Distance(owner.Center()) > kTeleportDistance) {
        body.SetCenter(owner.Center());
        body.netUpdate = true;
    }
    if (const NPC* prey = FindPreyOf(body, owner)) {
        Hunt(body, *prey);
    } else {
        CircleOwner(body, owner);
    }
    FaceAhead(body);
    Grow(body, 1 + 0.01f * Clamp(head.followers(), 0.0f, 50.0f));
    FadeInWithGlitter(body);
}

/// The one ahead may have changed its identity.
void FindLeader(const Segment& segment) {
    // The stored link is compared with the back links of the owner's other dragon segments. A
    // match gives this segment the projUUID that Trail looks up in a later step.
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Segment other{Main::projectile[slot]};
        if (other.body.active && other.body.owner == segment.body.owner &&
            ProjectileID::Sets::StardustDragon[other.body.type] && other.behindSlot() == segment.aheadIdentity()) {
            segment.aheadIdentity() = ToFloat(other.body.projUUID);
            other.behindSlot() = ToFloat(segment.body.whoAmI);
            segment.body.netUpdate = true;
        }
    }
}

void TrailBehind(const Segment& segment, const Projectile& leader) {
    Projectile& body = segment.body;
    FadeInWithGlitter(body);
    // The segment is placed directly behind its leader, so a velocity of its own would pull it out
    // of the chain.
    body.velocity = Vector2::Zero;
    Vector2 way = leader.Center() - body.Center();
    if (leader.rotation != body.rotation) {
        // A tenth of the difference in rotation is added to the way, so a bend runs smoothly down
        // the chain. A leader turned by 0.5 radians shifts it by 0.05.
        way = way.RotatedBy(ToDouble(0.1f * MathHelper::WrapAngle(leader.rotation - body.rotation)));
    }
    body.rotation = way.ToRotation() + MathHelper::PiOver2;
    // The scale is copied from link to link, so the size the head works out travels down to the
    // tail.
    Grow(body, Clamp(leader.scale, 0.0f, 50.0f));
    // With both centres on the same spot there is no direction to place it in, so the segment
    // stays where it is. Otherwise it sits 16 behind, times its scale.
    if (way != Vector2::Zero) {
        body.SetCenter(leader.Center() - WithLength(way, 16 * body.scale));
    }
    body.spriteDirection = way.X > 0 ? 1 : -1;
}

void Trail(const Segment& segment) {
    Projectile& body = segment.body;
    if (segment.needsSync() == 1) {
        segment.needsSync() = 0;
        body.netUpdate = true;
    }
    const int slot = Projectile::GetByUUID(body.owner, segment.aheadIdentity());
    // A tail can't lead, and a slot may by now hold something other than a dragon. In these cases
    // the segment looks for a new link and doesn't move in this step.
    if (slot < 0 || !Sets::StardustDragon[Main::projectile[slot].type] ||
        Main::projectile[slot].type == StardustDragon4) {
        FindLeader(segment);
        return;
    }
    const Segment leader{Main::projectile[slot]};
    // The count climbs one link at a time: from a tail that holds 0, the next holds 1, the next 2,
    // and a head with three behind it gets 3.
    leader.followers() = segment.followers() + 1;
    if (!leader.IsHead()) {
        // A tail linked straight to the head means the middle is gone. The machine that owns the
        // dragon then ends both, and the others leave them alone.
        leader.behindSlot() = ToFloat(body.whoAmI);
    } else if (segment.IsTail() && IsOwnedHere(body)) {
        // Nothing is left between them.
        leader.body.Kill();
        body.Kill();
        return;
    }
    TrailBehind(segment, leader.body);
}

} // namespace

void AI_121_StardustDragon(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    projectile.netUpdate |= ToInt(Main::timeForVisualEffects) % 120 == 0;
    if (!owner.active) {
        projectile.active = false;
        return;
    }
    LiveByBuff(projectile);
    Glitter(projectile);
    if (const Segment segment{projectile}; segment.IsHead()) {
        Lead(segment, owner);
    } else {
        Trail(segment);
    }
    StayInWorld(projectile);
}

void AI_174_MultisegmentPet(Projectile& projectile) {
    // Five degrees a step.
    constexpr float kTurnPerStep = MathHelper::Pi / 36;
    const Player& owner = OwnerOf(projectile);
    if (!owner.active) {
        projectile.active = false;
        return;
    }
    LiveByBuff(projectile);
    if (projectile.Distance(owner.Center()) > kTeleportDistance) {
        projectile.SetCenter(owner.Center());
        // Stopping here makes the block below run in the same step, which lays the tail out afresh
        // instead of stretching it across the jump.
        projectile.velocity = Vector2::Zero;
        projectile.netUpdate = true;
    }
    if (projectile.velocity == Vector2::Zero) {
        // A straight tail to begin with.
        projectile.velocity.X = 2.0f * owner.direction;
        // The old positions are what the tail is drawn from. They are set 2 apart behind the pet,
        // as if it had been flying straight.
        for (int age = 0; age < ToInt(projectile.oldPos.size()); age++) {
            projectile.oldPos[age] = projectile.position - projectile.velocity * (age + 1.0f);
        }
    }

    const float speed = Clamp(owner.velocity.Length(), 4.0f, 12.0f);
    // Beyond 120 the pet turns towards its owner at the owner's own speed, held between 4 and 12.
    // Nearer than that it flies straight on, so it passes by and comes back in loops.
    if (projectile.Distance(owner.Center()) >= 120) {
        const float heading =
            Utils::AngleTowards(projectile.velocity.ToRotation(), projectile.AngleTo(owner.Center()), kTurnPerStep);
        projectile.velocity = Utils::ToRotationVector2(heading) * speed;
    }
    projectile.velocity = Capped(projectile.velocity, speed);
    // The lift must come before FaceAhead, or the rotation would miss it.
    KeepRising(projectile);
    FaceAhead(projectile);
    StayInWorld(projectile);
}

} // namespace sod::ProjectileAI

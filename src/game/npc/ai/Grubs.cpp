// Worms, grubs and snails. A truffle worm that has had a player near it for long enough digs itself in.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/Crawling.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/state/FrameState.h"
#include "game/state/Pulses.h"
#include "game/state/WorldSize.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Both the cap of the count and the value that sets off the digging. The equality test in
// ConsiderDigging relies on the count stopping exactly here.
constexpr float kAlarmTicks = 90;

struct Grub {
    NPC& npc;

    float& isCrawling() const { return npc.ai[0]; }
    /// Ticks for which a truffle worm has had a player near it.
    float& alarm() const { return npc.ai[1]; }
    // Only the logic host counts this down. From 0 the first count gives -1, so a fresh grub swaps
    // its state on its first tick on the ground.
    float& ticksToSwap() const { return npc.localAI[1]; }
};

float GrubSpeed(int type) {
    switch (type) {
    case NPCID::Buggy:
        return 0.4f;
    case NPCID::Sluggy:
        return 0.325f;
    case NPCID::Grubby:
        return 0.25f;
    case NPCID::TruffleWorm:
        return 0.6f;
    default:
        return 0.2f;
    }
}

void Creep(Grub grub) {
    NPC& npc = grub.npc;
    // A resting grub is held still every tick it is on the ground, and a crawling one gets its
    // full speed again below, without building it up.
    npc.velocity.X = 0;
    if (grub.isCrawling() != 0) {
        // A grub at rest keeps direction 0 until it first crawls. Without a heading the speed
        // below would come out as 0.
        if (npc.direction == 0) {
            npc.TargetClosest();
        }
        if (npc.collideX) {
            npc.direction = -npc.direction;
        }
        npc.velocity.X = GrubSpeed(npc.type) * npc.direction;
    }
    if (Main::LogicHost() && --grub.ticksToSwap() <= 0) {
        const bool wasCrawling = grub.isCrawling() != 0;
        grub.isCrawling() = wasCrawling ? 0 : 1;
        // The new state sets the length: a grub that has just stopped rests for 300 to 900 ticks,
        // and one that sets off crawls for 600 to 1800.
        grub.ticksToSwap() = ToFloat(wasCrawling ? Main::rand().Next(300, 900) : Main::rand().Next(600, 1800));
        npc.netUpdate = true;
    }
}

bool HasPlayerNear(const NPC& npc) {
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        if (player.active && !player.dead && npc.Distance(player.Center()) <= 160) {
            return true;
        }
    }
    return false;
}

void ConsiderDigging(Grub grub) {
    NPC& npc = grub.npc;
    npc.spriteDirection = npc.direction;
    if (HasPlayerNear(npc)) {
        // The count does not fall when the player goes away, so several short visits add up to the
        // 90 ticks.
        grub.alarm() = Min(grub.alarm() + 1, kAlarmTicks);
    }
    // Guests count too, but only the host transforms the worm and shares the result.
    if (Main::LogicHost() && grub.alarm() == kAlarmTicks) {
        npc.position.Y += 16;
        npc.Transform(NPCID::TruffleWormDigger);
        npc.netUpdate = true;
    }
}

struct Snail : SnailView<NPC> {
    float& size() const { return npc.ai[3]; }
    float& lastX() const { return npc.localAI[1]; }
    float& stuckTicks() const { return npc.localAI[2]; }
    float& looseTicks() const { return npc.localAI[3]; }

    float Speed() const { return npc.type == NPCID::Snail ? 0.3f : 0.6f; }
    void LetGo() const {
        // Any value above 0 means that it has let go and walks under gravity. WalkAfterDrop counts
        // it down by one for each tick of firm contact, so 2 asks for two such ticks.
        dropped() = 2;
        npc.netUpdate = true;
    }
};

bool IsInShimmer(const NPC& npc) {
    const Point here{Clamp(CenterTile(npc).X, 0, Main::maxTilesX), Clamp(CenterTile(npc).Y, 0, Main::maxTilesY)};
    const Tile tile = Main::tile(here.X, here.Y);
    // Shimmer of 30 or less is too shallow to count.
    return tile.shimmer() && tile.liquid() > 30;
}

void TakeSize(Snail snail) {
    NPC& npc = snail.npc;
    // A size of 0 means that none has been chosen. The host rolls 0.8 to 1.1, while guests keep
    // their present body until the value reaches them.
    if (snail.size() == 0) {
        if (Main::LogicHost()) {
            snail.size() = RandomBetween(80, 110) * 0.01f;
            npc.netUpdate = true;
        }
        return;
    }
    // A server may claim any size. What fills the world takes for ever to collide with it.
    constexpr float kLargest = 2;
    npc.scale = Clamp(snail.size(), 0.0f, kLargest);
    // The hitbox is a square cut to whole units: a scale of 0.8 gives 9.6, so 9, and a scale of
    // 1.1 gives 13.
    const int side = ToInt(npc.scale * 12);
    if (npc.width != side) {
        // Position is the top left corner. Half the change in width keeps the snail centred, and
        // the whole change in height below keeps its feet in place: from 20 to 13 it moves 3 right
        // and 7 down.
        npc.position.X += (npc.width - side) / 2;
        npc.width = side;
    }
    if (npc.height != side) {
        npc.position.Y += npc.height - side;
        npc.height = side;
    }
}

void ConsiderLettingGo(Snail snail) {
    const NPC& npc = snail.npc;
    if (snail.dropped() == 0 && OneIn(7200)) {
        snail.LetGo();
    }
    if (npc.collideX || npc.collideY) {
        // Five ticks without contact are forgiven and the sixth makes it let go. While it falls
        // this repeats each tick, which keeps the countdown at 2 until it touches something.
        snail.looseTicks() = 0;
    } else if (++snail.looseTicks() > 5) {
        snail.LetGo();
    }
}

/// It walks under gravity until it has settled on the ground or met a wall. Returns whether it has met one.
bool WalkAfterDrop(Snail snail) {
    NPC& npc = snail.npc;
    const Crawler crawler{npc};
    crawler.isOnWall() = 0;
    // A contact of 0 would make AI_067_Snails set the crawler off afresh.
    crawler.contact() = 1;
    npc.directionY = 1;
    // It tumbles while it falls faster than it walks, and stands upright otherwise.
    npc.rotation = npc.velocity.Y > snail.Speed() ? npc.rotation + npc.direction * 0.1f : 0;
    npc.spriteDirection = npc.direction;
    npc.velocity.X = snail.Speed() * npc.direction;
    npc.noGravity = false;

    const Vector2 bottom = npc.Bottom();
    // Carries the sign of the heading, so that one formula serves both ways: a width of 12 heading
    // left gives -6, which puts behind 6 to the right and ahead 6 to the left.
    const float half = npc.direction * npc.width / 2;
    const Point behind = Vector2(bottom.X - half, bottom.Y + 8).ToTileCoordinates();
    const Point ahead = Vector2(bottom.X + half, bottom.Y - 4).ToTileCoordinates();
    // Landing on a sloped top does not count as settled, so the walk goes on there.
    if (npc.collideY && !Main::tile(behind.X, behind.Y).topSlope()) {
        --snail.dropped();
    }
    if (Main::tile(ahead.X, ahead.Y).bottomSlope()) {
        npc.direction = -npc.direction;
    }
    if (!IsOnGround(npc)) {
        return false;
    }
    // Standing at the same X for more than ten ticks on the ground means that it is caught. It is
    // then sent right, whatever its heading was.
    if (npc.position.X != snail.lastX()) {
        snail.stuckTicks() = 0;
        snail.lastX() = npc.position.X;
    } else if (++snail.stuckTicks() > 10) {
        npc.velocity.X = snail.Speed();
        npc.direction = 1;
        snail.stuckTicks() = 0;
    }
    if (!npc.collideX) {
        return false;
    }
    // Meeting a wall ends the walk at once, whatever is left of the countdown, and the snail
    // starts to climb.
    snail.dropped() = 0;
    npc.directionY = -1;
    crawler.isOnWall() = 1;
    return true;
}

/// Turns its foot toward what it crawls on.
void TurnBody(NPC& npc) {
    constexpr float kTurn = 6.28f;
    constexpr float kStep = 0.1f;
    const bool isUp = npc.directionY < 0;
    const bool isLeft = npc.direction < 0;
    float goal = npc.rotation;
    // Where a corner touches on both sides, climbing prefers the wall to the left and the ceiling to the right, and
    // going down the other way round.
    const bool wallFirst = isUp == isLeft;
    if (npc.collideX && (wallFirst || !npc.collideY)) {
        // Quarter turns by surface: 1.57 for a wall on the left, 4.71 for one on the right, and
        // below 3.14 for the ceiling and 0 for the floor.
        goal = isLeft ? 1.57f : 4.71f;
        npc.spriteDirection = isUp == isLeft ? -1 : 1;
    } else if (npc.collideY) {
        goal = isUp ? 3.14f : 0;
        // On the ceiling the body is upside down, so the sprite faces against the heading: moving
        // left there gives 1.
        npc.spriteDirection = isUp == isLeft ? 1 : -1;
    }

    float& angle = npc.rotation;
    angle += angle > kTurn ? -kTurn : angle < 0 ? kTurn : 0;
    const float gap = goal - angle;
    // Beyond half a turn the other way is shorter. From 6.2 to 0 the gap is -6.2, so the angle
    // rises to 6.3, wraps to 0.02 on the next tick and snaps to 0.
    const int side = SignOf(gap) * (Abs(gap) > 3.14f ? -1 : 1);
    angle += side * kStep;
    if (Abs(gap) <= kStep) {
        angle = goal;
    }
}

} // namespace

void AI_066_Grubs(NPC& npc) {
    const Grub grub{npc};
    if (npc.type == NPCID::EnchantedNightcrawler) {
        const float glow = RandomBetween(90, 110) * 0.01f * (Main::essScale + 0.5f) * 0.5f;
        Lighting::AddLight(npc.Center(), 0.3f * glow, 0.1f * glow, 0.25f * glow);
    }
    // Must be read before Creep, which may choose a direction.
    const bool wasUndecided = npc.direction == 0;
    if (IsOnGround(npc)) {
        Creep(grub);
    } else if (wasUndecided) {
        npc.direction = npc.velocity.X < 0 ? -1 : 1;
    }
    // Until they hear of it, guests take it to go left.
    npc.netUpdate |= wasUndecided && npc.direction != 0;
    if (npc.type == NPCID::TruffleWorm) {
        ConsiderDigging(grub);
    }
}

void AI_067_Snails(NPC& npc) {
    const Snail snail{npc};
    const Crawler crawler{npc};
    // The host ends the tick here, so nothing below moves a snail that has just been shimmered.
    if (Main::LogicHost() && IsInShimmer(npc)) {
        npc.GetShimmered();
        return;
    }
    if (npc.type == NPCID::Snail) {
        TakeSize(snail);
    } else {
        Lighting::AddLight(npc.Center(),
                           npc.type == NPCID::MagmaSnail ? Vector3(0.6f, 0.3f, 0.1f) : Vector3(0.1f, 0.2f, 0.7f));
    }
    if (crawler.contact() == 0) {
        crawler.SetOff();
        npc.spriteDirection = npc.direction > 0 ? 1 : npc.spriteDirection;
    }
    // Comes before the check of the drop, so that a snail which lets go starts to fall in the same
    // tick.
    if (Main::LogicHost()) {
        ConsiderLettingGo(snail);
    }

    bool startsClimbing = false;
    if (snail.dropped() > 0) {
        startsClimbing = WalkAfterDrop(snail);
        // The walk may have ended just now. In that case the snail crawls on in this very tick.
        if (snail.dropped() > 0) {
            return;
        }
    }
    // Undoes the gravity that WalkAfterDrop switched on. With it, the snail would fall off walls
    // and ceilings.
    npc.noGravity = true;
    crawler.Follow();
    if (!startsClimbing) {
        TurnBody(npc);
    }
    // Both axes get the full speed, so while one part carries the snail along a surface, the other
    // presses it against that surface.
    npc.velocity = Vector2(npc.direction, npc.directionY) * snail.Speed();
}

} // namespace sod

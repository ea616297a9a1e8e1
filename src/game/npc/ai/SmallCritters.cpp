// Dragonflies, ladybugs, water striders, seahorses and dandelions.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LiquidQueries.h"

namespace sod {
namespace {

// Moves five kinds of small creature, each from its own entry point and from state kept in the ai
// slots. Dragonflies alternate between hovering and darting round a home spot, ladybugs walk or
// drift with the wind, striders glide along the water line, seahorses push and then coast, and
// dandelions shoot seeds at a player downwind. For dragonflies, ladybugs and dandelions the logic
// host makes the main choices and marks them with netUpdate, while the steering itself runs
// without that check.
constexpr float kFarFromPlayer = 700;

struct Dragonfly {
    NPC& npc;

    float& isFlying() const { return npc.ai[0]; }
    float& ticks() const { return npc.ai[1]; }
    Vector2 home() const { return {npc.ai[2], npc.ai[3]}; }
    void SetHome(Vector2 home) const {
        npc.ai[2] = home.X;
        npc.ai[3] = home.Y;
    }
    float& isSettled() const { return npc.localAI[0]; }
    float& ticksToLook() const { return npc.localAI[1]; }

    void Switch(bool flying) const {
        isFlying() = flying ? 1 : 0;
        ticks() = 0;
        npc.netUpdate = true;
    }
};

// The two parts add up to at most 10 across and 6 up or down, so after the factor 0.4 a dart does
// at most 4 by 2.4 pixels a tick.
Vector2 DartAnywhere() {
    const Vector2 inside = Main::rand().NextVector2Circular(5, 3);
    return (inside + Main::rand().NextVector2CircularEdge(5, 3)) * 0.4f;
}

void Hover(Dragonfly dragonfly) {
    NPC& npc = dragonfly.npc;
    npc.velocity *= 0.94f;
    // The limit is drawn afresh each tick, so no wait ends before tick 60 and the odds of leaving
    // rise from there: 1 in 60 at first, certain by tick 119. Only the logic host counts.
    if (!Main::LogicHost() || ++dragonfly.ticks() < Main::rand().Next(60, 120)) {
        return;
    }
    const Vector2 toHome = dragonfly.home() - npc.Center();
    const float distance = toHome.Length();
    npc.velocity = distance > 96   ? WithLength(toHome, 3)
                   : distance > 16 ? WithLength(toHome, 1) + Main::rand().NextVector2Circular(1, 0.5f)
                                   : DartAnywhere();
    dragonfly.Switch(true);
}

void Dart(Dragonfly dragonfly) {
    NPC& npc = dragonfly.npc;
    // Near home a dart ends after 4 ticks. Farther than 112 pixels away it may last 200, but it
    // stops on coming within that distance, as the count is past 4 by then.
    if (++dragonfly.ticks() >= (npc.Distance(dragonfly.home()) > 112 ? 200 : 4)) {
        dragonfly.Switch(false);
    }
    const Point here = CenterTile(npc);
    for (int row = here.Y; row < here.Y + 3; ++row) {
        if (IsSurface(here.X, row)) {
            npc.velocity.Y *= npc.velocity.Y > 0 ? 0.9f : 1;
            npc.velocity.Y -= 0.2f;
        }
    }
    if (npc.velocity.Y < 0 && !HasFloorBelow(here.X, here.Y, 30)) {
        npc.velocity.Y *= 0.9f;
    }
}

void MoveHouse(Dragonfly dragonfly) {
    NPC& npc = dragonfly.npc;
    const Point home = dragonfly.home().ToTileCoordinates();
    const bool isOnCattail =
        Main::tile(home.X, home.Y).active() && Main::tile(home.X, home.Y).type() == TileID::Cattail;
    // AI_114_Dragonflies asks every 16 ticks, so a dragonfly that stays at home leaves a cattail
    // after 30 * 16 = 480 ticks on average, and any other spot after 4 * 16 = 64.
    if (npc.Distance(dragonfly.home()) >= 16 || !OneIn(isOnCattail ? 30 : 4)) {
        return;
    }
    int x = 0;
    int y = 0;
    if (NPC::FindCattailTop(home.X, home.Y, x, y)) {
        dragonfly.SetHome(Vector2(x, y) * kTileSize);
    } else {
        // FindCattailTop has written to y even though it failed, hence the fresh start. The search
        // ends at worldSurface, so a dragonfly deeper than that gets a home 3 to 5 tiles above
        // itself.
        const Point here = CenterTile(npc);
        y = here.Y;
        while (!WorldGen::SolidTile(here.X, y) && y < Main::worldSurface) {
            ++y;
        }
        dragonfly.SetHome(Vector2(here.X, y - RandomBetween(3, 5)) * kTileSize);
    }
    npc.netUpdate = true;
}

struct Ladybug {
    NPC& npc;

    float& heading() const { return npc.ai[0]; }
    float& size() const { return npc.ai[1]; }
    float& isWalking() const { return npc.ai[2]; }
    float& ticksToDecide() const { return npc.localAI[0]; }

    /// Toward its player if that is far away.
    void Head(float elsewhere) const {
        heading() = elsewhere;
        if (TargetDistance(npc) > kFarFromPlayer) {
            heading() = ToTarget(npc).ToRotation() + Main::rand().NextFloatDirection() * 0.3f;
        }
        npc.netUpdate = true;
    }
};

void Decide(Ladybug ladybug) {
    NPC& npc = ladybug.npc;
    // Stays 0 until the logic host has drawn it, and AI_115_LadyBugs copies it into the scale on
    // every machine, so it must be synchronised.
    if (ladybug.size() == 0) {
        ladybug.size() = 0.7f + Main::rand().NextFloat() * 0.2f;
        npc.netUpdate = true;
    }
    if (--ladybug.ticksToDecide() > 0) {
        return;
    }
    ladybug.ticksToDecide() = ToFloat(RandomBetween(60, 180));
    if (OneIn(5)) {
        ladybug.isWalking() = ladybug.isWalking() == 0 ? 1 : 0;
    }
    npc.TargetClosest();
    ladybug.Head(Main::rand().NextFloat() * MathHelper::TwoPi);
}

bool HasWaterAhead(const NPC& npc) {
    const Point here = CenterTile(npc);
    for (int row = here.Y; row < here.Y + 4; ++row) {
        if (Main::tile(here.X + npc.direction, row).liquid() > 0) {
            return true;
        }
    }
    return false;
}

void WalkAbout(Ladybug ladybug) {
    NPC& npc = ladybug.npc;
    if (npc.velocity.Y > 0 && HasWaterAhead(npc)) {
        npc.TargetClosest();
        npc.velocity.Y = -1;
        ladybug.isWalking() = 0;
        ladybug.Head(-MathHelper::PiOver2 + Main::rand().NextFloat() * MathHelper::PiOver4);
    } else if (!IsOnGround(npc)) {
        npc.velocity = {npc.velocity.X * 0.98f, MathHelper::Lerp(npc.velocity.Y, 2, 0.005f)};
    } else {
        npc.velocity = Vector2::Lerp(npc.velocity, Vector2(npc.direction, 0), 0.05f) + Vector2(0, 0.2f);
        if (npc.collideX) {
            npc.direction = -npc.direction;
            // AI_115_LadyBugs derives the direction from this speed at the end of the tick, so the
            // sign has to change here too. Stopped by a wall on the right, 0 becomes 0.05 above
            // and -0.01 here, and it turns left.
            npc.velocity.X *= -0.2f;
            npc.netUpdate = true;
        }
    }
}

void FlyWithWind(Ladybug ladybug) {
    NPC& npc = ladybug.npc;
    const Vector2 heading{std::cos(ladybug.heading()) + 0.8f * Main::windSpeedTarget, std::sin(ladybug.heading())};
    npc.velocity = Vector2::Lerp(npc.velocity, heading, 0.0125f);
    const Point here = CenterTile(npc);
    const auto turnBack = [&] {
        // Negating the angle flips its vertical part and keeps the horizontal one. Pi minus the
        // angle, used at a wall, does the reverse.
        ladybug.heading() = -ladybug.heading();
        npc.velocity.Y *= 0.9f;
    };
    if (npc.velocity.Y > 0) {
        for (int row = here.Y; row < here.Y + 4; ++row) {
            if (IsSurface(here.X, row)) {
                turnBack();
            }
        }
    }
    if (npc.velocity.Y < 0 && !DepthToSurface(here.X, here.Y, 30)) {
        turnBack();
    }
    if (npc.collideX) {
        ladybug.heading() = MathHelper::Pi - ladybug.heading();
        npc.velocity.X *= -0.2f;
    }
}

/// Returns whether it stands on the water.
bool RideSurface(NPC& strider) {
    float surface = 0;
    if (!Collision::GetWaterLine(strider.Center().ToTileCoordinates(), surface)) {
        strider.velocity.Y -= strider.wet ? 0.2f : 0;
        return false;
    }
    // Measured from the lowest row of its box, and negative once that is under the line. With 3
    // pixels to go, a fall of 5 is cut to 3, so the feet stop on the water.
    const float toSurface = surface - (strider.position.Y + strider.height - 1);
    if (strider.Center().Y <= surface) {
        strider.velocity.Y = Min(strider.velocity.Y, toSurface);
        return true;
    }
    strider.velocity.Y = Max(strider.velocity.Y - 0.8f, -4, toSurface);
    return false;
}

struct Seahorse {
    NPC& npc;

    float& heading() const { return npc.ai[0]; }
    float& ticksToPush() const { return npc.ai[1]; }
};

void SwimAhead(Seahorse seahorse, bool isNearSurface) {
    NPC& npc = seahorse.npc;
    // It coasts for 450 to 599 ticks, then gains 0.06 a tick. From rest it takes about 50 ticks
    // until the speed passes 3 and the next pause begins.
    if (--seahorse.ticksToPush() > 0) {
        npc.velocity *= 0.95f;
    } else {
        npc.velocity += Vector2(std::cos(seahorse.heading()), std::sin(seahorse.heading())) * 0.06f;
        if (npc.velocity.Length() > 3) {
            npc.velocity.X = Clamp(npc.velocity.X, -3, 3);
            seahorse.ticksToPush() = ToFloat(Main::rand().Next(450, 600));
            seahorse.heading() = Main::rand().NextFloat() * MathHelper::TwoPi;
            // The angle was just drawn between 0 and 2 Pi, and its upper half points up because Y
            // grows downward. Taking off Pi turns 1.5 Pi, straight up, into 0.5 Pi, straight down.
            if (isNearSurface && seahorse.heading() > MathHelper::Pi) {
                // Downward.
                seahorse.heading() -= MathHelper::Pi;
            }
            npc.netUpdate = true;
        }
    }
    npc.rotation = npc.velocity.X * 0.1f;
}

struct Dandelion : DandelionView<NPC> {
    static constexpr float kReach = 600;

    float& ticks() const { return npc.localAI[1]; }

    void Switch(bool blowing) const {
        isBlowing() = blowing ? 1 : 0;
        npc.netUpdate = true;
    }
};

/// The way to a player downwind, or 0.
float FindVictim(NPC& dandelion) {
    NPCUtils::TargetClosestDownwindFromNPC(dandelion, Dandelion::kReach);
    const NPCAimedTarget target = dandelion.GetTargetData();
    const Vector2 offset = target.Center() - dandelion.Center();
    // Strictly above 0, so neither calm air nor a player straight overhead gives a victim, and 0
    // is free to mean none.
    const bool isDownwind = Main::windSpeedCurrent * offset.X > 0;
    const bool isInReach = Abs(offset.X) < Dandelion::kReach && Abs(offset.Y) < 100;
    return target.Type == NPCTargetType::Player && isInReach && isDownwind ? offset.X : 0;
}

void ReleaseSeeds(const NPC& npc, int side) {
    // The number is drawn anew after each seed, so two are the likeliest.
    for (int seed = 0; seed < RandomBetween(1, 3); ++seed) {
        const float across = side * ToFloat(RandomBetween(-2, 9));
        const Vector2 offset{across, ToFloat(RandomBetween(-6, 5) + 10)};
        // Sideways this comes to between 1.5 and 4.25 pixels a tick, always to the victim's side.
        // The vertical offset of 4 to 15 yields -1 to 1.75, so the cap on the next line makes it
        // -3 for every seed.
        Vector2 velocity = Vector2(2 * side, -2) + offset * 0.25f;
        velocity.Y = Min(velocity.Y, -3);
        Shoot(npc, npc.Center() + offset + Vector2(6 * side, 0), velocity,
              {.type = ProjectileID::DandelionSeed, .damage = 7, .knockBack = 1, .ai1 = ToFloat(npc.target)});
    }
}

void Blow(Dandelion dandelion, float toVictim) {
    NPC& npc = dandelion.npc;
    // A victim between 500 and 600 pixels away keeps the dandelion blowing but halts the count, so
    // no seeds fly until it comes closer. In earnest the seeds leave at tick 40, and the blow ends
    // at tick 81.
    dandelion.isInEarnest() = Abs(toVictim) < 500 ? 1 : 0;
    if (!Main::LogicHost()) {
        return;
    }
    if (toVictim == 0) {
        dandelion.Switch(false);
    } else if (dandelion.isInEarnest() == 1) {
        ++dandelion.ticks();
        if (dandelion.ticks() > 80) {
            dandelion.Switch(false);
        } else if (dandelion.ticks() == 40) {
            ReleaseSeeds(npc, SignOf(toVictim));
            npc.netUpdate = true;
        }
    }
}

} // namespace

void AI_114_Dragonflies(NPC& npc) {
    const Dragonfly dragonfly{npc};
    if (Main::LogicHost() && dragonfly.isSettled() == 0) {
        dragonfly.isSettled() = 1;
        dragonfly.SetHome(npc.Center());
        npc.velocity = DartAnywhere();
        dragonfly.Switch(true);
    }
    if (dragonfly.isFlying() == 0) {
        Hover(dragonfly);
    } else {
        Dart(dragonfly);
    }
    FaceMotionX(npc);
    if (npc.wet) {
        npc.velocity.Y = -3;
    }

    if (dragonfly.ticksToLook() > 0) {
        --dragonfly.ticksToLook();
        return;
    }
    dragonfly.ticksToLook() = 15;
    if (const std::optional<Vector2> away = FleeDanger(npc, true, 16)) {
        dragonfly.SetHome(npc.Center() + *away * 20);
        dragonfly.Switch(true);
        // Has to follow Switch, which sets the count to 0. Starting at -10 makes the shortest
        // flight 14 ticks instead of 4.
        dragonfly.ticks() = -10;
    } else if (Main::LogicHost()) {
        MoveHouse(dragonfly);
    }
}

void AI_115_LadyBugs(NPC& npc) {
    const Ladybug ladybug{npc};
    if (Main::LogicHost()) {
        Decide(ladybug);
    }
    npc.scale = ladybug.size();
    if (ladybug.isWalking() != 0) {
        WalkAbout(ladybug);
    } else {
        FlyWithWind(ladybug);
    }
    npc.direction = npc.velocity.X > 0 ? 1 : -1;
}

void AI_116_WaterStriders(NPC& npc) {
    float& ticks = npc.ai[1];
    const bool isStill = ToInt(npc.ai[0]) != 0;
    // RideSurface changes the speed, so it has to stand first: behind npc.wet it would be skipped
    // whenever the strider is wet. It also runs for a still strider, which floats but does not
    // glide.
    const bool isOnWater = RideSurface(npc) || npc.wet;
    if (isStill) {
        return;
    }
    ++ticks;
    npc.velocity.X *= IsOnGround(npc) ? 0.9f * 0.6f : 0.9f;
    if (isOnWater) {
        if (ticks >= RandomBetween(120, 240)) {
            ticks = 0;
            npc.velocity.X = Main::rand().NextFloatDirection() * 5;
            npc.netUpdate = true;
        }
    } else if (IsOnGround(npc) && ticks >= RandomBetween(60, 240)) {
        // This is the lowest limit that can be drawn on land, so the next hop may follow at once,
        // while a glide on water needs at least 60 ticks more.
        ticks = 60;
        npc.velocity = {Main::rand().NextFloatDirection() * 5, -2};
        npc.netUpdate = true;
    }
}

void AI_118_Seahorses(NPC& npc) {
    const Seahorse seahorse{npc};
    npc.noGravity = npc.wet;
    float surface = 0;
    const bool isNearSurface = Collision::GetWaterLineIterate(npc.Center().ToTileCoordinates(), surface) &&
                               surface > 0 && npc.position.Y - surface < 20;
    if (npc.wet) {
        SwimAhead(seahorse, isNearSurface);
    } else {
        npc.velocity.X *= IsOnGround(npc) ? 0.95f : 1;
        npc.rotation += (npc.velocity.X + npc.velocity.Y) * 0.025f;
    }

    // Close to the surface only a hit on the way up turns the heading over.
    const bool bouncesY = npc.collideY && npc.wet && (!isNearSurface || npc.velocity.Y < 0);
    if (bouncesY || npc.collideX) {
        const Vector2 heading{std::cos(seahorse.heading()) * (npc.collideX ? -1 : 1),
                              std::sin(seahorse.heading()) * (bouncesY ? -1 : 1)};
        seahorse.heading() = heading.ToRotation();
        npc.velocity = heading * npc.velocity.Length();
        npc.netUpdate = true;
    }
}

void AI_119_Dandelion(NPC& npc) {
    const Dandelion dandelion{npc};
    if (!Main::_shouldUseWindyDayMusic) {
        npc.timeLeft = Min(npc.timeLeft, 10);
    }
    const float toVictim = FindVictim(npc);
    if (dandelion.isBlowing() == 0) {
        // Clears the count for the next blow, since Switch leaves it as it was.
        dandelion.isInEarnest() = dandelion.ticks() = 0;
        if (Main::LogicHost() && toVictim != 0) {
            dandelion.Switch(true);
        }
    } else if (dandelion.isBlowing() == 1) {
        Blow(dandelion, toVictim);
    }
}

bool NPC::FindCattailTop(int landX, int landY, int& cattailX, int& cattailY) {
    constexpr int kCattailHead = 180;
    cattailX = landX;
    cattailY = landY;
    // The margin of 31 covers the 30 columns and 20 rows searched on either side, so no tile
    // outside the world is read.
    if (!WorldGen::InWorld(landX, landY, 31)) {
        return false;
    }
    int found = 0;
    for (int x = landX - 30; x <= landX + 30; ++x) {
        for (int y = landY - 20; y <= landY + 20; ++y) {
            const Tile tile = Main::tile(x, y);
            // Each head replaces the choice so far with odds of 1 in its number, which gives all
            // of them the same chance. With three heads the first one stays with 1/2 * 2/3 = 1/3.
            if (tile.active() && tile.type() == TileID::Cattail && tile.frameX() >= kCattailHead && OneIn(++found)) {
                cattailX = x;
                cattailY = y;
            }
        }
    }
    // A pick that is the starting tile itself counts as no find, and MoveHouse then settles above
    // the ground instead.
    return cattailX != landX || cattailY != landY;
}

} // namespace sod

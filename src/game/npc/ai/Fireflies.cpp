// Fireflies and their kin. They drift over the meadows and blink; a shimmerfly keeps away from everyone.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/Drifting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kBlinkTail = 3;

struct Firefly : FireflyView<NPC> {
    /// Ticks until the next blink of a firefly, and until a shimmerfly next looks around.
    float& pause() const { return npc.localAI[1]; }
};

Vector3 Glow(int type) {
    switch (type) {
    case NPCID::LightningBug:
        return {0.10125f, 0.21375f, 0.225f};
    case NPCID::Lavafly:
        return {0.225f, 0.105f, 0.06f};
    default:
        return {0.1095f, 0.15f, 0.0615f};
    }
}

void Blink(Firefly firefly) {
    const NPC& npc = firefly.npc;
    if (firefly.blinkTicks() > 0) {
        if (firefly.blinkTicks() > kBlinkTail) {
            Lighting::AddLight(npc.Center(), Glow(npc.type) * npc.scale);
        }
        --firefly.blinkTicks();
    } else if (firefly.pause() > 0) {
        --firefly.pause();
    } else {
        firefly.pause() = ToFloat(Main::rand().Next(30, 180));
        if (!Main::dayTime || ToDouble(npc.position.Y / kTileSize) > Main::worldSurface + 10) {
            firefly.blinkTicks() = ToFloat(Main::rand().Next(10, 30));
        }
    }
}

/// Turns a wish away from the edges of the world. Tells whether it had to.
bool AvoidEdge(float& wish, int place, int size) {
    constexpr int kMargin = 40;
    if (place < kMargin) {
        wish = Min(wish + 0.5f, 3);
    } else if (place > size - kMargin) {
        wish = Max(wish - 0.5f, -3);
    }
    return place < kMargin || place > size - kMargin;
}

void Swerve(Firefly firefly) {
    NPC& npc = firefly.npc;
    const Drifter drifter{npc};
    const Point here = npc.Center().ToTileCoordinates();
    const bool nearSide = AvoidEdge(npc.ai[0], here.X, Main::maxTilesX);
    const bool nearEdge = AvoidEdge(npc.ai[1], here.Y, Main::maxTilesY) || nearSide;
    if (firefly.pause() > 0) {
        --firefly.pause();
    }
    if (firefly.pause() > 0 || nearEdge) {
        return;
    }
    firefly.pause() = 15;
    if (FleeDanger(npc, true, 8)) {
        drifter.ticksToChoice() = 10;
        npc.netUpdate = true;
    }
}

/// It brakes over the ground and over water, and does not climb out of sight of the ground.
void KeepHeight(NPC& npc) {
    const Point here = CenterTile(npc);
    if (npc.velocity.Y > 0) {
        for (int row = here.Y; row < here.Y + 4; ++row) {
            if (WorldGen::InWorld(here.X, row, 2) && IsSurface(here.X, row)) {
                npc.velocity.Y *= 0.9f;
            }
        }
    }
    if (npc.velocity.Y < 0 && !HasFloorBelow(here.X, here.Y, 30)) {
        npc.velocity.Y *= 0.9f;
    }
}

} // namespace

void AI_064_Fireflies(NPC& npc) {
    const Firefly firefly{npc};
    const Drifter drifter{npc};
    const bool isShimmerfly = npc.type == NPCID::Shimmerfly;
    if (Main::LogicHost()) {
        drifter.ChooseSize();
        if (--drifter.ticksToChoice() <= 0) {
            npc.TargetClosest();
            drifter.ticksToChoice() = ToFloat(Main::rand().Next(60, 180));
            drifter.ChooseWish({5, 150});
        }
    }
    npc.scale = drifter.size();
    if (isShimmerfly) {
        Swerve(firefly);
    } else {
        Blink(firefly);
    }
    Blend(npc, drifter.wish(), 79);
    KeepHeight(npc);
    drifter.TurnAtWalls();
    if (isShimmerfly) {
        npc.rotation = npc.velocity.X * 0.3f;
    }
    FaceMotionX(npc);
}

} // namespace sod

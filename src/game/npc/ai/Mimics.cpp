// Mimics: chests until someone comes near, and then hoppers.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/views/Fighters.h"
#include "game/npc/ai/Senses.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

// A view over the NPC's `ai` slots that holds no state of its own, so it can be made anew each
// tick and passed by value.
struct Mimic : MimicView<NPC> {
    /// The chest that it looks like, which goes by where it was found.
    enum class Look { Undecided, Surface, Underground, Underworld };

    /// Every second hop is a high one.
    float& hopsHigh() const { return npc.ai[1]; }
    float& restTicks() const { return npc.ai[2]; }
    Look look() const { return static_cast<Look>(ToInt(npc.ai[3])); }
    void SetLook(Look look) const { npc.ai[3] = static_cast<float>(look); }
    /// A present no longer minds the players once the frost moon is over.
    bool IsLeaving() const { return npc.type == NPCID::PresentMimic && !Main::snowMoon; }
};

void ChooseLook(Mimic mimic) {
    NPC& npc = mimic.npc;
    // The shift happens once, because each branch below sets a look and the caller asks only while
    // it is undecided.
    npc.position.X += 8;
    const double row = ToDouble(npc.position.Y / kTileSize);
    if (row > Main::UnderworldLayer()) {
        mimic.SetLook(Mimic::Look::Underworld);
    } else if (row <= Main::worldSurface) {
        mimic.SetLook(Mimic::Look::Surface);
    } else {
        mimic.SetLook(Mimic::Look::Underground);
        npc.TargetClosest();
    }
}

bool IsDisturbed(const NPC& npc) {
    Rectangle near = npc.Hitbox();
    near.Inflate(100, 100);
    // A little downward speed is let through, since gravity may leave some on a mimic that stands
    // still. A player within 100 pixels of its box, a wound or a push wakes it.
    return npc.velocity.X != 0 || npc.velocity.Y < 0 || npc.velocity.Y > 0.3f || npc.life < npc.lifeMax ||
           near.Intersects(npc.TargetPlayer().Hitbox());
}

void Hop(Mimic mimic) {
    NPC& npc = mimic.npc;
    // Rests 12 ticks before a low hop and 20 before a high one.
    if (++mimic.restTicks() < (mimic.hopsHigh() == 0 ? 12 : 20)) {
        npc.velocity.X *= 0.9f;
        return;
    }
    mimic.restTicks() = 0;
    if (!mimic.IsLeaving()) {
        npc.TargetClosest();
    }
    // Without a direction the hop would go straight up.
    if (npc.direction == 0) {
        npc.direction = -1;
    }
    npc.spriteDirection = npc.direction;
    const bool isHigh = mimic.hopsHigh() != 0;
    npc.velocity = isHigh ? Vector2(npc.direction * 2.5f, -8) : Vector2(npc.direction * 3.5f, -4);
    mimic.hopsHigh() = isHigh ? 0 : 1;
    npc.netUpdate = true;
}

} // namespace

void AI_025_Mimics(NPC& npc) {
    const Mimic mimic{npc};
    if (mimic.look() == Mimic::Look::Undecided) {
        ChooseLook(mimic);
    }
    if (npc.type != NPCID::Mimic) {
        // Types other than the plain mimic have this look wherever they are, so it overrides the
        // choice above.
        mimic.SetLook(Mimic::Look::Surface);
    }

    if (mimic.isAwake() == 0) {
        if (!mimic.IsLeaving()) {
            npc.TargetClosest();
        }
        // Only the host decides, and the update tells the clients.
        if (Main::LogicHost() && IsDisturbed(npc)) {
            mimic.isAwake() = 1;
            npc.netUpdate = true;
        }
    } else if (IsOnGround(npc)) {
        Hop(mimic);
    } else if (npc.velocity.X * npc.direction < 1) {
        // Helps a mimic in the air that has lost its forward speed, as after hitting a wall, until
        // it moves at 1 again. An unhindered hop is faster and isn't touched.
        npc.velocity.X += 0.1f * npc.direction;
    }
}

} // namespace sod

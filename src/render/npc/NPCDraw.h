// The terms that the steps of drawing one creature share, and those steps. DrawNPCDirect.cpp has their order.
#pragma once

#include "content/ids/NPCID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Wildlife.h"

namespace sod {

/// A sprite about to be queued; a step changes what differs from the plain body.
struct NPCSprite {
    Texture2D* texture;
    Vector2 position;
    Rectangle source;
    Color color;
    float rotation;
    Vector2 origin;
    Vector2 scale;
    SpriteEffects effects;
};

/// A change to a term holds for the rest of this creature's draw.
struct NPCDraw {
    NPC& npc;
    SpriteBatch& batch;
    Vector2 screenPos;
    bool behindTiles;

    /// The light on it, with the tints of its buffs.
    Color npcColor{};
    /// The origin of the body's sprite.
    Vector2 halfSize{};
    // Two vertical offsets; trails and echoes use only the first.
    float addHeight = 0;
    float addY = 0;
    SpriteEffects npcSpriteEffect = SpriteEffects::None;
    Rectangle source{};

    /// Where the body's origin is on the screen with the creature's corner at `at`, without `addY` and the step offset.
    Vector2 BareBodyPosition(Vector2 at) const;
    Vector2 BodyPosition(Vector2 at) const { return BareBodyPosition(at) + Vector2(0, addY + npc.gfxOffY); }

    NPCSprite Body() const;
    void Queue(const NPCSprite& sprite) const;
    /// Queues the sprite, and once more in the creature's own colour if it has one.
    void QueueTinted(NPCSprite sprite) const;
};

/// It is drawn on the head of the player it feeds on, over everything else.
inline bool IsLatchedHeadcrab(const NPC& npc) {
    const float phase = SeekingFlyerView{npc}.phase();
    return npc.type == NPCID::NebulaHeadcrab && phase == 5;
}

/// Vines, arms, chains and cloaks, which take their own light.
void DrawNPCAttachments(const NPCDraw& draw);
/// What shows through or from under a body: the king's captive, the antlion's body, the dungeon slime's key.
void DrawNPCInsides(const NPCDraw& draw);
/// Whatever a type adds behind its body or draws in its place. Tells whether that was all of it.
bool DrawNPCInItsOwnWay(NPCDraw& draw);
void DrawNPCBody(NPCDraw& draw);
void DrawRainbowSlimeBody(NPCDraw& draw);
void DrawShimmeringResident(NPCDraw& draw);
/// Glow masks, eyes and shields.
void DrawNPCOverlays(NPCDraw& draw);

namespace Main {
/// A town resident's weapon, hat and the like.
void DrawNPCExtras(NPCDraw& draw, bool beforeDraw);
} // namespace Main

} // namespace sod

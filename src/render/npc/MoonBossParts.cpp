// The last boss, put together from the pictures of its torso, arms, hands, head and eyes.
#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Bosses.h"
#include "game/world/light/Lighting.h"
#include "render/npc/SmoothBatch.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

constexpr float kArmSegment = 340;

/// One part on its way to the screen.
struct Part {
    const NPCDraw& draw;
    const NPC& npc;
    Color color;

    explicit Part(const NPCDraw& of, Vector2 sampleOffset = {}) : draw(of), npc(of.npc) {
        const Point tile = (npc.Center() + sampleOffset).ToTileCoordinates();
        color = npc.GetAlpha(Color::Lerp(Lighting::GetColor(tile.X, tile.Y), Color::White, 0.3f));
    }

    /// A sprite whose `origin` lies on a point of the world.
    NPCSprite Sprite(const Asset<Texture2D>& sheet, Rectangle source, Vector2 at, Vector2 origin) const {
        return {sheet.Value(), at - draw.screenPos, source, color, 0, origin, Vector2(1), draw.npcSpriteEffect};
    }
    NPCSprite Whole(int extra, Vector2 at, Vector2 origin) const {
        const Asset<Texture2D>& sheet = TextureAssets::Extra[extra];
        return Sprite(sheet, Utils::Frame(sheet), at, origin);
    }
    NPCSprite Body(Vector2 origin) const {
        return Sprite(TextureAssets::Npc[npc.type], npc.frame, npc.Center(), origin);
    }

    /// The pupil looks where the eye aims.
    void DrawPupil(Vector2 eyeSize, Vector2 offset = {}, float scale = 1) const {
        const Vector2 look = Utils::Vector2FromElipse(Utils::ToRotationVector2(MoonPartView{npc}.pupilAngle()),
                                                      eyeSize * MoonPartView{npc}.pupilReach());
        const Vector2 half = Utils::Size(TextureAssets::Extra[ExtrasID::MoonLordEye]) / 2;
        NPCSprite pupil = Whole(ExtrasID::MoonLordEye, npc.Center() + look + offset, half);
        pupil.rotation = npc.type == NPCID::MoonLordHand ? 0 : npc.rotation;
        pupil.scale = Vector2(scale);
        pupil.effects = SpriteEffects::None;
        draw.Queue(pupil);
    }

    /// What writhes in the socket after the eye has torn itself free.
    NPCSprite EmptySocket(Vector2 origin) const {
        const Asset<Texture2D>& sheet = TextureAssets::Extra[ExtrasID::MoonLordHandMouth];
        return Sprite(sheet, Utils::Frame(sheet, 1, 4, 0, ToInt(MoonPartView{npc}.socketTicks()) / 8), npc.Center(),
                      origin);
    }
};

void DrawHead(const Part& part) {
    const NPC& npc = part.npc;
    const bool hasLostEye = MoonPartView{npc}.state() < 0;
    const auto queue = [&part](NPCSprite sprite) {
        sprite.rotation = part.npc.rotation;
        part.draw.Queue(sprite);
    };
    if (hasLostEye) {
        queue(part.EmptySocket({23, 38}));
    } else {
        queue(part.Whole(ExtrasID::MoonLordEyeWhiteHead, npc.Center(), {19, 34}));
        part.DrawPupil({27, 59});
    }
    queue(part.Body({191, 130}));

    const auto queueFeature = [&](int extra, int frames, int frame, Vector2 offset) {
        const Asset<Texture2D>& sheet = TextureAssets::Extra[extra];
        const Rectangle source = Utils::Frame(sheet, 1, frames, 0, frame);
        NPCSprite feature =
            part.Sprite(sheet, source, npc.Center() + offset.RotatedBy(ToDouble(npc.rotation)), source.Size() / 2);
        feature.position = {ToInt(feature.position.X), ToInt(feature.position.Y)};
        queue(feature);
    };
    queueFeature(ExtrasID::MoonLordEyeMouth, 4, ToInt(MoonPartView{npc}.eyeClosure() / 5), {0, 4});
    queueFeature(ExtrasID::MoonLordMouth, 3, ToInt(MoonPartView{npc}.mouthOpening() / 7), {0, 214});
}

float SideOf(const NPC& hand) {
    return MoonPartView{hand}.side() == 0 ? -1 : 1;
}

Vector2 Shoulder(const NPC& core, float side) {
    return core.Center() + Vector2(220 * side, -60);
}

Vector2 Wrist(const NPC& hand) {
    return hand.Center() + Vector2(0, 76);
}

/// The angle between a segment and the straight line to the other end of the arm. An overstretched arm is straight.
float ElbowBend(Vector2 halfArm) {
    return ToFloat(std::acos(ToDouble(Min(halfArm.Length() / kArmSegment, 1))));
}

/// A point of a picture drawn for the left side, on the mirrored one.
Vector2 Mirrored(Vector2 origin, const Asset<Texture2D>& sheet, float side) {
    return side > 0 ? Vector2(Utils::Width(sheet) - origin.X, origin.Y) : origin;
}

void DrawHand(const Part& part) {
    const NPC& npc = part.npc;
    const float side = SideOf(npc);
    const int coreSlot = ToInt(MoonPartView{npc}.coreSlot());
    if (coreSlot >= 0 && coreSlot < Main::maxNPCs && Main::npc[coreSlot].type == NPCID::MoonLordCore) {
        const Vector2 halfArm = (Shoulder(Main::npc[coreSlot], side) - Wrist(npc)) * 0.5f;
        const Asset<Texture2D>& sheet = TextureAssets::Extra[ExtrasID::MoonLordForearm];
        NPCSprite forearm = part.Whole(ExtrasID::MoonLordForearm, Wrist(npc), Mirrored({60, 30}, sheet, side));
        forearm.rotation = halfArm.ToRotation() - ElbowBend(halfArm) * side - MathHelper::PiOver2;
        part.draw.Queue(forearm);
    }

    const bool hasLostEye = MoonPartView{npc}.state() == -2;
    const Vector2 eyeOrigin = Mirrored({26, 42}, TextureAssets::Extra[ExtrasID::MoonLordEyeWhiteHand], side);
    if (hasLostEye) {
        part.draw.Queue(part.EmptySocket(eyeOrigin - Vector2(4, 4)));
    } else {
        part.draw.Queue(part.Whole(ExtrasID::MoonLordEyeWhiteHand, npc.Center(), eyeOrigin));
        part.DrawPupil({30, 66}, {-side, 3});
    }
    part.draw.Queue(part.Body(Mirrored({120, 180}, TextureAssets::Npc[npc.type], side)));
}

const NPC* HandOf(const NPC& core, float whichSide) {
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& hand = Main::npc[slot];
        if (hand.active && hand.type == NPCID::MoonLordHand && MoonPartView{hand}.side() == whichSide &&
            MoonPartView{hand}.coreSlot() == core.whoAmI) {
            return &hand;
        }
    }
    return nullptr;
}

void DrawCore(const Part& part) {
    const NPC& npc = part.npc;
    const auto queue = [&part](NPCSprite sprite, SpriteEffects effects, float rotation = 0) {
        sprite.effects = effects;
        sprite.rotation = rotation;
        part.draw.Queue(sprite);
    };
    for (const float whichSide : {0.0f, 1.0f}) {
        if (const NPC* hand = HandOf(npc, whichSide)) {
            const float side = SideOf(*hand);
            const Vector2 shoulder = Shoulder(npc, side);
            const Vector2 halfArm = (Wrist(*hand) - shoulder) * 0.5f;
            const Asset<Texture2D>& sheet = TextureAssets::Extra[ExtrasID::MoonLordBackarm];
            queue(part.Whole(ExtrasID::MoonLordBackarm, shoulder, Mirrored({76, 66}, sheet, side)),
                  side < 0 ? SpriteEffects::None : SpriteEffects::FlipHorizontally,
                  side * ElbowBend(halfArm) + halfArm.ToRotation() - MathHelper::PiOver2);
        }
    }

    const float torsoWidth = Utils::Width(TextureAssets::Extra[ExtrasID::MoonLordRibs]);
    queue(part.Whole(ExtrasID::MoonLordRibs, npc.Center(), {torsoWidth, 278}), SpriteEffects::None);
    queue(part.Whole(ExtrasID::MoonLordRibs, npc.Center(), {0, 278}), SpriteEffects::FlipHorizontally);
    queue(part.Whole(ExtrasID::MoonLordCoreMoss, npc.Center(), {112, 101}), SpriteEffects::None);
    queue(part.Body(npc.frame.Size() / 2), SpriteEffects::None);
}

void DrawFreeEye(const Part& part) {
    NPCSprite body = part.Body({40, 40});
    body.rotation = part.npc.rotation;
    part.draw.Queue(body);
    part.DrawPupil({30, 30}, {}, MoonPartView{part.npc}.pupilScale());
}

} // namespace

void DrawMoonBossPart(NPCDraw& draw) {
    RestartBatchSmoothly();
    switch (draw.npc.type) {
    case NPCID::MoonLordHead:
        DrawHead(Part(draw));
        break;
    case NPCID::MoonLordHand:
        DrawHand(Part(draw));
        break;
    case NPCID::MoonLordCore:
        // Its own tile is often inside a wall of its body.
        DrawCore(Part(draw, {0, -150}));
        break;
    default:
        DrawFreeEye(Part(draw));
        break;
    }
}

} // namespace sod

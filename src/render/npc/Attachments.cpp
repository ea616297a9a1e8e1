// What ties a creature to something else, or hangs behind it: vines, stalks, chains, arms, cloaks and captives.
#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/light/FigureLight.h"
#include "render/npc/NPCDraw.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/ItemFrames.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

// A link hangs down at rotation 0. This rough value of pi is part of how chains turn.
constexpr float kQuarterTurn = 1.57f;

Color LightAt(Vector2 point) {
    // Takes a point in the world, not on the screen, so callers ask before they subtract
    // `screenPos`. 0.0625 is 1/16: a Y of 50 falls in tile 3.
    return Lighting::GetFigureColor(ToInt(point.X) / kTileSize, ToInt(point.Y * 0.0625f));
}

float HangingAngle(Vector2 way) {
    // A way straight down gives nearly 0, and one to the right -1.57.
    return way.ToRotation() - kQuarterTurn;
}

/// Draws behind whatever the batch already holds.
class BehindBatch {
public:
    // The flag is held for the life of this object, so it has to be a named local, made before the
    // first sprite that belongs behind.
    explicit BehindBatch(SpriteBatch& batch) : _headInsert(batch.BatchDefferedHeadInsert, true) {}

private:
    ScopedValue<bool> _headInsert;
};

/// A sprite that is drawn whole about its middle, in its own light.
void DrawWhole(const NPCDraw& draw, const Asset<Texture2D>& picture, const Asset<Texture2D>& measure, Vector2 point,
               float rotation, float scale = 1) {
    // `measure` supplies only the origin, so a picture can be swapped for another and still turn
    // about the same point.
    draw.Queue({picture.Value(), point - draw.screenPos, Utils::Frame(picture), LightAt(point), rotation,
                Utils::Size(measure) * 0.5f, Vector2(scale), SpriteEffects::None});
}

/// A row of links from the creature to its anchor. The last one is cut to fit.
struct Tether {
    /// From one link to the next; 0 when that is the height of the link.
    float step;
    // How much of the picture, from its top, a whole link shows.
    int height;
    /// Closer to the anchor than this, the last link is drawn, shorter by `overlap` than the way that is left.
    int end;
    int overlap;
    float scale = 1;
};

using Tint = Color (*)(const NPC& npc, Vector2 point);

/// `pick` gives the picture of each link by its number. All are cut and placed like `measure`.
template <class Picker>
void DrawTether(const NPCDraw& draw, Vector2 anchor, const Tether& tether, const Asset<Texture2D>& measure, Tint tint,
                Picker pick) {
    Vector2 point = draw.npc.Center();
    Vector2 way = anchor - point;
    // Found once for the whole chain, since all links lie on one straight line.
    const float rotation = HangingAngle(way);
    for (int link = 0;; ++link) {
        const float distance = way.Length();
        // Judged before the step. With {12, 12, 20, 8} and an anchor 50 away, the links start at
        // distances 50, 38, 26 and 14; the last is below 20, so it is cut to 14 - 8 = 6. A
        // distance that is not a number compares false here, so the loop needs its other ways out.
        const bool isLast = distance < tether.end;
        const int height = isLast ? ToInt(distance) - tether.overlap : tether.height;
        // A creature right on its anchor has a way of zero; the fallback keeps the point where it
        // is instead of dividing by zero.
        point += way.SafeNormalize(Vector2::Zero) * (tether.step != 0 ? tether.step : static_cast<float>(height));
        way = anchor - point;
        // So near the anchor that the overlap uses up the rest, there is nothing left to draw.
        if (height > 0) {
            draw.Queue({pick(link).Value(),
                        point - draw.screenPos,
                        {0, 0, Utils::Width(measure), height},
                        tint(draw.npc, point),
                        rotation,
                        Utils::Size(measure) * 0.5f,
                        Vector2(tether.scale),
                        SpriteEffects::None});
        }
        // A chain longer than this is no chain, but a sign that the anchor is lost.
        if (isLast || !std::isfinite(distance) || link > 1000) {
            return;
        }
    }
}

Color PlainTint(const NPC& npc, Vector2 point) {
    // A dummy is shown in full white instead of taking the light of the world at its point.
    return npc.IsABestiaryIconDummy ? Color::White : LightAt(point);
}

Color FungusTint(const NPC& npc, Vector2 point) {
    const Color light = PlainTint(npc, point);
    // Sets a floor for red and green and full blue, so that it glows in the dark: (10, 20, 30)
    // becomes (100, 150, 255). Alpha stays that of the light.
    return Color(Max(static_cast<int>(light.R), 100), Max(static_cast<int>(light.G), 150), 255, light.A);
}

Vector2 AnchorTile(const NPC& npc) {
    // The stored numbers count tiles; the 8 moves from the corner of the tile to the middle of one
    // 16 wide.
    return Vector2(RootedPlantView{npc}.tileX(), RootedPlantView{npc}.tileY()) * kTileSize + Vector2(8, 8);
}

void DrawVine(const NPCDraw& draw) {
    const BehindBatch behind(draw.batch);
    // Links 28 high at scale 0.75 are 21 tall but only 15 apart, so neighbours overlap by 6 and
    // hide the joints. The two pictures alternate, beginning with `Chain11`.
    DrawTether(draw, AnchorTile(draw.npc), {15, 28, 21, 12, 0.75f}, TextureAssets::Chain10, PlainTint,
               [](int link) -> const Asset<Texture2D>& {
                   return link % 2 == 0 ? TextureAssets::Chain11 : TextureAssets::Chain10;
               });
}

void DrawStalk(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const BehindBatch behind(draw.batch);
    const bool isFungus = IsAnyOf(npc.type, {NPCID::FungiBulb, NPCID::GiantFungiBulb});
    // In both, `end` is the height plus the overlap. So the cut link is always shorter than a
    // whole one, and after a whole link at least the overlap is left, which keeps the cut from
    // going below zero.
    const Tether tether = isFungus ? Tether{0, 12, 20, 8} : Tether{0, 28, 40, 12};
    const auto drawLinks = [&](const Asset<Texture2D>& picture, const Asset<Texture2D>& measure) {
        DrawTether(draw, AnchorTile(npc), tether, measure, isFungus ? FungusTint : PlainTint,
                   [&](int) -> const Asset<Texture2D>& { return picture; });
    };
    switch (npc.type) {
    case NPCID::Snatcher:
        // This one has a picture of its own but is cut and centred by the size of the common
        // stalk.
        drawLinks(TextureAssets::Chain5, TextureAssets::Chain4);
        break;
    case NPCID::AngryTrapper:
        drawLinks(TextureAssets::Chain14, TextureAssets::Chain14);
        break;
    case NPCID::FungiBulb:
        drawLinks(TextureAssets::Chain24, TextureAssets::Chain24);
        break;
    case NPCID::GiantFungiBulb:
        drawLinks(TextureAssets::Chain25, TextureAssets::Chain25);
        break;
    default:
        drawLinks(TextureAssets::Chain4, TextureAssets::Chain4);
        break;
    }
}

/// The ball turns with its chain.
void DrawBallChain(const NPCDraw& draw) {
    NPC& npc = draw.npc;
    const Vector2 anchor(SpikeBallView{npc}.pivotX(), SpikeBallView{npc}.pivotY());
    // Drawing changes the creature here: the angle is stored in it, so whatever reads its rotation
    // afterwards turns with the chain. It is the same angle that `DrawTether` finds, as both
    // measure from the centre to the pivot.
    npc.rotation = HangingAngle(anchor - npc.Center());
    DrawTether(
        draw, anchor, {12, 12, 20, 8}, TextureAssets::Chain, [](const NPC&, Vector2 point) { return LightAt(point); },
        [](int) -> const Asset<Texture2D>& { return TextureAssets::Chain; });
    DrawWhole(draw, TextureAssets::SpikeBase, TextureAssets::SpikeBase, anchor, npc.rotation - 0.75f);
}

/// An upper and a lower arm between a hand and its master's shoulder.
struct ArmLook {
    const Asset<Texture2D>& picture;
    /// How far above its centre the master's shoulders are.
    float raised = 0;
    /// What drips from the shoulder.
    int dust = -1;
    float dustScale = 1;
};

void DrawArm(const NPCDraw& draw, const ArmLook& look) {
    const NPC& npc = draw.npc;
    const float side = SkullArmView{npc}.side();
    // The slot is stored as a number with a fraction, so it is made whole and held within bounds
    // before it serves as an index.
    const NPC& master = Main::npc[Clamp(ToInt(SkullArmView{npc}.headSlot()), 0, Main::maxNPCs)];
    const Vector2 hub = master.Center() - Vector2(0, look.raised);
    // Both arms are as long as the bones of the skull boss, whatever they are made of.
    const Asset<Texture2D>& measure =
        npc.type == NPCID::DurezozuBlade ? TextureAssets::DurezozuArm : TextureAssets::BoneArm;

    // Works from the hand up to the shoulder. `joint` moves along, and each part is drawn about
    // its middle.
    Vector2 joint(npc.position.X + npc.width * 0.5f - side * 5, npc.position.Y + 20);
    // The elbow is sought 200 to the side of the hub and 130 below it; `side` mirrors that for the
    // other hand. This way only gives a direction: the steps of 92, 46 and 60 are fixed, so the
    // parts turn but never stretch.
    const Vector2 toElbow = hub + Vector2(side * -200, 130) - joint;
    joint += toElbow.SafeNormalize(Vector2::Zero) * 92;
    DrawWhole(draw, look.picture, measure, joint, HangingAngle(toElbow));
    joint += toElbow.SafeNormalize(Vector2::Zero) * 46;

    // Measured anew from the elbow, which is 138 from the start, so the upper part gets its own
    // angle.
    const Vector2 toShoulder = hub + Vector2(side * -50, 80) - joint;
    joint += toShoulder.SafeNormalize(Vector2::Zero) * 60;
    DrawWhole(draw, look.picture, measure, joint, HangingAngle(toShoulder));
    // Both parts are queued by now, so leaving here skips only the dust.
    if (look.dust < 0 || !Main::hasFocus || IsInEarlierView(joint)) {
        return;
    }
    // Goes on from the middle of the upper arm to its end, then back by about half of the 30 by 10
    // box in which the dust appears.
    joint += toShoulder.SafeNormalize(Vector2::Zero) * 60 - Vector2(16, 6);
    // Counted in ticks, not frames, so the drip does not depend on the frame rate; a frame without
    // a tick adds none.
    for (int tick = 0; tick < Main::ticksInFrame; tick++) {
        Dust::NewDustDirect(joint, 30, 10, look.dust, toShoulder.X * 0.02f, toShoulder.Y * 0.02f, 0, {}, look.dustScale)
            .noGravity = true;
    }
}

void DrawFistChain(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    // Without a body the fist stands in for its own master, which keeps a negative slot from being
    // used as an index.
    const NPC& master = NPC::golemBoss < 0 ? npc : Main::npc[NPC::golemBoss];
    const Vector2 shoulder = master.Center() + Vector2(npc.type == NPCID::GolemFistLeft ? -70 : 66, -7) * npc.scale;
    const Vector2 sag(0, Main::getGoodWorld ? 8 : 0);
    Vector2 point = npc.Center();
    Vector2 way = shoulder - point;
    // Taken before the sag comes in, so the links keep the angle of the straight way even where
    // they are led 8 lower.
    const float rotation = HangingAngle(way);
    // Whole links only, none cut to fit. From 50 away at scale 1 without sag, they lie 34, 18 and
    // 2 from the shoulder, and then the loop ends. The count stops a chain whose end is never
    // reached.
    for (int link = 0; way.Length() >= 16 && link < 1000; ++link) {
        point += way.SafeNormalize(Vector2::Zero) * (npc.scale * 16);
        way = shoulder + sag - point;
        DrawWhole(draw, TextureAssets::Chain21, TextureAssets::Chain21, point, rotation, npc.scale);
    }
}

void DrawCloak(const NPCDraw& draw) {
    constexpr int kRows = 5;
    const NPC& npc = draw.npc;
    const BehindBatch behind(draw.batch);
    const Vector2 point = npc.Center() + Vector2(0, 80);
    const Rectangle row =
        Utils::Frame(TextureAssets::DurezozuCloak, 1, kRows, 0, ToInt(PumpkinKingView{npc}.cloakFrame()));
    // The origin is the middle of one row, not of the sheet: with five rows, a tenth of the
    // sheet's height.
    draw.Queue({TextureAssets::DurezozuCloak.Value(), point - draw.screenPos, row, LightAt(point), 0,
                Utils::Size(TextureAssets::DurezozuCloak) * Vector2(0.5f, 0.5f / kRows), Vector2(1),
                SpriteEffects::None});
}

/// How far a hopping body carries what is inside it.
float Bob(const NPC& npc) {
    // Tied to exact frame offsets on the sheet; each other frame gives 0. Negative values lift the
    // contents, so new frame heights need new numbers here.
    return npc.frame.Y == 480 ? -6 : npc.frame.Y == 360 ? -2 : npc.frame.Y == 120 ? 2 : 0;
}

void DrawInside(const NPCDraw& draw, Texture2D* picture, Rectangle source, Vector2 place, float rotation) {
    // Uses the creature's own colour rather than the light at the point, so the contents match the
    // body around them.
    draw.Queue({picture, place - draw.screenPos, source, draw.npcColor, rotation,
                Vector2(source.Width / 2, source.Height / 2), Vector2(1), SpriteEffects::None});
}

} // namespace

void DrawNPCAttachments(const NPCDraw& draw) {
    // The style is asked first, and a match returns, so the types below are reached only by
    // creatures of other styles.
    switch (draw.npc.aiStyle) {
    case NPCAIStyleID::VinePlant:
        draw.npc.type == NPCID::Clinger ? DrawVine(draw) : DrawStalk(draw);
        return;
    case NPCAIStyleID::SpikeBall:
        DrawBallChain(draw);
        return;
    case NPCAIStyleID::MechSkullSaw:
    case NPCAIStyleID::MechSkullVice:
    case NPCAIStyleID::MechSkullCannon:
    case NPCAIStyleID::MechSkullLaser:
        DrawArm(draw, {.picture = TextureAssets::BoneArm2, .dust = DustID::Torch, .dustScale = 2.5f});
        return;
    case NPCAIStyleID::GolemFist:
        DrawFistChain(draw);
        return;
    default:
        break;
    }
    switch (draw.npc.type) {
    case NPCID::SkeletronHand:
        DrawArm(draw, {.picture = TextureAssets::BoneArm, .dust = DustID::Blood, .dustScale = 2});
        break;
    case NPCID::DurezozuBlade:
        // No dust is named, so the default of -1 stands and `DrawArm` ends after the two parts.
        DrawArm(draw, {.picture = TextureAssets::DurezozuArm, .raised = 30});
        break;
    case NPCID::Durezozu:
        DrawCloak(draw);
        break;
    default:
        break;
    }
}

void DrawNPCInsides(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    if (npc.type == NPCID::KingSlime) {
        const BehindBatch behind(draw.batch);
        // The contents trail behind the motion: a velocity of (3, -4) shifts them 6 to the left
        // and 4 down, before the bob, and tilts them by 0.15.
        DrawInside(draw, TextureAssets::Ninja.Value(), Utils::Frame(TextureAssets::Ninja),
                   npc.Center() + Vector2(npc.velocity.X * -2, Bob(npc) - npc.velocity.Y), npc.velocity.X * 0.05f);
    } else if (npc.type == NPCID::Antlion) {
        // Queued in the usual order, not behind, and turned the opposite way at 0.3 of the body's
        // rotation.
        DrawInside(draw, TextureAssets::AntLion.Value(), Utils::Frame(TextureAssets::AntLion),
                   npc.Bottom() + Vector2(0, 14), npc.rotation * -0.3f);
    } else {
        // Any type not named above is given the key, so the caller must choose which creatures
        // come here.
        const BehindBatch behind(*Main::spriteBatch);
        Texture2D* key = nullptr;
        Rectangle source;
        // Fills in both `key` and `source`, which hold nothing of use before this call.
        Main::GetItemDrawFrame(ItemID::GoldenKey, key, source);
        DrawInside(draw, key, source, npc.Center() + Vector2(npc.velocity.X * -0.6f, Bob(npc) - npc.velocity.Y * 0.3f),
                   npc.velocity.X * 0.09f);
    }
}

} // namespace sod

// The empress of light: wings, body and two arms that follow her spells, and the images of herself that she dances in.
#include "game/npc/ai/LightEmpress.h"

#include "base/math/Matrix.h"
#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/DrawData.h"
#include "game/dyes/GameShaders.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/Palette.h"
#include "game/state/WorldModes.h"
#include "render/npc/ShadedBatch.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

using State = LightEmpress::State;

constexpr int kArmFrames = 7;
/// An arm held across the body, which is drawn over the other one.
constexpr int kArmInFront = 5;

struct Arms {
    int left = 0;
    int right = 0;

    static Arms Both(int frame) { return {frame, frame}; }
};

/// The arms from one tick of a state on.
struct ArmStep {
    float from;
    Arms arms;
};

Arms PoseAt(std::span<const ArmStep> steps, float ticks) {
    Arms arms;
    for (const ArmStep& step : steps) {
        if (ticks >= step.from) {
            arms = step.arms;
        }
    }
    return arms;
}

constexpr float kStart = std::numeric_limits<float>::lowest();
constexpr ArmStep kArriving[] = {{kStart, {1, 1}}, {106, {2, 2}}, {110, {0, 0}}};
constexpr ArmStep kLeftCast[] = {{kStart, {2, 0}}, {5, {3, 0}}, {65, {2, 0}}};
constexpr ArmStep kBothCast[] = {{kStart, {2, 2}}, {6, {3, 3}}, {54, {2, 2}}};
constexpr ArmStep kRightCast[] = {{kStart, {0, 2}}, {6, {0, 3}}, {54, {0, 2}}};
constexpr ArmStep kSunDance[] = {{kStart, {2, 2}}, {6, {3, 3}}, {174, {2, 2}}, {180, {0, 0}}};
constexpr ArmStep kWalls[] = {{kStart, {2, 0}}, {5, {3, 0}},   {60, {3, 2}}, {65, {3, 3}},
                              {120, {4, 3}},    {180, {4, 4}}, {240, {2, 2}}};
constexpr ArmStep kHardWalls[] = {{kStart, {2, 0}}, {5, {3, 0}},   {40, {3, 2}},  {45, {3, 3}},
                                  {80, {4, 3}},     {120, {4, 4}}, {160, {3, 4}}, {165, {1, 4}},
                                  {200, {1, 3}},    {205, {1, 1}}, {240, {2, 2}}};
constexpr ArmStep kDash[] = {{kStart, {2, 2}}, {10, {3, 3}}, {20, {2, 2}}, {30, {kArmInFront, kArmInFront}}};

Arms DashingArms(LightEmpress empress) {
    const int side = ToInt(empress.form());
    Arms arms = PoseAt(kDash, empress.ticks());
    const bool isReady = arms.left != kArmInFront;
    if (side == 1) {
        (isReady ? arms.left : arms.right) = isReady ? 1 : 6;
    } else if (side == -1) {
        (isReady ? arms.right : arms.left) = isReady ? 1 : 6;
    }
    return arms;
}

Arms ArmsOf(LightEmpress empress) {
    const float ticks = empress.ticks();
    switch (empress.state()) {
    case State::Arriving:
        return PoseAt(kArriving, ticks);
    case State::Streaks:
    case State::ChasingLances:
        return PoseAt(kLeftCast, ticks);
    case State::LanceVolley:
    case State::Transforming:
        return PoseAt(kBothCast, ticks);
    case State::LastingRainbow:
        return PoseAt(kRightCast, ticks);
    case State::SunDance:
        return PoseAt(kSunDance, ticks);
    case State::LanceWalls:
        return Main::expertMode() ? PoseAt(kHardWalls, ticks) : PoseAt(kWalls, ticks);
    case State::DashLeft:
    case State::DashRight:
        return DashingArms(empress);
    default:
        return {};
    }
}

/// Everything that she is made of, for herself and for her images.
class Figure {
public:
    explicit Figure(const NPCDraw& draw)
        : _draw(draw), _wingFrame(ToInt(LightEmpress{draw.npc}.wingTicks()) / 4), _arms(ArmsOf({draw.npc})) {}

    NPCSprite Wings(int extra) const {
        const Asset<Texture2D>& back = TextureAssets::Extra[ExtrasID::HallowBossWingsBack];
        const Rectangle source = Utils::Frame(back, 1, 11, 0, _wingFrame % 11);
        return Layer(extra, source, source.Size() / 2, 2);
    }
    NPCSprite Tentacles() const {
        const Asset<Texture2D>& sheet = TextureAssets::Extra[ExtrasID::HallowBossTentacles];
        return Layer(ExtrasID::HallowBossTentacles, Utils::Frame(sheet, 1, 8, 0, _wingFrame % 8), _draw.halfSize);
    }
    NPCSprite Skirt() const {
        const Asset<Texture2D>& sheet = TextureAssets::Extra[ExtrasID::HallowBossSkirt];
        return Layer(ExtrasID::HallowBossSkirt, Utils::Frame(sheet), _draw.halfSize);
    }
    NPCSprite Body() const {
        NPCSprite body = Layer(ExtrasID::HallowBossSkirt, _draw.npc.frame, _draw.halfSize);
        body.texture = TextureAssets::Npc[_draw.npc.type].Value();
        return body;
    }

    void Queue(NPCSprite layer, Vector2 at, Color color) const {
        layer.position = at;
        layer.color = color;
        _draw.Queue(layer);
    }
    void QueueArms(Vector2 at, Color color) const {
        for (const bool inFront : {false, true}) {
            if ((_arms.left == kArmInFront) == inFront) {
                Queue(Arm(ExtrasID::HallowBossArmsLeft, _arms.left), at, color);
            }
            if ((_arms.right == kArmInFront) == inFront) {
                Queue(Arm(ExtrasID::HallowBossArmsRight, _arms.right), at, color);
            }
        }
    }
    void QueueImage(Vector2 at, Color color) const {
        Queue(Wings(ExtrasID::HallowBossWingsBack), at, color);
        Queue(Wings(ExtrasID::HallowBossWings), at, color);
        if (_draw.npc.AI_120_HallowBoss_IsInPhase2()) {
            Queue(Tentacles(), at, color);
        }
        Queue(Body(), at, color);
        QueueArms(at, color);
    }

private:
    NPCSprite Layer(int extra, Rectangle source, Vector2 origin, float scale = 1) const {
        const NPC& npc = _draw.npc;
        return {TextureAssets::Extra[extra].Value(),
                {},
                source,
                {},
                npc.rotation,
                origin,
                Vector2(npc.scale * scale),
                _draw.npcSpriteEffect};
    }
    NPCSprite Arm(int extra, int frame) const {
        const Rectangle source = Utils::Frame(TextureAssets::Extra[extra], 1, kArmFrames, 0, frame);
        return Layer(extra, source, source.Size() / 2);
    }

    const NPCDraw& _draw;
    int _wingFrame;
    Arms _arms;
};

float Within(float from, float to, float value) {
    return Utils::GetLerpValue(from, to, value, true);
}

/// How she dissolves into images of herself.
struct Dance {
    /// How far out the images are.
    float spread = 0;
    float visibility = 0;
    /// How much of herself is gone.
    float absence = 0;
    /// The images on each side.
    int images = 0;
    int trailingImages = 0;
};

Dance DanceOf(LightEmpress empress) {
    const float ticks = empress.ticks();
    if (empress.IsDashing()) {
        return {.spread = Within(0, 30, ticks) * Within(90, 30, ticks),
                .visibility = Within(0, 30, ticks) * Within(90, 70, ticks),
                .absence = Within(0, 15, ticks) * Within(45, 30, ticks),
                .images = 3,
                .trailingImages = 4};
    }
    if (empress.state() == State::Transforming) {
        const float visibility = Within(0, 60, ticks) * Within(180, 120, ticks);
        return {.spread = Within(30, 90, ticks) * Within(165, 90, ticks),
                .visibility = visibility,
                .absence = visibility,
                .images = 4};
    }
    return {};
}

/// A point on a ball that turns about all three axes.
Vector2 OrbitOffset(int index, float ticks, float spread) {
    const float time = ToFloat(Main::timeForVisualEffects) / 60;
    const Matrix turn = Matrix::CreateRotationX((time - 0.3f + index * 0.1f) * 0.7f * MathHelper::TwoPi) *
                        Matrix::CreateRotationY((time - 0.8f + index * 0.3f) * 0.7f * MathHelper::TwoPi) *
                        Matrix::CreateRotationZ((time + index * 0.5f) * 0.1f * MathHelper::TwoPi);
    const Vector3 place = Vector3::Transform(Vector3(0, 0, -1), turn);
    const float distance = Within(-1, 1, place.Z) * 150 + 200;
    return (Vector2(place.X, place.Y) * distance * spread).RotatedBy(ToDouble(ticks / 180 * MathHelper::TwoPi));
}

/// They part in a row, and then circle her.
Vector2 TransformingOffset(int index, float ticks, float spread) {
    if (ticks < 90) {
        return {200 * index * spread, 0};
    }
    const float place = (index < 0 ? index + 1 : index) + 0.5f;
    const float angle = place * MathHelper::PiOver4 + ToFloat(Main::timeForVisualEffects) / 90 * MathHelper::TwoPi;
    return Vector2(std::cos(angle) * 600, std::sin(angle) * 150) * spread;
}

void DrawImages(const Figure& figure, LightEmpress empress, const Dance& dance, Vector2 center) {
    const float ticks = empress.ticks();
    for (int index = -dance.images; index <= dance.images + dance.trailingImages; ++index) {
        if (index == 0) {
            continue;
        }
        Vector2 at = center;
        Color color;
        if (empress.IsDashing()) {
            at += OrbitOffset(index, ticks, dance.spread);
            color = Main::hslToRgb((index + 5) / 10.0f, 1, MathHelper::Lerp(0.5f, 1, Within(90, 0, ticks))) * 0.8f *
                    dance.visibility;
        } else {
            at += TransformingOffset(index, ticks, dance.spread);
            color = Color::White * 0.8f * dance.visibility * (1 - dance.absence);
        }
        color.A = ToByte(color.A / 3);
        if (index > dance.images) {
            const float trailing = Within(30, 70, ticks);
            if (trailing == 0) {
                continue;
            }
            at = center - empress.npc.velocity * ToFloat(3 * (index - dance.images - 1)) * trailing;
            color *= 1 - dance.absence;
        }
        figure.QueueImage(at, color);
    }
}

/// Four faint copies around a layer, which breathe in and out.
struct Glow {
    float pulse;
    Color color;

    Glow(const NPC& npc, float presence) {
        pulse = std::sin(Main::GlobalTimeWrappedHourly * MathHelper::Pi) * 0.5f + 0.5f;
        color = NPC::ShouldEmpressBeEnraged()
                    ? Color(Main::OurFavoriteColor, 0) * 0.3f
                    : Color(Main::hslToRgb(Mod(pulse * 0.08f + 0.6f, 1.0f), 1, 0.5f), 0) * 0.6f;
        color *= presence * npc.Opacity();
    }

    void Queue(const Figure& figure, const NPCSprite& layer, Vector2 center) const {
        for (int quarter = 0; quarter < 4; ++quarter) {
            const float angle = layer.rotation + quarter * MathHelper::PiOver2 + MathHelper::PiOver4;
            figure.Queue(layer, center + Utils::ToRotationVector2(angle) * MathHelper::Lerp(2, 8, pulse), color);
        }
    }
};

void DrawShiningWings(const NPCDraw& draw, NPCSprite wings, Vector2 at, Color color) {
    if (wings.texture == nullptr) {
        return;
    }
    const DrawData shining(wings.texture, at, wings.source, color, wings.rotation, wings.origin, wings.scale,
                           wings.effects);
    BeginShading(draw.batch);
    GameShaders::Misc["HallowBoss"].Apply(shining);
    shining.Draw(draw.batch);
    EndShading(draw.batch);
}

} // namespace

void DrawLightEmpress(NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const LightEmpress empress{draw.npc};
    const Figure figure(draw);
    const Dance dance = DanceOf(empress);
    const Vector2 center = npc.Center() - draw.screenPos;
    if (dance.images > 0) {
        DrawImages(figure, empress, dance, center);
    }

    const float presence = 1 - dance.absence;
    const Color color = Color::Lerp(npc.GetAlpha(draw.npcColor), Color::White, dance.spread) * presence;
    figure.Queue(figure.Wings(ExtrasID::HallowBossWingsBack), center, color);
    DrawShiningWings(draw, figure.Wings(ExtrasID::HallowBossWings), center, color);

    const bool isInPhase2 = npc.AI_120_HallowBoss_IsInPhase2();
    const Glow glow(npc, presence);
    if (isInPhase2) {
        figure.Queue(figure.Tentacles(), center, color);
        glow.Queue(figure, figure.Tentacles(), center);
    }
    figure.Queue(figure.Body(), center, color);
    if (isInPhase2) {
        glow.Queue(figure, figure.Skirt(), center);
    }
    figure.QueueArms(center, color);
}

} // namespace sod

// The dotted line that shows where a struck golf ball would fly.
#include "base/core/ScopeGuard.h"
#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "game/entities/Projectile.h"
#include "game/projectile/golf/GolfHelper.h"
#include "game/state/FrameState.h"
#include "game/state/TileProperties.h"
#include "render/projectile/Sprite.h"

namespace sod {
namespace {

// Holds the flight as a list of corner positions, one per tick. Update must come before Draw,
// which walks the list and places dots at even distances. A place on the line is given either as
// progress, counted in sections of the list, or as travelled, the distance from the start. Before
// the first Update the list is empty and Draw does nothing.
class PredictionLine {
public:
    void Update(const Entity& golfBall, Vector2 impactVelocity, float roughLandResistance);
    void Draw() const;

private:
    static constexpr int kTicks = 20;
    static constexpr float kSpacing = 4;

    Vector2 PositionAt(float progress) const;
    Color ColorAt(float progress) const;
    float ScaleAt(float travelled) const;
    void DrawDot(float progress, float travelled) const;

    List<Vector2> _positions;
};

/// Plays the shot with a ball that is no projectile, so that it neither drops into a cup nor throws up dust.
void PredictionLine::Update(const Entity& golfBall, Vector2 impactVelocity, float roughLandResistance) {
    // Bubbles let the ball through for as long as this guard lives, so it has to cover the whole
    // simulation. The real tile setting must not stay changed afterwards.
    const ScopedValue passesBubbles(Main::tileSolid[TileID::Bubble], false);
    Entity ball;
    ball.position = golfBall.position;
    ball.width = golfBall.width;
    ball.height = golfBall.height;
    GolfHelper::HitGolfBall(ball, impactVelocity, roughLandResistance);

    _positions.Clear();
    // The start counts as a point too, so twenty ticks give 21 points and 20 sections.
    _positions.Add(ball.position);
    float spin = 0;
    for (int tick = 0; tick < kTicks; tick++) {
        GolfHelper::StepGolfBall(ball, spin);
        _positions.Add(ball.position);
    }
}

Vector2 PredictionLine::PositionAt(float progress) const {
    const int index = ToInt(progress);
    // At the last point there is no next one, so the point is blended with itself. Progress 2.25
    // lies a quarter of the way from point 2 to point 3.
    const int next = Min(index + 1, _positions.Count() - 1);
    return Vector2::Lerp(_positions[index], _positions[next], progress - index);
}

/// Two shades chase each other along the line.
Color PredictionLine::ColorAt(float progress) const {
    const float phase = progress * 0.5f - Main::GlobalTimeWrappedHourly * 1.5f * MathHelper::Pi;
    // Taking off the floor brings any phase into 0 to 1, negative ones too, which come up as time
    // grows: a phase of -0.5 gives 0.75. One run from white to gray and back spans four sections.
    const float shade = Utils::PingPongFrom01To010(phase / 2 - std::floor(phase / 2));
    return Color(Color::Lerp(Color::White, Color::Gray, shade), 64) * 0.6f;
}

/// Dots swell on the crest of a wave that travels along the line.
float PredictionLine::ScaleAt(float travelled) const {
    const float wave = 0.5f + 0.5f * std::cos(travelled / 50 - Main::GlobalTimeWrappedHourly * MathHelper::Pi);
    // Only the top fifth of the wave swells a dot: 0.2 up to a wave of 0.8, 0.275 at 0.9, 0.35 at
    // the crest. Crests lie about 314 units apart.
    return 0.2f + 0.15f * Utils::GetLerpValue(0.8f, 1, wave, true);
}

void PredictionLine::DrawDot(float progress, float travelled) const {
    const auto& dot = TextureAssets::Extra[ExtrasID::CultistLightingArc];
    constexpr Vector2 kBallCentre{3.5f, 3.5f};
    // Full strength over the first half, then fading to nothing: with 20 sections, 0.5 at progress
    // 15. The division needs at least two points, which the loop in Draw guarantees.
    const float strength = Clamp(2 - 2 * progress / (_positions.Count() - 1), 0, 1);
    ProjectileDrawing::Sprite{.position = ProjectileDrawing::ToScreen(PositionAt(progress) + kBallCentre)}
        .WholeOf(dot)
        .Tinted(ColorAt(progress) * strength)
        .AtScale(ScaleAt(travelled))
        .DrawUndyed();
}

void PredictionLine::Draw() const {
    float length = 0;
    float travelled = 0;
    for (int i = 0; i + 1 < _positions.Count(); i++) {
        const float section = _positions[i].Distance(_positions[i + 1]);
        // The distance of the next dot carries over from section to section, so corners do not
        // disturb the spacing. With sections of 10 and 6, dots fall at 0, 4 and 8 in the first and
        // at 12 in the second, which is progress 1.33. A resting ball gives sections of no length,
        // skipped before the division.
        for (; section > 0 && length + section > travelled; travelled += kSpacing) {
            DrawDot((travelled - length) / section + i, travelled);
        }
        length += section;
    }
}

} // namespace

void GolfHelper::DrawPredictionLine(const Projectile& ball, Vector2 impactVelocity, float /*chargeProgress*/,
                                    float roughLandResistance) {
    // Kept between calls to reuse the list; Update clears it first, so nothing of an earlier
    // prediction is left.
    static PredictionLine line;
    line.Update(ball, impactVelocity, roughLandResistance);
    line.Draw();
}

} // namespace sod

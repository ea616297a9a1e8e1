/*
 * Runs the life of one entity and projects it onto the screen. Update stamps the birth on the
 * first tick, derives the opacity from the age, lets the kind choose a velocity and then moves the
 * entity. A kind can end a life early, which shifts the birth back so that the ordinary fade-out
 * follows. Draw divides the distance from the view's centre by the depth and multiplies the tint
 * by all the fades.
 */
#include "render/sky/ambience/SkyEntity.h"

#include "base/utils/Interpolation.h"
#include "content/assets/AssetRepository.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/camera/Camera.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "render/sky/AmbientSkyDrawCache.h"

namespace sod {
namespace {

/// The depth at which a place on the screen is taken.
constexpr float kUsualDepth = 3;

// The strongest backdrop decides. While one listed style fades from 0.7 to 0.3 and another listed
// one rises, the entity follows whichever is higher.
float BackdropOpacity(const SkyEntityKind& kind) {
    if (kind.backdrops.size() == 0) {
        return 1;
    }
    float opacity = 0;
    for (const int style : kind.backdrops) {
        opacity = Max(opacity, Main::bgAlphaFrontLayer()[style]);
    }
    return opacity;
}

} // namespace

// This starts a new frame, so a row chosen with AdvanceFrames must be set afterwards.
void SkyEntity::SetSheet(const std::string& name, int rows) {
    texture =
        Deref(Main::Assets).Request<Texture2D>("Images/Backgrounds/Ambience/" + name, AssetRequestMode::ImmediateLoad);
    frame = SpriteFrame(1, rows);
}

void SkyEntity::AdvanceFrames(int count) {
    frame.CurrentRow = ToByte((frame.CurrentRow + count) % frame.RowCount);
}

// The depth must be set first. A point 300 pixels right of the centre is stored 600 away at depth
// 6, and ScreenPosition divides that back to 100, the same as at depth 3.
void SkyEntity::SetPositionInWorldBasedOnScreenSpace(Vector2 point) {
    const Vector2 center = Main::camera().Center();
    position = center + (point - center) * (depth / kUsualDepth);
}

void SkyEntity::Update(int tick) {
    if (timeSpawnedIn == -1) {
        timeSpawnedIn = tick;
    }
    if (tick - timeSpawnedIn >= lifeTime) {
        isActive = false;
        return;
    }
    if (kind->turnsWithWind) {
        flipped = Main::windSpeedCurrent <= 0;
    }
    UpdateOpacity(tick);
    // With a framingSpeed of Never the remainder is practically never 0, so the picture stands
    // still. The speed must not be 0.
    if ((tick + frameOffset) % framingSpeed == 0) {
        NextFrame();
    }
    kind->move(*this, tick);
    position += velocity;
    if (kind->leaves && kind->leaves(*this)) {
        StartFadingOut(tick);
    }
}

// With a life of 4800 ticks and shares of 0.15 and 0.85, it is fully there at age 720 and starts
// to vanish at 4080.
void SkyEntity::UpdateOpacity(int tick) {
    const float age = ToFloat(tick - timeSpawnedIn);
    const float life = ToFloat(lifeTime);
    opacity = age >= fadingOut * life ? Utils::GetLerpValue(life, fadingOut * life, age, true)
                                      : Utils::GetLerpValue(0.0f, fadedIn * life, age, true);
}

// Min lets this be called on each tick without restarting the fade. Born at 4500 with a life of
// 1000 and a share of 0.9, an entity told to leave at 5000 gets the birth 4100.
void SkyEntity::StartFadingOut(int tick) {
    timeSpawnedIn = Min(timeSpawnedIn, tick - ToInt(fadingOut * lifeTime));
}

Vector2 SkyEntity::ScreenPosition() const {
    const Camera camera;
    const Vector2 center = camera.Center();
    return center + (position - center) * Vector2(1 / depth, 0.9f / depth) - camera.UnscaledPosition();
}

// Draw centres the sprite, so its foot lies half a frame lower. The fade runs from 10 to 2 pixels
// above the line.
float SkyEntity::AboveOceanLine() const {
    const auto& line = AmbientSkyDrawCache::Instance.OceanLineInfo;
    const int height = frame.GetSourceRectangle(Deref(texture.Value())).Height;
    const float foot = ScreenPosition().Y + ToFloat(height / 2);
    return 1 - Utils::GetLerpValue(line.YScreenPosition - 10, line.YScreenPosition - 2, foot, true) * line.OceanOpacity;
}

Color SkyTintOf(const SkyEntity& entity, Color sky) {
    return Color::Lerp(sky, Color::White, entity.brightness) * entity.AboveOceanLine();
}

Color SkyEntity::GetColor(Color sky) const {
    const Color tint = kind->tint ? kind->tint(*this, sky) : SkyTintOf(*this, sky);
    return tint * opacity * BackdropOpacity(*kind);
}

// The slice excludes its near bound and includes its far one, so adjoining slices don't draw an
// entity twice.
void SkyEntity::Draw(SpriteBatch& batch, float depthScale, float minDepth, float maxDepth) const {
    if (depth <= minDepth || depth > maxDepth) {
        return;
    }
    Texture2D& sheet = Deref(texture.Value());
    const Rectangle source = frame.GetSourceRectangle(sheet);
    batch.Draw(sheet, ScreenPosition(), source, GetColor(Main::ColorOfTheSkies) * Main::atmo, rotation,
               Vector2(source.Size()) / 2, (depthScale - kind->sizeLoss) / depth,
               flipped ? SpriteEffects::FlipHorizontally : SpriteEffects::None);
}

} // namespace sod

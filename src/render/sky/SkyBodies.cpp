/*
 * Draws the stars, the sun or the moon and the glow around it, and on the title screen lets the
 * cursor or a controller drag that body, which rewrites the time. DrawSunAndMoon turns the time
 * into a place on an arc, draws the body there and leaves it in `_body`. NearSunOrMoon and
 * DrawHalo read that record and HideSunAndMoon weakens it, so they belong after DrawSunAndMoon;
 * stars drawn before it are dimmed around the body of the previous call. A drag is handled after
 * drawing, so it shows at the next draw.
 */
#include "render/sky/SkyBodies.h"

#include "base/core/SharedValue.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/OncePerFrame.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/sky/Star.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/MenuState.h"
#include "game/state/Pulses.h"
#include "game/state/View.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldTime.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/SceneState.h"
#include "render/sky/SkyColor.h"
#include "render/sky/SkyGrab.h"

namespace sod::Main {
namespace {

/// What shines in the sky, and how brightly.
struct Shining {
    Vector2 place;
    // The draw scale of the body, not pixels: DrawHalo multiplies it by the width of the plain
    // moon.
    float radius = 0;
    Color light;
    /// How much of it is not hidden, from 0 to 1.
    float shown = 1;
};

// Replaced by each DrawSunAndMoon, and empty after a call that draws no body, such as by day in a
// remix world.
std::optional<Shining> _body;

/// Where the sun or the moon is on its way across the sky.
struct Arc {
    int x = 0;
    int y = 0;
    float scale = 1;
    float rotation = 0;
    /// The size of the picture before scaling.
    int width = 0;
    int height = 0;
};

/// Not a guest who is choosing a character: the others play on under this sky.
bool CanDragSky() {
    return gameMenu() && LogicHost() && IsPrimaryUser();
}

void MoveCursorToControllerGrab() {
    mouseX() = ToInt(controllerSunGrabPositionX);
    mouseY() = ToInt(controllerSunGrabPositionY);
}

/// A star shows by as much as the sky is darker than a dull day. Its colour has no alpha, so it only adds light.
std::optional<Color> StarColor(const Star& shining, int index, Color sky, float opacity, bool artificial) {
    // With `twinkle` 1 and `fadeIn` 0, a sky of 35 in each channel gives 120 three times and a
    // brightness of 168. A channel above 155 turns negative and counts against the others.
    const auto light = [&](int channel) { return ToInt((1 - shining.fadeIn) * (shining.twinkle * (155 - channel))); };
    const int sum = light(sky.R) + light(sky.G) + light(sky.B);
    if (sum < 3) {
        return std::nullopt;
    }
    const int brightness = Min(ToInt(sum / 3 * 1.4f), 255);
    const Color color = Color(brightness, brightness, brightness, 0) * opacity;
    if (shimmerAlpha <= 0) {
        return color;
    }

    Color shimmering = color;
    std::uint8_t& dimmed = index % 3 == 0 ? shimmering.G : index % 3 == 1 ? shimmering.B : shimmering.R;
    dimmed = ToByte(dimmed * shining.twinkle * shining.twinkle);
    // The natural and the artificial copy are weighted to add up to one star: at a `shimmerAlpha`
    // of 0.3 they get 0.7 and 0.3.
    return Color::Lerp(color, shimmering, shimmerAlpha) * (artificial ? shimmerAlpha : 1 - shimmerAlpha);
}

// Shifts by one screen at most: on a width of 1920, -30 becomes 1890 and 2000 becomes 80.
float WrapOnScreen(float coordinate, int size) {
    coordinate += coordinate < 0 ? size : 0;
    return coordinate > size ? coordinate - size : coordinate;
}

void BatStarAway(Star& falling, Vector2 position) {
    const Vector2 fromCursor = position - Vector2(mouseX(), mouseY());
    // A batted star flies upward, so the test of its speed keeps it from being counted twice.
    if (!starGame || falling.fallSpeed.Y <= 0 || fromCursor.Length() >= 70) {
        return;
    }
    // The world in the making is the richer for it.
    WriteShared(starsHit, starsHit + 1);
    falling.fallSpeed = fromCursor.SafeNormalize(-Vector2::UnitY) * 10;
    falling.fallSpeed.Y = -Abs(falling.fallSpeed.Y);
    SoundEngine::PlaySound(SoundID::CoinPickup);
    SoundEngine::PlaySound(SoundID::Meowmere);
}

/// Towards the horizon stars grow smaller, fainter and, as each goes out at a height of its own, fewer.
float AboveHaze(const Star& shining, Vector2 position) {
    if (shining.falling || gameMenu()) {
        return 1;
    }
    const float height = 1 - position.Y / ToFloat(Max(screenHeight(), 1));
    // Taken from the star's stored X, so it does not change with the view. An X of 50 gives 0.57:
    // such a star is gone at 57% of the screen's height, measured from the bottom, half there at
    // 68% and full from 79%.
    const float lowest = 0.42f + Mod(shining.position.X * 0.37f, 1.0f) * 0.3f;
    return Clamp((height - lowest) / 0.22f, 0.0f, 1.0f);
}

void DrawStar(const SceneArea& sceneArea, float starOpacity, Color bgColorForStars, int i, bool artificial) {
    Star& theStar = star[i];
    const std::optional<Color> color = StarColor(theStar, i, bgColorForStars, starOpacity, artificial);
    if (theStar.hidden || !color) {
        return;
    }

    Vector2 position = theStar.position / Vector2(1920, 1200) * Vector2(sceneArea.totalWidth, sceneArea.totalHeight) +
                       Vector2(0, sceneArea.bgTopY) + sceneArea.SceneLocalScreenPositionOffset;
    Texture2D& texture = Deref(TextureAssets::Star[theStar.type].Value());
    const float rotation = theStar.falling ? theStar.rotation : 0;
    const auto draw = [&](Vector2 at, float strength) {
        spriteBatch->Draw(texture, at, std::nullopt, *color * strength, rotation, Utils::Size(texture) / 2,
                          strength * theStar.scale * theStar.twinkle * ForcedMinimumZoom);
    };

    if (theStar.falling) {
        constexpr int kTrailLength = 30;
        theStar.fadeIn = 0;
        // The trail grows with the fall up to 29 copies. Copy 15 lies six steps of `fallSpeed`
        // back, at half strength and half size.
        for (int copy = 1; copy < Min(theStar.fallTime, kTrailLength); copy++) {
            draw(position - theStar.fallSpeed * (copy * 0.4f), 1 - ToFloat(copy) / kTrailLength);
        }
        BatStarAway(theStar, position);
    } else {
        position = {WrapOnScreen(position.X, screenWidth()), WrapOnScreen(position.Y, screenHeight())};
    }
    // The moon outshines the stars around it, and the horizon's glow what is low.
    draw(position,
         artificial ? 1 : (1 - NearSunOrMoon(position, {})) * MathHelper::Lerp(1, AboveHaze(theStar, position), atmo));
}

// Runs ahead of the rest of DrawSunAndMoon, because it can turn day into night. `starsHit`
// survives the call that ends the game and is cleared by the next one.
void UpdateStarGame() {
    if (!starGame) {
        starsHit = 0;
        return;
    }
    if (!WorldGen::generatingWorld) {
        starGame = false;
        return;
    }

    // Counts as a grab, so DragWithPointer lets the moon follow the cursor without a press.
    alreadyGrabbingSunOrMoon = true;
    if (rand().Next(60) < ticksInFrame) {
        for (int i = 0; i < numStars; i++) {
            if (star[i].hidden) {
                Star::SpawnStars(i);
            }
        }
    }
    if (dayTime) {
        dayTime = false;
        time = 0;
    }
}

Texture2D& PlainMoon() {
    return Deref(TextureAssets::Moon[Clamp(moonType, 0, maxMoons - 1)].Value());
}

Arc PlaceOnArc(const SceneArea& sceneArea) {
    const Texture2D& picture = dayTime ? Deref(TextureAssets::Sun.Value()) : PlainMoon();
    const double progress = time / (dayTime ? dayLength : nightLength);
    // 1 at both ends of the way and 0 in the middle, which puts the body 250 pixels higher there
    // and gives it a base scale of 1.2 instead of 0.8.
    const double sag = (2 * progress - 1) * (2 * progress - 1);
    return {.x = ToInt(progress * ToDouble(sceneArea.totalWidth + 2 * picture.Width)) - picture.Width,
            .y = ToInt(250 * sag + sceneArea.bgTopY + 180),
            .scale = ToFloat(1.2 - 0.4 * sag) * ForcedMinimumZoom * (dayTime ? 1.1f : 1),
            .rotation = ToFloat(2 * progress - 7.3),
            .width = picture.Width,
            .height = dayTime ? picture.Height : picture.Width};
}

void DrawSun(const Arc& arc, Vector2 position, Color tint, float shown) {
    const bool shaded = !gameMenu() && LocalPlayer().head == ArmorIDs::Head::Sunglasses;
    const auto& asset = eclipse ? TextureAssets::Sun3 : shaded ? TextureAssets::Sun2 : TextureAssets::Sun;
    const Color glow = Color(255, int{tint.G}, int{tint.B}) * shown;
    const Color disc(tint * shown, ToInt(shown * Max(tint.B - (eclipse || shaded ? 60 : 0), 0)));
    for (const Color color : {glow, disc}) {
        spriteBatch->Draw(asset.Value(), position, std::nullopt, color, arc.rotation, Utils::Size(asset) / 2,
                          arc.scale);
    }
}

void DrawMoon(const Arc& arc, Vector2 position, Color tint, float shown) {
    const Color color = tint * shown;
    if (ReadShared(WorldGen::drunkWorldGen)) {
        Texture2D& smiley = Deref(TextureAssets::SmileyMoon.Value());
        // Halfway through the night the arc's rotation is -6.3, and half of it plus pi is close to
        // 0, so the face stands upright at its highest.
        spriteBatch->Draw(smiley, position, std::nullopt, color, arc.rotation / 2 + MathHelper::Pi,
                          Vector2(smiley.Width / 2, smiley.Width / 2), arc.scale);
        return;
    }
    Texture2D& phases = pumpkinMoon ? Deref(TextureAssets::PumpkinMoon.Value())
                        : snowMoon  ? Deref(TextureAssets::SnowMoon.Value())
                                    : PlainMoon();
    const int size = phases.Width;
    spriteBatch->Draw(phases, position, Rectangle(0, moonPhase * size, size, size), color, arc.rotation,
                      Vector2(size / 2, size / 2), arc.scale);
}

/// For a body that was dragged off it.
void DriftBackToArc() {
    // Keeps the drift at one step a frame even if the sky is drawn more often.
    static OncePerFrame turn;
    if (!turn.IsDue()) {
        return;
    }
    for (int tick = 0; tick < ticksInFrame; tick++) {
        sunModY = ToShort(sunModY * 0.999);
        moonModY = ToShort(moonModY * 0.999);
    }
}

// PlaceOnArc the other way round: with a screen of 1920 and a picture of 80, a cursor at 960 gives
// 1040 / 2080, half of the day or night. Stopping 10 short of the end keeps a drag from finishing
// it; the lower end is left to the callers.
void SetTimeFromCursor(const Arc& arc) {
    const double length = dayTime ? dayLength : nightLength;
    time = Min(ToDouble(ToFloat(mouseX() + arc.width) / (screenWidth() + 2 * arc.width)) * length, length - 10);
    (dayTime ? sunModY : moonModY) = ToShort(mouseY() - arc.y);
    alreadyGrabbingSunOrMoon = true;
}

void DragWithController(const Arc& arc) {
    const std::optional<Vector2> pull = SkyGrab::ControllerPull();
    if (!pull) {
        alreadyGrabbingSunOrMoon = false;
        return;
    }
    if (!alreadyGrabbingSunOrMoon) {
        controllerSunGrabPositionX = arc.x;
        controllerSunGrabPositionY = arc.y;
    }

    const auto steer = [](float& coordinate, float axis, float limit) {
        coordinate = Clamp(coordinate + axis * 1400 / 60 * ticksInFrame, 0.0f, limit);
    };
    const CameraSettings& camera = Deref(Deref(XNAEmberRunner::_instance).WorldCameraSettings);
    steer(controllerSunGrabPositionX, pull->X, camera._cameraWidth);
    steer(controllerSunGrabPositionY, pull->Y, camera._cameraHeight);
    MoveCursorToControllerGrab();
    SetTimeFromCursor(arc);
}

void DragWithPointer(const Arc& arc, Vector2 centre) {
    const Vector2 corner = centre - Vector2(arc.width, arc.height) * (0.5f * arc.scale);
    const int side = ToInt(arc.scale * arc.width);
    // Once grabbed, the body stays held although a quick cursor leaves its square.
    const bool held = alreadyGrabbingSunOrMoon ||
                      Rectangle(ToInt(corner.X), ToInt(corner.Y), side, side).Contains(mouseX(), mouseY());
    if (held) {
        LocalPlayer().mouseInterface = true;
    }

    if (!((mouseLeft() || starGame) && hasFocus)) {
        alreadyGrabbingSunOrMoon = false;
    } else if (held) {
        SetTimeFromCursor(arc);
        // With the cap in SetTimeFromCursor this keeps the time at least 10 from either end.
        time = Max(time, 10.0);
    }
}

} // namespace

float NearSunOrMoon(Vector2 centre, Vector2 size) {
    constexpr float kGlare = 50;
    constexpr float kFade = 160;
    if (!_body) {
        return 0;
    }
    const Vector2 offset = _body->place - centre;
    // The distance to the nearest edge of the rectangle, 0 when the body's centre is inside. Up to
    // 50 pixels count fully, 130 as half and 210 or more not at all.
    const Vector2 gap(Max(Abs(offset.X) - size.X / 2, 0), Max(Abs(offset.Y) - size.Y / 2, 0));
    return _body->shown * (1 - Clamp((gap.Length() - kGlare) / kFade, 0.0f, 1.0f));
}

void HideSunAndMoon(float hidden) {
    if (_body) {
        // Layers multiply: two that each hide half leave a quarter. The disc already drawn does
        // not change.
        _body->shown *= 1 - hidden;
    }
}

void DrawHalo(int horizon) {
    // None lies over the mountains.
    constexpr float kPeaks = 260;
    // With a horizon of 800 the halo is whole for a body at 460 or higher up and gone at 540.
    const float high = _body ? _body->shown * Clamp((ToFloat(horizon) - kPeaks - _body->place.Y) / 80, 0.0f, 1.0f) : 0;
    // A missing body also ends here, so the code below can read `_body`.
    if (high <= 0 || (dayTime && eclipse)) {
        return;
    }
    // The moon's is as bright as what is lit of it.
    // Where the air is thin, the sun lights only the sky around itself.
    const float thin = dayTime && !gameMenu() ? 1 - atmo : 0;
    const float strength = dayTime ? 0.2f + 0.5f * thin : 0.06f + 0.1f * Abs(moonPhase - 4) / 4.0f;
    // A `radius` of 1.2 and a moon 50 wide reach 120 pixels while `thin` is 0, and 600 when it is
    // 1.
    const float reach = _body->radius * ToFloat(PlainMoon().Width) * (2 + 8 * thin);
    const Color light = Color::Lerp(_body->light, Color(40, 104, 216), thin);
    // They are smallest near the middle, where the light changes most.
    constexpr int kPatches = 16;
    // Indices 0, 8 and 16 give -1, 0 and 1, but 9 gives 0.05 where even steps would give 0.125.
    const auto edge = [](int index) {
        const float uniform = ToFloat(2 * index) / kPatches - 1;
        return uniform * (0.3f + 0.7f * Abs(uniform));
    };
    const auto glow = [&](int column, int row) {
        const float nearness = Max(1 - Vector2(edge(column), edge(row)).Length(), 0);
        // Halfway between blue and gold lies grey, so the sun's own light ends close by.
        const float gold = nearness * nearness * nearness * nearness;
        return Color(Color::Lerp(light, _body->light, gold) * (strength * high * nearness * nearness), 0);
    };
    // The halo needs the background's matrix, so the running batch is closed here and
    // RestartWorldBatch takes over again at the end.
    spriteBatch->End();
    BeginBatch(*spriteBatch, BackgroundViewMatrix.EffectMatrix());
    for (int row = 0; row < kPatches; row++) {
        for (int column = 0; column < kPatches; column++) {
            const Vector2 corner = Vector2(edge(column), edge(row)) * reach;
            // One pixel is stretched over each patch. Neighbours compute the same colour for a
            // shared corner, so no seams show.
            spriteBatch->Draw(TextureAssets::MagicPixel.Value(), _body->place + corner, Rectangle(0, 0, 1, 1),
                              VertexColors(glow(column, row), glow(column + 1, row), glow(column + 1, row + 1),
                                           glow(column, row + 1)),
                              0, Vector2::Zero, Vector2(edge(column + 1), edge(row + 1)) * reach - corner);
        }
    }
    RestartWorldBatch();
}

void DrawStarsInBackground(const SceneArea& sceneArea, bool artificial) {
    const float overcast = artificial ? 0 : atmo * Max(cloudBGAlpha, Min(cloudAlpha * 2, 1.0f));
    const float opacity = (1 - 1.4f * GraveyardVisualIntensity()) * (1 - overcast);
    if (NetHostOnly() || (!IsSurfaceInView() && shimmerAlpha == 0) || opacity <= 0) {
        return;
    }
    // Full shimmer makes the sky count as black, so stars show by day.
    const Color sky = ColorOfTheSkies * (1 - shimmerAlpha);
    if (!ReadShared(remixWorld) && (1 - cloudAlpha * atmo) * 255 - sky.R - 25 <= 0) {
        return;
    }

    // BatStarAway measures from the cursor, so it has to be on the grabbed body first.
    if (CanDragSky() && alreadyGrabbingSunOrMoon && SkyGrab::IsByController() && SkyGrab::ControllerPull()) {
        MoveCursorToControllerGrab();
    }
    for (int i = 0; i < numStars; i++) {
        DrawStar(sceneArea, opacity, sky, i, artificial);
    }
}

void DrawSunAndMoon(const SceneArea& sceneArea, Color moonColor, Color sunColor, float tempMushroomInfluence) {
    UpdateStarGame();
    _body.reset();
    if (dayTime && ((!gameMenu() && remixWorld) || ReadShared(WorldGen::remixWorldGen))) {
        return;
    }

    const Arc arc = PlaceOnArc(sceneArea);
    const Vector2 position =
        Vector2(arc.x, arc.y + (dayTime ? sunModY : moonModY)) + sceneArea.SceneLocalScreenPositionOffset;
    const float shown = Max(1 - (dayTime ? tempMushroomInfluence : 0) - 1.5f * cloudAlpha * atmo, 0);
    _body = {position, arc.scale, dayTime ? Color(255, 214, 140) : moonColor, shown};
    if (dayTime) {
        DrawSun(arc, position, sunColor, shown);
    } else {
        DrawMoon(arc, position, moonColor, shown);
    }

    // Comes before dragging, which then overwrites the offset of a body that is held.
    DriftBackToArc();
    if (!CanDragSky()) {
        return;
    }
    if (SkyGrab::IsByController()) {
        DragWithController(arc);
    } else {
        DragWithPointer(arc, position);
    }
}

} // namespace sod::Main

/*
 * Paints the scenery of the underworld from back to front into a sprite batch that is already
 * open. Each layer looks up its picture and placement by the same id, lets SkyManager draw down to
 * the layer's depth, and then repeats its picture across the screen. Depth divides the movement of
 * the view, so far layers scroll more slowly. Over the layers comes a ceiling of rock spikes,
 * computed column by column, and last the overlay for a change of background.
 */
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/sky/BackgroundChangeFlashInfo.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "render/scene/UndergroundBackground.h"
#include "render/sky/SkyManager.h"
#include "render/sky/SurfaceBackground.h"

namespace sod::Main {
namespace {

/// The order of the four frames in a sheet of two by two.
enum class Frames { Still, DownColumns, AlongRows };

// How one picture is placed and animated. The table below is indexed by the ids in underworldBG,
// so a new picture needs its row at the same index.
struct UnderworldPicture {
    Vector2 offset;
    /// Pixels further down for each unit of the layer's depth.
    float dropPerDepth = 0;
    Frames frames = Frames::Still;
    float scale = 2.6f;
};

constexpr UnderworldPicture kPictures[] = {
    {},
    {.offset = {0, 175}, .frames = Frames::DownColumns},
    {.offset = {0, 100}},
    {.offset = {0, 75}},
    {.scale = 0.5f},
    {},
    {.offset = {0, -60}, .frames = Frames::AlongRows},
    {.offset = {-400, 90}, .frames = Frames::AlongRows},
    {.offset = {0, 90}, .frames = Frames::AlongRows},
    {.offset = {0, -30}, .scale = 1.3f},
    {.dropPerDepth = 250},
    {.dropPerDepth = 100},
    {.dropPerDepth = 20},
    {.dropPerDepth = 20, .frames = Frames::AlongRows},
};

Texture2D& PictureOf(int id) {
    // Has to come before the texture is dereferenced in the next line.
    LoadUnderworld(id);
    return Deref(TextureAssets::Underworld[id].Value());
}

Rectangle CurrentFrame(const Texture2D& texture, Frames frames) {
    // Eight steps for each unit of time, in a cycle of four. Step 1 is the cell (0, 1) when going
    // down columns and (1, 0) when going along rows.
    const int frame = ToInt(GlobalTimeWrappedHourly * 8) % 4;
    switch (frames) {
    case Frames::DownColumns:
        return Utils::Frame(texture, 2, 2, frame / 2, frame % 2);
    case Frames::AlongRows:
        return Utils::Frame(texture, 2, 2, frame % 2, frame / 2);
    default:
        return Utils::Frame(texture);
    }
}

void DrawUnderworldBackgroudLayer(bool flat, Vector2 centre, float pushUp, int layer) {
    Texture2D& texture = PictureOf(underworldBG[layer]);
    const UnderworldPicture& picture = kPictures[underworldBG[layer]];
    const Rectangle source = CurrentFrame(texture, picture.frames);
    // The layers from front to back get depths of 3, 5, 7 and so on. A depth of 1 moves exactly
    // with the world, which is how flat loses its parallax.
    const float depth = flat ? 1 : 2 * layer + 3;
    const float scale = picture.scale * (flat ? 1.5f : 1);
    const Vector2 size = source.Size() * scale;
    Deref(SkyManager::Instance).DrawToDepth(*spriteBatch, depth);

    // A picture with a drop of 100 sits 500 pixels lower at depth 5.
    Vector2 offset = picture.offset + Vector2(0, picture.dropPerDepth * depth - pushUp);
    if (flat) {
        // Taking off half the height puts the middles of all layers on one line, 1.3 heights of
        // picture 0 below the top line, before their own offsets.
        offset.Y += PictureOf(0).Height * 1.3f - size.Y / 2;
    }

    // The row hangs from the underworld's top line, and follows the view by its parallax.
    const int firstCopy = ToInt(ToInt(centre.X / depth - size.X / 2 + offset.X - screenWidth() / 2) / size.X) - 2;
    const Vector2 half = (size / 2).Floor();
    // Multiplied by depth here because the next line divides by it, which leaves neighbouring
    // copies exactly one width apart on the screen.
    const Vector2 anchor = Vector2(firstCopy * size.X * depth, UnderworldLayer() * kTileSize) + half;
    Vector2 position = ((anchor - centre) / depth + centre - screenPosition() - half + offset).Floor();

    // A width below one pixel draws nothing, since a step of zero would never reach the right
    // edge. The spare copies on the left are skipped until one touches the screen.
    for (; size.X >= 1 && position.X < screenWidth(); position.X += size.X) {
        if (position.X + size.X < 0) {
            continue;
        }
        spriteBatch->Draw(texture, position, source, Color::White, 0, Vector2::Zero, scale);
        const int bottom = ToInt(position.Y + size.Y);
        // The front layer is drawn last, so its fill also covers whatever the layers behind it
        // show below its lower edge.
        if (layer == 0 && !gameMenu() && bottom < screenHeight()) {
            spriteBatch->Draw(TextureAssets::BlackTile.Value(),
                              Rectangle(ToInt(position.X), bottom, ToInt(size.X), screenHeight() - bottom),
                              Color(11, 3, 7));
        }
    }
}

Color Shaded(Color color, float share) {
    // The channels are scaled one by one, because multiplying a Color would make it translucent as
    // well.
    return {ToInt(color.R * share), ToInt(color.G * share), ToInt(color.B * share)};
}

/// How far the ceiling hangs down at a column, from 0 to 1: spikes of three widths.
float HangAt(int column) {
    // Rises from 0 at the ends of a period to 1 in its middle. The cube makes it pointed: a
    // quarter of the way across, 0.5 becomes 0.125.
    const auto spike = [column](int period) {
        const float across = ToFloat(column % period) / period;
        const float nearness = 1 - Abs(across * 2 - 1);
        return nearness * nearness * nearness;
    };
    // The weights add up to 1, which keeps the result in range. The periods share no factor, so
    // the whole pattern repeats only after 67 * 41 * 13 = 35711 columns.
    return 0.5f * spike(67) + 0.3f * spike(41) + 0.2f * spike(13);
}

/// Rock hangs from the end of the caves into the glow of the scenery, in several depths. It comes out of the dark
/// above, and lava lights the tips from below.
void DrawCeiling() {
    struct Depth {
        float parallax;
        int body;
        int reach;
        Color color;
    };
    // From far to near, as they are painted: each nearer row is shorter and darker and scrolls
    // faster, so the farther spikes show below it.
    constexpr Depth kDepths[] = {{0.5f, 75, 300, {46, 16, 24}},
                                 {0.7f, 50, 230, {24, 8, 13}},
                                 {0.9f, 25, 170, {9, 3, 6}},
                                 {0.95f, 10, 90, {0, 0, 0}}};
    constexpr Color kGlow{168, 62, 30};
    constexpr int kColumnWidth = 4;
    // The dark backdrop of the caves reaches a little further down than they do.
    const float end = UnderworldLayer() * kTileSize;
    // Follows the lower edge of the dark backdrop, but never starts above the underworld's line or
    // more than 112 pixels below it.
    const int top = ToInt(Clamp(hellBlackBoxBottom(), end, end + 112) - screenPosition().Y);
    for (const Depth& depth : kDepths) {
        // Body and reach together are the longest a spike can get, so nothing of this depth would
        // be in view.
        if (top + depth.body + depth.reach < 0) {
            continue;
        }
        const int scroll = ToInt(screenPosition().X * depth.parallax);
        // Starting up to three pixels off the screen keeps scroll + x a multiple of four. A scroll
        // of 1003 starts at -3 with column 250, so each column keeps its shape while the view
        // moves.
        for (int x = -(scroll % kColumnWidth); x < screenWidth(); x += kColumnWidth) {
            const int column = (scroll + x) / kColumnWidth;
            const int hang = ToInt(depth.reach * HangAt(column)) / 2 * 2;
            // Each large spike has a bright and a dark side.
            const float share = column % 67 < 33 ? 1.0f : 0.75f;
            // Long spikes catch more light, and far ones more than near: a full spike gets 0.35 at
            // a parallax of 0.5, but only 0.035 at 0.95.
            const float glow = 0.7f * (1 - depth.parallax) * hang / depth.reach;
            const Color below = Shaded(Color::Lerp(depth.color, kGlow, glow), share);
            spriteBatch->Draw(TextureAssets::BlackTile.Value(), Rectangle(x, top, kColumnWidth, depth.body + hang),
                              Rectangle(0, 0, 1, 1), VertexColors(Color::Black, Color::Black, below, below), 0,
                              Vector2::Zero);
        }
    }
}

} // namespace

void DrawUnderworldBackground(bool flat) {
    // Tests the lower edge of the view: with 1200 rows and a screen 1080 high, nothing is drawn
    // until the view's top reaches 14600.
    if (screenPosition().Y + screenHeight() < (maxTilesY - 220) * kTileSize) {
        return;
    }
    const Vector2 centre = screenPosition() + Vector2(screenWidth() / 2, screenHeight() / 2);
    const float pushUp = (GameViewMatrix.Zoom().Y - 1) * 100;

    SkyManager& skies = Deref(SkyManager::Instance);
    // The depths have to fall from here on, so the loop runs from the last layer to the first.
    skies.ResetDepthTracker();
    for (int layer = underworldBG.Length() - 1; layer >= 0; layer--) {
        DrawUnderworldBackgroudLayer(flat, centre, pushUp, layer);
    }
    if (!mapFullscreen()) {
        skies.DrawRemainingDepth(*spriteBatch);
    }
    // Comes after the layers and the skies because it hangs in front of both.
    if (!flat && !gameMenu()) {
        DrawCeiling();
    }
    DrawSurfaceBG_DrawChangeOverlay(StyleArea::Underworld);
}

} // namespace sod::Main

// The underground of users who have switched backgrounds off: tinted by the biome, and without its pictures.

#include "content/assets/TextureAssets.h"
#include "game/camera/Camera.h"
#include "game/state/Backgrounds.h"
#include "game/state/Pulses.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/UndergroundBands.h"

namespace sod::Main {
namespace {

/// From 0 above the rock layer to 1 a little way into it.
float RockDepthBlend() {
    // On a view 1080 pixels high the blend starts once the top of the view is 340 pixels below the
    // rock line, and is complete at 640.
    const double depth = ToDouble(screenPosition().Y) - screenHeight() / 2 + 200 - rockLayer * kTileSize;
    return Clamp(ToFloat(depth / 300), 0.0f, 1.0f);
}

Vector3 BiomeTint() {
    const SceneMetrics& scene = sceneMetrics();
    const int evil = scene.EvilTileCount;
    const int holy = scene.HolyTileCount;
    // Equal evil and holy counts cancel out to 0, which leaves the neutral grey; blood takes over
    // only if it outnumbers both.
    int count = evil == holy ? 0 : Max(evil, holy);
    Vector3 biome = evil > 0 ? Vector3(0.8f, 0.75f, 1.1f) : Vector3(1.0f, 0.7f, 0.9f);
    if (scene.BloodTileCount > Max(evil, holy)) {
        count = scene.BloodTileCount;
        biome = {1.0f, 0.55f, 0.5f};
    }

    // The biome's colour has full weight from 800 tiles on. With 400 evil tiles and nothing else
    // the weight is 0.5, so `deep` is (0.85, 0.825, 1).
    const Vector3 deep = Vector3::Lerp(Vector3(0.9f), biome, Min(count / 800.0f, 1));
    // The biome enters as an offset from white, scaled by the depth in the rock, so it has no
    // effect above the rock layer.
    return Vector3(1 - 0.1f * UndergroundDepthBlend()) + (deep - Vector3::One) * RockDepthBlend();
}

Array<int, BandSlot::Count> LoadPlainStyle(int style) {
    Array<int, BandSlot::Count> pictures = LoadUndergroundStyle(style);
    if (style == UndergroundStyle::Snow) {
        pictures[BandSlot::MagmaStrip] = pictures[BandSlot::Rock];
    } else if (style > UndergroundStyle::Jungle) {
        // Sets the slots numbered below `Magma` to picture 0 and relies on the order of
        // `BandSlot`: a slot moved across that value would gain or lose its own picture.
        std::fill_n(pictures.begin(), int{BandSlot::Magma}, 0);
    }
    return pictures;
}

// With parallax on, a hit in the column to the left or right is enough, so pieces just beside such
// a tile are drawn too.
bool ShouldDrawBackgroundTileAt(Point tile, bool showInvisible) {
    return WallLightAt(tile.X, tile.Y, showInvisible) ||
           (caveParallax() != 0 &&
            (WallLightAt(tile.X - 1, tile.Y, showInvisible) || WallLightAt(tile.X + 1, tile.Y, showInvisible)));
}

bool IsBlack(Color light) {
    return light.R == 0 && light.G == 0 && light.B == 0;
}

// One channel is enough, and green and blue have higher bars than red: at a threshold of 140 they
// are 154 and 168.
bool IsBrighterThan(Color light, int threshold) {
    return light.R > threshold || light.G > 1.1f * threshold || light.B > 1.2f * threshold;
}

// Paints with a tint and two sets of pictures that are read once, when it is constructed. It must
// therefore be made after the style has been advanced for the frame, and not be kept for the next.
class PlainPainter {
public:
    void DrawStrip(const BandGrid& grid, int slot) const {
        const bool molten = slot == BandSlot::MagmaStrip;
        RestartWorldBatch();
        ForEachStripPiece(grid, screenPosition(), molten ? magmaBGFrame : 0, [&](const BandPiece& piece) {
            DrawFading(piece, slot, Tinted(Lighting::GetColor(piece.tile)) * (molten ? 1 : 1 - shimmerAlpha));
        });
    }

    void DrawCave(const BandGrid& grid) const {
        ForEachPiece(grid, 0, [&](const BandPiece& piece, Color light) {
            // Drawing by corners applies neither the tint nor the shimmer fade, so it has to wait
            // until `shimmerAlpha` is 0; a black piece gains nothing from it.
            if (shimmerAlpha == 0 && !IsBlack(light)) {
                DrawByCorners(piece, _pictures[BandSlot::Cave], 1);
            } else {
                Draw(piece, _pictures[BandSlot::Cave], Tinted(light) * (1 - shimmerAlpha));
            }
        });
        // The previous picture goes over the finished new one in a second pass, at the opacity
        // that the transition has left.
        if (ugBackTransition() > 0) {
            ForEachPiece(grid, 0, [&](const BandPiece& piece, Color light) {
                if (!IsBlack(light)) {
                    DrawByCorners(piece, _oldPictures[BandSlot::Cave], ugBackTransition());
                }
            });
        }
    }

    /// The rock or the magma layer. The brighter a piece, the more parts it is lit in.
    void DrawDeepLayer(const BandGrid& grid, int slot) const {
        const bool molten = slot == BandSlot::Magma;
        const int picture = _pictures[slot];
        const auto threshold = [&](float worst, float best) {
            // Better quality lowers the bar, and magma raises it by half. At a `gfxQuality` of 1,
            // ninths begin above 140 in rock and 210 in magma; at 0 they ask for more than 255,
            // which no channel reaches.
            return ToInt(ToInt(MathHelper::Lerp(worst, best, gfxQuality())) * (molten ? 1.5f : 1));
        };
        const int ninePartsFrom = threshold(255, 140);
        const int fourPartsFrom = threshold(200, 40);
        // The parts are drawn without the shimmer fade or the previous picture, so rock stays
        // whole while either is in play. Magma takes part in neither.
        const bool smooth = Lighting::NotRetro() && (molten || (shimmerAlpha == 0 && ugBackTransition() == 0));
        const bool showInvisible = ShouldShowInvisibleWalls();

        ForEachPiece(grid, molten ? magmaBGFrame : 0, [&](const BandPiece& piece, Color light) {
            const bool wallsCount = (light.R > 0 && light.G > 0 && light.B > 0) || caveParallax() == 0;
            if (IsBlack(light) || (wallsCount && !ShouldDrawBackgroundTileAt(piece.tile, showInvisible))) {
                return;
            }
            const bool divisible = smooth && Max(light.R, Max(light.G, light.B)) <= 229;
            // An active tile gets quarters at best, and falls through to them because their
            // threshold is the lower one.
            if (divisible && IsBrighterThan(light, ninePartsFrom) && !tile(piece.tile.X, piece.tile.Y).active()) {
                DrawInNinths(piece, picture, light);
            } else if (divisible && IsBrighterThan(light, fourPartsFrom)) {
                DrawInQuarters(piece, picture, light);
            } else if (molten) {
                Draw(piece, picture, Tinted(light));
            } else {
                DrawFading(piece, slot, Tinted(light) * (1 - shimmerAlpha));
            }
        });
    }

private:
    template <class Visit>
    static void ForEachPiece(const BandGrid& grid, int frame, Visit visit) {
        ForEachLayerPiece(grid, screenPosition(), frame,
                          [&](const BandPiece& piece) { visit(piece, Lighting::GetColor(piece.tile)); });
    }

    // The clamp keeps a channel within a byte whatever the tint: 240 under a factor of 1.1 gives
    // 264 and is held at 255.
    Color Tinted(Color light) const {
        const Vector3 tinted = Vector3(light.R, light.G, light.B) * _tint;
        return {Min(ToInt(tinted.X), 255), Min(ToInt(tinted.Y), 255), Min(ToInt(tinted.Z), 255)};
    }

    static void Draw(const BandPiece& piece, int picture, Color color) {
        spriteBatch->Draw(TextureAssets::Background[picture].Value(), piece.position, piece.source, color, 0,
                          Vector2::Zero, kBandPictureScale);
    }

    void DrawFading(const BandPiece& piece, int slot, Color color) const {
        Draw(piece, _pictures[slot], color);
        if (ugBackTransition() > 0) {
            Draw(piece, _oldPictures[slot], color * ugBackTransition());
        }
    }

    static void DrawByCorners(const BandPiece& piece, int picture, float opacity) {
        VertexColors corners;
        Lighting::GetCornerColors(piece.tile.X, piece.tile.Y, corners, opacity);
        for (Color* corner :
             {&corners.TopLeftColor, &corners.TopRightColor, &corners.BottomLeftColor, &corners.BottomRightColor}) {
            corner->A = ToByte(opacity * 255);
        }
        spriteBatch->Draw(TextureAssets::Background[picture].Value(), piece.position, piece.source, corners, 0,
                          Vector2::Zero, kBandPictureScale);
    }

    void DrawPart(BandPiece piece, int picture, Rectangle part, Color light, Color partLight) const {
        piece.position += part.TopLeft();
        piece.source = {piece.source.X + part.X / kBandPictureScale, piece.source.Y + part.Y / kBandPictureScale,
                        part.Width / kBandPictureScale, part.Height / kBandPictureScale};
        // Averaging with the light of the whole piece softens the steps between parts: 100 and 200
        // meet at 150.
        const Color mean((light.R + partLight.R) / 2, (light.G + partLight.G) / 2, (light.B + partLight.B) / 2);
        Draw(piece, picture, Tinted(mean));
    }

    void DrawInQuarters(const BandPiece& piece, int picture, Color light) const {
        std::array<Color, 4> slices;
        Lighting::GetColor4Slice(piece.tile.X, piece.tile.Y, slices);
        for (int i = 0; i < 4; i++) {
            // The slices are taken row by row, so the third one, with `i` at 2, lies at (0, 8).
            DrawPart(piece, picture, Rectangle(i % 2 * 8, i / 2 * 8, 8, 8), light, slices[i]);
        }
    }

    void DrawInNinths(const BandPiece& piece, int picture, Color light) const {
        // Uneven cuts make the middle 8 pixels wide and the borders 4. For `i` at 5 that gives
        // column 2, row 1 and the rectangle (12, 4, 4, 8).
        constexpr Array<int, 4> kEdges{0, 4, 12, 16};
        std::array<Color, 9> slices;
        Lighting::GetColor9Slice(piece.tile.X, piece.tile.Y, slices);
        for (int i = 0; i < 9; i++) {
            const int column = i % 3;
            const int row = i / 3;
            // Towards an active tile the piece keeps its own light, which the mean in `DrawPart`
            // then leaves unchanged.
            const bool ownLight = i == 4 || tile(piece.tile.X + column - 1, piece.tile.Y + row - 1).active();
            const Rectangle part(kEdges[column], kEdges[row], kEdges[column + 1] - kEdges[column],
                                 kEdges[row + 1] - kEdges[row]);
            DrawPart(piece, picture, part, light, ownLight ? light : slices[i]);
        }
    }

    Vector3 _tint = BiomeTint();
    Array<int, BandSlot::Count> _pictures = LoadPlainStyle(undergroundBackground());
    Array<int, BandSlot::Count> _oldPictures = LoadPlainStyle(oldUndergroundBackground());
};

void DrawEarth(const PlainPainter& painter, double viewTop) {
    BandGrid grid = PlaceBand();
    grid.startY = ToInt(ToInt(worldSurface) * kTileSize - viewTop);
    painter.DrawStrip(grid, BandSlot::SurfaceStrip);
    // The cave is skipped if the surface line lies further below the view than the margin drawn
    // off screen.
    if (worldSurface * kTileSize > viewTop + screenHeight() + offScreenRange) {
        return;
    }

    PlaceLayerRows(grid, grid.startY + kBandPiece, worldSurface * kTileSize < viewTop - 16);
    const bool endsInView = rockLayer * kTileSize < ToDouble(camera().ScaledPosition().Y) + 600;
    if (endsInView) {
        CutLayerAt(grid, rockLayer);
    }
    painter.DrawCave(grid);
    if (const BandGrid closing = StripBelow(grid); endsInView && closing.startY > -32) {
        painter.DrawStrip(closing, BandSlot::RockStrip);
    }
}

/// Nothing while the layer's line is still far below the top of the view.
std::optional<BandGrid> PlaceDeepLayer(double line, double viewTop) {
    if (line * kTileSize > viewTop + 600) {
        return std::nullopt;
    }
    BandGrid grid = PlaceBand();
    PlaceLayerRows(grid, ToInt(ToInt(line) * kTileSize - viewTop + 608),
                   line * kTileSize + screenHeight() < viewTop - 16);
    return grid;
}

} // namespace

void OldDrawBackground() {
    const float depth = UndergroundDepthBlend();
    // Moves the brightness towards 1 with depth: a depth of 0.5 turns 1.2 into 1.1.
    Lighting::GlobalBrightness = depth + (1 - depth) * Lighting::GlobalBrightness;
    AdvanceUndergroundStyle(sceneMetrics().EnoughTilesForGlowingMushroom() ? UndergroundStyle::Mushroom
                                                                           : LandStyleInView(0));
    const PlainPainter painter;
    const double viewTop = ToDouble(screenPosition().Y);
    const double magmaLine = MagmaLine(230);
    DrawEarth(painter, viewTop);

    const std::optional<BandGrid> magma = PlaceDeepLayer(magmaLine, viewTop);
    if (std::optional<BandGrid> rock = PlaceDeepLayer(rockLayer, viewTop)) {
        // Rock ends where magma is on show, and gets its closing strip before the magma is painted
        // below.
        if (magma) {
            CutLayerAt(*rock, magmaLine);
        }
        painter.DrawDeepLayer(*rock, BandSlot::Rock);
        if (magma) {
            painter.DrawStrip(StripBelow(*rock), BandSlot::MagmaStrip);
        }
    }
    if (magma) {
        painter.DrawDeepLayer(*magma, BandSlot::Magma);
    }
    // The old brightness is not put back; what follows gets the default above the rock and 1 deep
    // inside it.
    Lighting::GlobalBrightness = MathHelper::Lerp(Lighting::DEFAULT_GLOBAL_BRIGHTNESS, 1, RockDepthBlend());
}

} // namespace sod::Main

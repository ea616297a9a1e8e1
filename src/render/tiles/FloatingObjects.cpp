// What floats above its furniture: the crystal of a pylon, the figure of a trophy and the lens of a void vault.
#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "framework/graphics/DrawData.h"
#include "game/projectile/VoidLensHelper.h"
#include "game/state/FrameState.h"
#include "game/state/TileProperties.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"
#include "render/tiles/SmartHighlight.h"
#include "render/tiles/SpecialDraws.h"

namespace sod {
namespace {

using Kind = TileDrawing::TileCounterType;

/// Swings between -1 and 1.
float Wave(float seconds) {
    return std::sin(Main::GlobalTimeWrappedHourly * MathHelper::TwoPi / seconds);
}

float Bob() {
    return Wave(5);
}

/// Where the thing floats, in the world, given the top-left cell of its base.
Vector2 FloatingCentre(Point anchor) {
    // The offset of 24 is the middle of three cells of 16 pixels; the bobbing shifts the height
    // between 20 and 28.
    return anchor.ToWorldCoordinates(24, 24 + Bob() * 4);
}

SpritePose FloatingPose(const TileDrawInfo& draw, Point anchor, Rectangle frame) {
    return {.position = FloatingCentre(anchor) - draw.screenPosition, .source = frame, .origin = frame.Size() / 2};
}

// Draws six faint copies in a ring, 60 degrees apart. The radius swings with the bobbing between 4
// and 8 pixels, so the aura is widest when the thing hangs lowest.
void DrawAura(SpriteBatch& batch, const SpritePose& pose, Texture2D* sheet, Color color) {
    constexpr int kCopies = 6;
    for (int copy = 0; copy < kCopies; copy++) {
        const Vector2 direction = Utils::ToRotationVector2(MathHelper::TwoPi * copy / kCopies);
        pose.Moved(direction * (Bob() * 2 + 6)).Draw(batch, sheet, color);
    }
}

void DrawPylonCrystal(const TileDrawInfo& draw, Point anchor, Texture2D& sheet) {
    constexpr int kOutlineColumn = 2;
    constexpr int kFirstCrystalColumn = 3;
    const int style = draw.tileCache.frameX() / 54;
    // Eight turns of 8 counts each, shifted by position so that neighbours can be out of step.
    // Anchor (100, 50) with a counter of 10 gives 160 % 64 = 32, so turn 4.
    const int turn = (anchor.X + anchor.Y + Main::tileFrameCounter[TileID::TeleportationPylon]) % 64 / 8;
    const SpritePose pose = FloatingPose(draw, anchor, Utils::Frame(sheet, 12, 8, kFirstCrystalColumn + style, turn));
    // Both rolls together let dust appear in one draw of 40 on average. The area is in world
    // coordinates, unlike the pose, which is relative to the screen.
    if (draw._rand.Next(4) == 0 && draw.renderer._isActiveAndNotPaused && draw._rand.Next(10) == 0) {
        TeleportPylonsSystem::SpawnInWorldDust(style,
                                               Utils::CenteredRectangle(FloatingCentre(anchor), pose.source.Size()));
    }

    // Four fifths of the way to white, so the crystal stays bright even in the dark.
    const Color light = Color::Lerp(Lighting::GetColor(anchor), Color::White, 0.8f);
    pose.Draw(draw.spriteBatch, &sheet, light * 0.7f);
    DrawAura(draw.spriteBatch, pose, &sheet, Color(255, 255, 255, 0) * 0.1f * (Wave(1) * 0.2f + 0.8f));
    if (const std::optional<Color> outline = GetTileOutlineInfo(anchor.X, anchor.Y, light)) {
        // The outline takes the same turn as the crystal, or the two shapes would not fit.
        pose.Showing(Utils::Frame(sheet, 12, 8, kOutlineColumn, turn)).Draw(draw.spriteBatch, &sheet, *outline);
    }
}

void DrawTrophyFigure(const TileDrawInfo& draw, Point anchor, Texture2D& sheet) {
    SpritePose pose = FloatingPose(draw, anchor, Utils::Frame(sheet, 1, 28, 0, draw.tileCache.frameX() / 54));
    if (draw.tileCache.frameY() >= 72) {
        pose.effects = SpriteEffects::FlipHorizontally;
    }
    const Color light = Lighting::GetColor(anchor);
    pose.Draw(draw.spriteBatch, &sheet, light);
    // This aura takes its colour from the light of the cell and so dims with it, while its
    // strength pulses between 0.4 and 1 of a tenth.
    DrawAura(draw.spriteBatch, pose, &sheet, Color(light, 0) * 0.1f * (Wave(2) * 0.3f + 0.7f));
}

void DrawEach(TileDrawInfo& draw, Kind kind, int extra, void (*drawOne)(const TileDrawInfo&, Point, Texture2D&)) {
    Texture2D* sheet = TextureAssets::Extra[extra].Value();
    for (const Point anchor : TileDrawing::SpecialPoints(kind)) {
        draw.MoveTo(anchor.X, anchor.Y);
        // A listed point may no longer hold an active tile, which is known only after MoveTo. The
        // sheet is checked here because drawOne takes it by reference.
        if (sheet && draw.tileCache.active()) {
            drawOne(draw, anchor, *sheet);
        }
    }
}

} // namespace

void DrawTeleportationPylons(TileDrawInfo& draw) {
    DrawEach(draw, Kind::TeleportationPylon, ExtrasID::PylonCrystals, DrawPylonCrystal);
}

void DrawMasterTrophies(TileDrawInfo& draw) {
    DrawEach(draw, Kind::MasterTrophy, ExtrasID::MasterTrophyHeads, DrawTrophyFigure);
}

void DrawVoidLenses(TileDrawInfo& draw) {
    // Static, so that its storage can be reused from call to call; it has to be cleared first, or
    // earlier sprites would be drawn again.
    static List<DrawData> _voidLensData;
    _voidLensData.Clear();
    for (const Point centre : TileDrawing::SpecialPoints(Kind::VoidLens)) {
        VoidLensHelper lens(centre.ToWorldCoordinates(), 1);
        if (!Main::gamePaused) {
            lens.Update();
        }
        bool selected = false;
        const bool highlighted = Main::InSmartCursorHighlightArea(centre.X, centre.Y, selected);
        // The last argument is 0 outside the smart cursor's area, 1 within it and 2 when selected.
        lens.DrawToDrawData(_voidLensData, !highlighted ? 0 : selected ? 2 : 1);
    }

    for (const DrawData& sprite : _voidLensData) {
        sprite.Draw(draw.spriteBatch);
    }
}

} // namespace sod

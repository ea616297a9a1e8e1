/*
 * Traces one liquid fall cell by cell from its source and draws it on the way. Each step picks a
 * move from the blocks around it (drop, slide down a slope or run along the floor), then settles
 * the kind and colour, draws the pieces for that cell and moves on. The step before is kept
 * alongside the current one, because the shape of a piece depends on how the fall came in as well
 * as on how it leaves. Nothing is stored between frames. The cells passed are also added to the
 * caller's measures for the sound of water and lava.
 */
#include "render/tiles/WaterfallWalk.h"

#include "content/ids/DustID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/Dust.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/SceneState.h"
#include "render/tiles/LightView.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/WaterfallManager.h"

namespace sod {
namespace {

namespace Kind = WaterfallKind;

// The layout of a fall's sheet.
constexpr int kFrameWidth = 32;
// Must stay a power of two, since `DrawPiece` wraps the frame with a mask.
constexpr int kFrames = 16;
constexpr int kSideColumnX = 16;
constexpr int kFoamY = 16;
constexpr int kBendY = 24;
/// Where the film begins in the piece that runs along the ground, and so how far down a fall reaches to meet it.
constexpr int kFilmY = 4;
constexpr int kSparkleOffsetY = 42;
/// What gleams runs on, since each cell shows the frame that the one before it has shown so much earlier.
constexpr int kFramesBehind = 4;
/// The same for thick liquids on the ground.
constexpr int kThickFramesBehind = 8;

/// A fall that has turned this often on one level is caught in a hollow.
constexpr int kMaxTurns = 2;
constexpr int kFadeSteps = 10;
// Steps count from 0, so a fall limited to 51 steps or fewer never sparkles.
constexpr int kFirstSparklingStep = 51;

bool IsFull(Tile tile) {
    return WorldGen::IsSolidBlock(tile.sTileHeader(), tile.type());
}

// Any liquid at all closes a side, so a run does not turn back into the pool that feeds it.
bool CanFlowInto(Tile side) {
    return side.liquid() == 0 && !IsFull(side);
}

bool IsCloud(Tile tile) {
    return tile.active() && (tile.type() == TileID::Cloud || tile.type() == TileID::RainCloud);
}

bool IsWaterLike(int kind) {
    // True for the rainbow and gem kinds as well, which are water that has changed colour.
    return kind != Kind::Lava && kind != Kind::Honey && kind != Kind::Shimmer;
}

Vector3 LightOf(int kind) {
    switch (kind) {
    case Kind::Lava:
        // The light pulses with the text colour: at 180 the factor is (0.1 + 0.55) * 0.4 = 0.26,
        // and it dims as the value rises.
        return Vector3(1.0f, 0.3f, 0.1f) * (((270 - Main::mouseTextColor) / 900.0f + 0.55f) * 0.4f);
    case Kind::Rainbow:
        return Main::DiscoColor().ToVector3() * 0.2f;
    case Kind::Amethyst:
    case Kind::Sapphire:
        return {0.0f, 0.0f, 0.2f};
    case Kind::Topaz:
    case Kind::Emerald:
        return {0.0f, 0.2f, 0.0f};
    case Kind::Ruby:
    case Kind::Amber:
        return {0.2f, 0.0f, 0.0f};
    case Kind::Diamond:
        return Vector3(0.2f);
    default:
        return {};
    }
}

Color ColorOf(int kind, Color light) {
    if (kind == Kind::Lava) {
        // A floor for each channel, so lava glows in the dark: light of 50, 60, 200 becomes 190,
        // 190, 200.
        constexpr std::uint8_t kLavaGlow = 190;
        return {std::max(light.R, kLavaGlow), std::max(light.G, kLavaGlow), std::max(light.B, kLavaGlow), light.A};
    }
    if (kind == Kind::Rainbow) {
        return Main::DiscoColor();
    }
    // Relies on the gem kinds being numbered without a gap from amethyst to amber. They show at
    // full brightness whatever the light.
    return kind >= Kind::Amethyst && kind <= Kind::Amber ? Color::White : light;
}

void TrySparkling(int x, int y, int direction, Color light) {
    const int brightness = BrightestChannel(light);
    // The chance grows with light and with the ticks in the frame. A brightness of 240 gives 8,
    // which beats 8 of the 20000 possible numbers, or one in 2500 for one tick.
    if (brightness > 20 && brightness / 30.0f * Main::ticksInFrame > Main::rand().Next(20000) &&
        !IsInEarlierView(Vector2(x, y) * kTileSize)) {
        Dust::NewDustDirect(Vector2(x * kTileSize - 7 * direction, y * kTileSize + 6), 10, 8,
                            DustID::TintableDustLighted, 0, 0, 254, Color::White, 0.5f)
            .velocity = {};
    }
}

/// What the fall does in one cell.
struct Step {
    /// The way it has last been heading, which it keeps while it drops.
    int direction = 0;
    // Cells moved sideways in this step: -1, 0 or 1. It is set together with `drops` only on a
    // slope, where the fall moves diagonally.
    int across = 0;
    bool drops = false;
    /// The way it slides down a slope, or 0.
    int slide = 0;
    int kind = 0;
    Color color = Color::White;
};

// Holds the state of a single walk and is used once. `_step` is what the fall does in the current
// cell, and `_previous` is what it did in the cell before.
class Walk {
public:
    Walk(SpriteBatch& batch, const Waterfall& fall)
        : _batch(batch), _fall(fall), _x(fall.source.X), _y(fall.source.Y), _limit(fall.maxSteps) {
        _step.kind = fall.kind;
        // With equal kinds at the start, the first piece is not taken for a change of colour.
        _previous.kind = fall.kind;
    }

    void Run(AmbientMeasure& water, AmbientMeasure& lava) {
        // `_limit` is read again on each step because `Advance` can change it on the way.
        for (int index = 0; index < _limit && _turns < kMaxTurns && WorldGen::InWorld(_x, _y); index++) {
            if (const Vector3 light = LightOf(_step.kind); light != Vector3::Zero) {
                Lighting::AddLight(_x, _y, light.X, light.Y, light.Z);
            }
            // Platforms let the fall through, while any other full cell ends it before anything is
            // drawn there.
            if (IsFull(Here()) && !TileID::Sets::Platforms[Here().type()]) {
                return;
            }

            // The order matters: the sparkles take their direction from the move, the colour
            // depends on the kind, and the pieces need all three.
            ChooseMove();
            ChangeKind();
            ChooseColor(index);
            if (_step.kind == Kind::Lava) {
                lava.AddCell(_x, _y);
            } else if (IsWaterLike(_step.kind)) {
                water.AddCell(_x, _y);
            }
            DrawPieces();
            if (!Advance()) {
                return;
            }
        }
    }

private:
    Tile Here() const { return Main::tile(_x, _y); }
    Tile Below() const { return Main::tile(_x, _y + 1); }
    Tile Beside(int side) const { return Main::tile(_x + side, _y); }
    bool IsInPool() const { return Here().liquid() > 0 && !Here().halfBrick(); }

    void ChooseMove() {
        const Tile below = Below();
        // The direction is left alone here, so a fall that lands between two open sides goes on
        // the way it was heading.
        _step.across = 0;
        _step.slide = 0;
        _step.drops = true;
        if (!Here().halfBrick() && below.topSlope() && below.type() != TileID::Platforms) {
            // Moves sideways and down at once, to the right for slope 1 and to the left for the
            // other top slope.
            _step.direction = _step.across = _step.slide = below.slope() == 1 ? 1 : -1;
        } else if (Here().halfBrick() || IsFull(below) || (below.active() && below.bottomSlope())) {
            _step.drops = false;
            RunAlongFloor();
        } else {
            // A free drop reaches a new level, so the count of turns starts over.
            _turns = 0;
        }

        // If neither case applies, the old height stays. A run that goes over an edge thus begins
        // its drop at the height it ran at, and the offset returns to 0 one cell further down.
        if (IsFull(below) && !Here().halfBrick()) {
            _floorOffset = 8;
        } else if (_previous.drops) {
            _floorOffset = 0;
        }
    }

    void RunAlongFloor() {
        const auto isOnlyWay = [this](int side) {
            // A side is the only way if the other one is closed or is a slope that rises there.
            // The right side is tried first and wins if both pass.
            return CanFlowInto(Beside(side)) && (!CanFlowInto(Beside(-side)) || Beside(-side).topSlope());
        };
        if (const int side = isOnlyWay(1) ? 1 : isOnlyWay(-1) ? -1 : 0) {
            // Counts only a reversal. A fall heading right that meets a wall turns left for 1, and
            // the wall at the other end brings it to 2.
            _turns += _previous.direction == -side ? 1 : 0;
            _step.direction = _step.across = side;
        } else if (!CanFlowInto(Beside(-1)) || Here().topSlope() || (Beside(1).liquid() > 0 && IsFull(Beside(1)))) {
            // There is nowhere to go, so `across` stays 0 and `Advance` ends the fall after this
            // cell.
            _turns++;
        } else {
            _step.across = _step.direction;
        }

        if (_turns >= kMaxTurns) {
            // The loop in `Run` stops after this step, so the reversal only affects how the last
            // piece is drawn: it keeps facing the wall it ran into.
            _step.direction = -_step.direction;
            _step.across = -_step.across;
        }
    }

    /// Water takes the colour of rainbow bricks and gemspark blocks that it runs over.
    void ChangeKind() {
        // A block in the cell itself, such as the half block it runs over, goes before the one
        // below. The new kind then lasts until another such block changes it.
        const Tile touched = Here().active() ? Here() : Below();
        if (!IsWaterLike(_step.kind) || !touched.active()) {
            return;
        }
        if (touched.type() == TileID::RainbowBrick) {
            _step.kind = Kind::Rainbow;
        } else if (touched.type() >= TileID::AmethystGemspark && touched.type() <= TileID::AmberGemspark) {
            // Needs the gemspark blocks and the gem kinds to be in the same order: the block two
            // after amethyst gives 15 + 2 = 17, sapphire.
            _step.kind = Kind::Amethyst + touched.type() - TileID::AmethystGemspark;
        }
    }

    float OpacityOfKind() const {
        switch (_step.kind) {
        case Kind::Lava:
            return 1;
        case Kind::Honey:
            return 0.8f;
        case Kind::Shimmer:
            return 0.75f;
        default:
            // Water is fainter in front of a wall or underground. Only the water kinds follow the
            // opacity of the style; lava, honey and shimmer have fixed values.
            const bool againstSky = Here().wall() == WallID::None && _y < Main::worldSurface;
            return againstSky ? _fall.alpha : _fall.alpha * 0.6f;
        }
    }

    void ChooseColor(int index) {
        const Color light = Lighting::GetColor(_x, _y);
        if (index >= kFirstSparklingStep) {
            TrySparkling(_x, _y, _step.direction, light);
        }
        // Fades over the last steps: with a limit of 100, step 90 is still at full strength, step
        // 91 at 0.9 and step 99 at 0.1.
        _opacity = OpacityOfKind() * Min(ToFloat(_limit - index) / kFadeSteps, 1.0f);
        _step.color = ColorOf(_step.kind, light) * _opacity;
    }

    /// Returns whether the fall goes on.
    bool Advance() {
        if (IsCloud(Below()) || IsCloud(Beside(-1)) || IsCloud(Beside(1))) {
            // What falls from a floating island fades before it reaches the ground.
            _limit = ToInt(Main::gfxQuality() * (Main::maxTilesX / 4200.0f * 40));
        }
        // Has to be settled before the position changes, since the pool is looked up in the
        // current cell.
        const bool ends = IsInPool() || (_step.across == 0 && !_step.drops);
        _previous = _step;
        _x += _step.across;
        _y += _step.drops ? 1 : 0;
        return !ends;
    }

    /// The look of the piece that joins this step to the one before.
    const Step& Joining() const { return _previous.kind != _step.kind ? _previous : _step; }

    void DrawPiece(const Step& look, Rectangle source, Point offset, bool flipped, bool plain = false) const {
        Texture2D* sheet = WaterfallManager::waterfallTexture[look.kind].Value();
        // The height can drop to zero or below when liquid covers the piece, for example 8 - 15 in
        // a nearly full cell.
        if (!sheet || source.Height <= 0) {
            return;
        }
        // Grows in the direction of flow, by row for falling pieces and by column for running
        // ones, so each cell lags behind the one before it.
        const int along = source.X < kSideColumnX
                              ? kFramesBehind * _y
                              : (IsWaterLike(look.kind) ? kFramesBehind : kThickFramesBehind) * (flipped ? _x : -_x);
        // The mask also wraps negative numbers: frame 3 in row 2 gives 3 - 8 = -5, which becomes
        // frame 11.
        source.X += kFrameWidth * ((_fall.frame - along) & (kFrames - 1));
        const Vector2 position = Vector2(_x * kTileSize + offset.X, _y * kTileSize + offset.Y) - Main::screenPosition();
        const SpriteEffects effects = flipped ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
        if (look.kind != Kind::Shimmer) {
            _batch.Draw(sheet, position, source, look.color, effects);
            return;
        }

        // Shimmer takes its colours from the cell's corners and not from `look.color`, so the fade
        // has to come in through `_opacity`.
        VertexColors colors;
        LiquidRenderer::SetShimmerVertexColors(colors, _opacity, _x, _y);
        _batch.Draw(sheet, position, source, colors, effects);
        if (plain) {
            return;
        }
        source.Y += kSparkleOffsetY;
        LiquidRenderer::SetShimmerVertexColors_Sparkle(colors, _opacity, _x, _y, true);
        _batch.Draw(sheet, position, source, colors, effects);
    }

    /// The piece that turns from a run into a drop. It spans the cell and the one that the fall has come from.
    void DrawBend(const Step& look, int height, int offsetY, bool rightward, bool plain = false) const {
        DrawPiece(look, {0, kBendY, 32, height}, {rightward ? -16 : 0, offsetY}, rightward, plain);
    }

    void DrawPieces() {
        // Liquid in the cell, in pixels from 0 to 15. Pieces are cut short by this much to end at
        // the surface.
        const int submerged = Here().liquid() / 16;
        const bool cameRightward = _previous.direction == 1;
        if (_step.slide != 0 && _step.direction != _previous.direction) {
            DrawPiece(_step, {0, kBendY, 32, 14 - submerged}, {cameRightward ? -16 : 0, 14}, true);
        }
        if (_step.drops && _previous.slide != 0 && _step.across == 0) {
            const bool rightward = _step.direction == 1;
            // After a slope only the lower half of the cell is filled, because `_floorOffset` is 0
            // by now.
            DrawPiece(rightward ? Joining() : _step, {0, 0, 16, 8 - submerged}, {0, _floorOffset + 8}, rightward);
        }
        if (_previous.drops && _previous.slide == 0 && !_step.drops) {
            // Reaches down to the film: 8 + 4 = 12 pixels on a full block, and 4 on a half block.
            DrawBend(Joining(), _floorOffset + kFilmY, 0, _previous.direction != -1, true);
        }
        if (_step.slide != 0 && _previous.across == 0) {
            DrawBend(Joining(), 16 - submerged, 0, cameRightward);
        }

        if (_step.slide != 0 || _previous.slide != 0 || !_step.drops) {
            DrawRun();
        } else if (const bool rightward = _step.direction != -1; _previous.drops) {
            DrawBend(Joining(), 16 - submerged, 0, rightward);
        } else {
            // The first cell past an edge. With an offset of 8 the piece reaches 8 pixels into the
            // cell below, where the drop carries on.
            DrawPiece(_step, {0, 0, 16, 16 - submerged}, {0, _floorOffset}, rightward);
        }
        // Where it has dropped onto the ground or into a pool, it foams, down to a little below the surface.
        if (_previous.drops && _previous.slide == 0 && (!_step.drops || IsInPool())) {
            const bool rightward = _previous.direction != -1;
            // With liquid of 128 the surface lies 8 pixels down and the foam covers pixels 2 to
            // 10, so it ends 2 below the surface.
            DrawPiece(Joining(), {0, kFoamY, 32, kBendY - kFoamY}, {rightward ? -16 : 0, 10 - submerged}, rightward);
        }
    }

    void DrawRun() {
        if (IsInPool() || (_step.across == 0 && _step.drops)) {
            return;
        }
        if (_step.slide != 0) {
            DrawSlide();
            return;
        }
        const auto& hidesWater = TileID::Sets::BlocksWaterDrawingBehindSelf;
        // At an offset of 8, a full piece would reach 8 pixels into the floor cell. The short one
        // stops at the edge of the block.
        const bool isShallow = _step.across != 0 && (hidesWater[Here().type()] || hidesWater[Below().type()]);
        DrawPiece(_step, {kSideColumnX, 0, 16, isShallow ? 8 : 16}, {0, _floorOffset}, _step.across == 1);
    }

    /// Thin strips of the running piece, each a little lower than the last.
    void DrawSlide() {
        for (int strip = 0; strip < 16; strip += 2) {
            // Pixels descended at this strip, from 0 to 14 in the direction of the slide. It also
            // picks the source column, which stays between 16 and 30.
            const int downhill = _step.slide == 1 ? strip : 14 - strip;
            // After a straight drop the topmost strips are held 4 pixels down, level with the film
            // that the drop reaches.
            const int drop = _previous.across == 0 ? Max(downhill, 4) : downhill;
            DrawPiece(_step, {kSideColumnX + 14 - downhill, 0, 2, 8}, {strip, 8 + drop}, true);
        }
        _floorOffset = 8;
    }

    SpriteBatch& _batch;
    // Only a reference, so the caller's fall must outlive the walk. It does, as the walk ends
    // within `WalkWaterfall`.
    const Waterfall& _fall;
    int _x;
    int _y;
    int _limit;
    int _turns = 0;
    /// How far down its cell a run lies: half a cell on a full block, and none on a half block.
    int _floorOffset = 0;
    float _opacity = 1;
    Step _step;
    Step _previous;
};

} // namespace

// Adds to both measures without clearing them, so a caller can pass the same pair for many falls
// and get their combined sound.
void WalkWaterfall(SpriteBatch& batch, const Waterfall& fall, AmbientMeasure& water, AmbientMeasure& lava) {
    Walk(batch, fall).Run(water, lava);
}

} // namespace sod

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
#include "game/world/liquid/Steam.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/SceneState.h"
#include "render/tiles/LightView.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/WaterfallManager.h"

namespace sod {
namespace {

namespace Kind = WaterfallKind;

// The layout of a fall's sheet.
constexpr int kFrameWidth = 32;
constexpr int kFrames = 16;
/// Each cell of a straight drop shows the frame that the one above has shown so much earlier.
constexpr int kFramesBehind = 4;
/// The same along the ground, on which thick liquids are slower.
constexpr int kThickFramesBehind = 8;
constexpr int kSideColumnX = 16;
/// Where the film begins in the piece that runs along the ground.
constexpr int kFilmY = 4;
constexpr int kFoamY = 16;
constexpr int kFoamHeight = 8;
constexpr int kDropY = 24;
/// The drop as it widens above its foot.
constexpr int kFootColumnX = 16;
constexpr int kSparkleOffsetY = 42;

/// A fall that has turned this often on one level is caught in a hollow.
constexpr int kMaxTurns = 2;
constexpr int kFadeSteps = 10;
/// What fades in the air comes apart into drops from so many steps before its end.
constexpr int kSpraySteps = 22;
constexpr int kFirstSparklingStep = 51;

bool IsFull(Tile tile) {
    return WorldGen::IsSolidBlock(tile.sTileHeader(), tile.type());
}

bool CanFlowInto(Tile side) {
    return side.liquid() == 0 && !IsFull(side);
}

/// Whether liquid runs down this ground.
bool IsSlide(Tile ground) {
    return ground.topSlope() && ground.type() != TileID::Platforms;
}

bool IsCloud(Tile tile) {
    return tile.active() && (tile.type() == TileID::Cloud || tile.type() == TileID::RainCloud);
}

bool IsWaterLike(int kind) {
    return kind != Kind::Lava && kind != Kind::Honey && kind != Kind::Shimmer;
}

Vector3 LightOf(int kind) {
    switch (kind) {
    case Kind::Lava:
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
        return Color::White;
    }
    if (kind == Kind::Rainbow) {
        return Main::DiscoColor();
    }
    return kind >= Kind::Amethyst && kind <= Kind::Amber ? Color::White : light;
}

void TrySparkling(int x, int y, int direction, Color light) {
    const int brightness = BrightestChannel(light);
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
    int across = 0;
    bool drops = false;
    /// The way it slides down a slope, or 0.
    int slide = 0;
    int kind = 0;
    Color color = Color::White;
};

class Walk {
public:
    Walk(SpriteBatch& batch, const Waterfall& fall)
        : _batch(batch), _fall(fall), _x(fall.source.X), _y(fall.source.Y), _limit(fall.maxSteps),
          _poolTop(Max(Min(SurfaceIn(_x - 1, _y), SurfaceIn(_x + 1, _y)) / 2 * 2, kFilmY)) {
        _step.kind = fall.kind;
        _previous.kind = fall.kind;
    }

    void Run(AmbientMeasure& water, AmbientMeasure& lava) {
        for (int index = 0; index < _limit && _turns < kMaxTurns && WorldGen::InWorld(_x, _y); index++) {
            if (const Vector3 light = LightOf(_step.kind); light != Vector3::Zero) {
                Lighting::AddLight(_x, _y, light.X, light.Y, light.Z);
            }
            if (IsFull(Here()) && !TileID::Sets::Platforms[Here().type()]) {
                return;
            }

            ChooseMove();
            if (_step.drops && index >= _limit - kSpraySteps && IsNearlyDown()) {
                _limit++;
            }
            ChangeKind();
            ChooseColor(index);
            if (_step.kind == Kind::Lava) {
                lava.AddCell(_x, _y);
            } else if (IsWaterLike(_step.kind)) {
                water.AddCell(_x, _y);
            }
            DrawPieces();
            if (IsFromCloud() && _step.drops && _limit - index <= kSpraySteps && IsWaterLike(_step.kind)) {
                DrawSpray(ToFloat(_limit - index) / kSpraySteps);
            }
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
        _floorBefore = _floorOffset;
        _step.across = 0;
        _step.slide = 0;
        _step.drops = true;
        const bool isHeld = IsOverBracket();
        if (isHeld) {
            _step.drops = false;
            _step.across = _step.direction;
        } else if (!Here().halfBrick() && IsSlide(below)) {
            _step.direction = _step.across = _step.slide = below.slope() == 1 ? 1 : -1;
        } else if (Here().halfBrick() || IsFull(below) || (below.active() && below.bottomSlope())) {
            _step.drops = false;
            RunAlongFloor();
        } else {
            _turns = 0;
        }

        if (isHeld || (IsFull(below) && !Here().halfBrick())) {
            _floorOffset = 8;
        } else if (_previous.drops) {
            _floorOffset = 0;
        }
    }

    /// The bracket that holds a platform would cut off the top of a fall, which therefore begins one cell further on.
    bool IsOverBracket() const {
        const auto isPlatform = [](Tile tile) { return tile.nactive() && TileID::Sets::Platforms[tile.type()]; };
        const int way = _previous.across;
        return way != 0 && !_previous.drops && !Here().halfBrick() && isPlatform(Below()) &&
               IsFull(Main::tile(_x - way, _y + 1)) && isPlatform(Main::tile(_x + way, _y + 1)) &&
               CanFlowInto(Beside(way));
    }

    void RunAlongFloor() {
        // From the ground it does not climb a half block.
        const bool isLow = !Here().halfBrick() && IsFull(Below());
        const auto isOpen = [&](int side) {
            return CanFlowInto(Beside(side)) && !(isLow && Beside(side).halfBrick() && Beside(side).nactive());
        };
        const auto isOnlyWay = [&](int side) { return isOpen(side) && (!isOpen(-side) || Beside(-side).topSlope()); };
        if (const int side = isOnlyWay(1) ? 1 : isOnlyWay(-1) ? -1 : 0) {
            _turns += _previous.direction == -side ? 1 : 0;
            _step.direction = _step.across = side;
        } else if (!isOpen(-1) || Here().topSlope() || (Beside(1).liquid() > 0 && IsFull(Beside(1)))) {
            _turns++;
        } else {
            _step.across = _step.direction;
        }

        if (_turns >= kMaxTurns) {
            _step.direction = -_step.direction;
            _step.across = -_step.across;
        }
    }

    /// Whether it fades in the air, as what falls from a cloud does until it first lands.
    bool IsFromCloud() const { return _limit < _fall.maxSteps && !_hasLanded; }

    /// Whether a drop has ground close below it, and so does not fade in the air.
    bool IsNearlyDown() const {
        constexpr int kReach = 42;
        const int most = _limit > 2 * _fall.maxSteps ? 0 : kReach;
        for (int y = _y + 1; y <= _y + most && WorldGen::InWorld(_x, y); y++) {
            if (const Tile tile = Main::tile(_x, y); IsFull(tile) || tile.liquid() > 0) {
                return true;
            }
        }
        return false;
    }

    /// Water takes the colour of rainbow bricks and gemspark blocks that it runs over.
    void ChangeKind() {
        const Tile touched = Here().active() ? Here() : Below();
        if (!IsWaterLike(_step.kind) || !touched.active()) {
            return;
        }
        if (touched.type() == TileID::RainbowBrick) {
            _step.kind = Kind::Rainbow;
        } else if (touched.type() >= TileID::AmethystGemspark && touched.type() <= TileID::AmberGemspark) {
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
            const bool againstSky = Here().wall() == WallID::None && _y < Main::worldSurface;
            return againstSky ? _fall.alpha : _fall.alpha * 0.6f;
        }
    }

    void ChooseColor(int index) {
        const Color light = Lighting::GetColor(_x, _y);
        if (index >= kFirstSparklingStep) {
            TrySparkling(_x, _y, _step.direction, light);
        }
        _opacity = OpacityOfKind() * Min(ToFloat(_limit - index) / kFadeSteps, 1.0f);
        _step.color = ColorOf(_step.kind, light) * _opacity;
    }

    /// Returns whether the fall goes on.
    bool Advance() {
        if (IsCloud(Below()) || IsCloud(Beside(-1)) || IsCloud(Beside(1))) {
            // What falls from a floating island fades before it reaches the ground.
            _limit = ToInt(Main::gfxQuality() * (Main::maxTilesX / 4200.0f * 40));
        }
        _hasLanded = _hasLanded || (_previous.drops && !_step.drops);
        const bool ends = IsInPool() || (_step.across == 0 && !_step.drops);
        _previous = _step;
        _x += _step.across;
        _y += _step.drops ? 1 : 0;
        return !ends;
    }

    /// By how much lower a run lies there: the top of a cloud does not fill its cell.
    int SunkAt(int x) const {
        constexpr int kCloudSags = 2;
        return IsCloud(Main::tile(x, _y + 1)) ? kCloudSags : 0;
    }

    /// How far down the cell its liquid begins. A puddle shows no higher than its bank.
    static int SurfaceIn(int x, int y) {
        const int height = Main::tile(x, y).liquid() / 16;
        const float shown = height > 0 ? Deref(LiquidRenderer::Instance).GetVisibleLiquid(x, y) : 0;
        return 16 - (shown > 0 ? Min(height, ToInt(16 * shown)) : height);
    }

    /// The look of the piece that joins this step to the one before.
    const Step& Joining() const { return _previous.kind != _step.kind ? _previous : _step; }

    void DrawPiece(const Step& look, Rectangle source, Point offset, bool flipped, bool plain = false) const {
        Texture2D* sheet = WaterfallManager::waterfallTexture[look.kind].Value();
        if (const int above = _poolTop - offset.Y; _y == _fall.source.Y && source.Y < kFoamY && above > 0) {
            source.Y += above;
            source.Height -= above;
            offset.Y += above;
        }
        if (!sheet || source.Height <= 0) {
            return;
        }
        // Strands and crests run on from cell to cell.
        const bool isFilm = source.X >= kSideColumnX && source.Y < kFoamY;
        const int behind = source.Y >= kDropY ? kFramesBehind * _y
                           : isFilm
                               ? (IsWaterLike(look.kind) ? kFramesBehind : kThickFramesBehind) * (flipped ? _x : -_x)
                               : 0;
        source.X += kFrameWidth * ((_fall.frame - behind) & (kFrames - 1));
        const Vector2 position = Vector2(_x * kTileSize + offset.X, _y * kTileSize + offset.Y) - Main::screenPosition();
        const SpriteEffects effects = flipped ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
        if (look.kind != Kind::Shimmer || plain) {
            _batch.Draw(sheet, position, source, look.color, effects);
            return;
        }

        VertexColors colors;
        LiquidRenderer::SetShimmerVertexColors(colors, _opacity, _x, _y);
        _batch.Draw(sheet, position, source, colors, effects);
        source.Y += kSparkleOffsetY;
        LiquidRenderer::SetShimmerVertexColors_Sparkle(colors, _opacity, _x, _y, true);
        _batch.Draw(sheet, position, source, colors, effects);
    }

    /// Drops beside the stream, which are many where it ends. `left` is how far that still is, from 1 to 0.
    void DrawSpray(float left) const {
        constexpr int kShowerFrames = 8;
        Texture2D* drops = WaterfallManager::waterfallTexture[Kind::Rain].Value();
        const Color color = Lighting::GetColor(_x, _y) * (_fall.alpha * 2.4f * left * (1 - left));
        const int reach = left < 0.6f ? 1 : 0;
        for (int side = -reach; drops && side <= reach; side++) {
            const int frame = (_fall.frame + 3 * side) & (kShowerFrames - 1);
            _batch.Draw(drops, Vector2((_x + side) * kTileSize, _y * kTileSize) - Main::screenPosition(),
                        Rectangle(18 * frame, 0, 16, 16), side == 0 ? color : color * 0.6f);
        }
    }

    /// The straight part of a fall, from one height of the cell to another.
    void DrawDrop(const Step& look, int from, int to, bool rightward, bool isFoot = false) const {
        DrawPiece(look, {isFoot ? kFootColumnX : 0, kDropY + from, 16 - _tucked, to - from},
                  {rightward ? 0 : _tucked, from}, rightward);
    }

    /// The bend from a run into a drop. It reaches as far into the cell below as it lies down its own.
    void DrawLip(const Step& look, int offset, bool rightward) {
        const int surface = Here().liquid() > 0 ? SurfaceIn(_x, _y) : 16 + SurfaceIn(_x, _y + 1);
        // Over a single step in a slope it keeps close to the ground.
        constexpr int kTucked = 4;
        const Tile landing = TileData::Safe(_x, _y + 2);
        _tucked = IsSlide(landing) && landing.rightSlope() == rightward && !Below().halfBrick() ? kTucked : 0;
        DrawPiece(look, {0, 0, 16 - _tucked, Min(16, surface - offset)}, {rightward ? 0 : _tucked, offset}, rightward);
        _overhang = offset;
    }

    /// On the lower side of a slope a fall goes on below the cell, down to the film on the ground.
    void DrawLanding(bool rightward) const {
        for (int strip = 0; strip < 16; strip += 2) {
            const int downhill = _step.slide == 1 ? strip : 14 - strip;
            const int column = (rightward ? 14 - strip : strip) - _tucked;
            const int height = downhill - kFilmY;
            if (column >= 0) {
                DrawPiece(Joining(), {column, kDropY + 16 - height, 2, height}, {strip, 16}, rightward);
            }
        }
    }

    int MiddleOfFoot() const { return _previous.direction != -1 ? 4 : 12; }

    /// Where the fall lands; `surface` is the height in the cell. A short one stirs up less.
    void DrawFoam(int surface, bool isShort) const {
        const int middle = MiddleOfFoot();
        if (isShort) {
            DrawPiece(Joining(), {8, kFoamY, 16, kFoamHeight - 2}, {middle - 8, surface - kFoamHeight + 2}, false,
                      true);
        } else {
            DrawPiece(Joining(), {0, kFoamY, 32, kFoamHeight}, {middle - 16, surface - kFoamHeight}, false, true);
        }
    }

    void DrawPieces() {
        const int surface = SurfaceIn(_x, _y);
        const int covered = std::exchange(_overhang, 0);
        const bool cameRightward = _previous.direction != -1;
        const bool hasFallen = _previous.drops && _previous.slide == 0;
        if (_step.slide != 0 && hasFallen) {
            DrawDrop(Joining(), covered, surface, cameRightward);
            if (!IsInPool()) {
                DrawLanding(cameRightward);
            }
        }

        if (_step.slide != 0 || !_step.drops) {
            if (_step.slide == 0 && hasFallen) {
                DrawDrop(Joining(), covered, Min(_floorOffset + kFilmY, surface), cameRightward, true);
            }
            if (_step.slide == 0 && _previous.across != 0 && !_previous.drops && _floorBefore < _floorOffset) {
                // It bends down from the half block that it comes from.
                DrawPiece(Joining(), {0, 0, 16, 12}, {0, _floorBefore + SunkAt(_x)}, cameRightward);
            }
            DrawRun();
            if (_step.slide == 0 && hasFallen && !IsInPool()) {
                DrawFoam(_floorOffset + 8, covered > 0);
            }
        } else if (_previous.slide != 0) {
            DrawLip(Joining(), 8, _step.direction != -1);
        } else if (_previous.drops) {
            DrawDrop(Joining(), covered, surface, _step.direction != -1, IsInPool());
        } else {
            DrawLip(_step, _floorOffset + SunkAt(_x - _previous.across), _step.direction != -1);
        }
        if (IsInPool() && _previous.drops) {
            DrawFoam(surface, covered > 0);
            if (IsQuenched()) {
                Quench(surface);
            }
        }
    }

    /// Whether either it or the pool that it falls into is lava, and the other is cold.
    bool IsQuenched() const {
        const Tile pool = Here();
        return pool.liquidType() != Tile::Liquid_Shimmer && _step.kind != Kind::Shimmer &&
               pool.lava() != (_step.kind == Kind::Lava);
    }

    /// Lava steams and bears a crust around the foot of the fall.
    void Quench(int surface) const {
        constexpr int kTicksPerWisp = 5;
        const Vector2 foot(_x * kTileSize + MiddleOfFoot(), _y * kTileSize + surface);
        DrawSlag(_batch, foot - Main::screenPosition());
        if (Main::rand().Next(kTicksPerWisp) < Main::ticksInFrame && !IsInEarlierView(foot)) {
            RaiseSteam({ToInt(foot.X) - kTileSize / 2, ToInt(foot.Y) - kTileSize / 2, kTileSize, kTileSize / 4});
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
        const bool isShallow = _step.across != 0 && (hidesWater[Here().type()] || hidesWater[Below().type()]);
        DrawPiece(_step, {kSideColumnX, 0, 16, isShallow ? 8 : 16}, {0, _floorOffset + SunkAt(_x)}, _step.across == 1);
    }

    /// Thin strips of the running piece, each a little lower than the last.
    void DrawSlide() {
        // The slope of a cloud lies deeper than its top.
        const int sunk = 2 * SunkAt(_x);
        // From a half block it bends down to the slope.
        constexpr Array<int, 8> kBend{6, 6, 6, 4, 2, 0, 0, 0};
        const bool isFromHalfBlock = _previous.across != 0 && !_previous.drops && _floorBefore == 0;
        for (int strip = 0; strip < 16; strip += 2) {
            const int downhill = _step.slide == 1 ? strip : 14 - strip;
            const int drop = _previous.across == 0 ? Max(downhill, 4) : downhill;
            const int bend = isFromHalfBlock ? kBend[downhill / 2] : 0;
            DrawPiece(_step, {kSideColumnX + 14 - downhill, 0, 2, 8 + 2 * sunk + bend}, {strip, 8 + drop + sunk - bend},
                      true);
        }
        _floorOffset = 8;
    }

    SpriteBatch& _batch;
    const Waterfall& _fall;
    int _x;
    int _y;
    int _limit;
    /// How far down its cell the pool begins that it comes from. What runs off lies no higher.
    int _poolTop;
    int _turns = 0;
    bool _hasLanded = false;
    /// How far down its cell a run lies: half a cell on a full block, and none on a half block.
    int _floorOffset = 0;
    int _floorBefore = 0;
    /// How much of the cell the lip above it has covered.
    int _overhang = 0;
    /// How much of the fall's inner side is left out, from its lip down.
    int _tucked = 0;
    float _opacity = 1;
    Step _step;
    Step _previous;
};

} // namespace

void WalkWaterfall(SpriteBatch& batch, const Waterfall& fall, AmbientMeasure& water, AmbientMeasure& lava) {
    Walk(batch, fall).Run(water, lava);
}

} // namespace sod

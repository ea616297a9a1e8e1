// The renderer of the foreground tiles.
#pragma once

#include "framework/threading/ThreadedRenderManager.h"

namespace sod {

class Player;
class Tile;

/// A rectangle of cells; its last row and column are the first beyond it.
using TileArea = ThreadedRenderManager::TileBand;

/// Draws the tiles in two layers, first the non-solid and then the solid ones. For each layer the frame begins both
/// main batches, calls `PreDrawTiles` and `Draw`, ends the batches and calls `PostDrawTiles`.
///
/// `Draw` walks the cells. What cannot be drawn a cell at a time, such as a tree top or a swinging lantern, is only
/// noted there as a special point, and drawn whole by `PostDrawTiles`.
class TileDrawing {
public:
    enum class TileCounterType {
        Tree,
        DisplayDoll,
        HatRack,
        WindyGrass,
        MultiTileGrass,
        MultiTileVine,
        Vine,
        BiomeGrass,
        VoidLens,
        ReverseVine,
        TeleportationPylon,
        MasterTrophy,
        AnyDirectionalGrass,
        Count,
    };

    // Points beyond these limits are dropped.
    static constexpr int MAX_SPECIALS = 9000;
    static constexpr int MAX_SPECIALS_LEGACY = 1000;

    // Between these wind speeds the sway goes from its slowest to its fastest.
    static constexpr float FORCE_FOR_MIN_WIND = 0.08f;
    static constexpr float FORCE_FOR_MAX_WIND = 1.2f;

    /// Advances the sway by one tick, for every local user.
    void Update();

    void PreDrawTiles(bool solidLayer, bool forRenderTargets, bool intoRenderTargets);
    void Draw(bool solidLayer, bool forRenderTargets, bool intoRenderTargets, int waterStyleOverride = -1);
    void PostDrawTiles(bool solidLayer, bool forRenderTargets, bool intoRenderTargets);

    /// Draws the liquid that shows through the gaps of the tiles on the screen.
    void DrawLiquidBehindTiles(int waterStyleOverride = -1);

    /// The cells that cover the screen and `offSet` around it. Sections among them are framed if they need it.
    static TileArea GetScreenDrawArea(Vector2 screenPosition, Vector2 offSet);
    static void EnsureWindGridSize();

    /// Frames the cells on the screen that have not been framed for drawing yet.
    void PreparePaintForTilesOnScreen();
    void PrepareForAreaDrawing(int firstTileX, int lastTileX, int firstTileY, int lastTileY, bool prepareLazily);

    // Any drawing thread may add points.
    static void AddSpecialPoint(int x, int y, TileCounterType type);
    void AddSpecialLegacyPoint(Point p);

    /// The current user's points of one kind.
    static std::span<Point> SpecialPoints(TileCounterType type);

    /// False for echo blocks and echo-coated ones, unless the user can see those.
    static bool IsVisible(Tile tile);

    void ClearLegacyCachedDraws();
    void ClearCachedTileDraws(bool solidLayer);

    // The phases of the sway, in turns.
    double _treeWindCounter = 0;
    double _grassWindCounter = 0;
    double _sunflowerWindCounter = 0;
    double _vineWindCounter = 0;

    /// A tree drops a leaf once in this many draws.
    int _leafFrequency = 100000;

    /// Tiles give off particles only while this is set.
    bool _isActiveAndNotPaused = false;

    // A block brighter than the first is lit by quarters, and one brighter than the second by corners.
    Color _highQualityLightingRequirement;
    Color _mediumQualityLightingRequirement;

private:
    /// What the bands of one layer have in common.
    struct Layer {
        Vector2 screenPosition;
        Vector2 offSet;
        bool solid;
        bool collectSpecials;
        int waterStyleOverride;
    };

    void UpdateLeafFrequency();
    void UpdateLightingRequirements();

    void DrawTiles(const Layer& layer, TileArea band, SpriteBatch& batch, SpriteBatch& overlays,
                   FoundTileEntities& found);
    /// Returns the number of workers that were given a band.
    int DrawTilesThreaded(const Layer& layer, TileArea area);
    void WaitDrawThreads(int numThreads);

    std::span<Point> SettleLegacyPoints();

    /// What the main thread's band has found, and after a threaded pass what the workers have.
    FoundTileEntities _found;
    int _specialTilesCount = 0;
    Array<Point, MAX_SPECIALS_LEGACY> _specialTiles;
};

namespace Main {

inline std::shared_ptr<TileDrawing> TilesRenderer;

/// Forgets the display dolls and hat racks in view, for when the world is cleared.
void ClearCachedTileDraws();
void DrawTileEntities(bool solidLayer, bool overRenderTargets, bool intoRenderTargets);

} // namespace Main

} // namespace sod

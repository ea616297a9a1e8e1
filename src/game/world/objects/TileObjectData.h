#pragma once

#include "game/world/objects/AnchorData.h"
#include "game/world/objects/PlacementHook.h"
#include "game/world/tiles/Tile.h"

namespace sod {

struct TileObject;

enum class LiquidPlacement { Allowed, NotAllowed, OnlyInLiquid, OnlyInFullLiquid };

/// The facing that a record serves.
enum class TileObjectDirection { None, PlaceLeft, PlaceRight };

/// The shape, sheet layout, anchors and liquid rules of one kind of object. The table hands out only constant records,
/// so any thread may read them.
struct TileObjectData {
    // Size, in cells.
    int Width = 1;
    int Height = 1;
    /// The cell, counted from the top-left one, that goes where the object is placed.
    Point16 Origin;
    TileObjectDirection Direction = TileObjectDirection::None;
    /// The number of random variants that are added to the style.
    int RandomStyleRange = 0;
    /// Styles to choose among at random.
    std::vector<int> SpecificRandomStyles;
    /// Whether sloped and half blocks are accepted as anchors, and made full on placement.
    bool FlattenAnchors = false;
    /// False for the types that are placed as plain tiles.
    bool UsesCustomCanPlace = false;

    // One style's place on the sheet, in pixels.
    int CoordinateWidth = 0;
    std::vector<int> CoordinateHeights{16};
    int CoordinatePadding = 0;
    Point16 CoordinatePaddingFix;

    // How the preview is drawn.
    int DrawStyleOffset = 0;
    int DrawXOffset = 0;
    int DrawYOffset = 0;
    bool DrawFlipHorizontal = false;
    bool DrawFlipVertical = false;
    int DrawStepDown = 0;

    // How the styles are arranged on the sheet.
    /// Added to every sheet style; an alternate's offset within its style.
    int Style = 0;
    bool StyleHorizontal = false;
    /// Sheet styles to a line; 0 for a single line.
    int StyleWrapLimit = 0;
    /// Sheet styles to a style.
    int StyleMultiplier = 1;
    /// Sheet lines to a wrapped line.
    int StyleLineSkip = 1;
    std::optional<int> StyleWrapLimitVisualOverride;
    std::optional<int> styleLineSkipVisualOverride;

    AnchorData AnchorTop;
    AnchorData AnchorBottom;
    AnchorData AnchorLeft;
    AnchorData AnchorRight;
    /// Whether every cell needs a wall behind it.
    bool AnchorWall = false;
    // Tile and wall types. An empty list of valid ones allows any.
    std::vector<int> AnchorValidTiles;
    std::vector<int> AnchorInvalidTiles;
    std::vector<int> AnchorAlternateTiles;
    std::vector<int> AnchorValidWalls;

    bool WaterDeath = false;
    bool LavaDeath = false;
    LiquidPlacement WaterPlacement = LiquidPlacement::Allowed;
    LiquidPlacement LavaPlacement = LiquidPlacement::NotAllowed;

    PlacementHook HookCheckIfCanPlace;
    PlacementHook HookPostPlaceEveryone;
    PlacementHook HookPostPlaceMyPlayer;
    PlacementHook HookPlaceOverride;

    /// Other facings and mountings; alternate number n is element n - 1.
    std::vector<TileObjectData> Alternates;
    /// By style, the records of the styles that have rules of their own; the other slots are empty.
    std::vector<std::shared_ptr<const TileObjectData>> SubTiles;

    int AlternatesCount() const { return static_cast<int>(Alternates.size()); }
    /// The size of one style on the sheet, padding included.
    int CoordinateFullWidth() const;
    int CoordinateFullHeight() const;

    /// The sheet style of a placement. A negative `random` counts as 0.
    int CalculatePlacementStyle(int style, int alternate, int random) const;
    /// The frame of the top-left cell of a sheet style.
    Point SheetPosition(int sheetStyle) const { return SheetPosition(sheetStyle, StyleWrapLimit, StyleLineSkip); }
    Point SheetPosition(int sheetStyle, int wrapLimit, int lineSkip) const;
    /// How far below the object's top the frame of a row starts.
    int RowFrameOffset(int row) const;

    bool isValidTileAnchor(int type) const;
    bool isValidWallAnchor(int type) const;
    bool isValidAlternateAnchor(int type) const;
    /// Whether the cell's liquid, or the lack of it, lets this object be placed there.
    bool LiquidPlace(Tile checkTile) const;

    /// Builds the table, so that the first lookup need not.
    static void Initialize();

    /// Null for a type that is no object. Throws for a type outside the table or a negative style.
    static const TileObjectData* GetTileData(int type, int style, int alternate = 0);
    /// The record that describes a placed cell, or null.
    static const TileObjectData* GetTileData(Tile getTile);
    /// Whether the type and style are placed through `TileObject`.
    static bool CustomPlace(int type, int style);
    static int PlatformFrameWidth();
    /// Moves a placement's origin to the object's top-left cell.
    static void OriginToTopLeft(int type, int style, Point16& baseCoords);

    // The liquid rules of any tile type, whether it has a record or not.
    static bool LiquidPlace(int type, Tile checkTile);
    static bool CheckLiquidPlacement(int type, int style, Tile checkTile);
    static bool CheckWaterDeath(int type, int style);
    static bool CheckWaterDeath(Tile checkTile);
    static bool CheckLavaDeath(int type, int style);
    static bool CheckLavaDeath(Tile checkTile);

    /// Runs the hook that follows the local player's placement; true when it reported failure.
    static bool CallPostPlacementPlayerHook(int tileX, int tileY, int type, int style, int dir, int alternate,
                                            const TileObject& data);
    /// Tells the other machines of a placement.
    static void SyncObjectPlacement(int tileX, int tileY, int type, int style, int dir);
};

} // namespace sod

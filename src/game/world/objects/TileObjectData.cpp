/*
 * Answers questions about multi-cell objects from a catalogue of records: which record applies,
 * where its frames lie on the sheet, and what anchors and liquids it tolerates. A record is found
 * either from type, style and alternate, or by reading an existing tile's frame back into a style.
 * Both ways start at the type's entry, move to the style's own record if there is one, and then to
 * an alternate. Types without a record fall back on the per-type tables for liquids.
 */
#include "game/world/objects/TileObjectData.h"

#include "content/ids/AllTiles.h"
#include "content/ids/WallID.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/data/Catalogue.h"

namespace sod {
namespace {

constexpr int kFullLiquid = 255;

const ObjectData::Catalogue& Entries() {
    // Built once on first use and kept for the whole run, which is why pointers into it can be
    // handed out. Initialize merely forces this early.
    static const ObjectData::Catalogue catalogue;
    return catalogue;
}

bool Lists(const std::vector<int>& types, int type) {
    return std::ranges::find(types, type) != types.end();
}

const TileObjectData& RecordOfStyle(const TileObjectData& entry, int style) {
    // A style past the end of the list, or with an empty slot, uses the entry of the whole type.
    const bool hasOwn = style >= 0 && style < std::ssize(entry.SubTiles) && entry.SubTiles[style] != nullptr;
    return hasOwn ? *entry.SubTiles[style] : entry;
}

struct SheetStyle {
    int style;
    /// Which of the style's facings and variants.
    int offset;
};

// Turns a frame back into a style and an offset within it. With a multiplier of 2 and no wrapping,
// column 5 of a horizontal sheet is sheet style 5, so style 2, offset 1.
SheetStyle ReadSheetStyle(const TileObjectData& entry, Tile tile) {
    const int column = Div(int{tile.frameX()}, entry.CoordinateFullWidth());
    const int row = Div(int{tile.frameY()}, entry.CoordinateFullHeight());
    const int line = entry.StyleHorizontal ? row : column;
    const int place = entry.StyleHorizontal ? column : row;
    const int wrap = entry.StyleWrapLimit != 0 ? entry.StyleWrapLimit : 1;
    if (entry.StyleLineSkip >= 2) {
        return {line / entry.StyleLineSkip * wrap + place, line % entry.StyleLineSkip};
    }
    const int sheetStyle = line * wrap + place;
    return {Div(sheetStyle, entry.StyleMultiplier), Mod(sheetStyle, entry.StyleMultiplier)};
}

} // namespace

int TileObjectData::CoordinateFullWidth() const {
    return CoordinatePaddingFix.X + Width * (CoordinateWidth + CoordinatePadding);
}

int TileObjectData::CoordinateFullHeight() const {
    return CoordinatePaddingFix.Y + RowFrameOffset(static_cast<int>(CoordinateHeights.size()));
}

// Sums the rows above, since rows may differ in height. Heights 16 and 18 with a padding of 2 give
// 0, 18 and 38; the last is the full height before the fix.
int TileObjectData::RowFrameOffset(int row) const {
    int offset = 0;
    for (int above = 0; above < row; above++) {
        offset += CoordinateHeights.at(above) + CoordinatePadding;
    }
    return offset;
}

// The alternate isn't needed because an alternate record carries its offset in Style. Style 3 with
// multiplier 2, Style 1 and random -1 gives 3 * 2 + 1 + 0 = 7.
int TileObjectData::CalculatePlacementStyle(int style, int /*alternate*/, int random) const {
    return style * StyleMultiplier + Style + Max(random, 0);
}

Point TileObjectData::SheetPosition(int sheetStyle, int wrapLimit, int lineSkip) const {
    const int line = wrapLimit > 0 ? sheetStyle / wrapLimit * lineSkip : 0;
    const int place = wrapLimit > 0 ? sheetStyle % wrapLimit : sheetStyle;
    const Point block = StyleHorizontal ? Point(place, line) : Point(line, place);
    return {block.X * CoordinateFullWidth(), block.Y * CoordinateFullHeight()};
}

bool TileObjectData::isValidTileAnchor(int type) const {
    // The invalid list wins over the valid one, and an empty valid list admits every other type.
    return !Lists(AnchorInvalidTiles, type) && (AnchorValidTiles.empty() || Lists(AnchorValidTiles, type));
}

bool TileObjectData::isValidWallAnchor(int type) const {
    // With no list, any wall will do, but there has to be one.
    return AnchorValidWalls.empty() ? type != WallID::None : Lists(AnchorValidWalls, type);
}

bool TileObjectData::isValidAlternateAnchor(int type) const {
    return Lists(AnchorAlternateTiles, type);
}

bool TileObjectData::LiquidPlace(Tile checkTile) const {
    // The kind of liquid picks the rule, and the amount is then held against it. NotAllowed
    // therefore still accepts a dry cell.
    switch (checkTile.lava() ? LavaPlacement : WaterPlacement) {
    case LiquidPlacement::NotAllowed:
        return checkTile.liquid() == 0;
    case LiquidPlacement::OnlyInLiquid:
        return checkTile.liquid() > 0;
    case LiquidPlacement::OnlyInFullLiquid:
        return checkTile.liquid() == kFullLiquid;
    case LiquidPlacement::Allowed:
        break;
    }
    return true;
}

void TileObjectData::Initialize() {
    Entries();
}

// Bad types and negative styles throw, while a valid type without a record gives null, so callers
// must test for it.
const TileObjectData* TileObjectData::GetTileData(int type, int style, int alternate) {
    if (type < 0 || type >= TileID::Count) {
        ThrowArgumentOutOfRange("Function called with a bad type argument");
    }
    if (style < 0) {
        ThrowArgumentOutOfRange("Function called with a bad style argument");
    }
    const TileObjectData* entry = Entries().Find(type);
    if (entry == nullptr) {
        return nullptr;
    }
    const TileObjectData& record = RecordOfStyle(*entry, style);
    // Alternates count from 1, as 0 is the main record. A number beyond the list quietly gives the
    // main record.
    return alternate >= 1 && alternate <= record.AlternatesCount() ? &record.Alternates[alternate - 1] : &record;
}

const TileObjectData* TileObjectData::GetTileData(Tile getTile) {
    if (!getTile.active()) {
        return nullptr;
    }
    if (getTile.type() >= TileID::Count) {
        ThrowArgumentOutOfRange("Function called with a bad tile type");
    }
    const TileObjectData* entry = Entries().Find(getTile.type());
    if (entry == nullptr) {
        return nullptr;
    }
    const auto [style, offset] = ReadSheetStyle(*entry, getTile);
    const TileObjectData& record = RecordOfStyle(*entry, style);
    for (const TileObjectData& alternate : record.Alternates) {
        // Both ends are inclusive: an alternate with Style 2 and a random range of 1 covers
        // offsets 2 and 3. The first match wins.
        if (offset >= alternate.Style && offset <= alternate.Style + alternate.RandomStyleRange) {
            return &alternate;
        }
    }
    return &record;
}

bool TileObjectData::CustomPlace(int type, int style) {
    // Tested beforehand because GetTileData would throw for these, and this query should simply
    // answer no.
    if (type < 0 || type >= TileID::Count || style < 0) {
        return false;
    }
    const TileObjectData* record = GetTileData(type, style);
    return record != nullptr && record->UsesCustomCanPlace;
}

int TileObjectData::PlatformFrameWidth() {
    return Entries().Get(TileID::Platforms).CoordinateFullWidth();
}

void TileObjectData::OriginToTopLeft(int type, int style, Point16& baseCoords) {
    // Without a record the coordinates are left as they were.
    if (const TileObjectData* record = GetTileData(type, style)) {
        baseCoords = {baseCoords.X - record->Origin.X, baseCoords.Y - record->Origin.Y};
    }
}

bool TileObjectData::LiquidPlace(int type, Tile checkTile) {
    return checkTile.liquid() == 0 || !(checkTile.lava() ? Main::tileLavaDeath[type] : Main::tileWaterDeath[type]);
}

bool TileObjectData::CheckLiquidPlacement(int type, int style, Tile checkTile) {
    const TileObjectData* record = GetTileData(type, style);
    return record != nullptr ? record->LiquidPlace(checkTile) : LiquidPlace(type, checkTile);
}

bool TileObjectData::CheckWaterDeath(int type, int style) {
    const TileObjectData* record = GetTileData(type, style);
    return record != nullptr ? record->WaterDeath : Main::tileWaterDeath[type];
}

bool TileObjectData::CheckWaterDeath(Tile checkTile) {
    const TileObjectData* record = GetTileData(checkTile);
    // An inactive cell has no record either, so the active test makes the answer false and keeps a
    // leftover type from counting.
    return record != nullptr ? record->WaterDeath : checkTile.active() && Main::tileWaterDeath[checkTile.type()];
}

bool TileObjectData::CheckLavaDeath(int type, int style) {
    const TileObjectData* record = GetTileData(type, style);
    return record != nullptr ? record->LavaDeath : Main::tileLavaDeath[type];
}

bool TileObjectData::CheckLavaDeath(Tile checkTile) {
    const TileObjectData* record = GetTileData(checkTile);
    return record != nullptr ? record->LavaDeath : checkTile.active() && Main::tileLavaDeath[checkTile.type()];
}

bool TileObjectData::CallPostPlacementPlayerHook(int tileX, int tileY, int type, int style, int dir, int /*alternate*/,
                                                 const TileObject& data) {
    const TileObjectData* record = GetTileData(type, style, data.alternate);
    if (record == nullptr || record->HookPostPlaceMyPlayer.hook == nullptr) {
        return false;
    }
    const PlacementHook& hook = record->HookPostPlaceMyPlayer;
    // The reverse of TileObject::Place: these coordinates are the origin cell, so the origin is
    // subtracted for a hook that wants the top-left one.
    const Point16 offset = hook.processedCoordinates ? record->Origin : Point16::Zero;
    // True means that the hook reported failure; having no hook counts as success.
    return hook.hook(tileX - offset.X, tileY - offset.Y, type, style, dir, data.alternate) == hook.badReturn;
}

void TileObjectData::SyncObjectPlacement(int tileX, int tileY, int type, int style, int /*dir*/) {
    SendTileEdit(TileEdit::PlaceTile, tileX, tileY, type, style);
    // Throws for a type or a style that cannot exist.
    GetTileData(type, style);
}

} // namespace sod

/*
 * Builds the table that gives each tile type its placement record. The constructor runs the
 * Describe functions, which call Add with a template and a change to it. The helpers above it are
 * shared changes and ways to attach alternates and per-style records to a template. Finished
 * records are shared and constant, so variation has to be made on a copy before it is stored.
 */
#include "game/world/objects/data/Catalogue.h"

namespace sod::ObjectData {

std::vector<int> UnfitForContainers() {
    return {TileID::MagicalIceBlock, TileID::Boulder, TileID::BouncyBoulder, TileID::LifeCrystalBoulder,
            TileID::RollingCactus};
}

std::vector<int> BeamsAndColumns() {
    return {TileID::WoodenBeam,    TileID::MarbleColumn,    TileID::BorealBeam,  TileID::RichMahoganyBeam,
            TileID::GraniteColumn, TileID::SandstoneColumn, TileID::MushroomBeam};
}

void LavaProof(Record& record) {
    record.LavaDeath = false;
    record.LavaPlacement = LiquidPlacement::Allowed;
}

void WaterProof(Record& record) {
    record.WaterDeath = false;
    record.WaterPlacement = LiquidPlacement::Allowed;
}

void LiquidProof(Record& record) {
    LavaProof(record);
    WaterProof(record);
}

void FacingRight(Record& record) {
    record.Direction = PlaceRight;
}

void UnderPlatform(Record& record) {
    record.AnchorTop = {Platform, 1, 0};
    record.DrawYOffset = -10;
}

void Sunken(Record& record) {
    record.DrawYOffset = 2;
}

// Passing the object by value takes the copy before its own list grows.
void AddAlternate(Record& object, int baseStyle, Change change) {
    AddAlternate(object, baseStyle, object, change);
}

// The copy loses its alternates and subtiles, so earlier ones don't nest inside the new one. The
// style is set before the change, which may therefore override it. The change must not be null
// here.
void AddAlternate(Record& object, int baseStyle, Record from, Change change) {
    from.Alternates.clear();
    from.SubTiles.clear();
    from.Style = baseStyle;
    change(from);
    object.Alternates.push_back(std::move(from));
}

void AddSubTile(Record& object, Styles styles, Change change) {
    AddSubTile(object, styles, object, change);
}

// The record keeps the alternates of its source, unlike one made by AddAlternate. All the given
// styles share it. The list of styles must not be empty, since its maximum is taken.
void AddSubTile(Record& object, Styles styles, Record from, Change change) {
    from.SubTiles.clear();
    if (change != nullptr) {
        change(from);
    }
    const auto record = std::make_shared<const Record>(std::move(from));
    // Grows the list to reach the highest style and keeps what is there: styles 3 and 7 on an
    // empty list make eight slots, with the other six null.
    object.SubTiles.resize(std::max<size_t>(object.SubTiles.size(), std::max(styles) + 1));
    for (const int style : styles) {
        object.SubTiles[style] = record;
    }
}

// Alters the alternates of a copy, so the object's own stay as they were. AddSubTile then applies
// the same change to the record itself.
void AddLinkedSubTile(Record& object, Styles styles, Change change) {
    Record linked = object;
    for (Record& alternate : linked.Alternates) {
        change(alternate);
    }
    AddSubTile(object, styles, std::move(linked), change);
}

Catalogue::Catalogue() {
    DescribePassages(*this);
    DescribePlants(*this);
    DescribeSingleCells(*this);
    DescribeNarrowObjects(*this);
    DescribeTwoWideObjects(*this);
    DescribeSquareObjects(*this);
    DescribeThreeWideObjects(*this);
    DescribeWideObjects(*this);
}

// One record serves all the listed types. A later Add for the same type replaces it, so the order
// of the Describe calls matters where types repeat.
void Catalogue::Add(std::initializer_list<int> types, Record from, Change change) {
    if (change != nullptr) {
        change(from);
    }
    const auto record = std::make_shared<const Record>(std::move(from));
    for (const int type : types) {
        _data[type] = record;
    }
}

} // namespace sod::ObjectData

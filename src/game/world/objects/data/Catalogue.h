// What the files of this folder use to describe the objects: a template, and the ways in which a type differs from it.
#pragma once

#include "content/ids/TileID.h"
#include "game/world/objects/TileObjectData.h"

namespace sod::ObjectData {

using Record = TileObjectData;
using Change = void (*)(Record&);
using Styles = std::initializer_list<int>;
using enum AnchorType;
inline constexpr TileObjectDirection PlaceLeft = TileObjectDirection::PlaceLeft;
inline constexpr TileObjectDirection PlaceRight = TileObjectDirection::PlaceRight;

inline constexpr AnchorType kGround = SolidTile | SolidWithTop | SolidSide;
inline constexpr AnchorType kGroundOrTable = kGround | Table;
inline constexpr AnchorType kSideSupport = SolidTile | SolidSide | Tree | AlternateTile;
/// For objects whose hook does the real test.
inline constexpr AnchorType kAnything = kGroundOrTable | Tree | AlternateTile | EmptyTile | SolidBottom;

/// Blocks that melt or roll away, and would leave a container in the air.
std::vector<int> UnfitForContainers();
/// Not solid, but good enough to fix a torch or a switch to.
std::vector<int> BeamsAndColumns();

// Changes that many types share.
void LavaProof(Record& record);
void WaterProof(Record& record);
void LiquidProof(Record& record);
void FacingRight(Record& record);
void UnderPlatform(Record& record);
/// Drawn two pixels into the ground.
void Sunken(Record& record);

/// Adds an alternate that starts as the object is now, or as `from`.
void AddAlternate(Record& object, int baseStyle, Change change);
void AddAlternate(Record& object, int baseStyle, Record from, Change change);
/// Gives styles a record of their own that starts as the object is now, or as `from`.
void AddSubTile(Record& object, Styles styles, Change change);
void AddSubTile(Record& object, Styles styles, Record from, Change change = nullptr);
/// Like AddSubTile, but the change reaches the styles' alternates too.
void AddLinkedSubTile(Record& object, Styles styles, Change change);

class Catalogue {
public:
    Catalogue();

    void Add(std::initializer_list<int> types, Record from, Change change = nullptr);
    const Record& Get(int type) const { return Deref(Find(type)); }
    const Record* Find(int type) const { return _data[type].get(); }

private:
    Array<std::shared_ptr<const Record>, TileID::Room> _data;
};

void DescribePassages(Catalogue& table);
void DescribePlants(Catalogue& table);
void DescribeSingleCells(Catalogue& table);
void DescribeNarrowObjects(Catalogue& table);
void DescribeTwoWideObjects(Catalogue& table);
void DescribeSquareObjects(Catalogue& table);
void DescribeThreeWideObjects(Catalogue& table);
void DescribeWideObjects(Catalogue& table);

} // namespace sod::ObjectData

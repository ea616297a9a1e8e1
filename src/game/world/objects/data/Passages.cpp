// The placement data of platforms, doors and tall gates.
#include "game/world/objects/data/Catalogue.h"

#include "content/ids/TileID.h"

namespace sod::ObjectData {

void DescribePassages(Catalogue& table) {
    table.Add({TileID::Platforms}, Record{}, [](Record& object) {
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.StyleHorizontal = true;
        object.StyleMultiplier = 27;
        object.StyleWrapLimit = 27;
        object.LavaDeath = true;
        AddSubTile(object, {13, 47}, LavaProof);
        AddSubTile(object, {43}, Record{});
    });
    table.Add({TileID::TeamBlockRedPlatform, TileID::TeamBlockGreenPlatform, TileID::TeamBlockBluePlatform,
               TileID::TeamBlockYellowPlatform, TileID::TeamBlockPinkPlatform, TileID::TeamBlockWhitePlatform},
              Record{}, [](Record& object) {
                  object.CoordinateWidth = 16;
                  object.CoordinatePadding = 2;
                  object.StyleHorizontal = true;
                  object.StyleMultiplier = 27;
                  object.StyleWrapLimit = 27;
                  object.LavaDeath = true;
              });
    table.Add({TileID::ClosedDoor}, Record{}, [](Record& object) {
        object.Height = 3;
        object.AnchorTop = {SolidTile, 1, 0};
        object.AnchorBottom = {SolidTile, 1, 0};
        object.UsesCustomCanPlace = true;
        object.LavaDeath = true;
        object.CoordinateHeights = {16, 16, 16};
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.StyleWrapLimit = 36;
        object.StyleLineSkip = 3;
        AddAlternate(object, 0, [](Record& alternate) { alternate.Origin = {0, 1}; });
        AddAlternate(object, 0, [](Record& alternate) { alternate.Origin = {0, 2}; });
        AddLinkedSubTile(object, {19, 48}, LavaProof);
    });
    table.Add({TileID::OpenDoor}, Record{}, [](Record& object) {
        object.Width = 2;
        object.Height = 3;
        object.AnchorTop = {SolidTile, 1, 0};
        object.AnchorBottom = {SolidTile, 1, 0};
        object.UsesCustomCanPlace = true;
        object.LavaDeath = true;
        object.CoordinateHeights = {16, 16, 16};
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.StyleWrapLimit = 36;
        object.StyleLineSkip = 2;
        object.Direction = PlaceRight;
        AddAlternate(object, 0, [](Record& alternate) { alternate.Origin = {0, 1}; });
        AddAlternate(object, 0, [](Record& alternate) { alternate.Origin = {0, 2}; });
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.Origin = {1, 0};
            alternate.AnchorTop = {SolidTile, 1, 1};
            alternate.AnchorBottom = {SolidTile, 1, 1};
            alternate.Direction = PlaceLeft;
        });
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.Origin = {1, 1};
            alternate.AnchorTop = {SolidTile, 1, 1};
            alternate.AnchorBottom = {SolidTile, 1, 1};
            alternate.Direction = PlaceLeft;
        });
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.Origin = {1, 2};
            alternate.AnchorTop = {SolidTile, 1, 1};
            alternate.AnchorBottom = {SolidTile, 1, 1};
            alternate.Direction = PlaceLeft;
        });
        AddLinkedSubTile(object, {19, 48}, LavaProof);
    });
    table.Add({TileID::TallGateClosed}, Record{}, [](Record& object) {
        object.Height = 5;
        object.AnchorTop = {SolidTile, 1, 0};
        object.AnchorBottom = {SolidTile, 1, 0};
        object.UsesCustomCanPlace = true;
        object.LavaDeath = true;
        object.DrawYOffset = -2;
        object.CoordinateHeights = {18, 16, 16, 16, 18};
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.Direction = PlaceLeft;
        object.StyleMultiplier = 2;
        object.StyleWrapLimit = 2;
        AddAlternate(object, 0, [](Record& alternate) { alternate.Origin = {0, 1}; });
        AddAlternate(object, 0, [](Record& alternate) { alternate.Origin = {0, 2}; });
        AddAlternate(object, 0, [](Record& alternate) { alternate.Origin = {0, 3}; });
        AddAlternate(object, 0, [](Record& alternate) { alternate.Origin = {0, 4}; });
        AddAlternate(object, 1, FacingRight);
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.Origin = {0, 1};
            alternate.Direction = PlaceRight;
        });
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.Origin = {0, 2};
            alternate.Direction = PlaceRight;
        });
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.Origin = {0, 3};
            alternate.Direction = PlaceRight;
        });
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.Origin = {0, 4};
            alternate.Direction = PlaceRight;
        });
    });
    table.Add({TileID::TallGateOpen}, table.Get(TileID::TallGateClosed));
}

} // namespace sod::ObjectData

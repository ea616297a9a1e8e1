// Writing an accepted placement into the world, and what follows from it.
#include "base/utils/AnyOf.h"
#include "content/ids/FlowerPacketInfo.h"
#include "content/ids/ItemSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/player/actions/Supplies.h"
#include "game/state/FlexibleTileWand.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/TutorialLevel.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/editing/Wires.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/LogicGates.h"

namespace sod {
namespace {

/// The cursor's place in a snapshot.
constexpr int kSnapshotMiddle = 5;

// Some styles are random and others depend on which way the player faces. WritePlainTile calls
// this once and uses the one result for both the world and the message, because a second call
// could roll a different style.
int PlaceThing_Tiles_PlaceIt_GetLegacyTileStyle(const Player& player, const Item& item) {
    const int style = item.placeStyle;
    switch (item.createTile) {
    case TileID::Presents:
        return Main::rand().Next(7);
    case TileID::Explosives:
        return Main::rand().Next(2);
    case TileID::Mannequin:
    case TileID::Womannequin:
    case TileID::WeaponsRack:
        return player.direction < 0 ? -1 : 1;
    case TileID::SnowballLauncher:
        return player.direction > 0 ? 1 : style;
    case TileID::Jackolanterns:
    case TileID::Painting4X3:
        return style == 0 ? Main::rand().Next(9) : style;
    // Only style 2 has a mirrored partner: facing right turns it into 3.
    case TileID::MinecartTrack:
        return style == 2 && player.direction == 1 ? 3 : style;
    case TileID::Crystals:
        return Main::rand().Next(18);
    default:
        return style;
    }
}

// The tile edit sent just before carries a type and a style but no frames, so a client sends the
// affected square as well. A chair is two cells tall, and both must shift by the same 18 or its
// halves would face different ways.
void TurnFurniture(const Player& player, int type, int x, int y) {
    if (type == TileID::Chairs) {
        if (player.direction == 1) {
            Main::tile(x, y).OffsetFrameX(18);
            Main::tile(x, y - 1).OffsetFrameX(18);
        }
        if (Main::NetClient()) {
            NetMessage::SendTileSquare(-1, x - 1, y - 1, 3);
        }
    } else if ((type == TileID::Beds || type == TileID::Bathtubs) && Main::NetClient()) {
        NetMessage::SendTileSquare(-1, x, y, 5);
    }
}

void AdjustNewTile(const Player& player, const Item& item, int x, int y) {
    const FlowerPacketInfo* packet = ItemID::Sets::flowerPacketInfo[item.type];
    if (item.createTile == TileID::Plants && packet != nullptr && packet->stylesOnPurity.Count() > 0) {
        // Frames are 18 apart, so a chosen style of 6 is written as a frameX of 108. The frame is
        // set after the placement was sent, hence the separate report.
        Main::tile(x, y).frameX(Main::rand().NextFromList(packet->stylesOnPurity) * 18);
        ReportCell(x, y);
    } else if (item.createTile == TileID::Traps) {
        if (player.direction == 1) {
            Main::tile(x, y).OffsetFrameX(18);
        }
        ReportCell(x, y);
    } else if (item.createTile == TileID::ExposedGems || item.createTile == TileID::Coral) {
        // Chance has chosen its shape.
        ReportCell(x, y);
    } else if (item.createTile == TileID::LogicGateLamp) {
        // A client leaves the gate to the server; any other mode pokes it directly.
        if (Main::NetClientOnly()) {
            SendTileEdit(TileEdit::PokeLogicGate, x, y);
        } else {
            Wiring::PokeLogicGate(x, y);
        }
    }
}

void PlaceThing_Tiles_PlaceIt_ConsumeFlexibleWandMaterial(Player& player) {
    FlexibleTileWand::PlacementOption option;
    // This stays null when there is no wand or no option, and it is dereferenced only after both
    // tests have passed.
    Item* material = nullptr;
    if (player.HeldItem().GetFlexibleTileWand() != nullptr &&
        FlexibleTileWand::TryGetPlacementOption(player, option, material)) {
        SpendOne(*material);
    }
}

// Straightens the blocks that touch the new one, so that no gap is left between them: the one
// below if its top is cut or halved, the one above if its bottom is cut. Platforms are left out
// because their slope makes them stairs.
void PlaceThing_Tiles_PlaceIt_UnslopeForSolids(int x, int y) {
    const Tile below = Main::tile(x, y + 1);
    if (!TileID::Sets::Platforms[below.type()] && (below.topSlope() || below.halfBrick())) {
        SlopeTileAndReport(x, y + 1, 0);
    }
    const Tile above = Main::tile(x, y - 1);
    if (!TileID::Sets::Platforms[above.type()] && above.bottomSlope()) {
        SlopeTileAndReport(x, y - 1, 0);
    }
}

// The cell itself counts too, so all nine cells must be solid.
bool IsBuried(int x, int y) {
    for (int column = x - 1; column <= x + 1; ++column) {
        for (int row = y - 1; row <= y + 1; ++row) {
            if (!WorldGen::SolidTile(column, row)) {
                return false;
            }
        }
    }
    return true;
}

// A new solid block can bury grass in any of the cells around it, and IsBuried looks one cell
// further, so the outcome depends on the five by five area around the placement. Grass of the type
// just placed is spared, or sowing it in a buried cell would undo itself.
void PlaceThing_Tiles_PlaceIt_KillGrassForSolids(int placedType, int x, int y) {
    for (int column = x - 1; column <= x + 1; ++column) {
        for (int row = y - 1; row <= y + 1; ++row) {
            const Tile tile = Main::tile(column, row);
            if (tile.active() && tile.type() != placedType &&
                IsAnyOf(tile.type(), {TileID::Grass, TileID::CorruptGrass, TileID::JungleGrass, TileID::MushroomGrass,
                                      TileID::HallowedGrass, TileID::CrimsonGrass, TileID::GolfGrass,
                                      TileID::GolfGrassHallowed, TileID::AshGrass}) &&
                IsBuried(column, row)) {
                KillTileAndReport(column, row, true);
            }
        }
    }
}

/// How well a stair of this slope would continue what is around it: the platforms on its diagonal and the block at its
/// top.
int StairScore(int x, int y, int slope) {
    // The side on which the stair rises: slope 1 has its top at the left and slope 2 at the right.
    const int up = slope == 1 ? -1 : 1;
    const auto continues = [&](int column, int row) {
        // Slopes 1 and 2 are opposites, so 3 - slope names the other one. A flat platform also
        // counts, because JoinStairs may still bend it.
        return WorldGen::IsPlatformAt(column, row) && Main::tile(column, row).slope() != 3 - slope ? 1 : 0;
    };
    int score = continues(x + up, y - 1) + continues(x - up, y + 1);
    if (WorldGen::SolidTile(x + up, y)) {
        const Tile landing = Main::tile(x + up, y);
        // A flat platform to step onto is worth 2 and any other solid tile 1, so the highest score
        // is 4.
        score += TileID::Sets::Platforms[landing.type()] && landing.slope() == 0 ? 2 : 1;
    }
    return score;
}

// Slopes the new platform first and then bends flat platforms on its diagonal to match, which
// makes one unbroken stair. Platforms that already have a slope are not touched. With slope 0 the
// neighbours that match are flat already and keep that slope.
void JoinStairs(int x, int y, int slope) {
    SlopeTileAndReport(x, y, slope, true);
    const int up = slope == 1 ? -1 : 1;
    const auto isFlatPlatform = [](int column, int row) {
        return WorldGen::IsPlatformAt(column, row) && Main::tile(column, row).slope() == 0;
    };
    // The upper neighbour stays flat if the platform beyond it, at the same height, is a half
    // brick.
    if (isFlatPlatform(x + up, y - 1) &&
        !(WorldGen::IsPlatformAt(x + 2 * up, y - 1) && Main::tile(x + 2 * up, y - 1).halfBrick())) {
        SlopeTileAndReport(x + up, y - 1, slope);
    }
    if (isFlatPlatform(x - up, y + 1) && WorldGen::PlatformProperSides(x - up, y + 1, true) <= 0) {
        SlopeTileAndReport(x - up, y + 1, slope);
    }
}

bool HasPlatformNeighbour(int x, int y) {
    for (int column = x - 1; column <= x + 1; ++column) {
        for (int row = y - 1; row <= y + 1; ++row) {
            // The middle cell is skipped because it holds the new platform, which would make the
            // answer true every time.
            if ((column != x || row != y) && TileID::Sets::Platforms[Main::tile(column, row).type()]) {
                return true;
            }
        }
    }
    return false;
}

// Tries the cases in order of strength. A platform directly beside the new one keeps it flat;
// failing that, the better stair score wins; on a tie, a platform standing on a full solid block
// may rise the way the player faces. With one flat platform at the upper left and nothing else
// around, slope 1 scores 1 and slope 2 scores 0, so the new piece takes slope 1 and JoinStairs
// bends the neighbour to match.
void PlaceThing_Tiles_PlaceIt_SpinSmartPlatform(const Player& player, int x, int y) {
    if (!HasPlatformNeighbour(x, y)) {
        return;
    }
    const int lead = StairScore(x, y, 1) - StairScore(x, y, 2);
    const Tile below = Main::tile(x, y + 1);
    if (WorldGen::IsPlatformAt(x - 1, y) || WorldGen::IsPlatformAt(x + 1, y)) {
        JoinStairs(x, y, 0);
    } else if (lead != 0) {
        JoinStairs(x, y, lead > 0 ? 1 : 2);
    } else if (WorldGen::PlatformProperSides(x, y) == 0 && below.active() && !below.halfBrick() && below.slope() == 0 &&
               Main::tileSolid[below.type()]) {
        // Facing right gives slope 2, which rises to the right.
        SlopeTileAndReport(x, y, player.direction == 1 ? 2 : 1);
    }
}

void TryAddingActuator(Player& player, int x, int y) {
    const int type = Main::tile(x, y).type();
    if (!Main::tileSolid[type] || TileID::Sets::NotReallySolid[type] ||
        IsAnyOf(type, {TileID::MinecartTrack, TileID::TrapdoorOpen, TileID::TrapdoorClosed, TileID::TallGateClosed,
                       TileID::TallGateOpen})) {
        return;
    }
    Item* actuator = FindCarried(player, ItemID::Actuator);
    // The actuator is spent after PlaceActuator succeeds, so a refused cell costs nothing and
    // sends nothing.
    if (actuator != nullptr && WorldGen::PlaceActuator(x, y)) {
        SendTileEdit(TileEdit::PlaceActuator, x, y);
        SpendOne(*actuator);
    }
}

// Frames the area and may play the sound even when the placement fails; the hook and the message
// need success.
bool WriteObject(const Player& player, const TileObject& data, int type, int x, int y) {
    const bool placed = TileObject::Place(data);
    WorldGen::SquareTileFrame(x, y);
    // A client hears its containers when the server confirms them.
    if (!Main::NetClient() || !TileID::Sets::IsAContainer[type]) {
        SoundEngine::PlaySound(SoundID::Dig, x * kTileSize, y * kTileSize);
    }
    if (!placed) {
        return false;
    }
    TileObjectData::CallPostPlacementPlayerHook(x, y, type, player.HeldItem().placeStyle, player.direction,
                                                data.alternate, data);
    // Logic sensors and containers are not announced by this message. For the rest it carries
    // data.random, so the variant rolled here is passed on and not rolled again.
    if (Main::NetClient() && type != TileID::LogicSensor && !Main::tileContainer[type]) {
        NetMessage::SendObjectPlacement(-1, x, y, data.type, data.style, data.alternate, data.random, player.direction);
    }
    return true;
}

// Returning false tells PlaceThing_Tiles_PlaceIt to stop, so a refused tile costs no use time and
// no wand material.
bool WritePlainTile(const Player& player, int type, int x, int y) {
    // As when a button held over a bed of herbs comes by what it has just sown.
    if (Main::tile(x, y).active() && Main::tile(x, y).type() == type) {
        return false;
    }
    int style = PlaceThing_Tiles_PlaceIt_GetLegacyTileStyle(player, player.HeldItem());
    if (type == TileID::Torches) {
        // The torch style replaces the item's own before placing, so the world and the message get
        // the same one.
        style = BiomeTorchPlaceStyle(player, style);
    }
    if (!WorldGen::PlaceTile(x, y, type, false, false, player.whoAmI, style)) {
        return false;
    }
    SendTileEdit(TileEdit::PlaceTile, x, y, type, style);
    // This follows the tile edit, because the square it may send describes a tile that the edit
    // has to create first.
    TurnFurniture(player, player.HeldItem().createTile, x, y);
    return true;
}

} // namespace

void PlaceThing_Tiles_PlaceIt(Player& player, bool newObjectType, const TileObject& data, int tileToCreate) {
    const Item& item = player.HeldItem();
    const int type = item.createTile;
    const auto [x, y] = TargetCell();
    // Must be taken before anything is written. Afterwards the new tile would already be in it,
    // and the comparison at the end would find no change.
    const PlacementSnapshot before = PlaceThing_Tiles_GetAutoAccessoryCache(player);
    if (!(newObjectType ? WriteObject(player, data, tileToCreate, x, y) : WritePlainTile(player, tileToCreate, x, y))) {
        return;
    }
    if (TutorialLevel::Instance().Enabled) {
        TutorialLevel::Instance().OnItemPlaced(item.type, type);
    }
    ApplyItemTime(player, item, player.tileSpeed);

    AdjustNewTile(player, item, x, y);
    if (TileID::Sets::Platforms[type] && Main::SmartCursorIsUsed()) {
        PlaceThing_Tiles_PlaceIt_SpinSmartPlatform(player, x, y);
    }
    PlaceThing_Tiles_PlaceIt_ConsumeFlexibleWandMaterial(player);
    // A platform among the solid tiles may still bury grass, but it does not straighten its
    // neighbours. This comes after the smart platform step, which may have sloped the new tile.
    if (Main::tileSolid[type]) {
        if (!TileID::Sets::Platforms[type]) {
            PlaceThing_Tiles_PlaceIt_UnslopeForSolids(x, y);
        }
        PlaceThing_Tiles_PlaceIt_KillGrassForSolids(type, x, y);
    }
    PlaceThing_Tiles_PlaceIt_AutoPaintAndActuate(player, before, tileToCreate);
    if (PlayerInput::UsingGamepad() && ItemID::Sets::SingleUseInGamepad[item.type] && IsLocalPlayer(player) &&
        !Main::SmartCursorIsUsed()) {
        Main::blockMouse = true;
    }
}

// The result is empty when the player has neither accessory, which saves the scan and makes the
// painting step return at once.
PlacementSnapshot PlaceThing_Tiles_GetAutoAccessoryCache(const Player& player) {
    if (!player.autoPaint && !player.autoActuator) {
        return std::nullopt;
    }
    // The grid is 11 by 11, with the target at (5, 5) and the first index running along x. A cell
    // with no active tile is stored as -1, which no tile type uses.
    PlacementSnapshot types(std::in_place);
    for (int i = 0; i <= 2 * kSnapshotMiddle; ++i) {
        for (int j = 0; j <= 2 * kSnapshotMiddle; ++j) {
            const Tile tile =
                Main::tile(Player::tileTargetX() - kSnapshotMiddle + i, Player::tileTargetY() - kSnapshotMiddle + j);
            (*types)(i, j) = tile.active() ? tile.type() : -1;
        }
    }
    return types;
}

// Finds the cells that the placement changed by comparing the world with the snapshot, then paints
// them and fits actuators. It must run while the cursor is still on the cell for which the
// snapshot was taken.
void PlaceThing_Tiles_PlaceIt_AutoPaintAndActuate(Player& player, const PlacementSnapshot& typeCaches,
                                                  int tileToCreate) {
    if (!typeCaches) {
        return;
    }
    const auto [x, y] = TargetCell();
    const int placed = TargetTile().type();
    // Swapping one platform for another can leave the type the same and change only the style,
    // which the snapshot does not hold. The target is then taken as changed without a comparison.
    const bool bothPlatforms = TileID::Sets::Platforms[placed] && TileID::Sets::Platforms[tileToCreate];
    // A tile with its own frames may belong to an object of many cells, so the whole snapshot is
    // searched. A plain block or platform changes only the target cell.
    const int radius = Main::tileFrameImportant[placed] && !TileID::Sets::Platforms[placed] ? kSnapshotMiddle : 0;
    for (int dx = -radius; dx <= radius; ++dx) {
        for (int dy = -radius; dy <= radius; ++dy) {
            const Tile tile = Main::tile(x + dx, y + dy);
            const int before = (*typeCaches)(kSnapshotMiddle + dx, kSnapshotMiddle + dy);
            // An active cell counts if it now has the placed type and did not before, so an older
            // object of the same type nearby is left alone. For example, -1 before and the new
            // type now is a change, while the same type in both is not. A cell that is now empty
            // counts if it held something.
            const bool changed =
                tile.active() ? bothPlatforms || (tile.type() != before && tile.type() == tileToCreate) : before != -1;
            // Having the accessory is not enough: its toggle must be on as well. The same holds
            // for the actuator below.
            if (changed && player.autoPaint && IsToggleOn(player, Player::BuilderAccToggleIDs::AutoPaint)) {
                TryPainting(player, x + dx, y + dy, false, false);
            }
            if (changed && player.autoActuator && IsToggleOn(player, Player::BuilderAccToggleIDs::AutoActuate)) {
                TryAddingActuator(player, x + dx, y + dy);
            }
        }
    }
}

} // namespace sod

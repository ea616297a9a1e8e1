/*
 * Finds the usable tiles within reach, highlights the objects they belong to and offers the one
 * nearest the cursor as a candidate. ProvideCandidate gathers tile keys in _targets, picks the
 * closest and fills one reusable candidate, which publishes the aimed tile only if it wins. The
 * highlights are written to Main earlier, while the candidate is still being worked out.
 * ClearSelfAndPrepareForCheck must run before each query, because gathering and highlighting only
 * add to what is there.
 */
#include "game/player/smartcursor/TileSmartInteractCandidateProvider.h"

#include "base/utils/Geometry.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/player/smartcursor/SmartInteractSystem.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Tiles that need no condition. A type that can be used only at times belongs in the switch of
// CanUseNow, which is asked first.
constexpr Array kUsable{
    TileID::AmmoBox,
    TileID::AnnouncementBox,
    TileID::ArrowSign,
    TileID::Beds,
    TileID::Benches,
    TileID::BewitchingTable,
    TileID::BloodMoonMonolith,
    TileID::Campfire,
    TileID::Cannon,
    TileID::ClosedDoor,
    TileID::Containers,
    TileID::Containers2,
    TileID::CrystalBall,
    TileID::DefendersForge,
    TileID::Detonator,
    TileID::DisplayDoll,
    TileID::Dressers,
    TileID::EchoMonolith,
    TileID::FakeContainers,
    TileID::FakeContainers2,
    TileID::Firework,
    TileID::FireworkFountain,
    TileID::FireworksBox,
    TileID::GolfTee,
    TileID::GrandfatherClocks,
    TileID::HatRack,
    TileID::Lever,
    TileID::LunarMonolith,
    TileID::MusicBoxes,
    TileID::OpenDoor,
    TileID::PaintedArrowSign,
    TileID::PartyMonolith,
    TileID::PicnicTable,
    TileID::PiggyBank,
    TileID::Safes,
    TileID::SharpeningStation,
    TileID::ShimmerMonolith,
    TileID::Signs,
    TileID::SliceOfCake,
    TileID::Switches,
    TileID::TallGateClosed,
    TileID::TallGateOpen,
    TileID::TatteredWoodSign,
    TileID::TeleportationPylon,
    TileID::Thrones,
    TileID::Timers,
    TileID::Tombstones,
    TileID::TrapdoorClosed,
    TileID::TrapdoorOpen,
    TileID::VoidMonolith,
    TileID::VoidVault,
    TileID::WarTable,
    TileID::WaterFountain,
};

bool CanUseNow(const Player& player, int type, int x, int y) {
    switch (type) {
    case TileID::Chairs:
    case TileID::Toilets:
        // Measured for the single cell, so one part of a chair may qualify while another is too
        // far.
        return player.IsWithinSnappngRangeToTile(x, y, Player::ChairSittingMaxDistance);
    case TileID::Sundial:
        // A network client does not consult the cooldown, here or for the moondial.
        return !Main::fastForwardTimeToDawn && (Main::NetClientOnly() || Main::sundialCooldown == 0);
    case TileID::Moondial:
        return !Main::fastForwardTimeToDusk && (Main::NetClientOnly() || Main::moondialCooldown == 0);
    case TileID::LihzahrdAltar:
        return player.HasItem(ItemID::LihzahrdPowerCell);
    case TileID::SnowballLauncher:
        return player.HasItem(ItemID::Snowball);
    default:
        return kUsable.Contains(type);
    }
}

Rectangle ObjectBox(Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    const TileObjectData& object = Deref(TileObjectData::GetTileData(tile.type(), 0));
    // Frames step by 18 pixels, so the remainder tells how far the cell is from the object's
    // corner. With a width of 2, a frameX of 54 is column 3, remainder 1, and the box starts one
    // cell to the left. With a full height of 38, a frameY of 56 leaves 18, which is row 1.
    Rectangle box(cell.X - tile.frameX() / 18 % object.Width,
                  cell.Y - tile.frameY() % object.CoordinateFullHeight() / 18, object.Width, object.Height);
    // A cell in column 3 of a bed has remainder 1, so its box covers columns 2 and 3 alone.
    if (tile.type() == TileID::Beds) {
        // One sleeps in one half and sets the spawn point at the other.
        box = {cell.X - tile.frameX() / 18 % 2, box.Y, 2, box.Height};
    } else if (tile.type() == TileID::Dressers) {
        // The upper row opens it, the lower one is for clothes.
        box = {box.X, cell.Y, box.Width, 1};
    }
    return box;
}

Rectangle InPixels(Rectangle cells) {
    return {cells.X * kTileSize, cells.Y * kTileSize, cells.Width * kTileSize, cells.Height * kTileSize};
}

void Highlight(Rectangle box, bool selected) {
    for (int x = box.X; x < box.X + box.Width; x++) {
        for (int y = box.Y; y < box.Y + box.Height; y++) {
            const int key = TileSmartInteractCandidateProvider::JoinValue(x, y);
            // emplace leaves an existing key alone, so a cell counts as selected only if it is
            // newly highlighted. Cells of one object yield the same box, and repeating it adds
            // nothing.
            if (Main::SmartInteractTileCoords().emplace(key, true).second && selected) {
                Main::SmartInteractTileCoordsSelected().emplace(key, true);
            }
        }
    }
}

} // namespace

void TileSmartInteractCandidateProvider::ReusableCandidate::WinCandidacy() {
    Main::SmartInteractX() = _aimedX;
    Main::SmartInteractY() = _aimedY;
    // Under strict aim the genuine flag is left alone, and the fake one is raised only if
    // something is highlighted.
    if (_strictSettings) {
        Main::SmartInteractShowingFake() = !Main::SmartInteractTileCoords().empty();
    } else {
        Main::SmartInteractShowingGenuine() = true;
    }
    // The published area is the reach widened by 10 tiles on each side: columns 100 to 110 become
    // 90 to 120.
    Main::TileInteractionLX() = _lx - 10;
    Main::TileInteractionLY() = _ly - 10;
    Main::TileInteractionHX() = _hx + 10;
    Main::TileInteractionHY() = _hy + 10;
}

void TileSmartInteractCandidateProvider::ClearSelfAndPrepareForCheck() {
    Main::SmartInteractX() = Main::SmartInteractY() = -1;
    Main::TileInteractionLX() = Main::TileInteractionHX() = -1;
    Main::TileInteractionLY() = Main::TileInteractionHY() = -1;
    Main::SmartInteractTileCoords().clear();
    Main::SmartInteractTileCoordsSelected().clear();
    // Without this, tiles from the previous query would still be offered.
    _targets.Clear();
}

void TileSmartInteractCandidateProvider::FillPotentialTargetTiles(const SmartInteractScanSettings& settings) {
    for (int y = settings.LY; y <= settings.HY; y++) {
        for (int x = settings.LX; x <= settings.HX; x++) {
            const Tile tile = Main::tile(x, y);
            if (tile.active() && CanUseNow(Deref(settings.player), tile.type(), x, y)) {
                // An object adds a key for each of its usable cells, so it can appear several
                // times.
                _targets.Add(JoinValue(x, y));
            }
        }
    }
}

std::optional<Point>
TileSmartInteractCandidateProvider::ClosestTarget(const SmartInteractScanSettings& settings) const {
    std::optional<Point> best;
    float bestDistance = std::numeric_limits<float>::max();
    for (const int key : _targets) {
        const Point cell = SplitValue(key);
        // Adding 8 gives the middle of the tile: column 10 is measured from pixel 168.
        const float distance =
            Vector2::Distance(Vector2(cell.X * kTileSize + 8, cell.Y * kTileSize + 8), settings.mousevec);
        // On equal distances the later entry in _targets wins.
        if (distance <= bestDistance) {
            best = cell;
            bestDistance = distance;
        }
    }
    return best;
}

/// Returns whether the cursor is on one of the objects.
bool TileSmartInteractCandidateProvider::HighlightTargets(const SmartInteractScanSettings& settings, Point best) const {
    const Point cursorCell = settings.mousevec.ToTileCoordinates();
    bool cursorHit = false;
    bool anySelected = false;
    for (const int key : _targets) {
        const Rectangle box = ObjectBox(SplitValue(key));
        const bool underCursor = box.Contains(cursorCell.X, cursorCell.Y);
        // The selected object is the one holding the closest tile. Without full interaction it
        // must also lie under the cursor, and nothing else is highlighted.
        const bool selected = box.Contains(best.X, best.Y) && (underCursor || settings.FullInteraction);
        if (selected || settings.FullInteraction) {
            Highlight(box, selected && !anySelected);
        }
        // Any target object under the cursor counts here, not just the selected one.
        cursorHit |= underCursor;
        anySelected |= selected;
    }
    return cursorHit;
}

ISmartInteractCandidate*
TileSmartInteractCandidateProvider::ProvideCandidate(const SmartInteractScanSettings& settings) {
    FillPotentialTargetTiles(settings);
    if (_targets.empty()) {
        return nullptr;
    }

    const std::optional<Point> best = ClosestTarget(settings);
    const bool cursorHit = HighlightTargets(settings, best.value_or(Point()));
    const bool strict = settings.DemandOnlyZeroDistanceTargets;
    // Strict aim fails when the cursor is on no object, yet the highlights made above stay
    // visible.
    if (!best || (strict && !cursorHit)) {
        return nullptr;
    }

    // Strict aim publishes the very cell under the cursor, otherwise the closest target cell.
    const Point aimed = strict ? settings.mousevec.ToTileCoordinates() : *best;
    // Measured to the tile's edge rather than its middle, to compare fairly with the hitbox
    // distances of other providers. Column 10 ends at pixel 176, so a cursor at 180 in the same
    // row is 4 away, not 12.
    const Vector2 nearest = Utils::ClosestPointInRect(InPixels({best->X, best->Y, 1, 1}), settings.mousevec);
    _candidate.DistanceFromCursor = strict ? 0 : Vector2::Distance(nearest, settings.mousevec);
    _candidate._strictSettings = strict;
    _candidate._aimedX = aimed.X;
    _candidate._aimedY = aimed.Y;
    // The reach is copied because WinCandidacy is called later and without the settings.
    _candidate._lx = settings.LX;
    _candidate._ly = settings.LY;
    _candidate._hx = settings.HX;
    _candidate._hy = settings.HY;
    return &_candidate;
}

} // namespace sod

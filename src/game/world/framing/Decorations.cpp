// One-cell things that cling to a neighbour and face away from it.

#include "game/world/framing/Neighbourhood.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/MossKinds.h"
#include "game/world/growth/TreeChecks.h"

namespace sod::Framing {
namespace {

/// Gems and moss have a band of three variants for each side they can grow from.
constexpr int kBandHeight = 3 * kFramePitch;
// The moss colour picks the column on the sheet: colour 2 lies at frameX 44.
constexpr int kMossPitch = 22;
// The place in this list is both the order in which supports are tried and the number of the band
// on the sheet, so Left is tried third and uses band 2. Reordering it would change the pictures as
// well as the choice.
constexpr Array kSupportOrder{Down, Up, Left, Right};

/// A decoration. Each way of framing it returns whether it has a support.
struct Decoration {
    int x;
    int y;
    Tile tile;

    Tile Beside(Side side) const { return Main::tile(x + kSideOffsets[side].X, y + kSideOffsets[side].Y); }

    // Looks at the face of the support that touches the decoration, so a support on the left is
    // asked about its right slope. A half block is refused here only as a floor; callers that
    // cannot use one at the side test for it themselves.
    bool HasWholeFace(Side side) const {
        const Tile support = Beside(side);
        switch (side) {
        case Down:
            return !support.halfBrick() && !support.topSlope();
        case Up:
            return !support.bottomSlope();
        case Left:
            return !support.rightSlope();
        default:
            return !support.leftSlope();
        }
    }

    bool IsHeldBy(Side side) const { return WorldGen::SolidOrSlopedTile(Beside(side)) && HasWholeFace(side); }

    // A picture already in the right band stays, so framing again does not change its look. With
    // band 2 and variant 1, a frameY from 6 to 8 pitches is kept, and one outside that becomes 7
    // pitches.
    void MoveIntoBand(int band, int variant) const {
        const int top = band * kBandHeight;
        if (tile.frameY() < top || tile.frameY() > top + 2 * kFramePitch) {
            tile.frameY(top + variant * kFramePitch);
        }
    }
};

bool IsActive(Tile tile, int type) {
    return tile.active() && tile.type() == type;
}

bool FrameMushroomStalk(const Decoration& stalk) {
    if (!IsActive(stalk.Beside(Down), TileID::MushroomTrees) && !IsActive(stalk.Beside(Down), TileID::MushroomGrass)) {
        return false;
    }
    // The top piece gets its picture once: setting frameX to kFramePitch makes this test fail at
    // the next framing, so the variant is not drawn again.
    if (!IsActive(stalk.Beside(Up), TileID::MushroomTrees) && stalk.tile.frameX() == 0) {
        const int variant = WorldGen::genRand().Next(3);
        stalk.tile.frameNumber(variant);
        stalk.tile.SetFrameXY(kFramePitch, variant * kFramePitch);
    }
    return true;
}

bool FrameCoral(const Decoration& coral) {
    const Tile floor = coral.Beside(Down);
    return !coral.Beside(Up).active() && floor.active() && Main::tileSolid[floor.type()] && coral.HasWholeFace(Down);
}

bool FrameDrip(const Decoration& drip) {
    const Tile ceiling = drip.Beside(Up);
    return ceiling.active() && drip.HasWholeFace(Up) && Main::tileSolid[ceiling.type()] &&
           !Main::tileSolidTop[ceiling.type()];
}

bool FrameBeachPile(const Decoration& pile) {
    return WorldGen::SolidTileAllowBottomSlope(pile.x, pile.y + 1);
}

bool FrameSeaOats(const Decoration& oats) {
    return FrameBeachPile(oats) && oats.Beside(Down).active() &&
           TileID::Sets::Conversion::Sand[oats.Beside(Down).type()];
}

// Returns true in every case, so a box needs no support. Boxes on both sides give 18, on the left
// alone 36, on the right alone 0, and on neither 54.
bool FramePlanterBox(const Decoration& box) {
    const bool left = Main::tileSolid[TileID::PlanterBox] && IsActive(box.Beside(Left), TileID::PlanterBox);
    const bool right = Main::tileSolid[TileID::PlanterBox] && IsActive(box.Beside(Right), TileID::PlanterBox);
    box.tile.frameX(left ? (right ? 18 : 36) : (right ? 0 : 54));
    return true;
}

bool FrameHangingDecoration(const Decoration& decoration) {
    // The first side that holds wins, so a floor goes before a wall and a ceiling comes last.
    for (const auto& [side, frameY] : {std::pair{Down, 0}, {Left, 54}, {Right, 36}, {Up, 18}}) {
        if (decoration.IsHeldBy(side)) {
            decoration.tile.frameY(frameY);
            return true;
        }
    }
    return false;
}

bool HoldsSwitchFromSide(const Decoration& lever, Side side) {
    const Tile support = lever.Beside(side);
    if (WorldGen::SolidOrSlopedTile(support) && !Main::tileNoAttach[support.type()] && !support.halfBrick() &&
        lever.HasWholeFace(side)) {
        return true;
    }
    // A trunk must fill three cells, from one above the lever to one below it; one or two are no
    // support.
    const auto isTrunk = [&](int dy) {
        const Tile cell = Main::tile(lever.x + kSideOffsets[side].X, lever.y + dy);
        return cell.active() && WorldGen::IsTreeType(cell.type());
    };
    return (support.active() && TileID::Sets::IsBeam[support.type()]) || (isTrunk(-1) && isTrunk(0) && isTrunk(1));
}

bool FrameSwitch(const Decoration& lever) {
    // Tries the floor, then the left, the right and last the wall behind, for which any wall will
    // do. With none of the four it returns false, and FrameDecoration kills the cell.
    const Tile floor = lever.Beside(Down);
    if (floor.nactive() && Main::tileSolid[floor.type()] && !Main::tileNoAttach[floor.type()] &&
        lever.HasWholeFace(Down)) {
        lever.tile.frameX(0);
    } else if (HoldsSwitchFromSide(lever, Left)) {
        lever.tile.frameX(18);
    } else if (HoldsSwitchFromSide(lever, Right)) {
        lever.tile.frameX(36);
    } else if (lever.tile.wall() != WallID::None) {
        lever.tile.frameX(54);
    } else {
        return false;
    }
    return true;
}

bool FrameExposedGem(const Decoration& gem) {
    // Drawn before a support is looked for, so each call takes one number from the stream whatever
    // it finds.
    const int variant = WorldGen::genRand().Next(3);
    for (int band = 0; band < kSideCount; ++band) {
        const Side side = kSupportOrder[band];
        const Tile support = gem.Beside(side);
        // HasWholeFace lets half blocks at the sides pass, so they are refused here, as are closed
        // doors.
        const bool poorWall =
            (side == Left || side == Right) && (support.halfBrick() || support.type() == TileID::ClosedDoor);
        if (gem.IsHeldBy(side) && !poorWall) {
            gem.MoveIntoBand(band, variant);
            return true;
        }
    }
    return false;
}

bool FrameLongMoss(const Decoration& moss) {
    const int variant = WorldGen::genRand().Next(3);
    for (int band = 0; band < kSideCount; ++band) {
        const Side side = kSupportOrder[band];
        const Tile support = moss.Beside(side);
        const int colour = support.active() ? WorldGen::GetTileMossColor(support.type()) : -1;
        // Moss at a side grows even from a slope; on a floor or ceiling the face must be whole.
        // The column follows the colour of the support at each framing, while the variant within
        // the band may stay.
        if (colour >= 0 && (side == Left || side == Right || moss.HasWholeFace(side))) {
            moss.tile.frameX(colour * kMossPitch);
            moss.MoveIntoBand(band, variant);
            return true;
        }
    }
    return false;
}

using Framer = bool (*)(const Decoration&);

Framer FramerOf(int type) {
    switch (type) {
    case TileID::MushroomTrees:
        return FrameMushroomStalk;
    case TileID::Coral:
        return FrameCoral;
    case TileID::WaterDrip:
    case TileID::LavaDrip:
    case TileID::HoneyDrip:
    case TileID::SandDrip:
        return FrameDrip;
    case TileID::BeachPiles:
        return FrameBeachPile;
    case TileID::SeaOats:
        return FrameSeaOats;
    case TileID::PlanterBox:
        return FramePlanterBox;
    case TileID::Crystals:
    case TileID::HolidayLights:
        return FrameHangingDecoration;
    case TileID::Switches:
        return FrameSwitch;
    case TileID::ExposedGems:
        return FrameExposedGem;
    case TileID::LongMoss:
        return FrameLongMoss;
    default:
        return nullptr;
    }
}

} // namespace

// True says that the type is one framed here, even if the cell has just been passed to KillTile,
// so it does not tell the caller that the decoration still stands.
bool FrameDecoration(int i, int j, Tile tile, int type) {
    const Framer frame = FramerOf(type);
    if (frame != nullptr && !frame({i, j, tile})) {
        WorldGen::KillTile(i, j);
    }
    return frame != nullptr;
}

} // namespace sod::Framing

// The result is an index into kMossKinds, the same for stone and brick of one colour.
// FrameLongMoss multiplies it by the pitch, so the order of that table decides the column on the
// sheet.
int sod::WorldGen::GetTileMossColor(int tileType) {
    for (int colour = 0; colour < kMossKinds.Length(); ++colour) {
        if (tileType == kMossKinds[colour].onStone || tileType == kMossKinds[colour].onBrick) {
            return colour;
        }
    }
    return -1;
}

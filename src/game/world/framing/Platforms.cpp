#include "game/world/framing/Neighbourhood.h"

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"

namespace sod::Framing {
namespace {

// Stairs, named for the way they run from left to right.
constexpr int kFalling = 1;
constexpr int kRising = 2;

/// What one end of a platform meets.
enum class End { Nothing, Platform, Block };

bool IsPlatform(Tile tile) {
    return tile.active() && TileID::Sets::Platforms[tile.type()];
}

End EndAt(Tile platform, Tile beside, Tile aboveBeside, int stairsAbove) {
    End end = End::Nothing;
    if (IsPlatform(beside)) {
        if (Main::tileSolid[platform.type()] && beside.halfBrick() == platform.halfBrick()) {
            end = End::Platform;
        }
    } else if (beside.active() && !platform.halfBrick() &&
               Main::tileSolid[Main::tileStone[beside.type()] ? TileID::Stone : beside.type()]) {
        end = End::Block;
    }
    const bool stairsLandHere =
        aboveBeside.active() && aboveBeside.type() == platform.type() && aboveBeside.slope() == stairsAbove;
    return end == End::Nothing && stairsLandHere ? End::Platform : end;
}

struct StairFrames {
    int intoLanding;
    int middle;
    int top;
    int bottom;
    int alone;
};

int StairFrameX(int i, int j, int slope) {
    const int downhill = slope == kFalling ? 1 : -1;
    const StairFrames frames =
        slope == kFalling ? StairFrames{468, 180, 396, 360, 432} : StairFrames{450, 144, 378, 342, 414};
    const Tile landing = Main::tile(i + downhill, j);
    if (IsPlatform(landing) && landing.slope() == 0 && !landing.halfBrick()) {
        return frames.intoLanding;
    }
    const Tile stepAbove = Main::tile(i - downhill, j - 1);
    const Tile stepBelow = Main::tile(i + downhill, j + 1);
    const bool heldAbove = Main::tile(i - downhill, j).active() ||
                           (TileID::Sets::Platforms[stepAbove.type()] && stepAbove.slope() == slope);
    const bool heldBelow = stepBelow.active() || (TileID::Sets::Platforms[stepBelow.type()] &&
                                                  stepBelow.slope() != (slope == kFalling ? kRising : kFalling));
    if (heldBelow) {
        return heldAbove ? frames.middle : frames.top;
    }
    return heldAbove ? frames.bottom : frames.alone;
}

int FlatFrameX(int i, int j, Tile platform) {
    End left = EndAt(platform, Main::tile(i - 1, j), Main::tile(i - 1, j - 1), kFalling);
    End right = EndAt(platform, Main::tile(i + 1, j), Main::tile(i + 1, j - 1), kRising);
    const bool stairsOnLeft = Main::tile(i - 1, j).slope() == kRising;
    const bool stairsOnRight = Main::tile(i + 1, j).slope() == kFalling;
    if (left == End::Platform && stairsOnLeft && right == End::Block) {
        right = End::Nothing;
    }
    if (right == End::Platform && stairsOnRight && left == End::Block) {
        left = End::Nothing;
    }

    if (left == End::Platform && right == End::Platform) {
        return stairsOnLeft ? (stairsOnRight ? 252 : 216) : (stairsOnRight ? 234 : 0);
    }
    if (left == End::Platform) {
        return right == End::Block ? 72 : stairsOnLeft ? 270 : 18;
    }
    if (right == End::Platform) {
        return left == End::Block ? 54 : stairsOnRight ? 288 : 36;
    }
    if (left == right) {
        return 90;
    }
    return left == End::Block ? 108 : 126;
}

} // namespace

void FramePlatform(int i, int j, Tile tile) {
    tile.frameX(tile.topSlope() ? StairFrameX(i, j, tile.slope()) : FlatFrameX(i, j, tile));
}

} // namespace sod::Framing

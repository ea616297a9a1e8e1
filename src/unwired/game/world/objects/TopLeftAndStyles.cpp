/*
 * Reads both frame values before x and y move, since they belong to the cell passed in.
 */
#include "unwired/game/world/objects/TopLeftAndStyles.h"

#include "game/world/objects/TileObjectData.h"

namespace sod::WorldGen {

Point GetTopLeftAndStyles(int& x, int& y, int w, int h, int frameXinc, int frameYinc) {
    const int frameX = Main::tile(x, y).frameX();
    const int frameY = Main::tile(x, y).frameY();
    // With w = 2 and frameXinc = 18, a frameX of 54 is cell 3: x moves back by 1 and the style
    // column is 1.
    x -= Mod(Div(frameX, frameXinc), w);
    y -= Mod(Div(frameY, frameYinc), h);
    return {Div(frameX, w * frameXinc), Div(frameY, h * frameYinc)};
}

} // namespace sod::WorldGen

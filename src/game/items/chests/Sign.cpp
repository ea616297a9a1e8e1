#include "game/items/chests/Sign.h"

#include "base/utils/PlainText.h"
#include "game/items/chests/SignPool.h"
#include "game/state/TileProperties.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kCellFrameSize = 18;

bool IsAt(const OptionalSlot<Sign>& sign, int x, int y) {
    return sign && sign->x == x && sign->y == y;
}

} // namespace

std::string Sign::ToString() const {
    return fmt::format("x{}\ty{}\t{}", x, y, text);
}

int Sign::ReadSign(int i, int j, bool CreateIfMissing) {
    const Tile cell = Main::tile(i, j);
    const int left = i - cell.frameX() / kCellFrameSize % 2;
    const int top = j - cell.frameY() / kCellFrameSize;
    if (!Main::tileSign[Main::tile(left, top).type()]) {
        KillSign(left, top);
        return -1;
    }
    for (int index = 0; index < maxSigns; ++index) {
        if (IsAt(Main::sign[index], left, top)) {
            return index;
        }
    }
    const int free = CreateIfMissing ? Main::sign.IndexOf(nullptr) : -1;
    if (free != -1) {
        Main::sign[free] = std::make_unique<Sign>(Sign{.x = left, .y = top});
    }
    return free;
}

void Sign::KillSign(int x, int y) {
    for (OptionalSlot<Sign>& sign : Main::sign) {
        if (IsAt(sign, x, y)) {
            sign.reset();
        }
    }
}

void Sign::TextSign(int i, std::string text) {
    OptionalSlot<Sign>& sign = Main::sign[i];
    const Tile cell = Main::tile(sign->x, sign->y);
    if (cell.active() && Main::tileSign[cell.type()]) {
        sign->text = Utils::Shorten(std::move(text), kLongestText);
    } else {
        sign.reset();
    }
}

} // namespace sod

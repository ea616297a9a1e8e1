#include "game/world/framing/BrokenCells.h"

#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/WorldGenFlags.h"

namespace sod::BrokenCells {
namespace {

/// By columns, so that a stalk or a trunk is one run.
std::set<std::pair<int, int>> noted;

} // namespace

void Note(int x, int y) {
    if (Main::NetHost() && !WorldGen::gen) {
        noted.emplace(x, y);
    }
}

void Send() {
    const auto cells = std::exchange(noted, {});
    for (auto first = cells.begin(); first != cells.end();) {
        const auto [x, top] = *first;
        int bottom = top;
        // Each run stays in one section, and goes to whoever has that.
        while (++first != cells.end() && *first == std::pair(x, bottom + 1) &&
               Netplay::GetSectionY(bottom + 1) == Netplay::GetSectionY(top)) {
            bottom++;
        }
        NetMessage::SendData(MessageID::TileSquare, -1, -1, {}, x, top, 1, bottom - top + 1);
    }
}

} // namespace sod::BrokenCells

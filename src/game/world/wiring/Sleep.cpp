#include "game/world/wiring/Sleep.h"

#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/items/CombatText.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

#include <unordered_set>

namespace sod::Wiring {
namespace {

/// How far somebody wakes at least, in cells, and the sides of the squares below.
constexpr int kNear = 100;

/// Where somebody has been.
std::set<std::pair<int, int>> visited;
/// For how long anybody has been there.
int ticksOfPlay = 0;
std::uint32_t lastTick = 0;
/// By index.
std::unordered_set<int> hazards;

bool IsHazard(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return (tile.liquid() > 0 && tile.lava() && !IsLavaDepth(y)) ||
           (tile.active() && IsAnyOf(tile.type(), {TileID::Explosives, TileID::InletPump, TileID::OutletPump}));
}

} // namespace

void WakeAround(Vector2 place) {
    const Point cell = place.ToTileCoordinates();
    visited.emplace(cell.X / kNear, cell.Y / kNear);
    ticksOfPlay += std::exchange(lastTick, Main::GameUpdateCount) == Main::GameUpdateCount ? 0 : 1;
}

bool IsAsleep(int x, int y) {
    for (const int column : {-1, 0, 1}) {
        for (const int row : {-1, 0, 1}) {
            if (visited.contains({x / kNear + column, y / kNear + row})) {
                return false;
            }
        }
    }
    return true;
}

void PutAllToSleep() {
    visited.clear();
    hazards.clear();
    ticksOfPlay = 0;
}

bool IsJustOpened() {
    constexpr int kTicks = 10 * 60 * 60;
    return ticksOfPlay < kTicks;
}

void NoteHazards() {
    for (int x = 0; x < TileData::Width(); x++) {
        for (int y = 0; y < TileData::Height(); y++) {
            if (IsHazard(x, y)) {
                hazards.insert(TileData::IndexOf(x, y));
            }
        }
    }
}

bool IsResting(int x, int y) {
    return IsJustOpened() && hazards.contains(TileData::IndexOf(x, y));
}

void Explain(const Player& player, Vector2 place, std::string_view key) {
    constexpr int kTicksBetween = 300;
    static std::array<std::uint32_t, Main::maxPlayers> dueAt{};
    const int slot = player.whoAmI;
    if (Main::GameUpdateCount < dueAt[slot]) {
        return;
    }
    dueAt[slot] = Main::GameUpdateCount + kTicksBetween;
    constexpr Color kYellow(255, 240, 20);
    if (Main::LogicClient() && slot == Main::myPlayer()) {
        CombatText::NewText({ToInt(place.X), ToInt(place.Y), 0, 0}, kYellow, Language::GetTextValue(key));
    } else {
        NetMessage::SendData(MessageID::CombatTextString, slot, -1, NetworkText::FromKey(std::string(key)),
                             ToInt(kYellow.PackedValue()), place.X, place.Y);
    }
}

void ExplainRest(int x, int y) {
    constexpr float kInSight = 50 * kTileSize;
    const Vector2 place = Point(x, y).ToWorldCoordinates();
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (const Player& player = Main::player[slot]; player.active && player.Distance(place) <= kInSight) {
            Explain(player, place, "Game.RestsAtFirst");
        }
    }
}

void NoteChange(int x, int y) {
    if (!hazards.empty() && !IsHazard(x, y)) {
        hazards.erase(TileData::IndexOf(x, y));
    }
}

bool IsLavaDepth(int y) {
    constexpr int kVaries = 100;
    return y >= (Main::rockLayer + Main::maxTilesY) / 2 - kVaries;
}

} // namespace sod::Wiring

#include "game/audio/music/Listener.h"

#include "content/ids/ItemID.h"
#include "content/ids/WallSets.h"
#include "game/entities/Item.h"
#include "game/state/BackdropStyles.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/OceanDepths.h"

namespace sod {
namespace {

constexpr int kRemixOutdoorsMargin = 350;
constexpr float kSmallWorldWidth = 4200;

double HalfAScreenBelow(double row) {
    return row * kTileSize + Main::screenHeight() / 2;
}

Vector2 ScreenCenter() {
    return Main::screenPosition() + Vector2(Main::screenWidth() / 2, Main::screenHeight() / 2);
}

int WallBehind(const Player& player) {
    const int x = ToInt(player.Center().X / kTileSize);
    const int y = ToInt(player.Center().Y / kTileSize);
    return WorldGen::InWorld(x, y) ? Main::tile(x, y).wall() : WallID::None;
}

} // namespace

Listener::Listener()
    : player(Main::LocalPlayer()), y(ToDouble(player.position.Y)), surfaceLine(HalfAScreenBelow(Main::worldSurface)),
      rockLine(HalfAScreenBelow(Main::rockLayer)) {}

bool Listener::InRockLayer() const {
    return y > Main::rockLayer * kTileSize;
}

bool Listener::InUnderworld() const {
    return y > Main::UnderworldLayer() * kTileSize;
}

bool Listener::InRemixOutdoors() const {
    return Main::remixWorld && InRockLayer() && y / kTileSize < Main::maxTilesY - kRemixOutdoorsMargin;
}

bool Listener::InSpace() const {
    const float worldSize = ToFloat(Main::maxTilesX) / kSmallWorldWidth;
    const float rowsBelowVacuum = ScreenCenter().Y / kTileSize - (65 + 10 * worldSize * worldSize);
    return ToDouble(rowsBelowVacuum) / (Main::worldSurface / 5) < 1;
}

bool Listener::InTown() const {
    return player.townNPCs > 2 && Main::sceneMetrics().ShadowCandleCount == 0 &&
           player.HeldItem().type != ItemID::ShadowCandle;
}

bool Listener::InTemple() const {
    return WallBehind(player) == WallID::LihzahrdBrickUnsafe;
}

bool Listener::InMushrooms() const {
    return (Main::bgStyle() == Main::BackdropStyle::Mushroom && AboveSurface()) ||
           Main::undergroundBackground() == Main::UndergroundStyle::Mushroom;
}

bool Listener::InCorruption() const {
    const SceneMetrics& scene = Main::sceneMetrics();
    return player.ZoneCorrupt() && !(player.ZoneCrimson() && scene.BloodTileCount > scene.EvilTileCount);
}

bool Listener::AtOcean() const {
    return WorldGen::oceanDepths(ToInt(ScreenCenter().X / kTileSize), ToInt(ScreenCenter().Y / kTileSize));
}

bool Listener::BehindDesertWall() const {
    const int wall = WallBehind(player);
    return WallID::Sets::Conversion::Sandstone[wall] || WallID::Sets::Conversion::HardenedSand[wall];
}

bool Listener::UnderRemixBloodMoon() const {
    if (!Main::remixWorld || !Main::bloodMoon) {
        return false;
    }
    if (!InUnderworld()) {
        return InRockLayer() && !player.ZoneCrimson() && !player.ZoneCorrupt();
    }
    const double column = ToDouble(player.Center().X / kTileSize);
    return column > 0.37 * Main::maxTilesX + 50 && column < 0.63 * Main::maxTilesX;
}

bool Listener::HearsMoonEvents() const {
    return Main::remixWorld || ToDouble(Main::screenPosition().Y / kTileSize) < Main::worldSurface + 10;
}

} // namespace sod

/*
 * Stamps the cells that moving players touch with the current tick and the direction of movement,
 * and turns a stamp back into an age on request. Update advances the clock and then scans players,
 * so a cell stamped in this tick reads as age 0 until the next one. Lookups and stamps wrap the
 * same way, so both depend on the size set by SetSize.
 */
#include "render/tiles/WindGrid.h"

#include "base/utils/Geometry.h"
#include "content/ids/Limits.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/camera/Camera.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/UserSettings.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {

void WindGrid::SetSize(int targetWidth, int targetHeight) {
    // Each side grows by itself: a 100 by 50 grid asked for 80 by 60 becomes 100 by 60.
    if (targetWidth > _grid.Width() || targetHeight > _grid.Height()) {
        _grid = Array2D<WindCoord>(Max(_grid.Width(), targetWidth), Max(_grid.Height(), targetHeight));
    }
}

void WindGrid::Update() {
    // The clock runs even with the sway turned off, so old pushes still run out.
    _gameTime++;
    if (Main::SettingsEnabled_TilesSwayInWind()) {
        ScanPlayers();
    }
}

void WindGrid::SetWindTime(int tileX, int tileY, int directionX, int directionY) {
    // With a width of 100, columns 5 and 105 share an entry. Coordinates must not be negative,
    // because % would keep the sign and index outside the grid.
    _grid(tileX % _grid.Width(), tileY % _grid.Height()) = {_gameTime, directionX, directionY};
}

WindGrid::Push WindGrid::GetWindTime(int tileX, int tileY, int timeThreshold) const {
    const WindCoord& cell = _grid(tileX % _grid.Width(), tileY % _grid.Height());
    const int age = _gameTime - cell.Time;
    // With a threshold of 30, a stamp 30 ticks old gives 30 and one 31 ticks old gives 0. The
    // directions are returned even then, so callers must go by the age.
    return {age > timeThreshold ? 0 : age, cell.DirectionX, cell.DirectionY};
}

void WindGrid::ScanPlayers() {
    // A client scans every player slot, a host none, and otherwise only local users outside the
    // game menu count.
    if (Main::NetClient()) {
        for (int index = 0; index < Main::maxPlayers; index++) {
            ScanPlayer(index);
        }
    } else if (!Main::NetHost()) {
        for (const std::shared_ptr<LocalUser>& user : UserManagement::LocalUsers) {
            if (!user->GameState->gameMenu) {
                ScanPlayer(user->GameState->myPlayer);
            }
        }
    }
}

void WindGrid::ScanPlayer(int i) {
    const Player& player = Main::player[i];
    // NaN compares unequal to zero, so it needs a test of its own. A player at rest adds no
    // stamps, which lets the earlier ones age.
    if (!player.active || player.dead || player.velocity == Vector2::Zero || player.velocity.HasNaNs()) {
        return;
    }
    const Camera& camera = Main::camera();
    if (!player.Hitbox().Intersects(Utils::CenteredRectangle(camera.Center(), camera.UnscaledSize()))) {
        return;
    }

    points.Clear();
    Collision::GetTilesIn(player.TopLeft(), player.BottomRight(), points);
    for (const Point cell : points) {
        SetWindTime(cell.X, cell.Y, SignOf(player.velocity.X), SignOf(player.velocity.Y));
    }
}

} // namespace sod

#pragma once

#include "content/ids/TileID.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/TileUse.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "support/RunningGame.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {

/// A player who stands still on a stone floor and is driven by the cursor and the two buttons alone. Cells are given
/// from the one the player's feet are in, so row 1 is the floor.
class PlayerAtWork : public testing::Test {
protected:
    static constexpr int kX = 60;
    static constexpr int kY = 60;

    PlayerAtWork() {
        SmallWorld::Fill(kX - 20, kY + 1, 40, 3, TileID::Stone);
        Main::maxActivePlayers = 1;
        player.active = true;
        player.whoAmI = Main::myPlayer();
        player.SetBottom({kX * 16 + 8, kY * 16 + 16});
        Tick();
    }

    static Tile At(int dx, int dy) { return Main::tile(kX + dx, kY + dy); }
    static bool Holds(int dx, int dy, int type) { return At(dx, dy).active() && At(dx, dy).type() == type; }
    static void Put(int dx, int dy, int type) { SmallWorld::Fill(kX + dx, kY + dy, 1, 1, type); }

    static void Aim(int dx, int dy) {
        Player::tileTargetX() = kX + dx;
        Player::tileTargetY() = kY + dy;
        Main::mouseX() = (kX + dx) * 16 + 8 - ToInt(Main::screenPosition().X);
        Main::mouseY() = (kY + dy) * 16 + 8 - ToInt(Main::screenPosition().Y);
    }

    static int CountDropped(int type) {
        int count = 0;
        for (const Item& item : Main::item) {
            count += item.active && item.type == type ? item.stack : 0;
        }
        return count;
    }

    Item& Give(int slot, int type, int stack = 1) {
        player.inventory[slot].SetDefaults(type);
        player.inventory[slot].stack = stack;
        return player.inventory[slot];
    }

    Item& Hold(int type, int stack = 1) { return Give(player.selectedItem, type, stack); }

    /// The steps of the player's update that deal with items and tiles, in their order.
    void Tick(bool use = false, bool interact = false) {
        Main::blockMouse = Main::HasInteractibleObjectThatIsNotATile = false;
        player.controlUseItem = use;
        player.controlUseTile = interact;
        player.cursorItemIconEnabled = false;
        player.ItemCheck_ManageRightClickFeatures();
        player.HandleBeingInChestRange();
        player.LookForTileInteractions();
        player.ItemCheckWrapped(player.whoAmI);
        UpdateReleaseUseTile(player);
        Main::mouseRightRelease() = !interact;
    }

    /// Presses the use button for a moment and waits for the use to end.
    void Click(int dx, int dy) {
        Aim(dx, dy);
        Tick(true);
        do {
            Tick();
        } while (player.itemAnimation > 0 || player.itemTime > 0);
    }

    void Interact(int dx, int dy) {
        Aim(dx, dy);
        Tick(false, true);
        Tick();
    }

    SmallWorld world{160, 400};
    RunningGame game; ///< Chests and wiring tools reach into the local user's interface.
    Player& player = Main::LocalPlayer();
};

} // namespace sod

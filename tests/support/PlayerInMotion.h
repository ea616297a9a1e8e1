#pragma once

#include "content/ids/TileID.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/player/simulation/SeatsAndBeds.h"
#include "game/state/FrameState.h"
#include "interface/core/GUIInstance.h"
#include "support/GuiStage.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {

/// The local player on a stone floor, run through whole ticks and driven by the input triggers alone. Cells are given
/// from the one the player's feet start in, so row 1 is the floor.
class PlayerInMotion : public testing::Test {
protected:
    using Keys = std::initializer_list<TriggerNames>;
    using enum TriggerNames;

    static constexpr int kX = 200;
    static constexpr int kY = 200;

    PlayerInMotion() {
        SmallWorld::Fill(0, kY + 1, Main::maxTilesX, 3, TileID::Stone);
        Main::maxActivePlayers = 1;
        Main::spawnTileX() = kX;
        Main::spawnTileY() = kY + 1;
        player.active = true;
        player.name = "Tester";
        PlaceAt(0, 0);
        Run(2);
    }

    static Tile At(int dx, int dy) { return Main::tile(kX + dx, kY + dy); }
    static void Fill(int dx, int dy, int width, int height, int type) {
        SmallWorld::Fill(kX + dx, kY + dy, width, height, type);
    }

    void PlaceAt(int dx, int dy) {
        player.SetBottom({(kX + dx) * 16 + 8, (kY + dy + 1) * 16});
        player.velocity = Vector2::Zero;
        player.fallStart = ToInt(player.position.Y / 16);
    }

    /// How far the feet are above the floor, in pixels.
    float Height() const { return (kY + 1) * 16 - player.Bottom().Y; }

    void Run(int ticks, Keys held = {}) {
        for (int i = 0; i < ticks; i++) {
            TriggersSet& triggers = PlayerInput::Triggers().Current;
            triggers.Reset();
            for (const TriggerNames key : held) {
                triggers[key] = true;
            }
            Main::sittingManager.ClearPlayerAnchors();
            Main::sleepingManager.ClearPlayerAnchors();
            player.Update(Main::myPlayer());
        }
    }

    /// Runs until the condition holds and gives the ticks it took, or -1.
    int RunUntil(const std::function<bool()>& done, Keys held = {}, int limit = 5000) {
        for (int ticks = 1; ticks <= limit; ticks++) {
            Run(1, held);
            if (done()) {
                return ticks;
            }
        }
        return -1;
    }

    GuiStage stage;
    SmallWorld world{400, 600};
    ScopedValue<bool> focus{Main::hasFocus, true};
    Player& player = Main::LocalPlayer();
};

} // namespace sod

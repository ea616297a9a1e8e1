#include "framework/runner/Game.h"
#include "framework/services/NetMode.h"
#include "game/chat/EmoteBubble.h"
#include "game/chat/WorldUIAnchor.h"
#include "game/entities/PlayerPool.h"
#include "support/BootedGame.h"

namespace sod {
namespace {

TEST(ServerTick, EmotesEndThoughNobodySeesThemThere) {
    BootedGame game;
    const ScopedValue server(Main::dedServ, true);
    EmoteBubble::NewBubble(1, WorldUIAnchor(Main::player[0]), 2);
    game.Step(2);
    EXPECT_TRUE(EmoteBubble::All().empty());
}

} // namespace
} // namespace sod

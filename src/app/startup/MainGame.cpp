#include "app/startup/MainGame.h"

#include "app/startup/Program.h"
#include "app/startup/Startup.h"
#include "base/core/Clock.h"
#include "framework/content/ContentManager.h"
#include "framework/runner/Game.h"
#include "framework/runner/GameTime.h"
#include "framework/services/NetMode.h"
#include "game/state/GameRandom.h"
#include "game/state/GameplayUpdates.h"
#include "render/scene/Frame.h"

namespace sod {

MainGame::MainGame() {
    Main::instance = this;
    Main::UnpausedUpdateSeed = static_cast<std::uint64_t>(Clock::DefaultSeed());
    Main::TileFrameSeed = static_cast<std::uint64_t>(Clock::DefaultSeed());
    if (Main::dedServ) {
        return;
    }
    Main::graphics = &_graphics.emplace(*this);
    Content().RootDirectory = "Content";
}

MainGame::~MainGame() {
    Main::instance = nullptr;
    Main::graphics = nullptr;
}

void MainGame::Initialize() {
    Program::CheckContent();
    Main::Initialize();
    if (!Main::dedServ) {
        Game::Initialize();
    }
}

void MainGame::LoadContent() {
    Main::LoadContent();
}

void MainGame::Update(const GameTime& gameTime) {
    Main::Update(gameTime);
}

void MainGame::Draw(const GameTime& gameTime) {
    Main::Draw(gameTime);
}

} // namespace sod

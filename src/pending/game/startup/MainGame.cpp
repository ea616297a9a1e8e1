/*
 * Defines the game's life-cycle hooks: construction, initialising, loading, updating, drawing and
 * unloading. The hooks share no state here, and the GameTime arguments are not read.
 */
#include "game/startup/MainGame.h"

namespace sod {

MainGame::MainGame() {
    Pending();
}

void MainGame::Initialize() {
    Pending();
}

void MainGame::LoadContent() {
    Pending();
}

void MainGame::UnloadContent() {
    Pending();
}

void MainGame::Update(const GameTime&) {
    Pending();
}

void MainGame::Draw(const GameTime&) {
    Pending();
}

} // namespace sod

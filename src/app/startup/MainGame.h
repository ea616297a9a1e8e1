#pragma once

#include "framework/runner/Game.h"

namespace sod {

/// Forwards the framework's callbacks to `Main`.
class MainGame final : public Game {
public:
    MainGame();
    ~MainGame() override;

    void Initialize() override;
    void LoadContent() override;
    void Update(const GameTime& gameTime) override;
    void Draw(const GameTime& gameTime) override;

private:
    std::optional<GraphicsDeviceManager> _graphics;
};

} // namespace sod

// A graphics device, the game's batches and a screen, for tests that draw without running the game.
#pragma once

#include "engine/graphics/Graphics.h"
#include "framework/graphics/GraphicsDevice.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

/// A quad as the engine received it.
struct DrawnQuad {
    /// Clockwise from the top left, placed on the screen.
    std::array<engine::Vertex, 4> corners;
    const engine::Material* material;
    /// The number of its draw call within the frame.
    int call;

    Vector2 TopLeft() const { return {corners[0].x, corners[0].y}; }
    Vector2 BottomRight() const { return {corners[2].x, corners[2].y}; }
};

/// Sets up `Main::spriteBatch` and its kin, the effects and the first user's cameras at one virtual pixel to a real
/// one. It brings a fresh local user, who is past the menus.
class DrawingStage {
public:
    explicit DrawingStage(int width = 64, int height = 64);
    ~DrawingStage();

    /// Runs `draw` as the game's drawing of one frame, and has the cameras render it.
    void Frame(const std::function<void()>& draw);
    /// The same with the main batch begun and ended around `draw`.
    void Sprites(const std::function<void(SpriteBatch&)>& draw);
    /// The quads of the last frame, in the order they were drawn.
    static std::vector<DrawnQuad> Quads();

    /// A texture of the given pixels, the top row first.
    static std::shared_ptr<Texture2D> Picture(int width, const std::vector<Color>& pixels);
    static std::shared_ptr<Texture2D> Solid(int width, int height, Color color = Color::White);
    /// Has "A" (a solid 4 by 6 block, advancing 5), "i" (1 by 6, bearings -1 and 2) and "é"; lines are 8 apart.
    static SpriteFont BlockFont();

    GraphicsDevice device;

private:
    int _width;
    int _height;
    LocalUserGameState _user;
    UserStateScope _scope{_user};
};

} // namespace sod

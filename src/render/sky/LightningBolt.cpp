/*
 * Draws a jagged bolt out of small rectangles while the lightning is bright enough. Each stroke
 * gets a number that seeds the bolt's random rolls, so every frame of a stroke rebuilds the same
 * shape without storing it, as long as the screen and horizon stay the same.
 */
#include "render/sky/LightningBolt.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"

namespace sod::Main {
namespace {

constexpr int kStep = 4;

/// Every bolt is drawn anew from its number.
class Bolt {
public:
    Bolt(unsigned number, Color color) : _seed(number * 2654435761u + 12345), _color(color) {}

    /// Runs down in steps, leaning to one side or the other. A branch is thinner, and has none of its own.
    void Draw(int x, int top, int bottom, int lean, bool isBranch) {
        int untilFork = 8 + Roll(10);
        for (int y = top; y < bottom; y += kStep) {
            const int turn = Roll(5);
            const int next = x + (turn == 0 ? -2 : turn == 1 ? 2 : turn == 2 ? lean : 0) * kStep;
            const int width = isBranch ? kStep / 2 : kStep;
            // The rectangle spans the sideways step too, so the pieces join: from 100 to 108 the
            // trunk's piece is 8 + 4 = 12 wide.
            spriteBatch->Draw(TextureAssets::MagicPixel.Value(),
                              Rectangle(Min(x, next), y, Abs(next - x) + width, kStep), Rectangle(0, 0, 1, 1),
                              isBranch ? _color * 0.7f : _color);
            x = next;
            if (!isBranch && --untilFork == 0) {
                untilFork = 10 + Roll(14);
                const int side = Roll(2) == 0 ? -1 : 1;
                Draw(x, y + kStep, Min(y + (10 + Roll(16)) * kStep, bottom), side, true);
            }
        }
    }

    int Roll(unsigned limit) {
        _seed = _seed * 1664525u + 1013904223u;
        return static_cast<int>((_seed >> 16) % limit);
    }

private:
    unsigned _seed;
    Color _color;
};

} // namespace

void DrawLightningBolt(int horizon) {
    static unsigned strokes = 0;
    static float before = 0;
    if (before <= 0 && lightning > 0) {
        strokes++;
    }
    // This must come before the early return, or the end of a stroke could go unnoticed and the
    // next would reuse its shape.
    before = lightning;

    constexpr float kFaint = 0.25f;
    if (lightning < kFaint || gameMenu()) {
        return;
    }
    Bolt bolt(strokes, Color(240, 244, 255) * Min(lightning * atmo, 1.0f));
    // The bolt starts within the middle four fifths of the screen. Max keeps the limit above 0,
    // since Roll divides by it.
    const int x = screenWidth() / 10 + bolt.Roll(static_cast<unsigned>(Max(screenWidth() * 8 / 10, 1)));
    bolt.Draw(x, 0, Min(horizon, screenHeight()), bolt.Roll(2) == 0 ? -1 : 1, false);
}

} // namespace sod::Main

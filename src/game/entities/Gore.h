#pragma once

#include "base/core/SharedValue.h"
#include "content/assets/SpriteFrame.h"

namespace sod {

/// A loose piece with a texture of its own: remains, leaves, smoke and drips.
class Gore {
public:
    /// The index that stands for no gore.
    static constexpr int Refused = 600;
    /// How long sticky gore lies before it fades; it follows the graphics quality.
    static inline int goreTime = 600;

    bool active = false;
    int type = 0;
    Vector2 position{};
    Vector2 velocity{};
    float rotation = 0;
    float scale = 0;
    int alpha = 0;
    float light = 0;
    /// It comes to rest on tiles.
    bool sticky = true;
    int timeLeft = ReadShared(goreTime);
    bool behindTiles = false;
    uint8_t frameCounter = 0;
    SpriteFrame Frame{1, 1};
    /// The one local player who sees it, or -1 for all.
    int PlayerOnly = -1;

    // The current row of the sheet, and how many it has.
    uint8_t frame() const { return Frame.CurrentRow; }
    void SetFrame(uint8_t row) { Frame.CurrentRow = row; }
    uint8_t numFrames() const { return Frame.RowCount; }
    void SetNumFrames(uint8_t rows);
    float Width() const;
    float Height() const;
    Rectangle AABBRectangle() const;

    /// Returns the index in `Main::gore`, or `Refused`.
    static int NewGore(Vector2 Position, Vector2 Velocity, int Type, float Scale = 1);
    static Gore& NewGoreDirect(Vector2 Position, Vector2 Velocity, int Type, float Scale = 1);
    static Gore& NewGorePerfect(Vector2 Position, Vector2 Velocity, int Type, float Scale = 1);
    void Update();
    Color GetAlpha(Color newColor) const;
    bool DeactivateIfOutsideOfWorld();
};

} // namespace sod

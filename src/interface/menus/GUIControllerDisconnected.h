#pragma once

/// Covers the game on a console whose user has lost their pad, and has no other to take up.

namespace sod {

class GUIControllerDisconnected {
public:
    /// Between batches.
    void Draw();

private:
    float statusScale = 1;
};

} // namespace sod

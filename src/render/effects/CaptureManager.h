#pragma once

namespace sod {

class SpriteBatch;

class CaptureManager {
public:
    static CaptureManager& Instance();
    bool IsCapturing() const;
    /// Camera mode.
    bool Active() const;
    void SetActive(bool active);
    /// Lets the wheel act on the camera tool.
    void Scrolling();
    void DrawTick();
    void Update();
    void Draw(SpriteBatch& spriteBatch);
};

} // namespace sod

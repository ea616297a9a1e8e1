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
    void DrawTick();
    void Update();
    void Draw(SpriteBatch& spriteBatch);
};

} // namespace sod

#pragma once

namespace sod {

class SpriteBatch;
struct CaptureSettings;

/// Camera mode, and the pictures that it takes. Its key is the first user's, for whom alone it is ever open: the others
/// on a shared screen play on.
class CaptureManager {
public:
    static CaptureManager& Instance();
    ~CaptureManager();

    /// Camera mode is open.
    bool Active() const;
    void SetActive(bool active);
    bool UsingMap() const;
    /// Lets the wheel act on the camera tool.
    void Scrolling();
    void Update();
    void Draw(SpriteBatch& spriteBatch);
    /// Ends the mode, with the picture that is being taken and the frame that was being chosen.
    void PutAway();

    /// Starts on a picture, which takes some frames. The world stands still meanwhile.
    void Capture(CaptureSettings settings);
    bool IsCapturing() const;
    /// From 0 to 1.
    float GetProgress() const;
    /// Once a frame, before anything is drawn.
    void DrawTick();

private:
    struct Parts;

    CaptureManager();
    void End(const std::string& message);

    std::unique_ptr<Parts> _parts;
};

namespace Main {

/// Keeps camera mode from opening.
inline bool CaptureModeDisabled = false;

} // namespace Main

} // namespace sod

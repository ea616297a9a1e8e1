// The tool that takes pictures of the world.
#pragma once

#include "interface/core/GUIInputRegionManager.h"
#include "render/scene/CaptureBiome.h"

namespace sod {

class SpriteBatch;
struct CaptureSettings;

/// What the player chose for the next picture.
struct CaptureOptions {
    bool PackImage = true;
    bool IncludeEntities = true;
    bool TransparentBackground = false;
    int BiomeChoiceIndex = CaptureBiome::AutomatedForPlayer;
};

/// The row of buttons and the three modes behind it: pinning the corners of the area, dragging its sides, and choosing
/// how the picture is to look.
class CaptureInterface {
public:
    /// One way of using the mouse while camera mode is open.
    class CaptureInterfaceMode {
    public:
        virtual ~CaptureInterfaceMode() = default;
        virtual void Update() = 0;
        virtual void Draw(SpriteBatch& spriteBatch) = 0;
        virtual void ToggleActive(bool /*tickedOn*/) {}
        virtual bool UsingMap() const = 0;

        bool Selected = false;
    };

    CaptureInterface();
    ~CaptureInterface();

    void Update();
    void Draw(SpriteBatch& spriteBatch);
    void ToggleCamera(bool on);
    /// Closes the mode at once, whatever it is doing.
    void PutAway();
    void Scrolling();
    bool UsingMap() const;

    /// Takes a picture of what is on the screen.
    static void QuickScreenshot();
    /// Fades the screen out; the picture is taken behind the black.
    static void StartCamera(CaptureSettings settings);
    static void EndCamera();
    /// Forgets the frame that was being chosen.
    static void ResetFocus();

    /// The marked area, both corners included.
    static Rectangle GetArea();
    /// Keeps the corners where the world can be seen.
    static void ConstraintPoints();
    /// Keeps a tile at least `fluff` tiles inside the world.
    static Point PointWorldClamp(Point point, int fluff);
    /// The tile that the full-screen map shows at a point of the screen, and the reverse.
    static std::optional<Point> MapPointToTile(Vector2 point);
    static std::optional<Vector2> TileToMapPoint(Point tile);

    bool Active = false;

    static inline CaptureOptions Options;
    /// The mode has just been opened by a press that is still held.
    static inline bool JustActivated = false;
    static inline std::optional<Point> EdgeA;
    static inline std::optional<Point> EdgeB;
    /// A picture is being taken.
    static inline bool CameraLock = false;

private:
    void UpdateCamera();
    bool UpdateButtons();
    void Press(int button);
    void SelectMode(int mode);
    void DrawButtons(SpriteBatch& spriteBatch) const;
    void DrawTip() const;
    std::string ButtonText(int button) const;
    bool IsButtonDisabled(int button) const;
    void DrawCameraLock(SpriteBatch& spriteBatch) const;

    std::array<std::unique_ptr<CaptureInterfaceMode>, 3> Modes;
    /// Keeps the pointer from the rest of the interface while the mode is open.
    GUIInputRegionManager::Interceptor _interceptor;
    bool KeyToggleActiveHeld = false;
    int SelectedMode = 0;
    int HoveredMode = -1;
};

} // namespace sod

#pragma once

#include <memory>
#include <string_view>

#include "engine/Screen.h"
#include "framework/platform/users/PlatformUser.h"

namespace sod {

class ControllerActionManager;
class ControllerDevice;
class CursorManager;
class FileManager;
class FilterManager;
class GUIInputRegionManager;
class GUIInstance;
class InterfaceProfile_Layout;
class IPlatformAwardNotifier;
class LiquidRenderer;
class LocalUserGameState;
class MPSessionManager;
class OverlayManager;
class PersistentUserData;
class SkyManager;
class XNAUICameraSettings;
class XNAUIInputLayer;
class XNAWorldCameraSettings;
struct LocalUserXNAState;

namespace engine {
class Camera;
}

/// Everything that differs between the up to four people who share the device. Code never takes a user as an
/// argument: one is made current first, by `LoadState` on the main thread and `LoadThreadstate` on a worker.
class LocalUser {
public:
    /// The user last made current on the main thread.
    static inline LocalUser* Active = nullptr;

    /// Leaves the new user's managers current. Any user but the primary one is also made ready for play.
    LocalUser(int userIndex, PlatformUser userId);
    LocalUser(const LocalUser&) = delete;
    LocalUser& operator=(const LocalUser&) = delete;
    ~LocalUser();

    /// Makes the user current and its game state ready for play.
    void SetupState();
    /// Main thread: makes the user current. Allocates nothing.
    void LoadState();
    /// Makes the user's game state and files, and nothing else, current on the calling thread.
    void LoadThreadstate();
    /// Makes the primary user current.
    static void UnloadState();

    /// A file that cannot be read is logged, copied aside, and leaves an empty record.
    void LoadPersistantData();
    void SavePersistantData();
    /// The AES key, and vector, of the user's enciphered files: the stored setting "LocalUserKey", or its default.
    static std::array<std::uint8_t, 16> _cryptoKey();

    /// The user's part of the screen, in fractions from its bottom-left corner.
    void SetViewportRegion(Rect region);

    /// Null if there is no such camera.
    static engine::Camera* GetCamera(std::string_view name);
    /// For user numbers 2 to 4; null for any other.
    static engine::Camera* GetWorldCamera(int userNumber);
    static engine::Camera* GetUICamera(int userNumber);

    /// 0 for the primary user; also the slot of the user's player.
    int UserIndex;
    PlatformUser UserId;
    bool usingKeyboardMouse = false;
    std::shared_ptr<ControllerDevice> ActiveController;

    // The state and the managers come before the interface, which uses them until it is destroyed.
    std::unique_ptr<LocalUserGameState> GameState;
    std::unique_ptr<LocalUserXNAState> XNAState;
    std::unique_ptr<FileManager> fileManager;
    std::unique_ptr<sod::PersistentUserData> PersistentUserData;
    std::unique_ptr<IPlatformAwardNotifier> PlatformAwards;
    std::unique_ptr<sod::SkyManager> SkyManager;
    std::unique_ptr<sod::FilterManager> FilterManager;
    std::unique_ptr<sod::OverlayManager> OverlayManager;
    std::unique_ptr<CursorManager> cursorManager;
    std::unique_ptr<ControllerActionManager> controllerActionManager;
    std::unique_ptr<GUIInputRegionManager> guiInputRegionManager;
    std::unique_ptr<MPSessionManager> mpSessionManager;
    std::unique_ptr<LiquidRenderer> liquidRenderer;
    std::unique_ptr<XNAUIInputLayer> xnaUIInputLayer;
    std::unique_ptr<sod::GUIInstance> GUIInstance;
    /// For the full screen, the split screen and touch.
    Array<std::shared_ptr<InterfaceProfile_Layout>, 3> CustomProfiles;
    std::shared_ptr<XNAUICameraSettings> UICameraSettings;
    std::shared_ptr<XNAWorldCameraSettings> WorldCameraSettings;

private:
    void CreateManagers();
    void CreateCameras();
};

} // namespace sod

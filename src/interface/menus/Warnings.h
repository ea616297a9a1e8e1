#pragma once

// Popups that take the place of every screen of the front end while they are raised. The guards among them run an
// action at once if the device can afford it, and otherwise hold it back.

#include "interface/menus/saves/SaveListNavigators.h"

namespace sod {

class GUIResourceWarning {
public:
    using Continuation = std::function<void()>;

    bool WarningDisplayed = false;

protected:
    void RunOrRaise(bool affordable, Continuation continueAction);
    /// Without a `continueKey` the action can only be dropped.
    template <class Layout>
    void DrawWarning(Layout& layout, std::string_view message, const char* continueKey);
    void Dismiss();

private:
    Continuation ContinueCallback;
    Array<float, 3> _scales{};
};

class GUILowDiskSpacePopup : public GUIResourceWarning {
public:
    static constexpr std::int64_t kRequiredBytes = 50 * 1024 * 1024;

    /// The free bytes where the saves are; enough, if that cannot be told.
    static std::int64_t DiskSpace();

    void CheckDiskSpace(Continuation continueAction);
    void Draw();

    /// The warning may be ignored.
    bool DisableWarnings = false;
};

class GUILowMemoryPopup : public GUIResourceWarning {
public:
    enum class MemoryAction { Host, PlayLarge, GenerateLarge };

    /// In megabytes.
    static int DeviceMemory();
    static bool HasAmpleMemory() { return DeviceMemory() > 1024; }

    void CheckMemoryAction(MemoryAction action, Continuation continueAction);
    void Draw();

    /// The warning may be ignored.
    bool DisableWarnings = false;
    MemoryAction CurrentWarning = MemoryAction::Host;
};

/// About the map and the screen effects.
class GUILowMemorySetttings : public GUIResourceWarning {
public:
    void CheckMemorySettings(Continuation continueAction);
    void Draw();
};

/// Journey characters play only journey worlds, and all others only other worlds.
class GUIPlayerAndGameModeMismatch {
public:
    /// True, with the popup raised, when the two do not go together.
    bool CheckMismatch(int playerGameMode, int worldGameMode);
    void Draw();
    void Back();

    bool WarningDisplayed = false;

private:
    std::string messageText;
    float statusScale = 0;
    float backScale = 0;
    GUIControllerPlayerAndGameModeMistmatch _inputController;
};

} // namespace sod

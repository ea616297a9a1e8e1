#pragma once

#include <string>

#include "framework/platform/QelPlatform.h"

namespace sod {

/// A simulated platform user.
struct QelEditorProfile {
    /// Matched against a local user's platform player id.
    std::string Name;
    std::string RootFolder;
    bool HasMultiplayerPermission = false;
    bool HasChatPermission = false;
    bool HasUGCPermission = false;
};

/// The switches with which a developer simulates platform conditions. The last one created is in force.
class QelPlatformEditorData {
public:
    static inline QelPlatformEditorData* Instance = nullptr;

    QelPlatformEditorData() { Instance = this; }
    QelPlatformEditorData(const QelPlatformEditorData&) = delete;
    QelPlatformEditorData& operator=(const QelPlatformEditorData&) = delete;
    ~QelPlatformEditorData();

    /// `Instance` in the engine's editor mode; otherwise null, and the real platform answers.
    static QelPlatformEditorData* InForce();

    /// The initial profile if one is named, otherwise the one last set, or null.
    QelEditorProfile* ActiveProfile();
    void SetActiveProfile(QelEditorProfile* profile) { _activeProfile = profile; }

    bool ForcePlatform = false;
    QelPlatformType ForcedPlatform = QelPlatformType::None;
    bool EditorHasMultiplayerPermission = false;
    bool EditorHasChatPermission = false;
    bool EditorHasUGCPermission = false;
    bool EditorHasPlatformFriends = false;
    bool EditorForceControllerDisconnected = false;
    bool EditorForceSplitScreenProfile = false;
    bool EditorSwitchedDocked = false;
    bool EditorSwitchJoyCon = false;
    bool EditorMouseAsTouch = false;
    bool EditorIsChromebook = false;
    /// The active profile's permissions hold, not the three above.
    bool UseProfiles = false;
    bool ValidateSetup = false;
    int InitialEditorProfile = -1;
    List<QelEditorProfile> EditorProfiles;

private:
    QelEditorProfile* _activeProfile = nullptr;
};

} // namespace sod

/*
 * Keeps track of which set of simulated conditions is in force and which profile it uses.
 */
#include "framework/platform/QelPlatformEditorData.h"

#include "engine/Application.h"

namespace sod {

QelPlatformEditorData::~QelPlatformEditorData() {
    // An older object destroyed after a newer one took over must leave the newer one in force.
    if (Instance == this) {
        Instance = nullptr;
    }
}

QelPlatformEditorData* QelPlatformEditorData::InForce() {
    return engine::Application::isEditor ? Instance : nullptr;
}

QelEditorProfile* QelPlatformEditorData::ActiveProfile() {
    if (EditorProfiles.IndexInRange(InitialEditorProfile)) {
        // Points into the list, so the list must not be reallocated while the pointer is in use.
        _activeProfile = &EditorProfiles[InitialEditorProfile];
    }
    return _activeProfile;
}

} // namespace sod

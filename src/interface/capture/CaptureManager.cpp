/*
 * Owns the camera tool and the picture in progress, and stands between them and the rest of the
 * game. The tool calls Capture once the screen is going black; DrawTick then draws the picture a
 * few pieces at a time until it is done or fails. Both outcomes go through End, which lets the
 * screen come back.
 */
#include "game/state/CaptureManager.h"

#include "base/core/Clock.h"
#include "content/localization/Language.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/services/FileUtilities.h"
#include "game/chat/ChatHelper.h"
#include "interface/capture/CaptureInterface.h"
#include "interface/capture/CapturePicture.h"

namespace sod {

// Defined here so that the class's header needs neither of these two types.
struct CaptureManager::Parts {
    CaptureInterface camera;
    /// The picture being taken.
    std::unique_ptr<CapturePicture> picture;
};

CaptureManager::CaptureManager() : _parts(std::make_unique<Parts>()) {}
CaptureManager::~CaptureManager() = default;

CaptureManager& CaptureManager::Instance() {
    static CaptureManager manager;
    return manager;
}

bool CaptureManager::Active() const {
    return _parts->camera.Active && Main::IsPrimaryUser();
}

void CaptureManager::SetActive(bool active) {
    // Comparing first makes repeated calls harmless. The tool itself still refuses while a picture
    // is being taken.
    if (!Main::CaptureModeDisabled && active != Active()) {
        _parts->camera.ToggleCamera(active);
    }
}

bool CaptureManager::UsingMap() const {
    return Active() && _parts->camera.UsingMap();
}

void CaptureManager::Scrolling() {
    _parts->camera.Scrolling();
}

void CaptureManager::Update() {
    if (Main::IsPrimaryUser()) {
        _parts->camera.Update();
    }
}

void CaptureManager::Draw(SpriteBatch& spriteBatch) {
    _parts->camera.Draw(spriteBatch);
}

void CaptureManager::PutAway() {
    _parts->picture.reset();
    _parts->camera.PutAway();
}

bool CaptureManager::IsCapturing() const {
    return _parts->picture != nullptr;
}

void CaptureManager::Capture(CaptureSettings settings) {
    try {
        // The constructor already creates the file, so a bad folder or an empty area shows up
        // here. Without the call to End, CameraLock would stay set and the screen black.
        _parts->picture = std::make_unique<CapturePicture>(std::move(settings));
    } catch (const std::exception& failure) {
        End(Language::GetTextValue("Capture.Failed", failure.what()));
    }
}

float CaptureManager::GetProgress() const {
    return IsCapturing() ? _parts->picture->Progress() : 0;
}

void CaptureManager::DrawTick() {
    constexpr double kBudgetMilliseconds = 30;
    if (!IsCapturing() || !Main::IsPrimaryUser()) {
        return;
    }
    try {
        const Stopwatch watch = Stopwatch::StartNew();
        // The time is checked between pieces: a tick draws at least one, and may overrun the
        // budget by the length of the last.
        while (!_parts->picture->IsDone() && watch.Elapsed().TotalMilliseconds() < kBudgetMilliseconds) {
            _parts->picture->DrawPiece();
        }
        if (_parts->picture->IsDone()) {
            // The message is built from the picture's path before End destroys the picture.
            End(Language::GetTextValue("Capture.Saved", FileUtilities::GetFileName(_parts->picture->Path())));
        }
    } catch (const std::exception& failure) {
        End(Language::GetTextValue("Capture.Failed", failure.what()));
    }
}

/// The screen stays black until the camera is let go.
void CaptureManager::End(const std::string& message) {
    _parts->picture.reset();
    CaptureInterface::EndCamera();
    Main::NewText(message);
}

} // namespace sod

#pragma once

#include "engine/graphics/Texture.h"
#include "framework/runner/DeviceVPPICalculator.h"
#include "interface/input/controller/ControllerInputs.h"

namespace sod {

/// A device to take pictures of the game on.
class ScreenshotSetup {
public:
    enum class UIStyle { VirtualControls, Controller, None };

    /// The device for the runner to emulate, as the fields now describe it.
    const EditorMobileEmuEntry& EmulationEntry() {
        constexpr auto kAllPlatforms = static_cast<QelPlatformType>(0xFFFF);
        _entryName = "Screenshot_" + Id;
        return SafeRegion.width != 0 && SafeRegion.height != 0
                   ? _emulationEntry.emplace(_entryName, Width, Height, ToFloat(DPI), SafeRegion, kAllPlatforms)
                   : _emulationEntry.emplace(_entryName, Width, Height, ToFloat(DPI), kAllPlatforms);
    }

    /// What the picture is drawn into. Replaced when the size has changed.
    const engine::TexturePtr& RenderTexture() {
        if (!Fits(_renderTexture)) {
            _renderTexture = engine::Texture::CreateRenderTarget(Width, Height);
        }
        return _renderTexture;
    }

    /// What the picture is read back into. Replaced when the size has changed.
    const engine::TexturePtr& SaveTexture() {
        if (!Fits(_tex)) {
            _tex = engine::Texture::Create(Width, Height, engine::TextureFormat::Rgba32);
        }
        return _tex;
    }

    std::string Id;
    UIStyle Style = UIStyle::VirtualControls;
    Controller::ControlScheme ControlScheme = Controller::ControlScheme::CONTROLS_ABXY_XBOX;
    int Width = 0;
    int Height = 0;
    int DPI = 0;
    Rect SafeRegion;
    std::string OutputPath;
    std::string OutputFileStart;

private:
    bool Fits(const engine::TexturePtr& texture) const {
        return texture != nullptr && texture->width() == Width && texture->height() == Height;
    }

    engine::TexturePtr _renderTexture;
    engine::TexturePtr _tex;
    std::string _entryName;
    std::optional<EditorMobileEmuEntry> _emulationEntry;
};

class ScreenshotTool {
public:
    static inline ScreenshotTool* Instance = nullptr;

    /// True once, `InitialDelay` seconds after `TakeScreenShot` was set. Ask once a frame.
    bool TakeScreenShotThisFrame(float frameSeconds) {
        delayRemaining = LastTakeShot ? delayRemaining - frameSeconds : InitialDelay;
        const bool due = TakeScreenShot && delayRemaining <= 0;
        LastTakeShot = TakeScreenShot = TakeScreenShot && !due;
        return due;
    }

    bool TakeScreenShot = false;
    float InitialDelay = 0;
    bool UseControllerInput = false;
    std::vector<ScreenshotSetup> Definitions;
    ScreenshotSetup* ActiveScreenshot = nullptr;

private:
    bool LastTakeShot = false;
    float delayRemaining = 0;
};

} // namespace sod

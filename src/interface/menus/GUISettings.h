#pragma once

#include "interface/core/PageCategory.h"

namespace sod {

class ContentManager;
class Texture2D;
struct TransactionButton_Layout;

/// The way into the pause menu and the settings: in a world, the button of the HUD and the shortcuts beside it.
class GUISettings {
public:
    static void LoadContent(ContentManager& content);

    bool Visible() const { return _visible; }
    void SetVisible(bool visible) { _visible = visible; }

    /// Every frame in a world; in the front end, in place of the main menu. Tells whether it was visible before.
    bool Draw();
    /// Opens the pause menu of a player whose gamepad was pulled out, unless the screen is open already.
    void PauseForController();
    /// Closes it at once, undoing what an open editor has changed.
    void ShutdownUI();

    /// Cleared for a frame when Escape has acted, so that one release does not act twice.
    bool KeyRelease = true;

private:
    bool ToggleRequested();
    bool DrawSettingsButton(bool capturing);
    bool DrawIconButton(const TransactionButton_Layout& layout, const char* labelKey);
    void DrawShortcuts();
    void FollowShortcut(SettingCategory shortcut);
    void Open(bool pauseMenu);
    void Close();
    Texture2D* Icon() const { return (_visible ? _settingsSelectedTexture : _settingsTexture).get(); }

    static inline std::shared_ptr<Texture2D> _settingsTexture;
    static inline std::shared_ptr<Texture2D> _settingsSelectedTexture;

    bool _visible = false;
    float settingsButtonScale = 1;
};

} // namespace sod

/*
 * Turns input into the state of the map and puts the small map, the large one or disabled buttons
 * on screen. DrawMap drives it: it first deals with open settings and an unavailable map, then
 * lets the update steps turn pad, key, mouse and touch input into pressed flags, then draws, and
 * last opens or closes the large map once a press has ended. The steps share those flags,
 * miniMapEnabled and Main::mapFullscreen(), so their order matters. Whether a button has room
 * depends on the layouts and the open pages.
 */
#include "interface/map/GUIMap.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/content/ContentManager.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMana.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/ClothesWindow_Layout.h"
#include "interface/layouts/HairWindow_Layout.h"
#include "interface/layouts/Map_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUISettings.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {
namespace {

using Hud::Gui;
using ButtonState = GUIQuickActionButton::InteractionState;

/// In the order of `MinimapFrameStyle`; each is a folder of images.
constexpr const char* kFrameStyles[] = {"Default",  "Golden", "Remix", "Sticks",  "StoneGold",
                                        "TwigLeaf", "Leaf",   "Retro", "Valkyrie"};

// The enum value is the index into kFrameStyles, so the two lists must change together. StoneGold
// is 4, and with "HideMiniMap" it gives "Images/UI/Minimap/StoneGold/HideMiniMap".
std::string FrameImage(GUIMap::MinimapFrameStyle style, const char* name) {
    return fmt::format("Images/UI/Minimap/{}/{}", kFrameStyles[static_cast<int>(style)], name);
}

GUIControllerMappings& Pad() {
    return *Gui().GUIControllerMappings;
}

bool RightHudAllowed() {
    return Gui().GUIPageIcons->DrawRightPageHUD();
}

/// On a small screen a conversation or a change of looks needs the minimap's place.
bool WindowNeedsPlaceOfMinimap() {
    const Rectangle frame = GUIPanel::Region(Map_Layout::Instance->DisplayMinimapFrame());
    // Testing `open` first means that the region of a closed window is never measured.
    const auto overlaps = [&frame](bool open, const Panel_Layout& window) {
        return open && GUIPanel::Region(window).Intersects(frame);
    };
    return (GUINPCDialogue::IsOpen() && Gui().GUINPCDialogue->GetRegion().Intersects(frame)) ||
           overlaps(Main::clothesWindow(), ClothesWindow_Layout::Instance->Backing) ||
           overlaps(Main::hairWindow(), HairWindow_Layout::Instance->Backing);
}

/// With keyboard and mouse the pages have buttons of their own for the map.
bool ConsoleStyle() {
    return Hud::KeyboardEnabled() && Gui().GUIPageIcons->UseConsoleStyle;
}

bool ButtonsShown() {
    return !Hud::ControllerConnected() && RightHudAllowed() && !ConsoleStyle();
}

/// The pages' own button opens the large map, and is covered by it.
bool MapButtonShown() {
    return ButtonsShown() || (!Hud::ControllerConnected() && Main::mapFullscreen());
}

/// In a small view the open inventory reaches as far as the minimap's button.
bool InventoryNeedsPlaceOfToggle() {
    GUIPageIcons& pages = *Gui().GUIPageIcons;
    if (!pages.IsPageSelected(PageCategory::Inventory)) {
        return false;
    }
    // Measuring a group changes the side that the layouts are chosen for.
    const ScopedValue keepSide(pages.UsePageLeftStyle, pages.UsePageLeftStyle);
    const QuickActionButton_Layout& toggle = Map_Layout::Instance->HUDMiniMapToggle();
    const auto group = InterfaceStyles_Layout::Active()->GetCategoryGrouping(PageCategory::Inventory);
    // Without a group for the inventory there is nothing to collide with, so the toggle keeps its
    // place.
    return group != nullptr &&
           group->GetRegion().Intersects(GUIButton::GetRegion(toggle, toggle.BackingNormal.Texture()));
}

/// A keyboard also works beside the touch controls.
bool KeysCount() {
    return Hud::KeyboardEnabled() || XNAEmberRunner::TouchInputKeyboardLocked();
}

void Prompt(ActionSource source, ControllerActionButton* action, const char* label, bool disabled = false) {
    Gui().GUIControlsBanner->AddAction(source, action, Language::GetTextValue(label), nullptr, nullptr, disabled);
}

bool IsHeld(const QuickActionButton_Layout& button) {
    // The region is registered before the mouse is looked at, so a call counts even while nothing
    // is pressed. Callers therefore put this test ahead of conditions such as `!grabbedMap`.
    return GUIQuickActionButton::RegisterPickingRegion(button) && Main::mouseLeft();
}

/// To a finger, the small map is a button to the large one.
bool IsMinimapTouched() {
    // The cheap conditions come first, so the small map's region is registered only while a tap on
    // it could open the large one. A mouse click there does nothing here, as the input mode must
    // be Touch.
    return Gui().GUIMap->miniMapEnabled && !Main::mapFullscreen() && !WindowNeedsPlaceOfMinimap() &&
           XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Touch &&
           GUIInputRegionManager::Instance->RegisterInputRegion(
               GUIPanel::Region(Map_Layout::Instance->DisplayMinimap())) &&
           Main::mouseLeft();
}

} // namespace

int GUIMap::WorldScreenWidth() {
    const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    // At the largest pixel scale the fewest world pixels fit, hence the division: a maximum width
    // of 3840 at scale 2 gives 1920.
    return Main::mapFullscreen() ? ToInt(ToFloat(camera.MaxWorldWidth()) / camera.MaxPixelScale())
                                 : camera._cameraWidth;
}

int GUIMap::WorldScreenHeight() {
    const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    return Main::mapFullscreen() ? ToInt(ToFloat(camera.MaxWorldHeight()) / camera.MaxPixelScale())
                                 : camera._cameraHeight;
}

void GUIMap::LoadContent(ContentManager& content) {
    // The icon that offers hiding belongs to the open small map, and the one that offers showing
    // to the closed one. Both follow _activeFrameStyle, which must be set before this runs.
    miniMapOpen = content.Load<Texture2D>(FrameImage(_activeFrameStyle, "HideMiniMap"));
    miniMapClosed = content.Load<Texture2D>(FrameImage(_activeFrameStyle, "ShowMiniMap"));
}

void GUIMap::SetActiveFrameStyle(MinimapFrameStyle style) {
    // Stored before LoadContent, which reads it. If there is no content yet, the icons wait for a
    // later LoadContent call, while the two frame ids below are plain paths and can be set at
    // once.
    _activeFrameStyle = style;
    // The settings are read before there is any content.
    if (ContentManager::Instance != nullptr) {
        LoadContent(*ContentManager::Instance);
    }
    BackingMiniTextureId = FrameImage(style, "MinimapFrame");
    BackingLargeTextureId = FrameImage(style, "MinimapFrameConsole");
}

Rectangle GUIControllerFullScreenMap::GetSelectedItemRegion() {
    const XNAUICameraSettings& camera = *XNAEmberRunner::_instance->UICameraSettings;
    return {0, 0, camera._cameraWidth, camera._cameraHeight};
}

void GUIMap::LoadDefaultZoom() {
    Main::mapMinimapScale() = Map_Layout::Instance->DefaultMinimapScale();
}

bool GUIMap::IsCursorOverFullScreenMapControls(Vector2 position) const {
    // With a controller, zooming is read from the pad in UpdateZoomControls and not from these
    // buttons, so there is nothing for a pointer to be over.
    if (Hud::ControllerConnected()) {
        return false;
    }
    Map_Layout& layout = *Map_Layout::Instance;
    // The list holds pointers so that the layouts aren't copied.
    return std::ranges::any_of(
        std::initializer_list<const QuickActionButton_Layout*>{&layout.MapZoomDefault, &layout.MapZoomIn,
                                                               &layout.MapZoomOut, &layout.HUDMap()},
        [position](const auto* button) { return GUIQuickActionButton::IsCursorOver(position, *button); });
}

void GUIMap::DrawMap() {
    // Open settings close the large map and skip the input steps as well, unless the interface is
    // being edited, when the map must stay visible to be arranged.
    if (Hud::SettingsVisible() && !Gui().GUIInterfaceEdit->Enabled) {
        Main::mapFullscreen() = false;
        Main::flushLighting() = true;
        return;
    }
    if (!Main::mapEnabled() || !Main::mapReady()) {
        DrawUnavailable();
        return;
    }
    // Undoes what DrawUnavailable did to the small map. Clearing the memory at the same time makes
    // this happen once, so a player who hides the small map afterwards keeps it hidden.
    miniMapEnabled |= std::exchange(_minimapWasEnabled, false);

    UpdateFocus();
    UpdateMinimapToggle();
    // Must stand between the two updates. A mapPressed set by UpdateMinimapToggle becomes last
    // draw's press here, and if UpdateMapButton then finds nothing held, ToggleFullScreenMap sees
    // a finished press and closes the large map in this same call.
    mapPressedLast = std::exchange(mapPressed, false);
    UpdateMapButton();
    if (RightHudAllowed() && (miniMapEnabled || Main::mapFullscreen())) {
        UpdateZoomControls();
        if (Main::mapFullscreen()) {
            DrawFullScreenMap();
        } else if (!WindowNeedsPlaceOfMinimap()) {
            // miniMapEnabled is left alone when a window needs the place, so the small map returns
            // by itself when that window closes.
            DrawMinimap();
        }
    }

    DrawToggleButton();
    if (Main::mapFullscreen()) {
        // Hearts and mana are drawn after the large map, which would otherwise cover them.
        Gui().GUIHearts->Draw();
        Gui().GUIMana->Draw();
    }
    // The same test makes UpdateMapButton return early with mapPressed false. Without this return,
    // a page opened during a press would look like the end of that press and toggle the map.
    if (Gui().GUIPageIcons->IsRightPageSelected() && !Hud::KeyboardEnabled()) {
        return;
    }
    ToggleFullScreenMap();
    if (MapButtonShown()) {
        GUIQuickActionButton::Draw(QuickActionButton_Layout::QuickActionControl::Map, Map_Layout::Instance->HUDMap(),
                                   mapPressed, MapButtonScale);
    }
}

void GUIMap::DrawUnavailable() {
    Main::mapFullscreen() = false;
    // This runs in each draw while the map is unavailable, so the memory must be added to and not
    // overwritten. The first call moves true into it; the next finds miniMapEnabled false, and a
    // plain assignment would then forget the small map.
    _minimapWasEnabled |= std::exchange(miniMapEnabled, false);
    if (!RightHudAllowed()) {
        return;
    }
    Map_Layout& layout = *Map_Layout::Instance;
    if (Gui().GUIInterfaceEdit->Enabled) {
        // A black panel marks the place of the small map so that it can still be arranged. With
        // touch the code goes on to draw the disabled buttons too.
        GUIPanel::Draw(layout.DisplayMinimap(), false, Color::Black);
        GUIPanel::Draw(layout.DisplayMinimapFrame());
        if (XNAEmberRunner::PrimaryInputMode() != ForcedInputMode::Touch) {
            return;
        }
    } else if (Hud::ControllerConnected()) {
        Prompt(ActionSource::World, Pad().MapToggle, "Mobile.ControlsMap", true);
        Prompt(ActionSource::World, Pad().MiniMapToggle, "Mobile.ControlsToggleMiniMap");
        return;
    } else if (ConsoleStyle()) {
        return;
    }
    GUIQuickActionButton::Draw(layout.HUDMap(), GUIQuickActionButton::Icons._map, ButtonState::Disabled,
                               MapButtonScale);
    GUIQuickActionButton::Draw(layout.HUDMiniMapToggle(), miniMapClosed.get(), ButtonState::Disabled,
                               ToggleButtonScale);
}

void GUIMap::UpdateFocus() {
    if (!Main::mapFullscreen()) {
        // A drag can be cut short by the map closing. If the grab outlived it, the map and zoom
        // buttons would ignore presses at the next opening.
        grabbedMap = false;
        Hud::ReleaseFocus(&_controller);
        return;
    }
    if (Gui().GUIPageIcons->AnyPageSelected()) {
        Gui().GUIPageIcons->Close(true);
    }
    Gui().GUIControllerNavigationController->CurrentNavigationItem = &_controller;
}

void GUIMap::UpdateMinimapToggle() {
    // Cleared before the early return, because DrawToggleButton takes its pressed look from this
    // flag.
    minimapPressed = false;
    if (!RightHudAllowed() || Main::LocalPlayer().dead) {
        return;
    }
    if (Hud::ControllerConnected()) {
        minimapPressed = Pad().MiniMapToggle->GetButtonUp(Hud::ActiveController());
        Prompt(ActionSource::World, Pad().MiniMapToggle, "Mobile.ControlsToggleMiniMap");
    } else {
        minimapPressed =
            !ConsoleStyle() && !InventoryNeedsPlaceOfToggle() && IsHeld(Map_Layout::Instance->HUDMiniMapToggle());
        // The key is tested apart from the button, so it also works in console style and while the
        // inventory covers the button's place.
        if (KeysCount() && Pad().MiniMapToggle->GetButtonUp(nullptr)) {
            minimapPressed = true;
        }
    }
    // IsHeld stays true for as long as the button is down, so minimapPressed alone doesn't start
    // the action; Main::mouseLeftRelease() must hold as well.
    if (!minimapPressed || !Main::mouseLeftRelease()) {
        return;
    }

    GUIMultiplayerChat& chat = *Gui().GUIMultiplayerChat;
    // With the touch interface an open chat gives way first: the press closes it and shows the
    // small map, even if that was already enabled, instead of flipping it.
    if (Gui().GUIPageIcons->UsingTouchUI() && chat.mode == GUIMultiplayerChat::ChatMode::Shown) {
        chat.CloseChat();
        miniMapEnabled = true;
    } else if (Main::mapFullscreen()) {
        // From the large map the toggle leads to the small one: it is switched on, and a map press
        // is pretended so that DrawMap closes the large map through its usual path.
        miniMapEnabled = true;
        mapPressed = true;
    } else {
        miniMapEnabled = !miniMapEnabled;
    }
    SoundEngine::PlaySound(SoundID::MenuTick);
}

void GUIMap::UpdateMapButton() {
    if ((Gui().GUIPageIcons->IsRightPageSelected() && !Hud::KeyboardEnabled()) || Main::LocalPlayer().dead) {
        return;
    }
    if (Hud::ControllerConnected()) {
        mapPressed = Pad().MapToggle->GetButtonState(Hud::ActiveController());
        if (!Main::mapFullscreen()) {
            Prompt(ActionSource::World, Pad().MapToggle, "Mobile.ControlsMap");
            return;
        }
        GUIControllerNavigationController& navigation = *Gui().GUIControllerNavigationController;
        const int close = static_cast<int>(LinkedControlType::Action2);
        // While the large map is open either button closes it, so the second is added to the
        // first. Outside it, Action2 isn't read for the map.
        mapPressed |= navigation.Pressed(close);
        Prompt(ActionSource::Map, Pad().MapToggle, "Mobile.ControlsCloseMap");
        Prompt(ActionSource::Map, navigation.UIAction[close], "Mobile.ControlsCloseMap");
        return;
    }
    if (MapButtonShown()) {
        // `!grabbedMap` keeps a drag that passes over the button from pressing it. The key below
        // is tested afterwards and counts even during a drag.
        mapPressed = (IsHeld(Map_Layout::Instance->HUDMap()) || IsMinimapTouched()) && !grabbedMap;
    }
    if (KeysCount() && Pad().MapToggle->GetButtonState(nullptr)) {
        mapPressed = true;
    }
}

void GUIMap::UpdateZoomControls() {
    const bool pad = Hud::ControllerConnected();
    if (!Main::mapFullscreen()) {
        if (pad) {
            // On a pad these flags are otherwise written only while the large map is open, so a
            // zoom held at its closing would stay set.
            mapZoomInPressed = mapZoomOutPressed = false;
        }
        return;
    }

    Gui().GUIMultiplayerChat->CloseChat();
    Gui().GUINPCDialogue->Close();
    if (pad) {
        mapZoomResetPressed = false;
        mapZoomOutPressed = Pad().ZoomOut->GetButtonState(Hud::ActiveController());
        mapZoomInPressed = Pad().ZoomIn->GetButtonState(Hud::ActiveController());
        Prompt(ActionSource::Map, Pad().ZoomOut, "Mobile.ControlsMapZoomOut");
        Prompt(ActionSource::Map, Pad().ZoomIn, "Mobile.ControlsMapZoomIn");
    } else {
        using Control = GUIVirtualInputController::ControlType;
        const auto& pressed = Gui().GUIVirtualInputController->Pressed;
        // A finger has the touch controls' own buttons.
        const bool byMouse = Hud::KeyboardEnabled();
        const Map_Layout& layout = *Map_Layout::Instance;
        mapZoomResetPressed = IsHeld(layout.MapZoomDefault) && !grabbedMap;
        mapZoomInPressed = (pressed[Control::ZoomIn] || (byMouse && IsHeld(layout.MapZoomIn))) && !grabbedMap;
        mapZoomOutPressed = (pressed[Control::ZoomOut] || (byMouse && IsHeld(layout.MapZoomOut))) && !grabbedMap;
    }
    if (Main::IsPrimaryUser() && KeyboardInput::GetKeyUp(KeyCode::Escape)) {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        // Set after DrawMap has moved the old value on, so nothing closes in this draw. The next
        // one turns it into mapPressedLast, and the map closes then if nothing else is held.
        mapPressed = true;
    }
    Gui().GUISettings->KeyRelease = false;
}

void GUIMap::DrawToggleButton() {
    if (!ButtonsShown() || InventoryNeedsPlaceOfToggle()) {
        return;
    }
    // While the large map is open the toggle leads back to the small one, so it shows the "show"
    // icon even if miniMapEnabled is true.
    const bool offersMinimap = !miniMapEnabled || Main::mapFullscreen();
    GUIQuickActionButton::Draw(Map_Layout::Instance->HUDMiniMapToggle(),
                               (offersMinimap ? miniMapClosed : miniMapOpen).get(),
                               minimapPressed ? ButtonState::Pressed : ButtonState::Normal, ToggleButtonScale);
}

/// When the press ends. The map may be drawn twice in a frame, but opens or closes only once.
void GUIMap::ToggleFullScreenMap() {
    // Held in both draws means no change; held before and not now means the press has ended. A
    // player who dies during the press doesn't toggle the map.
    if (mapPressed || !mapPressedLast || LastFrame == XNAEmberRunner::_frame || Main::LocalPlayer().dead) {
        return;
    }
    LastFrame = XNAEmberRunner::_frame;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    if (Main::mapFullscreen()) {
        Main::mapFullscreen() = false;
        Main::flushLighting() = true;
    } else {
        Open();
    }
}

void GUIMap::Open() {
    // Inventory, pages and conversation are ended before the map covers them; -1 stands for no one
    // to talk to.
    Main::playerInventory() = false;
    Gui().GUIPageIcons->Close(true);
    Gui().GUINPCDialogue->Close();
    Main::LocalPlayer().SetTalkNPC(-1);
    Main::npcChatCornerItem() = 0;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    // The large map starts at this scale at each opening, whatever zoom it was left at.
    Main::mapFullscreenScale() = 2.5f;
    Main::mapFullscreen() = true;
    Pad().UpdateUIInteractionOverloads(GUIControllerMappings::InteractionOverloadState::Map);
    Main::resetMapFull() = true;
    Main::buffString.clear();
}

} // namespace sod

/*
 * Draws a profile's groups in three ways: with their pages open, closed, or as a preview in the
 * editor. Open and closed drawing share forceEquipmentExpanded, which Draw works out before any
 * group is drawn, DrawClosed resets, and IsCollapsed reads. The preview runs between two pairs of
 * calls that must stay balanced: picking is disabled and enabled again, and the input mode is
 * switched to suit the profile and put back. Within it, pages come first, then their options, the
 * setting buttons and the HUD.
 */
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Item.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMana.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/Settings_Layout.h"
#include "interface/map/GUIMap.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/navigation/GUIControllerPageRedirect.h"
#include "interface/navigation/pages/GUIControllerEquipment.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

// Ties each setting to the member of Settings_Layout that describes its button, so that
// DrawPreview can handle them all in one loop. The order here is the order of drawing.
constexpr std::pair<SettingCategory, TransactionButton_Layout Settings_Layout::*> kSettingButtons[] = {
    {SettingCategory::JM, &Settings_Layout::JMSettingsButton},
    {SettingCategory::Bestiary, &Settings_Layout::BestiaryButton},
    {SettingCategory::Map, &Settings_Layout::MapButton},
    {SettingCategory::HousingMenu, &Settings_Layout::HousingMenuButton},
    {SettingCategory::Chat, &Settings_Layout::ChatButton},
    {SettingCategory::Emotes, &Settings_Layout::EmotesButton},
    {SettingCategory::Settings, &Settings_Layout::SettingsButton_Horizontal},
};

bool PrimaryInputIsTouch() {
    return XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Touch;
}

/// Makes the input mode suit the profile being edited, whatever the editor is worked with. Gives what undoes that.
std::function<void()> MatchInputToProfile(GUIInstance& gui) {
    const bool touchProfile = gui.GUIPageIcons->UsingTouchUI();
    const bool keyboard = gui.GUIKeyboardMappings->KeyboardEnabled();
    // Nothing to change, but the caller runs the result regardless, so it gets a function that
    // does nothing.
    if (PrimaryInputIsTouch() == touchProfile) {
        return [] {};
    }
    // The keyboard switch settles two cases: it goes on for a profile without touch, and off for a
    // touch profile while the keyboard is enabled. The earlier state is captured for the way back.
    if (!touchProfile || keyboard) {
        gui.GUIKeyboardMappings->SetKeyboardEnabled(!touchProfile);
        return [&gui, keyboard] { gui.GUIKeyboardMappings->SetKeyboardEnabled(keyboard); };
    }
    // A touch profile with the keyboard already off: what remains to be silenced is the
    // controller. The exchange clears the flag and hands over its old value in one step.
    const bool controller = std::exchange(gui.GUIVirtualInputController->ControllerActive, false);
    return [&gui, controller] { gui.GUIVirtualInputController->ControllerActive = controller; };
}

void DrawPreview(const InterfaceProfile_Layout& profile, GUIInstance& gui) {
    profile.ForEachGrouping([](GUIPageIconGrouping& group) { group.DrawEdit(); });
    gui.GUIPageOptions->RefreshLangStrings();
    profile.ForEachGrouping([](GUIPageIconGrouping& group) { group.DrawEditOptions(); });
    for (const auto& [setting, button] : kSettingButtons) {
        // Holds the colour scale for one turn of the loop, so that a change made for one button
        // does not tint the next.
        const ScopedValue keepBrightness(SpriteBatchItem::ColourScale, SpriteBatchItem::ColourScale);
        // Sets the anchor that the button is drawn at, so it has to come before Draw. It fails if
        // no group offers the setting, and the button is left out.
        if (profile.LoadSettingRegion(setting)) {
            const TransactionButton_Layout& layout = Settings_Layout::Instance().*button;
            // One of them gets its picture from whoever draws it.
            Texture2D* picture = layout.DrawIcon ? nullptr : layout.IconTexture.Texture();
            // Draw needs a variable for the scale. It starts at zero for each button and is not
            // kept between frames.
            float scale = 0;
            GUITransactionButton::Draw(layout, picture, Language::GetTextValue(MenuText::Settings), false, scale);
        }
    }
    gui.GUIHearts->Draw();
    gui.GUIMana->Draw();
    gui.GUIMap->DrawMap();
    gui.GUIReturnToTouch->DrawHUD();
    if (PrimaryInputIsTouch() && Main::gameMenu() && RightSideHUDAnchorUpdator::AllowDraw()) {
        gui.GUIMultiplayerChat->DrawNotification();
    }
}

} // namespace

void InterfaceProfile_Layout::Draw() {
    GUIInstance& gui = *GUIInstance::Active;
    const bool holding = !Main::mouseItem().IsAir();
    const bool holdingEquipment = holding && gui.GUIEquipment->CanBeStored(Main::mouseItem());
    const bool focusOnEquipment =
        gui.GUIControllerNavigationController->CurrentNavigationItem == gui.GUIControllerPageRedirect->Equipment();
    // Holding something that fits opens the equipment. It then stays open after the item is put
    // down, for as long as the controller's focus is on the equipment; once the focus leaves, it
    // falls back to the stored choice.
    forceEquipmentExpanded = holdingEquipment || (forceEquipmentExpanded && focusOnEquipment);

    ForEachGrouping([](GUIPageIconGrouping& group) { group.Draw(); });
    gui.GUIPageOptions->RefreshLangStrings();
    // Asks for the held item again instead of using the value from above, so a change made while
    // the groups were drawn counts.
    if (!Main::mouseItem().IsAir() && !gui.GUIMouseItem->BeingDragged() &&
        ControllerActionManager::AnyControllerConnected()) {
        gui.GUIPageOptions->DrawRightThrow();
        gui.GUIPageOptions->DrawRightTrash();
        gui.GUIPageOptions->DrawRightDeposit();
    }
    ForEachGrouping([](GUIPageIconGrouping& group) { group.DrawOptions(); });
}

void InterfaceProfile_Layout::DrawClosed() {
    // Otherwise equipment forced open before closing could still be expanded at the next opening,
    // if the focus had stayed on it.
    forceEquipmentExpanded = false;
    ForEachGrouping([](GUIPageIconGrouping& group) { group.DrawClosed(); });
}

void InterfaceProfile_Layout::DrawEdit() {
    GUIInputRegionManager::Instance->DisableAllPicking();
    const auto restoreInput = MatchInputToProfile(*GUIInstance::Active);
    // An error in the preview is logged and goes no further, so the input mode and picking below
    // are still restored.
    try {
        DrawPreview(*this, *GUIInstance::Active);
    } catch (const std::exception& error) {
        Log::Error("{}", error.what());
    }
    restoreInput();
    GUIInputRegionManager::Instance->RenablePicking();

    // Ends the batch and flushes, so that the preview is out before anything else is drawn. A new
    // batch is begun because the caller carries on with an open one.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin();
}

} // namespace sod

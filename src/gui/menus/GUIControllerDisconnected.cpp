/*
 * Draws a notice on Xbox One when none of the attached controllers can serve the active user. Draw
 * rules out the cases that need no notice, then opens its own sprite batch. It keeps no state, so
 * the decision is made afresh on each call.
 */
#include "gui/menus/GUIControllerDisconnected.h"

#include "framework/graphics/SpriteBatch.h"
#include "game/state/Drawing.h"
#include "gui/layouts/ControllerDisconnected_Layout.h"
#include "gui/menus/MenuControls.h"
#include "input/controller/ControllerActionManager.h"
#include "input/controller/ControllerDeviceManager.h"
#include "input/keyboard/GUIKeyboardMappings.h"
#include "platform/QelPlatform.h"
#include "platform/users/LocalUser.h"
#include "platform/users/UserManagement.h"

namespace sod {

void GUIControllerDisconnected::Draw() {
    // With no controller connected at all, or with the keyboard enabled, nothing is drawn.
    if (!QelPlatform::IsCurrentPlatform(QelPlatformType::XBOXONE) ||
        !ControllerActionManager::AnyControllerConnected() || Menus::Gui().GUIKeyboardMappings->KeyboardEnabled()) {
        return;
    }
    // A pad counts if it is already the active controller or could be used for the active local
    // user.
    const auto usable = [](const std::shared_ptr<ControllerDevice>& pad) {
        return pad.get() == ControllerActionManager::Instance->ActiveController() ||
               UserManagement::CanControllerBeUsedForPlayer(pad.get(), LocalUser::Active);
    };
    if (std::ranges::any_of(ControllerDeviceManager::Instance()->AttachedDevices, usable)) {
        return;
    }

    const ControllerDisconnected_Layout& layout = *ControllerDisconnected_Layout::Instance;
    // Earlier batched work is flushed first, so that the grey-out covers it.
    Main::FlushBatches();
    Main::spriteBatch->Begin();
    GUIPanel::Draw(layout.Greyout);
    GUIPanel::Draw(layout.Backing);
    GUIStringButton::DrawButton(layout.Status, Language::GetTextValue("Mobile.ControllerDisconnected"), statusScale);
    Menus::DrawSpinner(layout.SearchingIcon);
    Main::spriteBatch->End();
}

} // namespace sod

/*
 * Covers the screen with a message and a spinner while the active user is waiting for a pad. The
 * condition is worked out afresh in each frame and nothing is remembered, so the cover goes as
 * soon as a suitable pad is attached.
 */
#include "interface/menus/GUIControllerDisconnected.h"

#include "framework/graphics/SpriteBatch.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/state/Drawing.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/ControllerDisconnected_Layout.h"
#include "interface/menus/MenuControls.h"

namespace sod {

namespace {

bool IsWaitingForController() {
    const LocalUser& user = Deref(LocalUser::Active);
    const auto& attached = ControllerDeviceManager::Instance()->AttachedDevices;
    if (user.UserIndex > 0) {
        // A guest has nothing else to play with.
        return !attached.Contains(user.ActiveController);
    }
    // The first user is held up only on this console, and only while some controller is connected
    // and the keyboard is not enabled.
    if (!QelPlatform::IsCurrentPlatform(QelPlatformType::XBOXONE) ||
        !ControllerActionManager::AnyControllerConnected() || Menus::Gui().GUIKeyboardMappings->KeyboardEnabled()) {
        return false;
    }
    // One pad that is already active or could be taken up is enough to go on. With nothing
    // attached, none_of is true and the wait goes on.
    return std::ranges::none_of(attached, [&user](const std::shared_ptr<ControllerDevice>& pad) {
        return pad.get() == ControllerActionManager::Instance->ActiveController() ||
               UserManagement::CanControllerBeUsedForPlayer(*pad, user);
    });
}

} // namespace

void GUIControllerDisconnected::Draw() {
    if (!IsWaitingForController()) {
        return;
    }

    const ControllerDisconnected_Layout& layout = *ControllerDisconnected_Layout::Instance;
    // Sends out what was drawn so far, so that the cover lies over it.
    Main::FlushBatches();
    Main::spriteBatch->Begin();
    GUIPanel::Draw(layout.Greyout);
    GUIPanel::Draw(layout.Backing);
    GUIStringButton::DrawButton(layout.Status, Language::GetTextValue("Mobile.ControllerDisconnected"), statusScale);
    Menus::DrawSpinner(layout.SearchingIcon);
    Main::spriteBatch->End();
}

} // namespace sod

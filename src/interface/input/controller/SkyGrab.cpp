/*
 * Tells whether the pad or a finger moves the sky, and how far the right stick pulls it.
 */
#include "render/sky/SkyGrab.h"

#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/cursors/Cursor.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/touch/GUIVirtualInputController.h"

namespace sod {

bool SkyGrab::IsByController() {
    const Cursor* touch = Deref(XNAUIInputLayer::Instance).GetUICursor();
    // A finger that is down wins, even while the controller is active.
    return Deref(GUIInstance::Active).GUIVirtualInputController->ControllerActive && !(touch && touch->Down);
}

std::optional<Vector2> SkyGrab::ControllerPull() {
    const ControllerDevice* controller = Deref(ControllerActionManager::Instance).ActiveController();
    // The stick pulls only while the right trigger is held. Nothing is returned otherwise, which
    // differs from a zero vector: trigger held, stick at rest.
    if (controller == nullptr || !controller->ButtonState(Controller::Buttons::RightTrigger)) {
        return std::nullopt;
    }
    return Vector2(controller->GetAxis(Controller::Axis::RightXAxis),
                   controller->GetAxis(Controller::Axis::RightYAxis));
}

} // namespace sod

/*
 * Tells when the carried item is to be put down, by comparing the current frame with those stored
 * when the carry began and when dropping was last disabled.
 */
#include "interface/hud/GUIMouseItem.h"

#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Item.h"
#include "game/state/LocalUserGameState.h"
#include "interface/hud/HudContext.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/KeyboardInput.h"

namespace sod {

bool GUIMouseItem::HoldingItem() const {
    return Main::mouseItem().type != 0 && Main::mouseItem().stack != 0;
}

void GUIMouseItem::BeginDrag(bool holdDrag) {
    mouseItemHoldDrag = holdDrag;
    mouseDragStart = XNAEmberRunner::_frame;
}

void GUIMouseItem::DisableDrag() {
    disableDrag = true;
    disableDragStart = XNAEmberRunner::_frame;
}

bool GUIMouseItem::IsItemDropped() const {
    const int frame = XNAEmberRunner::_frame;
    // After DisableDrag in frame 100 no drop happens in frame 101, nor, with a gamepad, in frame
    // 100.
    if ((Hud::GamepadMode() && disableDrag && disableDragStart == frame) || disableDragStart + 1 == frame) {
        return false;
    }
    if (mouseItemHoldDrag) {
        const bool rightHeld = XNAUIInputLayer::Instance->GetUICursor() != nullptr && Hud::KeyboardEnabled() &&
                               KeyboardInput::GetKey(KeyCode::Mouse1);
        return !Main::mouseLeft() && !rightHeld;
    }
    // The press that began the carry in frame 100 cannot end it in 100 or 101.
    return Hud::FreshPress() && frame != mouseDragStart && frame != mouseDragStart + 1;
}

} // namespace sod

/*
 * Matches the pads that the engine reports to lasting `ControllerDevice` objects and updates each
 * of them once a frame. `UpdateConnectedControllers` rebuilds the lists of attached and
 * unconfigured pads, then `UpdateDevices` reads the attached ones under their owners' settings and
 * notes which are in use.
 */
#include "interface/input/controller/ControllerDeviceManager.h"

#include "engine/input/Gamepads.h"
#include "framework/platform/DeviceKind.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/XNAEmberRunner.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/overlays/ScreenKeys.h"

namespace sod {
namespace {

std::shared_ptr<ControllerDevice> KnownOrNew(const ControllerDeviceManager::Devices& known,
                                             const std::shared_ptr<engine::Gamepad>& pad) {
    // Pads are matched by identity, so a known one keeps its device and with it the previous state
    // and the hold times.
    const int index = known.FindIndex([&pad](const auto& device) { return device->Device == pad; });
    return index >= 0 ? known[index] : std::make_shared<ControllerDevice>(pad);
}

/// Whoever has none, as at a desktop's screen or beside the first user, could not end the touch mode again.
bool HasFingers(const LocalUser* user) {
    // A pad without an owner is counted as the first user's.
    return DeviceKind::HasTouchScreen() && (user == nullptr || user->UserIndex == 0);
}

} // namespace

void ControllerDeviceManager::UpdateConnectedControllers(float elapsedTime, bool forceUpdate) {
    if (!_updating.IsDue() && !forceUpdate) {
        return;
    }
    ControllerActionAxis::ElapsedTime = elapsedTime;

    _deviceUpdateList.Clear();
    _unconfiguredUpdateList.Clear();
    for (const auto& pad : engine::Gamepads::All()) {
        const CustomControllerProfile* profile = CustomControllerProfile::Of(*pad);
        const bool usable = profile == nullptr || profile->Configured;
        // A pad whose profile has just become configured is not among the attached yet, so it gets
        // a new device.
        const auto device = KnownOrNew(usable ? AttachedDevices : UnconfiguredList, pad);
        if (usable) {
            _deviceUpdateList.Add(device);
        }
        if (profile != nullptr) {
            _unconfiguredUpdateList.Add(device);
        }
    }

    // Others may still share a device that has gone, and must not see its buttons held for good.
    // This needs the old list, so it comes before the swap.
    for (const auto& device : AttachedDevices) {
        if (!_deviceUpdateList.Contains(device)) {
            device->ResetState();
        }
    }
    std::swap(AttachedDevices, _deviceUpdateList);
    std::swap(UnconfiguredList, _unconfiguredUpdateList);
    UpdateDevices(elapsedTime);
}

void ControllerDeviceManager::UpdateDevices(float elapsedTime) {
    ActiveControllers.Clear();
    for (const auto& device : AttachedDevices) {
        // A pad is read with its owner's settings.
        LocalUser* owner = UserManagement::FindLocalUserByController(*device);
        // The swap of shoulders and triggers is read from the current state, so this must precede
        // `Update` and be undone at the end of the turn.
        if (owner != nullptr) {
            owner->LoadState();
        }
        if (XNAEmberRunner::TouchModeLocked() && HasFingers(owner)) {
            device->ResetState();
        } else if (device->Update(elapsedTime)) {
            // Using a pad ends the touch mode, here for the pads of users who cannot touch the
            // screen.
            XNAEmberRunner::SetMobileTouchLocked(false);
            ActiveControllers.Add(device);
        }
        if (owner != nullptr && ScreenKeys::Take(*device)) {
            // The input has been taken, so nobody else may see it; the pad still stays among the
            // active ones.
            device->ResetState();
        }
        if (owner != nullptr) {
            LocalUser::UnloadState();
        }
    }
}

} // namespace sod

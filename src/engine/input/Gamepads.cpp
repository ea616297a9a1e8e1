#include "engine/input/Gamepads.h"

#include <vector>

namespace sod::engine::Gamepads {
namespace {

std::vector<std::shared_ptr<Gamepad>> attachedPads;

} // namespace

std::span<const std::shared_ptr<Gamepad>> All() {
    return attachedPads;
}

std::shared_ptr<Gamepad> Attach(Gamepad pad) {
    return attachedPads.emplace_back(std::make_shared<Gamepad>(std::move(pad)));
}

void Detach(const std::shared_ptr<Gamepad>& pad) {
    pad->attached = false;
    pad->buttons = {};
    pad->axes = {};
    pad->rawButtons = {};
    pad->rawAxes = {};
    // The argument may be the list's own entry.
    std::erase(attachedPads, std::shared_ptr(pad));
}

} // namespace sod::engine::Gamepads

#pragma once

#include <memory>
#include <vector>

union SDL_Event;

namespace sod::engine {

/// Keeps `Gamepads` in step with the hardware for as long as it lives.
class PadReader {
public:
    PadReader();
    ~PadReader();

    void OnAdded(int deviceIndex);
    void OnRemoved(int instanceId);
    /// A button that is pressed and let go between two frames still counts as pressed in the next.
    void OnButton(const SDL_Event& event);
    /// Copies every pad's state; once a frame, after the events.
    void Poll();

private:
    struct OpenPad;

    std::vector<std::unique_ptr<OpenPad>> _pads;
};

} // namespace sod::engine

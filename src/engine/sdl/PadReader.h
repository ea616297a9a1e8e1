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
    /// What is pressed, pulled or tilted and let go again between two frames still shows in the next.
    void OnChange(const SDL_Event& event);
    /// Brings every pad up to date; once a frame, after the events.
    void Poll();

private:
    struct OpenPad;

    std::vector<std::unique_ptr<OpenPad>> _pads;
};

} // namespace sod::engine

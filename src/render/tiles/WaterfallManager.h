#pragma once

namespace sod {

class WaterfallManager {
public:
    /// Forgets the waterfalls of the last world.
    void Reset();
    void LoadContent();
    void UpdateFrame();
};

} // namespace sod

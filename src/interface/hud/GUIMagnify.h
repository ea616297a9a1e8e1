#pragma once

namespace sod {

/// Shows an enlarged copy of the world beside a finger that builds or digs.
class GUIMagnify {
public:
    void Draw();

    bool EnableMagnify = true;
};

} // namespace sod

#pragma once

namespace sod {

class GUIAmmo {
public:
    Rectangle GetRegion();
};

} // namespace sod

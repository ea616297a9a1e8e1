#pragma once

namespace sod {

class GUICoins {
public:
    Rectangle GetRegion();
};

} // namespace sod

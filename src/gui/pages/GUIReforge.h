/*
 * Declares the reforge page's collapsed state and its 64-bit cost.
 */
#pragma once

namespace sod {

class GUIReforge {
public:
    bool Collapsed() const;

    int64_t ReforgeCost() const;
};

} // namespace sod

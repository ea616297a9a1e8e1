/*
 * Declares a closable group of toggles that reports its screen region.
 */
#pragma once

namespace sod {

class GUIBuilderAccToggles {
public:
    Rectangle GetRegion();
    void Close();
};

} // namespace sod

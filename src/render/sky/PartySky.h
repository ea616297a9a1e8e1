/*
 * Holds one public flag, shared across the program, that starts out false.
 */
#pragma once

namespace sod {

class PartySky {
public:
    static inline bool MultipleSkyWorkaroundFix = false;
};

} // namespace sod

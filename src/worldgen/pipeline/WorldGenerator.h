#pragma once

namespace sod {

class WorldGenerator {
public:
    /// Set when the program is ending; generation stops before its next pass.
    static inline std::atomic<bool> TerminateWorldGen = false;
};

} // namespace sod

#pragma once

namespace sod {

/// Draws the liquids in one local user's view.
class LiquidRenderer {
public:
    static inline LiquidRenderer* Instance = nullptr;
};

} // namespace sod

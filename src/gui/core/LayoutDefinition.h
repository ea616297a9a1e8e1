#pragma once

namespace sod {

class LayoutDefinition {
public:
    /// Reads every layout record; must run before any interface is built.
    static void LoadReleaseLayout();
};

} // namespace sod

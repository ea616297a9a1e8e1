#pragma once

namespace sod {

struct ControlsBanner_Layout {
    /// Actions are created before there is a user's interface, and in tests without any layout.
    static int GetMappingPriority(std::string_view id);
};

} // namespace sod

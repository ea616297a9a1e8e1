#pragma once

#include <string_view>

namespace sod {

/// A language's name tag and the way it writes numbers.
struct CultureInfo {
    std::string_view Name;
    std::string_view DecimalSeparator = ".";
    std::string_view GroupSeparator = ",";

    /// The culture in which the calling thread formats numbers.
    static CultureInfo& Current();
};

} // namespace sod

#pragma once

#include "content/localization/Language.h"

#include <algorithm>

namespace sod::Language {

/// A number as the active language writes it: "1,5" where that has a comma for the point of "1.5".
inline std::string WithDecimalSign(std::string number) {
    std::ranges::replace(number, '.', GetTextValue("Number.DecimalSign").front());
    return number;
}

} // namespace sod::Language

#pragma once

#include "bake/kit/Family.h"

namespace sod::bake {

/// Prints the groups of item icons that share an outline and nearly all their colours, as far as one of them matches
/// `only`. Of those that [icons.series] declares a true series, one stands for all.
void ReportLookAlikes(const Tray& items, std::string_view only);

} // namespace sod::bake

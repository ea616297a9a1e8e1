#pragma once

#include <string_view>

namespace sod {

/// Whether a resource path names one of the loose images that are loaded only when drawn and can be dropped again.
bool IsSourceAsset(std::string_view path);

} // namespace sod

#pragma once

namespace sod {

enum class MappingCategory;

/// The title of a tab of bindings. `general` is the `MobileLangID` of the first one's, which names the device.
std::string TitleOf(MappingCategory category, int general);

/// For a title: some languages word these as the labels of settings.
std::string WithoutColon(std::string title);

} // namespace sod

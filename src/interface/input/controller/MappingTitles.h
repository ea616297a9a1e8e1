#pragma once

namespace sod {

enum class MappingCategory;
struct String_Layout;
struct TransactionButton_Layout;

/// The title of a tab of bindings. `general` is the `MobileLangID` of the first one's, which names the device.
std::string TitleOf(MappingCategory category, int general);

/// For a title: some languages word these as the labels of settings.
std::string WithoutColon(std::string title);

/// Asks in a row's title for what its action, whose name has a key too, is to be bound to. `next` is the first button
/// behind it.
void DrawRequest(String_Layout& title, const char* requestKey, const std::string& actionKey,
                 const TransactionButton_Layout& next);

} // namespace sod

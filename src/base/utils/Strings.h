#pragma once

#include "base/core/List.h"
#include "base/core/OrderedMap.h"

#include <string>
#include <string_view>

namespace sod::Utils {

/// Empty pieces are kept, so there is always one more piece than separators.
List<std::string> Split(std::string_view text, char separator);
/// Replaces each occurrence, left to right, in one pass.
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);
/// Lowers the ASCII letters only.
std::string ToLowerAscii(std::string_view text);
/// Editors put one before the text of a file, where it would belong to the first word.
std::string WithoutByteOrderMark(std::string text);
/// Empty, or nothing but white space.
bool IsBlank(std::string_view text);
/// Without the white space around it.
std::string_view Trimmed(std::string_view text);

/// A fraction as a percentage without needless zeros: "50%", ".5%", "0%". The format is "P" with an optional number
/// of decimals (two by default).
std::string PrettifyPercentDisplay(float percent, std::string_view originalFormat);

/// Fills each {Name} from the properties. Unknown names, and the conditions {?Name} and {?!Name}, become nothing.
std::string FormatWith(std::string_view original, const OrderedMap<std::string, std::string>& properties);

} // namespace sod::Utils

namespace sod {

/// Appends a number in decimal without making a string for it: the HUD does this every frame.
void AppendInt(std::string& builder, int value);

} // namespace sod

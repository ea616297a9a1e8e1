/*
 * Reads and writes the clipboard by running xsel, and filters what is read so that control
 * characters do not reach text fields. A failed helper is logged as a warning and not passed on to
 * the caller.
 */
#include "unwired/framework/services/Clipboard.h"

#include "base/core/Exceptions.h"
#include "base/core/Log.h"
#include "base/core/Utf16.h"
#include "framework/services/ExternalProgram.h"

namespace sod::Clipboard {
namespace {

std::string GetClipboard() {
    try {
        return ToValidUtf8(ExternalProgram::ReadOutput({"xsel", "-o"}));
    } catch (const IOException& failure) {
        Log::Warning(failure.what());
        return {};
    }
}

} // namespace

std::string Value() {
    return SanitizeClipboardText(GetClipboard(), false);
}

std::string MultiLineValue() {
    return SanitizeClipboardText(GetClipboard(), true);
}

void SetValue(std::string_view text) {
    try {
        ExternalProgram::WriteInput({"xsel", text.empty() ? "-c" : "-i"}, text);
    } catch (const IOException& failure) {
        Log::Warning(failure.what());
    }
}

std::string SanitizeClipboardText(std::string_view text, bool allowNewLine) {
    constexpr unsigned char kDelete = 127;
    std::string kept(text);
    // The byte is taken as unsigned because the bytes of multi-byte UTF-8 characters are above
    // 127; as negative values they would fall below the space and be erased.
    std::erase_if(kept, [allowNewLine](unsigned char code) {
        // Tabs and carriage returns go in both modes.
        return code == '\n' ? !allowNewLine : code < ' ' || code == kDelete;
    });
    return kept;
}

} // namespace sod::Clipboard

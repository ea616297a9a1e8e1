/*
 * Builds the hint for one command from the glyphs of its bindings, followed by the command's text.
 */
#include "unwired/game/controls/BuildCommand.h"

#include "game/controls/PlayerInput.h"

namespace sod::PlayerInput {

std::string BuildCommand(std::string_view commandText, bool last, std::span<const List<std::string>> bindings) {
    std::string text;
    for (std::size_t i = 0; i < bindings.size(); i++) {
        const std::string glyphs = GenerateGlyphList(bindings[i]);
        text += (i > 0 && !glyphs.empty() ? "/" : "") + glyphs;
    }
    // Without any glyphs the hint is empty; otherwise three spaces part it from the next one.
    return text.empty() ? text : fmt::format("{}: {}{}", text, commandText, last ? "" : "   ");
}

} // namespace sod::PlayerInput

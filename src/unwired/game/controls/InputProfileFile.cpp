/*
 * Keeps the store of input profiles for each user and reshapes the JSON text of that file by plain
 * text replacement. The replacements match exact line breaks and indentation, so they depend on
 * "\r\n" and on the writer's indent widths.
 */
#include "unwired/game/controls/InputProfileFile.h"

#include "base/utils/Strings.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/PerUser.h"
#include "game/saves/Preferences.h"

namespace sod {
namespace {

// The pairs run in order, each on the result of the one before.
void Replace(std::string& text, std::initializer_list<std::pair<std::string_view, std::string_view>> replacements) {
    for (const auto& [from, to] : replacements) {
        text = Utils::ReplaceAll(text, from, to);
    }
}

} // namespace

Preferences& Main::InputProfiles() {
    static PerUser<std::unique_ptr<Preferences>> stores;
    std::unique_ptr<Preferences>& store = stores.Mine();
    if (!store) {
        store = std::make_unique<Preferences>(SavePath() + "/input profiles.json");
    }
    return *store;
}

void PlayerInput::PrettyPrintProfiles(std::string& text) {
    // The lines are walked in a copy because text changes inside the loop.
    const std::string original = text;
    for (std::size_t start = 0; start < original.size();) {
        // On the last line find gives npos, which is clamped to the size; start then passes the
        // end and the loop stops.
        const std::size_t end = std::min(original.find("\r\n", start), original.size());
        const std::string line = original.substr(start, end - start);
        if (line.find(": {") != std::string::npos) {
            const std::string indentation = line.substr(0, line.find('"'));
            const std::string piece = line + "\r\n  ";
            // The brace moves to its own line under the key: two spaces and "A": { become two
            // spaces and "A":, then two spaces and {.
            Replace(text, {{piece, Utils::ReplaceAll(piece, ": {\r\n  ", ": \r\n" + indentation + "{\r\n  ")}});
        }
        start = end + 2;
    }
    // Eight spaces must go before six, or the shorter pattern would match first and leave two
    // spaces behind.
    Replace(text, {{"[\r\n        ", "["},
                   {"[\r\n      ", "["},
                   {"\"\r\n      ", "\""},
                   {"\",\r\n        ", "\", "},
                   {"\",\r\n      ", "\", "},
                   {"\r\n    ]", "]"}});
}

void PlayerInput::PrettyPrintProfilesOld(std::string& text) {
    Replace(text, {{": {\r\n  ", ": \r\n  {\r\n  "},
                   {"[\r\n      ", "["},
                   {"\"\r\n      ", "\""},
                   {"\",\r\n      ", "\", "},
                   {"\r\n    ]", "]"}});
}

} // namespace sod

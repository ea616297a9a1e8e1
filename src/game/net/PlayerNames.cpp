#include "game/net/PlayerNames.h"

#include "base/core/Utf16.h"
#include "base/utils/PlainText.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Netplay.h"

namespace sod::NetMessage {
namespace {

// Cyrillic and Greek letters, and the Latin ones that look the same.
constexpr std::u32string_view kTwins =
    U"\u0410\u0412\u0415\u0405\u0406\u0408\u041A\u041C\u041D\u041E\u0420\u0421\u0422\u0425"
    U"\u0430\u0435\u0455\u0456\u0458\u043E\u0440\u0441\u0443\u0445"
    U"\u0391\u0392\u0395\u0396\u0397\u0399\u039A\u039C\u039D\u039F\u03A1\u03A4\u03A5\u03A7\u03BF\u03BD";
constexpr std::u32string_view kLatin = U"ABESIJKMHOPCTX"
                                       U"aesijopcyx"
                                       U"ABEZHIKMNOPTYXov";
static_assert(kTwins.size() == kLatin.size());

/// The name as the eye reads it.
std::u32string ShapeOf(const std::string& name) {
    std::u32string shape = ToUtf32(Utils::VisibleText(name));
    for (char32_t& letter : shape) {
        if (const std::size_t twin = kTwins.find(letter); twin != kTwins.npos) {
            letter = kLatin[twin];
        }
    }
    return shape;
}

/// Whether a command would take the name for somebody's number ("#3").
bool ReadsAsNumber(const std::string& name) {
    const std::string seen = Utils::VisibleText(name);
    return seen.size() > 1 && seen[0] == '#' && seen.find_first_not_of("0123456789", 1) == seen.npos;
}

} // namespace

bool LookAlike(const std::string& name, const std::string& other) {
    return ShapeOf(name) == ShapeOf(other);
}

bool IsNameTaken(const std::string& name, int slot) {
    // What an operator says comes from "<Server>".
    if (Main::dedServ && (LookAlike(name, "Server") || ReadsAsNumber(name))) {
        return true;
    }
    return std::ranges::any_of(Netplay::Clients, [&name, slot](const RemoteClient& client) {
        return client.Id != slot && client.State == RemoteClient::kPlaying && !client.PendingTermination &&
               LookAlike(Main::player[client.Id].name, name);
    });
}

} // namespace sod::NetMessage

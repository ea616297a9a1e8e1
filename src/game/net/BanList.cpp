// Who may not join: a text file of addresses, which its owner may edit at any time.
#include "base/utils/Strings.h"
#include "engine/Files.h"
#include "engine/net/NetworkRange.h"
#include "engine/net/Transport.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Netplay.h"

namespace sod::Netplay {
namespace {

/// Once for each mistake, however often the list is read.
void ReportMistake(std::string_view line) {
    static std::set<std::string, std::less<>> reported;
    if (reported.emplace(line).second) {
        Log::Warning("{} bans nobody with the line \"{}\": it is no address.", BanFilePath, line);
    }
}

} // namespace

void AddBan(int plr) {
    const std::string address = Server ? Server->GetClientAddress(plr) : "";
    if (address.empty()) {
        return;
    }
    // Who edits the list by hand may leave its last line open.
    const std::string known = engine::Files::Exists(BanFilePath) ? engine::Files::ReadText(BanFilePath) : "";
    const char* end = known.empty() || known.ends_with('\n') ? "" : "\n";
    // Names have lost their control characters, so each stays on its line.
    engine::Files::AppendText(BanFilePath, fmt::format("{}//{}\n{}\n", end, Main::player[plr].name, address));
}

bool IsBanned(const std::string& address) {
    try {
        if (!engine::Files::Exists(BanFilePath)) {
            return false;
        }
        const std::string list = Utils::WithoutByteOrderMark(engine::Files::ReadText(BanFilePath));
        for (const std::string& text : Utils::Split(list, '\n')) {
            const std::string_view line = Utils::Trimmed(text);
            if (line.empty() || line.starts_with("//") || line.starts_with('#')) {
                continue;
            }
            const std::optional<engine::NetworkRange> banned = engine::NetworkRange::Parse(line);
            if (!banned) {
                ReportMistake(line);
            } else if (banned->Contains(address)) {
                return true;
            }
        }
    } catch (const std::exception& failure) {
        Log::Warning("Unable to check ban file: {}", failure.what());
    }
    return false;
}

} // namespace sod::Netplay

#include "game/chat/ChatLog.h"

#include "base/utils/Allowance.h"
#include "base/utils/PlainText.h"
#include "framework/services/Console.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Netplay.h"
#include "game/state/Newcomers.h"

namespace sod::ChatLog {
namespace {

struct Talkers {
    /// In bytes: some forty of the longest lines, and then seven megabytes a day.
    Utils::Allowance room{40'000, 80};
    int unsaid = 0;
};

} // namespace

void Add(int client, const std::string& text) {
    static std::map<std::string, Talkers> circles;
    std::erase_if(circles, [](const auto& entry) { return entry.second.room.IsUntouched(); });
    Talkers& talkers = circles[Netplay::CircleOf(Netplay::Clients[client].Network)];
    // Control characters from a peer must not reach the operator's terminal.
    constexpr int kLongestLine = 2000;
    const std::string line =
        Utils::PlainText(fmt::format("<{}> {}", Utils::NameAmongWords(Main::player[client].name), text), kLongestLine);
    if (talkers.room.Left() < ToDouble(line.size())) {
        talkers.unsaid++;
        return;
    }
    talkers.room.Take(ToDouble(line.size()));
    const int unsaid = std::exchange(talkers.unsaid, 0);
    Console::WriteLine(line + (unsaid > 0 ? fmt::format(" (after {} more lines left out)", unsaid) : ""));
}

} // namespace sod::ChatLog

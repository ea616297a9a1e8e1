#include "game/chat/ChatLog.h"

#include "base/utils/Allowance.h"
#include "base/utils/PlainText.h"
#include "framework/services/Console.h"
#include "game/entities/PlayerPool.h"

namespace sod::ChatLog {

void Add(int client, const std::string& text) {
    // In bytes: in the long run, seventeen megabytes a day.
    static Utils::Allowance room(100'000, 200);
    static int unsaid = 0;
    // Control characters from a peer must not reach the operator's terminal.
    constexpr int kLongestLine = 2000;
    const std::string line = Utils::PlainText(fmt::format("<{}> {}", Main::player[client].name, text), kLongestLine);
    if (room.Left() < ToDouble(line.size())) {
        unsaid++;
        return;
    }
    room.Take(ToDouble(line.size()));
    const int left = std::exchange(unsaid, 0);
    Console::WriteLine(line + (left > 0 ? fmt::format(" (after {} more lines left out)", left) : ""));
}

} // namespace sod::ChatLog

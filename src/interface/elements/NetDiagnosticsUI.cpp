// The traffic by message, as a grid of text.
#include "interface/elements/NetDiagnostics.h"

#include "content/assets/FontAssets.h"
#include "content/ids/MessageID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "game/state/Hsl.h"
#include "render/effects/DrawPanels.h"

namespace sod {
namespace {

constexpr int kMessageKinds = 152;
constexpr int kRowsPerColumn = 51;

struct CounterForMessage {
    int timesReceived = 0;
    int timesSent = 0;
    int bytesReceived = 0;
    int bytesSent = 0;
    /// Always heavy, so it does not set the scale for the others' colours.
    bool exemptFromBadScoreTest = false;
};

/// The network's threads count while the main thread draws.
class NetDiagnosticsUI final : public INetDiagnosticsUI {
public:
    // Fill wipes the exemption flags along with the counts, so the two heavy kinds have to be
    // marked again after it.
    void Reset() override {
        const std::scoped_lock lock(_mutex);
        _counterByMessageId.Fill({});
        _counterByModuleId.clear();
        _counterByMessageId[MessageID::TileSection].exemptFromBadScoreTest = true;
        _counterByMessageId[MessageID::NetModules].exemptFromBadScoreTest = true;
    }

    void CountReadMessage(int id, int length) override { Count(_counterByMessageId, id, length, false); }
    void CountSentMessage(int id, int length) override { Count(_counterByMessageId, id, length, true); }
    void CountReadModuleMessage(int id, int length) override { Count(_counterByModuleId, id, length, false); }
    void CountSentModuleMessage(int id, int length) override { Count(_counterByModuleId, id, length, true); }

    void Draw(SpriteBatch& batch) override {
        const std::scoped_lock lock(_mutex);
        // The bound is the column of the last module cell: with three modules that is cell 155,
        // and 155 / 51 gives column 3, so four panels are drawn.
        for (int column = 0; column <= (kMessageKinds + std::ssize(_counterByModuleId)) / kRowsPerColumn; column++) {
            Utils::DrawInvBG(batch, 190 + 400 * column, 110, 390, 683);
        }
        for (int id = 0; id < kMessageKinds; id++) {
            DrawCounter(batch, _counterByMessageId[id], fmt::format("{}: ", id), id);
        }

        // One cell is left blank after the messages. As 153 is 3 * 51, the modules begin at the
        // top of the fourth column.
        int cell = kMessageKinds + 1;
        for (const auto& [id, counter] : _counterByModuleId) {
            DrawCounter(batch, counter, fmt::format("..{}: ", id), cell++);
        }
    }

private:
    // Takes either container: the map adds a zeroed counter the first time it sees an id, whereas
    // the array needs an id from 0 to 151. The mutex is not recursive, so a caller must not hold
    // it already.
    void Count(auto& counters, int id, int length, bool sent) {
        const std::scoped_lock lock(_mutex);
        CounterForMessage& counter = counters[id];
        (sent ? counter.timesSent : counter.timesReceived)++;
        (sent ? counter.bytesSent : counter.bytesReceived) += length;
    }

    // Relies on Draw holding the lock, since it reads a live counter and may raise the shared
    // maximum.
    void DrawCounter(SpriteBatch& batch, const CounterForMessage& counter, const std::string& label, int cell) {
        Color color = Color::White;
        if (!counter.exemptFromBadScoreTest) {
            // The maximum starts at 1 and only rises, so the division below has no zero to meet. A
            // row at the maximum gets hue 0, red, and one without bytes gets 0.3, green; 250 bytes
            // against 1000 give 0.225. Sent bytes have no effect on the colour.
            _highestFoundReadBytes = Max(_highestFoundReadBytes, counter.bytesReceived);
            color = Main::hslToRgb((1 - ToFloat(counter.bytesReceived) / _highestFoundReadBytes) * 0.3f, 1, 0.5f);
        }

        // Cells fill downwards: cell 60 is column 1, row 9, so its text starts at x 600, y 237.
        DrawTrafficRow(batch, Vector2(cell / kRowsPerColumn * 400 + 200, cell % kRowsPerColumn * 13 + 120), label,
                       {std::to_string(counter.timesReceived), std::to_string(counter.bytesReceived)},
                       {std::to_string(counter.timesSent), std::to_string(counter.bytesSent)}, color);
    }

    std::mutex _mutex;
    Array<CounterForMessage, kMessageKinds> _counterByMessageId{};
    std::map<int, CounterForMessage> _counterByModuleId;
    int _highestFoundReadBytes = 1;
};

} // namespace

void DrawTrafficRow(SpriteBatch& batch, Vector2 position, const std::string& label, const TrafficFigures& received,
                    const TrafficFigures& sent, Color color) {
    // Received figures take the left half and sent ones the right, with the label repeated at 170.
    const std::pair<int, std::string> texts[] = {{0, label},   {30, "rx:" + received.messages}, {100, received.bytes},
                                                 {170, label}, {200, "tx:" + sent.messages},    {270, sent.bytes}};
    for (const auto& [x, text] : texts) {
        batch.DrawString(FontAssets::MouseText.Value(), text, position + Vector2(x, 0), color, 0, {}, 0.7f);
    }
}

std::unique_ptr<INetDiagnosticsUI> MakeNetDiagnosticsUI() {
    return std::make_unique<NetDiagnosticsUI>();
}

} // namespace sod

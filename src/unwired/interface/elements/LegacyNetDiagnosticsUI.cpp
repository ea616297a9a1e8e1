/*
 * Counts network messages and bytes, received and sent, both in total and for each message id, and
 * draws the figures as text. The counting methods add to shared counters, which Draw reads and
 * Reset sets back to zero. Every counter is atomic by itself but they are not updated as a group,
 * so a drawn frame can show a total that is already ahead of its rows.
 */
#include "unwired/interface/elements/LegacyNetDiagnosticsUI.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"

namespace sod {
namespace {

constexpr int kRowsPerColumn = 50;

/// At least two digits, in groups of three.
std::string Grouped(int number) {
    // 7 becomes "07" and 1234567 becomes "1,234,567".
    return number < 10 ? fmt::format("{:02}", number) : fmt::format("{}", fmt::group_digits(number));
}

} // namespace

void LegacyNetDiagnosticsUI::Reset() {
    rxMsg = rxData = txMsg = txData = 0;
    for (int id = 0; id < maxMsg; id++) {
        rxMsgType[id] = rxDataType[id] = txMsgType[id] = txDataType[id] = 0;
    }
}

// messageId indexes the arrays directly, so it must lie in 0 to maxMsg - 1.
void LegacyNetDiagnosticsUI::CountReadMessage(int messageId, int messageLength) {
    rxMsg++;
    rxData += messageLength;
    rxMsgType[messageId]++;
    rxDataType[messageId] += messageLength;
}

void LegacyNetDiagnosticsUI::CountSentMessage(int messageId, int messageLength) {
    txMsg++;
    txData += messageLength;
    txMsgType[messageId]++;
    txDataType[messageId] += messageLength;
}

void LegacyNetDiagnosticsUI::Draw(SpriteBatch& spriteBatch) {
    const std::pair<const char*, int> totals[] = {
        {"RX Msgs: ", rxMsg}, {"RX Bytes: ", rxData}, {"TX Msgs: ", txMsg}, {"TX Bytes: ", txData}};
    for (int line = 0; const auto& [title, total] : totals) {
        spriteBatch.DrawString(FontAssets::MouseText.Value(), title + Grouped(total), Vector2(20, 220 + 20 * line++),
                               Color::White, 0, {}, 1.0f);
    }

    for (int id = 0; id < maxMsg; id++) {
        const std::string label = fmt::format("{}: ", id);
        // Integer division picks the column and the remainder the row: id 51 is column 1, row 1,
        // drawn at (600, 133).
        DrawTrafficRow(spriteBatch, Vector2(id / kRowsPerColumn * 400 + 200, id % kRowsPerColumn * 13 + 120), label,
                       {Grouped(rxMsgType[id]), Grouped(rxDataType[id])},
                       {Grouped(txMsgType[id]), Grouped(txDataType[id])}, Color::White);
    }
}

} // namespace sod

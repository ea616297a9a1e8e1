#pragma once

#include "interface/elements/NetDiagnostics.h"

#include <atomic>

namespace sod {

/// The plain tally: totals and a white row for each message, and nothing about modules. All instances share the counts.
class LegacyNetDiagnosticsUI final : public INetDiagnosticsUI {
public:
    static constexpr int maxMsg = 152;

    void Reset() override;
    void CountReadMessage(int messageId, int messageLength) override;
    void CountSentMessage(int messageId, int messageLength) override;
    void CountReadModuleMessage(int, int) override {}
    void CountSentModuleMessage(int, int) override {}
    void Draw(SpriteBatch& spriteBatch) override;

    static inline bool netDiag = false;
    // The network's threads count while the main thread draws.
    static inline std::atomic<int> rxMsg, rxData, txMsg, txData;
    static inline Array<std::atomic<int>, maxMsg> rxMsgType{}, rxDataType{}, txMsgType{}, txDataType{};
};

} // namespace sod

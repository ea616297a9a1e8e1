// The tally of network traffic that a developer can put on the screen.
#pragma once

namespace sod {

class SpriteBatch;

/// Lengths are in bytes.
class INetDiagnosticsUI {
public:
    virtual ~INetDiagnosticsUI() = default;

    virtual void Reset() = 0;
    virtual void CountReadMessage(int messageId, int messageLength) = 0;
    virtual void CountSentMessage(int messageId, int messageLength) = 0;
    virtual void CountReadModuleMessage(int moduleMessageId, int messageLength) = 0;
    virtual void CountSentModuleMessage(int moduleMessageId, int messageLength) = 0;
    virtual void Draw(SpriteBatch& spriteBatch) = 0;
};

/// Counts nothing, for a process without a screen.
class EmptyDiagnosticsUI final : public INetDiagnosticsUI {
public:
    void Reset() override {}
    void CountReadMessage(int, int) override {}
    void CountSentMessage(int, int) override {}
    void CountReadModuleMessage(int, int) override {}
    void CountSentModuleMessage(int, int) override {}
    void Draw(SpriteBatch&) override {}
};

/// One direction's figures, in words.
struct TrafficFigures {
    std::string messages;
    std::string bytes;
};

void DrawTrafficRow(SpriteBatch& batch, Vector2 position, const std::string& label, const TrafficFigures& received,
                    const TrafficFigures& sent, Color color);

/// Makes the display that does count.
std::unique_ptr<INetDiagnosticsUI> MakeNetDiagnosticsUI();

namespace Main {

/// Chosen on first use, by whether this is a dedicated server, and then kept.
INetDiagnosticsUI& ActiveNetDiagnosticsUI();

} // namespace Main

} // namespace sod

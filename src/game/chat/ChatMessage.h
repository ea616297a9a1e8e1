#pragma once

namespace sod {

/// A command by its declared name.
class ChatCommandId {
public:
    explicit ChatCommandId(std::string_view name = {}) : _name(name) {}

    template <class Command>
    static ChatCommandId FromType() {
        return ChatCommandId(Command::Name);
    }

    static ChatCommandId Deserialize(BinaryReader& reader) { return ChatCommandId(reader.ReadString()); }
    void Serialize(BinaryWriter& writer) const { writer.WriteString(_name); }
    int GetMaxSerializedSize() const { return static_cast<int>(_name.size()) + 4; }

    auto operator<=>(const ChatCommandId&) const = default;

private:
    std::string _name;
};

/// A typed line. Once consumed it has been dealt with, and retargeting, measuring or writing it throws.
class ChatMessage {
public:
    explicit ChatMessage(std::string text, ChatCommandId commandId = ChatCommandId("Say"))
        : CommandId(std::move(commandId)), Text(std::move(text)) {}

    static ChatMessage Deserialize(BinaryReader& reader);
    void Serialize(BinaryWriter& writer) const;
    int GetMaxSerializedSize() const;

    void SetCommand(ChatCommandId commandId);
    template <class Command>
    void SetCommand() {
        SetCommand(ChatCommandId::FromType<Command>());
    }
    void Consume() { IsConsumed = true; }

    ChatCommandId CommandId;
    std::string Text;
    bool IsConsumed = false;

private:
    void RequireUnconsumed() const;
};

/// Each command also has a static `Name`.
class IChatCommand {
public:
    virtual ~IChatCommand() = default;

    /// Where the world's logic runs.
    virtual void ProcessIncomingMessage(const std::string& /*text*/, std::uint8_t /*clientId*/) {}
    /// Where the line was typed, before it is sent.
    virtual void ProcessOutgoingMessage(ChatMessage& /*message*/) {}
};

} // namespace sod

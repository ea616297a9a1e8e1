/*
 * Moves a chat message to and from a byte stream as a command followed by its text, with writing,
 * measuring and retargeting all passing one check first.
 */
#include "game/chat/ChatMessage.h"

namespace sod {

ChatMessage ChatMessage::Deserialize(BinaryReader& reader) {
    // Read in its own statement because the evaluation order of constructor arguments is not
    // fixed, and the command precedes the text.
    ChatCommandId command = ChatCommandId::Deserialize(reader);
    return ChatMessage(reader.ReadString(), std::move(command));
}

void ChatMessage::Serialize(BinaryWriter& writer) const {
    RequireUnconsumed();
    CommandId.Serialize(writer);
    writer.WriteString(Text);
}

int ChatMessage::GetMaxSerializedSize() const {
    RequireUnconsumed();
    return CommandId.GetMaxSerializedSize() + static_cast<int>(Text.size()) + 4;
}

void ChatMessage::SetCommand(ChatCommandId commandId) {
    RequireUnconsumed();
    CommandId = std::move(commandId);
}

void ChatMessage::RequireUnconsumed() const {
    if (IsConsumed) {
        throw InvalidOperationException("Message has already been consumed.");
    }
}

} // namespace sod

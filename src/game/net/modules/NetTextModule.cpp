#include "game/chat/NetTextModule.h"

#include "base/utils/BinaryForms.h"
#include "base/utils/PlainText.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatCommandProcessor.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/ChatManager.h"
#include "game/chat/ChatMessage.h"
#include "game/net/modules/ModuleReaders.h"
#include "game/net/modules/NetManager.h"

namespace sod {
namespace {

/// The author and the colour.
constexpr int kExtraSize = 4;

void WriteServerMessage(const NetPacket& packet, const NetworkText& text, Color color, std::uint8_t author) {
    packet.Writer().WriteByte(author);
    text.Serialize(packet.Writer());
    Utils::WriteRGB(packet.Writer(), color);
}

} // namespace

void NetTextModule::BroadcastServerMessage(const NetworkText& text, Color color, std::uint8_t author,
                                           BroadcastCondition condition, int ignoreClient) {
    const NetPacket packet(NetModuleId::Text, text.GetMaxSerializedSize() + kExtraSize);
    WriteServerMessage(packet, text, color, author);
    NetManager::Broadcast(packet, ignoreClient, condition);
}

void NetTextModule::SendServerMessage(const NetworkText& text, Color color, std::uint8_t author, int clientIndex) {
    const NetPacket packet(NetModuleId::Text, text.GetMaxSerializedSize() + kExtraSize);
    WriteServerMessage(packet, text, color, author);
    NetManager::SendToClient(packet, clientIndex);
}

void NetTextModule::SendClientMessage(const ChatMessage& message) {
    const NetPacket packet(NetModuleId::Text, message.GetMaxSerializedSize());
    message.Serialize(packet.Writer());
    NetManager::SendToServer(packet);
}

void ModuleReaders::ReadText(BinaryReader& reader, int sender) {
    if (Main::NetHost()) {
        constexpr int kLongestLine = 1000;
        ChatMessage message = ChatMessage::Deserialize(reader);
        message.Text = Utils::PlainText(std::move(message.Text), kLongestLine);
        ChatManager::Commands().ProcessIncomingMessage(message, sender);
        return;
    }
    const std::uint8_t author = reader.ReadByte();
    const NetworkText text = NetworkText::Deserialize(reader);
    // To break more into lines would take long. The longest greeting names 254 players.
    constexpr int kLongestText = 8000;
    ChatHelper::DisplayMessage(NetworkText::FromLiteral(Utils::Shorten(text.ToString(), kLongestText)),
                               Utils::ReadRGB(reader), author);
}

} // namespace sod

/*
 * Turns typed lines into chat messages and hands arriving messages to their commands. On the way
 * out, a line is matched against the localized prefixes, and failing that against the aliases,
 * whose text then goes through the same matching again. On the way in, only the command id counts
 * and the prefixes play no part. Both ways share the table of commands by id, which must be filled
 * before any message is handled.
 */
#include "game/chat/ChatCommandProcessor.h"

#include "base/core/Utf16.h"
#include "content/localization/Language.h"

namespace sod {
namespace {

/// A language table could make aliases lead to each other for ever.
constexpr int kMaxAliasExpansions = 16;

/// For the alphabets of our languages: Latin and Cyrillic.
char32_t ToLower(char32_t letter) {
    // Each range lies 0x20 below its small letters. The multiplication sign sits among the Latin
    // capitals but is no letter, and adding 0x20 would turn it into the division sign.
    if ((letter >= U'A' && letter <= U'Z') || (letter >= U'À' && letter <= U'Þ' && letter != U'×') ||
        (letter >= U'А' && letter <= U'Я')) {
        return letter + 0x20;
    }
    return letter >= U'Ѐ' && letter <= U'Џ' ? letter + 0x50 : letter;
}

/// What follows the prefix and its one space, if the text starts with them.
std::optional<std::string> ArgumentAfter(std::string_view text, std::string_view prefix) {
    // The head is cut by bytes, which works because ToLower keeps the UTF-8 length of the letters
    // it changes. Only the text is lowered, so a prefix must be in small letters to match.
    std::u32string head = ToUtf32(text.substr(0, prefix.size()));
    std::ranges::transform(head, head.begin(), ToLower);
    if (text.size() < prefix.size() || ToUtf8(head) != prefix) {
        return std::nullopt;
    }
    const std::string_view rest = text.substr(prefix.size());
    // With the prefix "/p", "/p hi" gives "hi" and "/p" gives an empty argument, but "/party" is
    // no match. Further spaces stay in the argument.
    if (!rest.empty() && rest.front() != ' ') {
        return std::nullopt;
    }
    return std::string(rest.substr(rest.empty() ? 0 : 1));
}

template <class Value>
void Put(List<std::pair<LocalizedText, Value>>& entries, LocalizedText key, Value value) {
    const auto known = std::ranges::find(entries, key, &std::pair<LocalizedText, Value>::first);
    if (known != entries.end()) {
        // The entry keeps its place in the list, and with it its rank in FirstMatch.
        known->second = std::move(value);
    } else {
        entries.Emplace(key, std::move(value));
    }
}

template <class Value>
const std::pair<LocalizedText, Value>* FirstMatch(const List<std::pair<LocalizedText, Value>>& entries,
                                                  const ChatMessage& message) {
    const int index = entries.FindIndex(
        [&](const auto& entry) { return ChatCommandProcessor::HasLocalizedCommand(message, entry.first); });
    // Points into the list, so it holds only until the list changes.
    return index >= 0 ? &entries[index] : nullptr;
}

} // namespace

void ChatCommandProcessor::Add(std::string_view name, std::shared_ptr<IChatCommand> command) {
    const ChatCommandId id(name);
    _commands[id] = std::move(command);

    const std::string key = fmt::format("ChatCommand.{}", name);
    if (Language::Exists(key)) {
        Put(_localizedCommands, Language::GetText(key), id);
    } else if (name == "Playing" || name == "Emoji") {
        // These two have a pair of prefixes each, and both lead to the same id.
        Put(_localizedCommands, Language::GetText(key + "_0"), id);
        Put(_localizedCommands, Language::GetText(key + "_1"), id);
    } else if (name != "Say" && name != "Death" && name != "PVPDeath") {
        Log::Error("Invalid Command {}", key);
    }
}

void ChatCommandProcessor::AddAlias(LocalizedText alias, NetworkText text) {
    Put(_aliases, alias, std::move(text));
}

bool ChatCommandProcessor::HasLocalizedCommand(const ChatMessage& message, LocalizedText command) {
    return ArgumentAfter(message.Text, command.Value()).has_value();
}

std::string ChatCommandProcessor::RemoveCommandPrefix(const std::string& text, LocalizedText command) {
    return ArgumentAfter(text, command.Value()).value_or("");
}

ChatMessage ChatCommandProcessor::CreateOutgoingMessage(std::string text) {
    ChatMessage message(std::move(text));
    for (int expansions = 0; expansions < kMaxAliasExpansions; expansions++) {
        if (const auto* command = FirstMatch(_localizedCommands, message)) {
            // The id and the bare argument must be in place before the command runs, as it reads
            // the message and may consume it.
            message.SetCommand(command->second);
            message.Text = RemoveCommandPrefix(message.Text, command->first);
            _commands.at(command->second)->ProcessOutgoingMessage(message);
            break;
        }
        const auto* alias = FirstMatch(_aliases, message);
        if (alias == nullptr) {
            break;
        }
        // The next turn matches the new text. An emote's alias becomes the emoji prefix and a
        // name, which then finds the emoji command.
        message.Text = alias->second.ToString();
    }
    return message;
}

void ChatCommandProcessor::ProcessIncomingMessage(ChatMessage& message, int clientId) {
    const auto known = _commands.find(message.CommandId);
    // Without a default command, a message with an unknown id is left unconsumed.
    if (const auto& command = known != _commands.end() ? known->second : _defaultCommand) {
        command->ProcessIncomingMessage(message.Text, ToByte(clientId));
        message.Consume();
    }
}

} // namespace sod

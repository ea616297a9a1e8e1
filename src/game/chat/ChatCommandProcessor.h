#pragma once

#include "content/localization/LocalizedText.h"
#include "game/chat/ChatMessage.h"

namespace sod {

/// Knows the commands by their prefixes in the current language, and by their ids.
class ChatCommandProcessor {
public:
    /// Where two prefixes match, the command added first wins.
    template <class Command>
    ChatCommandProcessor& AddCommand() {
        Add(Command::Name, std::make_shared<Command>());
        return *this;
    }

    /// It also takes the messages whose command is unknown.
    template <class Command>
    ChatCommandProcessor& AddDefaultCommand() {
        _defaultCommand = std::make_shared<Command>();
        Add(Command::Name, _defaultCommand);
        return *this;
    }

    /// A line that starts with `alias` is replaced, as a whole, by `text`.
    void AddAlias(LocalizedText alias, NetworkText text);
    void ClearAliases() { _aliases.Clear(); }

    /// The prefix, in any case, is the whole text or is followed by a space.
    static bool HasLocalizedCommand(const ChatMessage& message, LocalizedText command);
    static std::string RemoveCommandPrefix(const std::string& text, LocalizedText command);

    /// The result may be consumed already.
    ChatMessage CreateOutgoingMessage(std::string text);
    void ProcessIncomingMessage(ChatMessage& message, int clientId);

private:
    void Add(std::string_view name, std::shared_ptr<IChatCommand> command);

    List<std::pair<LocalizedText, ChatCommandId>> _localizedCommands;
    std::map<ChatCommandId, std::shared_ptr<IChatCommand>> _commands;
    List<std::pair<LocalizedText, NetworkText>> _aliases;
    std::shared_ptr<IChatCommand> _defaultCommand;
};

} // namespace sod

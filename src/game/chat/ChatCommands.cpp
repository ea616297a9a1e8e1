// The game's chat commands, and their registration.
#include <charconv>

#include "content/ids/EmoteID.h"
#include "content/ids/IdNames.h"
#include "content/ids/Limits.h"
#include "framework/services/NetMode.h"
#include "game/chat/ArgumentHelper.h"
#include "game/chat/ChatCommandProcessor.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/ChatInitializer.h"
#include "game/chat/ChatLog.h"
#include "game/chat/ChatManager.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"
#include "game/state/Palette.h"
#include "game/texts/Lang.h"

namespace sod {
namespace {

// For replies to the asker, and for rolls, which everybody sees.
constexpr Color kReplyColor{255, 240, 20};
constexpr Color kEmoteColor{200, 100, 0};
constexpr Color kDeathColor{255, 25, 25};

// Calls the action with the player and the slot, in slot order, and passes over inactive slots.
template <class Action>
void ForEachActivePlayer(Action action) {
    for (int index = 0; index < Main::maxPlayers; index++) {
        if (Main::player[index].active) {
            action(Main::player[index], index);
        }
    }
}

// The default command, so it also gets messages whose id is unknown. The line goes out under the
// sender's own slot, which lets the receiving side put the name before it.
struct SayChatCommand final : IChatCommand {
    static constexpr std::string_view Name = "Say";

    void ProcessIncomingMessage(const std::string& text, std::uint8_t clientId) override {
        const Player& sender = Main::player[clientId];
        ChatHelper::BroadcastChatMessageAs(clientId, NetworkText::FromLiteral(text), sender.ChatColor());
        // Only a dedicated server keeps this log.
        if (Main::dedServ) {
            ChatLog::Add(clientId, text);
        }
    }
};

// Sends the line as the server's, with the name written into the text, since no speaker's name is
// added to such lines. An empty text sends nothing.
struct EmoteCommand final : IChatCommand {
    static constexpr std::string_view Name = "Emote";

    void ProcessIncomingMessage(const std::string& text, std::uint8_t clientId) override {
        if (!text.empty()) {
            ChatHelper::BroadcastChatMessage(
                NetworkText::FromLiteral(fmt::format("*{0} {1}", Main::player[clientId].name, text)), kEmoteColor);
        }
    }
};

struct RollCommand final : IChatCommand {
    static constexpr std::string_view Name = "Roll";

    // The number is drawn where the message is processed, and the typed argument is ignored.
    // Everybody gets the same result in one broadcast.
    void ProcessIncomingMessage(const std::string&, std::uint8_t clientId) override {
        ChatHelper::BroadcastChatMessage(
            NetworkText::FromFormattable("*{0} {1} {2}", Main::player[clientId].name,
                                         Language::GetText(MultiplayerText::Rolls).ToNetworkText(),
                                         Main::rand().Next(1, 101)),
            kReplyColor);
    }
};

// Sends the text to each active member of the sender's team, the sender included, one by one under
// the sender's slot.
struct PartyChatCommand final : IChatCommand {
    static constexpr std::string_view Name = "Party";

    void ProcessIncomingMessage(const std::string& text, std::uint8_t clientId) override {
        const int team = Main::player[clientId].team;
        // Team 0 means no team. The upper bound keeps the index into the colours below valid. Only
        // the sender hears of the refusal.
        if (team <= 0 || team >= Main::teamColor.Length()) {
            ChatHelper::SendChatMessageToClient(Language::GetText(MultiplayerText::NoTeam).ToNetworkText(), kReplyColor,
                                                clientId);
            return;
        }
        ForEachActivePlayer([&](const Player& player, int index) {
            if (player.team == team && !text.empty()) {
                ChatHelper::SendChatMessageToClientAs(clientId, NetworkText::FromLiteral(text), Main::teamColor[team],
                                                      index);
            }
        });
    }
};

// Answers the asker alone with the names of the active players.
struct ListPlayersCommand final : IChatCommand {
    static constexpr std::string_view Name = "Playing";

    void ProcessIncomingMessage(const std::string&, std::uint8_t clientId) override {
        ChatHelper::SendChatMessageToClient(NetworkText::FromLiteral(ChatHelper::ListOfNames()), kReplyColor, clientId);
    }
};

struct HelpCommand final : IChatCommand {
    static constexpr std::string_view Name = "Help";

    /// A line for each key. Joining halves keeps the nesting within what a receiver accepts.
    static NetworkText Lines(std::span<const std::string> keys) {
        // A single key must end the recursion here, since half of one is zero and the second part
        // would never shrink.
        if (keys.size() <= 1) {
            return keys.empty() ? NetworkText::Empty
                                : NetworkText::FromFormattable("{0}\n", NetworkText::FromKey(keys[0]));
        }
        // Five keys split into two and three, and the three into one and two, so the depth grows
        // with the logarithm of the count and the order is kept.
        const std::size_t half = keys.size() / 2;
        return NetworkText::FromFormattable("{0}{1}", Lines(keys.first(half)), Lines(keys.subspan(half)));
    }

    void ProcessIncomingMessage(const std::string&, std::uint8_t clientId) override {
        std::vector<std::string> keys;
        for (const LocalizedText& description : Language::FindAll(
                 Lang::CreateDialogFilter("ChatCommandDescription.", Lang::CreateDialogSubstitutionObject()))) {
            // Descriptions that differ only after an underscore, such as "_0" and "_1", share one
            // key and so give one line. A key without an underscore is kept whole.
            std::string key = description.Key().substr(0, description.Key().find('_'));
            if (std::ranges::count(keys, key) == 0) {
                keys.push_back(std::move(key));
            }
        }
        // The keys are sent rather than the texts found by the search.
        ChatHelper::SendChatMessageToClient(Lines(keys), kReplyColor, clientId);
    }
};

enum class Killers { World, Players };

// Broadcasts one player's count to everybody. The singular is for exactly one, so zero takes the
// plural text.
void AnnounceDeaths(const Player& player, Killers killers) {
    const bool pvp = killers == Killers::Players;
    const int count = pvp ? player.numberOfDeathsPVP : player.numberOfDeathsPVE;
    const char* once = pvp ? MultiplayerText::OneDeathByPlayer : MultiplayerText::OneDeath;
    const char* often = pvp ? MultiplayerText::DeathsByPlayers : MultiplayerText::Deaths;
    ChatHelper::BroadcastChatMessage(NetworkText::FromKey(count == 1 ? once : often, player.name, count), kDeathColor);
}

// Announces the count of the player who asked. The kind of death is fixed at compile time, and the
// derived commands add only their names.
template <Killers killers>
struct OwnDeaths : IChatCommand {
    void ProcessIncomingMessage(const std::string&, std::uint8_t clientId) override {
        AnnounceDeaths(Main::player[clientId], killers);
    }
};

// Sends a separate line for each active player, whoever asked, including those with no deaths.
template <Killers killers>
struct EveryonesDeaths : IChatCommand {
    void ProcessIncomingMessage(const std::string&, std::uint8_t) override {
        ForEachActivePlayer([](const Player& player, int) { AnnounceDeaths(player, killers); });
    }
};

struct DeathCommand final : OwnDeaths<Killers::World> {
    static constexpr std::string_view Name = "Death";
};

struct PVPDeathCommand final : OwnDeaths<Killers::Players> {
    static constexpr std::string_view Name = "PVPDeath";
};

struct AllDeathCommand final : EveryonesDeaths<Killers::World> {
    static constexpr std::string_view Name = "AllDeath";
};

struct AllPVPDeathCommand final : EveryonesDeaths<Killers::Players> {
    static constexpr std::string_view Name = "AllPVPDeath";
};

// Works on the sender's machine before anything is sent. The argument is an emote's number or its
// name, and the number is tried first.
struct EmojiCommand final : IChatCommand {
    static constexpr std::string_view Name = "Emoji";

    // Takes exactly one word that is a whole number: "7" and "+7" give 7, while "7x", "7 8" and a
    // number too large for an int give nothing.
    static std::optional<int> ParseNumber(std::string_view text) {
        const ArgumentListResult words = ArgumentHelper::ParseList(text);
        if (words.Count() != 1) {
            return std::nullopt;
        }
        const char* end = words[0].data() + words[0].size();
        int number = 0;
        // from_chars accepts a minus but no plus, so a plus is skipped by hand. Reading the first
        // character needs no check, as ParseList gives no empty words.
        const auto [stop, error] = std::from_chars(words[0].data() + (words[0][0] == '+' ? 1 : 0), end, number);
        return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
    }

    // The name must match exactly, capitals included, and the lowest id wins. The test for an
    // empty name keeps it from matching an emote whose name has no text.
    static std::optional<int> FindByName(std::string_view name) {
        for (int id = 0; id < EmoteID::Count && !name.empty(); id++) {
            if (Lang::GetEmojiName(id).Value() == name) {
                return id;
            }
        }
        return std::nullopt;
    }

    void ProcessOutgoingMessage(ChatMessage& message) override {
        const std::optional<int> number = ParseNumber(message.Text);
        // A number outside the range leaves the message unconsumed, unlike an unknown name, which
        // is consumed below without showing an emote.
        if (number && (*number < 0 || *number >= EmoteID::Count)) {
            return;
        }
        // A valid number is the id itself. Only text that is no number is looked up by name.
        if (const std::optional<int> id = number ? number : FindByName(message.Text)) {
            EmoteBubble::MakeLocalPlayerEmote(*id);
        }
        message.Consume();
    }
};

// Shows one of three emotes picked at random. The message is consumed, so the choice is made on
// the sender's machine alone.
struct RockPaperScissorsCommand final : IChatCommand {
    static constexpr std::string_view Name = "RPS";

    void ProcessOutgoingMessage(ChatMessage& message) override {
        EmoteBubble::MakeLocalPlayerEmote(
            Main::rand().NextFromList({EmoteID::RPSRock, EmoteID::RPSPaper, EmoteID::RPSScissors}));
        message.Consume();
    }
};

} // namespace

// The order of registration matters where two prefixes match, since the first one wins. The
// default command is registered by id like the others.
void ChatInitializer::Load() {
    ChatManager::RegisterTagHandlers();
    ChatManager::Commands()
        .AddCommand<PartyChatCommand>()
        .AddCommand<RollCommand>()
        .AddCommand<EmoteCommand>()
        .AddCommand<ListPlayersCommand>()
        .AddCommand<RockPaperScissorsCommand>()
        .AddCommand<EmojiCommand>()
        .AddCommand<HelpCommand>()
        .AddCommand<DeathCommand>()
        .AddCommand<PVPDeathCommand>()
        .AddCommand<AllDeathCommand>()
        .AddCommand<AllPVPDeathCommand>()
        .AddDefaultCommand<SayChatCommand>();
    PrepareAliases();
}

void ChatInitializer::PrepareAliases() {
    ChatCommandProcessor& commands = ChatManager::Commands();
    // The list is rebuilt from nothing, so that no entry of an earlier call stays behind.
    commands.ClearAliases();
    for (int id = 0; id < EmoteID::Count; id++) {
        const std::string& name = EmoteID::Search().GetName(id);
        // The alias becomes the second emoji prefix, a space and the emote's name. That is a line
        // which CreateOutgoingMessage resolves on its next turn, as if it had been typed.
        commands.AddAlias(Language::GetText("EmojiCommand." + name),
                          NetworkText::FromFormattable("{0} {1}", NetworkText::FromKey("ChatCommand.Emoji_1"),
                                                       NetworkText::FromKey("EmojiName." + name)));
    }
}

} // namespace sod

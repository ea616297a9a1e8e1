/*
 * Brings chat lines to the local history and, on a host, to the other machines. The sending
 * functions decide who gets a line and use DisplayMessage for the local player and NetTextModule
 * for the rest. A player's line then passes a permission check, while the server's own goes
 * straight to the history. Lines that reach a client still in the menu wait in a cache shared
 * under a lock, until ShowCachedMessages shows them and ClearDelayedMessagesCache drops them.
 */
#include "game/chat/ChatHelper.h"

#include "content/localization/TextNumbers.h"
#include "framework/platform/users/Permissions.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatMessage.h"
#include "game/chat/ChatMonitor.h"
#include "game/chat/NetTextModule.h"
#include "game/chat/TagHandlers.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/Palette.h"
#include "game/state/RemoteClient.h"

#include <re2/re2.h>

namespace sod {

void Main::NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b) {
    chatMonitor.NewText(text, r, g, b);
}

void Main::NewTextMultiline(const std::string& text, bool force, Color color, int widthLimit) {
    chatMonitor.NewTextMultiline(text, force, color, widthLimit);
}

namespace ChatHelper {
namespace {

// A broadcast reaches only the clients whose state is exactly this.
constexpr int kFullyJoined = 10;

// The author need not be kept, as the speaker's name is already part of the text.
struct CachedMessage {
    std::string text;
    Color color;
};

// Guards the list below. It must not be taken twice by one thread, so Show, which runs under it,
// must not add to the cache.
std::mutex cacheLock;
List<CachedMessage> _cachedMessages;

bool OnlySendToPlayersWhoAreLoggedIn(int clientIndex) {
    return Netplay::Clients[clientIndex].State == kFullyJoined;
}

bool ShouldCacheMessage() {
    return Main::NetClient() && Main::gameMenu();
}

void Show(const CachedMessage& message) {
    Main::NewTextMultiline(message.text, false, message.color);
}

void AddToHistory(CachedMessage message) {
    if (ShouldCacheMessage()) {
        const std::lock_guard lock(cacheLock);
        _cachedMessages.Add(std::move(message));
    } else {
        Show(message);
    }
}

// Runs at once for the local player's lines and otherwise as the callback of the platform's check.
// The speech over the head gets the bare text, and the history gets it after a name tag.
void DisplayCheckedMessage(bool allowed, const ChatRequest& request) {
    if (!allowed) {
        return;
    }
    Player& speaker = Main::player[request.author];
    speaker.chatOverhead.NewMessage(request.text, Main::PlayerOverheadChatMessageDisplayTime);
    speaker.chatOverhead.color = request.color;
    AddToHistory({NameTagHandler::GenerateTag(speaker.name) + " " + request.text, request.color});
}

void PlatformCheckedMessage(std::string text, Color color, std::uint8_t author) {
    ChatRequest request;
    request.text = std::move(text);
    request.color = color;
    request.author = author;
    // Nobody needs permission to read their own lines.
    if (author == Main::myPlayer()) {
        DisplayCheckedMessage(true, request);
        return;
    }
    request.localUser = PlatformUser::CurrentUser();
    request.sendingUser = Main::player[author].UserData;
    // The line appears only if this is called with true, so the request has to carry all that is
    // needed to show it.
    request.callback = DisplayCheckedMessage;
    QelPlatform::User::CanChatWith(request);
}

} // namespace

// Makes brackets round where they could be mistaken for the game's own. "[c/x" becomes "(c/x", but
// "[VIP] A" keeps its brackets, as a closing one follows the letters.
std::string AsName(std::string text) {
    // Besides a colon or slash after the letters, the end of the text counts, too: a name ending
    // in "[c" could otherwise become a tag with the words after it.
    static const RE2 tag(R"(\[([A-Za-z]*(?:[:/]|$)))");
    static const RE2 opening("[<‹«〈《＜]");
    static const RE2 closing("[>›»〉》＞]");
    RE2::GlobalReplace(&text, tag, R"((\1)");
    RE2::GlobalReplace(&text, opening, "(");
    RE2::GlobalReplace(&text, closing, ")");
    return text;
}

std::string ListOfNames() {
    std::string names;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (Main::player[slot].active) {
            names += (names.empty() ? "" : ", ") + Main::player[slot].name;
        }
    }
    return names;
}

void BroadcastChatMessage(const NetworkText& text, Color color, int excludedPlayer) {
    BroadcastChatMessageAs(kServerAuthor, text, color, excludedPlayer);
}

// A host shows the line here and sends it on. Elsewhere it is only shown here. The default of -1
// excludes nobody.
void BroadcastChatMessageAs(std::uint8_t author, const NetworkText& text, Color color, int excludedPlayer) {
    if (excludedPlayer != Main::myPlayer()) {
        DisplayMessage(text, color, author);
    }
    if (Main::NetHost()) {
        NetTextModule::BroadcastServerMessage(text, color, author, OnlySendToPlayersWhoAreLoggedIn, excludedPlayer);
    }
}

// Must be called after the change, as the new team is read from the player and only the old one is
// passed in.
void AnnounceTeam(const Player& player, int formerTeam) {
    constexpr const char* kNews[] = {MultiplayerText::LeftTeam,     MultiplayerText::JoinedRed,
                                     MultiplayerText::JoinedGreen,  MultiplayerText::JoinedBlue,
                                     MultiplayerText::JoinedYellow, MultiplayerText::JoinedPink};
    // The index is the new team, from 0 for none to 5. Moving from 1 to 3 picks JoinedBlue, and
    // the members of 1 and 3 hear of it.
    const NetworkText news = NetworkText::FromKey(kNews[player.team], player.name);
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& reader = Main::player[slot];
        const bool isMate = reader.team != 0 && (reader.team == player.team || reader.team == formerTeam);
        // The player is recognized by address, so the argument must be the entry in the pool and
        // no copy. Players without a team are not mates of one another.
        if (&reader == &player || (reader.active && isMate)) {
            SendChatMessageToClient(news, Main::teamColor[player.team], slot);
        }
    }
}

void AnnounceStance(const Player& player) {
    const char* news = player.hostile ? MultiplayerText::WantsToFight : MultiplayerText::WantsNoFight;
    BroadcastChatMessageAs(kServerAuthor, NetworkText::FromKey(news, player.name), Main::teamColor[player.team]);
}

void SendChatMessageToClient(const NetworkText& text, Color color, int playerId) {
    SendChatMessageToClientAs(kServerAuthor, text, color, playerId);
}

// On a machine that is not the host, a line for another player goes nowhere.
void SendChatMessageToClientAs(std::uint8_t author, const NetworkText& text, Color color, int playerId) {
    if (playerId == Main::myPlayer()) {
        DisplayMessage(text, color, author);
    } else if (Main::NetHost()) {
        NetTextModule::SendServerMessage(text, color, author, playerId);
    }
}

void DisplayMessageOnClient(const NetworkText& text, Color color, int playerId) {
    SendChatMessageToClient(text, color, playerId);
}

void SendChatMessageFromClient(const ChatMessage& message) {
    // A command may have dealt with the message on this machine already.
    if (!message.IsConsumed) {
        NetTextModule::SendClientMessage(message);
    }
}

void DisplayMessage(const NetworkText& text, Color color, std::uint8_t author) {
    if (Main::NetHostOnly()) {
        // Nobody reads along, and there is no font to measure the line with.
        return;
    }
    // The server's lines need no permission, as no player wrote them.
    if (author == kServerAuthor) {
        AddToHistory({text.ToString(), color});
    } else if (QelPlatform::User::HasChatPermissions()) {
        PlatformCheckedMessage(text.ToString(), color, author);
    }
}

void ShowCachedMessages() {
    const std::lock_guard lock(cacheLock);
    // Goes round AddToHistory, which might take the lock again. The lines stay in the cache, so a
    // second call without clearing would show them twice.
    std::ranges::for_each(_cachedMessages, Show);
}

void ClearDelayedMessagesCache() {
    const std::lock_guard lock(cacheLock);
    _cachedMessages.Clear();
}

} // namespace ChatHelper
} // namespace sod

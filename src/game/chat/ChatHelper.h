// Putting lines in the chat, on this machine or on others.
#pragma once

#include "base/math/Color.h"
#include "content/localization/NetworkText.h"

namespace sod {

class ChatMessage;
class Player;

namespace Main {

/// Adds a line to the local chat and plays the chat sound.
void NewText(const std::string& text, std::uint8_t r = 255, std::uint8_t g = 255, std::uint8_t b = 255);
/// The same for a text that is wrapped to a width in pixels.
void NewTextMultiline(const std::string& text, bool force = false, Color color = Color::White, int widthLimit = -1);

} // namespace Main

namespace ChatHelper {

/// The author of the lines that no player spoke.
inline constexpr std::uint8_t kServerAuthor = 255;

/// What somebody calls themselves, fit to stand between the game's own words. It begins no tag there, and has none of
/// the brackets around a speaker's name, nor any that look like them.
std::string AsName(std::string text);

/// The names of everybody who plays here.
std::string ListOfNames();

/// Shows a line to everyone but the excluded player.
void BroadcastChatMessage(const NetworkText& text, Color color, int excludedPlayer = -1);
void BroadcastChatMessageAs(std::uint8_t author, const NetworkText& text, Color color, int excludedPlayer = -1);

/// Tells a player and the mates of the old and the new team of the change.
void AnnounceTeam(const Player& player, int formerTeam);
/// Tells everyone whether a player now fights others.
void AnnounceStance(const Player& player);

/// Shows a line to one player.
void SendChatMessageToClient(const NetworkText& text, Color color, int playerId);
void SendChatMessageToClientAs(std::uint8_t author, const NetworkText& text, Color color, int playerId);
void DisplayMessageOnClient(const NetworkText& text, Color color, int playerId);

void SendChatMessageFromClient(const ChatMessage& message);
/// Shows a line that has arrived here.
void DisplayMessage(const NetworkText& text, Color color, std::uint8_t author);

// Lines that arrive while the world is still loading are held back.
void ShowCachedMessages();
void ClearDelayedMessagesCache();

} // namespace ChatHelper

} // namespace sod

// Sending messages to the other machines of a game. All of it does nothing in single player.
#pragma once

#include "base/math/Vector2.h"
#include "content/ids/MessageID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "content/localization/NetworkText.h"

namespace sod {

class PlayerDeathReason;
class RevengeMarker;

namespace NetMessage {

/// A sound to play elsewhere; -1 leaves a value to the sound's own style.
struct NetSoundInfo {
    Vector2 position;
    std::uint16_t soundIndex = 0;
    int style = -1;
    float volume = -1;
    float pitchOffset = -1;
};

/// Any number as an argument that travels as a float, so that callers need no cast.
struct FloatArgument {
    template <Number T>
    FloatArgument(T number) : value(static_cast<float>(number)) {}
    operator float() const { return value; }

    float value;
};

/// Whom a server tells; nobody in particular means everybody. A client always tells its server.
struct Audience {
    int only = -1;
    int except = -1;
};

/// A message whose fields have names: a struct in `game/state/messages/`, with its id as `kId`.
template <class Message>
concept NamedMessage = requires { Message::kId; };

void SendNamed(int id, const void* message, Audience audience);
bool TrySendNamed(int id, const void* message, Audience audience);

/// `Send(ChestItem{.chest = 3, .slot = 5}, {.except = client})`
template <NamedMessage Message>
void Send(const Message& message, Audience audience = {}) {
    SendNamed(Message::kId, &message, audience);
}

/// Send that reports a failure by returning false.
template <NamedMessage Message>
bool TrySend(const Message& message, Audience audience = {}) {
    return TrySendNamed(Message::kId, &message, audience);
}

/// Sends a message of the old kind, whose id decides what the numbers mean. A server sends to remoteClient, or with -1
/// to everyone but ignoreClient; a client always sends to its server.
void SendData(int msgType, int remoteClient = -1, int ignoreClient = -1, const NetworkText& text = {}, int number = 0,
              FloatArgument number2 = 0, FloatArgument number3 = 0, FloatArgument number4 = 0, int number5 = 0,
              int number6 = 0, int number7 = 0);
/// SendData that reports a failure by returning false.
bool TrySendData(int msgType, int remoteClient = -1, int ignoreClient = -1, const NetworkText& text = {},
                 int number = 0, FloatArgument number2 = 0, FloatArgument number3 = 0, FloatArgument number4 = 0,
                 int number5 = 0, int number6 = 0, int number7 = 0);

/// Whether whoever has thrown an item away can pick it up again at once.
enum class GrabDelay { Usual, None };

/// Tells how the item in that slot of the world is now, or that it is gone. What changes again in the same tick, a host
/// tells at its end.
void SendItem(int slot, GrabDelay delay = GrabDelay::Usual);

/// Sends a rectangle of tiles from its top left corner.
void SendTileSquare(int whoAmi, int tileX, int tileY, int xSize, int ySize,
                    TileChangeType changeType = TileChangeType::None);
/// Sends a square of tiles around its centre.
void SendTileSquare(int whoAmi, int tileX, int tileY, int centeredSquareSize,
                    TileChangeType changeType = TileChangeType::None);
/// Sends one tile.
void SendTileSquare(int whoAmi, int tileX, int tileY, TileChangeType changeType = TileChangeType::None);
/// Sends a section of the world unless that client has it.
void SendSection(int whoAmi, int sectionX, int sectionY);
/// Sends a cell's liquid to whoever has its section.
void sendWater(int x, int y);
void SendObjectPlacement(int whoAmi, int x, int y, int type, int style, int alternate, int random, int direction);
void SendTemporaryAnimation(int whoAmi, int animationType, int tileType, int xCoord, int yCoord);

void SendPlayerHurt(int playerIndex, const PlayerDeathReason& reason, int damage, int direction, bool critical,
                    bool pvp, int hitContext, int remoteClient = -1, int ignoreClient = -1);
void SendPlayerDeath(int playerIndex, const PlayerDeathReason& reason, int damage, int direction, bool pvp,
                     int remoteClient = -1, int ignoreClient = -1);
void SendCoinLossRevengeMarker(const RevengeMarker& marker, int remoteClient = -1, int ignoreClient = -1);
void PlayNetSound(const NetSoundInfo& info, int remoteClient = -1, int ignoreClient = -1);

void SendTravelShop(int remoteClient);
void SendAnglerQuest(int remoteClient);

/// Tells a client why it must leave, and disconnects it.
void BootPlayer(int plr, const NetworkText& msg);
/// Whether that player plays on the hosting device.
bool DoesPlayerSlotCountAsAHost(int plr);

/// Sends a player who has joined the message of the day.
void greetPlayer(int plr);

} // namespace NetMessage

} // namespace sod

// The lines of the talking axe.
#pragma once

namespace sod::LucyAxeMessage {

/// The occasion of a line. It is sent as its number.
enum class MessageSource { Idle, Storage, ThrownAway, PickedUp, ChoppedTree, ChoppedGemTree, ChoppedCactus, Count };

/// Starts listening for the axe being moved between slots, and for the player entering a world.
void Initialize();
void UpdateMessageCooldowns();
/// Speaks up if the axe has been quiet for some minutes.
void TryPlayingIdleMessage();
/// Says the next line for the occasion. A host has the clients show it too.
void Create(MessageSource source, Vector2 position, Vector2 velocity);
void TryCreatingMessageWithCooldown(MessageSource source, Vector2 position, Vector2 velocity, int cooldownTimeInTicks);
/// Shows a line that another machine's axe said.
void CreateFromNet(MessageSource source, std::uint8_t variation, Vector2 position, Vector2 velocity);

} // namespace sod::LucyAxeMessage

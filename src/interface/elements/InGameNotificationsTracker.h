#pragma once

// The stack of pop-ups over the game: achievements won and requests to join. Main thread only.

namespace sod {

class Achievement;
class SpriteBatch;
class UserJoinToServerRequest;

namespace InGameNotificationsTracker {

/// Starts listening for both.
void Initialize();
void Update();
void Clear();

// A host shows neither.
void AddCompleted(Achievement& achievement);
void AddJoinRequest(const std::shared_ptr<UserJoinToServerRequest>& request);

void DrawInGame(SpriteBatch& spriteBatch);
/// The oldest five, as rows of a panel.
void DrawInIngameOptions(SpriteBatch& spriteBatch, Rectangle area);

} // namespace InGameNotificationsTracker
} // namespace sod

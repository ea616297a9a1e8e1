/*
 * Declares the calls that set up, update, clear and draw in-game notifications.
 */
#pragma once

namespace sod {

class SpriteBatch;

namespace InGameNotificationsTracker {

void Initialize();
void Update();
void Clear();

void DrawInGame(SpriteBatch& spriteBatch);

} // namespace InGameNotificationsTracker

} // namespace sod

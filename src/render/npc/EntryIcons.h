#pragma once

namespace sod {

class SpriteBatch;
class UnlockableNPCEntryIcon;
struct EntryIconDrawSettings;

/// Draws a bestiary picture where it was last updated.
void DrawEntryIcon(UnlockableNPCEntryIcon& icon, SpriteBatch& spriteBatch, const EntryIconDrawSettings& settings);

} // namespace sod

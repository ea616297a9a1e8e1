#pragma once

#include "game/world/objects/TileObjectPreviewData.h"

namespace sod {

class SpriteBatch;

/// An object that is about to be placed.
struct TileObject {
    // The top-left cell.
    int xCoord = 0;
    int yCoord = 0;
    int type = 0;
    int style = 0;
    /// 0 for the main record.
    int alternate = 0;
    /// The random variant; -1 for none.
    int random = 0;

    static const TileObject Empty;

    /// The current local user's placement preview.
    static TileObjectPreviewData& objectPreview();

    /// Whether the object fits with its origin at (x, y) for a placer facing `dir`. With `onlyCheck` the verdicts go to
    /// the preview; otherwise `objectData` receives the object to place.
    static bool CanPlace(int x, int y, int type, int style, int dir, TileObject& objectData, bool onlyCheck = false,
                         std::optional<int> forcedRandom = std::nullopt);
    /// Writes an object that has passed the check. Framing and announcing it are left to the caller.
    static bool Place(const TileObject& toBePlaced);
    /// Draws the ghost of the object; `position` is the world position of the screen's corner.
    static void DrawPreview(SpriteBatch& sb, const TileObjectPreviewData& op, Vector2 position);
};

inline constexpr TileObject TileObject::Empty{};

} // namespace sod

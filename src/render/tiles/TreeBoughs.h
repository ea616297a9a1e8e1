// The boughs below a tree's crown, which let the crown grow with its tree.
#pragma once

#include "framework/graphics/SpriteBatch.h"

namespace sod {

struct BoughRow {
    /// Among the pictures of the style's branches.
    Rectangle source;
    /// The middle of its lower edge, from the middle of the upper edge of the trunk's highest cell.
    Vector2 foot;
    SpriteEffects effects = SpriteEffects::None;
};

/// No two trees have the same: it depends on where they stand.
class TreeBoughs {
public:
    /// `treeFrame` and `treeStyle` are the crown's.
    TreeBoughs(int x, int height, int treeStyle, int treeFrame);

    /// Whether leaves hide the trunk, so that even a broken one bears its crown. Others show the break.
    bool HideBreak() const { return outline_ == Outline::Conical || !isSparse_; }
    int Rows() const { return rows_; }
    /// Counted from the crown down.
    BoughRow Row(int row, bool hasRoomForWide) const;
    /// How far its lower edge lies below the upper edge of the trunk's highest cell.
    int FootOf(int row) const;

private:
    enum class Outline { Rounded, Slender, Layered, Conical };

    bool IsWide(int row) const;

    Outline outline_ = Outline::Rounded;
    /// Whether one sees where they leave the trunk.
    bool isSparse_ = false;
    int rows_ = 0;
    int firstFrame_ = 0;
    unsigned seed_ = 0;
};

} // namespace sod

// Columns of icons with a text beside each, on a backing that is only measured as they are drawn.
#pragma once

#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

/// While one exists, what goes to the second batch lands beneath what goes to the first.
class IconColumns {
public:
    struct Row {
        Texture2D* icon;
        Color tint;
        const String_Layout& style;
        std::string_view text;
    };

    IconColumns(const Panel_Layout& backing, Vector2 topLeftOffset, Vector2 bottomRightOffset, float scale);
    IconColumns(const IconColumns&) = delete;
    IconColumns& operator=(const IconColumns&) = delete;
    ~IconColumns();

    void Draw(const ItemGrid_Layout& grid, const Texture2D* cellTexture, int rows,
              const std::function<Row(int index)>& rowAt) const;

private:
    const Panel_Layout& _backing;
    Vector2 _topLeftOffset;
    Vector2 _bottomRightOffset;
    float _scale;
};

} // namespace sod

#pragma once

namespace sod {

class ContentManager;

class GUIMap {
public:
    bool IsCursorOverFullScreenMapControls(Vector2 position);
    void LoadDefaultZoom();
    void ResetMapPing();
    bool miniMapEnabled = true;
    void Draw();

    std::string BackingLargeTextureId;
    std::string BackingMiniTextureId;

    enum class MinimapFrameStyle { Default, Golden, Remix, Sticks, StoneGold, TwigLeaf, Leaf, Retro, Valkyrie };
    void LoadContent(ContentManager& content);
    MinimapFrameStyle FrameStyle = MinimapFrameStyle::Default;
    void DrawMap();
    void DrawToMap();
    std::function<bool()> DrawToMap_Section_Sliced(int secX, int secY);
};

} // namespace sod

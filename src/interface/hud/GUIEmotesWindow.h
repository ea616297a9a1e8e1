#pragma once

#include "interface/core/GUIInputRegionManager.h"

namespace sod {

class ContentManager;
class Texture2D;

/// A window of emotes by category. The chosen one appears over the player, and its name in the chat.
class GUIEmotesWindow {
public:
    enum Category { General, RPS, Items, BiomesAndEvents, TownNPCs, Critters, Bosses, CategoryCount };

    static void LoadContent(ContentManager& content);

    void SetDisplayingEmotes(bool displaying);
    bool DisplayingEmotes() const { return _displayingEmotes; }
    /// Fills the window with what the player has met of that category.
    void SetCategory(int category);
    void Draw();
    bool IsOver(Vector2 position) const;

    std::span<const int> Emotes() const { return _emoteEntries; }

    float emoteScrollOffset = 0;

private:
    void EmoteOver(int index);
    void EmoteDraw(int index, Vector2 position, float scale) const;
    void DrawCategories();
    Rectangle GetFrame(int emote) const;

    static inline std::shared_ptr<Texture2D> _emoteTexture;
    static inline std::shared_ptr<Texture2D> _emoteTextureBorder;

    bool _displayingEmotes = false;
    /// The release that opened the window must not choose what it uncovers.
    int _openedFrame = -1;
    int CurrentSelection = General;
    List<int> _emoteEntries;
    int _frameCounter = 0;
    int emoteOver = -1;
    GUIInputRegionManager::Interceptor PickingInterceptor;
    Array<float, CategoryCount> _categoryScales{};
    float EmotesCloseScale = 0;
    float TitleScale = 0;
    float emoteScrollMomentum = 0;
    int emoteScrollDragging = 0;
    Vector2 emoteDragOffset;
};

} // namespace sod

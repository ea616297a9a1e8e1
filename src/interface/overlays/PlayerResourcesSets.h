#pragma once

#include "content/assets/Asset.h"
#include "interface/overlays/SelectionHolder.h"

namespace sod {

class Player;
class SpriteBatch;
class Texture2D;

/// A style in which the player's life and mana are drawn at the top right of the screen.
class IPlayerResourcesDisplaySet {
public:
    IPlayerResourcesDisplaySet(std::string_view nameKey, std::string_view configKey)
        : _nameKey(nameKey), _configKey(configKey) {}
    virtual ~IPlayerResourcesDisplaySet() = default;

    virtual void Draw() = 0;
    /// Shows the exact numbers when the pointer is over what `Draw` has drawn.
    virtual void TryToHover() = 0;

    const std::string& NameKey() const { return _nameKey; }
    const std::string& ConfigKey() const { return _configKey; }

private:
    std::string _nameKey;
    std::string _configKey;
};

/// A player's numbers. Life beyond that of the hearts widens every heart instead of adding more.
struct PlayerStatsSnapshot {
    explicit PlayerStatsSnapshot(const Player& player);

    int Life;
    int LifeMax;
    int LifeFruitCount;
    float LifePerSegment;
    int Mana;
    int ManaMax;
    float ManaPerSegment = 20;
};

/// A row or column of like elements.
struct ResourceDrawSettings {
    struct Element {
        Texture2D* texture = nullptr;
        Vector2 drawOffset{};
        float drawScale = 1;
        std::optional<Rectangle> sourceRect{};
    };
    using TextureGetter = std::function<Element(int elementIndex, int firstElementIndex, int lastElementIndex)>;

    /// `isHovered` is set when the pointer is over an element, and never cleared.
    void Draw(SpriteBatch& spriteBatch, bool& isHovered) const;

    Vector2 TopLeftAnchor;
    int ElementCount = 0;
    int ElementIndexOffset = 0;
    TextureGetter GetTextureMethod;
    // To the next element: in pixels, and in sizes of the element.
    Vector2 OffsetPerDraw;
    Vector2 OffsetPerDrawByTexturePercentile;
    /// The point of the element that stands at its position, in sizes of the element.
    Vector2 OffsetSpriteAnchorByTexturePercentile;
};

namespace CommonResourceBarMethods {

void DrawLifeMouseOver();
void DrawManaMouseOver();
/// The label and the numbers, centred on `centre` and hanging from it.
void DrawText(std::string_view label, int value, int maximum, Vector2 centre);

} // namespace CommonResourceBarMethods

/// Single hearts and stars that shrink and fade as they empty.
class ClassicPlayerResourcesDisplaySet final : public IPlayerResourcesDisplaySet {
public:
    using IPlayerResourcesDisplaySet::IPlayerResourcesDisplaySet;

    void Draw() override;
    void TryToHover() override;

private:
    void DrawLife();
    void DrawMana();

    float UIDisplay_LifePerHeart = 20;
    int UI_ScreenAnchorX = 0;
};

/// Framed rows of hearts and a framed column of stars.
class FancyClassicPlayerResourcesDisplaySet final : public IPlayerResourcesDisplaySet {
public:
    FancyClassicPlayerResourcesDisplaySet(std::string_view nameKey, std::string_view configKey, std::string_view folder,
                                          AssetRequestMode mode);

    void Draw() override;
    void TryToHover() override;

private:
    void DrawLifeBar(const PlayerStatsSnapshot& stats);
    void DrawManaBar(const PlayerStatsSnapshot& stats);

    Asset<Texture2D> _heartLeft, _heartMiddle, _heartRight, _heartRightFancy, _heartFill, _heartFillHoney,
        _heartSingleFancy, _starTop, _starMiddle, _starBottom, _starSingle, _starFill;
    bool _drawText;
    bool _hoverLife = false;
    bool _hoverMana = false;
};

/// Two bars that keep their right ends in place.
class HorizontalBarsPlayerResourcesDisplaySet final : public IPlayerResourcesDisplaySet {
public:
    HorizontalBarsPlayerResourcesDisplaySet(std::string_view nameKey, std::string_view configKey,
                                            std::string_view folder, AssetRequestMode mode);

    void Draw() override;
    void TryToHover() override;
    /// The picture of one segment; the bar empties from the left.
    static ResourceDrawSettings::Element FillBarByValues(int segment, Texture2D* sprite, int segmentCount, float fill);

private:
    struct Bar;

    void DrawBar(const Bar& bar, Vector2 corner, bool& hovered) const;

    Asset<Texture2D> _hpFill, _hpFillHoney, _mpFill, _panelLeft, _panelMiddleHP, _panelRightHP, _panelMiddleMP,
        _panelRightMP;
    /// How many of the two bars have their numbers beside them, the life first.
    int _drawTextStyle;
    bool _hpHovered = false;
    bool _mpHovered = false;
};

/// Offers every style, with and without texts, and remembers the chosen one.
class PlayerResourceSetsManager final : public SelectionHolder<IPlayerResourcesDisplaySet> {
public:
    void Draw() const { ActiveSelection->Draw(); }
    void TryToHoverOverResources() const { ActiveSelection->TryToHover(); }

protected:
    void Configuration_OnLoad(Preferences& preferences) override;
    void Configuration_Save(Preferences& preferences) override;
    void PopulateOptionsAndLoadContent(AssetRequestMode mode) override;
};

namespace Main {

inline OrderedMap<std::string, std::shared_ptr<IPlayerResourcesDisplaySet>> PlayerResourcesSets;

} // namespace Main

} // namespace sod

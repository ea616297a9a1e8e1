#pragma once

#include "game/chat/TextSnippet.h"

// Each operation looks at the "[" at `offset`. When the tag is its own it gives the index of the closing bracket and
// the tag's unscaled size, and the printing ones queue its picture with the top-left corner at `position`.
namespace sod {

class ControllerActionButton;
class ControllerActionVector;
class Item;

/// Whether a tag of any of the kinds below starts at `offset`.
bool IsInlineTag(const SpriteFont& font, std::string_view text, int offset, int& endOffset);

/// "[ca:": a controller axis.
class ControlsAxisTagHandler final : public ITagHandler {
public:
    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) override;

    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
};

/// "[cb:": a controller button; "[cm:": the button that an action is mapped to.
class ControlsButtonTagHandler final : public ITagHandler {
public:
    enum class MappingType {
        Movement,
        Aim,
        Fire,
        Jump,
        Interact,
        OpenInventory,
        CloseInventory,
        CycleLeftPage,
        CycleRightPage,
        CyclePreviousHotbarItem,
        CycleNextHotbarItem,
        SwitchToWorld,
        CraftItem,
        PickupItem,
        EquipItem,
        Settings,
        NavigateInventory,
        Count
    };

    /// Each gives the number of glyphs in the action's first binding, the shoulder buttons it needs included.
    static int DrawButtonControl(SpriteBatch* spriteBatch, Vector2 position, Color color, float scale,
                                 const ControllerActionButton* action, bool measureOnly = false);
    static int DrawAxisControl(SpriteBatch* spriteBatch, Vector2 position, Color color, float scale,
                               const ControllerActionVector* action, bool measureOnly = false);
    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) override;

    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
    static bool MeasureInlineMapping(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInlineMapping(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale,
                                   std::string_view text, int offset, int& endOffset, Vector2& size);
};

/// "[ct:": a touch control.
class ControlsTouchTagHandler final : public ITagHandler {
public:
    /// The natural size of a control's picture.
    static Vector2 GetSize(int control);
    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) override;

    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
};

/// "[ta:": a touch stick.
class ControlsTouchAxisHandler {
public:
    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
};

/// "[km:": the key that an action is mapped to.
class ControlsKeyboardTagHandler {
public:
    enum class MappingType {
        MoveUp,
        MoveDown,
        MoveLeft,
        MoveRight,
        Aim,
        Fire,
        Jump,
        Interact,
        InventoryToggle,
        CycleLeftPage,
        CycleRightPage,
        CyclePreviousHotbarItem,
        CycleNextHotbarItem,
        SwitchToWorld,
        CraftItem,
        PickupItem,
        EquipItem,
        Settings,
        NavigateInventory,
        Teleport,
        ZoomIn,
        ZoomOut,
        NavigateHotbar,
        Count
    };

    static void DrawKeyboardBinding(SpriteBatch& spriteBatch, const SpriteFont& font, Vector2 position, Color color,
                                    float scale, std::string_view binding, bool measure = false);
    static bool MeasureInlineMapping(const SpriteFont& font, float scale, std::string_view text, int offset,
                                     int& endOffset, Vector2& size);
    static bool PrintInlineMapping(SpriteBatch& spriteBatch, const SpriteFont& font, Vector2 position, Color color,
                                   float scale, std::string_view text, int offset, int& endOffset, Vector2& size);
};

/// "[i:" and "[i/": an item.
class ItemTagHandler final : public ITagHandler {
public:
    static std::string GenerateTag(const Item& item);
    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) override;

    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
};

} // namespace sod

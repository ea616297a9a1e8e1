// The glyphs of a gamepad's sticks and buttons, and of whatever an action is bound to.
#include "framework/graphics/SpriteBatch.h"
#include "game/chat/InlineTagHandlers.h"
#include "game/chat/TagSyntax.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/controller/GUIControllerInputButton.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/navigation/GUIControllerNavigationController.h"

namespace sod {
namespace {

using namespace TagSyntax;
using AxisControl = GUIControllerInputButton::AxisControl;
using Controller::Buttons;
using MappingType = ControlsButtonTagHandler::MappingType;

/// That of the glyphs for small letters, in the right half of each sheet.
constexpr int kSmallSize = 22;
constexpr int kLastAxis = static_cast<int>(AxisControl::RSClick);
constexpr int kLastButton = static_cast<int>(LinkedControlType::RightStick);

/// Draws glyphs side by side and counts them. Without a batch it only counts.
struct GlyphRow {
    void Add(AxisControl control) {
        Rectangle cell;
        Put(Shown() ? GUIControllerInputButton::GetAxisTexureInformation(control, cell) : nullptr, cell);
    }

    void Add(LinkedControlType control) {
        Rectangle cell;
        Put(Shown() ? GUIControllerInputButton::GetButtonTexureInformation(control, cell) : nullptr, cell);
    }

    void AddModifiers(const std::shared_ptr<ControllerActionButton::RequiredButtonState>& required) {
        for (const Buttons shoulder : {Buttons::ShoulderLeft, Buttons::ShoulderRight}) {
            if (required && ((required->Button == shoulder && required->state) ||
                             (required->Button2 == shoulder && required->state2))) {
                Add(GUIControlsBanner::FromButton(shoulder));
            }
        }
    }

    void Add(const ControllerActionButton* action) {
        if (!action->HasMapping()) {
            return;
        }
        const ControllerActionButton::Entry& entry = action->FirstEntry();
        AddModifiers(entry.RequiredState);
        if (entry.MappingType == ControllerActionButton::Entry::Kind::Button) {
            Add(GUIControlsBanner::FromButton(entry.Button));
        } else {
            Add(GUIControlsBanner::FromAxis(entry.Axis0, entry.Threshold));
        }
    }

    void Add(const ControllerActionVector* action) {
        if (action->X->HasMapping()) {
            AddModifiers(action->X->FirstEntry().RequiredState);
            Add(GUIControlsBanner::FromAxis(action->X->FirstEntry().Axis0, 0));
        }
    }

    void Add(MappingType type) {
        const GUIControllerMappings& mappings = *GUIInstance::Active->GUIControllerMappings;
        switch (type) {
        case MappingType::Movement:
            return Add(mappings.MovementAxis);
        case MappingType::Aim:
            return Add(mappings.FireAxis);
        case MappingType::Fire:
            return Add(mappings.Fire);
        case MappingType::Jump:
            return Add(mappings.Jump);
        case MappingType::Interact:
            return Add(mappings.Interact);
        case MappingType::OpenInventory:
            return Add(mappings.InventoryToggle);
        case MappingType::CloseInventory:
            return Add(mappings.InventoryClose);
        case MappingType::CycleLeftPage:
            return Add(mappings.LeftPageCycle);
        case MappingType::CycleRightPage:
            return Add(mappings.RightPageCycle);
        case MappingType::CyclePreviousHotbarItem:
            return Add(mappings.HotbarPrevious);
        case MappingType::CycleNextHotbarItem:
            return Add(mappings.HotbarNext);
        case MappingType::SwitchToWorld:
            return Add(mappings.WorldFocusToggle);
        case MappingType::CraftItem:
            return Add(mappings.CraftItem);
        case MappingType::PickupItem:
            return Add(mappings.PickupPlaceItem);
        case MappingType::EquipItem:
            return Add(mappings.EquipmentEquip);
        case MappingType::Settings:
            return Add(GUIInstance::Active->GUIControllerNavigationController->Settings);
        case MappingType::NavigateInventory:
            return Add(mappings.InventoryNavigation);
        case MappingType::Count:
            return;
        }
    }

    bool Shown() const { return batch != nullptr && ShowsPictures(color); }

    void Put(Texture2D* sheet, const Rectangle& cell) {
        if (sheet != nullptr) {
            const bool isSmall = scale < 1;
            const Rectangle source =
                isSmall ? Rectangle(cell.X + sheet->Width / 2, cell.Y, kSmallSize, kSmallSize) : cell;
            // Half sizes keep the dots of the picture, two texels wide, as wide as one another.
            const float size = isSmall ? Max(Round(2 * kGlyphSize * scale / kSmallSize), 1.0f) / 2 : scale;
            const float overhang = isSmall ? (kSmallSize * size - kGlyphSize * scale) / 2 : 0;
            batch->Draw(sheet, position + Vector2(count * kGlyphSize * scale - overhang, -overhang), source, color, 0,
                        Vector2::Zero, size);
        }
        count++;
    }

    SpriteBatch* batch = nullptr;
    Vector2 position;
    Color color;
    float scale = 1;
    int count = 0;
};

template <class Control>
class ControlSnippet final : public PictureSnippet<ControlSnippet<Control>> {
public:
    ControlSnippet(std::string text, Control control)
        : PictureSnippet<ControlSnippet>(std::move(text)), _control(control) {}

    bool UniqueDraw(bool justCheckingString, Vector2& size, SpriteBatch* spriteBatch, Vector2 position, Color color,
                    float scale) override {
        GlyphRow{justCheckingString ? nullptr : spriteBatch, position, color, scale}.Add(_control);
        size = Vector2(kGlyphSize);
        return true;
    }

private:
    Control _control;
};

/// One kind of tag, whose number is a `Control`.
template <class Control>
struct TagKind {
    bool Inline(GlyphRow row, std::string_view text, int offset, int& endOffset, Vector2& size) const {
        const std::optional<int> number = ReadNumberTag(text, offset, opening, maximum, endOffset);
        if (number) {
            row.Add(static_cast<Control>(*number));
            size = Vector2(kGlyphSize * row.count);
        }
        return number.has_value();
    }

    std::shared_ptr<TextSnippet> Parse(std::string_view text) const {
        const int number = ParseInteger(text).value_or(-1);
        if (number < 0 || number > maximum) {
            return Unparsed(text);
        }
        return std::make_shared<ControlSnippet<Control>>(fmt::format("{}{}]", opening, number),
                                                         static_cast<Control>(number));
    }

    std::string_view opening;
    int maximum;
};

constexpr TagKind<AxisControl> kAxisTag{"[ca:", kLastAxis};
constexpr TagKind<LinkedControlType> kButtonTag{"[cb:", kLastButton};
constexpr TagKind<MappingType> kMappingTag{"[cm:", static_cast<int>(MappingType::Count)};

} // namespace

std::shared_ptr<TextSnippet> ControlsAxisTagHandler::Parse(std::string_view text, Color, std::string_view) {
    return kAxisTag.Parse(text);
}

bool ControlsAxisTagHandler::MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size) {
    return kAxisTag.Inline({}, text, offset, endOffset, size);
}

bool ControlsAxisTagHandler::PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale,
                                         std::string_view text, int offset, int& endOffset, Vector2& size) {
    return kAxisTag.Inline({&spriteBatch, position, color, scale}, text, offset, endOffset, size);
}

std::shared_ptr<TextSnippet> ControlsButtonTagHandler::Parse(std::string_view text, Color, std::string_view) {
    return kButtonTag.Parse(text);
}

bool ControlsButtonTagHandler::MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size) {
    return kButtonTag.Inline({}, text, offset, endOffset, size);
}

bool ControlsButtonTagHandler::PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale,
                                           std::string_view text, int offset, int& endOffset, Vector2& size) {
    return kButtonTag.Inline({&spriteBatch, position, color, scale}, text, offset, endOffset, size);
}

bool ControlsButtonTagHandler::MeasureInlineMapping(std::string_view text, int offset, int& endOffset, Vector2& size) {
    return kMappingTag.Inline({}, text, offset, endOffset, size);
}

bool ControlsButtonTagHandler::PrintInlineMapping(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale,
                                                  std::string_view text, int offset, int& endOffset, Vector2& size) {
    return kMappingTag.Inline({&spriteBatch, position, color, scale}, text, offset, endOffset, size);
}

int ControlsButtonTagHandler::DrawButtonControl(SpriteBatch* spriteBatch, Vector2 position, Color color, float scale,
                                                const ControllerActionButton* action, bool measureOnly) {
    GlyphRow row{measureOnly ? nullptr : spriteBatch, position, color, scale};
    row.Add(action);
    return row.count;
}

int ControlsButtonTagHandler::DrawAxisControl(SpriteBatch* spriteBatch, Vector2 position, Color color, float scale,
                                              const ControllerActionVector* action, bool measureOnly) {
    GlyphRow row{measureOnly ? nullptr : spriteBatch, position, color, scale};
    row.Add(action);
    return row.count;
}

bool IsInlineTag(const SpriteFont& font, std::string_view text, int offset, int& endOffset) {
    Vector2 size;
    return ControlsAxisTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsButtonTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsTouchTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsTouchAxisHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsButtonTagHandler::MeasureInlineMapping(text, offset, endOffset, size) ||
           ControlsKeyboardTagHandler::MeasureInlineMapping(font, 1, text, offset, endOffset, size) ||
           ItemTagHandler::MeasureInline(text, offset, endOffset, size);
}

} // namespace sod

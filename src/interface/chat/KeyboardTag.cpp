// "[km:6]": the name of the key that an action is bound to.
#include "content/localization/KeyNames.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/chat/InlineTagHandlers.h"
#include "game/chat/TagSyntax.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/Settings.h"

namespace sod {
namespace {

using MappingType = ControlsKeyboardTagHandler::MappingType;

constexpr std::string_view kUnbound = "None";

std::string_view KeyOf(const ControllerActionButton* action, std::string_view otherwise = kUnbound) {
    const bool bound = action->HasMapping() && action->FirstEntry().InputKey != KeyCode::None;
    return bound ? KeyCodeName(action->FirstEntry().InputKey) : otherwise;
}

std::string_view KeyOf(const ControllerActionAxis* axis, bool positive) {
    return axis->HasMapping() ? KeyCodeName(positive ? axis->FirstEntry().Key1 : axis->FirstEntry().Key0) : kUnbound;
}

std::string_view BindingName(MappingType type) {
    const GUIKeyboardMappings& keys = *GUIInstance::Active->GUIKeyboardMappings;
    switch (type) {
    case MappingType::MoveUp:
        return KeyOf(keys.MovementAxisY, false);
    case MappingType::MoveDown:
        return KeyOf(keys.MovementAxisY, true);
    case MappingType::MoveLeft:
        return KeyOf(keys.MovementAxisX, false);
    case MappingType::MoveRight:
        return KeyOf(keys.MovementAxisX, true);
    case MappingType::Aim:
    case MappingType::NavigateHotbar:
        return "MouseCursor";
    case MappingType::Fire:
    case MappingType::CraftItem:
        return KeyOf(keys.Fire);
    case MappingType::Jump:
        return KeyOf(keys.Jump);
    case MappingType::Interact:
        return KeyOf(keys.Interact);
    case MappingType::InventoryToggle:
        return KeyOf(keys.InventoryToggle);
    case MappingType::CycleLeftPage:
        return KeyOf(keys.LeftPageCycle, "MouseCursor");
    case MappingType::CycleRightPage:
        return KeyOf(keys.RightPageCycle, "MouseCursor");
    case MappingType::CyclePreviousHotbarItem:
        return KeyOf(keys.HotbarPrevious, "MouseWheel");
    case MappingType::CycleNextHotbarItem:
        return KeyOf(keys.HotbarNext, "MouseWheel");
    case MappingType::PickupItem:
        return "Drag";
    case MappingType::EquipItem:
        return "DoubleClick";
    case MappingType::Settings:
        return KeyOf(keys.Settings);
    case MappingType::ZoomIn:
        return KeyOf(keys.ZoomIn);
    case MappingType::ZoomOut:
        return KeyOf(keys.ZoomOut);
    case MappingType::SwitchToWorld:
    case MappingType::NavigateInventory:
    case MappingType::Teleport:
    case MappingType::Count:
        break;
    }
    return {};
}

/// Nothing if no tag starts at `offset`.
std::optional<std::string> ReadBinding(const SpriteFont& font, float scale, std::string_view text, int offset,
                                       int& endOffset, Vector2& size) {
    const std::optional<int> number =
        TagSyntax::ReadNumberTag(text, offset, "[km:", static_cast<int>(MappingType::Count), endOffset);
    if (!number) {
        return std::nullopt;
    }
    const std::string name(BindingName(static_cast<MappingType>(*number)));
    const std::optional<KeyCode> key = ParseKeyCode(name);
    std::string binding =
        key ? Language::GetKeyNameInSentence(*key) : Language::GetTextValue("KeyboardBindings." + name);
    // Only names that follow one another directly need a gap of their own.
    const auto next = static_cast<std::size_t>(endOffset) + 1;
    const std::string drawn = next < text.size() && text[next] == '[' ? binding + " " : binding;
    size = scale > 0 ? font.MeasureString(drawn, scale) / scale : Vector2::Zero;
    return binding;
}

} // namespace

void ControlsKeyboardTagHandler::DrawKeyboardBinding(SpriteBatch& spriteBatch, const SpriteFont& font, Vector2 position,
                                                     Color color, float scale, std::string_view binding, bool measure) {
    if (!measure && !binding.empty() && TagSyntax::ShowsPictures(color)) {
        spriteBatch.DrawString(font, binding, position,
                               Settings::Instance->Tooltips.KeyboardBindingColour * (color.A / 255.0f), 0,
                               Vector2::Zero, scale);
    }
}

bool ControlsKeyboardTagHandler::MeasureInlineMapping(const SpriteFont& font, float scale, std::string_view text,
                                                      int offset, int& endOffset, Vector2& size) {
    return ReadBinding(font, scale, text, offset, endOffset, size).has_value();
}

bool ControlsKeyboardTagHandler::PrintInlineMapping(SpriteBatch& spriteBatch, const SpriteFont& font, Vector2 position,
                                                    Color color, float scale, std::string_view text, int offset,
                                                    int& endOffset, Vector2& size) {
    const std::optional<std::string> binding = ReadBinding(font, scale, text, offset, endOffset, size);
    if (binding) {
        DrawKeyboardBinding(spriteBatch, font, position, color, scale, *binding);
    }
    return binding.has_value();
}

} // namespace sod

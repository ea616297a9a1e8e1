/*
 * Chooses the name shown for a key: its own label if the font has every character of it, otherwise
 * a localized text looked up by the key code's name.
 */
#include "content/localization/KeyNames.h"

#include "base/core/Utf16.h"
#include "content/assets/FontAssets.h"
#include "content/localization/Language.h"
#include "engine/input/KeyLabels.h"
#include "framework/graphics/SpriteFont.h"

namespace sod {

std::string Language::GetKeyName(KeyCode key) {
    const std::string label = engine::KeyLabels::LabelOf(key);
    const SpriteFont* font = FontAssets::MouseText.Value();
    // Without a font no letter counts as drawable, so the localized name is used.
    const auto canBeDrawn = [font](char32_t letter) { return font != nullptr && font->HasCharacter(letter); };
    if (!label.empty() && std::ranges::all_of(ToUtf32(label), canBeDrawn)) {
        return label;
    }
    return GetTextValue(fmt::format("KeyboardBindings.{}", KeyCodeName(key)));
}

std::string Language::GetKeyNameInSentence(KeyCode key) {
    const std::string ownKey = fmt::format("KeysInSentences.{}", KeyCodeName(key));
    // The sentence form is optional, and asking for a missing text would show its key.
    return Exists(ownKey) ? GetTextValue(ownKey) : GetKeyName(key);
}

} // namespace sod

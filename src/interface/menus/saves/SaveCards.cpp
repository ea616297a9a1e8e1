/*
 * Fills a save's card with its picture and figures, reading positions from the layout records of
 * the two selection menus. Those positions follow the current grid item, so the caller sets the
 * card's region as the grid item before calling in here. Characters get an animated figure,
 * clipped to the card, and then their statistics; worlds get only size, mode and creation date.
 * Backings are drawn before the texts that lie on them.
 */
#include "interface/menus/saves/SaveCards.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/GameStateIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/chat/ChatManager.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/state/Drawing.h"
#include "game/state/Palette.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/PlayerSelectMenu_Layout.h"
#include "interface/layouts/WorldSelectMenu_Layout.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/saves/CharacterPreview.h"
#include "interface/widgets/GUIButton.h"

namespace sod {
namespace {

/// From the centre of a card's picture to the character's corner.
constexpr Vector2 kCharacterOffset{-10.0f, -18.0f};

const PlayerSelectMenu_Layout& PlayerLayout() {
    return *PlayerSelectMenu_Layout::Instance;
}

const WorldSelectMenu_Layout& WorldLayout() {
    return *WorldSelectMenu_Layout::Instance;
}

// The character must have a player, which is dereferenced at once. The pose is updated first, so
// that this frame already shows it.
void DrawPicture(const PlayerFileData& character, Rectangle card, bool animated) {
    Player& player = *character.Player();
    CharacterPreview::UpdateAnim(player, animated);
    GUIPanel::Draw(PlayerLayout().ItemImage);
    Vector2 origin = LayoutCalculator::GetAnchoredPosition(PlayerLayout().ItemImage) + kCharacterOffset;

    // Figure and pet may reach past the picture's box, but not past the card. The guard pops the
    // region on leaving, so the texts drawn next are not clipped by it.
    SpriteBatchItem::PushClippedImageRegion(card, *Main::spriteBatch);
    const ScopeGuard unclip([] { SpriteBatchItem::PopClippedImageRegion(); });
    if (character.UIPetProjectile) {
        // Makes room for the pet by moving the character left, and the pet with it. With the
        // picture anchored at (200, 100) the origin is (190, 82), or (180, 82) with a pet; a
        // player 42 high then has its feet at y = 124. The pet is drawn first and so lies behind
        // the character.
        origin.X -= 10;
        CharacterPreview::DrawPet(character.Player(), *character.UIPetProjectile, origin + Vector2(0, player.height),
                                  animated);
    }
    CharacterPreview::DrawPlayerUI(player, origin, PlayerLayout().ItemImage.Size);
}

void DrawCharacterFigures(const PlayerFileData& character) {
    // Indexed by `player.difficulty`, so the order of the entries matters.
    constexpr Array<std::pair<const char*, Color>, 4> kDifficulties{
        std::pair{"UI.Softcore", Color::White}, std::pair{"UI.Mediumcore", Main::mcColor},
        std::pair{"UI.Hardcore", Main::hcColor}, std::pair{"UI.Creative", Main::creativeModeColor}};
    const PlayerSelectMenu_Layout& layout = PlayerLayout();
    const Player& player = *character.Player();
    GUIString::Draw(layout.ItemHealth,
                    std::to_string(player.statLifeMax) + Language::GetTextValue("GameUI.PlayerLifeMax"));
    GUIButton::Draw(layout.ItemHealthIcon, TextureAssets::Heart.Value());
    GUIString::Draw(layout.ItemMana,
                    std::to_string(player.statManaMax) + Language::GetTextValue("GameUI.PlayerManaMax"));
    GUIButton::Draw(layout.ItemManaIcon, TextureAssets::Mana.Value());

    // A difficulty beyond the table leaves the mode blank instead of reading past its end.
    if (player.difficulty < kDifficulties.Length()) {
        const auto& [key, colour] = kDifficulties[player.difficulty];
        GUIString::Draw(layout.ItemMode, Language::GetTextValue(key), colour);
    }

    const TimeSpan played = character.GetPlayTime();
    // Holds until the function returns and then goes back to its former value, so it covers the
    // time drawn below.
    const ScopedValue colons(ChatManager::AllowColon, true);
    // Days are folded into the hours: 1 day, 2 hours, 3 minutes and 4 seconds read 26:03:04. From
    // 100 hours on, the first field simply grows wider.
    GUIString::Draw(layout.ItemTime, fmt::format("{:02}:{:02}:{:02}", played.Days() * 24 + played.Hours(),
                                                 played.Minutes(), played.Seconds()));
}

// Gives the language key and colour of the world's mode. Creative is settled first and is not
// affected by `AskAnyMarten`.
std::pair<const char*, Color> ModeOf(const WorldFileData& world) {
    if (world.GameMode == GameModeID::Creative) {
        return {"UI.Creative", Color(255, 131, 193)};
    }
    const int rank = world.GameMode == GameModeID::Master ? 2 : world.GameMode == GameModeID::Expert ? 1 : 0;
    const std::pair<const char*, Color> kRanks[] = {{"UI.Normal", Color::White},
                                                    {"UI.Expert", Color(255, 153, 0)},
                                                    {"UI.Master", Color(255, 38, 26)},
                                                    {"UI.Legendary", Color(50, 205, 50)}};
    // `AskAnyMarten` shows each mode one rank higher: a normal world, rank 0, reads as Expert, and
    // a master world, 2 + 1 = 3, as Legendary. That last entry is reached in no other way, and the
    // index cannot exceed it.
    return kRanks[rank + (world.AskAnyMarten ? 1 : 0)];
}

} // namespace

// `card` serves only to clip the picture; panels and texts take their places from the layout.
void SaveCards::DrawCharacter(const PlayerFileData& character, Rectangle card, bool animated) {
    const PlayerSelectMenu_Layout& layout = PlayerLayout();
    for (const Panel_Layout* panel : {&layout.ItemHealthBacking, &layout.ItemManaBacking, &layout.ItemTimeBacking,
                                      &layout.ItemModeBacking, &layout.ItemNameDivider}) {
        GUIPanel::Draw(*panel);
    }
    DrawPicture(character, card, animated);
    DrawCharacterFigures(character);
}

void SaveCards::DrawWorldFigures(const WorldFileData& world) {
    const WorldSelectMenu_Layout& layout = WorldLayout();
    GUIPanel::Draw(layout.ItemSizeBacking);
    GUIPanel::Draw(layout.ItemModeBacking);
    GUIPanel::Draw(layout.ItemTimeBacking);
    GUIString::Draw(layout.ItemSize, Language::GetTextValue("UI.WorldSizeFormat", world.WorldSizeName()));
    const auto [key, colour] = ModeOf(world);
    GUIString::Draw(layout.ItemMode, Language::GetTextValue(key), colour);

    const DateTime& created = world.CreationTime;
    // Year, month and day go in as separate arguments, which lets the translated format arrange
    // them. 7 March 2024 is passed as 2024, 03 and 07.
    const std::string date =
        Language::GetTextValue("UI.ShortDate", std::to_string(created.Year()), fmt::format("{:02}", created.Month()),
                               fmt::format("{:02}", created.Day()));
    const ScopedValue colons(ChatManager::AllowColon, true);
    GUIString::Draw(layout.ItemTime, Language::GetTextValue("UI.WorldCreatedFormat", date));
}

} // namespace sod

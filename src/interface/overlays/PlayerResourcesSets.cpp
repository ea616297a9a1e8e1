// What the styles have in common, and the choice between them.
#include "interface/overlays/PlayerResourcesSets.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/Pulses.h"
#include "game/state/View.h"
#include "interface/overlays/MouseText.h"

namespace sod {
namespace {

// Life up to 400 is counted in hearts of 20; what lies above it is counted as fruit, 5 life each.
constexpr int kLifePerHeart = 20;
constexpr int kLifeBeforeFruit = 400;
constexpr int kLifePerFruit = 5;

// Shows "value/maximum" unless another text has already claimed the cursor, and then claims it
// itself.
void DrawMouseOver(int value, int maximum) {
    if (Main::mouseText) {
        return;
    }
    Main::LocalPlayer().cursorItemIconEnabled = false;
    Main::MouseTextHackZoom(fmt::format("{}/{}", value, maximum));
    Main::mouseText = true;
}

} // namespace

// The fruit count comes from the base maximum: 450 gives (450 - 400) / 5 = 10, and anything up to
// 400 gives 0.
PlayerStatsSnapshot::PlayerStatsSnapshot(const Player& player)
    : Life(player.statLife), LifeMax(player.statLifeMax2),
      LifeFruitCount(Max((player.statLifeMax - kLifeBeforeFruit) / kLifePerFruit, 0)), Mana(player.statMana),
      ManaMax(player.statManaMax2) {
    // Spreads life over the segments. A base of 450 with 10 fruit gives 450 / (10 / 4 + 20) = 20
    // segments in whole numbers; a boosted maximum of 490 adds 40 / 20 = 2 to each, so a segment
    // holds 450 / 20 + 2 = 24.5.
    const int segments = player.statLifeMax / (LifeFruitCount / 4 + kLifePerHeart);
    const int bonus = Div(player.statLifeMax2 - player.statLifeMax, segments);
    LifePerSegment =
        (LifeFruitCount > 0 ? ToFloat(player.statLifeMax) / kLifePerHeart : kLifePerHeart) + ToFloat(bonus);
}

// `isHovered` is only ever switched on here, so several rows can share one flag and the caller
// must clear it beforehand.
void ResourceDrawSettings::Draw(SpriteBatch& spriteBatch, bool& isHovered) const {
    const Point mouse = Main::MouseScreen().ToPoint();
    Vector2 anchor = TopLeftAnchor;
    // Indices start at the offset: an offset of 10 with 10 elements runs from 10 to 19, and a
    // count of 0 draws nothing.
    const int last = ElementIndexOffset + ElementCount - 1;
    for (int index = ElementIndexOffset; index <= last; index++) {
        const Element element = GetTextureMethod(index, ElementIndexOffset, last);
        const Rectangle frame = element.sourceRect.value_or(Deref(element.texture).Bounds());
        const Vector2 position = anchor + element.drawOffset;
        const Vector2 origin = frame.Size() * OffsetSpriteAnchorByTexturePercentile;
        const Point corner = (position - origin).ToPoint();
        isHovered |= Rectangle(frame.X + corner.X, frame.Y + corner.Y, frame.Width, frame.Height).Contains(mouse);
        spriteBatch.Draw(element.texture, position, frame, Color::White, 0, origin, element.drawScale);
        // The step is a fixed part plus a share of this element's own size, so elements of
        // different sizes can follow one another.
        anchor += OffsetPerDraw + frame.Size() * OffsetPerDrawByTexturePercentile;
    }
}

void CommonResourceBarMethods::DrawLifeMouseOver() {
    DrawMouseOver(Main::LocalPlayer().statLife, Main::LocalPlayer().statLifeMax2);
}

void CommonResourceBarMethods::DrawManaMouseOver() {
    DrawMouseOver(Main::LocalPlayer().statMana, Main::LocalPlayer().statManaMax2);
}

void CommonResourceBarMethods::DrawText(std::string_view label, int value, int maximum, Vector2 centre) {
    SpriteFont& font = Deref(FontAssets::MouseText.Value());
    const std::uint8_t light = Main::mouseTextColor;
    const Color colour(light, light, light, light);
    // Measured with the maximum in both places, so the text does not shift while the value
    // changes: 95/400 takes the room of 400/400. The label starts at the left end and the numbers
    // finish at the right.
    const float half = font.MeasureString(fmt::format("{} {}/{}", label, maximum, maximum)).X / 2;
    const std::string numbers = fmt::format("{}/{}", value, maximum);
    Main::spriteBatch->DrawString(font, label, centre - Vector2(half, 0.0f), colour);
    Main::spriteBatch->DrawString(font, numbers, centre + Vector2(half - font.MeasureString(numbers).X, 0.0f), colour);
}

void PlayerResourceSetsManager::Configuration_OnLoad(Preferences& preferences) {
    // Without a stored choice the key is "New", which `PopulateOptionsAndLoadContent` registers.
    ActiveSelectionConfigKey = preferences.Get("PlayerResourcesSet", "New");
}

void PlayerResourceSetsManager::Configuration_Save(Preferences& preferences) {
    preferences.Put("PlayerResourcesSet", ActiveSelectionConfigKey);
}

void PlayerResourceSetsManager::PopulateOptionsAndLoadContent(AssetRequestMode mode) {
    // Options of one family share their third argument and are told apart by the key, which is
    // also the one they are registered under.
    const auto fancy = [&](const char* key) {
        Options.Set(key, std::make_shared<FancyClassicPlayerResourcesDisplaySet>(key, key, "FancyClassic", mode));
    };
    const auto bars = [&](const char* key) {
        Options.Set(key, std::make_shared<HorizontalBarsPlayerResourcesDisplaySet>(key, key, "HorizontalBars", mode));
    };
    fancy("New");
    Options.Set("Default", std::make_shared<ClassicPlayerResourcesDisplaySet>("Default", "Default"));
    bars("HorizontalBarsWithFullText");
    bars("HorizontalBarsWithText");
    bars("HorizontalBars");
    fancy("NewWithText");
}

} // namespace sod

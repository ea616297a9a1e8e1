// The pages on which a new character's clothes, hair and colours are chosen.
#include "app/loop/Animations.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/player/HairstyleUnlocksHelper.h"
#include "game/player/Player.h"
#include "game/state/Drawing.h"
#include "game/state/Hsl.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/PlayerCreateMenu_Layout.h"
#include "interface/menus/GUIPlayerCreateMenu.h"
#include "interface/menus/creation/NewCharacter.h"
#include "interface/menus/saves/CharacterPreview.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {

using namespace Menus;

namespace {

constexpr int kStylesPerGrid = 5;
/// From the centre of a style's cell to the corner of the character in it.
constexpr Vector2 kCharacterStyleOffset{-10.0f, -14.0f};
constexpr int kHeadHeight = 56;

PlayerCreateMenu_Layout& Layout() {
    return *PlayerCreateMenu_Layout::Instance;
}

Player& Character() {
    return Deref(Main::PendingPlayer());
}

Vector2 SizeOf(const Asset<Texture2D>& asset) {
    return Deref(asset.Value()).Bounds().Size();
}

void DrawHead(int hair, Vector2 cell, float scale) {
    Main::LoadHair(hair);
    const Player& player = Character();
    const Vector2 cellSize = SizeOf(TextureAssets::InventoryBack);
    const Rectangle frame(0, 0, ToInt(SizeOf(TextureAssets::PlayerHair[hair]).X), kHeadHeight);
    const Vector2 position =
        cell + Vector2((ToInt(cellSize.X) - frame.Width) / 2, -((ToInt(cellSize.Y) - kHeadHeight) / 2)) * scale;
    const auto drawLayer = [&](const Asset<Texture2D>& layer, Color colour) {
        Main::spriteBatch->Draw(layer.Value(), position, frame, colour, 0, Vector2::Zero, scale);
    };
    drawLayer(TextureAssets::Players(0, PlayerTextureID::Head), player.skinColor);
    drawLayer(TextureAssets::Players(0, PlayerTextureID::EyeWhites), Color::White);
    drawLayer(TextureAssets::Players(0, PlayerTextureID::Eyes), player.eyeColor);
    drawLayer(TextureAssets::PlayerHair[hair], player.hairColor);
}

} // namespace

void GUIPlayerCreateMenu::DrawStylePage() {
    styleOver = -1;
    for (const int first : {0, kStylesPerGrid}) {
        const auto over = [&](int index) {
            styleOver = actualStyleOrder[first + index];
            if (PointerPressed()) {
                Main::mouseLeftRelease() = false;
                Character().skinVariant = styleOver;
                SoundEngine::PlaySound(SoundID::MenuTick);
                FocusPage();
            }
        };
        const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
            StyleDraw(actualStyleOrder[first + index], position);
        };
        GUIItemGrid::Draw(
            first == 0 ? Layout().MalePresetsGrid : Layout().FemalePresetsGrid, [](int) { return 1.0f; }, over, draw,
            Layout().StyleBacking.Size, kStylesPerGrid);
    }
    if (DrawRandomiseButton(Layout().Randomise)) {
        RandomiseStyle(Character());
        _controllerInput.SelectCurrentStyle();
    }
}

void GUIPlayerCreateMenu::StyleDraw(int style, Vector2 position) {
    const Panel_Layout& cell = Layout().StyleBacking;
    GUIPanel::DrawAtPosition(cell, position, cell.Size, styleOver == style);
    if (Character().skinVariant == style) {
        const Panel_Layout& mark = Layout().SelectedStyleBacking;
        GUIPanel::DrawAtPosition(mark, position + (cell.Size - mark.Size) / 2, mark.Size, styleOver == style);
    }

    const ScopedValue triedOn(Character().skinVariant, style);
    Character().PlayerFrame();
    CharacterPreview::DrawPlayerUI(Character(), position + cell.Size / 2 + kCharacterStyleOffset, cell.Size);
}

void GUIPlayerCreateMenu::DrawHairPage() {
    hairOver = -1;
    Main::Hairstyles.UpdateUnlocks();
    const List<int>& styles = Main::Hairstyles.AvailableHairstyles;
    const auto scale = [](int) { return Layout().HairScale; };
    const auto over = [&](int index) {
        hairOver = index;
        if (PointerReleased()) {
            Character().hair = styles[index];
            SoundEngine::PlaySound(SoundID::MenuTick);
            FocusPage();
        }
    };
    const auto draw = [this](const ItemGrid_Layout&, int index, Vector2 position, float cellScale) {
        HairDraw(index, position, cellScale);
    };
    const bool wheelScrolls =
        GUIItemGrid::CalculateRegion(Layout().HairGrid, scale, styles.Count()).Contains(Pointer());
    GUIDraggableItemGrid::Draw(Layout().HairGrid, scale, over, draw, styles.Count(), hairScrollOffset,
                               hairScrollMomentum, hairScrollDragging, hairDragOffset,
                               static_cast<const Texture2D*>(nullptr), false, wheelScrolls);

    if (DrawRandomiseButton(Layout().Randomise)) {
        RandomiseHair(Character());
        _controllerInput.SelectCurrentHair();
    }
}

void GUIPlayerCreateMenu::HairDraw(int index, Vector2 position, float scale) {
    const int hair = Main::Hairstyles.AvailableHairstyles[index];
    const bool current = hair == Character().hair;
    const Vector2 cellSize = SizeOf(TextureAssets::InventoryBack);
    if (current) {
        position -= cellSize / 2 * (Layout().HairHighlightScale - scale);
        scale = Layout().HairHighlightScale;
    }
    Main::spriteBatch->Draw((current ? TextureAssets::InventoryBack14 : TextureAssets::InventoryBack9).Value(),
                            position, TruncatedRectangle(Vector2::Zero, cellSize), Color(200, 200, 200, 200), 0,
                            Vector2::Zero, scale);
    if (index == hairOver) {
        const Vector2 margin =
            (SizeOf(TextureAssets::InventoryBackHighlight9) - SizeOf(TextureAssets::InventoryHighlight)) / 2;
        Main::spriteBatch->Draw(TextureAssets::InventoryHighlight.Value(), position + margin * scale, Color::White, 0,
                                Vector2::Zero, scale);
    }
    DrawHead(hair, position, scale);
}

void GUIPlayerCreateMenu::DrawColourPage(Color& colour) {
    Main::selColor() = colour;
    if (DrawRandomiseButton(Layout().ColourRandomise)) {
        Main::selColor() = Main::randColor();
        Main::hBar() = -1;
    }
    if (Main::hBar() == -1 || Main::sBar() == -1 || Main::lBar() == -1) {
        const Vector3 hsl = Main::rgbToHsl(Main::selColor());
        Main::hBar() = hsl.X;
        Main::sBar() = hsl.Y;
        Main::lBar() = hsl.Z;
    }

    GUIPanel::Draw(Layout().SliderBacking);
    for (int row = 0; row < _sliderDrags.Length(); row++) {
        DrawColourSlider(row);
    }
    colour = Main::selColor() = Main::hslToRgb(Main::hBar(), Main::sBar(), Main::lBar());
    float scale = 1;
    DrawButton(Layout().ColourValue, fmt::format("#{:02X}{:02X}{:02X}", colour.R, colour.G, colour.B), scale);
}

void GUIPlayerCreateMenu::DrawColourSlider(int row) {
    struct Row {
        const TransactionButton_Layout& backing;
        const char* labelKey;
        const Slider_Layout& slider;
        float& value;
        GUISlider::DrawBackingHandler strips;
    };
    const PlayerCreateMenu_Layout& layout = Layout();
    const Row rows[] = {
        {layout.HueBacking, "Mobile.Hue", layout.Hue, Main::hBar(), nullptr},
        {layout.SaturationBacking, "Mobile.Saturation", layout.Saturation, Main::sBar(),
         GUISlider::DrawSaturationSlider},
        {layout.LightnessBacking, "Mobile.Lightness", layout.Lightness, Main::lBar(), GUISlider::DrawLightnessSlider},
    };
    const auto& [backing, labelKey, slider, value, strips] = rows[row];
    GUISlider::DragState& drag = _sliderDrags[row];

    const bool pointedAt = GUITransactionButton::GetRegion(backing).Contains(Pointer());
    const bool focused = PadActive() && pointedAt;
    float scale = 1;
    GUITransactionButton::Draw(backing, nullptr, Language::GetTextValue(labelKey), false, scale, drag.wasDragging,
                               PadActive(), focused);
    drag.wasDragging = GUISlider::Draw(slider, false, value, drag, strips, focused);
    if (drag.wasDragging || (pointedAt && PointerPressed())) {
        FocusPage(&_controllerInput.sliderIndex, row);
    }
}

} // namespace sod

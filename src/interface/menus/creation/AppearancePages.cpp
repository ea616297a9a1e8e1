// The pages on which a new character's clothes, hair and colours are chosen.
#include "app/loop/Animations.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/Player.h"
#include "game/player/HairstyleUnlocksHelper.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/PlayerCreateMenu_Layout.h"
#include "interface/menus/GUIPlayerCreateMenu.h"
#include "interface/menus/creation/NewCharacter.h"
#include "interface/menus/saves/CharacterPreview.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {

using namespace Menus;

namespace {

// The drawn order of styles is split in two: places 0 to 4 of actualStyleOrder fill one grid and
// places 5 to 9 the other.
constexpr int kStylesPerGrid = 5;
/// From the centre of a style's cell to the corner of the character in it.
constexpr Vector2 kCharacterStyleOffset{-10.0f, -14.0f};

PlayerCreateMenu_Layout& Layout() {
    return *PlayerCreateMenu_Layout::Instance;
}

// Needs a pending player to be set for as long as these pages are drawn. Both the pages and the
// cells read and change that one character.
Player& Character() {
    return Deref(Main::PendingPlayer());
}

Vector2 SizeOf(const Asset<Texture2D>& asset) {
    return Deref(asset.Value()).Bounds().Size();
}

} // namespace

void GUIPlayerCreateMenu::DrawStylePage() {
    // Cleared each frame and set again only by the callback for the cell under the pointer, so no
    // highlight lingers once the pointer leaves.
    styleOver = -1;
    for (const int first : {0, kStylesPerGrid}) {
        const auto over = [&](int index) {
            // The grid counts its own cells from 0, so the first place is added: cell 2 of the
            // second grid is place 7. What is kept is the style itself, not its place.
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
        // The style was changed without the gamepad's cursor, which is moved here to match it.
        _controllerInput.SelectCurrentStyle();
    }
}

void GUIPlayerCreateMenu::StyleDraw(int style, Vector2 position) {
    const Panel_Layout& cell = Layout().StyleBacking;
    GUIPanel::DrawAtPosition(cell, position, cell.Size, styleOver == style);
    // This test has to come before the style is tried on below. After that, skinVariant equals the
    // style of whichever cell is drawn, and every cell would be marked as selected.
    if (Character().skinVariant == style) {
        const Panel_Layout& mark = Layout().SelectedStyleBacking;
        GUIPanel::DrawAtPosition(mark, position + (cell.Size - mark.Size) / 2, mark.Size, styleOver == style);
    }

    // The one character wears each style in turn, for the length of this call only. PlayerFrame
    // runs between the change and the drawing so that the frames belong to the style tried on.
    const ScopedValue triedOn(Character().skinVariant, style);
    Character().PlayerFrame();
    CharacterPreview::DrawPlayerUI(Character(), position + cell.Size / 2 + kCharacterStyleOffset, cell.Size);
}

void GUIPlayerCreateMenu::DrawHairPage() {
    // Unlike styleOver, this is a place in the list of available hairstyles. The hair itself is
    // looked up through that list.
    hairOver = -1;
    Main::Hairstyles.UpdateUnlocks();
    const List<int>& styles = Main::Hairstyles.AvailableHairstyles;
    const auto scale = [](int) { return Layout().HairScale; };
    const auto over = [&](int index) {
        hairOver = index;
        // Choosing waits for the release, since a press in this grid can also begin a drag that
        // scrolls it.
        if (PointerReleased()) {
            Character().hair = styles[index];
            SoundEngine::PlaySound(SoundID::MenuTick);
            FocusPage();
        }
    };
    const auto draw = [this](const ItemGrid_Layout&, int index, Vector2 position, float cellScale) {
        HairDraw(index, position, cellScale);
    };
    // The wheel is handed to the grid only while the pointer is within its region. Elsewhere on
    // the page it leaves the list where it is.
    const bool wheelScrolls =
        GUIItemGrid::CalculateRegion(Layout().HairGrid, scale, styles.Count()).Contains(Pointer());
    GUIDraggableItemGrid::Draw(Layout().HairGrid, scale, over, draw, styles.Count(), hairScrollOffset,
                               hairScrollMomentum, hairScrollDragging, hairDragOffset,
                               static_cast<const Texture2D*>(nullptr), false, wheelScrolls);

    if (DrawRandomiseButton(Layout().Randomise)) {
        RandomiseHair(Character());
        // This also scrolls the grid, so the hair that was picked comes into view.
        _controllerInput.SelectCurrentHair();
    }
}

void GUIPlayerCreateMenu::HairDraw(int index, Vector2 position, float scale) {
    const int hair = Main::Hairstyles.AvailableHairstyles[index];
    const bool current = hair == Character().hair;
    const Vector2 cellSize = SizeOf(TextureAssets::InventoryBack);
    if (current) {
        // Half of the growth is taken off the position, so the enlarged cell keeps its centre. A
        // cell of 52 that goes from scale 0.75 to 1 moves by 26 * 0.25 = 6.5 up and to the left.
        position -= cellSize / 2 * (Layout().HairHighlightScale - scale);
        scale = Layout().HairHighlightScale;
    }
    Main::spriteBatch->Draw((current ? TextureAssets::InventoryBack14 : TextureAssets::InventoryBack9).Value(),
                            position, TruncatedRectangle(Vector2::Zero, cellSize), Color(200, 200, 200, 200), 0,
                            Vector2::Zero, scale);
    if (index == hairOver) {
        // Centres the smaller highlight on the larger one's area: sizes of 52 and 44 leave a
        // margin of 4, which is then scaled with the cell.
        const Vector2 margin =
            (SizeOf(TextureAssets::InventoryBackHighlight9) - SizeOf(TextureAssets::InventoryHighlight)) / 2;
        Main::spriteBatch->Draw(TextureAssets::InventoryHighlight.Value(), position + margin * scale, Color::White, 0,
                                Vector2::Zero, scale);
    }
    CharacterPreview::DrawHeadInSlot(Character(), hair, position, scale);
}

// Works on the caller's colour in place, so one page serves each colour of the character. The
// random colour is set before the sliders are drawn, and they receive it in the same frame.
void GUIPlayerCreateMenu::DrawColourPage(Color& colour) {
    if (DrawRandomiseButton(Layout().ColourRandomise)) {
        colour = Main::randColor();
        Main::hBar() = -1;
    }
    GUIPanel::Draw(Layout().SliderBacking);
    _colourSliders.Draw(Layout(), colour, [this](int row) { FocusPage(&_controllerInput.sliderIndex, row); });
}

} // namespace sod

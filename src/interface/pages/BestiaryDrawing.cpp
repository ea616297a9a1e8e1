/*
 * Draws a bestiary entry's picture and lock, and works out the layers behind the picture and the
 * texts on knockback and drops. The picture and the lock go straight to the shared sprite batch,
 * which must be open, while layers and texts are handed back to the caller. Small helpers choose
 * between touch and controller layouts and handle the cursor around a panel.
 */
#include "interface/pages/BestiaryDrawing.h"

#include "base/utils/Geometry.h"
#include "base/utils/Strings.h"
#include "content/assets/TextureManager.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/state/Drawing.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/PageContext.h"
#include "render/npc/EntryIcons.h"

namespace sod::BestiaryPage {

TransactionButton_Layout& ForInput(TransactionButton_Layout& touch, TransactionButton_Layout& controller) {
    return Page::PadConnected() ? controller : touch;
}

bool ClickedOutside(const Panel_Layout& panel, const TransactionButton_Layout& button) {
    // Both tests must report an outside click, so pressing the button itself doesn't count as
    // leaving the panel.
    return GUIPageIcons::ClickedOutOfRegion(GUIPanel::Region(panel)) &&
           GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetRegion(button));
}

void BlockBehind(Menus::InputBlocker& blocker, const Panel_Layout& panel) {
    if (!blocker.Exists()) {
        // Registered once and kept. The check holds a reference to `panel`, so the panel must live
        // for as long as the blocker may call it.
        blocker.Register([&panel](Vector2 position) { return GUIPanel::IsCursorOver(position, panel); });
    }
    blocker.SetActive(false);
}

Rectangle FrameOf(const BestiaryIconDisplay& icon) {
    const Texture2D* sheet = TextureManager::Load(icon.texture);
    if (sheet == nullptr) {
        return {};
    }
    // Whole-number division: a sheet 100 wide with 4 columns has frames of 25, and column 2 starts
    // at 50. Neither count may be zero.
    const int width = sheet->Width / icon.columns;
    const int height = sheet->Height / icon.rows;
    return {icon.frame.X * width, icon.frame.Y * height, width, height};
}

void DrawLock(Rectangle region, float scale) {
    LayoutCalculator::DrawCentred(*Main::spriteBatch, Utils::Center(region), scale, TextureManager::Load(kLockedIcon),
                                  Color::White * 0.15f);
}

void DrawPicture(UnlockableNPCEntryIcon& icon, Rectangle region, float scale, EntryIconDrawSettings settings,
                 Vector2 size) {
    const Vector2 center = Utils::Center(region);
    // `settings` is this function's own copy, so the caller's icon box stays as it was.
    settings.iconbox = TruncatedRectangle(center - size / 2, size);
    icon.Update(settings);
    // What the icon draws outside `region` is cut off, and the clip must be popped again or it
    // would apply to later drawing.
    SpriteBatchItem::PushClippedImageRegion(region, *Main::spriteBatch, true, center, scale);
    DrawEntryIcon(icon, *Main::spriteBatch, settings);
    SpriteBatchItem::PopClippedImageRegion();
}

List<PictureLayer> BackgroundLayersOf(const BestiaryEntry& entry) {
    const auto* preference = entry.FindInfo<IPreferenceProviderElement>();
    PictureLayer ground;
    bool preferred = false;
    const auto backgrounds = AllOf<IBestiaryBackgroundImagePathAndColorProvider>(entry);
    for (const auto* background : backgrounds) {
        if (!preferred && preference && preference->Matches(*background) && !background->GetBackgroundImage().empty()) {
            ground = {background->GetBackgroundImage(), background->GetBackgroundColor().value_or(Color::White)};
            preferred = true;
        }
    }
    // With no preference matched, the last background that has an image gives the texture, while
    // one without a colour keeps the colour found so far: a red forest followed by an uncoloured
    // cave gives the cave in red.
    for (const auto* background : backgrounds) {
        if (background->GetBackgroundImage().empty()) {
            continue;
        }
        if (!preferred) {
            ground.texture = background->GetBackgroundImage();
        }
        ground.color = background->GetBackgroundColor().value_or(ground.color);
    }

    List<PictureLayer> layers;
    if (!ground.texture.empty()) {
        layers.Add(ground);
    }
    if (!preferred) {
        auto overlays = AllOf<IBestiaryBackgroundOverlayAndColorProvider>(entry);
        // Lowest priority first, and equal ones keep the entry's order. The ground, if there is
        // one, already heads the list.
        std::ranges::stable_sort(overlays, {}, [](const auto* overlay) { return overlay->DisplayPriority(); });
        for (const auto* overlay : overlays) {
            if (!overlay->GetBackgroundOverlayImage().empty()) {
                layers.Add({overlay->GetBackgroundOverlayImage(), overlay->GetBackgroundOverlayColor().value_or(
                                                                      Color::Lerp(Color::White, ground.color, 0.5f))});
            }
        }
    }
    return layers;
}

const char* KnockbackKey(float share) {
    // The bounds are exclusive: 0.8 is medium, 0.4 is low, and 0 or less is none.
    return share > 0.8f   ? "BestiaryInfo.KnockbackHigh"
           : share > 0.4f ? "BestiaryInfo.KnockbackMedium"
           : share > 0    ? "BestiaryInfo.KnockbackLow"
                          : "BestiaryInfo.KnockbackNone";
}

DropInfo GetDropInfo(const DropRateInfo& drop, const BestiaryUICollectionInfo& info) {
    constexpr float kRare = 0.001f;
    if (!info.ShowsDropRates()) {
        return {"", "???"};
    }
    DropInfo text;
    // Drops of 2 to 5 give " (2-5)", a fixed 3 gives " (3)", and a single item gives nothing.
    if (drop.stackMin != drop.stackMax) {
        text.stackRange = fmt::format(" ({}-{})", drop.stackMin, drop.stackMax);
    } else if (drop.stackMin != 1) {
        text.stackRange = fmt::format(" ({})", drop.stackMin);
    }
    // Below 0.1% the format asks for four decimals, so that a rate such as 0.00002, or 0.002%,
    // isn't rounded away.
    text.dropRate =
        drop.dropRate == 1 ? "100%" : Utils::PrettifyPercentDisplay(drop.dropRate, drop.dropRate < kRare ? "P4" : "P");
    return text;
}

std::string NotesOn(const DropRateInfo& drop) {
    std::string notes;
    for (const DropCondition& condition : drop.conditions) {
        if (const std::string note = condition->GetConditionDescription(); !Utils::IsBlank(note)) {
            // The line break goes before each note but the first, so skipped blank descriptions
            // leave no empty lines.
            notes += (notes.empty() ? "" : "\n") + note;
        }
    }
    return notes;
}

} // namespace sod::BestiaryPage

// What the bestiary's list and its entries draw alike.
#pragma once

#include "game/bestiary/BestiaryDatabase.h"
#include "interface/layouts/Bestiary_Layout.h"
#include "interface/menus/MenuControls.h"

namespace sod::BestiaryPage {

inline constexpr const char* kLockedIcon = "Images/UI/Bestiary/Icon_Locked";
inline constexpr const char* kFullStar = "Images/UI/Bestiary/Icon_Rank_Light";
inline constexpr const char* kEmptyStar = "Images/UI/Bestiary/Icon_Rank_Dim";
inline constexpr const char* kTagSheet = "Images/UI/Bestiary/Icon_Tags_Shadow";

inline Bestiary_Layout& Layout() {
    return *Bestiary_Layout::Instance;
}

/// The variant of a button for the current way of playing.
TransactionButton_Layout& ForInput(TransactionButton_Layout& touch, TransactionButton_Layout& controller);
/// A press that is meant for neither the panel nor the button that opens it.
bool ClickedOutside(const Panel_Layout& panel, const TransactionButton_Layout& button);
/// Keeps the pointer from what lies under the panel, once the blocker is made active.
void BlockBehind(Menus::InputBlocker& blocker, const Panel_Layout& panel);

Rectangle FrameOf(const BestiaryIconDisplay& icon);
/// Faintly, for what is not known yet.
void DrawLock(Rectangle region, float scale);
/// Draws the creature into a box of `size` about the middle of the region, scaled, and cut off at the region's edges.
void DrawPicture(UnlockableNPCEntryIcon& icon, Rectangle region, float scale, EntryIconDrawSettings settings,
                 Vector2 size);

/// The entry's facts of a kind.
template <class TElement>
List<const TElement*> AllOf(const BestiaryEntry& entry) {
    List<const TElement*> found;
    for (const InfoElement& element : entry.Info) {
        if (const auto* match = dynamic_cast<const TElement*>(element.get())) {
            found.Add(match);
        }
    }
    return found;
}

struct PictureLayer {
    std::string texture;
    Color color = Color::White;
};
/// What lies behind a portrait, from the ground up. The background that the entry prefers stands alone. Otherwise the
/// last one is the background, under the weather and the sky.
List<PictureLayer> BackgroundLayersOf(const BestiaryEntry& entry);

const char* KnockbackKey(float share);

struct DropInfo {
    std::string stackRange;
    std::string dropRate;
};
/// Question marks until the odds are known.
DropInfo GetDropInfo(const DropRateInfo& drop, const BestiaryUICollectionInfo& info);
/// When the drop happens at all, a line for each condition.
std::string NotesOn(const DropRateInfo& drop);

} // namespace sod::BestiaryPage

/*
 * Rewrites the action tags in an item's tooltip as phrases for the input mode in use.
 * ToopltipProcessor walks a table of tags and, for each one it finds, asks PhraseFor for the
 * words, which come from the language texts under a key chosen by the mode. The item type matters
 * only for a few books on a controller and for the control pictures on touch. The mode is read at
 * the time of the call, so a finished tooltip that is kept does not follow a later change of mode.
 */
#include "content/localization/Tooltips.h"

#include "base/utils/Strings.h"
#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "framework/runner/XNAEmberRunner.h"

namespace sod::Lang {
namespace {

// One row for each tag, with a text key for each input mode. The views point at string literals,
// which live as long as the program.
struct ActionTag {
    std::string_view tag;
    std::string_view controllerKey;
    std::string_view keyboardKey;
    std::string_view touchKey;
    /// Where the touch phrase shows the picture of a control, if it does.
    std::string_view glyphPlaceholder = {};
    // Read only when there is a glyphPlaceholder. There, 0 is written into the phrase like any
    // other number and does not mean that no control is shown.
    int touchControl = 0;
    std::string_view afterGlyph = {};
};

// The odd spellings are those of the text tables.
constexpr ActionTag kActionTags[] = {
    {"<interact>", "Mobile.TooltipInteractConsole", "Mobile.TooltipInteractKM", "Mobile.TooltipInteractTouch",
     "[interact]", 1, " "},
    {"<fire>", "Mobile.TooltipFireActionConsole", "Mobile.TooltipFireActionKM", "Mobile.TooltipFireActionTouch",
     "[fire]", 12, " "},
    {"<open>", "Mobile.TooltipOpenConsole", "Mobile.TooltipOpenKM", "Mobile.TooltipOpentTouch", "[open]", 0},
    {"<transform>", "Mobile.TooltipTransformConsole", "Mobile.TooltipTransformKM", "Mobile.TooltipTransformTouch",
     "[transform]", 0},
    {"<closeitem>", "Mobile.TooltipCloseItemConsole", "Mobile.TooltipCloseItemKM", "Mobile.TooltipCloseItemTouch",
     "[closeitem]", 0},
    {"<openitem>", "Mobile.TooltipOpenItemConsole", "Mobile.TooltipOpenItemKM", "Mobile.TooltipOpenItemTouch",
     "[openitem]", 0},
    {"<lockitem>", "Mobile.TooltipLockItemConsole", "Mobile.TooltipLockItemKM", "Mobile.TooltipLockItemTouch",
     "[lockitem]", 0},
    {"<toggledesitination>", "Mobile.TooltipToggleDestinationConsole", "Mobile.TooltipToggleDestinationKM",
     "Mobile.TooltipToggleDestinationTouch", "[toggledestination]", 0},
    {"<unlockitem>", "Mobile.TooltipUnlockItemConsole", "Mobile.TooltipUnlockItemKM", "Mobile.TooltipUnlockItemTouch",
     "[unlockitem]", 0},
    {"<wiring>", "Mobile.TooltipWiringConsole", "Mobile.TooltipWiringKM", "Mobile.TooltipWiringTouch", "[wiring]", 7},
    {"<rubblemaker>", "Mobile.TooltipRubbleMakerConsole", "Mobile.TooltipRubbleMakerKM",
     "Mobile.TooltipRubbleMakerTouch", "[rubblemaker]", 7},
    {"<teleport>", "Mobile.TooltipTeleportConsole", "Mobile.TooltipTeleportKM", "Mobile.TooltipTeleportTouch"},
    {"<right>", "Controls.RightClick", "Controls.RightClick", "Controls.RightClick"},
    {"<left>", "Controls.LeftClick", "Controls.LeftClick", "Controls.LeftClick"},
};

// Each of the three books has two item types, one of them inactive, and both must match so that
// the hint stays the same when the book is switched.
bool IsPeacefulPlayBook(int itemType) {
    constexpr Array kBooks{ItemID::DontHurtCrittersBook,       ItemID::DontHurtNatureBook,
                           ItemID::DontHurtComboBook,          ItemID::DontHurtCrittersBookInactive,
                           ItemID::DontHurtNatureBookInactive, ItemID::DontHurtComboBookInactive};
    return kBooks.Contains(itemType);
}

std::string PhraseFor(const ActionTag& action, int itemType) {
    const ForcedInputMode mode = XNAEmberRunner::PrimaryInputMode();
    if (mode == ForcedInputMode::KeyboardMouse) {
        return Language::GetTextValue(action.keyboardKey);
    }
    if (mode == ForcedInputMode::Controller) {
        std::string phrase = Language::GetTextValue(action.controllerKey);
        // These books are switched on and off in the inventory, by another button than the one that interacts.
        if (action.tag == "<interact>" && IsPeacefulPlayBook(itemType)) {
            phrase = Utils::ReplaceAll(phrase, "[cm:4]", "[cm:14]");
        }
        return phrase;
    }
    // Reached in any mode other than keyboard or controller.
    std::string phrase = Language::GetTextValue(action.touchKey);
    // With item type 5, "[fire]" becomes "[ct:12,5] " with a space after it, and "[open]" becomes
    // "[ct:0,5]" without one. Rows that have no placeholder keep their phrase as it is.
    if (!action.glyphPlaceholder.empty()) {
        phrase =
            Utils::ReplaceAll(phrase, action.glyphPlaceholder,
                              fmt::format("[ct:{},{}]{}", action.touchControl, ToShort(itemType), action.afterGlyph));
    }
    return phrase;
}

} // namespace

// Tags are replaced in the order of the table, each in the result of the one before. A phrase that
// itself contains a tag therefore has it replaced only if that tag's row is still to come:
// "<right>" inside the phrase for "<interact>" would be, but not the other way round.
std::string ToopltipProcessor(int Id, std::string tooltip) {
    for (const ActionTag& action : kActionTags) {
        if (tooltip.find(action.tag) != std::string::npos) {
            tooltip = Utils::ReplaceAll(tooltip, action.tag, PhraseFor(action, Id));
        }
    }
    return tooltip;
}

} // namespace sod::Lang

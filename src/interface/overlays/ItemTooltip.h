#pragma once

#include "content/localization/LocalizedText.h"

namespace sod {

/// Rewrites the description of an item type.
using TooltipProcessor = std::string (*)(int itemType, std::string text);

/// The description of an item type, split into lines when they are first needed. Main thread only.
class ItemTooltip {
public:
    /// Shared by every item that has no description.
    static const ItemTooltip None;

    ItemTooltip() = default;
    ItemTooltip(int itemType, std::string_view key);
    /// A tooltip without text if the key does not exist.
    static ItemTooltip FromLanguageKey(int itemType, std::string_view key);

    bool HasText() const { return _text != LocalizedText::Empty; }
    int Lines() const;
    const std::string& GetLine(int line) const;

    /// Every description passes through the processors, in the order in which they were added.
    static void AddGlobalProcessor(TooltipProcessor processor);
    static void RemoveGlobalProcessor(TooltipProcessor processor);
    static void ClearGlobalProcessors();
    /// Has every tooltip worded anew at its next use, after a change of language or of controls.
    static void InvalidateTooltips();

private:
    void ValidateTooltip() const;

    int _id = 0;
    LocalizedText _text;
    mutable List<std::string> _tooltipLines;
    mutable uint64_t _validatorKey = 0;
};

inline const ItemTooltip ItemTooltip::None;

} // namespace sod

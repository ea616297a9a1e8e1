/*
 * Turns an item's localized description into lines the first time they are asked for, then keeps
 * them. Both line getters go through ValidateTooltip, which rebuilds the lines when the shared
 * counter or the input mode has changed. Adding or removing a processor leaves that counter alone,
 * so cached lines keep their wording until InvalidateTooltips is called.
 */
#include "interface/overlays/ItemTooltip.h"

#include "content/localization/Language.h"
#include "framework/runner/XNAEmberRunner.h"

namespace sod {
namespace {

List<TooltipProcessor> _globalProcessors;
uint64_t _globalValidatorKey = 1;

} // namespace

ItemTooltip::ItemTooltip(int itemType, std::string_view key) : _id(itemType), _text(Language::GetText(key)) {}

ItemTooltip ItemTooltip::FromLanguageKey(int itemType, std::string_view key) {
    return Language::Exists(key) ? ItemTooltip(itemType, key) : ItemTooltip();
}

int ItemTooltip::Lines() const {
    ValidateTooltip();
    return _tooltipLines.Count();
}

const std::string& ItemTooltip::GetLine(int line) const {
    ValidateTooltip();
    return _tooltipLines[line];
}

void ItemTooltip::AddGlobalProcessor(TooltipProcessor processor) {
    _globalProcessors.Add(processor);
}

void ItemTooltip::RemoveGlobalProcessor(TooltipProcessor processor) {
    _globalProcessors.Remove(processor);
}

void ItemTooltip::ClearGlobalProcessors() {
    _globalProcessors.Clear();
}

void ItemTooltip::InvalidateTooltips() {
    ++_globalValidatorKey;
}

void ItemTooltip::ValidateTooltip() const {
    // It names buttons, and who shares a screen may hold other ones.
    constexpr int kModes = 16;
    // Leaves room for modes 0 to 15: counter 3 with mode 2 gives 50. The counter starts at 1, so a
    // fresh tooltip's 0 does not match.
    const std::uint64_t key = _globalValidatorKey * kModes + static_cast<int>(XNAEmberRunner::PrimaryInputMode());
    if (!HasText() || std::exchange(_validatorKey, key) == key) {
        return;
    }
    std::string text = _text.Value();
    for (const TooltipProcessor processor : _globalProcessors) {
        text = processor(_id, std::move(text));
    }
    // Last() needs this first empty line.
    _tooltipLines = {""};
    for (const char letter : text) {
        if (letter == '\n') {
            _tooltipLines.Emplace();
        } else {
            _tooltipLines.Last() += letter;
        }
    }
}

} // namespace sod

/*
 * Finds the localized titles for the tabs of bindings, and draws the question that a row asks
 * while its action waits for a new input.
 */
#include "interface/input/controller/MappingTitles.h"

#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "framework/graphics/SpriteFont.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/ControllerMappingEntry_Layout.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

std::string WithoutColon(std::string title) {
    constexpr std::string_view kWideColon = "\uFF1A";
    // Spaces and both kinds of colon may follow one another, so each round takes off one: "Jump :"
    // needs two. The wide colon takes up several bytes and has to go as a whole.
    while (title.ends_with(' ') || title.ends_with(':') || title.ends_with(kWideColon)) {
        title.resize(title.size() - (title.ends_with(kWideColon) ? kWideColon.size() : 1));
    }
    return title;
}

std::string TitleOf(MappingCategory category, int general) {
    using namespace MobileLangID;
    // The category's value is the index, so the order here has to match that of the enum.
    const int titles[] = {
        general,         ControllerExploration, ControllerFighting,    ControllerMiscellaneous, ControllerUI,
        ControllerChest, ControllerEquipment,   ControllerMultiplayer, ControllerShopCraft,     ControllerMap};
    return WithoutColon(Lang::mobile[titles[static_cast<std::size_t>(category)]].Value());
}

void DrawRequest(String_Layout& title, const char* requestKey, const std::string& actionKey,
                 const TransactionButton_Layout& next) {
    constexpr int kMargin = 8;
    const std::string request = Language::GetTextValue(requestKey, Language::GetTextValue(actionKey));
    // The text may reach from the title's left edge to eight units before the next button.
    const float room =
        ToFloat(GUITransactionButton::GetRegion(next).X - kMargin) - LayoutCalculator::GetAnchoredPosition(title).X;
    const ScopedValue fitted(title.Scale, title.GetFont().ScaleToFit(request, title.Scale, room));
    GUIString::Draw(title, request);
}

} // namespace sod

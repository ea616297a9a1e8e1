#include "interface/input/controller/MappingTitles.h"

#include "content/localization/LegacyTexts.h"
#include "interface/layouts/ControllerMappingEntry_Layout.h"

namespace sod {

std::string WithoutColon(std::string title) {
    constexpr std::string_view kWideColon = "\uFF1A";
    while (title.ends_with(' ') || title.ends_with(':') || title.ends_with(kWideColon)) {
        title.resize(title.size() - (title.ends_with(kWideColon) ? kWideColon.size() : 1));
    }
    return title;
}

std::string TitleOf(MappingCategory category, int general) {
    using namespace MobileLangID;
    const int titles[] = {
        general,         ControllerExploration, ControllerFighting,    ControllerMiscellaneous, ControllerUI,
        ControllerChest, ControllerEquipment,   ControllerMultiplayer, ControllerShopCraft,     ControllerMap};
    return WithoutColon(Lang::mobile[titles[static_cast<std::size_t>(category)]].Value());
}

} // namespace sod

#include "content/localization/Localisation.h"

#include "content/localization/GameCulture.h"
#include "framework/platform/QelPlatform.h"

#include <cstdlib>

namespace sod::Localisation {
namespace {

using enum GameCulture::CultureName;

constexpr std::pair<std::string_view, GameCulture::CultureName> SupportedLanguages[] = {
    {"en", English}, {"de", German},  {"it", Italian},    {"fr", French},
    {"es", Spanish}, {"ru", Russian}, {"pt", Portuguese}, {"ja", Japanese},
};

std::string_view DeviceLocale() {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        if (const char* locale = std::getenv(variable); locale != nullptr && *locale != '\0') {
            return locale;
        }
    }
    return {};
}

} // namespace

int GetLanguage() {
    if (QelPlatform::CurrentPlatform == QelPlatformType::PS4 ||
        QelPlatform::CurrentPlatform == QelPlatformType::Switch) {
        return static_cast<int>(English);
    }
    return LanguageOfLocale(DeviceLocale());
}

int LanguageOfLocale(std::string_view locale) {
    const std::string_view language = locale.substr(0, locale.find_first_of("_-.@"));
    for (const auto& [code, name] : SupportedLanguages) {
        if (code == language) {
            return static_cast<int>(name);
        }
    }
    return static_cast<int>(English);
}

} // namespace sod::Localisation

/*
 * Holds the fixed table of languages and the look-ups over it. These return references into the
 * table, which is what lets cultures be compared by address.
 */
#include "content/localization/GameCulture.h"

#include "content/localization/LanguageManager.h"

namespace sod {
namespace {

using enum GameCulture::CultureName;

// Languages that group digits with a space get a plain one, which every font has.
constexpr GameCulture kCultures[] = {
    {{"en-US"}, English},          {{"de-DE", ",", "."}, German},     {{"it-IT", ",", "."}, Italian},
    {{"fr-FR", ",", " "}, French}, {{"es-ES", ",", "."}, Spanish},    {{"ru-RU", ",", " "}, Russian},
    {{"zh-Hans"}, Chinese},        {{"pt-BR", ",", "."}, Portuguese}, {{"pl-PL", ",", " "}, Polish},
    {{"ko-KR"}, Korean},           {{"zh-Hant"}, ChineseTraditional}, {{"ja-JP"}, Japanese},
};

template <typename Test>
const GameCulture& FindOrDefault(Test matches) {
    const GameCulture* found = std::ranges::find_if(kCultures, matches);
    return found != std::end(kCultures) ? *found : GameCulture::DefaultCulture();
}

} // namespace

// Each thread has its own value, so assigning through the reference affects the calling thread
// only.
CultureInfo& CultureInfo::Current() {
    thread_local CultureInfo current;
    return current;
}

bool GameCulture::IsActive() const {
    // False even for English while the manager's active culture is still null.
    return LanguageManager::Instance().ActiveCulture() == this;
}

std::span<const GameCulture> GameCulture::All() {
    return kCultures;
}

const GameCulture& GameCulture::DefaultCulture() {
    // The fallback is taken by position, so English must stay first in the table.
    return kCultures[0];
}

const GameCulture& GameCulture::FromCultureName(CultureName name) {
    return FromLegacyId(static_cast<int>(name));
}

// Searches instead of indexing because the table is not in ID order: Korean, 11, stands before
// Japanese, 10. An ID without an entry, such as 9999 for Unknown, gives English.
const GameCulture& GameCulture::FromLegacyId(int id) {
    return FindOrDefault([id](const GameCulture& culture) { return culture.LegacyId == id; });
}

const GameCulture& GameCulture::FromName(std::string_view name) {
    return FindOrDefault([name](const GameCulture& culture) { return culture.Name() == name; });
}

} // namespace sod

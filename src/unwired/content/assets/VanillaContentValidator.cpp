/*
 * Reads a table of image paths and sizes, then checks textures against it. A texture is rejected
 * only when its path is listed with another size; the rejection carries both sizes for the
 * message.
 */
#include "unwired/content/assets/VanillaContentValidator.h"

#include <re2/re2.h>

#include "content/assets/ContentSource.h"
#include "content/localization/Language.h"
#include "content/localization/TextSubstitutions.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/Texture2D.h"

namespace sod {

std::string ContentRejectionFromSize::GetReason() const {
    return Language::GetTextValueWith("AssetRejections.BadSize", {{"NeededWidth", _needed.X},
                                                                  {"NeededHeight", _needed.Y},
                                                                  {"ActualWidth", _actual.X},
                                                                  {"ActualHeight", _actual.Y}});
}

VanillaContentValidator::VanillaContentValidator(std::string_view infoResource) {
    const std::string text = TitleContainer::OpenStream(infoResource);
    // Swallows leading line breaks, so blank lines vanish and both kinds of line ending work.
    const RE2 lines(R"([\r\n]*([^\r\n]+))");
    // The path runs to the first tab, spaces may surround the numbers, and anything after a
    // further tab is ignored. Lines that do not fit are passed over.
    const RE2 record(R"(([^\t]*)\t *([-+]?\d+) *\t *([-+]?\d+) *(?:\t.*)?)");
    re2::StringPiece rest(text);
    for (std::string line; RE2::Consume(&rest, lines, &line);) {
        std::string path;
        Point size;
        if (!line.starts_with("//") && RE2::FullMatch(line, record, &path, &size.X, &size.Y)) {
            // Lookups compare whole strings, so callers must use backslashes too. If a path is
            // repeated, its last size wins.
            std::ranges::replace(path, '/', '\\');
            _info[path] = size;
        }
    }
}

std::set<std::string> VanillaContentValidator::GetValidImageFilePaths() const {
    std::set<std::string> paths;
    for (const auto& [path, size] : _info) {
        paths.insert(path);
    }
    return paths;
}

bool VanillaContentValidator::TextureIsValid(const Texture2D& texture, const std::string& contentPath,
                                             RejectionReason& reason) const {
    const auto needed = _info.find(contentPath);
    const Point actual(texture.Width, texture.Height);
    // On acceptance `reason` is left untouched.
    if (needed == _info.end() || needed->second == actual) {
        return true;
    }
    reason = std::make_shared<ContentRejectionFromSize>(needed->second, actual);
    return false;
}

} // namespace sod

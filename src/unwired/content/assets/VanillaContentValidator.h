// Keeps replacement images to the sizes that the drawing code expects.
#pragma once

#include "content/assets/ContentSource.h"

namespace sod {

class ContentRejectionFromFailedLoad_ByAssetExtensionType final : public IRejectionReason {
public:
    std::string GetReason() const override { return "Only textures of type '.png' and '.xnb' may be loaded."; }
};

class ContentRejectionFromSize final : public IRejectionReason {
public:
    ContentRejectionFromSize(Point needed, Point actual) : _needed(needed), _actual(actual) {}
    std::string GetReason() const override;

private:
    Point _needed;
    Point _actual;
};

class VanillaContentValidator final : public IContentValidator {
public:
    /// What resource packs attach to their sources; may be null.
    static inline std::shared_ptr<VanillaContentValidator> Instance;

    /// The resource has a path, a width and a height to a line, between tabs.
    explicit VanillaContentValidator(std::string_view infoResource);

    /// With backslashes.
    std::set<std::string> GetValidImageFilePaths() const;

private:
    bool TextureIsValid(const Texture2D& texture, const std::string& contentPath,
                        RejectionReason& reason) const override;

    std::map<std::string, Point> _info;
};

} // namespace sod

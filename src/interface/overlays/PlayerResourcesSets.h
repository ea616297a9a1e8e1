#pragma once

#include "content/assets/Asset.h"

namespace sod {

class IPlayerResourcesDisplaySet {
public:
    virtual ~IPlayerResourcesDisplaySet() = default;
};

class ClassicPlayerResourcesDisplaySet : public IPlayerResourcesDisplaySet {
public:
    ClassicPlayerResourcesDisplaySet(std::string_view nameKey, std::string_view configKey);
};

class FancyClassicPlayerResourcesDisplaySet : public IPlayerResourcesDisplaySet {
public:
    FancyClassicPlayerResourcesDisplaySet(std::string_view nameKey, std::string_view configKey, std::string_view folder,
                                          AssetRequestMode mode);
};

class HorizontalBarsPlayerResourcesDisplaySet : public IPlayerResourcesDisplaySet {
public:
    HorizontalBarsPlayerResourcesDisplaySet(std::string_view nameKey, std::string_view configKey,
                                            std::string_view folder, AssetRequestMode mode);
};

namespace Main {

inline OrderedMap<std::string, std::shared_ptr<IPlayerResourcesDisplaySet>> PlayerResourcesSets;

} // namespace Main

} // namespace sod

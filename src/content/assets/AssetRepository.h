#pragma once

#include <string_view>

#include "content/assets/Asset.h"

namespace sod {

/// Hands out one handle per asset name, which lasts for the run.
class AssetRepository {
public:
    template <class T>
    Asset<T>* Request(std::string_view assetName, AssetRequestMode mode = AssetRequestMode::ImmediateLoad);
};

namespace Main {

/// Made when the content is loaded.
inline std::unique_ptr<AssetRepository> Assets;

} // namespace Main
} // namespace sod

/*
 * Records rejected asset paths with their reasons, which `IContentSource` consults before it
 * offers an asset.
 */
#include "content/assets/ContentSource.h"

namespace sod {

void RejectedAssetCollection::Reject(const std::string& assetPath, RejectionReason reason) {
    _rejectedAssetsAndReasons.Add(assetPath, std::move(reason));
}

bool RejectedAssetCollection::IsRejected(const std::string& assetPath) const {
    return _rejectedAssetsAndReasons.ContainsKey(assetPath);
}

void RejectedAssetCollection::Clear() {
    _rejectedAssetsAndReasons.Clear();
}

// The result depends on the rejections and not on the list: without rejections, a list that came
// with two entries keeps them and the answer is false.
bool RejectedAssetCollection::TryGetRejections(List<std::string>& reasons) const {
    for (const auto& [path, reason] : _rejectedAssetsAndReasons) {
        reasons.Add(Deref(reason).GetReason());
    }
    return _rejectedAssetsAndReasons.Count() > 0;
}

} // namespace sod

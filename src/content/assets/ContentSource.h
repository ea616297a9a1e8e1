// Places that assets can come from, besides the packaged content.
#pragma once

namespace sod {

class Texture2D;

/// Why a source's asset may not be used.
class IRejectionReason {
public:
    virtual ~IRejectionReason() = default;
    /// The text to show to the player.
    virtual std::string GetReason() const = 0;
};

using RejectionReason = std::shared_ptr<IRejectionReason>;

class RejectedAssetCollection {
public:
    /// Throws if the path is rejected already.
    void Reject(const std::string& assetPath, RejectionReason reason);
    bool IsRejected(const std::string& assetPath) const;
    void Clear();
    /// Appends the reasons, oldest first; false when there are none.
    bool TryGetRejections(List<std::string>& reasons) const;

private:
    OrderedMap<std::string, RejectionReason> _rejectedAssetsAndReasons;
};

class IContentValidator {
public:
    virtual ~IContentValidator() = default;

    /// Only textures can be found wanting.
    template <class T>
    bool AssetIsValid(const T& content, const std::string& contentPath, RejectionReason& reason) const {
        reason = nullptr;
        if constexpr (std::is_same_v<T, Texture2D>) {
            return TextureIsValid(content, contentPath, reason);
        } else {
            return true;
        }
    }

private:
    virtual bool TextureIsValid(const Texture2D& texture, const std::string& contentPath,
                                RejectionReason& reason) const = 0;
};

/// Holds files under names without extension, such as "Images/Item_1".
class IContentSource {
public:
    virtual ~IContentSource() = default;

    /// False for a rejected asset, which can still be opened.
    bool HasAsset(const std::string& assetName) const { return !_rejections.IsRejected(assetName) && Holds(assetName); }
    /// With its dot. This and `OpenStream` throw `AssetLoadException` for a name that is not held.
    virtual std::string GetExtension(const std::string& assetName) const = 0;
    virtual std::vector<std::uint8_t> OpenStream(const std::string& assetName) const = 0;

    void RejectAsset(const std::string& assetName, RejectionReason reason) {
        _rejections.Reject(assetName, std::move(reason));
    }
    void ClearRejections() { _rejections.Clear(); }
    bool TryGetRejections(List<std::string>& reasons) const { return _rejections.TryGetRejections(reasons); }

    std::shared_ptr<IContentValidator> ContentValidator;

private:
    virtual bool Holds(const std::string& assetName) const = 0;

    RejectedAssetCollection _rejections;
};

} // namespace sod

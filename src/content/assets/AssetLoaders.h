// Reading assets out of content sources, by file extension.
#pragma once

#include <any>
#include <typeinfo>

namespace sod {

class IContentSource;

struct AssetLoadException : Exception {
    /// `cause` is the message of the failure that hid the asset, if there was one.
    static AssetLoadException FromMissingAsset(std::string_view assetName, std::string cause = {});
    static AssetLoadException FromMissingReader(std::string_view extension);
    static AssetLoadException FromInvalidReader(std::string_view readerType, std::string_view contentType);

    std::string InnerMessage;

private:
    using Exception::Exception;
};

namespace AssetPathHelper {

/// Turns backslashes into slashes, and nothing else.
std::string CleanPath(std::string_view path);
/// Removes the backslash-separated folder that ends at `position`, and `removeLength` more characters. Returns where
/// a search for the next one may go on.
int CollapseParentDirectory(std::string& path, int position, int removeLength);

} // namespace AssetPathHelper

/// Turns the bytes of a file into content, given as a `std::shared_ptr` to it.
class IAssetReader {
public:
    virtual ~IAssetReader() = default;
    virtual std::any FromStream(std::span<const std::uint8_t> stream) = 0;
};

/// Extensions have their dot and may be in any case.
class AssetReaderCollection {
public:
    void RegisterReader(const std::shared_ptr<IAssetReader>& reader,
                        std::initializer_list<std::string_view> extensions);
    bool CanReadExtension(std::string_view extension) const;

    /// Throws when the extension has no reader, or one that makes something else.
    template <class T>
    std::shared_ptr<T> Read(std::span<const std::uint8_t> stream, std::string_view extension) const {
        IAssetReader& reader = ReaderOf(extension);
        std::any content = reader.FromStream(stream);
        if (auto* typed = std::any_cast<std::shared_ptr<T>>(&content)) {
            return std::move(*typed);
        }
        throw AssetLoadException::FromInvalidReader(typeid(reader).name(), typeid(T).name());
    }

private:
    IAssetReader& ReaderOf(std::string_view extension) const;

    std::map<std::string, std::shared_ptr<IAssetReader>> _readersByExtension;
};

class AssetLoader {
public:
    explicit AssetLoader(std::shared_ptr<AssetReaderCollection> readers) : _readers(std::move(readers)) {}

    /// Null when no reader knows the stored file's extension.
    template <class T>
    std::shared_ptr<T> TryLoad(const std::string& assetName, const IContentSource& source) const {
        const std::optional<StoredFile> file = Open(assetName, source);
        return file ? _readers->Read<T>(file->bytes, file->extension) : nullptr;
    }

private:
    struct StoredFile {
        std::string extension;
        std::vector<std::uint8_t> bytes;
    };

    std::optional<StoredFile> Open(const std::string& assetName, const IContentSource& source) const;

    std::shared_ptr<AssetReaderCollection> _readers;
};

/// Where loads that finished on other threads wait for the main one.
class AsyncAssetLoader {
public:
    using Completion = std::function<void()>;

    explicit AsyncAssetLoader(int maxCreationsPerTransfer = std::numeric_limits<int>::max())
        : _maxCreationsPerTransfer(maxCreationsPerTransfer) {}

    /// Any thread. A delayed completion is a costly one, of which only so many run in one transfer.
    void Post(Completion completion, bool delayed);
    void TransferCompleted();
    int AssetsReadyForTransfer() const;

    std::atomic<int> Remaining = 0;

private:
    bool RunNext(std::deque<Completion>& queue);

    const int _maxCreationsPerTransfer;
    mutable std::mutex _mutex;
    std::deque<Completion> _pendingCallbacks;
    std::deque<Completion> _pendingDelayedCallbacks;
};

} // namespace sod

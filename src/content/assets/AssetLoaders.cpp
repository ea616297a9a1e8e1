/*
 * Matches stored files to readers by extension and runs finished loads on the thread that collects
 * them. `AssetLoader::Open` fetches a file's extension and bytes, and `AssetReaderCollection`
 * finds the reader under the lower-case extension. Separately, `AsyncAssetLoader` takes
 * completions from any thread into two queues under one mutex, and `TransferCompleted` runs them.
 */
#include "content/assets/AssetLoaders.h"

#include "base/utils/Strings.h"
#include "content/assets/ContentSource.h"

namespace sod {

AssetLoadException AssetLoadException::FromMissingAsset(std::string_view assetName, std::string cause) {
    AssetLoadException failure(fmt::format("Asset could not be found: \"{0}\"", assetName));
    failure.InnerMessage = std::move(cause);
    return failure;
}

AssetLoadException AssetLoadException::FromMissingReader(std::string_view extension) {
    return AssetLoadException(fmt::format("Unable to find asset reader for type {0}.", extension));
}

AssetLoadException AssetLoadException::FromInvalidReader(std::string_view readerType, std::string_view contentType) {
    return AssetLoadException(fmt::format("Asset Reader {0} is unable to read {1}", readerType, contentType));
}

std::string AssetPathHelper::CleanPath(std::string_view path) {
    std::string cleaned(path);
    std::ranges::replace(cleaned, '\\', '/');
    return cleaned;
}

// With "x\foo\..\bar", position 5 and removeLength 4, the separator before "foo" is at 1, so seven
// characters from 2 on are erased and "x\bar" remains. Without an earlier separator the erasure
// starts at 0. The result is at least 1.
int AssetPathHelper::CollapseParentDirectory(std::string& path, int position, int removeLength) {
    const std::size_t found = std::string_view(path).substr(0, Max(position - 1, 0)).rfind('\\');
    const int separator = found == std::string::npos ? -1 : static_cast<int>(found);
    path.erase(separator + 1, position + removeLength - (separator + 1));
    return Max(separator, 1);
}

void AssetReaderCollection::RegisterReader(const std::shared_ptr<IAssetReader>& reader,
                                           std::initializer_list<std::string_view> extensions) {
    for (const std::string_view extension : extensions) {
        // An extension registered again gets the new reader in place of the old one.
        _readersByExtension[Utils::ToLowerAscii(extension)] = reader;
    }
}

bool AssetReaderCollection::CanReadExtension(std::string_view extension) const {
    return _readersByExtension.contains(Utils::ToLowerAscii(extension));
}

IAssetReader& AssetReaderCollection::ReaderOf(std::string_view extension) const {
    const auto found = _readersByExtension.find(Utils::ToLowerAscii(extension));
    if (found == _readersByExtension.end()) {
        throw AssetLoadException::FromMissingReader(extension);
    }
    return *found->second;
}

std::optional<AssetLoader::StoredFile> AssetLoader::Open(const std::string& assetName,
                                                         const IContentSource& source) const {
    std::string extension = source.GetExtension(assetName);
    // Tested before the stream is opened, so a file that no reader knows is not read.
    if (!_readers->CanReadExtension(extension)) {
        return std::nullopt;
    }
    return StoredFile{std::move(extension), source.OpenStream(assetName)};
}

void AsyncAssetLoader::Post(Completion completion, bool delayed) {
    const std::lock_guard lock(_mutex);
    (delayed ? _pendingDelayedCallbacks : _pendingCallbacks).push_back(std::move(completion));
    // Counted while the lock is held, so `RunNext` cannot take the completion and lower the count
    // before it was raised.
    Remaining++;
}

int AsyncAssetLoader::AssetsReadyForTransfer() const {
    const std::lock_guard lock(_mutex);
    return static_cast<int>(_pendingCallbacks.size() + _pendingDelayedCallbacks.size());
}

bool AsyncAssetLoader::RunNext(std::deque<Completion>& queue) {
    std::unique_lock lock(_mutex);
    if (queue.empty()) {
        return false;
    }
    const Completion completion = std::move(queue.front());
    queue.pop_front();
    // The mutex is not recursive, so it must be free before the completion runs, or a completion
    // that posts another would deadlock.
    lock.unlock();
    // Lowered before the call, so zero means that nothing is queued, not that the last completion
    // has returned.
    Remaining--;
    completion();
    return true;
}

void AsyncAssetLoader::TransferCompleted() {
    // Empties this queue entirely, including what its completions add to it meanwhile. The delayed
    // queue is limited: with a limit of 2 and five waiting, two run now and three stay for later
    // calls.
    while (RunNext(_pendingCallbacks)) {
    }
    int created = 0;
    while (created < _maxCreationsPerTransfer && RunNext(_pendingDelayedCallbacks)) {
        created++;
    }
}

} // namespace sod

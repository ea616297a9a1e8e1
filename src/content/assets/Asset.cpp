/*
 * Moves an asset between its states and sets or drops its value. Value and source are written
 * before `Loaded` is stored with release order, which pairs with the acquire in `State`: a thread
 * that sees `Loaded` sees them too.
 */
#include "content/assets/Asset.h"

namespace sod {

void IAsset::ActionEmberLoad() {
    SubmitLoadedContent(_loader(Name), nullptr);
}

void IAsset::SubmitLoadedContent(std::shared_ptr<void> value, const IContentSource* source) {
    if (!value) {
        throw ArgumentNullException(fmt::format("The asset \"{}\" was given no value", Name));
    }
    _value = std::move(value);
    _source = source;
    _state.store(AssetState::Loaded, std::memory_order_release);
}

void IAsset::Unload() {
    _state = AssetState::NotLoaded;
    _value.reset();
    _source = nullptr;
}

void IAsset::Dispose() {
    // A loaded asset still reports `IsLoaded` after this, while `Value` gives null.
    _value.reset();
    _isDisposed = true;
}

} // namespace sod

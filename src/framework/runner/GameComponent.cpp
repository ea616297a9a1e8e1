/*
 * Stores each new value before raising the event and then calling the hook, so listeners and
 * overrides both read the new state. The collection likewise changes its list before it reports an
 * addition or a single removal.
 */
#include "framework/runner/GameComponent.h"

namespace sod {

void GameComponent::SetEnabled(bool enabled) {
    _enabled = enabled;
    EnabledChanged.Raise();
    OnEnabledChanged();
}

void GameComponent::SetUpdateOrder(int order) {
    _updateOrder = order;
    UpdateOrderChanged.Raise();
    OnUpdateOrderChanged();
}

void DrawableGameComponent::Initialize() {
    if (!std::exchange(_isInitialized, true)) {
        LoadContent();
    }
}

void DrawableGameComponent::SetVisible(bool visible) {
    if (std::exchange(_isVisible, visible) != visible) {
        VisibleChanged.Raise();
        OnVisibleChanged();
    }
}

void DrawableGameComponent::SetDrawOrder(int order) {
    _drawOrder = order;
    DrawOrderChanged.Raise();
    OnDrawOrderChanged();
}

void GameComponentCollection::Insert(int index, const Item& component) {
    if (_items.Contains(component)) {
        throw ArgumentException("Cannot Add Same Component Multiple Times");
    }
    _items.Insert(index, component);
    ComponentAdded.Raise(*component);
}

// Taken by value: the copy keeps the component alive for the event even if the list held the last
// other reference.
bool GameComponentCollection::Remove(Item component) {
    const bool removed = _items.Remove(component);
    if (removed) {
        ComponentRemoved.Raise(*component);
    }
    return removed;
}

void GameComponentCollection::Clear() {
    // The events come before the list is emptied, while it still keeps the components alive.
    for (const Item& component : _items) {
        ComponentRemoved.Raise(*component);
    }
    _items.Clear();
}

} // namespace sod

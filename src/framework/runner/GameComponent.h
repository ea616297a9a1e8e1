/*
 * Defines parts with an update order and an enabled flag, drawable parts that add a draw order and
 * visibility, and the collection that shares ownership of them. Changes go through setters, which
 * tell outside listeners by event and derived classes by a protected hook. The collection
 * announces what enters and leaves it, so its owner can follow along.
 */
#pragma once

#include "base/core/GameEvent.h"
#include "framework/runner/GameTime.h"

namespace sod {

// Declared only, because Game.h itself includes this header.
class Game;

/// A part that can be plugged into a game.
class GameComponent {
public:
    explicit GameComponent(Game& game) : _game(game) {}
    virtual ~GameComponent() = default;

    virtual void Initialize() {}
    virtual void Update(const GameTime&) {}

    bool Enabled() const { return _enabled; }
    int UpdateOrder() const { return _updateOrder; }
    /// Both raise their event even if nothing changes.
    void SetEnabled(bool enabled);
    void SetUpdateOrder(int order);
    // Positive when this component has the lower order: 1 compared with 5 gives 4.
    int CompareTo(const GameComponent& other) const { return other._updateOrder - _updateOrder; }

    GameEvent<> EnabledChanged;
    GameEvent<> UpdateOrderChanged;

protected:
    virtual void OnEnabledChanged() {}
    virtual void OnUpdateOrderChanged() {}

    // Not owned; the game must outlive the component's use of it.
    Game& _game;

private:
    int _updateOrder = 0;
    bool _enabled = true;
};

class DrawableGameComponent : public GameComponent {
public:
    using GameComponent::GameComponent;

    /// Loads the content the first time.
    void Initialize() override;
    virtual void Draw(const GameTime&) {}

    bool Visible() const { return _isVisible; }
    int DrawOrder() const { return _drawOrder; }
    // Unlike SetEnabled, this raises its event only when the value really changes.
    void SetVisible(bool visible);
    void SetDrawOrder(int order);

    GameEvent<> VisibleChanged;
    GameEvent<> DrawOrderChanged;

protected:
    virtual void LoadContent() {}
    virtual void UnloadContent() {}
    virtual void OnVisibleChanged() {}
    virtual void OnDrawOrderChanged() {}

private:
    // Set before LoadContent runs, so a nested call to Initialize does not load twice.
    bool _isInitialized = false;
    bool _isVisible = true;
    int _drawOrder = 0;
};

class GameComponentCollection {
public:
    using Item = std::shared_ptr<GameComponent>;

    const List<Item>& Items() const { return _items; }

    /// Both throw for a component that is already here.
    void Add(const Item& component) { Insert(_items.Count(), component); }
    void Insert(int index, const Item& component);
    bool Remove(Item component);
    void Clear();

    GameEvent<GameComponent&> ComponentAdded;
    GameEvent<GameComponent&> ComponentRemoved;

private:
    // Must hold no null pointers, as the events pass each component by reference.
    List<Item> _items;
};

} // namespace sod

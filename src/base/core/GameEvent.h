// A list of handlers that any thread may change while another raises it.
#pragma once

namespace sod {

/// Handlers are plain functions or methods of an object, so that they can be compared and removed without a token.
template <class... Args>
class GameEvent {
public:
    using Function = void (*)(Args...);

    /// Appends a handler; one added twice runs twice.
    void Add(Function function) { Append(Handler{.function = function}); }
    template <auto Method, class T>
    void Add(T& target) {
        Append(Bind<Method>(target));
    }

    /// Takes out the last equal handler, if there is one.
    void Remove(Function function) { RemoveLast(Handler{.function = function}); }
    template <auto Method, class T>
    void Remove(T& target) {
        RemoveLast(Bind<Method>(target));
    }

    bool IsEmpty() const {
        const Snapshot handlers = Current();
        return !handlers || handlers->empty();
    }

    /// Runs the handlers in the order they were added. Changes made meanwhile count from the next raise.
    void Raise(Args... args) const {
        const Snapshot handlers = Current();
        if (!handlers) {
            return;
        }
        for (const Handler& handler : *handlers) {
            if (handler.function != nullptr) {
                handler.function(args...);
            } else {
                handler.method(handler.target, args...);
            }
        }
    }

private:
    struct Handler {
        Function function = nullptr;
        void* target = nullptr;
        void (*method)(void*, Args...) = nullptr;

        bool operator==(const Handler&) const = default;
    };
    using Handlers = std::vector<Handler>;
    using Snapshot = std::shared_ptr<const Handlers>;

    template <auto Method, class T>
    static Handler Bind(T& target) {
        return {.target = &target,
                .method = [](void* object, Args... args) { (static_cast<T*>(object)->*Method)(args...); }};
    }

    void Append(Handler handler) {
        Replace([&](Handlers& handlers) { handlers.push_back(handler); });
    }

    void RemoveLast(Handler handler) {
        Replace([&](Handlers& handlers) {
            const auto last = std::find(handlers.rbegin(), handlers.rend(), handler);
            if (last != handlers.rend()) {
                handlers.erase(std::next(last).base());
            }
        });
    }

    Snapshot Current() const {
        const std::scoped_lock lock(_mutex);
        return _handlers;
    }

    /// Publishes an edited copy, so that a raise in progress keeps the list it began with.
    template <class Edit>
    void Replace(Edit edit) {
        const std::scoped_lock lock(_mutex);
        auto edited = _handlers ? std::make_shared<Handlers>(*_handlers) : std::make_shared<Handlers>();
        edit(*edited);
        _handlers = std::move(edited);
    }

    mutable std::mutex _mutex;
    Snapshot _handlers;
};

} // namespace sod

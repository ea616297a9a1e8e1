#pragma once

#include "base/core/Log.h"
#include "engine/Resources.h"
#include "framework/threading/MainThreadExecution.h"

#include <memory>
#include <typeinfo>

namespace sod {

/// Tells every living singleton to drop its instance. Safe on any thread.
namespace SingletonCleanup {

using CleanupSingletonCallback = void (*)();

void Subscribe(CleanupSingletonCallback callback);
void Unsubscribe(CleanupSingletonCallback callback);
/// Calls the subscribers in order and forgets them.
void Cleanup();

} // namespace SingletonCleanup

/// A type's name with its namespaces, for log lines.
std::string FullTypeName(const std::type_info& type);

/// The base of a process-wide manager T, of which there is at most one. A T that hides `ResourceLocation` with the
/// name of a packaged resource is given that resource's text through `LoadSettings`.
template <class T>
class Singleton {
public:
    static constexpr std::string_view ResourceLocation{};

    virtual ~Singleton() = default;

    /// Null before `Create` and after `Destroy`.
    static T* Instance() { return _instance.get(); }

    /// Runs on the main thread; a worker waits for it. A failure is logged and leaves no instance.
    static void Create(std::string_view location = T::ResourceLocation) {
        MainThreadExecution::ExecuteOnMainThread([location] { CreateOnMainThread(location); });
    }

    static void Destroy() {
        if (_instance) {
            SingletonCleanup::Unsubscribe(&Cleanup);
            OnDisable();
            _instance.reset();
        }
    }

    /// Drops the instance without shutting it down.
    static void Cleanup() {
        const std::string name = FullTypeName(typeid(T));
        Log::Message("Singleton hasnt been destroyed {}", name.substr(name.rfind(':') + 1));
        _instance.reset();
    }

    // These move an existing instance between initialised and shut down.
    static void OnEnable() {
        if (_instance && !std::exchange(_initialised, true)) {
            Base().Init();
        }
    }

    static void OnDisable() {
        if (_instance && std::exchange(_initialised, false)) {
            Base().Shutdown();
        }
    }

protected:
    virtual void LoadSettings(const std::string& /*resourceText*/) {}
    virtual void Init() {}
    virtual void Shutdown() {}

private:
    static Singleton& Base() { return *_instance; }

    static std::unique_ptr<T> Instantiate(std::string_view location) {
        if (location.empty()) {
            return std::make_unique<T>();
        }
        const std::optional<std::string> settings = engine::Resources::LoadText(location);
        if (!settings) {
            return nullptr;
        }
        auto instance = std::make_unique<T>();
        static_cast<Singleton&>(*instance).LoadSettings(*settings);
        return instance;
    }

    static void CreateOnMainThread(std::string_view location) {
        if (_instance) {
            Log::Error("Instance already exists {}", FullTypeName(typeid(T)));
            return;
        }
        _instance = Instantiate(location);
        if (!_instance) {
            Log::Error("Failed to create singleton {}", FullTypeName(typeid(T)));
            return;
        }
        OnEnable();
        SingletonCleanup::Subscribe(&Cleanup);
    }

    static inline std::unique_ptr<T> _instance;
    static inline bool _initialised = false;
};

} // namespace sod

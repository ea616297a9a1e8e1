#pragma once

#include "base/core/List.h"

#include <functional>
#include <memory>
#include <string>

namespace sod {

/// A text input method: typed characters for listeners, and the composition in progress where the system has one.
/// This base reports none. Everything here belongs to the window's thread.
class PlatformIme {
public:
    /// The pointer is the listener's identity.
    using KeyListener = std::shared_ptr<std::function<void(char16_t)>>;

    virtual ~PlatformIme() = default;

    virtual std::string CompositionString() const { return {}; }
    virtual bool IsCandidateListVisible() const { return false; }
    virtual int SelectedCandidate() const { return 0; }
    virtual int CandidateCount() const { return 0; }
    virtual std::string GetCandidate(int /*index*/) const { return {}; }

    bool IsEnabled() const { return _isEnabled; }
    void Enable();
    void Disable();

    /// A listener added twice is called twice.
    void AddKeyListener(KeyListener listener) { _keyPressCallbacks.Add(std::move(listener)); }
    void RemoveKeyListener(const KeyListener& listener) { _keyPressCallbacks.Remove(listener); }

    /// The window's character callback; ignored while the input method is disabled.
    void OnCharCallback(char16_t key);

protected:
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    void OnKeyPress(char16_t character);

private:
    bool _isEnabled = false;
    List<KeyListener> _keyPressCallbacks;
};

} // namespace sod

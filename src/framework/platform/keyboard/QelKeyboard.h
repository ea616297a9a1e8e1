#pragma once

#include <memory>
#include <string>

#include "engine/input/ScreenKeyboard.h"
#include "framework/runner/OncePerFrame.h"

namespace sod {

/// One text entry: created when it starts, updated every frame, and dropped once it is no longer active.
class QelKeyboard_Base {
public:
    /// The platform's kind of keyboard. A negative `maxChars` is no limit; no platform shows the title or the prompt.
    static std::unique_ptr<QelKeyboard_Base> Create(TouchScreenKeyboardType type, std::string text, int maxChars,
                                                    std::string_view title = {}, std::string_view prompt = {},
                                                    bool password = false, bool multiline = false,
                                                    bool filterText = false);
    static bool isSupported();

    virtual ~QelKeyboard_Base() = default;

    virtual bool active() const = 0;
    virtual void SetActive(bool active) = 0;
    /// To be asked once the keyboard is no longer active.
    virtual bool wasCanceled() = 0;
    virtual bool done() const = 0;
    virtual const std::string& text() const = 0;
    virtual void SetText(std::string text) = 0;
    virtual int charactersAfterCaret() const { return 0; }
    virtual void Update() {}
};

/// The device's on-screen keyboard.
class QelKeyboard_Touch final : public QelKeyboard_Base {
public:
    QelKeyboard_Touch(TouchScreenKeyboardType type, std::string text, int maxChars, bool password, bool multiline);

    /// The click that brings the window back says nothing of the text that is being written there.
    static void AppFocusGained();
    static bool HasJustGainedFocus();

    bool active() const override;
    /// Hides it, whatever the value: only a new keyboard opens again.
    void SetActive(bool active) override;
    /// True unless the entry was confirmed; hides a keyboard that is still up.
    bool wasCanceled() override;
    bool done() const override;
    const std::string& text() const override { return _keyboard.text; }
    void SetText(std::string text) override { _keyboard.text = std::move(text); }
    int charactersAfterCaret() const override { return _keyboard.charactersAfterCaret(); }

private:
    static inline int firstFrameAtEase = 0;

    engine::ScreenKeyboard _keyboard;
};

/// Text typed on a physical keyboard, for desktop builds and the editor mode.
class QelKeyboard_IME final : public QelKeyboard_Base {
public:
    explicit QelKeyboard_IME(std::string text);

    bool active() const override;
    void SetActive(bool active) override;
    bool wasCanceled() override { return _wasCanceled; }
    bool done() const override { return false; }
    const std::string& text() const override { return _text; }
    void SetText(std::string text) override { _text = std::move(text); }
    /// Takes what was typed this frame, once; Enter and Escape end the entry.
    void Update() override;

    /// '\b' erases a character; other control characters are ignored.
    void Append(std::string_view input);

private:
    OncePerFrame _typing;
    std::string _text;
    bool _wasCanceled = false;
};

} // namespace sod

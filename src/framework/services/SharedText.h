#pragma once

namespace sod {

/// A text that a worker may replace while another thread reads it. Readers get a copy.
class SharedText {
public:
    SharedText& operator=(std::string text) {
        const std::lock_guard lock(_mutex);
        _text = std::move(text);
        return *this;
    }

    SharedText& operator+=(std::string_view text) {
        const std::lock_guard lock(_mutex);
        _text += text;
        return *this;
    }

    std::string Value() const {
        const std::lock_guard lock(_mutex);
        return _text;
    }

    operator std::string() const { return Value(); }
    bool operator==(std::string_view text) const { return Value() == text; }
    bool empty() const { return Value().empty(); }
    void clear() { *this = std::string(); }

private:
    mutable std::mutex _mutex;
    std::string _text;
};

} // namespace sod

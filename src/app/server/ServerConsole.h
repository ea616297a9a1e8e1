// The commands that an operator types while a dedicated server runs.
#pragma once

namespace sod {

/// Reads lines on a thread of its own. They are obeyed on the main thread; input that ends changes nothing.
class ServerConsole {
public:
    /// What the operator asks of the server itself.
    enum class Request { None, Exit, ExitWithoutSaving };

    ServerConsole();
    ~ServerConsole();

    /// Obeys the lines that have come in. The first one that ends the server is returned.
    Request Update();
    /// Whether another line can still come.
    bool IsOpen() const;
    /// Obeys one line.
    static Request Run(const std::string& line);

private:
    struct Input;
    std::shared_ptr<Input> _input;
};

} // namespace sod

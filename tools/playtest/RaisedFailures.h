#pragma once

namespace sod::playtest {

/// While it lives, notes every failure that the game raises on any thread, even one that a guard then swallows. The
/// first from each place is printed with its call stack. There may be only one at a time.
class RaisedFailures {
public:
    RaisedFailures();
    RaisedFailures(const RaisedFailures&) = delete;
    RaisedFailures& operator=(const RaisedFailures&) = delete;
    ~RaisedFailures();

    int Count() const;
};

} // namespace sod::playtest

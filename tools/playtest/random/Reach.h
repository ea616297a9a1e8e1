#pragma once

#include <map>
#include <set>

namespace sod::playtest {

/// What random play has come to so far, in the whole run.
class Reach {
public:
    static Reach& OfRun();

    /// Notes what this frame shows and does.
    void Look();
    void Note(std::string_view kind, int id) { _reached[std::string(kind)].insert(id); }
    /// For each kind how many of how many, and the names of the missing, if they are few.
    void Print() const;

private:
    void LookAtInterface();
    void LookAtWorld();

    std::map<std::string, std::set<int>> _reached;
};

} // namespace sod::playtest

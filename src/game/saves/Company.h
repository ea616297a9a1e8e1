#pragma once

#include "game/saves/characters/CapturedPlayer.h"

#include <functional>
#include <span>
#include <string>

namespace sod {

class LocalUser;

/// The characters of those who share the screen. Items go from one to another and into the world's chests, so whoever
/// saves the world saves them all with it, as they are at one moment.
class Company {
public:
    /// Main thread: the user leaves the world, and is of the company until they have been saved.
    static void BeginLeaving(const LocalUser& user);
    static void EndLeaving(const LocalUser& user);
    static bool IsLeaving(const LocalUser& user);

    /// Takes everybody as they are now, unless that has been done. Between updates.
    void Capture();

    /// Writes the world's file, by the given means, and those of the company.
    void WriteWith(const std::string& worldPath, std::span<const std::uint8_t> world,
                   const std::function<void()>& writeWorld);
    /// Without a world: it has no file, or could not be saved.
    void Write();
    /// Or has been tried.
    bool IsWritten() const { return _written; }
    /// The settings, maps and achievements, which may be of another moment.
    void SaveCompanions(bool forceSave) const;

private:
    struct Member {
        /// Stays as long as any worker that saves.
        LocalUser* user;
        CapturedPlayer character;
    };

    std::vector<Member> _members;
    bool _captured = false;
    bool _written = false;
};

} // namespace sod

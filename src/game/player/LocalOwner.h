#pragma once

namespace sod {

class LocalUser;
class Player;

/// Whether the current user plays this character. Only its owner's machine rolls its chances and spawns its things.
bool IsLocalPlayer(const Player& player);
/// Whether anybody on this machine plays them, be it another user who shares the screen.
bool IsPlayedHere(const Player& player);

/// Makes the user who plays a character the current one for a while, which matters on a split screen.
class [[nodiscard]] OwnerStateScope {
public:
    explicit OwnerStateScope(const Player& player);
    ~OwnerStateScope();
    OwnerStateScope(const OwnerStateScope&) = delete;
    OwnerStateScope& operator=(const OwnerStateScope&) = delete;

private:
    LocalUser* _displaced = nullptr;
};

} // namespace sod

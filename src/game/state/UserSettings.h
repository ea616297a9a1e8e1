// The settings of the user whose record is current. They have a header of their own because few files read them.
#pragma once

#include "game/state/LocalUserGameState.h"

namespace sod {

namespace Main {

enum class AutoPauseMode { Disabled, Menus, Inventory };

} // namespace Main

struct UserSettings {
#define SOD_USER_VALUE(Type, name, ...) Type name{__VA_ARGS__};
#include "game/state/UserSettingFields.inc"
#undef SOD_USER_VALUE
};

namespace Main {

#define SOD_USER_VALUE(Type, name, ...)                                                                                \
    inline Type& name() {                                                                                              \
        return userSettings().name;                                                                                    \
    }
#include "game/state/UserSettingFields.inc"
#undef SOD_USER_VALUE

} // namespace Main
} // namespace sod

#pragma once

namespace sod {

class LocalUser;

enum class eTrigger { KilledGoblinArmy };

/// Tells the platform what one local user has achieved.
class IPlatformAwardNotifier {
public:
    virtual ~IPlatformAwardNotifier() = default;

    virtual void Initialize(LocalUser& user);
};

namespace PlatformAwardNotifierFactory {
std::unique_ptr<IPlatformAwardNotifier> CreateForActivePlatform();
}

namespace PlatformAwardNotifierUtility {

void NoteTriggerForAllLocalUsers(eTrigger trigger);

} // namespace PlatformAwardNotifierUtility

} // namespace sod

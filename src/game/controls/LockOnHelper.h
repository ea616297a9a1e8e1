// Locks the local player's aim onto a hostile creature. All state is the current user's.
#pragma once

#include "content/ids/Limits.h"

namespace sod {

class NPC;
class Player;
class SpriteBatch;

namespace LockOnHelper {

/// What a press does: step through the candidates, follow the nearest, or take the one most in line with the aim.
enum class LockOnMode { FocusTarget, TargetClosest, ThreeDS };

inline constexpr float LOCKON_RANGE = 2000;
inline constexpr int LOCKON_HOLD_LIFETIME = 40;

LockOnMode& UseMode();
void CycleUseModes();
bool Enabled();
/// False after a press has found nothing to lock.
bool LockOnAvailable();
bool& ForceUsability();
/// Null without a lock.
NPC* AimedTarget();
/// Where to aim to hit the target with the held item; zero without one.
Vector2 PredictedPosition();

bool ValidTarget(const NPC* npc);
bool CanEnable();
inline bool CanUseLockonSystem() {
    return true;
}
bool ShouldLockOn(const Player& player);

/// With each update of the local player.
void Update();
/// Acts as a press of the button.
void Toggle(bool forceOff = false);
void SetActive(bool on);

// Put the cursor on the target for the use of an item, and back again.
void SetUP();
void SetDOWN();

/// The arrow over the next candidate and the reticle round the target.
void Draw(SpriteBatch& spriteBatch);

} // namespace LockOnHelper

class LockOnHelperStaticData {
public:
    static LockOnHelperStaticData& Instance();

    /// How far a creature's two markers have faded in.
    struct Fade {
        float arrow = 0;
        float reticle = 0;
    };

    LockOnHelper::LockOnMode UseMode = LockOnHelper::LockOnMode::ThreeDS;
    bool _enabled = false;
    /// The lock may steer the aim in this frame.
    bool _canLockOn = false;
    /// The NPC slots found by the last search, and the place of the target among them or -1.
    List<int> _targets;
    int _pickedTarget = 0;
    int _lifeTimeCounter = 0;
    int _lifeTimeArrowDisplay = 0;
    /// The slot that a press would lock in each mode, or -1.
    int _threeDSTarget = -1;
    int _targetClosestTarget = -1;
    bool ForceUsability = false;
    bool LockOnAvailable = true;
    int _lastFrame = -1;
    Array<Fade, Main::maxNPCs> _drawProgress{};
};

} // namespace sod

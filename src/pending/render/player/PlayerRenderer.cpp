/*
 * Supplies the two player renderers as references to one shared object that draws nothing. Callers
 * go through the interface and need no null check.
 */
#include "render/player/PlayerRenderer.h"

namespace sod {
namespace {

class BlankRenderer final : public IPlayerRenderer {
    // The overrides are private here but still callable through an IPlayerRenderer reference,
    // since access is checked against the interface.
    void DrawPlayers(Camera&, std::span<Player* const>) override {}
    void DrawPlayer(Camera&, Player&, Vector2, float, Vector2, float, float) override {}
};

// Lives until the program ends, so references handed out below stay valid.
BlankRenderer blank;

} // namespace

IPlayerRenderer& Main::PlayerRenderer() {
    Pending();
    return blank;
}

IPlayerRenderer& Main::PotionOfReturnRenderer() {
    Pending();
    // The same object as PlayerRenderer() returns, so state added to it would be shared by both.
    return blank;
}

} // namespace sod

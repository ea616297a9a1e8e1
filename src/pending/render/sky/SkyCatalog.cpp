/*
 * Creates the credits sky as an object that tracks whether it is active but shows nothing.
 * Activation and deactivation only flip its flag, which IsActive() reports.
 */
#include "render/sky/SkyCatalog.h"

#include "render/sky/SkyManager.h"

namespace sod {
namespace {

class BlankSky final : public CustomSky {
    // Position and arguments are ignored, and repeated activation leaves the flag true.
    void Activate(Vector2, const EffectArguments&) override { _active = true; }
    // Goes inactive at once through Reset(), with no fade: after Activate() IsActive() is true,
    // and right after Deactivate() it is false.
    void Deactivate(const EffectArguments&) override { Reset(); }
    void Update(const GameTime&) override {}
    void Draw(SpriteBatch&, float, float) override {}
    bool IsActive() const override { return _active; }
    void Reset() override { _active = false; }

    // Starts false, so a new sky is inactive until Activate() is called.
    bool _active = false;
};

} // namespace

std::unique_ptr<CustomSky> SkyCatalog::CreateCreditsRoll() {
    Pending();
    // Each call makes a separate sky owned by the caller, so activating one leaves another
    // inactive.
    return std::make_unique<BlankSky>();
}

} // namespace sod

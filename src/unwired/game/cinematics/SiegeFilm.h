#pragma once

#include "game/cinematics/Cast.h"
#include "game/cinematics/Film.h"

namespace sod {

/// A dryad meets the siege's portal, and what comes out of it.
class SiegeFilm final : public Film {
public:
    SiegeFilm();
    void OnBegin() override;
    void OnEnd() override;

private:
    using Event = const FrameEventData&;
    using CastMember = Cinematics::CastMember;

    void CreateDryad(Event);
    void CreateCritters(Event);
    void CreatePortal(Event);
    void CreateOgre(Event);
    void SpawnSoldier(int type);
    void SetArmyFriendly(bool friendly);
    void DryadPortalKnock(Event data);
    void DryadPortalFade(Event data);
    /// An event that sets the dryad's behaviour, while she is there.
    FrameEvent Dryad(std::function<void(NPC&, const FrameEventData&)> act) const;
    FrameEvent Ogre(std::function<void(NPC&)> act) const;

    CastMember _dryad;
    CastMember _ogre;
    CastMember _portal;
    std::vector<CastMember> _army;
    std::vector<CastMember> _critters;
    Vector2 _startPoint;
};

} // namespace sod

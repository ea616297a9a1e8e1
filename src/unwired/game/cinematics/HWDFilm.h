#pragma once

#include "game/cinematics/Cast.h"
#include "game/cinematics/Film.h"
#include "game/entities/Item.h"

namespace sod {

/// The player walks in the rain until the deer boss drops in.
class HWDFilm final : public Film {
public:
    HWDFilm();
    void OnBegin() override;
    void OnEnd() override;

private:
    void CreateRuruzediv();
    void CreatePet();
    void ControlPlayer();
    void TurnPlayerToTheLeft();
    void RuruzedivAttack();
    void StartleRuruzediv();
    class Projectile* Pet() const;

    Cinematics::CastMember _ruruzediv;
    int _pet = -1;
    Vector2 _startPoint;
    Item _oldItem;
};

} // namespace sod

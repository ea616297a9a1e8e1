#include "game/world/wiring/LogicGates.h"

#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/wiring/Frames.h"
#include "game/world/wiring/Responses.h"
#include "game/world/wiring/Signal.h"
#include "game/world/wiring/Wiring.h"

#include <deque>
#include <unordered_set>

namespace sod::Wiring {
namespace {

// The frames of both lamps and gates.
constexpr int kOff = 0;
constexpr int kOn = kFrameStep;
constexpr int kFaulty = 2 * kFrameStep;

enum GateStyle { And, Or, Nand, Nor, Xor, Xnor };

std::deque<Point16> LampsToCheck_;
/// The wave that is being fired. A gate stays in it during its own signal.
std::deque<Point16> GatesCurrent_;
std::deque<Point16> GatesNext_;
std::unordered_set<Point16> GatesDone_;

/// The lamps over a gate, as far as the first faulty one.
struct Inputs {
    int count = 0;
    int lit = 0;
    bool faulty = false;
};

bool Holds(int x, int y, int type) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && tile.type() == type;
}

Inputs ReadLamps(int x, int gateY) {
    Inputs inputs;
    for (int y = gateY - 1; y >= 1 && Holds(x, y, TileID::LogicGateLamp); y--) {
        const int frame = Main::tile(x, y).frameX();
        if (frame == kFaulty) {
            inputs.faulty = true;
            break;
        }
        inputs.count++;
        inputs.lit += frame == kOn ? 1 : 0;
    }
    return inputs;
}

std::optional<bool> Answer(int style, Inputs inputs) {
    switch (style) {
    case And:
        return inputs.lit == inputs.count;
    case Or:
        return inputs.lit > 0;
    case Nand:
        return inputs.lit != inputs.count;
    case Nor:
        return inputs.lit == 0;
    case Xor:
        return inputs.lit == 1;
    case Xnor:
        return inputs.lit != 1;
    default:
        return std::nullopt;
    }
}

void Fire(Point16 gate) {
    if (GatesDone_.contains(gate)) {
        ShowSmoke(gate.ToWorldCoordinates(-10, -10));
    } else {
        GatesNext_.push_back(gate);
    }
}

void CheckLogicGate(int lampX, int lampY) {
    if (!WorldGen::InWorld(lampX, lampY, 1)) {
        return;
    }
    int gateY = lampY;
    while (Holds(lampX, gateY, TileID::LogicGateLamp)) {
        gateY++;
    }
    if (!Holds(lampX, gateY, TileID::LogicGate)) {
        return;
    }

    const Tile gate = Main::tile(lampX, gateY);
    const Inputs inputs = ReadLamps(lampX, gateY);
    const std::optional<bool> answer = Answer(gate.frameY() / kFrameStep, inputs);
    const bool pokedFaulty = inputs.faulty && Main::tile(lampX, lampY).frameX() == kFaulty;
    const bool mended = gate.frameX() == kFaulty && !inputs.faulty;
    if (!answer || (*answer == (gate.frameX() == kOn) && !mended && !pokedFaulty)) {
        return;
    }

    gate.frameX(inputs.faulty ? kFaulty : *answer ? kOn : kOff);
    SkipWire(lampX, gateY);
    WorldGen::SquareTileFrame(lampX, gateY);
    NetMessage::SendTileSquare(-1, lampX, gateY);

    // A faulty lamp turns the gate into a die, thrown when that lamp is hit, with the share of lit lamps for its odds.
    const float odds = inputs.count > 0 ? ToFloat(inputs.lit) / ToFloat(inputs.count) : 0;
    if (pokedFaulty ? Main::rand().NextFloat() < odds : !inputs.faulty && !mended) {
        Fire({lampX, gateY});
    }
}

void FireWave() {
    std::swap(GatesCurrent_, GatesNext_);
    const ScopeGuard endWave([] { GatesCurrent_.clear(); });
    for (; !GatesCurrent_.empty() && !SignalTime::IsOver(); GatesCurrent_.pop_front()) {
        const Point16 gate = GatesCurrent_.front();
        if (GatesDone_.insert(gate).second) {
            TripWire(gate.X, gate.Y, 1, 1);
        }
    }
}

} // namespace

void PokeLogicGate(int lampX, int lampY) {
    if (Main::LogicHost()) {
        LampsToCheck_.emplace_back(lampX, lampY);
        LogicGatePass();
    }
}

void HitLogicLamp(int i, int j) {
    const Tile lamp = Main::tile(i, j);
    SkipWire(i, j);
    if (lamp.frameX() != kFaulty) {
        lamp.frameX(lamp.frameX() + FlipShift(lamp.frameX(), kOn));
    }
    WorldGen::SquareTileFrame(i, j);
    NetMessage::SendTileSquare(-1, i, j);
    LampsToCheck_.emplace_back(i, j);
}

void LogicGatePass() {
    // The pass or the signal that is under way will come to the new lamps by itself.
    if (!GatesCurrent_.empty() || running) {
        return;
    }

    const SignalTime time;
    const ScopeGuard endPass([] {
        ClearGates();
        GatesDone_.clear();
        blockPlayerTeleportationForOneIteration = false;
    });
    GatesDone_.clear();
    while (!LampsToCheck_.empty()) {
        while (!LampsToCheck_.empty()) {
            if (SignalTime::IsOver()) {
                return;
            }
            const Point16 lamp = LampsToCheck_.front();
            LampsToCheck_.pop_front();
            CheckLogicGate(lamp.X, lamp.Y);
        }
        while (!GatesNext_.empty()) {
            FireWave();
        }
    }
}

void ClearGates() {
    LampsToCheck_.clear();
    GatesNext_.clear();
}

} // namespace sod::Wiring

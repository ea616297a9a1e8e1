/*
 * Answers questions about the running game for the batching code: which batching switches are on,
 * how far the world is zoomed and how much of it can show, and whether gravity is flipped. Values
 * are read from the runner at each call, and a default stands in while there is no runner or world
 * camera.
 */
#include "framework/graphics/BatchingHost.h"

#include "framework/graphics/GeometryBuffer.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"

namespace sod::BatchingHost {
namespace {

const XNAEmberRunner* Runner() {
    return XNAEmberRunner::_instance;
}

const XNAWorldCameraSettings* WorldCamera() {
    return Runner() ? Runner()->WorldCameraSettings.get() : nullptr;
}

} // namespace

bool EnableBatching() {
    return !Runner() || Runner()->EnableBatching;
}

bool LogMaterialCreation() {
    return Runner() && Runner()->LogMaterialCreation;
}

bool IncrementalBatching() {
    return Runner() && Runner()->IncrementalBatching;
}

Vector2 IncrementalBatchingOffset() {
    return Runner() ? Runner()->IncrementalBatchingOffset : Vector2(100, 100);
}

float WorldZoom() {
    return WorldCamera() ? WorldCamera()->ZoomScale : 1;
}

Point LargestWorldView() {
    if (const XNAWorldCameraSettings* camera = WorldCamera()) {
        return {camera->MaxWorldWidth(), camera->MaxWorldHeight()};
    }
    return {engine::Screen::width, engine::Screen::height};
}

// Reversal counts only for a world layer drawn to the screen; in the menu, the interface and the
// offscreen layer the picture stays upright.
bool IsGravityReversed() {
    return LocalUserGameState::Instance && GeometryBuffer::RenderLayer != EngineLayer::Offscreen &&
           !XNAEmberRunner::RenderingUI() && !Main::gameMenu() && Main::LocalPlayer().gravDir == -1;
}

int ScreenHeight() {
    return Main::screenHeight();
}

} // namespace sod::BatchingHost

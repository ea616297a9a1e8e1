/*
 * Resets each piece of drawing state in turn, ending with the render layer, which goes back to the
 * interface only if it was left at the magnifier; other values stay.
 */
#include "framework/graphics/DrawRecovery.h"

#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/threading/ThreadedRenderManager.h"

namespace sod {

void RecoverFromFailedDraw() {
    ThreadedRenderManager::AbandonTasks();
    SpriteBatch::AbandonAll();
    SpriteBatchItem::ResetDrawSettings();
    GeometryBufferInstance::AbandonBuffer();
    if (GeometryBuffer::RenderLayer == EngineLayer::Magnifier) {
        GeometryBuffer::RenderLayer = EngineLayer::Interface;
    }
}

} // namespace sod

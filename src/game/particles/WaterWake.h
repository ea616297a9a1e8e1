#pragma once

namespace sod {

class Entity;

/// Foam off whatever shoots through the air like water: a fan of motes that stay behind it.
void ShedWaterWake(const Entity& swimmer, int motes);

} // namespace sod

#pragma once

namespace sod {

class Item;

namespace Main {

/// Draws the items lying in the world into the open main batch.
void DrawItems();

void DrawItem(Item& item, int whoami);

} // namespace Main
} // namespace sod

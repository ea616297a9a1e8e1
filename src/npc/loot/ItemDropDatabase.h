/*
 * Declares the drop database and the resolver constructed over it, and holds one shared pointer to
 * each.
 */
#pragma once

namespace sod {

class ItemDropDatabase {
public:
    void Populate();
};

class ItemDropResolver {
public:
    explicit ItemDropResolver(ItemDropDatabase& database);
};

namespace Main {

// Both pointers start out null and must be assigned before they are dereferenced.
inline std::shared_ptr<ItemDropDatabase> ItemDropsDB;
inline std::shared_ptr<ItemDropResolver> ItemDropSolver;

} // namespace Main

} // namespace sod

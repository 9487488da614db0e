/*
 * Finds an operation by name in a component's own table and runs it; for an object, the name goes
 * to each component with such a table, and an unknown name does nothing.
 */
#include "games/common/named_operations.h"

namespace vt {

void NamedOperations::call(const std::string& operation, float number) {
    const auto found = operations_.find(operation);
    if (found != operations_.end()) found->second(number);
}

void call_operation(const Object& object, const std::string& operation, float number) {
    std::vector<NamedOperations*> called;  // an operation may change the object
    for (const auto& component : object.components())
        if (auto* named = dynamic_cast<NamedOperations*>(component.get())) called.push_back(named);
    for (NamedOperations* each : called) each->call(operation, number);
}

}  // namespace vt

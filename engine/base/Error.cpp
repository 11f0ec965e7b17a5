/*
 * Rethrows a stored exception to learn its type, then follows the inner failures by recursion, so
 * a "load" caused by "disk" reads "load: disk".
 */
#include "engine/base/Error.h"

namespace Engine {

std::string Describe(const std::exception_ptr& failure) {
    if (!failure) return "no failure";
    try {
        std::rethrow_exception(failure);
    } catch (const Error& error) {
        return error.Inner() ? error.what() + (": " + Describe(error.Inner())) : error.what();
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "unknown failure";
    }
}

}  // namespace Engine

#pragma once

#include <exception>
#include <stdexcept>
#include <string>

namespace Engine {

/// A failure that somebody may handle, with the failure that led to it, if any.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& message, std::exception_ptr inner = nullptr)
        : std::runtime_error(message), _inner(std::move(inner)) {}

    const std::exception_ptr& Inner() const { return _inner; }

private:
    std::exception_ptr _inner;
};

class Cancelled : public Error {
public:
    Cancelled() : Error("cancelled") {}
};

class TimedOut : public Error {
    using Error::Error;
};

class InvalidOperation : public Error {
    using Error::Error;
};

/// The message of any exception, with those of its inner failures.
std::string Describe(const std::exception_ptr& failure);

}  // namespace Engine

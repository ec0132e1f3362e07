// Methods that a scene file may call, for example when a button is clicked. A class lists them with `OPERATIONS(Open,
// Close)`. Each takes no parameter, or one constant that the scene file sets.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <tuple>

#include "engine/system/Fields.h"

class Referable;

// A method call in a scene file: the method, and the argument that the file gives it.
class BoundCall {
public:
    virtual ~BoundCall() = default;
    virtual void Call(Referable& target) const = 0;
    virtual std::shared_ptr<BoundCall> Redirected(const Redirection& redirection) const = 0;
};

template <class Self, class Result, class... Arguments>
class MethodCall : public BoundCall {
public:
    using Method = Result (Self::*)(Arguments...);
    explicit MethodCall(Method method) : method(method) {}

    void Call(Referable& target) const override {
        std::apply([&](const auto&... value) { (static_cast<Self&>(target).*method)(value...); }, constant);
    }
    std::shared_ptr<BoundCall> Redirected(const Redirection& redirection) const override {
        auto copy = std::make_shared<MethodCall>(*this);
        std::apply([&](auto&... value) { (Redirect(value, redirection), ...); }, copy->constant);
        return copy;
    }

    std::tuple<std::decay_t<Arguments>...> constant;

private:
    template <class T>
    static void Redirect(T& value, const Redirection& redirection) {
        FIELD_TYPE<T>.redirect(&value, redirection);
    }
    Method method;
};

class OperationVisitor {
public:
    template <class Self, class Result, class... Arguments>
    void Visit(std::string_view name, Result (Self::*method)(Arguments...)) {
        static_assert(sizeof...(Arguments) <= 1, "an operation takes at most one constant");
        Operation(name, sizeof...(Arguments),
                  [method]([[maybe_unused]] const Json* constant, [[maybe_unused]] FieldReader& reader) {
                      auto bound = std::make_shared<MethodCall<Self, Result, Arguments...>>(method);
                      (FieldTraits<std::decay_t<Arguments>>::Read(std::get<0>(bound->constant), *constant, reader),
                       ...);
                      return std::shared_ptr<BoundCall>(bound);
                  });
    }

protected:
    ~OperationVisitor() = default;
    using Bind = std::function<std::shared_ptr<BoundCall>(const Json* constant, FieldReader& reader)>;
    virtual void Operation(std::string_view name, int constants, const Bind& bind) = 0;
};

#define OPERATIONS(...)                                    \
    void ListOperations(auto& visitor) {                   \
        using Self = std::remove_cvref_t<decltype(*this)>; \
        Super::ListOperations(visitor);                    \
        FOR_EACH(VISIT_OPERATION, __VA_ARGS__)             \
    }
#define VISIT_OPERATION(name) visitor.Visit(#name, &Self::name);

// `FOR_EACH(macro, a, b)` becomes `macro(a) macro(b)`. The other macros here imitate a loop, which the preprocessor
// lacks.
#define EXPAND(...) EXPAND3(EXPAND3(EXPAND3(__VA_ARGS__)))
#define EXPAND3(...) EXPAND2(EXPAND2(EXPAND2(__VA_ARGS__)))
#define EXPAND2(...) EXPAND1(EXPAND1(EXPAND1(__VA_ARGS__)))
#define EXPAND1(...) __VA_ARGS__
#define PARENTHESES ()
#define FOR_EACH(macro, ...) __VA_OPT__(EXPAND(FOR_EACH_STEP(macro, __VA_ARGS__)))
#define FOR_EACH_STEP(macro, first, ...) macro(first) __VA_OPT__(FOR_EACH_AGAIN PARENTHESES(macro, __VA_ARGS__))
#define FOR_EACH_AGAIN() FOR_EACH_STEP

#include "engine/system/CallStack.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdlib>
#include <memory>

namespace {
// Splits "Toys::Swing::Push(Pet&)" into "Toys", "Swing" and "Push".
Call Parse(const std::string& signature) {
    std::vector<std::string> names(1);
    int depth = 0;
    for (size_t i = 0; i < signature.size(); i++) {
        const char c = signature[i];
        const bool isAnonymous = signature.compare(i, 21, "(anonymous namespace)") == 0;
        if (isAnonymous) {
            i += 20;
            names.back() += "(anonymous)";
        } else if (depth == 0 && c == '(') {
            break;
        } else if (c == '[') {
            i = signature.find(']', i);  // skips the compiler's ABI tag
        } else if (c == '<') {
            depth++;
        } else if (c == '>') {
            depth--;
        } else if (depth == 0 && c == ' ') {
            names.assign(1, "");  // forgets the return type, such as "void"
        } else if (depth == 0 && c == ':') {
            if (signature[++i] == ':') names.emplace_back();
        } else if (depth == 0) {
            names.back() += c;
        }
    }
    Call call;
    call.method = names.back();
    names.pop_back();
    if (!names.empty()) {
        call.owner = names.back();
        names.pop_back();
    }
    for (const std::string& name : names) call.space += (call.space.empty() ? "" : "::") + name;
    return call;
}
}  // namespace

std::string Call::Name() const {
    return (space.empty() ? "" : space + "::") + (owner.empty() ? "" : owner + "::") + method;
}

std::vector<Call> CallStack(int most) {
    std::vector<void*> addresses(size_t(most) + 2);
    const int count = backtrace(addresses.data(), int(addresses.size()));
    std::vector<Call> calls;
    for (int i = 0; i < count; i++) {
        Dl_info info;
        // A return address is that of the instruction after the call. Look up the byte before it, which belongs to the
        // call itself.
        if (!dladdr(static_cast<char*>(addresses[size_t(i)]) - 1, &info) || !info.dli_sname) continue;
        const std::unique_ptr<char, decltype(&std::free)> name(
            abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, nullptr), std::free);
        calls.push_back(Parse(name ? name.get() : info.dli_sname));
        if (calls.back().method == "CallStack") calls.clear();  // omits this function and those that it calls
    }
    return calls;
}

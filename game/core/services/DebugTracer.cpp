/*
 * Turns the call stack into a text table with three columns. It first measures the widest text of
 * each column over all calls, then pads the cells to that width and joins the rows.
 */
#include "game/core/services/DebugTracer.h"

#include <algorithm>

#include "engine/system/CallStack.h"

static std::string Padded(std::string text, size_t width) {
    // Taking the larger size keeps a text that is longer than its column whole; resizing to
    // `width` alone would cut it.
    text.resize(std::max(width, text.size()), ' ');
    return text;
}

std::string DebugTracer::GetStackTraceString() {
    std::vector<Call> calls = CallStack();
    // The minimum keeps the range valid if fewer than two calls were recorded.
    calls.erase(calls.begin(), calls.begin() + std::min<ptrdiff_t>(2, std::ssize(calls)));

    Call widest;
    const auto widen = [](std::string& width, const std::string& text) {
        if (text.size() > width.size()) width = text;
    };
    for (const Call& call : calls) {
        widen(widest.space, call.space);
        widen(widest.owner, call.owner);
        widen(widest.method, call.method);
    }
    const auto row = [&](const Call& call) {
        return Padded(call.space, widest.space.size()) + "  |  " + Padded(call.owner, widest.owner.size()) + "  |  " +
               Padded(call.method, widest.method.size()) + "\n";
    };
    const std::string line(widest.space.size() + widest.owner.size() + widest.method.size() + 9, '-');
    std::string table = "Call Stack\n" + line + "\n" + row({"Namespace", "Class", "Method"}) + line + "\n";
    for (const Call& call : calls)
        if (!call.space.starts_with("std")) table += row(call);
    return table;
}

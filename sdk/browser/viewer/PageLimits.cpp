#include "sdk/browser/viewer/PageLimits.h"

#include <gumbo.h>
#include <litehtml/litehtml.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <ctime>
#include <memory_resource>
#include <span>
#include <thread>

#include "engine/system/Choice.h"

namespace Harbleck::IABrowser {

namespace {
// A long legal text has a few thousand tags, some twenty thousand words, and lies a dozen levels deep.
constexpr int MOST_TAGS = 20'000, MOST_WORDS = 100'000, MOST_LEVELS = 64, MOST_SPANNED_CELLS = 100;
// Open tags are copied into each later paragraph, so a short text can make an enormous tree.
constexpr size_t MOST_TREE_BYTES = 64 << 20;
constexpr double MOST_LAYOUT_STEPS = 500'000;

// Of the processor's time, so that a busy machine refuses no more than an idle one.
Choice<int> pageLayoutSeconds{"page-layout-seconds", 2};
// Far less than the game has: what fits in here is sure to fit there.
constexpr rlim_t REHEARSAL_STACK_BYTES = 2 << 20;
// A lock that another thread held when the copy was made is never let go, and waiting takes no processor time.
constexpr std::chrono::milliseconds LONGEST_STANDSTILL{3000}, BETWEEN_LOOKS{5};

int WordsIn(std::string_view text) {
    // Beyond the Latin letters a line may break after any one.
    return int(std::ranges::count_if(text, [](unsigned char byte) { return byte <= ' ' || byte >= 0xE3; })) + 1;
}

bool IsModest(const GumboNode& node, int level, int& words) {
    if (node.type == GUMBO_NODE_TEXT || node.type == GUMBO_NODE_WHITESPACE) words += WordsIn(node.v.text.text);
    if (node.type != GUMBO_NODE_ELEMENT) return words <= MOST_WORDS;
    const GumboElement& element = node.v.element;
    if (element.tag == GUMBO_TAG_SCRIPT || element.tag == GUMBO_TAG_STYLE) return true;
    // They stand in place of a picture that can't be shown.
    if (const GumboAttribute* alternative = gumbo_get_attribute(&element.attributes, "alt"))
        words += WordsIn(alternative->value);
    for (const char* name : {"colspan", "rowspan"})
        if (const GumboAttribute* span = gumbo_get_attribute(&element.attributes, name))
            if (std::strtoul(span->value, nullptr, 10) > MOST_SPANNED_CELLS) return false;
    return words <= MOST_WORDS && level <= MOST_LEVELS &&
           std::ranges::all_of(std::span(element.children.data, element.children.length), [&](void* child) {
               return IsModest(*static_cast<GumboNode*>(child), level + 1, words);
           });
}

double LayoutSteps(const litehtml::element& element) {
    double steps = 1;
    for (size_t i = 0; i < element.get_children_count(); i++) steps += LayoutSteps(*element.get_child(int(i)));
    const litehtml::style_display display = element.get_display();
    if (display == litehtml::display_table || display == litehtml::display_inline_table) return 4 * steps;
    const bool shrinksToFit = display == litehtml::display_inline_block ||
                              element.get_float() != litehtml::float_none ||
                              element.get_element_position() >= litehtml::element_position_absolute;
    return shrinksToFit ? 2 * steps : steps;
}

// Nothing may unwind from here, or there would be two games.
[[noreturn]] void RehearseInCopy(const std::function<void()>& layout) {
    const auto limit = [](auto resource, rlim_t most) {
        const rlimit both{most, most};
        setrlimit(resource, &both);
    };
    limit(RLIMIT_CPU, rlim_t(std::max(int(pageLayoutSeconds), 1)));
    limit(RLIMIT_STACK, REHEARSAL_STACK_BYTES);
    // It neither outlives the game nor keeps its files and connections open: one of them is the lock on the save.
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    closefrom(STDERR_FILENO + 1);
    // A crash here is an answer, and nothing to report.
    std::signal(SIGSEGV, SIG_DFL);
    limit(RLIMIT_CORE, 0);
    try {
        layout();
        _exit(EXIT_SUCCESS);
    } catch (...) {
        _exit(EXIT_FAILURE);
    }
}

std::chrono::nanoseconds TimeWorkedBy(pid_t process) {
    clockid_t clock;
    timespec time{};
    if (clock_getcpuclockid(process, &clock) == 0) clock_gettime(clock, &time);
    return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

// Quitting waits for this, so a copy that stands still is ended.
bool ComesThrough(pid_t copy) {
    std::chrono::nanoseconds worked{0}, standstill{0};
    for (int status = 0;; std::this_thread::sleep_for(BETWEEN_LOOKS)) {
        if (const pid_t ended = waitpid(copy, &status, WNOHANG)) return ended == copy && status == EXIT_SUCCESS;
        const auto before = std::exchange(worked, TimeWorkedBy(copy));
        standstill = worked == before ? standstill + BETWEEN_LOOKS : standstill.zero();
        if (standstill >= LONGEST_STANDSTILL) kill(copy, SIGKILL);
    }
}
}  // namespace

bool PageLimits::AllowText(const std::string& html) {
    if (std::ranges::count(html, '<') > MOST_TAGS) return false;
    // The tree goes with its memory: the parser's own way of freeing it would go down through all its levels.
    const auto room = std::make_unique_for_overwrite<char[]>(MOST_TREE_BYTES);
    std::pmr::monotonic_buffer_resource memory(room.get(), MOST_TREE_BYTES, std::pmr::null_memory_resource());
    GumboOptions options = kGumboDefaultOptions;
    options.userdata = &memory;
    options.allocator = [](void* from, size_t bytes) { return static_cast<decltype(memory)*>(from)->allocate(bytes); };
    options.deallocator = [](void*, void*) {};
    options.max_errors = 0;
    int words = 0;
    try {
        return IsModest(*gumbo_parse_with_options(&options, html.data(), html.size())->root, 0, words);
    } catch (const std::bad_alloc&) {
        return false;
    }
}

bool PageLimits::AllowLayout(const litehtml::element& root) {
    return LayoutSteps(root) <= MOST_LAYOUT_STEPS;
}

Work<bool> PageLimits::Rehearse(const std::function<void()>& layout) {
    const pid_t copy = fork();
    if (copy == 0) RehearseInCopy(layout);
    // One after the other: however many pages are opened, threads stay free for saving.
    return Background::Run("page rehearsal", [copy] { return copy > 0 && ComesThrough(copy); });
}

std::string PageLimits::WithoutNestedVariables(std::string styles) {
    bool hasDashes = false, isVariable = false;  // of the declaration so far, as in "--name: …"
    for (size_t i = 0; i < styles.size(); i++) {
        const std::string_view rest = std::string_view(styles).substr(i);
        if (rest.starts_with("--")) hasDashes = true;
        if (rest[0] == ':') isVariable = hasDashes;
        if (rest[0] == ';' || rest[0] == '{' || rest[0] == '}') hasDashes = isVariable = false;
        if (isVariable && rest.starts_with("var(")) styles[i] = '_';
    }
    return styles;
}

}  // namespace Harbleck::IABrowser

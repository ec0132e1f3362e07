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

#include "engine/system/Setting.h"

namespace Harbleck::IABrowser {

namespace {
// Generous limits: even a long legal text has only a few thousand tags, about twenty thousand words and a dozen levels.
constexpr int MOST_TAGS = 20'000, MOST_WORDS = 100'000, MOST_LEVELS = 64, MOST_SPANNED_CELLS = 100;
// The parser copies each tag that wasn't closed into all later paragraphs, so a short text can become an enormous tree.
constexpr size_t MOST_TREE_BYTES = 64 << 20;
constexpr double MOST_LAYOUT_STEPS = 500'000;

// Limits the processor time of a page's layout. With a limit in real time, a busy machine would refuse more pages than
// an idle one.
Setting<int> pageLayoutSeconds{"page-layout-seconds", 2};
// The layout is first tried with much less stack than the game has, so a layout that succeeds can't overflow the game's
// own stack.
constexpr rlim_t REHEARSAL_STACK_BYTES = 2 << 20;
// A page's layout is first tested in a forked process, which is killed if it makes no progress for LONGEST_STANDSTILL.
// It can hang if another thread held a lock during the fork. Waiting for a lock uses no processor time, so
// `page-layout-seconds` wouldn't end it. BETWEEN_LOOKS is the time between two checks.
constexpr std::chrono::milliseconds LONGEST_STANDSTILL{3000}, BETWEEN_LOOKS{5};

int WordsIn(std::string_view text) {
    // In scripts such as Chinese, a line may break after any character, so each one counts as a word.
    return int(std::ranges::count_if(text, [](unsigned char byte) { return byte <= ' ' || byte >= 0xE3; })) + 1;
}

bool IsModest(const GumboNode& node, int level, int& words) {
    if (node.type == GUMBO_NODE_TEXT || node.type == GUMBO_NODE_WHITESPACE) words += WordsIn(node.v.text.text);
    if (node.type != GUMBO_NODE_ELEMENT) return words <= MOST_WORDS;
    const GumboElement& element = node.v.element;
    if (element.tag == GUMBO_TAG_SCRIPT || element.tag == GUMBO_TAG_STYLE) return true;
    // Add the words of an image's "alt" text, which is displayed if the image can't be shown.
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

// Runs in a copy of the process. Must never return or throw to the caller, otherwise the game would run twice.
[[noreturn]] void RehearseInCopy(const std::function<void()>& layout) {
    const auto limit = [](auto resource, rlim_t most) {
        const rlimit both{most, most};
        setrlimit(resource, &both);
    };
    limit(RLIMIT_CPU, rlim_t(std::max(int(pageLayoutSeconds), 1)));
    limit(RLIMIT_STACK, REHEARSAL_STACK_BYTES);
    // Let the system kill this forked process when the game ends.
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    // Close the game's files, which this forked process has inherited. Otherwise it could keep the saved data locked.
    closefrom(STDERR_FILENO + 1);
    // If this forked process crashes, only the layout has failed, so don't handle it like a crash of the game.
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

// Returns whether the forked process could lay out the page. Kills the process if it hangs, since the game can't quit
// before this function returns.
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
    // The parser stores its tree in this buffer, which frees the whole tree at once. The parser's own function for
    // freeing a tree is recursive and could overflow the stack.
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
    // Wait for these processes one after the other, so that they can't occupy all background threads.
    return Background::Run("page rehearsal", [copy] { return copy > 0 && ComesThrough(copy); });
}

std::string PageLimits::WithoutNestedVariables(std::string styles) {
    // A declaration defines a CSS variable if it has "--" before its colon, as in "--name: …".
    bool hasDashes = false, isVariable = false;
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

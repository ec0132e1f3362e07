/*
 * Forks a process that plays one run of the game, and translates the way this process ends into an
 * `End`. In the new process the constructor never returns: it plays the plan and exits. So the
 * caller directly learns only an exit status or a signal, while error messages go to `std::cerr`.
 */
#include "trials/Sitting.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <iostream>

#include "engine/draw/Drawing.h"
#include "engine/system/Clock.h"
#include "engine/system/Files.h"

namespace {

// Exit status of a run that was killed on purpose. Must differ from `EXIT_SUCCESS` and
// `EXIT_FAILURE`, or `WaitForEnd` would confuse the ends.
constexpr int KILLED = 3;

void Report(const Sitting::Plan& plan, const Child& child, const char* problem) {
    std::cerr << plan.options.data.string() << ", after " << int(child.SecondsPlayed()) << " s, in "
              << Scene::ActiveName() << ": " << problem << std::endl;
    if (plan.album.empty()) return;
    std::filesystem::create_directories(plan.album);
    Drawing::SavePicture(plan.album / "failure.png");
}

bool Sit(const Sitting::Plan& plan) {
    Options options = plan.options;
    options.headless = true;
    Run run;
    Child child(run, plan.album);
    try {
        Files::SetHome(options.data);
        run.Apply(options);
        if (plan.before) plan.before();
        run.OpenScenes(options.scene);
        plan.play(child);
        run.Quit();
        child.HearErrors();
        return true;
    } catch (const std::exception& problem) {
        Report(plan, child, problem.what());
        return false;
    }
}

}  // namespace

Sitting::Sitting(const Plan& plan) {
    // Otherwise the new process would inherit text that is still in the buffer, and print it a
    // second time.
    std::cout.flush();
    process = fork();
    if (process < 0) throw TrialFailure(std::string("no process can be started for the game: ") + std::strerror(errno));
    if (process == 0) std::exit(Sit(plan) ? EXIT_SUCCESS : EXIT_FAILURE);
}

Sitting::End Sitting::WaitForEnd() {
    int status = 0;
    if (waitpid(process, &status, 0) != process) return End::Failed;
    if (WIFSIGNALED(status)) {
        std::cerr << "The game crashed: " << strsignal(WTERMSIG(status)) << std::endl;
        return End::Failed;
    }
    if (WEXITSTATUS(status) == KILLED) return End::Killed;
    return WEXITSTATUS(status) == EXIT_SUCCESS ? End::Quit : End::Failed;
}

void Sitting::Kill() {
    // `_Exit` doesn't flush the streams, so this must happen here.
    std::cout.flush();
    std::_Exit(KILLED);
}

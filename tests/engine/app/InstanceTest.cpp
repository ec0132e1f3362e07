/*
 * Checks that a data folder belongs to one running game at a time. The fixture gives each test a
 * temporary folder, and a second start is simulated on another thread of the same process.
 * `Instance::Take` returns the owner of the folder, returns null after handing its link to the
 * owner, or throws.
 */
#include "engine/app/Instance.h"

#include <gmock/gmock.h>

#include <fstream>
#include <future>

#include "engine/app/Options.h"

namespace fs = std::filesystem;
using namespace std::chrono_literals;

class InstanceTest : public testing::Test {
protected:
    InstanceTest() {
        // Has to be a writable string, because `mkdtemp` replaces the six X in place.
        std::string name = testing::TempDir() + "instance-XXXXXX";
        folder = temporary = mkdtemp(name.data());
    }
    ~InstanceTest() override { fs::remove_all(temporary); }

    // Starts a second game while the first one is running. Returns the links that the first one receives.
    std::vector<std::string> LinksAfterSecondStart(Instance& first, const std::string& link) {
        auto second = std::async(std::launch::async, [&] { return Instance::Take(folder, link); });
        std::vector<std::string> links;
        // The first game must keep taking links meanwhile, since the second start waits for its
        // answer.
        while (second.wait_for(1ms) != std::future_status::ready)
            for (std::string& taken : first.TakeLinks()) links.push_back(std::move(taken));
        EXPECT_EQ(second.get(), nullptr) << "a second process has opened the data folder of a running game";
        return links;
    }

    fs::path temporary, folder;  // `folder` may be below `temporary`
};

TEST_F(InstanceTest, SecondGameProcessSendsItsDeepLinkToTheFirstProcess) {
    // Makes the path over 200 characters long, so the handover can't rely on a short one.
    folder /= std::string(200, 'x');
    const auto first = Instance::Take(folder, "");
    const std::string longest(Options::LONGEST_LINK, 'y');
    for (const std::string& link : {std::string(), std::string("zumbles://room"), longest})
        EXPECT_THAT(LinksAfterSecondStart(*first, link), testing::ElementsAre(link));
}

TEST_F(InstanceTest, SecondGameProcessThrowsIfTheFirstProcessDoesNotAnswer) {
    const auto first = Instance::Take(folder, "");
    EXPECT_THROW(Instance::Take(folder, "zumbles://room", 100ms), NotAlone);
}

TEST_F(InstanceTest, DataFolderCanBeUsedAgainAfterTheGameHasEnded) {
    auto first = Instance::Take(folder, "");
    auto second = std::async(std::launch::async, [&] { return Instance::Take(folder, ""); });
    // Gives the second start time to meet the folder while it is still taken. It must then succeed
    // without being called again.
    std::this_thread::sleep_for(50ms);
    first.reset();
    EXPECT_NE(second.get(), nullptr);
}

TEST_F(InstanceTest, DataFolderIsPrivateToItsUser) {
    const fs::path made = folder / "made" / "here";
    Instance::Take(made, "");
    EXPECT_EQ(fs::status(made).permissions(), fs::perms::owner_all);

    // A folder that already holds someone else's file is refused, and its permissions stay as they
    // were.
    const fs::path shared = folder / "shared";
    fs::create_directory(shared);
    fs::permissions(shared, fs::perms::all);
    std::ofstream(shared / "letter.txt") << "not ours";
    EXPECT_THROW(Instance::Take(shared, ""), fs::filesystem_error);
    EXPECT_EQ(fs::status(shared).permissions(), fs::perms::all);
}

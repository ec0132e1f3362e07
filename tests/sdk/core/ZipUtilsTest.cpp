/*
 * Packs a folder into an archive, unpacks it from a stream and then from a path, and checks that a
 * failure returns false and logs one message.
 */
#include "sdk/core/ZipUtils.h"

#include <fstream>

#include "tests/sdk/core/save/SavedRuns.h"

using ZipUtilsTest = SavedRuns;

TEST_F(ZipUtilsTest, PackedFolderIsRestoredFromItsArchive) {
    using Harbleck::ZipUtils;
    Files::Write(home / "pets/names/first.txt", "Zoë");
    // The last argument is true, and the archive then contains the folder's own name, hence
    // copy/pets below.
    ASSERT_TRUE(ZipUtils::Zip(home / "pets", home / "pets.zip", 9, true));
    std::ifstream stream(home / "pets.zip", std::ios::binary);
    EXPECT_TRUE(ZipUtils::Extract(stream, home / "copy"));
    EXPECT_EQ(Files::Read(home / "copy/pets/names/first.txt"), "Zoë");

    // Fails because the files from the first extraction are already there.
    EXPECT_FALSE(ZipUtils::Extract(home / "pets.zip", home / "copy"));
    EXPECT_EQ(Count("ZipUtils::Extract, Failed unzipping archive with message: "), 1);
    EXPECT_FALSE(ZipUtils::Zip(home / "nowhere", home / "none.zip", 9, false));
    EXPECT_EQ(Count("ZipUtils::Zip, Failed zipping folder with message: "), 1);
}

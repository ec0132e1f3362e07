// Zip archives, including malicious ones.
#include "engine/system/Zip.h"

#include <gtest/gtest.h>
#include <zip.h>

#include <chrono>

#include "engine/system/PerRun.h"

namespace {
class ZipTest : public testing::Test {
protected:
    ~ZipTest() override { PerRunBase::ResetAll(); }
    const Path home = Files::Home(), target = home / "target";

    // Creates an archive with these entries, of ten bytes each.
    std::string Make(const std::vector<std::string>& names) const {
        int error;
        zip_t* archive = zip_open((home / "made.zip").c_str(), ZIP_CREATE | ZIP_TRUNCATE, &error);
        // The names go in unchecked, which allows entries that lead out of the folder. The
        // contents are read only when the archive is closed, so their memory must last until then,
        // as that of a literal does.
        for (const std::string& name : names)
            zip_file_add(archive, name.c_str(), zip_source_buffer(archive, "0123456789", 10, 0), 0);
        EXPECT_EQ(zip_close(archive), 0);
        return *Files::Read(home / "made.zip");
    }
};

TEST_F(ZipTest, PackedFolderIsRestoredCompletely) {
    const Path folder = home / "room";
    Files::Write(folder / "Zoë/save.json", std::string(100'000, ' '));
    Files::Write(folder / "a.txt", "a");
    std::filesystem::create_directories(folder / "empty");
    // The basic time field of a zip entry counts in steps of two seconds, so an even number of
    // whole seconds can come back exactly.
    const auto time = std::chrono::file_clock::from_sys(std::chrono::system_clock::from_time_t(1709164800));
    std::filesystem::last_write_time(folder / "a.txt", time);

    Zip::Pack(folder, home / "room.zip");
    EXPECT_LT(Files::Read(home / "room.zip")->size(), 2000u);
    Zip::Unpack(home / "room.zip", target);
    // The two files, the folder around the first and the empty folder, which needs an entry of its
    // own to survive.
    EXPECT_EQ(Files::List(target).size(), 4u);
    EXPECT_EQ(Files::Read(target / "Zoë/save.json"), Files::Read(folder / "Zoë/save.json"));
    EXPECT_TRUE(std::filesystem::is_directory(target / "empty"));
    EXPECT_EQ(std::filesystem::last_write_time(target / "a.txt"), time);

    // The entries now begin with "room/", so unpacking creates that folder within the target.
    Zip::Pack(folder, home / "named.zip", {.level = 0, .withFolderName = true});
    Zip::UnpackBytes(*Files::Read(home / "named.zip"), home / "other");
    EXPECT_EQ(Files::Read(home / "other/room/a.txt"), "a");
    Zip::Pack(folder / "empty", home / "empty.zip");
    // An archive without entries is valid and must not throw.
    Zip::Unpack(home / "empty.zip", home / "nothing");
    EXPECT_THROW(Zip::Pack(home / "missing", home / "missing.zip"), FileError);
}

TEST_F(ZipTest, ArchiveWithOneBadEntryIsNotUnpacked) {
    Files::Write(target / "mine.txt", "mine");
    // Every list starts with an entry that is fine by itself. If entries were written before all
    // of them had been checked, that first file would be left in the target.
    for (const std::vector<std::string>& names : std::vector<std::vector<std::string>>{{"good.txt", "../x"},
                                                                                       {"good.txt", "/tmp/x"},
                                                                                       {"good.txt", "mine.txt"},
                                                                                       {"good.txt", "good.txt/x"},
                                                                                       {"1", "2", "3", "4"}}) {
        // Up to 35 bytes may be unpacked. The pairs need only 20 and so fail because of their
        // names, while the last list needs 40.
        EXPECT_THROW(Zip::UnpackBytes(Make(names), target, 35), FileError) << names.back();
        EXPECT_EQ(Files::List(target).size(), 1u) << names.back();
        EXPECT_FALSE(std::filesystem::exists(home / "x"));
    }
    EXPECT_EQ(Files::Read(target / "mine.txt"), "mine");
    std::vector<std::string> tooMany;
    // So many entries are refused although they are tiny and no limit is given in the call.
    for (int i = 0; i < 1001; i++) tooMany.push_back(std::to_string(i));
    EXPECT_THROW(Zip::UnpackBytes(Make(tooMany), target), FileError);
    std::string damaged = Make({"good.txt"});
    // An entry begins with a header of 30 bytes and its name, here 8, so this changes a bit behind
    // them. The checksum then no longer matches.
    damaged[40] ^= 1;
    EXPECT_THROW(Zip::UnpackBytes(damaged, target), FileError);
    EXPECT_THROW(Zip::UnpackBytes("no archive", target), FileError);
    // After all the failed attempts the target still holds only the file it began with.
    EXPECT_EQ(Files::List(target).size(), 1u);
}
}  // namespace

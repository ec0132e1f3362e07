// Checks that the game's skeleton files contain everything that the code refers to.
#include <gmock/gmock.h>

#include <map>
#include <span>

#include "engine/skeleton/SkeletonData.h"
#include "tests/TestRun.h"

using testing::IsEmpty;

namespace {

// Names without the folder, because the egg skeleton uses the same names for its skins.
const char* const SMALL[] = {"smallBlue",  "smallChonky",  "smallFiery", "smallMint",  "smallPeach", "smallPear",
                             "smallPinky", "smallRainbow", "smallRosy",  "smallSnowy", "smallStary"};
const char* const TALL[] = {
    "tallEmo",           "tallFiery",        "tallFluffy",    "tallLocks",         "tallOrange",    "tallPinky",
    "tallPonytail",      "tallPurple",       "tallRainbow",   "tallWavy",          "tallRetro",     "tallRainbow_IAP",
    "tallMoonlight_IAP", "tallSubscription", "tallChristmas", "tallChocolate_IAP", "tallJelly_IAP", "tallCandy_IAP"};
const char* const WINGED[] = {"pegasieAmethyst", "pegasieAngel",    "pegasieButterfly", "pegasieCurly",
                              "pegasieDragon",   "pegasiePrincess", "pegasiePunky",     "pegasieSapphire",
                              "pegasieSparky",   "pegasieSwirly",   "pegasieBee",       "pegasieGinger"};

// One skeleton and the skins of its types. The folder ends with a slash, since it is put directly
// before the type: "smallSkins/" and "smallBlue" give "smallSkins/smallBlue".
struct PetKind {
    const char* skeleton;
    const char* folder;
    // Refers to one of the arrays above without copying it, so the array must live as long as the
    // table.
    std::span<const char* const> types;
};
const PetKind KINDS[] = {
    {"SmallPet", "smallSkins/", SMALL}, {"TallPet", "tallSkins/", TALL}, {"WingedPet", "pegasieSkins/", WINGED}};

// The slots that each skin must fill. Purchased clothes replace the drawings in these slots.
const std::map<std::string, std::vector<std::string>> TEMPLATES = {
    {"dressUp/Glasses", {"dressUp_Glasses"}},
    {"dressUp/Earrings", {"dressUp_EarringLeft", "dressUp_EarringRight"}},
    {"dressUp/Necklace", {"dressUp_Necklace"}},
    {"dressUp/Prints", {"dressUp_BodyPrint"}},
    {"dressUp/Shoes",
     {"dressUp_ShoeLeftBack", "dressUp_ShoeLeftFront", "dressUp_ShoeRightBack", "dressUp_ShoeRightFront",
      "dressUp_SockLeftBack", "dressUp_SockLeftFront", "dressUp_SockRightBack", "dressUp_SockRightFront"}},
    {"dressUp/Shirts", {"dressUp_shirts", "dressUp_shirtsSleeve", "dressUp_shirtsSleeveBack"}},
    {"dressUp/Skirts", {"dressUp_skirts", "dressUp_skirtsBottom", "dressUp_pantsLegF", "dressUp_pantsLegB"}},
    {"dressUp/Cloaks", {"dressUp_cloaks"}},
    {"dressUp/christmasHats", {"christmasHatTop", "christmasHatBottom"}},
    {"dressUp/christmasTopper", {"christmasTopper"}},
    {"dressUp/christmasHorns", {"christmasHorns", "christmasHorns2"}},
};

// Returns which of these drawings a skin lacks. Each is written as "slot/drawing", or as "slot" if both have the same
// name.
std::vector<std::string> Missing(const SkeletonData& data, const std::string& skinName,
                                 const std::vector<std::string>& drawings) {
    const auto skin = data.FindSkin(skinName);
    // A missing skin is reported by its own name, so the list is not empty and the check fails
    // instead of passing.
    if (!skin) return {skinName};
    std::vector<std::string> missing;
    for (const std::string& drawing : drawings) {
        // Without a slash, find returns npos and the whole text names the slot. "mane/paint" gives
        // the slot "mane".
        const int slot = data.Slot(drawing.substr(0, drawing.find('/')));
        // npos + 1 wraps round to 0, so "head" is also the drawing's name, while "mane/paint"
        // gives "paint". An unknown slot counts as missing and is tested first, as it has no valid
        // index.
        if (slot < 0 || !skin->Get(slot, drawing.substr(drawing.find('/') + 1))) missing.push_back(drawing);
    }
    return missing;
}

class FiguresTest : public TestRun {};

TEST_F(FiguresTest, SkeletonAnimationsUseOnlyBonesAndImagesThatExist) {
    // Goes through the names in the folder rather than a fixed list, so a new skeleton is checked
    // as well.
    for (const std::string& path : Assets::Names(SkeletonData::FOLDER))
        EXPECT_TRUE(Assets::Load<SkeletonData>(path)) << path;
    EXPECT_THAT(SkeletonData::FindStrayKeys(), IsEmpty());
}

TEST_F(FiguresTest, EachPetTypeHasAllPartsAndFitsAllClothes) {
    for (const PetKind& kind : KINDS) {
        // Adds the skeleton's name to each failure in this round, as the messages below give just
        // the type, skin or pattern.
        SCOPED_TRACE(kind.skeleton);
        const auto data = Assets::Load<SkeletonData>(kind.skeleton);
        ASSERT_TRUE(data);
        // The copy into a string makes the comparisons with == below compare text instead of
        // pointers.
        for (const std::string type : kind.types) {
            std::vector<std::string> parts = {
                "body",         "head",         "earLeft",           "earRight",
                "legLeftFront", "legLeftBack",  "legRightFront",     "legRightBack",
                "eyeIrisLeft",  "eyeIrisRight", "dressUp_PupilLeft", "dressUp_PupilRight"};
            // These two types are exempt from the check for mane and tail.
            const bool bald = type == "smallRainbow" || type == "smallSnowy";
            // The mane and the tail need two drawings each: one named like the slot, and one named
            // paint.
            if (!bald) parts.insert(parts.end(), {"mane", "mane/paint", "tail", "tail/paint"});
            EXPECT_THAT(Missing(*data, kind.folder + type, parts), IsEmpty()) << type;
        }
        // Clothes are skins of the skeleton and not of a type, so one pass for each kind is
        // enough.
        for (const auto& [skin, slots] : TEMPLATES) EXPECT_THAT(Missing(*data, skin, slots), IsEmpty()) << skin;
        for (const char* hair : {"Edgy", "Fire", "Futuristic", "Holo", "School"})
            EXPECT_THAT(Missing(*data, std::string("dressUp/Hair_") + hair, {"mane/paint", "tail/paint"}), IsEmpty());
        for (const char* pattern : {"Cow", "Flowers", "Geometric", "Hearts", "Peony", "Skeleton", "Stars", "Tiger"}) {
            const auto skin = data->FindSkin(std::string("dressUp/Pattern_") + pattern);
            ASSERT_TRUE(skin) << pattern;
            // The game tints all drawings in this skin, so it must contain only the pattern's drawings for the body and
            // the face.
            EXPECT_EQ(skin->Drawings().size(), 2u) << pattern;
            // The count alone would also accept two wrong drawings, so the names of their slots
            // are checked too.
            for (const Skin::Entry& entry : skin->Drawings())
                EXPECT_THAT(data->slots[entry.slot].name, testing::ContainsRegex("[Pp]attern"));
        }
    }
}

TEST_F(FiguresTest, EachPetTypeHasAnEggAndANewborn) {
    const auto data = Assets::Load<SkeletonData>("Egg");
    ASSERT_TRUE(data);
    // The egg's skins bear the type's name without a folder, so types of different kinds need
    // different names to have eggs of their own.
    for (const PetKind& kind : KINDS)
        for (const char* type : kind.types) EXPECT_THAT(Missing(*data, type, {"egg", "head", "cup"}), IsEmpty());
    EXPECT_THAT(Missing(*data, "eggLock", {"eggLock"}), IsEmpty());
}

// The wardrobe ignores the end of a clip within the first half second, so each clip must be longer. Only the squat
// before a jump is meant to be shorter.
TEST_F(FiguresTest, WardrobeCanDetectTheEndOfEachAnimation) {
    const char* const oneShots[] = {"hop",          "nod",          "shake",        "dab",
                                    "trick",        "pose 1",       "pose 2",       "pose 3",
                                    "look",         "dance walk 1", "dance jump 1", "dance jump 3",
                                    "dance jump 5", "dance spot 2", "dance spot 5", "eat"};
    for (const PetKind& kind : KINDS) {
        const auto data = Assets::Load<SkeletonData>(kind.skeleton);
        ASSERT_TRUE(data);
        // 0.6 leaves a tenth of a second beyond the half second that is ignored.
        for (const char* clip : oneShots) EXPECT_GE(data->LengthOf(clip), 0.6f) << clip;
        EXPECT_NEAR(data->LengthOf("squat"), 0.25f, 0.01f);
    }
}

}  // namespace

// All that a pet can be given: names, colours and hobbies of its own (templates/Naming/Database), every type of pet as
// a friend, and those clothes of the wardrobe that cost nothing. It draws the choices for the bubble machine, and knows
// what each looks like. Without one in the scene nothing is drawn and nothing is found.
#pragma once

#include "engine/draw/Artwork.h"
#include "engine/draw/Gradient.h"
#include "engine/scene/Assets.h"
#include "game/core/flow/Singleton.h"
#include "game/core/save/NamingData.h"

struct DressUpData;

namespace PetNaming {

struct FavoriteColorData {
    FavoriteColor colorType = FavoriteColor::None;
    Color color;
    Color bgLightColor, bgDarkColor, lavaBubbleColor;  // of the lava lamps
    Gradient brushGradient;                            // its shades, from the top of a blob of paint to the bottom
    RECORD(colorType, color, bgLightColor, bgDarkColor, lavaBubbleColor, brushGradient)

    Color TopColor() const { return brushGradient.At(0); }
    Color MiddleColor() const { return brushGradient.At(0.5f); }
    Color BottomColor() const { return brushGradient.At(1); }
};

struct HobbyData {
    Hobby hobbyType = Hobby::None;
    std::shared_ptr<Artwork> icon;  // fills the screen in the hobby room
    std::shared_ptr<Artwork> toy;   // comes out of a bubble, and stands on the board
    RECORD(hobbyType, icon, toy)
};

struct NameArray : DataFile<NameArray> {
    std::vector<std::string> names;
    RECORD(names)
};

class NamingDatabase : public Singleton<NamingDatabase> {
public:
    bool isNaming = false;  // somebody will tell which pet is named; else the candidates are those for no pet
    std::shared_ptr<NameArray> namesDataJson;
    std::vector<FavoriteColorData> colors;
    std::vector<HobbyData> hobbies;
    AUTHORED(Singleton, isNaming, namesDataJson, colors, hobbies)

    static constexpr Color TRANSPARENT_COLOR{1, 1, 1, 0};  // no colour is chosen

    // Nobody is their own best friend, and no two pets have the same outfit.
    static void InitAvailableUnicornsAndDressUps(UnicornTypes unicorn);

    // --- At most `count` by chance. The exception is never among them; what the last draw of the kind gave is only
    // when there would be too few without it.
    static std::vector<std::string> GetRandomNames(size_t count, const std::string& exception);
    static std::vector<FavoriteColor> GetRandomColors(size_t count, FavoriteColor exception);
    static std::vector<Hobby> GetRandomHobbies(size_t count, Hobby exception);
    static std::vector<UnicornTypes> GetRandomUnicorns(size_t count, UnicornTypes exception);
    static std::vector<UnicornDressUpItem> GetRandomDressUpItems(size_t count, UnicornDressUpItem exception);

    // --- None for `None`. None too for what is not listed, which is logged; its colour is white.
    static const FavoriteColorData* GetColorData(FavoriteColor color);
    static const HobbyData* GetHobbyData(Hobby hobby);
    static const DressUpData* GetDressUpData(UnicornDressUpItem item);
    static Color GetColor(FavoriteColor color);
    static std::shared_ptr<Artwork> GetHobbyToySprite(Hobby hobby);
    static std::shared_ptr<Artwork> GetHobbyIconSprite(Hobby hobby);
    static std::shared_ptr<Artwork> GetUnicornSprite(UnicornTypes type);
    static std::shared_ptr<Artwork> GetDressUpSprite(UnicornDressUpItem item);

    // Empties the slots whose saved number means nothing, and logs them: they are chosen anew, for free.
    static void ForgetUnknown(NamingData& record);

protected:
    void OnCreate() override;

private:
    template <class T>
    struct Pool {
        std::vector<T> candidates, previous;

        void Add(const T& candidate);
        std::vector<T> Draw(size_t count, const T& exception);
    };

    void InitAvailableUnicorns(UnicornTypes unicornToRemove);
    void InitAvailableDressUps(UnicornTypes except);

    Pool<std::string> namePool;
    Pool<FavoriteColor> colorPool;
    Pool<Hobby> hobbyPool;
    Pool<UnicornTypes> unicornPool;
    Pool<UnicornDressUpItem> dressUpPool;
};

}  // namespace PetNaming

// The possible names, favourite colours, hobbies, best friends and outfits of a pet, and their images. The bubble
// machine offers a random selection of them. Without this component in the scene, all functions return empty results.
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
    Color bgLightColor, bgDarkColor, lavaBubbleColor;  // for the lava lamps
    Gradient brushGradient;                            // shades from the top to the bottom of a blob of paint
    RECORD(colorType, color, bgLightColor, bgDarkColor, lavaBubbleColor, brushGradient)

    Color TopColor() const { return brushGradient.At(0); }
    Color MiddleColor() const { return brushGradient.At(0.5f); }
    Color BottomColor() const { return brushGradient.At(1); }
};

struct HobbyData {
    Hobby hobbyType = Hobby::None;
    std::shared_ptr<Artwork> icon;  // shown on the television in the hobby room
    std::shared_ptr<Artwork> toy;   // image of a toy that stands for the hobby
    RECORD(hobbyType, icon, toy)
};

struct NameArray : DataFile<NameArray> {
    std::vector<std::string> names;
    RECORD(names)
};

class NamingDatabase : public Singleton<NamingDatabase> {
public:
    // True in the scene where the player names a pet. That scene must call `InitAvailableUnicornsAndDressUps` itself.
    bool isNaming = false;
    std::shared_ptr<NameArray> namesDataJson;
    std::vector<FavoriteColorData> colors;
    std::vector<HobbyData> hobbies;
    AUTHORED(Singleton, isNaming, namesDataJson, colors, hobbies)

    static constexpr Color TRANSPARENT_COLOR{1, 1, 1, 0};  // means that no colour is chosen

    // Decides which friends and outfits the player can choose for this pet.
    static void InitAvailableUnicornsAndDressUps(UnicornTypes unicorn);

    // --- Random choices
    // Returns at most `count` values, and never `exception`. The values of the previous call are only repeated if there
    // aren't enough others.
    static std::vector<std::string> GetRandomNames(size_t count, const std::string& exception);
    static std::vector<FavoriteColor> GetRandomColors(size_t count, FavoriteColor exception);
    static std::vector<Hobby> GetRandomHobbies(size_t count, Hobby exception);
    static std::vector<UnicornTypes> GetRandomUnicorns(size_t count, UnicornTypes exception);
    static std::vector<UnicornDressUpItem> GetRandomDressUpItems(size_t count, UnicornDressUpItem exception);

    // --- Data and images of a value
    // Null if there is no data for the value, for example for `None`.
    static const FavoriteColorData* GetColorData(FavoriteColor color);
    static const HobbyData* GetHobbyData(Hobby hobby);
    static const DressUpData* GetDressUpData(UnicornDressUpItem item);
    static Color GetColor(FavoriteColor color);  // transparent for `None`, white for an unknown value
    static std::shared_ptr<Artwork> GetHobbyToySprite(Hobby hobby);
    static std::shared_ptr<Artwork> GetHobbyIconSprite(Hobby hobby);
    static std::shared_ptr<Artwork> GetUnicornSprite(UnicornTypes type);
    static std::shared_ptr<Artwork> GetDressUpSprite(UnicornDressUpItem item);

    // Resets saved choices that aren't valid values, and logs them. The player can then choose again for free.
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

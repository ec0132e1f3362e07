// Reads the clothes catalogue, in which an item is a combination of a design and a palette. content/README.md describes
// the format.
#include "engine/scene/Assets.h"
#include "engine/skeleton/SkinPictures.h"
#include "game/styling/DressUpDatabase.h"

namespace {

constexpr std::string_view BODY_MARK = "{body}";
constexpr std::string_view EMPTY_PICTURE = "Figures/clothes/nothing";

struct DesignText {
    DressUpItemType category = DressUpItemType::Null;
    std::string icon;
    std::map<std::string, std::vector<std::string>> pieces;  // maps each image to the slots in which it is shown
    RECORD(category, icon, pieces)
};

// An item may leave out its icon, and then gets that of its design. Without a palette it keeps the
// colours in which it was drawn, and with a price of 0 it is free.
template <class Name>
struct ItemText {
    Name item{};
    std::string design, palette, icon;
    int coinsPrice = 0;
    RECORD(item, design, palette, icon, coinsPrice)
};

struct HairstyleText {
    Hairstyle hairstyle = Hairstyle::Default;
    std::string icon, palette;
    int coinsPrice = 0;
    RECORD(hairstyle, icon, palette, coinsPrice)
};

struct SetText {
    ClothesSet set = ClothesSet::Edgy;
    std::string icon, palette;
    std::vector<UnicornDressUpItem> items;
    RECORD(set, icon, palette, items)
};

struct CatalogueText {
    std::vector<std::string> drawnIn;
    std::map<std::string, std::vector<std::string>> palettes;
    std::map<std::string, DesignText> designs;
    std::vector<ItemText<UnicornDressUpItem>> defaultDressUps, christmasDressUps;
    std::vector<HairstyleText> hairstyles;
    std::vector<SetText> sets;
    std::vector<ItemText<FairyDressUpItem>> defaultDressUpFairy;
    RECORD(drawnIn, palettes, designs, defaultDressUps, christmasDressUps, hairstyles, sets, defaultDressUpFairy)
};

// Fills in the first mark only: "a/{body}/hat" with "tall" becomes "a/tall/hat". A path without
// the mark comes back unchanged, which `AddPiece` uses to recognise pictures that are the same for
// all bodies.
std::string ForBody(std::string path, std::string_view body) {
    const size_t at = path.find(BODY_MARK);
    return at == path.npos ? path : path.replace(at, BODY_MARK.size(), body);
}

// Turns the text of the catalogue into finished items by resolving the names of designs, palettes
// and slots. It keeps references to the text and the reader, so both must outlive it. `Build`
// moves the result out, so it can be called only once for each builder.
class CatalogueBuilder {
public:
    CatalogueBuilder(const CatalogueText& text, FieldReader& reader) : text(text), reader(reader) {}

    DressUpDatabase Build() {
        for (const auto& item : text.defaultDressUps) catalogue.defaultDressUps.push_back(PetItem(item));
        for (const auto& item : text.christmasDressUps) catalogue.christmasDressUps.push_back(PetItem(item));
        for (const auto& item : text.defaultDressUpFairy)
            catalogue.defaultDressUpFairy.push_back(Item<DressUpDataFairyGirl>(item));
        for (const HairstyleText& hairstyle : text.hairstyles) AddHairstyle(hairstyle);
        // Sets must come after the everyday items, since `AddSet` copies its items from that
        // finished list.
        for (const SetText& set : text.sets) AddSet(set);
        return std::move(catalogue);
    }

private:
    template <class Data, class Name>
    Data Item(const ItemText<Name>& item) {
        FieldReader::Step step(reader, NameOf(item.item));
        const DesignText& design = Named(text.designs, item.design, "design");
        Data data;
        data.dressUpItem = item.item;
        data.category = design.category;
        // This must come before the pieces are added, because they take their colours from
        // `data.icon`. The icon always shows the small body's version.
        SetIconAndPrice(data, ForBody(item.icon.empty() ? design.icon : item.icon, "small"), item.palette,
                        item.coinsPrice);
        // An image with two slots gives two pieces. The type of `data.clothesItems` decides which
        // `AddPiece` is called, that for pets or that for the fairy girl.
        for (const auto& [picture, slots] : design.pieces)
            for (const std::string& slot : slots) AddPiece(data.clothesItems, picture, slot, data.icon.colors);
        return data;
    }

    // Adds an empty image for each slot that this kind of item can use but this item doesn't. Otherwise parts of the
    // previous item, such as the socks of the last shoes, would stay visible.
    DressUpData PetItem(const ItemText<UnicornDressUpItem>& item) {
        auto data = Item<DressUpData>(item);
        // Eye irises get no empty images for the slots they leave unused.
        if (GetCategoryFromItemType(data.category) == DressUpCategoryType::EyeIris) return data;
        for (const ClothesSlot slot : AttachmentsOf(data.category))
            if (std::ranges::count(data.clothesItems, slot, &ClothesItem::slot) == 0)
                data.clothesItems.push_back({std::string(EMPTY_PICTURE), slot, slot});
        return data;
    }

    void AddPiece(std::vector<ClothesItem>& pieces, const std::string& picture, const std::string& slotName,
                  const Recoloring& colors) {
        const auto slot = Parse<ClothesSlot>(slotName);
        ClothesItem piece{ForBody(picture, "small"), slot, slot, {}, colors};
        // The path differs only if the picture has a mark. The small version is then the general
        // one, and tall and flying pets both get the tall version.
        if (piece.spritePath != picture)
            for (const UnicornCategory body : {UnicornCategory::Tall, UnicornCategory::Flying})
                piece.specificSpritesPath.push_back({body, ForBody(picture, "tall")});
        pieces.push_back(std::move(piece));
    }

    // `slotName` is "slot/attachment", or a single name if the slot and its attachment have the same name.
    void AddPiece(std::vector<ClothesItemFairyGirl>& pieces, const std::string& picture, const std::string& slotName,
                  const Recoloring& colors) {
        // "a/b" gives the slot "a" and the attachment "b". Without a slash, `slash` is npos: the
        // first substr then returns the whole name, and npos + 1 wraps around to 0, so the second
        // does too.
        const size_t slash = slotName.find('/');
        pieces.push_back({picture, Parse<ClothesSlotFairyGirl>(slotName.substr(0, slash)),
                          Parse<ClothesAttachmentFairyGirl>(slotName.substr(slash + 1)), colors});
    }

    void AddHairstyle(const HairstyleText& hair) {
        FieldReader::Step step(reader, NameOf(hair.hairstyle));
        DressUpHairstyleData& data = catalogue.hairstyles.emplace_back();
        data.hairstyle = hair.hairstyle;
        SetIconAndPrice(data, hair.icon, hair.palette, hair.coinsPrice);
    }

    void AddSet(const SetText& set) {
        FieldReader::Step step(reader, NameOf(set.set));
        if (set.items.empty()) reader.Fault("a set needs at least one entry in \"items\"");
        DressUpSetData& data = catalogue.sets.emplace_back();
        data.set = set.set;
        data.icon = {set.icon, Colors(set.palette)};
        for (const UnicornDressUpItem item : set.items) {
            // Only everyday items are searched, so a set can't contain a Christmas item. The set
            // gets a full copy of each item, with its own price and colours, while the set's
            // palette colours just the set's icon.
            const auto found = std::ranges::find(catalogue.defaultDressUps, item, &DressUpData::dressUpItem);
            if (found == catalogue.defaultDressUps.end())
                reader.Fault("\"defaultDressUps\" has no item " + std::string(NameOf(item)));
            data.dressUpItems.push_back(*found);
        }
    }

    // The price alone decides the lock: an item for 50 coins has to be bought, while one for 0 is
    // unlocked from the start.
    void SetIconAndPrice(PricedDressUp& data, const std::string& icon, const std::string& palette, int price) {
        data.icon = {icon, Colors(palette)};
        data.coinsPrice = price;
        data.lockType = price > 0 ? DressUpLockType::Coins : DressUpLockType::Unlocked;
    }

    // Pairs the colours by position. If `drawnIn` is "#ff0000", "#00ff00" and the palette is
    // "#112233", "#445566", then "#FF0000" becomes "#112233" and "#00FF00" becomes "#445566". The
    // lists must therefore have the same length and order. The keys are in upper case, whatever
    // the file uses. An empty name means no recolouring.
    Recoloring Colors(const std::string& paletteName) {
        if (paletteName.empty()) return {};
        const std::vector<std::string>& palette = Named(text.palettes, paletteName, "palette");
        const auto isColor = [](const std::string& color) { return color.size() == 7 && color[0] == '#'; };
        if (palette.size() != text.drawnIn.size() || !std::ranges::all_of(palette, isColor))
            reader.Fault("the palette \"" + paletteName + "\" needs one \"#RRGGBB\" for each colour in \"drawnIn\"");
        Recoloring colors;
        for (size_t i = 0; i < palette.size(); i++) colors[UpperCase(text.drawnIn[i])] = palette[i];
        return colors;
    }

    // Returns a reference into the catalogue's text, so nothing is copied. `what` is used only in
    // the error message.
    template <class T>
    const T& Named(const std::map<std::string, T>& all, const std::string& name, const std::string& what) {
        if (!all.contains(name)) reader.Fault("there is no " + what + " \"" + name + "\"");
        return all.at(name);
    }

    template <class Enum>
    Enum Parse(const std::string& name) {
        const std::optional<Enum> value = ValueOf<Enum>(name);
        // The return below relies on `Fault` leaving this method, since an empty optional has no
        // value to return.
        if (!value) reader.Fault("\"" + name + "\" is no " + std::string(NameOfClass<Enum>()));
        return *value;
    }

    const CatalogueText& text;
    FieldReader& reader;
    DressUpDatabase catalogue;
};

}  // namespace

std::shared_ptr<DressUpDatabase> DressUpDatabase::FromFile(const std::string& path) {
    // Has to stay alive until `Build` returns, because the builder only refers to it.
    const auto text = DataFile<CatalogueText>::FromFile(path);
    FieldReader reader(FieldReader::Mode::Strict, path + ".json");
    return std::make_shared<DressUpDatabase>(CatalogueBuilder(*text, reader).Build());
}

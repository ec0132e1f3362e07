// A tool for artists that shows an image on a figure before the image is added to the catalogue. Add this component
// next to a `Figure`. It logs an error when the scene starts, as a reminder to remove it again.
#include "engine/scene/SceneObject.h"
#include "engine/skeleton/Figure.h"
#include "engine/system/Log.h"
#include "game/styling/Tailor.h"

class AttachmentTest : public Component {
public:
    float addAfterTime = 2;
    std::string templateSkinName = "default", slotToUse, attachmentToUse = "attachment";
    std::shared_ptr<Artwork> spriteToAdd;
    AUTHORED(Component, addAfterTime, templateSkinName, slotToUse, attachmentToUse, spriteToAdd)

protected:
    void OnStart() override {
        Log::Error("ATTACHMENT TEST WORKING");
        if (Get<Figure>()) CallLater(addAfterTime, [this] { Attach(*Get<Figure>()); });
    }

private:
    void Attach(Figure& figure) {
        auto skin = std::make_shared<Skin>("my custom skin");
        if (const auto samples = figure.Data().FindSkin(templateSkinName)) skin->Add(*samples);
        const int slot = figure.Data().Slot(slotToUse);
        Log::Info("Slot name: " + slotToUse + " Slot index: " + std::to_string(slot));
        if (const auto sample = skin->Get(slot, attachmentToUse); sample && spriteToAdd)
            skin->Set(slot, attachmentToUse, sample->Showing(spriteToAdd, nullptr));
        else
            Log::Error("New skin == null");
        Tailor(figure).ApplySkin(std::move(skin));
    }
};

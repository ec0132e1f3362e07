// For artists: tries an image on a figure before it is added to the catalogue. Added next to a `Figure`, it shows the
// image in a slot after a moment. It logs an error at its start, so that nobody forgets it in a scene.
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

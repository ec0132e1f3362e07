/*
 * Carries the room's light over to sprites and figures. Listeners follow `OnUpdateEnvironment`
 * only while they are enabled, and `CatchUp` fetches what they missed. Tinted objects take the
 * colour from `GetItemColor`, while glows become more visible as the fraction rises.
 */
#include "game/world/winter/EnvironmentListeners.h"

#include "engine/scene/Maths.h"
#include "engine/ui/Canvas.h"
#include "game/world/scenery/BackgroundLoader.h"
#include "game/world/scenery/RoomSpotlight.h"
#include "game/world/winter/EnvironmentEffectController.h"

void EnvironmentListener::OnEnable() {
    EnvironmentEffectController::OnUpdateEnvironment->Add(this, &EnvironmentListener::UpdateVisuals);
    // The first time, `OnStart` hasn't run yet and will catch up itself.
    if (hasStarted) CatchUp();
}

void EnvironmentListener::OnDisable() {
    EnvironmentEffectController::OnUpdateEnvironment->Remove(this);
}

void EnvironmentListener::OnStart() {
    hasStarted = true;
    CatchUp();
}

void EnvironmentListener::CatchUp() {
    if (const auto visuals = EnvironmentEffectController::TryUpdateVisuals())
        UpdateVisuals(visuals->type, visuals->fraction);
}

// --- The room

void RoomEnvironmentListener::UpdateVisuals(EnvironmentEffectType type, float fraction) {
    light = EnvironmentEffectController::GetItemColor(type, fraction);
    for (auto& [number, thing] : things)
        if (thing.renderer) thing.tint.Lay(*thing.renderer, light);
    // White has just been laid on everything, so the entries can go. The next evening begins with
    // an empty list and finds all objects anew.
    if (light == WHITE) things.clear();
}

void RoomEnvironmentListener::OnLateUpdate() {
    // In daylight there is nothing to tint, which saves searching the whole scene in each frame.
    if (light == WHITE) return;
    for (Sprite* sprite : Scene::FindAll<Sprite>()) TintIfNew(*sprite);
    for (FigurePicture* figure : Scene::FindAll<FigurePicture>()) TintIfNew(*figure);
}

void RoomEnvironmentListener::TintIfNew(Renderer& renderer) {
    // The entry is made even for an object that is then skipped, so its parents are searched only
    // once per evening. Objects below another listener are skipped because that listener tints
    // them, and they would get the colour twice.
    const auto [entry, isNew] = things.try_emplace(renderer.Number());
    // Don't tint the user interface, lamps, and the background, which has its own evening colours.
    if (!isNew || renderer.GetInParents<Canvas>() || renderer.GetInParents<BackgroundLoader>() ||
        renderer.GetInParents<RoomSpotlight>() || renderer.GetInParents<EnvironmentListener>())
        return;
    entry->second.renderer = &renderer;
    entry->second.tint.Lay(renderer, light);
}

// --- Sprites

void SpriteEnvironmentListener::OnStart() {
    // `CatchUp` changes nothing if there is no current state, so the glow must be hidden first.
    SetGlow(0);
    EnvironmentListener::OnStart();
}

void SpriteEnvironmentListener::UpdateVisuals(EnvironmentEffectType type, float fraction) {
    const Color light = EnvironmentEffectController::GetItemColor(type, fraction);
    tints.resize(spriteRenderers.size());
    for (size_t i = 0; i < tints.size(); i++) tints[i].Lay(*spriteRenderers[i], light);
    SetGlow(fraction);
}

void SpriteEnvironmentListener::SetGlow(float fraction) {
    for (Sprite* glow : glowSprites) glow->SetAlpha(std::clamp(fraction, 0.f, 1.f));
}

void ChristmasGlow::OnCreate() {
    initColor = sr->GetColor();
    // Must follow the line above, because it makes the sprite transparent and the colour from the
    // scene would be lost.
    UpdateVisuals(EnvironmentEffectType::Default, 0);
}

void ChristmasGlow::UpdateVisuals(EnvironmentEffectType type, float fraction) {
    constexpr Color TRANSPARENT_COLOR{1, 1, 1, 0};
    const bool isEvening = type == EnvironmentEffectType::ChristmasSunset;
    sr->SetColor(Maths::Lerp(TRANSPARENT_COLOR, initColor, isEvening ? fraction : 0));
}

// --- Figures

void FigureEnvironmentListener::UpdateVisuals(EnvironmentEffectType type, float fraction) {
    Paint(EnvironmentEffectController::GetItemColor(type, fraction));
}

void FigureEnvironmentListener::ChooseSlots(const std::vector<std::string>& names, bool allOthers) {
    // Removes the tint of the previous selection while its slots are still known.
    Paint(WHITE);
    slots.clear();
    const auto& all = skeleton->Data().slots;
    // With the slots A, B and C and the name B, this selects B, or A and C if `allOthers` is set.
    for (int slot = 0; slot < std::ssize(all); slot++)
        if ((std::ranges::find(names, all[slot].name) == names.end()) == allOthers) slots.emplace_back(slot, Tint());
}

void FigureEnvironmentListener::Paint(Color light) {
    if (slots.empty()) return whole.Lay(*skeleton, light);
    SkeletonPose& pose = skeleton->Pose();
    for (auto& [slot, tint] : slots) pose.SetSlotColor(slot, tint.Over(pose.SlotColor(slot), light));
    skeleton->Refresh();
}

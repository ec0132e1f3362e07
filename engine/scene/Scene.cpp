#include "engine/scene/Scene.h"

#include "engine/scene/Assets.h"
#include "engine/scene/Lives.h"
#include "engine/scene/SceneIndex.h"
#include "engine/scene/TreeReader.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

namespace {

// The list of scenes in content/data/Scenes.json. A scene's number is its index there. Scenes that aren't in the list
// have no number.
struct SceneList : DataFile<SceneList> {
    std::vector<std::string> scenes;
    RECORD(scenes)
};

// A scene that `LoadInBackground` is reading.
struct BackgroundScene {
    std::string name;
    std::unique_ptr<TreeReader> reader;
    std::shared_ptr<SceneLoading> loading;
    int objectsRead = 0;
};

struct State {
    Scene active, survivors;
    std::string name;  // of the active scene
    int number = -1;
    std::string wanted;  // the scene to load at the end of this frame; empty if there is none
    BackgroundScene background;
};
PerRun<State> state;

int NumberOf(std::string_view name) {
    const auto list = Assets::Load<SceneList>("Scenes");
    if (!list) return -1;
    const auto found = std::ranges::find(list->scenes, name);
    return found == list->scenes.end() ? -1 : int(found - list->scenes.begin());
}

std::string FileOf(std::string_view name) {
    return "scenes/" + std::string(name) + ".json";
}

}  // namespace

const std::string& Scene::ActiveName() {
    return state->name;
}
int Scene::ActiveNumber() {
    return state->number;
}

// --- Adding objects

static SceneObject* RootOf(Scene& scene, SceneObject*& root) {
    if (!root) {
        root = Lives::NewObject();
        Lives::Enter(*root, &scene);
        Lives::UpdateShown(*root);
    }
    return root;
}

void Scene::Place(SceneObject& tree, SceneObject* parent, const Vector3* position) {
    tree.Attach(parent ? parent : RootOf(state->active, state->active.root));
    if (tree.parent->scene) Lives::Enter(tree, tree.parent->scene);
    if (position) tree.SetPosition(*position);
    if (!tree.parent->scene) return;  // the object is part of a template, in which no handlers run
    Lives::UpdateShown(tree);
}

void Scene::PlaceAmongSurvivors(SceneObject& tree) {
    tree.Attach(RootOf(state->survivors, state->survivors.root));
    Lives::Enter(tree, &state->survivors);
}

// --- Changing the scene

bool Scene::Exists(std::string_view name) {
    return Assets::Exists(FileOf(name));
}

std::string Scene::NameOf(int number) {
    const auto list = Assets::Load<SceneList>("Scenes");
    return list && number >= 0 && number < int(list->scenes.size()) ? list->scenes[number] : "";
}

void Scene::Load(std::string_view name) {
    if (!Exists(name)) return Log::Error("There is no scene \"" + std::string(name) + "\"");
    state->wanted = name;
    state->background = {};
}

void Scene::Load(int number) {
    const std::string name = NameOf(number);
    if (name.empty()) return Log::Error("There is no scene number " + std::to_string(number));
    Load(name);
}

void Scene::Reload() {
    Load(state->name);
}

std::shared_ptr<SceneLoading> Scene::LoadInBackground(int number) {
    auto loading = std::make_shared<SceneLoading>();
    const std::string wantedBefore = std::exchange(state->wanted, "");
    Load(number);
    const std::string name = std::exchange(state->wanted, "");
    if (name.empty()) {
        state->wanted = wantedBefore;
        return loading;
    }
    try {
        state->background = {name, std::make_unique<TreeReader>(Assets::ReadText(FileOf(name)), FileOf(name)), loading};
    } catch (const ContentError& error) {
        Log::Error(error.what());
    }
    return loading;
}

// Reads only one object per frame, so that the game and its progress bar keep moving while the scene loads.
static void ReadNextObject(BackgroundScene& scene) {
    const int count = scene.reader->ObjectCount();
    if (scene.objectsRead < count) {
        scene.reader->ReadNextObject();
        scene.objectsRead++;
    }
    scene.loading->progress = 0.9f * float(scene.objectsRead) / float(std::max(1, count));
}

void Scene::ChangeIfAsked() {
    try {
        if (!state->wanted.empty()) {
            const std::string name = std::exchange(state->wanted, "");
            return Activate(name, TreeReader::ReadText(Assets::ReadText(FileOf(name)), FileOf(name)));
        }
        BackgroundScene& scene = state->background;
        if (!scene.reader) return;
        ReadNextObject(scene);
        if (scene.objectsRead < scene.reader->ObjectCount() || !scene.loading->mayActivate) return;
        const BackgroundScene ready = std::exchange(scene, {});
        Activate(ready.name, ready.reader->Finish());
        ready.loading->progress = 1;
        ready.loading->done = true;
    } catch (const ContentError& error) {
        state->background = {};
        Log::Error(error.what());
    }
}

void Scene::Build(std::string_view text, std::string name) {
    Activate(std::move(name), TreeReader::ReadText(text, "scene"));
}

// Destroys the open scene and opens the new one. The caller has read the new scene's file into `content` before, so a
// faulty file leaves the old scene open.
void Scene::Activate(std::string name, SceneObject* content) {
    state->active.Empty();
    state->number = NumberOf(name);
    state->name = std::move(name);
    Log::SetScene(state->name);
    OnActiveSceneChanged();
    RootOf(state->active, state->active.root);
    const bool isSingle = !content->components.empty() || !content->name.empty();
    const std::vector<SceneObject*> objects = isSingle ? std::vector{content} : content->children;
    SceneObject& root = *state->active.root;
    root.shownInTree = false;  // delays all `OnCreate` until every object has been added
    for (SceneObject* object : objects) {
        object->Detach();
        object->Attach(&root);
        Lives::Enter(*object, &state->active);
    }
    Lives::UpdateShown(root);
    if (!isSingle) content->DestroyNow();
    OnSceneBuilt();
}

void Scene::Close() {
    state->background = {};
    state->active.Empty();
    state->survivors.Empty();
}

// Keeps `root` until all objects are destroyed. Handlers may still create objects during this; they are added to `root`
// and destroyed, too.
void Scene::Empty() {
    if (root) Lives::End(*root);
    root = nullptr;
}

// --- Finding objects

bool Scene::IsFound(const Component* component, bool hiddenToo) {
    return !component->IsDying() && (hiddenToo || component->Object()->IsShown());
}

SceneObject* Scene::FindByName(std::string_view name) {
    for (SceneObject* object : SceneIndex::ByName(name))
        if (!object->IsDying() && object->IsShown()) return object;
    return nullptr;
}

SceneObject* Scene::FindByPath(std::string_view path) {
    for (const Scene* scene : {&state->active, &state->survivors})
        if (scene->root)
            if (SceneObject* found = scene->root->Child(path)) return found;
    return nullptr;
}

SceneObject* Scene::FindByTag(std::string_view tag) {
    const auto found = FindAllByTag(tag);
    return found.empty() ? nullptr : found.front();
}

std::vector<SceneObject*> Scene::FindAllByTag(std::string_view tag) {
    std::vector<SceneObject*> found;
    for (SceneObject* object : SceneIndex::ByTag(tag))
        if (!object->IsDying() && object->IsShown()) found.push_back(object);
    return found;
}

/*
 * Builds object trees from JSON text in two passes. The first creates the objects, fills in their
 * fields and components, and hangs them below a temporary parent. References can point to objects
 * that come later in the text, so this pass only records them with FindLater; Finish looks them
 * up, hands over the results and then checks for missing fields. The order is thus the
 * constructor, ReadNextObject once for each of ObjectCount, and Finish. The calls of a SceneEvent
 * find their targets through the same searches.
 */
#include "engine/scene/TreeReader.h"

#include <nlohmann/json.hpp>

#include "engine/scene/Assets.h"
#include "engine/scene/Lives.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/Template.h"

namespace {

// The fields of an object itself. Names that begin with a capital letter are components, not fields.
const std::vector<std::string_view> OBJECT_FIELDS = {"name",  "template", "at",    "turn",     "scale",
                                                     "shown", "tags",     "layer", "children", "changes"};

// Returns the error message for a template that can't be loaded.
std::string ProblemOfTemplate(const std::string& path) {
    const bool exists = Assets::Exists("templates/" + path + ".json");
    return (exists ? "there is a fault in the template \"" : "there is no template \"") + path + "\"";
}

}  // namespace

SceneObject* TreeReader::ReadText(std::string_view text, std::string file) {
    TreeReader reader(text, std::move(file));
    for (int i = 0; i < reader.ObjectCount(); i++) reader.ReadNextObject();
    return reader.Finish();
}

TreeReader::TreeReader(std::string_view text, std::string file)
    : FieldReader(Mode::Strict, file), json(std::make_unique<Json>()), top(nullptr) {
    try {
        *json = Json::parse(text, nullptr, true, true);
    } catch (const Json::parse_error& error) {
        Fault(error.what());
    }
    if (!json->is_object()) Expected("an object", *json);
    if (json->contains("objects") && json->size() > 1) Fault("there can be no other field next to \"objects\"");
    // Created after the checks: the destructor doesn't run when a constructor throws, so an object
    // made earlier would be left behind.
    top = Lives::NewObject();
}

TreeReader::~TreeReader() {
    // Finish sets top to null when it hands the tree over. Before that, for example after a fault
    // halfway, the unfinished tree still belongs to the reader.
    if (top) top->DestroyNow();
}

int TreeReader::ObjectCount() const {
    // A text without "objects" is itself the one object. An empty list gives 0, and Finish then
    // returns a parent without children.
    return json->contains("objects") ? int((*json)["objects"].size()) : 1;
}

void TreeReader::ReadNextObject() {
    const Json& object = json->contains("objects") ? (*json)["objects"][next] : *json;
    next++;
    ReadObject(object, top);
}

SceneObject* TreeReader::Finish() {
    // Don't use iterators, since `assign` may add elements to `searches`.
    for (size_t i = 0; i < searches.size(); i++) {
        // A copy, because an assign that calls FindLater can make the vector reallocate while that
        // same function is still running.
        const Search search = searches[i];
        // FindLater stores current as the start of a search, so references that assign itself
        // records start from the same object.
        current = search.from;
        Step step(*this, search.place);
        search.assign(Look(search));
    }
    // Only now do the references have their values; checked earlier, they could look like missing
    // fields.
    for (SceneObject* object : top->children) CheckNeeds(*object);
    SceneObject* result = std::exchange(top, nullptr);
    if (json->contains("objects")) return result;
    // A single object is taken out of the temporary parent before that is destroyed. A list keeps
    // the parent, even if it has just one entry.
    SceneObject* single = result->children.front();
    single->Detach();
    single->parent = nullptr;
    result->DestroyNow();
    return single;
}

// Walks the finished tree, not the JSON, so components that came from a template and aren't
// mentioned in the text are checked too.
void TreeReader::CheckNeeds(SceneObject& object) {
    Step step(*this, object.name);
    for (Component* component : object.components) {
        Step inner(*this, component->Class().name);
        CheckMissingFields(*this, [component](FieldVisitor& visitor) { component->VisitFields(visitor); });
    }
    for (SceneObject* child : object.children) CheckNeeds(*child);
}

void TreeReader::ReadObject(const Json& json, SceneObject* parent) {
    if (!json.is_object()) return Expected("an object", json);
    const auto name = json.find("name");
    Step step(*this, name != json.end() && name->is_string() ? name->get<std::string>() : "(no name)");
    SceneObject* object = nullptr;
    if (json.contains("template")) {
        std::string path;
        FieldTraits<std::string>::Read(path, json["template"], *this);
        const SceneObject* original = Template::Find(path);
        if (!original) Fault(ProblemOfTemplate(path));
        object = original->CopyTree();
    } else {
        object = Lives::NewObject();
    }
    // Attached before its fields are read, so that it is already part of the tree below top if one
    // of them has a fault.
    object->Attach(parent);
    ReadInto(json, *object);
}

void TreeReader::ReadInto(const Json& json, SceneObject& object) {
    // Saved and restored because children and changes lead back to this method with other objects.
    SceneObject* const outer = std::exchange(current, &object);
    for (const auto& [name, value] : json.items())
        if (!std::isupper(name[0]) && std::ranges::find(OBJECT_FIELDS, name) == OBJECT_FIELDS.end())
            Fault("there is no \"" + name + "\" here; there are " + Naming::ListOf(OBJECT_FIELDS));

    // A field that is absent leaves the value as it is, which keeps what came from the template.
    const auto read = [&]<class T>(const char* name, T& value) {
        if (!json.contains(name)) return;
        Step step(*this, name);
        FieldTraits<T>::Read(value, json[name], *this);
    };
    read("name", object.name);
    read("tags", object.tags);
    read("layer", object.layer);
    read("shown", object.shown);
    Vector3 at = object.localPosition;
    read("at", at);
    object.SetLocalPosition(at);
    if (json.contains("turn")) {
        // One number turns around z: 90 gives (0, 0, 90). The angles start from 0, not from those
        // of the template.
        Vector3 angles(0);
        json["turn"].is_number() ? read("turn", angles.z) : read("turn", angles);
        object.SetLocalAngles(angles);
    }
    if (json.contains("scale")) {
        Vector3 scale(1);
        json["scale"].is_number() ? read("scale", scale.x) : read("scale", scale);
        object.SetLocalScale(json["scale"].is_number() ? Vector3(scale.x) : scale);
    }
    for (const auto& [name, value] : json.items())
        if (std::isupper(name[0])) ReadComponent(value, name, object);
    if (json.contains("children"))
        for (const Json& child : json["children"]) ReadObject(child, &object);
    // Comes after the children, so a path can lead to new children as well as to those of the
    // template. A change has the same form as an object and can hold components, children and
    // further changes.
    if (json.contains("changes")) {
        for (const auto& [path, change] : json["changes"].items()) {
            Step step(*this, path);
            SceneObject* changed = object.Child(path);
            if (!changed) Fault("the template has no such object");
            ReadInto(change, *changed);
        }
    }
    current = outer;
}

// `json` is one component, or a list of components of the same class. Components that the object already has from its
// template are changed, the others are added.
void TreeReader::ReadComponent(const Json& json, std::string_view kindName, SceneObject& object) {
    Step step(*this, kindName);
    const ComponentClass* kind = ComponentClass::Find(kindName);
    if (!kind) Fault("there is no component of this name; is AUTHORED missing in its class?");
    if (!kind->make) Fault("this class is abstract; only classes that derive from it can be used");
    const Json list = json.is_array() ? json : Json::array({json});
    // Matched by position and exact class. If the template has two and the list three, the first
    // two are changed and the third is added; a list of one leaves the second as it is.
    std::vector<Component*> present;
    for (Component* component : object.components)
        if (component->kind == kind) present.push_back(component);
    for (size_t i = 0; i < list.size(); i++) {
        Component* component = i < present.size() ? present[i] : Lives::NewComponent(object, *kind);
        ReadFields(list[i], *this, [&](FieldVisitor& visitor) { component->VisitFields(visitor); });
    }
}

void TreeReader::FindLater(std::string path, Assign assign) {
    std::string place = Place();
    // Drops the first part of the place, so "a > b > c" is kept as "b > c". Finish puts the rest
    // back as one step.
    searches.push_back(
        {place.substr(std::min(place.size(), place.find(" > ") + 3)), std::move(path), current, std::move(assign)});
}

// Finds the object to which a path in the file refers. Searches the children of the referring object first, then those
// of its parent, and so on, so the nearest object with this path is found.
SceneObject* TreeReader::Look(const Search& search) const {
    if (search.path.empty()) return nullptr;
    if (search.path == ".") return search.from;
    if (search.path[0] == '@') {
        SceneObject* found = Template::Find(search.path.substr(1));
        if (!found) Fault(ProblemOfTemplate(search.path.substr(1)));
        return found;
    }
    std::string_view path = search.path;
    SceneObject* outward = search.from;
    // Each "../" moves the start up one parent, so "../Door" skips the children of the referring
    // object. Going beyond the root leaves outward null, and the search ends in the fault below.
    for (; path.starts_with("../") && outward; path.remove_prefix(3)) outward = outward->parent;
    // The last stop is top, the parent of all top-level objects. Through it they can refer to each
    // other, which is why Finish removes it only after the searches.
    for (SceneObject* object = outward; object; object = object->parent)
        if (SceneObject* found = object->Child(path)) return found;
    Fault("there is no object \"" + search.path + "\" from here outwards");
    return nullptr;
}

// --- Reading references

void ReadReference(const Json& json, FieldReader& reader, std::string_view expected,
                   const std::function<bool(SceneObject*)>& assign) {
    auto* tree = dynamic_cast<TreeReader*>(&reader);
    if (!tree) return reader.Fault("only scene and template files can contain references");
    std::string path;
    if (!JsonValue::ReadText(json, path)) return reader.Expected("the path of an object", json);
    // The search outlives this call, so everything is captured by value. The text of expected is
    // only a view: its characters must exist until Finish, as those of a literal do.
    tree->FindLater(path, [=](SceneObject* target) {
        if (!assign(target)) tree->Fault("\"" + path + "\" has no " + std::string(expected));
    });
}

void WriteReference(Referable* target, Json& json) {
    const auto* component = dynamic_cast<const Component*>(target);
    const SceneObject* object = component ? component->Object() : dynamic_cast<const SceneObject*>(target);
    json = object ? object->Path() : "";
}

// --- Events in scene files

void SceneEvent::operator()() {
    const auto snapshot = calls;
    for (const AuthoredCall& call : snapshot) {
        if (!call.target) continue;
        // Each call has its own try, so one that throws stops neither the others nor the handlers
        // of the base class.
        try {
            call.call->Call(*call.target);
        } catch (...) {
            LogHandlerException("a call that a scene file has set");
        }
    }
    Event<>::operator()();
}

namespace {

// Collects every name it is shown, for the error message, and keeps the count and bind of the
// wanted one.
struct OperationSearch final : OperationVisitor {
    explicit OperationSearch(std::string_view wanted) : wanted(wanted) {}
    void Operation(std::string_view name, int count, const Bind& found) override {
        known += (known.empty() ? "" : ", ") + std::string(name);
        if (name != wanted) return;
        constants = count;
        bind = found;
    }
    std::string_view wanted;
    std::string known;
    int constants = 0;
    Bind bind;
};

// "Door.Open" looks for Open only in components of the class Door. "Open" alone asks the object
// first, then its components in order, and the first that has it wins. The returned search holds a
// view into text, which must live at least as long.
std::pair<Referable*, OperationSearch> FindOperation(SceneObject& object, std::string_view text) {
    const size_t dot = text.find('.');
    const std::string_view kind = dot == text.npos ? "" : text.substr(0, dot);
    OperationSearch search(dot == text.npos ? text : text.substr(dot + 1));
    if (kind.empty()) object.VisitOperations(search);
    Referable* target = search.bind ? &object : nullptr;
    for (Component* component : object.Components()) {
        if (target || (!kind.empty() && component->Class().name != kind)) continue;
        component->VisitOperations(search);
        if (search.bind) target = component;
    }
    return {target, std::move(search)};
}

}  // namespace

void FieldTraits<SceneEvent>::Read(SceneEvent& event, const Json& json, FieldReader& reader) {
    if (!json.is_array()) return reader.Expected("a list of calls", json);
    event.calls.clear();
    // The final size is set at once, because the calls are filled in by index later, when Finish
    // resolves the targets.
    event.calls.resize(json.size());
    for (size_t i = 0; i < json.size(); i++) {
        FieldReader::Step step(reader, std::to_string(i));
        std::string call;
        const Json& entry = json[i];
        if (!entry.is_object() || !entry.contains("target") || !entry.contains("call") ||
            !JsonValue::ReadText(entry["call"], call) || entry.size() != 2u + entry.contains("with"))
            return reader.Expected("{\"target\": …, \"call\": …} and perhaps \"with\"", entry);
        // Runs in Finish, when all components exist. The entry is captured as a copy, but event by
        // reference, so the event must not move until then.
        ReadReference(entry["target"], reader, "SceneObject", [=, &event, &reader](SceneObject* object) {
            if (!object) reader.Fault("a call needs a target");
            auto [target, search] = FindOperation(*object, call);
            if (!target) reader.Fault("there is no operation \"" + call + "\"; there are " + search.known);
            if (search.constants != int(entry.contains("with")))
                reader.Fault("\"" + call + "\" takes " + (search.constants ? "a constant" : "no constant"));
            event.calls[i] = {target, search.bind(search.constants ? &entry["with"] : nullptr, reader)};
            return true;
        });
    }
}

void FieldTraits<SceneEvent>::Write(const SceneEvent& event, Json& json) {
    json = Json::array();
    for (const auto& call : event.calls) {
        Json target;
        WriteReference(call.target, target);
        json.push_back(target);
    }
}

// Each call is replaced by the one that Redirected returns, not changed in place. The slots that
// Read made must have been filled before.
void FieldTraits<SceneEvent>::Redirect(SceneEvent& event, const Redirection& redirection) {
    for (auto& call : event.calls) {
        if (call.target) call.target = redirection(call.target);
        call.call = call.call->Redirected(redirection);
    }
}

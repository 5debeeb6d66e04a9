#include "engine/scenes/Scenes.h"

#include "engine/fields/DataError.h"
#include "engine/platform/Log.h"
#include "engine/scenes/Content.h"
#include "engine/scenes/SceneFile.h"

namespace engine {

Object* Scenes::Read(std::string_view name) {
    auto& content = world.Get<Content>();
    std::string address = "scenes/" + std::string(name);
    Object& scene = world.TemplateShelf().AddChild(std::string(name));
    try {
        std::string text = content.ReadText(address);
        SceneFile::Read(text, content.PathOf(address)->string(), scene);
        return &scene;
    } catch (const DataError& error) {
        LogError(error.what());
        scene.DestroyNow();
        return nullptr;
    }
}

Object& Scenes::Enter(Object& read) {
    Object& scene = world.TakeScene(read);
    loaded(scene.name);
    return scene;
}

bool Scenes::Load(std::string_view name) {
    Ref<Object> read = Read(name);
    if (!read) return false;
    world.ReplaceScenes([this, read] { Enter(*read); });
    return true;
}

Object* Scenes::LoadBeside(std::string_view name) {
    Object* read = Read(name);
    return read ? &Enter(*read) : nullptr;
}

} // namespace engine

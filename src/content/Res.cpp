#include "content/Res.h"

#include "engine/core/App.h"
#include "engine/scene/Templates.h"
#include "frame/GDebug.h"

namespace Nuvo {

Task<Ref<Node>> Res::InstantiateTask(std::string assetsPath, Ref<Node> parent, bool isLocal) {
    auto copy =
        engine::The<engine::Templates>().Instantiate(assetsPath, *parent, ZQ::TemplatePaths::ClassOf(assetsPath));
    if (!copy)
        GDebug::Fatal.LogFormat("Instantiate に必要なリソースが読み込めませんでした AssetsPath : {0}", assetsPath);
    co_return copy;
}

Task<Ref<Node>> Res::InstantiateTask(const engine::ComponentClass* type, Ref<Node> parent) {
    return InstantiateTask(ZQ::TemplatePaths::GetPath(*type), parent, ZQ::TemplatePaths::IsLocal(*type));
}

}  // namespace Nuvo

/*
 * Gives the held amount of a resource by way of ResUtility, and keeps an icon getter that only
 * logs warnings and returns null.
 */
#include "content/ZQResource.h"

#include "content/ResUtility.h"
#include "frame/log/GDebug.h"

namespace ZQ {

int ZQResource::HaveAmount() const {
    switch (type) {
        case EResourceType::Goods:
        case EResourceType::Material:
        case EResourceType::Recipe:
            return ResUtility::GetHaveAmount(type, id);
        default:
            GDebug::Warning.LogFormat("HaveAmount() logic not available for type: {0}", engine::NameOf(type));
            // Here 0 means that the type is not covered, diamonds and coins included, not that the
            // player has none.
            return 0;
    }
}

engine::SpritePtr ZQResource::Icon200() const {
    GDebug::Warning.Log("ZQResource.Icon200() is deprecated. Please refactor to use ResIcon");
    if (type != EResourceType::Goods && type != EResourceType::Material)
        GDebug::Warning.LogFormat("No icon logic implemented for resource type: {0}", engine::NameOf(type));
    return nullptr;
}

}  // namespace ZQ

/*
 * Shows any resource by handing it to a child icon that fits its kind. Set stores the data, hides
 * the child shown before, and lets ShowKind choose the next; the choice ends in the template Show,
 * which copies the options and fills the child. Children stay in iconDic under their class name
 * and are used again, while activeGo marks the one on display. The selection mark, the outline and
 * the finish effect are nodes of this class, not of the child.
 */
#include "ui/resources/ResIcon.h"

#include "content/ImagePathFactory.h"
#include "content/ResName.h"
#include "engine/core/App.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "ui/Hooks.h"
#include "ui/touch/PressWidgets.h"

namespace ZQ {

DESCRIBE_LAYOUT(ResIcon, Nuvo::UI::UIComponent,
                FIELDS(m_IconParent, m_SelectedIcon, m_OutLine, finishEffectAnim, m_DebugTxt), ACTIONS(OnClick))

namespace {
// One table for all ResIcons, filled by AddKind and keyed by the number of the type. Adding a type
// again replaces its entry.
struct IconKinds {
    std::map<int, std::function<void(ResIcon&)>> kinds;
};

using Nuvo::StringUtility::IsBlank;

// Until a feature brings its own icon for a kind, the picture alone.
std::string PictureOf(EResourceType type, int id) {
    switch (type) {
        case EResourceType::IllustCard:
            return ImagePathFactory::IllustCardIcon(id);
        case EResourceType::MagicCard:
            return ImagePathFactory::MagicCardIcon(id);
        case EResourceType::Material:
            return ImagePathFactory::MaterialIcon(id);
        case EResourceType::Recipe:
            return ImagePathFactory::RecipeIcon(id);
        case EResourceType::CostumeTicket:
            return ImagePathFactory::GetClothingTicketIconPath(id);
        case EResourceType::GachaTicket:
            return ImagePathFactory::GetGachaTicketIconPath(id);
        case EResourceType::Story:
            return ImagePathFactory::StoryIcon(id);
        case EResourceType::EventItem:
            return ImagePathFactory::EventItemIcon(id);
        default:
            return {};
    }
}
}  // namespace

std::map<int, std::function<void(ResIcon&)>>& ResIcon::Kinds() { return engine::The<IconKinds>().kinds; }

Ref<ResIcon> ResIcon::Create(Ref<Node> parent) {
    auto icon = Nuvo::Res::Instantiate<ResIcon>(parent);
    // Callers must expect null when the template could not be made.
    if (!icon) return nullptr;
    icon->rectTransform().SetAnchoredPosition({});
    icon->node->SetActive(true);
    return icon;
}

void ResIcon::Set(Data iconData) {
    // Null is stored too, so OnClick and SetIdTxt test for it. The child shown before then stays
    // on display.
    data = std::move(iconData);
    if (!data) {
        GDebug::Error.Log("Null Object Error. ResIcon.Set(null)!!");
        return;
    }
    if (m_SelectedIcon) m_SelectedIcon->SetActive(data->Param.IsSelected);
    if (const auto press = node->Get<TapScaleAnim>()) press->SetEnabled(bool(data->Param.callBack));
    // Comes before ShowKind, which may find nothing to show; the old picture must not remain for
    // the new data.
    GoActive(false);
    ShowFinishEffect();
    ShowKind();
    // Read only after ShowKind, as the outline depends on the child just chosen. With no child it
    // is switched off.
    const auto icon = activeGo ? activeGo->Get<IconBase>() : nullptr;
    if (m_OutLine) m_OutLine->SetActive(icon && icon->CanSetMaterial() && data->Param.IsOutLine);
}

void ResIcon::ShowKind() {
    // The data's own path wins over an added kind, and an added kind wins over PictureOf.
    if (!IsBlank(data->iconPath)) return ShowPicture({data->iconPath, data->amount});
    const auto kind = Kinds().find(int(data->mType));
    if (kind != Kinds().end()) return kind->second(*this);
    AnyIconData picture(PictureOf(data->mType, data->mId), data->amount);
    // A type with neither an added icon nor a picture here shows no child at all.
    if (picture.iconPath.empty()) return;
    picture.framePath = IconUtility::FramePath(data->mType, data->mId);
    ShowPicture(std::move(picture));
}

void ResIcon::CopyParam(BaseResIconParam& to, bool isWhole) const {
    const auto& from = data->Param;
    to.IsAmount = from.IsAmount && data->mType != EResourceType::Story;  // nobody has two of a story
    to.IsFrame = from.IsFrame;
    to.IsDisable = from.IsDisable;
    // Otherwise the child's callBack stays empty, so its own OnClick does nothing and the tap is
    // left to ResIcon::OnClick.
    if (!isWhole) return;
    to.IsFinish = from.IsFinish;
    to.callBack = from.callBack;
}

void ResIcon::OnClick() {
    if (!data || data->Param.IsDisable) return;
    const auto call = data->Param.callBack;  // it may bind the icon anew
    if (!call) return;
    engine::The<UiHooks>().playSound("se_common_positive");
    call();
}

void ResIcon::SetFinishEffect(bool on) {
    if (finishEffectAnim) finishEffectAnim->SetActive(on);
}

Ref<IconBase> ResIcon::Keep(const std::string& name, Ref<IconBase> icon) {
    // Nothing is kept after a failure, so the next request tries to make the icon again.
    if (!icon) {
        GDebug::Error.LogFormat("Not Instantiate `{0}`", name);
        return nullptr;
    }
    icon->node->name = name;
    icon->rectTransform().SetAnchoredPosition({});
    icon->node->SetLocalScale({1, 1, 1});
    icon->node->SetActive(true);
    // The name is the class name that GetIcon looks for, which gives at most one child per class.
    return iconDic[name] = icon;
}

void ResIcon::CleanIcons() {
    for (auto& [name, icon] : iconDic)
        if (icon) icon->node->Destroy();
    iconDic.clear();
    // The node it pointed to has just been destroyed, so GoActive must not touch it again.
    activeGo = nullptr;
}

void ResIcon::GoActive(bool isActive) {
    if (!activeGo) return;
    activeGo->SetActive(isActive);
    // Once hidden, the node is forgotten, and GoActive(true) has no effect until ShowIcon sets
    // another.
    if (!isActive) activeGo = nullptr;
}

void ResIcon::SetActivateDebugText() {
    if (m_DebugTxt) m_DebugTxt->node->SetActive(true);
}

void ResIcon::SetIdTxt() {
    if (!m_DebugTxt) return;
    m_DebugTxt->text = data ? engine::Format("{0}\n{1}\n{2}", engine::NameOf(data->mType), data->mId,
                                             ResName::Get(data->mType, data->mId, 1))
                            : "Data == null";
}

}  // namespace ZQ

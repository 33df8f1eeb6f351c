// Shows any resource: it picks the icon that fits the kind, and keeps it for the next time.
//
//     auto icon = ResIcon::Create(parent);
//     icon->Set(std::make_shared<ResIconData>(EResourceType::Goods, id, 3));
#pragma once
#include "ui/resources/ItemIcons.h"

namespace ZQ {

struct ResIconParam : BaseResIconParam {
    bool IsOutLine = false;
};

// Which resource, and how it is shown. Whoever changes the options of a shown one calls Refresh; a new callBack counts
// at once.
struct ResIconData {
    ResIconData(EResourceType type, int id, int amount) { Init(type, id, amount); }
    ResIconData(int type, int id, int amount) : ResIconData(EResourceType(type), id, amount) {}
    ResIconData(std::string path, int amount) : amount(amount), iconPath(std::move(path)) {}
    void Init(EResourceType type, int id, int newAmount) { mType = type, mId = id, amount = newAmount; }

    EResourceType mType = EResourceType::Error;
    int mId = 0, amount = 0;
    std::int64_t createAt = 0;
    std::string iconPath;  // this picture in place of the kind's
    ResIconParam Param;
};

class ResIcon final : public Nuvo::UI::UIComponent {
  public:
    using Data = std::shared_ptr<ResIconData>;
    // Each feature brings the icons of its own kinds. An icon has a class Data, made of id and amount, with the options
    // Param, and a Set that takes it.
    //
    //     ResIcon::AddKind<MaterialIcon>(EResourceType::Material, true);
    //
    // `isWhole`: it also gets the tap and the finish effect.
    template <class TIcon>
    static void AddKind(EResourceType type, bool isWhole = false) {
        Kinds()[int(type)] = [isWhole](ResIcon& icon) {
            typename TIcon::Data child(icon.data->mId, icon.data->amount);
            icon.Show<TIcon>(std::move(child), isWhole);
        };
    }

    static Ref<ResIcon> Create(Ref<Node> parent);
    void Set(Data iconData);
    void Refresh() { Set(data); }
    const Data& Shown() const { return data; }
    void OnClick();

    void ShowFinishEffect() { SetFinishEffect(data && data->Param.IsFinish); }
    void HideFinishEffect() { SetFinishEffect(false); }
    // Destroys the icons that are kept.
    void CleanIcons();
    // Shows the icon again, or hides and forgets it.
    void GoActive(bool isActive);

    void SetActivateDebugText();
    void SetIdTxt();

    // ---- one icon of a class, made when it is first needed ----
    template <class TIcon>
    Ref<TIcon> ShowIcon() {
        auto icon = CreateIcon<TIcon>();
        if (!icon) return nullptr;
        GoActive(false);
        activeGo = icon->node;
        GoActive(true);
        return icon;
    }
    template <class TIcon>
    Ref<TIcon> CreateIcon() {
        const std::string name = TIcon::Describe().name;
        if (auto icon = GetIcon<TIcon>()) {
            icon->node->SetActive(true);
            return icon;
        }
        return dynamic_cast<TIcon*>(Keep(name, Nuvo::Res::Instantiate<TIcon>(m_IconParent)).Get());
    }
    template <class TIcon>
    Ref<TIcon> GetIcon() const {
        auto found = iconDic.find(TIcon::Describe().name);
        return found != iconDic.end() ? dynamic_cast<TIcon*>(found->second.Get()) : nullptr;
    }
    DESCRIBED

  private:
    static std::map<int, std::function<void(ResIcon&)>>& Kinds();
    template <class TIcon, class TData>
    void Show(TData child, bool isWhole) {
        auto icon = ShowIcon<TIcon>();
        if (!icon) return;
        CopyParam(child.Param, isWhole);
        icon->Set(std::move(child));
    }
    void ShowPicture(AnyIconData picture) { Show<AnyIcon>(std::move(picture), false); }
    void ShowKind();
    void CopyParam(BaseResIconParam& to, bool isWhole) const;
    void SetFinishEffect(bool on);
    Ref<IconBase> Keep(const std::string& name, Ref<IconBase> icon);

    Data data;
    std::map<std::string, Ref<IconBase>> iconDic;
    Ref<Node> activeGo;
    Ref<Node> m_IconParent, m_SelectedIcon, m_OutLine, finishEffectAnim;
    Ref<engine::Label> m_DebugTxt;
};

}  // namespace ZQ

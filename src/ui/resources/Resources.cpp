/*
 * Ties the resource icons and dialogs to their templates and to the rest of the UI.
 * RegisterResources adds the component types, template paths and icon kinds, and sets the hook for
 * item details. GiveIconsTheItemFace works separately: it wraps the reader of template files, so
 * that icon classes without a file of their own get a common one.
 */
#include "ui/resources/Resources.h"

#include "content/ResName.h"
#include "content/TemplatePaths.h"
#include "engine/scene/Templates.h"
#include "ui/Hooks.h"
#include "ui/resources/EvoCardEffPanel.h"
#include "ui/resources/EvoCardManager.h"
#include "ui/resources/GetPlayerTitleManager.h"
#include "ui/resources/ResDetailIcon.h"
#include "ui/resources/RewardDialog.h"
#include "ui/resources/SeriesIcon.h"
#include "ui/resources/SpendDialogs.h"
#include "ui/resources/UseDiamondDialog.h"

namespace ZQ {

// An icon needs its path to be instantiated, and a kind as well if ResIcon is to pick it. ExpIcon
// has a path but no kind here.
static void RegisterIcons() {
    TemplatePaths::Add<ResIcon>("Common/Icon/ResIcon");
    TemplatePaths::Add<AnyIcon>("Common/Icon/AnyIcon");
    TemplatePaths::Add<GoodsIcon>("Common/Icon/GoodsIcon");
    TemplatePaths::Add<EffectIcon>("Common/Icon/EffectIcon");
    TemplatePaths::Add<DiaIcon>("Common/Icon/DiaIcon");
    TemplatePaths::Add<CoinIcon>("Common/Icon/CoinIcon");
    TemplatePaths::Add<ExpIcon>("Common/Icon/ExpIcon");
    TemplatePaths::Add<SeriesIcon>("Common/Icon/SeriesIcon");
    TemplatePaths::Add<ResDetailIcon>("Common/ResDetailIcon");
    // Only goods are added as whole here, so GoodsIcon also gets the callback and the finish
    // option; the three kinds below do not.
    ResIcon::AddKind<GoodsIcon>(EResourceType::Goods, true);
    ResIcon::AddKind<EffectIcon>(EResourceType::Effect);
    ResIcon::AddKind<DiaIcon>(EResourceType::Diamond);
    ResIcon::AddKind<CoinIcon>(EResourceType::Coin);
}

// These need only a path, since they are opened by class and not chosen by a resource type.
static void RegisterDialogs() {
    TemplatePaths::Add<RewardDialog>("Common/RewardDialog");
    TemplatePaths::Add<EvoCardEffPanel>("Common/EvoCardEffectPanel");
    TemplatePaths::Add<UseDiamondDialog>("Common/UseDiamondDialog");
    TemplatePaths::Add<UseDialog::UseDiaDialog>("Common/UseDialog/UseDiaDialog");
    TemplatePaths::Add<UseDialog::UseCoolDownDialog>("Common/UseDialog/UseCoolDownDialog");
    TemplatePaths::Add<UseDialog::UseResDialog>("Common/UseDialog/UseResDialog");
    TemplatePaths::Add<UseDialog::UseEventItemDialog>("Common/UseDialog/UseEventItemDialog");
    TemplatePaths::Add<UsedField::DiaUsedField>("Common/UsedField/DiaUsedField");
    TemplatePaths::Add<UsedField::CoolDownUsedField>("Common/UsedField/CoolDownUsedField");
    TemplatePaths::Add<UsedField::ResUsedField>("Common/UsedField/ResUsedField");
    TemplatePaths::Add<UsedField::BoxAddCapacityField>("Common/UsedField/BoxAddCapacityField");
    TemplatePaths::Add<UsedField::CoinUsedField>("Common/UsedField/CoinUsedField");
    TemplatePaths::Add<UsedField::EventItemUsedField>("Common/UsedField/EventItemUsedField");
    TemplatePaths::Add<GetDialog::GetResDialog>("Common/GetResDialog");
    TemplatePaths::Add<GotField::ResGotField>("Common/ResGotField");
}

static bool IsIcon(const engine::ComponentClass& type) {
    // Climbs from the class to its bases and compares addresses, not names. GoodsIcon reaches
    // IconBase, while ResIcon, which derives from UIComponent, does not.
    for (auto* description = &type.describe(); description; description = description->base)
        if (description == &IconBase::Describe()) return true;
    return false;
}

void GiveIconsTheItemFace() {
    auto& read = engine::The<engine::Templates>().read;
    // The earlier reader is copied into the new one. Reached through the reference instead, read
    // would by then be this very function and would call itself without end.
    read = [written = read](const std::string& path) -> engine::FileContent {
        auto file = written(path);
        // The class is looked up only when the file is missing, so a written template wins. This
        // happens at each read, so paths added after the wrapping count too.
        const auto* type =
            file.state == engine::FileState::Missing ? TemplatePaths::ClassOf(path + ".prefab") : nullptr;
        if (!type || !IsIcon(*type)) return file;
        // Makes a small template in memory: it builds on ItemFace and adds the class by its name,
        // with no fields set.
        return {engine::FileState::There,
                R"({"template": "Prefabs/Common/Icon/ItemFace", ")" + std::string(type->describe().name) + R"(": {}})"};
    };
}

void RegisterResources() {
    engine::The<engine::ComponentTypes>().Add<EvoCardManager, GetPlayerTitleManager>();
    RegisterIcons();
    RegisterDialogs();
    // ResDetailIcon::OnClick calls this hook. It opens a dialog with name and description only,
    // unlike ItemCard, which adds the icon and the amount held.
    engine::The<UiHooks>().openItemDetail = [](EResourceType type, int id) {
        DialogController::Show(ResName::Get(type, id), ResDescription::Get(type, id));
    };
}

}  // namespace ZQ

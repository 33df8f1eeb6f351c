/*
 * Signs the player in, loads the sample layout and lets the menu's buttons open dialogs by their
 * kind. A button's command carries the number of a ZQDialog; Create picks the class for it, and
 * kinds without a case of their own end in a question with two answers. The answers and the
 * layout's own commands write to the one reactive `speech`, which STRING hands to the menu as its
 * live line. The texts come from the current layout engine, so they are read only once Enter has
 * loaded the layout.
 */
#include "debug/layouts/LayoutGallery.h"

#include "engine/scene/ComponentTypes.h"
#include "frame/Variables.h"
#include "frame/time/GameTime.h"
#include "layoutui/dialogs/GameLayout.h"
#include "layoutui/dialogs/Notices.h"
#include "layoutui/dialogs/ZQDialog_Common.h"
#include "layoutui/dialogs/ZQDialog_DressChange.h"
#include "layoutui/dialogs/ZQDialog_MakeMaterials.h"
#include "layoutui/dialogs/ZQDialog_Production.h"
#include "master/MasterDataManage.h"
#include "protocol/UserService.h"
#include "protocol/requests/SignIn.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Demo {

using namespace OrvelUI;

DESCRIBE_LAYOUT(LayoutGallery, Component, FIELDS(), ACTIONS())

namespace {

// The string id by which the menu asks for the changing line; with another id, STRING takes the
// parameter as the number of a text.
constexpr Uint SpeechId = 1;
// The document's strings: below these, the name of each kind of dialog.
enum Line : Uint { Greeting = 22, Question, Yes, No, AfterYes, AfterNo, Tickled };

// Looks in the engine that is current at the moment of the call, so the layout must be loaded
// first.
const std::string& Say(Uint line) { return LayoutEngine::Current().StringFromId(line); }

// The remainder keeps each parameter within four styles: 6 gives style 2, as does 2 itself.
auto LookOf(Uint kind) { return ZQDialogButtonDescription::Of(ZQDialogButtonStyle(kind % 4)); }

// One dish that takes an hour more, and one that is done.
std::vector<ProductionInfo> SampleDishes() {
    // The master data must hold at least two cooking recipes, for both are taken by position.
    const auto recipes = MasterDataManage::GetList<MRecipe>(
        [](const MRecipe& row) { return row.category == EProductionCategory::Cooking; });
    const auto now = GameEngine::GameTime::Timestamp();
    // Both times are set against the same `now`: 3600 seconds ahead is still cooking, one second
    // back is already done.
    return {{.Id = 1, .MRecipeId = recipes.at(0)->id, .CompleteAt = now + 3600},
            {.Id = 2, .MRecipeId = recipes.at(1)->id, .CompleteAt = now - 1}};
}

}  // namespace

void LayoutGallery::Register() { engine::The<engine::ComponentTypes>().Add<LayoutGallery>(); }

void LayoutGallery::OnStart() {
    PanelController::Init();
    PanelController::Clean(true);
    UserService::Instance().Init();
    Go(Enter());
}

void LayoutGallery::OnUpdate() { VARIABLES::UpdateFPS(); }

void LayoutGallery::OnDestroy() { LayoutEngine::Unload(); }

Task<> LayoutGallery::Enter() {
    // Without a sign-in nothing further is set up: no layout is loaded and no menu opens.
    if (!co_await API::SignInWithoutTitle()) co_return;
    ProductionService::Instance().Init();
    const auto layouts = co_await LoadGameLayout();
    VARIABLES::Check();
    // The greeting is in place before the panels open, so the menu does not start with an empty
    // line.
    speech->Set(Say(Greeting));
    // This is the gallery's own command, which the menu reaches through COMMAND(). The parameter
    // is cast unchecked, since Create has an answer for unknown kinds.
    command.Connect(*this, [this](IOrvelUICommand cmd) { Go(Create(ZQDialog(cmd.Param))->Open()); });
    layouts->Command.Connect(*this, [this](IOrvelUICommand) { speech->Set(Say(Tickled)); });
    layouts->Monitor().OnActivate.Connect(*this,
                                          [](Ref<OrvelUI_Item> item) { VARIABLES::ActivatedObject(item->node->name); });
    co_await layouts->OpenPanel("HEADER");
    // Passing this component makes it the menu's agent, which answers for its strings, sprites,
    // styles and command. HEADER is opened without one.
    co_await layouts->OpenPanel("MENU", CoordSpace::Screen(), {}, 0, Ref(*this));
}

// ---- the menu's values ----

Reactive<std::string> LayoutGallery::STRING(Uint id, Uint param) {
    // The speech line is handed out itself, so a later Set can reach the menu; the other texts
    // each get a value of their own that nothing here changes.
    return id == SpeechId ? speech : MakeReactive(Say(param));
}

Reactive<SpritePtr> LayoutGallery::SPRITE(Uint, Uint param) { return MakeReactive(LookOf(param)->ButtonAtlas()); }

Reactive<TextStylePtr> LayoutGallery::STYLE(Uint, Uint param) { return MakeReactive<TextStylePtr>(LookOf(param)); }

// ---- the dialogs ----

Ref<OrvelUI_Dialog> LayoutGallery::Create(ZQDialog kind) {
    auto& layouts = LayoutEngine::Current();
    switch (kind) {
        case ZQDialog::CALIBRATION:
            return layouts.CreateDialog<ZQDialog_Calibration>(kind);
        case ZQDialog::LOGIN_BONUS:
            return layouts.CreateDialog<ZQDialog_LoginBonus>(kind);
        case ZQDialog::DRESS_CHANGE:
            return layouts.CreateDialog<ZQDialog_DressChange>(kind);
        case ZQDialog::FURNITURE_MATERIALS:
        case ZQDialog::COOKING_MATERIALS:
        case ZQDialog::CLOTHING_MATERIALS:
            return layouts.CreateDialog<ZQDialog_MakeMaterials>(kind);
        case ZQDialog::ITEM_DETAIL: {
            const auto dialog = layouts.CreateDialog<ZQDialog_ItemDetail>(kind);
            // The first row of the goods serves as the sample, so that table must not be empty.
            dialog->SetItem(*MasterDataManage::GetList<MGoods>().begin());
            return dialog;
        }
        case ZQDialog::COOKING:
        case ZQDialog::FURNITURE: {
            const auto dialog = layouts.CreateDialog<ZQDialog_Production>(kind);
            // Only cooking is given sample dishes; furniture opens with no production set here.
            if (kind == ZQDialog::COOKING) dialog->SetActiveProduction(SampleDishes());
            return dialog;
        }
        default:
            return CreateQuestion();
    }
}

Ref<OrvelUI_Dialog> LayoutGallery::CreateQuestion() {
    // Builds the action of a button. It holds its own handle to `speech` and not the gallery, and
    // looks the text up only when it is pressed.
    const auto answer = [this](Line line) { return [said = speech, line] { said->Set(Say(line)); }; };
    return LayoutEngine::Current()
        .CreateDialog<ZQDialog_Common>(ZQDialog::COMMON)
        ->AddTitle(Say(Uint(ZQDialog::COMMON)))
        .SetMessage(Say(Question))
        .AddButton(Say(No), ZQDialogButtonStyle::Gray, answer(AfterNo), ZQDialogButtonLocation::Left)
        .AddButton(Say(Yes), ZQDialogButtonStyle::Pink, answer(AfterYes), ZQDialogButtonLocation::Right);
}

}  // namespace ZQ::Demo

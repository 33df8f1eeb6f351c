/*
 * Ties the card screens to the hub, the jumps and the badges without those having to know the card
 * classes. A type is entered either with the path of its template or by type alone, and none
 * stands in both lists. The lambdas stored here run later, when a button is pressed or a jump is
 * followed, so nothing is opened during registration. RegisterCards is the single way in and runs
 * the parts in turn.
 */
#include "cards/Register.h"

#include "cards/album/IllustCardAlbumPanel.h"
#include "cards/album/IllustCardAlbumSortBtn.h"
#include "cards/decks/AutoDeckSetDialogPanel.h"
#include "cards/decks/DeckCardDialog.h"
#include "cards/decks/DeckDataController.h"
#include "cards/decks/DeckEffect.h"
#include "cards/decks/DeckEffectDetailDlg.h"
#include "cards/decks/DeckIllustrationPanel.h"
#include "cards/decks/DeckIllustrationPanelCell.h"
#include "cards/decks/DeckPanel.h"
#include "cards/divination/CardService.h"
#include "cards/divination/DivinationEntry.h"
#include "cards/divination/DivinationPanel.h"
#include "cards/divination/DivinationRewardDialog.h"
#include "cards/divination/DivinationSceneController.h"
#include "cards/filter/IllustCardFilterDialog.h"
#include "cards/icons/IllustCardIcon.h"
#include "cards/icons/MagicCardIcon.h"
#include "cards/magic/MagicCardDetail.h"
#include "cards/magic/MagicCardsPanel.h"
#include "cards/magic/dictionary/MagicCardsVisDicManager.h"
#include "cards/tooltip/CardDeckSkillTooltip.h"
#include "cards/training/IllustCardDetailEnhance.h"
#include "cards/training/IllustCardDetailPanel.h"
#include "cards/training/IllustCardDetailStory.h"
#include "cards/training/IllustCardEnhanceInfo.h"
#include "cards/training/IllustCardEnhanceReward.h"
#include "cards/training/IllustCardEnlargeDialog.h"
#include "cards/training/IllustCardImgChange.h"
#include "protocol/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/notices/Badge.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/ResIcon.h"
#include "ui/scenes/SceneSwitcher.h"

using namespace ZQ;

static engine::ComponentTypes& Components() { return engine::The<engine::ComponentTypes>(); }

// AddKind ties a resource type to the icon class that shows it. Only the illust card and the magic
// card have such a type; the illustration and limit break icons get a template path and nothing
// more.
static void RegisterIcons() {
    Components().Add<SortCommonParts, SortMenu, Gauge, Deck::EffectCell::SkillCell>();
    TemplatePaths::Add<IllustCardIcon>("Common/Icon/IllustCardIcon");
    TemplatePaths::Add<MagicCardIcon>("Common/Icon/MagicCardIcon");
    TemplatePaths::Add<IllustrationIcon>("Common/IllustrationIcon");
    TemplatePaths::Add<LimitBreakIcon>("Common/LimitBreakIcon");
    TemplatePaths::Add<IllustCard::Filter::IllustCardFilterDialog>("Common/IllustCardFilterDialog");
    ResIcon::AddKind<IllustCardIcon>(EResourceType::IllustCard);
    ResIcon::AddKind<MagicCardIcon>(EResourceType::MagicCard);
}

static void RegisterDecks() {
    using namespace Deck;
    Components().Add<DeckTimer, DeckIllustrationPanelCell, AutoDeckSetButton>();
    // The names cross here: the path ending in CardDeckSkillTooltip belongs to
    // IllustCardSkillToolTip, while the class CardDeckSkillTooltip has the path ending in
    // CardDeckSkillTextTooltip. Matching them up by name would swap the two tooltips.
    TemplatePaths::Add<IllustCard::IllustCardSkillToolTip>("Common/CardDeckSkillTooltip");
    TemplatePaths::Add<CardDeckSkillTooltip>("Common/CardDeckSkillTextTooltip");
    TemplatePaths::Add<DeckCard>("Deck/DeckCard");
    TemplatePaths::Add<DeckPanel>("Deck/DeckPanel");
    TemplatePaths::Add<DeckIllustrationPanel>("Deck/DeckIllustrationPanel");
    TemplatePaths::Add<DeckCardDialog>("Deck/Dialog/DeckCardDialog");
    TemplatePaths::Add<DeckEffectDialog>("Deck/Dialog/DeckEffectDialog");
    TemplatePaths::Add<DeckEffectDetailDlg>("Deck/Dialog/DeckEffectDetailDlg");
    TemplatePaths::Add<AutoDeckSetDialogPanel>("Deck/AutoSetDeck/AutoDeckSetDialogPanel");
    TemplatePaths::Add<DeckEffect>("EffectPanel/DeckEffectPanel");

    engine::The<HubHooks>().open[EMainMenuButton::Deck] = [] { PanelController::Show<DeckPanel>(); };
    // The jump's first number is the deck to select, so a jump with 3 sets JumpSelectedDeckID to
    // 3. It is stored before the panel is shown, so that the panel can read it while opening. The
    // lambda is a coroutine and should go on capturing nothing: captures live in the lambda object
    // and not in the coroutine's frame, whereas the parameters are copied into the frame.
    JumpController::Register(EJump::NuvoPhoto, [](int tab, int) -> Task<> {
        DeckDataController::Instance().JumpSelectedDeckID = tab;
        co_await PanelController::ShowTask<DeckPanel>();
    });
}

// Also takes in the training components and the detail, enlarge and reward screens, since their
// templates lie in the album's folder.
static void RegisterAlbum() {
    using namespace IllustCardAlbum;
    Components().Add<IllustCardAlbumScrollRect, IllustCardAlbumSortBtn>();
    Components().Add<IllustCardDetailEnhance, IllustCardEnhanceInfo, IllustCardEnhanceRewardIcon, TrainingPress>();
    Components()
        .Add<IllustCardEnhancePageController, IllustCardDetailStory, IllustCardStoryInfo, IllustCardImgChange>();
    TemplatePaths::Add<IllustCardAlbumPanel>("IllustCardAlbum/IllustCardAlbumPanel");
    TemplatePaths::Add<IllustCardAlbumSlide>("IllustCardAlbum/IllustCardAlbumSlide");
    TemplatePaths::Add<IllustCardAlbumItem>("IllustCardAlbum/IllustCardAlbumItem");
    TemplatePaths::Add<IllustCardDetailPanel>("IllustCardAlbum/IllustCardDetailPanel");
    TemplatePaths::Add<IllustCardEnlargeDialog>("IllustCardAlbum/IllustCardEnlargeDialog");
    TemplatePaths::Add<IllustCardEnhanceReward>("IllustCardAlbum/Dialogs/IllustCardEnhanceReward");

    engine::The<HubHooks>().open[EMainMenuButton::CollectionPhoto] = [] {
        PanelController::Show<IllustCardAlbumPanel>();
    };
}

// Unlike decks and album, the hub's button does not show a panel here but switches to the
// MAGIC_CARDS scene.
static void RegisterMagicCards() {
    Components().Add<MagicCardsController, MagicCard, MagicCardTurn, MagicCardView, MagicCardsVisDicItemList>();
    TemplatePaths::Add<MagicCardsPanel>("MagicCards/MagicCardsPanel");
    TemplatePaths::Add<MagicCardDetail>("MagicCards/MagicCardDetail");
    TemplatePaths::Add<MagicCardsVisDicManager>("MagicCards/MagicCardsVisDic");
    TemplatePaths::Add<MagicCardsVisDicItem>("MagicCards/MagicCardsVisDicItem");

    engine::The<HubHooks>().open[EMainMenuButton::CollectionMagic] = [] {
        SceneSwitch(ESceneName::MAGIC_CARDS).Play();
    };
}

static void RegisterDivination() {
    Components().Add<DivinationSceneController, DivinationCard, DivinationButton, DivinationResultEffect>();
    TemplatePaths::Add<DivinationPanel>("Divination/DivinationPanel");
    TemplatePaths::Add<DivinationRewardDialog>("Divination/DivinationRewardDialog");

    // The hub passes true and the jump below passes false; otherwise both go the same way in.
    engine::The<HubHooks>().open[EMainMenuButton::Divination] = [] { DivinationEntry::ShowDivination(true); };
    // ShowDivination is not awaited, so the jump hands back a finished task. Whoever waits for the
    // jump goes on at once and has to ask isSceneComing, filled below with IsEntering, whether the
    // divination is still on its way.
    JumpController::Register(EJump::Divine, [](int, int) {
        DivinationEntry::ShowDivination(false);
        return engine::Finished<>();
    });
    engine::The<JumpController::Places>().isSceneComing = DivinationEntry::IsEntering;
    // The badge wants a number, so the yes or no becomes 1 or 0.
    BadgeBroadcaster::Register(EBadge::Divination, [] { return int(CardService::CanDivine()); });
}

void RegisterCards() {
    // A hook of the protocol layer, which gets its answer from CardService through this function
    // without including anything of the cards.
    engine::The<ProtocolHooks>().ToCardInfoId = CardService::ToCardInfoId;
    RegisterIcons();
    RegisterDecks();
    RegisterAlbum();
    RegisterMagicCards();
    RegisterDivination();
}

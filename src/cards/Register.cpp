#include "cards/Register.h"

#include "cards/decks/DeckEffect.h"
#include "cards/divination/CardService.h"
#include "cards/icons/IllustCardIcon.h"
#include "cards/icons/IllustrationIcon.h"
#include "cards/icons/LimitBreakIcon.h"
#include "cards/icons/MagicCardIcon.h"
#include "ui/notices/Badge.h"
#include "ui/resources/ResIcon.h"

using namespace ZQ;

static void RegisterIcons() {
    TemplatePaths::Add<IllustCardIcon>("Common/Icon/IllustCardIcon");
    TemplatePaths::Add<MagicCardIcon>("Common/Icon/MagicCardIcon");
    TemplatePaths::Add<IllustrationIcon>("Common/IllustrationIcon");
    TemplatePaths::Add<LimitBreakIcon>("Common/LimitBreakIcon");
    ResIcon::AddKind<IllustCardIcon>(EResourceType::IllustCard);
    ResIcon::AddKind<MagicCardIcon>(EResourceType::MagicCard);
}

void RegisterCards() {
    RegisterIcons();
    TemplatePaths::Add<DeckEffect>("EffectPanel/DeckEffectPanel");
    BadgeBroadcaster::Register(EBadge::Divination, [] { return int(CardService::CanDivine()); });
}

// The tooltip that tells a card's skills in words, from its layout.
#include "CardsTest.h"
#include "cards/tooltip/CardDeckSkillTooltip.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "master/Localized.h"
#include "ui/texts/LocalizeText.h"

using engine::The;

// One tooltip serves all cases, so every call must also overwrite what the card before it left in
// the labels.
TEST_F(CardsTest, TheTooltipSaysNoneForWhatACardLacks) {
    // The component types are registered before the layout is read and instantiated.
    AddWidgets(The<engine::ComponentTypes>());
    The<engine::ComponentTypes>().Add<LocalizeText, CardDeckSkillTooltip>();
    The<engine::Templates>().Read("Tooltip",
                                  engine::ReadFile("resources/Prefabs/Common/CardDeckSkillTextTooltip.json").text);
    const auto tooltip = The<engine::Templates>().Instantiate("Tooltip", The<engine::World>().Root());
    // Each expected text has one mark per label, in the order of the names below: "xx--" means two
    // skills but neither a motion nor its character. Card 99 shows the same as card 4, which lacks
    // all four.
    for (auto [card, expected] : {std::pair(1, "xx--"), {2, "x---"}, {4, "----"}, {99, "----"}}) {
        tooltip->Get<CardDeckSkillTooltip>()->Set(card, false);
        std::string told;
        for (auto* name : {"skill1ValueTxt", "skill2ValueTxt", "motionNameTxt", "motionCharaNameTxt"})
            told +=
                tooltip->Find(name)->Get<engine::Label>()->text == Localized("DeckSkillToolTipValueNone") ? '-' : 'x';
        EXPECT_EQ(told, expected) << card;
    }
    MCardInfo card(1, 1, 1);
    const std::string none = Localized("DeckSkillToolTipValueNone");
    // Motion 1 has a name and a character, motion 2 only a name, and motion 3 neither, so a text
    // left over from the motion before would be noticed.
    for (auto [motion, name, character] :
         {std::tuple(1, Localized("Wave"), Localized("Nelia")), {2, Localized("Bow"), none}, {3, none, none}}) {
        card.mMotion = std::make_shared<MCardMotionInfo>(motion);
        tooltip->Get<CardDeckSkillTooltip>()->SetMotion(card);
        EXPECT_EQ(tooltip->Find("motionNameTxt")->Get<engine::Label>()->text, name);
        EXPECT_EQ(tooltip->Find("motionCharaNameTxt")->Get<engine::Label>()->text, character);
    }
}

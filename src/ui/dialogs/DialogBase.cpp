/*
 * Fills a dialog frame from its data and answers the presses. OnShow writes the message and
 * rebuilds the row from pooled buttons, and DefaultDialog then adds title and content margins.
 * Clicks and the back key both end in OnPress, which checks that the press belongs to the data now
 * shown, closes the panel if the button asks for it, and only then runs the button's action. The
 * isAnswered flag in the data keeps a dialog from being answered twice.
 */
#include "ui/dialogs/DialogBase.h"

#include "engine/canvas/Aim.h"
#include "engine/canvas/LinearGroup.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE(BtnColorInfo, spriteType, look, sprite, soundName, fontColor, size)
DESCRIBE_LAYOUT(DialogButton, Nuvo::UI::UIComponent, FIELDS(m_UIMaskDisable, m_LabelButton, m_SubText, mSoundSe),
                ACTIONS())
DESCRIBE_LAYOUT(DialogBase, Nuvo::UI::ParentPanel, FIELDS(m_DescriptionTxt, m_BtnParent, m_Btn, m_Pool, m_BtnColors),
                ACTIONS())
DESCRIBE_LAYOUT(SimpleDialog, DialogBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(DefaultDialog, DialogBase, FIELDS(m_TitleImg, m_DescriptRt, m_TitleTxt), ACTIONS())

void DialogButton::Set(const ParentBtn& info, const std::string& label, const BtnColorInfo* colors,
                       std::function<void()> press) {
    // Parts that the layout did not assign are looked up on the node once and kept for later uses
    // of the pooled button.
    if (!m_LabelButton) m_LabelButton = node->Get<LabelButton>();
    if (!m_UIMaskDisable) m_UIMaskDisable = node->Get<UIMaskDisable>();
    if (!mSoundSe) mSoundSe = node->Get<Sound::SoundSe>();
    if (colors) {
        if (auto image = node->Get<engine::Image>()) {
            image->look = colors->look;
            image->SetSprite(colors->sprite);
        }
        // A font colour with alpha 0 keeps the present colour, as a zero size below keeps the
        // present size.
        if (auto text = m_LabelButton->Text(); text && colors->fontColor.a > 0) text->color = colors->fontColor;
        if (colors->size != engine::Vec2{}) rectTransform().SetSize(colors->size);
    }
    // The button's own sound comes first, then that of its kind, then an empty name.
    if (mSoundSe)
        mSoundSe->SetSoundName(!info.m_SoundName.empty() ? info.m_SoundName : colors ? colors->soundName : "");
    m_LabelButton->SetText(label);
    if (m_SubText) {
        m_SubText->text = info.m_SubTxt;
        m_SubText->node->SetActive(!info.m_SubTxt.empty());
    }
    // The button may have served an earlier dialog, whose action would otherwise run as well.
    m_LabelButton->onClick.RemoveAllListeners();
    m_LabelButton->onClick.AddListener(*this, std::move(press));
    condition.Disconnect();
    // The observed value means "off", hence the negation. With a condition set, isDisable is not
    // looked at here.
    if (info.m_enabledCondition)
        condition = info.m_enabledCondition->Observe(
            *this, [this](const bool& off) { m_UIMaskDisable->SetInteractable(!off); });
    else
        m_UIMaskDisable->SetInteractable(!info.isDisable);
}

// Gives null when the panel has no data or data of another type; the callers test for that.
std::shared_ptr<DlgBaseData> DialogBase::Shown() const { return std::dynamic_pointer_cast<DlgBaseData>(baseData); }

void DialogBase::OnShow() {
    SetMsg();
    SetBtns();
}

void DialogBase::SetMsg() {
    auto data = Shown();
    if (!data || !m_DescriptionTxt) return;
    m_DescriptionTxt->text = data->Msg;
    // A content panel takes the place of the message.
    m_DescriptionTxt->node->SetActive(!data->childData);
}

static bool Closes(const ParentBtn& info) { return info.m_Sprite == EBtnSprite::CLOSE || info.m_Txt == "E_CLOSE"; }

// Too many for the row: they all become narrower.
static void FitInto(const Node& row, const std::vector<Ref<DialogButton>>& buttons) {
    const auto group = row.Get<engine::HorizontalGroup>();
    if (!group || buttons.empty()) return;
    // Only the gaps between buttons count. Three buttons of 300 with a spacing of 20 in a row of
    // 800 have 760 of room but want 900, so each shrinks to 300 * 760 / 900, about 253. Heights
    // stay, and a row that fits is left alone.
    const float room = row.GetRect()->Size().x - group->spacing * float(buttons.size() - 1);
    float wanted = 0;
    for (auto& button : buttons) wanted += button->rectTransform().Size().x;
    if (wanted <= room) return;
    for (auto& button : buttons) {
        const auto size = button->rectTransform().Size();
        button->rectTransform().SetSize({size.x * room / wanted, size.y});
    }
}

void DialogBase::SetBtns() {
    auto data = Shown();
    if (!data) return;
    // Notices may be clicked away one after another, but no question is answered by clicking on.
    if (data->m_BtnInfoAry.size() > 1) engine::The<engine::Aim>().RequireRest();
    m_Pool->Clean<DialogButton>();
    std::vector<Ref<DialogButton>> buttons;
    for (auto& info : data->m_BtnInfoAry) {
        // A closing button wears the gold look and gets the common close text, whatever text its
        // caller gave.
        const auto kind = Closes(info) ? EBtnSprite::GOLD : info.m_Sprite;
        const auto colors =
            std::find_if(m_BtnColors.begin(), m_BtnColors.end(), [kind](auto& c) { return c.spriteType == kind; });
        if (colors == m_BtnColors.end())
            GDebug::Error.LogFormat("`DefaultDialog.m_BtnColors`  Not Find Type For : {0}", engine::NameOf(kind));
        auto button = m_Pool->Get(m_Btn, m_BtnParent);
        // The press keeps its own share of the data, by which OnPress can tell a late click from
        // one on the current dialog.
        button->Set(info, Closes(info) ? Localized("CloseIconText") : info.m_Txt,
                    colors != m_BtnColors.end() ? &*colors : nullptr, [this, data, info] { OnPress(data, info); });
        buttons.push_back(button);
    }
    FitInto(*m_BtnParent, buttons);
}

// Both arguments are copies, so they outlast the listener if the action leads to a new row.
void DialogBase::OnPress(std::shared_ptr<DlgBaseData> data, ParentBtn info) {
    // All dialogs share the frame: the row may still be that of another one, or of one that is on its way out.
    if (data != baseData || data->isAnswered || IsHide()) return;
    // Set before anything is called, so that a press arriving meanwhile stops at the test above. A
    // button that leaves the dialog open does not set it and can be pressed again.
    data->isAnswered = !info.isNotPanelReturn;
    // Emptied before it is called, so it runs at the first press only, even if the dialog stays
    // open.
    if (data->onPressed) std::exchange(data->onPressed, nullptr)();
    // The base version must be named: the override below would come back to OnPress, find the
    // dialog answered and leave it open.
    if (!info.isNotPanelReturn) ParentPanel::OnReturnBtn();
    if (info.m_CallBack) info.m_CallBack();
}

void DialogBase::OnReturnBtn() {
    const auto data = Shown();
    if (!data) return ParentPanel::OnReturnBtn();
    const auto& row = data->m_BtnInfoAry;
    // A button leads out if it is enabled, closes the dialog, and is gold, a close button or the
    // only one. Of a gold "no" and a pink "yes" the back key takes "no"; a single pink button is
    // taken too.
    auto leadsOut = [&](const ParentBtn& info) {
        const bool isGold = info.m_Sprite == EBtnSprite::GOLD || info.m_Sprite == EBtnSprite::S_GOLD ||
                            info.m_Sprite == EBtnSprite::M_GOLD;
        const bool isOn = !info.isDisable && !(info.m_enabledCondition && info.m_enabledCondition->Value());
        return isOn && !info.isNotPanelReturn && (isGold || Closes(info) || row.size() == 1);
    };
    const auto out = std::find_if(row.begin(), row.end(), leadsOut);
    // Without such a button a close button without an action is made up, so onPressed still runs
    // and the dialog closes.
    OnPress(data, out != row.end() ? *out : ParentBtn(EBtnSprite::CLOSE));
}

void DefaultDialog::OnShow() {
    DialogBase::OnShow();
    auto data = std::dynamic_pointer_cast<DefaultDlgViewData>(baseData);
    if (!data) return;
    if (m_TitleImg) {
        m_TitleImg->node->SetActive(data->TitleWidth > 0);
        if (auto* bar = m_TitleImg->node->GetRect(); data->TitleWidth > 0)
            bar->SetSize({data->TitleWidth, bar->Size().y});
    }
    if (m_TitleTxt) m_TitleTxt->text = data->Title;
    if (!m_DescriptRt) return;
    const auto& margin = data->FieldSize;
    m_DescriptRt->SetActive(!margin.IsIgnore);
    // The upper corner's offsets are negated to point inwards: the default margins give (63, 140)
    // below and (-63, -63) above.
    m_DescriptRt->GetRect()->SetOffsets({margin.Left, margin.Buttom}, {-margin.Right, -margin.Top});
}

}  // namespace ZQ

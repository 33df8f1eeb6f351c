/*
 * Keeps one button of a row lit and reports changes of the choice. OnCreate binds each button's
 * click to OnSegment, which finds the button's place and passes it to Index. Index switches the
 * old button off, stores the new index, emits SelectedIndex and lets Refresh call OnEvent and
 * light the new button. Buttons repaint through m_ChangeRes, which the variant with an inner
 * picture overrides.
 */
#include "ui/widgets/SegmentController.h"

#include "frame/log/GDebug.h"

DESCRIBE(SegmentBtnRes, m_Material, m_TextColor, m_Sprite, look)
DESCRIBE_LAYOUT(SegmentBtn, LabelButton, FIELDS(m_ChangeImg, m_On, m_Off, isLock), ACTIONS())
DESCRIBE(SegmentInnerImgBtn::SegmentInnerImgBtnRes, m_Sprite, m_InnerSprite, look)
DESCRIBE_LAYOUT(SegmentInnerImgBtn, SegmentBtn, FIELDS(m_ChangeInnerImg, m_OnInnerImgRes, m_OffInnerImgRes), ACTIONS())
DESCRIBE_LAYOUT(SegmentController, Component, FIELDS(LoopIndex, Btns, SeSound), ACTIONS(OnSegment))

// ---- buttons ----

void SegmentBtn::isOn(bool on) {
    if (m_IsOn == on) return;
    m_IsOn = on;
    m_ChangeRes(on);
}

void SegmentBtn::m_ChangeRes(bool on) {
    const SegmentBtnRes& res = on ? m_On : m_Off;
    Show(res);
    if (!m_Text) return;
    if (!res.m_Material.empty()) m_Text->material = res.m_Material;
    m_Text->color = res.m_TextColor;
}

void SegmentBtn::Show(const SegmentBtnRes& res) {
    if (!m_ChangeImg) m_ChangeImg = node->Get<engine::Image>();
    if (!m_ChangeImg) return;
    m_ChangeImg->look = res.look;
    m_ChangeImg->SetSprite(res.m_Sprite);
}

void SegmentInnerImgBtn::m_ChangeRes(bool on) {
    const auto& res = on ? m_OnInnerImgRes : m_OffInnerImgRes;
    Show({.m_Sprite = res.m_Sprite, .look = res.look});
    if (m_ChangeInnerImg) m_ChangeInnerImg->SetSprite(res.m_InnerSprite);
}

void SegmentInnerImgBtn::Initialize(bool on, std::string onInnerSprite, std::string offInnerSprite,
                                    std::function<void()> press) {
    m_OnInnerImgRes.m_InnerSprite = std::move(onInnerSprite);
    m_OffInnerImgRes.m_InnerSprite = std::move(offInnerSprite);
    onClick.RemoveAllListeners();
    if (press) onClick.AddListener(*this, std::move(press));
    isOn(on);
    // isOn repaints only on a change, so new inner sprites need this call when the state stays the
    // same.
    m_ChangeRes(on);
}

// ---- the row ----

void SegmentController::OnCreate() {
    for (auto& button : Btns) {
        if (!button) continue;
        auto& bindings = button->onClick.bindings;
        // Add runs OnCreate again for the whole row; without this check the older buttons would be
        // bound twice and one tap would call OnSegment twice.
        if (std::any_of(bindings.begin(), bindings.end(), [this](auto& b) { return b.target == this; })) continue;
        bindings.push_back({this, "OnSegment", engine::Argument{engine::Kind::Reference, {}, button}});
    }
}

void SegmentController::Add(Ref<SegmentBtn> button) {
    Btns.push_back(std::move(button));
    OnCreate();
}

Ref<SegmentBtn> SegmentController::At(int index) const {
    return index >= 0 && index < int(Btns.size()) ? Btns[std::size_t(index)] : nullptr;
}

void SegmentController::Index(int value) {
    const int count = int(Btns.size());
    if (value == m_Idx || count == 0) return;
    if (value < 0 || value >= count) {
        if (!LoopIndex) return;
        // With three segments, -1 gives (-1 + 3) % 3 = 2 and 3 gives 0. The count is added because
        // % keeps the sign of a negative left operand.
        value = (value % count + count) % count;
        if (value == m_Idx) return;
    }
    // A locked segment still reports its index through OnEvent, but m_Idx and SelectedIndex are
    // left alone.
    if (auto button = At(value); button && button->isLock) {
        if (OnEvent) OnEvent(value);
        return;
    }
    // Has to come before m_Idx changes, since it finds the old button by that index.
    ReleaseBtn();
    m_Idx = value;
    SelectedIndex.Emit(value);
    Refresh();
}

void SegmentController::Show(int index) {
    m_Idx = index;
    for (auto& button : Btns)
        if (button) button->isOn(button == At(index));
}

void SegmentController::ReleaseBtn() {
    if (auto button = At(m_Idx)) button->isOn(false);
}

void SegmentController::Refresh() {
    if (m_Idx >= int(Btns.size())) return;
    if (OnEvent)
        OnEvent(m_Idx);
    else
        GDebug::Warning.Log("Not Call Event!!! For SegmentController");
    if (auto button = At(m_Idx)) button->isOn(true);
}

void SegmentController::Select(int index, bool isForce) {
    if (m_Idx == index && isForce)
        Refresh();
    else
        Index(index);
}

void SegmentController::OnSegment(Ref<SegmentBtn> button) {
    const auto found = std::find(Btns.begin(), Btns.end(), button);
    if (found == Btns.end()) return;
    const int before = m_Idx;
    Index(int(found - Btns.begin()));
    // Index leaves m_Idx alone for a locked or already chosen segment, so such a tap makes no
    // sound.
    if (button && button->isOn() && m_Idx != before && SeSound) SeSound->PlaySound();
}

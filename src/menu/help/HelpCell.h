// One topic of the help: its title, and below it the paragraphs and pictures that unfold at a tap.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Toggle.h"
#include "master/SystemRows.h"

namespace ZQ::Help {

class HelpCell : public Component {
  public:
    void SetParam(const MHelp& topic, bool isOpen);
    DESCRIBED

  private:
    void OnChangeToggle(bool isOn);  // by a tap
    void Unfold(bool isOn);
    void Add(const MHelpDescription& part);

    Ref<engine::Label> m_title, m_createBaseText;
    Ref<engine::Image> m_createBaseImage;
    Ref<Node> m_iconOpen, m_iconClose, m_description;
    Ref<engine::Toggle> m_toggle;
    std::vector<Ref<Node>> CreateObjList;
};

}  // namespace ZQ::Help

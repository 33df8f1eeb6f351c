// A picker of years, months or days without a list behind it: its items go round and round.
#pragma once
#include "ui/widgets/DrumRoll.h"

namespace ZQ::Shop {

// A component beside the picker that fills its items.
struct IDrumRollScrollSetUp {
    virtual ~IDrumRollScrollSetUp() = default;
    virtual void OnBirthdayUpdateItem(const std::string& text, Node& item) = 0;
    virtual void OnPostSetUpItems() {}
};

class ShopDrumRollScroll : public DrumRollScroll {
  public:
    // These fill an empty picker.
    void SetYears();
    void SetMonth() { Fill(1, 12); }
    void SetDay() { Fill(1, 31); }
    // Puts away the days that the picked month does not have, and takes back those that it has again.
    void SetReflestDay();

    void OnUpdate() override;
    DESCRIBED

  private:
    void Fill(int first, int last);
    void Place(engine::Rect& item, int number);
    Ref<Node> Shelter;
};

}  // namespace ZQ::Shop

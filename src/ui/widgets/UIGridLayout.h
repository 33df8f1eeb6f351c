// Places its children, each as large as it is, in lines that wrap by count or by the room that is there.
#pragma once
#include "engine/media/Sprite.h"
#include "engine/scene/Rect.h"

class UIGridLayout : public Component {
  public:
    enum class Corner { UpperLeft = 0, UpperRight = 1, LowerLeft = 2, LowerRight = 3 };
    enum class Axis { Horizontal = 0, Vertical = 1 };  // rows or columns are filled first
    void Refresh();
    DESCRIBED

  private:
    struct Pen;
    bool Wraps(const Pen& pen, engine::Vec2 child) const;
    bool m_IsRealSize = false;    // children count with their scale
    bool m_IsSizeFitter = false;  // takes the size of its content, and wraps only by count
    Corner m_StartCorner = Corner::UpperLeft;
    Axis m_StartAxis = Axis::Horizontal;
    engine::Edges m_Padding;
    engine::Vec2 m_Spacing;
    int m_Row = 0, m_Column = 0;  // cells in a column, in a row; 0: no limit
};
DESCRIBED_ENUM(UIGridLayout::Corner)
DESCRIBED_ENUM(UIGridLayout::Axis)

// The buttons beside the piece or tile that is being edited.
#pragma once

namespace ZQ {

enum class EDecorateAction { Rotate, PutAway, Cancel, Confirm, AllInstalled, NextInstalled };

}  // namespace ZQ

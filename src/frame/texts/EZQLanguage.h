// The languages that texts exist in.
#pragma once
#include "engine/core/Describe.h"

enum class EZQLanguage { None, JP, EN, CN };
DESCRIBED_ENUM(EZQLanguage)

// Gacha and events: registers the components, templates and hooks of this folder.
#pragma once

void RegisterGacha();
// When the lessons are over, their gacha is listed no longer. What the server has said about the draws stays.
void ForgetGachaOfTheLessons();

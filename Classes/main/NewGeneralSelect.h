// The new player chooses his first general and his name. The owner sends both; the server's answer comes back here.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "main/MainDelegates.h"

class NewGeneralSelect : public engine::Layer {
 public:
  NewGeneralSelect();
  enum NameRefusal { nameTaken, nameForbidden };
  void showReInputName(bool show, int refusal);
  void setNameSuccess();  // leaves for the main city
  PROPERTY(engine::Weak<ProtocolSetNameLayer>, Delegate)
};

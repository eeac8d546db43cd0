// Help texts that grow out of a corner.
#include "Gallery.h"
#include "strengthen/HelpInfo.h"

namespace {

struct Owner : Node, ProtocalHelpInfo {
  void helpInfoDismiss(Object*) override { say("the help is gone"); }
};

const Page help("help", [](Layer* page) {
  place(page, make<HelpInfo>(HelpInfo::dancers), {0, 0})->setDelegate(place(page, make<Owner>(), {0, 0}));
});

}  // namespace

/*
 * Merges the reply to a shot or a choice into the stored archery state, and finds the entry of one
 * arrow kind.
 */
#include "find/FindLogic.h"

void FindLogic::updataYmsjInfo(const ArcheryResponse& reply) {
  if (reply.has_goldarchery()) ymsjInfo.mutable_goldarchery()->set_archerynums(reply.goldarchery().archerynums());
  if (reply.has_silverarchery()) ymsjInfo.mutable_silverarchery()->set_archerynums(reply.silverarchery().archerynums());
  if (reply.has_copperarchery()) ymsjInfo.mutable_copperarchery()->set_archerynums(reply.copperarchery().archerynums());
  // Unlike the counts, a last drop that the reply leaves out is removed, so a box already chosen
  // from isn't offered again.
  ymsjInfo.clear_lastdrop();
  if (reply.has_lastdrop()) *ymsjInfo.mutable_lastdrop() = reply.lastdrop();
}

const Archery& FindLogic::getArchery(int kind) const {
  switch (kind) {
    case goldArrow:
      return ymsjInfo.goldarchery();
    case silverArrow:
      return ymsjInfo.silverarchery();
    case copperArrow:
      return ymsjInfo.copperarchery();
    default:
      return Archery::default_instance();
  }
}

/*
 * Creates the shared broker on first use and never destroys it.
 */
#include "framework/messages/Messages.h"

namespace velmora {

MessageBroker& Messages() {
  static MessageBroker& broker = *new MessageBroker();
  return broker;
}

}  // namespace velmora

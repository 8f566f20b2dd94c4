/*
 * Clears the old processor before a fresh one replaces it, so that nothing still queued there
 * starts later.
 */
#include "framework/commands/CommandServiceBase.h"

namespace velmora {

void CommandServiceBase::InitializeCommands() {
  if (m_CommandProcessor) m_CommandProcessor->Clear();
  m_DataChannel = engine::Make<RuntimeDataChannel>();
  m_CommandProcessor = engine::Make<CommandProcessor>(m_CommandInitializer);
  RegisterCommands(*m_CommandProcessor, *m_DataChannel);
}

}  // namespace velmora

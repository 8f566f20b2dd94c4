#include "framework/userdata/DataModule.h"

namespace velmora {

void DataModule::MarkAsDirty(bool silent) {
  m_Dirty = true;
  if (!silent && m_ChangeListener) m_ChangeListener->OnDataChanged(*this);
}

void DataModule::Initialize(IDataModuleProvider&, engine::Ref<IDataChangeListener> changeListener) {
  m_ChangeListener = std::move(changeListener);
}

}  // namespace velmora

#include "economy/offers/OfferFlow.h"

namespace velmora {

engine::Task<> OfferFlow::Follow(engine::Task<> flow) {
  std::exception_ptr error;
  try {
    co_await flow;
  } catch (...) {
    error = std::current_exception();
  }
  m_IsOn = false;
  if (error) std::rethrow_exception(error);
}

}  // namespace velmora

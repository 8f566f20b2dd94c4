#include "meta/minigames/PachinkoPockets.h"

#include <algorithm>
#include <set>

#include "engine/task/Waits.h"
#include "framework/core/LargeNumberText.h"

namespace velmora {
namespace {

// The front of a pocket has room for six digits.
std::string ToFittingText(const CurrencyValue& prize) {
  if (prize.Value < 1'000'000) return prize.ToText();
  return ToLargeNumberString(static_cast<double>(prize.Value),
                             {.roundToDecimals = 2, .showZeroDecimalNumber = false});
}

}  // namespace

void PachinkoPockets::Pocket::DescribeTo(engine::Fields& fields) {
  fields.Add("Text", Text);
  fields.Add("Light", Light);
  fields.Add("Prize", Prize);
}

ENGINE_DESCRIBE(PachinkoPockets) {
  fields.Add("Pockets", m_Pockets);
  fields.Add("Flights", m_Flights);
  fields.Add("Sounds", m_Sounds);
  fields.Add("PrizeSeconds", m_PrizeSeconds);
}

void PachinkoPockets::Setup(const std::vector<CurrencyValue>& prizes) {
  std::set<std::int64_t> values;
  for (const CurrencyValue& prize : prizes) values.insert(prize.Value);
  for (std::size_t i = 0; i < m_Pockets.size(); ++i) {
    Pocket& pocket = m_Pockets[i];
    pocket.rank = std::distance(values.begin(), values.find(prizes.at(i).Value));
    pocket.Text->SetText(ToFittingText(prizes[i]));
    pocket.Prize->SetText("+" + prizes[i].ToText());
    pocket.Prize->GetNode().SetActive(false);
    pocket.Light->SetActive(false);
  }
}

engine::Task<> PachinkoPockets::ShowPrize(int index) {
  const engine::CancellationToken token = GetRoutineToken();
  const Pocket& pocket = m_Pockets[index];
  for (engine::Node* node : {pocket.Light.Get(), &pocket.Prize->GetNode()}) {
    node->SetActive(false);
    node->SetActive(true);
  }
  m_Sounds.at(std::min(pocket.rank, m_Sounds.size() - 1)).PlayOnMainController();
  co_await engine::Delay(m_PrizeSeconds, token);
  co_await m_Flights[m_FlightCount++ % m_Flights.size()]->Animate(pocket.Prize->GetNode());
}

}  // namespace velmora

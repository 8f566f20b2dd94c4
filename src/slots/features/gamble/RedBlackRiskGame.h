#pragma once

#include "economy/CurrencyValue.h"
#include "engine/task/Task.h"
#include "framework/messages/Messages.h"

// A gamble on a win: red or black, double or nothing.
namespace velmora {

enum class RiskType { Red = 0, Black = 1 };

// How far a gamble is: settings may let the odds depend on it.
struct RiskGameContext {
  int RisGameNumber = 0;   // picks so far
  int WinMultiplier = 1;   // what the stake has become
  int NextMultiplier = 2;  // and would be after another right pick
};

// On the slot's own broker.
struct RiskGameChannelChannelId {
  static constexpr MessageChannel<bool /*offered*/> RISK_ACTIVE{"RISK_ACTIVE"};
  static constexpr MessageChannel<> TRIGGER_RISK{"TRIGGER_RISK"};
};

class IRedBlackRiskGameHandler {
 public:
  virtual ~IRedBlackRiskGameHandler() = default;
  virtual void OnRed() = 0;
  virtual void OnBlack() = 0;
  virtual void OnClaim() = 0;
};

// The gamble as the player sees it: a service of the slot's scene.
class IRedBlackRiskGameView {
 public:
  virtual ~IRedBlackRiskGameView() = default;
  // Ends when it is there.
  virtual engine::Task<> Show(engine::Ref<IRedBlackRiskGameHandler> handler, CurrencyValue win,
                              CurrencyValue possibleWin) = 0;
  // When finished, only the claim is left.
  virtual void RefreshWin(CurrencyValue win, CurrencyValue possibleWin, bool finished) = 0;
  virtual void Close() = 0;
  virtual engine::Task<> WaitForHide() = 0;
};

}  // namespace velmora

#pragma once

#include <stdexcept>

#include "engine/task/Waits.h"
#include "framework/animation/AnimationCommand.h"

namespace velmora {

// An animation that begins well.
class FailingCommand final : public AnimationCommand {
  engine::Task<> PlayInternal() override {
    co_await engine::Delay(0.1);
    throw std::runtime_error("a picture is missing");
  }
};

}  // namespace velmora

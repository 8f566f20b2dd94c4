#include <benchmark/benchmark.h>

#include "engine/log/Log.h"

int main(int argc, char** argv) {
  benchmark::Initialize(&argc, argv);
  if (benchmark::ReportUnrecognizedArguments(argc, argv)) return 1;
  engine::SetLogWritten(false);  // it would stand between the rows
  benchmark::RunSpecifiedBenchmarks();
}

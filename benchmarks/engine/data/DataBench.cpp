/*
 * Measures what reading, writing, copying and loading described objects costs, mostly beside a
 * plain equivalent that does the bare minimum. MakeBook supplies the same rules to the benchmarks
 * in memory, and SettingFiles puts such rules on disk for those that read files. Books and texts
 * are prepared outside the timed loops, except where making them is what is measured. The
 * difference within a pair is the price of the engine's own layer.
 */
#include <benchmark/benchmark.h>

#include <boost/json.hpp>

#include "engine/data/AssetStore.h"
#include "engine/data/Copy.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"

namespace engine {
namespace {

// The rules are held through this interface, so their concrete type has to be found at run time.
struct IRule {
  virtual ~IRule() = default;
  virtual bool Holds() const = 0;
};

struct Price {
  int amount = 1;
  float factor = 1;
  void DescribeTo(Fields& fields) {
    fields.Add("Amount", amount);
    fields.Add("Factor", factor);
  }
};

// A rule with fields of different kinds: numbers, a text, a list, a nested value and a flag, so
// that the benchmarks pass through more than one kind of conversion.
class LevelRule final : public Object, public IRule {
  ENGINE_TYPE(LevelRule)
 public:
  bool Holds() const override { return m_Level > 0; }

 private:
  int m_Level = 1;
  // With 26 characters it is too long for the inline buffer of the common standard libraries, so
  // each copy has to allocate.
  std::string m_Name = "a name that is rather long";
  std::vector<int> m_Steps = {1, 2, 3};
  Price m_Price;
  bool m_Strict = true;
};
ENGINE_DESCRIBE(LevelRule) {
  fields.Add("m_Level", m_Level);
  fields.Add("m_Name", m_Name);
  fields.Add("m_Steps", m_Steps);
  fields.Add("m_Price", m_Price);
  fields.Add("m_Strict", m_Strict);
}

class RuleBook final : public Object {
  ENGINE_TYPE(RuleBook)
 public:
  std::vector<std::shared_ptr<IRule>> rules;
};
ENGINE_DESCRIBE(RuleBook) { fields.Add("Rules", rules); }

std::shared_ptr<RuleBook> MakeBook(int rules) {
  auto book = Make<RuleBook>();
  for (int i = 0; i < rules; ++i) book->rules.push_back(Make<LevelRule>());
  return book;
}

// Plain equivalent of ReadObjects.
void ParseOnly(benchmark::State& state) {
  // The same text as in ReadObjects, made once before the loop, so that the two times differ only
  // by turning JSON into objects.
  const std::string text = ToJson(*MakeBook(15000));
  for (auto _ : state) {
    // Hands out memory without freeing single values and releases it all at the end of the
    // iteration. It must outlive the parsed value, which is gone when the next statement ends.
    boost::json::monotonic_resource memory;
    benchmark::DoNotOptimize(boost::json::parse(text, &memory));
  }
}
BENCHMARK(ParseOnly)->Unit(benchmark::kMillisecond);

void ReadObjects(benchmark::State& state) {
  const std::string text = ToJson(*MakeBook(15000));
  for (auto _ : state) {
    // A new book each time, so that the reading never starts from one that is already filled.
    auto book = Make<RuleBook>();
    PopulateFromJson(*book, text, "rules.json");
    benchmark::DoNotOptimize(book);
  }
}
BENCHMARK(ReadObjects)->Unit(benchmark::kMillisecond);

void WriteObjects(benchmark::State& state) {
  const auto book = MakeBook(15000);
  for (auto _ : state) benchmark::DoNotOptimize(ToJson(*book));
}
BENCHMARK(WriteObjects)->Unit(benchmark::kMillisecond);

// Plain equivalent of CopyObjects.
void MakeObjects(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(MakeBook(100));
}
BENCHMARK(MakeObjects)->Unit(benchmark::kMicrosecond);

void CopyObjects(benchmark::State& state) {
  const auto book = MakeBook(100);
  for (auto _ : state) benchmark::DoNotOptimize(CopyOf(*book));
}
BENCHMARK(CopyObjects)->Unit(benchmark::kMicrosecond);

class Setting final : public Asset {
  ENGINE_TYPE(Setting)
 public:
  std::vector<std::shared_ptr<IRule>> rules;
};
ENGINE_DESCRIBE(Setting) { fields.Add("Rules", rules); }

// 500 files of about 1 kB, removed at the end.
class SettingFiles {
 public:
  SettingFiles() {
    // Only the list of rules is taken from a book and put into a document that names Setting as
    // its type.
    const std::string text = R"({"$type": "Setting", "Rules": )" + ToJson(MakeBook(8)->rules) + "}";
    for (int i = 0; i < 500; ++i) {
      m_Names.push_back("Setting" + std::to_string(i));
      // The names are kept without the extension, because the store is asked for the bare name;
      // ParseFiles adds it again.
      WriteFile(m_Folder / (m_Names.back() + ".json"), text);
    }
  }
  // Runs when the benchmark function returns, so the files exist only as long as the object that
  // wrote them.
  ~SettingFiles() { std::filesystem::remove_all(m_Folder); }

  const std::filesystem::path& Folder() const { return m_Folder; }
  const std::vector<std::string>& Names() const { return m_Names; }

 private:
  std::filesystem::path m_Folder = std::filesystem::temp_directory_path() / "velmora-data-bench";
  std::vector<std::string> m_Names;
};

// Plain equivalent of LoadAssets.
void ParseFiles(benchmark::State& state) {
  const SettingFiles files;
  for (auto _ : state) {
    for (const std::string& name : files.Names()) {
      // One resource for each file, so that memory does not pile up over all 500.
      boost::json::monotonic_resource memory;
      const std::string text = ReadFile(files.Folder() / (name + ".json"));
      benchmark::DoNotOptimize(boost::json::parse(text, &memory));
    }
  }
}
BENCHMARK(ParseFiles)->Unit(benchmark::kMillisecond);

void LoadAssets(benchmark::State& state) {
  const SettingFiles files;
  AssetStore store;
  store.SetFolder(files.Folder());
  for (auto _ : state) {
    for (const std::string& name : files.Names()) {
      benchmark::DoNotOptimize(store.Load<Setting>(name));
    }
  }
}
BENCHMARK(LoadAssets)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine

// Machines differ and are noisy, so each figure is also given as a multiple of one fixed piece of
// work that is timed in the same run.

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <random>
#include <vector>

#include "support/FreshDataFolder.h"

namespace {

/// Sorts a million integers, always the same ones; the fastest of some tries.
double MeasureReference() {
    std::mt19937 random(1);
    std::vector<std::uint32_t> numbers(1'000'000);
    std::ranges::generate(numbers, random);

    double fastest = 1e9;
    for (int i = 0; i < 7; ++i) {
        auto copy = numbers;
        const auto start = std::chrono::steady_clock::now();
        std::ranges::sort(copy);
        benchmark::DoNotOptimize(copy.data());
        const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
        fastest = std::min(fastest, taken.count());
    }
    return fastest;
}

class Reporter : public benchmark::ConsoleReporter {
public:
    explicit Reporter(double reference)
        : ConsoleReporter(isatty(STDOUT_FILENO) ? OO_ColorTabular : OO_Tabular),
          _reference(reference) {}

    bool ReportContext(const Context& context) override {
        const bool goesOn = ConsoleReporter::ReportContext(context);
        GetOutputStream() << fmt::format("1 sort = {:.1f} ms for a million integers\n",
                                         _reference * 1000);
        return goesOn;
    }

    void ReportRuns(const std::vector<Run>& runs) override {
        std::vector<Run> labelled = runs;
        for (Run& run : labelled) {
            const double seconds =
                run.GetAdjustedRealTime() / benchmark::GetTimeUnitMultiplier(run.time_unit);
            run.report_label += fmt::format("{}{:.3g} sorts", run.report_label.empty() ? "" : ", ",
                                            seconds / _reference);
        }
        ConsoleReporter::ReportRuns(labelled);
    }

private:
    double _reference;  // s
};

}  // namespace

int main(int count, char** arguments) {
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
    const FreshDataFolder folder;  // of those that start no game
    Reporter reporter(MeasureReference());
    benchmark::RunSpecifiedBenchmarks(&reporter);
}

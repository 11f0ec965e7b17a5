#include <fmt/format.h>

#include "engine/assets/AssetIndex.h"

/// Lists everything authored, at build time: makeIndex CONTENT_FOLDER INDEX_FILE
int main(int count, char** words) {
    if (count != 3) return 2;
    std::vector<std::string> problems;
    Engine::AssetIndex::Scan(words[1], problems).Write(words[2]);
    for (const std::string& problem : problems)
        fmt::print(stderr, "error: {}\n", problem);
    return problems.empty() ? 0 : 1;
}

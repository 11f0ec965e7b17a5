/*
 * Builds the list of assets and finds them by address or id. Scan derives the records from the
 * files below a content folder and the notes beside them, while Read takes a list that Write saved
 * earlier. Both finish with Sort, which orders the records and builds the lookup that Find depends
 * on. Scan gathers problems as text and goes on, so one bad note does not cost the whole index.
 */
#include "engine/assets/AssetIndex.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/SpriteSheet.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"

namespace Engine {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view RecordEnding = ".asset";
// This name has the record ending too, so Scan has to tell it apart from the notes of single
// files.
constexpr std::string_view FolderRecord = "folder.asset";

/// What a short record beside a file, or for a whole folder, may say. All else follows from the
/// file.
struct AssetNote {
    std::string Address;
    std::string Id;
    std::string Kind;
    std::vector<std::string> Labels;
    std::string Sheet;  // of a folder: its pictures are sprites of the sheet at this address

    BOOST_DESCRIBE_CLASS(AssetNote, (), (Address, Id, Kind, Labels, Sheet), (), ())
};

struct KindRule {
    std::string_view Folder;  // below content/; empty: any
    std::string_view Ending;
    std::string_view Kind;
    bool IsFolderInAddress = true;
};
// The first rule that fits wins. The last column decides whether the top folder stays in the
// address: scenes/city/start.json becomes city/start, but materials/road.json becomes
// materials/road.
constexpr KindRule KindRules[] = {
    {"scenes", ".json", "Scene", false},
    {"templates", ".json", "Template", false},
    {"data", ".json", "Data", false},
    {"animators", ".json", "Animator"},
    {"materials", ".json", "Material"},
    {"resources", ".json", "Text"},
    {"resources", ".txt", "Text"},
    {"", ".png", "Picture"},
    {"", ".glb", "Model"},
    {"", ".ogg", "Sound"},
    {"", ".wav", "Sound"},
};

const KindRule* RuleOf(const fs::path& file) {
    // The path is relative to the content folder, so its first part is the top folder. For a file
    // lying directly in content it is the file's own name, and only rules without a folder fit.
    const std::string folder = file.begin()->string();
    const std::string ending = file.extension().string();
    for (const KindRule& rule : KindRules)
        if (rule.Ending == ending && (rule.Folder.empty() || rule.Folder == folder)) return &rule;
    return nullptr;
}

std::string AddressOf(const fs::path& file, const KindRule* rule) {
    const fs::path withoutEnding = fs::path(file).replace_extension();
    const bool isWhole = !rule || rule->IsFolderInAddress;
    return (isWhole ? withoutEnding : withoutEnding.lexically_relative(*file.begin()))
        .generic_string();
}

// Stable over machines and compilers: it stands in saved records.
std::string IdOf(std::string_view address) {
    // Each byte is mixed in and the product wraps at 64 bits. The cast keeps letters beyond ASCII
    // equal whether char is signed or not. Changing either constant would change every derived id.
    std::uint64_t hash = 0xcbf29ce484222325;
    for (const char letter : address)
        hash = (hash ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
    return fmt::format("{:016x}", hash);
}

void ReadNote(const fs::path& file, AssetNote& note, std::vector<std::string>& problems) {
    // Most files have no note; the values already in `note` then stand.
    if (!fs::exists(file)) return;
    try {
        JsonReader reader;
        reader.RejectsUnknownMembers = true;
        ReadJson(note, ParseContent(Files::Read(file), file.string()), reader);
    } catch (const std::exception& problem) {
        problems.push_back(fmt::format("{}: {}", file.string(), problem.what()));
    }
}

}  // namespace

AssetIndex AssetIndex::Scan(const fs::path& content, std::vector<std::string>& problems) {
    AssetIndex index;
    index._content = content;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(content)) {
        const bool isFolder = entry.path().filename() == FolderRecord;
        const bool isRecord = entry.path().extension() == RecordEnding;
        if (!entry.is_regular_file() || (isRecord && !isFolder)) continue;
        const fs::path file = entry.path().lexically_relative(content);

        AssetNote note;
        // Only the record of the file's own folder counts, not those of folders further up. The
        // file's own note is read into the same object afterwards, so that it can override the
        // folder's.
        ReadNote(entry.path().parent_path() / FolderRecord, note, problems);
        if (isFolder) {
            // A folder that names a sheet adds one record for the sheet itself, with the folder as
            // its file. Its pictures get their own records when the walk reaches them.
            if (!note.Sheet.empty())
                index._records.push_back({note.Sheet, IdOf(note.Sheet), "SpriteSheet",
                                          file.parent_path().generic_string(), note.Labels});
            continue;
        }
        // An address from the folder's record would otherwise be given to each file in it.
        note.Address.clear();
        ReadNote(entry.path().string() + std::string(RecordEnding), note, problems);
        const KindRule* rule = RuleOf(file);
        if (note.Kind.empty() && rule) note.Kind = rule->Kind;
        // With neither a note nor a rule to name its kind, a file is no asset and is left out
        // silently.
        if (note.Kind.empty()) continue;
        // An address in the file's note comes first, then one within the folder's sheet, and last
        // the path.
        if (note.Address.empty() && !note.Sheet.empty())
            note.Address = SpriteSheet::AddressOf(note.Sheet, file.stem().string());
        if (note.Address.empty()) note.Address = AddressOf(file, rule);
        // A derived id follows the address, so moving or renaming a file changes it unless a note
        // states the address or the id.
        if (note.Id.empty()) note.Id = IdOf(note.Address);
        index._records.push_back(
            {note.Address, note.Id, note.Kind, file.generic_string(), note.Labels});
    }
    index.Sort();
    // Sorting has put equal addresses side by side, so comparing neighbours finds them all. Three
    // files with one address give two problems.
    for (std::size_t i = 1; i < index._records.size(); ++i)
        if (index._records[i].Address == index._records[i - 1].Address)
            problems.push_back(fmt::format("{} and {} have the same address",
                                           index._records[i - 1].File, index._records[i].File));
    return index;
}

AssetIndex AssetIndex::Read(const fs::path& file, const fs::path& content) {
    AssetIndex index;
    index._content = content;
    index._records = FromJson<std::vector<AssetRecord>>(Files::Read(file), file.string());
    index.Sort();
    return index;
}

void AssetIndex::Write(const fs::path& file) const {
    Files::Write(file, ToJson(_records));
}

void AssetIndex::Sort() {
    std::sort(_records.begin(), _records.end(), [](const AssetRecord& a, const AssetRecord& b) {
        // The file breaks ties, so the order does not depend on how the file system lists its
        // folders.
        return a.Address != b.Address ? a.Address < b.Address : a.File < b.File;
    });
    // The lookup points into _records, so it must be rebuilt after any change that moves or
    // reorders them.
    _byKey.clear();
    for (const AssetRecord& record : _records) {
        _byKey.emplace(record.Address, &record);
        _byKey.emplace(record.Id, &record);
    }
}

// Takes an address or an id alike and gives null for an unknown key.
const AssetRecord* AssetIndex::Find(std::string_view key) const {
    const auto found = _byKey.find(key);
    return found == _byKey.end() ? nullptr : found->second;
}

std::vector<const AssetRecord*> AssetIndex::WithLabels(
    const std::vector<std::string>& labels) const {
    std::vector<const AssetRecord*> found;
    for (const AssetRecord& record : _records) {
        // An empty list of labels is met by every record, so it returns the whole index.
        const bool hasAll =
            std::all_of(labels.begin(), labels.end(), [&](const std::string& label) {
                return std::find(record.Labels.begin(), record.Labels.end(), label) !=
                       record.Labels.end();
            });
        if (hasAll) found.push_back(&record);
    }
    return found;
}

}  // namespace Engine

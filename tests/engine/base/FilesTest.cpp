/*
 * Checks the file helpers in a fresh folder for each test: what they create, overwrite, list and
 * delete, and what remains when they fail. Failures have to arrive as an Error that names the
 * path, and a failed write has to leave the old content in place.
 */
#include "engine/base/Files.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>

#include "engine/base/Error.h"
#include "support/FreshDataFolder.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(Files, WriteAppendEmptyDelete) {
    const FreshDataFolder folder;
    const auto file = folder.Path / "Équipe 日本.txt";
    Files::Write(file, "one\n");
    Files::Append(file, "two\n");
    EXPECT_EQ(Files::Read(file), "one\ntwo\n");
    EXPECT_THAT(Files::List(folder.Path), ElementsAre(file));  // no temporary file stays

    Files::Empty(file);
    EXPECT_EQ(Files::Read(file), "");
    Files::Delete(file);
    // Deleting what is already gone is no error.
    Files::Delete(file);
    EXPECT_FALSE(Files::Exists(file));
    // Append makes the file if there is none.
    Files::Append(file, "new");
    EXPECT_EQ(Files::Read(file), "new");
}

TEST(Files, FoldersAreMadeListedAndDeletedWhole) {
    const FreshDataFolder folder;
    const auto inner = folder.Path / "a" / "b";
    // A folder that does not exist lists as empty.
    EXPECT_TRUE(Files::List(inner).empty());
    Files::CreateFolder(inner);
    // Making a folder again is no error either, and the first call also made its parent.
    Files::CreateFolder(inner);
    // The files are written in reverse, so the order below shows that List sorts.
    Files::Write(inner / "2", "");
    Files::Write(inner / "1", "");
    EXPECT_THAT(Files::List(inner), ElementsAre(inner / "1", inner / "2"));
    Files::DeleteFolder(folder.Path / "a");
    Files::DeleteFolder(folder.Path / "a");
    EXPECT_FALSE(Files::Exists(inner));
}

TEST(Files, FailuresNameThePath) {
    const FreshDataFolder folder;
    // The folder "none" is missing too, so writing fails as well: Write makes files but no
    // folders.
    const auto missing = folder.Path / "none" / "file";
    const std::function<void()> calls[] = {
        [&] { Files::Read(missing); },
        [&] { Files::Write(missing, "x"); },
        [&] { Files::Append(missing, "x"); },
        [&] { Files::Empty(missing); },
        [&] { Files::SetAside(missing); },
        [&] { Files::Delete(folder.Path); },
        [&] { Files::Read(folder.Path / std::string("x\0y", 3)); },
    };
    for (const auto& call : calls) {
        try {
            call();
            ADD_FAILURE() << "nothing was thrown";
        } catch (const Error& error) {
            EXPECT_THAT(error.what(), HasSubstr(folder.Path.string()));
        }
    }
}

TEST(Files, AFullDiskKeepsTheOldContent) {
    const FreshDataFolder folder;
    const auto file = folder.Path / "save";
    Files::Write(file, "old");

    // A limit on the size of files fails in the middle of writing, as a full disk does.
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    // The hard limit stays as it was, because an ordinary process could not raise it again
    // afterwards.
    const rlimit small{.rlim_cur = 1000, .rlim_max = usual.rlim_max};
    // Passing the limit raises this signal, which would end the process. Once it is ignored, the
    // write fails with an error instead. It is restored after the limit is lifted.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &small);
    EXPECT_THROW(Files::Write(file, std::string(5000, 'x')), Error);
    setrlimit(RLIMIT_FSIZE, &usual);
    std::signal(SIGXFSZ, handler);

    EXPECT_EQ(Files::Read(file), "old");
    // The half-written temporary file has to be gone as well.
    EXPECT_EQ(Files::List(folder.Path).size(), 1u);
}

TEST(Files, SetAsideFilesNeverReplaceEachOther) {
    const FreshDataFolder folder;
    const auto file = folder.Path / "save";
    Files::Write(file, "first");
    // SetAside moves the file away and returns its new path, which differs the second time.
    const auto first = Files::SetAside(file);
    Files::Write(file, "second");
    const auto second = Files::SetAside(file);
    EXPECT_FALSE(Files::Exists(file));
    EXPECT_EQ(Files::Read(first) + Files::Read(second), "firstsecond");
}

}  // namespace
}  // namespace Engine

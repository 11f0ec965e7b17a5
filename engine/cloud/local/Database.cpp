#include "engine/cloud/local/Database.h"

#include <fmt/format.h>

#include <chrono>
#include <thread>

#include "engine/base/Error.h"
#include "engine/base/Files.h"

namespace Engine::Cloud {
namespace {

// SQLite's own way of waiting looks less and less often, so that of many writers one could starve.
// Here each looks as often as the others. Only a process that hangs keeps the file longer.
int WaitForTurn(void*, int tries) {
    using namespace std::chrono_literals;
    constexpr auto Pause = 2ms;
    constexpr auto Longest = 60s;
    std::this_thread::sleep_for(Pause);
    return tries < Longest / Pause;
}

}  // namespace

Database::Database(const std::filesystem::path& file) {
    Files::CreateFolder(file.parent_path());
    try {
        // Processes that share the file need a small one beside it, and a full disk has no room for
        // that. Then this process reads it alone.
        try {
            Open(file, "NORMAL");
        } catch (const std::exception&) {
            const int reason = sqlite3_errcode(_connection.get()) & 0xFF;
            const bool lacksRoom =
                reason == SQLITE_IOERR || reason == SQLITE_FULL || reason == SQLITE_CANTOPEN;
            if (!lacksRoom) throw;
            Open(file, "EXCLUSIVE");
        }
    } catch (const std::exception& problem) {
        throw Error(fmt::format("can't open {}: {}", file.string(), problem.what()));
    }
}

void Database::Open(const std::filesystem::path& file, std::string_view lockingMode) {
    _statements.clear();
    sqlite3* connection = nullptr;
    const int result = sqlite3_open_v2(
        file.c_str(), &connection,
        SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX | SQLITE_OPEN_EXRESCODE,
        nullptr);
    _connection.reset(connection);
    Check(result);
    sqlite3_busy_handler(connection, &WaitForTurn, nullptr);
    // Text in double quotes is then never taken for a value.
    sqlite3_db_config(connection, SQLITE_DBCONFIG_DQS_DML, 0, nullptr);
    sqlite3_db_config(connection, SQLITE_DBCONFIG_DQS_DDL, 0, nullptr);
    sqlite3_db_config(connection, SQLITE_DBCONFIG_DEFENSIVE, 1, nullptr);
    Run(fmt::format("PRAGMA locking_mode = {}", lockingMode));
    Run("PRAGMA journal_mode = WAL");
    // A save that was reported as done outlives a power cut.
    Run("PRAGMA synchronous = FULL");
    Run("PRAGMA foreign_keys = ON");
    // What was deleted can't be read from the file any more.
    Run("PRAGMA secure_delete = ON");
}

bool Database::EmptyJournal() {
    Rows rows = Select("PRAGMA wal_checkpoint(TRUNCATE)");
    return rows.Next() && rows.Integer(0) == 0;
}

Database::Rows Database::SelectWith(std::string_view statement,
                                    const std::vector<Value>& parameters) {
    sqlite3_stmt* prepared = Prepare(statement);
    int place = 0;
    for (const Value& parameter : parameters)
        Bind(prepared, ++place, parameter);
    return Rows(*this, prepared);
}

sqlite3_stmt* Database::Prepare(std::string_view statement) {
    auto& prepared = _statements[std::string(statement)];
    if (!prepared) {
        sqlite3_stmt* fresh = nullptr;
        const int result = sqlite3_prepare_v3(_connection.get(), statement.data(),
                                              static_cast<int>(statement.size()),
                                              SQLITE_PREPARE_PERSISTENT, &fresh, nullptr);
        prepared.reset(fresh);
        Check(result);
    }
    return prepared.get();
}

void Database::Bind(sqlite3_stmt* statement, int place, const Value& value) {
    if (const auto* integer = std::get_if<std::int64_t>(&value)) {
        Check(sqlite3_bind_int64(statement, place, *integer));
    } else if (const auto* number = std::get_if<double>(&value)) {
        Check(sqlite3_bind_double(statement, place, *number));
    } else if (const auto* text = std::get_if<std::string>(&value)) {
        Check(sqlite3_bind_text64(statement, place, text->data(), text->size(), SQLITE_TRANSIENT,
                                  SQLITE_UTF8));
    } else {
        Check(sqlite3_bind_null(statement, place));
    }
}

void Database::Check(int result) const {
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
    throw Error(_connection ? sqlite3_errmsg(_connection.get()) : "out of memory");
}

Database::Transaction::~Transaction() {
    if (_isCommitted || sqlite3_get_autocommit(_database._connection.get())) return;
    try {
        _database.Run("ROLLBACK");
    } catch (...) {
        // Whatever made this fail is being reported already.
    }
}

Database::Rows::~Rows() {
    sqlite3_reset(_statement);
    sqlite3_clear_bindings(_statement);
}

bool Database::Rows::Next() {
    const int result = sqlite3_step(_statement);
    _database.Check(result);
    return result == SQLITE_ROW;
}

bool Database::Rows::IsNull(int column) const {
    return sqlite3_column_type(_statement, column) == SQLITE_NULL;
}
std::int64_t Database::Rows::Integer(int column) const {
    return sqlite3_column_int64(_statement, column);
}
double Database::Rows::Number(int column) const {
    return sqlite3_column_double(_statement, column);
}
std::string Database::Rows::Text(int column) const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, column));
    return text ? std::string(text,
                              static_cast<std::size_t>(sqlite3_column_bytes(_statement, column)))
                : std::string();
}

}  // namespace Engine::Cloud

#pragma once

#include <sqlite3.h>

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

namespace Engine::Cloud {

/// An open SQLite file. Several processes may have it open; a writer waits for the other's turn.
/// Values only ever travel as parameters, never within the statement's text.
class Database {
public:
    explicit Database(const std::filesystem::path& file);

    using Value = std::variant<std::nullptr_t, std::int64_t, double, std::string>;

    /// The rows of one statement, read one after the other. Ends before the next use of the same
    /// statement.
    class Rows {
    public:
        Rows(Database& database, sqlite3_stmt* statement)
            : _database(database), _statement(statement) {}
        Rows(const Rows&) = delete;
        Rows& operator=(const Rows&) = delete;
        ~Rows();

        bool Next();
        bool IsNull(int column) const;
        std::int64_t Integer(int column) const;
        double Number(int column) const;
        std::string Text(int column) const;

    private:
        Database& _database;
        sqlite3_stmt* _statement;
    };

    template <class... Args>
    Rows Select(std::string_view statement, const Args&... parameters) {
        sqlite3_stmt* prepared = Prepare(statement);
        int place = 0;
        (Bind(prepared, ++place, Wrap(parameters)), ...);
        return Rows(*this, prepared);
    }
    /// The parameters may also be a list.
    Rows SelectWith(std::string_view statement, const std::vector<Value>& parameters);

    /// Gives the number of rows that changed.
    template <class... Args>
    int Run(std::string_view statement, const Args&... parameters) {
        Select(statement, parameters...).Next();
        return sqlite3_changes(_connection.get());
    }
    /// The journal still has what was deleted. False when others were reading from it all the time.
    bool EmptyJournal();
    std::int64_t LastRowId() const { return sqlite3_last_insert_rowid(_connection.get()); }

    /// All that `work` writes, or nothing when it throws.
    template <class Work>
    auto Write(const Work& work) {
        // Taken for writing at once: one that reads first may find that it can't write any more.
        return Transact("BEGIN IMMEDIATE", work);
    }
    /// All that `work` reads stood there at the same moment.
    template <class Work>
    auto Read(const Work& work) {
        return Transact("BEGIN", work);
    }

private:
    class Transaction {
    public:
        Transaction(Database& database, std::string_view begin) : _database(database) {
            _database.Run(begin);
        }
        ~Transaction();
        void Commit() {
            _database.Run("COMMIT");
            _isCommitted = true;
        }

    private:
        Database& _database;
        bool _isCommitted = false;
    };
    struct Close {
        void operator()(sqlite3* connection) const { sqlite3_close_v2(connection); }
        void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
    };

    template <class Work>
    auto Transact(std::string_view begin, const Work& work) {
        Transaction transaction(*this, begin);
        if constexpr (std::is_void_v<decltype(work())>) {
            work();
            transaction.Commit();
        } else {
            auto result = work();
            transaction.Commit();
            return result;
        }
    }
    template <class T>
    static Value Wrap(const T& value) {
        if constexpr (std::is_same_v<T, Value>) {
            return value;
        } else if constexpr (std::is_integral_v<T>) {
            return static_cast<std::int64_t>(value);
        } else if constexpr (std::is_convertible_v<T, std::string_view>) {
            return std::string(std::string_view(value));
        } else {
            return value;
        }
    }
    void Open(const std::filesystem::path& file, std::string_view lockingMode);
    sqlite3_stmt* Prepare(std::string_view statement);
    void Bind(sqlite3_stmt* statement, int place, const Value& value);
    void Check(int result) const;

    std::unique_ptr<sqlite3, Close> _connection;
    // Before the connection is closed, these are.
    std::unordered_map<std::string, std::unique_ptr<sqlite3_stmt, Close>> _statements;
};

}  // namespace Engine::Cloud

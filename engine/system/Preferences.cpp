/*
 * Stores texts by key in memory and saves them to an SQLite file in the background. The first
 * access loads the whole table into `entries`; from then on, reads and changes use this map, and
 * changed keys are noted in `changed`. `Flush` collects the current texts of these keys and hands
 * them to `Database::Write` as background work, so a change reaches the file only after a flush.
 * The map has no lock, so these functions must not be called from several threads at once.
 */
#include "engine/system/Preferences.h"

#include <sqlite3.h>

#include <optional>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/system/Culture.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

namespace {
using Change = std::pair<std::string, std::optional<std::string>>;  // no value: the key is deleted

// The database file is damaged. Other errors, such as a full disk or a locked file, are plain `FileError`s.
struct DamagedFile : FileError {
    using FileError::FileError;
};

// An SQLite table with one text per key. Once the preferences are loaded, only background work may use it.
class Database {
public:
    explicit Database(const Path& file) {
        sqlite3* opened = nullptr;
        const int result = sqlite3_open(file.c_str(), &opened);
        // Even a failed open usually returns a connection, which `Fail` needs for the message and
        // which must be closed.
        connection.reset(opened);
        if (result != SQLITE_OK) Fail();
        sqlite3_busy_timeout(opened, 2000);
        // Only the game uses the file. To share it, SQLite would need another file, which doesn't fit on a full disk.
        Run("PRAGMA locking_mode = EXCLUSIVE");
        // Must follow the exclusive lock: only then does SQLite manage without the shared "-shm"
        // file.
        Run("PRAGMA journal_mode = WAL");
        Run("CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID");
    }

    template <class F>
    void Each(F visit) {
        const Statement rows(*this, "SELECT key, value FROM preferences");
        while (rows.Step()) visit(rows.Text(0), rows.Text(1));
    }

    // Writes the changes in one transaction. If it fails, they are kept and written together with the next ones, so
    // that the file always has the state of one flush, without gaps.
    void Write(bool deleteAll, std::vector<Change> changes) {
        if (deleteAll) {
            waiting.clear();
            deletesAll = true;
        }
        // A newer change replaces a waiting one: after a failed "a" = 1, a new "a" = 2 is written
        // once, as 2.
        for (auto& [key, value] : changes) waiting.insert_or_assign(std::move(key), std::move(value));
        if (waiting.empty() && !deletesAll) return;
        // Outside the `try`, because there is nothing to roll back if this fails.
        Run("BEGIN IMMEDIATE");
        try {
            if (deletesAll) Run("DELETE FROM preferences");
            const Statement set(*this, "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
            const Statement remove(*this, "DELETE FROM preferences WHERE key = ?");
            for (const auto& [key, value] : waiting) {
                const Statement& statement = value ? set : remove;
                statement.Bind(1, key);
                if (value) statement.Bind(2, *value);
                statement.Step();
                // SQLite refuses to bind new values before the statement is reset.
                statement.Reset();
            }
            Run("COMMIT");
        } catch (...) {
            // Not through `Run`, whose exception would replace the original one.
            sqlite3_exec(connection.get(), "ROLLBACK", nullptr, nullptr, nullptr);
            throw;
        }
        // Reached only after the commit; after a failure both stay for the next `Write`.
        waiting.clear();
        deletesAll = false;
    }

private:
    class Statement {
    public:
        Statement(Database& owner, const char* text) : owner(owner) {
            if (sqlite3_prepare_v2(owner.connection.get(), text, -1, &statement, nullptr) != SQLITE_OK) owner.Fail();
        }
        ~Statement() { sqlite3_finalize(statement); }
        bool Step() const {
            const int result = sqlite3_step(statement);
            if (result != SQLITE_ROW && result != SQLITE_DONE) owner.Fail();
            return result == SQLITE_ROW;
        }
        // SQLite doesn't copy the text, so it must stay unchanged until the step is done. In
        // `Write` it belongs to `waiting`, which the loop doesn't change.
        void Bind(int place, const std::string& text) const {
            sqlite3_bind_text(statement, place, text.data(), int(text.size()), SQLITE_STATIC);
        }
        void Reset() const { sqlite3_reset(statement); }
        // The size is asked for after the text, as it counts the bytes of the converted UTF-8
        // text. Zero bytes inside a text are kept.
        std::string Text(int column) const {
            const auto text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
            return {text ? text : "", size_t(sqlite3_column_bytes(statement, column))};
        }

    private:
        Database& owner;
        sqlite3_stmt* statement = nullptr;
    };

    void Run(const char* text) {
        if (sqlite3_exec(connection.get(), text, nullptr, nullptr, nullptr) != SQLITE_OK) Fail();
    }
    [[noreturn]] void Fail() {
        const std::string text = "Preferences: " + std::string(sqlite3_errmsg(connection.get()));
        const int code = sqlite3_errcode(connection.get());
        if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB) throw DamagedFile(text);
        throw FileError(text);
    }

    std::unique_ptr<sqlite3, decltype(&sqlite3_close)> connection{nullptr, sqlite3_close};
    // The changes that aren't in the file yet, because their transaction has failed.
    std::unordered_map<std::string, std::optional<std::string>> waiting;
    bool deletesAll = false;
};

// Lets `find` and `contains` take a `std::string_view` without building a `std::string`.
struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
};

constexpr const char* WORK = "preferences";

class Store {
public:
    struct Entry {
        std::string text;
        // If true, the key is already in `changed`.
        bool isChanged = false;
    };

    std::function<void(std::string_view key, const std::string* text)> observer;

    std::unordered_map<std::string, Entry, Hash, std::equal_to<>>& Entries() {
        if (!database) Load();
        return entries;
    }

    void Set(std::string_view key, std::string_view value) {
        auto& all = Entries();
        auto entry = all.find(key);
        if (entry == all.end()) {
            entry = all.try_emplace(std::string(key)).first;
        } else if (entry->second.text == value) {
            return;
        }
        entry->second.text = value;
        if (!std::exchange(entry->second.isChanged, true)) changed.emplace_back(key);
        if (observer) observer(key, &entry->second.text);
    }

    void Delete(std::string_view key) {
        auto& all = Entries();
        const auto entry = all.find(key);
        if (entry == all.end()) return;
        // A changed entry's key is already listed. `Flush` finds no entry for it and so saves a
        // deletion.
        if (!entry->second.isChanged) changed.emplace_back(key);
        all.erase(entry);
        if (observer) observer(key, nullptr);
    }

    void DeleteAll() {
        // `Entries` loads the database first if needed; otherwise `Flush` would return early and
        // the file would keep its rows.
        Entries().clear();
        changed.clear();
        deleteAll = true;
    }

    Work<void> Flush() {
        // Without a database nothing was loaded, so nothing can have changed.
        if (!database) return Background::Run(WORK, [] {});
        std::vector<Change> changes;
        changes.reserve(changed.size());
        // A key may be listed twice, if it was deleted and set again; both then carry the current
        // text, so the result is the same.
        for (std::string& key : changed) {
            const auto entry = entries.find(key);
            if (entry == entries.end()) {
                changes.emplace_back(std::move(key), std::nullopt);
            } else {
                // Cleared before the write has succeeded, because `Database` keeps failed changes
                // itself.
                entry->second.isChanged = false;
                changes.emplace_back(std::move(key), entry->second.text);
            }
        }
        changed.clear();
        const bool all = std::exchange(deleteAll, false);
        // The work shares ownership of the database, which thus outlives a reset of the store.
        return Background::Run(WORK,
                               [database = database, all, changes = std::move(changes)]() mutable {
                                   database->Write(all, std::move(changes));
                               })
            .Then([](const Work<void>& writing) {
                // A failure that repeats with the same text at every flush is logged once.
                if (writing.HasFailed()) Log::ErrorOnce(writing.Error());
            });
    }

private:
    void Load() {
        try {
            OpenOrReplace(Files::Home() / "preferences.sqlite");
        } catch (const FileError& error) {
            Log::Error(std::string(error.what()) +
                       ". Until the next start, preferences are kept only in memory, and the file is left unchanged.");
            Open(":memory:");
        }
    }

    void OpenOrReplace(const Path& file) {
        try {
            Open(file);
        } catch (const DamagedFile& error) {
            // The damaged file is renamed, so that its contents can still be recovered.
            Log::Error(std::string(error.what()) +
                       ". Starting without any preferences; the damaged file is kept as preferences.damaged.");
            // Closes the connection, which is still open if the damage showed up while reading the
            // rows.
            database = nullptr;
            std::error_code ignored;
            std::filesystem::rename(file, Files::Home() / "preferences.damaged", ignored);
            // SQLite could apply a leftover "-wal" file to the new database.
            for (const char* more : {"-wal", "-shm"}) std::filesystem::remove(file.string() + more, ignored);
            // If the rename failed, this can throw again, and `Load` falls back to memory.
            Open(file);
        }
    }

    void Open(const Path& file) {
        // A failed attempt may have left some rows.
        entries.clear();
        database = std::make_shared<Database>(file);
        database->Each([&](std::string key, std::string value) { entries[std::move(key)].text = std::move(value); });
    }

    std::shared_ptr<Database> database;
    std::unordered_map<std::string, Entry, Hash, std::equal_to<>> entries;
    std::vector<std::string> changed;  // keys that were set or deleted since the last flush
    bool deleteAll = false;
};
PerRun<Store> store;
}  // namespace

bool Preferences::Has(std::string_view key) {
    return store->Entries().contains(key);
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) {
    const auto& entries = store->Entries();
    const auto entry = entries.find(key);
    return entry == entries.end() ? std::string(otherwise) : entry->second.text;
}

int Preferences::GetInt(std::string_view key, int otherwise) {
    // `otherwise` also replaces a text that isn't an integer.
    return Culture::Invariant().ReadInt(GetText(key)).value_or(otherwise);
}

double Preferences::GetNumber(std::string_view key, double otherwise) {
    return Culture::Invariant().ReadNumber(GetText(key)).value_or(otherwise);
}

void Preferences::SetText(std::string_view key, std::string_view value) {
    store->Set(key, value);
}
void Preferences::SetInt(std::string_view key, int value) {
    SetText(key, std::to_string(value));
}
void Preferences::SetNumber(std::string_view key, double value) {
    SetText(key, Culture::Invariant().Write(value));
}
void Preferences::Delete(std::string_view key) {
    store->Delete(key);
}
void Preferences::DeleteAll() {
    store->DeleteAll();
}
void Preferences::Each(const std::function<void(const std::string& key, const std::string& text)>& visit) {
    // Includes changes not flushed yet, in no fixed order. `visit` must not add or delete keys,
    // which could invalidate the iteration.
    for (const auto& [key, entry] : store->Entries()) visit(key, entry.text);
}
void Preferences::SetObserver(std::function<void(std::string_view key, const std::string* text)> observer) {
    store->observer = std::move(observer);
}
Work<void> Preferences::Flush() {
    return store->Flush();
}

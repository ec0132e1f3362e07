/*
 * Reads the main file as JSON and the preferences through SQLite, and throws TrialFailure if
 * either can't be read completely. Reading keeps the two sources in separate maps, while replacing
 * a value writes the file first and then the database.
 */
#include "trials/damage/Save.h"

#include <sqlite3.h>

#include <nlohmann/json.hpp>

#include "sdk/core/save/SavedDataFile.h"
#include "trials/Child.h"

namespace Damage {
namespace {

nlohmann::json ReadMainFile(const Path& player) {
    // With exceptions turned off, a missing, empty or malformed file gives a value without
    // "pairs", so all these cases end in the failure below.
    auto json = nlohmann::json::parse(Files::Read(Save::MainFile(player)).value_or(""), nullptr, false);
    if (!json.contains("pairs"))
        throw TrialFailure("there is no complete saved game in " + Save::MainFile(player).string());
    return json;
}

// Runs a query that returns rows of two columns.
Values AskPreferences(const Path& player, const char* query, std::initializer_list<std::string_view> parameters = {}) {
    sqlite3* database = nullptr;
    // Without the flag for creating a database, a missing file is an error instead of becoming an
    // empty database.
    sqlite3_open_v2((player / "preferences.sqlite").c_str(), &database, SQLITE_OPEN_READWRITE, nullptr);
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(database, query, -1, &statement, nullptr);
    // SQLite counts parameters from 1 and doesn't copy these texts, so they must stay alive until
    // the statement is finalized.
    for (int place = 1; const std::string_view text : parameters)
        sqlite3_bind_text(statement, place++, text.data(), int(text.size()), SQLITE_STATIC);
    const auto column = [&](int place) {
        const auto text = reinterpret_cast<const char*>(sqlite3_column_text(statement, place));
        return std::string(text, size_t(sqlite3_column_bytes(statement, place)));
    };
    Values rows;
    int result;
    while ((result = sqlite3_step(statement)) == SQLITE_ROW) rows[column(0)] = column(1);
    sqlite3_finalize(statement);
    sqlite3_close(database);
    // An UPDATE returns no rows and gets here with an empty map. If opening or preparing failed,
    // the statement is null and stepping it gives an error code, which also ends here.
    if (result != SQLITE_DONE) throw TrialFailure("there are no complete preferences in " + player.string());
    return rows;
}

}  // namespace

Path Save::MainFile(const Path& player) {
    return player / "data" / SavedDataFile::MAIN;
}

Save Save::Read(const Path& player) {
    Save save;
    const nlohmann::json file = ReadMainFile(player);
    for (const auto& pair : file.at("pairs")) save.data[pair.at("k")] = pair.at("v");
    save.preferences = AskPreferences(player, "SELECT key, value FROM preferences");
    return save;
}

void Save::Replace(const Path& player, const std::string& key, const std::string& value) {
    nlohmann::json file = ReadMainFile(player);
    for (auto& pair : file.at("pairs"))
        if (pair.at("k") == key) pair["v"] = value;
    Files::Write(MainFile(player), file.dump());
    // The order follows the question marks in the query: first the value, then the key.
    AskPreferences(player, "UPDATE preferences SET value = ? WHERE key = ?", {value, key});
}

Values Save::All() const {
    Values all = data;
    all.insert(preferences.begin(), preferences.end());
    return all;
}

}  // namespace Damage

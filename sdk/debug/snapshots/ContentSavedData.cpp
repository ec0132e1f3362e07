/*
 * Shows the snapshots of one storage type as rows that can be loaded or deleted, in an order
 * chosen with two dropdowns. The rows exist only while the tab is open: they are requested from
 * GameSnapshotController when it opens, and requested again after a snapshot is saved or deleted.
 * Replies come through a callback, which replaces all rows and sorts them. With online storage,
 * the first request waits until there is a session token.
 */
#include "sdk/debug/snapshots/ContentSavedData.h"

#include "engine/scene/Tween.h"
#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "engine/ui/Rectangle.h"

namespace Harbleck::Utils::Debug::Console {

using SavedDataManager::GameSnapshot;
using SavedDataManager::GameSnapshotController;

// --- Rows

void SavedDataSnapshotEntry::Init(ConfirmationDialogPopup& popup, const GameSnapshot& shown) {
    snapshot = shown;
    confirmation_popup = &popup;
    // Only the title loses the slashes at both ends. `snapshot` keeps its full name, which the
    // question before deletion shows. The view points into the row's own copy, not into the
    // caller's object.
    std::string_view name = snapshot.name;
    while (name.starts_with('/')) name.remove_prefix(1);
    while (name.ends_with('/')) name.remove_suffix(1);
    const std::string title = snapshot.creation_date.Format("yyyy-MM-dd HH:mm:ss") + " " + std::string(name);
    label->SetText(title);
    const float room = label->Get<Rectangle>()->Width();
    // Removes one more character in each round until the text fits. It cuts the full title each
    // time, so there is never more than one ellipsis. The check of `length` ends the loop if not
    // even the ellipsis fits.
    for (size_t length = Text::Length(title); length > 0 && label->MeasuredSize().x > room;)
        label->SetText(std::string(Text::Cut(title, --length)) + "…");
}

void SavedDataSnapshotEntry::OnClickLoad() {
    GameSnapshotController::Load(snapshot);
}

void SavedDataSnapshotEntry::OnClickDelete() {
    // The answer works with a copy of the snapshot, because the list may be rebuilt, and this row
    // destroyed, while the question is still open.
    confirmation_popup->Present("Delete '" + snapshot.name + "' snapshot?", "Cancel", "Delete", {},
                                [doomed = snapshot] { GameSnapshotController::RemoveSnapshot(doomed); });
}

// --- Opening and closing the tab

void ContentSavedData::OnCreate() {
    // The options of both dropdowns must be in the order of SortByParameter and SortByOrder,
    // because Sort() casts the chosen index to these types. At first, the newest snapshot is at
    // the top.
    sort_parameter_dropdown->SetOptions({"Name", "Date"});
    sort_parameter_dropdown->SetValueSilently(int(SortByParameter::Date));
    sort_order_dropdown->SetOptions({"ASC", "DSC"});
    sort_order_dropdown->SetValueSilently(int(SortByOrder::DSC));
    for (DropDown* choice : {sort_parameter_dropdown.Get(), sort_order_dropdown.Get()})
        choice->OnChanged.Add(this, [this](int) { Sort(); });
    create_snapshot_popup->ConfirmedEvent.Add(this, &ContentSavedData::OnSaveSnapshot);
    // The rest is about the login and the server. Unlike the handlers from OnEnable(), these stay
    // subscribed while the tab is closed.
    if (!IsOnline()) return;
    if (!GameSnapshotController::HasSessionToken()) login_screen->Show({});
    login_screen->LoggedInEvent.Add(this, &ContentSavedData::OnRefreshEntriesClicked);
    GameSnapshotController::FailedCommunicatingWithServerEvent->Add(this, [this] {
        OnReceivedMessage({"Failed communicating with server.", SnapshotMessage::Type::Error});
    });
    GameSnapshotController::NotAuthenticatedActionEvent->Add(
        this, [this](const SnapshotMessage& message) { login_screen->Show(message); });
}

void ContentSavedData::OnEnable() {
    GameSnapshotController::MessageEvent->Add(this, &ContentSavedData::OnReceivedMessage);
    GameSnapshotController::OnSnapshotDeletedEvent->Add(this, &ContentSavedData::OnSnapshotDeleted);
    // Without a token, the list is requested later, when LoggedInEvent calls
    // OnRefreshEntriesClicked().
    if (!IsOnline() || GameSnapshotController::HasSessionToken()) CreateSnapshotEntries();
}

void ContentSavedData::OnDisable() {
    GameSnapshotController::MessageEvent->Remove(this);
    GameSnapshotController::OnSnapshotDeletedEvent->Remove(this);
    DestroySnapshotEntries();
}

// --- List

void ContentSavedData::CreateSnapshotEntries() {
    GameSnapshotController::GetSnapshots(storage_type, [this, alive = Ref<Component>(this)](const auto& snapshots) {
        // The reply may arrive after the tab was closed or destroyed. `alive` has to be checked
        // first, because Object() must not be called on a destroyed tab.
        if (!alive || !Object()->IsShown()) return;
        // The old rows are removed now and not at the time of the request. So they stay visible
        // while waiting, and if two requests overlap, the second reply replaces the rows of the
        // first instead of adding to them.
        DestroySnapshotEntries();
        for (const GameSnapshot& snapshot : snapshots)
            entries.emplace_back(Copy(entry_template, snapshots_group))->Init(*popup, snapshot);
        Sort();
    });
}

void ContentSavedData::DestroySnapshotEntries() {
    // Empties `entries` before destroying the rows, and skips rows that no longer exist.
    for (const auto& entry : std::exchange(entries, {}))
        if (entry) entry->Object()->Destroy();
}

void ContentSavedData::Sort() {
    const bool byName = SortByParameter(sort_parameter_dropdown->Value()) == SortByParameter::Name;
    const auto comesFirst = [byName](const GameSnapshot& a, const GameSnapshot& b) {
        return byName ? Culture::Current().Compare(a.name, b.name) < 0 : a.creation_date < b.creation_date;
    };
    // Sorts in ascending order first; DSC then reverses the result. The projection returns a
    // reference, so that comparisons don't copy whole snapshots.
    std::ranges::sort(
        entries, comesFirst, [](const auto& entry) -> auto& { return entry->GetSnapshot(); });
    if (SortByOrder(sort_order_dropdown->Value()) == SortByOrder::DSC) std::ranges::reverse(entries);
    // Sorting changes only the vector. The rows themselves are moved here.
    for (int i = 0; i < std::ssize(entries); i++) entries[i]->Object()->SetSiblingIndex(i);
}

// --- Buttons

void ContentSavedData::OnSaveSnapshot(std::string name) {
    // Clears the old message before the call, so that a message caused by the new snapshot isn't
    // erased.
    ResetInfoText();
    GameSnapshotController::CreateSnapshot(std::string(Text::Trim(name)), storage_type);
    if (!IsOnline()) return CreateSnapshotEntries();
    // The server needs a moment until its list contains the new snapshot.
    Tween::Value(this, 0.f, 1.f, 1, [](float) {}, {.unscaled = true, .then = [this] { CreateSnapshotEntries(); }});
}

// Asks for confirmation, because a tester may leave the console open and a child may touch the button.
void ContentSavedData::OnResetClicked() {
    ResetInfoText();
    popup->Present("Reset all saved data?", "Cancel", "Reset", {}, GameSnapshotController::ResetSavedData);
}

// Also runs after a login.
void ContentSavedData::OnRefreshEntriesClicked() {
    ResetInfoText();
    CreateSnapshotEntries();
}

void ContentSavedData::OnSnapshotDeleted(const GameSnapshot& snapshot) {
    // The event also reports snapshots of other storage types, which this tab doesn't list.
    if (snapshot.storage_type != storage_type) return;
    OnReceivedMessage({"Deleted '" + snapshot.name + "' snapshot", SnapshotMessage::Type::Success});
    CreateSnapshotEntries();
}

}  // namespace Harbleck::Utils::Debug::Console

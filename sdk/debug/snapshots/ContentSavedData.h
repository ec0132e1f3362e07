// The list of local or of online snapshots in the debug console's tab "Saved Data". The tab contains both lists, and
// shows one at a time.
#pragma once

#include "sdk/debug/console/ConfirmationDialogPopup.h"
#include "sdk/debug/snapshots/SnapshotForms.h"

namespace Harbleck::Utils::Debug::Console {

// Entries display the snapshots of the storage chosen by `storage_type`. An entry has its own copy
// of a snapshot and hands it out by reference, so that reference is valid only as long as the
// entry. Until `Init` is called, this copy is a default one: local and without a name. Messages of
// the snapshot service take a separate path, through `OnReceivedMessage` into `info_text`.
class SavedDataSnapshotEntry : public Component {
public:
    Needed<Label> label;
    AUTHORED(Component, label)

    void Init(ConfirmationDialogPopup& popup, const SavedDataManager::GameSnapshot& snapshot);
    const SavedDataManager::GameSnapshot& GetSnapshot() const { return snapshot; }

    void OnClickLoad();
    void OnClickDelete();
    OPERATIONS(OnClickLoad, OnClickDelete)

private:
    SavedDataManager::GameSnapshot snapshot;
    Ref<ConfirmationDialogPopup> confirmation_popup;
};

class ContentSavedData : public Component {
public:
    // Local unless set otherwise, so the online list needs its own value here. `IsOnline` compares
    // it anew at each call.
    SavedDataManager::SnapshotStorageType storage_type = SavedDataManager::SnapshotStorageType::Local;
    Needed<SavedDataSnapshotEntry> entry_template;
    Needed<ConfirmationDialogPopup> popup;
    Needed<Label> info_text;
    Needed<SceneObject> snapshots_group;
    Needed<CreateSnapshotPopup> create_snapshot_popup;
    Needed<DropDown> sort_parameter_dropdown, sort_order_dropdown;
    Needed<LoginForm> login_screen;
    AUTHORED(Component, storage_type, entry_template, popup, info_text, snapshots_group, create_snapshot_popup,
             sort_parameter_dropdown, sort_order_dropdown, login_screen)

    void OnResetClicked();
    void OnRefreshEntriesClicked();
    OPERATIONS(OnResetClicked, OnRefreshEntriesClicked)

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    enum class SortByParameter { Name, Date };
    enum class SortByOrder { ASC, DSC };

    bool IsOnline() const { return storage_type == SavedDataManager::SnapshotStorageType::Online; }
    void CreateSnapshotEntries();
    void DestroySnapshotEntries();
    void Sort();
    void OnSaveSnapshot(std::string name);
    void OnSnapshotDeleted(const SavedDataManager::GameSnapshot& snapshot);
    void OnReceivedMessage(const SnapshotMessage& message) { SetInfoText(*info_text, message); }
    // A default message has an empty text and the type Info, so the label ends up empty and white.
    void ResetInfoText() { OnReceivedMessage({}); }

    std::vector<Ref<SavedDataSnapshotEntry>> entries;
};

}  // namespace Harbleck::Utils::Debug::Console

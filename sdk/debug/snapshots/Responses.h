// What the snapshot service answers. The names of the members are those of its JSON.
#pragma once

#include <string>
#include <vector>

#include "engine/system/Fields.h"

namespace Harbleck::SavedDataManager::Data {

struct ResponseCodes {
    static constexpr std::string_view STATUS_SUCCESS = "success", STATUS_FAILED = "failed",
                                      STATUS_UNAUTHENTICATED = "unauthenticated";
};

struct BaseResponse {
    std::string status;
    RECORD(status)
};

using UploadResponse = BaseResponse;

struct LoginResponse {
    std::string status;
    std::string SID;  // the token, as it goes into a query
    RECORD(status, SID)
};

struct GetSnapshotsResponse {
    struct File {
        std::string creation_date, name, url;
        RECORD(creation_date, name, url)
    };
    std::string status;
    std::vector<File> files;
    RECORD(status, files)
};

}  // namespace Harbleck::SavedDataManager::Data

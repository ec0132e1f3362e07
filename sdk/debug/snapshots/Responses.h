// The responses of the snapshot server. The fields are named like the JSON keys.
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
    std::string SID;  // the session token, in the form that is added to URLs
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

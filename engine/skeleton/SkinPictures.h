// The pictures in a skeleton's folder, drawn in the colours that a skin asks for. What looks the same is one picture.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/draw/Artwork.h"
#include "engine/system/Fields.h"

class SkinPictures {
public:
    SkinPictures(std::string folder, FieldReader& reader) : folder(std::move(folder)), reader(reader) {}

    // With each colour of the file, "#RRGGBB" in capitals, turned into the one that it stands with.
    std::shared_ptr<Artwork> Load(const std::string& name, const std::map<std::string, std::string>& colors);
    // Where it was drawn on the sheet. Up is positive.
    Rect OnSheet(const std::string& name);

private:
    const std::string& TextOf(const std::string& name);

    std::string folder;
    FieldReader& reader;
    std::map<std::string, std::string> texts;
    std::map<std::string, std::shared_ptr<Artwork>> pictures;  // by their recoloured text
};

std::string UpperCase(std::string text);

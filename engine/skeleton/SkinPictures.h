// Loads the SVG images in a skeleton's folder with the colours of a skin. Images that look the same are loaded once.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/draw/Artwork.h"
#include "engine/system/Fields.h"

class SkinPictures {
public:
    SkinPictures(std::string folder, FieldReader& reader) : folder(std::move(folder)), reader(reader) {}

    // `colors` maps colours in the file, written "#RRGGBB" in capitals, to those that replace them.
    std::shared_ptr<Artwork> Load(const std::string& name, const std::map<std::string, std::string>& colors);
    // All parts of a skeleton are drawn on one sheet. Returns where this image is on it; y points upwards.
    Rect OnSheet(const std::string& name);

private:
    const std::string& TextOf(const std::string& name);

    std::string folder;
    FieldReader& reader;
    std::map<std::string, std::string> texts;
    std::map<std::string, std::shared_ptr<Artwork>> pictures;  // key: the image's SVG text after recolouring
};

std::string UpperCase(std::string text);

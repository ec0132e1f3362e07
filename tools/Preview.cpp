// Draws skeletons into a PNG file, for artists and animators: one moment of a clip, eight moments side by side, or all
// skins on one sheet. It can also draw the first moments of a particle effect. Run it with tools/preview.
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <iostream>

#include "engine/app/Frame.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/particles/Particles.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/SkeletonMesh.h"
#include "engine/skeleton/SkeletonTracks.h"

namespace {

constexpr const char* HELP = R"(tools/preview FIGURE [options] OUT.png
tools/preview --effect TEMPLATE [--time SECONDS] OUT.png

  --skin NAME     what it wears; the first skin if nothing is said. Several are put on over each other
  --clip NAME     what it plays; several play on tracks 0, 1, 2 … at once
  --time SECONDS  the moment to be shown; 0 if nothing is said
  --strip         eight moments of the first clip, from its beginning to its end
  --skins [PART]  every skin whose name contains this, in one picture
  --size PIXELS   height of one figure's cell; 360 if nothing is said
  --clips         tells the clips and their lengths, and draws nothing
  --effect        eight moments of a small effect, such as Particles/Poof, from its beginning to this time
)";

struct Wish {
    std::string figure, out, skinPart;
    std::vector<std::string> skins, clips;
    float time = 0;
    int size = 360;
    bool strip = false, allSkins = false, listClips = false, isEffect = false;
};

// A skeleton at one moment of an animation clip.
struct Cell {
    std::shared_ptr<Skin> skin;
    float time;
};

// Starts at word 2, since `main` takes word 1 as the assets folder. Words that are no option are
// gathered as names: the first is the figure, the last the output file.
Wish Read(int count, char** words) {
    Wish wish;
    std::vector<std::string> names;
    for (int i = 2; i < count; i++) {
        const std::string word = words[i];
        // Moves `i` on, so that the value isn't read as a word of its own. After the last word it
        // gives an empty string, which means time 0 or size 16.
        const auto next = [&] { return i + 1 < count ? words[++i] : ""; };
        if (word == "--skin")
            wish.skins.push_back(next());
        else if (word == "--clip")
            wish.clips.push_back(next());
        else if (word == "--time")
            wish.time = std::strtof(next(), nullptr);
        else if (word == "--size")
            wish.size = std::max(16, std::atoi(next()));
        else if (word == "--strip")
            wish.strip = true;
        else if (word == "--skins")
            wish.allSkins = true;
        else if (word == "--clips")
            wish.listClips = true;
        else if (word == "--effect")
            wish.isEffect = true;
        else
            names.push_back(word);
    }
    // `Fox --skins hat out.png` leaves the names Fox, hat and out.png, so the middle one is the
    // part to look for.
    if (names.size() == 3 && wish.allSkins) wish.skinPart = names[1];
    if (!names.empty()) wish.figure = names.front();
    if (names.size() > 1) wish.out = names.back();
    return wish;
}

std::shared_ptr<Skin> Dress(const SkeletonData& data, const std::vector<std::string>& names) {
    auto skin = std::make_shared<Skin>("preview");
    for (const std::string& name : names) {
        const auto found = data.FindSkin(name);
        if (!found) throw std::runtime_error(data.name + " has no skin \"" + name + "\"");
        skin->Add(*found);
    }
    if (!names.empty()) return skin;
    // Without names, the first skin not called "default" is used; if there is none, the new skin
    // is returned empty.
    for (const auto& first : data.skins)
        if (first->Name() != "default") return first;
    return skin;
}

// `--skins` wins over `--strip` and ignores `--skin`. Only its branch can give an empty list.
std::vector<Cell> Cells(const SkeletonData& data, const Wish& wish) {
    std::vector<Cell> cells;
    if (wish.allSkins) {
        for (const auto& skin : data.skins)
            if (skin->Name().find(wish.skinPart) != std::string::npos) cells.push_back({skin, wish.time});
    } else if (wish.strip) {
        const float length = wish.clips.empty() ? 0 : data.LengthOf(wish.clips[0]);
        // Divides by 7, not 8, so that the last of the eight cells falls on the clip's end: 1.4 s
        // are shown at 0, 0.2, 0.4 and so on up to 1.4.
        for (int i = 0; i < 8; i++) cells.push_back({Dress(data, wish.skins), length * float(i) / 7});
    } else {
        cells.push_back({Dress(data, wish.skins), wish.time});
    }
    return cells;
}

// Uses a new pose and new tracks for each cell, so nothing carries over from the cell before. It
// paints with the shared painter, so it must run between `Begin` and `End` in `Draw`.
void Paint(const std::shared_ptr<SkeletonData>& data, const Wish& wish, const Cell& cell, Vector3 place) {
    SkeletonPose pose(data);
    SkeletonTracks tracks(data);
    pose.SetSkin(cell.skin);
    for (int track = 0; track < int(wish.clips.size()); track++) tracks.Set(track, wish.clips[track], !wish.strip);
    tracks.Advance(cell.time);
    tracks.Apply(pose);
    pose.PlaceBones();
    SkeletonMesh mesh;
    mesh.Build(pose);
    mesh.Paint(Graphics::ThePainter(), {.place = glm::translate(Matrix(1), place)});
}

void Draw(const std::shared_ptr<SkeletonData>& data, const Wish& wish) {
    const std::vector<Cell> cells = Cells(*data, wish);
    // Has to come before the layout: no cells would give 0 columns, and the row count divides by
    // the columns.
    if (cells.empty()) throw std::runtime_error("No skin has \"" + wish.skinPart + "\" in its name.");
    const Rect& one = data->extents;
    // Makes the sheet roughly square. For 12 cells of 100 × 300 units, the root of 12 · 300 / 100
    // is 6, so 6 columns and 2 rows cover 600 × 600 units.
    const int fitting = int(std::ceil(std::sqrt(float(cells.size()) * one.height / one.width)));
    const int columns = wish.strip ? 4 : std::min(fitting, int(cells.size()));
    // Rounds up, so that a partly filled last row has room: 10 cells in 4 columns give 13 / 4 = 3
    // rows.
    const int rows = int(cells.size() + columns - 1) / columns;
    const float pixelsPerUnit = float(wish.size) / one.height;
    const Rect sight{0, 0, one.width * columns, one.height * rows};
    const auto picture = Texture::Target(int(sight.width * pixelsPerUnit), int(sight.height * pixelsPerUnit));

    Painter& painter = Graphics::ThePainter();
    painter.Begin(View::Of(sight, picture->Width(), picture->Height()), picture.get());
    painter.Clear(Color::FromBytes(0xF6, 0xF0, 0xFA));
    for (int i = 0; i < int(cells.size()); i++) {
        // Counts the rows from the bottom, since y grows upwards: in a strip with 2 rows, cell 0
        // gets y = one height and cell 4 gets 0.
        const Vector2 corner{one.width * (i % columns), one.height * (rows - 1 - i / columns)};
        // Subtracting the lower corner of the extents puts the figure into its cell, wherever the
        // skeleton has its origin.
        Paint(data, wish, cells[i], Vector3(corner - one.Min(), 0));
        if (wish.allSkins) std::cout << (i % columns ? ", " : i ? "\n" : "") << cells[i].skin->Name();
    }
    painter.End();
    if (wish.allSkins) std::cout << "\n";
    std::ofstream(wish.out, std::ios::binary) << picture->ToPng();
}

void ShowFigure(const Wish& wish) {
    const auto data = Assets::Load<SkeletonData>(wish.figure);
    if (!data) throw std::runtime_error("There is no figure \"" + wish.figure + "\".");
    if (wish.listClips)
        for (const SkeletonClip& clip : data->clips) std::cout << clip.name << " " << clip.length << " s\n";
    if (!wish.out.empty() && Graphics::Ready()) Draw(data, wish);
}

// Draws the effect at eight different times. Each image shows an area of 4 × 4 units.
void DrawEffect(const Wish& wish) {
    if (!Graphics::Ready()) return;
    Frame::BeginRun();
    const SceneObject* original = Template::Find(wish.figure);
    if (!original) throw std::runtime_error("There is no template \"" + wish.figure + "\".");
    for (Particles* particles : original->Copy()->GetAllInChildren<Particles>()) particles->Play();
    const int size = wish.size;
    const auto picture = Texture::Target(size * 4, size * 2);
    for (int i = 0; i < 8; i++) {
        // Image i is drawn after i + 1 steps, so the first isn't at 0 and the last is at the full
        // time. The default of 1.2 s gives steps of 0.15 s.
        const float seconds = (wish.time > 0 ? wish.time : 1.2f) / 8;
        // The effect plays on from image to image. Only whole frames are run, so a step of 0.16 s
        // takes 10 of them.
        for (float time = 0; time < seconds; time += 1 / 60.f) Frame::Run(1 / 60.f);
        const int column = i % 4, row = 1 - i / 4;
        Painter& painter = Graphics::ThePainter();
        // The view spans the whole picture, shifted so that this image's tile shows -2 to 2 both
        // ways. For i = 5 (column 1, row 0) it begins at x = -6, and the tile, 4 units further, at
        // -2.
        painter.Begin(View::Of({-2.f - 4 * column, -2.f - 4 * row, 16, 8}, size * 4, size * 2), picture.get());
        // Limits the background and the particles to this tile; otherwise `Clear` would paint over
        // the images before it.
        painter.PushClip({float(size * column), float(size * row), float(size), float(size)});
        painter.Clear(i % 2 ? Color::FromBytes(0xE9, 0xDD, 0xFB) : Color::FromBytes(0xCF, 0xE9, 0xFF));
        for (const Particles* particles : Scene::FindAll<Particles>()) particles->Paint(painter);
        painter.End();
    }
    std::ofstream(wish.out, std::ios::binary) << picture->ToPng();
    Frame::EndRun();
}

}  // namespace

int main(int count, char** words) {
    const Wish wish = Read(count, words);
    if (wish.figure.empty() || (wish.out.empty() && !wish.listClips)) {
        std::cerr << HELP;
        return 2;
    }
    // `words[1]` exists here: the check above needs a figure, and that can only come from word 2
    // or later.
    Assets::SetFolder(words[1]);
    try {
        wish.isEffect ? DrawEffect(wish) : ShowFigure(wish);
    } catch (const std::exception& problem) {
        std::cerr << problem.what() << "\n";
        return 1;
    }
}

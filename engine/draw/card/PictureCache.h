// Decides which pictures lie on the graphics card, how fine they are, and when they get there. A picture is drawn on
// another core as soon as somebody wants it, goes to the card between two frames, and leaves when nobody wants it any
// more.
#pragma once

#include <list>
#include <memory>
#include <optional>

#include "engine/draw/Artwork.h"
#include "engine/draw/card/Atlas.h"
#include "engine/draw/card/CardTexture.h"

// What there is of one picture's pixels. Only the card keeps them: they can be drawn again.
class CachedPicture {
public:
    CachedPicture(std::string svg, Vector2 size)
        : svg(std::make_shared<const std::string>(std::move(svg))), size(size) {}

    const std::shared_ptr<const std::string> svg;  // a drawing may need it for longer

private:
    friend class PictureCache;

    bool IsOnCard() const;
    float DensityFor(float scale) const;
    void BeginDrawing(float wantedDensity);
    Artwork::Place Place() const;
    void TakeOffCard();

    const Vector2 size;                   // authored
    std::shared_ptr<SvgDrawing> drawing;  // while the first pixels, or finer ones, are on their way
    std::unique_ptr<AtlasPlace> shared;
    std::unique_ptr<CardTexture> alone;
    Rect areaAlone;
    float density = 0;  // pixels on the card for an authored one
    int lastWanted = 0;
};

class PictureCache {
public:
    static PictureCache& Current();

    // From here on, what is prepared or painted counts as wanted in a new frame.
    void BeginFrame();
    // Before the screen is painted: an atlas that suits its size. True if that is a new one, with nothing in it.
    bool ProvideAtlas();
    // Takes all from the card that has not been wanted in this frame.
    void ForgetUnwanted() { TakeOffCard(0); }
    // For one who draws every frame: hands the card what has been prepared. What painting has spent on
    // that in this frame counts towards the time.
    void UploadPrepared(double seconds);
    // One who draws every frame waits no longer than this for all pictures that aren't on the card yet.
    void SetPatience(std::optional<double> seconds) { patience = seconds; }

    // As `Artwork::Prepare` and `Artwork::OnCard`.
    void Prepare(const std::shared_ptr<CachedPicture>& picture, float scale);
    std::optional<Artwork::Place> Find(const std::shared_ptr<CachedPicture>& picture, float scale, bool intoTexture);

private:
    bool MayLeaveOut() const;
    void Upload(const std::shared_ptr<CachedPicture>& picture);
    void TakeOffCard(int idleFrames);

    std::list<std::weak_ptr<CachedPicture>> beingDrawn, onCard;
    int frame = 0;
    bool isDrawnEveryFrame = false;  // else nobody would come back for what has been prepared
    std::optional<double> patience;
    double spent = 0;  // seconds in which the painter has waited for pictures, in this frame
    bool isOneLeftOut = false;
    int framesWithGaps = 0;  // in a row, before this one
};

// Measures filling the largest colouring picture, compared with writing each of its pixels once.
#include <benchmark/benchmark.h>

#include "game/core/utility/TextureExtension.h"

constexpr int WIDTH = 2048, HEIGHT = 1536;

static void WriteEveryPixel(benchmark::State& state) {
    Texture texture(WIDTH, HEIGHT);
    int shade = 0;
    for (auto _ : state) {
        std::vector<Pixel> pixels = texture.GetPixels();
        for (Pixel& pixel : pixels) pixel = {uint8_t(shade), 0, 0, 255};
        texture.SetPixels(pixels);
        shade++;
    }
}
BENCHMARK(WriteEveryPixel)->Unit(benchmark::kMillisecond);

// Black lines across the picture, with gaps at alternating ends, force the fill to go back and forth. The benchmark's
// argument is the distance between two lines in pixels; with 0 there are no lines.
static void PourColour(benchmark::State& state) {
    Texture texture(WIDTH, HEIGHT);
    texture.Fill(WHITE);
    const int distance = int(state.range(0));
    for (int y = distance; distance > 0 && y < HEIGHT; y += distance)
        for (int x = 1; x < WIDTH; x++) texture.SetPixel(y / distance % 2 ? x : WIDTH - 1 - x, y, {0, 0, 0, 1});
    bool isRed = false;
    for (auto _ : state) {
        isRed = !isRed;
        TextureExtension::FloodFillArea(texture, 0, 0, {isRed ? 1.f : 0.f, 0.5f, 0, 1});
    }
}
BENCHMARK(PourColour)->Arg(0)->Arg(8)->Unit(benchmark::kMillisecond);

static void PourColourToTheBorder(benchmark::State& state) {
    Texture texture(WIDTH, HEIGHT);
    for (auto _ : state) TextureExtension::FloodFillBorder(texture, WIDTH / 2, HEIGHT / 2, WHITE, {0, 0, 0, 1});
}
BENCHMARK(PourColourToTheBorder)->Unit(benchmark::kMillisecond);

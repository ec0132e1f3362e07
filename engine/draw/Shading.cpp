/*
 * Assembles a GLSL program from a shared vertex shader, a shared fragment frame, a function that
 * reads the picture, and the `Shade` function for the material's kind. `Use` builds a program when
 * a kind and a picture source first meet, and keeps it in `programs` until `Reset`. `Build`
 * assigns the texture units once and lists the uniforms that a material may set; `Use` fills them
 * from the material at each call. Both must go through the textures in the same order, or samplers
 * would read the wrong units.
 */
#include "engine/draw/Shading.h"

#include <GLES3/gl3.h>

#include <glm/gtc/type_ptr.hpp>
#include <map>

#include "engine/draw/gpu/Atlas.h"
#include "engine/system/Log.h"

static constexpr int PICTURE = 0, MASKS = 1, OTHERS = 2;  // OpenGL texture units

// The alpha of `darkColor` carries a byte: bits 0 to 5 are the atlas page, 64 applies the masks,
// and 128 sets the output alpha to 0. For example, 195 = 128 + 64 + 3 means page 3 with both
// flags. `marks` is `flat` because interpolation could mix the bits of different corners.
static const char* const CORNERS = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 pagePoint;
layout(location = 2) in vec2 picturePoint;
layout(location = 3) in vec4 lightColor;
layout(location = 4) in vec4 darkColor;  // alpha contains no opacity, but flags and the atlas page
uniform mat4 worldToClip;
out vec2 onPage, inPicture, inWorld;
out vec4 light;
out vec3 dark;
flat out int marks;
void main() {
    gl_Position = vec4((worldToClip * vec4(position, 0, 1)).xy, 0, 1);
    onPage = pagePoint;
    inPicture = picturePoint;
    inWorld = position;
    light = lightColor;
    dark = darkColor.rgb;
    marks = int(darkColor.a * 255. + .5);
}
)";

// The fragment shader. All its colours are premultiplied by their alpha, except those that a material sets.
static const char* const PIXELS = R"(#version 300 es
precision highp float;
precision highp int;
in vec2 onPage, inPicture, inWorld;
in vec4 light;
in vec3 dark;
flat in int marks;
out vec4 color;
uniform sampler2D masks;
vec4 OnPage(vec2 at);
vec4 Picture() {
    vec4 seen = OnPage(onPage);
    return vec4(seen.rgb * light.rgb + (seen.a - seen.rgb) * dark, seen.a) * light.a;
}
vec4 Cover(vec4 straight) { return vec4(straight.rgb * straight.a, straight.a); }
vec4 Shade();
void main() {
    color = Shade();
    if ((marks & 64) != 0) color *= texelFetch(masks, ivec2(gl_FragCoord.xy), 0).a;
    if ((marks & 128) != 0) color.a = 0.;
}
)";

struct NamedColor {
    const char* name;
    Color color;
};

struct Recipe {
    // `Picture()` tints by brightness: an opaque white pixel becomes `light.rgb`, an opaque black
    // one becomes `dark`, and greys lie between. The result is then multiplied by `light.a`.
    const char* shade = "vec4 Shade() { return Picture(); }";
    std::vector<NamedColor> colors = {};  // default colours for materials that don't set them
};

static Recipe RecipeOf(MaterialKind kind) {
    switch (kind) {
        case MaterialKind::Plain:
        case MaterialKind::Additive:
            return {};
        case MaterialKind::Shine:
            // The added light has alpha 0, so it brightens the picture without making it more
            // opaque, and the factor `picture.a` keeps it within the picture's outline.
            // Coordinates outside 0 to 1 add nothing, so the band isn't repeated or smeared there.
            return {R"(uniform sampler2D _ScrollTex; uniform vec4 _ScrollTex_ST;
                vec4 Shade() {
                    vec4 picture = Picture();
                    vec2 at = inPicture * _ScrollTex_ST.xy + _ScrollTex_ST.zw;
                    bool within = clamp(at, 0., 1.) == at;
                    return picture + (within ? vec4(texture(_ScrollTex, at).rgb * picture.a, 0) : vec4(0));
                })"};
        case MaterialKind::TwoColors:
            return {R"(uniform vec4 _TopColor, _BottomColor;
                vec4 Shade() { return Picture() * Cover(mix(_BottomColor, _TopColor, inPicture.y)); })"};
        case MaterialKind::ThreeColors:
            // At `inPicture.y` = 0.25, `height` is 0.5, halfway from the bottom to the middle
            // colour. At 0.75 it is 1.5: `lower` has reached the middle colour, and the second mix
            // goes halfway to the top one. The gradient then makes up 40% of the tint, and
            // `light.rgb` the rest.
            return {R"(uniform vec4 _ColorTop, _ColorMid, _ColorBot;
                vec4 Shade() {
                    float height = inPicture.y * 2.;
                    vec4 lower = mix(_ColorBot, _ColorMid, min(height, 1.));
                    vec4 shade = mix(lower, _ColorTop, max(height - 1., 0.));
                    return OnPage(onPage) * light.a * Cover(mix(vec4(light.rgb, 1), shade, .4));
                })"};
        case MaterialKind::Painted:
            return {R"(uniform sampler2D _ColorTex; uniform vec4 _ColorTex_ST;
                vec4 Shade() {
                    return Picture() * texture(_ColorTex, inPicture * _ColorTex_ST.xy + _ColorTex_ST.zw);
                })"};
        case MaterialKind::Tiled:
            // The pattern is fixed to the world, not to the object, so it continues across
            // neighbouring objects. With a scale of 1, a texture 200 pixels wide spans 2 world
            // units. The picture contributes only its alpha.
            return {R"(uniform sampler2D _TiledTex; uniform vec4 _TiledTex_ST;
                vec4 Shade() {
                    vec2 at = inWorld * 100. / vec2(textureSize(_TiledTex, 0));
                    return texture(_TiledTex, at * _TiledTex_ST.xy + _TiledTex_ST.zw) * Picture().a;
                })"};
        case MaterialKind::Ghost:
            return {R"(uniform vec4 _Color;
                vec4 Shade() {
                    vec4 picture = Picture();
                    return mix(picture, vec4(_Color.rgb, 1) * picture.a, .6) * _Color.a;
                })",
                    {{"_Color", {0.8f, 0.86f, 1, 0.6f}}}};
    }
    return {};
}

namespace {

struct Program {
    uint32_t name = 0;
    int worldToClip = -1;
    struct Slot {
        std::string name;
        int at;
    };
    std::vector<Slot> numbers, colors, textures;
    std::vector<NamedColor> defaultColors;
};

// Two programs for each kind of material: one samples the atlas, the other a separate texture.
std::map<std::pair<MaterialKind, bool>, Program> programs;

// Indexed by `isAlone`: false reads the atlas page given by the low six bits of `marks`, true
// reads a separate texture. Each defines the `OnPage` that `PIXELS` only declares.
const char* const PICTURE_READERS[] = {
    "uniform highp sampler2DArray picture; vec4 OnPage(vec2 at) { return texture(picture, vec3(at, marks & 63)); }\n",
    "uniform sampler2D picture; vec4 OnPage(vec2 at) { return texture(picture, at); }\n",
};

// A shader that fails to compile is logged but still returned, so drawing code gets no error from
// here.
uint32_t Compile(uint32_t kind, const std::string& text) {
    const uint32_t shader = glCreateShader(kind);
    const char* source = text.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    int isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (!isCompiled) {
        char message[1000] = "";
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        Log::Error(std::string("A shader doesn't compile: ") + message);
    }
    return shader;
}

// Finds the parameters that a material may set: they are the shader's uniforms whose names begin with "_".
void FindSlots(Program& program) {
    int count = 0;
    glGetProgramiv(program.name, GL_ACTIVE_UNIFORMS, &count);
    for (int i = 0; i < count; i++) {
        char name[100];
        int size;
        uint32_t type;
        glGetActiveUniform(program.name, i, sizeof name, nullptr, &size, &type, name);
        const std::string_view text = name;
        // The `_ST` uniforms hold a texture's scale and offset. `Use` sets them together with
        // their texture, so they get no slot of their own.
        if (!text.starts_with('_') || text.ends_with("_ST")) continue;
        auto& slots = type == GL_SAMPLER_2D ? program.textures : type == GL_FLOAT ? program.numbers : program.colors;
        slots.push_back({name, glGetUniformLocation(program.name, name)});
    }
}

Program Build(const Recipe& recipe, const char* pictureReader) {
    Program program;
    program.name = glCreateProgram();
    glAttachShader(program.name, Compile(GL_VERTEX_SHADER, CORNERS));
    // The order matters: `PIXELS` must come first because it begins with `#version`, and the
    // recipe comes last because it calls functions defined or declared before it.
    glAttachShader(program.name, Compile(GL_FRAGMENT_SHADER, std::string(PIXELS) + pictureReader + recipe.shade));
    glLinkProgram(program.name);
    // `glUniform1i` writes to the program in use, so this must come before the units are assigned.
    glUseProgram(program.name);
    program.worldToClip = glGetUniformLocation(program.name, "worldToClip");
    glUniform1i(glGetUniformLocation(program.name, "picture"), PICTURE);
    glUniform1i(glGetUniformLocation(program.name, "masks"), MASKS);
    FindSlots(program);
    program.defaultColors = recipe.colors;
    int unit = OTHERS;
    for (const auto& texture : program.textures) glUniform1i(texture.at, unit++);
    return program;
}

// A soft diagonal band of light, for `Shine` materials without a texture.
Texture* MakeBand() {
    auto texture = new Texture(64, 64);
    for (int y = 0; y < 64; y++)
        for (int x = 0; x < 64; x++) {
            // The band's centre moves right by 0.3 pixels per row. In row 10 it is at x = 25, with
            // alpha 0.55; at x = 32 `distance` is 1 and the alpha has fallen to 0.
            const float distance = std::abs(x - 22 - y * 0.3f) / 7;
            texture->SetPixel(x, y, {1, 1, 1, 0.55f * std::max(0.f, 1 - distance * distance)});
        }
    return texture;
}

const Texture& DefaultTexture(const std::string& name) {
    // Both textures are created at the first call and kept for the rest of the process.
    static const Texture &white = White(), &band = *MakeBand();
    return name == "_ScrollTex" ? band : white;
}

}  // namespace

void Shading::Reset() {
    programs = {};
}

void Shading::Use(const Material& material, uint32_t texture, const Matrix& worldToClip, GpuTexture* masks) {
    const bool isAlone = texture != 0;
    Program& program = programs[{material.kind, isAlone}];
    // The new program's name marks it as built, so even one with a faulty shader isn't compiled
    // again at every call.
    if (!program.name) program = Build(RecipeOf(material.kind), PICTURE_READERS[isAlone]);
    glUseProgram(program.name);
    glUniformMatrix4fv(program.worldToClip, 1, false, glm::value_ptr(worldToClip));

    for (const auto& number : program.numbers) glUniform1f(number.at, material.GetNumber(number.name));
    for (const auto& slot : program.colors) {
        Color color = material.GetColor(slot.name);
        // A recipe's default replaces what `GetColor` returned only if the material has no entry
        // for that name.
        if (!material.colors.contains(slot.name))
            for (const NamedColor& usual : program.defaultColors)
                if (slot.name == usual.name) color = usual.color;
        glUniform4f(slot.at, color.r, color.g, color.b, color.a);
    }
    int unit = OTHERS;
    for (const auto& slot : program.textures) {
        const std::shared_ptr<Texture> own = material.GetTexture(slot.name);
        // `OnGpu` uploads pending pixel changes, so it is called before the texture is bound for
        // drawing.
        GpuTexture& read = (own ? *own : DefaultTexture(slot.name)).OnGpu();
        glActiveTexture(GL_TEXTURE0 + unit++);
        glBindTexture(GL_TEXTURE_2D, read.Name());
        const Vector2 scale = material.GetTextureScale(slot.name), offset = material.GetTextureOffset(slot.name);
        glUniform4f(glGetUniformLocation(program.name, (slot.name + "_ST").c_str()), scale.x, scale.y, offset.x,
                    offset.y);
    }
    // Without masks, unit 1 keeps whatever was bound; the shader reads it only for triangles with
    // flag 64.
    if (masks) {
        glActiveTexture(GL_TEXTURE0 + MASKS);
        glBindTexture(GL_TEXTURE_2D, masks->Name());
    }
    glActiveTexture(GL_TEXTURE0 + PICTURE);
    // The target must match the sampler type in the reader chosen by `isAlone`: an array for the
    // atlas, a plain 2D texture otherwise.
    glBindTexture(isAlone ? GL_TEXTURE_2D : GL_TEXTURE_2D_ARRAY, isAlone ? texture : AtlasPlace::OnGpu());
}

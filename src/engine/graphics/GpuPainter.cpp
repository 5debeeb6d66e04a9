/*
 * Turns a batch into GL calls. Draw uploads all vertices at once, lengthens the list of corners if
 * needed and replays the passes in order; each pass sets its target, viewport and view, and each
 * call gets its program and stencil state from Prepare. The three programs share one vertex shader
 * and one layout. ReserveQuads and CopyFrame work on whatever is bound, so they count on the
 * bindings that Draw has made.
 */
#include "engine/graphics/GpuPainter.h"

#include <cmath>
#include <cstddef>
#include <stdexcept>
#include <string>

namespace engine {

namespace {

// The locations 0, 1 and 2 must match the attributes that the constructor sets up.
constexpr const char* VertexSource = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec3 place;
layout(location = 2) in vec4 color;
uniform mat3 view;
out vec3 uv;
out vec4 tint;
void main() {
    gl_Position = vec4((view * vec3(position, 1.0)).xy, 0.0, 1.0);
    uv = place;
    tint = color;
})";

constexpr const char* PlainSource = R"(#version 300 es
precision mediump float;
uniform mediump sampler2DArray sheet;
in highp vec3 uv;
in vec4 tint;
out vec4 color;
void main() { color = texture(sheet, uv) * tint; })";

// Only marks the stencil, where the picture is not see-through.
constexpr const char* MaskSource = R"(#version 300 es
precision mediump float;
uniform mediump sampler2DArray sheet;
in highp vec3 uv;
in vec4 tint;
out vec4 color;
void main() {
    color = texture(sheet, uv) * tint;
    if (color.a < 0.5) discard;
})";

// A round lens: `uv` runs from -1 to 1 across it. Light bends most at two thirds of the way out, and not at all at
// the rim, so that no edge shows.
constexpr const char* DistortionSource = R"(#version 300 es
precision highp float;
uniform sampler2D frame;
in vec3 uv;
in vec4 tint;
out vec4 color;
void main() {
    float r = length(uv.xy);
    if (r >= 1.0) discard;
    float bend = r * r * (1.0 - r) * 6.75 * uv.z * tint.a;
    mat2 toPixels = inverse(mat2(dFdx(uv.xy), dFdy(uv.xy)));
    vec2 from = gl_FragCoord.xy - toPixels * (uv.xy / max(r, 0.001)) * bend;
    color = vec4(texture(frame, from / vec2(textureSize(frame, 0))).rgb, 1.0);
})";

GLuint Compile(GLenum kind, const char* source) {
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint ok = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &ok);
    if (ok) return shader;
    // Holds up to 999 characters and the closing zero, which `length` leaves out; a longer message
    // is cut off.
    std::string log(1000, '\0');
    GLsizei length = 0;
    glGetShaderInfoLog(shader, static_cast<GLsizei>(log.size()), &length, log.data());
    glDeleteShader(shader);
    throw std::runtime_error("a shader can't be compiled: " + log.substr(0, length));
}

// While a buffer is bound, GL reads these pointer arguments as a distance in bytes from its start.
const void* Offset(size_t bytes) { return reinterpret_cast<const void*>(bytes); }

} // namespace

GpuPainter::Program GpuPainter::Build(const char* fragmentSource) {
    GLuint name = glCreateProgram();
    for (GLuint shader : {Compile(GL_VERTEX_SHADER, VertexSource), Compile(GL_FRAGMENT_SHADER, fragmentSource)}) {
        glAttachShader(name, shader);
        // An attached shader is only marked by this and goes away together with the program.
        glDeleteShader(shader);
    }
    glLinkProgram(name);
    GLint ok = 0;
    glGetProgramiv(name, GL_LINK_STATUS, &ok);
    if (!ok) throw std::runtime_error("a shader can't be linked");
    return {name, glGetUniformLocation(name, "view")};
}

GpuPainter::GpuPainter()
    : plain(Build(PlainSource)),
      mask(Build(MaskSource)),
      distortion(Build(DistortionSource)),
      layout(GlVertexArray::Make()),
      vertices(GlBuffer::Make()),
      corners(GlBuffer::Make()),
      frame(GlTexture::Make()) {
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, vertices);
    // This binding is remembered by the layout, so Draw gets the corners back by binding the
    // layout alone.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, corners);
    for (GLuint attribute : {0, 1, 2}) glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), Offset(offsetof(Vertex, position)));
    glVertexAttribPointer(1, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), Offset(offsetof(Vertex, uv)));
    // Normalized: a byte of 255 reaches the shader as 1.0.
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), Offset(offsetof(Vertex, color)));

    glBindTexture(GL_TEXTURE_2D, frame);
    // The default filter expects smaller copies of the texture; without them it would count as
    // incomplete and read as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

GpuPainter::~GpuPainter() {
    for (const Program& program : {plain, mask, distortion}) glDeleteProgram(program.name);
}

void GpuPainter::ReserveQuads(size_t quads) {
    if (quads <= cornerQuads) return;
    // Leaves room to grow, so that a slowly rising count doesn't rebuild the list each time: 100
    // quads make room for 4096, 5000 for 10000.
    cornerQuads = std::max<size_t>(quads * 2, 4096);
    std::vector<GLuint> pattern;
    pattern.reserve(cornerQuads * 6);
    // Two triangles share the diagonal of a quad; the second quad gets 4, 5, 6 and 4, 6, 7.
    for (GLuint i = 0; i < cornerQuads * 4; i += 4) pattern.insert(pattern.end(), {i, i + 1, i + 2, i, i + 2, i + 3});
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(pattern.size() * sizeof(GLuint)), pattern.data(),
                 GL_STATIC_DRAW);
}

void GpuPainter::Draw(const Batch& batch, PackedSheet& sheet) {
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, vertices);
    ReserveQuads(batch.VertexCount() / 4);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(batch.VertexCount() * sizeof(Vertex)), batch.Vertices(),
                 GL_STREAM_DRAW);
    // Comes before the passes, since the sheet may grow here and change the framebuffer binding.
    // Both samplers stay at unit 0, which holds an array texture and a plain one side by side;
    // each program reads just one of them.
    glBindTexture(GL_TEXTURE_2D_ARRAY, sheet.Texture());
    glBindTexture(GL_TEXTURE_2D, frame);
    glEnable(GL_BLEND);
    // Takes colours as already multiplied by their alpha, which is why DrawPass multiplies the
    // background before clearing with it.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const BatchPass& pass : batch.Passes()) DrawPass(batch, pass);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void GpuPainter::DrawPass(const Batch& batch, const BatchPass& pass) {
    if (pass.target)
        pass.target->Bind();
    else
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
    auto pixel = [](float value) { return static_cast<GLint>(std::lround(value)); };
    GLint x = pixel(pass.viewport.min.x), y = pixel(pass.viewport.min.y);
    // Edges are rounded, not sizes, so neighbours meet without a gap: 0 to 100.5 and 100.5 to 201
    // become 0 to 101 and 101 to 201.
    GLint width = pixel(pass.viewport.max.x) - x, height = pixel(pass.viewport.max.y) - y;
    glViewport(x, y, width, height);
    glScissor(x, y, width, height);
    // Clearing ignores the viewport but keeps to the scissor; without it a background would wipe
    // the whole target.
    glEnable(GL_SCISSOR_TEST);
    if (pass.background) {
        const Color& color = *pass.background;
        glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
        glClear(GL_COLOR_BUFFER_BIT);
    }

    const Matrix& m = pass.view;
    // Column by column, as GL expects, with the shift in the last one.
    const GLfloat view[] = {m.a, m.b, 0, m.c, m.d, 0, m.tx, m.ty, 1};
    for (const DrawCall& call : batch.Calls(pass)) {
        if (call.state.kind == DrawState::Kind::ClearMasks) {
            // Clearing obeys the stencil mask, which an earlier call may have narrowed to a few
            // bits or to none.
            glStencilMask(0xFF);
            glClear(GL_STENCIL_BUFFER_BIT);
            continue;
        }
        const Program& program = Prepare(call.state);
        glUseProgram(program.name);
        glUniformMatrix3fv(program.view, 1, GL_FALSE, view);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.quads * 6), GL_UNSIGNED_INT,
                       Offset(call.firstQuad * 6 * sizeof(GLuint)));
    }
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_STENCIL_TEST);
    // A mask shape may have switched colours off, and the next pass could then not clear its
    // background.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
}

const GpuPainter::Program& GpuPainter::Prepare(const DrawState& state) {
    using Kind = DrawState::Kind;
    bool marks = state.kind == Kind::MaskShape;
    bool masked = state.kind == Kind::InsideMask || state.kind == Kind::OutsideMask;
    GLboolean colors = marks ? GL_FALSE : GL_TRUE;
    glColorMask(colors, colors, colors, colors);
    if (!marks && !masked)
        glDisable(GL_STENCIL_TEST);
    else
        glEnable(GL_STENCIL_TEST);

    if (marks) {
        glStencilMask(state.maskBits);
        // Writes ones, but only into the bits of this mask, so others stay: bits 4 on a stencil of
        // 1 give 5.
        glStencilFunc(GL_ALWAYS, 0xFF, 0xFF);
        glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
        return mask;
    }
    if (masked) {
        glStencilMask(0);
        // Compares the chosen bits alone: with bits 2, a stencil of 3 counts as inside.
        glStencilFunc(state.kind == Kind::InsideMask ? GL_EQUAL : GL_NOTEQUAL, state.maskBits, state.maskBits);
    }
    if (state.kind != Kind::Distortion) return plain;
    // A shader can't reliably read the frame that it is drawing into, so the lens reads a copy.
    CopyFrame();
    return distortion;
}

void GpuPainter::CopyFrame() {
    GLint area[4];
    glGetIntegerv(GL_VIEWPORT, area);
    // Starts at 0, 0 instead of the viewport's corner, so that `gl_FragCoord` finds the same pixel
    // in the copy: a viewport 300 wide at x = 100 needs 400 columns.
    glCopyTexImage2D(GL_TEXTURE_2D, 0, GL_RGB, 0, 0, area[0] + area[2], area[1] + area[3], 0);
}

} // namespace engine

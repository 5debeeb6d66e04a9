#pragma once

#include "engine/graphics/Batch.h"
#include "engine/graphics/GlName.h"
#include "engine/graphics/PackedSheet.h"

namespace engine {

// Carries out a batch on the graphics card. Needs a current GL context for as long as it lives.
class GpuPainter {
public:
    GpuPainter();
    ~GpuPainter();
    GpuPainter(const GpuPainter&) = delete;
    GpuPainter& operator=(const GpuPainter&) = delete;

    void Draw(const Batch& batch, PackedSheet& sheet);

private:
    struct Program {
        GLuint name = 0;
        GLint view = -1;
    };
    static Program Build(const char* fragmentSource);
    void ReserveQuads(size_t quads);
    void DrawPass(const Batch& batch, const BatchPass& pass);
    const Program& Prepare(const DrawState& state);
    void CopyFrame();

    Program plain;
    Program mask;
    Program distortion;
    GlVertexArray layout;
    GlBuffer vertices;
    GlBuffer corners; // which vertices make the two triangles of each quad
    size_t cornerQuads = 0;
    GlTexture frame; // what was drawn so far, for the distortions
};

} // namespace engine

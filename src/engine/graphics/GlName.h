/*
 * Ties a name on the graphics card to the life of a C++ value: Make generates it, a move hands it
 * on and the destructor deletes it. The context must still be current at that point.
 */
#pragma once

#include <GLES3/gl3.h>
#include <utility>

namespace engine {

// Owns one thing on the graphics card, known by its number; 0 is none.
template <void (*Generate)(GLsizei, GLuint*), void (*Delete)(GLsizei, const GLuint*)> class GlName {
public:
    GlName() = default;
    GlName(GlName&& other) noexcept : name(std::exchange(other.name, 0)) {}
    // The old name goes to the other value and is deleted along with it, not here.
    GlName& operator=(GlName&& other) noexcept {
        std::swap(name, other.name);
        return *this;
    }
    ~GlName() {
        if (name) Delete(1, &name);
    }

    static GlName Make() {
        GlName made;
        Generate(1, &made.name);
        return made;
    }
    operator GLuint() const { return name; }

private:
    GLuint name = 0;
};

using GlTexture = GlName<glGenTextures, glDeleteTextures>;
using GlBuffer = GlName<glGenBuffers, glDeleteBuffers>;
using GlVertexArray = GlName<glGenVertexArrays, glDeleteVertexArrays>;
using GlFramebuffer = GlName<glGenFramebuffers, glDeleteFramebuffers>;
using GlRenderbuffer = GlName<glGenRenderbuffers, glDeleteRenderbuffers>;

} // namespace engine

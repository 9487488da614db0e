/*
 * Builds a GPU program from a vertex and a fragment source. The constructor keeps just the sources
 * and leaves the GPU work to `link`, which the header hands to `part_`, so the program can be
 * built from them again. A failed compile or link throws with the driver's log.
 */
#include "engine/draw/shader.h"

#include <stdexcept>

namespace vt {
namespace {

GLuint compile(GLenum kind, std::string_view source) {
    const std::string text =
        "#version 300 es\nprecision highp float;\nprecision highp sampler2DArray;\n" + std::string(source);
    const char* lines = text.c_str();
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &lines, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (compiled) return shader;
    char words[1024];
    glGetShaderInfoLog(shader, sizeof words, nullptr, words);
    glDeleteShader(shader);
    throw std::runtime_error(std::string("shader: ") + words);
}

}  // namespace

Shader::Shader(std::string_view vertex, std::string_view fragment) : vertex_(vertex), fragment_(fragment) {}

void Shader::link() {
    const GLuint parts[] = {compile(GL_VERTEX_SHADER, vertex_), compile(GL_FRAGMENT_SHADER, fragment_)};
    program_ = glCreateProgram();
    for (const GLuint part : parts) glAttachShader(program_, part);
    glLinkProgram(program_);
    // An attached shader lives on until its program is deleted, so `program_` now keeps both
    // alive.
    for (const GLuint part : parts) glDeleteShader(part);
    GLint linked = 0;
    glGetProgramiv(program_, GL_LINK_STATUS, &linked);
    if (linked) return;
    char words[1024];
    glGetProgramInfoLog(program_, sizeof words, nullptr, words);
    glDeleteProgram(program_);
    throw std::runtime_error(std::string("shader program: ") + words);
}

}  // namespace vt

#pragma once

#include <GLES3/gl3.h>

#include <string>
#include <string_view>

#include "engine/draw/gpu_part.h"
#include "engine/draw/color.h"
#include "engine/scene/transform.h"

namespace vt {

/// A program on the GPU. The sources go without the version line and the precision of floats.
class Shader {
  public:
    /// Throws with the compiler's words when a source is wrong.
    Shader(std::string_view vertex, std::string_view fragment);
    ~Shader() { glDeleteProgram(program_); }
    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

    void use() const { glUseProgram(program_); }
    /// Look it up once and keep it: the same sources give the same places. -1 when the program doesn't use
    /// it.
    GLint uniform(const char* name) const { return glGetUniformLocation(program_, name); }

    static void set(GLint uniform, int value) { glUniform1i(uniform, value); }
    static void set(GLint uniform, float value) { glUniform1f(uniform, value); }
    static void set(GLint uniform, vec2 value) { glUniform2f(uniform, value.x, value.y); }
    static void set(GLint uniform, vec3 value) { glUniform3f(uniform, value.x, value.y, value.z); }
    static void set(GLint uniform, vec4 value) { glUniform4f(uniform, value.x, value.y, value.z, value.w); }
    static void set(GLint uniform, const Color& value) {
        glUniform4f(uniform, value.r, value.g, value.b, value.a);
    }
    static void set(GLint uniform, const mat4& value) {
        glUniformMatrix4fv(uniform, 1, GL_FALSE, &value[0][0]);
    }

  private:
    void link();

    std::string vertex_, fragment_;
    GLuint program_ = 0;
    GpuPart part_{[this] { link(); }};
};

}  // namespace vt

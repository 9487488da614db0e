#include <malloc.h>

#include <iostream>
#include <stdexcept>

#include "app/program.h"

int main(int count, char** arguments) {
    // Pictures are large while they are loaded: their memory goes back to the system at once.
    mallopt(M_MMAP_THRESHOLD, 1 << 18);
    try {
        vt::Options options = vt::Options::parse({arguments + 1, arguments + count});
        if (options.help) {
            std::cout << vt::Options::usage();
            return 0;
        }
        return vt::Program(std::move(options)).run();
    } catch (const std::invalid_argument& mistake) {
        std::cerr << "vision-training: " << mistake.what() << '\n';
        return 2;
    } catch (const std::exception& failure) {
        std::cerr << "vision-training: " << failure.what() << '\n';
        return 1;
    }
}

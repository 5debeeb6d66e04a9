// Turns content/ into what the game reads: `bake ROOT BUILD`, where ROOT holds content/ and node_modules/, and BUILD
// gets content/. Only what changed since the last run is made again. Ninja runs it; see program.cmake.
// `bake ROOT BUILD look.png items/` then draws all pictures whose names start so on one sheet, to look at.

#include <cstdio>

#include "Fonts.h"
#include "Mirror.h"
#include "pictures/BakePictures.h"
#include "pictures/LookSheet.h"
#include "sounds/BakeSounds.h"

int main(int count, char** arguments) try {
    if (count < 3) {
        std::fprintf(stderr, "bake ROOT BUILD [SHEET.png [NAMES]]\n");
        return 2;
    }
    std::filesystem::path root = arguments[1], build = arguments[2];
    // A change of this program makes everything anew.
    std::string tool = bake::Fingerprint().Add(bake::ReadFile("/proc/self/exe")).Text();
    bake::Store store(build / "baked");

    bake::MirrorTexts(root / "content", build / "content");
    bake::CopyFonts(build / "content/fonts/fonts.json", root / "node_modules/@fontsource");
    bake::Sources sources{root / "content/art", root / "node_modules/@lobehub/fluent-emoji-3d/assets"};
    bake::BakePictures(sources, store, build / "content", tool);
    bake::BakeSounds(root / "content/sounds", store, build / "content", tool);
    store.Prune();
    if (count > 3) bake::DrawLookSheet(build / "content", arguments[3], count > 4 ? arguments[4] : "");
    return 0;
} catch (const std::exception& trouble) {
    std::fprintf(stderr, "bake: %s\n", trouble.what());
    return 1;
}

/*
 * Checks what pictures become on their way from bytes to the screen: decoding, the shared caches,
 * sprites, frames of sheets, picture fonts, bars, nine-part pictures and labels. Most tests build
 * a tiny picture from letters with pixelsOf, hand it to a node and compare the node's toPixels,
 * turned back into letters by rowsOf, so that a wrong pixel shows in the failure message. Files go
 * into the test's own folder and are loaded by name through the engine's search. The texture,
 * frame and font caches are shared objects, so tests that write a file again under the same name
 * must empty the cache first.
 */
#include "engine/draw/FrameCache.h"
#include "engine/draw/LineBreaks.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Base64.h"
#include "engine/system/Files.h"
#include "engine/system/FoundFiles.h"
#include "tests/support/EngineTest.h"
#include "tests/support/FrameSheet.h"

namespace game {
namespace {

using PictureTest = EngineTest;

// A picture from letters: each letter is a pixel, each string a row.
Pixels pixelsOf(const std::vector<std::string>& rows) {
    // The first row sets the width, so there must be at least one row and the others must be as
    // long as it.
    Pixels pixels{static_cast<int>(rows[0].size()), static_cast<int>(rows.size()), {}};
    for (const auto& row : rows) {
        for (const char letter : row) {
            // W switches on red, green and blue together. A letter that is none of R, G, B or W,
            // such as K, gives black, which only a space makes transparent: R becomes 255, 0, 0,
            // 255 and a space 0, 0, 0, 0.
            const auto part = [&](char of) { return letter == of || letter == 'W' ? 255 : 0; };
            for (const int value : {part('R'), part('G'), part('B'), letter == ' ' ? 0 : 255}) {
                pixels.rgba.push_back(static_cast<std::uint8_t>(value));
            }
        }
    }
    return pixels;
}

// Reads pixels back into the letters of pixelsOf. It is coarse: a part counts as soon as it is not
// 0, so dim red is still R.
std::vector<std::string> rowsOf(const Pixels& pixels) {
    std::vector<std::string> rows(pixels.height);
    for (int y = 0; y < pixels.height; ++y) {
        for (int x = 0; x < pixels.width; ++x) {
            const auto* p = pixels.at(x, y);
            // Alpha is asked first, so an invisible pixel is a space whatever its colour. Red with
            // green is enough for W, which means yellow cannot be told from white here.
            rows[y] += p[3] == 0 ? ' ' : p[0] && p[1] ? 'W' : p[0] ? 'R' : p[1] ? 'G' : p[2] ? 'B' : 'K';
        }
    }
    return rows;
}

using Rows = std::vector<std::string>;

TEST_F(PictureTest, PicturesAreToldByTheirContentAndUnreadableOnesAreEmpty) {
    const Pixels pixels = pixelsOf({"RG ", "BWK"});
    const std::string path = folder() + "picture";
    ASSERT_TRUE(savePng(pixels, path));
    const std::string png = *Files::readPath(path);
    EXPECT_EQ(decodePicture(png).rgba, pixels.rgba);
    ASSERT_TRUE(saveJpeg(pixels, path));
    const std::string jpeg = *Files::readPath(path);
    // JPEG loses detail, so the colours may differ slightly and only the sides are compared.
    EXPECT_EQ(decodePicture(jpeg).width, 3);
    EXPECT_EQ(decodePicture(jpeg).height, 2);
    // JPEG allows extra FF bytes before a marker. Byte 2 lies just behind the two bytes that open
    // the file, so the reader has to skip the added one to reach the next marker.
    EXPECT_EQ(decodePicture(std::string(jpeg).insert(2, "\xFF")).height, 2) << "padded";

    // Works on its own copy and overwrites as many bytes as it is given, so the length of the file
    // and the place of what follows stay the same.
    const auto claiming = [](std::string bytes, std::size_t place, std::string_view side) {
        return bytes.replace(place, side.size(), side);
    };
    // Behind the two bytes of the frame marker come two of length and one of precision, so the
    // height starts 5 bytes after the place found.
    const std::size_t jpegSize = jpeg.find("\xFF\xC0") + 5;
    // Besides cut files, some claim too much. Bytes 18 and 19 of a PNG are the lower half of its
    // width, which becomes 32767. At 33 stands the length of the second chunk: FFFFFFF4 plus the
    // 12 bytes around a chunk's data is 0 in 32 bits, so a reader adding them that way would not
    // advance. The last case ends on a marker that has no length.
    for (const auto& unreadable :
         {std::string(), std::string("GIF89a"), png.substr(0, 50), jpeg.substr(0, jpegSize),
          claiming(png, 18, "\x7F\xFF"), claiming(png, 33, "\x7F\xFF\xFF\xFF"), claiming(png, 33, "\xFF\xFF\xFF\xF4"),
          claiming(jpeg, jpegSize, "\xFF\xFF"), jpeg.substr(0, 2) + "\xFF\xD0"}) {
        EXPECT_TRUE(decodePicture(unreadable).empty());
    }
}

TEST_F(PictureTest, NoPictureComesInFalseColours) {
    // Four shades of grey, of which the second is transparent.
    const std::string grey = *decodeBase64(
        "iVBORw0KGgoAAAANSUhEUgAAAAQAAAABCAAAAADcV1ARAAAAAnRSTlMAZDxMaHkAAAANSURBVHicY2BIOfEfAAPAAiyfsYViAAAAAElFTkSuQm"
        "CC");
    // Each grey value is repeated for red, green and blue, and the transparent pixel keeps its
    // shade of 100 although its alpha is 0.
    EXPECT_EQ(decodePicture(grey).rgba,
              (std::vector<std::uint8_t>{0, 0, 0, 255, 100, 100, 100, 0, 200, 200, 200, 255, 255, 255, 255, 255}));
    const std::string cmyk = *decodeBase64(
        "/9j/7gAOQWRvYmUAZAAAAAAA/"
        "9sAQwABAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEB/"
        "8AAFAgAAQABBEMRAE0RAFkRAEsRAP/EABQAAQAAAAAAAAAAAAAAAAAAAAD/xAAUEAEAAAAAAAAAAAAAAAAAAAAA/9oADgRDAE0AWQBLAAA/"
        "AAD/2Q==");
    // This one is refused as a whole; an empty result is expected, not approximate colours.
    EXPECT_TRUE(decodePicture(cmyk).empty());
}

TEST_F(PictureTest, TexturesAreToldApartByTheirFilesAndKeptWhileInUse) {
    // Saves an opaque white square, making the folder named before the slash. A failed ASSERT
    // leaves only this lambda, not the test. The byte count is multiplied as int, which holds for
    // sides up to 23170.
    const auto save = [&](const std::string& path, int side) {
        Pixels pixels{side, side, std::vector<std::uint8_t>(static_cast<std::size_t>(4 * side * side), 255)};
        ASSERT_TRUE(Files::makeFolders(folder() + path.substr(0, path.find('/'))));
        ASSERT_TRUE(savePng(pixels, folder() + path));
    };
    save("one/star.png", 2000);
    save("two/star.png", 1000);
    save("two/moon.png", 1);
    auto& cache = TextureCache::shared();
    Files::shared().setSearchFolders({"one"});
    auto used = cache.load("star.png");
    Files::shared().setSearchFolders({"two"});
    // Held weakly, so from here on only the cache keeps this texture alive, while the first one is
    // also held by the test.
    Weak<Texture> other = cache.load("star.png");
    EXPECT_EQ(used->width(), 2000);
    EXPECT_EQ(other->width(), 1000);

    cache.dropUnused();
    EXPECT_TRUE(other) << "it may be wanted again at once";
    // The exchanged reference dies at the end of this statement. After it the large texture is
    // held by the cache alone, and the weak pointer shows when it goes.
    const Weak<Texture> unused = std::exchange(used, nullptr);
    const Ref<Texture> kept = other.get();
    // Loading something else does not drop unused textures by itself; the next line still finds
    // the large one.
    cache.load("moon.png");
    EXPECT_TRUE(unused);
    std::vector<Weak<Texture>> later;
    // At four bytes per pixel the unused large texture takes 16 million bytes and these two take 9
    // million each. The expectations below need a limit that is exceeded by those 34 million but
    // not by the 18 million left once the oldest is gone.
    for (const char* more : {"two/sun.png", "one/sun.png"}) {
        save(more, 1500);
        later.emplace_back(cache.loadPath(folder() + more));
    }
    cache.dropUnused();
    EXPECT_FALSE(unused) << "there is too much of it";
    EXPECT_TRUE(later[0] && later[1]) << "only the oldest has to go";
    EXPECT_EQ(cache.load("star.png"), kept);

    // The folder that comes first has no star yet, so the search goes on to the second and must
    // end at the same texture object.
    Files::shared().setSearchFolders({"new", "two"});
    EXPECT_EQ(cache.load("star.png"), kept);
    save("new/star.png", 2);
    // The name was already looked up while the file did not exist, so found places are forgotten
    // before the new file can win.
    forgetFoundFiles();
    EXPECT_EQ(cache.load("star.png")->width(), 2);
    Files::remove(folder() + "new/star.png");
    // Here nothing is forgotten by hand: the load itself has to notice that the file is gone and
    // fall back to the second folder.
    EXPECT_EQ(cache.load("star.png"), kept) << "what has gone is searched anew";
}

TEST_F(PictureTest, ASpriteTakesTheSizeOfWhatItShowsAndKeepsTheRest) {
    const auto sprite = make<Sprite>(make<Texture>(pixelsOf({"RGB", "WWW"})));
    sprite->setPosition({50, 60});
    sprite->setScale(2);
    sprite->add(make<Node>());
    // The part is 1.5 x 1 points, doubled by the scale to 3 x 2. Around the position (50, 60) its
    // box starts at 50 - 1.5 = 48.5 and 60 - 1 = 59.
    sprite->showPart({1, 0, 1.5f, 1});
    EXPECT_EQ(sprite->boundingBox(), Rect(48.5f, 59, 3, 2));
    // A new texture ends the choice of a part: the whole 4 x 1 picture shows, 8 x 2 when scaled,
    // while position, scale and child stay.
    sprite->show(make<Texture>(pixelsOf({"RGBW"})));
    EXPECT_EQ(sprite->boundingBox(), Rect(46, 59, 8, 2));
    EXPECT_EQ(sprite->children().size(), 1u);
    // A missing picture leaves no size, so the box shrinks to the position itself.
    sprite->show("missing.png");
    EXPECT_EQ(sprite->boundingBox(), Rect(50, 60, 0, 0));
    EXPECT_FALSE(sprite->hasPicture());
}

TEST_F(PictureTest, ChildrenOfANegativeOrderLieBelowTheirParentsPicture) {
    const auto parent = make<Sprite>(make<Texture>(pixelsOf({"R "})));
    // The child lies exactly over its parent. Below it, green shows only through the parent's
    // transparent right pixel; with order 0 it covers both pixels.
    auto& child = parent->add(make<Sprite>(make<Texture>(pixelsOf({"GG"}))), {.at = {1, 0.5f}, .order = -1});
    EXPECT_EQ(rowsOf(parent->toPixels()), Rows{"RG"});
    child.setOrder(0);
    EXPECT_EQ(rowsOf(parent->toPixels()), Rows{"GG"});
}

TEST_F(PictureTest, AFrameLooksTheSameHoweverItLiesInItsSheet) {
    Frame frame;
    // The black border must never appear in a result; a K would mean that the part was read one
    // pixel off.
    frame.texture = make<Texture>(pixelsOf({"KKKK", "KGRK", "KWBK", "KWBK", "KWBK"}));
    frame.part = {1, 1, 2, 4};
    frame.size = {4, 5};
    // Offsets run from the middle of the full size to the middle of the part, with y upwards. Here
    // that middle is 2 + 1 = 3 across and 2.5 - 0.5 = 2 up, so the part fills the two right
    // columns and leaves the top row empty.
    frame.offset = {1, -0.5f};
    EXPECT_EQ(rowsOf(make<Sprite>(frame)->toPixels()), (Rows{"    ", "  GR", "  WB", "  WB", "  WB"}));
    // The part keeps its sides as they lie in the sheet, while size and offset describe the
    // picture after the turn. The quarter turn goes against the clock: the right column R, B, B, B
    // becomes the top row.
    frame.turned = true;
    frame.size = {5, 4};
    frame.offset = {-0.5f, 1};
    const auto turned = make<Sprite>(frame);
    EXPECT_EQ(rowsOf(turned->toPixels()), (Rows{"RBBB ", "GWWW ", "     ", "     "}));
    // Flipping mirrors the full size and not just the part, so the empty column changes sides too,
    // and the empty rows do so when flipped vertically.
    turned->setFlipped(true, false);
    EXPECT_EQ(rowsOf(turned->toPixels()), (Rows{" BBBR", " WWWG", "     ", "     "}));
    turned->setFlipped(true, true);
    EXPECT_EQ(rowsOf(turned->toPixels()), (Rows{"     ", "     ", " WWWG", " BBBR"}));
    EXPECT_EQ(turned->size(), (Size{5, 4}));
}

TEST_F(PictureTest, FramesComeFromSheetsByTheirNames) {
    EXPECT_TRUE(savePng(pixelsOf({"RRG", "BBG"}), folder() + "houses.png"));
    // The bytes are a PNG despite the ending, and the frame must still show, since pictures are
    // told by their content.
    EXPECT_TRUE(savePng(pixelsOf({"W"}), folder() + "other.pvr"));
    // The second frame checks the reading itself: an escaped character in the name, spaces within
    // the braces and a comment between keys.
    Files::write(folder() + "houses.plist",
                 frameSheet({{"red", "{{0,0},{2,1}}"},
                             {"green &amp; tall", "{{2, 0}, {2, 1}}",
                              "<key>offset</key><string>{0.5,-1}</string>\n<key>rotated</key><true/>"
                              "<!-- trimmed --><key>sourceSize</key><string>{3,4}</string>"}}));
    Files::write(folder() + "other.plist",
                 frameSheet({{"white", "{{0,0},{1,1}}"}, {"red", "{{0,0},{1,1}}"}}, "other.pvr"));
    auto& frames = FrameCache::shared();
    EXPECT_FALSE(frames.load("missing.plist"));
    ASSERT_TRUE(frames.load("houses.plist"));
    // Made before the second sheet is loaded and the cache cleared, so that the last line can show
    // that a sprite keeps the frame it was given.
    const auto red = make<Sprite>(frames.get("red"));
    EXPECT_EQ(rowsOf(red->toPixels()), (Rows{"RR"}));
    const Frame green = frames.get("green & tall");
    EXPECT_TRUE(green.turned);
    // The sheet says 2 x 1, but the turned picture takes 1 x 2 in the texture: the green column at
    // x = 2.
    EXPECT_EQ(green.part, Rect(2, 0, 1, 2)) << "the sheet has the size before the turn";
    EXPECT_EQ(green.offset, (Point{0.5f, -1}));
    EXPECT_EQ(green.size, (Size{3, 4}));
    ASSERT_TRUE(frames.load("other.plist"));
    EXPECT_EQ(rowsOf(make<Sprite>(frames.get("white"))->toPixels()), (Rows{"W"}));
    // Both sheets have a frame of this name and the one loaded later wins, so the size is now 1 x
    // 1 and no longer 2 x 1. Names found only in the first sheet remain.
    EXPECT_EQ(frames.get("red").size, (Size{1, 1}));
    EXPECT_TRUE(frames.has("green & tall"));
    frames.clear();
    EXPECT_FALSE(frames.has("green & tall"));
    EXPECT_FALSE(make<Sprite>(frames.get("green & tall"))->hasPicture());
    EXPECT_EQ(rowsOf(red->toPixels()), (Rows{"RR"}));
}

TEST_F(PictureTest, APictureFontPlacesItsLetters) {
    EXPECT_TRUE(savePng(pixelsOf({"RRGK", "RRGK"}), folder() + "title 1.png"));
    EXPECT_TRUE(savePng(pixelsOf({"B"}), folder() + "title 2.png"));
    // The advances are smaller than the letters or larger, so a mix-up of width and advance shows.
    // The name of the pages contains a space, and the lines end in a carriage return and a line
    // feed.
    Files::write(folder() + "title.fnt",
                 "info face=\"Some Title\" size=-2 charset=\"\" padding=0,0,0,0\r\n"
                 "common lineHeight=2 base=2 scaleW=4 scaleH=2 pages=2\r\n"
                 "page id=0 file=\"title 1.png\"\r\n"
                 "page id=1 file=\"title 2.png\"\r\n"
                 "chars count=4\r\n"
                 "char id=65   x=0 y=0 width=2 height=2 xoffset=0 yoffset=0 xadvance=1 page=0 chnl=15\r\n"
                 "char id=7897 x=2 y=0 width=1 height=2 xoffset=1 yoffset=0 xadvance=3 page=0 chnl=15\r\n"
                 "char id=46   x=0 y=0 width=1 height=1 xoffset=0 yoffset=1 xadvance=1 page=1 chnl=15\r\n"
                 "char id=32   x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=1 page=0 chnl=15\r\n"
                 "kernings count=1\r\n"
                 "kerning first=46 second=65 amount=2\r\n");
    FontLabel label("A ộ?A", "title.fnt");
    // The width is the sum of the advances, 1 + 1 + 3 + 1 = 6; the question mark is not in the
    // font and takes no room. The last A starts at 5, and its second column falls outside.
    EXPECT_EQ(label.size(), (Size{6, 2}));
    EXPECT_EQ(rowsOf(label.toPixels()), (Rows{"RR G R", "RR G R"}));
    label.setText("ộ\nA");
    EXPECT_EQ(rowsOf(label.toPixels()), (Rows{" G  ", " G  ", "RR  ", "RR  "}));
    label.setText(".A A");
    // The point advances by 1 and the pair adds 2, so the first A starts at 3. The second A
    // follows a space, has no pair and starts at 5.
    EXPECT_EQ(rowsOf(label.toPixels()), (Rows{"   RRR", "B  RRR"})) << "only a point moves the A away";
    label.setFont("missing.fnt");
    EXPECT_EQ(label.size(), Size{});
}

TEST_F(PictureTest, NonsenseInFontsAndSheetsShowsNothing) {
    EXPECT_TRUE(savePng(pixelsOf({"RG"}), folder() + "a.png"));
    // An empty scene is drawn once, to have the frame that the nonsense below must leave
    // unchanged.
    run(Engine::kFrame);
    const Pixels nothing = Canvas::shared().readFrame();
    const std::string page = "common lineHeight=1\npage id=0 file=\"a.png\"\n";
    // The cases lack a page or a size, name a picture outside the folder, point beyond the 2 x 1
    // picture, give numbers that are negative, too large or none at all, or use a page that was
    // not declared.
    for (const std::string& font :
         {std::string(), std::string("\n\n"), std::string("char id=65 x=0 y=0 width=1 height=1"),
          std::string("page id=0 file=\"../a.png\"\nchar id=65 width=1 height=1"), page + "char id=65",
          page + "char id=65 x=9 y=9 width=-5 height=1", page + "char id=65 x=x width=99999999999 height=nan = \"",
          page + "char id=65 width=1 height=1 page=7"}) {
        Files::write(folder() + "a.fnt", font);
        // The file is written again under the same name, so the font kept from the round before
        // has to go first. For sheets, clearing the frame cache at the end of a round does the
        // same.
        PictureFont::dropAll();
        scene().add(make<FontLabel>("A", "a.fnt"), {.at = {20, 20}});
        run(Engine::kFrame);
        EXPECT_TRUE(Canvas::shared().readFrame().rgba == nothing.rgba) << font;
        scene().removeChildren();
    }
    for (const std::string& sheet : {std::string(), std::string("<plist><dict><key>frames"), frameSheet({{"A", "1"}}),
                                     frameSheet({{"A", "{{9,9},{-5,1}}"}}), frameSheet({{"A", "{{x,nan},{inf,1e99}}"}}),
                                     frameSheet({{"A", "{{0,0},{1,1}}"}}, "missing.png")}) {
        Files::write(folder() + "a.plist", sheet);
        // The result is not checked, because a sheet may load or fail; what counts is that its
        // frame draws nothing.
        FrameCache::shared().load("a.plist");
        scene().add(make<Sprite>(FrameCache::shared().get("A")), {.at = {20, 20}});
        run(Engine::kFrame);
        EXPECT_TRUE(Canvas::shared().readFrame().rgba == nothing.rgba) << sheet;
        scene().removeChildren();
        FrameCache::shared().clear();
    }
}

TEST_F(PictureTest, AProgressBarFillsFromTheLeft) {
    ProgressBar bar(Frame(make<Texture>(pixelsOf({"RGBW"}))));
    // Values outside 0 to 100 behave like the nearer end. At 50, two of the four columns show.
    const std::pair<float, const char*> cases[] = {
        {0, "    "}, {-5, "    "}, {50, "RG  "}, {100, "RGBW"}, {150, "RGBW"}};
    for (const auto& [percent, row] : cases) {
        bar.setPercent(percent);
        EXPECT_EQ(rowsOf(bar.toPixels()), Rows{row}) << percent;
    }
}

TEST_F(PictureTest, ANineSliceFillsItsSizeAndKeepsItsCorners) {
    const Frame frame(make<Texture>(pixelsOf({"RRGBB", "RRGBB", "GGWGG", "BBGRR", "BBGRR"})));
    // The middle is one pixel at (2, 2), so corners are 2 x 2. At 7 x 6 they keep that size and
    // the middle stretches to 3 columns and 2 rows.
    const auto slice = make<NineSlice>(frame, Size{7, 6}, Rect{2, 2, 1, 1});
    EXPECT_EQ(rowsOf(slice->toPixels()), (Rows{"RRGGGBB", "RRGGGBB", "GGWWWGG", "GGWWWGG", "BBGGGRR", "BBGGGRR"}));
    // Two columns cannot hold corners that need four, so each side shrinks to one and the middle
    // gets none. The height of 5 still fits as 2 + 1 + 2.
    slice->setSize({2, 5});
    EXPECT_EQ(rowsOf(slice->toPixels()), (Rows{"RB", "RB", "GG", "BR", "BR"}));
    // A new frame takes over the size set before.
    slice->show(Frame(make<Texture>(pixelsOf({"RGB", "RGB", "RGB"}))));
    EXPECT_EQ(rowsOf(slice->toPixels()), (Rows{"RB", "RB", "RB", "RB", "RB"}));
    EXPECT_EQ(make<NineSlice>("missing.png")->size(), Size{});
}

TEST_F(PictureTest, ALabelKnowsItsSizeAtOnce) {
    const std::string text = "100% <b>/d";
    const auto label = make<Label>(text);
    const Size line = label->size();
    EXPECT_GT(line.width, 80);
    EXPECT_EQ(Label::measure(text, {}), line);
    // A width measured from the text must be enough for that text; a rounding difference would
    // otherwise break the line.
    label->setBox({line.width, 0});
    EXPECT_EQ(label->size(), line) << "it fits exactly";
    label->setBox({});
    label->setText(text + "\n" + text);
    EXPECT_EQ(label->size(), (Size{line.width, 2 * line.height}));
    label->setText(text + " " + text + " " + text);
    // Four more points do not make room for another word, so each copy gets its own line. The
    // height of 0 lets the label grow with its text.
    label->setBox({line.width + 4, 0});
    EXPECT_EQ(label->size(), (Size{line.width + 4, 3 * line.height}));
    // With both sides given, the box is the size, even if the text needs more.
    label->setBox({200, 30});
    EXPECT_EQ(label->size(), (Size{200, 30}));
    label->setBox({});
    label->setFont("Helvetica", 40);
    // The text is still the three copies, now on one line at about double size, hence 3 * 2 = 6
    // times the width. The tolerance takes in the two spaces between them.
    EXPECT_NEAR(label->size().width, 6 * line.width, 0.3f * line.width);
    label->setText("");
    EXPECT_EQ(label->size(), Size{});
    EXPECT_NEAR(Label::measure("won ", {}).width + Label::measure("100", {}).width, Label::measure("won 100", {}).width,
                3)
        << "pieces side by side keep their space";
}

TEST_F(PictureTest, ALabelDrawsTheLinesThatFitInTheColourOfItsNode) {
    // Returns the first and last column with a pixel at least half opaque in the given rows. If
    // there is none, last stays -1, which the checks use for "nothing drawn here".
    const auto columns = [](Label& label, int fromRow, int toRow) {
        const Pixels pixels = label.toPixels();
        int first = pixels.width, last = -1;
        for (int y = fromRow; y < toRow; ++y) {
            for (int x = 0; x < pixels.width; ++x) {
                if (pixels.at(x, y)[3] < 128) continue;
                EXPECT_EQ(pixels.at(x, y)[2], 0) << "it is yellow";
                first = std::min(first, x);
                last = std::max(last, x);
            }
        }
        return std::pair(first, last);
    };
    const TextStyle style{.color = {255, 255, 0}, .box = {100, 100}, .vertical = AlignVertical::bottom};
    const auto label = make<Label>("HHH\nHHH", style);
    // Two lines of 24 points at the bottom of 100 fill the rows from 52 on. Centred ink in columns
    // 0 to 99 has a first and last that add up to about 99.
    const auto [first, last] = columns(*label, 52, 100);
    EXPECT_NEAR(first + last, 99, 2) << "it is centred";
    EXPECT_EQ(columns(*label, 0, 52).second, -1);
    // Only one line of 24 fits into 30. This style names no vertical alignment, so the earlier one
    // no longer holds and the line starts at row 0.
    label->setStyle({.color = {255, 255, 0}, .box = {100, 30}, .align = Align::right});
    EXPECT_GT(columns(*label, 0, 24).second, 95);
    EXPECT_EQ(columns(*label, 24, 30).second, -1) << "the second line does not fit";

    std::string lines = "H";
    for (int i = 1; i < 60; ++i) lines += "\nH";
    label->setStyle({.color = {255, 255, 0}, .align = Align::left});
    label->setText(lines);
    // The 60 lines are 1440 points high. The lines checked are the ends of the text and the
    // neighbours around each twentieth line.
    for (const int line : {0, 19, 20, 39, 40, 59})
        EXPECT_GT(columns(*label, 24 * line, 24 * line + 24).second, 5) << line;
}

// Otherwise hours of chat would fill a phone's memory with pictures of texts.
TEST_F(PictureTest, LongTextsThatNothingShowsAnyMoreAreSoonForgotten) {
    // Each letter gives another text of 50 lines, so no call can reuse the picture of an earlier
    // one. The reference returned is dropped at once.
    const auto page = [](char letter) {
        std::string text;
        for (int line = 0; line < 50; ++line) text += std::string(60, letter) + '\n';
        return TextPicture::get(text, {});
    };
    const Weak<TextPicture> first = page('a');
    for (char letter = 'b'; letter <= 'z'; ++letter) page(letter);
    EXPECT_FALSE(first);
}

TEST_F(PictureTest, LinesBreakBetweenWordsAndNeverWithinALetter) {
    const std::string thai = "การต่อสู้และอาวุธ";  // the words for "fight", "and" and "weapon"
    // Each number from lineBreaks is the byte where a piece ends, and the last one is the end of
    // the text. Spaces belong to the word before them.
    const auto pieces = [](std::string_view text) {
        std::vector<std::string> result;
        std::size_t begin = 0;
        for (const std::size_t end : lineBreaks(text)) {
            result.emplace_back(text.substr(begin, end - begin));
            begin = end;
        }
        return result;
    };
    EXPECT_EQ(pieces("two  words"), (std::vector<std::string>{"two  ", "words"}));
    EXPECT_EQ(pieces("a " + thai), (std::vector<std::string>{"a ", "การ", "ต่อสู้", "และ", "อาวุธ"}));
    // The result counts bytes: each Thai sign takes 3 in UTF-8, so a letter with two marks is 9
    // and is not split for the limit of 2. At least one letter comes back even for a limit of 0,
    // or a caller cutting a text piece by piece would never advance.
    EXPECT_EQ(lettersWithin("สู้ๆ", 2), 9u) << "a letter with its two marks";
    EXPECT_EQ(lettersWithin("abc", 2), 2u);
    EXPECT_EQ(lettersWithin("abc", 0), 1u);
    EXPECT_EQ(lettersWithin("\xC3(", 1), 1u) << "damaged";
    // No letter fits into a width of 1, so each of the eight stands on a line of its own.
    EXPECT_EQ(make<Label>("WWWWWWWW", TextStyle{.box = {1, 0}})->size().height, 8 * 24);
}

}  // namespace
}  // namespace game

/*
 * Runs voice chat in both directions against a local web server and a device that only notes its
 * commands. A recording asks for a permit with 6019, is uploaded to the address in the 6020 answer
 * and goes to the room as 6001. An incoming 6011 line is downloaded on the first tap and then
 * played. Commands start with 0 to play a file, 1 to stop it, 2 to record and 3 to end the
 * recording. Playing and recording both mute the game, so many tests check that the volumes come
 * back.
 */
#include <fmt/core.h>

#include <set>

#include "core/Texts.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/system/Files.h"
#include "engine/system/Sound.h"
#include "sandbox/server/WebServer.h"
#include "session/CommonManage.h"
#include "social/chat/voice/AudioFacade.h"
#include "tests/social/ChatTest.h"

namespace game {
namespace {

class VoiceTest : public ChatTest {
  protected:
    static constexpr Point kButton{1220, 45};
    // Two different volumes, so that restoring one in place of the other is noticed.
    static constexpr float kMusic = 0.6f, kEffects = 0.4f;
    static constexpr const char *kActive = "audio_msg_label_high.png", *kUploading = "audio_upload_ani.png";
    static constexpr const char *kOverlay = "recording_icon.png", *kDownloading = "audio_downloading_ani.png";

    VoiceTest() {
        Sound::shared().setMusicVolume(kMusic);
        Sound::shared().setEffectsVolume(kEffects);
        server().answer(6019, permit());
        web.serve("/upload", {accepted("a.spx")});
        window().show();
    }

    // The leading 1 grants the upload; a test that refuses one sends 0 and nothing else.
    Reply permit() { return {6020, i8(1), web.url("/upload"), "token"}; }
    // The comment inside the JSON is deliberate: the answer has to be understood in spite of it.
    static std::string accepted(std::string_view file) {
        return fmt::format(R"({{"type": 0, /* stored */ "url": "https://files/{}"}})", file);
    }
    // Forgetting the last tap keeps quick repeated presses of the same button independent of each
    // other. The last frame lets the lift take effect.
    void hold(float seconds) {
        TouchDispatcher::shared().forgetTap();
        press(kButton);
        run(seconds);
        lift(kButton);
        run(Engine::kFrame);
    }
    // Both waits are needed. Without the first, the second would pass before the upload had even
    // begun.
    void awaitUpload() {
        ASSERT_TRUE(runUntil([&] { return find(kUploading); }));
        ASSERT_TRUE(runUntil([&] { return !find(kUploading); }));
    }
    // The address and the length of each voice line that was sent to the room.
    Lines sentLines() {
        Lines lines;
        // A voice line begins with the byte 1, followed by its address and its length in seconds.
        for (auto& line : received(6001)) {
            EXPECT_EQ(line.readByte(), 1);
            const std::string url = line.readString();
            lines.push_back(fmt::format("{} {}", url, line.readInt()));
        }
        return lines;
    }

    // A voice line arrives. The tests tell the lines apart by their lengths.
    void hear(const std::string& url, int seconds) { receive(Reply{6011, i8(1), 2001, "Bao", url, seconds}); }
    // The file is served before the line arrives. A held answer is kept back until answerHeld().
    void hearFile(const std::string& name, int seconds, bool held = false) {
        web.serve("/" + name, {.body = sampleRecording(seconds), .held = held});
        hear(web.url("/" + name), seconds);
    }
    void tapLine(int seconds) { tap(fmt::format("{}''", seconds)); }
    // Ends at once for a line that needs no download. The extra 0.2 seconds give the play command
    // time to reach the device.
    void listenTo(int seconds) {
        tapLine(seconds);
        ASSERT_TRUE(runUntil([&] { return !find(kDownloading); }));
        run(0.2f);
    }
    // Takes the noted commands away, so each check sees only those since the last one.
    Lines commands() { return device.takeCalls("excuteAudioCommand"); }
    std::string storedName(const std::string& name) { return AudioFacade::getFileNameFromURL(web.url("/" + name)); }
    std::string playOf(const std::string& name) { return "0, " + folder() + "Audio/" + storedName(name); }
    // A set, because a directory is listed in no fixed order.
    std::set<std::string> voiceFiles() {
        std::set<std::string> names;
        for (const auto& file : std::filesystem::directory_iterator(AudioFacade::getAudioFolderPath())) {
            names.insert(file.path().filename());
        }
        return names;
    }
    static bool isMuted() { return Sound::shared().musicVolume() == 0 && Sound::shared().effectsVolume() == 0; }
    // Exact comparison works here because the old values are put back as they were and not
    // computed.
    static bool soundsAsBefore() {
        return Sound::shared().musicVolume() == kMusic && Sound::shared().effectsVolume() == kEffects;
    }

    WebServer web;
};

TEST_F(VoiceTest, ARecordingIsUploadedWithItsPermitAndThenSentAsALine) {
    CommonManage::shared().serverId = 8;
    press(kButton);
    run(0.15f);
    EXPECT_TRUE(find(kOverlay));
    EXPECT_TRUE(isMuted());
    run(2);
    // The finger has left the button, but lifting it anywhere ends the recording. 2.15 seconds in
    // all are sent as 2.
    lift({600, 400});
    awaitUpload();
    EXPECT_TRUE(soundsAsBefore());
    EXPECT_EQ(commands(), (Lines{"2, ", "3, "}));

    auto asked = received(6019).at(0);
    EXPECT_EQ((std::vector<int>{asked.readInt(), asked.readByte(), asked.readInt()}), (std::vector{1, 1, 2}));
    const std::string uid = std::to_string(server().player.uid), form = web.received().at(0).body;
    // The key is the hash of the server number, the player's uid and the token of the permit,
    // joined without separators.
    EXPECT_EQ(device.takeCalls("parseStrToMd5L32"), Lines{"8" + uid + "token"});
    std::size_t place = 0;
    for (const auto& part : Lines{R"("file"; filename="ogg_speex_test.spx")", sampleRecording(2), "\"key\"\r\n\r\n0123",
                                  "\"roleUid\"\r\n\r\n" + uid, "\"serverArea\"\r\n\r\n8\r",
                                  "\"fileName\"\r\n\r\nogg_speex_test.spx\r", "\"ms\"\r\n\r\n2\r"}) {
        // Each search starts where the last part was found, so the parts must also come in this
        // order.
        place = form.find(part, place);
        ASSERT_NE(place, std::string::npos) << part.substr(0, 30);
    }
    EXPECT_EQ(sentLines(), Lines{"https://files/a.spx 2"});
}

TEST_F(VoiceTest, AShortPressSendsNothingAndLeavesTheVolumesAlone) {
    // Lifted before the recording starts: the device is told to end, but never to begin, and no
    // permit is asked for.
    hold(0.05f);
    run(0.3f);
    EXPECT_EQ(commands(), Lines{"3, "});
    EXPECT_TRUE(find(text("TXT_VOICE_YUYIN_02")));
    EXPECT_TRUE(received(6019).empty());
    EXPECT_TRUE(soundsAsBefore());
}

TEST_F(VoiceTest, AtTheTimeLimitTheUploadBeginsUnderTheFingerAndTheLiftOnlyFreesTheScreen) {
    // The held answer keeps the upload on screen for the checks below.
    web.serve("/upload", {.held = true});
    const std::size_t nodes = scene().children().size();
    hold(Recorder::kLongestRecording + 1);
    // The press lasts one second beyond the limit. The lift sends no 3 to the device, as the
    // recording is already over.
    EXPECT_EQ(commands(), Lines{"2, "});
    // The same number of nodes as before the press means that nothing of the recording is left
    // over the scene.
    EXPECT_EQ(scene().children().size(), nodes);
    EXPECT_TRUE(find(kUploading));
    EXPECT_FALSE(find("record_btn_nor.png"));
}

TEST_F(VoiceTest, AChangeOfSceneUnderTheFingerEndsTheRecording) {
    press(kButton);
    run(0.3f);
    // No lift follows, so the change of scene itself has to end the recording and restore the
    // sound.
    SceneSwitchSetManage::shared().switchScene(make<Scene>(), "GameFight");
    run(0.1f);
    EXPECT_EQ(commands(), (Lines{"2, ", "3, "}));
    EXPECT_TRUE(soundsAsBefore());
}

TEST_F(VoiceTest, WaitingRecordingsKeepTheirOwnSoundAndTheirOwnPermit) {
    // Without answers all three recordings wait for their permits at the same time.
    server().ignore(6019);
    for (const float seconds : {1.1f, 2.1f, 3.1f}) hold(seconds);
    web.serve("/upload", {.body = accepted("first"), .held = true});
    // Permits are matched in order: the first recording may go, the second is refused and the
    // third may go. The fourth permit has no recording left and must do no harm.
    receive({permit(), Reply{6020, i8(0)}, permit(), permit()});
    ASSERT_TRUE(runUntil([&] { return web.received().size() == 1; }));
    // Replaces the answer for the next upload only; the held one still says "first".
    web.serve("/upload", {accepted("third")});
    web.answerHeld();
    awaitUpload();
    EXPECT_EQ(sentLines(), (Lines{"https://files/first 1", "https://files/third 3"}));
    EXPECT_NE(web.received().at(0).body.find(sampleRecording(1)), std::string::npos);
    EXPECT_NE(web.received().at(1).body.find(sampleRecording(3)), std::string::npos);
}

TEST_F(VoiceTest, OnlyAClearSuccessOfTheUploadSendsALine) {
    // Each answer fails in one way: the status, no JSON, no object, nesting deep enough to exhaust
    // a recursive parser, a type that is absent, a string or not 0, and an address that is no
    // string or not on the web.
    const WebReply answers[] = {{accepted("a"), 500},
                                {"<html>"},
                                {"[0]"},
                                {std::string(5000, '[')},
                                {R"({"url": "http://files/a"})"},
                                {R"({"type": "0", "url": "http://files/a"})"},
                                {R"({"type": 3, "Error": ["full"], "url": "http://files/a"})"},
                                {R"({"type": 0, "url": {}})"},
                                {R"({"type": 0, "url": "file:///etc/passwd"})"}};
    for (const auto& answer : answers) {
        SCOPED_TRACE(answer.body.substr(0, 60));
        web.serve("/upload", answer);
        hold(0.7f);
        awaitUpload();
        EXPECT_TRUE(find(text("TXT_VOICE_YUYIN_04")));
        // Lets the hint disappear, so that the next round cannot find the old one.
        run(1.6f);
    }
    EXPECT_EQ(sentLines(), Lines{});
}

TEST_F(VoiceTest, AnUploadOfThePreviousLoginSendsNothing) {
    web.serve("/upload", {.body = accepted("old"), .held = true});
    hold(1.1f);
    ASSERT_TRUE(runUntil([&] { return web.received().size() == 1; }));
    // The first upload is still open when the new login begins.
    logIn();
    window().show();
    web.serve("/upload", {.body = accepted("new"), .held = true});
    hold(2.1f);
    ASSERT_TRUE(runUntil([&] { return web.received().size() == 2; }));
    // Answers both uploads at once. Only the one begun after the login may turn into a line.
    web.answerHeld();
    awaitUpload();
    EXPECT_EQ(sentLines(), Lines{"https://files/new 2"});
}

TEST_F(VoiceTest, OneLinePlaysAtATimeAndTheLatestDownloadIsKept) {
    // The player's own recording lies in the same folder and must survive when old downloads are
    // cleared.
    Files::write(AudioFacade::getTmpFilePath(), "mine");
    hearFile("a.spx", 3);
    hearFile("b.spx", 4);
    listenTo(3);
    EXPECT_TRUE(isMuted());
    listenTo(4);
    // A second tap on the line that is playing stops it, which accounts for the last 1 among the
    // commands.
    listenTo(4);
    EXPECT_EQ(commands(), (Lines{playOf("a.spx"), "1, ", playOf("b.spx"), "1, "}));
    EXPECT_FALSE(find(kActive));
    EXPECT_TRUE(soundsAsBefore());
    // The download of b.spx has pushed out a.spx.
    EXPECT_EQ(voiceFiles(), (std::set<std::string>{storedName("b.spx"), "ogg_speex_test.spx"}));

    listenTo(4);
    // The kept file is played again without a third request.
    EXPECT_EQ(web.received().size(), 2u);
    window().dismiss();  // the line leaves the screen, but its recording plays on
    window().show();
    hold(0.3f);
    // Playing is stopped before recording starts, otherwise the recording would pick up the sound.
    EXPECT_EQ(commands(), (Lines{playOf("b.spx"), "1, ", "2, ", "3, "}));
    EXPECT_TRUE(soundsAsBefore());
}

TEST_F(VoiceTest, ALateDownloadDoesNotPlayIntoARecording) {
    hearFile("a.spx", 3, true);
    tapLine(3);
    ASSERT_TRUE(runUntil([&] { return web.received().size() == 1; }));
    press(kButton);
    run(0.2f);
    web.answerHeld();
    // Waiting for the file, not for a time, makes sure that the download is complete before its
    // silence is checked.
    ASSERT_TRUE(runUntil([&] { return voiceFiles().contains(storedName("a.spx")); }));
    EXPECT_EQ(commands(), Lines{"2, "});
    EXPECT_FALSE(find(kActive));
    EXPECT_FALSE(find(kDownloading));
}

TEST_F(VoiceTest, AnAddressThatGivesNoRecordingFromTheWebOnlyResetsItsLine) {
    const std::string secret = folder() + "secret.txt";
    // Both files exist, so an address that reached them would really find something to play.
    Files::write(secret, "secret");
    Files::write(AudioFacade::getTmpFilePath(), "mine");
    // A web address that passes the first look but redirects to a local file.
    web.serve("/trap", {"", 302, "Location: file://" + secret + "\r\n"});
    web.serve("/part", {"half", 206});
    web.serve("/huge", {std::string(5 << 20, 'x')});
    web.serve("/good", {"sound"});
    int seconds = 0;
    for (const auto& url :
         Lines{"file://" + secret, secret, "../secret.txt", "..", "ogg_speex_test.spx", web.url("/good").substr(7),
               web.url("/trap"), web.url("/part"), web.url("/huge"), web.url("/missing")}) {
        SCOPED_TRACE(url);
        // The running number doubles as the length, by which tapLine() finds this very line.
        hear(url, ++seconds);
        listenTo(seconds);
        EXPECT_FALSE(find(kActive));
    }
    EXPECT_EQ(commands(), Lines{});
    EXPECT_EQ(voiceFiles(), std::set<std::string>{"ogg_speex_test.spx"});
}

TEST_F(VoiceTest, ADownloadIsPlayedUnderANameOfItsOwnWhateverItsAddress) {
    Files::write(AudioFacade::getTmpFilePath(), "mine");
    int seconds = 0;
    // Names that equal the own recording or nearly so, that are hidden, climb out of the folder or
    // are empty after a slash, and one of 300 letters.
    for (const auto& name : Lines{"ogg_speex_test.spx", "OGG_speex_test.spx.", ".hidden", "..\\up", "a?to=..%2Fb", "x/",
                                  std::string(300, 'n')}) {
        SCOPED_TRACE(name);
        hearFile(name, ++seconds);
        listenTo(seconds);
        // The stored name starts with exactly 32 hex digits, whatever the address looked like.
        EXPECT_EQ(storedName(name).find_first_not_of("0123456789abcdef"), 32u);
        EXPECT_EQ(commands().back(), playOf(name));
        EXPECT_EQ(voiceFiles(), (std::set<std::string>{storedName(name), "ogg_speex_test.spx"}));
    }
    EXPECT_EQ(Files::readPath(AudioFacade::getTmpFilePath()), "mine");
}

TEST_F(VoiceTest, NobodyIsHeardUnderAnothersNameNorEndedByAnEarlierSound) {
    // Both addresses end in 1.spx. A name taken from that part alone would play Bao's file for the
    // second line.
    hearFile("bao/1.spx", 3);
    hearFile("lan/1.spx", 4);
    listenTo(3);
    listenTo(4);
    EXPECT_EQ(web.received().size(), 2u);
    // The end of the first sound is reported late. It names its file, so the line that plays now
    // stays active and the game stays muted.
    AudioFacade::shared().onPlayEnd(AudioFacade::getAudioFolderPath() + storedName("bao/1.spx"));
    EXPECT_TRUE(find(kActive));
    EXPECT_TRUE(isMuted());
}

TEST_F(VoiceTest, WithoutAnAudioHelperTheGameKeepsItsSound) {
    // The device gives no result at all, so neither playing nor recording may leave the game
    // muted.
    device.setResult("excuteAudioCommand", std::nullopt);
    hearFile("a.spx", 3);
    listenTo(3);
    EXPECT_FALSE(find(kActive));
    hold(1);
    EXPECT_TRUE(soundsAsBefore());
}

}  // namespace
}  // namespace game

/*
 * Starts a Java machine inside the test process and checks the calls that cross between the game
 * and its Java part in both directions. The fixture binds the Java part to the test program
 * itself, so its tests can call into Java, run frames and compare what a listener has heard. The
 * last test loads the built game library instead and runs its main function on a thread of its
 * own. Both ways share one machine and one warning flag, through which a complaint of the JNI
 * checker fails the tests.
 */
#include <dlfcn.h>
#include <jni.h>

#include <atomic>
#include <cstdarg>
#include <thread>

#include "actors/players/PlayerManage.h"
#include "bag/buying/ProductManager.h"
#include "core/Strings.h"
#include "core/platform/ChannelManager.h"
#include "engine/system/Files.h"
#include "engine/system/JniJavaPart.h"
#include "engine/system/Sound.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/Device.h"
#include "sandbox/server/WebServer.h"
#include "session/CommonManage.h"
#include "social/chat/voice/AudioFacade.h"
#include "tests/support/EngineTest.h"

extern "C" {

JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void* unused);

// With this function the machine takes the test program itself for the library "inside". So the tests see what the Java
// part's calls do.
JNIEXPORT jint JNICALL JNI_OnLoad_inside(JavaVM* machine, void* unused) {
    // A library linked into the program must report at least version 1.8 here or the machine
    // refuses it, so a success becomes that number whatever version the common function names.
    return JNI_OnLoad(machine, unused) == JNI_ERR ? JNI_ERR : JNI_VERSION_1_8;
}
}

namespace game {
namespace {

// It is never cleared, so one warning fails the test during which it came and those that follow.
std::atomic<bool> machineWarned = false;

// On any thread of the machine.
jint JNICALL watchOutput(FILE* stream, const char* format, va_list values) {
    char line[1024];
    // A longer text is cut to 1023 characters, while the size returned is that of the uncut text,
    // as vfprintf would give it.
    const int size = vsnprintf(line, sizeof line, format, values);
    if (std::string_view(line).find("WARNING") != std::string_view::npos) machineWarned = true;
    fputs(line, stream);
    return size;
}

// There can be only one in a process.
JNIEnv& javaMachine() {
    // The first call starts the machine and later calls get the same environment. A JNIEnv is
    // valid only on its own thread, so this one serves the thread of the first call; others must
    // attach themselves.
    static JNIEnv* const java = [] {
        std::string options[] = {"-Xcheck:jni", "-Xmx64m", "-XX:+UseSerialGC", "-XX:TieredStopAtLevel=1",
                                 "-Djava.class.path=java/host"};
        // This entry carries a function instead of a flag: the machine prints through it, which is
        // how the warnings of -Xcheck:jni reach watchOutput.
        std::vector<JavaVMOption> list = {{const_cast<char*>("vfprintf"), reinterpret_cast<void*>(watchOutput)}};
        // The entries point into the strings of the array, so these must stay in place until the
        // machine is created.
        for (auto& option : options) list.push_back({option.data(), nullptr});
        // With JNI_FALSE the start fails on an option that the machine doesn't know, instead of
        // passing over it.
        JavaVMInitArgs arguments{JNI_VERSION_1_8, static_cast<jint>(list.size()), list.data(), JNI_FALSE};
        JavaVM* machine = nullptr;
        void* environment = nullptr;
        if (JNI_CreateJavaVM(&machine, &environment, &arguments) != JNI_OK) std::abort();
        return static_cast<JNIEnv*>(environment);
    }();
    return *java;
}

// The class that talks with the game; null when something went wrong.
jclass startJavaPart(const char* library) {
    JNIEnv& java = javaMachine();
    const jclass host = java.FindClass("Host");
    const jmethodID start =
        java.GetStaticMethodID(host, "start", "(Ljava/lang/String;Ljava/lang/String;)Ljava/lang/Class;");
    const jobject part =
        java.CallStaticObjectMethod(host, start, java.NewStringUTF("java/app"), java.NewStringUTF(library));
    return clearJavaError(java) ? nullptr : static_cast<jclass>(part);
}

// Brings events with different contents into one list of strings, so that a single comparison
// checks what arrived, how often and in which order.
class Listener : public Object {
  public:
    Listener() {
        observe<&Listener::hearNetwork>("EVENT_GAME_CHECK_NETWORK");
        observe<&Listener::hearText>("EVENT_GAME_CHECK_DEVICEINFO");
        observe<&Listener::hearText>(AudioFacade::kRecordOver);
        observe<&Listener::hearText>(AudioFacade::kPlayOver);
        observe<&Listener::hearLogin>("EVENT_GAME_ONLOGIN_SUCCESS");
    }
    // A handler must fit what its event carries: a boxed int here, a boxed string for hearText and
    // nothing for hearLogin.
    void hearNetwork(Object* state) { heard.push_back(std::to_string(*unbox<int>(state))); }
    void hearText(Object* text) { heard.push_back(*unbox<std::string>(text)); }
    void hearLogin() { heard.push_back("login"); }

    std::vector<std::string> heard;
};

class JavaTest : public EngineTest {
  protected:
    JavaTest() {
        // Runs once per process. Later tests check the remembered result, so each of them fails if
        // the start did.
        static const bool started = startJavaPart("inside") != nullptr;
        EXPECT_TRUE(started);
    }
    ~JavaTest() override { EXPECT_FALSE(machineWarned); }
};

TEST_F(JavaTest, WhatTheJavaPartSaysOnItsThreadsArrivesWholeAtTheNextFrame) {
    const auto listener = make<Listener>();
    auto& channel = ChannelManager::shared();
    channel.doCheckDeviceInfo();
    channel.doLoginAction();
    // Nothing may be heard during the calls themselves, as the listener is to be reached from the
    // game's frame and not from Java's threads.
    EXPECT_TRUE(listener->heard.empty());
    run(Engine::kFrame);
    EXPECT_EQ(listener->heard, (std::vector<std::string>{"103", "Điện thoại 😀 \uFFFD", "login"}));
    EXPECT_EQ(channel.loginType(), 50);
    EXPECT_EQ(channel.loginParameter("serverName"), "Lan 😀");
    EXPECT_EQ(channel.loginParameter("password"), "Mật khẩu");
    EXPECT_EQ(channel.loginParameter("kind"), "Yv");
}

TEST_F(JavaTest, CallsCarryTheirValuesAndLeaveNothingBehind) {
    for (int i = 0; i < 100; ++i) {
        // The 5 at the end agrees with the text's length in Java's 16-bit units: C, ú, a space and
        // two for the emoji. A hundred rounds let unreleased local references pile up until the
        // checker warns.
        ASSERT_EQ(doNativeMethodGetString(kChannelClass, "join", -7, 1.5f, "Cú 😀"), "-7 1.5 Cú 😀 5");
    }
    // The byte FF can't occur in UTF-8, yet it still counts as one character between its
    // neighbours.
    EXPECT_EQ(doNativeMethodGetInt(kChannelClass, "count", "a\xFFz"), 3);
    // A view without data gives -1, which can't be the length of a text.
    EXPECT_EQ(doNativeMethodGetInt(kChannelClass, "count", std::string_view()), -1);
    for (const char* method : {"missing", "fail"}) {
        // A failed call gives "0" or 0 and must leave no exception pending, as the next JNI call
        // would run into it.
        EXPECT_EQ(doNativeMethodGetString(kChannelClass, method), "0");
        EXPECT_EQ(doNativeMethodGetInt("zarpe/utils/Missing", method), 0);
        EXPECT_FALSE(javaMachine().ExceptionCheck());
    }
}

TEST_F(JavaTest, TheAudioHelperRecordsPlaysAndMakesTheUploadKey) {
    const auto listener = make<Listener>();
    auto& audio = AudioFacade::shared();
    // Recording turns the music down to 0, and this value must be back at the end.
    const float volume = Sound::shared().musicVolume();
    audio.startRecording();
    EXPECT_EQ(Sound::shared().musicVolume(), 0);
    run(Engine::kFrame);
    audio.stopRecording();  // after the time limit: it would end a second time
    EXPECT_TRUE(audio.play("1.spx"));
    run(Engine::kFrame);
    EXPECT_EQ(listener->heard, (std::vector<std::string>{"60", folder() + "Audio/1.spx"}));
    EXPECT_EQ(Sound::shared().musicVolume(), volume);
    EXPECT_EQ(Files::readPath(AudioFacade::getTmpFilePath()), "spoken");

    WebServer web;
    // Set to known values first, since the line expected in the body is a fixed one.
    CommonManage::shared().serverId = 1;
    ownPlayer().uid = 23;
    audio.uploadAudioFile({web.url("/upload"), "456"}, "spoken", 60, {});
    ASSERT_TRUE(runUntil([&] { return !web.received().empty(); }));
    EXPECT_NE(web.received()[0].body.find("\r\ne10adc3949ba59abbe56e057f20f883e\r\n"), std::string::npos);
}

TEST_F(JavaTest, TheHelpersOfOtherPublishersAreHeard) {
    const auto listener = make<Listener>();
    listener->observe<&Listener::hearLogin>("EVENT_SDK_BINDINGACCOUNT_END");
    listener->observe<&Listener::hearNetwork>("EVENT_SDK_LOGINACCOUNT_END");
    listener->observe<&Listener::hearNetwork>("EVENT_GAME_SHARE_RESULT");
    listener->observe<&Listener::hearText>("EVENT_GAME_SDK_INVITE_RESUALT");
    // A reference, so it shows the products that arrive later.
    const auto& products = ProductManager::shared().products();
    CommonManage::shared().setServerId(12);
    // A whole product, and the beginning of another.
    const std::string items = joinStrings({"4", "600", "80", "9.5", "$", "", "3", "5"}, kJavaToVora);
    doNativeMethod("com/brolk/zarpe/zeq/ZeqPlatformJNIHelper", "tellEverything", items);
    doNativeMethod("com/brolk/zarpe/pelodin/jni/PelodinJNIHelper", "tellEverything");
    doNativeMethod("com/brolk/zarpe/BrevJNIHelper", "tellEverything");
    EXPECT_TRUE(listener->heard.empty());

    Device device;
    run(0.3f);
    EXPECT_EQ(listener->heard, (std::vector<std::string>{"login", "1", "12", "21", "friend"}));
    EXPECT_EQ(device.takeCalls("receiveJNICallLogout").size(), 1u);
    // The unfinished second product is dropped and not added with fields missing.
    ASSERT_EQ(products.size(), 1u);
    EXPECT_EQ(fmt::format("{} {} {} {}", products[0].count, products[0].price, products[0].badge, products[0].image),
              "600 9.5 3 diamond_1.png");
}

// The Java part speaks before the game has begun, while it runs and after it has ended.
TEST(JavaLibrary, TheWholeGameRunsInItOnAThreadThatTheJavaPartStarts) {
    const auto path = std::filesystem::absolute("libgame.so");
    const jclass part = startJavaPart(path.c_str());
    ASSERT_TRUE(part);
    // RTLD_NOLOAD gives a handle only if the library is loaded already, so the game started here
    // is the copy to which the Java part is bound.
    void* const library = dlopen(path.c_str(), RTLD_NOW | RTLD_NOLOAD);
    const auto play = reinterpret_cast<int (*)(int, char**)>(dlsym(library, "SDL_main"));
    ASSERT_TRUE(play);
    // Lets SDL run without a screen; it must be set before the game starts SDL's video.
    setenv("SDL_VIDEODRIVER", "dummy", 1);

    JNIEnv& java = javaMachine();
    JavaVM* machine = nullptr;
    java.GetJavaVM(&machine);
    std::thread([&] {
        void* environment = nullptr;
        // The new thread needs an environment of its own and must detach before it ends.
        machine->AttachCurrentThread(&environment, nullptr);
        const TemporaryFolder saved;
        std::string words[] = {"game", samplePackage(), saved.path()};
        char* arguments[] = {words[0].data(), words[1].data(), words[2].data()};
        EXPECT_EQ(play(3, arguments), EXIT_SUCCESS);
        machine->DetachCurrentThread();
    }).join();
    java.CallStaticVoidMethod(part, java.GetStaticMethodID(part, "tellEverything", "()V"));
    EXPECT_FALSE(clearJavaError(java));
    EXPECT_FALSE(machineWarned);
}

}  // namespace
}  // namespace game

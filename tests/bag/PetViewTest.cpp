/*
 * Plays the pet window with taps and judges it by what is drawn and by the bodies of the requests.
 * The constructor just fills the server's player with four pets; open() sends them, shows the
 * window and waits for the answers, so a test prepares its pets and packs before calling it. Later
 * changes to the server's player reach the window when a list is sent again, for instance by
 * relist(). Requests are collected over the whole test, so a check at the end also proves that
 * nothing was sent in between.
 */
#include "bag/windows/PetView.h"

#include "actors/players/PlayerManage.h"
#include "bag/pets/PetInfoView.h"
#include "bag/pets/PetManager.h"
#include "bag/windows/PropInfoView2.h"
#include "core/Texts.h"
#include "sandbox/SampleLooks.h"
#include "sandbox/server/SampleItems.h"
#include "tests/bag/BagTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

using namespace sample;

class PetViewTest : public BagTest {
  protected:
    // The pets' uids are also their levels, by which a test finds their rows.
    static constexpr int kFighter = 21, kEvolved = 14, kYoung = 12, kBaby = 3;
    static constexpr const char* kOk = "btn_popview_ok_nor.png";

    // The first pet fights and is evolved, the second is evolved, the third is young but has gear,
    // and the last is at level 3. Of the fighter's eight nature numbers the last two are its free
    // points, 7, and its assigned points, 20.
    PetViewTest() {
        player().pets = {{.sid = kLittleDragon,
                          .uid = kFighter,
                          .name = "Puff",
                          .level = kFighter,
                          .stage = 1,
                          .fights = true,
                          .passiveSkills = {{kThickFur, 10}, {kKeenEyes, 10, false, false}},
                          .activeSkills = {kFireBreath},
                          .nature = {101, 102, 103, 104, 105, 106, 7, 20}},
                         {.sid = kOwl, .uid = kEvolved, .name = "Sage", .level = kEvolved, .stage = 1},
                         {.sid = kFoxCub,
                          .uid = kYoung,
                          .name = "Ember",
                          .level = kYoung,
                          .passiveSkills = {{kThickFur, 4}, {kKeenEyes, 10, false, false}},
                          .wears = {{0, {kIronClaws}}}},
                         {.sid = kOwl,
                          .uid = kBaby,
                          .name = "Hoot",
                          .level = kBaby,
                          .passiveSkills = {{kKeenEyes, 10, false, false}}}};
    }

    ServerPlayer& player() { return server().player; }
    // The pet as the server has it. A change shows in the window only after relist(), and the uid
    // must still be in the list, as the result is dereferenced.
    ServerPet& sent(int uid) { return *player().findPet(uid); }
    void relist() { receive(player().petList()); }
    void lose(int uid) {
        std::erase_if(player().pets, [uid](const ServerPet& pet) { return pet.uid == uid; });
        relist();
    }

    void open() {
        // The constructor has sent nothing, so the list must arrive before the window is made.
        relist();
        mWindow = make<PetView>();
        mWindow->show();
        awaitAnswers();
    }
    // Gives 0 when no pet is shown, a uid that none of the test's pets has.
    int shownUid() const { return mWindow->getCurrentPet() ? mWindow->getCurrentPet()->uid : 0; }

    // The pet's row in the list, or its item on the devour page.
    Rect boxOf(int uid) { return find((uid < 10 ? "Lv.0" : "Lv.") + std::to_string(uid))->parent()->windowBox(); }
    void select(int uid) { tap(boxOf(uid).origin() + Point{48, 46}); }
    // All rows use the same button picture, so whichever one is found gives the column, and the
    // pet's own row gives the height.
    void tapOn(int uid, std::string_view button) {
        tap(Point{find(button)->windowBox().centre().x, boxOf(uid).y + 36});
    }
    void pick(int uid) { tap(boxOf(uid).origin() + Point{185, 30}); }
    // Taps and waits: a cell reports a tap only when no second one follows.
    void click(std::string_view shown) {
        tap(shown);
        run(0.15f);
    }
    // No time passes between the taps, so the cell takes them for one double click instead of two
    // single ones.
    void doubleClick(std::string_view shown) {
        tap(shown);
        tap(shown);
    }
    // For taps whose request is answered. Where the answer must stay out or nothing should be
    // sent, the tests use tap() alone.
    void ask(std::string_view button) {
        tap(button);
        awaitAnswers();
    }

    // Whether this message is shown. Closes it, but not the window.
    bool isTold(std::string_view message) {
        run(Engine::kFrame);
        const bool shown = find(message);
        // Goes through a copy of the list, since dismissing a popup can change the list itself.
        for (const auto& popup : std::vector(PopViewManager::shared().shownPopups())) {
            if (popup != mWindow) popup->dismiss();
        }
        return shown;
    }
    // Compares all requests of this number, in order. {} means that none was sent, {{}} one with
    // an empty body. {a, b} stands for two requests with one number each, {{a, b}} for one request
    // with two.
    void expectSent(int request, std::initializer_list<Fields> bodies) {
        std::vector<std::string> expected, got;
        for (const Fields& body : bodies) expected.push_back(body.bytes);
        for (const Request& one : received(request)) got.push_back(one.body);
        EXPECT_EQ(got, expected) << request;
    }

    // Null until open() has been called; some tests work without it.
    Ref<PetView> mWindow;
};

TEST_F(PetViewTest, ItOpensOnlyFromItsLevelOnAndWithAPet) {
    ownPlayer().level = 9;
    PetView::open();
    EXPECT_TRUE(takeHint("Pets come at level 10."));

    ownPlayer().level = 10;
    player().pets.clear();
    relist();
    PetView::open();
    EXPECT_TRUE(takeHint(text("TXT_UNION_PETTIPS1")));
    // Neither the low level nor the missing pet may lead to a request: the check is made before
    // anything is sent.
    expectSent(10003, {});
}

TEST_F(PetViewTest, EachListSelectsTheFirstPetAndAnEmptyOneNone) {
    open();
    EXPECT_EQ(shownUid(), kFighter);
    select(kYoung);
    EXPECT_TRUE(find("Ember"));

    // The new list has the level 3 pet in front because it fights, and so it becomes the one
    // shown. After the recall nobody fights, and level 21 leads again.
    tapOn(kBaby, "pet_fight_nor.png");
    awaitAnswers();
    EXPECT_EQ(shownUid(), kBaby);
    ask("pet_recall_nor.png");
    EXPECT_EQ(shownUid(), kFighter);
    EXPECT_FALSE(find("pet_state_bg.png"));

    tap("btn_skill_nor.png");
    // The list becomes empty while the skill page is open, so both the name and the skills of the
    // former pet have to go.
    player().pets.clear();
    relist();
    run(0.2f);
    EXPECT_FALSE(find("Puff"));
    EXPECT_FALSE(find("skill_thick_fur.png"));
}

TEST_F(PetViewTest, AYoungPetShowsLocksAndItsSkillsTellOfThemselves) {
    open();
    select(kYoung);
    EXPECT_TRUE(find("pet_lock_60.png"));
    EXPECT_TRUE(find("pet_lock_40.png"));
    // The server's pet has the claws in slot 0, but they are not drawn for this young one.
    EXPECT_FALSE(find("iron_claws.png"));
    tap("skill_thick_fur.png");
    EXPECT_TRUE(isTold(text("TXT_PACKAGE_ABOUT_THICK_FUR_1")));
    tap("buff_fox_cunning.png");
    EXPECT_TRUE(isTold(text("TXT_PACKAGE_ABOUT_FOX_CUNNING")));

    sent(kYoung).level = 40;
    // The inner assignment yields false, which is negated: the former fighter stops and the young
    // pet starts. Being the fighter it heads the new list, so it is the one whose locks are
    // checked.
    sent(kYoung).fights = !(sent(kFighter).fights = false);
    relist();
    EXPECT_FALSE(find("pet_lock_40.png"));
}

TEST_F(PetViewTest, GearGoesIntoItsSlotAndAidsTakeTurnsWhenBothAreTaken) {
    player().petPack = {{3, {kJingleBell}}, {5, {kRoyalCollar}}, {6, {kJuicyBone}}};
    // Both slots for aids, 2 and 3, are taken from the start, so a third collar has to replace one
    // of them.
    sent(kEvolved).wears = {{2, {kStuddedCollar}}, {3, {kStuddedCollar}}};
    receive(player().list(PackType::pet));
    open();
    select(kEvolved);
    tap("btn_props_nor.png");
    // The bone is no gear: no wear request may come of it.
    doubleClick("juicy_bone.png");
    doubleClick("jingle_bell.png");
    awaitAnswers();
    EXPECT_EQ(shownUid(), kEvolved);
    doubleClick("jingle_bell.png");  // now on the pet
    awaitAnswers();
    // The bell leaves slot 1 for place 0, the first free place of the pack.
    expectSent(8744, {{i16(1), i16(0), kEvolved}});

    // Without an answer the collar stays in the pack, so it can be put on twice. The first goes to
    // slot 2, the second to slot 3.
    server().ignore(8743);
    doubleClick("royal_collar.png");
    doubleClick("royal_collar.png");
    tap("btn_pet_nor.png");
    select(kYoung);
    tap("btn_props_nor.png");
    doubleClick("royal_collar.png");
    EXPECT_TRUE(isTold("Only a pet of stage 1 can wear this."));
    expectSent(8743, {{i16(3), i16(1), kEvolved}, {i16(5), i16(2), kEvolved}, {i16(5), i16(3), kEvolved}});
}

TEST_F(PetViewTest, NothingIsTakenOffIntoAFullPack) {
    player().petPack = {{0, {kJuicyBone}}};
    sent(kEvolved).wears = {{2, {kStuddedCollar}}};
    receive(player().list(PackType::pet));
    // The bone fills the one place there is, so taking off must be refused before a request is
    // sent.
    ownPlayer().petPackSize = 1;
    open();
    select(kEvolved);
    doubleClick("studded_collar.png");
    EXPECT_TRUE(isTold(text("TXT_PACKAGE_WARN_PACK_FULL")));
    expectSent(8744, {});
}

TEST_F(PetViewTest, TheMenuOfAnItemPutsOnAndUsesOnlyWhatThePlayerSaw) {
    player().petPack = {{0, {kIronClaws}}};
    receive(player().list(PackType::pet));
    server().ignore(8743);
    open();
    tap("btn_props_nor.png");
    click("iron_claws.png");
    tap(text("TXT_PACKAGE_TIPS_PUT_ON"));
    click("iron_claws.png");
    // The menu was opened for the claws, but a bell now lies in their place. The tap must not put
    // on the bell, so the first request stays the single one.
    player().petPack = {{0, {kJingleBell}}};
    receive(player().list(PackType::pet));
    tap(text("TXT_PACKAGE_TIPS_PUT_ON"));
    expectSent(8743, {{i16(0), i16(0), kFighter}});

    for (const int use : {8505, 8515}) server().ignore(use);
    // In the first pass the same potion is sent again and may be used; in the second another one
    // has taken its place. The sum is 1 after both passes because requests are kept.
    for (const int arrives : {kStaminaPotion, kWisdomPotion}) {
        player().petPack = {{0, {kStaminaPotion}}};
        receive(player().list(PackType::pet));
        click("stamina_potion.png");
        player().petPack = {{0, {arrives}}};
        receive(player().list(PackType::pet));
        tap(text("TXT_PACKAGE_PROMPT_USE"));
        EXPECT_EQ(received(8505).size() + received(8515).size(), 1u);
    }
}

TEST_F(PetViewTest, TheItemPanelOpensAPetAndNothingIsTakenOffAStranger) {
    const Ref<Pet> stranger = sample::pet(kOwl, 1);
    stranger->uid = 999;
    stranger->wears = {make<PackageProp>(PackType::petWear, 0, sample::equipment(kIronClaws))};
    // Given a pet, the item panel hands over to the pet's own view. Uid 999 is none of the
    // player's pets, so its gear cannot be taken off.
    make<PropInfoView2>()->updateWithProp(*stranger, PropInfoType::information, nullptr);
    ASSERT_TRUE(dynamic_cast<PetInfoView*>(PopViewManager::shared().getCurPopView()));
    EXPECT_FALSE(find("pet_progressbar_bg.png"));
    doubleClick("iron_claws.png");
    expectSent(8744, {});
}

// ---- devouring

TEST_F(PetViewTest, PickedPetsAndEggsAreSentTogetherWhenTheGoldIsThere) {
    open();
    tapOn(kEvolved, "pet_devour_nor.png");
    // Neither the fighter nor the pet that is being fed is offered as food.
    EXPECT_FALSE(find("Lv.21") || find("Lv.14"));
    tap("pet_eat_dis.png");

    tap("pet_eategg_nor.png");
    // Going below zero wraps around to the twelve eggs owned. Each is worth 50 points and costs 20
    // gold, hence 600 and 240.
    tap("btn_decrease_small_nor.png");  // from none to all twelve
    tap(kOk);
    EXPECT_TRUE(find("600") && find("240"));
    // Selecting all pets drops the eggs. Levels 12 and 3 make 15, at 30 points and 20 gold a
    // level: 450 and 300.
    tap("pet_selectall_nor.png");
    EXPECT_TRUE(find("450") && find("300"));
    pick(kBaby);
    tap("pet_eategg_nor.png");
    tap("btn_add_small_nor.png");
    tap(kOk);

    // Level 12 alone gives 360 points for 240 gold; one egg adds 50 and 20.
    EXPECT_TRUE(find("410") && find("260"));

    // The price is 260: one coin less is refused, the exact sum is enough.
    ownPlayer().gold.amount = 259;
    tap("pet_eat_nor.png");
    EXPECT_TRUE(isTold(text("TXT_UNION_GOLDNOTENOUGH")));
    ownPlayer().gold.amount = 260;
    tap("pet_eat_nor.png");
    // The fed pet, the number of eaten pets and their uids, then three kinds of eggs, each with
    // its count, even when that is 0.
    expectSent(10005, {{kEvolved, i16(1), kYoung, 3, kCopperEgg, 1, kSilverEgg, 0, kGoldenEgg, 0}});
    EXPECT_TRUE(find("pet_fight_nor.png"));
}

TEST_F(PetViewTest, ThePreviewShowsWhatTheFedPetWouldGain) {
    open();
    tapOn(kBaby, "pet_devour_nor.png");
    pick(kYoung);  // 360 points raise the pet to level 4, and its life from 172 to 194
    EXPECT_TRUE(find("+ 22"));
    tap("pet_back_nor.png");
    EXPECT_FALSE(find("+ 22"));
}

TEST_F(PetViewTest, PetsThatAreGoneAreNeitherEatenNorFed) {
    server().answer(10005, Reply{10005});
    open();
    tapOn(kYoung, "pet_devour_nor.png");
    tap("pet_selectall_nor.png");
    tap("pet_eat_nor.png");
    ASSERT_TRUE(find(text("TXT_TREA_PET_TUNSHI_WARNING")));
    // The baby vanishes while the question is open. Levels 14 and 3 would cost 340 gold, level 14
    // alone 280, so the answer given to the old question does not count for the new price.
    lose(kBaby);
    EXPECT_EQ(shownUid(), kYoung);
    tap(kOk);
    expectSent(10005, {});
    EXPECT_TRUE(find(text("TXT_TREA_PET_TUNSHI_WARNING"))) << "at another price he is asked anew";
    tap(kOk);
    awaitAnswers();

    tap("pet_selectall_nor.png");
    tap("pet_eat_nor.png");
    // This time the fed pet itself is gone. The OK sends nothing more, and the window returns to
    // its list.
    lose(kYoung);
    tap(kOk);
    expectSent(10005, {{kYoung, i16(1), kEvolved, 0}});
    EXPECT_TRUE(find("pet_fight_nor.png"));
}

// ---- stage and nature

TEST_F(PetViewTest, APetAdvancesAtOnceOrAfterAWarningAndNeverWhenItIsGone) {
    server().ignore(10023);
    // One free nature point: this brings up the second question further down, which the young pet
    // without any does not get.
    sent(kBaby).nature[6] = 1;
    open();
    tapOn(kEvolved, "pet_advance_nor.png");
    EXPECT_TRUE(isTold(text("TXT_VIP_PET_CAN_NOT_UPSTAGE")));

    tapOn(kYoung, "pet_advance_nor.png");
    // A new list with the same pet in it must leave the open question usable; a list without the
    // pet, as below, must close it.
    relist();
    tap(kOk);
    tapOn(kYoung, "pet_advance_nor.png");
    lose(kYoung);
    EXPECT_FALSE(find("pet_upstage_bg.png") || find("X 3"));

    // The first pass sends the baby's request. In the second the baby disappears after the last
    // question is shown, so its OK sends nothing.
    for (const bool isLost : {false, true}) {
        if (isLost) run(16);  // the first request is never answered
        tapOn(kBaby, "pet_advance_nor.png");
        tap(kOk);
        run(0.1f);
        ASSERT_TRUE(find(text("TXT_TREA_PET_TEXT_03")));
        if (isLost) lose(kBaby);
        tap(kOk);
    }
    expectSent(10023, {kYoung, kBaby});
}

TEST_F(PetViewTest, NatureIsForTheEvolvedFighterAndItsTextsAreNoFormats) {
    // A text with signs that a formatting function would act on. Just the %d may be replaced, here
    // by 77; the rest has to appear as it stands.
    Utils::addResourceText("TXT_TREA_PET_TEXT_05", "%s%n 100% %d");
    server().ignore(10024);
    open();
    select(kEvolved);
    // Sage is evolved but does not fight, so the button has its disabled picture and asks for
    // nothing.
    tap("btn_nature_dis.png");
    select(kFighter);
    tap("btn_nature_nor.png");
    // The nature has not arrived yet, as 10024 is ignored, so there is nothing to assign to and
    // 10018 is not sent.
    tap("pet_nature_assignBtn.png");
    expectSent(10024, {{}});
    expectSent(10018, {});

    receive(Reply{10025, kFighter, 901, 902, 903, 904, 905, 906, i8(1), 3, 15, 2, 77});
    const auto at = [this](std::string_view shown) { return find(shown)->position(); };
    // The values are not shown in the order of the reply: from top to bottom the left column has
    // 901, 904, 902 and the right one 905, 903, 906.
    EXPECT_TRUE(at("901").y > at("904").y && at("904").y > at("902").y && at("902").x == at("901").x);
    EXPECT_TRUE(at("905").y > at("903").y && at("903").y > at("906").y && at("906").x > at("901").x);
    // A pending gain of kind 3 stands beside 902, the third in the left column, not beside the
    // third value of the reply.
    EXPECT_TRUE(at("+ 15").y == at("902").y && at("+ 15").x < at("906").x);
    // The two pending points are already counted: 7 - 2 = 5 free and 20 + 2 = 22 assigned.
    EXPECT_TRUE(find("Free points: 5") && find("%s%n 100% 77") && find("Assigned points: 22"));

    ask("pet_nature_canncelBtn.png");
    EXPECT_TRUE(!find("+ 15") && find("Free points: 7"));
    // Cancelling gave back all 7 free points; the confirmed assignment uses one, which leaves 6.
    ask("pet_nature_assignBtn.png");
    ask("pet_nature_confirmBtn.png");
    EXPECT_TRUE(find(" + 116") && find("Free points: 6"));

    // The page still shows the former fighter until the server has told of the new one.
    sent(kEvolved).fights = !(sent(kFighter).fights = false);
    relist();
    tap("pet_nature_assignBtn.png");
    // The single request is the one answered above. Neither the early tap nor this one, made for a
    // pet that no longer fights, adds another.
    expectSent(10018, {{}});
}

// ---- skills

TEST_F(PetViewTest, TheUseButtonActsOnTheSkillThatIsShownForThisPet) {
    server().ignore(10011);
    open();
    // The tab has another picture while it is selected, so either may be there to tap. The pet
    // must be chosen on this tab before going on to its skills.
    const auto showSkillsOf = [this](int uid) {
        tap(find("btn_pet_sel.png") ? "btn_pet_sel.png" : "btn_pet_nor.png");
        select(uid);
        tap("btn_skill_nor.png");
    };
    const auto chooseKeenEyes = [this] {
        tap(find("ic_pet_leveLock_3.png")->windowBox().centre() + Point{-43, 58});
        // A cell waits for a possible second tap, so the choice takes effect only after this time.
        run(0.15f);
    };
    showSkillsOf(kYoung);
    EXPECT_TRUE(find("4/10"));
    tap("petskill_use_nor.png");  // of the skill that is shown first
    showSkillsOf(kBaby);
    chooseKeenEyes();
    tap("petskill_use_nor.png");
    EXPECT_TRUE(isTold("Your pet can learn this at level 10."));
    // The young pet's request names its own uid and skill. For the level 3 pet the same button
    // just tells of level 10, so no second request follows.
    expectSent(10011, {{kYoung, kKeenEyes}});
}

TEST_F(PetViewTest, ASkillIsUpgradedOnlyWithEnoughItemsAndIsThenShown) {
    // Exactly what one upgrade needs. The first uses up all 20, so the second is refused without a
    // request.
    player().items = {{0, {kSkillBiscuit, 20}}};
    receive(player().list(PackType::items));
    open();
    tap("btn_skill_nor.png");
    tap("petskill_up_nor.png");
    EXPECT_TRUE(find("You need 20 and have 20."));
    ask("petskill_upgrade_nor.png");
    EXPECT_TRUE(isTold(text("TXT_PACKAGE_ABOUT_THICK_FUR_2")));

    tap("petskill_up_nor.png");
    tap("petskill_upgrade_nor.png");
    EXPECT_TRUE(isTold("You need more of this: " + text("TXT_PACKAGE_ITEM_SKILL_BISCUIT") + "."));
    expectSent(10050, {{kFighter, kThickFur}});
}

TEST_F(PetViewTest, AnActiveSkillIsDrawnAgainUntilThePlayerTakesOne) {
    open();
    tap("btn_skill_nor.png");
    click("skill_fire_breath.png");
    // The first refresh alone is refused. The loading popup must then go, and no offer may open
    // over the window.
    server().answerOnce(10060, Reply{10055, i8(0)});
    tap("petskill_refresh_nor.png");
    EXPECT_TRUE(LoadingPopView::isLoading());
    awaitAnswers();
    EXPECT_EQ(PopViewManager::shared().getCurPopView(), mWindow.get());

    ask("petskill_refresh_nor.png");
    ask("petskill_retry_nor.png");
    ask("petskill_take_nor.png");
    EXPECT_TRUE(find(text("TXT_PACKAGE_ABOUT_THUNDER_CLAP")));
    // After the take the pet has the new skill, so this request names the thunder clap instead of
    // the fire breath.
    tap("petskill_refresh_nor.png");
    expectSent(10054, {{kFighter, kFireBreath}});
    expectSent(10056, {{kFighter, kFireBreath}});
    expectSent(10060, {{kFighter, kFireBreath}, {kFighter, kFireBreath}, {kFighter, kThunderClap}});
}

TEST_F(PetViewTest, AnOfferIsForTheSkillThatWasRefreshedWhateverComesBetween) {
    sent(kYoung).activeSkills = {kFireBreath};
    // The test sends the offers itself, to place other events between request and offer. The take
    // is answered with a failure, so the pet keeps its fire breath for the second round.
    server().ignore(10060);
    server().answer(10056, Reply{10057, i8(0)});
    open();
    select(kYoung);
    tap("btn_skill_nor.png");
    click("skill_fire_breath.png");
    const Reply offer{10055, i8(1), kYoung, kThunderClap};
    tap("petskill_refresh_nor.png");
    // A new list normally selects the first pet, here the fighter. With the offer still awaited,
    // the young pet has to stay in view.
    relist();
    receive(offer);
    EXPECT_EQ(shownUid(), kYoung);
    ask("petskill_take_nor.png");

    tap("petskill_refresh_nor.png");
    run(16);
    tap("btn_pet_nor.png");
    // The fighter has the same skill, so the uid alone tells the two apart. Taking the late offer
    // must still name the young pet, for which it was asked.
    select(kFighter);
    tap("btn_skill_nor.png");
    click("skill_fire_breath.png");
    receive(offer);
    tap("petskill_take_nor.png");
    expectSent(10056, {{kYoung, kFireBreath}, {kYoung, kFireBreath}});
}

}  // namespace
}  // namespace game

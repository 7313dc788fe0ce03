/*
 * Checks which pictures make up players, fighters, portraits and pets. Most tests build a figure
 * from sample items, flatten its node tree into a list of picture names with drawn() and compare
 * that list, so both the choice of parts and their drawing order are covered. The pet tests deal
 * with time instead: which animation plays, when it ends and what a waiting caller is told. Sheets
 * and pictures come from the sample package.
 */
#include <set>

#include "actors/looks/PetSprite.h"
#include "actors/looks/PlayerFigure.h"
#include "actors/looks/Portrait.h"
#include "items/model/PropManage.h"
#include "items/views/FantasizePreview.h"
#include "sandbox/SampleLooks.h"
#include "sandbox/server/SampleItems.h"
#include "tests/support/PackageTest.h"

namespace game {
namespace {

using Names = std::vector<std::string>;

class LooksTest : public PackageTest {
  protected:
    // The names of all pictures and sheets, in drawing order. Unless it is the first, the animation's number follows a
    // colon.
    static Names drawn(const Node& node, Names names = {}) {
        const auto nameOf = [](const Texture* texture) {
            return std::filesystem::path(TextureCache::shared().pathOf(texture)).stem().string();
        };
        if (const auto* sprite = dynamic_cast<const Sprite*>(&node)) names.push_back(nameOf(sprite->texture().get()));
        if (const auto* actor = dynamic_cast<const Actor*>(&node)) {
            names.push_back(nameOf(&actor->sheet().texture()));
            if (actor->animation() != 0) names.back() += ":" + std::to_string(actor->animation());
        }
        // The names are passed through the recursion, so a node stands before its children and
        // later children stand above earlier ones. The last name is the uppermost picture.
        for (const auto& child : node.children()) names = drawn(*child, std::move(names));
        return names;
    }

    static Names glowsOf(std::initializer_list<Ref<Prop>> items, const FigureOptions& options = {}) {
        Names names = drawn(*make<PlayerFigure>(*sample::playerWearing(1, items), options));
        // The body parts of this figure have "U_" in their names. What is left are the glows and
        // the pet.
        std::erase_if(names, [](const std::string& name) { return name.find("U_") != std::string::npos; });
        return names;
    }

    static Ref<Player> knight() {
        using namespace sample;
        return playerWearing(
            1, {equipment(kRocketTube), equipment(kKnightHelmet), equipment(kKnightArmour), equipment(kRoundGlasses),
                equipment(kAngelWings), equipment(kBearCostume), equipment(kCopperRing)});
    }
};

TEST_F(LooksTest, WhoWearsNothingOrWhatHasExpiredHasTheLookOfHisSex) {
    const auto armour = sample::equipment(sample::kKnightArmour, 12);
    armour->remainTime = 0;
    EXPECT_EQ(drawn(*make<PlayerFigure>(*sample::playerWearing(1, {armour}))),
              (Names{"expressionU_1", "hairU_1", "clothU_1"}));
    for (const int sex : {0, -1}) {
        EXPECT_EQ(drawn(*make<PlayerFigure>(*sample::playerWearing(sex, {}))),
                  (Names{"expressionU_2", "hairU_2", "clothU_2"}));
    }
}

TEST_F(LooksTest, ASuitStandsForTheWholeBodyUnlessItIsHidden) {
    const auto player = knight();
    EXPECT_EQ(drawn(*make<PlayerFigure>(*player)), (Names{"decorateU_1", "suitU_3", "weaponU_2"}));
    EXPECT_EQ(drawn(*make<Portrait>(*player)), Names{"suitF_3"});

    // The flags hide suit, helmet and wings, so the clothes underneath appear while the glasses
    // stay. The weapon is missing because of the option, not because of a flag.
    player->hideFlags = 0x0B;
    EXPECT_EQ(drawn(*make<PlayerFigure>(*player, FigureOptions{.weapon = false})),
              (Names{"expressionU_1", "hairU_1", "clothU_3", "glassU_1"}));
    player->hideFlags = Player::kHideSuit | Player::kHideGlasses;
    EXPECT_EQ(drawn(*make<Portrait>(*player)), (Names{"expressionF_1", "hairF_1", "headdressF_3"}));
}

TEST_F(LooksTest, AShapeshiftGivesAFighterAnotherFigure) {
    const auto player = knight();
    player->hideFlags = Player::kHideSuit;
    const auto fighter = make<PaperDoll>(DollStyle::battle);
    Buff buff;
    buff.shapeshiftResSid = sample::kBunnyCostume;
    // The animation is set before there are any parts. Parts that are shown later have to take it
    // over, hence the ":4" on all names below.
    fighter->setAnimation(4, Play::once);
    // The costume of the buff appears although the player hides his own suit. Weapon and wings
    // stay until isHide removes them.
    fighter->show(Outfit(*player).shownParts(&buff));
    EXPECT_EQ(drawn(*fighter), (Names{"weaponF_2:4", "decorateF_1:4", "suitF_4:4"}));

    buff.isHide = true;
    fighter->show(Outfit(*player).shownParts(&buff));
    EXPECT_EQ(drawn(*fighter), Names{"suitF_4:4"});
    EXPECT_FALSE(fighter->isAnimEnd());
    fighter->schedule<&PaperDoll::updateAnimation>();
    run(1);
    EXPECT_TRUE(fighter->isAnimEnd());

    // An unknown costume leaves the doll without parts. It must then report its animation as
    // ended, or whoever waits for the end would wait forever.
    buff.shapeshiftResSid = sample::kUnknownItem;
    fighter->show(Outfit(*player).shownParts(&buff));
    EXPECT_EQ(drawn(*fighter), Names{});
    EXPECT_TRUE(fighter->isAnimEnd());

    EXPECT_EQ(getShapeshiftBuff(std::array{1, 9999}), nullptr);
    EXPECT_EQ(getShapeshiftBuff(std::array{1, 9999, 10}), PropManage::shared().findBuff(10));
}

TEST_F(LooksTest, ATryOnMovesWithTheRestAndLastsUntilTheFigureIsRefreshed) {
    const auto player = sample::playerWearing(0, {sample::equipment(sample::kWitchRobe)});
    auto& figure = scene().add(make<PlayerFigure>(*player));
    // Lets the figure get into its animation before the hat is added. A hat that began at step 0
    // would then be out of step with the face, which the comparison below would notice.
    run(0.55f);
    figure.updatePlayerWear(*PropManage::shared().find(sample::kStrawHat));
    // A ruby has no look of its own, so trying it on must change nothing.
    figure.updatePlayerWear(*PropManage::shared().find(sample::kRuby));
    figure.removePlayerWear(WearType::clothe);
    figure.setShowPart(WearType::hairStyle, false);
    EXPECT_EQ(drawn(figure), (Names{"expressionU_2", "clothU_2", "headdressU_2"}));
    run(0.55f);
    EXPECT_GT(figure.part(Part::headDress)->step(), 0);
    EXPECT_EQ(figure.part(Part::headDress)->step(), figure.part(Part::expression)->step());

    figure.updatePlayerAllWear();
    EXPECT_EQ(drawn(figure), (Names{"expressionU_2", "hairU_2", "clothU_4"}));
}

TEST_F(LooksTest, FiguresShareTheirSheetsAndTheLastOneFreesThem) {
    auto one = make<PlayerFigure>(*knight()), other = make<PlayerFigure>(*knight());
    // The weak reference does not keep the sheet alive. It must survive as long as the second
    // figure shows the suit and be gone with that figure, which also proves that no cache holds on
    // to it.
    const Weak<const Asprite> sheet = &one->part(Part::suit)->sheet();
    one->removePlayerWear(WearType::suit);
    EXPECT_EQ(&other->part(Part::suit)->sheet(), sheet.get());
    other = nullptr;
    EXPECT_FALSE(sheet);
}

TEST_F(LooksTest, StrengthenedEquipmentGlowsByItsLevel) {
    using namespace sample;
    // The levels stand at the edges of the steps: 5 has no glow yet, 6 has the first, 8 adds a
    // further picture, and 9, 13, 14 and 16 change the colour group. Level 16 has its own
    // background but shares the ring of level 14.
    const std::pair<int, Names> weapons[] = {
        {5, {}},
        {6, {"bg_strength_low", "bg_strength_low_ring_2"}},
        {8, {"bg_strength_low", "bg_strength_low_ring_2", "beiguang0"}},
        {9, {"bg_strength_mid", "bg_strength_mid_ring_2", "beiguang0"}},
        {13, {"bg_strength_high", "bg_strength_high_ring_2", "beiguang1"}},
        {14, {"bg_strength_highest", "bg_strength_highest_ring_2", "beiguang1"}},
        {16, {"bg_strength_tophigh", "bg_strength_highest_ring_2", "beiguang1"}},
    };
    for (const auto& [level, glows] : weapons) EXPECT_EQ(glowsOf({equipment(kFrostCrossbow, level)}), glows);
    const std::pair<int, Names> clothes[] = {
        {5, {}}, {8, {"strength_cloth"}}, {9, {"strength_cloth:1"}}, {12, {"strength_cloth:2"}}};
    for (const auto& [level, glows] : clothes) EXPECT_EQ(glowsOf({equipment(kBlueTunic, level)}), glows);

    // Without clothGlow the pet remains. Without extras both the pet and the weapon's glow are
    // gone.
    EXPECT_EQ(glowsOf({equipment(kBlueTunic, 12), pet(kOwl, 0)}, {.clothGlow = false}), Names{"pet3_0"});
    EXPECT_EQ(glowsOf({equipment(kStarStaff, 16), pet(kOwl, 0)}, {.extras = false}), Names{});
}

TEST_F(LooksTest, ThreePiecesOfASuitGlowAndSevenMore) {
    using namespace sample;
    const auto player = playerWearing(1, {});
    const auto figure = make<PlayerFigure>(*player);
    const std::pair<int, const char*> pieces[] = {
        {kGunnerCap, "headdressU_1"}, {kRoundGlasses, "glassU_1"}, {kCopperRing, "suit_huo"}, {kPlaster, "suit_huo"},
        {kCoralNecklace, "suit_huo"}, {kAngelWings, "suit_huo"},   {kSpikyHair, "suit_huo:1"}};
    for (const auto& [sid, uppermost] : pieces) {
        // The figure was made before this piece was put on. It has to read the player's current
        // items again when it is refreshed, so the same figure serves for the whole series. The
        // third piece brings the glow, and the seventh switches it to animation 1.
        player->wears.push_back(playerWearing(1, {equipment(sid, 1, kFireSuit)})->wears[0]);
        figure->updatePlayerAllWear();
        EXPECT_EQ(drawn(*figure).back(), uppermost);
    }
    player->wears.clear();
    figure->updatePlayerAllWear();
    EXPECT_EQ(drawn(*figure).size(), 3u);
}

TEST(PetIdleTest, TheRatesDecideWhichAnimationARollPicks) {
    // Rolls go from 0 to 100 and are compared with the running sum of the rates: up to 50 gives 0,
    // up to 80 gives 1, the rest 2. If the rates add up to only 0.9, a roll of 91 gives 3, one
    // past the last rate, so a caller must be ready for that index.
    const std::array rates{0.5f, 0.3f, 0.2f}, tooFew{0.3f, 0.3f, 0.3f};
    for (const auto& [roll, index] : {std::pair{0, 0}, {50, 0}, {51, 1}, {81, 2}, {100, 2}}) {
        EXPECT_EQ(pickIdleAnimation(rates, roll), index) << roll;
    }
    EXPECT_EQ(pickIdleAnimation(tooFew, 90), 2);
    EXPECT_EQ(pickIdleAnimation(tooFew, 91), 3);
}

TEST_F(LooksTest, AYoungPetOnlyIdles) {
    Clock::setTimeOfDay(1'000'000);
    auto& pet = scene().add(make<PetSprite>(*sample::pet(sample::kFoxCub, 0)));
    pet.setPetAnimation(PetAniIdentity::preAttack);
    EXPECT_EQ(pet.actor().animation(), 0);

    std::set<int> seen;
    // A hundred seconds in steps of 0.1, enough to see the three idle animations and no other.
    for (int tick = 0; tick < 1000; ++tick) {
        Clock::advance(0.1);
        pet.update();
        seen.insert(pet.actor().animation());
        // A young pet has no attack. Questions about it are answered by whatever plays at the
        // moment, so a fight that waits for the attack still goes on.
        ASSERT_EQ(pet.isCurrentAnimationEnd(PetSprite::kAttack), pet.actor().isAnimEnd());
        ASSERT_EQ(pet.isCurrentAnimationSpecialFrame(1, PetSprite::kAttack), pet.actor().isAnimEnd());
    }
    EXPECT_EQ(seen, (std::set{0, 1, 2}));
}

TEST_F(LooksTest, AnAdvancedPetAnswersOnlyForTheAnimationThatItPlays) {
    struct Waiter : Object {
        void hear(Object* sprite) { gone = sprite; }
        Object* gone = nullptr;
    };
    const auto waiter = make<Waiter>();
    waiter->observe<&Waiter::hear>(PetSprite::kDismissed);
    const auto pet = make<PetSprite>(*sample::pet(sample::kOwl, 1));
    // Only the frames advance by themselves here. update() is called by hand further down, so the
    // test can look at the ended attack before the pet returns to standby.
    scene().add(pet).schedule<&PetSprite::updateFrame>(0.1f);

    pet->setPetAnimation(PetAniIdentity::preAttack);
    run(0.25f);
    // preAttack counts as the attack. After 0.25 seconds at 0.1 per frame, frame 2 is reached, but
    // a question about another animation must still be denied.
    EXPECT_TRUE(pet->isCurrentAnimationSpecialFrame(2, PetSprite::kAttack));
    EXPECT_FALSE(pet->isCurrentAnimationSpecialFrame(2, PetSprite::kMove));
    EXPECT_FALSE(pet->isCurrentAnimationEnd(PetSprite::kAttack));
    run(1);
    EXPECT_TRUE(pet->isCurrentAnimationEnd(PetSprite::kAttack));
    EXPECT_FALSE(pet->isCurrentAnimationEnd(PetSprite::kStandby));
    pet->update();
    EXPECT_EQ(pet->currentAnimation(), PetAniIdentity::standby);

    pet->remove();
    // The test's own reference keeps the pet alive after its removal, so the pointer can still be
    // compared.
    EXPECT_EQ(waiter->gone, pet.get());
}

TEST_F(LooksTest, APetWithoutPicturesShowsNothingAndKeepsNobodyWaiting) {
    // The owl has no pictures for 7. Its animation must count as ended at once.
    const auto unknown = sample::pet(sample::kOwl, 7);
    EXPECT_EQ(glowsOf({unknown}), Names{});
    auto& pet = scene().add(make<PetSprite>(*unknown));
    pet.setPetAnimation(PetAniIdentity::addBuff);
    run(0.1f);
    EXPECT_TRUE(pet.isCurrentAnimationEnd(PetSprite::kAddBuff));
}

TEST_F(LooksTest, ThePreviewOfAnIllusionPlaysItsBulletIfItNamesOne) {
    // The text holds the bullet and its animation, separated by a semicolon: "2;3" plays animation
    // 3 of bullet_2. Without the second number no bullet is drawn, and the close button stays
    // uppermost.
    const std::pair<const char*, const char*> cases[] = {
        {"2;3", "bullet_2:3"}, {"2", "ic_back_big_nor"}, {"", "ic_back_big_nor"}};
    for (const auto& [text, uppermost] : cases) {
        const auto preview = make<FantasizePreview>(text);
        preview->show();
        run(0.2f);
        EXPECT_EQ(drawn(*preview).back(), uppermost);
        tap("ic_back_big_nor.png");
        EXPECT_FALSE(preview->isOnStage());
    }
}

}  // namespace
}  // namespace game

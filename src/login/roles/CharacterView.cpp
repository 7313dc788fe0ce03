/*
 * Lets the player choose a figure and a name and asks the server to create the role. A touch on a
 * figure goes to choose(), the button to createRole(), and the server's answer to readCreation(),
 * which takes over the new role and starts the first fight. A name proposed by the server simply
 * replaces the text in the box. The chosen sex lives in mSex, and the name stays in the edit box
 * until it is sent.
 */
#include "login/roles/CharacterView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Characters.h"
#include "engine/input/EditBox.h"
#include "engine/input/Menu.h"
#include "login/roles/Entrance.h"
#include "ui/popups/AlertView.h"
#include "ui/text/TextRules.h"

namespace game {

CharacterView::CharacterView(int account) : QueueKeeper(kLoginQueue, {.posts = false}), mAccount(account) {
    constexpr int kWidestName = 16;
    on<&CharacterView::readCreation>(18);
    on<&CharacterView::readProposedName>(2010);
    takeTouches(1, false);

    const ResPath own("UI/charactor"), common("UI/Common");
    auto& ground = add(make<Sprite>("bg_character.jpg"), {.at = {size().width / 2, size().height / 2}});
    const Place left{.at = {0, 720}, .anchor = {0, 1}}, right{.at = {1280, 720}, .anchor = {1, 1}};
    // Each figure has two pictures in the same place, and choose() shows one of them. All four
    // must exist before the first call of choose(), which goes through both figures.
    mFigures[male] = {&ground.add(make<Sprite>("charactor_boy_nor.jpg"), left),
                      &ground.add(make<Sprite>("charactor_boy_hi.jpg"), left)};
    mFigures[female] = {&ground.add(make<Sprite>("charactor_girl_nor.jpg"), right),
                        &ground.add(make<Sprite>("charactor_girl_hi.jpg"), right)};
    choose(female);

    ground.add(make<Sprite>("charactor_name_bar.png"), {.at = {845, 677}, .anchor = {0, 0.5f}});
    ground.add(make<Menu>())
        .addItem("charactor_button_nor.png", {.at = {ground.size().width / 2, 40}, .anchor = {0.5f, 0}},
                 slot<&CharacterView::createRole>(this))
        .setScale(0.8f);
    mName = &ground.add(make<EditBox>("bg_ellipse_4.png", Size{310, 38}), {.at = {948, 677}, .anchor = {0, 0.5f}});
    mName->setPlaceholder(text("TXT_LOGIN_ROLE_INPUTNAME"));
    // Capitalizes before it limits the width, so that the 16 columns are measured on the name as
    // it will stand.
    mName->setRule([](std::string_view typed) { return atMostColumns(kWidestName)(capitalized(typed)); });
}

bool CharacterView::touchBegan(const Touch& touch) {
    // The areas don't overlap: the boy's runs from x 160 to 610, the girl's from 765 to 1130. A
    // touch between them leaves the choice as it is.
    if (Rect{{160, 165}, {450, 460}}.contains(touch.now)) choose(male);
    if (Rect{{765, 165}, {365, 460}}.contains(touch.now)) choose(female);
    return false;
}

void CharacterView::choose(Sex sex) {
    mSex = sex;
    for (const Sex each : {female, male}) {
        mFigures[each].plain->setVisible(each != sex);
        mFigures[each].lit->setVisible(each == sex);
    }
}

void CharacterView::createRole() {
    // Without a name nothing is sent; the keyboard opens instead.
    if (mName->text().empty()) return mName->openKeyboard();
    // The sex goes out as its enum value, female 0 and male 1, so the order in Sex is part of the
    // protocol. The answer, 18, is the number that mCreation was made with and that readCreation
    // listens to.
    mCreation->send(SendablePack(3002, 17).writeInt(mAccount).writeString(mName->text()).writeByte(mSex));
}

void CharacterView::onBtnRandomNameClick() const {
    SendablePack(2014).writeByte(mSex == male ? 0 : 1).send();  // a boy is 0 here, but 1 in createRole()
}

void CharacterView::readProposedName(PackageUnit& in) {
    mName->setText(in.readString());
}

void CharacterView::readCreation(PackageUnit& in) {
    // When the server refuses a name, it tells the reason in a message of its own.
    if (in.readByte() != 1) return;
    // The role's record follows the result byte in the same pack. If it can't be read, the player
    // is warned and stays on this screen.
    if (!takeRole(in)) return AlertView::tell(text("TXT_LOGIN_WARN_NOT_LOGIN"));
    SceneSwitchSetManage::shared().switchScene(kFirstFightScene);
    ChannelManager::shared().onRegisterRole(mName->text());
}

}  // namespace game

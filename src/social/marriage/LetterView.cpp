/*
 * Builds the two forms of a proposal letter on a shared sheet with the receiver's name, the
 * signature and an opening animation. The writing form picks a receiver from a list, keeps the
 * player id and submits it with the text through MarriageControl. The reading form shows the text
 * and turns its buttons, and also its closing, into an answer to the proposer.
 */
#include "social/marriage/LetterView.h"

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "engine/scene/Stage.h"
#include "social/ShownName.h"
#include "social/friends/FriendControl.h"
#include "ui/animation/Actor.h"
#include "ui/lists/TextDropList.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/MessageField.h"

namespace game {

namespace {

constexpr int kLongestLetter = 100;

// The animation over the letter. It keeps all touches from the letter until it is over.
class PlayEffectLayer : public Actor {
  public:
    // The very low touch number puts the layer ahead of the controls of the letter.
    explicit PlayEffectLayer(std::string_view sheet) : Actor(loadSheet("gfx/marryEffect", sheet)) {
        takeTouches(-9999);
        schedule<&PlayEffectLayer::advance>();
    }

    // Once the animation is over, touches pass through, even in the short time before advance()
    // removes the layer.
    bool touchBegan(const Touch&) override { return !isAnimOver(); }

  private:
    void advance() { isAnimOver() ? remove() : updateAnimation(); }
};

// The list of friends to whom the player may propose. A touch beside the list closes it.
class OppositeSexList : public TextDropList {
  public:
    // Rows are made in the order of mFriends, so a row number is also the index of the friend,
    // even if two friends show the same name. The callback is set last, so that filling the list
    // chooses nobody.
    OppositeSexList(std::vector<Friend> friends, int touchNumber, Callback<const Friend&> onChoose)
        : TextDropList({}, touchNumber), mFriends(std::move(friends)), mOnChoose(std::move(onChoose)) {
        std::vector<Row> rows;
        for (const Friend& contact : mFriends) rows.push_back({shownName(contact.name), kWhite});
        setSelected(ListView::kNoRow);
        initList(5, {128, 36}, std::move(rows));
        onSelect(slot<&OppositeSexList::choose>(this));
    }

    bool touchBegan(const Touch& touch) override {
        if (!covers(touch.now)) setVisible(false);
        return TextDropList::touchBegan(touch);
    }

  private:
    // Waits a moment, so that the player sees which row is marked.
    void choose(int row) {
        // Kept in a field because tell() runs later and gets no argument. If another row is chosen
        // before that, the later one counts.
        mChosen = static_cast<std::size_t>(row);
        scheduleOnce<&OppositeSexList::tell>(0.1f);
    }
    void tell() {
        setVisible(false);
        mOnChoose(mFriends[mChosen]);
    }

    std::vector<Friend> mFriends;
    Callback<const Friend&> mOnChoose;
    std::size_t mChosen = 0;
};

// Shrinks a name wider than 190 to fit its line: at a width of 240 the scale is 190 / 240, about
// 0.79. Shorter names get 1, which also undoes the scale left by a longer name before.
void showNameOnLetter(Label& label, std::string_view name) {
    constexpr float kRoom = 190;
    label.setText(shownName(name));
    label.setScale(label.size().width > kRoom ? kRoom / label.size().width : 1);
}

}  // namespace

// The signature is known at once, but the receiver's label starts empty until a subclass calls
// showReceiver().
LetterView::LetterView(ProposeEffectEnum kind, std::string_view signature) : MarriageWindow("bg_marry_letter.png") {
    const ResPath images(kFolder);
    const TextStyle nameStyle{.size = 24, .color = kDarkInk};
    content().add(make<Sprite>("txt_marry_honey.png"), {.at = {190, 380}, .anchor = {1, 0.5f}});
    content().add(make<Sprite>("bg_marry_name.png"), {.at = {300, 380}});
    mReceiverName = &content().add(make<Label>("", nameStyle), {.at = {300, 380}});
    content().add(make<Sprite>("txt_marry_loveyou.png"), {.at = {430, 146}, .anchor = {1, 0.5f}});
    content().add(make<Sprite>("bg_marry_line_bule.png"), {.at = {540, 128}});
    showNameOnLetter(content().add(make<Label>("", nameStyle), {.at = {540, 146}}), signature);

    // Must come before the lookup below, as none has the number 5 and no entry in kEffects.
    if (kind == ProposeEffectEnum::none) return;
    constexpr const char* kEffects[] = {"effect_propose_luxury", "effect_propose_classic", "effect_propose_art",
                                        "effect_propose_school"};
    // Kinds count from 1 and the array from 0: luxury, 1, takes entry 0 and school, 4, takes entry
    // 3.
    add(make<PlayEffectLayer>(kEffects[static_cast<int>(kind) - 1]),
        {.at = Rect({}, Stage::size()).centre(), .order = 1});
}

void LetterView::showReceiver(std::string_view name) {
    showNameOnLetter(*mReceiverName, name);
}

// ---- writing

NewLetterView::NewLetterView(ProposeEffectEnum kind) : LetterView(kind, ownPlayer().name) {
    // The search path of the base constructor ended with it, so this one needs its own.
    const ResPath images(kFolder);
    mBody =
        &content().add(make<MessageField>(kBodySize, kLongestLetter, TextStyle{.color = kInk, .align = Align::left}),
                       {.at = kBodyPlace, .anchor = {0, 0}});
    mBody->setPlaceholder(text("TXT_MARRY_MARRY_QIUHUNXINJIAN"), kInk);
    addButton("btn_marry_friend_list.png", {.at = {440, 380}}, slot<&NewLetterView::openReceiverList>(this));
    addCaptionedButton("txt_marry_send.png", {360, 64}, slot<&NewLetterView::send>(this));
}

// Builds the list anew on each call, so friends who arrived since the last time are included. The
// old list goes first, even if it is only hidden, so that two never lie on each other.
void NewLetterView::openReceiverList() {
    if (mReceiverList) mReceiverList->remove();
    std::vector<Friend> friends = FriendControl::shared().myDifferentInNatureFrends();
    if (friends.empty()) return PopHintBaseView::showMessage(text("TXT_MARRY_PROMPT_NOT_FRIEND"));
    mReceiverList = &content().add(
        make<OppositeSexList>(std::move(friends), menu().touchNumber(), slot<&NewLetterView::chooseReceiver>(this)),
        {.at = {470, 404}, .anchor = {0, 1}, .order = 1});
}

// The id is what send() submits; the name is only for display.
void NewLetterView::chooseReceiver(const Friend& receiver) {
    mReceiver = receiver.playerId;
    showReceiver(receiver.name);
}

// Without a receiver nothing is sent. If MarriageControl still waits for an earlier letter, the
// window stays open and the text is kept.
void NewLetterView::send() {
    if (!mReceiver) return PopHintBaseView::showMessage(text("TXT_MARRY_MARRY_DUIXIANG"));
    if (MarriageControl::shared().submitProposeLetter(*mReceiver, mBody->text())) close();
}

// ---- reading

ReceivedLetterView::ReceivedLetterView(ProposeEffectEnum kind, std::string_view proposer, std::string_view letter)
    : LetterView(kind, proposer) {
    const ResPath images(kFolder);
    showReceiver(ownPlayer().name);
    content().add(make<Label>(letter, TextStyle{.color = kInk, .box = kBodySize, .align = Align::left}),
                  {.at = kBodyPlace, .anchor = {0, 0}});
    addCaptionedButton("txt_marry_argee.png", {240, 64}, slot(this, [this] { answer(true); }));
    addCaptionedButton("txt_marry_refuse.png", {480, 64}, slot(this, [this] { answer(false); }));
}

// Calls the base version of close() by name, because close() of this class calls answer(false): a
// plain call would send a refusal after the answer and never end.
void ReceivedLetterView::answer(bool accept) {
    MarriageControl::shared().responsePropose(accept);
    MarriageWindow::close();
}

}  // namespace game

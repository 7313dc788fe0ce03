#pragma once

#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "engine/scene/Layer.h"

namespace game {

class EditBox;

// The screen on which the player of an account without a role makes one: a boy or a girl, with a name. The first fight
// follows.
class CharacterView : public QueueKeeper<Layer> {
  public:
    explicit CharacterView(int account);

    // Asks the server for a name that fits the chosen sex. The screen has no button for this.
    void onBtnRandomNameClick() const;

    bool touchBegan(const Touch& touch) override;

  private:
    enum Sex { female, male };
    struct Figure {
        Node *plain, *lit;
    };

    void choose(Sex sex);
    void createRole();
    void readProposedName(PackageUnit& in);
    void readCreation(PackageUnit& in);

    int mAccount;
    Sex mSex = female;
    Figure mFigures[2];  // by sex
    EditBox* mName;
    const Ref<PendingRequest> mCreation = make<PendingRequest>(18);
};

}  // namespace game

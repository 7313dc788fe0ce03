#pragma once

#include "bag/popups/PackPopViewBase.h"

namespace game {

class EditBox;

// What a rename card renames, by the numbers in the cards' table. Any other number renames the role.
enum class RenameType { role, guild, pet, team };

// Asks for the new name when the player uses such a card.
class RenameView : public PackPopViewBase {
  public:
    RenameView(PackageProp& card, RenameType type);

  private:
    std::string complaint() const override;
    bool usesOnePiece() const override { return true; }
    void send(PackType pack, int position) const override;

    RenameType mType;
    EditBox* mName;
};

}  // namespace game

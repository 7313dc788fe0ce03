#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "items/model/PropTypes.h"
#include "sandbox/server/Reply.h"

namespace game {

// A kind of items: those from `firstSid` up to the first sid of the next kind.
struct ServerItemKind {
    // The fields that follow the sid in a packet.
    enum class Record { plain, equipment, weapon, soulStone, purse, inscribed, quenching, pet };

    int firstSid;
    Record record;
    PackType pack;
    int stack, salePrice;
    WearType wearType = WearType::common;
};

// What a single soul stone has, besides the values of its table's row.
struct ServerSoul {
    struct Value {
        int type = 0, value = 0;  // the type is a place in kAttributeTypes
    };

    int growth = 0, suit = 0, suitLevel = 0;
    bool isSuitActive = false;
    std::vector<Value> values;
    std::optional<Value> extra;
};

// An item that somebody holds. Its kind decides which of these fields go over the wire.
//   ServerItem{sample::kRuby, 5}
//   ServerItem{.sid = sample::kStarStaff, .soulStone = sample::soulStone(6, 12), .holes = {sample::kRuby, 0}}
struct ServerItem {
    static constexpr int kEmptyHole = 0, kLockedHole = -1;

    int sid = 0, count = 1;
    bool bound = false;
    int secondsLeft = -1;  // 0 when it has expired, -1 without an end
    int renewal = 0;       // the bits of the currencies that renew it

    int quenchExp = 0;
    int soulStone = 0;       // the sid of the soul stone that is set in this equipment
    ServerSoul soul;         // of that stone, or of the item itself if it is a soul stone
    int illusion = 0;        // the shape that a weapon has taken
    std::vector<int> holes;  // the sid of the gem in each hole
    struct GemBonus {
        int grade = 0;
        std::string text;
        int combat = 0;
    } gemBonus;
    std::array<int, 2> refinedSkills{};

    int amount = 0;  // of gold in a purse
    std::string inscription;

    const ServerItemKind& kind() const;
    // The fields that follow the sid in a packet.
    Fields record() const;
};

// Items by their positions.
using ServerItems = std::map<int, ServerItem>;

// Position, sid and record of each item. How many there are has to stand before.
Fields slotFields(const ServerItems& items);

struct ServerPet {
    struct PassiveSkill {
        int sid = 0, points = 0;
        bool isFirst = false, isLearnt = true;
    };

    int sid = 0, uid = 0;
    std::string name;
    int level = 1, experience = 0, stage = 0, combat = 60;
    bool fights = false, bound = false;
    std::vector<PassiveSkill> passiveSkills;
    std::vector<int> activeSkills;
    std::array<int, 8> nature{};
    ServerItems wears;  // 0: weapon, 1: second weapon, 2 and 3: aids

    // The fields that follow the sid in a packet.
    Fields record() const;
    // Parts of the record, which some replies carry alone.
    Fields passiveSkillFields() const;
    Fields activeSkillFields() const;
    Fields wearFields() const;
};

}  // namespace game

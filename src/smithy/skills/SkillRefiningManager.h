#pragma once

#include <array>
#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "items/model/PackageProp.h"

namespace game {

class Weapon;
struct EquipSkill;

enum class RefiningSkillType { active, passive };
// Once is paid with the refining item, a batch with diamonds.
enum class RefiningKind { once = 0, batch = 2 };

// One skill slot of a weapon, as the server last told it.
struct SkillRefiningData {
    RefiningSkillType type = RefiningSkillType::active;
    int skillSid = 0;   // one without a record is an empty slot
    int addedRate = 0;  // in ten thousandths
    int experience = 0, grade = 0;
    std::vector<int> candidates;  // the sids of the skills that wait to be taken or swallowed

    bool operator==(const SkillRefiningData&) const = default;
};

// A weapon whose skills can be refined.
class RefiningProp : public Object {
  public:
    explicit RefiningProp(Ref<PackageProp> weapon) : held(std::move(weapon)) {}

    int getUniqKey() const;
    bool canRefine(RefiningSkillType type) const;
    // As the bag has it now; null when a request that names its place would not meet this weapon.
    const Weapon* findInBag() const;

    // Null until the server has told.
    const SkillRefiningData* getRefiningDataByType(RefiningSkillType type) const;
    void addRefiningData(SkillRefiningData data);

    const Ref<PackageProp> held;

  private:
    std::array<std::optional<SkillRefiningData>, 2> mData;
};

struct RefiningGradeConfig {
    int sid = -999;
    std::string imageName, totalExp;
    bool canConcise = false;
};

struct RefiningOperateConfig {
    static constexpr int kWithItem = 1, kWithDiamonds = 2;

    int sid = 0, consumeNumber = 0;
    int propSid = 0;  // 0 and below: diamonds

    std::string getConsumeIconPath() const;
};

// What holds at a grade.
struct RefiningRuleConfig {
    int sid = -1;
    std::string desc, batchDesc;
    int extraGetSkillCount = 0;
};

enum class RefiningLogType { skill, number };

struct RefiningLogData {
    RefiningLogType type;
    int value;
};

// Refining gives a weapon's skill slot candidates, which replace its skill or are swallowed for experience. The server
// owns all outcomes.
class SkillRefiningManager : public Keeper<SkillRefiningManager> {
  public:
    static constexpr const char* kSkillInfo = "sr_noti_get_skill_info";
    static constexpr const char* kLogsChanged = "sr_noti_refresh_logs";
    static constexpr const char* kMeansChanged = "sr_noti_package_change";
    static constexpr const char* kWarned = "sr_noti_receive_warning";

    SkillRefiningManager();

    // Takes the weapons as they are now: those of the equipment pack, then the worn one.
    void filterEquipments();
    const std::vector<Ref<RefiningProp>>& equipments() const { return mEquipments; }
    RefiningProp* getEquipByUniqKey(int key) const;
    static int createUniqKeyByIndexAndType(int position, PackType pack);

    // Its answer looks like those of the others: it leaves when none of them is awaited any more.
    void requestForRefiningInfo(RefiningProp& weapon);
    // These change the slots, and are false while an earlier one is pending, from whichever window.
    bool requestRefining(RefiningProp& weapon, RefiningKind kind, RefiningSkillType type);
    // Candidates are named by their places in the slot's list.
    bool requestReplaceSkill(RefiningProp& weapon, const SkillRefiningData& data, int candidate);
    bool requestSwallow(RefiningProp& weapon, RefiningSkillType type);
    bool requestSpecialSwallow(RefiningProp& weapon, const SkillRefiningData& data, const std::vector<int>& candidates);
    bool isPending() const { return mChange->isPending(); }
    bool isAwaitingAnswer() const { return mChange->isAwaited() || mQuestion->isAwaited(); }

    void parseRefiningInfo(PackageUnit& in);
    void parseRefiningEventLog(PackageUnit& in);
    // The oldest first.
    const std::deque<RefiningLogData>& logs() const { return mLogs; }

    const std::vector<RefiningGradeConfig>& grades() const { return mGrades; }
    const std::vector<RefiningOperateConfig>& operations() const { return mOperations; }
    // Null without a row.
    const RefiningGradeConfig* getGradConfigBySid(int sid) const;
    const RefiningOperateConfig* getOperateConfigBySid(int sid) const;
    const RefiningRuleConfig* getRuleBySkillQuality(int grade) const;
    // 0 without its row.
    int getRefiningPropId() const;

    // All that refining can give, by ascending quality.
    static std::vector<const EquipSkill*> getSortedSkillListByType(RefiningSkillType type);
    // The skill's own rate and what the slot adds to it.
    static std::array<std::string, 2> getSkillProbabilityDisc(const EquipSkill& skill, const SkillRefiningData& data);
    std::string getSkillExpDisc(const SkillRefiningData& data) const;

  private:
    bool sendChange(RefiningProp& weapon, const SendablePack& request);
    void hearEnd(Object* ended);
    void askAnew();
    void onBagReply();
    void onCommonReply();

    // Replies of the bag's queue that are read here.
    static constexpr int kSlots = 8541, kLog = 8545;

    const Ref<PendingRequest> mChange = make<PendingRequest>(kSlots);
    Ref<PendingRequest> mQuestion = make<PendingRequest>(kSlots);  // a later one takes the earlier one's place
    Ref<RefiningProp> mChanged, mToAskFor;
    std::vector<Ref<RefiningProp>> mEquipments;
    std::vector<RefiningGradeConfig> mGrades;
    std::vector<RefiningOperateConfig> mOperations;
    std::vector<RefiningRuleConfig> mRules;
    std::deque<RefiningLogData> mLogs;
};

}  // namespace game

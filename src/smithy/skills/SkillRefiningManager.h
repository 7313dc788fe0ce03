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
// Refining once costs refining items, a batch costs diamonds.
enum class RefiningKind { once = 0, batch = 2 };

// One skill slot of a weapon, as the server last told it.
struct SkillRefiningData {
    RefiningSkillType type = RefiningSkillType::active;
    int skillSid = 0;   // the slot is empty when no table has this skill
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
    // The weapon as it is in the bag now; null when it doesn't lie in its place any more.
    const Weapon* findInBag() const;

    // Null until the server has sent it.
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

// How refining works for a slot of this grade.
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

// Refining brings candidates for a weapon's skill slot. The player lets one replace the slot's skill, or lets the slot
// swallow them for experience. The server decides all results.
class SkillRefiningManager : public Keeper<SkillRefiningManager> {
  public:
    static constexpr const char* kSkillInfo = "sr_noti_get_skill_info";
    static constexpr const char* kLogsChanged = "sr_noti_refresh_logs";
    static constexpr const char* kMeansChanged = "sr_noti_package_change";
    static constexpr const char* kWarned = "sr_noti_receive_warning";

    SkillRefiningManager();

    // Lists the weapons as they are now: those of the equipment pack, then the worn one.
    void filterEquipments();
    const std::vector<Ref<RefiningProp>>& equipments() const { return mEquipments; }
    RefiningProp* getEquipByUniqKey(int key) const;
    static int createUniqKeyByIndexAndType(int position, PackType pack);

    // Asks for the slots of the weapon. The answer looks like those to the requests below, so this is sent only when
    // none of those is awaited any more.
    void requestForRefiningInfo(RefiningProp& weapon);
    // These change the slots. They are false, and send nothing, while an earlier one is pending from any window.
    bool requestRefining(RefiningProp& weapon, RefiningKind kind, RefiningSkillType type);
    // Here and below a candidate is named by its place in the slot's list.
    bool requestReplaceSkill(RefiningProp& weapon, const SkillRefiningData& data, int candidate);
    bool requestSwallow(RefiningProp& weapon, RefiningSkillType type);
    bool requestSpecialSwallow(RefiningProp& weapon, const SkillRefiningData& data, const std::vector<int>& candidates);
    bool isPending() const { return mChange->isPending(); }
    bool isAwaitingAnswer() const { return mChange->isAwaited() || mQuestion->isAwaited(); }

    void parseRefiningInfo(PackageUnit& in);
    void parseRefiningEventLog(PackageUnit& in);
    // What refining has brought, the oldest first.
    const std::deque<RefiningLogData>& logs() const { return mLogs; }

    const std::vector<RefiningGradeConfig>& grades() const { return mGrades; }
    const std::vector<RefiningOperateConfig>& operations() const { return mOperations; }
    // Null when the table has no such row.
    const RefiningGradeConfig* getGradConfigBySid(int sid) const;
    const RefiningOperateConfig* getOperateConfigBySid(int sid) const;
    const RefiningRuleConfig* getRuleBySkillQuality(int grade) const;
    // The item that refining once uses up; 0 when the table lacks it.
    int getRefiningPropId() const;

    // All skills that refining can give, by ascending quality.
    static std::vector<const EquipSkill*> getSortedSkillListByType(RefiningSkillType type);
    // The chance of the skill itself, and what the slot adds to it.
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

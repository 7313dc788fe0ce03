#include "sandbox/server/ServerPlayer.h"

namespace game {

Fields ServerPlayer::record() const {
    const Fields bags{i16(48), i16(48), i16(20)}, settings = i16(0), marriage{0, 0};
    const Fields titles{i16(0), i16(0)}, frames{i16(0), i16(0)};  // the worn one, how many there are
    Fields all{uid,          i16(level),   name,   i8(sex), guild, gold,     diamonds, coupons, medals, experience,
               i8(vipLevel), i16(stamina), i16(0), i8(0),   bags,  settings, marriage, titles,  frames};
    return guild > 0 ? Fields{all, guildName, i8(1)} : all;
}

}  // namespace game

#pragma once

// The numbers by which the game and its servers know the scenes.
namespace game {

inline constexpr int kLoginScene = 0;
inline constexpr int kHallScene = 1;
inline constexpr int kArenaScene = 2;
inline constexpr int kStageLobbyScene = 3;
inline constexpr int kGuildHouseScene = 4;  // only asked for: the server answers with the list or the own guild
inline constexpr int kMallScene = 5;
inline constexpr int kRankingScene = 6;
inline constexpr int kFightScene = 7;
inline constexpr int kGuildListScene = 8;
inline constexpr int kRewardScene = 10;
inline constexpr int kOwnGuildScene = 12;
inline constexpr int kRoomScene = 13;
inline constexpr int kGuildWarScene = 14;  // servers also say 15 and 16
inline constexpr int kAuctionScene = 18;
inline constexpr int kMarriageScene = 19;
inline constexpr int kWinnersRoomScene = 21;
inline constexpr int kFirstFightScene = 22;  // servers also say 11
inline constexpr int kDownloadScene = 23;
inline constexpr int kSoloCupScene = 30;
inline constexpr int kTreasuryScene = 31;
inline constexpr int kTeamCupScene = 32;

}  // namespace game

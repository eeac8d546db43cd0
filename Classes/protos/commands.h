// The commands of the game server, each with the message that asks and the message that answers.
// cmd::login serves as its number where an int is wanted, and its type names the two messages:
//   decltype(cmd::login)::Request   is UserRequest
//   decltype(cmd::login)::Response  is UserResponse
// Numbers are hexadecimal, but their digits never go above 9: 0x1010 follows 0x1009.
#pragma once

template <class RequestMessage, class ResponseMessage>
struct Command {
  using Request = RequestMessage;
  using Response = ResponseMessage;

  int number;
  int traits = 0;
  constexpr operator int() const { return number; }
};

// The messages are only named here; whoever uses a command includes their schema's header.
using ActivityCommand = Command<class ActivityRequest, class ActivityResponse>;
using ActivityGiftCommand = Command<class ActivityGiftRequest, class ActivityGiftResponse>;
using ActivitySystemCommand = Command<class ActivitySystemRequest, class ActivitySystemResponse>;
using ArcheryCommand = Command<class ArcheryRequest, class ArcheryResponse>;
using ArmyGroupCommand = Command<class ArmyGroupRequest, class ArmyGroupResponse>;
using CardCommand = Command<class CardRequest, class CardResponse>;
using DancerSystemCommand = Command<class DancerSystemRequest, class DancerSystemResponse>;
using DrinkCommand = Command<class DrinkRequest, class DrinkResponse>;
using GuessCommand = Command<class GuessRequest, class GuessResponse>;
using ItemCommand = Command<class ItemRequest, class ItemResponse>;
using LoadDataCommand = Command<class LoadDataRequest, class LoadDataResponse>;
using MissionCommand = Command<class MissionRequest, class MissionResponse>;
using MsgCommand = Command<class MsgRequest, class MsgResponse>;
using PatternCommand = Command<class PatternRequest, class PatternResponse>;
using PossessedCommand = Command<class PossessedRequest, class PossessedResponse>;
using RaceCommand = Command<class RaceRequest, class RaceResponse>;
using RankCommand = Command<class RankRequest, class RankResponse>;
using ShopCommand = Command<class ShopRequest, class ShopResponse>;
using SkyLanternCommand = Command<class SkyLanternRequest, class SkyLanternResponse>;
using TaskCommand = Command<class TaskRequest, class TaskResponse>;
using TeamCommand = Command<class TeamRequest, class TeamResponse>;
using UserCommand = Command<class UserRequest, class UserResponse>;
using WarCommand = Command<class WarRequest, class WarResponse>;

namespace cmd {

enum Traits {
  // State 2 brings no message. It is a success for these commands, whose handlers need none, and a refusal for all
  // others.
  alsoState2 = 1,
  costs = 2,  // gold, silver or other money: see net/Payment.h
  // Its reply may get lost: it only asks or reports, or the client still holds what was lost, and the same tap sends it
  // again. After any other the game is loaded anew, unless the request says orAsk(): see net/Request.h.
  harmless = 4,
};

// Account and player
inline constexpr UserCommand signUp{0x1};           // a new account
inline constexpr UserCommand login{0x2, harmless};  // by name or channel identity, and again after a lost connection
inline constexpr UserCommand chooseNickname{0x4};   // together with the first general
inline constexpr LoadDataCommand loadData{0x5, harmless};  // everything the player has, at the start of play
inline constexpr UserCommand loadTables{0x6, harmless};    // the configuration tables that changed
inline constexpr UserCommand playerInfo{0x7, harmless};    // the player's numbers
inline constexpr UserCommand loginAward{0x8};              // collects the award for today's login
inline constexpr UserCommand signAward{0x21, alsoState2};  // collects the cumulative award of the sign-in calendar
inline constexpr UserCommand signMissedDay{0x22, alsoState2 | costs};  // signs a day afterwards, for gold
inline constexpr UserCommand signCalendar{0x23, harmless};
inline constexpr UserCommand bindMail{0x24, harmless};
inline constexpr UserCommand findPassword{0x25, harmless};  // also allowed before the login
inline constexpr UserCommand changePassword{0x26};
inline constexpr UserCommand temporaryVipOn{0x27, alsoState2};
inline constexpr UserCommand temporaryVipOff{0x28, alsoState2};
inline constexpr UserCommand guideQuestStep{0x91, harmless};  // reply not read
inline constexpr UserCommand reportAction{0x92, harmless};    // reply not read
inline constexpr UserCommand reportPlayStep{0x93, harmless};  // reply not read
inline constexpr UserCommand tutorialStep{0x94, harmless};
inline constexpr UserCommand relatedGeneral{0x1092,
                                            alsoState2};  // grants the general that goes with the player's first one

// General cards; the lists come in pages
inline constexpr CardCommand listGenerals{0x1001, harmless};       // the collection, and cards to sell
inline constexpr CardCommand listSpareGenerals{0x1002, harmless};  // to feed to another general, or to retire
inline constexpr CardCommand feedGeneral{0x1005, costs};           // strengthens it with other cards
inline constexpr CardCommand raiseGeneralStar{0x1006, costs};
inline constexpr CardCommand compendium{0x1007, harmless};         // every card the player ever had
inline constexpr CardCommand chooseGeneral{0x1008};                // the first general, without a nickname
inline constexpr CardCommand listStageMaterial{0x1009, harmless};  // to raise a stage or compose a treasure with
inline constexpr CardCommand listTeamGenerals{0x1010, harmless};   // for a position of the current team
inline constexpr CardCommand sellGenerals{0x1012};
inline constexpr CardCommand raiseGeneralStage{0x1013, costs};
inline constexpr CardCommand listStarMaterial{0x1014, harmless};    // generals to raise a star with
inline constexpr CardCommand listMarketGenerals{0x1015, harmless};  // generals to pay with on the black market
inline constexpr CardCommand listSouls{0x1016, harmless};  // generals to attach to a team position as its war soul
inline constexpr CardCommand listSoulMaterial{0x1017, harmless};          // generals to obtain a war soul with
inline constexpr CardCommand testGenerals{0x1090, harmless};              // reply not read
inline constexpr CardCommand listTeamGeneralsQuest3{0x1091, harmless};    // listTeamGenerals during guide quest 3
inline constexpr CardCommand listTeamGeneralsQuest12{0x1093, harmless};   // listTeamGenerals during guide quest 12
inline constexpr CardCommand listSpareGeneralsQuest10{0x1094, harmless};  // listSpareGenerals during guide quest 10

// Teams
inline constexpr TeamCommand placeGeneral{0x2001};
inline constexpr TeamCommand replaceGeneral{0x2003};
inline constexpr TeamCommand changeTeam{0x2004};
inline constexpr TeamCommand equip{0x2005};
inline constexpr TeamCommand unequip{0x2006};
inline constexpr TeamCommand openTeam{0x2007, costs};
inline constexpr TeamCommand team{0x2008, harmless};  // the current one, also before a battle, or another player's
inline constexpr TeamCommand saveLineup{0x2009, harmless};  // reply not read
inline constexpr TeamCommand allTeams{0x2010, harmless};
inline constexpr TeamCommand placeDeputy{0x2011};
inline constexpr TeamCommand removeDeputy{0x2012};
inline constexpr TeamCommand replaceDeputy{0x2013};
inline constexpr TeamCommand attachSoul{0x2014};
inline constexpr TeamCommand removeSoul{0x2015};

// Equipment cards
inline constexpr CardCommand listEquipment{0x3001, harmless};       // the collection, and cards to sell
inline constexpr CardCommand listSpareEquipment{0x3002, harmless};  // to feed to another card
inline constexpr CardCommand strengthenEquipment{0x3004, costs};
inline constexpr CardCommand listEquipmentMaterial{0x3005, harmless};  // to compose or pay on the black market with
inline constexpr CardCommand listTeamEquipment{0x3006, harmless};      // for a position of the current team
inline constexpr CardCommand sellEquipment{0x3007};
inline constexpr CardCommand forgeEquipment{0x3008, costs};
inline constexpr CardCommand activateAttribute{0x3009, costs};
inline constexpr CardCommand recastAttributes{0x3010, costs};
inline constexpr CardCommand keepRecast{0x3011};
inline constexpr CardCommand discardRecast{0x3012};
inline constexpr CardCommand exchangeEquipment{0x3013, costs};
inline constexpr CardCommand listExchangeSources{0x3014, harmless};
inline constexpr CardCommand listExchangeTargets{0x3015, harmless};
inline constexpr CardCommand exchangePrice{0x3016, harmless};
inline constexpr CardCommand testEquipment{0x3090, harmless};  // reply not read

// Items
inline constexpr ItemCommand bag{0x4001, harmless};
inline constexpr ItemCommand useItem{0x4002};  // also renames the player
inline constexpr ItemCommand buyAndUseItem{0x4003, costs};
inline constexpr Command<class ItemRequest, class UserResponse> extendBarracks{
    0x4003, alsoState2 | costs};  // by the item that does so
inline constexpr ItemCommand buyItem{0x4004, costs};
inline constexpr ItemCommand feedItems{0x4006};            // strengthens a general with experience items
inline constexpr ItemCommand itemOffer{0x4007, harmless};  // the price of an item before a quick buy

// Treasures and chips
inline constexpr PatternCommand treasures{0x5001, harmless};
inline constexpr PatternCommand composeTreasure{0x5002};
inline constexpr PatternCommand collectTreasure{0x5003};
inline constexpr PatternCommand chipHolders{0x5004, harmless};  // players to grab a chip from
inline constexpr PatternCommand grabChip{0x5005};
inline constexpr PatternCommand canGrab{0x5006, harmless};  // whether this player may still be attacked today
inline constexpr PatternCommand chips{0x5007, harmless};
inline constexpr PatternCommand plunderLog{0x5008, harmless};
inline constexpr PatternCommand winBackChip{0x5009};
inline constexpr PatternCommand winBackSilver{0x5010};
inline constexpr PatternCommand useTruceCard{0x5011};
inline constexpr PatternCommand endTruce{0x5012};
inline constexpr PatternCommand finishTreasure{0x5013, costs};  // at once, for gold
inline constexpr PatternCommand finishTreasureQuest14{0x5091};  // finishTreasure during guide quest 14

// Shops
inline constexpr ShopCommand buyShopItem{0x6001, costs};
inline constexpr ShopCommand exchangeGold{0x6002, costs};  // for silver
inline constexpr ShopCommand recruit{0x6003, costs};
inline constexpr ShopCommand recruitList{0x6004, harmless};
inline constexpr ShopCommand buyMarketGoods{0x6005, costs};  // black market
inline constexpr ShopCommand marketGoods{0x6007, harmless};
inline constexpr ShopCommand shopOffers{0x6008, harmless};
inline constexpr ShopCommand shopPurchases{0x6009, harmless};  // what the player has bought of each offer
inline constexpr ShopCommand buyGuildShopItem{0x6011, costs};

// Campaign: the cases of a package, and the copies
inline constexpr MissionCommand listCases{0x7001, harmless};
inline constexpr MissionCommand caseStep{0x7002};
inline constexpr MissionCommand caseFight{0x7003};
inline constexpr MissionCommand listCopies{0x7005, harmless};
inline constexpr MissionCommand copyFight{0x7006};
inline constexpr MissionCommand resetCopy{0x7007};
inline constexpr MissionCommand copyStep{0x7008};
inline constexpr MissionCommand endCopyCooldown{0x7009};
inline constexpr MissionCommand enterCopy{0x7010};
inline constexpr MissionCommand sweepCase{0x7011, costs};
inline constexpr MissionCommand sweepCopy{0x7012, costs};
inline constexpr MissionCommand sweepCasePrice{0x7013, harmless};
inline constexpr MissionCommand sweepCopyPrice{0x7014};   // or the sweep itself
inline constexpr MissionCommand caseStepQuest1{0x7091};   // caseStep during guide quest 1
inline constexpr MissionCommand caseFightQuest1{0x7092};  // caseFight during guide quest 1
inline constexpr MissionCommand caseFightQuest5{0x7093};  // the fight that leads to guide quest 5
inline constexpr MissionCommand caseFightQuest9{0x7094};  // the fight that leads to guide quest 9

// War between players
inline constexpr WarCommand warOpponents{0x8001};  // with the day's salary
inline constexpr WarCommand refreshOpponents{0x8002, costs};
inline constexpr WarCommand warFight{0x8003};
inline constexpr WarCommand warRevenge{0x8004};
inline constexpr WarCommand warBoxReward{0x8005};
inline constexpr WarCommand warRecord{0x8007, harmless};
inline constexpr WarCommand warRanking{0x8008, harmless};
inline constexpr WarCommand warStanding{0x8009, harmless};
inline constexpr WarCommand warSalary{0x8010};
inline constexpr WarCommand warOpponentsQuest13{0x8091};  // warOpponents until guide quest 13 is finished

// Messages and chat
inline constexpr MsgCommand pollNotices{0x9001, harmless};  // the notice bar, and what is new in the message box
inline constexpr MsgCommand reportBug{0x9002, alsoState2 | harmless};  // reply not read
inline constexpr MsgCommand systemMessages{0x9003, harmless};
inline constexpr MsgCommand receivedMessages{0x9004, harmless};
inline constexpr MsgCommand collectMessageAward{0x9005};
inline constexpr MsgCommand sendChat{0x9006, harmless};
inline constexpr MsgCommand pollChat{0x9007, harmless};
inline constexpr MsgCommand buyDropBox{0x9008, costs};
inline constexpr MsgCommand noticeBoard{0x9009, harmless};

// Explore and its mini-games
inline constexpr ActivityCommand worship{0x10001, harmless};  // how often so far
inline constexpr ActivityCommand worshipToday{0x10002};
inline constexpr ActivityCommand retireGeneral{0x10003};
inline constexpr GuessCommand smithy{0x10004, harmless};  // the state; reqaction tells the two apart
inline constexpr GuessCommand smithyBout{0x10004, costs};
inline constexpr DrinkCommand warmWine{0x10005, harmless};  // the state; reqaction tells the two apart
inline constexpr DrinkCommand drinkWine{0x10005};
inline constexpr SkyLanternCommand lantern{0x10006, harmless};
inline constexpr SkyLanternCommand releaseLantern{0x10007};
inline constexpr SkyLanternCommand collectLantern{0x10008};
inline constexpr SkyLanternCommand raiseLantern{0x10009, costs};
inline constexpr ActivityCommand invasion{0x10011, harmless};  // the nomads' waves
inline constexpr ActivityCommand startInvasion{0x10012};
inline constexpr ActivityCommand fightWave{0x10013};
inline constexpr ActivityCommand endInvasion{0x10014};
inline constexpr ActivityCommand currentWave{0x10015, harmless};
inline constexpr ActivityCommand sweepWaves{0x10016, costs};   // fights by itself, or sweeps with a tool
inline constexpr ActivityCommand buyInvasion{0x10017, costs};  // one more today
inline constexpr ArcheryCommand dailyGames{0x13044, harmless};
inline constexpr ArcheryCommand archery{0x13045, harmless};
inline constexpr ArcheryCommand shootArrow{0x13046, costs};
inline constexpr ArcheryCommand chooseArcheryPrize{0x13047};

// Achievements, arena tournament and ranking ladder
inline constexpr ActivityCommand achievements{0x10021, harmless};
inline constexpr ActivityCommand collectAchievement{0x10022, alsoState2};
inline constexpr RaceCommand arena{0x10031, harmless};
inline constexpr RaceCommand arenaFight{0x10032};
inline constexpr RaceCommand endArenaCooldown{0x10033, costs};
inline constexpr RaceCommand arenaBattles{0x10034, harmless};
inline constexpr RaceCommand replayArenaBattle{0x10035, harmless};
inline constexpr RaceCommand arenaRankings{0x10036, harmless};  // of the last three days
inline constexpr RankCommand ladder{0x10041, harmless};
inline constexpr RankCommand ladderFight{0x10042};
inline constexpr RankCommand ladderAward{0x10043, alsoState2};

// Guild
inline constexpr ArmyGroupCommand guild{0x11001, harmless};
inline constexpr ArmyGroupCommand guildBadges{0x11002, harmless};
inline constexpr ArmyGroupCommand createGuild{0x11003, costs};
inline constexpr ArmyGroupCommand searchGuild{0x11004, harmless};
inline constexpr ArmyGroupCommand viewGuild{0x11005, harmless};  // the members of a guild to join
inline constexpr ArmyGroupCommand joinGuild{0x11006};
inline constexpr ArmyGroupCommand moreGuilds{0x11007, harmless};
inline constexpr ArmyGroupCommand guildHall{0x11010, harmless};
inline constexpr ArmyGroupCommand guildMembers{0x11011, harmless};
inline constexpr ArmyGroupCommand saveGuildNotice{0x11015, harmless};
inline constexpr ArmyGroupCommand saveGuildManifesto{0x11016, harmless};
inline constexpr ArmyGroupCommand guildApplications{0x11017, harmless};
inline constexpr ArmyGroupCommand answerApplication{0x11018};
inline constexpr ArmyGroupCommand guildPosts{0x11019, harmless};
inline constexpr ArmyGroupCommand postCandidates{0x11020, harmless};
inline constexpr ArmyGroupCommand changePost{0x11021};
inline constexpr ArmyGroupCommand guildFees{0x11022, harmless};
inline constexpr ArmyGroupCommand payGuildFees{0x11023};
inline constexpr ArmyGroupCommand dismissGuild{0x11024};
inline constexpr ArmyGroupCommand leaveGuild{0x11026};
inline constexpr ArmyGroupCommand guildAffairs{0x11027, harmless};
inline constexpr ArmyGroupCommand upgradeGuild{0x11028};
inline constexpr ArmyGroupCommand autoAffairs{0x11029};
inline constexpr ArmyGroupCommand donate{0x11030, costs};
inline constexpr ArmyGroupCommand doAffair{0x11031};
inline constexpr ArmyGroupCommand donations{0x11032, harmless};
inline constexpr ArmyGroupCommand guildWar{0x11034, harmless};
inline constexpr ArmyGroupCommand signUpForCity{0x11036};
inline constexpr ArmyGroupCommand cityWarResult{0x11037, harmless};
inline constexpr ArmyGroupCommand inspireGuild{0x11038, costs};
inline constexpr ArmyGroupCommand attackStronghold{0x11039};
inline constexpr ArmyGroupCommand saveDefence{0x11040, harmless};
inline constexpr ArmyGroupCommand giveUpCity{0x11041};
inline constexpr ArmyGroupCommand idleDefenders{0x11042, harmless};
inline constexpr ArmyGroupCommand worldGuilds{0x11043, harmless};

// Events
inline constexpr ActivityGiftCommand giftCode{0x12001, harmless};
inline constexpr ActivityCommand gatherWealth{0x10045, harmless};
inline constexpr ActivityCommand spendForWealth{0x10046, costs};
inline constexpr ActivityCommand gatherWealthLog{0x10047, harmless};
inline constexpr ActivitySystemCommand scoreEvents{0x20001, harmless};
inline constexpr ActivitySystemCommand collectScoreAward{0x20002};
inline constexpr ActivitySystemCommand listEvents{0x20003, harmless};
inline constexpr ActivitySystemCommand spendingEvent{0x20004, harmless};  // recharge or consumption
inline constexpr ActivitySystemCommand collectSpendingAward{0x20005};

// Dancers
inline constexpr DancerSystemCommand inviteDancer{0x14001, costs};
inline constexpr DancerSystemCommand startPractice{0x14002};
inline constexpr DancerSystemCommand finishPractice{0x14003};
inline constexpr DancerSystemCommand giveFlowers{0x14004, costs};
inline constexpr DancerSystemCommand raiseMood{0x14005, costs};  // for a price
inline constexpr DancerSystemCommand dancers{0x14006, harmless};
inline constexpr DancerSystemCommand giveDiamonds{0x14007, costs};
inline constexpr DancerSystemCommand refreshDancers{0x14008, harmless};  // when a dancer's mood has run out

// War souls
inline constexpr PossessedCommand soulOffers{0x21001, harmless};
inline constexpr PossessedCommand obtainSoul{0x21002};
inline constexpr PossessedCommand soulChips{0x21003, harmless};
inline constexpr PossessedCommand buySoulChip{0x21004, costs};

// Task journal
inline constexpr TaskCommand tasks{0x22001, harmless};
inline constexpr TaskCommand acceptTask{0x22002};
inline constexpr TaskCommand giveUpTask{0x22003};
inline constexpr TaskCommand finishTask{0x22004};

}  // namespace cmd

// What the server sends unasked: a frame of the command `frame` with a list of notices. Each notice has one of the
// other commands and a ServerNoticeResponse as its data.
namespace push {

inline constexpr int frame = 0x9998;
inline constexpr int notice = 0x9990;
inline constexpr int guildWarStarts = 0x9991;
inline constexpr int charged = 0x9992;  // a payment has arrived
inline constexpr int guideTask = 0x9993;

}  // namespace push

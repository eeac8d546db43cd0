// The pictures of the standard buttons, in the order of ButtonKind and Caption.
#pragma once

#include <array>

struct ButtonPictures {  // an empty name: no picture of its own
  const char* normal = "";
  const char* pressed = "";
  const char* disabled = "";
  bool mirrored = false;  // the normal and the pressed one
};

struct CaptionPictures {
  const char* picture = "";
  const char* disabled = "";  // on the disabled picture; empty: the same
};

// clang-format off
inline constexpr std::array<ButtonPictures, 54> buttonKinds{{
  {},  // none
  {"SH_UI_03.png", "SH_UI_03a.png", "SH_UI_03b.png"},  // smallGreen
  {"SH_UI_29.png", "SH_UI_29a.png", "SH_UI_27b.png"},  // green
  {"SH_UI_27.png", "SH_UI_27a.png", "SH_UI_27b.png"},  // red
  {"SH_UI_26.png", "SH_UI_26a.png", "SH_UI_27b.png"},  // orange
  {"SH_UI_26.png", "SH_UI_26a.png", "SH_UI_27b.png"},  // amber
  {"SH_UI_27b.png", "SH_UI_29.png", "SH_UI_27b.png"},  // locked
  {"SH_UI_27b.png", "SH_UI_27b.png"},  // grey
  {"SH_ZJ_button_06a.png", "SH_ZJ_button_06a.png"},  // chat
  {"SH_UI_24.png", "SH_UI_24a.png"},  // arrowLeft
  {"SH_UI_24.png", "SH_UI_24a.png", "", true},  // arrowRight
  {"SH_UI_30.png", "SH_UI_30a.png", "SH_UI_30b.png"},  // crimson
  {"SH_UI_31.png", "SH_UI_31a.png", "SH_UI_30b.png"},  // blue
  {"SH_UI_25.png", "SH_UI_25a.png"},  // arrowUp
  {},
  {"ActivitySystem/HDN_ui_txt_d01.png", "ActivitySystem/HDN_ui_txt_d01a.png"},  // activityCharge
  {"Login/ZHIOS_ui_but_01.png", "Login/ZHIOS_ui_but_01.png"},  // loginGreen
  {"Login/ZHIOS_ui_but_02.png", "Login/ZHIOS_ui_but_02.png"},  // loginRed
  {"Login/ZHIOS_ui_but_03.png", "Login/ZHIOS_ui_but_03.png"},  // loginWide
  {"MainLayer/Z_UI_WEN_01a.png", "MainLayer/Z_UI_WEN_01b.png"},  // campaign
  {"MainLayer/ZHU_UI_ban_txt02.png", "MainLayer/ZHU_UI_ban_txt02a.png"},  // exploreBadge
  {"MainLayer/Z_UI_WEN_01e.png", "MainLayer/Z_UI_WEN_01f.png"},  // shop
  {"MainLayer/ZHU_UI_ban_txt05f.png", "MainLayer/ZHU_UI_ban_txt05g.png"},  // treasures
  {"MainLayer/Z_UI_WEN_01i.png", "MainLayer/Z_UI_WEN_01j.png"},  // guild
  {"MainLayer/Z_UI_WEN_01k.png", "MainLayer/Z_UI_WEN_01l.png"},  // explore
  {"MainLayer/Z_UI_WEN_01q.png", "MainLayer/Z_UI_WEN_01r.png"},  // ranking
  {"MainLayer/ZHU_UI_ban_txt05b.png", "MainLayer/ZHU_UI_ban_txt05c.png"},  // war
  {"MainLayer/Z_UI_WEN_01m.png", "MainLayer/Z_UI_WEN_01n.png"},  // copies
  {"Shop/NZX_ui_but_01a.png"},  // recruitPlain
  {"Shop/NZX_ui_but_01b.png"},  // recruitGood
  {"Shop/NZX_ui_but_01c.png"},  // recruitBest
  {"Shop/NZX_ui_but_01d.png"},  // recruitTen
  {"war/ZB_UI_ban_03.png", "war/ZB_UI_ban_03a.png"},  // help
  {"setting/U_UI_BAN_01.png", "setting/U_UI_BAN_02.png", "setting/U_UI_BAN_01a.png"},  // settingsEntry
  {"setting/U_UI_BAN_03.png", "setting/U_UI_BAN_04.png"},  // settingsGreen
  {"setting/U_UI_BAN_03.png", "setting/U_UI_BAN_04.png", "", true},  // settingsMirrored
  {"forging/ZB_ui_obj_01.png", "forging/ZB_ui_obj_01.png"},  // plus
  {"forging/ZB_ui_obj_02.png", "forging/ZB_ui_obj_02.png"},  // minus
  {"forging/ZB_ui_obj_06.png", "forging/ZB_ui_obj_04.png"},  // unticked
  {"forging/ZB_ui_obj_04.png", "forging/ZB_ui_obj_05.png"},  // ticked
  {"forging/ZB_ui_obj_05.png", "forging/ZB_ui_obj_04.png"},  // padlock
  {"loginaward/DL_ui_obj_02.png", "loginaward/DL_ui_obj_02.png"},  // closeDisc
  {"find/X_UI_BG_05_ban03.png", "find/X_UI_BG_05_ban03a.png", "find/X_UI_BG_05_ban03b.png"},  // exploreOrange
  {"Shop/JSN_UI_biao_04.png", "Shop/JSN_UI_biao_04a.png"},  // shopTab
  {"find/X_UI_zmtxt_05a.png", "find/X_UI_zmtxt_05a.png"},  // woodenArrow
  {"find/X_UI_zmtxt_05b.png", "find/X_UI_zmtxt_05b.png"},  // silverArrow
  {"find/X_UI_zmtxt_05c.png", "find/X_UI_zmtxt_05c.png"},  // goldenArrow
  {"setting/ZHZX_ban_02.png", "setting/ZHZX_ban_02a.png"},  // accountEntry
  {"setting/ZHZX_ban_03.png", "setting/ZHZX_ban_03a.png"},  // accountRed
  {"setting/ZHZX_obj_01.png", "setting/ZHZX_obj_01a.png"},  // accountBack
  {"setting/ZHZX_obj_02.png", "setting/ZHZX_obj_02a.png"},  // accountClose
  {"LevelUp/VIP_TAN_01.png", "LevelUp/VIP_TAN_01a.png"},  // vipMore
  {"LevelUp/VIP_zman_an01.png", "LevelUp/VIP_zman_an01a.png"},  // vipRed
  {"LevelUp/VIP_zman_an02.png", "LevelUp/VIP_zman_an02a.png"},  // vipGreen
}};

inline constexpr std::array<CaptionPictures, 238> buttonCaptions{{
  {},                                   // none
  {"MainLayer/ZHU_UI_txt_b02.png"},     // ok
  {"MainLayer/ZHU_UI_txt_a01.png"},     // back
  {"MainLayer/ZHU_UI_txt_b03.png"},     // cancel
  {"MainLayer/ZHU_UI_txt_b08.png"},     // close
  {"MainLayer/ZHU_UI_txt_a10.png"},     // view
  {"MainLayer/ZHU_UI_txt_a07b.png"},    // proceed
  {"MainLayer/ZHU_UI_txt_b30.png"},     // charge
  {"MainLayer/ZHU_UI_txt_a08a.png"},    // warSouls
  {"MainLayer/ZHU_UI_txt_a07j.png"},    // enlist
  {"MainLayer/ZHU_UI_txt_a07k.png"},    // bench
  {},
  {"MainLayer/Z_UI_txt_08.png"},        // networkOk
  {"MainLayer/Z_UI_WEN_01d.png"},       // generalsBadge
  {"MainLayer/Z_UI_WEN_01e.png"},       // shopBadge
  {"MainLayer/Z_UI_WEN_01f.png"},       // shopBadgePressed
  {"MainLayer/Z_UI_WEN_01a.png"},       // campaignBadge
  {"MainLayer/Z_UI_WEN_01b.png"},       // campaignBadgePressed
  {"CardStrenglen/Q_UI_txt_04b.png"},   // strengthenBuy
  {"MainLayer/Z_UI_WEN_02.png"},        // goThere
  {"MainLayer/ZHU_UI_txt_b02.png"},     // boxOk
  {"MainLayer/ZHU_UI_txt_a01.png"},     // boxBack
  {"MainLayer/ZHU_UI_txt_b08.png"},     // boxClose
  {"MainLayer/ZHU_UI_txt_b03.png"},     // boxCancel
  {"MainLayer/ZHU_UI_txt_a14.png"},     // changeFormation
  {"MainLayer/ZHU_UI_txt_a16.png"},     // replay
  {"MainLayer/ZHU_UI_txt_b16.png"},     // sendOut
  {"MainLayer/ZHU_UI_txt_a03.png"},     // use
  {"MainLayer/ZHU_UI_txt_a04.png"},     // promote
  {"MainLayer/ZHU_UI_txt_b01.png"},     // exchange
  {"MainLayer/ZHU_UI_txt_b04.png"},     // fightBack
  {"MainLayer/ZHU_UI_txt_b05.png"},     // lineup
  {"Card/C_UI_obj_12.png"},             // pickerSell
  {"Card/JY_UI_TXT_04.png"},            // cardsBack
  {"Card/QHS_ui_txt_b01.png"},          // quickBuy
  {"Card/JY_UI_TXT_04b.png"},           // sell
  {"forging/ZB_ui_txt_04.png"},         // forge
  {"forging/JY_UI_TXT_09c.png"},        // forgingForge
  {"forging/ZB_ui_txt_10.png"},         // recastNow
  {"forging/ZB_ui_txt_12.png"},         // keep
  {"forging/ZB_ui_txt_11.png"},         // forgingCancel
  {"MainLayer/ZHU_UI_txt_a01a.png"},    // activate
  {"MainLayer/ZHU_UI_txt_b13.png"},     // largeBack
  {"CardStrenglen/SX_UI_txt_05.png"},   // filter
  {"Card/JY_UI_TXT_05.png"},            // selectAll
  {"CardStrenglen/Q_UI_txt_06.png"},    // strengthenClaim
  {"MainLayer/ZHU_UI_txt_a11.png"},     // previewStars
  {"Pattern/BAO_txt_02.png"},           // truce
  {"Pattern/BAO_txt_02b.png"},          // inTruce
  {"Pattern/BAO_txt_02a.png"},          // otherHolders
  {"MainLayer/ZHU_UI_txt_b14.png"},     // plunder
  {"Pattern/BAO_txt_05.png"},           // chipPlunder
  {"MainLayer/ZHU_UI_txt_b15a.png"},    // toCampaign
  {"Pattern/BAO_txt_05a.png"},          // plunderAgain
  {"MainLayer/ZHU_UI_txt_b22.png"},     // select
  {"MainLayer/ZHU_UI_txt_a13.png"},     // myLineup
  {"MainLayer/ZHU_UI_txt_a07h.png"},    // change
  {"MainLayer/ZHU_UI_txt_a07d.png"},    // takeOff
  {"MainLayer/ZHU_UI_txt_a07d.png"},    // takeDown
  {"MainLayer/ZHU_UI_txt_a02.png"},     // strengthen
  {"MainLayer/ZHU_UI_txt_a07c.png"},    // recast
  {"MainLayer/ZHU_UI_txt_a05.png"},     // starUp
  {"Team/ZR_ui_txt_a01.png"},           // firstTeam
  {"Team/ZR_ui_txt_a03.png"},           // secondTeam
  {"Team/ZR_ui_txt_a02.png"},           // thirdTeam
  {"Team/ZR_ui_txt_a04.png"},           // fourthTeam
  {"MainLayer/ZHU_UI_txt_b32.png"},     // later
  {"Team/ZR_ui_txt_b03c.png"},          // switchTeam
  {"Team/ZR_ui_txt_b03a.png"},          // teamTakeOff
  {"Team/ZR_ui_txt_b03b.png"},          // teamEquip
  {"Team/ZR_ui_txt_b01.png"},           // teamStrengthen
  {"Team/ZR_ui_txt_b02.png"},           // changeGeneral
  {"Team/B_UI_txt_09.png"},             // teamActivate
  {"Login/Z_UI_txt_09.png"},            // logIn
  {"Login/Z_UI_txt_10.png"},            // signUp
  {"Login/ZHIOS_ui_txt_c03.png"},       // signUpNow
  {"Login/ZHIOS_ui_txt_c03.png"},       // formSignUpNow
  {"Login/ZHIOS_ui_txt_c02.png"},       // formLogIn
  {"Login/ZHIOS_ui_txt_c01.png"},       // formSignUp
  {"Login/ZHIOS_ui_txt_c01.png"},       // formSignUpAgain
  {"Login/Z_UI_txt_01.png"},            // enterGame
  {"Login/Z_UI_txt_03.png"},            // loginBack
  {"Login/ZHIOS_ui_txt_c04.png"},       // findPassword
  {"Login/ZHIOS_ui_txt_c06.png"},       // formOk
  {"Login/ZHIOS_ui_txt_c05.png"},       // formBack
  {"MainLayer/ZHU_UI_txt_b09.png"},     // buy
  {"MainLayer/ZHU_UI_txt_b12.png"},     // boxUse
  {"MainLayer/ZHU_UI_txt_a03.png"},     // propUse
  {"MainLayer/ZHU_UI_txt_a18.png"},     // refill
  {"task/B_UI_WEN_02.png"},             // stepForward
  {"MainLayer/ZHU_UI_txt_a06.png"},     // advance
  {"task/B_UI_WEN_03.png"},             // campaignFight
  {"task/B_UI_WEN_04.png"},             // campaignSweep
  {"MainLayer/ZHU_UI_txt_b32.png"},     // notNow
  {"MainLayer/ZHU_UI_txt_a15.png"},     // goOn
  {"MainLayer/ZHU_UI_txt_b33.png"},     // goAndSee
  {"MainLayer/ZHU_UI_txt_b34.png"},     // gotIt
  {"MainLayer/ZHU_UI_txt_b31.png"},     // goAndBuy
  {"war/ZBN_UI_txt02.png"},             // otherOpponents
  {"setting/U_UI_txt_05.png"},          // moreGames
  {"setting/U_UI_txt_01.png"},          // music
  {"setting/U_UI_txt_02.png"},          // effects
  {"setting/U_UI_txt_03.png"},          // logOut
  {"setting/U_UI_txt_04.png"},          // pushSettings
  {"setting/U_UI_txt_06.png"},          // reportBug
  {"setting/U_UI_txt_14a.png"},         // giftCode
  {"setting/U_UI_txt_07.png"},          // account
  {"setting/U_UI_txt_14c.png"},         // giftClaim
  {"setting/U_UI_txt_14d.png"},         // giftRedeem
  {"loginaward/DL_ui_txt_01.png"},      // awardClaim
  {"MainLayer/ZHU_UI_txt_b21.png"},     // extend
  {"task/B_UI_WEN_07.png"},             // openBox
  {"setting/U_UI_BAN_05a.png"},         // gameHelp
  {"setting/U_UI_BAN_04a.png"},         // soundSettings
  {"setting/U_UI_txt_08.png"},          // support
  {"setting/U_UI_txt_13.png"},          // bulletinBoard
  {"setting/U_UI_txt_13a.png"},         // tutorial
  {"find/X_UI_txt_07.png"},             // worship
  {"find/X_UI_txt_09.png"},             // retire
  {"chat/ZJ_UI_txt_01.png"},            // chatBack
  {"chat/ZJ_UI_txt_02.png"},            // chatWorld
  {"chat/ZJ_UI_txt_03.png"},            // chatGuild
  {"chat/ZJ_UI_txt_04.png"},            // chatSend
  {"Card/JY_UI_TXT_11a.png"},           // retireCards
  {"MainLayer/ZHU_UI_txt_a10.png"},     // viewDetails
  {"MainLayer/ZHU_UI_txt_a02.png"},     // goStrengthen
  {"find/X_UI_txt_18.png"},             // invasionFight
  {"find/X_UI_txt_18b.png"},            // meetAttack
  {"find/X_UI_txt_18a.png"},            // autoFight
  {"find/X_UI_txt_19.png"},             // withdraw
  {"find/X_UI_txt_17.png"},             // march
  {"MainLayer/ZHU_UI_txt_b19.png"},     // upgrade
  {"MainLayer/ZHU_UI_txt_a08.png"},     // reset
  {"task/FB_UI_TXT_06.png"},            // copyOpen
  {"MainLayer/ZHU_UI_txt_c01.png"},     // changeLineup
  {"MainLayer/ZHU_UI_txt_b05.png"},     // theirLineup
  {"MainLayer/ZHU_UI_txt_b04.png"},     // revenge
  {"MainLayer/ZHU_UI_txt_b06.png"},     // challenge
  {"Pattern/BAO_txt_14.png"},           // treasureOk
  {"Pattern/BAO_txt_15.png"},           // treasureCancel
  {"Pattern/BAO_txt_06d.png"},          // treasureBuy
  {"Pattern/BAO_txt_06e.png"},          // treasureBack
  {"Pattern/BAO_txt_16.png"},           // endTruce
  {"find/X_UI_txt_23a.png"},            // exploreBuy
  {"match/BW_ui_txt_04.png"},           // arenaResults
  {"match/BW_ui_txt_05.png"},           // arenaRules
  {"match/BW_ui_txt_01.png"},           // arenaLeave
  {"match/BW_ui_txt_03.png"},           // arenaBack
  {"match/BW_ui_txt_02.png"},           // arenaRefresh
  {"match/BW_ui_txt_10.png"},           // arenaLineup
  {"loginaward/DL_ui_txt_01.png", "loginaward/DL_ui_txt_02.png"},  // signClaim
  {"loginaward/DL_ui_txt_03.png"},      // makeUpDay
  {"notice/GG_UI_TXT_01.png"},          // noticeClose
  {"notice/GG_UI_OBJ_02a.png", "notice/GG_UI_OBJ_02.png"},  // noticeGoAndSee
  {"MainLayer/ZHU_UI_txt_a02.png"},     // cardStrengthen
  {"MainLayer/ZHU_UI_txt_a04.png"},     // cardPromote
  {"setting/U_UI_txt_10.png"},          // community
  {"setting/U_UI_txt_09.png"},          // forum
  {"ActivitySystem/HD_ui_txt_02.png"},  // activityClaim
  {"ActivitySystem/HD_ui_txt_01.png"},  // activityGoThere
  {"MainLayer/ZHU_UI_txt_b05.png"},     // rankLineup
  {"MainLayer/ZHU_UI_txt_b07.png"},     // claim
  {"ActivitySystem/HD_ui_txt_05a.png"},  // claimed
  {"MainLayer/ZHU_UI_txt_a07l.png"},    // recruit
  {"MainLayer/ZHU_UI_txt_a02.png"},     // tipStrengthen
  {"MainLayer/ZHU_UI_txt_a07f.png"},    // changeEquipment
  {"Army/NCJ_txt_01.png"},              // allGuilds
  {"Army/CJ_ui_txt_a03.png"},           // found
  {"Army/CJ_ui_txt_a01.png"},           // search
  {"Army/CJ_ui_txt_b04.png"},           // otherGuilds
  {"Army/CJ_ui_txt_a02.png"},           // apply
  {"Army/CJ_ui_txt_b03.png"},           // joinGuild
  {"Army/NWG_ui_txt_01.png"},           // manageGuild
  {"Army/NWG_ui_txt_02.png"},           // donate
  {"Army/NWG_ui_txt_03.png"},           // guildUpgrade
  {"Army/JTZ_ui_TXTB_01.png"},          // signUpQueue
  {"Army/JTZ_ui_TXTB_02.png"},          // declareWar
  {"Army/JTZ_ui_TXTB_03.png"},          // warSignUp
  {"Army/JTZ_ui_TXTB_04.png"},          // abandonCity
  {"Army/JTZ_ui_TXTB_05.png"},          // editStronghold
  {"Army/JTZ_ui_TXTB_06.png"},          // warSave
  {"Army/JTZ_ui_TXTB_07.png"},          // dispatch
  {"Army/JYT_ui_txtc_01.png"},          // hallEdit
  {"Army/JYT_ui_txtc_12.png"},          // hallClear
  {"Army/JYT_ui_txtc_13.png"},          // hallCancel
  {"Army/JYT_ui_txtc_02.png"},          // hallSave
  {"Army/JYT_ui_txtc_03.png"},          // reject
  {"Army/JYT_ui_txtc_04.png"},          // accept
  {"Army/JYT_ui_txtc_05.png"},          // expel
  {"Army/JYT_ui_txtc_06.png"},          // dismiss
  {"Army/JYT_ui_txtc_07.png"},          // handOver
  {"Army/JYT_ui_txtc_09.png"},          // appoint
  {"Army/JYT_ui_txtc_08.png"},          // postExpel
  {"Army/JYT_ui_txtc_10.png"},          // postDismiss
  {"Army/JYT_ui_txtc_11.png"},          // distribute
  {"Army/JYT_ui_txtc_14.png"},          // dissolveGuild
  {"Army/JYT_ui_txtc_15.png"},          // quitGuild
  {"find/X_UI_txt_33a.png"},            // flyLantern
  {"find/X_UI_txt_33d.png"},            // anotherLantern
  {"find/X_UI_txt_33c.png"},            // flyHigher
  {"find/X_UI_txt_33b.png"},            // harvest
  {"find/X_UI_zmtxt_03.png"},           // shoot
  {"find/X_UI_zmtxt_03a.png"},          // chooseBox
  {"Card/JY_UI_TXT_04d.png"},           // batchSell
  {"MainLayer/ZHU_UI_txt_a07.png"},     // sweep
  {"ActivitySystem/HDN_ui_txt_b01.png"},  // gatherWealth
  {"wuji/WJ_UI_txt_b01.png"},           // invite
  {"wuji/WJ_UI_txt_b03.png"},           // rewardDancer
  {"wuji/WJ_UI_txt_b02.png"},           // dance
  {"wuji/WJ_UI_txt_b05.png"},           // give
  {"wuji/WJ_UI_txt_b04.png"},           // endDance
  {"wuji/WJ_UI_obj_01.png"},            // flower
  {"wuji/WJ_UI_obj_07.png"},            // diamond
  {"wuji/WJ_UI_txt_b06.png"},           // startDance
  {"MainLayer/ZHU_UI_txt_a12.png"},     // skip
  {"newguide/ZHU_UI_txt_a12a.png"},     // tutorialDone
  {"MainLayer/ZHU_UI_txt_a17.png"},     // releaseSoul
  {"MainLayer/ZHU_UI_txt_b20.png"},     // clear
  {"MainLayer/ZHU_UI_txt_b33.png"},     // haveALook
  {"setting/ZHZX_ui_txt_c01.png"},      // changePassword
  {"setting/ZHZX_ui_txt_c02.png"},      // bindMail
  {"setting/ZHZX_ui_txt_c03.png"},      // serviceCentre
  {"setting/ZHZX_ui_txt_c04.png"},      // aboutUs
  {"setting/ZHZX_ui_txt_c05.png"},      // accountOk
  {"Army/CJ_ui_txt_b01a.png"},          // guildSend
  {"Army/CJ_ui_txt_b01.png"},           // guildClose
  {"LevelUp/VIP_zman_obj_02.png"},      // vipClaim
  {"LevelUp/VIP_zman_obj_03.png"},      // vipClose
  {"LevelUp/VIP_zman_obj_04.png"},      // vipCharge
  {"LevelUp/VIP_TAN_02.png"},           // vipBuy
  {"taskGuide/RWN_ui_txt_01.png"},      // taskAccept
  {"taskGuide/RWN_ui_txt_02.png"},      // taskGiveUp
  {"taskGuide/RWN_ui_txt_03b.png"},     // taskDetails
  {"taskGuide/RWN_ui_txt_03a.png"},     // pushAccept
  {"taskGuide/RWN_ui_txt_03d.png"},     // nextLine
  {"taskGuide/RWN_ui_txt_03c.png"},     // taskDone
  {"MainLayer/fight_again.png"},        // fightAgain
  {"MainLayer/take_prize.png"},         // takePrize
}};
// clang-format on

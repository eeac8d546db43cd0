// The kinds and captions of the standard buttons.
#pragma once

#include <array>

struct ButtonKind {  // an empty name: no picture of its own
  const char* normal = "";
  const char* pressed = "";
  const char* disabled = "";
  bool mirrored = false;  // the normal and the pressed one
};

struct ButtonCaption {
  const char* picture = "";
  const char* disabled = "";  // on the disabled picture; empty: the same
};

// clang-format off
inline constexpr std::array<ButtonKind, 54> buttonKinds{{
  {},  // 0
  {"SH_UI_03.png", "SH_UI_03a.png", "SH_UI_03b.png"},  // 1
  {"SH_UI_29.png", "SH_UI_29a.png", "SH_UI_27b.png"},  // 2
  {"SH_UI_27.png", "SH_UI_27a.png", "SH_UI_27b.png"},  // 3
  {"SH_UI_26.png", "SH_UI_26a.png", "SH_UI_27b.png"},  // 4
  {"SH_UI_26.png", "SH_UI_26a.png", "SH_UI_27b.png"},  // 5
  {"SH_UI_27b.png", "SH_UI_29.png", "SH_UI_27b.png"},  // 6
  {"SH_UI_27b.png", "SH_UI_27b.png"},  // 7
  {"SH_ZJ_button_06a.png", "SH_ZJ_button_06a.png"},  // 8
  {"SH_UI_24.png", "SH_UI_24a.png"},  // 9
  {"SH_UI_24.png", "SH_UI_24a.png", "", true},  // 10
  {"SH_UI_30.png", "SH_UI_30a.png", "SH_UI_30b.png"},  // 11
  {"SH_UI_31.png", "SH_UI_31a.png", "SH_UI_30b.png"},  // 12
  {"SH_UI_25.png", "SH_UI_25a.png"},  // 13
  {},  // 14
  {"ActivitySystem/HDN_ui_txt_d01.png", "ActivitySystem/HDN_ui_txt_d01a.png"},  // 15
  {"Login/ZHIOS_ui_but_01.png", "Login/ZHIOS_ui_but_01.png"},  // 16
  {"Login/ZHIOS_ui_but_02.png", "Login/ZHIOS_ui_but_02.png"},  // 17
  {"Login/ZHIOS_ui_but_03.png", "Login/ZHIOS_ui_but_03.png"},  // 18
  {"MainLayer/Z_UI_WEN_01a.png", "MainLayer/Z_UI_WEN_01b.png"},  // 19
  {"MainLayer/ZHU_UI_ban_txt02.png", "MainLayer/ZHU_UI_ban_txt02a.png"},  // 20
  {"MainLayer/Z_UI_WEN_01e.png", "MainLayer/Z_UI_WEN_01f.png"},  // 21
  {"MainLayer/ZHU_UI_ban_txt05f.png", "MainLayer/ZHU_UI_ban_txt05g.png"},  // 22
  {"MainLayer/Z_UI_WEN_01i.png", "MainLayer/Z_UI_WEN_01j.png"},  // 23
  {"MainLayer/Z_UI_WEN_01k.png", "MainLayer/Z_UI_WEN_01l.png"},  // 24
  {"MainLayer/Z_UI_WEN_01q.png", "MainLayer/Z_UI_WEN_01r.png"},  // 25
  {"MainLayer/ZHU_UI_ban_txt05b.png", "MainLayer/ZHU_UI_ban_txt05c.png"},  // 26
  {"MainLayer/Z_UI_WEN_01m.png", "MainLayer/Z_UI_WEN_01n.png"},  // 27
  {"Shop/NZX_ui_but_01a.png"},  // 28
  {"Shop/NZX_ui_but_01b.png"},  // 29
  {"Shop/NZX_ui_but_01c.png"},  // 30
  {"Shop/NZX_ui_but_01d.png"},  // 31
  {"war/ZB_UI_ban_03.png", "war/ZB_UI_ban_03a.png"},  // 32
  {"setting/U_UI_BAN_01.png", "setting/U_UI_BAN_02.png", "setting/U_UI_BAN_01a.png"},  // 33
  {"setting/U_UI_BAN_03.png", "setting/U_UI_BAN_04.png"},  // 34
  {"setting/U_UI_BAN_03.png", "setting/U_UI_BAN_04.png", "", true},  // 35
  {"forging/ZB_ui_obj_01.png", "forging/ZB_ui_obj_01.png"},  // 36
  {"forging/ZB_ui_obj_02.png", "forging/ZB_ui_obj_02.png"},  // 37
  {"forging/ZB_ui_obj_06.png", "forging/ZB_ui_obj_04.png"},  // 38
  {"forging/ZB_ui_obj_04.png", "forging/ZB_ui_obj_05.png"},  // 39
  {"forging/ZB_ui_obj_05.png", "forging/ZB_ui_obj_04.png"},  // 40
  {"loginaward/DL_ui_obj_02.png", "loginaward/DL_ui_obj_02.png"},  // 41
  {"find/X_UI_BG_05_ban03.png", "find/X_UI_BG_05_ban03a.png", "find/X_UI_BG_05_ban03b.png"},  // 42
  {"Shop/JSN_UI_biao_04.png", "Shop/JSN_UI_biao_04a.png"},  // 43
  {"find/X_UI_zmtxt_05a.png", "find/X_UI_zmtxt_05a.png"},  // 44
  {"find/X_UI_zmtxt_05b.png", "find/X_UI_zmtxt_05b.png"},  // 45
  {"find/X_UI_zmtxt_05c.png", "find/X_UI_zmtxt_05c.png"},  // 46
  {"setting/ZHZX_ban_02.png", "setting/ZHZX_ban_02a.png"},  // 47
  {"setting/ZHZX_ban_03.png", "setting/ZHZX_ban_03a.png"},  // 48
  {"setting/ZHZX_obj_01.png", "setting/ZHZX_obj_01a.png"},  // 49
  {"setting/ZHZX_obj_02.png", "setting/ZHZX_obj_02a.png"},  // 50
  {"LevelUp/VIP_TAN_01.png", "LevelUp/VIP_TAN_01a.png"},  // 51
  {"LevelUp/VIP_zman_an01.png", "LevelUp/VIP_zman_an01a.png"},  // 52
  {"LevelUp/VIP_zman_an02.png", "LevelUp/VIP_zman_an02a.png"},  // 53
}};

inline constexpr std::array<ButtonCaption, 236> buttonCaptions{{
  {},                                   // 0
  {"MainLayer/ZHU_UI_txt_b02.png"},     // 1 确定
  {"MainLayer/ZHU_UI_txt_a01.png"},     // 2 返回
  {"MainLayer/ZHU_UI_txt_b03.png"},     // 3 取消
  {"MainLayer/ZHU_UI_txt_b08.png"},     // 4 关闭
  {"MainLayer/ZHU_UI_txt_a10.png"},     // 5 查看
  {"MainLayer/ZHU_UI_txt_a07b.png"},    // 6 继续
  {"MainLayer/ZHU_UI_txt_b30.png"},     // 7 充值
  {"MainLayer/ZHU_UI_txt_a08a.png"},    // 8 战魂
  {"MainLayer/ZHU_UI_txt_a07j.png"},    // 9 上阵
  {"MainLayer/ZHU_UI_txt_a07k.png"},    // 10 下阵
  {},                                   // 11
  {"MainLayer/Z_UI_txt_08.png"},        // 12 确定
  {"MainLayer/Z_UI_WEN_01d.png"},       // 13 武将
  {"MainLayer/Z_UI_WEN_01e.png"},       // 14 商城
  {"MainLayer/Z_UI_WEN_01f.png"},       // 15 商城
  {"MainLayer/Z_UI_WEN_01a.png"},       // 16 征战
  {"MainLayer/Z_UI_WEN_01b.png"},       // 17 征战
  {"CardStrenglen/Q_UI_txt_04b.png"},   // 18 购买
  {"MainLayer/Z_UI_WEN_02.png"},        // 19 前往
  {"MainLayer/ZHU_UI_txt_b02.png"},     // 20 确定
  {"MainLayer/ZHU_UI_txt_a01.png"},     // 21 返回
  {"MainLayer/ZHU_UI_txt_b08.png"},     // 22 关闭
  {"MainLayer/ZHU_UI_txt_b03.png"},     // 23 取消
  {"MainLayer/ZHU_UI_txt_a14.png"},     // 24 换阵型
  {"MainLayer/ZHU_UI_txt_a16.png"},     // 25 重播
  {"MainLayer/ZHU_UI_txt_b16.png"},     // 26 出战
  {"MainLayer/ZHU_UI_txt_a03.png"},     // 27 使用
  {"MainLayer/ZHU_UI_txt_a04.png"},     // 28 进阶
  {"MainLayer/ZHU_UI_txt_b01.png"},     // 29 兑换
  {"MainLayer/ZHU_UI_txt_b04.png"},     // 30 反击
  {"MainLayer/ZHU_UI_txt_b05.png"},     // 31 阵容
  {"Card/C_UI_obj_12.png"},             // 32 扩充
  {"Card/JY_UI_TXT_04.png"},            // 33 返回
  {"Card/QHS_ui_txt_b01.png"},          // 34 快速购买
  {"Card/JY_UI_TXT_04b.png"},           // 35 出售
  {"forging/ZB_ui_txt_04.png"},         // 36 锻造
  {"forging/JY_UI_TXT_09c.png"},        // 37 锻造
  {"forging/ZB_ui_txt_10.png"},         // 38 重铸
  {"forging/ZB_ui_txt_12.png"},         // 39 保留
  {"forging/ZB_ui_txt_11.png"},         // 40 取消
  {"MainLayer/ZHU_UI_txt_a01a.png"},    // 41 激活
  {"MainLayer/ZHU_UI_txt_b13.png"},     // 42 返回
  {"CardStrenglen/SX_UI_txt_05.png"},   // 43 筛选
  {"Card/JY_UI_TXT_05.png"},            // 44 全选
  {"CardStrenglen/Q_UI_txt_06.png"},    // 45 领取
  {"MainLayer/ZHU_UI_txt_a11.png"},     // 46 升星预览
  {"Pattern/BAO_txt_02.png"},           // 47 免战
  {"Pattern/BAO_txt_02b.png"},          // 48 免战中
  {"Pattern/BAO_txt_02a.png"},          // 49 换一批
  {"MainLayer/ZHU_UI_txt_b14.png"},     // 50 抢夺
  {"Pattern/BAO_txt_05.png"},           // 51 抢夺
  {"MainLayer/ZHU_UI_txt_b15a.png"},    // 52 合成
  {"Pattern/BAO_txt_05a.png"},          // 53 再抢一次
  {"MainLayer/ZHU_UI_txt_b22.png"},     // 54 选择
  {"MainLayer/ZHU_UI_txt_a13.png"},     // 55 我的阵容
  {"MainLayer/ZHU_UI_txt_a07h.png"},    // 56 更换
  {"MainLayer/ZHU_UI_txt_a07d.png"},    // 57 卸下
  {"MainLayer/ZHU_UI_txt_a07d.png"},    // 58 卸下
  {"MainLayer/ZHU_UI_txt_a02.png"},     // 59 强化
  {"MainLayer/ZHU_UI_txt_a07c.png"},    // 60 重铸
  {"MainLayer/ZHU_UI_txt_a05.png"},     // 61 升星
  {"Team/ZR_ui_txt_a01.png"},           // 62 第一阵
  {"Team/ZR_ui_txt_a03.png"},           // 63 第二阵
  {"Team/ZR_ui_txt_a02.png"},           // 64 第三阵
  {"Team/ZR_ui_txt_a04.png"},           // 65 第四阵
  {"MainLayer/ZHU_UI_txt_b32.png"},     // 66 以后再说
  {"Team/ZR_ui_txt_b03c.png"},          // 67 切换阵型
  {"Team/ZR_ui_txt_b03a.png"},          // 68 卸下
  {"Team/ZR_ui_txt_b03b.png"},          // 69 装备
  {"Team/ZR_ui_txt_b01.png"},           // 70 强化
  {"Team/ZR_ui_txt_b02.png"},           // 71 更换武将
  {"Team/B_UI_txt_09.png"},             // 72 激活
  {"Login/Z_UI_txt_09.png"},            // 73 登录
  {"Login/Z_UI_txt_10.png"},            // 74 注册
  {"Login/ZHIOS_ui_txt_c03.png"},       // 75 立即注册
  {"Login/ZHIOS_ui_txt_c03.png"},       // 76 立即注册
  {"Login/ZHIOS_ui_txt_c02.png"},       // 77 登录
  {"Login/ZHIOS_ui_txt_c01.png"},       // 78 注册
  {"Login/ZHIOS_ui_txt_c01.png"},       // 79 注册
  {"Login/Z_UI_txt_01.png"},            // 80 进入游戏
  {"Login/Z_UI_txt_03.png"},            // 81 返回
  {"Login/ZHIOS_ui_txt_c04.png"},       // 82 找回密码
  {"Login/ZHIOS_ui_txt_c06.png"},       // 83 确定
  {"Login/ZHIOS_ui_txt_c05.png"},       // 84 返回
  {"MainLayer/ZHU_UI_txt_b09.png"},     // 85 购买
  {"MainLayer/ZHU_UI_txt_b12.png"},     // 86 使用
  {"MainLayer/ZHU_UI_txt_a03.png"},     // 87 使用
  {"MainLayer/ZHU_UI_txt_a18.png"},     // 88 补充
  {"task/B_UI_WEN_02.png"},             // 89 前进
  {"MainLayer/ZHU_UI_txt_a06.png"},     // 90 前进
  {"task/B_UI_WEN_03.png"},             // 91 战斗
  {"task/B_UI_WEN_04.png"},             // 92 扫荡
  {"MainLayer/ZHU_UI_txt_b32.png"},     // 93 以后再说
  {"MainLayer/ZHU_UI_txt_a15.png"},     // 94 再战一次
  {"MainLayer/ZHU_UI_txt_b33.png"},     // 95 去看看
  {"MainLayer/ZHU_UI_txt_b34.png"},     // 96 知道了
  {"MainLayer/ZHU_UI_txt_b31.png"},     // 97 知道了
  {"war/ZBN_UI_txt02.png"},             // 98 换一批
  {"setting/U_UI_txt_05.png"},          // 99 更多游戏
  {"setting/U_UI_txt_01.png"},          // 100 音乐
  {"setting/U_UI_txt_02.png"},          // 101 音效
  {"setting/U_UI_txt_03.png"},          // 102 退出登录
  {"setting/U_UI_txt_04.png"},          // 103 推送设置
  {"setting/U_UI_txt_06.png"},          // 104 问题反馈
  {"setting/U_UI_txt_14a.png"},         // 105 兑换礼包
  {"setting/U_UI_txt_07.png"},          // 106 账号管理
  {"setting/U_UI_txt_14c.png"},         // 107 领取
  {"setting/U_UI_txt_14d.png"},         // 108 兑换
  {"loginaward/DL_ui_txt_01.png"},      // 109 领取
  {"MainLayer/ZHU_UI_txt_b21.png"},     // 110 扩充
  {"task/B_UI_WEN_07.png"},             // 111 打开
  {"setting/U_UI_BAN_05a.png"},         // 112 游戏帮助
  {"setting/U_UI_BAN_04a.png"},         // 113 声音设置
  {"setting/U_UI_txt_08.png"},          // 114 联系客服
  {"setting/U_UI_txt_13.png"},          // 115 贴吧讨论
  {"setting/U_UI_txt_13a.png"},         // 116 新手教学
  {"find/X_UI_txt_07.png"},             // 117 膜拜
  {"find/X_UI_txt_09.png"},             // 118 解甲归田
  {"chat/ZJ_UI_txt_01.png"},            // 119 返回
  {"chat/ZJ_UI_txt_02.png"},            // 120 世界
  {"chat/ZJ_UI_txt_03.png"},            // 121 军团
  {"chat/ZJ_UI_txt_04.png"},            // 122 发送
  {"Card/JY_UI_TXT_11a.png"},           // 123 解甲
  {"MainLayer/ZHU_UI_txt_a10.png"},     // 124 查看
  {"MainLayer/ZHU_UI_txt_a02.png"},     // 125 强化
  {"find/X_UI_txt_18.png"},             // 126 战斗
  {"find/X_UI_txt_18b.png"},            // 127 迎战
  {"find/X_UI_txt_18a.png"},            // 128 自动战斗
  {"find/X_UI_txt_19.png"},             // 129 收兵领奖
  {"find/X_UI_txt_17.png"},             // 130 出征
  {"MainLayer/ZHU_UI_txt_b19.png"},     // 131 升级
  {"MainLayer/ZHU_UI_txt_a08.png"},     // 132 重置
  {"task/FB_UI_TXT_06.png"},            // 133 打开
  {"MainLayer/ZHU_UI_txt_c01.png"},     // 134 换阵容
  {"MainLayer/ZHU_UI_txt_b05.png"},     // 135 阵容
  {"MainLayer/ZHU_UI_txt_b04.png"},     // 136 反击
  {"MainLayer/ZHU_UI_txt_b06.png"},     // 137 挑战
  {"Pattern/BAO_txt_14.png"},           // 138 确定
  {"Pattern/BAO_txt_15.png"},           // 139 取消
  {"Pattern/BAO_txt_06d.png"},          // 140 购买
  {"Pattern/BAO_txt_06e.png"},          // 141 返回
  {"Pattern/BAO_txt_16.png"},           // 142 取消免战
  {"find/X_UI_txt_23a.png"},            // 143 购买
  {"match/BW_ui_txt_04.png"},           // 144 战果
  {"match/BW_ui_txt_05.png"},           // 145 规则
  {"match/BW_ui_txt_01.png"},           // 146 退出
  {"match/BW_ui_txt_03.png"},           // 147 返回
  {"match/BW_ui_txt_02.png"},           // 148 刷新
  {"match/BW_ui_txt_10.png"},           // 149 阵容
  {"loginaward/DL_ui_txt_01.png", "loginaward/DL_ui_txt_02.png"},  // 150 领取
  {"loginaward/DL_ui_txt_03.png"},      // 151 补签
  {"notice/GG_UI_TXT_01.png"},          // 152 关闭
  {"notice/GG_UI_OBJ_02a.png", "notice/GG_UI_OBJ_02.png"},  // 153 去看看
  {"MainLayer/ZHU_UI_txt_a02.png"},     // 154 强化
  {"MainLayer/ZHU_UI_txt_a04.png"},     // 155 进阶
  {"setting/U_UI_txt_10.png"},          // 156 玩家社区
  {"setting/U_UI_txt_09.png"},          // 157 玩家论坛
  {"ActivitySystem/HD_ui_txt_02.png"},  // 158 领取
  {"ActivitySystem/HD_ui_txt_01.png"},  // 159 立即前往
  {"MainLayer/ZHU_UI_txt_b05.png"},     // 160 阵容
  {"MainLayer/ZHU_UI_txt_b07.png"},     // 161 领取
  {"ActivitySystem/HD_ui_txt_05a.png"},  // 162 已领取
  {"MainLayer/ZHU_UI_txt_a07l.png"},    // 163 招贤
  {"MainLayer/ZHU_UI_txt_a02.png"},     // 164 强化
  {"MainLayer/ZHU_UI_txt_a07f.png"},    // 165 换装备
  {"Army/NCJ_txt_01.png"},              // 166 天下军团
  {"Army/CJ_ui_txt_a03.png"},           // 167 创建
  {"Army/CJ_ui_txt_a01.png"},           // 168 搜索
  {"Army/CJ_ui_txt_b04.png"},           // 169 换一批
  {"Army/CJ_ui_txt_a02.png"},           // 170 申请
  {"Army/CJ_ui_txt_b03.png"},           // 171 加入军团
  {"Army/NWG_ui_txt_01.png"},           // 172 军团管理
  {"Army/NWG_ui_txt_02.png"},           // 173 捐献
  {"Army/NWG_ui_txt_03.png"},           // 174 升级
  {"Army/JTZ_ui_TXTB_01.png"},          // 175 报名队列
  {"Army/JTZ_ui_TXTB_02.png"},          // 176 宣战
  {"Army/JTZ_ui_TXTB_03.png"},          // 177 报名
  {"Army/JTZ_ui_TXTB_04.png"},          // 178 放弃城池
  {"Army/JTZ_ui_TXTB_05.png"},          // 179 编辑
  {"Army/JTZ_ui_TXTB_06.png"},          // 180 保存
  {"Army/JTZ_ui_TXTB_07.png"},          // 181 派遣
  {"Army/JYT_ui_txtc_01.png"},          // 182 编辑
  {"Army/JYT_ui_txtc_12.png"},          // 183 清空
  {"Army/JYT_ui_txtc_13.png"},          // 184 取消
  {"Army/JYT_ui_txtc_02.png"},          // 185 保存
  {"Army/JYT_ui_txtc_03.png"},          // 186 拒绝
  {"Army/JYT_ui_txtc_04.png"},          // 187 同意
  {"Army/JYT_ui_txtc_05.png"},          // 188 开除
  {"Army/JYT_ui_txtc_06.png"},          // 189 免职
  {"Army/JYT_ui_txtc_07.png"},          // 190 禅让
  {"Army/JYT_ui_txtc_09.png"},          // 191 任命
  {"Army/JYT_ui_txtc_08.png"},          // 192 开除
  {"Army/JYT_ui_txtc_10.png"},          // 193 免职
  {"Army/JYT_ui_txtc_11.png"},          // 194 分配
  {"Army/JYT_ui_txtc_14.png"},          // 195 解散军团
  {"Army/JYT_ui_txtc_15.png"},          // 196 退出军团
  {"find/X_UI_txt_33a.png"},            // 197 放飞
  {"find/X_UI_txt_33d.png"},            // 198 再放一盏
  {"find/X_UI_txt_33c.png"},            // 199 高飞
  {"find/X_UI_txt_33b.png"},            // 200 收获
  {"find/X_UI_zmtxt_03.png"},           // 201 射箭
  {"find/X_UI_zmtxt_03a.png"},          // 202 选择
  {"Card/JY_UI_TXT_04d.png"},           // 203 批量出售
  {"MainLayer/ZHU_UI_txt_a07.png"},     // 204 扫荡
  {"ActivitySystem/HDN_ui_txt_b01.png"},  // 205 聚财
  {"wuji/WJ_UI_txt_b01.png"},           // 206 邀请
  {"wuji/WJ_UI_txt_b03.png"},           // 207 赏赐
  {"wuji/WJ_UI_txt_b02.png"},           // 208 起舞
  {"wuji/WJ_UI_txt_b05.png"},           // 209 赠送
  {"wuji/WJ_UI_txt_b04.png"},           // 210 结束
  {"wuji/WJ_UI_obj_01.png"},            // 211
  {"wuji/WJ_UI_obj_07.png"},            // 212
  {"wuji/WJ_UI_txt_b06.png"},           // 213 开始
  {"MainLayer/ZHU_UI_txt_a12.png"},     // 214 跳过
  {"newguide/ZHU_UI_txt_a12a.png"},     // 215 完成
  {"MainLayer/ZHU_UI_txt_a17.png"},     // 216 解除附身
  {"MainLayer/ZHU_UI_txt_b20.png"},     // 217 清除
  {"MainLayer/ZHU_UI_txt_b33.png"},     // 218 去看看
  {"setting/ZHZX_ui_txt_c01.png"},      // 219 修改密码
  {"setting/ZHZX_ui_txt_c02.png"},      // 220 绑定邮箱
  {"setting/ZHZX_ui_txt_c03.png"},      // 221 客服中心
  {"setting/ZHZX_ui_txt_c04.png"},      // 222 关于我们
  {"setting/ZHZX_ui_txt_c05.png"},      // 223 确定
  {"Army/CJ_ui_txt_b01a.png"},          // 224 发送
  {"Army/CJ_ui_txt_b01.png"},           // 225 关闭
  {"LevelUp/VIP_zman_obj_02.png"},      // 226 领取
  {"LevelUp/VIP_zman_obj_03.png"},      // 227 关闭
  {"LevelUp/VIP_zman_obj_04.png"},      // 228 充值
  {"LevelUp/VIP_TAN_02.png"},           // 229 购买
  {"taskGuide/RWN_ui_txt_01.png"},      // 230 接受
  {"taskGuide/RWN_ui_txt_02.png"},      // 231 放弃
  {"taskGuide/RWN_ui_txt_03b.png"},     // 232 详情
  {"taskGuide/RWN_ui_txt_03a.png"},     // 233 接受
  {"taskGuide/RWN_ui_txt_03d.png"},     // 234 下一句
  {"taskGuide/RWN_ui_txt_03c.png"},     // 235 完成
}};
// clang-format on

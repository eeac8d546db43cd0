// The guild's numbered things. Those that the server sends may also have values that aren't listed.
#pragma once

enum class ArmyBuilding { hall = 1, armory, war, council, affairs };
enum class ArmyInput { notice = 1, manifesto, fee, guildName, search, application };  // what the player types

enum GuildPost { plainMember = 0, deputyCommander = 5, guildCommander = 6 };
enum PostOperation { handOver = 1, appoint, expel, revokePost, approveApplicant, refuseApplicant };
enum HallTab { membersTab = 1, textsTab, postsTab, dissolveTab, quitTab };
enum PostsTab { approvalsTab = 31, appointmentsTab, feesTab };

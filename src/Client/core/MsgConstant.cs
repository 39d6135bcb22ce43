/*
 * Gives notifications the numbers by which a sender and a receiver find each other: both sides
 * name the same constant, and only its value is compared. The values rise from top to bottom, and
 * a new group usually starts in a new hundred, so 1204 / 100 = 12 leads to the ids for death and
 * targets. Some numbers have two names, and there the number alone does not tell which one was
 * meant. The compiler copies a const into the code that uses it, so after a change every assembly
 * that uses it must be built again.
 */
namespace Qinglan;

/// <summary>Ids of the notifications that the gate carries, grouped by feature.</summary>
/// <remarks>More than a hundred of them serve only scripts: some are sent although no mediator receives them, such as
/// <see cref="MSG_ROLE_SHOWPEOPLEINFO"/>, and others have a mediator but are never sent. Before you use one, check that it has both a sender and a
/// receiver.</remarks>
static class MsgConstant
{
    // general
    public const int MSG_CLOSE_UI = 1;
    /// <summary>
    /// Two other names look much like this one: MSG_DIALOG_SURE is 1401 and MSG_DEMON_DIALOG_SURE
    /// is 809. The values differ, so a receiver that waits for 2 does not react to either of them.
    /// </summary>
    public const int MSG_SURE_DIALOG = 2;
    /// <summary>
    /// The values 3 to 5 have no name in this class. Before you give one of them to something new,
    /// search the scripts for the bare number too, since a search for a constant would not find it
    /// there.
    /// </summary>
    public const int MSG_INIT_POWER_ENGERY = 6;

    // wings
    public const int MSG_OPEN_WING = 101;
    public const int MSG_WING_INIT = 102;
    public const int MSG_WING_CULTURE = 103;
    /// <summary>
    /// The automatic form follows the plain one: 103 and 104 for culture, 105 and 106 for
    /// evolution. Stopping has a single id, MSG_WING_STOP_AUTO with 115, whose name does not say
    /// which of the two ends.
    /// </summary>
    public const int MSG_WING_AUTO_CULTURE = 104;
    public const int MSG_WING_EVOLUTION = 105;
    public const int MSG_WING_AUTO_EVOLUTION = 106;
    public const int MSG_SHOW_CULTURE = 107;
    public const int MSG_SHOW_EVOLUTION = 108;
    public const int MSG_WING_UPDATE_EXP = 109;
    /// <summary>
    /// The value 110 has no name, so 101 to 125 covers 25 numbers but only 24 ids. Code that walks
    /// through the range must allow for the hole.
    /// </summary>
    public const int MSG_WING_UPDATE_LUCK = 111;
    public const int MSG_WING_UPDATE_MODEL_LADDER = 112;
    public const int MSG_WING_SHOW_EFFECT = 113;
    public const int MSG_WING_NOT_ENOUGH_MSG = 114;
    public const int MSG_WING_STOP_AUTO = 115;
    /// <summary>
    /// NEXT and PREV are neighbours, 116 and 117, but the third drag id, MSG_WING_DRAG_NORMAL, is
    /// 125. A test for drags by range, such as 116 to 118, would miss it and catch
    /// MSG_WING_SET_CAMERA instead.
    /// </summary>
    public const int MSG_WING_DRAG_NEXT = 116;
    public const int MSG_WING_DRAG_PREV = 117;
    public const int MSG_WING_SET_CAMERA = 118;
    public const int MSG_WING_SHOW_TIME = 119;
    public const int MSG_WING_SHOW_RETURN = 120;
    public const int MSG_WING_SHOW_SUCCESS = 121;
    public const int MSG_WING_UPDATE_SELECT = 122;
    public const int MSG_WING_UPDATE_LIMITELEVEL = 123;
    public const int MSG_WING_CHANGEBTNCOLOR = 124;
    public const int MSG_WING_DRAG_NORMAL = 125;

    // arena
    public const int MSG_OPEN_ARENA = 201;
    public const int MSG_OPEN_HERO_BOARD = 202;
    public const int MSG_ARENA_CHALLENGE = 203;
    public const int MSG_ARENA_CLEAR_CD = 204;
    public const int MSG_ARENA_BUY_NUM = 205;
    public const int MSG_ARENA_COUNT_DOWN = 206;
    public const int MSG_ARENA_SET_CHALLENGE_NUM = 207;
    public const int MSG_ARENA_RESULT_INFO = 208;
    /// <summary>
    /// Belongs by name to MSG_ARENA_COUNT_DOWN, 206, though two other ids lie between them. When
    /// you change how one is sent, look at the receivers of both.
    /// </summary>
    public const int MSG_ARENA_COUNT_DOWN_OVER = 209;
    public const int MSG_ARENA_OPEN_AWARD = 210;
    public const int MSG_ARENA_SEND_RECEIVE_AWARD = 211;
    public const int MSG_ARENA_AWARD_BTN = 212;
    /// <summary>
    /// Ends an unbroken run from 201 to 213. More arena ids stand in the fight overlay group, 906,
    /// 907 and 912, so a range test on the two hundreds does not cover the whole feature.
    /// </summary>
    public const int MSG_ARENA_AWARD_REFRESH = 213;

    // honour shop
    public const int MSG_OPEN_HONOR_SHOP = 301;
    public const int MSG_HONOR_CLOSE = 302;
    /// <summary>
    /// Four ids follow each other from here, 303 to 306. Subtracting 303 gives 0 for equipment up
    /// to 3 for other things, so look for such arithmetic before you put a new value between them.
    /// </summary>
    public const int MSG_HONOR_EQUIP = 303;
    public const int MSG_HONOR_TOOL = 304;
    public const int MSG_HONOR_DIAMOND = 305;
    public const int MSG_HONOR_OTHER = 306;
    public const int MSG_HONOR_BUY = 307;
    public const int MSG_HONOR_CHANGE = 308;

    // map information, sweeps and story maps
    public const int MSG_OPEN_SMALL_MAP_INFO = 401;
    public const int MSG_OPEN_SWEEP = 402;
    public const int MSG_SWEEP_ADD_NUM = 403;
    public const int MSG_SWEEP_SUBSTRACT_NUM = 404;
    public const int MSG_SWEEP_START = 405;
    public const int MSG_SWEEP_STOP = 406;
    public const int MSG_SWEEP_ACCELERATE = 407;
    /// <summary>
    /// Stands among the sweep ids, while the names that begin with MSG_RAID start at 1501. Search
    /// by name and not by hundred when you look for everything about raids.
    /// </summary>
    public const int MSG_ENTER_RAID = 408;
    /// <summary>
    /// Not the same as MSG_SWEEP_SHOW_FINAL_RESULT, 411. Both names speak of showing a result, so
    /// check which of the two a receiver expects before you send one.
    /// </summary>
    public const int MSG_SWEEP_SHOW_RESULT = 409;
    public const int MSG_SWEEP_MAX = 410;
    public const int MSG_SWEEP_SHOW_FINAL_RESULT = 411;
    public const int MSG_SWEEP_CAN_START = 412;
    /// <summary>
    /// Set well apart from the run 401 to 412. The next value after that run, 413, has no name
    /// here, and neither has any other up to 443.
    /// </summary>
    public const int MSG_JUQING_MAPID = 444;

    // goblin instance
    public const int MSG_OPEN_GOBLIN = 501;
    public const int MSG_GOBLIN_INIT = 502;
    public const int MSG_GOBLIN_UPDATE_ENTER_TIMES = 503;
    /// <summary>
    /// The id for going in has the same last two digits as the one before it has minus one, 504
    /// after 503, yet the names differ only in part: 503 updates the number of entries and 504
    /// enters. Mixing them up compiles without a warning, as both are plain ints.
    /// </summary>
    public const int MSG_ENTER_GOBLIN = 504;
    public const int MSG_GOBLIN_CAN_BUY_NUM = 505;
    public const int MSG_GOBLIN_BUY_PRICE = 506;
    /// <summary>
    /// The counterpart of MSG_GOBLIN_BUY_PRICE, 506. Its name starts with MSG_CLEAR_GOBLIN, so a
    /// search for names that begin with MSG_GOBLIN does not show it.
    /// </summary>
    public const int MSG_CLEAR_GOBLIN_BUY_PRICE = 507;
    public const int MSG_GOBLIN_BUY_TIMES = 508;

    // skills, talents, inner arts and life skills
    public const int MSG_SKILL_ASK_TALENTDATA = 601;
    public const int MSG_SKILL_INITIAL_TALENTTABLE = 602;
    public const int MSG_SKILL_LEVEL_TALENT = 603;
    public const int MSG_SKILL_ASK_SKILL_LIST = 604;
    /// <summary>
    /// Lists come in pairs of asking and filling: 601 asks for the talent data and 602 fills its
    /// table, 604 asks for the skill list and 605 fills it. By their names, the first of a pair is
    /// the request and the second carries what came of it.
    /// </summary>
    public const int MSG_SKILL_INITIAL_SKILL_LIST = 605;
    public const int MSG_SKILL_LEVEL_SKILL = 606;
    public const int MSG_SKILL_TABLE_SWITCHING = 607;
    public const int MSG_SKILL_GET_DATA = 608;
    public const int MSG_SKILL_UI_LOAD = 609;
    /// <summary>
    /// The completed ids are in the same order as nothing above: levelling a talent is 603 and its
    /// completion 611, while levelling a skill is 606 and its completion 610. No fixed distance
    /// leads from one to the other, 8 in the first case and 4 in the second.
    /// </summary>
    public const int MSG_SKILL_LEVEL_SKILL_COMPLATE = 610;
    public const int MSG_SKILL_LEVEL_TALENT_COMPLATE = 611;
    public const int MSG_SKILL_UNLOCK_SKILL = 612;
    public const int MSG_SKILL_ERROE_MSG = 613;
    public const int MSG_SKILL_CALLBACK_DISPLAY_INFO = 614;
    public const int MSG_SKILL_EFFECT_INFO = 615;
    public const int MSG_SKILL_EFFECT_TALENTINFO = 616;
    public const int MSG_SKILL_SELECT_ITEM = 617;
    /// <summary>
    /// This id and the next have no MSG_ in front, so a search for that prefix passes over 618 and
    /// 619. Their names are also close to MSG_SKILL_TABLE_SWITCHING, 607, and
    /// MSG_SKILL_SELECT_TABLE, 620, which are separate notifications.
    /// </summary>
    public const int SKILLSET_TABLE_SWITCH = 618;
    public const int SKILL_SET_INFO_SWITCH = 619;
    public const int MSG_SKILL_SELECT_TABLE = 620;
    public const int MSG_CITTA_SELECT_TABLE = 621;
    /// <summary>
    /// The values 622 to 629 are not used, so the citta ids are split: 621 for choosing a table,
    /// 630 to 633 here, and 641 for the effect. A range test from 630 to 633 would leave out two of
    /// the six.
    /// </summary>
    public const int MSG_CITTA_SLENDER_ONE = 630;
    public const int MSG_CITTA_SLENDER_TEN = 631;
    public const int MSG_CITTA_SLENDER_USEITEM = 632;
    public const int MSG_CITTA_UPDATE_DATA = 633;
    public const int MSG_SET_SKILL = 634;
    public const int MSG_SELECT_SHENGHUO_SKILL = 635;
    public const int MSG_SELECT_SHENGHUO_SKILL_UP_LEVEL = 636;
    public const int MSG_UPDATE_CONTRI_GOLD = 637;
    public const int MSG_UPDATE_SHENGHUO_HUOLI = 638;
    public const int MSG_MAKE_ITEMS = 639;
    /// <summary>
    /// The name is spelled UPDETE. Scripts and code have to use it exactly so, and a search for
    /// UPDATE finds its neighbours but not this one.
    /// </summary>
    public const int MSG_UPDETE_SKILLPOINT = 640;
    public const int MSG_SHOW_CITTA_EFFECT = 641;
    public const int MSG_OPEN_WINDOW_AMBIT = 642;
    /// <summary>
    /// Leaves 643 to 650 unnamed. MSG_SET_SKILL, 634, has nearly the same words in another order
    /// and is a different id.
    /// </summary>
    public const int MSG_SKILL_SETTING = 651;

    // dungeons and dungeon teams
    public const int MSG_OPEN_DUNGEON = 701;
    public const int MSG_DUNGEON_INIT = 702;
    public const int MSG_UPDATE_DUNGEON = 703;
    public const int MSG_DUNGEON_NEXT = 704;
    public const int MSG_DUNGEON_PREV = 705;
    public const int MSG_UPDATE_TEAM_LIST = 706;
    /// <summary>
    /// Ids with TEAM in the name stand in three places: 706 to 711 and 719 for dungeon teams,
    /// others from 5020 on, and more from 5142 on. MSG_CREATE_TEAM does not mention dungeons, so
    /// its value is the only hint in the code that it belongs here.
    /// </summary>
    public const int MSG_CREATE_TEAM = 707;
    public const int MSG_JOIN_TEAM = 708;
    public const int MSG_QUICK_JOIN = 709;
    public const int MSG_START_DUNGEON = 710;
    public const int MSG_LEAVE_TEAM = 711;
    public const int MSG_OPEN_DUNGEONINFO = 712;
    public const int MSG_UPDATE_DUNGEON_PEOPLE_LIST = 713;
    /// <summary>
    /// The name says nothing of dungeons, and two others are close to it:
    /// MSG_SHOW_MEDICINE_CD_TIME, 7009, and MSG_SHOW_SKILL_CD_TIME, 7015. Only the group shows that
    /// 714 is about dungeons.
    /// </summary>
    public const int MSG_SHOW_CD = 714;
    public const int MSG_OPEN_DUNGEONDEAD = 715;
    public const int MSG_DUNGEON_FAIL = 716;
    public const int MSG_DUNGEON_BUY_REVIVE = 717;
    public const int MSG_DUNGEONDEAD_ERROR = 718;
    public const int MSG_CLOSE_TEAM = 719;
    public const int MSG_DUNGEON_MAIN_PLAYER_DROP = 720;
    public const int MSG_SELECT_DUNGEON = 721;
    /// <summary>
    /// Has a place in the dungeon group although its name speaks of a guild. It follows the pattern
    /// of MSG_OPEN_DUNGEONDEAD, 715, and not that of the guild ids, which start at 4100.
    /// </summary>
    public const int MSG_OPEN_GUILDDEAD = 722;

    // demon tower
    public const int MSG_DEMON_DISPLAY_ITEMLIST = 801;
    public const int MSG_DEMON_RECEIVE_ITEM = 802;
    public const int MSG_DEMON_DISPLAY_CUR_RANK = 803;
    /// <summary>
    /// Three ids display a ranking: 803 the current one, 804 this one and 811 the one of the day.
    /// Their names differ in a single word, so compare the values when a wrong list appears.
    /// </summary>
    public const int MSG_DEMON_DISPLAY_RANK = 804;
    public const int MSG_DEMON_RERUSH_CUR_RANK_UI = 805;
    public const int MSG_DEMON_RECEIVE_AWARD = 806;
    public const int MSG_DEMON_ENTER_TOWER = 807;
    public const int MSG_DEMON_ENTER_HISTORY_AWARD = 808;
    public const int MSG_DEMON_DIALOG_SURE = 809;
    /// <summary>
    /// Although it names the initial data, it is 810 and not the first of the group. The values
    /// give no order in which notifications have to be sent.
    /// </summary>
    public const int MSG_DEMON_INITIAL_DATA = 810;
    public const int MSG_DEMON_DISPLAY_DAY_RANK = 811;
    public const int MSG_DEMON_REQUEST_YESTERDAY_AWARD = 812;
    public const int MSG_DEMON_DISPLAY_BUY_COUNT = 813;
    public const int MSG_DEMON_DISPLAY_VIP = 814;
    public const int MSG_DEMON_REFRESH_AWARD_STATE = 815;
    /// <summary>
    /// The last of an unbroken run from 801 to 816. One more id for the tower,
    /// MSG_DEMON_ARCE_DISPLAY_PAGE, is 1801 and has a group of its own.
    /// </summary>
    public const int MSG_DEMON_SHOW_GATE = 816;

    // fight overlay (timers, bosses, arena, tower, life tree, guild war)
    public const int MSG_FIGHT_SEND_USE_SKILL = 901;
    public const int MSG_FIGHT_DISPLAY_BOSS_TIPS = 902;
    public const int MSG_FIGHT_DISPLAY_TIME = 903;
    /// <summary>
    /// Stops what MSG_FIGHT_DISPLAY_TIME, 903, shows, to judge by the names. The ids with
    /// SCENE_TIME, 913 and 914, are separate, so stopping with 904 says nothing about them.
    /// </summary>
    public const int MSG_FIGHT_STOP_TIME = 904;
    public const int MSG_FIGHT_WORLD_BOSS_UPDATE_INFO = 905;
    public const int MSG_FIGHT_DISPLAY_ARENA_PLAYER = 906;
    public const int MSG_FIGHT_DISPLAY_ARENA_PLAYER_HEALTH = 907;
    public const int MSG_FIGHT_UPDATE_TOWER_WAVE = 908;
    public const int MSG_FIGHT_UPDATE_LIFE_TREE_HP = 909;
    public const int MSG_FIGHT_SHOW_AWARD_UI_LIFE_TREE = 910;
    public const int MSG_FIGHT_UPDATE_GUILD_WAR_POINT = 911;
    public const int MSG_FIGHT_ARENA_START_FIGHT = 912;
    public const int MSG_FIGHT_SCENE_TIME_SHOW = 913;
    public const int MSG_FIGHT_SCENE_TIME = 914;
    /// <summary>
    /// Comes after a hole from 915 to 917. The points of the guild war are 911 and its flag is 918,
    /// so the two updates are seven apart and are best looked up by name.
    /// </summary>
    public const int MSG_FIGHT_UPDATE_GUILD_WAR_FLAG = 918;

    // awards
    public const int MSG_AWARD_INITIAL_DATA = 1001;
    public const int MSG_AWARD_GO_HOME = 1002;
    public const int MSG_AWARD_DISPALY_INFO = 1003;

    // main HUD
    public const int MSG_MAIN_CHAT_DISPLAY = 1104;
    /// <summary>
    /// The HUD ids begin at 1104; 1101 to 1103 have no name. The list has further holes at 1107,
    /// 1109, 1112, 1114, 1116 to 1118 and 1137.
    /// </summary>
    public const int MSG_MAIN_CHANGE_CHAT_DISPLAY = 1105;
    public const int MSG_MAIN_UPDATE_FAST = 1106;
    public const int MSG_MAIN_UPDATA_TALK = 1108;
    public const int MSG_MAIN_UPDATE_FUNCTION = 1110;
    /// <summary>
    /// The name is spelled MIAN where its neighbours have MAIN, so a search for MSG_MAIN does not
    /// list 1111.
    /// </summary>
    public const int MSG_MIAN_UPDATE_CHANNEL = 1111;
    public const int MSG_MAIN_PUSH_TRIGGER = 1113;
    public const int MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL = 1115;
    public const int MSG_SHOW_OR_HIDE_TARGET = 1119;
    /// <summary>
    /// Not to be confused with MSG_SET_TARGET_INFO, 1149, further down. One name says update and
    /// the other set, and each needs a receiver of its own; MSG_UPDATE_TARGET, 5030, belongs to the
    /// teams.
    /// </summary>
    public const int MSG_UPDATE_TARGET_INFO = 1120;
    public const int MSG_UPDATE_TARGET_HP = 1121;
    public const int MSG_SHOW_OR_HIDE_CHECK = 1122;
    /// <summary>
    /// Hides only. The id before it, 1122, is named for showing or hiding, so there the direction
    /// has to come from what is sent with it, while this one needs no such argument.
    /// </summary>
    public const int MSG_HIDE_CHECK = 1123;
    public const int MSG_UPDATE_SHOW_FUNC_SPRITE = 1124;
    public const int MSG_MAIN_SHOW_DIG_EFFECT = 1125;
    public const int MSG_SHOW_TEAM_OR_TASK = 1126;
    public const int MSG_HIDE_TEAM_CHECK = 1127;
    /// <summary>
    /// Two ids deal with the progress of collecting: 1128 updates it and 1129 shows or hides it. An
    /// update alone does not promise by its name that the bar is visible.
    /// </summary>
    public const int MSG_MAIN_UPDATE_COLLECTION_PROGRESS = 1128;
    public const int MSG_MAIN_SHOW_OR_HIDE_COLLECT_PROGRESS = 1129;
    public const int MSG_MAIN_SHOW_OR_HIDE_CAMERA_ROTATE_OBJECT = 1130;
    public const int MSG_MAIN_SHOW_RIGHT_TOP_FUNC = 1131;
    public const int MSG_MAIN_UPDATE_PKVALUE = 1132;
    /// <summary>
    /// The shortest name in the group, so a plain text search for it also finds
    /// MSG_BUFF_TIPS_SHOW_LIST, 2107. Search for whole words when you look for its uses.
    /// </summary>
    public const int MSG_BUFF = 1133;
    public const int MSG_HIDE_BUFF_PANEL = 1134;
    public const int MSG_MAIN_UPDATE_BAG_FULL_NOTIFY = 1135;
    public const int MSG_MAIN_SHOW_ACTIVE_NOTIFY = 1136;
    public const int MSG_DISPLA_MEDICINE_BUFF = 1138;
    /// <summary>
    /// Named after the fight and the guide but numbered in the HUD group. The fight overlay has 9xx
    /// and the guide 47xx, so neither of those ranges contains it.
    /// </summary>
    public const int MSG_FIGHT_GUIDE_LEAVE_FB = 1139;
    public const int MSG_MAIN_SHOW_EXIT_BUTTON = 1140;
    public const int MSG_MAIN_UPDATE_PET_INFO = 1141;
    public const int MSG_MAIN_HIDE_PET_INFO = 1142;
    public const int MSG_MAIN_INIT = 1143;
    public const int MSG_MAIN_SHOW_EQUIP_NOTIFY = 1144;
    public const int MSG_MAIN_CHAT_SHOW_MORE = 1145;
    public const int MSG_MAIN_CHAT_SHOW_SPEAK = 1146;
    public const int MSG_MAIN_CHAT_SET_SPEAK = 1147;
    public const int MSG_MAIN_CHAT_SHOW_SELECTCHANNEL = 1148;
    public const int MSG_SET_TARGET_INFO = 1149;
    /// <summary>
    /// The chat window has an id for the same act, MSG_TALK_CLICK_URL, 3306. A receiver for links
    /// in both places has to know both numbers.
    /// </summary>
    public const int MSG_MAIN_CLICK_URL = 1150;
    public const int MSG_MAIN_FB_LEFTTIME = 1151;
    /// <summary>
    /// Start and end are neighbours, 1152 and 1153. Another id of this kind,
    /// MSG_BIAN_SHEN_UPDATE_FUNCTION with 7003, writes the word in two parts, so a search for
    /// BIANSHEN does not find it.
    /// </summary>
    public const int MSG_MAIN_BIANSHEN_START = 1152;
    public const int MSG_MAIN_BIANSHEN_END = 1153;
    public const int MSG_MAIN_ANGERVALUE_UPDATE = 1154;
    /// <summary>
    /// The only HUD id without MSG_ in front. Keep that in mind when a tool or a search picks out
    /// constants by their prefix.
    /// </summary>
    public const int CHANGE_BANGPAI_ACTIVE = 1155;
    public const int MSG_MAIN_SHOW_SCOREBOARD = 1156;
    public const int MSG_MAIN_UPDATE_SCOREBOARD = 1157;
    public const int MSG_MAIN_SHOW_GUILDWARUI = 1158;
    public const int MSG_MAIN_SHOW_CURRGUILDNAME = 1159;

    // death, targets and HUD icons
    public const int MSG_DEATH_TO_CITY = 1201;
    public const int MSG_DEATH_REVIVE = 1202;
    public const int MSG_CLOSE_DEATH = 1203;
    public const int MSG_CHANGE_TARGE = 1204;
    public const int MSG_CHANGE_FUNCTION_PANEL = 1205;
    public const int MSG_SHOW_COLLECTION_ICON = 1206;
    public const int MSG_HIDE_POS_ICON = 1207;
    /// <summary>
    /// Showing comes after hiding here, 1208 after 1207, while elsewhere the id for showing is
    /// often the lower one. Do not work out one from the other by adding or subtracting 1.
    /// </summary>
    public const int MSG_SHOW_POS_ICON = 1208;
    /// <summary>
    /// Names with seven-day awards are spread over several groups: this one, MSG_SEVENAWARD_NOTIFY
    /// with 4031, MSG_SIGNIN_SEVEN_DAY_AWARD with 4902 and MSG_SEVEN_REFRESH_AWARD with 8399. A
    /// change to that feature should look at all four.
    /// </summary>
    public const int MSG_SHOW_SEVENAWARD = 1209;
    public const int MSG_SHOW_DELETE_FRIEND = 1210;
    public const int MSG_DELETE_CANSEL = 1211;
    public const int MSG_SHOW_RULE_CONTENT = 1212;
    public const int MSG_MOUNT_NOTIFY = 1213;
    public const int MSG_SHOW_ICON = 1214;
    public const int MSG_QUICK_USE = 1215;
    /// <summary>
    /// Begins with MAG_ and not MSG_, and must be written so. The value, 1216, keeps the order of
    /// the group.
    /// </summary>
    public const int MAG_FUNCTION_REFRESH = 1216;
    public const int MSG_SCENECOUNT = 1217;
    public const int MSG_ADDTIME = 1218;
    public const int MSG_CLOSEOROPEN_MOHUNTA = 1219;
    public const int MSG_CO_MOTASK = 1220;
    public const int MSG_OPEN_LOCKINGPANEL = 1221;

    // role creation
    public const int MSG_CREATEROLE_SETNAME = 1301;
    public const int MSG_CREATEROLE_CREATE = 1302;
    public const int MSG_CREATEROLE_SELECT_CAREER = 1303;
    public const int MSG_CREATEROLE_DISPLAY_NAME = 1304;
    public const int MSG_CREATEROLE_DISPLAY_PLAYER = 1305;
    public const int MSG_CREATEROLE_ROLL_NAME = 1306;
    public const int MSG_CREATEROLE_ERROR = 1307;
    /// <summary>
    /// The value 1308 is left out just before this one. The name starts with MSG_ROLE like the ids
    /// of the role window at 1901, but by value it belongs to role creation.
    /// </summary>
    public const int MSG_ROLE_RECREATE = 1309;
    public const int MSG_CREATEROLE_CALLBACK = 1310;
    public const int MSG_CREATEROLE_CUTSCENE = 1311;
    public const int MSG_CREATEROLE_SELECT_HAIR = 1312;

    // dialogs
    public const int MSG_DIALOG_SURE = 1401;
    /// <summary>
    /// The answer no has an id only here, while yes also exists as MSG_SURE_DIALOG with 2. The
    /// dispatcher has a second way to tell of both answers, OnDialogSure and OnDialogCancel, which
    /// passes the type of the dialog.
    /// </summary>
    public const int MSG_DIALOG_CANCEL = 1402;
    public const int MSG_DIALOG_SHOW = 1403;

    // raids and chapters
    public const int MSG_RAID_OPEN = 1501;
    public const int MSG_RAID_BTN_CLICK_NORMAL = 1502;
    public const int MSG_RAID_BTN_CLICK_HARD = 1503;
    public const int MSG_RAID_BTN_CLICK_MAP = 1504;
    public const int MSG_RAID_BTN_CLICK_ADD_ENERGY = 1505;
    public const int MSG_RAID_BTN_SHOW_PREV = 1506;
    public const int MSG_RAID_BTN_SHOW_NEXT = 1507;
    public const int MSG_RAID_BTN_CLICK_CLOSE = 1508;
    public const int MSG_RAID_BTN_UPDATE_CHAPTER_AWARD = 1509;
    /// <summary>
    /// The one name in this group that starts with MSG_COPY. The award for a chapter is split as
    /// well: 1509 updates it here, and 2801 and 2802 show it and ask for it.
    /// </summary>
    public const int MSG_COPY_SELECT_CHAPTER = 1510;
    public const int MSG_RAID_SHOW_SELECT = 1511;

    // bag and warehouse
    public const int MSG_BAG_SHOWCAREERMODEL = 1601;
    public const int MSG_BAG_SHOWEQUIPDATA = 1602;
    public const int MSG_BAG_DISPLAY_BAG_LIST = 1603;
    public const int MSG_BAG_RUSH_ITEM = 1604;
    public const int MSG_BAG_RUSH_ITEM_LIST = 1605;
    /// <summary>
    /// The value 1606 before it has no name. Selling goes on in the group for item sale, where 2201
    /// to 2206 deal with the amount and the sale itself.
    /// </summary>
    public const int MSG_BAG_SALE = 1607;
    public const int MSG_BAG_HIDECAREERMODEL = 1608;
    /// <summary>
    /// The weapon is 1609 and the armour 1610. The equipment window has the same pair as 2052 and
    /// 2053, so the distance is 443 for both, but the receivers are told apart only by using the
    /// right name.
    /// </summary>
    public const int MSG_BAG_UPDATE_MODEL_WEAPON = 1609;
    public const int MSG_BAG_UPDATE_MODEL_ARMOR = 1610;
    /// <summary>
    /// RUSH appears in three names: 1604 for one item, 1605 for a list and 1611 for the bag. The
    /// last one has its words the other way round, so searching for MSG_BAG_RUSH gives only the
    /// first two.
    /// </summary>
    public const int MSG_RUSH_BAG = 1611;
    public const int MSG_BAG_UPDATE_MEDICINE_CD = 1612;
    public const int MSG_BAG_SHOW_SELECT_EFFECT = 1613;
    public const int MSG_BAG_UPDATE_EQUIP_ITEM = 1614;
    public const int MSG_BAG_EQUIP_CHANGE_BALANCE_SCORE = 1615;
    public const int MSG_BAG_TOGGLE_OPEN_BAG = 1616;
    public const int MSG_BAG_DELETE_ITEM = 1617;
    public const int MSG_BAG_CHANGE_ITEM_NUMBER = 1618;
    public const int MSG_BAG_UPDATE_ITEM_SELECT = 1619;
    public const int MSG_BAG_UPDATE_BAG_RANK_RESULT = 1620;
    public const int MSG_BAG_UPDATE_BAG_RANK_ITEMS = 1621;
    public const int MSG_BAG_SHOWORHIDEDEPOTTIPS = 1622;
    public const int MSG_BAG_LEFTEQUIPMENT = 1623;
    public const int MSG_REFRLESEQUIPMENT = 1624;
    public const int MSG_CLEAREQUIPMENT = 1625;
    /// <summary>
    /// Easily confused with the next name, MSG_CLOSPEBAG, which has one letter more and the value
    /// 1627. Both compile wherever an int is wanted, so a slip of the keyboard goes unnoticed until
    /// nothing reacts.
    /// </summary>
    public const int MSG_CLOSEBAG = 1626;
    public const int MSG_CLOSPEBAG = 1627;
    public const int MSG_CLOSECK = 1628;
    public const int MSG_OPENHSK = 1629;
    public const int MSG_SELECTITEM = 1630;
    /// <summary>
    /// Three ids are about choosing an item in the bag: 1619 updates the choice, 1630 selects and
    /// 1631 is this one. Read the receiver before you replace one with another.
    /// </summary>
    public const int MSG_REFREITEMSELECT = 1631;
    public const int MSG_REFREHSBAITEM = 1632;
    public const int MSG_OPENCANGKUUI = 1633;
    public const int MSG_REFRESH_OUT_BACK_BUTTON = 1634;
    /// <summary>
    /// Belongs by name with the ids from 9230 to 9238, which have FENSHEN in them as well. It
    /// stands here because it has a number of the bag group.
    /// </summary>
    public const int MSG_REFRESH_FENSHEN_EMPORT_INFO = 1635;

    // shop
    public const int MSG_SHOP_SET_BUY_ITEM = 1701;
    public const int MSG_SHOP_DISPLAY_BUY_INFO = 1702;
    public const int MSG_SHOP_DISPLAY_BUY_COUNT = 1703;
    /// <summary>
    /// Setting and displaying are separate: 1701 sets the item and 1702 displays its data, 1704
    /// sets the count and 1703 displays it. The order is turned round in the second pair.
    /// </summary>
    public const int MSG_SHOP_SET_BUY_COUNT = 1704;
    public const int MSG_SHOP_BUY_PANEL_OPTION = 1705;
    public const int MSG_SHOP_INDEX_SWTING = 1706;
    public const int MSG_SHOP_DISPLAY_INDEX = 1707;
    public const int MSG_SHOP_DISPLAY_MONEY = 1708;
    public const int MSG_SHOP_ADD_RMB = 1709;
    public const int MSG_SHOP_LIMIT_COUNT_REFRESH = 1710;
    /// <summary>
    /// Switching by index is 1706 and switching by table 1711. Both are spelled SWTING, and so are
    /// some ids for chat and VIP, so search with that spelling.
    /// </summary>
    public const int MSG_SHOP_TABLE_SWTING = 1711;
    public const int MSG_SHOP_DISPLAY_MAIN_TABEL_CKS = 1712;
    public const int MSG_SHOP_SELECT_CURRENT = 1713;
    public const int MSG_SHOP_PLAYER_MONERY_NUM = 1714;
    public const int MSG_SHOP_SHOW_RIGHT_DENG = 1715;
    public const int MSG_SHOP_SHOW_CHILD_TAITE = 1716;
    public const int MSG_SHOP_SHOW_LIBAO = 1717;
    /// <summary>
    /// From here on many names no longer contain SHOP, such as MSG_ADD_FRIENDS with 1727. Their
    /// values up to 1730 are what ties them to this group.
    /// </summary>
    public const int MSG_SHOW_XIANGOU = 1718;
    public const int MSG_SHOW_SHOPFRIENDS = 1719;
    public const int MSG_CLOSE_SHOPITEM = 1720;
    public const int MSG_DISSURE_BUY = 1721;
    public const int MSG_REFRES_ITEMNUM = 1722;
    public const int MSG_SHOW_ZSFITEMINF = 1723;
    public const int MSG_SHOW_FGITEMINF = 1724;
    public const int MSG_OPEN_HUIKUI = 1725;
    public const int MSG_BTN_BG_ADD = 1726;
    public const int MSG_ADD_FRIENDS = 1727;
    public const int MSG_OPEN_TUIFRI = 1728;
    public const int MSG_OPEN_GIVE_WND = 1729;
    public const int MSG_OPEN_ISORNOT_CHARGE = 1730;

    // end of a climb in the demon tower
    public const int MSG_DEMON_ARCE_DISPLAY_PAGE = 1801;

    // role window
    public const int MSG_ROLE_SHOWCAREERMODEL = 1901;
    /// <summary>
    /// The role window has the pair 1901 and 1902 for showing and hiding the model. The bag has it
    /// as 1601 and 1608, and fashion as 6111 and 6112, so the distance between showing and hiding
    /// is not the same in each group.
    /// </summary>
    public const int MSG_ROLE_HIDECAREERMODEL = 1902;
    public const int MSG_ROLE_SHOWEQUIPDATA = 1903;
    public const int MSG_ROLE_SHOWPEOPLEINFO = 1904;
    public const int MSG_ROLE_SELECT_EFFECT = 1905;

    // mail, furnace, merging, equipment, lucky stones and formulas
    public const int MSG_EMAIL_DISPLAY_EMAIL_INFO = 2001;
    public const int MSG_EMAIL_READ_EMAIL = 2002;
    public const int MSG_EMAIL_RECEIVE = 2003;
    public const int MSG_EMAIL_HIDE_INFO = 2004;
    public const int MSG_EMAIL_CLOSE = 2005;
    public const int MSG_EMAIL_DISPLAY_EMAIL_LIST = 2006;
    public const int MSG_SELECT_INDEX_EMAIL = 2007;
    public const int MSG_SELECT_EMAIL_COUNT = 2008;
    public const int MSG_EMAIL_SWITCH_TAB = 2009;
    /// <summary>
    /// Has the same value, 2010, as MSG_FURNACE_SWING_TABLE. A receiver cannot tell the two apart
    /// by the number, and a switch that lists both names does not compile.
    /// </summary>
    public const int MSG_DISPLAY_ONECANCLEPANEL = 2010;
    public const int MSG_FURNACE_SWING_TABLE = 2010;
    /// <summary>
    /// Shares 2011 with MSG_FURNACE_SWING_MERGE_TABLE. What is sent with the number may have
    /// another form for each name, so look at the senders of both before you change the argument.
    /// </summary>
    public const int MSG_HIDDEN_ONECANCLEPANEL = 2011;
    public const int MSG_FURNACE_SWING_MERGE_TABLE = 2011;
    /// <summary>
    /// Shares 2012 with MSG_FURNACE_DISPLAY_GEM. This is the last of three doubled values in a row,
    /// and from 2013 on the furnace has a number to itself again.
    /// </summary>
    public const int MSG_CANCLE_ALLEMAIL = 2012;
    public const int MSG_FURNACE_DISPLAY_GEM = 2012;
    public const int MSG_FURNACE_DISPLAY_FORMULA = 2013;
    /// <summary>
    /// Merging starts at 2020 after a hole from 2014 on, and formulas start at 2040. Similar acts
    /// do not have the same last digit: selecting by index is 2025 for merging and 2040 for
    /// formulas.
    /// </summary>
    public const int MSG_MERGE_DISPLAY_LIST = 2020;
    public const int MSG_MERGE_SELECT_ITEM = 2021;
    public const int MSG_MERGE_DISPLAY_GEM_INFO = 2022;
    public const int MSG_MERGE_SET_MERGE_COUNT = 2023;
    public const int MSG_MERGE_BUTTON_MERGE = 2024;
    public const int MSG_MERGE_SELECT_INDEX_ITEM = 2025;
    public const int MSG_EQUIP_INIT = 2028;
    public const int MSG_EQUIP_DEC = 2029;
    public const int MSG_EQUIP_COLSE = 2030;
    /// <summary>
    /// Has the value 2031 together with MSG_EQUIP_PART_SELECT. Both names speak of a selection, so
    /// a value passed with the number could be taken for a stone or for a part of the equipment.
    /// </summary>
    public const int MSG_LUCKSTONE_SELECT_STONE = 2031;
    public const int MSG_EQUIP_PART_SELECT = 2031;
    public const int MSG_LUCKSTONE_WINDOW_OPTION = 2032;
    /// <summary>
    /// The name has three letters O in MOOON, while MSG_STAR_TO_MOON_SUCCESS, 2035, has two. Anyone
    /// who searches for one spelling sees only one half of the pair.
    /// </summary>
    public const int MSG_EQUIP_STAR_TO_MOOON = 2033;
    public const int MSG_EQUIP_IS_CAN_SELECT = 2034;
    public const int MSG_STAR_TO_MOON_SUCCESS = 2035;
    public const int MSG_FORMULA_SELECT_INDEX_ITEM = 2040;
    public const int MSG_FORMULA_INITIAL_DATA = 2041;
    public const int MSG_FORMULA_DISPLAY_LIST = 2042;
    public const int MSG_FORMULA_DISPLAY_INFO = 2043;
    public const int MSG_FORMULA_SELECT_LIST_ITEM = 2044;
    public const int MSG_FORMULA_SET_MERGE_COUNT = 2045;
    public const int MSG_FORMULA_MERGE_BUTTON = 2046;
    public const int MSG_EQUIP_SWITCHING_TABLE = 2050;
    /// <summary>
    /// The one name here that starts with MSG_USERINFO. It shows a model, like 1601, 1901 and 6111,
    /// but has no partner in this class for hiding it.
    /// </summary>
    public const int MSG_USERINFO_SHOWCAREERMODEL = 2051;
    public const int MSG_EQUIP_UPDATE_MODEL_WEAPON = 2052;
    public const int MSG_EQUIP_UPDATE_MODEL_ARMOR = 2053;
    public const int MSG_EQUIP_UPDATE_EQUIP_SHOW = 2054;
    /// <summary>
    /// Spelled EQUIO, so it does not turn up among the names that begin with MSG_EQUIP. The one
    /// before it, 2054, updates what is shown and this one an item, by their names.
    /// </summary>
    public const int MSG_EQUIO_UPDATE_EQUIP_ITEM = 2055;
    public const int MSG_EQUIP_SHOW_SELECT_EFFECT = 2056;
    public const int MSG_EQUIP_START_EFFECT = 2057;

    // tips windows
    public const int MSG_COMMON_TIPS_SHOWINFO = 2101;
    public const int MSG_EQUIP_TIPS_SHOWINFO = 2102;
    public const int MSG_PET_EQUIP_TIPS_SHOWINFO = 2103;
    public const int MSG_OTHER_PLAYER_EQUIP_TIPS = 2104;
    public const int MSG_SKILL_TIPS_SHOWINFO = 2105;
    /// <summary>
    /// Differs from 2105 only in the ending DATA. The two are neighbours, so an error of one in a
    /// bare number in a script would call for the other.
    /// </summary>
    public const int MSG_SKILL_TIPS_SHOWINFO_DATA = 2106;
    public const int MSG_BUFF_TIPS_SHOW_LIST = 2107;
    /// <summary>
    /// Leaves out 2108. The group holds eight ids between 2101 and 2109.
    /// </summary>
    public const int MSG_SKILL_TIPS_SHOWSKILLACTIVE_LABEL = 2109;

    // item sale
    public const int MSG_SALE_SHOWINFO = 2201;
    public const int MSG_SALE_MINUS = 2202;
    public const int MSG_SALE_ADD = 2203;
    /// <summary>
    /// Minus, add and maximum are 2202 to 2204, and 2205 updates what is shown. The steps of the
    /// bank and the shops have other ids, so this group serves only the sale.
    /// </summary>
    public const int MSG_SALE_MAX = 2204;
    public const int MSG_SALE_UPDATEINFO = 2205;
    public const int MSG_SALE_ITEM = 2206;
    public const int MSG_OPEN_ITEM = 2207;

    // strengthening
    public const int MSG_STRENGTHEN_DISPLAY_LIST_TABLE = 2300;
    public const int MSG_STRENGTHEN_SELECT_ITEM = 2301;
    public const int MSG_STRENGTHEN_DISPLAT_INFO = 2302;
    /// <summary>
    /// Asking is 2305 and the answer is 2306. Advancement has the same pair a hundred higher, 2405
    /// and 2406, but the distance does not hold everywhere: the id for no selection at 2300 has no
    /// partner at 2400.
    /// </summary>
    public const int MSG_STRENGTHEN_ASK_ST = 2305;
    public const int MSG_STRENGTHEN_ASK_CALLBACK_RESULT = 2306;
    /// <summary>
    /// Comes after a hole at 2307. Three ids with EFFECT stand close together by meaning but not by
    /// value: 2308 here, 2408 and 2410 for advancement.
    /// </summary>
    public const int MSG_STRENGTHEN_ENFORCE_EFFECT = 2308;
    public const int MSG_STRENGTHEN_USE_BAODI_BOOK = 2309;
    public const int MSG_STRENGTHEN_USE_LUCKY_STONE = 2310;
    /// <summary>
    /// Showing and hiding the panel are 2311 and 2312, and the button for the stone is 2313. The
    /// panel can be hidden without a word about the button, so a receiver has to handle them one by
    /// one.
    /// </summary>
    public const int MSG_STRENGTHEN_SHOW_STONE_PANEL = 2311;
    public const int MSG_STRENGTHEN_HIDE_STONE_PANEL = 2312;
    public const int MSG_STRENGTHEN_DISPLAY_BTN_STONE = 2313;
    public const int MSG_STRENGTHEN_DISPLAY_LEVELLIMIT = 2314;

    // advancement
    public const int MSG_ADVANCED_SELECT_ITEM = 2401;
    /// <summary>
    /// The name is spelled DISPLAT, as are 2302, 2701, 7301 and 7401. The common spelling helps
    /// when you search for the same step in strengthening, refining, inheritance and star raising.
    /// </summary>
    public const int MSG_ADVANCED_DISPLAT_INFO = 2402;
    public const int MSG_ADVANCED_SELECT_INDEX = 2403;
    public const int MSG_ADVANCED_LUCKSTONE_CALLBACK = 2404;
    public const int MSG_ADVANCED_ASK_ST = 2405;
    public const int MSG_ADVANCED_ASK_CALLBACK_RESULT = 2406;
    public const int MSG_ADVANCED_EFFECT_INFO = 2408;
    public const int MSG_ADVANCED_INFO_RESET = 2409;
    public const int MSG_ADVANCED_EFFECT = 2410;

    // settings and on-hook settings
    public const int MSG_SETTING_SWTICHING_TABLE = 2500;
    public const int MSG_SETTING_CHECK_BOX = 2501;
    public const int MSG_SETTING_SUBMIT = 2502;
    public const int MSG_SETTING_RELOGIN = 2503;
    public const int MSG_SETTING_SETAUDIO = 2504;
    public const int MSG_SETTING_SETMUSIC = 2505;
    public const int MSG_SETTING_MOVEHELP = 2506;
    public const int MSG_SETTING_HIDE = 2507;
    public const int MSG_SETTING_PEOPLE_OPTION = 2508;
    /// <summary>
    /// Comes after a hole at 2509 and 2510. MSG_SETTING_FloodLight, 2526, has almost the same name;
    /// C# tells upper and lower case apart, so both can exist, with values 15 apart.
    /// </summary>
    public const int MSG_SETTING_FLOOD_LIGHT = 2511;
    public const int MSG_SETTING_CAMERA_ROTATE = 2512;
    /// <summary>
    /// Opening, closing and selecting follow each other as 2513, 2514 and 2515. The value chosen
    /// for using the item is a separate id, 2516.
    /// </summary>
    public const int MSG_SETTING_OPEN_ITEM_PANEL = 2513;
    public const int MSG_SETTING_CLOSE_ITEM_PANEL = 2514;
    public const int MSG_SETTING_SELECT_ITEM = 2515;
    public const int MSG_SETTING_USEITEM_VALUE = 2516;
    public const int MSG_SETTING_SHOW_RULE = 2517;
    /// <summary>
    /// The quality has two ids, this one spelled Quliaty with 2518 and MSG_SETTING_Quality_New with
    /// 2530. A search for Quality finds only the second.
    /// </summary>
    public const int MSG_SETTING_Quliaty = 2518;
    public const int MSG_SETTING_PeopleNum = 2519;
    public const int MSG_SETTING_PlayerName = 2520;
    public const int MSG_SETTING_NpcName = 2521;
    public const int MSG_SETTING_MonsterName = 2522;
    public const int MSG_SETTING_DamageNum = 2523;
    public const int MSG_SETTING_SkillEffect = 2524;
    public const int MSG_SETTING_OtherEffect = 2525;
    public const int MSG_SETTING_FloodLight = 2526;
    public const int MSG_SETTING_TimerShadow = 2527;
    public const int MSG_SETTING_HightFrame = 2528;
    public const int MSG_SETTING_EffectControl = 2529;
    public const int MSG_SETTING_Quality_New = 2530;
    public const int MSG_SETTING_NAME_SHOW = 2531;
    public const int MSG_SETTING_NOTICE = 2532;
    public const int MSG_SETTING_LOCKING = 2533;
    public const int MSG_SETTING_DEBLOCKING = 2534;
    /// <summary>
    /// The on-hook ids start at 2540, six after the last of the general settings, 2534. The
    /// medicine has one id and its closing another, 2541, so the two cannot be told apart by an
    /// argument alone.
    /// </summary>
    public const int MSG_ONHOOK_SETTING_MEDICINE = 2540;
    public const int MSG_ONHOOK_SETTING_CLOSEMEDICINE = 2541;
    public const int MSG_ONHOOK_REFRESH_STONE = 2542;

    // inlay
    public const int MSG_INLAY_EQUIP_SHOW = 2608;
    /// <summary>
    /// The inlay ids begin at 2608 and end at 2611. No name in this class has a value from 2600 to
    /// 2607, so do not take the start of a hundred as the start of every group.
    /// </summary>
    public const int MSG_INLAY_NULL_PANEL = 2609;
    public const int MSG_INLAY_SELECT_EQUIP_INFO = 2610;
    public const int MSG_INLAY_SELECT_GEM_INFO = 2611;

    // refining
    public const int MSG_REFINE_SELECT_ITEM = 2700;
    public const int MSG_REFINE_DISPLAT_INFO = 2701;
    /// <summary>
    /// Carries the word ENFORCE, which strengthening uses in 2308. By value it belongs to refining,
    /// and the second refining window has its own list id, MSG_REFINE_EQUIPLIST with 8950.
    /// </summary>
    public const int MSG_REFINE_ENFORCE_DISPLAY_LIST = 2702;
    public const int MSG_REFINE_EFFECT_INFO = 2703;

    // chapter awards
    public const int MSG_CHAPTER_AWARD_SHOWINFO = 2801;
    public const int MSG_CHAPTER_AWARD_ASK_AWARD = 2802;

    // guild centre notices (shop, flag, skills, donations, applications, creation, feeding)
    public const int MSG_COMMON_NOTICE_STOPTWEEN = 2901;
    /// <summary>
    /// Stops and resumes as a pair, 2901 and 2902. A sender that stops the movement has to send
    /// this one too if it is to go on.
    /// </summary>
    public const int MSG_COMMON_NOTICE_RESUMETWEEN = 2902;
    public const int MSG_COMMON_NOTICE_HIDEUI = 2903;
    /// <summary>
    /// The shop ids 2904 to 2911 match those of the homestead shop, 6000 to 6007, each 3904 lower:
    /// 2908 and 6004 are both the count to buy. The rule ends there, as setting the count is 2927
    /// here and 6008 there.
    /// </summary>
    public const int MSG_COMMON_NOTICE_SHOP = 2904;
    public const int MSG_COMMON_NOTICE_SHOP_DISPLAYTABLE = 2905;
    public const int MSG_COMMON_NOTICE_SHOP_SETBUYITEM = 2906;
    public const int MSG_COMMON_NOTICE_DISPLAY_BUYINFO = 2907;
    public const int MSG_COMMON_NOTICE_SHOP_BUYCOUNT = 2908;
    public const int MSG_COMMON_NOTICE_SHOP_BUYPANEL_OPTION = 2909;
    public const int MSG_COMMON_NOTICE_SHOP_DISPLAY_MONEY = 2910;
    public const int MSG_COMMON_NOTICE_SHOP_ADD_RMB = 2911;
    public const int MSG_COMMON_NOTICE_FLAG_DISPLAYTABLE = 2912;
    public const int MSG_COMMON_NOTICE_FLAG_INFO = 2913;
    public const int MSG_COMMON_NOTICE_CENTER_CLOSE = 2914;
    public const int MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE = 2915;
    /// <summary>
    /// Updating the bottom of the skill panel is 2916 and displaying the panel 2917. The effect is
    /// much further down, MSG_GUILD_SKILL_SHOW_EFFECT with 2929, and its name lacks COMMON_NOTICE.
    /// </summary>
    public const int MSG_COMMON_NOTICE_SKILL_UPDATE_BOTTOM = 2916;
    public const int MSG_COMMON_NOTICE_SKILL_DISPLAY_PANEL = 2917;
    public const int MSG_COMMON_NOTICE_DONATE_DISPLAYTABLE = 2918;
    public const int MSG_COMMON_NOTICE_DONATE_REFRESH = 2919;
    public const int MSG_COMMON_NOTICE_APPLY_DISPLAYTABLE = 2920;
    public const int MSG_COMMON_NOTICE_APPLY_REFRESH = 2921;
    public const int MSG_COMMON_NOTICE_CREATE_GUILD = 2922;
    public const int MSG_COMMON_NOTICE_CREATE_FINAL = 2923;
    public const int MSG_UPDATE_GUILD_POST = 2924;
    /// <summary>
    /// The second letter of ClOSE is a small L, and C# wants it written so. The centre as a whole
    /// has another id for closing, 2914, spelled with a capital L.
    /// </summary>
    public const int MSG_COMMON_NOTICE_FLAG_ClOSE = 2925;
    public const int MSG_UPDATE_CONTRIBUTION = 2926;
    /// <summary>
    /// Spelled NOTIC without the E, so a search for MSG_COMMON_NOTICE leaves it out.
    /// MSG_COMMON_NOTICE_SHOP_BUYCOUNT, 2908, is a different id with a similar name.
    /// </summary>
    public const int MSG_COMMON_NOTIC_SHOP_SET_BUY_COUNT = 2927;
    public const int MSG_COMMON_NOTICE_SHOP_XIANSHIDAZHE_ACTIVITY_REFRESH = 2928;
    public const int MSG_GUILD_SKILL_SHOW_EFFECT = 2929;
    /// <summary>
    /// Not the same as MSG_UPDATE_CONTRIBUTION, 2926. The word COST is the only difference in the
    /// names, so a receiver that shows both numbers has to listen for both.
    /// </summary>
    public const int MSG_UPDATE_COST_CONTRIBUTION = 2930;
    public const int MSG_UPDATE_ANABASIS = 2931;
    public const int MSG_UPDATE_FEED_INFO = 2932;
    public const int MSG_UPDATE_FEED_LV = 2933;
    public const int MSG_UPDATE_FEED_EXP = 2934;
    /// <summary>
    /// Stands alone after a hole from 2935 to 2939. Its name speaks of life skills, whose other ids
    /// are 635 to 638 in the skill group and are spelled SHENGHUO.
    /// </summary>
    public const int MSG_SELECTLIFESKILLTYPE = 2940;

    // power
    public const int MSG_POWER_SHOW = 3001;
    public const int MSG_POWER_CLOSE = 3002;

    // quick buy
    public const int MSG_FEEB_DISPLAY_TABLE = 3100;
    public const int MSG_FEEB_CLOSE = 3101;
    public const int MSG_FEEB_SHOW_SUM_PRICE = 3102;
    public const int MSG_FEEB_SET_COUNT = 3103;
    /// <summary>
    /// Similar to MSG_FEEB_DISPLAY_TABLE, 3100. One name has SHOW and the other DISPLAY, so take
    /// care which of them the receiver at hand handles.
    /// </summary>
    public const int MSG_FEEB_SHOW_TABLE = 3104;
    public const int MSG_FEEB_BUY_ITEM = 3105;
    public const int MSG_FEEB_GO_SHOP = 3106;
    public const int MSG_FEEB_FAST_OPEN = 3107;

    // new items
    public const int MSG_NEWITEM_SHOW = 3201;
    public const int MSG_NEWITEM_USE_SHOW = 3202;

    // chat, loudspeaker and news
    public const int MSG_TALK_SWTING_TABLE = 3300;
    public const int MSG_TALK_UPDATE_TEXT = 3301;
    public const int MSG_TALK_DISPLAY_CHANNEL = 3302;
    /// <summary>
    /// Spelled DISPALY, unlike the id before it, 3302, whose name it otherwise extends by LIST. One
    /// is for a channel and the other for the list of channels.
    /// </summary>
    public const int MSG_TALK_DISPALY_CHANNELLIST = 3303;
    public const int MSG_TALK_SELECT_CHANNEL = 3304;
    public const int MSG_TALK_SEND_MSG = 3305;
    public const int MSG_TALK_CLICK_URL = 3306;
    /// <summary>
    /// Hides the tip for a player in the chat. Friend chat has both directions, 5111 for showing
    /// and 5112 for hiding, while no name in this group speaks of showing that tip.
    /// </summary>
    public const int MSG_TALK_HIDDEN_PLAYER_TIP = 3307;
    public const int MSG_TALK_DISPLAY_FRIEND_LIST = 3310;
    public const int MSG_TALK_WHISPER_PLAYER = 3311;
    public const int MSG_TALK_FAST_ADD_FRIEND = 3312;
    public const int MSG_TALK_COPY_SILIAO_NAME = 3315;
    public const int MSG_TALK_SELECT_FRIEND = 3316;
    /// <summary>
    /// Faces are handled in three places with the same order of display, hide and input: 3317 to
    /// 3319 for chat, 3342 to 3344 for the loudspeaker and 5108 to 5110 for friends. In each case
    /// the second value is one more than the first and the third two more.
    /// </summary>
    public const int MSG_TALK_DISPLAY_FACE = 3317;
    public const int MSG_TALK_HIDDEN_FACE = 3318;
    public const int MSG_TALK_INPUT_FACE = 3319;
    public const int MSG_TALK_ADDTEAM = 3320;
    public const int MSG_TALK_SHOW_XINXI = 3321;
    public const int MSG_TALK_CLICK_HEAD = 3322;
    public const int MSG_TALK_SET_IGNORECHANNEL = 3323;
    public const int MSG_TALK_SHOW_TASK_HELP = 3324;
    public const int MSG_TALK_HIDDEN_TASK_HELP = 3325;
    public const int MSG_TALK_CLEAR_INPUT = 3326;
    public const int MSG_TALK_UPDATE_LOCK_STATE = 3327;
    public const int MSG_TALK_DISPLAY_CHAT = 3328;
    /// <summary>
    /// The loudspeaker starts at 3340. Material and diamonds each have a pair for use and update:
    /// 3340 goes with 3348, and 3341 with 3349, so the update is always 8 higher.
    /// </summary>
    public const int MSG_LOUD_USE_MATERIAL = 3340;
    public const int MSG_LOUD_USE_DIOMAND = 3341;
    public const int MSG_LOUD_DISPLAY_FACE = 3342;
    public const int MSG_LOUD_HIDDEN_FACE = 3343;
    public const int MSG_LOUD_INPUT_FACE = 3344;
    public const int MSG_LOUD_SHOW_MORE = 3345;
    public const int MSG_LOUD_HIDDEN_MORE = 3346;
    public const int MSG_LOUD_SEND_MSG = 3347;
    public const int MSG_LOUD_UPDATE_MATERIAL = 3348;
    public const int MSG_LOUD_UPDATE_DIOMAND = 3349;
    /// <summary>
    /// News has two pairs: CALL with 3352 and 3353, and MY with 3354 and 3355. In both the even
    /// number displays and the odd one hides.
    /// </summary>
    public const int MSG_CALL_DISPLAY_NEWS = 3352;
    public const int MSG_CALL_HIDDEN_NEWS = 3353;
    public const int MSG_MY_DISPLAY_NEWS = 3354;
    public const int MSG_MY_HIDDEN_NEWS = 3355;
    public const int MSG_GUILD_MESSAGE = 3356;
    public const int MSG_TALKSEND_SWITCH_TAB = 3360;
    public const int MSG_TALKSEND_ACTIVE_BUTTON = 3361;
    public const int MSG_TALKSEND_UPDATE_HISTORY = 3362;
    /// <summary>
    /// Numbered with the chat although it names a friend. Deleting a friend also has 1210, 4007 to
    /// 4009, 4046 and 5306, so follow the name that the window at hand uses.
    /// </summary>
    public const int MSG_DELETEFRIEND_PANEL = 3363;

    // events
    public const int MSG_EVENT_SHOW = 3501;
    /// <summary>
    /// Events have only three ids, 3501 to 3503. The notices for events are a separate group from
    /// 7900 on, and their names start with MSG_EVENTNOTICE.
    /// </summary>
    public const int MSG_EVENT_UPDATEINFO = 3502;
    public const int MSG_EVENT_ASKJOIN = 3503;

    // boss victory
    public const int MSG_BOSS_WIN_SHOW = 3601;
    public const int MSG_BOSS_WIN_BACK_CITY = 3602;

    // the player's death in a fight against a boss, and world bosses
    public const int MSG_BOSS_DEAD_SHOW = 3701;
    public const int MSG_BOSS_DEAD_ERROR = 3702;
    public const int MSG_BOSS_DEAD_BUY_REVIVE = 3703;
    /// <summary>
    /// Going back to the city has one id after a defeat, 3704, and another after a victory,
    /// MSG_BOSS_WIN_BACK_CITY with 3602. An ordinary death uses a third name, MSG_DEATH_TO_CITY
    /// with 1201.
    /// </summary>
    public const int MSG_BOSS_DEAD_BACK_CITY = 3704;
    public const int MSG_BOSS_DEAD_TIME_REVIVE = 3705;
    /// <summary>
    /// Previous and next are 3706 and 3707. Both concern choosing among world bosses by their
    /// names, though the values stand in the group for the player's death.
    /// </summary>
    public const int MSG_PRE_WORLD_BOSS = 3706;
    public const int MSG_NEXT_WORLD_BOSS = 3707;
    public const int MSG_GOTO_WORLD_BOSS = 3708;
    public const int MSG_WORLD_BOSS_ISBEKILLED = 3709;

    // VIP
    public const int MSG_VIP_DISPLAY_TABLE = 3800;
    public const int MSG_VIP_SWTING_VIP_SHOW = 3801;
    public const int MSG_VIP_SWTING_TABLES = 3802;
    public const int MSG_VIP_RECEIVE_AWARD = 3803;
    /// <summary>
    /// Hiding the tip comes first, 3804, and showing it second, 3805. The name has HID and not
    /// HIDE.
    /// </summary>
    public const int MSG_VIP_HID_TIP = 3804;
    public const int MSG_VIP_SHOW_TIP = 3805;

    // medals and titles
    public const int MSG_MEDAL_DISPLAY_VIEW = 3900;
    public const int MSG_MEDAL_BAG_MEDAL_SHOW = 3902;
    public const int MSG_MEDAL_SWING_MEDAL_LEVELUP = 3903;
    public const int MSG_MEDAL_LEVELLIMIT = 3904;
    /// <summary>
    /// Titles start at 3950, after a hole from 3905 on. Their names begin with MSG_CHENGHAO, so a
    /// search for MEDAL covers only the four values from 3900 to 3904.
    /// </summary>
    public const int MSG_CHENGHAO_GROUP_CHANGE = 3950;
    public const int MSG_CHENGHAO_SHOW_HASGET = 3951;
    public const int MSG_CHENGHAO_SHOW_ATTRIBUTE = 3952;
    public const int MSG_CHENGHAO_ITEM_EQUIP = 3953;
    public const int MSG_CHENGHAO_RECENT_CLICK = 3954;

    // friends
    public const int MSG_FRIEND_DISPLAY_MAIN = 4000;
    public const int MSG_FRIEND_DISPLAY_ADDFRIEND = 4001;
    /// <summary>
    /// The value 4002 has no name. By their names 4001 displays the window for adding a friend and
    /// 4003 confirms it.
    /// </summary>
    public const int MSG_FRIEND_ADD_TRUE = 4003;
    public const int MSG_FRIEND_RECORD_SHOW = 4004;
    public const int MSG_FRIEND_RECORD_CLOSE = 4005;
    public const int MSG_FRIEND_DISPLAY_LIST_CLOSE = 4006;
    public const int MSG_FRIEND_DELETE = 4007;
    /// <summary>
    /// Refusing is spelled RUFUSE here, but REFUSE in MSG_FRIEND_ALL_REFUSE, 4021. Deleting takes
    /// three ids, 4007 to ask, 4008 to refuse and 4009 to agree.
    /// </summary>
    public const int MSG_FRIEND_DELETE_RUFUSE = 4008;
    public const int MSG_FRIEND_DELETE_TRUE = 4009;
    public const int MSG_FRIEND_TABEL_CHANGE = 4010;
    public const int MSG_FRIEND_TABEL_RECORD = 4011;
    public const int MSG_FRIEND_TABEL_RESULT = 4012;
    public const int MSG_FRIEND_RECORD_NAME = 4013;
    public const int MSG_FRIEND_RECORD_LIST = 4014;
    public const int MSG_FRIEND_RECORD_ADD_FRIENT = 4015;
    public const int MSG_FRIEND_RECORD_RESULT_FRIENT = 4016;
    public const int MSG_FRIEND_RESULT_LIST = 4017;
    public const int MSG_FRIEND_DISPLAY_INFO = 4018;
    public const int MSG_FRIEND_MESSAGE_CLOSE = 4019;
    public const int MSG_FRIEND_ALL_AGREE = 4020;
    public const int MSG_FRIEND_ALL_REFUSE = 4021;
    public const int MSG_FRIEND_SEND_TILI = 4022;
    public const int MSG_FRIEND_RECEIVE_TILI = 4023;
    /// <summary>
    /// Sending to all is 4024 and receiving from all 4025, each two higher than the id for a single
    /// friend, 4022 and 4023.
    /// </summary>
    public const int MSG_FRIEND_ALL_SEND_TILI = 4024;
    public const int MSG_FRIEND_ALL_RECEIVE_TILI = 4025;
    public const int MSG_FRIEND_EX_INFO = 4026;
    public const int MSG_FRIEND_OPT = 4027;
    public const int MSG_FRIEND_WHISPER = 4028;
    public const int MSG_FRIEND_NOTIFY = 4029;
    /// <summary>
    /// From here to 4034 the names do not mention friends: they tell of activities, awards, a farm
    /// list and a function at the right. Do not treat the whole range 4000 to 4051 as belonging to
    /// the friend window.
    /// </summary>
    public const int MSG_ACTIVITY_NOTIFY = 4030;
    public const int MSG_SEVENAWARD_NOTIFY = 4031;
    public const int MSG_FARM_LIST_SHOW_OR_HIDE = 4032;
    public const int MSG_DISPLAY_FARM_LIST = 4033;
    public const int MSG_RIGHT_FUNC_NOTIFY = 4034;
    public const int MSG_FRIEND_DISPLAY_TABLE = 4035;
    public const int MSG_FRIEND_MORE_CHOICE = 4036;
    public const int MSG_FRIEND_GIFT = 4037;
    public const int MSG_UPDATE_VOUCH_LIST = 4038;
    /// <summary>
    /// Written FRIEND_SHIP with 4039, while 4049 is MSG_REFRESH_FRIENDSHIP. One underscore
    /// separates two ids, and either of them compiles in place of the other.
    /// </summary>
    public const int MSG_REFRESH_FRIEND_SHIP = 4039;
    public const int MSG_REFRESH_GIFTITEM = 4040;
    public const int MSG_FRIEND_DISPLAY_SELECTVOUCH = 4041;
    public const int MSG_FRIEND_ADD_VOUCH_SURE = 4042;
    public const int MSG_FRIEND_ADD_VOUCH_CLOSE = 4043;
    public const int MSG_FRIEND_SOUSUO = 4044;
    public const int MSG_FRIEND_DISPLAY_MESSAGE = 4045;
    public const int MSG_FRIEND_DELETE_UPDATE = 4046;
    public const int MSG_FRIEND_TIPS_INVITETEAM = 4047;
    public const int MSG_FRIEND_SEND_FLOWER = 4048;
    public const int MSG_REFRESH_FRIENDSHIP = 4049;
    public const int MSG_REFRESH_FRIEND_LIST = 4050;
    public const int MSG_REFRESH_FRIEND_NOTIFY = 4051;

    // guild
    public const int MSG_GUILD_DISPLAY_TABLE = 4100;
    public const int MSG_GUILD_DISPLAY_MEMBER_TOGGLE = 4101;
    public const int MSG_GUILD_DISPLAY_MEMBER_INFO = 4102;
    public const int MSG_GUILD_DISPLAY_MEMBER_OFFICE = 4103;
    /// <summary>
    /// Displaying the offices is 4103 and asking for a change is 4104. The name says that it sends
    /// a request, so do not take it as a sign that the office has already changed.
    /// </summary>
    public const int MSG_GUILD_SEND_ASK_CHANGE_OFFICE = 4104;
    public const int MSG_GUILD_CLOSE = 4105;
    public const int MSG_GUILD_DISPLAY_EVENT_TABLE = 4106;
    public const int MSG_GUILD_REFRESH_GUILD_WAR_INFO = 4107;
    public const int MSG_GUILD_REFRESH_GUILD_ASSETS = 4108;
    public const int MSG_GUILD_REFRESH_GUILD_MEMBER = 4109;
    /// <summary>
    /// Spelled APPLAY, while the next id, 4111, has APPLY. Use both spellings when you look for
    /// what happens with applications to a guild.
    /// </summary>
    public const int MSG_GUILD_APPLAY_SHOW_NOTIFY = 4110;
    public const int MSG_GUILD_AUTO_APPLY_FLAG_STATE = 4111;
    public const int MSG_GUILD_LOG_DISPLAY_LIST = 4112;
    public const int MSG_GUILD_DISPLAY_CHECK = 4113;
    public const int MSG_GUILD_OPEN_LOG_TABLE = 4114;

    // pets
    public const int MSG_CLOSE_PET_UI = 4200;
    public const int MSG_PET_SWITCH_TAB = 4201;
    public const int MSG_PET_SWITCH_CHILD_TAB = 4202;
    public const int MSG_PET_DISPLAY_PET_LIST = 4203;
    public const int MSG_PET_SHOW_SELECT_PET = 4204;
    public const int MSG_PET_CHANGE_USE_BOOK = 4205;
    public const int MSG_PET_SHOW_PET_RULE_TIP = 4206;
    /// <summary>
    /// Learning has show, close and select as 4208 to 4210, and forage has the same order as 4218
    /// to 4220. The last digits agree, so the forage id is 10 higher each time.
    /// </summary>
    public const int MSG_PET_SHOW_LEARN_SKILL_LIST = 4208;
    public const int MSG_PET_CLOSE_LEARN_SKILL_LIST = 4209;
    public const int MSG_PET_SELECT_LEARN_SKILL = 4210;
    public const int MSG_PET_DISPLAY_LEARN_SKILL_INFO = 4211;
    public const int MSG_PET_CONSALE_OPEN = 4212;
    public const int MSG_PET_CHANGE_OUT_FIGHT_BTN_STATE = 4213;
    public const int MSG_PET_SHOW_RENAME = 4214;
    public const int MSG_PET_RENAME_SURE = 4215;
    public const int MSG_PET_IMPROVE_POINT_CHANGE = 4216;
    public const int MSG_PET_SHOW_FORAGE_LIST = 4218;
    public const int MSG_PET_CLOSE_FORAGE_LIST = 4219;
    public const int MSG_PET_SELECT_FORAGE = 4220;
    public const int MSG_PET_SEND_ASK_ADD_POINT = 4221;
    /// <summary>
    /// Here the order is select, show and close, 4222 to 4224, and so differs from the two lists
    /// before it. Adding a fixed number to a forage id would lead to the wrong act.
    /// </summary>
    public const int MSG_PET_SELECT_INOSCULATE_PET = 4222;
    public const int MSG_PET_SHOW_INOSCULATE_PET_LIST = 4223;
    public const int MSG_PET_CLOSE_INOSCULATE_PET_LIST = 4224;
    public const int MSG_PET_SHOW_RREVIEW_PET = 4225;
    public const int MSG_PET_CLOSE_RREVIEW_PET = 4226;
    public const int MSG_PET_HAND_BOOK_SELECT_PET = 4227;
    public const int MSG_PET_SHOW_INOSCULATE_RESULT = 4228;
    /// <summary>
    /// Has the same value, 4229, as MSG_PET_SHOW_FEED. A receiver for one is reached by the other
    /// too, and it needs something besides the number to tell them apart.
    /// </summary>
    public const int MSG_PET_STRENTHEN_PET = 4229;
    public const int MSG_PET_SHOW_FEED = 4229;
    public const int MSG_PET_EVOLUTION_PET = 4230;
    public const int MSG_PET_SWITCH_AIM_CHILD_TAB = 4231;
    public const int MSG_PET_REFRESH_ITEM_NUMBER = 4232;
    public const int MSG_PET_SHOWPET_INFO = 4233;
    public const int MSG_PET_PUTONG = 4234;
    public const int MSG_PET_SHENSHOU = 4235;
    /// <summary>
    /// The last four names have no underscore after PET, so a search for MSG_PET_ ends at 4235 and
    /// leaves out 4236 to 4239.
    /// </summary>
    public const int MSG_PETFRIEND_SHOW = 4236;
    public const int MSG_PETCOROSELECT_H = 4237;
    public const int MSG_PETSHOWADD_HB = 4238;
    public const int MSG_PETATTRIBUTE = 4239;

    // monster reward
    public const int MSG_CLOSE_MONSTER_REWARD_UI = 4300;
    public const int MSG_MONSTER_REWARD_SHOW = 4301;
    public const int MSG_MONSTER_REWARD_ASK_ZHUIJI = 4302;
    public const int MSG_MONSTER_REWARD_NEXT = 4303;
    public const int MSG_MONSTER_REWARD_PREV = 4304;
    /// <summary>
    /// Current, next and previous have the updates 4305 to 4307, while the buttons for next and
    /// previous are 4303 and 4304. From a button to its update it is 3 in both cases.
    /// </summary>
    public const int MSG_MONSTER_REWARD_UPDATE_CURRENT = 4305;
    public const int MSG_MONSTER_REWARD_UPDATE_NEXT = 4306;
    public const int MSG_MONSTER_REWARD_UPDATE_PREV = 4307;

    // Pandora box
    public const int MSG_CLOSE_PANDORA_UI = 4400;
    public const int MSG_PANDORA_SHOW = 4401;

    // plot
    public const int MSG_PLOT_DISPLAY_MAIN = 4500;

    // map lines
    public const int MSG_CHANNEL_CHANGE_LINE = 4600;
    /// <summary>
    /// Changing a line is 4600 and confirming it 4601. The world map has its own id for updating a
    /// line, MSG_MAP_UPDATE_LINE with 5608, beside 4602 here.
    /// </summary>
    public const int MSG_CHANNEL_CHANGE_SUBMIT = 4601;
    public const int MSG_CHANNEL_UPDATE_LINE = 4602;

    // guide
    public const int MSG_GUIDE_SEND_TRIGGER = 4700;
    public const int MSG_GUIDE_DISPLAY = 4701;

    // server choice
    public const int MSG_SELECT_SERVER_SHOW = 4800;
    public const int MSG_CHOOSE_SERVER_OPTION = 4801;
    public const int MSG_CHOOSE_SERVER_GROUP = 4802;

    // sign-in, recharge awards and welfare
    public const int MSG_SIGNIN_CLOSE = 4901;
    public const int MSG_SIGNIN_SEVEN_DAY_AWARD = 4902;
    public const int MSG_SIGNIN_REFRESH_AWARD = 4903;
    public const int MSG_SIGNIN_CLOSE_SIGNIN2 = 4904;
    public const int MSG_SIGNIN_QIANWANGLINGQU = 4905;
    /// <summary>
    /// Close to MSG_SIGNIN_MONTH, 4911, and MSG_SIGNIN_MONTH_CARD, 4917. A whole-word search keeps
    /// the three apart.
    /// </summary>
    public const int MSG_SIGNIN_MONTH_AWARD = 4906;
    public const int MSG_SIGNIN_OPEN_SEVENDAYAWARD = 4907;
    public const int MSG_SIGNIN_OPEN_MONTHAWARD = 4908;
    public const int MSG_SIGNIN_NEW_ROLE_AWARD = 4909;
    public const int MSG_SIGNIN_OPEN_NEWROLEAWARD = 4910;
    public const int MSG_SIGNIN_MONTH = 4911;
    public const int MSG_SIGNIN_LEVELAWARD = 4912;
    public const int MSG_SIGNIN_GET_LEVEL_AWARD = 4913;
    /// <summary>
    /// Recharge awards take 4914 to 4916 in the middle of the sign-in ids. The recharge window
    /// itself has another group at 7600, also with names that begin with MSG_RECHARGE.
    /// </summary>
    public const int MSG_RECHARGE_RECHARGE = 4914;
    public const int MSG_RECHARGE_GET_RECHARGE = 4915;
    public const int MSG_RECHARGE_REFRESH_RECHARGE = 4916;
    public const int MSG_SIGNIN_MONTH_CARD = 4917;
    public const int MSG_SIGNIN_REFRESH_NOTIFY = 4918;
    public const int MSG_SIGNIN_REFRESH_RECHARGE_TAB = 4919;
    public const int MSG_SIGNIN_LUCKY_DAIL = 4920;
    public const int MSG_SIGNIN_LUCKY_DIAL_UPDATE_INFO = 4921;
    public const int MSG_SIGNIN_MAGIC_BOX = 4922;
    public const int MSG_SIGNIN_FIGHT_POINT = 4923;
    public const int MSG_SIGNIN_GET_FIGHT_AWARD = 4924;
    public const int MSG_SIGNIN_OPEN_TREASURETURNTABLE = 4925;
    /// <summary>
    /// Spelled SIGIN, so it is missing from a search for MSG_SIGNIN. The table is opened with 4925
    /// and started with MSG_UI_STARTTURNTABLE, 4928.
    /// </summary>
    public const int MSG_SIGIN_REFRESH_TURN_TABLE = 4926;
    public const int MSG_UI_WELFARE_LEFT = 4927;
    public const int MSG_UI_STARTTURNTABLE = 4928;
    /// <summary>
    /// A second run starts here after a hole from 4929 to 4949. It goes without a break to 4962,
    /// though only the first four names contain RESIGNIN.
    /// </summary>
    public const int MSG_RESIGNIN_OP = 4950;
    public const int MSG_RESIGNIN_CLOSE = 4951;
    public const int MSG_RESIGNIN_NOW = 4952;
    public const int MSG_RESIGNIN_SHOW = 4953;
    public const int MSG_SIGNIN_GET_ONLINE_AWARD = 4954;
    public const int MSG_SIGNIN_ONLINE_GIFT = 4955;
    public const int MSG_REFRESH_ONLINE_GIFT_TIME = 4956;
    public const int MSG_SHOW_BG = 4957;
    public const int MSG_UPDATE_RETRIEVE_STATE = 4958;
    public const int MSG_UPDATE_GROWUP_LIST = 4959;
    public const int MSG_UPDATE_MONTMANDSEASON = 4960;
    public const int MSG_LIBGQU_GROWUP = 4961;
    public const int MSG_UPDATE_DAYLY_BUY = 4962;

    // trade and teams
    public const int MSG_OPEN_TRADE = 5001;
    public const int MSG_CLOSE_TRADE = 5002;
    public const int MSG_TRADE_SWTICHING_TABLE = 5003;
    public const int MSG_CHOSSE_TRADETYPE = 5004;
    public const int MSG_TRADE_CHANGEPRICE_TYPE = 5005;
    public const int MSG_TRADE_CHANGEDEAL_TYPE = 5006;
    public const int MSG_TRADE_UPDATE_SELFSALE = 5007;
    public const int MSG_TRADE_UPDATE_TRADELIST = 5008;
    public const int MSG_TRADE_SELECT = 5009;
    public const int MSG_TRADE_CHANGEITEMCOUNT_TYPE = 5010;
    public const int MSG_TRADE_CTYSTAL_CHANGE = 5011;
    public const int MSG_TRADE_QUERY_BYNAME = 5012;
    public const int MSG_TRADE_TIPS_SHOW = 5013;
    public const int MSG_TRADE_SHOWLEVEL = 5014;
    public const int MSG_TRADE_LEVEL_UPDATE = 5015;
    public const int MSG_TRADE_SELECT_TYPE = 5016;
    public const int MSG_TRADE_CHANGEITEMPRICE_TYPE = 5017;
    public const int MSG_TRADE_SELECT_CHILD_TYPE = 5018;
    /// <summary>
    /// A very general name for one id in the trade run, and a text search for it finds longer names
    /// as well. MSG_TRADE_TIPS_SHOW, 5013, is the other one about tips.
    /// </summary>
    public const int MSG_TIPS = 5019;
    /// <summary>
    /// The trade names have ended, and ids for teams follow up to 5043, with 5024 and 5025 left
    /// out. The dungeon group has a list of its own, MSG_UPDATE_DUNGEON_PEOPLE_LIST with 713.
    /// </summary>
    public const int MSG_UPDATE_TEAMMEM_LIST = 5020;
    public const int MSG_UPDATE_TEAMMEM_STATE = 5021;
    public const int MSG_TEAMMEN_SHOW_CHECK_PLAYER = 5022;
    public const int MSG_UPDATE_TEAMLIST = 5023;
    public const int MSG_SHOW_PLATFORM_TARGET = 5026;
    public const int MSG_SHOW_APPLYLIST = 5027;
    public const int MSG_SETPLATFORM_MATCH = 5028;
    public const int MSG_SHOW_TEAMTALK = 5029;
    public const int MSG_UPDATE_TARGET = 5030;
    public const int MSG_TEAM_APPLY_NOTICE = 5031;
    public const int MSG_TEAM_SELECT_LAB = 5032;
    public const int MSG_UPDATE_APPLYLIST = 5033;
    public const int MSG_UPDATE_TEAMMEM_FOLLOW_STATE = 5034;
    public const int MSG_BLIND_TEAMMEM_FOLLOW_STATE = 5035;
    /// <summary>
    /// Chooses a target, while MSG_TEAM_MATCH_SELECT_TARGE_BY_ID, 5043, says in its name that an id
    /// comes with it. Both are spelled TARGE, so a search for TARGET passes over them.
    /// </summary>
    public const int MSG_TEAM_MATCH_SELECT_TARGE = 5036;
    public const int MSG_TEAM_MATCH_REFRESH_TARGE = 5037;
    public const int MSG_TEAM_UPATE_MATCH_MEM = 5038;
    public const int MSG_TEAM_PLATFORM_SELECT = 5039;
    public const int MSG_TEAM_RESHOW_MODLE = 5040;
    public const int MSG_TEAM_UPDATE_AUTOTALK_TARGE = 5041;
    public const int MSG_TEAM_MATCH_STATE = 5042;
    public const int MSG_TEAM_MATCH_SELECT_TARGE_BY_ID = 5043;

    // activities, friend chat and teams
    public const int MSG_CLOSE_ACTIVITYS = 5101;
    public const int MSG_ACTIVE_SWTICHING_TABLE = 5102;
    public const int MSG_ACTIVE_INIT_PANEL = 5103;
    public const int MSG_RESERT_SELECT_NOTIFY = 5104;
    /// <summary>
    /// From 5105 to 5109 each value has two names, one for friend chat and one for activities.
    /// Receivers of both kinds are reached by the same number, so test the chat and the activity
    /// window together after a change in either.
    /// </summary>
    public const int MSG_UPDATE_FRIEND_CHAT_LIST = 5105;
    public const int MSG_ACTIVE_SHOW_NOTIFY = 5105;
    public const int MSG_UPDATE_FRIEND_CHAT_CONTENT = 5106;
    /// <summary>
    /// Carries 5106, the value for new content in friend chat. Its neighbour MSG_ACTIVE_SHOW_NOTIFY
    /// has 5105, so the two activity notices can still be told from each other.
    /// </summary>
    public const int MSG_ACTIVE_SHOW_ACTIVE_VALUE_NOTIFY = 5106;
    public const int MSG_FRIEND_SEND = 5107;
    /// <summary>
    /// The 1 at the end belongs to the name and has nothing to do with the value, 5107, which is
    /// also that of MSG_FRIEND_SEND.
    /// </summary>
    public const int MSG_ACTIVE_SHOW_NOTIFY1 = 5107;
    public const int MSG_FRIEND_DISPLAY_FACE = 5108;
    /// <summary>
    /// Has 5108 like MSG_FRIEND_DISPLAY_FACE. The two come from different windows, so an argument
    /// that suits one receiver need not suit the other.
    /// </summary>
    public const int MSG_ACTIVE_UPDATE_REMAIN_TIMES = 5108;
    public const int MSG_FRIEND_HIDDEN_FACE = 5109;
    /// <summary>
    /// Starts with NSG_ and not MSG_, as does NSG_ACTIVE_SELECT_ID below. The value 5109 is also
    /// that of MSG_FRIEND_HIDDEN_FACE.
    /// </summary>
    public const int NSG_ACTIVE_SELECT_ITEM_BY_ID = 5109;
    public const int MSG_FRIEND_INPUT_FACE = 5110;
    public const int MSG_FRIEND_SHOW_PLAYER_TIP = 5111;
    public const int MSG_FRIEND_HIDDEN_PLAYER_TIP = 5112;
    public const int MSG_FRIEND_REMOVE_CHATLIST = 5113;
    public const int MSG_FRIEND_UPDATE_WHISPER_NOTIFY = 5114;
    public const int MSG_FRIEND_CLEAR_INPUT = 5115;
    public const int MSG_REFRESH_RECENT_FRIEND_LIST = 5116;
    public const int MSG_ISSHOW_CHATPANEL = 5117;
    public const int MSG_FRIENDPAGE_NOTIFY = 5118;
    public const int MSG_OPEN_CLOSE_ADD_FRIEND_LIST_PANEL = 5119;
    public const int MSG_REFRESH_ADD_FRIEND_LEST_PANEL = 5120;
    /// <summary>
    /// Shares 5120 with MSG_REFRESH_ADD_FRIEND_LEST_PANEL. It is the sixth value in this group with
    /// two names, after 5105 to 5109.
    /// </summary>
    public const int NSG_ACTIVE_SELECT_ID = 5120;
    /// <summary>
    /// Team ids go on here after a hole from 5121 to 5141. They continue those at 5020 to 5043, so
    /// a range test for teams needs both runs.
    /// </summary>
    public const int MSG_TEAM_UPDATE_TALK_TARGE = 5142;
    public const int MSG_TEAM_UPDATE_SELECT_TEAMMEM_INFO = 5143;
    /// <summary>
    /// Has 5144 in common with MSG_TEAM_SHOW_AGREE_NPTIYE. Both belong to teams, so a team window
    /// that handles one name is called for the other as well.
    /// </summary>
    public const int MSG_TEAM_UPDATE_TEM_BLOOD = 5144;
    public const int MSG_TEAM_SHOW_AGREE_NPTIYE = 5144;
    public const int MSG_TEAM_CLOSE_APPLIST = 5145;
    public const int MSG_TEAM_CLOSE_TIPS = 5146;
    public const int MSG_TEAM_CLOSE_AGREE = 5147;
    public const int MSG_TEAM_UPDATE_LEADER = 5148;
    public const int MSG_TEAM_LEVELCHOOSE_CLOSE = 5149;
    public const int MSG_TEAM_CLEAR_APPLYLIST = 5151;

    // other players
    public const int MSG_OTHER_PLAYER_SHOWEQUIPDATA = 5200;
    /// <summary>
    /// The values 5201 and 5202 are left out. The tips for another player's equipment are not here
    /// but at 2104.
    /// </summary>
    public const int MSG_OTHER_PLAYER_INFO = 5203;
    public const int MSG_CLOSEPET_OPENCZ = 5204;

    // rankings
    public const int MSG_CLOSE_RANK = 5300;
    public const int MSG_DISPLAY_RANK_PANEL = 5301;
    public const int MSG_ACTIVE_FUNC_TAB = 5302;
    public const int MSG_SELECT_NOTIFY = 5303;
    public const int MSG_DISPLAY_RANK_VIEW = 5304;
    public const int MSG_DISMARRY_RANK_VIEW = 5305;
    public const int MSG_DISPLAY_PANEL_DELETEFRIEND = 5306;
    public const int MSG_HIDE_OTHERPLAYER_TIPS = 5307;
    /// <summary>
    /// Leaves out 5308. This id and the next, 5310, are about WUDAOHUI and share only the hundred
    /// with the rankings before them.
    /// </summary>
    public const int MSG_DISPLAY_WUDAOHUI_VIEW = 5309;
    public const int MSG_SHOW_WUDAOHUI_AWARDS = 5310;

    // guild list
    public const int MSG_CLOSE_GUILD_LIST = 5400;
    public const int MSG_DISPLAY_GUILD_LIST_PANEL = 5401;
    public const int MSG_GUILD_LIST_INIT = 5402;

    // guild donations
    public const int MSG_CLOSE_GUILD_DONATE = 5500;
    public const int MSG_UPDATE_DONATEINFO = 5501;
    /// <summary>
    /// Setting up is 5502 and comes after the update with 5501. Other groups put it first, as the
    /// bank does with 5701, so the number says nothing about what must be sent first.
    /// </summary>
    public const int MSG_INIT_GUILD_DONATE = 5502;
    public const int MSG_DONATE_TIMES = 5503;

    // world map
    public const int MSG_CLOSE_MAP = 5600;
    public const int MSG_MAP_DISPLAY_TABLE = 5601;
    public const int MSG_MAP_DISPLAY_IDENTIFIER = 5602;
    public const int MSG_MAP_DISPLAY_LIST = 5603;
    public const int MSG_MAP_UPDATE_LIST_SHOW = 5604;
    public const int MSG_MAP_UPDATE_SELECT = 5605;
    /// <summary>
    /// The name has a small f in PATHfINDING. C# takes it only in that form, and a search that
    /// minds upper and lower case needs it too.
    /// </summary>
    public const int MSG_MAP_TOUCH_PATHfINDING = 5606;
    public const int MSG_MAP_SELECT_MAP = 5607;
    public const int MSG_MAP_UPDATE_LINE = 5608;

    // bank and depot
    public const int MSG_CLOSE_BANK = 5700;
    public const int MSG_BANK_INIT_FRAMES = 5701;
    public const int MSG_BANK_UPDATE_CURRENCY = 5702;
    public const int MSG_BANK_UPDATE_ITEMS = 5703;
    public const int MSG_BANK_TRANS_ITEMCOUNT = 5704;
    public const int MSG_BANK_TRANS_CLOSE = 5705;
    public const int MSG_BANK_TRANS_SHOW = 5706;
    public const int MSG_DEPOT_REFRESH = 5707;
    public const int MSG_DEPOT_LABEL_CHANGE = 5708;
    /// <summary>
    /// Two names end in RESETNAME: 5709 has LABEL and 5710 has NAME. They are neighbours, so check
    /// the middle word and not only the end.
    /// </summary>
    public const int MSG_DEPOT_LABEL_RESETNAME = 5709;
    public const int MSG_DEPOT_NAME_RESETNAME = 5710;
    public const int MSG_DEPOT_UPDATE_SELECT = 5711;
    public const int MSG_DEPOT_JIESUO_CURDEPOT = 5712;
    public const int MSG_DEPOT_UPDATE_UNLOCKRESULT = 5713;
    /// <summary>
    /// Updates the background and has MSG_DEPOT_HIDE_BG, 5715, for taking it away. No name in this
    /// group speaks of showing it.
    /// </summary>
    public const int MSG_DEPOT_UPDATE_BG = 5714;
    public const int MSG_DEPOT_HIDE_BG = 5715;
    public const int MSG_DELETE_BANK_ITEM = 5716;

    // home production and home equipment production
    public const int MSG_HOME_PRODUCE_CLOSE = 5800;
    public const int MSG_HOME_PRODUCE_DISPLAY_LIST = 5801;
    public const int MSG_HOME_PRODUCE_DISPLAY_INFO = 5802;
    public const int MSG_HOME_PRODUCE_SELECT_LIST_ITEM = 5803;
    public const int MSG_HOME_PRODUCE_DOWN_LIST = 5804;
    public const int MSG_HOME_PRODUCE_DOWN_SHOW = 5805;
    public const int MSG_HOME_PRODUCE_DISPLAY_LIST_BAOSHI = 5806;
    public const int MSG_HOME_PRODUCE_CLEAR_INFO = 5807;
    public const int MSG_HOME_PRODUCE_START_MAKE_ITEM = 5808;
    public const int MSG_HOME_PRODUCE_STOP_MAKE_ITEM = 5809;
    /// <summary>
    /// Extends the name of 5806 by BY_IDX, four values later. With an index the receiver needs an
    /// argument, so one cannot simply be sent in place of the other.
    /// </summary>
    public const int MSG_HOME_PRODUCE_DISPLAY_LIST_BAOSHI_BY_IDX = 5810;
    /// <summary>
    /// Equipment starts at 5820, and 5811 to 5819 have no name. Closing, list, information and
    /// selection keep their last digit, so 5800 to 5803 become 5820 to 5823 by adding 20.
    /// </summary>
    public const int MSG_HOME_EQUIP_PRODUCE_CLOSE = 5820;
    public const int MSG_HOME_EQUIP_PRODUCE_DISPLAY_LIST = 5821;
    public const int MSG_HOME_EQUIP_PRODUCE_DISPLAY_INFO = 5822;
    public const int MSG_HOME_EQUIP_PRODUCE_SELECT_LIST_ITEM = 5823;
    public const int MSG_HOME_EQUIP_PRODUCE_UPDATE_ITEM_COST = 5824;
    public const int MSG_HOME_EQUIP_PRODUCE_RESERT_TYPE = 5825;
    /// <summary>
    /// Written Hickey with small letters, while the three ids after it have HICKEY. A search that
    /// minds the case finds either one or three of the four.
    /// </summary>
    public const int MSG_HOME_Hickey_LIST = 5826;
    public const int MSG_HOME_HICKEY_UPDATE = 5827;
    public const int MSG_HOME_HICKEY_SHOW = 5828;
    public const int MSG_HOME_HICKEY_INFO = 5829;
    public const int MSG_HOME_EQUIP_PRODUCE_EFFECT = 5830;
    public const int MSG_HOME_EQUIP_TABLE = 5831;
    public const int MSG_HOME_EQUIP_TZBUILD = 5832;
    public const int MSG_HOME_EQUIP_TZ_PRODUCE_INFO = 5833;
    public const int MSG_HOME_TZ_EFFECT = 5834;

    // home console
    public const int MSG_HOME_CONSOLE_CLOSE = 5900;
    public const int MSG_HOME_CONSOLE_SELECT_BUILD = 5901;
    public const int MSG_HOME_CONSOLE_DISPLAY_BUILDS = 5902;
    public const int MSG_HOME_CONSOLE_CLEAR_SELECT = 5903;

    // homestead shop and fight state
    public const int MSG_HOME_STEAD_SHOP = 6000;
    public const int MSG_HOME_STEAD_SHOP_DISPLAYTABLE = 6001;
    public const int MSG_HOME_STEAD_SHOP_SETBUYITEM = 6002;
    public const int MSG_HOME_STEAD_SHOP_DISPLAY_BUYINFO = 6003;
    public const int MSG_HOME_STEAD_SHOP_BUYCOUNT = 6004;
    public const int MSG_HOME_STEAD_SHOP_BUYPANEL_OPTION = 6005;
    public const int MSG_HOME_STEAD_SHOP_DISPLAY_MONEY = 6006;
    public const int MSG_HOME_STEAD_SHOP_ADD_RMB = 6007;
    public const int MSG_HOME_STEAD_SHOP_SET_BUY_COUNT = 6008;
    /// <summary>
    /// The homestead shop ends with 6008, and ids for the state of the fight follow. They are split
    /// too: showing and changing are 6009 and 6010, closing and the icon 6019 and 6020.
    /// </summary>
    public const int MSG_SHOW_FIGHT_STATE = 6009;
    public const int MSG_CHANGE_FIGHT_STATE = 6010;
    public const int MSG_CLOSE_FIGHT_STATE = 6019;
    public const int MSG_CHANGE_FIGHT_STATE_ICON = 6020;

    // fashion
    public const int MSG_FASHION_SHOWCAREERMODEL = 6111;
    public const int MSG_FASHION_HIDECAREERMODEL = 6112;
    public const int MSG_FASHION_RESET = 6113;
    public const int MSG_FASHION_CLOSE = 6114;
    public const int MSG_FASHION_TIPSSHOW = 6115;
    public const int MSG_FASHION_TIPSCLOSE = 6116;
    /// <summary>
    /// The values 6117 and 6119 on both sides of it have no name. The group also starts late, at
    /// 6111, and ends at 6126.
    /// </summary>
    public const int MSG_FASHION_CHANGELABEL = 6118;
    public const int MSG_FASHION_SELECT_ITEM = 6120;
    public const int MSG_FASHION_COLOR_CONFIRM = 6121;
    public const int MSG_FASHION_COLOR_BACKTOFASHION = 6122;
    public const int MSG_FASHION_TOCOLOR = 6123;
    public const int MSG_FASHION_EQUIP = 6124;
    public const int MSG_FASHION_OFF = 6125;
    public const int MSG_FASHHAIR_UPDATE = 6126;

    // activity panels and matching
    public const int MSG_ACTIVE_DISPLAY_LEFT_DESC = 6200;
    public const int MSG_UPDATE_TEAM_DESC = 6201;
    public const int MSG_ACTIVE_CLOSE = 6202;
    public const int MSG_SHOW_OR_HIDE_RULE = 6203;
    public const int MSG_ACTIVE_SHOW_MATCHING = 6204;
    public const int MSG_SET_MATCH_BTN_STATE = 6205;
    /// <summary>
    /// The buttons for matching and for difficulty are 6205 and 6206, one with SET and the other
    /// with UPDATE in its name. They sit in the same group because both change the state of a
    /// button on the activity panel.
    /// </summary>
    public const int MSG_UPDATE_DIFFICULTY_BTN_STATE = 6206;

    // convoy and escort
    public const int MSG_CONVOY_REFRESH = 6300;
    public const int MSG_CONVOY_SHOWDES = 6301;
    public const int MSG_CONVOY_AUTO = 6302;
    public const int MSG_SHOW_YABIAO_BTN = 6303;
    /// <summary>
    /// Not the same as MSG_CONVOY_REFRESH, 6300. The word FREE is what separates them, so mind
    /// which one a button sends.
    /// </summary>
    public const int MSG_CONVOY_FREEREFRESH = 6304;
    public const int MSG_CONVOY_TEAM_SELECT = 6305;
    public const int MSG_Dart_REFRESH = 6306;
    /// <summary>
    /// Help and cancel, 6307 and 6308, have names without a hint of the convoy. Look at the group
    /// before you use them for another window.
    /// </summary>
    public const int MSG_HELP = 6307;
    public const int MSG_CANCLE = 6308;

    // cut-scenes
    public const int MSG_CUTSCENE_OPEN = 6400;
    public const int MSG_SKIP_CUTSCENE = 6401;

    // daily
    public const int MSG_RUSHVIEW = 6500;
    public const int MSG_CLOSEDAILY = 6501;
    public const int MSG_CHANGENUM = 6502;

    // activity awards
    public const int MSG_ACTIVE_AWARD_CLOSE = 6600;
    public const int MSG_ACTIVE_AWARD_SHOW_AWARD_PANEL = 6601;

    // magic box
    public const int MSG_MAGIC_BUTTON = 6701;
    public const int MSG_MAGIC_INIT = 6702;
    public const int MSG_MAGIC_SHOWITEN = 6703;
    public const int MSG_MAGIC_SHOWITEN_CLOSE = 6704;

    // voice speaking
    public const int MSG_SPEAK_START = 6802;
    public const int MSG_SPEAK_CANCLE = 6803;
    /// <summary>
    /// Friend chat has its own pair, 6812 and 6813, each 10 higher than the one above, 6802 and
    /// 6803. Starting and cancelling must come from the same pair to concern the same window.
    /// </summary>
    public const int MSG_FRIEND_SPEAK_START = 6812;
    public const int MSG_FRIEND_SPEAK_CANCLE = 6813;

    // role selection
    public const int MSG_ROLE_SELECT_SHOW_DESC = 6900;
    public const int MSG_DESTORY_MODEL = 6901;
    public const int MSG_GO_TO_CREATE_ROLE = 6902;
    public const int MSG_DISPLAY_ROLE_INFOS = 6903;
    public const int MSG_SHOW_OR_HIDE_DELETE_DIALOG = 6904;

    // transformation, medicine panel and shortcut bar
    public const int MSG_BIAN_SHEN_UPDATE_FUNCTION = 7003;
    /// <summary>
    /// Closing the medicine panel is 7005 and opening it 7006, so closing has the lower value. The
    /// on-hook settings have separate ids for medicine, 2540 and 2541.
    /// </summary>
    public const int MSG_CLOSE_MEDICINE_PANEL = 7005;
    public const int MSG_OPEN_MEDICINE_PANEL = 7006;
    public const int MSG_DISPLAY_BTN_MEDICINE = 7007;
    public const int MSG_UPDATE_BLOOD_NUM = 7008;
    public const int MSG_SHOW_MEDICINE_CD_TIME = 7009;
    public const int MSG_MEDICINE_UPDATE_FUNCTION = 7010;
    public const int MSG_SHOW_OR_HIDE_SKLL_PANEL = 7011;
    /// <summary>
    /// The shortcut ids begin at 7013, and 7012 has no name. MSG_SHORTCUT_SKILL_INIT, 7018, is a
    /// second id for setting up, for the skills only by its name.
    /// </summary>
    public const int MSG_SHORTCUT_INIT = 7013;
    public const int MSG_SHOWHPNUM = 7014;
    public const int MSG_SHOW_SKILL_CD_TIME = 7015;
    public const int MSG_UPDATE_SHORTCUT_VIEW = 7016;
    public const int MSG_SHORTCUT_SKILL_CHANGE = 7017;
    public const int MSG_SHORTCUT_SKILL_INIT = 7018;
    public const int MSG_SHORTCUT_SWITCH_SKILL = 7019;
    public const int MSG_SHORTCUT_UPDATE_SKILL_STATE = 7020;
    /// <summary>
    /// One of several names about a waiting time: the dungeon has 714, medicine 7009 and skills
    /// 7015. This one says UPDATE and does not name what is waiting.
    /// </summary>
    public const int MSG_UPDATE_SHOW_CD = 7021;

    // city war
    public const int MSG_SHOW_WAR_AWARD = 7100;
    public const int MSG_SHOW_MILITARY_AWARD = 7101;
    public const int MSG_SHOW_WAR_RULE = 7102;
    public const int MSG_CW_SHOW_UI = 7103;
    public const int MSG_JOIN_WAR = 7104;
    public const int MSG_BID_ADDNUM = 7105;
    public const int MSG_BID_SUBNUM = 7106;
    public const int MSG_BID_REQUEST = 7107;
    /// <summary>
    /// Hides what MSG_CW_SHOW_UI, 7103, shows. Four ids for joining and bidding lie between them.
    /// </summary>
    public const int MSG_CW_HIDE_UI = 7108;
    public const int MSG_BID_LIST_UPDATE = 7109;
    public const int MSG_REFRESH_CITY_INFO = 7110;
    public const int MSG_GOT_TOWNWAR_GIFT = 7111;
    /// <summary>
    /// The last of 7100 to 7112. City war goes on at 9100 and 9101, and the dispatcher tells of its
    /// list, flags and history through events that have nothing to do with these numbers.
    /// </summary>
    public const int MSG_HIDE_PRICE_INPUT = 7112;

    // activity value
    public const int MSG_UPDATE_ACTIVE_VALUE = 7200;
    public const int MSG_UPDATE_AWARDS = 7201;

    // inheritance
    public const int MSG_INHERIT_SELECT_ITEM = 7300;
    public const int MSG_INHERIT_DISPLAT_INFO = 7301;
    public const int MSG_INHERIT_EFFECT_INFO = 7302;
    public const int MSG_INHERIT_SELECT_TYPE = 7303;
    /// <summary>
    /// Star raising has the same close id, MSG_STAR_CLOSE_EQUIP_PANEL with 7403. The list for the
    /// panel is 7307 here and 7404 there, so the distances are 99 and 97 and cannot be used to get
    /// from one group to the other.
    /// </summary>
    public const int MSG_INHERIT_CLOSE_EQUIP_PANEL = 7304;
    public const int MSG_INHERIT_CHOOSE_STRENGTH = 7305;
    public const int MSG_INHERIT_CHOOSE_REFINE = 7306;
    public const int MSG_INHERIT_DISPLAY_EQUIP_LIST = 7307;

    // star raising
    public const int MSG_STAR_SELECT_ITEM = 7400;
    public const int MSG_STAR_DISPLAT_INFO = 7401;
    public const int MSG_STAR_EFFECT_INFO = 7402;
    public const int MSG_STAR_CLOSE_EQUIP_PANEL = 7403;
    public const int MSG_STAR_DISPLAY_EQUIP_LIST = 7404;
    public const int MSG_STAR_DISPLAY_CONSUME_LIST = 7405;
    /// <summary>
    /// Spelled CONMUSE, while the list before it, 7405, has CONSUME. Both concern what raising a
    /// star costs, and only the second turns up in a search for CONSUME.
    /// </summary>
    public const int MSG_STAR_UPDATE_CONMUSE_LAB = 7406;
    public const int MSG_STAR_SHOW_OR_HIDE_MENU = 7407;
    public const int MSG_STAR_RESET_EQUIPINFO = 7408;

    // mounts
    public const int MSG_MOUNT_SELECT_ATTRI = 7500;
    public const int MSG_MOUNT_UPDATE_EXP = 7501;
    public const int MSG_MOUNT_SELECT_LAB = 7502;
    public const int MSG_MOUNT_UPDATE_BUTTON_STATE = 7503;

    // recharge
    public const int MSG_RECHARGE_LAB = 7600;
    public const int MSG_RECHARGE_UPDATE_LABPOINT = 7601;
    public const int MSG_RECHARGE_UPDATE_MASK = 7602;

    // pet show
    public const int MSG_PET_SHOW_DISPLAY_PANEL = 7700;

    // currency exchange
    public const int MSG_EXCHANGE_CURRENCY_UPDATE = 7800;
    /// <summary>
    /// Setting up has the higher value, 7801, and the update 7800. The exchange of coins and
    /// yuanbao is another group, from 8200 on.
    /// </summary>
    public const int MSG_EXCHANGE_INIT = 7801;

    // event notices and pet equipment
    public const int MSG_EVENTNOTICE_DISPLAY_VIEW = 7900;
    public const int MSG_EVENTNOTICE_CLOSE_UI = 7901;
    /// <summary>
    /// Pet equipment takes over from the event notices at 7902 and goes on to 7913. The pets
    /// themselves are 4200 to 4239, and the tip for their equipment is 2103.
    /// </summary>
    public const int MSG_PET_EQUIP_PANEL_BY_INDEX = 7902;
    public const int MSG_PET_EQUIP_PET_LIST_REFRESH = 7903;
    public const int MSG_PET_EQUIP_EQUIP_LIST_REFRESH = 7904;
    public const int MSG_PET_EQUIP_PET_EXP_REFRESH = 7905;
    public const int MSG_PET_EQUIP_PET_CAN_EQUIP_REFRESH_SELECT = 7906;
    public const int MSG_PET_EQUIP_ADD_FIT_EQUIP = 7907;
    public const int MSG_PET_EQUIP_REFRESH_PANEL = 7908;
    public const int MSG_PET_EQUIP_REFRESH_EXPEND_ITEMS = 7909;
    public const int MSG_PET_EQUIP_TAKE_UP_OR_OFF = 7910;
    public const int MSG_PET_EQUIP_PANEL_ATTRIBUTE = 7911;
    public const int MSG_PET_EQUIP_PROMOTE_FUSIONADVANCE_STRENGTH = 7912;
    public const int MSG_OPEN_PET_EQUIP_FROM_BAG = 7913;

    // marriage
    public const int MSG_MARRY_TEAM = 8001;
    public const int MSG_MARRY_MARRY = 8002;
    public const int MSG_MARRY_LEVEL = 8003;
    public const int MSG_MARRY_GLOD = 8004;
    public const int MSG_MARRY_FRIENDS = 8005;

    // red packets
    public const int MSG_ClOSE_RED_PAPPRE = 8100;
    /// <summary>
    /// The names here are spelled PAPPER, but the id before this one, 8100, ends in PAPPRE. Closing
    /// is therefore missing from a search for PAPPER.
    /// </summary>
    public const int MSG_DISPLAY_RED_PAPPER_LIST = 8101;
    public const int MSG_RED_PAPPER_SWITH_TABLE = 8102;
    public const int MSG_RED_PAPPER_SET_INPUT_COUNT = 8103;
    public const int MSG_RED_PAPPER_REFRESH_ITEM = 8104;
    public const int MSG_RED_PAPPER_SHOW_DRAW_INFO = 8105;
    public const int MSG_RED_PAPPER_DISPLAY_HISTORY_INFO = 8106;

    // coin and yuanbao exchange
    public const int MSG_CHANG_EXCHANGE_STYLE = 8200;
    public const int MSG_ASK_EXCHANGE_COIN = 8201;
    /// <summary>
    /// Asking comes before refreshing in both kinds: 8201 and 8202 for coins, 8203 and 8204 for
    /// yuanbao.
    /// </summary>
    public const int MSG_REFRESH_EXCHANGE_DATA = 8202;
    public const int MSG_ASK_EXCHANGE_YUANBAO = 8203;
    public const int MSG_REFRESH_YUANBAO_DATA = 8204;
    public const int MSG_REFRESH_EXCHANGE_NUMBER = 8205;
    public const int MSG_REFRESH_YUANBAO_NUMBER = 8206;
    /// <summary>
    /// The order of the two kinds changes here. Coins come first in the pairs above, but going back
    /// on a number is 8207 for yuanbao and 8208 for coins.
    /// </summary>
    public const int MSG_YUANBAO_NUMBER_BACK = 8207;
    public const int MSG_COIN_NUMBER_BACK = 8208;

    // master and apprentice, seven-day awards
    public const int MSG_CHANGE_TABLE = 8300;
    public const int MSG_GOTO_BAISHI = 8301;
    public const int MSG_REFRESH_TEACHER_LIST = 8302;
    public const int MSG_CHANGE_TEACHER_PAGE = 8303;
    public const int MSG_SEND_OPERATION = 8304;
    public const int MSG_REFRESH_TEACHER_DATA = 8305;
    public const int MSG_REFRESH_PUPIL_DATA = 8306;
    public const int MSG_SEARCH_NAME = 8307;
    public const int MSG_PUPIL_APPLY_LIST = 8308;
    public const int MSG_RELATION_RELIEVE = 8309;
    public const int MSG_REQUEST_TASK = 8310;
    public const int MSG_REFRESH_COMATE_LIST = 8311;
    public const int MSG_REFRESH_TEACHER_RESULT = 8312;
    public const int MSG_MASTER_TASK_SELECT = 8313;
    public const int MSG_MASTER_TASK_ISSUE = 8314;
    public const int MSG_GO_TO_SHITU_TASK = 8315;
    public const int MSG_GO_TO_SHITU_BACK_TIPS = 8316;
    public const int MSG_REFRESH_MY_ACCEPT_TASK = 8317;
    /// <summary>
    /// Placed at the very end of the hundred, 82 after 8317. It has no link by name with master and
    /// apprentice, so leave it out of any range meant for them.
    /// </summary>
    public const int MSG_SEVEN_REFRESH_AWARD = 8399;

    // account login and registration
    public const int MSG_ACCOUNT_LOGIN = 8400;
    public const int MSG_ACCOUNT_OTHER = 8401;
    public const int MSG_REGISTER_LOGIN = 8402;
    public const int MSG_CREATE_LOGIN = 8403;
    public const int MSG_REGISTER_LOGIN_SUCCESS = 8404;
    public const int MSG_ACCOUNT_REGISTER = 8405;
    public const int MSG_LOGIN_CERTIFICATION = 8406;
    public const int MSG_IDCARD_SUBMIT = 8407;
    public const int MSG_BACK_TO_ACCOUNT = 8408;
    /// <summary>
    /// Success has several ids: 8404 for a login after registering, 8409 for registering, and 8420
    /// with GEXIN in the name. Send the one that the open window waits for.
    /// </summary>
    public const int MSG_REGISTER_SUCCESS = 8409;
    public const int MSG_REFRESH_RECENT_ACCOUNT = 8410;
    public const int MSG_SELECT_ACCOUNT = 8411;
    public const int MSG_ACTIVATION_KEY_CODE = 8412;
    public const int MSG_RESET_CODE_SUCCESS = 8413;
    public const int MSG_RESET_PASSWORD_SUCCESS = 8414;
    public const int MSG_PLAYER_LOGIN_MESSAGE = 8415;
    public const int MSG_PLAYER_UPDATE = 8416;
    public const int MSG_GEXIN_ACCOUNT_REGISTER = 8417;
    public const int MSG_GEXIN_ACCOUNT_BIND = 8418;
    public const int MSG_GEXIN_ACCOUNT_BIND_SUCCESS = 8419;
    public const int MSG_GEXIN_ACCOUNT_REGISTER_SUCCESS = 8420;
    public const int MSG_PLAYER_LOGINGAME_MESSAGE = 8421;

    // guild flag, book exchange and team state
    public const int MSG_SHOW_APPLY_FLAG = 8500;
    /// <summary>
    /// Has the value 8500 together with MSG_SHOW_APPLY_FLAG. The values after it, 8501 to 8503,
    /// belong to one name each.
    /// </summary>
    public const int MSG_OPENDUIHAUN = 8500;
    public const int MSG_UPDATETIANSHUNUM = 8501;
    public const int MSG_UPDATEALLTIANSHUZI = 8502;
    public const int MSG_UPDATEZINUM = 8503;
    /// <summary>
    /// The team state starts a new run at 8550, after a hole from 8504 on. MSG_UPDATETIME and
    /// MSG_UPDATE_BTN, 8552 and 8553, do not say whose time or button they mean.
    /// </summary>
    public const int MSG_UPDATETEAMSTATE = 8550;
    public const int MSG_SHOWWAITTAG = 8551;
    public const int MSG_UPDATETIME = 8552;
    public const int MSG_UPDATE_BTN = 8553;

    // recycling, kill tasks, village, dragon stones, divine weapons, server-opening, festival, merge and office notices, task buttons
    public const int MSG_CLOROPTOTLE = 8600;
    public const int MSG_SHOWHSLIST = 8601;
    public const int MSG_OPENHSTOBAG = 8602;
    public const int MSG_DELECTHSITEM = 8603;
    /// <summary>
    /// Many small sets share this hundred, each with a start of its own: 8620, 8631, 8640, 8650,
    /// 8660 and 8670. The numbers between them have no name, so a set can grow a little without
    /// touching the next.
    /// </summary>
    public const int MSG_KILLTASK = 8620;
    public const int MSG_XINCUNINFO = 8631;
    public const int MSG_PLAYHECHEFFECT = 8632;
    public const int MSG_DRAGONSTONETIPS = 8633;
    public const int MSG_DRAGONSTONELEVEL = 8634;
    public const int MSG_SHOW_SHENBING = 8640;
    public const int MSG_SHENJI_SHENBING = 8641;
    public const int MSG_SHOW_KAIFUYOULI_WND = 8650;
    public const int MSG_REFRESH_PAGE_BUTTON = 8651;
    public const int MSG_KAIFUYOULI_NOTIFY = 8652;
    public const int MSG_KAIFUYOULI_REFRESH = 8653;
    public const int MSG_REFRESH_TIME = 8654;
    public const int MSG_FRESH_PAGEBUTTONS = 8660;
    /// <summary>
    /// One page is 8661 and the buttons of the pages are 8660. MSG_REFRESH_PAGE_BUTTON, 8651, is
    /// similar but says REFRESH, and it belongs to the run from 8650.
    /// </summary>
    public const int MSG_FRESH_PAGE = 8661;
    public const int MSG_JIERIHUODONG_NOTIFY = 8662;
    public const int MSG_HEFUHUODONG_NOTIFY = 8663;
    public const int MSG_GUANZHI_NOTIFY = 8664;
    public const int MSG_CLOSE_BTN_RENWU = 8670;
    public const int MSG_OPEN_BTN_RENWU = 8671;

    // active shop
    public const int MSG_UPDATE_COSTPRICE = 8700;
    public const int MSG_SHOW_TABLE = 8701;
    public const int MSG_DEFAULT_SELECT = 8702;
    public const int MSG_SHOW_SELECT_ITEMATTRI = 8703;
    /// <summary>
    /// Three names are alike: 8703 shows the attributes of the selected item, 8704 its effect and
    /// 8708 a new item. Only this one has no underscore between SHOW and SELECT.
    /// </summary>
    public const int MSG_SHOWSELECT_EFFECT = 8704;
    public const int MSG_CHANGERPAGE_SELECT = 8705;
    public const int MSG_REFRESH_ACTIVESHOP_PAGEBUTTON = 8706;
    public const int MSG_SHOW_CURPAGE_PANEL = 8707;
    public const int MSG_SHOW_SELECT_NEWITEM = 8708;

    // reputation and first-charge notices
    public const int MSG_SHENGWANG_NOTIFY = 8800;
    public const int MSG_FIRST_CHARGE_NOTIFY = 8801;

    // equipment strengthening and refining (second windows)
    public const int MSG_SHOWEQUIPLIST = 8900;
    public const int MSG_SHOWEQUIP_BAGLIST = 8901;
    public const int MSG_DISPLAYEQUIP = 8902;
    public const int MSG_DEFAULT_EQUIP = 8903;
    public const int MSG_REFRESH_MOVE = 8904;
    public const int MSG_STRENGTHEN_EFFECT = 8905;
    public const int MSG_STRENGTHEN_SELECT = 8906;
    public const int MSG_STRENGTHEN_MOVE = 8907;
    /// <summary>
    /// Leaves out 8908. The word NEW keeps it apart from MSG_BAG_SHOW_SELECT_EFFECT, 1613, and
    /// MSG_UPDATE_NEW_COSTPRICE, 8910, is likewise a relative of MSG_UPDATE_COSTPRICE, 8700.
    /// </summary>
    public const int MSG_SHOW_SELECT_EFFECT_NEW = 8909;
    public const int MSG_UPDATE_NEW_COSTPRICE = 8910;
    public const int MSG_REFINE_EQUIPLIST = 8950;
    public const int MSG_REFINE_ATTRIBUTE = 8951;
    /// <summary>
    /// Spelled DEFULT, whereas 8702, 8903 and 9003 have DEFAULT. For refining this is the id that
    /// makes the first choice, by its name.
    /// </summary>
    public const int MSG_DEFULT_SELECT = 8952;
    public const int MSG_SELECT_EFFECT = 8953;
    public const int MSG_PRE_ATTR_OR_SKILL = 8954;
    public const int MSG_MOVE_REFINE = 8955;
    public const int MSG_LOCK_REFRESH = 8956;
    public const int MSG_REFRESH_REFINEMOVE = 8957;

    // equipment star raising (second window)
    public const int MSG_SHOWSXEQUIPLIST = 9000;
    public const int MSG_SHOWSXBAGLIST = 9001;
    public const int MSG_REFRESH_EQUIPINFO = 9002;
    public const int MSG_DEFAULT_SXEQUIP = 9003;
    /// <summary>
    /// Moving equipment has an id in each of the second windows: 8904 and 8907 for strengthening,
    /// 8955 and 8957 for refining, and 9004 here.
    /// </summary>
    public const int MSG_REFERESH_MOVEEQUIP = 9004;
    public const int MSG_ASCENING_SUCCE_FAIL = 9005;
    public const int MSG_DEFAULT_BAGSX = 9006;
    public const int MSG_ASCENING_SELECT = 9007;

    // city war worship and appearance shop
    public const int MSG_CITYWAR_SHOWINFO = 9100;
    public const int MSG_UPDATWARADOR_INFO = 9101;
    /// <summary>
    /// Says neither what is set up nor what is refreshed. It stands alone between 9101 and 9160, so
    /// read its senders before you reuse the name.
    /// </summary>
    public const int MSG_INIT_REFRESH = 9150;
    public const int MSG_SHOP_MOEDL = 9160;
    public const int MSG_CLOTH_SHOW = 9161;
    public const int MSG_ZHUANGBAN_SHOW = 9162;

    // formations, high dialog, decorations, server-merge events, ranking tasks, offices and the clone companion
    public const int MSG_OPENZHENFA_DIS = 9206;
    public const int MSG_ZHENFA_UPDATE = 9207;
    /// <summary>
    /// Leaves out 9208. The book has two ids, 9209 for showing and 9210 for updating.
    /// </summary>
    public const int MSG_ZHENFA_SHOW_EXPBOOK = 9209;
    public const int MSG_ZHENFA_UPDATE_EXPBOOK = 9210;
    public const int MSG_ZHENFA_ENGAGE_UPDATE = 9211;
    public const int MSG_ZHENFA_UPDATA_LIST = 9212;
    public const int MSG_ZHENFA_BTNENGAGE = 9213;
    public const int MSG_ZHENFA_EFFECTDES = 9214;
    public const int MSG_ZHENFA_SELECT = 9215;
    public const int MSG_ZHENFA_UPDATA_INFO = 9216;
    public const int MSG_ZHENFA_ENGAGE_SELECT = 9217;
    /// <summary>
    /// Adds UPDATE to the name of the one before it, 9217. Choosing and showing the new choice are
    /// thus two notifications, and sending only the first need not change what is on the screen.
    /// </summary>
    public const int MSG_ZHENFA_ENGAGE_UPDATE_SELECT = 9218;
    public const int MSG_ZHENFA_TEAMSHOW = 9219;
    public const int MSG_SHOW_HIGHDIALOG = 9220;
    public const int MSG_SHOW_ZHUANGBAN_WND = 9221;
    public const int MSG_REFRESH_ZHUANGBAN_LEFTTIME = 9222;
    public const int MSG_REFRESH_ZHUANGBAN_USE_STATE = 9223;
    public const int MSG_REFRESH_HEFUHUODONG_SWITCH_PAGE_BUTTON_STATE = 9224;
    public const int MSG_REFRESH_HEFUHUODONG_SWITCH_PANEL = 9225;
    public const int MSG_REFRESH_HUANGBANG_TASK = 9226;
    /// <summary>
    /// Asks for the refresh that MSG_REFRESH_HUANGBANG_TASK, 9226, names. The request has the
    /// higher value here, unlike in the pairs for coins and yuanbao.
    /// </summary>
    public const int MSG_REQUEST_REFRESH_HUANGBANG_TASK = 9227;
    public const int MSG_REFRESH_BAIGUAN_PANEL = 9228;
    public const int MSG_REFRESH_GUANZHI_PANEL = 9229;
    public const int MSG_SELECT_FENSHEN_SKILL_TABLE = 9230;
    public const int MSG_SELECT_FENSHEN_SKILL_PANEL = 9231;
    public const int MSG_REFRESH_FENSHEN_YUANSHEN_XIUWEI = 9232;
    public const int MSG_REFRESH_FENSHEN_YUANSHEN_JINGJIE = 9233;
    public const int MSG_REFRESH_FENSHEN_YUANSHEN_YUANQI = 9234;
    public const int MSG_REFRESH_FENSHEN_YUANSHEN_HUANHUA = 9235;
    public const int MSG_REFRESH_FENSHEN_EQUIPMENT = 9236;
    public const int MSG_REFRESH_FENSHEN_EQUIPMENT_ITEM = 9237;
    /// <summary>
    /// The highest value in the class. A new group can start above it without meeting a named id,
    /// and 9300 would keep to the habit of giving each group a new hundred.
    /// </summary>
    public const int MSG_OPEN_FENSHEN_PANEL = 9238;
}

/*
 * Gathers fixed values for scenes, map files, texts, input checks, windows, game rules and
 * figures, grouped by the comments between them. Several limits are aliases of values in rule
 * classes such as GuildRules and RedPacketRules, and have to be changed there. Most members are
 * compile-time constants; the portraits, channel versions and LOAD_TIP_MAX are static fields that
 * can be assigned while the game runs, and SECRETKEY is read from the current settings at each
 * access.
 */
namespace Qinglan;

/// <summary>Names, limits and ids that features share. The game itself reads only about a quarter of them; the others are for scripts.</summary>
static class Constant
{
    // portraits for the quiz, by career and sex
    public static string wuxuannan = Portrait("wuxuannan"), wuxuannv = Portrait("wuxuannv");
    /// <summary>
    /// These are static fields and not constants because their values come from a method call.
    /// </summary>
    public static string jianxiannan = Portrait("jianxiannan"), jianxiannv = Portrait("jianxiannv");
    public static string momeinan = Portrait("momeinan"), momeinv = Portrait("momeinv");

    // for scripts: versions of the client by channel
    public static int FARROW_VERSION = 5, BAIDU_VERSION = 5, XIAOMI_VERSION = 5, QIHOO360_VERSION = 5,
        UC_VERSION = 5, VIVO_VERSION = 5, DANGLE_VERSION = 5, LIANXIANG_VERSION = 5, OPPO_VERSION = 5,
        HUAWEI_VERSION = 5, KUPAI_VERSION = 5, SISANNIUNIU_VERSION = 5, WDJ_VERSION = 5, PPTV_VERSION = 5,
        MUZHIWAN_VERSION = 5, JINLI_VERSION = 5, YINGYONGBAO_VERSION = 5, QUICK_VERSION = 5, QUILL_VERSION = 5;

    /// <summary>The key that signs requests to the web services.</summary>
    public static string SECRETKEY => ClientSettings.Current.SigningKey;

    /// <summary>The number of the loading screen's last tip, plus one. Start-up takes it from the table of tips.</summary>
    public static int LOAD_TIP_MAX = 12;

    // scenes and login windows
    public const string INIT_SCENE = "InitLevel", CREATE_ROLE_SCENE = "CreateRole", GAME = "Game";
    public const string LOADING_SCENE = "Loading", CREATE_SERVER_ROLE = "server_role";
    public const string CHOOSE_SERVER = "server_panel", CREATE_ROLE = "role_panel";
    public const string SELECT_VOCATION1 = "select_vocation1", SELECT_VOCATION2 = "select_vocation2";
    public const string SELECT_VOCATION3 = "select_vocation3", SERVER_ROLE_TITLE = "titleLabel";
    public const string CUTSCENCE_CREATE_ROLE = "juqing";

    // connection: times in seconds, and the number of attempts
    public const float WAIT_TIME = 3;
    public const int RECONNECT_NUM = 3, DISCONNECT_CHECK = 118;
    public const float PING_TIME = 5, PING_DUNGEON_TIME = 5;

    // sexes
    public const int SEX_MALE = 1;
    /// <summary>
    /// Zero is also the default of an int, so a sex that was never set reads as female.
    /// </summary>
    public const int SEX_FEMALE = 0;

    // map files
    public const string Maps = "maps/", TILE_ = "/TILE_", _ = "_", MAP_PIC_POS = "mapUI/Texture/";
    public const string REPLACE_LATER = "replace_later", ObstacleLayer = "ObstacleLayer", Obstacle = "Obstacle";
    /// <summary>
    /// The values repeat their identifiers letter for letter, case included. They are names to look
    /// up in data, so changing a value breaks the lookup even though the code still compiles.
    /// </summary>
    public const string ObsType = "ObsType", EffectLayer = "EffectLayer", Effect = "Effect", Id = "Id";
    public const string Name = "Name", RegionLayer = "RegionLayer", Region = "Region", SGridX = "SGridX";
    public const string SGridY = "SGridY", EGridX = "EGridX", EGridY = "EGridY", Mask = "Mask", GridX = "GridX";
    public const string GridY = "GridY";

    // maps
    public const int SCENE_JUDGE_PARAM = 100000000;
    /// <summary>
    /// This id and the next two follow MapIds, as does SCENE_GUILD; the remaining ids are written
    /// out here.
    /// </summary>
    public const int SCENE_DEVIL_WAVE = MapIds.DemonTower;
    public const int SCENE_GOLDEN_GOBLIN = MapIds.GoblinHunt;
    public const int SCENE_PET_WANYAO = MapIds.PetDreamland;
    public const int SCENE_ARENA = 300300010;
    public const int SCENE_GUILD = MapIds.GuildLand;
    public const int SCENE_FIRSTFB = 200100010;
    public const int BACK_CITY_SCENE = 100;

    // colours and other marks in texts
    public const string COLOR_END = "[-]";
    /// <summary>
    /// These marks include their brackets and are meant for joining: COLOR_RED + "3" + COLOR_END
    /// gives "[ff0000]3[-]".
    /// </summary>
    public const string COLOR_RED = "[ff0000]";
    public const string COLOR_GREEN = "[00ff00]";
    public const string COLOR_ORANGE = "[ffab40]";
    public const string COLOR_HUE = "[0000ff]";
    /// <summary>
    /// From here to YELLOW the values are bare digits, the form that ColorConst.Format expects; the
    /// marks above would get a second pair of brackets there.
    /// </summary>
    public const string RED = "ff0000";
    public const string WHITE = "ffffff";
    public const string YELLOW = "fff555";
    /// <summary>
    /// The end mark is already part of this text and the next two, so the text before them must
    /// open a colour, and COLOR_END must not be added again.
    /// </summary>
    public const string DEVIL_WAVE_FIRST = "1[-]";
    public const string DEVIL_WAVE_SECOND = "31[-]";
    public const string DEVIL_WAVE_THIRD = "61[-]";
    public const string LEFT_PARENTHESIS = "(";
    public const string RIGHT_PARENTHESIS = ")";
    public const string NUM_PREFIX = "X";
    public const string PLAYER_NAME = "%p";
    /// <summary>
    /// Literal text for string.Replace; string.Format does not know these marks. Replacing "%1"
    /// would also hit the start of "%10".
    /// </summary>
    public const string REPLACE_PARAMETER_1 = "%1";
    public const string REPLACE_PARAMETER_2 = "%2";
    public const string PARAGRAPH_BEGIN_SIMBOL = "     ";

    // accounts and names
    public const string AccountRegex = "^([a-zA-Z0-9]|[_]){6,16}$";
    /// <summary>
    /// Six to sixteen letters, digits or underscores, as for accounts: "abc_12" passes and "abc12"
    /// is too short.
    /// </summary>
    public const string PasswordRegex = "^([a-zA-Z0-9]|[_]){6,16}$";
    /// <summary>
    /// MIN_SIZE and MAX_SIZE repeat the bounds inside the two patterns above, which do not refer to
    /// them, so all of them must change together.
    /// </summary>
    public const int MIN_SIZE = 6;
    public const int MAX_SIZE = 16;
    public const int MAX_NICE_NAME_LEN = 12;
    /// <summary>
    /// Matches what a name should not contain, unlike the account patterns, which match a valid
    /// whole. The lookahead limits the next character to visible ASCII, and the class then excludes
    /// letters and digits, which leaves punctuation: "Li#1" matches at "#". Spaces and Chinese
    /// characters do not match; Check_Space finds the spaces.
    /// </summary>
    public const string Nick_Name_Regex = "(?=[!-~]+)[^A-Za-z0-9]";
    public const string Check_Space = @"\s+";
    /// <summary>
    /// The two lookaheads reject names of digits only and of letters only, so "abcd1234" passes
    /// while "12345678" and "abcdefgh" fail. Underscores are not allowed here.
    /// </summary>
    public const string ACCOUNTNAME_GEXIN = "^(?![0-9]+$)(?![a-zA-Z]+$)[0-9A-Za-z]{8,20}$";
    /// <summary>
    /// The same length and characters as above but without the demand for a mixture, so "12345678"
    /// passes.
    /// </summary>
    public const string PASSWARD_GEXIN = "^[a-zA-Z0-9]{8,20}$";

    // places, times and layers of windows
    public const int DIAMOND_POS1 = 0, DIAMOND_POS2 = 1, DIAMOND_POS3 = 2, EXTRA_ATTR_HEIGHT = 22;
    public const int SEPERATE_LINE_HEIGHT = 7;
    public const float CLOSE_ECLIPSION = -200, APPEAR_TIME = 0.5f;
    public const int ABOVE_SHADER_LEVEL = 4000, BELOW_SHADER_LEVEL = 3000;
    public const float BLINK_TIME = 1, BLINK_DISTANCE = 5, PANLE_ZORDER_DELTA = 10, BLINK_INTEVAL = 0.1f;
    public const float BLINK_EMAIL_BUTTON = 0.1f, PROGRESS_UPDATE = 0.02f, UI_PACK_POS = -400;
    public const float INIT_LOADING_X = -412, INIT_LOADING_Y = -210;
    /// <summary>
    /// With LOAD_TIP_MAX as an upper bound that is itself excluded, the tips run from LOAD_TIP_MIN
    /// on: a maximum of 12 means 1 to 11. LOAD_TIP_FIX lies outside that range.
    /// </summary>
    public const int LOAD_TIP_FIX = 0, LOAD_TIP_MIN = 1;
    public const float CLEAR_TIME = 0.5f;
    public const int FREE_ATLAS_SIZE = 10;
    public const float PET_SPEAK_SPACE_TIME = 60;
    public const string IN_ACTIVE_TEMPLATE_NAME = "attach_inactive", UI_CULLMASK_TOPTOPUI = "TopTopUI";
    public const string UI_CULLMASK_TOPUI = "TopUI";

    // effects
    public const int Arena_Effect_time = 2;

    // rules of the game
    public const int FIGHT_MAX_HHEALT_MAGIC_ITEM_CD = 5, Fight_MaxSkillSize = 8, Marry = 5;
    public const int Fight_WarriorAttackId = 101001001, Fight_ArcherAttackId = 102001001;
    public const int Fight_MagicAttackId = 103001001, ENGERY = 200;
    public const float PLAYER_INIT_POSITION_X = 0, PLAYER_INIT_POSITION_Y = 100, PLAYER_INIT_POSITION_Z = 0;
    public const int LEVEL_RATIO = 10000;
    public const float NAVMESH_RADIUS_MAX = 0.3f;
    public const int STRENG_MAX_LEVEL = 10, VIP_PIC_LEN = 3;
    public const float FIGHT_SWORD_VIEW_RANGE = 10, FIGHT_ARCHER_VIEW_RANGE = 10, FIGHT_MAGIC_VIEW_RANGE = 10;
    /// <summary>
    /// As a float this keeps fractions in a division: 2500 / DAMAGE_BASE_UNIT is 0.25. LEVEL_RATIO
    /// has the same value as an int, where the division of two ints would give 0.
    /// </summary>
    public const float DAMAGE_BASE_UNIT = 10000;
    public const int GUILD_FIRST_LIST_PAGE = 1, GUILD_LIST_NUM_IN_PAGE = GuildRules.PageSize, GUILD_MEMBER_LISE_NUM_IN_PAGE = 8;
    public const int GUILD_APPLY_LIST_NUM_IN_PAGE = 8, GUILD_CREATE_NUM_DIAMOND = 0, GUILD_CREATE_NUM_GOLD = GuildRules.FoundingPrice;
    public const int GUILD_DEPRECATION_NUMBER = 5, GUILD_POST_MAX_LENGTH = GuildRules.LongestNotice, GUILD_NAME_MAX_LENGTH = GuildRules.LongestName;
    /// <summary>
    /// GUILD_NAME_MAIN_LENGTH is the shortest length of a guild's name and forms a range with
    /// GUILD_NAME_MAX_LENGTH.
    /// </summary>
    public const int GUILD_NAME_MAIN_LENGTH = GuildRules.ShortestName, GUILD_SKILL_MAX_COUNT = 8, GUILD_WAR_SHOW_MAX = 8;
    public const int FriendOpenLevel = FriendRules.FirstLevel, HomeOpenLevel = 10, CameraRotateYMax = 70, CameraRotateYMin = -45;
    public const int FUNCTION_LUCKY_DAIL_OPEN_LEVEL = 40, FUNCTION_MAGIC_BOX_OPEN_LEVEL = 25;
    public const int FUNCTION_RESESOUR_RETRIEVE = WelfareRules.RetrievalLevel, RED_PAPPER_DIAMOND_MIN = RedPacketRules.LeastDiamonds;
    public const int RED_PAPPER_DIAMOND_MAX = RedPacketRules.MostDiamonds;
    public const int RED_PAPPER_DIAMOND_ADD_INDEX = 100, RED_PAPPER_PEOPLE_MIN = RedPacketRules.LeastShares;
    public const int RED_PAPPER_PEOPLE_MAX = RedPacketRules.MostShares;
    public const int RED_PAPPER_PEOPLE_ADD_INDEX = 10, RED_PAPPER_DIMAOND_TO_MONEY_INDEX = 10000;
    public const int RED_PAPPER_BTATITUDE_LENGTH = RedPacketRules.LongestBlessing, PET_SKILL_MAX_COUNT = 8, PET_PROPERTY_MAX_COUNT = 9;
    /// <summary>
    /// EQUIP_BEGIN lies one below the first id, so subtracting it numbers the ids from 1: 50001
    /// gives 1 and 50010 gives 10.
    /// </summary>
    public const int COLLECTION_START_ID = 8000000, EQUIP_BEGIN = 50000, EQUIP_START = 50001, EQUIP_END = 50010;
    /// <summary>
    /// This range lies exactly 10000 above the one for EQUIP, so 50003 corresponds to 60003.
    /// </summary>
    public const int FenShen_EQUIP_START = 60001, FenShen_EQUIP_END = 60010, CurrencyParam = CurrencyItems.First;

    // figures
    public const string WUXUAN_NAN = Bodies + "wuxuan/wuxuan_man_1", WUXUAN_NV = Bodies + "wuxuan/wuxuan_woman_1";
    /// <summary>
    /// The folder is called xianshu, not jianxian, so a path cannot be derived from the name of the
    /// constant.
    /// </summary>
    public const string JIANXIAN_NAN = Bodies + "xianshu/xianshu_man_1", JIANXIAN_NV = Bodies + "xianshu/xianshu_woman_1";
    public const string MOMEI_NAN = Bodies + "momei/momei_man_1", MOMEI_NV = Bodies + "momei/momei_woman_1";
    /// <summary>
    /// A path of nested nodes, with "/" between them and spaces inside their names. It must match
    /// the skeleton of the models exactly, as must the next one, which branches off at the same
    /// chest node into the right arm.
    /// </summary>
    public const string HeadParent = Chest + "/Bip01 Neck/Bip01 Head/v_head";
    public const string WeaponParent = Chest + "/Bip01 R Clavicle/Bip01 R UpperArm/Bip01 R Forearm/Bip01 R Hand/v_r_weapon";

    /// <summary>
    /// Constants are resolved at compile time, so those above may use this one before it is
    /// declared. It ends with a slash because they append the folder directly; Chest has none, and
    /// its users add their own.
    /// </summary>
    const string Bodies = "Models/Prefab/Role/zhujue/body/";
    const string Chest = "Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/Bip01 Spine2/Bip01 Spine3";

    /// <summary>
    /// Portrait("momeinv") gives "UI/Texture/icon/zuduirenwu/IMG_zuduiduiwujuesechahua_momeinv", so
    /// the argument must be spelled like the end of the texture's name.
    /// </summary>
    static string Portrait(string who) => "UI/Texture/icon/zuduirenwu/IMG_zuduiduiwujuesechahua_" + who;
}

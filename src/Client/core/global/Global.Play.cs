namespace Qinglan;

// State of the running game that one feature sets and others read.
sealed partial class Global
{
    public enum eFightLevel { Fight_Level1, Fight_Level2, Fight_Level3 }

    /// <summary>True while the player is in a map; false while he is choosing a role, and while the loading screen is shown.</summary>
    public static bool m_bInGame;
    public static bool bInArena, bInGloryField;
    public static bool isFristInScene = true;
    public static bool isInDamageSyncMap;
    public static MapDataItem lastFightMap = new();
    public static eFightLevel current_fight_level;
    /// <summary>The gate of the demon tower at which the player fights or has fought last.</summary>
    public static uint cur_TowerId = 1;
    /// <summary>For scripts: the passage that the player has used last, by its number in the map.</summary>
    public static int transportId;

    // movement and the automatic fight
    public static bool move_lock, isPlayerMove;
    /// <summary>True from when the camera leaves for a boss until it is back. Meanwhile the player can neither walk nor use skills.</summary>
    public static bool m_bCameraCruise;
    public static int SemiFightState, autoAttackSkillId;
    public static float timeDelayToPursue;
    public static UIEffectStaus _uiEffectStaus;
    public static bool isChangeScence, isChangeFari, isDoTask;
    public static bool firstPreload = true;
    public static int fightLastMoney;

    // chat and floating texts
    public static bool isDisMes;
    /// <summary>True while the player can answer a call for help with an escort, and for how many seconds this has been so.</summary>
    public static bool isadd;
    public static int curentTime;
    public static bool isShowCurPos;

    // what is selected under the touch
    public static int isShow = -1, npccharindex = -1, index;
    public static bool isUpdate;

    // values that windows hand to each other
    public static int type;
    public static bool isTips;
    public static GuideVo? tipBindVo;
    public static bool _jiaoyihang;
    public static bool isJiaoyihang { get => _jiaoyihang; set => _jiaoyihang = value; }
    /// <summary>A camera that a Lua script may have made for a window. It is destroyed when all windows close, at the latest.</summary>
    public static Node? modelCamera;
    public static Node? MapEffectObject;
    public static CHARACTER_CAMP currentCamp = CHARACTER_CAMP.CC_MO;
    public static bool isLearnSkill, isReborn;
    public static bool isShowXinFaEffect = true, isInitEffect;
    public static int ambitLevel;
    public static int[] u16CittaArray = new int[6];
    public static int richangId, curGuildlist;
    public static uint jueqingguNumber;
    public static float npcWarNameHeight;

    // how often activities were done today: the server only reports zConvoyCount, the battles for glory, and yyzfConvoyCount, the guild's escorts
    public static int zConvoyCount, yyzfConvoyCount = -1, ddConvoyCount, zsConvoyCount, xkConvoyCount;
    public static int ddConvoyCount2, zsConvoyCount2, xkConvoyCount2, tsConvoyCount;
    public static int hConvoyCount, qConvoyCount, mConvoyCount, wdhConvoyCount;
}

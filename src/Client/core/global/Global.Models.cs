namespace Qinglan;

// Names of the parts and movements of figures, and what the windows that show figures share.
sealed partial class Global
{
    public static string BodyRoot = "v_body", HeadRoot = "v_head", HairRoot = "v_hair";
    public static string bind_v_body = "v_body", bind_v_foot = "v_foot", bind_v_mantle = "v_mantle", bind_v_head = "v_head",
        bind_v_wing = "v_wing", bind_v_hair = "v_hair", bind_v_l_weapon = "v_l_weapon", bind_v_r_weapon = "v_r_weapon";

    public static string mountIdle = "ride_idle", mountRun = "ride_run", mountHurt = "ride_hurt", mountCasual = "ride_casual";
    public static string[] m_AnimationsString =
        ["idle", "casual", "idea", "hurt", "run", "attack_01", "attack_02", "attack_03", "zuoxia"];
    /// <summary>Folders of further animation clips, and the clips in each.</summary>
    public static string[] m_OtherAnimationPath = ["caiji", "biaoqing"];
    public static string[][] m_OtherAnimationName =
        [["action_caiji", "action_wakuang", "action_diaoyu", "jiehun_shuangren"], ["xiulian"]];

    public static string weaponPath = "Models/Prefab/Weapon/";
    public static string heroHeadPath = "";
    /// <summary>The effect that marks the way while the player walks automatically.</summary>
    public static string xunlustring = "Effect/Prefab/Common/xunlu/xunlu";
    public static string quanEfPa = "Effect/Prefab/Skill/monster/guanghuan1";
    public static string particleBagEffectpath = "Effect/Prefab/UI/";
    /// <summary>Effects of items by their quality.</summary>
    public static string quality_Level_2 = "UI_FCEA40", quality_Level_3 = "UI_3E97FC", quality_Level_4 = "UI_FF8A01",
        quality_Level_5 = "UI_B516E5";
    /// <summary>Statues of the city's master, by career and sex.</summary>
    public static string diaoxiang_wxn = Statue("wxn"), diaoxiang_wxv = Statue("wxv"),
        diaoxiang_jxn = Statue("jxn"), diaoxiang_jxv = Statue("jxv"),
        diaoxiang_mmn = Statue("mmn"), diaoxiang_mmv = Statue("mmv");

    public static string CustomCutoutShader = "Custom/Unlit/Transparent Cutout";
    public static string WingShader = "Particles/Additive", ColorationShader = "Custom/ColorMix";
    public static string ShaderFilter = WingShader + ColorationShader;
    public static string LiuGuangShaderName = "Custom/LiuGuang";
    public static string ChiBangShaderName1 = "Custom/ChiBang1", ChiBangShaderName2 = "Custom/ChiBang2",
        ChiBangShaderName3 = "Custom/ChiBang3";

    // for scripts: creating and choosing a role
    public static bool isBoy = true, canRotate, isClickBtn;
    public static string currentSelectHead = "wuxuan";
    public static Node? currentPlayer, currentHead, currentHair, currentBody;
    public static int hairID, faceID, fashionID;

    // for scripts: pets and mounts in their windows
    public static Node? currentPet, defaultMount, currentMount, doubleMount;
    public static string? currentUpMount, currentMountNam;
    public static bool isXiuXi;
    public static int currentTotalAttrinumberl, currentTotalAttrinumber2, currentTotalAttrinumber3,
        currentTotalAttrinumber4, currentTotalAttrinumber5, currentTotalAttrinumber6;
    public static int nextAttrinumberl, nextAttrinumber2, nextAttrinumber3, nextAttrinumber4, nextAttrinumber5, nextAttrinumber6;
    public static string qishuLabel = "骑术", huanhuaLabel = "幻化";

    static string Statue(string who) => $"Models/Prefab/Npc/diaoxiang_{who}_jin";
}

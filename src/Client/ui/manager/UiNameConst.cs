/*
 * Ties code to the names under which UIManager finds registry rows, keeps existing windows and
 * lists the open ones. Lookup goes by the value, in exact case, so a value must match the Name in
 * the registry, whatever its constant is called. The fields must stay const, as UIManager uses
 * some of them in case labels and patterns.
 */
namespace Qinglan;

/// <summary>Names of windows. Others stand beside the code of their window.</summary>
static class UiNameConst
{
    public const string ui_arena = "ui_arena";
    public const string ui_born = "ui_born";
    public const string ui_buypanel = "BuyPanel";
    public const string ui_CangKu = "ui_CangKu";
    public const string ui_chenghao = "ui_chenghao";
    public const string ui_collect = "ui_collect";
    /// <summary>
    /// Has the same value as ui_equip_tips, so both reach one window: opening it by one constant
    /// while it is shown through the other does nothing.
    /// </summary>
    public const string ui_common_tips = "ui_tips";
    public const string ui_email = "ui_email";
    public const string ui_equip_tips = "ui_tips";
    /// <summary>
    /// Equals ui_email, so isWindowOpen cannot tell the two apart.
    /// </summary>
    public const string ui_friend = "ui_email";
    public const string ui_GiftCode = "ui_GiftCode";
    public const string ui_guild_boss = "ui_guild_boss";
    public const string ui_guild_evinfo = "ui_guild_evinfo";
    public const string ui_guildcreate = "ui_create_guild";
    public const string ui_guildFlag = "ui_guildFlag";
    public const string ui_guildlist = "ui_guild_list";
    public const string ui_guildTask = "ui_guildTask";
    public const string ui_kaiFuYouLi = "ui_kaifuyouli";
    public const string ui_LuckDraw = "ui_luckDraw";
    public const string ui_magic = "ui_magic";
    /// <summary>
    /// UIManager's alwaysOpen repeats this value as a literal; if only one changes, the window
    /// loses its exemption from canOpenWindow.
    /// </summary>
    public const string ui_main = "ui_main_new";
    public const string ui_main_area = "ui_main_new_arena";
    public const string ui_miniMap = "ui_miniMap";
    public const string ui_monster_reward = "ui_monster_reward";
    public const string ui_NewHomeHouseView = "ui_NewHomeHouseView";
    public const string ui_openFunDes = "ui_openFunDes";
    public const string ui_otherPlayerInfo = "ui_otherPlayer";
    public const string ui_petInfo = "ui_petInfo";
    public const string ui_pinbi = "ui_pingbi";
    public const string ui_quickUse = "ui_quickUse";
    public const string ui_revival = "ui_revival";
    public const string ui_shortcut = "ui_shortcut";
    public const string ui_skill = "ui_skill";
    public const string ui_skillInfo = "ui_skillInfo";
    public const string ui_tempPackage = "ui_tempPackage";
    public const string ui_voicePanel = "ui_voicepanel";
    public const string ui_wing = "ui_wing";
    public const string ui_XianShiQuickActive = "ui_XianShiQuickActive";
    public const string ui_ZhanLiGuWu = "ui_ZhanLiGuWu";
}

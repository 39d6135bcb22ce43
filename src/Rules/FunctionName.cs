/*
 * Gives the row ids as compile-time constants, so they can serve as case labels and attribute
 * arguments; the compiler copies each value into the code that uses it, so dependent assemblies
 * must be rebuilt after a change.
 */
namespace Rules;

/// <summary>Rows in the table of functions. Functions open at certain levels, and buttons, tasks and hints lead to them.</summary>
public static class FunctionName
{
    /// <summary>
    /// HookTask is 0, which is also the default of an int, so an id that was never set compares
    /// equal to it.
    /// </summary>
    public const int SKILL = 900301, Talent = 900302, BianShen = 900601, Medicine = 900604, HookTask = 0;
    public const int Strengthen = 900401, Inlay = 900404, Advanced = 900405, Star = 900406, Strengthen_equip = 900407;
    public const int Refine = 900408, Sharpen = 900409, Shenbing = 900613, ShenQiXiTong = 900617;
    public const int Pet = 901103, openPetEquipWnd = 900421, PetHBOpen = 900801, Mounts = 903004, roleFenShen = 900619;
    public const int Guild = 901701, GuildTask = 900501, GuildBoss = 900502, Friend = 901601, Chat = 901102;
    public const int Medal = 900602, Wing = 900701, openGuanZhiXiTong = 900622, Arena = 900410, Rank = 901101;
    public const int SevenAward = 900609, FirstCharge = 900610, LeiJiChongZhi = 900611, KaiFuYouLi = 900612;
    public const int jieRiHuoDong = 900614, openHeFuHuoDong = 900621, Event = 901501, XianShiHuoDong = 901618;
    public const int Home = 901088, NewBuyHome = 900800, Shop = 901301, Trade = 901302;
    /// <summary>
    /// Neighbouring numbers need not belong together: HuntingGrounds is 901700, directly below
    /// Guild with 901701.
    /// </summary>
    public const int Forge = 900411, Production = 900412, Heroes = 902901, HuntingGrounds = 901700, Chests = 903801, Puzzle = 903802;
}

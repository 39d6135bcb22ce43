/*
 * Gives features fixed numbers, so that code can write a name in place of an id. BtnMainMsg writes
 * some of these numbers out itself, such as 900301 and 901302, so a value changed here must be
 * changed there too.
 */
namespace Qinglan;

/// <summary>The ids of the features in their table.</summary>
static class FunctionName
{
    public const int SKILL = 900301, Talent = 900302;
    public const int Inlay = 900404, Advanced = 900405, Star = 900406, Strengthen_equip = 900407, Refine = 900408, Sharpen = 900409;
    public const int Guild = 901701, GuildTask = 900501, GuildBoss = 900502, Friend = 901601;
    public const int BianShen = 900601, Medicine = 900604;
    public const int Medal = 900602, Shenbing = 900613, Wing = 900701, Pet = 901103, Mounts = 903004, roleFenShen = 900619;
    public const int SevenAward = 900609, FirstCharge = 900610, LeiJiChongZhi = 900611, KaiFuYouLi = 900612;
    public const int jieRiHuoDong = 900614, openHeFuHuoDong = 900621, Event = 901501, XianShiHuoDong = 901618;
    public const int Home = 901088, NewBuyHome = 900800, Shop = 901301, Trade = 901302;
}

namespace Qinglan;

// Pictures and models of the careers.
partial class ViewHelper
{
    public const string Warrior = "arena_zhanshi", Magic = "arena_mofashi", Archer = "arena_gongjianshou";
    const string Unknown = "IMG_liaotianzhujiemian_shenmirentouxiang";
    const string Heads = "Models/Prefab/Role/zhujue/head/";

    /// <summary>The sprite of a career in the lists of the friends' window.</summary>
    public static string? GetCareerIconByCareer(CHARACTER_CAREER career) => NameOf(career) is { } name
        ? "IMG_xiaoxi_tianjiahaoyouzhiyetubiao_" + name
        : null;

    public static string? GetMenPaiIcon(CHARACTER_CAREER career) => NameOf(career) is { } name ? "IMG_menpaitubiao_" + name : null;
    public static string GetTeamIconByCareer(CHARACTER_CAREER career) => NameOf(career) is { } name ? "IMG_duiwumenpaitubiao_" + name : "";

    public static string? GetHeadIcon(CHARACTER_CAREER career) => career switch
    {
        CHARACTER_CAREER.CC_BEGIN => Unknown,
        CHARACTER_CAREER.CC_WUXUAN => "IMG_touxiang_wuxuannan",
        CHARACTER_CAREER.CC_JIANXIAN => "IMG_touxiang_jianxiannv",
        CHARACTER_CAREER.CC_MOMEI => "IMG_touxiang_momeinv",
        _ => null,
    };

    /// <summary>The sprite of a career's chosen button. The first two careers have each other's sprite here.</summary>
    public static string? GetHandMainIcon(CHARACTER_CAREER career) => career switch
    {
        CHARACTER_CAREER.CC_WUXUAN => ChosenButton("jianxian"),
        CHARACTER_CAREER.CC_JIANXIAN => ChosenButton("wuxuan"),
        CHARACTER_CAREER.CC_MOMEI => ChosenButton("momei"),
        _ => null,
    };

    public static string GetRoleStringByCareerAndSex(CHARACTER_CAREER career, eUseSex usesex) =>
        career == CHARACTER_CAREER.CC_BEGIN ? Unknown : NameOf(career) is { } name ? ChosenButton(name) : "";

    public static string GetStringByCareerAndSex(CHARACTER_CAREER career, eUseSex usesex) =>
        career == CHARACTER_CAREER.CC_BEGIN ? Unknown
        : NameOf(career) is { } name ? $"IMG_touxiang_{name}{(usesex == eUseSex.Male ? "nan" : "nv")}"
        : "";

    public static string GetCarrerSpriteByEnum(CHARACTER_CAREER car) => car switch
    {
        CHARACTER_CAREER.CC_WUXUAN => Warrior,
        CHARACTER_CAREER.CC_JIANXIAN => Archer,
        CHARACTER_CAREER.CC_MOMEI => Magic,
        _ => "null",
    };

    /// <summary>The statue of a career.</summary>
    public static string? GetWarModelByCareer(CHARACTER_CAREER career, int sexNum) => (career, sexNum == Constant.SEX_MALE) switch
    {
        (CHARACTER_CAREER.CC_WUXUAN, true) => Global.diaoxiang_wxn,
        (CHARACTER_CAREER.CC_WUXUAN, false) => Global.diaoxiang_wxv,
        (CHARACTER_CAREER.CC_JIANXIAN, true) => Global.diaoxiang_jxn,
        (CHARACTER_CAREER.CC_JIANXIAN, false) => Global.diaoxiang_jxv,
        (CHARACTER_CAREER.CC_MOMEI, true) => Global.diaoxiang_mmn,
        (CHARACTER_CAREER.CC_MOMEI, false) => Global.diaoxiang_mmv,
        _ => null,
    };

    /// <summary>The model for the body of a role; empty for a career without one. The model of the head is written to
    /// <see cref="Global.heroHeadPath"/>.</summary>
    public static string GetModelByCareer(CHARACTER_CAREER career, int sexNum)
    {
        bool male = sexNum == Constant.SEX_MALE;
        var (body, head) = career switch
        {
            CHARACTER_CAREER.CC_WUXUAN => (male ? Constant.WUXUAN_NAN : Constant.WUXUAN_NV, "h01"),
            CHARACTER_CAREER.CC_JIANXIAN => (male ? Constant.JIANXIAN_NAN : Constant.JIANXIAN_NV, "h03"),
            CHARACTER_CAREER.CC_MOMEI => (male ? Constant.MOMEI_NAN : Constant.MOMEI_NV, "h02"),
            _ => ("", ""),
        };
        Global.heroHeadPath = Heads + (body.Length == 0 ? "" : (male ? "man_" : "woman_") + head);
        return body;
    }

    /// <summary>The name of a career as it is written in the names of pictures.</summary>
    public static string? NameOf(CHARACTER_CAREER career) => career switch
    {
        CHARACTER_CAREER.CC_WUXUAN => "wuxuan",
        CHARACTER_CAREER.CC_JIANXIAN => "jianxian",
        CHARACTER_CAREER.CC_MOMEI => "momei",
        _ => null,
    };

    static string ChosenButton(string career) => $"BTN_{career}tubiao_xuanzhong";
}

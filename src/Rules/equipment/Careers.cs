using static Rules.CHARACTER_CAREER;

namespace Rules;

public static class Careers
{
    /// <summary>Whether a role of this career may use an item that is made for one career, for two careers, or for all.</summary>
    public static bool Admits(CHARACTER_CAREER madeFor, CHARACTER_CAREER career) => madeFor switch
    {
        CC_BEGIN => true,
        CC_WUXUAN_JIANXIAN => career is CC_WUXUAN or CC_JIANXIAN,
        CC_JIANXIAN_MOMEI => career is CC_JIANXIAN or CC_MOMEI,
        _ => madeFor == career,
    };

    /// <summary>Whether an attack property is useless for a career. The first two careers attack physically, the third one by magic.</summary>
    public static bool Wastes(CHARACTER_CAREER career, eFighintPropertyCate attribute) => career switch
    {
        CC_WUXUAN or CC_JIANXIAN => attribute is eFighintPropertyCate.eFPC_MAttackDL or eFighintPropertyCate.eFPC_MAttackUL,
        CC_MOMEI => attribute is eFighintPropertyCate.eFPC_PAttackDL or eFighintPropertyCate.eFPC_PAttackUL,
        _ => false,
    };
}

using static Rules.CHARACTER_CAREER;

namespace Rules;

public static class Careers
{
    /// <summary>Whether a role of this career may use what is made for a career, for two of them, or for all.</summary>
    public static bool Admits(CHARACTER_CAREER madeFor, CHARACTER_CAREER career) => madeFor switch
    {
        CC_BEGIN => true,
        CC_WUXUAN_JIANXIAN => career is CC_WUXUAN or CC_JIANXIAN,
        CC_JIANXIAN_MOMEI => career is CC_JIANXIAN or CC_MOMEI,
        _ => madeFor == career,
    };
}

namespace Rules;

/// <summary>The careers of roles, and groups of them for which items are made.</summary>
public enum CHARACTER_CAREER
{
    CC_BEGIN = 0,
    CC_WUXUAN,
    CC_JIANXIAN,
    CC_MOMEI,
    CC_WUXUAN_JIANXIAN,
    CC_JIANXIAN_MOMEI,
    CC_END,
    CC_NONE = 24,
    CC_ALLCAREER = 31,
}

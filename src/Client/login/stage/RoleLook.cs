namespace Qinglan;

/// <summary>How a hero on the stage looks. 0 stands for what its career and sex usually wear.</summary>
readonly record struct RoleLook(CHARACTER_CAREER Career, int Sex, int Hair = 0, int Face = 0, int Outfit = 0)
{
    /// <summary>All that can be created.</summary>
    public static readonly RoleLook[] Heroes =
        [.. from career in new[] { CHARACTER_CAREER.CC_WUXUAN, CHARACTER_CAREER.CC_JIANXIAN, CHARACTER_CAREER.CC_MOMEI }
            from sex in new[] { Constant.SEX_MALE, Constant.SEX_FEMALE }
            select new RoleLook(career, sex)];

    public bool IsLike(RoleLook other) => (Career, Sex) == (other.Career, other.Sex);
}

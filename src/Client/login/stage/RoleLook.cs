namespace Qinglan;

/// <summary>How a hero on the stage looks: rows of the tables of faces, hair and first outfits; 0 for the usual one.</summary>
readonly record struct RoleLook(CHARACTER_CAREER Career, int Sex, int Hair = 0, int Face = 0, int Outfit = 0)
{
    public const int HairPart = 1, FacePart = 2;
    const int SchoolOutfit = 2;

    /// <summary>All that can be created.</summary>
    public static readonly RoleLook[] Heroes =
        [.. from career in new[] { CHARACTER_CAREER.CC_WUXUAN, CHARACTER_CAREER.CC_JIANXIAN, CHARACTER_CAREER.CC_MOMEI }
            from sex in new[] { Constant.SEX_MALE, Constant.SEX_FEMALE }
            select new RoleLook(career, sex)];

    public bool IsLike(RoleLook other) => (Career, Sex) == (other.Career, other.Sex);

    /// <summary>With what its career usually wears in place of everything that is not chosen.</summary>
    public RoleLook Complete()
    {
        var hero = this;
        return this with
        {
            Hair = Hair != 0 ? Hair : UsualPart(HairPart),
            Face = Face != 0 ? Face : UsualPart(FacePart),
            Outfit = Outfit != 0 ? Outfit : RoleManager.Instance.bornEquipList.Find(row =>
                (row.career, row.sex, row.num) == ((int)hero.Career, hero.Sex, SchoolOutfit))?.id ?? 0,
        };
    }

    int UsualPart(int part)
    {
        int sex = Sex, place = Career switch { CHARACTER_CAREER.CC_JIANXIAN => 2, CHARACTER_CAREER.CC_MOMEI => 1, _ => 0 };
        return RoleManager.Instance.buildHeroList.Where(row => (row.part, row.sex) == (part, sex)).ElementAtOrDefault(place)?.id ?? 0;
    }
}

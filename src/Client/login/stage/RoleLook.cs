namespace Qinglan;

/// <summary>How a hero on the stage looks. The numbers are rows of the tables of hair, faces and first outfits; 0 stands for the usual looks of the
/// career.</summary>
readonly record struct RoleLook(CHARACTER_CAREER Career, int Sex, int Hair = 0, int Face = 0, int Outfit = 0)
{
    public const int HairPart = 1, FacePart = 2;
    const int SchoolOutfit = 2;

    /// <summary>All heroes that the player can create.</summary>
    public static readonly RoleLook[] Heroes =
        [.. from career in new[] { CHARACTER_CAREER.CC_WUXUAN, CHARACTER_CAREER.CC_JIANXIAN, CHARACTER_CAREER.CC_MOMEI }
            from sex in new[] { Constant.SEX_MALE, Constant.SEX_FEMALE }
            select new RoleLook(career, sex)];

    /// <summary>What a role of the account wears in the world; null for a hero who is only being created.</summary>
    public HeroLook? Worn { get; init; }

    public bool IsLike(RoleLook other) => (Career, Sex) == (other.Career, other.Sex);

    /// <summary>Fills in the usual hair, face and outfit of the career where none is chosen.</summary>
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

namespace Qinglan;

// The values of a pet that the client computes.
partial class PetManager
{
    /// <summary>The values from which a pet's attributes are computed. Skills add their bonuses only while the pet is out.</summary>
    public static PetTraits TraitsOf(PetDataVo vo)
    {
        var (kind, bonuses) = (vo.SG_petItem, new PetBonuses());
        for (int slot = 0; vo.BOutFight && slot < vo.pType.Length; slot++)
        {
            bonuses.SetSkillAttribute(vo.pType[slot], vo.pTypeValue[vo.pType[slot]]);
            bonuses.SetCZSkillAttribute(vo.CZType[slot], vo.CZValue[vo.CZType[slot]]);
        }
        var factors = new PetFactors(kind.eFPC_Hp, kind.n32MaxMP, kind.n32PAttackUL, kind.eFPC_Atk, kind.n32MAttackUL, kind.n32MAttackDL,
            kind.eFPC_Def, kind.n32MDefense, kind.eFPC_Precise, kind.eFPC_Dodge);
        return new(factors, vo.aptitudeData, vo.pet_Point, vo.GrowUp, vo.PetLv, vo.strengthenPercent)
        {
            Feathers = vo.FeatherNum,
            SkillPower = vo.SkillPower,
            Bonuses = bonuses,
            Equipment = SetPetEquipmentAttrOnPet(vo),
        };
    }

    public static PetSheet SetPetAttribute(PetDataVo vo) => Instance.computed = new(TraitsOf(vo));

    /// <summary>The attributes to show: for the pet that is out the server's values, which include buffs, else the computed ones.</summary>
    public int[] ShownAttributes(PetDataVo vo)
    {
        int[] totals = SetPetAttribute(vo).Totals;
        if (vo != CurrentPet || vo.InstanceId != petInstanceIDByShenShouZhiXinBuff) return totals;
        foreach (var (slot, value) in PetSlot.OfProperty.Zip(petInfoByShenShouZhiXinBuff.Skip(2))) totals[slot] = value;
        return totals;
    }

    /// <summary>The health of a pet that has just come out, until the server has sent the real value.</summary>
    public static int accountPetHpMax(PetDataVo vo)
    {
        float[] factors = vo.SG_petItem.eFPC_Hp;
        float strength = vo.pet_Point[1] + vo.CZValue[2], body = vo.pet_Point[0] + vo.CZValue[1];
        int plain = (int)(vo.aptitudeData[PetSlot.Hp] / 1500f * (factors[0] * strength + factors[1] * body * vo.GrowUp * 10)) + 20;
        return (int)(plain * (vo.strengthenPercent[0] / 100f)) + plain;
    }

    public static int AccountPetScore(PetDataVo pdv) => PetRules.Score(pdv.aptitudeData, pdv.GrowUp, pdv.SkillPower, aptitudeScoreCorrect);

    public static ePetScoreLv GetPetScoreLv(PetDataItem data, int petScore) => IsDivine(data) ? ePetScoreLv.eScore_SS
        : (ePetScoreLv)Math.Max(Array.FindLastIndex(data.score_Interval, bound => bound <= petScore), 0);

    /// <summary>The number of stars for a grade.</summary>
    public static int GetPetScoreLvSpriteName(ePetScoreLv scoreLv) => Enum.IsDefined(scoreLv) ? (int)scoreLv + 1 : 1;

    /// <summary>The percentage of a pet's attributes that it gives the player as a partner.</summary>
    public static double getaddlabel(PetDataVo vo) =>
        PetRules.PartnerShare(vo.aptitudeData, vo.GrowUp, vo.PetLv, vo.StrengthenSum, IsDivine(vo.SG_petItem));

    public static bool IsDivine(PetDataItem kind) => kind.type is ePetType.ePet_boss or ePetType.ePet_boss_aberrance;

    /// <summary>The experience that a pet needs at this level; 0 beyond the last level.</summary>
    public static int ExpOfLevel(int level) => ConfigDataManager.GetInstance().getRoleConfig()
        .getRoleData(level + 10000 * (int)CharacterPlayer.character_property.getCareer()).petupgradeExp;

    static float aptitudeScoreCorrect(int key) => ViewHelper.FindPublicById(PetRules.FirstScoreRow + key)?.type7Data ?? 0;
}

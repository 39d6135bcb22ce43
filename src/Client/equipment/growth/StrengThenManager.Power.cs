namespace Qinglan;

// The power of a piece: each of its properties times the property's weight.
partial class StrengThenManager
{
    public int countPower(int value, int type) => value * ConfigDataManager.GetInstance().GetZhanliconfig().getFactorValue(type);

    /// <summary>The power of a piece without any growth, and not yet divided by <see cref="EquipmentRules.PowerUnit"/>.</summary>
    public int GetEquipBasePower(EquipmentStruct s) => Weigh(s.BaseAtrb);

    /// <summary>The score of a piece with all its growth. Also writes into the piece what its stars and its strengthening give. Not for the equipment
    /// of pets.</summary>
    public int getEuipPingFen(EquipmentStruct info)
    {
        var career = info.Item.career;
        var part = EquipmentRules.TablePart(info.equipPart);
        var stars = AsceningStarManager.Instance.GetAsceningStarTemp(career, info.starLevel);
        var strengthening = StrengthenEquipManager.Instance.GetStrengthenTemp(career, (int)info.intensifyLevel);
        info.astarEquipAtrb = stars?.AsceningStarValue.GetValueOrDefault(part) ?? info.astarEquipAtrb;
        info.StrengEquipAtrb = strengthening?.StrengthenValue.GetValueOrDefault(part) ?? info.StrengEquipAtrb;
        return GetEquipPower(null, info);
    }

    /// <summary>The power of a piece. Stars and strengthening count only as far as <see cref="getEuipPingFen"/> has written them into the
    /// piece.</summary>
    /// <param name="vo">If null, the piece's score is also counted and written into the piece.</param>
    public int GetEquipPower(EquipmentVo? vo, EquipmentStruct s)
    {
        if (vo is null) return getEquipVo(s).InstanceEquipData.score;
        int own = Weigh(vo.EquipData.BaseAtrb) + Weigh(s.StrengEquipAtrb) + Weigh(s.astarEquipAtrb);
        int added = Weigh(s.Refined) + Weigh(AsceningStarManager.MoonAttributes(s));
        return EquipmentRules.ScoreOf(own, added, s.sharpenAtt, s.uniqueValue * SharpenManager.instance.GetUniqueScoreByAtt(s.uniqueAtt));
    }

    int Weigh(List<AttributeValue>? attributes) => attributes?.Sum(attribute => countPower(attribute.Value, (int)attribute.Type)) ?? 0;
}

namespace Qinglan;

// The power of a piece: each of its properties times the property's weight.
partial class StrengThenManager
{
    public int countPower(int value, int type) => value * ConfigDataManager.GetInstance().GetZhanliconfig().getFactorValue(type);

    /// <summary>Without any growth, and not yet divided by <see cref="EquipmentRules.PowerUnit"/>.</summary>
    public int GetEquipBasePower(EquipmentStruct s) => Weigh(s.BaseAtrb);

    /// <summary>The score of any piece with all its growth. Notes in the piece what its stars and its strengthening give.</summary>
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

    /// <summary>Counts stars and strengthening only as far as <see cref="getEuipPingFen"/> has noted them.</summary>
    /// <param name="vo">Null also sets the piece's score.</param>
    public int GetEquipPower(EquipmentVo? vo, EquipmentStruct s)
    {
        if (vo is null) return getEquipVo(s).InstanceEquipData.score;
        int own = Weigh(vo.EquipData.BaseAtrb) + Weigh(s.StrengEquipAtrb) + Weigh(s.astarEquipAtrb);
        int added = Weigh(s.Refined) + Weigh(AsceningStarManager.MoonAttributes(s));
        return EquipmentRules.ScoreOf(own, added, s.sharpenAtt, s.uniqueValue * SharpenManager.instance.GetUniqueScoreByAtt(s.uniqueAtt));
    }

    int Weigh(List<AttributeValue>? attributes) => attributes?.Sum(attribute => countPower(attribute.Value, (int)attribute.Type)) ?? 0;
}

namespace Qinglan;

/// <summary>An effect of worn pieces that their scores do not count.</summary>
/// <param name="Kind">The name that players use for all effects of this kind.</param>
readonly record struct OutfitEffect(string Kind, string Name, eEquipPart Part = eEquipPart.eNone);

// The effects that the player may lose by wearing a piece with a higher score.
partial class EquipmentManager
{
    /// <summary>The effects that end when this piece takes the place of a worn one.</summary>
    public List<OutfitEffect> LostBy(EquipmentStruct piece, bool onClone)
    {
        if (piece.IsForPets || BagManager.Instance.ReplacedBy(piece.equipPart, onClone) is not { IsWornOut: false } old) return [];
        var worn = WornAt(onClone ? EquipmentRules.ClonePlaces : EquipmentRules.RolePlaces).ToList();
        var next = piece.Clone();
        next.equipPart = old.equipPart;
        var changed = worn.ConvertAll(other => other.instanceId == old.instanceId ? next : other);
        // The role's pieces also activate the unique properties of the clone's pieces.
        var role = onClone ? WornAt(EquipmentRules.RolePlaces).ToList() : null;
        return [.. EffectsOf(worn, role ?? worn).Except(EffectsOf(changed, role ?? changed))];
    }

    static IEnumerable<OutfitEffect> EffectsOf(List<EquipmentStruct> worn, List<EquipmentStruct> partners)
    {
        const string skill = "特技", unique = "暗金属性", whole = "全身加成";
        var tables = ConfigDataManager.GetInstance();
        foreach (var suit in worn.CountBy(piece => piece.Item.param1).Where(suit => tables.getEquipSuit().CurrentItemIsSuitChildren(suit.Key)))
            for (int pieces = PiecesOfEffect; pieces <= suit.Value; pieces += PiecesOfEffect)
                yield return new("套装效果", $"{tables.getEquipSuit().getEquipSuitData(suit.Key).SuitName}{pieces}件效果");
        foreach (var piece in worn)
        {
            if (piece.u32PassivitySkill != 0)
                yield return new(skill, skill + tables.getSkillConfig().getSkillData((int)piece.u32PassivitySkill).name, piece.equipPart);
            var (element, part) = SharpenManager.instance.PartnerOf(piece);
            if (piece.uniqueAtt != 0 && element != 0 && partners.Exists(partner => partner.equipPart == part && partner.fiveElement == element))
                yield return new(unique, SharpenView.uniqueAttStr[piece.uniqueAtt].TrimEnd('+'), piece.equipPart);
        }
        var outfit = OutfitPanels.OutfitOf(worn);
        if (OutfitRules.IsStarred(outfit)) yield return new(whole, "周天星辉");
        if (OutfitRules.IsSigned(outfit)) yield return new(whole, "名匠之作");
        foreach (var (i, stage) in (AsceningStarManager.Instance.GetAllMoonStateVo() ?? []).Index())
            if (OutfitRules.HasMoonStage(outfit, i)) yield return new(whole, stage.Stage);
    }
}

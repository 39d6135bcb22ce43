namespace Qinglan;

// What the windows of role and equipment show of the clone.
partial class FenShenManager
{
    static readonly string[] rebirthBadges = ["IMG_yizhuan", "IMG_erzhuan", "IMG_sanzhuan"];

    /// <summary>Level, career and sex of the player or of his clone.</summary>
    public static CharacterBaseProperty RecordOf(bool clone) =>
        clone && CharacterPlayer.sPlayerMe is { } me ? me.fsv.fenshen_property : CharacterPlayer.character_property;

    public static string NameOf(bool clone) => CharacterPlayer.character_property.nick_name + (clone ? "的分身" : "");

    /// <summary>Whether the clone is old enough for equipment; if not, the player is told.</summary>
    public static bool CheckWearsEquipment()
    {
        if (CharacterPlayer.character_property.GetFenShenZhuanShengLv() >= EquipmentRules.CloneRebirthToWear) return true;
        ViewHelper.DisplayMessageLanguage("fenshen_need_second_zhuansheng");
        return false;
    }

    /// <summary>The button that switches between the two names the one who is not on show.</summary>
    public static string SwitchCaption(bool cloneShown) =>
        LanguageManager.GetText(cloneShown ? "bag_fenshen_roushen_button" : "bag_fenshen_fenshen_button");

    public void RefreshFenShunZhuanShengCount(Image badge, int level)
    {
        if (level < 0 || level > rebirthBadges.Length) return;
        badge.Active = level > 0;
        if (level > 0) badge.Sprite = rebirthBadges[level - 1];
    }

    /// <summary>Shows the clone on the <see cref="FigureStand"/> of this node: as a hero in its equipment, until it has looks of its own.</summary>
    [Unbuilt]
    public void InitFenShenModel(Node trans)
    {
        var clone = RecordOf(clone: true);
        trans.Get<FigureStand>().ShowHero(new(clone.getCareer(), clone.getSex())
        {
            Weapon = Worn(eEquipPart.eGreatSword),
            Coat = Worn(eEquipPart.eSuit),
        });

        static int Worn(eEquipPart part) => (int)(BagManager.Instance.GetFenShenEquipByPart(part)?.templateId ?? 0);
    }
}

namespace Qinglan;

// The texts for what sharpening gives, also for the tips. Grey texts stand for properties that do not work yet.
partial class SharpenView
{
    static readonly string[] elementKeys = ["Huo", "Mu", "Shui", "Jin", "Tu"];
    static readonly string[] uniqueKeys = Enum.GetNames<eUniqueAtt>()[1..];

    public static Words fiveElementsStr => new("sharpenFiveelements", elementKeys, "");
    public static Words fiveElementsStrGrey => new("sharpenFiveelements", elementKeys, "_1");
    public static Words uniqueAttStr => new("", uniqueKeys, "");
    public static Words uniqueAttStrGrey => new("", uniqueKeys, "_1");
    /// <summary>The names of the unique properties in the rows of the list.</summary>
    public static Words uniqueAttStrNew => new("f_", uniqueKeys, "");
    /// <summary>The names of the unique properties in the panels.</summary>
    public static Words uniqueAttStrNewNew => new("f_", uniqueKeys, "1");

    /// <summary>Texts by their number from 1; any other number gives an empty text.</summary>
    public readonly struct Words(string prefix, string[] keys, string suffix)
    {
        public string this[int number] => keys.ElementAtOrDefault(number - 1) is { } key ? LanguageManager.GetText(prefix + key + suffix) : "";
    }

    public static string GetUniqueAttValueStr(eUniqueAtt name, uint value, bool isGrey)
    {
        string text = name switch
        {
            eUniqueAtt.eUA_CriDef => $"{value}",
            >= eUniqueAtt.eUA_IgnoreDef and <= eUniqueAtt.eUA_ReflectDamage => $"{value / 100f}%",
            _ => "",
        };
        return isGrey ? ColorConst.Format("808080FF", text) : text;
    }

    static string NameWithElement(SharpenVo piece) => piece.item.name + fiveElementsStr[(int)piece.fiveElement];
    static string RaiseText(SharpenVo piece) => piece.sharpenAtt == 0 ? "" : $"该装备属性提升{piece.sharpenAtt / 10f}%";
    static string UniqueText(SharpenVo piece, Words names) =>
        names[(int)piece.uniqueAtt] + GetUniqueAttValueStr(piece.uniqueAtt, piece.uniqueValue, false);

    static string ActivationText(SharpenVo piece)
    {
        var record = piece.equiptInstance;
        if (Manager.IsActivated(record)) return Text("sharpenActivated");
        // The part that activates a ring's property depends on the hand that will wear the ring.
        if (!record.bEquipBody && piece.EquipType is eEquipPart.eRing or eEquipPart.eRingRight) return Text("sharpenLabel8");
        var (element, part) = Manager.PartnerOf(record);
        return $"需{fiveElementsStr[element]}属性{SharpenManager.HandOf(part)}{ItemManager.GetInstance().GetEquipPartString(part)}激活";
    }

    static string Text(string key) => LanguageManager.GetText(key);
}

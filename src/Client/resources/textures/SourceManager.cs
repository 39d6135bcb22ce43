namespace Qinglan;

/// <summary>Icons by their names, and the names of the icons that the game itself needs.</summary>
sealed partial class SourceManager
{
    const string Icons = "UI/Texture/icon/";

    /// <summary>PERF: the paths of icons are kept, as the same icons are requested again and again.</summary>
    static readonly Dictionary<(string Name, string Folder), string> paths = [];

    /// <summary>The loaded icons by their paths; emptied when the map changes.</summary>
    readonly Dictionary<string, Texture> _iconList = [];

    public static SourceManager Instance => One<SourceManager>.Instance;

    /// <summary>Loads an icon; null if there is no such icon.</summary>
    /// <param name="iconPath">The icon's folder, ending with a slash. Empty if the name is a whole path, or if the icon lies in the usual
    /// folder.</param>
    public Texture? getTextByIconName(string? iconName, string iconPath = "")
    {
        if (string.IsNullOrEmpty(iconName)) return null;
        string path = PathOf(iconName, iconPath);
        if (_iconList.TryGetValue(path, out var known) && known.Exists) return known;
        if (BundleMemManager.Instance.loadPictureSyn(path) is not { } icon) return null;
        return _iconList[path] = icon;
    }

    /// <summary>Loads a picture that is shown only once and is therefore not kept. Null if there is no such picture.</summary>
    public static Texture? getTextByIconName2(string? iconName, string iconPath = "") =>
        string.IsNullOrEmpty(iconName) ? null : BundleMemManager.Instance.loadPictureSyn(PathOf(iconName, iconPath));

    public IReadOnlyDictionary<string, Texture> IconList => _iconList;

    public void ClearIconList(string path) => _iconList.Remove(path);
    public void removeAllTexture() => _iconList.Clear();

    internal void ForgetIcon(Texture? icon)
    {
        foreach (var (path, known) in _iconList)
            if (known == icon) _iconList.Remove(path);
    }

    static string PathOf(string iconName, string iconPath)
    {
        if (paths.TryGetValue((iconName, iconPath), out string? path)) return path;
        return paths[(iconName, iconPath)] = iconPath.Length > 0 || iconName.Contains('/') ? iconPath + iconName : Icons + iconName;
    }

    /// <summary>The sprite of a currency's mark; null if it has none.</summary>
    public static string? getIconByType(eGoldType type) => type switch
    {
        eGoldType.gold => "IMG_beibaojinbi",
        eGoldType.zuanshi => "IMG_beibaolingyu",
        eGoldType.rongyu => "ICO_shengwangtubiao",
        eGoldType.fushi => "common_fushi",
        eGoldType.exp => "common_exp",
        eGoldType.tili => "common_diamond",
        eGoldType.shuijing => "IMG_beibaoyuanbao",
        eGoldType.lovenum => "IMG_beibaoenaizhi",
        eGoldType.uELO => "IMG_rongyaozhanchangjifen",
        _ => null,
    };

    /// <summary>The path of a currency's large icon; null if it has none.</summary>
    public static string? getIocnStringByType(eGoldType type) => type switch
    {
        eGoldType.gold or eGoldType.gonghuicaifu => Icons + "ICO_jinbi",
        eGoldType.zuanshi => Icons + "ICO_lingyu",
        eGoldType.rongyu => Icons + "ICO_shengwangtubiao",
        eGoldType.fushi => Icons + "baotu_zhuqueyu",
        eGoldType.exp => Icons + "ICO_jingyan",
        eGoldType.tili => Icons + "baotu_xuanwujia",
        eGoldType.shuijing => Icons + "yuanbao",
        eGoldType.gongxiandu => Icons + "ICO_banggongtubiao",
        _ => null,
    };

    /// <summary>The badge for the first three places of a ranking; empty for all other places.</summary>
    public static string GetLadderIconByNum(int num) => num is >= 1 and <= 3 ? "common_paihang" + num : "";

    public static string GetCommonButton1SpriteNameByStatus(bool on) =>
        on ? "BTN_tongyonganniu_2_dianjihousuoxiao" : "BTN_tongyonganniu_3_dianjihousuoxiao";

    /// <summary>One of the atlases that windows share.</summary>
    public static Atlas? getCommonAtlas(int index) => index switch
    {
        1 or 2 => BundleMemManager.Instance.getAssetByName<Atlas>("UI/AtlasNew/AtlasMain"),
        3 => BundleMemManager.Instance.getAssetByName<Atlas>("UI/Skill/Archer/Archer Atlas"),
        4 => BundleMemManager.Instance.getAssetByName<Atlas>("UI/Skill/Magic/Magic Atlas"),
        _ => null,
    };
}

using System.Xml.Linq;
using Engine;

namespace Check;

/// <summary>Checks that the models, clips, effects and pictures that a table names are packed.</summary>
sealed class TableAssets : Rule
{
    static readonly string[] roots = ["Models/", "Model/", "Effect/", "UI/Texture/", "Picture/", "Sound/"];

    const string Icons = "UI/Texture/icon/";

    /// <summary>Columns that hold only the name of a picture, with the folder of the picture.</summary>
    static readonly (string Table, string Column, string Folder)[] pictures =
    [
        ("Item", "Icon", Icons), ("Skilldata", "icon", Icons + "jineng/"), ("NPC", "NPC_icon", Icons + "npc/"),
        ("richang", "ActiveIcon", "UI/Texture/active/"), ("GongHuiActive", "icon", "Picture/mapPreview/"),
        ("GongHuiSkill", "Icon", Icons), ("Xunzhang", "Icon", "UI/Texture/xunzhang/"), ("paimai", "Icon", Icons), ("duobaoduihuan", "Picture", Icons),
        ("Hero", "HeadImage", "UI/Texture/YingXiongPuTex/Head/"), ("Hero", "CardImage", "UI/Texture/YingXiongPuTex/Card/"),
        ("ShenJiangShiLian", "MonsterHead", "UI/Texture/PaTaTexture/MonsterHead/"), ("Zhangjie", "bg_image", "UI/Texture/smallmap/"),
        ("HomeNew", "HomePicture", "UI/Texture/NewHomeResTexture/"), ("courtyard", "UIPicture", "UI/Texture/NewHomeResTexture/"),
    ];

    readonly HashSet<string> packed = [];

    public override void Check(Report report)
    {
        // A folder counts as packed too, as a table can name a folder of clips, or an archive with many pictures.
        foreach (string name in new PackFolder(Host.Options.Content).Names)
            for (string? path = name; !string.IsNullOrEmpty(path); path = Path.GetDirectoryName(path)) packed.Add(path);

        foreach (string table in GameTables.Names)
            foreach (var (id, cells) in GameTables.Table(table).Rows)
                foreach (var cell in cells.Attributes())
                    Check(table, id, cell, pictures.FirstOrDefault(p => p.Table == table && cells.Attribute(p.Column) == cell).Folder, report);
    }

    void Check(string table, string id, XAttribute cell, string? folder, Report report)
    {
        var paths = folder != null && !cell.Value.Contains('/')
            ? [folder + cell.Value]
            : cell.Value.Split(',', '|', ';').Where(path => roots.Any(path.StartsWith) && !path.Contains('{'));
        foreach (string path in paths)
            if (!packed.Contains(path.ToLowerInvariant())) report.Add($"{table}.xml: row {id}, {cell.Name}: \"{path}\" is not packed");
    }
}

using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The list of archives that the asset server offers. Only scripts use this reader: the update reads another list, list.json.</summary>
sealed class DataReadBundle() : TableReader<BundleItem>(columns)
{
    static readonly Columns<BundleItem> columns = new()
    {
        { "ID", (row, text) => row.bundleID = UInt(text) },
        { "model", (row, text) => row.modelName = FileOf(text) },
        { "path", (row, text) => row.pathName = FileOf(text) },
        { "version", (row, text) => row.bundleVersion = Int(text) },
    };

    readonly BundleMemManager manager = BundleMemManager.Instance;

    /// <summary>True if the paths of the assets are cut down to their names.</summary>
    public bool useInGame = true;

    /// <summary>Adds the archive to the lists by name, by type and by map, each as soon as the value has been read.</summary>
    protected override void Other(BundleItem row, string name, string value)
    {
        switch (name)
        {
            case "templates":
                row.bundleName = FileOf(value);
                manager.addBundleItem(row, false, false);
                break;
            case "type":
                row.bundleType = (EBundleType)Int(value);
                manager.addBundleItem(row, true, false);
                break;
            case "MapID":
                row.mapID = Int(value);
                if (row.mapID >= 1) manager.addBundleItem(row, true, true);
                break;
            case "TemplateUrl":
                foreach (string path in Texts(value, ';'))
                    if (useInGame) row.AddTemplates(FileOf(path));
                    else row.subTemplates.Add(path);
                break;
            default:
                base.Other(row, name, value);
                break;
        }
    }

    static string FileOf(string path) => path[(path.LastIndexOf('/') + 1)..];
}

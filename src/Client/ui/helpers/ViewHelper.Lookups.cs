namespace Qinglan;

// Finding things and converting values.
partial class ViewHelper
{
    /// <summary>A row of the table of public settings. Null while the table is not loaded; an empty row for an id that it lacks.</summary>
    public static PublicDataItem? FindPublicById(int id) => ConfigDataManager.GetInstance().GetPublicDataConfig()?.getPublicData(id);

    /// <summary>The first descendant of this name: children first, then what is below each of them.</summary>
    public static Node? FindChildByName(Node parentObj, string targetObjName)
    {
        if (parentObj.FindOrNull(targetObjName) is { } child) return child;
        foreach (var node in parentObj.Children)
            if (FindChildByName(node, targetObjName) is { } found) return found;
        return null;
    }

    /// <summary>Converts a position in the interface into the position that another camera shows at the same point of the screen.</summary>
    public static Vector3 UIPositionToCameraPosition(Camera uiCamera, Camera tagCamera, Vector3 pos) =>
        tagCamera.ToWorld(uiCamera.ToScreen(pos) with { Z = MathF.Abs(tagCamera.Node.WorldPosition.Z) });

    /// <summary>Whether two points are within a distance of each other. Their heights don't count.</summary>
    public static bool checkDistanceTrigger(Vector3 pos1, Vector3 pos2, float distance) =>
        Vector2.Distance(new(pos1.X, pos1.Z), new(pos2.X, pos2.Z)) <= distance;

    /// <summary>The seconds until this time of the server; 0 once it has passed.</summary>
    public static int getEndTime(uint u32EndTime)
    {
        uint now = Global.getServetTime();
        return now < u32EndTime ? (int)(u32EndTime - now) : 0;
    }

    public static int GetDataTime() => (int)Global.getServetTime();

    /// <summary>Reads a vector that is written as "x,y,z".</summary>
    public static Vector3 SetVec(string value) => Cells.Vector(value);

    /// <summary>Reads a size that is written as "width,height".</summary>
    public static NodeSize SetSize(string value)
    {
        int[] pieces = Cells.Ints(value);
        return new() { Value = pieces[0], Value2 = pieces[1] };
    }

    public static void addItemInfo(List<ItemInfo> itemInfoList, uint itemId, uint num) => itemInfoList.Add(new(itemId, 0, num, 0));
}

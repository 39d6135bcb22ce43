namespace Qinglan;

// Finding things and turning values.
partial class ViewHelper
{
    /// <summary>Null while the table is not loaded; an empty row for an id that it lacks.</summary>
    public static PublicDataItem? FindPublicById(int id) => ConfigDataManager.GetInstance().GetPublicDataConfig()?.getPublicData(id);

    /// <summary>The nearest descendant of this name: children first, then what is below each of them.</summary>
    public static Node? FindChildByName(Node parentObj, string targetObjName)
    {
        if (parentObj.FindOrNull(targetObjName) is { } child) return child;
        foreach (var node in parentObj.Children)
            if (FindChildByName(node, targetObjName) is { } found) return found;
        return null;
    }

    /// <summary>Where another camera sees what the interface shows at a place.</summary>
    public static Vector3 UIPositionToCameraPosition(Camera uiCamera, Camera tagCamera, Vector3 pos) =>
        tagCamera.ToWorld(uiCamera.ToScreen(pos) with { Z = MathF.Abs(tagCamera.Node.WorldPosition.Z) });

    /// <summary>Heights don't count.</summary>
    public static bool checkDistanceTrigger(Vector3 pos1, Vector3 pos2, float distance) =>
        Vector2.Distance(new(pos1.X, pos1.Z), new(pos2.X, pos2.Z)) <= distance;

    /// <summary>Seconds until then by the server's clock; 0 once it has passed.</summary>
    public static int getEndTime(uint u32EndTime)
    {
        uint now = Global.getServetTime();
        return now < u32EndTime ? (int)(u32EndTime - now) : 0;
    }

    public static int GetDataTime() => (int)Global.getServetTime();

    /// <summary>"x,y,z"</summary>
    public static Vector3 SetVec(string value) => Cells.Vector(value);

    /// <summary>"width,height"</summary>
    public static NodeSize SetSize(string value)
    {
        int[] pieces = Cells.Ints(value);
        return new() { Value = pieces[0], Value2 = pieces[1] };
    }

    public static void addItemInfo(List<ItemInfo> itemInfoList, uint itemId, uint num) => itemInfoList.Add(new(itemId, 0, num, 0));
}

namespace Qinglan;

partial class NPC
{
    /// <summary>The server has taken him out of sight, perhaps before his figure had come.</summary>
    public bool IsHidden { get; private set; }

    public void Hide(bool hidden)
    {
        IsHidden = hidden;
        if (!_sceneNPC.Exists) return;
        _sceneNPC.Active = !hidden;
        ShowNpcName(!hidden);
        _action?.MarkOnMap();
    }

    /// <summary>A copy of this NPC on another cell, without a figure yet.</summary>
    public NPC CopyAt(int x, int z)
    {
        var copy = (NPC)MemberwiseClone();
        (copy._sceneNPC, copy._NewUiNPC) = (null, null);
        copy.RemoveFigure();
        (copy.GridX, copy.GridZ, copy.npcPos) = (x, z, PathGrid.Center(x, z));
        // One talks to him from the same side as in the table.
        copy.pathLocatePos += copy.npcPos - npcPos;
        return copy;
    }
}

namespace Qinglan;

partial class NPC
{
    /// <summary>Whether the server has taken the NPC out of sight, perhaps before his figure was created.</summary>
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
        // The place from which the player talks to the copy lies on the same side as in the table.
        copy.pathLocatePos += copy.npcPos - npcPos;
        return copy;
    }
}

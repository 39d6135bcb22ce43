namespace Realm;

// Where the player is, and how he comes to other places.
sealed partial class Player
{
    /// <summary>Where the player left the world may have become a wall since, or its map may be gone.</summary>
    void FindPlace()
    {
        var at = Role.Place;
        if (Server.Maps[at.Map]?.Grid.Walkable(at.X, at.Z) == true) return;
        Role.Place = Server.Maps.EntranceOf(at.Map) ?? Place.Start;
    }

    /// <summary>Puts the player somewhere else, in this map or another. Nobody arrives dead.</summary>
    public Result Travel(Place to)
    {
        Rise();
        Server.Instances.Leave(this);
        Role.Place = to;
        Revivals = 0;
        OverlookSteps();
        Send(SceneMessages.Change(to));
        Server.Instances.Enter(this);
        return Result.Answered;
    }
}

namespace Realm;

/// <summary>A role's house or courtyard, with its furniture.</summary>
abstract class HouseInstance(Server server, uint map) : HomeInstance(server, map)
{
    /// <summary>How many cells above the floor pieces can hang on a wall.</summary>
    const int WallHeight = 4;

    /// <summary>The figures that show the placed pieces.</summary>
    readonly Dictionary<PlacedNpc, Placement> figures = [];

    public abstract int Type { get; }
    public HomePart Part => Host.State<House>().Part(Type);

    public static Result Enter(Player player, Role host, int type)
    {
        var server = player.Server;
        uint map = host.State<House>().MapOf(server, type);
        var instance = Running(server, host, type) is { } running && running.Map.Id == map ? running
            : type == HomeRules.Courtyard ? new Courtyard(server, map) { Host = host, Owner = host.Id }
            : (HouseInstance)new HouseRooms(server, map) { Host = host, Owner = host.Id };
        MoveInto(instance, [player]);
        return Result.Answered;
    }

    /// <summary>Moves everybody in this part of the home to the map that belongs to its new style.</summary>
    public static void Restyle(Server server, Role host, int type)
    {
        if (Running(server, host, type) is not { Members: [var first, ..] } old || old.Map.Id == host.State<House>().MapOf(server, type)) return;
        Enter(first, host, type);
        MoveInto((HouseInstance)first.Instance!, [.. old.Members]);
    }

    /// <summary>Whether the two maps are the rooms and the courtyard of one home.</summary>
    public static bool IsDoorBetween(MapInstance? from, MapInstance? to) =>
        from is HouseInstance { Host: var host } && to is HouseInstance there && there.Host == host;

    static HouseInstance? Running(Server server, Role host, int type) =>
        type == HomeRules.Courtyard ? server.Instances.OwnedBy<Courtyard>(host.Id) : server.Instances.OwnedBy<HouseRooms>(host.Id);

    static void MoveInto(HouseInstance instance, Player[] players)
    {
        foreach (var player in players)
        {
            player.Send(new FrameWriter(eG2CType.s2c_905).Bool(player.Role == instance.Host));
            instance.Enter(player);
        }
    }

    protected override void OnStarted() => Part.Placed.ForEach(Show);

    public Placement? PieceOf(uint figure) => figures.FirstOrDefault(shown => shown.Key.Id == figure).Value;

    public void Put(Placement piece)
    {
        Part.Placed.Add(piece);
        Show(piece);
    }

    public void Lift(Placement piece)
    {
        var figure = figures.First(shown => shown.Value == piece).Key;
        figures.Remove(figure);
        Remove(figure);
        Part.Placed.Remove(piece);
    }

    /// <summary>Whether a piece of furniture can be placed: the ground or the wall takes it, and no other piece is in its way.</summary>
    public bool Fits(Placement piece, Placement? moved = null)
    {
        var kind = Server.Row<FurnitureRow>(piece.Furniture)!;
        bool Takes(int x) => kind.Class != HomeRules.WallClass ? IsWalkable(x, piece.Z)
            : !IsWalkable(x, piece.Z) && Enumerable.Range(1, WallHeight).Any(below => IsWalkable(x, piece.Z - below));
        return Map.Grid.Has(piece.X, piece.Z) && Takes(piece.X - kind.Width / 2) && Takes(piece.X + kind.Width / 2)
            && !Part.Placed.Exists(other => other != moved && Server.Row<FurnitureRow>(other.Furniture) is { } otherKind
                && 2 * Math.Abs(other.X - piece.X) < kind.Width + otherKind.Width && 2 * Math.Abs(other.Z - piece.Z) < kind.Depth + otherKind.Depth);
    }

    void Show(Placement piece)
    {
        if (Server.Row<FurnitureRow>(piece.Furniture) is not { } kind) return;
        var figure = new PlacedNpc(kind.Npc, piece.X, piece.Z) { Direction = piece.Direction };
        figures[figure] = piece;
        Add(figure);
    }
}

sealed class HouseRooms(Server server, uint map) : HouseInstance(server, map)
{
    public override int Type => HomeRules.Indoors;
}

sealed class Courtyard(Server server, uint map) : HouseInstance(server, map)
{
    public override int Type => HomeRules.Courtyard;
}

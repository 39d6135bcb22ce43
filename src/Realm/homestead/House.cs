namespace Realm;

/// <summary>A level of a house or of a courtyard.</summary>
/// <param name="Resource">The price of buying the house or courtyard: currency, amount.</param>
/// <param name="UpResource">The prices of raising it: for each higher level, that level, currency and amount.</param>
/// <param name="Room">The highest number of pieces of furniture.</param>
[Table("HomeNew")]
sealed record HouseRow(uint Id, int Type, int Level, int Room, int EnvironmentMax, uint MapId, int[] Resource = null!, int[][] UpResource = null!);

[Table("courtyard")]
sealed record CourtStyleRow(uint Id, int Type, int Level, [Column("MapPicture")] uint MapId);

/// <param name="Width">The width in cells. The depth is in cells too.</param>
/// <param name="MapId">For a style piece, its map at each level of the home.</param>
/// <param name="ResidentCell">The cell on which the piece stands in the homes of residents.</param>
[Table("furniture")]
sealed record FurnitureRow(uint Id, int Type, int Style, int Class, int Environment, Goods[] NeedItem, [Column("NPCID")] uint Npc = 0,
    int Width = 0, int Depth = 0, uint[] MapId = null!, GridCell ResidentCell = default);

/// <param name="AddAttribute">The attributes that the home gives. Each entry is an attribute, an amount and a percentage.</param>
[Table("geomantic")]
sealed record FortuneRow(int Environment, int[][] AddAttribute);

sealed record Placement(uint Furniture, int X, int Z, int Direction);

/// <summary>The house or the courtyard of a home.</summary>
sealed class HomePart
{
    /// <summary>The id of the row for the part's level; 0 until the home is bought.</summary>
    public uint Row { get; set; }
    /// <summary>The style piece that is applied; 0 for none.</summary>
    public uint StylePiece { get; set; }
    public List<Placement> Placed { get; set; } = [];
}

/// <summary>A role's house and courtyard.</summary>
[Saved("house")]
sealed class House
{
    public HomePart Rooms { get; set; } = new();
    public HomePart Court { get; set; } = new();
    /// <summary>The type that the courtyard's style has in the table of styles.</summary>
    public int CourtStyle { get; set; } = 1;
    public int Durability { get; set; }
    public int Tidiness { get; set; }
    /// <summary>The furniture that is not placed: the number of pieces of each kind.</summary>
    public Dictionary<uint, int> Stored { get; set; } = [];

    public static (int PricePerPoint, int Most) Upkeep(Server server, int row) => HomeRules.Upkeep(server.Row<UpkeepRow>(row)!.Numbers);

    public bool IsBought() => Rooms.Row != 0;
    public HomePart Part(int type) => type == HomeRules.Courtyard ? Court : Rooms;
    public void Store(uint furniture, int count) => Stored[furniture] = Stored.GetValueOrDefault(furniture) + count;

    public void Found(Server server, uint level)
    {
        (Rooms.Row, Court.Row) = (level, server.Rows<HouseRow>().First(row => row is { Type: HomeRules.Courtyard, Level: 1 }).Id);
        (Durability, Tidiness) = (Upkeep(server, HomeRules.RepairRow).Most, Upkeep(server, HomeRules.CleaningRow).Most);
    }

    public CourtStyleRow? StyleRow(Server server) =>
        server.Rows<CourtStyleRow>().FirstOrDefault(style => style.Type == CourtStyle && style.Level == server.Row<HouseRow>(Court.Row)?.Level);

    public uint MapOf(Server server, int type)
    {
        var level = server.Row<HouseRow>(Part(type).Row)!;
        return server.Row<FurnitureRow>(Part(type).StylePiece)?.MapId[level.Level - 1] ?? (type == HomeRules.Courtyard ? StyleRow(server)!.MapId : level.MapId);
    }

    /// <summary>The environment of the home: the points of its furniture, as far as the home's levels allow. A home that is utterly neglected has
    /// half of them.</summary>
    public int Environment(Server server)
    {
        int Points(HomePart part) => Math.Min(server.Row<HouseRow>(part.Row)?.EnvironmentMax ?? 0,
            part.Placed.Select(piece => piece.Furniture).Append(part.StylePiece).Sum(id => server.Row<FurnitureRow>(id)?.Environment ?? 0));
        int points = Points(Rooms) + Points(Court);
        if (points == 0) return 0;
        int perfect = Upkeep(server, HomeRules.RepairRow).Most + Upkeep(server, HomeRules.CleaningRow).Most;
        return points * (perfect + Durability + Tidiness) / (2 * perfect);
    }
}

[Table("PublicData")]
sealed record UpkeepRow(string Value = "")
{
    public int[] Numbers => Array.ConvertAll(Value.Split(','), int.Parse);
}

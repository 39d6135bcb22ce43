/*
 * Founds and furnishes a resident's house and then plants his fields, unless the house is already
 * bought or the role is no resident.
 */
namespace Realm;

/// <summary>A resident gets his furnished house and his planted fields when somebody first visits him.</summary>
static class ResidentHomes
{
    public static void Settle(Server server, Role role)
    {
        var (house, farm) = (role.State<House>(), role.State<Farm>());
        if (house.IsBought() || !server.Residents.All.Contains(role)) return;
        house.Found(server, server.Rows<HouseRow>().First(row => row is { Type: HomeRules.Indoors, Level: 2 }).Id);
        // An even Id gives style 1, an odd one style 2.
        int taste = house.CourtStyle = 1 + (int)(role.Id % 2);
        foreach (var kind in server.Rows<FurnitureRow>().Where(kind => kind.Style == taste || kind.Type == HomeRules.Courtyard))
            if (kind.Npc != 0) house.Part(kind.Type).Placed.Add(new(kind.Id, kind.ResidentCell.X, kind.ResidentCell.Z, 0));
            else if (kind.Type == HomeRules.Indoors) house.Rooms.StylePiece = kind.Id;

        // Role level 37 gives farm level 3, and levels below 10 give 1.
        farm.Level = Math.Clamp((int)role.Level / 10, 1, server.Rows<FarmHomeRow>().Count());
        var crops = server.Rows<CropRow>().ToList();
        // Fields count from 1 and crops repeat: with 3 crops, field 1 gets the second, field 3 the
        // first.
        for (int field = 1; field <= server.Row<FarmHomeRow>(farm.Level)!.Tian; field++)
            farm.Crops[field] = new(crops[field % crops.Count].Id, server.UnixTime);
    }
}

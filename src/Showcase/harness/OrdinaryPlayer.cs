using Realm;

namespace Showcase;

/// <summary>What a player of a level owns if he plays every day and pays nothing: slightly strengthened blue equipment, evenly spent skill points, a
/// pet, a clone, and potions. Fights are balanced for this player.</summary>
static class OrdinaryPlayer
{
    public const int Bottles = 99;
    const int LevelsOfStrengthening = 10;

    /// <summary>The health potions, each with the level from which on it can be used. The number of the mana potion is higher by ten.</summary>
    static readonly (int From, uint Item)[] potions = [(1, 2100001), (10, 2100002), (20, 2100003), (35, 2100004), (60, 2100005), (80, 2100006)];
    const uint LastForMana = 2100014, ToMana = 10;

    public static PreparedRole Of(int level, string? date = null, int career = 1, string name = "青岚", Action<Player>? with = null) =>
        new(level, Career: career, Name: name, Date: date, With: player =>
        {
            Equip(player);
            with?.Invoke(player);
        });

    public static uint Potion(int level) => potions.Last(potion => potion.From <= level).Item;

    static void Equip(Player player)
    {
        PreparedOutfit.Dress(player, _ => PreparedOutfit.Blue);
        var outfits = player.Role.State<Outfits>();
        foreach (var (place, piece) in outfits.Pieces.ToList())
            outfits[place] = piece with { Equipment = piece.Equipment! with { StrengthenLevel = (ushort)(1 + player.Level / LevelsOfStrengthening) } };
        SpendSkillPoints(player);
        player.UpdateAttributes();
        GivePotions(player);
    }

    public static void GivePotions(Player player)
    {
        uint potion = Potion(player.Level);
        PreparedRole.Give(player, potion, Bottles);
        PreparedRole.Give(player, Math.Min(potion + ToMana, LastForMana), Bottles);
    }

    static void SpendSkillPoints(Player player)
    {
        var (skills, learned) = (player.Server.Skills, player.Role.Learned);
        while (learned.Skills.Select(id => skills[id]!).Where(CanRise).MinBy(skill => skill.Level) is { } skill)
        {
            player.Pay(Money.Of(Rules.eGoldType.fushi, Math.Max(skill.Needs, 1)));
            learned.Replace(skill.Id, skill.Id + 1);
        }

        bool CanRise(Realm.Skill skill) => !skill.Exclusive && skills[skill.Id + 1] is { } next && next.FromLevel <= player.Level
            && player.Role.Owns(Rules.eGoldType.fushi) >= Math.Max(skill.Needs, 1);
    }
}

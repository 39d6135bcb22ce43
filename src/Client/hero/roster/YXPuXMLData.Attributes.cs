namespace Qinglan;

partial class YXPuXMLData
{
    public IEnumerable<HeroBond> Bonds =>
        new HeroBond[] { new(1, JiBanSkill1, JiBanZuHe1), new(2, JiBanSkill2, JiBanZuHe2) }.Where(bond => bond.SkillId != 0);

    /// <summary>The hero's attributes at a level and a star. They are all 0 for a star that the table lacks.</summary>
    public List<(eFighintPropertyCate Kind, int Value)> AttributesAt(int level, int star) =>
    [
        .. from entry in Att
           let numbers = Array.ConvertAll(entry.Split(','), int.Parse)
           select ((eFighintPropertyCate)numbers[0], HeroRules.Attribute(numbers[1], numbers[2], level, Multiple.ElementAtOrDefault(star))),
    ];
}

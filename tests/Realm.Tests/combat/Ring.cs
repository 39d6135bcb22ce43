/*
 * Gives the combat tests a small world with known dice. The constructor writes the tables, starts
 * a server on them, lets both players enter, and empties their message queues, so that a test sees
 * only what it causes. After that Roll changes the dice, while Strike, Slay and Put reach the
 * server's hits and buffs directly, without a client's request.
 */
namespace RealmTests;

/// <summary>Two players side by side, and a monster of level 1 two cells above them. The players' attack lies between 27 and 33.</summary>
sealed class Ring : IDisposable
{
    public const uint Swing = 101001001, Spell = 101002001;
    /// <summary>
    /// These are the row numbers in SkillBuff.xml below, which come from the places in the array,
    /// counted from 1: Root is 2, so it gets the second entry, "4". A new buff has to go into both
    /// in the same order.
    /// </summary>
    public const int Stun = 1, Root = 2, Fury = 3, Immune = 4, Parry = 5, Steadfast = 6, Bleeding = 7, Wisdom = 8, Cure = 9;

    readonly Content content;

    public Ring(int monsterLevel = 1)
    {
        content = new(
            ("Monsterdata.xml", $"""<RECORDS><Row ID="1001" hp="1000" attack_power="30" level="{monsterLevel}" exp="60" move_speed="1"/></RECORDS>"""),
            ("monsterspawn.xml", """
                <RECORDS><Row ID="1" MapID="100000010" MonsterDataID="1001" MonsterSpawnPos="32,0,56" MonsterSpawnCD="99000" SkillID0="300001001"/></RECORDS>
                """),
            ("revivalType.xml", """<RECORDS><Row ID="0" revivalCost="0,2"/></RECORDS>"""),
            ("Fuhuo.xml", """<RECORDS><Row ID="1" dia_price="5"/><Row ID="2" dia_price="15"/></RECORDS>"""),
            ("Skilldata.xml", """
                <RECORDS>
                  <Row ID="101001001" SkillType="1" attackType="1" attackCoefficient="1" skillDamageInterval="400"/>
                  <Row ID="101002001" SkillType="1" attackType="2" attackCoefficient="1" skillDamageInterval="400"/>
                  <Row ID="300001001" SkillType="1" attack_range="3" attackType="1" attackCoefficient="1" damageNum="1" skillDamageInterval="400"/>
                </RECORDS>
                """),
            ("SkillBuff.xml", $"""
                <RECORDS>
                  {string.Concat(((string[])["1", "4", "8,37", "17", "19", "23", "7", "64", "6"]).Select((kinds, i) => Buff(i + 1, kinds)))}
                  {Buff(1018, "18")} {Buff(1021, "8,37")}
                </RECORDS>
                """));
        Server = new(new() { Content = content.Folder, Log = Assert.Fail });
        (Mine, His) = (Visitor.Enter(Server, 1, "me"), Visitor.Enter(Server, 2, "he"));
        Prey = Instance.Beings.OfType<Monster>().Single();
        Roll(Plain);
        Server.Step(0.15);
        Mine.Read();
        His.Read();

        static string Buff(int id, string kinds) => $"""<Row ID="{id}" Buff_Effect_Type="{kinds}" Buff_SingleTime="3000"/>""";
    }

    /// <summary>The rolls for an ordinary hit: for hitting, for luck, for a critical blow, and for the attack.</summary>
    public static int[] Plain => [0, 99, 99, 30];

    public Server Server { get; }
    public Visitor Mine { get; }
    public Visitor His { get; }
    public Monster Prey { get; }
    public Player Me => Server.Players[1];
    public Player He => Server.Players[2];
    public MapInstance Instance => Server.Instances.Of(Content.Meadow)!;

    /// <summary>Makes the dice show these rolls, again and again.</summary>
    public void Roll(params int[] rolls) => Server.Hits.Dice = new LoadedDice(rolls);
    public void Strike(IFighter by, IFighter target, uint skill = Swing) => Server.Hits.Strike(Instance, by, Server.Skills[skill]!, 0, 0, [target]);
    /// <summary>
    /// Deals as much as the target has left, whatever the striker's attack is.
    /// </summary>
    public void Slay(IFighter by, IFighter target) => Server.Hits.Deal(by, target, Blow.Of(target.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
    /// <summary>
    /// The first player counts as the cause, also when the buff is on himself.
    /// </summary>
    public void Put(int buff, IFighter on, int value = 0) => on.Buffs.Add(BuffRow.Read(Server.Tables, buff)!, value, Me);

    public void Dispose()
    {
        Server.Dispose();
        content.Dispose();
    }

    sealed class LoadedDice(int[] rolls) : Random
    {
        /// <summary>
        /// Counts the throws through both Next methods, so the list repeats: with Plain, the fifth
        /// throw shows 0 again.
        /// </summary>
        int thrown;

        public override int Next(int maxValue) => Next(0, maxValue);
        /// <summary>
        /// A roll outside the asked range moves to its nearest end: 99 becomes 9 for Next(10). An
        /// empty range throws here, since Clamp refuses a minimum above its maximum.
        /// </summary>
        public override int Next(int minValue, int maxValue) => Math.Clamp(rolls[thrown++ % rolls.Length], minValue, maxValue - 1);
    }
}

/*
 * Builds a small game world on disk, starts a server on it and lets one visitor enter, so that
 * each test class begins with a populated meadow. Tests move time only through Pass and Until,
 * which step the server by hand, and they reach the world through properties that look it up in
 * the current server. What the server logs is gathered in Errors and fails the test at the end.
 */
namespace RealmTests;

/// <summary>A meadow with a tree beside the player and a herd of six behind a long wall, and a small town. Both have
/// residents; the meadow has two lines.</summary>
public abstract class ResidentWorld : IDisposable
{
    private protected const uint Hare = 7, Town = Content.Forest;

    /// <summary>
    /// The herd stands at z 40, every two cells from x 26 to 36. The nine skills are three for each
    /// of three weapon types: row 4, for example, gets ID 102002001 and weapon type 2.
    /// </summary>
    readonly Content content = new(
        ("name.xml", """
            <RECORDS><Row ID="0" FamilyName="林,苏,顾,沈" MidNameMale="长,明,子" LastNameMale="风,舟,渊" MidNameFemale="晚,初,若" LastNameFemale="晴,棠,雪"/></RECORDS>
            """),
        ("WorldMap.xml", $"""<RECORDS><Row ID="{Content.Meadow}"/><Row ID="{Town}"/></RECORDS>"""),
        ("GameLine.xml", $"""<RECORDS><Row ID="1" MapID="{Content.Meadow}" InitLine="2"/></RECORDS>"""),
        ("Monsterdata.xml", $"""<RECORDS><Row ID="{Hare}" hp="150" attack_power="1" level="2" move_speed="1"/></RECORDS>"""),
        ("monsterspawn.xml", Rows(6, i => $"""
            ID="{i + 1}" MapID="{Content.Meadow}" MonsterDataID="{Hare}" MonsterSpawnPos="{26 + 2 * i},0,40" PatrolRadius="2" MonsterSpawnCD="5000"
            """)),
        ("Skilldata.xml", Rows(9, i => $"""
            ID="{101001001 + i / 3 * 1000000 + i % 3 * 1000}" weaponType="{1 + i / 3}" SkillType="5" Radius="9" damageNum="9" attack_range="3"
            attackType="1" attackCoefficient="1" skillDamageInterval="300"
            """)));

    protected ResidentWorld()
    {
        // Nine cells from (35, 54) to (37, 56); number 4 is the middle one at (36, 55).
        var tree = Enumerable.Range(0, 9).Select(i => $"""<Obstacle GridX="{35 + i % 3}" GridY="{54 + i / 3}" ObsType="2"/>""");
        // Covers x 20 to 44, between the herd and the tree.
        var wall = Enumerable.Range(20, 25).Select(x => $"""<Obstacle GridX="{x}" GridY="48" ObsType="3"/>""");
        // Must be written before Open, which hands the content folder to the server.
        content.Add("conf/mapgrid/101", ("101.xml", $"""<Map CountX="16" CountY="16">{string.Concat(tree.Concat(wall))}</Map>"""));
        Server = Open();
        Mine = Visitor.Enter(Server, 1, "mei");
    }

    private protected Server Server { get; private set; }
    /// <summary>
    /// Stays tied to the first server. After Crash, tests can use Server but not this visitor.
    /// </summary>
    private protected Visitor Mine { get; }
    private protected List<string> Errors { get; } = [];
    private protected Player Me => Server.Players[1];
    private protected MapInstance Instance => Server.Instances.Of(Content.Meadow)!;
    private protected IEnumerable<Player> Others => Instance.Residents.Select(resident => resident.Player);
    private protected Map Cave => Server.Maps[Content.Cave]!;

    public void Dispose()
    {
        Server.Dispose();
        content.Dispose();
        GC.SuppressFinalize(this);
        // Comes last, so that the server and the folder are cleaned up even when it fails.
        Assert.Empty(Errors);
    }

    /// <summary>Restarts the server with the data that had been saved until now, as after a crash.</summary>
    private protected void Crash()
    {
        Server.Store.Flush();
        string data = Path.Combine(content.Folder, "data"), copy = Directory.CreateDirectory(data + "-copy").FullName;
        // Copies while the old server still runs, so nothing that its disposal may write gets into
        // the copy.
        foreach (string file in Directory.GetFiles(data)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        Server.Dispose();
        Server = Open("data-copy");
    }

    private protected Player Join(uint id)
    {
        Visitor.Enter(Server, id, $"player{id}");
        return Server.Players[id];
    }

    private protected Player Pick() => Server.Residents.Pick(1, level: 5).Single();
    private protected Spot HareAt(int x, int z) => Spots.At(Server, Hare, x, z);
    /// <summary>
    /// Sets the position directly, without a walk or a request, and keeps the map.
    /// </summary>
    private protected void Go(int x, int z) => Me.Role.Place = Me.Role.Place with { X = x, Z = z };
    /// <summary>
    /// Deals a blow as large as the target's remaining health.
    /// </summary>
    private protected void Slay(IFighter by, IFighter target) => Server.Hits.Deal(by, target, Blow.Of(target.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));

    /// <summary>
    /// Advances the server by the whole time in one step and returns what the visitor has received.
    /// </summary>
    private protected List<(eG2CType Id, byte[] Body)> Pass(double seconds)
    {
        Server.Step(seconds);
        return Mine.Read();
    }

    private protected void Until(Func<bool> done, double seconds = 60)
    {
        // Checks the condition before the first step, so one that already holds takes no time. The
        // limit is in game seconds, not real ones.
        for (; !done(); Pass(0.1)) Assert.True((seconds -= 0.1) > 0, "It has not happened in time");
    }

    static string Rows(int count, Func<int, string> cells) =>
        $"<RECORDS>{string.Concat(Enumerable.Range(0, count).Select(i => $"<Row {cells(i)}/>"))}</RECORDS>";

    Server Open(string data = "data") => new(new(Data: Path.Combine(content.Folder, data)) { Content = content.Folder, Log = Errors.Add });
}

using System.IO.Compression;

namespace RealmTests;

/// <summary>Built content of two small maps, with a way from one to the other.</summary>
sealed class Content : IDisposable
{
    public const uint Meadow = 100000010, Forest = 100000020, Cave = 200000010, Passage = 77;

    public string Folder { get; } = Directory.CreateTempSubdirectory("realm-content-").FullName;

    /// <summary>The folder of the game's own built content, which ./test has made.</summary>
    public static string OfGame => Checkout.FaultOfContent is { } fault ? throw new InvalidOperationException(fault) : Checkout.Content;

    /// <param name="tables">Tables that are added to the usual ones.</param>
    public Content(params (string Name, string Text)[] tables)
    {
        Dice.Load(1);
        Add("config", [("Map.xml", """
            <RECORDS>
              <Row ID="100000010" mapData="101" clientNO="101" mapName="落英原"/>
              <Row ID="100000020" mapData="102" clientNO="102" mapLevel="10"/>
              <Row ID="200000010" mapData="101" clientNO="101" WorldTransLimit="1"/>
            </RECORDS>
            """), ("NPC.xml", """<RECORDS><Row ID="1" MapID="100000010" PosXZ="40,0,54" Action="77" toMap="100000020" toPos="5,0,6"/></RECORDS>"""), .. tables]);
        // A wall stands to the right of the cell on which new roles begin.
        Add("conf/mapgrid/101", ("101.xml", """<Map CountX="16" CountY="16"><Obstacle GridX="33" GridY="54" ObsType="3"/></Map>"""));
        Add("conf/mapgrid/102", ("102.xml", """<Map CountX="4" CountY="4"/>"""));
        Add("maps/101");
        Add("maps/102");
        Add("conf/mapplaces/101", ("101.txt", "exit south 9,9\nenter gate 30,20\n"));
        Add("conf/mapplaces/102", ("102.txt", "enter north 7,8\n"));
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    /// <summary>Writes an archive, and replaces an existing one of the same name.</summary>
    public void Add(string bundle, params (string Name, string Text)[] entries)
    {
        string file = Path.Combine(Folder, "assets/resources", bundle + ".trove");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.Delete(file);
        using var zip = ZipFile.Open(file, ZipArchiveMode.Create);
        foreach (var (name, text) in entries)
        {
            using var writer = new StreamWriter(zip.CreateEntry(name).Open());
            writer.Write(text);
        }
    }
}

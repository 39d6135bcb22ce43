/*
 * Packs one XML table into a temporary zip file and checks that TableArchive returns its raw cells
 * by table name and row ID.
 */
using System.IO.Compression;

namespace Client.Tests;

public class RawTableTests
{
    const string text = "<RECORDS><a ID='5' Name='x' Empty=''/><b><a ID='5' Icon='i'/></b><a ID='no' Name='y'/></RECORDS>";

    [Fact]
    public void Tables_can_be_read_without_their_readers()
    {
        string file = Path.GetTempFileName();
        // Both usings must end before TableArchive opens the file, because ZipArchive writes its
        // directory on disposal.
        using (var archive = new ZipArchive(File.Create(file), ZipArchiveMode.Create))
        using (var entry = new StreamWriter(archive.CreateEntry("Item.xml").Open()))
            entry.Write(text);
        var tables = new TableArchive(file);
        Assert.Equal([5], tables["Item.xml"].Keys);
        Assert.Equal(["ID=5", "Name=x", "Icon=i"], tables["Item.xml"][5].Select(cell => $"{cell.Key}={cell.Value}"));
        Assert.Empty(tables["Gem.xml"]);
        File.Delete(file);
    }
}

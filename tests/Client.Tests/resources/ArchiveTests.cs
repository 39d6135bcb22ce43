/*
 * Packs, compresses and unpacks real files in a temporary folder, and feeds damaged archives and
 * downloads to the same code. The good path goes from PackFolder through Compress to extraction.
 * For the bad one, Archive builds an archive by hand in which a single entry is wrong. Damage must
 * end in an InvalidDataException and leave no file behind, not even those that came before the bad
 * entry.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Client.Tests;

public sealed class ArchiveTests : IDisposable
{
    /// <summary>
    /// Each test gets a new instance and with it an empty folder of its own, which is why some
    /// tests can demand that the whole folder is still empty.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("archive-test-").FullName;

    string At(string path) => Path.Combine(folder, path);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Packed_files_come_out_as_they_were()
    {
        Directory.CreateDirectory(At("ui/小地图"));
        // 2500 bytes need three steps of at most 1024, which gives the progress 1024, 2048 and
        // 2500 below.
        byte[] body = RandomNumberGenerator.GetBytes(2500);
        File.WriteAllBytes(At("ui/小地图/b.png"), body);
        // An empty file must come out too, yet it adds no progress report. The .meta file is left
        // out, so two files remain.
        File.WriteAllText(At("ui/empty.txt"), "");
        File.WriteAllText(At("ui/b.png.meta"), "left out");
        MyPackRes.PackFolder(At("ui"), null, At("packed-"));
        LZMAHelper.Compress(At("packed-asset_0"), At("ui.zupk"));

        var coder = new CoderProgress();
        LZMAHelper.DeCompress(At("ui.zupk"), At("ui.upk"), coder);
        Assert.Equal(new FileInfo(At("packed-asset_0")).Length, coder.Out);
        var told = new List<(long Size, long Done)>();
        UPKExtra.ExtraUPK(At("ui.upk"), At("one/"), new((size, done) => told.Add((size, done))));
        // The second way unpacks without the file in between and must give the same result.
        LZMAHelper.DeCompressAndExtra(At("ui.zupk"), At("two"));

        Assert.Equal([(2500, 1024), (2500, 2048), (2500, 2500)], told);
        foreach (string copy in (string[])["one", "two"])
        {
            Assert.Equal(body, File.ReadAllBytes(At(copy + "/ui/小地图/b.png")));
            Assert.Equal(2, Directory.GetFiles(At(copy), "*", SearchOption.AllDirectories).Length);
        }
    }

    [Fact]
    public void An_archive_is_closed_by_the_file_that_makes_it_large()
    {
        Directory.CreateDirectory(At("ui"));
        foreach (var (name, megabytes) in ((string, int)[])[("a", 10), ("b", 6), ("c", 1)])
            File.WriteAllBytes(At("ui/" + name), new byte[megabytes << 20]);
        MyPackRes.PackFolder(At("ui"), null, At("packed-"));
        int Files(int pack) => BitConverter.ToInt32(File.ReadAllBytes(At("packed-asset_" + pack)));
        // The file a with 10 megabytes leaves the archive open; b brings it to 16 and closes it,
        // so c begins the next one. The first four bytes of an archive hold its number of files.
        Assert.Equal((2, 1), (Files(0), Files(1)));
    }

    /// <summary>Each archive begins with a good file. This one must not be written either if a later file is bad.</summary>
    [Theory]
    [InlineData("../../evil.txt", 2, 0, 4)]
    [InlineData("ui/../../evil.txt", 2, 0, 4)]
    [InlineData("ui\\..\\..\\evil.txt", 2, 0, 4)]
    [InlineData("/tmp/evil.txt", 2, 0, 4)]
    [InlineData("C:/evil.txt", 2, 0, 4)]
    [InlineData("ui/\0evil.txt", 2, 0, 4)]
    [InlineData("noslash.txt", 2, 0, 4)]
    [InlineData("ui/evil.txt", 1, 0, 4)]                // a number that another file already has
    [InlineData("ui/evil.txt", 2, 1 << 20, 4)]          // starts behind the end of the archive
    [InlineData("ui/evil.txt", 2, -8, 4)]
    [InlineData("ui/evil.txt", 2, 0, -4)]
    [InlineData("ui/evil.txt", 2, 0, int.MaxValue)]
    public void A_damaged_or_evil_archive_writes_nothing(string path, int id, int shift, int size)
    {
        byte[] archive = Archive((1, "ui/good.txt", 0, 4), (id, path, shift, size));
        // The target lies two folders deep, so "../../evil.txt" would land in the test's folder,
        // where the next check finds it. That check also shows that not even the target folder was
        // created.
        Assert.Throws<InvalidDataException>(() => UPKExtra.Extract(new MemoryStream(archive), At("out/sub/"), null));
        Assert.Empty(Directory.GetFileSystemEntries(folder));
        Assert.False(File.Exists("/tmp/evil.txt"));
    }

    [Fact]
    public void No_cut_archive_is_taken_for_a_whole_one()
    {
        byte[] archive = Archive((1, "ui/a.txt", 0, 4), (2, "ui/b.txt", 0, 4));
        // Tries each shorter length, from nothing at all to one byte missing, so a cut may fall in
        // the count, an entry or a body.
        for (int length = 0; length < archive.Length; length++)
            Assert.Throws<InvalidDataException>(() => UPKExtra.Extract(new MemoryStream(archive, 0, length), At("out"), null));
        // Overwrites the number of files at the start. The huge count has to be refused as bad
        // data rather than fail while memory is reserved for it.
        BinaryPrimitives.WriteInt32LittleEndian(archive, int.MaxValue);
        Assert.Throws<InvalidDataException>(() => UPKExtra.Extract(new MemoryStream(archive), At("out"), null));
        Assert.Empty(Directory.GetFileSystemEntries(folder));
    }

    [Fact]
    public void Damaged_compression_leaves_nothing_behind()
    {
        // Random bytes hardly shrink, so the compressed file is longer than the 3000 bytes at
        // which it is cut below.
        File.WriteAllBytes(At("a"), RandomNumberGenerator.GetBytes(5000));
        LZMAHelper.Compress(At("a"), At("a.lzma"));
        byte[] whole = File.ReadAllBytes(At("a.lzma"));
        foreach (byte[] damaged in (byte[][])[whole[..7], whole[..3000], [255, .. whole[1..]]])
        {
            File.WriteAllBytes(At("b.lzma"), damaged);
            Assert.Throws<InvalidDataException>(() => LZMAHelper.DeCompress(At("b.lzma"), At("b")));
            Assert.False(File.Exists(At("b")));
        }
    }

    [Fact]
    public void A_download_is_only_kept_if_it_is_what_the_list_promised()
    {
        using var stage = new ClientStage();
        var row = new bundleSet("22AF645D1859CB5CA6DA0C484F1F37EA", "assets/resources/x.trove", "3");
        // "old" is as long as "new", so only the hash can refuse it. The next two rows keep the
        // right content and fail by size and by path.
        Assert.Throws<InvalidDataException>(() => row.Store("old"u8));
        Assert.Throws<InvalidDataException>(() => (row with { size = "4" }).Store("new"u8));
        Assert.Throws<InvalidDataException>(() => (row with { path = "../x.trove" }).Store("new"u8));
        Assert.False(row.IsStored());
        row.Store("new"u8);
        Assert.True(row.IsStored());
    }

    /// <summary>
    /// The base class gets a callback that does nothing; the override keeps the latest output size,
    /// which at the end is the full length.
    /// </summary>
    sealed class CoderProgress() : CodeProgress(static (_, _) => { })
    {
        public long Out { get; private set; }
        public override void SetProgress(long inSize, long outSize) => Out = outSize;
    }

    static byte[] Archive(params (int Id, string Path, int Shift, int Size)[] files)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        // The bodies begin behind the header: 4 bytes for the count, and for each file 16 bytes of
        // numbers plus its path. Two paths of 8 bytes give 4 + 24 + 24 = 52.
        int start = 4 + files.Sum(f => 16 + Encoding.UTF8.GetByteCount(f.Path));
        writer.Write(files.Length);
        foreach (var (id, path, shift, size) in files)
        {
            writer.Write(id);
            // A negative shift is written as the position itself; any other is added to the true
            // position, so 0 is correct.
            writer.Write(shift < 0 ? shift : start + shift);
            writer.Write(size);
            writer.Write(Encoding.UTF8.GetByteCount(path));
            writer.Write(Encoding.UTF8.GetBytes(path));
            // Each body is the four bytes of "body", whatever size the entry claims, so a false
            // size does not move the entries after it.
            start += 4;
        }
        foreach (var _ in files) writer.Write("body"u8);
        return bytes.ToArray();
    }
}

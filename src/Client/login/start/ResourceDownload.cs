using System.Net;
using System.Net.Http.Headers;
using Job = System.Threading.Tasks.Task;

namespace Qinglan;

/// <summary>Downloads several files at a time into a temporary folder. A download that was interrupted continues where it ended, also after a restart
/// of the game. The files replace the older ones only when all of them are complete.</summary>
[NotForScripts]
sealed class ResourceDownload(string address, IReadOnlyList<bundleSet> files)
{
    const int SideBySide = 8, Attempts = 3;
    const string WaitingPlace = "update";

    static readonly HttpClient client = HttpRequest.NewClient(seconds: 30);

    int next = -1;
    long done;

    public long Size { get; } = files.Sum(file => long.Parse(file.size));
    /// <summary>How many bytes have arrived.</summary>
    public long Done => Interlocked.Read(ref done);

    /// <summary>Downloads all files on worker threads. A thread ends at a file that can't be downloaded, while the others go on. What has arrived is
    /// kept for the next attempt.</summary>
    public Job Run() =>
        Job.WhenAll(Enumerable.Range(0, Math.Min(SideBySide, files.Count)).Select(_ => Job.Run(Work)));

    /// <summary>Moves all files to their places after the download.</summary>
    /// <exception cref="InvalidDataException">A file differs from what the list promised. It is deleted, so that the next attempt downloads it
    /// again.</exception>
    public void Store()
    {
        foreach (var file in files)
            try
            {
                file.Store(File.ReadAllBytes(PlaceOf(file)));
            }
            catch (InvalidDataException)
            {
                File.Delete(PlaceOf(file));
                throw;
            }
        Directory.Delete(Path.Combine(Updates.Folder, WaitingPlace), recursive: true);
    }

    async Job Work()
    {
        while (Interlocked.Increment(ref next) is var index && index < files.Count)
            for (int attempt = 1; ; attempt++)
                try
                {
                    await Fetch(files[index]);
                    break;
                }
                catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException && attempt < Attempts) { }
    }

    async Job Fetch(bundleSet file)
    {
        string place = PlaceOf(file);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        long size = long.Parse(file.size);
        using var stream = new FileStream(place, FileMode.OpenOrCreate, FileAccess.Write);
        long from = stream.Length <= size ? stream.Length : 0;
        if (from == size)
        {
            Interlocked.Add(ref done, size);
            return;
        }
        using var request = new HttpRequestMessage(HttpMethod.Get, address + file.path);
        if (from > 0) request.Headers.Range = new RangeHeaderValue(from, null);
        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
        answer.EnsureSuccessStatusCode();
        // A server that does not support ranges sends the whole file again.
        if (answer.StatusCode != HttpStatusCode.PartialContent) from = 0;
        stream.SetLength(from);
        stream.Position = from;
        await Copy(answer, stream, from, size);
    }

    async Job Copy(HttpResponseMessage answer, FileStream stream, long from, long size)
    {
        await using var body = await answer.Content.ReadAsStreamAsync();
        long counted = from;
        Interlocked.Add(ref done, from);
        try
        {
            var buffer = new byte[65536];
            while (await body.ReadAsync(buffer) is var count and > 0)
            {
                if (counted + count > size) throw new IOException("more has arrived than was promised");
                await stream.WriteAsync(buffer.AsMemory(0, count));
                counted += count;
                Interlocked.Add(ref done, count);
            }
            if (counted < size) throw new IOException("the download was cut");
        }
        catch
        {
            // These bytes are subtracted, as the next attempt counts them again.
            Interlocked.Add(ref done, -counted);
            throw;
        }
    }

    /// <summary>The path of a temporary file. Its name comes from the file's checksum, so that an incomplete old version is not continued with a
    /// newer one.</summary>
    static string PlaceOf(bundleSet file) => Path.Combine(Updates.Folder, WaitingPlace, Path.GetFileName(file.md5));
}

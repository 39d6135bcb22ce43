using System.Net.Http.Headers;
using System.Text;

namespace Qinglan;

/// <summary>Asks web services in the background; a routine waits for the answer. Addresses may hold secrets and are
/// therefore never logged.</summary>
static class HttpRequest
{
    /// <summary>The largest answer in bytes. It is meant for texts and lists; larger files are fetched by <see cref="ResourceDownload"/>.</summary>
    const int LargestAnswer = 4 << 20;

    static readonly HttpClient client = NewClient(seconds: 15, LargestAnswer);

    /// <summary>A client that connects straight to the servers, as all connections of the game do. A proxy would be used even for servers on this
    /// machine.</summary>
    public static HttpClient NewClient(int seconds, int largestAnswer = int.MaxValue) => new(new SocketsHttpHandler { UseProxy = false })
    {
        Timeout = TimeSpan.FromSeconds(seconds),
        MaxResponseContentBufferSize = largestAnswer,
    };

    /// <summary>The text of the answer; null if the request fails in any way.</summary>
    public static Task<string?> Get(string url) => Counted(url, () => client.GetAsync(url));

    public static Task<string?> PostForm(string url, string body) => Counted(url, () => client.PostAsync(url,
        new StringContent(body, Encoding.UTF8, "application/x-www-form-urlencoded")));

    /// <summary>Posts log files as a form, without a second try. The log tells whether this has worked.</summary>
    public static IEnumerator RequestPost(string url, Dictionary<string, byte[]> files, string level, Action<bool>? ended = null)
    {
        using var form = new MultipartFormDataContent { { new StringContent(level), "level" } };
        foreach (var (name, bytes) in files)
        {
            var part = new ByteArrayContent(bytes);
            part.Headers.ContentType = new MediaTypeHeaderValue("text/plain");
            form.Add(part, name, "log.xml");
        }
        var answer = Text(() => client.PostAsync(url, form));
        yield return answer;
        Log.Info(answer.Result is { } text ? "[POST] http success  respose: " + text : "[POST] http request error");
        ended?.Invoke(answer.Result is not null);
    }

    /// <summary>Counts a request as open until its answer has come. Most requests are sent by a button, which does nothing more until then.</summary>
    static async Task<string?> Counted(string url, Func<Task<HttpResponseMessage>> ask)
    {
        Input.Asks(url);
        string? answer = await Text(ask);
        App.Post(() => Input.Answered(url));
        return answer;
    }

    static async Task<string?> Text(Func<Task<HttpResponseMessage>> ask)
    {
        try
        {
            using var answer = await ask();
            return answer.IsSuccessStatusCode ? await answer.Content.ReadAsStringAsync() : null;
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or UriFormatException or InvalidOperationException
            or NotSupportedException)
        {
            return null;
        }
    }
}

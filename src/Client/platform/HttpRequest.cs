using System.Net.Http.Headers;

namespace Qinglan;

static class HttpRequest
{
    /// <summary>Shared by all requests; none may keep the game waiting for longer.</summary>
    public static readonly HttpClient Client = new() { Timeout = TimeSpan.FromSeconds(15) };

    /// <summary>Posts files of a log as a form, once. The answer goes to the console.</summary>
    public static IEnumerator RequestPost(string url, Dictionary<string, byte[]> files, string level)
    {
        using var form = new MultipartFormDataContent { { new StringContent(level), "level" } };
        foreach (var (name, bytes) in files)
        {
            var part = new ByteArrayContent(bytes);
            part.Headers.ContentType = new MediaTypeHeaderValue("text/plain");
            form.Add(part, name, "log.xml");
        }
        var answer = Post(url, form);
        yield return answer;
        Log.Info(answer.Result is { } text ? "[POST] http success  respose: " + text : "[POST] http request error");
    }

    /// <summary>Null if it fails in any way.</summary>
    static async Task<string?> Post(string url, HttpContent content)
    {
        try
        {
            using var answer = await Client.PostAsync(url, content);
            return answer.IsSuccessStatusCode ? await answer.Content.ReadAsStringAsync() : null;
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or UriFormatException or InvalidOperationException)
        {
            return null;
        }
    }
}

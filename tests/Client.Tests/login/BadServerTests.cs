using System.Net;
using System.Net.Sockets;

namespace Client.Tests;

/// <summary>Tests that the game goes on whatever a server answers, so that the player can choose another server.</summary>
public class BadServerTests
{
    [Theory]
    [InlineData("127.0.0.1", 1, true)]
    [InlineData("localhost", 1, true)]
    [InlineData("no such host", 1, false)]
    [InlineData("", 1, false)]
    [InlineData("127.0.0.1", 70000, false)]
    [InlineData("localhost", -1, false)]
    public void A_host_has_a_name_or_a_number_and_anything_else_is_a_failed_connection(string host, int port, bool connects)
    {
        using var wire = new Wire();
        NetBase.GetInstance().Connect(host, port, false, false);
        wire.AwaitConnection();
        Assert.Equal(connects, NetBase.GetInstance().IsConnected);
    }

    [Theory]
    [InlineData(99, "火爆")]
    [InlineData(-1, "维护中")]
    public void An_unknown_state_is_shown_as_the_nearest(int state, string word) =>
        Assert.Equal(word, AskServerData.WordOf(ServerManager.Read(WebAnswer.Read($$"""{ "state": {{state}} }""")!).State));

    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("nonsense")]
    public async Task An_address_of_another_kind_is_a_failed_request(string address) => Assert.Null(await HttpRequest.Get(address));

    /// <summary>Some players have set a proxy on their machine. It does not lead to the game's servers, so the game must not use it.</summary>
    [Fact]
    public async Task No_request_goes_through_a_proxy()
    {
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        var usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("127.0.0.1", 9);
        try
        {
            _ = Task.Run(async () =>
            {
                using var visitor = await door.AcceptTcpClientAsync();
                await visitor.GetStream().WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"u8.ToArray());
            });
            using var client = HttpRequest.NewClient(seconds: 60);
            Assert.True((await client.GetAsync($"http://{door.LocalEndpoint}/")).IsSuccessStatusCode);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    [Fact]
    public async Task An_answer_without_end_is_a_failed_request_and_not_kept()
    {
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        var answering = Task.Run(async () =>
        {
            using var client = await door.AcceptTcpClientAsync();
            var stream = client.GetStream();
            long sent = 0;
            try
            {
                await stream.WriteAsync("HTTP/1.1 200 OK\r\n\r\n"u8.ToArray());
                for (var dots = new byte[1 << 16]; ; sent += dots.Length) await stream.WriteAsync(dots);
            }
            catch (IOException)
            {
                return sent;
            }
        });
        Assert.Null(await HttpRequest.Get($"http://{door.LocalEndpoint}/"));
        Assert.InRange(await answering, 1, 64 << 20);
    }
}

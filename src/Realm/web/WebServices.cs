using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Realm;

/// <summary>
/// What clients ask before they have a connection to the game: versions and resources, accounts, servers. Each answer
/// is an object of JSON, written down beside the method that gives it. They all run between the world's steps, see
/// <see cref="Server.Ask"/>.
/// </summary>
sealed class WebServices : IDisposable
{
    /// <summary>That takes some seconds, and a client gives up after fifteen.</summary>
    const int MostRegistering = 100;
    const int MostConnections = 1000;

    readonly WebApplication application;
    /// <summary>Apart, so that a stranger who keeps registering keeps no player out.</summary>
    readonly HashQueue loggingIn, registering = new(MostRegistering);

    WebServices(WebApplication application, Server server)
    {
        this.application = application;
        // One thread would have to hash for a minute if somebody guessed at the passwords of all players.
        loggingIn = new(Math.Max(server.Options.MostPlayers, 1), threads: Math.Max(Environment.ProcessorCount / 2, 1));
        VersionServices.Map(application, server);
        AccountServices.Map(application, server, loggingIn);
        new MemberServices(server, registering).Map(application);
        ServerServices.Map(application, server);
        FeedbackService.Map(application, server);
        PaymentServices.Map(application, server);
        application.Start();
        string address = application.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        Port = new Uri(address).Port;
    }

    public int Port { get; }

    public static WebServices Open(Server server)
    {
        // Empty: neither the machine's settings nor files beside the program may change what it does.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Limits.MaxRequestBodySize = Form.LargestBody;
            kestrel.Listen(server.Host, server.WebPort, port => port.Use(LimitConnections()));
        });
        builder.Services.AddRoutingCore().AddSingleton<IHostLifetime, ProgramLifetime>();
        return new(builder.Build(), server);
    }

    /// <summary>Each costs a file handle, and an idle one lasts for minutes: if there are too many, the oldest makes room.</summary>
    static Func<ConnectionDelegate, ConnectionDelegate> LimitConnections()
    {
        var oldestFirst = new List<ConnectionContext>();
        return next => async connection =>
        {
            lock (oldestFirst)
            {
                if (oldestFirst.Count == MostConnections)
                {
                    oldestFirst[0].Abort();
                    oldestFirst.RemoveAt(0);
                }
                oldestFirst.Add(connection);
            }
            try
            {
                await next(connection);
            }
            finally
            {
                lock (oldestFirst) oldestFirst.Remove(connection);
            }
        };
    }

    public void Dispose()
    {
        ((IDisposable)application).Dispose();
        loggingIn.Dispose();
        registering.Dispose();
    }

    /// <summary>The program ends when the program wants to, not when its web services are told so.</summary>
    sealed class ProgramLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}

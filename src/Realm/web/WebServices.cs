using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Realm;

/// <summary>
/// The web services that clients use before they connect to the game: versions and resources, accounts, servers. Each answer is a JSON object, which
/// is described beside the method that gives it. The services read and change the world between its steps: see <see cref="Server.Ask"/>.
/// </summary>
sealed class WebServices : IDisposable
{
    /// <summary>How many passwords of new accounts may wait for their hash. This many take some seconds, and a client gives up after
    /// fifteen.</summary>
    const int MostRegistering = 100;
    const int MostConnections = 1000;

    readonly WebApplication application;
    /// <summary>Log-ins and registrations have separate queues, so that nobody can keep players out by registering again and again.</summary>
    readonly HashQueue loggingIn, registering = new(MostRegistering);

    WebServices(WebApplication application, Server server)
    {
        this.application = application;
        // Log-ins have several threads. If somebody tried passwords for all players at once, a single thread would be busy for a minute.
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
        // The builder starts without any defaults, so that neither the machine's settings nor files beside the program can change what the services
        // do.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Limits.MaxRequestBodySize = Form.LargestBody;
            kestrel.Listen(server.Host, server.WebPort, port => port.Use(LimitConnections()));
        });
        builder.Services.AddRoutingCore().AddSingleton<IHostLifetime, ProgramLifetime>();
        return new(builder.Build(), server);
    }

    /// <summary>Limits the number of open connections. Each costs a file handle, and an idle one lasts for minutes. If there are too many, the oldest
    /// is closed.</summary>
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

    /// <summary>Replaces the default lifetime, which would end the program on a signal. The program itself decides when it ends.</summary>
    sealed class ProgramLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}

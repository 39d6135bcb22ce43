namespace RealmTests;

/// <summary>A player with 100 gold and a bag of three places, of which the first holds five pills.</summary>
sealed class Customer : IDisposable
{
    public const uint Pill = 11, Sword = 12, Ore = 13;

    readonly Content content = new(("Item.xml", """
        <RECORDS><Row ID="11" ItemType="2" OverlapNum="10"/><Row ID="12" ItemType="1"/><Row ID="13" ItemType="5" OverlapNum="10"/></RECORDS>
        """));

    public Customer()
    {
        Server = new(new() { Content = content.Folder, Log = Assert.Fail });
        Client = Visitor.Enter(Server, 1, "mei");
        Role = Server.Players[1].Role;
        (Role.Bag.Size, Role.Bag.Stacks) = (3, new() { [1] = new(Pill, 5) });
        Me.Give(Money.Gold(100));
        Client.Read();
    }

    public Server Server { get; }
    public Visitor Client { get; }
    public Role Role { get; }
    public Player Me => Server.Players[1];

    /// <summary>Sends a request, and gives the last result that the realm answers to it; null if there is none.</summary>
    public Result? Ask(FrameWriter request)
    {
        Client.Send(request);
        return Client.Read().Where(message => message.Id == eG2CType.G2C_ErrorMssage)
            .Select(message => (Result?)BitConverter.ToInt32(message.Body, 4)).LastOrDefault();
    }

    public void Dispose()
    {
        Server.Dispose();
        content.Dispose();
    }
}

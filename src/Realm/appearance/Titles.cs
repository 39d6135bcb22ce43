namespace Realm;

/// <param name="Until">Unix time; 0 for good.</param>
/// <param name="Naming">The master, pupil or spouse whom the title names. A master holds his title once for each pupil.</param>
sealed record HeldTitle(byte Id, uint Until, string Naming);

[Saved("titles")]
sealed class TitleState
{
    public List<HeldTitle> Held { get; set; } = [];
    /// <summary>The title that was won last, and the one before it.</summary>
    public byte Newest { get; set; }
    public byte SecondNewest { get; set; }
}

/// <summary>A row without a level, a kill or a deed is granted by the code of its feature.</summary>
/// <param name="Kill">The kind of monster that must be killed for the title.</param>
/// <param name="DeedId">What the deed must have been done with, by its id; 0 for anything.</param>
[Table("fruition")]
sealed record TitleRow(
    int Id, [Column("attr1")] int[] Attributes = null!, int Level = 0, int Kill = 0, Deed Deed = 0, int DeedId = 0, int Times = 1);

/// <summary>Gives and takes titles for all features, also those of offline roles. Every held title adds its attributes; one is worn.</summary>
static class Titles
{
    const int CheckSeconds = 5;
    const Result NotHeld = (Result)(-99992660);

    public static bool HasTitle(this Role role, int id) => role.State<TitleState>().Held.Exists(title => title.Id == id);

    /// <summary>A title that the role holds already only gets the new end. A title that the table lacks is not granted.</summary>
    /// <param name="seconds">How long the role holds the title; 0 for good.</param>
    public static void GrantTitle(this Server server, Role role, int id, uint seconds = 0, string naming = "")
    {
        if (server.Row<TitleRow>(id) is null) return;
        var state = role.State<TitleState>();
        bool renewed = state.Held.RemoveAll(title => title.Id == id && title.Naming == naming) > 0;
        state.Held.Add(new((byte)id, seconds == 0 ? 0 : server.UnixTime + seconds, naming));
        if (renewed) return;
        if (state.Newest != id) (state.SecondNewest, state.Newest) = (state.Newest, (byte)id);
        server.Roles.PlayerOf(role.Id)?.Send(id is NamingTitles.OfMaster or NamingTitles.OfApprentice
            ? TitleMessages.GainedByMentoring((byte)id, naming) : TitleMessages.Gained((byte)id, seconds));
        UpdateAttributes(server, role);
    }

    /// <param name="naming">The name in the title to be taken away; null for every name.</param>
    public static void RevokeTitle(this Server server, Role role, int id, string? naming = null)
    {
        if (Remove(server, role, title => title.Id == id && (naming is null || title.Naming == naming)))
            server.Roles.PlayerOf(role.Id)?.Send(TitleMessages.All(role));
    }

    /// <summary>Makes the role hold the title once for each of these other roles, by the names that they have now.</summary>
    public static void NameInTitle(this Server server, Role role, int id, IEnumerable<Role> named)
    {
        string[] wanted = [.. named.Select(one => one.Name)];
        string[] held = [.. role.State<TitleState>().Held.Where(title => title.Id == id).Select(title => title.Naming)];
        bool losesWorn = role.Looks.Title == id && !wanted.Contains(role.Looks.MasterName);
        foreach (string name in held.Except(wanted)) server.RevokeTitle(role, id, name);
        foreach (string name in wanted.Except(held)) server.GrantTitle(role, id, naming: name);
        // The person whom the worn title names may have been renamed. The role then wears the title with the new name.
        if (losesWorn && wanted.Except(held).FirstOrDefault() is { } renamed) server.WearTitle(role, id, renamed);
    }

    /// <summary>Gives the title to exactly these roles, and takes it from all others.</summary>
    public static void HandTitleTo(this Server server, int id, IReadOnlyCollection<Role> holders)
    {
        foreach (var role in server.Roles.All.Except(holders).Where(role => role.HasTitle(id)).ToList())
        {
            server.Roles.PlayerOf(role.Id)?.Send(TitleMessages.Expired((byte)id));
            server.RevokeTitle(role, id);
        }
        foreach (var role in holders) server.GrantTitle(role, id);
    }

    /// <param name="id">The title to wear; 0 takes the title off.</param>
    public static void WearTitle(this Server server, Role role, int id, string naming = "")
    {
        (role.Looks.Title, role.Looks.MasterName) = ((byte)id, naming);
        server.Roles.PlayerOf(role.Id)?.SendToSelfAndWatchers(() => TitleMessages.Worn(role));
    }

    [OnEnter]
    public static void Tell(Player player)
    {
        player.Send(TitleMessages.All(player.Role));
        Expire(player);
        player.Every(CheckSeconds, () => Expire(player));
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        foreach (var title in role.State<TitleState>().Held.DistinctBy(title => title.Id))
            sum.AddPairs(server.Row<TitleRow>(title.Id)?.Attributes ?? []);
    }

    [Answers(eC2GType.C2G_GCSetChenghaoReq)]
    public static Result Wear(Player player, ref FrameReader r) => Wear(player, r.U8(), "");

    [Answers(eC2GType.C2G_MAskSetMasterTitle)]
    public static Result WearNaming(Player player, ref FrameReader r) => Wear(player, r.U8(), r.Text(Role.NameLength));

    /// <summary>The client cannot choose the name in its title freely: only a name with which the title was granted is shown.</summary>
    static Result Wear(Player player, byte id, string naming)
    {
        var held = player.Role.State<TitleState>().Held.FindAll(title => title.Id == id);
        var chosen = held.Find(title => title.Naming == naming) ?? held.FirstOrDefault();
        if (id != 0 && chosen is null) return NotHeld;
        player.Server.WearTitle(player.Role, id, chosen?.Naming ?? "");
        return Result.Answered;
    }

    static void Expire(Player player)
    {
        var ended = player.Role.State<TitleState>().Held.FindAll(title => title.Until != 0 && title.Until <= player.Server.UnixTime);
        foreach (var title in ended) player.Send(TitleMessages.Expired(title.Id));
        Remove(player.Server, player.Role, ended.Contains);
    }

    static bool Remove(Server server, Role role, Predicate<HeldTitle> which)
    {
        var (held, looks) = (role.State<TitleState>().Held, role.Looks);
        if (held.RemoveAll(which) == 0) return false;
        if (looks.Title != 0 && !held.Exists(title => title.Id == looks.Title && title.Naming == looks.MasterName)) server.WearTitle(role, 0);
        UpdateAttributes(server, role);
        return true;
    }

    static void UpdateAttributes(Server server, Role role)
    {
        if (server.Roles.PlayerOf(role.Id) is { } player) player.UpdateAttributes();
        else role.RecomputeAttributes(server);
    }
}

static class TitleMessages
{
    const int BytesOfTitles = 32;

    public static FrameWriter Gained(byte id, uint seconds) => new FrameWriter(eG2CType.G2C_NotifyNewChenghaoList).U8(1).U8(id).U32(seconds);
    public static FrameWriter Expired(byte id) => new FrameWriter(eG2CType.G2C_NotifyChenghaoOverTime).U8(id);

    public static FrameWriter GainedByMentoring(byte id, string naming) =>
        new FrameWriter(eG2CType.G2C_NotifyShiTuTitleAddList).U8(1).U8(id).U32(0).Text(naming, Role.NameLength);

    public static FrameWriter Worn(Role role) =>
        new FrameWriter(eG2CType.G2C_NotifyRoleChangeChenghao).U32(role.Id).U8(role.Looks.Title).Text(role.Looks.MasterName, Role.NameLength);

    public static FrameWriter All(Role role)
    {
        var state = role.State<TitleState>();
        byte[] bits = new byte[BytesOfTitles];
        foreach (var title in state.Held) bits[title.Id / 8] |= (byte)(0x80 >> title.Id % 8);
        return new FrameWriter(eG2CType.G2C_NotifyAllChenghao)
            .U8(state.Newest).U8(state.SecondNewest).Bytes(bits).U8(role.Looks.Title).Text(role.Looks.MasterName, Role.NameLength);
    }
}

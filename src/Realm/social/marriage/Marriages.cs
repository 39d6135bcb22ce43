namespace Realm;

/// <summary>What is saved about a role's marriage. The spouse himself is noted in <see cref="Looks.Spouse"/>.</summary>
[Saved("marriage")]
sealed class MarriageState
{
    /// <summary>The role with whom a proposal was last agreed. The two are betrothed only while that role names this one too.</summary>
    public uint Betrothed { get; set; }
    /// <summary>The Unix time of the wedding.</summary>
    public uint Since { get; set; }
    /// <summary>All the love that the couple has earned in this marriage. Both spouses have the same number.</summary>
    public int Affection { get; set; }
}

[Table("marrymeCfg")]
sealed record MarriageSettingRow(int[] Value);

/// <summary>What a marriage requires and what it costs.</summary>
sealed class MarriageTerms(Server server)
{
    public int PartnerLevel => Row(1)[0];
    public int Friendship => Row(2)[0];
    public Goods Gift => new((uint)Row(3)[0]);
    public Goods WeddingFee => Price(Row(4));
    public Goods DivorceFee => Price(Row(5));

    int[] Row(int id) => server.Row<MarriageSettingRow>(id)?.Value ?? throw new InvalidDataException($"marrymeCfg has no row {id}.");
    static Goods Price(int[] pair) => Money.Of((eGoldType)pair[0], pair[1]);
}

/// <summary>Who is married to whom, and their affection.</summary>
static class Marriages
{
    public const Result NotTogether = (Result)(-99992230), NotMarried = (Result)(-99992231);
    /// <summary>How near partners must stand to each other, in cells. The client allows less, but it sees the partner a few steps late.</summary>
    const int NearCells = MarriageRules.Nearby + 5;

    public static Role? SpouseOf(this Server server, Role role) => role.Looks.Spouse == 0 ? null : server.Roles.Find(role.Looks.Spouse);

    extension(Player player)
    {
        /// <summary>The other member of the player's team of two, if he stands near; otherwise null.</summary>
        public Player? PartnerBeside => player.Team is { Seats.Count: 2 }
            ? player.MatesNearby.FirstOrDefault(mate => mate != player && MapInstance.Distance(player, mate) <= NearCells)
            : null;

        public Player? SpouseBeside => player.PartnerBeside is { } partner && partner.Role.Id == player.Role.Looks.Spouse ? partner : null;
    }

    public static void Join(Server server, Role one, Role other)
    {
        SetSpouse(server, one, other);
        SetSpouse(server, other, one);
    }

    public static void Part(Server server, Role role)
    {
        if (server.SpouseOf(role) is { } spouse) SetSpouse(server, spouse, null);
        SetSpouse(server, role, null);
    }

    [OnEnter]
    public static void Tell(Player player)
    {
        if (player.Resident is not null) return;
        player.Send(MarriageMessages.Spouse(player.Server, player.Role));
        player.Send(MarriageMessages.Affection(player.Role));
        RenewTitle(player.Server, player.Role);
    }

    [OnGain]
    public static void CountLove(Player player, Goods goods)
    {
        if (goods.Item != Money.Of(eGoldType.lovenum, 1).Item || player.Server.SpouseOf(player.Role) is not { } spouse) return;
        int affection = int.CreateSaturating((long)player.Role.State<MarriageState>().Affection + goods.Count);
        foreach (var role in (Role[])[player.Role, spouse])
        {
            role.State<MarriageState>().Affection = affection;
            player.Server.Roles.PlayerOf(role.Id)?.Send(MarriageMessages.Affection(role));
        }
    }

    [OnRoleDeleted]
    public static void Forget(Server server, Role role)
    {
        if (server.SpouseOf(role) is not { } spouse) return;
        SetSpouse(server, spouse, null);
        server.SendMail(spouse, "红线已断", $"{role.Name}已离开江湖，你们的红线就此解开。前路漫漫，各自珍重。");
    }

    static void SetSpouse(Server server, Role role, Role? spouse)
    {
        var state = role.State<MarriageState>();
        (role.Looks.Spouse, state.Betrothed, state.Affection, state.Since) = (spouse?.Id ?? 0, 0, 0, spouse is null ? 0 : server.UnixTime);
        RenewTitle(server, role);
        if (server.Roles.PlayerOf(role.Id) is not { } player) return;
        Tell(player);
        player.Instance?.Tell(player, () => ScriptMessages.Of(ScriptType.TellMarriageOfOther, role.Id, role.Looks.Marriage));
        if (player.Tasks.OfLine(TaskType.TaskType_Merry) is { } task) player.Tasks.Drop(task);
    }

    static void RenewTitle(Server server, Role role) =>
        server.NameInTitle(role, role.Sex == 1 ? NamingTitles.OfHusband : NamingTitles.OfWife, server.SpouseOf(role) is { } spouse ? [spouse] : []);
}

static class MarriageMessages
{
    /// <summary>The length of a spouse's data in the message, in bytes.</summary>
    const int RecordBytes = 46;

    public static FrameWriter Spouse(Server server, Role role)
    {
        var w = new FrameWriter(eG2CType.GS_GSSNotifyMarryData);
        if (server.SpouseOf(role) is not { } spouse) return w.Zeros(RecordBytes);
        return w.Text(spouse.Name, Role.NameLength).U32(spouse.Id).U16((ushort)spouse.Level).U32(server.PowerOf(spouse))
            .U8((byte)spouse.Career).U8(spouse.Sex).Bool(server.Roles.PlayerOf(spouse.Id) is not null)
            .U32(spouse.Looks.PortraitFrame).U32(spouse.Looks.Portrait).U32(role.State<MarriageState>().Since).U8(1);
    }

    public static FrameWriter Affection(Role role) =>
        new FrameWriter(eG2CType.GSNotifyMarryExpLove).U16(ushort.CreateSaturating(role.State<MarriageState>().Affection));

    /// <summary>Asks a player about a proposal or a divorce.</summary>
    public static FrameWriter Question(eG2CType kind, Role from) => new FrameWriter(kind).U32(from.Id).Text(from.Name, Role.NameLength);

    public static FrameWriter ProposalAnswered(Role from, Role to, bool agreed) => new FrameWriter(eG2CType.C2G_GSSNotifyCoertshipResult)
        .U32(from.Id).U32(to.Id).Text(from.Name, Role.NameLength).Text(to.Name, Role.NameLength).Bool(agreed);

    public static FrameWriter DivorceAnswered(Role from, Role to, bool agreed) =>
        new FrameWriter(eG2CType.C2G_GSSNotifyDivorceResult).Text(from.Name, Role.NameLength).Text(to.Name, Role.NameLength).Bool(agreed);
}

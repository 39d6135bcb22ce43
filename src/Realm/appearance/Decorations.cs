/*
 * Keeps until when a role may wear each decoration, and which one of each kind it wears.
 * Activating an item only moves the end time in the saved state; wearing is a separate request,
 * which checks that time and writes the id into the role's looks. A timer started on entering
 * compares the looks with the end times and puts 0, the plain one, in place of what has expired.
 */
namespace Realm;

enum DecorationKind { Bubble = 1, Frame, Portrait }

[Table("zhuangban")]
sealed record DecorationRow(uint Id, [Column("Type")] DecorationKind Kind);

[Saved("decorations")]
sealed class DecorationState
{
    /// <summary>For each decoration that the role has ever activated, the Unix time at which it ends.</summary>
    public Dictionary<uint, long> Until { get; set; } = [];
}

/// <summary>Chat bubbles, portrait frames and portraits. A role wears one of each kind, or the plain one.</summary>
static class Decorations
{
    [OnEnter]
    public static void Enter(Player player)
    {
        Tell(player);
        player.Every(Terms.CheckSeconds, () => TakeOffExpired(player));
    }

    [OwnedOnce]
    public static Result? Judge(Server server, Role role, Item item) => item.Type == eItemType.eZhuangBan
        ? Terms.WhyUseless(role, item.Id, role.State<DecorationState>().Until.GetValueOrDefault((uint)item.Param1)) : null;

    [FurnishesResidents]
    public static void DecorateResident(Server server, Role role, Random dice)
    {
        var owned = role.State<DecorationState>().Until;
        // Only residents whose id divides by three and who own nothing yet get a decoration, so
        // one already furnished is left alone.
        if (role.Id % 3 != 0 || owned.Count > 0) return;
        var suitable = server.Rows<DecorationRow>().Where(row => Terms.Suits(role, row.Id)).ToList();
        if (suitable.Count == 0) return;
        var chosen = suitable[dice.Next(suitable.Count)];
        owned[chosen.Id] = Terms.ForGood;
        PutOn(role.Looks, chosen.Kind, chosen.Id);
    }

    [Answers(eC2GType.c2s_907_GCReqZhuangBanActivate)]
    public static Result Activate(Player player, ref FrameReader r)
    {
        if (Item.Of(player.Server, r.U32()) is not { Type: eItemType.eZhuangBan } item) return Result.Invalid;
        if (player.Server.Row<DecorationRow>(item.Param1) is not { } decoration) return Result.Invalid;
        var owned = player.Role.State<DecorationState>().Until;
        long until = owned.GetValueOrDefault(decoration.Id);
        // Extend moves the end time in this local copy, which is stored only on Done, so a refusal
        // leaves the state as it was.
        if (Terms.Extend(player, item.Id, ref until) is not Result.Done and var refusal) return refusal;
        owned[decoration.Id] = until;
        Tell(player);
        return Result.Answered;
    }

    [Answers(eC2GType.c2s_908_GCReqZhuangBanUse)]
    public static Result Use(Player player, ref FrameReader r)
    {
        var (kind, id) = ((DecorationKind)r.U32(), r.U32());
        // Id 0 takes off the decoration of this kind. The kind must be defined, because PutOn
        // treats any value but Bubble and Frame as a portrait.
        if (!Enum.IsDefined(kind) || id != 0 && player.Server.Row<DecorationRow>(id)?.Kind != kind) return Result.Invalid;
        if (id != 0 && !IsActive(player, id)) return Terms.NotActive;
        Wear(player, kind, id);
        return Result.Answered;
    }

    static bool IsActive(Player player, uint id) => Terms.Runs(player.Server, player.Role.State<DecorationState>().Until.GetValueOrDefault(id));

    static void Tell(Player player)
    {
        // Sends each end as Unix time, past ones too. An end beyond the range of int becomes
        // 2147483647 instead of wrapping.
        var owned = player.Role.State<DecorationState>().Until;
        player.Send(new FrameWriter(eG2CType.s2c_914_GSZhuangBanInfo)
            .I32(owned.Count).All(owned, (w, one) => w.U32(one.Key).I32(int.CreateSaturating(one.Value))));
    }

    /// <summary>
    /// Clears the worn id but keeps the entry in the state. A slot whose id has no row is left as
    /// it is.
    /// </summary>
    static void TakeOffExpired(Player player)
    {
        var looks = player.Role.Looks;
        foreach (uint worn in (uint[])[looks.ChatBubble, looks.PortraitFrame, looks.Portrait])
            if (player.Server.Row<DecorationRow>(worn) is { } row && !IsActive(player, worn)) Wear(player, row.Kind, 0);
    }

    static void Wear(Player player, DecorationKind kind, uint id)
    {
        PutOn(player.Role.Looks, kind, id);
        player.SendToSelfAndWatchers(() => new FrameWriter(eG2CType.s2c_915_GSZhuangBanUseChange).U32(player.Role.Id).U32((uint)kind).U32(id));
    }

    static void PutOn(Looks looks, DecorationKind kind, uint id)
    {
        if (kind == DecorationKind.Bubble) looks.ChatBubble = id;
        else if (kind == DecorationKind.Frame) looks.PortraitFrame = id;
        else looks.Portrait = id;
    }
}

/*
 * Lets a role own clothes and hair styles for a time, wear one of each and dye them. The wardrobe
 * records end times and colours, while the role's looks hold a copy of the worn id and its colour;
 * so a change goes into the wardrobe first, and PutOn then copies it. Owned pieces give attributes
 * without being worn, which is why activation and expiry update the attributes and dressing does
 * not. A timer started on entering finds expired pieces, takes them off and tells the player.
 */
namespace Realm;

[Table("Equipment")]
sealed record FashionRow(
    uint Id, eEquipPart Part = 0, [Column("StateValue")] int[] Attributes = null!, [Column("fashion_coloration")] int Dyeable = 0)
{
    public bool IsHair => Part == eEquipPart.EquipPart_Hair;
    public bool IsFashion => IsHair || Part == eEquipPart.EquipPart_Fashion;
}

/// <param name="Type">1 for clothes, 2 for hair.</param>
[Table("fashioncolor")]
sealed record DyeRow(int Type, [Column("color")] int[] Channels, [Column("costitem1")] Goods[] Cost = null!)
{
    public bool ForHair => Type == 2;
    /// <summary>
    /// Packs the channels into 16 bits each from the top and leaves the lowest 16 bits zero: 255,
    /// 128 and 0 give 0x00FF008000000000. The second and third must stay below 65536, or they run
    /// into the bits of the channel before.
    /// </summary>
    public ulong Colour => (ulong)Channels[0] << 48 | (ulong)Channels[1] << 32 | (ulong)Channels[2] << 16;
}

/// <param name="Until">Unix time; 0 once the owner has been told that the fashion has expired.</param>
sealed record OwnedFashion(long Until, ulong Colour);

[Saved("fashions")]
sealed class Wardrobe
{
    /// <summary>
    /// The key is the id of the fashion, not of the item. An expired entry stays, so a renewed
    /// fashion still has its colour.
    /// </summary>
    public Dictionary<uint, OwnedFashion> Owned { get; set; } = [];
}

/// <summary>Clothes and hair styles. All that have not expired add their attributes, worn or not.</summary>
static class Fashions
{
    const int ResidentsLevel = 20;

    /// <summary>The id of an item differs from that of its fashion only in the tens digit, which stands for how long it lasts.</summary>
    static uint FashionOf(uint item) => item / 100 * 100 + 10 + item % 10;

    [OnEnter]
    public static void Tell(Player player)
    {
        foreach (var (id, owned) in player.Role.State<Wardrobe>().Owned)
            if (player.Server.Row<FashionRow>(id) is { } fashion) player.Send(FashionMessages.State(player.Server, fashion, owned));
        player.Every(Terms.CheckSeconds, () => Expire(player));
    }

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        foreach (var (id, owned) in role.State<Wardrobe>().Owned)
            if (Terms.Runs(server, owned.Until)) sum.AddPairs(server.Row<FashionRow>(id)?.Attributes ?? []);
    }

    [OwnedOnce]
    public static Result? Judge(Server server, Role role, Item item) => item.Type == eItemType.eFashionCloth
        ? Terms.WhyUseless(role, item.Id, role.State<Wardrobe>().Owned.GetValueOrDefault(FashionOf(item.Id))?.Until ?? 0) : null;

    [FurnishesResidents]
    public static void DressResident(Server server, Role role, Random dice)
    {
        var wardrobe = role.State<Wardrobe>().Owned;
        if (role.Level < ResidentsLevel || wardrobe.Count > 0 || role.Id % 4 != 0) return;
        // Ordering by id makes the choice depend on the dice, not on the order in which the table
        // yields its rows.
        var suitable = server.Rows<FashionRow>().Where(row => row.IsFashion && Terms.Suits(role, row.Id)).OrderBy(row => row.Id).ToList();
        if (suitable.Count == 0) return;
        // The ids of the two pieces of a set share the first four digits.
        uint set = suitable[dice.Next(suitable.Count)].Id / 10000;
        foreach (var piece in suitable.Where(row => row.Id / 10000 == set))
        {
            wardrobe[piece.Id] = new(Terms.ForGood, 0);
            PutOn(role, piece.IsHair, piece.Id);
        }
    }

    [Answers(eC2GType.G2C_GCActiveFashionReq)]
    public static Result ActivateCloth(Player player, ref FrameReader r) => Activate(player, r.U32(), r.U32(), hair: false);

    [Answers(eC2GType.C2G_GCAskActiveHairReq)]
    public static Result ActivateHair(Player player, ref FrameReader r) => Activate(player, r.U32(), r.U32(), hair: true);

    [Answers(eC2GType.G2C_GCUnEquipFashionReq)]
    public static Result Dress(Player player, ref FrameReader r)
    {
        var (cloth, hairStyle, putOn) = (r.U32(), r.U32(), r.U8() == 1);
        var (role, id) = (player.Role, hairStyle != 0 ? hairStyle : cloth);
        if (player.Server.Row<FashionRow>(id) is not { IsFashion: true } fashion) return Result.Invalid;
        // Only putting on needs a running term; taking off works for an expired fashion too.
        if (putOn && !Terms.Runs(player.Server, role.State<Wardrobe>().Owned.GetValueOrDefault(id)?.Until ?? 0)) return Terms.NotActive;
        PutOn(role, fashion.IsHair, putOn ? id : 0);
        player.Send(FashionMessages.Worn(role, fashion.IsHair));
        ShowToOthers(player, fashion);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCRequestColoration)]
    public static Result Dye(Player player, ref FrameReader r)
    {
        // Both numbers are ids of dyes, not of fashions, and a nonzero second one selects the
        // hair. The dye goes to whatever is worn in that slot.
        var (forCloth, forHair) = (r.U32(), r.U32());
        var (role, hair) = (player.Role, forHair != 0);
        uint worn = hair ? role.Looks.FashionHair : role.Looks.Fashion;
        if (player.Server.Row<DyeRow>(hair ? forHair : forCloth) is not { } dye || dye.ForHair != hair) return Result.Invalid;
        if (role.State<Wardrobe>().Owned.GetValueOrDefault(worn) is not { } owned) return Terms.NotActive;
        // The colour that the piece already has is refused before Pay, so the player isn't charged
        // for a dye that changes nothing.
        if (player.Server.Row<FashionRow>(worn) is not { Dyeable: 1 } fashion || owned.Colour == dye.Colour) return Result.Invalid;
        if (player.Pay(dye.Cost) is { Refused: true } refusal) return refusal;
        // The changed copy must replace the entry before PutOn, which reads the colour from the
        // wardrobe.
        owned = role.State<Wardrobe>().Owned[worn] = owned with { Colour = dye.Colour };
        PutOn(role, hair, worn);
        player.Send(FashionMessages.State(player.Server, fashion, owned));
        player.Send(FashionMessages.Dyed(role));
        player.Instance?.Tell(player, () => FashionMessages.Colours(role));
        return Result.Answered;
    }

    static Result Activate(Player player, uint id, uint item, bool hair)
    {
        // The item must belong to the fashion that the client names: item 12345 activates fashion
        // 12315, as the tens digit becomes 1 and the rest stays.
        if (Item.Of(player.Server, item) is not { Type: eItemType.eFashionCloth } || FashionOf(item) != id) return Result.Invalid;
        if (player.Server.Row<FashionRow>(id) is not { IsFashion: true } fashion || fashion.IsHair != hair) return Result.Invalid;
        var wardrobe = player.Role.State<Wardrobe>().Owned;
        var (until, colour) = wardrobe.GetValueOrDefault(id) ?? new(0, 0);
        // The end starts from the stored one, or from 0 for a new fashion, and is stored only on
        // Done. The colour is carried over unchanged.
        if (Terms.Extend(player, item, ref until) is not Result.Done and var refusal) return refusal;
        wardrobe[id] = new(until, colour);
        player.Send(FashionMessages.State(player.Server, fashion, wardrobe[id]));
        player.UpdateAttributes();
        return Result.Answered;
    }

    /// <summary>
    /// Writes id and colour together, so that a piece never shows the colour of the one before it.
    /// Id 0 takes the piece off, and an id without an entry in the wardrobe gets colour 0.
    /// </summary>
    static void PutOn(Role role, bool hair, uint id)
    {
        ulong colour = role.State<Wardrobe>().Owned.GetValueOrDefault(id)?.Colour ?? 0;
        if (hair) (role.Looks.FashionHair, role.Looks.HairColour) = (id, colour);
        else (role.Looks.Fashion, role.Looks.FashionColour) = (id, colour);
    }

    /// <summary>
    /// Must run after PutOn, because it reads the looks as they are now.
    /// </summary>
    static void ShowToOthers(Player player, FashionRow changed)
    {
        player.ShowWorn(changed.Part);
        // While a fashion covers the coat, the clients of other players miss a change of the coat. So they are sent the coat when the fashion is
        // taken off.
        if (player.Role.Looks.Fashion == 0) player.ShowWorn(eEquipPart.eSuit);
    }

    static void Expire(Player player)
    {
        var (role, wardrobe) = (player.Role, player.Role.State<Wardrobe>().Owned);
        foreach (var (id, owned) in wardrobe.Where(one => one.Value.Until != 0 && !Terms.Runs(player.Server, one.Value.Until)).ToList())
        {
            // The 0 keeps the next check from finding this entry again. It is set before the row
            // is looked up, so that a fashion without a row is also handled only once.
            wardrobe[id] = owned with { Until = 0 };
            if (player.Server.Row<FashionRow>(id) is not { } fashion) continue;
            if (id == role.Looks.Fashion || id == role.Looks.FashionHair)
            {
                PutOn(role, fashion.IsHair, 0);
                ShowToOthers(player, fashion);
            }
            // Sent after PutOn, so that it names the clothes still worn, or 0 if they were what
            // expired.
            player.Send(FashionMessages.Cloth(role));
            player.Send(FashionMessages.State(player.Server, fashion, owned, offerRenewal: true));
            player.UpdateAttributes();
        }
    }
}

static class FashionMessages
{
    /// <summary>
    /// The client gets the seconds left, not the end itself: an end 90 seconds ahead is sent as 90
    /// and a past one as 0. ForGood is tested first and sent as it is, since the subtraction would
    /// turn it into an ordinary number of seconds.
    /// </summary>
    public static FrameWriter State(Server server, FashionRow fashion, OwnedFashion owned, bool offerRenewal = false) =>
        new FrameWriter(fashion.IsHair ? eG2CType.G2C_NotifyUpadateHair : eG2CType.G2C_GSGSUpadateFashion).U32(fashion.Id)
            .I32(owned.Until == Terms.ForGood ? Terms.ForGood : int.CreateSaturating(Math.Max(0, owned.Until - server.UnixTime)))
            .U64(owned.Colour).Bool(!offerRenewal);

    /// <summary>Tells the player what he wears now. This is sent only as an answer to a request, because it opens the client's window of
    /// fashions.</summary>
    public static FrameWriter Worn(Role role, bool hair) => hair
        ? new FrameWriter(eG2CType.G2C_NotifyUpdateHairStatus).U32(role.Looks.FashionHair).U64(role.Looks.HairColour)
        : new FrameWriter(eG2CType.G2C_GSUpdaeFashionStatus).U32(role.Looks.Fashion).U64(role.Looks.FashionColour);

    public static FrameWriter Cloth(Role role) => new FrameWriter(eG2CType.G2C_GSNotifyRoleFashion).U32(role.Id).U32(role.Looks.Fashion);

    public static FrameWriter Colours(Role role) =>
        new FrameWriter(eG2CType.G2C_OtherRoleChangeFashionColor).U32(role.Id).U64(role.Looks.FashionColour).U64(role.Looks.HairColour);

    public static FrameWriter Dyed(Role role) =>
        new FrameWriter(eG2CType.G2C_NotifyColorationResult).I32(0).I32(0).U64(role.Looks.FashionColour).U64(role.Looks.HairColour);
}

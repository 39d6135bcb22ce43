/*
 * Serves the client's one request about the divine weapon and sends the weapon's state. Answer
 * checks what all wishes share, then hands over to the method for the wish, which checks its own
 * conditions before it takes payment and changes the saved DivineWeapon or, for an avatar, the
 * role's Looks. When that method returns a success or a lost strengthening, Answer unlocks
 * avatars, recalculates attributes and sends the new state, in that order. Tell also runs by
 * itself when a player enters.
 */
namespace Realm;

/// <summary>Composes and raises the divine weapon. The client does not check the costs, so all refusals come from here.</summary>
static class DivineWeaponRequests
{
    const int Materials = 1, Certain = 100;
    const Result Strengthened = (Result)ResultCodes.DivineWeaponStrengthened, NotStrengthened = (Result)ResultCodes.DivineWeaponNotStrengthened;
    const Result NotComposed = (Result)(-99990204), NeedsBreakthrough = (Result)(-99990205), ElementsTooLow = (Result)(-99990206);
    const Result AvatarLocked = (Result)(-99990207), NoWeapon = (Result)(-99990208);

    /// <summary>
    /// The client sends these as numbers, so their order is part of the protocol.
    /// </summary>
    enum Wish { Compose = 1, Strengthen, LevelUp, Refine, BreakThrough, UseAvatar }

    /// <summary>Sends the state of the divine weapon, even to a player without one, as his client still holds the weapon of the previous
    /// role.</summary>
    [OnEnter]
    public static void Tell(Player player)
    {
        var (weapon, looks) = (player.Role.State<DivineWeapon>(), player.Role.Looks);
        var w = new FrameWriter(eG2CType.s2c_GSNotifyShenbing).Bool(weapon.Composed).I32(weapon.Strengthening).I32(weapon.Level);
        foreach (int level in weapon.Elements) w.I32(level);
        // Packs the unlocked ids into one number, with bit n for avatar n: avatars 1 and 3 give 2
        // + 8 = 10. Ids must stay below 64, since the shift wraps there.
        ulong unlocked = weapon.Avatars.Aggregate(0UL, (bits, avatar) => bits | 1UL << avatar);
        player.Send(w.I32(weapon.Stage).U64(unlocked).U32(looks.DivineWeapon).U32(looks.Weapon));
    }

    [Answers(eC2GType.c2s_GCAskShenbing)]
    public static Result Answer(Player player, ref FrameReader r)
    {
        // The second byte depends on the wish: the luck flag for Strengthen, the element from 0
        // for Refine, the avatar for UseAvatar. The others ignore it.
        var (wish, detail) = ((Wish)r.U8(), r.U8());
        var weapon = player.Role.State<DivineWeapon>();
        if (player.Level < player.Server.Tables.LevelOfFunction(FunctionName.Shenbing)) return Result.LevelTooLow;
        if (!weapon.Composed && wish != Wish.Compose) return NotComposed;
        // Composing twice, an element beyond the array and an unknown wish all fall through to
        // Invalid, so Refine may index Elements unchecked.
        var result = wish switch
        {
            Wish.Compose when !weapon.Composed => Compose(player, weapon),
            Wish.Strengthen => Strengthen(player, weapon, lucky: detail != 0),
            Wish.LevelUp => LevelUp(player, weapon),
            Wish.Refine when detail < weapon.Elements.Length => Refine(player, weapon, detail),
            Wish.BreakThrough => BreakThrough(player, weapon),
            Wish.UseAvatar => UseAvatar(player, weapon, detail),
            _ => Result.Invalid,
        };
        // NotStrengthened passes too, because a lost attempt was paid for and may have lowered the
        // weapon.
        if (result is not (Result.Done or Strengthened or NotStrengthened)) return result;
        // Has to precede the next two calls: the attributes include those of unlocked avatars, and
        // Tell sends the unlocked ids.
        weapon.UnlockAvatars(player.Server, player.Role.Career);
        player.UpdateAttributes();
        Tell(player);
        if (wish != Wish.UseAvatar) player.Finish(Deed.Improvement, FunctionName.Shenbing);
        player.Send(ResultMessage.Of(eC2GType.c2s_GCAskShenbing, result));
        return Result.Answered;
    }

    static Result Compose(Player player, DivineWeapon weapon)
    {
        var payment = player.Pay(player.Server.Row<DivineListRow>(Materials)!.Value.Chunk(2).Select(pair => new Goods((uint)pair[0], pair[1])));
        weapon.Composed = payment.Done;
        return payment;
    }

    static Result LevelUp(Player player, DivineWeapon weapon)
    {
        // Row n holds the cost of reaching level n, so a missing next row marks the maximum.
        if (player.Server.Row<DivineLevelRow>(weapon.Level + 1) is not { } next) return Result.AtMaximum;
        var payment = player.Pay(Money.Experience(next.NeedExp), Money.Gold(next.NeedGold));
        if (payment.Done) weapon.Level++;
        return payment;
    }

    /// <summary>A step that cannot fail takes no luck stone, although the client may still have it ticked.</summary>
    static Result Strengthen(Player player, DivineWeapon weapon, bool lucky)
    {
        if (player.Server.Row<DivineStrengthRow>(weapon.Strengthening + 1) is not { } next) return Result.AtMaximum;
        var stones = lucky && next.Weight < Certain ? new Goods(next.LuckyStone, next.StoneNum) : null;
        // With Weight 60 and StoneWeight 15, stones raise the chance from 0.6 to 0.75.
        double chance = (next.Weight + (stones is null ? 0 : next.StoneWeight)) / (double)Certain;
        var attempt = player.Attempt([next.NeedItem, Money.Gold(next.NeedGold)], chance, stones);
        if (attempt.Refused) return attempt;
        // The drop stops at 0: a failure at level 1 with a DropGrade of 2 leaves 0, not -1.
        weapon.Strengthening = attempt.Succeeded ? weapon.Strengthening + 1 : Math.Max(0, weapon.Strengthening - next.DropGrade);
        return attempt.Succeeded ? Strengthened : NotStrengthened;
    }

    static Result Refine(Player player, DivineWeapon weapon, int element)
    {
        if (DivineElementRow.Of(player.Server, element, weapon.Elements[element] + 1) is not { } next) return Result.AtMaximum;
        if (next.Stage > weapon.Stage) return NeedsBreakthrough;
        var payment = player.Pay(next.NeedItem, Money.Gold(next.NeedGold));
        if (payment.Done) weapon.Elements[element]++;
        return payment;
    }

    static Result BreakThrough(Player player, DivineWeapon weapon)
    {
        if (player.Server.Row<DivineStageRow>(weapon.Stage + 1) is not { } next) return Result.AtMaximum;
        // The weakest element decides: 10, 10, 9, 10, 10 does not meet an ElementLevel of 10.
        if (weapon.Elements.Min() < next.ElementLevel) return ElementsTooLow;
        var payment = player.Pay(next.NeedItem, Money.Gold(next.NeedGold));
        if (payment.Done) weapon.Stage++;
        return payment;
    }

    /// <param name="avatar">The avatar to be shown; 0 shows the worn weapon again.</param>
    static Result UseAvatar(Player player, DivineWeapon weapon, byte avatar)
    {
        var looks = player.Role.Looks;
        // Avatar 0 skips both checks, so a role can go back to the worn look even with no weapon
        // on.
        if (avatar != 0 && !weapon.Avatars.Contains(avatar)) return AvatarLocked;
        if (avatar != 0 && looks.Weapon == 0) return NoWeapon;
        looks.DivineWeapon = avatar;
        player.SendToSelfAndWatchers(() => new FrameWriter(eG2CType.s2c_455).U32(player.Role.Id).U32(avatar).U32(looks.Weapon));
        return Result.Done;
    }
}

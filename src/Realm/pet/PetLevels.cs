/*
 * Turns kills and fed items into pet experience and levels, and lets the player spend or take back
 * a pet's points. Kills, fruit, forage and a level of the master lead to Gain, which adds the
 * experience, raises levels while CanRise allows it and tells the client. WhyItCannotGrow is the
 * shared gate: feeding asks it before the item is paid, and CanRise asks it again before each
 * level. Points are kept as totals in Spent, and both requests that change them end in TellPoints.
 */
namespace Realm;

/// <summary>The experience and levels of pets, and the points that they bring.</summary>
static class PetLevels
{
    /// <summary>The part of its master's experience for a monster that a pet earns while it is out.</summary>
    const double ShareOfKill = 0.5;

    [OnKill]
    public static void GainForKill(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } victor }) return;
        foreach (var (player, share) in victor.SharesIn(monster))
            if (player.Retinue.Pet is { IsOut: true, Owned: var pet } && WhyItCannotGrow(player, pet) is null)
                Gain(player, pet, (int)(FightGains.Experience(share, monster.Level, player.Level) * ShareOfKill));
    }

    /// <summary>Pets that had to wait for their master's level rise with the experience that they have saved. A pet that must evolve first stays
    /// behind, and the player is told so.</summary>
    [OnLevelUp]
    public static void CatchUp(Player player, int before)
    {
        if (player.Pets.OutPet is { } own && WhyItCannotGrow(player, own) == PetRefusal.MustEvolve) TellToEvolve(player);
        // A gain of 0 adds nothing but runs the loop in Gain, which turns saved experience into
        // levels.
        foreach (var pet in player.Pets.Pets.Where(pet => CanRise(player, pet))) Gain(player, pet, 0);
    }

    [Answers(eC2GType.C2G_GCAskAddPetExpByItem)]
    public static Result FeedFruit(Player player, ref FrameReader r)
    {
        var (pet, item) = (player.Pets.Find(r.U64()), Item.Of(player.Server, r.U32()));
        if (pet is null) return PetRefusal.NoSuchPet;
        if (item is not { Type: eItemType.eAddPetExp }) return Result.NoSuchItem;
        // Asked before Pay, so that a pet at its limit does not use up the fruit.
        if (WhyItCannotGrow(player, pet) is { } reason) return reason;
        if (player.Pay(new Goods(item.Id)) is { Refused: true } refusal) return refusal;
        player.Send(new FrameWriter(eG2CType.C2G_GSNotifyAddPetExpByItem).U64(pet.Id).U32(item.Id).I64(item.Param1));
        Gain(player, pet, item.Param1);
        return Result.Answered;
    }

    public static Result FeedForage(Player player, OwnedPet pet, ushort place)
    {
        if (player.ItemAt(place) is not { Type: eItemType.ePetForage } forage) return Result.NoSuchItem;
        if (WhyItCannotGrow(player, pet) is { } reason) return reason;
        if (player.Pay(Goods.At(place)) is { Refused: true } refusal) return refusal;
        Gain(player, pet, forage.Param1);
        player.Send(new FrameWriter(eG2CType.GS_GCNotifyPetLevelUP).U64(pet.Id).U8((byte)pet.Level).U32((uint)pet.Exp).I32(pet.FreePoints));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCAskAddPetPoint, Skips = 20)]
    public static Result SpendPoints(Player player, ref FrameReader r)
    {
        // The numbers are summed as long, because a sum of large U32 values could overflow an int.
        var (pet, added) = (player.Pets.Find(r.U64()), r.List(PetRules.PointKinds, static (ref r) => (long)r.U32()));
        if (pet is null) return PetRefusal.NoSuchPet;
        // A short list must be refused, since Zip below would cut Spent to its length.
        if (added.Count < PetRules.PointKinds || added.Sum() == 0 || added.Sum() > pet.FreePoints) return Result.Invalid;
        pet.Spent = [.. pet.Spent.Zip(added, (spent, more) => spent + (int)more)];
        return TellPoints(player, pet, reset: false);
    }

    public static Result ResetPoints(Player player, OwnedPet pet, ushort place)
    {
        if (player.ItemAt(place)?.Id != PetRules.ResetGrass) return Result.NoSuchItem;
        if (pet.Spent.Sum() == 0) return PetRefusal.NoPointsSpent;
        if (player.Pay(Goods.At(place)) is { Refused: true } refusal) return refusal;
        Array.Clear(pet.Spent);
        return TellPoints(player, pet, reset: true);
    }

    /// <summary>Gives a pet experience. What would lead beyond the highest level of its evolution is lost.</summary>
    public static void Gain(Player player, OwnedPet pet, int experience)
    {
        int before = pet.Level;
        pet.Exp += experience;
        // The need is looked up anew for each level. With needs of 100 and then 150, 260
        // experience gives two levels and leaves 10.
        while (CanRise(player, pet))
        {
            pet.Exp -= Needed(player, pet);
            pet.Level++;
        }
        bool isCapped = pet.Level >= pet.LevelCap(player.Server);
        // At the cap at most one level's need is kept: 260 becomes 100 if the need is 100. A pet
        // held back only by its master's level keeps everything for CatchUp.
        if (isCapped) pet.Exp = Math.Min(pet.Exp, Needed(player, pet));
        player.Send(new FrameWriter(eG2CType.G2C_GCNotifyUpatePetExp).U64(pet.Id).I64(pet.Exp));
        if (pet.Level == before) return;
        player.Send(PetMessages.Points(new FrameWriter(eG2CType.G2C_GCNotifyUpatePetLevel).U64(pet.Id).U8((byte)pet.Level), player.Server, pet));
        player.UpdatePet(pet);
        if (isCapped && pet.Evolutions < PetRules.MostEvolutions) TellToEvolve(player);
    }

    static void TellToEvolve(Player player) => player.Send(ScriptMessages.Notice("pet_level_jinhua_limit"));

    static Result TellPoints(Player player, OwnedPet pet, bool reset)
    {
        player.UpdatePet(pet);
        player.Send(PetMessages.Points(new FrameWriter(eG2CType.GS_GCNotifyPetExpUP).U64(pet.Id).Bool(!reset), player.Server, pet));
        return Result.Answered;
    }

    /// <summary>
    /// The master's level is tested first, so MustEvolve is given only when evolution is the nearer
    /// obstacle. A pet may reach the master's level plus LevelLead, but gains nothing from there
    /// on.
    /// </summary>
    static Result? WhyItCannotGrow(Player player, OwnedPet pet) =>
        pet.Level >= player.Level + PetRules.LevelLead ? PetRefusal.AheadOfMaster
        : pet.Level < pet.LevelCap(player.Server) ? null
        : pet.Evolutions < PetRules.MostEvolutions ? PetRefusal.MustEvolve
        : Result.AtMaximum;

    /// <summary>
    /// A need of 0 must stop the rise, or the loop in Gain would give levels for nothing until a
    /// limit.
    /// </summary>
    static bool CanRise(Player player, OwnedPet pet) => WhyItCannotGrow(player, pet) is null && Needed(player, pet) is > 0 and var need && pet.Exp >= need;

    /// <summary>
    /// The row depends on the master's career and the pet's level: career 2 and level 35 give row
    /// 20035. Without a row the need is 0.
    /// </summary>
    static int Needed(Player player, OwnedPet pet) => player.Server.Row<PetLevelRow>(player.Role.Career * 10000 + pet.Level)?.PetUpgradeExp ?? 0;
}

namespace Realm;

/// <summary>Every role gets its pet as soon as the game offers pets.</summary>
[Unbuilt]
static class PetRequests
{
    [OnEnter]
    public static void Tell(Player player)
    {
        Give(player);
        if (player.Retinue.Pet is not { } pet) return;
        player.Send(PetMessages.List(pet));
        if (!pet.IsOut || player.Server.Maps[player.Role.Place.Map] is not { } map) return;
        pet.StandBeside(map.Grid);
        pet.TellMaster(player);
    }

    [OnLevelUp]
    public static void OnMasterLevelUp(Player player, int before)
    {
        bool isNew = Give(player);
        if (player.Retinue.Pet is not { } pet) return;
        player.Send(isNew ? PetMessages.Gained(pet) : PetMessages.Level(pet));
        if (isNew) pet.Arrive();
        else if (pet.IsOut) player.Send(pet.Appearance());
    }

    /// <summary>Where it comes out the realm chooses itself.</summary>
    [Answers(eC2GType.C2G_GCRequestSetPetStatus)]
    public static Result Call(Player player, ref FrameReader r)
    {
        var pet = Named(player, r.U64());
        bool done = (PetStatus)r.U8() switch
        {
            PetStatus.Out => pet?.ComeOut() == true,
            PetStatus.Back => pet?.GoBack() == true,
            _ => false,
        };
        return done ? Result.Answered : Result.Invalid;
    }

    [Answers(eC2GType.C2G_GCRequestPetAskMove)]
    public static Result Move(Player player, ref FrameReader r)
    {
        var (key, x, _, z) = (r.U64(), r.I32(), r.I32(), r.I32());
        Named(player, key)?.SetOut(x, z);
        return Result.Answered;
    }

    [Answers(eC2GType.G2C_GCReportPetHurm)]
    public static Result Strike(Player player, ref FrameReader r) => Companion.Answer(player, player.Retinue.Pet, ref r);

    static Pet? Named(Player player, ulong key) => player.Retinue.Pet is { } pet && pet.Key == key ? pet : null;

    /// <summary>False if he has one already, or his level is too low.</summary>
    static bool Give(Player player)
    {
        if (player.Role.State<PetState>().Kind != 0 || Pet.KindsFor(player.Server.Tables, player.Level) is not [var first, ..]) return false;
        player.Role.State<PetState>().Kind = first;
        return true;
    }
}

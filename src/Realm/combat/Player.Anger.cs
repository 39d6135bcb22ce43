using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>What a fighter keeps when his link fails.</summary>
sealed class Temper
{
    public int Anger { get; set; }
    public BATTLE_MODE Mode { get; set; }
    /// <summary>What he has chosen himself. A match has a mode of its own.</summary>
    public BATTLE_MODE ChosenMode { get; set; }
    /// <summary>By their roles: when each has last attacked him, whether he has begun it, and whether that was a crime. Striking back counts
    /// from the attack that it answers.</summary>
    public Dictionary<uint, (double Time, bool Began, bool Crime)> Attackers { get; } = [];
}

// Anger builds up in fights; at its maximum the player can transform for a while.
sealed partial class Player
{
    double transformedUntil;

    Temper Temper => field ??= Lasting<Temper>();

    public int Anger { get => Temper.Anger; private set => Temper.Anger = value; }
    public bool IsTransformed { get; private set; }

    /// <summary>False if he can take none: he is dead, transformed, or as angry as can be.</summary>
    public bool AddAnger(int more)
    {
        if (!Alive || IsTransformed || Anger == FightGains.MostAnger) return false;
        SetAnger(Math.Min(Anger + more, FightGains.MostAnger));
        return true;
    }

    [Answers(eC2GType.C2G_GCBianShenReq)]
    public static Result Transform(Player player, ref FrameReader r)
    {
        // An automatic fight asks again until it hears the answer.
        if (player.IsTransformed) return Result.Answered;
        int level = player.Server.Row<FunctionRow>(FunctionName.BianShen)?.Level ?? 0;
        if (!player.Alive || player.Buffs.Holds || player.Anger < FightGains.MostAnger || player.Level < level) return Result.Failed;
        player.Dismount();
        player.Buffs.Remove(BUFF_TYPE.BT_DISTORTION);
        player.SetTransformed(true);
        double until = player.transformedUntil = player.Server.Timers.Now + FightGains.TransformedSeconds;
        player.Server.Timers.After(FightGains.TransformedSeconds, () =>
        {
            if (player.transformedUntil == until) player.CalmDown();
        });
        return Result.Answered;
    }

    [OnEnter]
    public static void TellTemper(Player player)
    {
        if (player.Anger > 0) player.SetAnger(player.Anger);
        if (player.Mode != BATTLE_MODE.BM_PEASE) player.SetMode(player.Mode);
    }

    /// <summary>He has used up his anger.</summary>
    [OnLeave]
    public static void CalmDownAtLogout(Player player) => player.CalmDown();

    int WithAnger(eFighintPropertyCate kind, int value) =>
        IsTransformed && kind is >= eFPC_PAttackDL and <= eFPC_MDefense ? BuffRules.Changed(kind, value, FightGains.TransformedBonus) : value;

    void CalmDown()
    {
        if (!IsTransformed) return;
        SetTransformed(false);
        SetAnger(0);
    }

    void SetAnger(int anger) => Send(new FrameWriter(eG2CType.GSNotifyAngryValue).U8((byte)(Anger = anger)));

    void SetTransformed(bool transformed)
    {
        IsTransformed = transformed;
        SendToSelfAndWatchers(() => new FrameWriter(eG2CType.GSNotifyBianShenStatus).U32(Role.Id).U8(transformed ? (byte)1 : (byte)0));
    }
}

using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>The part of a player's state in fights that outlasts a broken connection.</summary>
sealed class Temper
{
    public int Anger { get; set; }
    public BATTLE_MODE Mode { get; set; }
    /// <summary>The battle mode that the player has chosen himself. A match sets a mode of its own.</summary>
    public BATTLE_MODE ChosenMode { get; set; }
    /// <summary>The attackers by their role ids: when each has last attacked this player, whether the attacker began the quarrel, and whether that
    /// was a crime. An attack in self-defence is noted with the time of the attack that it answers.</summary>
    public Dictionary<uint, (double Time, bool Began, bool Crime)> Attackers { get; } = [];
}

// Anger builds up in fights; at its maximum the player can transform for a while.
sealed partial class Player
{
    double transformedUntil;

    Temper Temper => field ??= Lasting<Temper>();

    public int Anger { get => Temper.Anger; private set => Temper.Anger = value; }
    public bool IsTransformed { get; private set; }

    /// <summary>Adds anger. False if the player can take none: he is dead, transformed, or as angry as can be.</summary>
    public bool AddAnger(int more)
    {
        if (!Alive || IsTransformed || Anger == FightGains.MostAnger) return false;
        SetAnger(Math.Min(Anger + more, FightGains.MostAnger));
        return true;
    }

    [Answers(eC2GType.C2G_GCBianShenReq)]
    public static Result Transform(Player player, ref FrameReader r)
    {
        // The client's automatic fight repeats this request until it hears the answer.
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

    /// <summary>A logout ends the transformation, for which the player has used up his anger.</summary>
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

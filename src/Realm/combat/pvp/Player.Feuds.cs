namespace Realm;

// Fights between players.
sealed partial class Player
{
    /// <summary>Seconds online after which one point of guilt expires.</summary>
    const double GuiltDecaySeconds = 60;
    /// <summary>The buff that protects a player who rises, so that his killer gains nothing by waiting for him there.</summary>
    const int ProtectionBuff = 1018;
    const Result NoGuilt = (Result)(-99990169);

    /// <summary>The player's battle mode, which is peace at first.</summary>
    public BATTLE_MODE Mode { get => Temper.Mode; private set => Temper.Mode = value; }
    /// <summary>The battle mode to which the player returns after a match.</summary>
    public BATTLE_MODE ChosenMode => Temper.ChosenMode;
    /// <summary>Unix time until which the player's name blinks because he has attacked somebody without need, and many players may punish him; 0 for
    /// none.</summary>
    public uint OutlawUntil => Server.Credible(Role.OutlawUntil, PkRules.Grudge) > Server.UnixTime ? Role.OutlawUntil : 0;

    public bool MayAttack(Player other) => other != this && !other.Buffs.Has(BUFF_TYPE.BT_PK_PROTECT) && MapRow?.Safe != true
        && !IsMateOf(other) && Allows(other, IsAttackedBy(other));

    /// <summary>Notes an attack by another player. This player may strike back now, whatever his mode, and the attacker loses his own
    /// protection.</summary>
    public void NoteAttack(Player by)
    {
        by.Buffs.Remove(BUFF_TYPE.BT_PK_PROTECT);
        // After one of the two has died, his companions can still be struck, and may still be in the middle of a blow. Neither begins the quarrel
        // anew.
        if (!Alive || !by.Alive) return;
        bool goesOn = IsAttackedBy(by);
        var last = Temper.Attackers.GetValueOrDefault(by.Role.Id);
        bool began = goesOn ? last.Began : !by.IsAttackedBy(this);
        // An attack that was no crime at first stays none when the victim's own mark as an outlaw expires during the fight.
        bool crime = PkRules.IsCrime(goesOn ? last.Crime : began, Role.Guilt, OutlawUntil != 0);
        // An attack can be answered for a minute. An answer of a player who may not attack otherwise does not start a new minute, because a quarrel
        // between two players on automatic fight would then never end.
        bool answers = Instance is not Match && by.IsAttackedBy(this) && !by.Allows(this, hasAttacked: false);
        double time = answers ? Math.Max(last.Time, by.Temper.Attackers[Role.Id].Time) : Server.Timers.Now;
        Temper.Attackers[by.Role.Id] = (time, began, crime);
        Send(new FrameWriter(eG2CType.s2c_470).U32(by.Role.Id).U32((uint)(Server.Timers.Now - time)));
        if (crime && !answers && Instance is not Match) by.Outlaw();
    }

    /// <summary>Called after a match: the attacks of the other players in it are no reason to strike them outside.</summary>
    public void ForgetAttacks(IEnumerable<uint> attackers)
    {
        foreach (uint attacker in attackers)
            // The message says that the attack was a minute ago. The client then forgets the attacker.
            if (Temper.Attackers.Remove(attacker)) Send(new FrameWriter(eG2CType.s2c_470).U32(attacker).U32(PkRules.Grudge));
    }

    /// <summary>Ends the quarrel with a victim whom this player has killed. The next attack between them begins a new one.</summary>
    void EndQuarrel(Player victim)
    {
        if (!IsAttackedBy(victim)) return;
        Temper.Attackers[victim.Role.Id] = Temper.Attackers[victim.Role.Id] with { Time = double.MinValue };
        Send(new FrameWriter(eG2CType.s2c_470).U32(victim.Role.Id).U32(PkRules.Grudge));
    }

    /// <summary>Marks the player as an outlaw. Each further attack without need restarts the time.</summary>
    void Outlaw()
    {
        uint until = Server.UnixTime + PkRules.Grudge;
        if (until == OutlawUntil) return;
        Role.OutlawUntil = until;
        ShowCrime();
    }

    void ShowCrime()
    {
        uint until = OutlawUntil;
        SendToSelfAndWatchers(CrimeMessage);
        Server.Timers.After(until - Server.UnixTime, () =>
        {
            if (Role.OutlawUntil == until) SendToSelfAndWatchers(CrimeMessage);
        });
    }

    [OnEnter]
    public static void RememberCrime(Player player)
    {
        if (player.OutlawUntil != 0) player.ShowCrime();
    }

    [OnKill]
    public static void AddGuiltForKill(Kill kill)
    {
        if (kill is not { Victim: Player victim, Victor: { } killer, Instance: not Match }) return;
        // The killer is guilty only while his attack still counts: if that quarrel is over and the victim has begun a new one, the killer is not to
        // blame. If the killer is dead himself, a wound that he left still counts.
        bool counts = victim.IsAttackedBy(killer) || !killer.Alive;
        victim.Temper.Attackers.Remove(killer.Role.Id, out var attack);
        if (counts && attack.Crime) killer.SetGuilt(killer.Role.Guilt + PkRules.GuiltOfKill);
        killer.EndQuarrel(victim);
        victim.onRising = BuffRow.Read(kill.Server.Tables, ProtectionBuff);
    }

    [OnEnter]
    public static void StartGuiltDecay(Player player)
    {
        if (player.Role.Guilt > 0) player.Send(player.GuiltMessage());
        player.Every(GuiltDecaySeconds, () => player.SetGuilt(player.Role.Guilt - 1));
    }

    [Answers(eC2GType.G2C_GCReportFightMode)]
    public static Result ChooseMode(Player player, ref FrameReader r)
    {
        byte mode = r.U8();
        if (mode > (uint)BATTLE_MODE.BM_CAMP) return Result.Invalid;
        player.SetMode(player.Instance is Match match ? match.Mode : player.Temper.ChosenMode = (BATTLE_MODE)mode);
        return Result.Answered;
    }

    /// <summary>Changes the player's battle mode. Sends no message if he is in this mode already.</summary>
    public void ChangeMode(BATTLE_MODE mode)
    {
        if (mode != Mode) SetMode(mode);
    }

    public void SetMode(BATTLE_MODE mode)
    {
        Mode = mode;
        SendToSelfAndWatchers(() => new FrameWriter(eG2CType.G2C_GSNotifyChangeMode).U8((byte)mode).U32(Role.Id));
    }

    [Answers(eC2GType.GC_GCClearPkValueReq)]
    public static Result BuyPardon(Player player, ref FrameReader r)
    {
        if (player.Pay(Money.Crystals(player.Role.Guilt * PkRules.CrystalsForGuilt)) is { Refused: true } refusal) return refusal;
        player.SetGuilt(0);
        // The open talk would still offer the pardon.
        player.Send(ScriptMessages.EndTalk());
        return Result.Answered;
    }

    [Uses(eItemType.eItemCate_DecPKValue)]
    public static Result Atone(Player player, ItemUse use)
    {
        int guilt = player.Role.Guilt;
        if (guilt == 0) return NoGuilt;
        if (player.Pay(Goods.At(use.Place)) is { Refused: true } refusal) return refusal;
        player.SetGuilt(guilt - PkRules.GuiltOfTablet);
        player.Send(ScriptMessages.Notice($"杀气值 -{guilt - player.Role.Guilt}"));
        return Result.Answered;
    }

    /// <summary>Always refused: a player whom the lord of the city has arrested stays in jail until his sentence ends or he is pardoned.</summary>
    [Answers(eC2GType.G2C_GCOutJailReq)]
    public static Result LeaveJail(Player player, ref FrameReader r) => Result.Invalid;

    /// <summary>Whether the player's battle mode lets him attack another player.</summary>
    bool Allows(Player other, bool hasAttacked) => PkRules.MayAttack(Mode, new(other.Level, other.Role.Guilt, hasAttacked,
        SameGuild: this.Guild is { } guild && guild == other.Guild, IsOutlaw: other.OutlawUntil != 0));

    bool IsAttackedBy(Player other) => Temper.Attackers.TryGetValue(other.Role.Id, out var last) && Server.Timers.Now - last.Time < PkRules.Grudge;

    public void SetGuilt(int guilt)
    {
        ushort now = (ushort)Math.Clamp(guilt, 0, ushort.MaxValue);
        if (now == Role.Guilt) return;
        Role.Guilt = now;
        SendToSelfAndWatchers(GuiltMessage);
    }

    FrameWriter CrimeMessage() => new FrameWriter(eG2CType.G2C_GSRoleStatusUpdate).U32(Role.Id).Bool(OutlawUntil != 0).U32(OutlawUntil);
    FrameWriter GuiltMessage() => new FrameWriter(eG2CType.G2C_GSPkValueUpdate).U32(Role.Id).U16(Role.Guilt);
}

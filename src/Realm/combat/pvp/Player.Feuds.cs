namespace Realm;

// Players against players.
sealed partial class Player
{
    /// <summary>Seconds online after which one point of guilt expires.</summary>
    const double GuiltDecaySeconds = 60;
    /// <summary>The buff that keeps a killer from waiting at the place where his victim rises.</summary>
    const int ProtectionBuff = 1018;
    const Result NoGuilt = (Result)(-99990169);

    /// <summary>Peace mode at first.</summary>
    public BATTLE_MODE Mode { get => Temper.Mode; private set => Temper.Mode = value; }
    /// <summary>The one to which he returns after a match.</summary>
    public BATTLE_MODE ChosenMode => Temper.ChosenMode;
    /// <summary>Unix time until which his name blinks for an attack without need, and many may punish him; 0 for none.</summary>
    public uint OutlawUntil => Server.Credible(Role.OutlawUntil, PkRules.Grudge) > Server.UnixTime ? Role.OutlawUntil : 0;

    public bool MayAttack(Player other) => other != this && !other.Buffs.Has(BUFF_TYPE.BT_PK_PROTECT) && MapRow?.Safe != true
        && !IsMateOf(other) && Allows(other, IsAttackedBy(other));

    /// <summary>He may strike back now, whatever his mode. Whoever attacks is protected no longer.</summary>
    public void NoteAttack(Player by)
    {
        by.Buffs.Remove(BUFF_TYPE.BT_PK_PROTECT);
        // The companions of the dead are still struck, and may still be in the middle of a blow. Neither begins the quarrel anew.
        if (!Alive || !by.Alive) return;
        bool goesOn = IsAttackedBy(by);
        var last = Temper.Attackers.GetValueOrDefault(by.Role.Id);
        bool began = goesOn ? last.Began : !by.IsAttackedBy(this);
        // What began as no crime is none when the victim's own mark expires during the fight.
        bool crime = PkRules.IsCrime(goesOn ? last.Crime : began, Role.Guilt, OutlawUntil != 0);
        // Whoever may only strike back begins no new minute: else no quarrel between two who fight by themselves would ever end.
        bool answers = Instance is not Match && by.IsAttackedBy(this) && !by.Allows(this, hasAttacked: false);
        double time = answers ? Math.Max(last.Time, by.Temper.Attackers[Role.Id].Time) : Server.Timers.Now;
        Temper.Attackers[by.Role.Id] = (time, began, crime);
        Send(new FrameWriter(eG2CType.s2c_470).U32(by.Role.Id).U32((uint)(Server.Timers.Now - time)));
        if (crime && !answers && Instance is not Match) by.Outlaw();
    }

    /// <summary>After a match: what its other players did to him there is no reason to strike them outside.</summary>
    public void ForgetAttacks(IEnumerable<uint> attackers)
    {
        foreach (uint attacker in attackers)
            // His client drops those whose minute is over.
            if (Temper.Attackers.Remove(attacker)) Send(new FrameWriter(eG2CType.s2c_470).U32(attacker).U32(PkRules.Grudge));
    }

    /// <summary>He has killed him: whoever strikes first from now on begins a new one.</summary>
    void EndQuarrel(Player victim)
    {
        if (!IsAttackedBy(victim)) return;
        Temper.Attackers[victim.Role.Id] = Temper.Attackers[victim.Role.Id] with { Time = double.MinValue };
        Send(new FrameWriter(eG2CType.s2c_470).U32(victim.Role.Id).U32(PkRules.Grudge));
    }

    /// <summary>Each further blow of his own will begins the time anew.</summary>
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
        // He who began an old quarrel is not to blame for whoever begins it anew. Only a wound that the dead has left still belongs to it.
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

    /// <summary>Says nothing about a mode that he is in already.</summary>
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

    /// <summary>This realm locks nobody up.</summary>
    [Answers(eC2GType.G2C_GCOutJailReq)]
    public static Result LeaveJail(Player player, ref FrameReader r) => Result.Invalid;

    /// <summary>Whether his mode lets him attack somebody.</summary>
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

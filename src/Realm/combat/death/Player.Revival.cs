namespace Realm;

// How a defeated player comes back: in town for nothing, or where he lies for the price that the realm's own tables ask.
sealed partial class Player
{
    const byte Bought = 0;

    /// <summary>The buff that he gets when he is revived.</summary>
    BuffRow? onRising;

    /// <summary>How often he has risen on the spot since he came to this map.</summary>
    public byte Revivals { get; set; }

    MapRow? MapRow => Server.Row<MapRow>(Role.Place.Map);

    bool IsOutOfMatch => Instance is Match { Ending: null, ReviveSeconds: double.PositiveInfinity };

    /// <summary>In the field of glory everybody waits for his camp, whatever he owns.</summary>
    bool MayRiseHere => !IsOutOfMatch && Instance is not GloryBattle;

    /// <summary>In crystals, as the table has it for this kind of map: mostly nothing the first time.</summary>
    public int PriceOfRevival => MapRow is { } map && Server.Row<RevivalRow>(map.Kind) is { Prices: [_, ..] prices }
        ? prices[Math.Min(Revivals, prices.Length - 1)] : 0;

    int PriceInLevel => Server.Rows<LevelRevivalRow>().MinBy(row => Math.Abs(row.Id - Revivals - 1))?.Price ?? 0;

    /// <summary>His client asks him how he wants to rise.</summary>
    public void Fall(IFighter by)
    {
        Buffs.Clear();
        CalmDown();
        Resident?.NoteDeath();
        if (SoulCharm.Guards(this) && MayRiseHere) Send(FightMessages.MayRiseFreely(this));
        // Whom a match has set against him is no enemy, and the question whether he is would cover the battle.
        Send(FightMessages.KilledBy(Instance is Match ? null : by.Leader as Player));
    }

    /// <summary>A second click finds him standing; that is no failure.</summary>
    [Answers(eC2GType.C2G_AskRelive)]
    public static Result AskRevival(Player player, ref FrameReader r)
    {
        var (how, money, offered) = (r.U8(), (eGoldType)r.U8(), r.U32());
        // The result of the tower asks for this to go home, also for the living.
        if (player.Instance is TowerRun && player.LeavePrivateInstance() || player.Alive) return Result.Answered;
        if (player.Instance is BossLair lair) return player.RiseBeforeBoss(lair, how == Bought);
        if (how != Bought) return player.RiseAt(MapIds.City);
        bool inLevel = money == eGoldType.zuanshi || RevivalRules.AreCounted(player.Role.Place.Map);
        int price = inLevel ? player.PriceInLevel : RevivalRules.PriceInField;
        // Nobody pays more than his window has told him.
        if (money is not (eGoldType.zuanshi or eGoldType.shuijing) || offered < price) return Result.Invalid;
        return player.RiseHere(money, price);
    }

    [Answers(eC2GType.GC_GCReqLocalRelive)]
    public static Result AskRevivalHere(Player player, ref FrameReader r)
    {
        // A charm would be wasted where his fall has ended the fight: he is sent home soon, or stands up for the next one.
        if (player.Alive || SoulCharm.Guards(player) && player.Instance is TrialGround or PrivateInstance { Ending: Ending.Lost }) return Result.Answered;
        if (!player.MayRiseHere || !SoulCharm.Spend(player)) return player.RiseHere(eGoldType.shuijing, player.PriceOfRevival);
        player.Rise();
        return Result.Answered;
    }

    /// <summary>Outside the war for the city, every revival point is the map's entrance.</summary>
    [Answers(eC2GType.C2G_GCCityBattleAskRelive)]
    public static Result AskRevivalAtPlace(Player player, ref FrameReader r) =>
        player is { Alive: false, Instance: SiegeField field } ? field.Revive(player, r.U32()) : AskRevivalInCamp(player, ref r);

    [Answers(eC2GType.C2G_GuildBattleAskRelive)]
    public static Result AskRevivalInCamp(Player player, ref FrameReader r) => player.Alive ? Result.Answered : player.RiseAt(player.Role.Place.Map);

    Result RiseBeforeBoss(BossLair lair, bool bought) =>
        bought ? RiseHere(lair.RevivalPrice.Currency, lair.RevivalPrice.Count) : lair.HasWaited(this) ? RiseAt(MapIds.City) : Result.TooFast;

    Result RiseAt(uint map)
    {
        if (Instance is PrivateInstance inside && (MapRow?.RevivesInside == true || map == inside.Map.Id))
            return IsOutOfMatch ? Result.Invalid : Travel(inside.EntranceFor(this));
        return Travel(Server.Maps.EntranceOf(map) ?? Server.Maps.EntranceOf(Role.Place.Map) ?? Role.Place);
    }

    Result RiseHere(eGoldType money, int price)
    {
        if (!MayRiseHere) return Result.Invalid;
        if (RevivalRules.AreCounted(Role.Place.Map) && Revivals >= this.Vip.Revivals) return VipLevels.TooLow;
        if (Pay(Money.Of(money, price)) is { Refused: true } refusal) return refusal;
        Revivals = (byte)Math.Min(Revivals + 1, byte.MaxValue);
        Rise();
        return Result.Answered;
    }

    /// <summary>Between two fights of a trial: he stands, and is whole again.</summary>
    public void Recover()
    {
        Rise();
        RestoreFully();
        Send(RoleMessages.Vitals(this));
    }

    /// <summary>It is over: he is on his feet, and does not bleed to death any more.</summary>
    public void StandAfterFight()
    {
        Buffs.Remove(BUFF_TYPE.BT_EFFECT_DEMAGE);
        Rise();
    }

    /// <summary>Does nothing if he is alive.</summary>
    void Rise()
    {
        if (Alive) return;
        RestoreFully();
        SendToSelfAndWatchers(() => FightMessages.Risen(this));
        TellHealth(Hp);
        Send(FightMessages.Mana(this, Mp));
        // His client has locked the transformation when he fell.
        SetAnger(Anger);
        if (onRising is { } buff) Buffs.Add(buff, 0, this);
        onRising = null;
        Prayers.Show(this);
        Meals.Show(this);
        SoulCharm.Show(this);
    }
}

/// <summary>By kind of map: the crystals for the first revival, the second, and so on.</summary>
[Table("revivalType")]
sealed record RevivalRow([Column("revivalCost")] int[] Prices = null!);

/// <summary>By the number of the revival.</summary>
[Table("Fuhuo")]
sealed record LevelRevivalRow(int Id, [Column("dia_price")] int Price);

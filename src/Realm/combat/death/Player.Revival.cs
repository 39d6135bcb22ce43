namespace Realm;

// How a defeated player comes back: in town for nothing, or where he lies for the price that the realm's own tables ask.
sealed partial class Player
{
    const byte Bought = 0;

    /// <summary>The buff that the player gets when he rises.</summary>
    BuffRow? onRising;

    /// <summary>How often the player has risen on the spot since he came to this map.</summary>
    public byte Revivals { get; set; }

    MapRow? MapRow => Server.Row<MapRow>(Role.Place.Map);

    bool IsOutOfMatch => Instance is Match { Ending: null, ReviveSeconds: double.PositiveInfinity };

    /// <summary>Whether the player may rise where he has fallen. In the field of glory he waits to rise in his camp, and in some matches the fallen
    /// stay down.</summary>
    bool MayRiseHere => !IsOutOfMatch && Instance is not GloryBattle;

    /// <summary>What rising on the spot costs now, in crystals. The table has the price for each kind of map; the first time is mostly
    /// free.</summary>
    public int PriceOfRevival => MapRow is { } map && Server.Row<RevivalRow>(map.Kind) is { Prices: [_, ..] prices }
        ? prices[Math.Min(Revivals, prices.Length - 1)] : 0;

    int PriceInLevel => Server.Rows<LevelRevivalRow>().MinBy(row => Math.Abs(row.Id - Revivals - 1))?.Price ?? 0;

    /// <summary>Called when the player has been killed. His client asks him how he wants to rise.</summary>
    public void Fall(IFighter by)
    {
        Buffs.Clear();
        CalmDown();
        Resident?.NoteDeath();
        if (SoulCharm.Guards(this) && MayRiseHere) Send(FightMessages.MayRiseFreely(this));
        // In a match no killer is named: an opponent there is no enemy, and the client's offer to remember him as one would cover the battle.
        Send(FightMessages.KilledBy(Instance is Match ? null : by.Leader as Player));
    }

    /// <summary>The player may have risen already, by a second click or a new level. That is no fault of his and he reads nothing, but his client must
    /// know that he stays here.</summary>
    [Answers(eC2GType.C2G_AskRelive)]
    public static Result AskRevival(Player player, ref FrameReader r)
    {
        var (how, money, offered) = (r.U8(), (eGoldType)r.U8(), r.U32());
        // The result window of the tower sends this request for going home, also for players who are alive.
        if (player.Instance is TowerRun && player.LeavePrivateInstance()) return Result.Answered;
        if (player.Alive) return Result.Failed;
        if (player.Instance is BossLair lair) return player.RiseBeforeBoss(lair, how == Bought);
        if (how != Bought) return player.RiseAt(MapIds.City);
        bool inLevel = money == eGoldType.zuanshi || RevivalRules.AreCounted(player.Role.Place.Map);
        int price = inLevel ? player.PriceInLevel : RevivalRules.PriceInField;
        // The player never pays more than the price that his window has shown.
        if (money is not (eGoldType.zuanshi or eGoldType.shuijing) || offered < price) return Result.Invalid;
        return player.RiseHere(money, price);
    }

    [Answers(eC2GType.GC_GCReqLocalRelive)]
    public static Result AskRevivalHere(Player player, ref FrameReader r)
    {
        // Once the player's fall has ended the fight, a charm would be wasted: he is sent home soon, or stands up for the next fight.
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

    /// <summary>Revives the player between two fights of a trial, with full health and mana.</summary>
    public void Recover()
    {
        Rise();
        RestoreFully();
        Send(RoleMessages.Vitals(this));
    }

    /// <summary>Called when a fight is over: the player stops bleeding, and rises if he has fallen.</summary>
    public void StandAfterFight()
    {
        Buffs.Remove(BUFF_TYPE.BT_EFFECT_DEMAGE);
        Rise();
    }

    /// <summary>Revives the player; does nothing if he is alive.</summary>
    void Rise()
    {
        if (Alive) return;
        RestoreFully();
        // The protection is told before the revival: the automatic fight would otherwise strike the killer at once, which ends the protection.
        if (onRising is { } buff) Buffs.Add(buff, 0, this);
        onRising = null;
        SendToSelfAndWatchers(() => FightMessages.Risen(this));
        TellHealth(Hp);
        Send(FightMessages.Mana(this, Mp));
        // The player's client has locked the transformation at his death, and needs his anger to unlock it.
        SetAnger(Anger);
        Prayers.Show(this);
        Meals.Show(this);
        SoulCharm.Show(this);
    }
}

/// <summary>For each kind of map, the crystals that the first revival costs, the second, and so on.</summary>
[Table("revivalType")]
sealed record RevivalRow([Column("revivalCost")] int[] Prices = null!);

/// <summary>What a revival costs, by how many there have been. The row's id is the number of the revival, from 1.</summary>
[Table("Fuhuo")]
sealed record LevelRevivalRow(int Id, [Column("dia_price")] int Price);

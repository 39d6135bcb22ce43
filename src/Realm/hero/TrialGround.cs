namespace Realm;

/// <summary>Where a player fights the stages of the trial, one after the other, for as long as he likes.</summary>
sealed class TrialGround(Player challenger, TrialStage first) : PrivateInstance(challenger.Server, challenger.Server.Maps[MapId]!)
{
    public const uint MapId = 200290010;
    const int SecondsOfAFight = 120, SecondsBetweenFights = 120, Away = 5, Sight = 12;

    Player player = challenger;
    TrialStage stage = first;
    /// <summary>Null between two fights.</summary>
    Monster? guardian;
    double deadline;

    /// <summary>The window of the result leaves by asking for the map that the player came from. Only a challenge leads in.</summary>
    [Enters]
    public static Result? Leave(Player player, uint map) =>
        player.Instance is TrialGround && player.LeavePrivateInstance() ? Result.Answered : map == MapId ? Result.NotAllowed : null;

    /// <summary>False while a fight is on.</summary>
    public bool Begin(TrialStage next)
    {
        if (guardian is not null) return false;
        var place = PlaceNear(Map.Entrance.X, Map.Entrance.Z + Away);
        (stage, deadline) = (next, Server.Timers.Now + SecondsOfAFight);
        guardian = Spawn(Spots.At(Server, next.Monster, place.X, place.Z), Sight);
        player.Recover();
        player.ResetCooldowns();
        player.Send(HudMessages.EndsAt(Server.UnixTime + SecondsOfAFight));
        return true;
    }

    protected override void OnStarted()
    {
        deadline = double.PositiveInfinity;
        // By then the client has changed the scene, and shows the clock.
        After(1, () => Begin(stage));
        Every(1, () =>
        {
            if (Server.Timers.Now < deadline) return true;
            if (guardian is null) Close();
            else EndFight(won: false);
            return true;
        });
    }

    /// <summary>The window of the result covers the ground, and leads out.</summary>
    protected override bool LeavesTimeToGather => false;
    /// <summary>One fight may follow the other before he has picked anything up.</summary>
    public override bool Keeps(Drop drop) => true;

    /// <summary>Between two fights he has nothing to come back to.</summary>
    protected override bool KeepsPlaces => guardian is not null;

    protected override void OnReturned(Player returned)
    {
        player = returned;
        player.Send(HudMessages.EndsAt(Server.UnixTime + (uint)(deadline - Server.Timers.Now)));
    }

    protected override void OnLeft(Player leaver) => leaver.Send(HudMessages.EndsAt(0));

    protected override void OnKill(Kill kill)
    {
        if (guardian is not null && (kill.Victim == guardian || kill.Victim == player)) EndFight(won: kill.Victim == guardian);
    }

    void EndFight(bool won)
    {
        if (!player.IsOnline)
        {
            Close();
            return;
        }
        player.Send(HudMessages.EndsAt(0));
        if (!won) Remove(guardian!);
        (guardian, deadline) = (null, Server.Timers.Now + SecondsBetweenFights);
        if (won) HeroTrial.NoteVictory(player, stage);
        else After(1, Concede);
    }

    /// <summary>He stands again when he reads of his defeat, and may try once more.</summary>
    void Concede()
    {
        player.Recover();
        player.Send(HeroTrial.Report(HeroTrial.Lost, stage));
    }
}

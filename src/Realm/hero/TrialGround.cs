namespace Realm;

/// <summary>Where a player fights the stages of the trial, one after the other, for as long as he likes.</summary>
sealed class TrialGround(Player challenger, TrialStage first) : PrivateInstance(challenger.Server, challenger.Server.Maps[MapId]!)
{
    public const uint MapId = 200290010;
    const int SecondsOfAFight = 120, SecondsBetweenFights = 120, Away = 5, Sight = 12;

    Player player = challenger;
    TrialStage stage = first;
    /// <summary>The monster of the fight; null between two fights.</summary>
    Monster? guardian;
    double deadline;

    /// <summary>The result window leaves the ground by asking for the map that the player came from. Nobody can enter the ground by such a request,
    /// only by a challenge.</summary>
    [Enters]
    public static Result? Leave(Player player, uint map) =>
        player.Instance is TrialGround && player.LeavePrivateInstance() ? Result.Answered : map == MapId ? Result.NotAllowed : null;

    /// <summary>Begins the fight of a stage. False while another fight is on.</summary>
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
        // The fight begins a second later, when the client has changed the scene and can show the clock.
        After(1, () => Begin(stage));
        Every(1, () =>
        {
            if (Server.Timers.Now < deadline) return true;
            if (guardian is null) Close();
            else EndFight(won: false);
            return true;
        });
    }

    /// <summary>The player gets no extra time to gather loot, as the result window covers the ground and leads out.</summary>
    protected override bool LeavesTimeToGather => false;
    /// <summary>All loot stays on the ground, because the next fight may begin before the player has picked anything up.</summary>
    public override bool Keeps(Drop drop) => true;

    /// <summary>The player's place is kept after a lost connection only during a fight.</summary>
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

    /// <summary>Revives the player after a defeat, before he reads of it, so that he may try once more.</summary>
    void Concede()
    {
        player.Recover();
        player.Send(HeroTrial.Report(HeroTrial.Lost, stage));
    }
}

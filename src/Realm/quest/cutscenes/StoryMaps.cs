namespace Realm;

[Table("CutScene")]
sealed record CutSceneRow(uint MapId, int TriggerType, [Column("Pos")] GridCell Cell)
{
    const int OfTask = 2;

    /// <summary>True if the player only watches the cut-scene and then goes back. Otherwise a fight follows.</summary>
    public bool IsVision => TriggerType == OfTask;
}

/// <summary>The maps in which the main line shows its cut-scenes. Each player has his own copy.</summary>
static class StoryMaps
{
    const double LongestVision = 60, LongestFight = 600, SecondsAfterVictory = 6;

    /// <summary>Where the player stood when he was asked whether he wants to enter.</summary>
    sealed class Offer
    {
        public Place? At;
    }

    [Enters]
    public static Result? Enter(Player player, uint map)
    {
        if (player.Instance is Vision vision && (vision.Map.Id == map || player.LeavePrivateInstance())) return Result.Answered;
        if (player.Server.Rows<CutSceneRow>().FirstOrDefault(row => row.MapId == map) is not { } scene) return null;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (player.Server.Maps[map] is not { } ground) return Result.NotAllowed;
        if (scene.IsVision)
        {
            new Vision(player.Server, ground, scene) { TimeLimit = LongestVision, SecondsAfterResult = 0 }.Enter(player);
            return Result.Answered;
        }
        if (player.Tasks.OfLine(TaskType.TaskType_Main) is not { } task || task.MapId != map || player.Tasks.IsFinished(task.Id))
            return Result.NotAllowed;
        var offer = player.Transient<Offer>();
        bool asked = offer.At == player.Role.Place;
        offer.At = asked ? null : player.Role.Place;
        if (!asked) player.Send(ScriptMessages.Of(ScriptType.OfferStory, map));
        else new StoryFight(player.Server, ground, scene)
        { TimeLimit = LongestFight, SecondsAfterResult = SecondsAfterVictory }.Enter(player);
        return Result.Answered;
    }

    /// <summary>Starts the fight, as the client has shown the cut-scene to its end.</summary>
    [Performs(QuestActions.RaiseMonsters)]
    public static Result RaiseMonsters(Player player, uint first, uint second)
    {
        (player.Instance as StoryFight)?.Begin();
        return Result.Answered;
    }

    sealed class Vision(Server server, Map map, CutSceneRow scene) : PrivateInstance(server, map)
    {
        protected override bool KeepsPlaces => false;

        public override Place EntranceFor(Player player) => PlaceNear(scene.Cell.X, scene.Cell.Z);
    }

    sealed class StoryFight(Server server, Map map, CutSceneRow scene) : RoomInstance(server, map)
    {
        /// <summary>Seconds after which the fight starts by itself. A client that enters through the loading screen plays no cut-scene, and so never
        /// asks for the monsters.</summary>
        const double LongestWait = 25;

        bool begun;

        /// <summary>No place is kept for a player who leaves the world. He can enter again without paying, and then sees the cut-scene from its
        /// beginning.</summary>
        protected override bool KeepsPlaces => false;

        public override Place EntranceFor(Player player) => PlaceNear(scene.Cell.X, scene.Cell.Z);

        public override void ShowScenery(Player player)
        {
            if (begun) base.ShowScenery(player);
        }

        public void Begin()
        {
            if (begun) return;
            begun = true;
            base.OnStarted();
            foreach (var player in Players) ShowScenery(player);
        }

        protected override void OnStarted() => After(LongestWait, Begin);

        protected override void OnFinished(Ending ending)
        {
            if (ending != Realm.Ending.Won) return;
            foreach (var player in Players) player.Finish(Deed.Dungeon, (int)Map.Id);
        }
    }
}

namespace Realm;

/// <summary>Lets the residents of a map talk: to players near them, to each other, and now and then to the whole world.</summary>
sealed partial class Gossip(Server server, MapInstance instance)
{
    /// <summary>How near a player must be to see a resident's speech bubble, and how near another resident must be to answer, in cells.</summary>
    const int Earshot = 7, Company = 9;
    const double Answers = 2.5;
    /// <summary>One of this many calls to the whole world shows the speaker's pet.</summary>
    const int CallsForEachPet = 6;

    readonly HashSet<uint> greeted = [];
    readonly HashSet<ulong> shownPets = [];
    readonly List<string> lately = server.Service<Heard>().Lines;
    double nearbyDue = server.Timers.Now + Dice.Between(4, 7), worldDue = server.Timers.Now + Dice.Between(8, 14);

    IEnumerable<Player> Speakers => instance.Members.Where(member => member is { Resident.IsOnHisOwn: true, Alive: true });

    public void Act(double now)
    {
        if (now >= nearbyDue) nearbyDue = now + (TalkNearby() ? Dice.Between(10, 20) : 1);
        if (now < worldDue) return;
        worldDue = now + Dice.Between(30, 60);
        if (Dice.Any(Speakers) is not { } crier) return;
        var pet = Dice.Shared.Next(CallsForEachPet) == 0 ? crier.Retinue.Pet : null;
        if (pet is null || !shownPets.Add(pet.Key)) crier.Say(ChatChannel.World, Fresh(calls));
        else crier.Say(ChatChannel.World, Fresh(petCalls).Replace(Pet, ChatLink.Pet(pet.Key, pet.Name)));
    }

    /// <summary>A resident who has seen a player kill an elite congratulates him.</summary>
    [OnKill]
    public static void Cheer(Kill kill)
    {
        if (kill is not { Victim: Monster { Spot.Specials.Length: > 0 }, Victor: { } victor }) return;
        var gossip = kill.Instance.Gossip;
        if (Dice.Any(gossip.Speakers.Where(victor.Seen.Contains)) is { } witness)
            Say(witness, gossip.Fresh(cheers).Replace(You, victor.Role.Name));
    }

    /// <summary>Lets a resident talk near a player. Returns false if no player is near any resident.</summary>
    bool TalkNearby()
    {
        if (Dice.Any(Speakers.Where(one => instance.Terrain.HasPlayerWithin(one.X, one.Z, Earshot))) is not { } speaker) return false;
        var listener = instance.Players.MinBy(player => MapInstance.Distance(player, speaker))!;
        var other = Dice.Any(Speakers.Where(other => other != speaker && MapInstance.Distance(other, speaker) <= Company));
        if (speaker.Fights) Say(speaker, Fresh(hunting));
        else if (greeted.Add(listener.Role.Id)) Say(speaker, Fresh(greetings).Replace(You, listener.Role.Name));
        else if (other is not null && Dice.Shared.Next(2) == 0)
        {
            string[] talk = Fresh(talks).Split('|');
            Say(speaker, talk[0]);
            server.Timers.After(Answers, () => Say(other, talk[1]));
        }
        else Say(speaker, Fresh([.. idle, .. local.GetValueOrDefault(instance.Map.Client, [])]));
        return true;
    }

    static void Say(Player speaker, string words) => speaker.Resident!.Say(words);

    /// <summary>Returns a line at random from the half that residents have not said for the longest time.</summary>
    string Fresh(string[] lines)
    {
        string line = Dice.Any(lines.OrderBy(lately.IndexOf).Take((lines.Length + 1) / 2))!;
        lately.Remove(line);
        lately.Add(line);
        return line;
    }

    /// <summary>The lines that residents have said on any map, the latest last. All maps share the list, as a player who travels hears them
    /// all.</summary>
    sealed class Heard
    {
        public List<string> Lines { get; } = [];
    }
}

namespace Qinglan;

// Players who have lately attacked the player: he may strike back, even in peace mode.
partial class PlayerManager
{
    const int Remembered = 59;

    /// <summary>When each attacker last attacked, by his role's number, in seconds of the server's clock. If he has only struck back, this is the
    /// time of the attack that he answered.</summary>
    public Dictionary<int, uint> AttackerList { get; } = [];
    public List<CharacterPlayerOther> AttackerPlayer { get; } = [];
    public List<CharacterPlayerOther> BlindNamePlayer { get; } = [];

    public void ClearAttackerListData()
    {
        AttackerList.Clear();
        AttackerPlayer.Clear();
    }

    /// <param name="secondsAgo">How many seconds ago the attack happened. If the attacker has only struck back, the attack that he answered
    /// counts.</param>
    public void AddAttackerList(int playerId, uint secondsAgo = 0)
    {
        uint time = Global.getServetTime() - secondsAgo;
        if (AttackerList.ContainsKey(playerId)) AttackerList[playerId] = time;
        else if (getPlayerOther(playerId) is { } player && !CharacterPlayer.character_property.BInSameFaction(player, false, false))
        {
            AttackerList.Add(playerId, time);
            AttackerPlayer.Add(player);
        }
    }

    /// <summary>Called when an attacker has killed the player, after which the player may no longer strike back.</summary>
    public void ForgetAttacker(int playerId)
    {
        if (AttackerList.Remove(playerId)) RefreshAttacterList();
    }

    public void RefreshAttacterList()
    {
        uint now = Global.getServetTime();
        // The difference is signed, as a ping may have set the clock back by a second since the attack.
        foreach (var (id, time) in AttackerList)
            if ((int)(now - time) > Remembered) AttackerList.Remove(id);
        // Automatic fighting must let go of players whom the player may no longer attack.
        if (AttackerPlayer.RemoveAll(player => !player.Exists || !AttackerList.ContainsKey(player.GetProperty()!.GetInstanceID())) > 0)
            CharacterPlayer.character_property.OnLockedTargetChangedAction?.Invoke();
    }
}

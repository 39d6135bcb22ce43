namespace Qinglan;

// Those who have attacked the player lately: he may strike back, whatever his mode of fighting.
partial class PlayerManager
{
    const int Remembered = 59;

    /// <summary>When each of them has last attacked, in seconds of the server.</summary>
    public Dictionary<int, uint> AttackerList { get; } = [];
    public List<CharacterPlayerOther> AttackerPlayer { get; } = [];
    public List<CharacterPlayerOther> BlindNamePlayer { get; } = [];

    public void ClearAttackerListData()
    {
        AttackerList.Clear();
        AttackerPlayer.Clear();
    }

    /// <param name="secondsAgo">Whoever strikes back counts from the attack that he answers.</param>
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

    /// <summary>He has killed the player, which ends their quarrel.</summary>
    public void ForgetAttacker(int playerId)
    {
        if (AttackerList.Remove(playerId)) RefreshAttacterList();
    }

    public void RefreshAttacterList()
    {
        uint now = Global.getServetTime();
        // A ping may have set the clock back by a second since then.
        foreach (var (id, time) in AttackerList)
            if ((int)(now - time) > Remembered) AttackerList.Remove(id);
        // Whoever fights by himself must let go of those whom he may no longer strike.
        if (AttackerPlayer.RemoveAll(player => !player.Exists || !AttackerList.ContainsKey(player.GetProperty()!.GetInstanceID())) > 0)
            CharacterPlayer.character_property.OnLockedTargetChangedAction?.Invoke();
    }
}

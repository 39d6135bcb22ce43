namespace Qinglan;

// Those who have attacked the player lately: he may strike back, whatever his mode of fighting.
partial class PlayerManager
{
    const uint Remembered = 59;

    /// <summary>When each of them was last reported, in seconds of the server.</summary>
    public Dictionary<int, uint> AttackerList { get; } = [];
    public List<CharacterPlayerOther> AttackerPlayer { get; } = [];
    public List<CharacterPlayerOther> BlindNamePlayer { get; } = [];

    public void ClearAttackerListData()
    {
        AttackerList.Clear();
        AttackerPlayer.Clear();
    }

    public void AddAttackerList(int playerId)
    {
        if (AttackerList.ContainsKey(playerId)) AttackerList[playerId] = Global.getServetTime();
        else if (getPlayerOther(playerId) is { } player && !CharacterPlayer.character_property.BInSameFaction(player, false, false))
        {
            AttackerList.Add(playerId, Global.getServetTime());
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
        foreach (var (id, time) in AttackerList)
            if (now - time > Remembered) AttackerList.Remove(id);
        // Whoever fights by himself must let go of those whom he may no longer strike.
        if (AttackerPlayer.RemoveAll(player => !player.Exists || !AttackerList.ContainsKey(player.GetProperty()!.GetInstanceID())) > 0)
            CharacterPlayer.character_property.OnLockedTargetChangedAction?.Invoke();
    }
}

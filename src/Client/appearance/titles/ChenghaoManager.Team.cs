namespace Qinglan;

partial class ChenghaoManager
{
    /// <summary>Shows or hides the leader's badge over a player who is in sight.</summary>
    public static void ChanagTeamSprite(uint role, bool leads)
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)role) is not { } player || player.GetProperty() is not { } record) return;
        if (record is CharacterOtherProperty other) other.ism_u8IsLeader = leads;
        else CharacterPlayer.character_property.ism_u8IsLeader = leads;
        player.UpdateTeamSprite(leads, record.GetName() ?? "", (int)HUD.FactionOf(record));
        if (player is CharacterPlayer) Gate.Send(MsgConstant.MSG_TEAM_UPDATE_LEADER, leads);
    }
}

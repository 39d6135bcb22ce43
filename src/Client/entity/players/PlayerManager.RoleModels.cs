namespace Qinglan;

// NPCs who look like players.
partial class PlayerManager
{
    const float EngagedHeight = 0.9f;

    /// <summary>Shows an NPC who looks like a player. A second message with the same number replaces the first NPC.</summary>
    public void ShowRoleModel(uint id, CharacterOtherProperty look, Vector3 place, float degrees)
    {
        RemoveRoleModel(id);
        if (createPlayerOther(look, default, place) is not { } model) return;
        (model.isRoleModel, model.RoleModelId) = (true, id);
        model.setFaceDirImediatly(Vector3.Transform(Vector3.UnitZ, CameraFollow.Turn(0, degrees)));
        BundleMemManager.Instance.getTemplateByName(NPC.Engaged)?.Create(model.Node, new(0, EngagedHeight, 0));
    }

    public void RemoveRoleModel(uint id)
    {
        if (player_other_list.Find(player => player.isRoleModel && player.RoleModelId == id) is { } model) Remove(model);
    }
}

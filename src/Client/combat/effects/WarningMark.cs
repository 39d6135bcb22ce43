namespace Qinglan;

/// <summary>The mark on the ground that warns of a monster's heavy blow.</summary>
static class WarningMark
{
    /// <summary>Lays the mark exactly over the area that will be struck: around the monster, around its aim, or from the monster towards its
    /// aim.</summary>
    public static void Lay(Node mark, Character monster, PlayerOtherSkill cast)
    {
        var tables = ConfigDataManager.GetInstance();
        var look = tables.getSkillExpressionConfig().getSkillExpressionData(SkillAppear.ConvertLevelIDToSingleID(cast.skill_id));
        bool atAim = tables.getSkillConfig().getSkillData(cast.skill_id).type == eSkillType.eSkillType_RangeTargetRange;
        // The mark starts at the cell on which the server has the monster, as the monster's figure may still be on its way there.
        var from = PathGrid.Center((int)cast.pos.X, (int)cast.pos.Z) is var cell && cell != default ? cell : monster.mirroPos;
        var aim = PathGrid.Center(cast.mg.nIndexX, cast.mg.nIndexZ);
        mark.LocalScale = new(look.sizeX, 1, look.sizeZ);
        mark.WorldRotation = Character.Looking(MapCameras.Figure(aim, 0) - MapCameras.Figure(from, 0));
        mark.GetOrAdd<KeepPosInCamera>().changePos(atAim ? aim : from, false);
    }
}

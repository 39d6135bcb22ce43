using static Qinglan.eSkillType;

namespace Qinglan;

// Skills and damage of the characters in sight. Messages about unknown characters are skipped.
partial class MessageManager
{
    /// <summary>In messages about monsters this number names no skill, just like 0.</summary>
    const int NoSkill = 101003001;

    public void receiveMessageObjectHurtInMMOMain(GSNotifyObjectHurm message) => BattleMMOMain.GetInstance().RealDamageProcess(message);
    public void receiveMessageObjectHurtInWorldBoss(GSNotifyObjectHurm message) => BattleWorldBoss.GetInstance().RealDamageProcess(message);
    public void receiveMessageObjectHurtInMulti(GSNotifyObjectHurm message) => BattleMultiPlay.GetInstance().OnObjectHurt(message);

    // ---- players and clones

    public void receiveMessageOtherUseSkill(GSNotifySkillReleased message)
    {
        if (PlayerManager.Instance.getPlayerOther((int)message.m_un32ObjectID) is { } player) player.pushSkill(Aim(player, message));
    }

    public void receiveMessageOtherFenShenUseSkill(GSNotifySkillReleased message)
    {
        if (PlayerManager.Instance.getPlayerOtherFenShen((int)message.m_un32ObjectID) is CharacterFenShenOther clone)
            clone.pushSkill(Aim(clone, message));
    }

    /// <summary>The player's own clone has shown its skill already, so it is only put on the cell where the server has it.</summary>
    public void receiveMessageFenShenUseSkill(GSNotifySkillReleased message)
    {
        if (message.m_moveDir.nIndexY != GSNotifySkillReleased.Moved || CharacterPlayer.sPlayerMe?.m_kFenShen is not { Exists: true } clone)
            return;
        var (x, z) = (message.m_moveDir.nIndexX, message.m_moveDir.nIndexZ);
        clone.mirroPos = PathGrid.Center(x, z);
        clone.autoSetY();
        (clone.m_preGridIndexX, clone.m_preGridIndexZ) = (clone.m_curGridIndexX, clone.m_curGridIndexZ) = (x, z);
        clone.PathFinding?.StopPathFinding(bChangeScene: true);
    }

    public void receiveMessageSkillMove(GCSkillMove message)
    {
        AStarAlgorithm.GetInstance().ServerPoint2GamePoint(message.m_movePos.nIndexZ, message.m_movePos.nIndexX, out var place);
        PlayerManager.Instance.getPlayerOther((int)message.m_un32ObjectID)?.Position = place;
    }

    /// <summary>Turns the caster to the cell at which he aims. A skill that moves its caster also puts him there.</summary>
    static PlayerOtherSkill Aim(Character caster, GSNotifySkillReleased message)
    {
        var (x, z) = (message.m_moveDir.nIndexX, message.m_moveDir.nIndexZ);
        var row = SkillRow(message.m_un32SkillID);
        if (row.moveDis > 0 || message.m_fPosY == 0) caster.TurnToCell(x, z);
        if (row.type is eSkillType_Dash or eSkillType_OnlyMove)
        {
            caster.BeforeMoving((int)message.m_un32SkillID);
            caster.mirroPos = PathGrid.Center(x, z);
        }
        return new() { skill_id = message.m_un32SkillID, mg = new() { nIndexX = x, nIndexZ = z } };
    }

    // ---- pets

    public void receiveMessagePetUseSkill(GSNotifySkillReleased message)
    {
        if (PlayerManager.Instance.getPlayerOtherPet(message.m_un64ObjectID) is CharacterPetNewNet pet && pet != CharacterPlayer.sPlayerMe?.m_kPet)
            ShowPetSkill(pet, message.m_un32SkillID, message.m_moveDir.nIndexX, message.m_moveDir.nIndexZ);
    }

    /// <summary>Shows the skill of another player's pet. The server reports only the result of such a skill, and no cast before it.</summary>
    public static void ShowPetSkill(CharacterPetNewNet pet, int skill, int x, int z)
    {
        pet.TurnToCell(x, z);
        if (skill != pet.m_kSkillAnimShowAppear.getCurrentSkillId())
            pet.pushSkill(new() { skill_id = skill, mg = new() { nIndexX = x, nIndexZ = z } });
    }

    // ---- monsters

    /// <summary>Shows a monster's skill, except for those that always warn first, which are reported in a message of their own.</summary>
    public void receiveMessageMonsterUseSkill(GSNotifySkillReleased message)
    {
        if (MonsterManager.Instance.GetMonster((int)message.m_un32ObjectID) is not CharacterMonsterNetElse monster) return;
        if (SkillRow(message.m_un32SkillID).type is eSkillType_RangeTargetLine or eSkillType_RangeTargetSelf) return;
        monster.pos = PathGrid.Center(message.m_fPosX, message.m_fPosZ);
        // The monster turns to its target first, or it would bite into the air and turn only when the bite lands.
        monster.TurnToCell(message.m_moveDir.nIndexX, message.m_moveDir.nIndexZ);
        monster.pushSkill(new() { skill_id = message.m_un32SkillID == NoSkill ? 0 : message.m_un32SkillID, mg = message.m_moveDir }, false);
    }

    public void receiveMessageMonsterSkillRelease(GSNotifyMonsterSkillRelease message)
    {
        if (MonsterManager.Instance.GetMonster((int)message.m_un32ObjectID) is not CharacterMonsterNetElse monster) return;
        if (monster.monster_property.getHP() < 1) return;
        int skill = message.m_un32SkillID is 0 or NoSkill ? BasicAttacks.OfMonsters : (int)message.m_un32SkillID;
        var cast = new PlayerOtherSkill { skill_id = skill, pos = new(message.m_fPosX, 0, message.m_fPosZ) };
        var grid = AStarAlgorithm.GetInstance();
        int cell = grid.ConvertServerIndexXY2OneCoord(message.m_moveDir.nIndexZ, message.m_moveDir.nIndexX);
        grid.ConvertOneCoord2XZCoord(cell, out cast.mg.nIndexX, out cast.mg.nIndexZ);
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)message.m_un32TargetID) is { } target)
        {
            monster.setFaceDir(target.Position - monster.Position);
            monster.pos = target.mirroPos;
        }
        monster.pushSkill(cast, true);
        monster.m_currentTargetID = (int)message.m_un32TargetID;
    }

    static SkillDataItem SkillRow(int id) => ConfigDataManager.GetInstance().getSkillConfig().getSkillData(id);
}

using static Qinglan.eSkillType;

namespace Qinglan;

// What follows when a cast begins: the skill gets its aim, the server is told, and the cooldowns start.
partial class Skill
{
    /// <param name="stos">Whether the server is told of the cast.</param>
    public void setCurrentSkill(SkillAppear? skill, bool stos)
    {
        cur_skill = skill;
        if (skill is null) return;
        coolDownProerty ??= Node.GetOrNull<CoolDownProperty>();
        try
        {
            switch (Node.GetOrNull<Character>())
            {
                case CharacterPlayer me: Begin(me, skill, stos); break;
                case CharacterFenShen clone when clone == CharacterPlayer.sPlayerMe?.m_kFenShen: Begin(clone, skill, stos); break;
                case CharacterPlayerOther: coolDownProerty?.AddCDObj(skill.SkillId, false, 0); break;
                case CharacterPetNew pet when pet == CharacterPlayer.sPlayerMe?.m_kPet: coolDownProerty?.AddCDObj(skill.SkillId, false, 0); break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    void Begin(CharacterPlayer me, SkillAppear cast, bool tell)
    {
        var row = cast.m_kData;
        if (!Aim(me, cast, row, getSkillTarget())) return;
        if (tell)
        {
            if (!Choose(me, row, out var target)) return;
            if (Global.InMapType(MapCate.Arena)) ArenaCoreView.OnReleaseSkill(cast.SkillId);
            else BattleManager.Instance.SendNewPlayerSkillDamage(cast, target);
        }
        if (coolDownProerty is not { } rests) return;
        Rest(cast, rests, SkillTalentManager.Instance.ActiveSkills);
        ShowRests(cast, rests);
    }

    void Begin(CharacterFenShen clone, SkillAppear cast, bool tell)
    {
        if (!Aim(clone, cast, cast.m_kData, getSkillTarget()) || !tell) return;
        if (!Choose(clone, cast.m_kData, out var target) || target is null) return;
        clone.setFaceDir(target.Position - Global.Convert3DCamera(clone.mirroPos, 0));
        MessageManager.Instance.sendMessageUseFenShenSkill(cast.SkillId, clone.getPosition(), clone.face_grid_dir, Global.GetTarget64ID(target));
        if (coolDownProerty is not { } rests) return;
        Rest(cast, rests, SkillTalentManager.Instance.ActiveFenShenSkills);
        foreach (var known in clone.GetAI()?.m_kFightSkillBehavious ?? [])
        {
            known.MaxCdTime = SecondsOfRest(cast, rests, known.SkillId, known.isCdTime) ?? known.MaxCdTime;
            known.isCdTime |= known.MaxCdTime != 0;
        }
    }

    /// <summary>Sets the cell at which the cast aims, or to which it moves the caster. False if the cast cannot begin.</summary>
    static bool Aim(Character caster, SkillAppear cast, SkillDataItem row, Character? target)
    {
        BattleManager.Instance.ClearFightDirty();
        switch (row.type)
        {
            case eSkillType_Dash or eSkillType_MoveAndRangeSelf:
                if (target is not null && !AimBeside(caster, cast, target, row.moveDis)) return false;
                break;
            case eSkillType_Cure:
                if (row is { suo_target: 0, damageNum: >= 1 }) AimAt(caster, caster.getPosition());
                break;
            case eSkillType_OnlyMove:
                var end = cast.Landing();
                if (end == default) return false;
                AStarAlgorithm.GetInstance().GamePointToIndex(end, out int x, out int z);
                LeadTo(caster, cast, x, z);
                break;
            default:
                AimAt(caster, target?.getPosition() ?? Ahead(caster, row.Radius));
                break;
        }
        bool high = Global.GetSkillSideBySkillID(cast.SkillId) is not (0 or 1) && row.type != eSkillType_Normal;
        caster.face_grid_dir.nIndexY = high ? 1 : 0;
        return true;
    }

    /// <summary>Lets a dash end one cell before its target. False if the target is too far away.</summary>
    static bool AimBeside(Character caster, SkillAppear cast, Character target, int most)
    {
        var grid = AStarAlgorithm.GetInstance();
        grid.GamePointToIndex(caster.getPosition(), out int fromX, out int fromZ);
        grid.GamePointToIndex(target.getPosition(), out int x, out int z);
        if (SkillReach.Distance(fromX, fromZ, x, z) > most) return false;
        LeadTo(caster, cast, x + Math.Sign(fromX - x), z + Math.Sign(fromZ - z));
        return true;
    }

    /// <summary>Sets the cell to which the cast moves its caster. If nobody can stand there, he stays on his own cell, as the server must not be told
    /// the aim of the previous cast.</summary>
    static void LeadTo(Character caster, SkillAppear cast, int x, int z)
    {
        var grid = AStarAlgorithm.GetInstance();
        if (!grid.IsGridWalkable(x, z)) grid.GamePointToIndex(caster.getPosition(), out x, out z);
        (caster.face_grid_dir.nIndexX, caster.face_grid_dir.nIndexZ) = (x, z);
        cast.cur_SkillMovePoint = new() { nIndexX = x, nIndexZ = z };
    }

    static void AimAt(Character caster, Vector3 place) =>
        AStarAlgorithm.GetInstance().GamePointToIndex(place, out caster.face_grid_dir.nIndexX, out caster.face_grid_dir.nIndexZ);

    static Vector3 Ahead(Character caster, int radius) =>
        AStarAlgorithm.GetInstance().crossPointByGridWH(caster.getPosition(), caster.getFaceDir(), radius);

    /// <summary>Chooses the target that the server is told. False if the skill needs a locked enemy and there is none.</summary>
    static bool Choose(Character caster, SkillDataItem row, out Character? target)
    {
        var battle = BattleManager.Instance;
        if (row.type is eSkillType_Normal or eSkillType_Simple or eSkillType_Dash or eSkillType_Exclusive) battle.m_skillPlayer = null;
        target = battle.m_skillPlayer;
        if (target is not null) return true;
        if (row.suo_target == 1)
        {
            target = caster is CharacterPlayer me ? me.GetAI().GetNearestEnemy() : caster.FightPropert?.m_kLockedEnemy;
            if (target is null) return false;
            if (caster is CharacterPlayer) caster.FightPropert?.SetLockedEnemy(target);
        }
        else if (row.damageNum > 0) target = CharacterPlayer.sPlayerMe;
        return true;
    }

    /// <summary>Starts the cooldown of the skill. All other skills wait for as long as the cast keeps the caster busy.</summary>
    static void Rest(SkillAppear cast, CoolDownProperty rests, List<SkillVo> all)
    {
        rests.AddCDObj(cast.SkillId, false, 0);
        foreach (var known in all)
            if (known.XmlID != cast.SkillId) rests.AddCDObj(known.XmlID, true, cast.SkillId);
    }

    static void ShowRests(SkillAppear cast, CoolDownProperty rests)
    {
        if (ShortcutView.instance is not { } bar) return;
        foreach (var button in bar.GetSkills())
        {
            if (button.SkillId == 0) continue;
            if (SecondsOfRest(cast, rests, button.SkillId, button.isCdTime) is { } seconds)
                (button.MaxCdTime, button.ShowsRest) = (seconds, IsOf(cast, button.SkillId));
            button.isCdTime |= button.MaxCdTime != 0;
        }
    }

    /// <summary>The whole seconds of cooldown that a skill shows after a cast. Null for another skill whose cooldown is already running: that goes
    /// on, and lasts at least as long as the cast.</summary>
    static int? SecondsOfRest(SkillAppear cast, CoolDownProperty rests, int skill, bool resting)
    {
        if (IsOf(cast, skill)) return cast.m_kData.cool_down / 1000;
        int seconds = cast.m_kData.action_persist_time / 1000;
        if (!resting) return seconds;
        rests.SetCD(skill, seconds);
        return null;
    }

    static bool IsOf(SkillAppear cast, int skill) => Global.GetSkillClassBySkillID(skill) == Global.GetSkillClassBySkillID(cast.SkillId);
}

namespace Qinglan;

// What is seen of a fight besides the fighters: the ring below the locked enemy, and the sparks of a blow.
partial class BattleManager
{
    const string HealthBar = "UI/Prefab/UiFight/ui_hp_bar";

    public const string MissSound = "Sound/ui/Miss";

    SkillTargetFlag? _skill_target_flag;

    public SkillTargetFlag? Skill_Target_Flag => _skill_target_flag.Exists ? _skill_target_flag : null;

    public void ShowCharacterLocked(Character? character)
    {
        if (!character.Exists)
        {
            HideCharacterLocked();
            return;
        }
        if (Skill_Target_Flag is not { } mark)
        {
            if (BundleMemManager.Instance.getTemplateByName(TargetRing.Template) is not { } template) return;
            _skill_target_flag = mark = template.Create().GetOrAdd<SkillTargetFlag>();
        }
        if (mark.target != character)
        {
            mark.Node.Attach(character.mountvo is not null && character.m_mount.Exists ? character.m_mount.Node : character.Node);
            mark.target = character;
            mark.playAnimation();
        }
        TargetRing.Colour(mark.Node, IsHostile(character));
        mark.Node.Active = true;
    }

    static bool IsHostile(Character character) => (character is ICompanion { Master: { } master } ? master : character) switch
    {
        CharacterPlayer => false,
        CharacterPlayerOther other => !CharacterPlayer.character_property.BInSameTeam(other)
            && CharacterPlayer.character_property.FightMode != BATTLE_MODE.BM_PEASE,
        var monster => !CharacterPlayer.character_property.BInSameFaction(monster, applyMode: false, showHint: false),
    };

    public void HideCharacterLocked()
    {
        if (CharacterPlayer.sPlayerMe is { } me && me.FightPropert?.m_kLockedEnemy is { m_bIsNetDead: true })
        {
            foreach (var companion in (ReadOnlySpan<Character?>)[me.m_kPet, me.m_kFenShen])
                if (companion.Exists && companion.FightPropert is { } fight) fight.m_kLockedEnemy = null;
            (me.NeedAttackPersist, me.CurSkillId, me.moveUseSkill) = (false, 0, false);
        }
        if (Skill_Target_Flag is not { } mark) return;
        mark.target = null;
        // The mark is detached first, as it must outlive the character to which it was attached.
        mark.Node.Parent = null;
        mark.Node.Active = false;
    }

    /// <summary>For scripts: shows the monster's remaining health in a bar over it, for two seconds.</summary>
    public void addHPBarOnMonster(CharacterMonster monster)
    {
        const float scale = 0.01f, seconds = 2;
        if (!monster.hp_bar.Exists)
        {
            if (BundleMemManager.Instance.getTemplateByName(HealthBar)?.Create() is not { } made) return;
            (made.Name, made.LocalScale) = ("hp_bar", new(scale));
            made.Add<BillBoard>();
            monster.hp_bar = made.Add<HPBar>(bar => bar.tag_point = monster.getTagPoint("help_hp"));
        }
        monster.hp_bar.Node.Get<Slider>().Value = (float)monster.monster_property.getHP() / Math.Max(monster.monster_property.getHPMax(), 1);
        monster.hp_bar.Node.DestroyLater(seconds);
    }

    /// <summary>Plays the sound of a blow at its target each time. The sparks appear at most five times a second.</summary>
    /// <param name="sound">Null for the blow's own sound.</param>
    public void CreateBeHitEffect(SkillExpressionDataItem data, Character target, string? sound = null)
    {
        AudioManager.Instance.PlayAudio(target.Node, sound ?? data.skillHitAudio);
        if (data.skillBeHitEffect.Length == 0 || target.m_hitEffectFlag) return;
        target.m_hitEffectFlag = true;
        if (target.getTagPoint(data.hitEffectPos.Length > 0 ? data.hitEffectPos : "v_mantle") is { } point)
            EffectManager.Instance.Strike(data.skillBeHitEffect, point, data.hiteffectlifetime / 1000f);
    }
}

/// <summary>The ring below the locked enemy.</summary>
sealed class SkillTargetFlag : Component
{
    ClipPlayer? ani;

    public Character? target;

    public override void Wake() => ani = Node.Children is [var first, ..] ? first.GetOrNull<ClipPlayer>() : null;
    public void playAnimation() => ani?.Play("xuanren");
}

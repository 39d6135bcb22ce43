namespace Qinglan;

/// <summary>The effects of a transformation: the burst at its beginning, and the glow that stays.</summary>
enum EBIANSHENEFFECT { eInit, eContinue }

enum XIULAINEFFECT { start, stop }

// The effects that belong to a character itself. They are not attached to its figure, so that they don't turn with it.
partial class Character
{
    const string TransferEffect = "Effect/Prefab/Scene/effect_chuansong", TransformedEffect = "Effect/Prefab/Role/bianshen/effect_transform_04";
    const string MeditationBegins = "Effect/Prefab/Common/effect_xiulian_01", MeditationEnds = "Effect/Prefab/Common/effect_xiulian_02";
    const string RiseEffect = "Effect/Prefab/UI/shengji/shengji", RiseWords = "Effect/Prefab/UI/shengji/shengji_zi";
    const string RevivalEffect = "Effect/Prefab/Role/effect_fuhuo/effect_fuhuo";
    const float RiseSeconds = 5, RiseWordsSeconds = 3, RevivalSeconds = 20, RiseWordsFromTop = 44;

    /// <summary>How often each effect was requested or ended. An effect that was requested earlier is dropped when it arrives.</summary>
    int auraRequest, transferRequest;

    public Node? playerAmbitEffect, playerTransEffect, playerBianshenEffect_init, playerBianshenEffect_continue;
    public Node? playerXiulainEffect_st, playerXiulainEffect_sto;

    /// <summary>Seconds of a meditation: those that have passed, the moment of its closing effect, and the moment at which that effect
    /// ends.</summary>
    public float curentTime, cancelTiem = 5.8f, allTiem = 7.3f;
    /// <summary>Whether the closing effect of a meditation is still to come, and whether it is being shown.</summary>
    public bool iscancel, isOK;

    /// <summary>Shows the aura of the inner arts.</summary>
    /// <param name="replace">Whether an aura that is already there is replaced.</param>
    public void setAmbitEffect(CHARACTER_CAREER career, int level, bool replace)
    {
        if (!replace && playerAmbitEffect.Exists) return;
        Drop(ref playerAmbitEffect);
        int request = ++auraRequest;
        var stage = Tables.getAmbitConfig().getAmbitData(level + (int)career * 1000);
        if (stage.aoundEffect.Length == 0)
        {
            if (stage.state != 0 && level > 0) Log.Info("该等级心法特效路径为空:" + level);
            return;
        }
        BundleMemManager.Instance.loadTemplate(stage.aoundEffect, template =>
        {
            if (template is null || !this.Exists || request != auraRequest) return;
            playerAmbitEffect = BundleMemManager.Instance.instantiateObj(template, bDestroy: false);
            playerAmbitEffect.Attach(PoolKeeperEX.PushData(PoolKeeperEX.EFFECT));
            Follow(playerAmbitEffect);
        });
    }

    public void setTransportEffect(bool show)
    {
        Drop(ref playerTransEffect);
        int request = ++transferRequest;
        if (show) BundleMemManager.Instance.loadTemplate(TransferEffect, template =>
        {
            if (template is null || !this.Exists || request != transferRequest) return;
            playerTransEffect = BundleMemManager.Instance.instantiateObj(template, Position, Quaternion.Identity, bDestroy: true);
            Redraw();
        });
    }

    /// <summary>Shows or hides an effect of the transformation. A hidden effect is kept for the next time.</summary>
    public void setBianshenEffect(EBIANSHENEFFECT kind, bool show)
    {
        ref var effect = ref EffectOf(kind);
        if (effect.Exists) effect.Active = show;
        else if (show && BundleMemManager.Instance.getTemplateByName(PathOf(kind)) is { } template)
        {
            effect = BundleMemManager.Instance.instantiateObj(template, bDestroy: this is not CharacterPlayer);
            effect.Persistent = this is CharacterPlayer;
        }
        Follow(effect);
        if (show) Redraw();
    }

    /// <summary>For scripts: shows or hides an effect of the transformation that is borrowed from a pool.</summary>
    public void setBianshenEffect2(EBIANSHENEFFECT kind, bool show) => bianshenEffect(kind, show, ref EffectOf(kind));
    public void bianshenEffect(EBIANSHENEFFECT kind, bool show, ref Node? effect) => Borrow(ref effect, show, PathOf(kind));

    public void setXiuLianEffect(XIULAINEFFECT kind, bool show) =>
        XiuLianEffect(kind, show, ref kind == XIULAINEFFECT.stop ? ref playerXiulainEffect_sto : ref playerXiulainEffect_st);

    public void XiuLianEffect(XIULAINEFFECT kind, bool show, ref Node? effect) =>
        Borrow(ref effect, show, kind == XIULAINEFFECT.stop ? MeditationEnds : MeditationBegins);

    /// <summary>Shows and ends the closing effect of a meditation in time.</summary>
    public void WaitXiulianEff()
    {
        if (iscancel && curentTime >= cancelTiem)
        {
            (iscancel, isOK) = (false, true);
            setXiuLianEffect(XIULAINEFFECT.stop, true);
        }
        else if (iscancel || isOK) curentTime += Time.Delta;
        if (!isOK || curentTime <= allTiem) return;
        (curentTime, isOK) = (0, false);
        setXiuLianEffect(XIULAINEFFECT.stop, false);
    }

    /// <summary>Moves the lasting effects to the character's place.</summary>
    public void resetEffectPostion()
    {
        if (playerAmbitEffect.Exists) playerAmbitEffect.Active = IsSeen && (this is not CharacterPlayer || SkillTalentManager.Instance.ShowCittaEffect);
        Follow(playerAmbitEffect);
        Follow(playerBianshenEffect_continue);
        Follow(playerTransEffect);
        Follow(playerXiulainEffect_st);
        Follow(playerXiulainEffect_sto);
    }

    /// <summary>Removes all effects, even those that are still loading.</summary>
    public void destroyEffect()
    {
        (auraRequest, transferRequest) = (auraRequest + 1, transferRequest + 1);
        Drop(ref playerAmbitEffect);
        Drop(ref playerTransEffect);
        Drop(ref playerBianshenEffect_continue);
        Drop(ref playerBianshenEffect_init);
        setXiuLianEffect(XIULAINEFFECT.start, false);
        setXiuLianEffect(XIULAINEFFECT.stop, false);
        (curentTime, iscancel, isOK) = (0, false, false);
    }

    /// <summary>Ends the character's skill, and removes the effects that are attached to its figure.</summary>
    public void DestoryAllSkillEffect()
    {
        skill?.setCurrentSkill(null, true);
        foreach (var part in Node.Children)
            if (part.Name == "effectObj") EffectManager.GiveBack(part);
    }

    /// <summary>Called when the character has reached a higher level. Everybody sees and hears it, and the player also reads it on his
    /// screen.</summary>
    public void OnUpgrade()
    {
        EffectManager.Instance.Strike(RiseEffect, Feet, RiseSeconds);
        if (this is CharacterPlayer && UIManager.Instance.UITOPCarmera is { Exists: true } screen
            && EffectManager.Instance.createFX(RiseWords, screen.Node, RiseWordsSeconds) is { } words)
        {
            words.SetLayer(Layers.Of("TopTopUI"));
            words.LocalPosition = new(0, App.ScreenSize.Y / UIManager.Instance.PixelsPerUnit / 2 - RiseWordsFromTop, 0);
        }
        AudioManager.Instance.PlayAt(Node, UIMusicEffect_Type.UIMusicType_Revive);
    }

    /// <summary>Revives the character. A player who died during an escort gets his cart back.</summary>
    public void OnRevive()
    {
        GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_RELIVE);
        EffectManager.Instance.Strike(RevivalEffect, Feet, RevivalSeconds);
        AudioManager.Instance.PlayAt(Node, UIMusicEffect_Type.UIMusicType_Revive);
        if (!IsPlayer || !HasBuff(BUFF_TYPE.BT_CONVOY) || GetBuffByType(BUFF_TYPE.BT_CONVOY) is not { } convoy) return;
        foreach (int quality in convoy.power) ChargeDartManager.Instance.createFairy(this, quality, true);
    }

    /// <summary>The effects that are hidden together with the character. The aura is not among them, as it has a setting of its own.</summary>
    public IEnumerable<Node> Lights => new[]
    {
        playerTransEffect, playerBianshenEffect_init, playerBianshenEffect_continue, playerXiulainEffect_st, playerXiulainEffect_sto,
    }.OfType<Node>().Where(light => light.Exists);

    /// <summary>Called when something that belongs to the character has changed, such as an effect or a mount, or when he begins or ends to
    /// hide.</summary>
    public void Redraw() => Node.GetOrNull<RenderProperty>()?.reShowGameObj();

    Node Feet => getTagPoint("v_foot") ?? Node;

    ref Node? EffectOf(EBIANSHENEFFECT kind) =>
        ref kind == EBIANSHENEFFECT.eContinue ? ref playerBianshenEffect_continue : ref playerBianshenEffect_init;

    string PathOf(EBIANSHENEFFECT kind) => kind == EBIANSHENEFFECT.eContinue || GetProperty() is not { } record
        ? TransformedEffect
        : Global.GetBianShenEffectByCareer(record.getCareer(), record.getSex());

    void Borrow(ref Node? effect, bool show, string path)
    {
        PoolKeeperEX.DestroyActiveObject(PoolKeeperEX.EFFECT, effect);
        effect = show ? PoolKeeperEX.GetObject(PoolKeeperEX.EFFECT, path) : null;
        Follow(effect);
        if (show) Redraw();
    }

    void Follow(Node? effect)
    {
        if (effect.Exists) effect.WorldPosition = Position;
    }

    static void Drop(ref Node? effect)
    {
        effect?.Destroy();
        effect = null;
    }
}

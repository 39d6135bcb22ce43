namespace Qinglan;

// The effects that belong to a character itself, to be written.
partial class Character
{
    public void setAmbitEffect(CHARACTER_CAREER career, int level, bool replace) { }
    public void resetEffectPostion() { }
    /// <summary>A level higher: everybody sees it, and the player reads it on his screen, too.</summary>
    public void OnUpgrade()
    {
        const string effect = "Effect/Prefab/UI/shengji/shengji", words = "Effect/Prefab/UI/shengji/shengji_zi";
        EffectManager.Instance.Strike(effect, getTagPoint("v_foot") ?? Node, 5);
        if (this is not CharacterPlayer) return;
        var aboveHead = new Vector3(0, 190, 0);
        if (UIManager.Instance.UITOPCarmera is { Exists: true } screen && EffectManager.Instance.createFX(words, screen.Node, 3) is { } shown)
        {
            shown.SetLayer(Layers.Of("TopTopUI"));
            shown.LocalPosition = aboveHead;
        }
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Revive);
    }
    /// <summary>Whatever the character has summoned goes.</summary>
    public void DelZhaoHuan() { }

    /// <summary>The effects of its skills, which are fastened to its figure.</summary>
    public void DestoryAllSkillEffect()
    {
        while (Node.FindOrNull("effectObj") is { } effect) effect.Destroy();
    }
}

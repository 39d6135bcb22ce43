namespace Qinglan;

enum EBIANSHENEFFECT { eInit, eContinue }

// The effects that belong to a character itself, to be written.
partial class Character
{
    public void setAmbitEffect(CHARACTER_CAREER career, int level, bool replace) { }
    public void setBianshenEffect(EBIANSHENEFFECT kind, bool show) { }
    public void resetEffectPostion() { }
    public void destroyEffect() { }
    public void WaitXiulianEff() { }
    /// <summary>A level higher.</summary>
    public void OnUpgrade() { }
    /// <summary>Whatever the character has summoned goes.</summary>
    public void DelZhaoHuan() { }

    /// <summary>The effects of its skills, which are fastened to its figure.</summary>
    public void DestoryAllSkillEffect()
    {
        while (Node.FindOrNull("effectObj") is { } effect) effect.Destroy();
    }
}

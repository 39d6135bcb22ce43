namespace Qinglan;

enum EBIANSHENEFFECT { eInit, eContinue }
enum XIULAINEFFECT { start, stop }

// The lights in which a character stands while it travels, changes its shape or meditates.
partial class Character
{
    /// <summary>Seconds of a meditation after which its end begins to show, and after which that is over.</summary>
    const float cancelTiem = 5.8f, allTiem = 7.3f;

    readonly Halo playerTransEffect = new(), playerBianshenEffect_init = new(), playerBianshenEffect_continue = new(),
        playerXiulainEffect_st = new(), playerXiulainEffect_sto = new();

    /// <summary>Seconds since the meditation has begun.</summary>
    public float curentTime;
    /// <summary>It is under way; its end is shown.</summary>
    public bool iscancel, isOK;

    public void setTransportEffect(bool show) => playerTransEffect.Show(show, "Effect/Prefab/Scene/effect_chuansong", Node);

    public void setBianshenEffect(EBIANSHENEFFECT kind, bool show)
    {
        if (kind == EBIANSHENEFFECT.eContinue) playerBianshenEffect_continue.Show(show, "Effect/Prefab/Role/bianshen/effect_transform_04", Node);
        else if (GetProperty() is { } record) playerBianshenEffect_init.Show(show, Global.GetBianShenEffectByCareer(record.getCareer(), record.getSex()), Node);
    }

    public void setXiuLianEffect(XIULAINEFFECT kind, bool show)
    {
        if (kind == XIULAINEFFECT.start) playerXiulainEffect_st.Show(show, "Effect/Prefab/Common/effect_xiulian_01", Node);
        else playerXiulainEffect_sto.Show(show, "Effect/Prefab/Common/effect_xiulian_02", Node);
    }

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

    public void destroyEffect()
    {
        foreach (var halo in (ReadOnlySpan<Halo>)[playerTransEffect, playerBianshenEffect_init, playerBianshenEffect_continue]) halo.Hide();
    }

    /// <summary>One effect that shines until it is hidden, which may be before it has been loaded.</summary>
    sealed class Halo
    {
        EffectManager.Loan? shining;
        int asked;

        public void Show(bool show, string path, Node figure)
        {
            Hide();
            if (show && path.Length > 0) Light(path, figure, asked);
        }

        public void Hide()
        {
            asked++;
            shining?.End();
            shining = null;
        }

        void Light(string path, Node figure, int wish) => EffectManager.Instance.Hold(path, figure, loan =>
        {
            // By its usual name it would go with the effects of skills.
            loan.Node.Name = nameof(Halo);
            if (wish == asked) shining = loan;
            else loan.End();
        });
    }
}

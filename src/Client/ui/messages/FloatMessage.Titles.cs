namespace Qinglan;

// New titles, and awards that pop up.
partial class FloatMessage
{
    const float FirstTitleSeconds = 4.5f;

    public Template? awdTemplate;

    /// <summary>Shows a new title, in place of the one that is still shown.</summary>
    public void PlayChenghaoMessage(ChenghaoVo vo, Node? parent, float time, Vector3 pos)
    {
        var mentoring = JiangHuManager.Instance;
        // The name that was noted when the title was unlocked comes first. The master of the last request may be somebody else, or have another name
        // by now.
        string? master = mentoring.currentUnlockTitleName is [_, ..] unlocked ? unlocked : mentoring.currentApplyVo?.MasterName;
        string name = vo.id switch
        {
            ChenghaoManager.TUDI_ID => master + LanguageManager.GetText("TuDi"),
            ChenghaoManager.SHIFU_ID => master + LanguageManager.GetText("ShiFu"),
            _ => vo.name,
        };
        if (name.Length == 0) return;
        if (MsgWink.getWink() is { } shown) shown.Node.LocalPosition = pos;
        else
        {
            if (AssetsManager.LoadTemplate(Templates + "float_chenghao") is not { } panel) return;
            obj = panel;
            panel.Attach(parent.Exists ? parent : UIManager.Instance.AnyRoot, pos);
            MsgWink.setWink(obj.GetOrAdd<MsgWink>());
            time = FirstTitleSeconds;
        }
        MsgWink.StartWink(name, string.Concat(vo.attributes.Select(static attribute => attribute + "  ")), vo.condition, time);
    }

    /// <summary>Shows an item that the player was given. Only Lua scripts may call this.</summary>
    public void PlayAwardItemMessage(string msg, ItemTemplate item, float delay, Node? parent)
    {
        awdTemplate ??= BundleMemManager.Instance.getTemplateByName(Templates + "float_award_item");
        if (awdTemplate is null) return;
        obj = Show(awdTemplate, "msg", msg, parent, default);
        DealTexture.Instance.setTextureToIcon(obj.Get<Image>("icon"), item, false);
        obj.GetOrAdd<PlayFloatFinish>().PlayAwardItem(delay);
    }
}

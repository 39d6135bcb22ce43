/*
 * Shows how many of the five blessings the bag holds and asks the server to combine a full set.
 * ShowWuFuInfo runs once the window is loaded and whenever FollowWealth calls it, and leaves its
 * verdict in curretnSta, on which the button relies instead of counting again. The effect does not
 * start with the button: it waits for MSG_PLAYHECHEFFECT, which the server's PlayFestival message
 * raises.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class XinCunManager
{
    public const string Window = "ui_xincun";

    public static XinCunManager Instance => One<XinCunManager>.Instance;

    public void OpenXinCunUI() => UIManager.Instance.openWindowAsy<XinCunView>(Window, complete: _ => Gate.Send(MSG_XINCUNINFO));
}

/// <summary>The five blessings: how many of each the bag holds, and the button that combines a full set.</summary>
sealed class XinCunView : UIBase
{
    const string HECHENG_EFFECT = "Effect/Prefab/huodong/tianshu";
    const int Blessings = 5;
    const float EffectSeconds = 1.5f;

    /// <summary>True if the player held at least one of each blessing when the bag was last counted.</summary>
    bool curretnSta;

    public override ViewMediator Register() => new XinCunMediator(this);

    public override void Wake() => RegistUIButton("Btn_he", HeChengBtn);

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ShowWuFuInfo);
    }

    public void ShowWuFuInfo()
    {
        curretnSta = true;
        for (uint k = 0; k < Blessings; k++)
        {
            // The item ids of the blessings follow one another, while the nodes count from 1: k =
            // 0 fills Texture_1. A single count of 0 makes curretnSta false for the whole set.
            long held = ItemManager.GetInstance().GetItemNumById(EventItems.FirstBlessing + k);
            F<Label>($"WuFuLie/Texture_{k + 1}/num").Text = $"{held}";
            curretnSta &= held > 0;
        }
    }

    void HeChengBtn()
    {
        if (curretnSta) LuaAction.sendAction(EventActions.CombineBlessings, 0, 0);
        else ViewHelper.DisplayMessageLanguage("五福还没有集齐,加油！");
    }

    public void PlayHeChengEffect() => BundleMemManager.Instance.loadTemplate(HECHENG_EFFECT, template =>
    {
        // The template arrives in a callback, by which time the window may be gone.
        if (Node.Exists && template?.Create(F("effects")) is { } effect) After(EffectSeconds, () => effect.Destroy());
    });
}

sealed class XinCunMediator(XinCunView view) : ViewMediator<XinCunView>(view, MediatorName.XINCUN_MEDIATROR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_XINCUNINFO] = _ => View.ShowWuFuInfo(),
        [MSG_PLAYHECHEFFECT] = _ => View.PlayHeChengEffect(),
    };
}

namespace Qinglan;

/// <summary>A numbered gate in a strip of them; every fifth has a boss.</summary>
sealed class PassItem : Component
{
    const string bossNormalSpr = "act_boss2", bossFinishSpr = "act_boss", normalSpr = "act_normal2", finishSpr = "act_normal";
    const int BossEvery = 5;

    [Child("icon")] Image icon = null!;
    [Child("stateBg")] Image state = null!;
    [Child("Label")] Label label = null!;

    public void DisPlayItem(int id, int curLevel)
    {
        (icon.Sprite, state.Sprite) = id % BossEvery == 0 ? (bossNormalSpr, bossFinishSpr) : (normalSpr, finishSpr);
        state.Active = curLevel >= id;
        label.Text = $"第{id}关";
    }
}

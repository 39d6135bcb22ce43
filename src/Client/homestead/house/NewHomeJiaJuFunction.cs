namespace Qinglan;

/// <summary>What can be done with a placed piece of furniture. The server names the buttons.</summary>
sealed class NewHomeJiaJuFunction : NewHomeWindow
{
    public const string Window = "ui_NewHomeJiaJuFunction";

    public static NewHomeJiaJuFunction? Instance => UIManager.Instance.ViewOf<NewHomeJiaJuFunction>(Window);

    public void SetInfo(NPC owner)
    {
        Write("name", owner.npcName);
        Write("FuncContent", owner.defaultWord);
        if (ItemManager.GetInstance().FindJiaJuByNPCid((int)owner.npcID) is { JiaJuType: HomeRules.Courtyard })
            F<Image>("Background/Texture").Texture = Picture("img_ditu_1");
        // The picture of the piece covers the background. If the piece has no picture, the background can be seen.
        F<Image>("Background/piece").Texture = Portraits.Card(owner.npcModel);
    }

    public void SetButton(List<LuaNpcData> entries)
    {
        var template = F("buttons/btn");
        foreach (var (i, entry) in entries.Index())
        {
            var button = template.Clone(template.Parent!, $"{entry.actionId}");
            (button.LocalPosition, button.Active) = (new(415 - 200 * i, -255, 0), true);
            button.Get<Label>("houseBtnT").Text = entry.str;
            button.Events.Click = _ => LuaAction.sendAction(entry.actionId, 0, 0);
        }
    }
}

namespace Qinglan;

/// <summary>The window for the two war drums that the player can buy in the war of guilds.</summary>
sealed class GuildDrummerView : UIBase
{
    [Child("ui_isOk")] Node question = null!;
    /// <summary>The action that buys the drum about which the player is being asked.</summary>
    uint asked;

    public override void Wake()
    {
        ShowItemUI(F("left"), "icon_guwu", Global.DrummerOneID, LuaAction.ACTION_REQ_DRUMMER_ONE);
        ShowItemUI(F("right"), "icon_manli", Global.DrummerTwoID, LuaAction.ACTION_REQ_DRUMMER_TWO);
        RegistUIButton("ui_isOk/Function/btnObj/Btn_Cancle", () => question.Active = false);
        RegistUIButton("ui_isOk/Function/btnObj/Btn_Ok", () =>
        {
            LuaAction.sendAction(asked, 0, 0);
            question.Active = false;
        });
    }

    void ShowItemUI(Node side, string icon, int id, uint action)
    {
        var drum = ConfigDataManager.GetInstance().GetZhanGuConfig().GetDrummerItemVOByID(id);
        side.Active = drum is not null;
        if (drum is null) return;
        side.SetLabel("Sprite_title/Label_title", drum.name);
        side.SetLabel("Label_useEffect", drum.des);
        side.SetLabel("btnPrice/numPrice", drum.cost);
        side.SetPicture($"Sprite_flag/{icon}", drum.iconpath);
        RegistUIButton(side.Find("btnPrice"), _ =>
        {
            (asked, question.Active) = (action, true);
            question.SetLabel("Function/countDown/Label", $"是否购买{drum.name}");
        });
    }
}

/// <summary>Lets scripts buy a war drum without opening the window.</summary>
sealed class DrummerManager
{
    public static DrummerManager GetInstanced() => One<DrummerManager>.Instance;

    public void ReqGuildDrummerInfo(int type) => new GCAskGuildDrummer((byte)type).Send();
}

sealed class GCAskGuildDrummer(byte u8Type) : ClientRequest(eC2GType.C2G_GCAskGuildDrummer)
{
    protected override void Write(FrameWriter w) => w.U8(u8Type);
}

namespace Qinglan;

/// <summary>The player's name, and the state of his house.</summary>
[ServerMessage(eG2CType.s2c_903)]
sealed class S2C_903 : ServerMessage
{
    (string, uint, uint, int, int, int) home;

    protected override void Read(ref FrameReader r) => home = (r.Text(Global.NameLength), r.U32(), r.U32(), r.I32(), r.I32(), r.I32());

    protected override void Apply()
    {
        if (CharacterPlayer.sPlayerMe is { } me)
        {
            (me.sHomeName, me.uHouseCfgID, me.uCourtCfgID, me.nEnvirPoints, me.nDurability, me.nTidiness) = home;
            MainView.mainView?.ShowMainXianTongBtn();
        }
        else Log.Error("HomeInfoError");
        NewHomeView.instance?.Refresh();
    }
}

/// <summary>How many pieces of each kind of furniture are placed, and how many in store.</summary>
[ServerMessage(eG2CType.s2c_904)]
sealed class S2C_904 : ServerMessage
{
    List<(uint Item, int Placed, int Stored)> counts = [];

    protected override void Read(ref FrameReader r) => counts = r.List(r.I32(), static (ref kind) => (kind.U32(), kind.I32(), kind.I32()));

    protected override void Apply()
    {
        foreach (var (item, placed, stored) in counts)
            if (ItemManager.GetInstance().FindJiaJuById(item) is { } kind) (kind.nUsdNum, kind.nCanUseNum) = (placed, stored);
        NewHomeHouseView.instance?.ShowJiaJuItem();
    }
}

/// <summary>Whether the house that the player is about to enter is his own.</summary>
[ServerMessage(eG2CType.s2c_905)]
sealed class S2C_905 : ServerMessage
{
    bool own;

    protected override void Read(ref FrameReader r) => own = r.Bool();

    protected override void Apply()
    {
        CharacterPlayer.sPlayerMe?.IsMyHome = own;
        // Between two houses of the same style no new scene is loaded, so the button is updated here.
        if (Global.InMapType(MapCate.HomeNew)) MiniMap.Instance?.SetActiveNewHomeModeBtn(own);
    }
}

/// <summary>What the windows of the house share.</summary>
abstract class NewHomeWindow : UIBase
{
    protected static CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    protected static ConfigDataManager Tables => ConfigDataManager.GetInstance();
    protected static HomeNewXMLData? House => Tables.HomeXML.FindHouse(Me.uHouseCfgID);
    protected static HomeNewXMLData? Court => Tables.HomeXML.FindHouse(Me.uCourtCfgID);

    /// <summary>Whether the player's map is a house or a courtyard, as a type of home; 0 on all other maps.</summary>
    protected static int HomeType => Global.InMapType(MapCate.HomeNew)
        ? Tables.getMapConfig().getMapData(CharacterPlayer.character_property.getServerMapID()).HomeType : 0;

    protected static Texture? Picture(string name) => SourceManager.Instance.getTextByIconName(name, "UI/Texture/NewHomeResTexture/");
    protected static void Ask(HomeAction action, long first = 0, int second = 0) => NetBase.GetInstance().Require901((uint)action, (int)first, second);

    protected static void GoOutHome()
    {
        const int town = 1000;
        MessageManager.Instance.sendMessageChangeScene(town, true, true);
    }

    /// <summary>Puts a marker on what is chosen.</summary>
    protected static void Mark(Node marker, Node chosen)
    {
        marker.Parent = chosen;
        (marker.LocalPosition, marker.LocalScale, marker.Active) = (default, Vector3.One, true);
    }

    protected void Write(string path, object? text) => F<Label>(path).Text = $"{text}";
    protected void OnTap(string path, Action action) => F(path).Events.Click = _ => action();
}

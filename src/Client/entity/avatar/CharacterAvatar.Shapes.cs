namespace Qinglan;

// Carts and beasts that are shown in the place of a player, who is attached to them and hidden.
partial class CharacterAvatar
{
    const string Cart = "fairy", Shape = "distortion", CartClips = "Models/Animation/biaoche/", ShapeClips = "Models/Animation/Monster/";

    /// <summary>The visible parts of the player, which are hidden as long as the cart or beast is shown.</summary>
    readonly List<Node> bindList = [];

    /// <param name="character">The player to whom the cart belongs.</param>
    public void ChangeToFairy(FairyType fairy, FairyLevel lv, Character character)
    {
        var escorts = ChargeDartManager.Instance;
        Request(Cart, escorts.GetFairyModeByTypeAndLevel(fairy, lv), cart =>
        {
            Return(ref owner.M_fairy);
            foreach (string clip in (ReadOnlySpan<string>)[Idle, "run"]) LoadClip(cart, CartClips + clip, clip);
            string name = $"{character.GetProperty()?.GetName()}的{escorts.GetFairyNameByTypeAndLevel(fairy, lv)}";
            owner.M_fairy = Become<CharacterFairyNew>(cart, Cart, character, name, HUD_CHARACTER_TYPE.HCT_FAIRY);
            owner.m_hud?.ShowOrHideNames();
        });
    }

    /// <summary>Removes the player's cart. A cart that is still loading is dropped.</summary>
    public void StopFairy()
    {
        Outdate(Cart);
        Return(ref owner.M_fairy);
    }

    /// <summary>Turns the player into a beast. A rider dismounts first, and a player who escorts a cart is not turned.</summary>
    public void Distortion(string modelName, Character character)
    {
        if (owner.HasBuff(BUFF_TYPE.BT_CONVOY))
        {
            if (owner is CharacterPlayer) ViewHelper.DisplayMessageLanguage("convoy_can_not_distortion");
            return;
        }
        if (owner.m_mount.Exists)
        {
            owner.DownMountByState(MountState.MS_NULL);
            if (owner is CharacterPlayer) MountManager.Instance.downMount(null);
        }
        Request(Shape, modelName, beast =>
        {
            Return(ref owner.M_Distortion);
            string folder = ShapeClips + KindOf(beast);
            foreach (string clip in (ReadOnlySpan<string>)[Idle, "run", "casual", "idea", "hurt"]) LoadClip(beast, $"{folder}/{clip}", clip);
            string name = character.GetProperty()?.GetName() ?? "";
            owner.M_Distortion = Become<CharacterDistortionNew>(beast, Shape, character, name, HUD_CHARACTER_TYPE.HCT_DISTORTION);
            owner.m_hud?.ShowOrHideNames();
        });
    }

    public void StopDistortion()
    {
        Outdate(Shape);
        Return(ref owner.M_Distortion);
    }

    public void SaveBinds()
    {
        bindList.Clear();
        foreach (string name in (ReadOnlySpan<string>)[Hair, Head, Body, Back, RightHand, Ground])
            if (Place(name) is { } node) bindList.Add(node);
    }

    public void ShowPlayerMode(bool show)
    {
        foreach (var node in bindList) node.Active = show;
    }

    T Become<T>(Node figure, string kind, Character character, string name, HUD_CHARACTER_TYPE board) where T : Carrier
    {
        figure.Name = kind;
        // Touches must reach the player inside the figure.
        foreach (var area in figure.All<HitArea>()) area.Enabled = false;
        var shape = figure.Add<T>(made => (made.owner, made.mirroPos) = (character, character.mirroPos));
        figure.Add<RenderProperty>();
        Board(figure, Body, 1);
        SaveBinds();
        ShowPlayerMode(false);
        shape.GetProperty().setName(name);
        shape.m_hud = figure.Add<HUD>();
        shape.m_hud.GenerateHeadUI(board, 0);
        shape.resetState();
        return shape;
    }

    /// <summary>Removes the cart or beast, and shows the player himself again.</summary>
    void Return<T>(ref T? shape) where T : Carrier
    {
        if (!shape.Exists) return;
        Alight(shape.Node);
        shape.m_hud?.RemoveHeadUI();
        shape.Node.Destroy();
        shape = null;
        owner.m_hud?.ShowOrHideNames();
        ShowPlayerMode(true);
        ResetRendeProperty();
    }
}

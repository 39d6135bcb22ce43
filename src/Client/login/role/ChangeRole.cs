/*
 * Builds a card for each role in RoleListManager and puts the roles on RoleStage in the same
 * order, so a position in the list is also a position on the stage. Clicks on a card or on the
 * delete button go out as notifications through Gate, and RoleListMediator turns them into calls
 * on this window. When GSNotifyRoleListInfo brings a list, it has it sorted here and stored before
 * it sends the notification that redraws the cards.
 */
namespace Qinglan;

/// <summary>The roles of the account: the player enters the world with one, deletes one or makes another.</summary>
sealed class ChangeRole : UIBase
{
    public const string Window = "ui_role_list";
    /// <summary>
    /// The index is the career's number. Careers start at 1, hence the empty first entry.
    /// </summary>
    static readonly string[] careers = ["", "武玄", "剑仙", "魔魅"];

    /// <summary>True once the server has sent the roles of this login.</summary>
    public static bool isloaded;

    [Child("roles/grid")] public Node cards = null!;
    [Child("roles/item")] public Node cardItem = null!;
    [Child("btnCreate")] public Node create = null!;
    [Child("btnDelete")] public Node delete = null!;
    [Child("btnBack")] public Node back = null!;

    static RoleListManager Manager => RoleListManager.Instance;

    public override ViewMediator Register() => new RoleListMediator(this);

    /// <summary>Sorts the roles by level, the highest first, and then by career and sex.</summary>
    public static void RankCareerAndSex(List<RoleListVo> roles)
    {
        isloaded = true;
        // Only the levels are swapped between the two tuples, so level descends while career and
        // sex ascend: level 50 precedes level 30, and at equal levels career 1 precedes career 2.
        roles.Sort(static (a, b) => (b.Level, a.Career, a.Sex).CompareTo((a.Level, b.Career, b.Sex)));
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton(create, _ => OpenCreation());
        RegistUIButton(delete, _ => Gate.instance.sendNotification(MsgConstant.MSG_SHOW_OR_HIDE_DELETE_DIALOG));
        RegistUIButton(back, _ => MainLogic.sMainLogic!.BackToLogin(null));
        ShowRoles();
    }

    public void ShowRoles()
    {
        // This runs again for a new list, for example after a deletion, so the old cards must go
        // first.
        cards.DestroyChildren();
        foreach (var role in Manager.Roles)
        {
            // The card is named after the role's ID, by which Select recognises it.
            var card = cardItem.Clone(cards, $"{role.Id}");
            card.Active = true;
            card.Get<Label>("name").Text = role.Name;
            // A career number outside the table gives an empty text instead of an exception.
            card.Get<Label>("info").Text = $"{role.Level}级  {careers.ElementAtOrDefault(role.Career)}";
            card.Events.Click = _ => Gate.instance.sendNotification(MsgConstant.MSG_ROLE_SELECT_SHOW_DESC, role);
        }
        cards.GetOrNull<Grid>()?.Arrange();
        create.Active = Manager.Roles.Count < AccountRules.MostRoles;
        RoleStage.Instance?.Show(Manager.Roles.Select(LookOf));
        // If the role played last is gone, the first one is selected, which has the highest level.
        if (Manager.Roles.Count > 0) Select(Manager.Roles.Find(role => role.Id == RoleListManager.LastPlayed) ?? Manager.Roles[0]);
    }

    public void Select(RoleListVo role)
    {
        Manager.SelectedId = role.Id;
        Manager.SelectedName = role.Name;
        foreach (var card in cards.Children) card.Get<Image>().Sprite = card.Name == $"{role.Id}" ? "card_on" : "card";
        // IndexOf compares references here, so the role must be an object from the current list;
        // one from an earlier list gives -1.
        RoleStage.Instance?.Choose(Manager.Roles.IndexOf(role));
    }

    public static void OpenCreation()
    {
        UIManager.Instance.closeWindow(Window);
        UIManager.Instance.openWindowUI(CreateRoleView.Window, null);
    }

    /// <summary>Asks the player to confirm, and then the server to delete the role. The server answers with the new list of roles.</summary>
    public static void AskToDelete()
    {
        var role = Manager.Roles.Find(r => r.Id == Manager.SelectedId);
        if (role is null) return;
        // The answer uses the role captured here, so selecting another card meanwhile does not
        // change which role is deleted.
        UIManager.Instance.ShowMessageBox($"删除后无法恢复，确定要删除角色[fcb136]{role.Name}[-]吗？",
            () => new GCDeleteRole(role.Id, Global.GetDeviceIdentifier()).Send(), null, 0, "删除角色", "删除", "取消");
    }

    /// <summary>
    /// The fashion, wing and colour values are 0 if the server's message ended before them.
    /// </summary>
    static RoleLook LookOf(RoleListVo role) => new((CHARACTER_CAREER)role.Career, role.Sex)
    {
        Worn = new((CHARACTER_CAREER)role.Career, role.Sex)
        {
            Face = role.Face,
            Hair = role.Hair,
            Weapon = (int)role.Weapon,
            Coat = (int)role.Armor,
            Fashion = role.Fashion,
            FashionHair = role.FashionHair,
            FashionColor = role.FashionColor,
            HairColor = role.HairColor,
            Wing = role.Wing,
        },
    };
}

sealed class RoleListMediator(ChangeRole view) : ViewMediator<ChangeRole>(view, MediatorName.ROLE_LISE_SELECT_MEDIATOR)
{
    /// <summary>
    /// MSG_CREATEROLE_SELECT_CAREER carries a position in the sorted list of roles here, whereas
    /// CreateRoleMediator reads it as an index into RoleLook.Heroes.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_ROLE_SELECT_SHOW_DESC] = role => View.Select((RoleListVo)role!),
        [MsgConstant.MSG_CREATEROLE_SELECT_CAREER] = With<int>(hero => View.Select(RoleListManager.Instance.Roles[hero])),
        [MsgConstant.MSG_DESTORY_MODEL] = _ => RoleStage.Instance?.Clear(),
        [MsgConstant.MSG_GO_TO_CREATE_ROLE] = _ => ChangeRole.OpenCreation(),
        [MsgConstant.MSG_DISPLAY_ROLE_INFOS] = _ => View.ShowRoles(),
        [MsgConstant.MSG_SHOW_OR_HIDE_DELETE_DIALOG] = _ => ChangeRole.AskToDelete(),
    };
}
